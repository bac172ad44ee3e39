using System.Globalization;

namespace Bannerhall.Game;

/// <summary>
/// Fetches the optional files of the version in the background, two at a time and never while a scene loads. A file that
/// fails is tried again after a while; at the third failure the player is asked.
/// </summary>
public sealed class SubAssetMgr : IZUpdate
{
    public static readonly GameEvent<int> SHOW_DOWNASSET_DIALOG = new("SHOW_DOWNASSET_DIALOG");
    public static readonly GameEvent DOWN_COMPLETE = new("Sub_DOWN_COMPLETE");
    public static readonly GameEvent START_LOAD = new("Sub_START_LOAD");
    public static readonly GameEvent STOP_LOAD = new("Sub_STOP_LOAD");

    const int maxLoadingCount = 2;
    const int tryCount = 3;
    const double tryInterval = 2;      // seconds

    sealed class Error { public int Count; public double At; }

    readonly List<FileInfoRes> waitList = [];
    readonly List<(FileInfoRes Data, UrlLoader Loader)> loading = [];
    readonly Dictionary<string, Error> errors = new(StringComparer.Ordinal);
    readonly List<FileInfoRes> resting = [];
    int writing;
    uint totalBytes, loadedBytes, loadingBytes;

    public SubAssetMgr()
    {
        ZEventCenter.AddEventListener(SceneMgr.SCENE_START_LOAD, OnSceneStart);
        ZEventCenter.AddEventListener(SceneMgr.SCENE_LOAD_OK, OnSceneLoaded);
        ZEventCenter.AddEventListener(SceneMgr.SCENE_LOAD_OK, OnLoginScene);
    }

    public bool isStart { get; private set; }
    public bool isForce { get; private set; }
    public bool isPause { get; set; }
    public bool isNeedDown => waitList.Count > 0 || loading.Count > 0 || resting.Count > 0;
    public static bool isShowDialog => !AssetUtil.IsWifiNetwork;

    uint curBytes => loadedBytes + loadingBytes;
    public string TotalSize => ((float)(totalBytes - curBytes) / 1024 / 1024).ToString("f2", CultureInfo.InvariantCulture);
    public float Progress => totalBytes == 0 ? 0 : curBytes / (float)totalBytes;
    public string ProgressString => Progress.ToString("#0%", CultureInfo.InvariantCulture);

    /// <summary>Finds out what is missing and begins, or asks first where data costs money.</summary>
    public void Init()
    {
        waitList.AddRange(AssetUtil.GetNeedLoadList());
        EDebug.Log($"需要下载分包资源{waitList.Count}个");
        if (waitList.Count == 0) return;
        foreach (var data in waitList) totalBytes += data.mSize;
        if (AssetUtil.IsWifiNetwork) StartDown();
        else ShowDownassetDialog(isInit: true);
    }

    public void StartDown()
    {
        if (isStart) return;
        isStart = true;
        AllUpdate.AddUpdate(this);
        START_LOAD.Raise();
    }

    /// <summary>No further file is begun; those on their way still arrive.</summary>
    public void Stop()
    {
        if (!isStart) return;
        isStart = false;
        STOP_LOAD.Raise();
    }

    public void ShowDownassetDialog(bool isInit = false) =>
        SHOW_DOWNASSET_DIALOG.Raise(isInit ? 2 : isStart ? 1 : 0);

    /// <summary>The player has to wait for the download before the game begins.</summary>
    public void SetForceDown(bool _isForce)
    {
        isForce = _isForce;
        if (!_isForce)
        {
            LoadingBoardMgr.Instance.Clear();
            DOWN_COMPLETE.Raise();
            return;
        }
        LoadingBoardMgr.Instance.SetDescri("下载中...");
        LoadingBoardMgr.Instance.Show();
        StartDown();
    }

    /// <summary>Moves files to the front, in this order.</summary>
    public void PriorityDown(List<string> assetList)
    {
        var ordered = waitList.OrderBy(data => assetList.IndexOf(data.mDataPath) is >= 0 and var place ? place : int.MaxValue).ToArray();
        waitList.Clear();
        waitList.AddRange(ordered);
    }

