using System.Text;
using System.Text.Json;

namespace Bannerhall.Game;

/// <summary>Chooses the entry of the content server's version list that is meant for this client, and takes over what it says.</summary>
public sealed class VersionMgr
{
    sealed class Switches { public bool IsTinyPackage, IsBackDownload, IsWifi, Enabled = true; }

    static readonly PerGame<Switches> switches = new(static () => new Switches());
    static readonly PerGame<VersionMgr> current = new(static () => new VersionMgr());

    readonly VersionTag vsTag = VersionTag.Load() ?? new VersionTag { type = VSType.none, userType = UserType.none };
    readonly Dictionary<string, VersionInfo> vsDic = new(StringComparer.Ordinal);
    string? filesAtStart;      // the list of files by which this start was brought up to date

    public static VersionMgr Instance => current.Value;

    public static bool IsTinyPackage { get => switches.Value.IsTinyPackage; set => switches.Value.IsTinyPackage = value; }

    /// <summary>Start-up doesn't wait for the changed files: they come while the player plays.</summary>
    public static bool IsBackDownload { get => switches.Value.IsBackDownload; set => switches.Value.IsBackDownload = value; }
    public static bool IsWifi { get => switches.Value.IsWifi; set => switches.Value.IsWifi = value; }

    /// <summary>False for internal builds: they keep their own addresses and switches.</summary>
    public static bool enabled { get => switches.Value.Enabled; set => switches.Value.Enabled = value; }

    public VersionInfo[] vsArr { get; private set; } = [];
    public VersionInfo? currentVS { get; private set; }

    /// <summary>The installed assets are those of the chosen entry.</summary>
    public bool isSame { get; private set; }
    public bool isReview { get; private set; }
    public bool isHide2000 { get; private set; }
    public bool isHideGuide { get; private set; }
    public bool isSdkLogin { get; set; }
    public string pidurl { get; private set; } = "";
    public uint userType { get; private set; }

    /// <summary>Which channel, and which advertisement, the player comes from.</summary>
    public string cch_id { get; set; } = "";
    public string md_id { get; } = "10000";
    public string loadingbgName => "bgs1" + PathUtil.TemplateExtension;
    public string reyun_app_id { get; private set; } = "";
    public string reyun_track_app_id { get; private set; } = "-1";
    public string reyun_trackingIO_app_id { get; private set; } = "-1";
    public string pkgSavePath { get; } = PathUtil.GetPersistentDataPath() + "/apk/";

    /// <summary>This program's own version.</summary>
    public static string AppVersion => BuildSettings.Get("appVersion") is { Length: > 0 } set ? set : "1.0.0";

    VersionMgr()
    {
        userType = (uint)vsTag.userType;
        isSdkLogin = vsTag.type is not (VSType.neiwang or VSType.none);
        enabled = vsTag.type != VSType.neiwang;
        var host = BuildSettings.Get("contentHost");
        if (vsTag.type == VSType.vashel_and)
            PathUtil.ALLVS_URL = $"{host}/online/all_vs_cfg/Android/{vsTag.gameId}/{vsTag.channel}_{AppVersion}_allvs_cfg.json";
        if (vsTag.type is VSType.neiwang or VSType.vashel_ios) PathUtil.ALLVS_URL = host + "/test/all_vs_cfg/neiwang_allvs_cfg.json";
        if (vsTag.type != VSType.neiwang) return;
        reyun_app_id = BuildSettings.Get("analyticsId");
        ShowError.isShow = true;
    }

    public static void SetPackageType() => IsTinyPackage = VersionTag.Load()?.isTinyPackage ?? false;

    /// <summary>Fetches the list, chooses and applies an entry, then calls. A list that can't be used is asked for again.</summary>
    public void LoadAllVSCfg(int type, Action? call)
    {
        AssetDownMgr.Instance.Fetch(PathUtil.ALLVS_URL, bytes =>
        {
            Init(Filelist<FileInfoRes>.Decode(bytes, Encoding.UTF8));
            CheckVersion();
            if (enabled) Apply(currentVS!);
        }, call);
    }

    /// <exception cref="JsonException">The text is no version list.</exception>
    public void Init(string allVsStr)
    {
        vsArr = JsonSerializer.Deserialize<VersionInfo[]>(allVsStr, VersionInfo.Json) ?? throw new JsonException("The version list is empty.");
        foreach (var info in vsArr) vsDic[info.name] = info;
    }

    /// <exception cref="InvalidDataException">No entry is meant for this client.</exception>
    public void CheckVersion()
    {
        var (target, client, app) = (ABCheckUpdate.Instance.GetUpdateTargetVS, ABCheckUpdate.Instance.clientVer, AppVersion);
        if (target != "")
        {
            currentVS = GetvsInfoByName(target) ?? throw Missing(target);
            return;
        }
        currentVS = GetvsInfoByName("review") is { } review && review.pkgvs == app ? review
            : GetvsInfoByName(app) ?? Usual(client);
        filesAtStart ??= currentVS.vscfg;
        isSame = currentVS.assetsvs == client && currentVS.vscfg == filesAtStart || ABCheckUpdate.Instance.PlaysInstalled;
    }

    public VersionInfo? GetvsInfoByName(string name) => vsDic.GetValueOrDefault(name);

    /// <summary>The chosen entry has tables of its own.</summary>
    public static bool IsNewCfg => !string.IsNullOrEmpty(Instance.currentVS?.allcfgsUrl);

    /// <summary>Bytes of the newest program still to fetch. Other programs in its folder are deleted.</summary>
    public long NeedDownloadSize(VersionInfo vsInfo)
    {
        Directory.CreateDirectory(pkgSavePath);
        var wanted = new FileInfo(pkgSavePath + Path.GetFileName(vsInfo.pkgmd5));
        foreach (var file in Directory.EnumerateFiles(pkgSavePath))
            if (Path.GetFileName(file) != wanted.Name) File.Delete(file);
        return wanted.Exists ? vsInfo.pkgsize - wanted.Length : vsInfo.pkgsize;
    }

    /// <summary>A client newer than "normal" is one that tries the next version first.</summary>
    VersionInfo Usual(string client)
    {
        var normal = GetvsInfoByName("normal") ?? throw Missing("normal");
        return EString.ECompareOrdinal(client, normal.assetsvs ?? "", '.') <= 0 ? normal : GetvsInfoByName("first") ?? normal;
    }

    void Apply(VersionInfo info)
    {
        if (string.IsNullOrEmpty(info.assetsurl)) throw new InvalidDataException($"The version \"{info.name}\" says no address of its assets.");
        PathUtil.SERVER_URL = info.assetsurl;
        PathUtil.PATH_BULLETIN = info.bulletinurl;
        if (info.serverurl is { Length: > 0 } logins) PathUtil.LOGIN_URL = logins[RunningGame.Current.Random.Range(0, logins.Length)];
        (reyun_app_id, reyun_track_app_id, reyun_trackingIO_app_id) = (info.appkey ?? "", info.trackappkey, info.trackingIOappkey);
        if (info.usertype != 0) userType = info.usertype;
        (isHide2000, isReview, isHideGuide, pidurl) = (info.hide2000 > 0, info.name == "review", info.hideGuide > 0, info.pidurl);
    }

    static InvalidDataException Missing(string name) => new($"The version list has no entry \"{name}\".");
}
