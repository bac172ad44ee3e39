using System.Text.Json;
using System.Text.Json.Nodes;

namespace Bannerhall.Game;

// Which services a build carries: the switch file names them, and the version record may choose the channel.
partial class PluginsSdkMgr
{
    /// <summary>Every service that a switch file can name, under its key there. The numbers are those of the version record.</summary>
    public enum SDK
    {
        quvo = 1, push, reyun, bugly, help, tlog, xunfei, galdor, yijie, dorsa, belvik, xiaomi, ipsar, zabrel, coltra,
        huawei = 17, uc, vx360 = 21, yyb,
        vivo = 30, oppo, meizu, jinli, quick, qelt, vendril, torsk, quorly, mirabon, orlet, iqiyi, tramol, zabrelsuper, galdorNY,
        plenx = 66, analy, shushu, trackingIO, touTiao, localPush,
    }

    /// <summary>The plug-ins in the order in which they are attached.</summary>
    static readonly (SDK Sdk, string Class)[] attached =
    [
        (SDK.plenx, nameof(PluginPlenx)), (SDK.localPush, nameof(LocalPushSDK)),
        (SDK.quvo, nameof(PluginQuvo)), (SDK.bugly, nameof(PluginBugly)), (SDK.tlog, nameof(PluginTlog)), (SDK.galdor, nameof(PluginGalDor)),
        (SDK.yijie, nameof(PluginYiJie)),
        (SDK.dorsa, nameof(PluginsDorsa)), (SDK.belvik, nameof(PluginBelvik)), (SDK.xiaomi, nameof(PluginXiaomi)), (SDK.ipsar, nameof(PluginIpsar)),
        (SDK.zabrel, nameof(PluginZabrel)), (SDK.coltra, nameof(PluginColtra)), (SDK.huawei, nameof(PluginHuawei)), (SDK.vivo, nameof(PluginVivo)),
        (SDK.oppo, nameof(PluginOppo)),
        (SDK.yyb, nameof(PluginYyb)), (SDK.uc, nameof(PluginUC)), (SDK.vx360, nameof(Plugin360)), (SDK.meizu, nameof(PluginFlyme)),
        (SDK.jinli, nameof(PluginJinLi)),
        (SDK.quick, nameof(PluginQuick)), (SDK.qelt, nameof(PluginQelt)), (SDK.vendril, nameof(PluginVendril)), (SDK.quorly, nameof(PluginQuorly)),
        (SDK.torsk, nameof(PluginTorsk)),
        (SDK.mirabon, nameof(PluginMirabon)), (SDK.orlet, nameof(PluginOrlet)), (SDK.iqiyi, nameof(PluginIqiyi)), (SDK.tramol, nameof(PluginTramol)),
        (SDK.zabrelsuper, nameof(PluginZabrelSuper)), (SDK.galdorNY, nameof(PluginGaldorNY)),
    ];

    /// <summary>The first of these that is on signs the player in.</summary>
    static readonly SDK[] channels =
    [
        SDK.plenx, SDK.quvo, SDK.galdor, SDK.yijie, SDK.dorsa, SDK.belvik, SDK.xiaomi, SDK.ipsar, SDK.zabrel, SDK.coltra, SDK.huawei, SDK.vivo, SDK.oppo,
        SDK.yyb, SDK.meizu, SDK.jinli, SDK.uc, SDK.vx360, SDK.quick, SDK.qelt, SDK.torsk, SDK.vendril, SDK.mirabon, SDK.quorly, SDK.iqiyi, SDK.tramol,
        SDK.orlet, SDK.zabrelsuper, SDK.galdorNY,
    ];

    /// <summary>On when the file names them, whatever channel the version record chooses.</summary>
    static readonly SDK[] namedOnly = [SDK.push, SDK.reyun, SDK.bugly, SDK.help, SDK.tlog, SDK.vendril, SDK.quorly];

    readonly HashSet<SDK> open = [];

    public bool IsOpen(SDK sdk) => open.Contains(sdk);

    /// <summary>The attached plug-in of a class, or null.</summary>
    public T? Plugin<T>() where T : Component => Get<T>();