    public void ZUpdate()
    {
        loadingBytes = 0;
        for (var i = 0; i < loading.Count;)
        {
            var (data, loader) = loading[i];
            if (loader.error is { } error)
            {
                loading.RemoveAt(i);
                loader.Dispose();
                OnFailed(data, error);
            }
            else if (loader.isDone)
            {
                loading.RemoveAt(i);
                Write(data, loader.bytes);
            }
            else
            {
                loadingBytes += (uint)(data.mSize * loader.progress);
                i++;
            }
        }
        for (var i = resting.Count - 1; i >= 0; i--)
        {
            if (Now - errors[resting[i].mDataPath].At < tryInterval) continue;
            waitList.Insert(0, resting[i]);
            resting.RemoveAt(i);
        }
        if (isForce) LoadingBoardMgr.Instance.SetPercent(Progress);
        while (isStart && !isPause && DownNext()) { }
        if (!isNeedDown && writing == 0) Complete();
    }

    static double Now => RunningGame.Current.Clock.RealTime;

    bool DownNext()
    {
        if (loading.Count + writing >= maxLoadingCount || waitList.Count == 0) return false;
        var data = waitList[0];
        waitList.RemoveAt(0);
        loading.Add((data, new UrlLoader($"{PathUtil.ServerPath(data.mDataPath)}?{data.mDataMD5}")));
        return true;
    }

    void Write(FileInfoRes data, byte[] bytes)
    {
        writing++;
        loadedBytes += data.mSize;
        UnzipAssetMgr.Instance.AddUnzip(bytes, data.mDataPath, (unpacked, _) =>
        {
            if (VSTools.GetMD5(unpacked) != data.mDataMD5) throw new InvalidDataException("The file is not the one in the list.");
            SafeFiles.Write(data.mDataPath, unpacked);
            WrittenFiles.Current.Note(data.mDataPath, data.mDataMD5);
            WrittenFiles.Current.Save();
            WaitMainThread.Wait(() =>
            {
                writing--;
                errors.Remove(data.mDataPath);
                AssetMgr.Arrived(data.mDataPath);
                EDebug.Log($"分包资源：{data.mDataPath} 加载完成 当前总进度：{Progress * 100}%");
            });
        }, data.isCompress, error => WaitMainThread.Wait(() =>
        {
            writing--;
            loadedBytes -= data.mSize;
            OnFailed(data, error.Message);
        }));
    }

    void OnFailed(FileInfoRes data, string error)
    {
        EDebug.LogWarning($"{data.mDataPath} 资源加载出错：{error}");
        if (!errors.TryGetValue(data.mDataPath, out var record)) errors[data.mDataPath] = record = new Error();
        (record.Count, record.At) = (record.Count + 1, Now);
        resting.Add(data);
        if (record.Count < tryCount) return;
        Stop();
        SHOW_DOWNASSET_DIALOG.Raise(3);
    }

    void Complete()
    {
        AllUpdate.RemoveUpdate(this);
        ZEventCenter.RemoveEventListener(SceneMgr.SCENE_START_LOAD, OnSceneStart);
        ZEventCenter.RemoveEventListener(SceneMgr.SCENE_LOAD_OK, OnSceneLoaded);
        DOWN_COMPLETE.Raise();
        if (isForce) LoadingBoardMgr.Instance.Clear();
    }

    void OnSceneStart() => isPause = true;
    void OnSceneLoaded() => isPause = false;

    void OnLoginScene()
    {
        if (ZAD.SceneMgr.curSceneName == "init" || ZAD.SceneMgr.checkPoint is not { id: SceneMgr.LoginScene }) return;
        ZEventCenter.RemoveEventListener(SceneMgr.SCENE_LOAD_OK, OnLoginScene);
        Init();
    }
}

partial class ZAD
{
    SubAssetMgr subAssetMgr;
    public static SubAssetMgr SubAssetMgr => zad.subAssetMgr;
}
