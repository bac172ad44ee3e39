using System.Collections;

namespace Bannerhall.Game;

/// <summary>Loads the script bundle at start-up and hands each script's text to the script engine once.</summary>
public sealed class JSAssetMgr : Singleton<JSAssetMgr>
{
    const float DownloadShare = 0.4f;

    readonly Dictionary<string, TextAsset> dataDic = new(StringComparer.Ordinal);
    BundleLoad? loading;
    float progress_www;

    /// <summary>What the script engine wants to do as soon as the texts are there.</summary>
    public Action? onInitJSEngine { get; set; }

    public bool isLoaded { get; private set; }
    public bool IsLoaded => isLoaded;

    /// <summary>0.6 to 1: the last stretch of the start-up board's bar.</summary>
    public float loadProgress
    {
        get
        {
            if (progress_www != DownloadShare && loading != null) progress_www = loading.IsDone ? DownloadShare : loading.Progress * DownloadShare;
            return progress_www + (1 - DownloadShare);
        }
    }

    public void LoadJs() => BehaviourUtil.StartRoutine(Load());

    /// <summary>Nothing: the engine starts by itself once the texts are there.</summary>
    public void InitEngine() { }

    public void LoadJavaScriptData(AssetBundle data)
    {
        foreach (var name in data.AssetNames)
            if (data.Load<TextAsset>(name) is { } text) dataDic[name] = text;
    }

    /// <summary>Takes a text out; asked again, or for one that isn't there, the answer is null.</summary>
    public TextAsset? GetTextAsset(string txtAddress)
    {
        dataDic.Remove(txtAddress.ToLowerInvariant(), out var text);
        return text;
    }

    public byte[]? GetJsBytes(string path)
    {
        var bytes = GetTextAsset(path)?.Bytes;
        if (bytes == null) Log.Error(path + "file content is null");
        else if (bytes.Length == 0) Log.Error(path + "file content length = 0");
        return bytes;
    }

    public void Clear() => dataDic.Clear();

    IEnumerator Load()
    {
        var clock = RunningGame.Current.Clock;
        isLoaded = false;
        progress_www = 0;
        EDebug.Debug($"JS ab包加载开始     {clock.RealTime}");
        if (Open() is { } bundle)
        {
            loading = bundle.LoadAllInBackground();
            yield return loading;
            EDebug.Debug($"JS ab包加载完成     {clock.RealTime}");
            LoadJavaScriptData(bundle);
            bundle.Unload(withLoaded: false);
            EDebug.Debug($"JS ab包解析完成     {clock.RealTime}");
        }
        isLoaded = true;
        var start = onInitJSEngine;
        onInitJSEngine = null;
        start?.Invoke();
    }

    /// <summary>The client plays without scripts when their bundle is missing or broken, rather than not at all.</summary>
    static AssetBundle? Open()
    {
        try
        {
            return AssetBundle.Open(PathUtil.CheckPath(PathUtil.PATH_JAVASCRIPT).Replace("file://", ""));
        }
        catch (BundleException error)
        {
            Log.Error(error.Message);
            return null;
        }
    }
}