    /// <summary>The channel that players sign in through; null while the game's own accounts are in use.</summary>
    public IChannelLogin? Channel
    {
        get
        {
            foreach (var sdk in channels)
                if (IsOpen(sdk) && Attached(sdk) is IChannelLogin channel) return channel;
            return null;
        }
    }

    /// <summary>Whether the switch file names the service.</summary>
    public static bool GetSdkStatus(SDK sdk, JsonObject jobj) => jobj.ContainsKey(sdk.ToString());

    /// <summary>Whether the version record chooses the service, or the switch file does where the record chooses none.</summary>
    public static bool GetMainSdkStatus(SDK sdk, JsonObject jobj) =>
        VersionMgr.Instance.currentVS?.sdk is > 0 and var chosen ? chosen == (int)sdk : GetSdkStatus(sdk, jobj);

    /// <summary>The service's version as the switch file says it.</summary>
    public string GetSdkVSNum(SDK sdk) => sdkObj?[sdk.ToString()]?.ToString() ?? "";

    /// <summary>Reads the switch file, unless whoever started the game has set another, and starts what it names.</summary>
    public void Init() => Init(BuildSettings.Get("sdkSwitch") is { Length: > 0 } set ? set : (BuiltInResources.Load("sdk_switch") as TextAsset)?.Text);

    /// <param name="switches">The switch file's text; null where the package has none.</param>
    public void Init(string? switches)
    {
        open.Clear();
        if (switches != null) Choose(sdkObj = ReadSwitches(switches));
        else if (VersionMgr.Instance.isSdkLogin) open.UnionWith([SDK.quvo, SDK.push, SDK.reyun, SDK.bugly]);
        foreach (var (sdk, _) in attached)
            if (IsOpen(sdk)) Attach(sdk);
        if (SdkHost.Current.HasReminders && lPushSDK == null) Attach(SDK.localPush);
        if (open.Count > 0) EDebug.Log("Services: " + string.Join(' ', open));
    }

    void Choose(JsonObject named)
    {
        if (GetMainSdkStatus(SDK.plenx, named))
        {
            open.Add(SDK.plenx);      // the partner's own services come with it, and nothing else
            foreach (var sdk in (SDK[])[SDK.trackingIO, SDK.localPush])
                if (GetMainSdkStatus(sdk, named)) open.Add(sdk);
            return;
        }
        foreach (var sdk in namedOnly)
            if (GetSdkStatus(sdk, named)) open.Add(sdk);
        foreach (var sdk in channels.Except(namedOnly))
            if (GetMainSdkStatus(sdk, named)) open.Add(sdk);
    }

    void Attach(SDK sdk)
    {
        if (ClassOf(sdk) is not { } kind)
        {
            EDebug.LogError($"This build has no plug-in for \"{sdk}\".");
            return;
        }
        var plugin = Attached(sdk) ?? Object.Add((Component)Activator.CreateInstance(kind)!);
        if (sdk != SDK.localPush) ((IPluginSDK)plugin).Init();
    }

    /// <summary>Takes the plug-ins away. YiJie's stays: its library goes on calling it.</summary>
    public void OnDestory()
    {
        foreach (var plugin in Object.Components.Where(static one => one is IPluginSDK and not PluginYiJie or LocalPushSDK).ToArray()) Object.Destroy(plugin);
    }

    Component? Attached(SDK sdk) => ClassOf(sdk) is { } kind ? Object.Components.FirstOrDefault(kind.IsInstanceOfType) : null;

    static Type? ClassOf(SDK sdk) =>
        attached.FirstOrDefault(row => row.Sdk == sdk).Class is { } name
            ? typeof(PluginsSdkMgr).Assembly.GetType($"{typeof(PluginsSdkMgr).Namespace}.{name}")
            : null;

    /// <summary>A file that holds no object names nothing.</summary>
    static JsonObject ReadSwitches(string text)
    {
        try
        {
            return JsonNode.Parse(text) as JsonObject ?? [];
        }
        catch (JsonException)
        {
            return [];
        }
    }
}
