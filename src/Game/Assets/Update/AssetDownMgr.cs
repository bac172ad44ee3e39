using System.Globalization;

namespace Bannerhall.Game;

public delegate void SetBytes(string? key, byte[] ab);

/// <summary>
/// Fetches the files of an update, four at a time. A file counts only when its contents have the digest that the list
/// gives it: then it is put in its place and noted. What fails is fetched again; what fails twice asks the player.
/// </summary>
public sealed class AssetDownMgr : IZUpdate
{
    const int MAXDOWNFILE = 4;      // at once
    const int MAXUNZIPFILE = 5;     // finished ones that may wait in memory
    const int MAXDOWNERROR = 2;
    const int FaultsInARow = 2;     // questions after which no further try is likely to help
    const uint Large = 1 << 20;     // bytes from which a download that was cut off goes on where it stopped

    /// <summary>What one call added. Batches report in the order they were added.</summary>
    sealed class Batch(int open, SetBytes? finished)
    {
        public int Open = open;
        public readonly SetBytes? Finished = finished;
        public string? LastPath;
        public byte[] LastBytes = [];
    }

    sealed record Wanted(FileInfoRes Data, Batch Batch);

    static readonly PerGame<AssetDownMgr> current = new(static () => new AssetDownMgr());

    readonly Dictionary<string, Wanted> updateDic = new(StringComparer.Ordinal);
    readonly List<UrlLoader> wwwGroups = [];
    readonly List<string> waitUrlGroups = [];
    readonly Queue<Batch> batches = new();
    readonly Dictionary<string, int> errorDownFiles = new(StringComparer.Ordinal);
    readonly Dictionary<string, int> faultsAskedAbout = new(StringComparer.Ordinal);
    readonly List<Action> writeDownFinishCalls = [];
    bool CanDownFile = true;
    int faultyTimes;
    int questionsEach = 3;      // about a faulty file, before it is left
    uint loadedBytes, loadingBytes;

    public static AssetDownMgr Instance => current.Value;

    /// <summary>Keys to fetch before all others, while the rest comes in the background.</summary>
    public readonly List<string> firstDownloadUrl = [];

    /// <summary>Starts the game as it is on the disk, where that can be played: an update that is itself faulty must not lock anybody out.</summary>
    public Action? PlayOn { get; set; }

    public bool isStart { get; private set; }
    public uint totalBytes { get; private set; }
    public uint curBytes => loadedBytes + loadingBytes;
    public int totalFileCount { get; private set; }
    public int curFileCount { get; private set; }
    public bool IsDownSuccess => updateDic.Count == 0;

    public float Progress => totalBytes == 0 ? 0 : curBytes / (float)totalBytes;
    public string ProgressMsg => $"{Util.FormatIntToString_KB(curBytes)}/{Util.FormatIntToString_KB(totalBytes)}";
    public float WriteProgress => totalFileCount == 0 ? 0 : curFileCount / (float)totalFileCount;

    public static long GetMinutes() => DateTime.Now.Ticks / TimeSpan.TicksPerMinute;

    /// <summary>The address of something that may have changed: no cache on the way answers with what it was more than a minute ago.</summary>
    public static string Fresh(string path) => IsWeb(path) ? $"{path}?{GetMinutes().ToString(CultureInfo.InvariantCulture)}" : path;

    public void Init()
    {
        totalBytes = loadedBytes = loadingBytes = 0;
        totalFileCount = curFileCount = 0;
        isStart = false;
    }

    public void StartDown()
    {
        isStart = true;
        AllUpdate.AddUpdate(this);
    }

    /// <param name="downFinishCall">Hears the last file's bytes when all are downloaded.</param>
    /// <param name="writeDownFinishCall">Called when all are in their places.</param>
    public void AddUpdateData(List<FileInfoRes>? updateList, SetBytes? downFinishCall, Action? writeDownFinishCall)
    {
        if (updateList == null) return;
        var batch = new Batch(updateList.Count, downFinishCall);
        batches.Enqueue(batch);
        totalFileCount += updateList.Count;
        foreach (var data in updateList)
        {
            totalBytes += data.mSize;
            data.cdnPath = IsWeb(data.mPath!) ? $"{data.mPath}?{data.mDataMD5}" : data.mPath!;
            Want(data, batch, isFirst: false);
        }
        if (writeDownFinishCall != null) writeDownFinishCalls.Add(writeDownFinishCall);
        if (!isStart) StartDown();
    }

    /// <summary>Fetches one file for its caller, who gets its bytes; nothing is written.</summary>
    public void AddUpdateData(string path, SetBytes? downFinishCall, bool isInsert)
    {
        var key = Fresh(path);
        var data = new FileInfoRes { mPath = key, cdnPath = key, isCompress = true, isWrite = true };
        var batch = new Batch(1, downFinishCall);
        batches.Enqueue(batch);
        Want(data, batch, isInsert);
        if (!isStart) StartDown();
    }

    /// <summary>The same for a text that must make sense: when taking it fails, it counts as not arrived.</summary>
    public void Fetch(string path, Action<byte[]> take, Action? then = null)
    {
        AddUpdateData(path, (_, bytes) =>
        {
            try
            {
                take(bytes);
            }
            catch (Exception error)
            {
                // The text comes from outside: however it fails, the start must not stop here without a word.
                EDebug.LogError($"{path}: {error.Message}");
                Ask(() => Fetch(path, take, then), new InvalidDataException(error.Message, error));
                return;
            }
            faultyTimes = 0;
            then?.Invoke();
        }, isInsert: false);
    }

    public void ZUpdate()
    {
        if (!CanDownFile || IsHeldBack()) return;
        loadingBytes = 0;
        for (var i = 0; i < wwwGroups.Count;)
        {
            var loader = wwwGroups[i];
            if (loader.error is { } error)
            {
                wwwGroups.RemoveAt(i);
                loader.Dispose();
                // The server answers, but doesn't have what its list names.
                OnFailed(loader.url, error.StartsWith("404", StringComparison.Ordinal) ? new InvalidDataException(error) : new HttpRequestException(error));
            }
            else if (loader.isDone)
            {
                wwwGroups.RemoveAt(i);
                OnLoaded(loader.url, loader.bytes);
            }
            else
            {
                if (updateDic.TryGetValue(loader.url, out var wanted)) loadingBytes += (uint)(wanted.Data.mSize * loader.progress);
                i++;
            }
        }
        while (isStart && CanDownFile && DownNext()) { }
        if (updateDic.Count == 0) Finish();
    }

    void Want(FileInfoRes data, Batch batch, bool isFirst)
    {
        var key = data.cdnPath!;
        // Two callers may want one file at the same time: the second waits behind the first.
        while (!updateDic.TryAdd(key, new Wanted(data, batch))) key = data.cdnPath = key + "&";
        waitUrlGroups.Insert(isFirst ? 0 : waitUrlGroups.Count, key);
    }

    bool DownNext()
    {
        if (wwwGroups.Count >= MAXDOWNFILE || waitUrlGroups.Count == 0 || UnzipAssetMgr.Instance.UnZipFileCount > MAXUNZIPFILE) return false;
        var key = waitUrlGroups[0];
        waitUrlGroups.RemoveAt(0);
        if (updateDic.TryGetValue(key, out var wanted))
            wwwGroups.Add(new UrlLoader(key,
                wanted.Data is { isWrite: false, mSize: >= Large } large && IsWeb(key) ? SafeFiles.PathOf(large.mDataPath) + ".part" : null));
        return true;
    }

    void OnLoaded(string key, byte[] bytes)
    {
        if (!updateDic.TryGetValue(key, out var wanted)) return;
        var data = wanted.Data;
        loadedBytes += data.mSize;
        if (data.isWrite)
        {
            Complete(key, wanted, bytes);
            return;
        }
        // The file stays wanted until it is in its place, so that damage on the way is noticed and mended.
        UnzipAssetMgr.Instance.AddUnzip(bytes, data.mDataPath, (unpacked, _) =>
        {
            Save(data, unpacked);
            WaitMainThread.Wait(() => Complete(key, wanted, unpacked));
        }, data.isCompress, error => WaitMainThread.Wait(() =>
        {
            if (!updateDic.ContainsKey(key)) return;      // the player has given the update up
            loadedBytes -= data.mSize;
            OnFailed(key, error);
        }));
    }

    /// <summary>Runs on the unpacking thread.</summary>
    static void Save(FileInfoRes data, byte[] bytes)
    {
        if (VSTools.GetMD5(bytes) != data.mDataMD5) throw new InvalidDataException("The file is not the one in the list.");
        SafeFiles.Write(data.mDataPath, bytes);
        WrittenFiles.Current.Note(data.mDataPath, data.mDataMD5);
        WrittenFiles.Current.Save();
    }

    void Complete(string key, Wanted wanted, byte[] bytes)
    {
        if (!updateDic.ContainsKey(key)) return;
        if (!wanted.Data.isWrite)
        {
            curFileCount++;
            EDebug.Log($"资源写入：{wanted.Data.mDataPath} 加载完成 当前总进度：{Progress * 100}%");
        }
        GoOn(key, wanted, bytes);
    }

    /// <summary>Waits for a file no longer.</summary>
    void GoOn(string key, Wanted wanted, byte[] bytes)
    {
        updateDic.Remove(key);
        errorDownFiles.Remove(key);
        if (VersionMgr.IsBackDownload) BackUpdateMgr.instance.Alive()?.FinishDownloadFile(key);

        (wanted.Batch.LastPath, wanted.Batch.LastBytes) = (wanted.Data.mDataPath, bytes);
        wanted.Batch.Open--;
        Report();
    }

    /// <summary>Tells the batches that are complete, in their order.</summary>
    void Report()
    {
        while (batches.TryPeek(out var batch) && batch.Open <= 0)
        {
            batches.Dequeue();
            batch.Finished?.Invoke(batch.LastPath, batch.LastBytes);
        }
    }

    void OnFailed(string key, Exception error)
    {
        Log.Warning($"{key} 资源加载出错：{error.Message}");
        if (error is InvalidDataException && faultsAskedAbout.GetValueOrDefault(key) >= questionsEach && updateDic.TryGetValue(key, out var wanted)
            && BackUpdateMgr.instance.Alive()?.IsDownloadFinish(wanted.Data.mDataPath) == false)
        {
            GoOn(key, wanted, []);      // behind the game a faulty file must not keep the others: the next start fetches it
            questionsEach = 1;          // there may be a hundred more
            return;
        }
        waitUrlGroups.Insert(0, key);
        var count = errorDownFiles[key] = errorDownFiles.GetValueOrDefault(key) + 1;
        if (count < MAXDOWNERROR) return;
        if (error is InvalidDataException) faultsAskedAbout[key] = faultsAskedAbout.GetValueOrDefault(key) + 1;
        Ask(null, error);
    }

    /// <summary>Stops until the player says to go on.</summary>
    void Ask(Action? then, Exception? cause = null)
    {
        CanDownFile = false;
        if (cause is InvalidDataException && PlayOn is { } playOn && ++faultyTimes > FaultsInARow)
        {
            LoadingBoardMgr.Instance.OfferInstalled(() =>
            {
                if (PlayOn == null) return;      // several files may have asked
                PlayOn = null;
                GiveUp();
                playOn();
            });
            return;
        }
        LoadingBoardMgr.Instance.OpenDialog(() =>
        {
            foreach (var key in errorDownFiles.Keys.ToArray()) errorDownFiles[key] = 1;
            CanDownFile = true;
            then?.Invoke();
        }, cause);
    }

    void GiveUp()
    {
        foreach (var loader in wwwGroups) loader.Dispose();
        wwwGroups.Clear();
        updateDic.Clear();
        waitUrlGroups.Clear();
        errorDownFiles.Clear();
        batches.Clear();
        writeDownFinishCalls.Clear();
        CanDownFile = true;
        Init();
        AllUpdate.RemoveUpdate(this);
    }

    /// <summary>In the background, downloads wait for the main city, or for somebody who needs a file now.</summary>
    bool IsHeldBack()
    {
        if (!VersionMgr.IsBackDownload) return false;
        if (firstDownloadUrl.Count > 0) BackUpdateMgr.waitEnterGame = false;
        for (var i = firstDownloadUrl.Count - 1; i >= 0; i--)
        {
            // What no longer waits is on its way already.
            if (waitUrlGroups.Remove(firstDownloadUrl[i])) waitUrlGroups.Insert(0, firstDownloadUrl[i]);
        }
        firstDownloadUrl.Clear();
        return BackUpdateMgr.waitEnterGame;
    }

    void Finish()
    {
        Report();      // one that was empty from the start
        if (updateDic.Count > 0) return;
        var calls = writeDownFinishCalls.ToArray();
        writeDownFinishCalls.Clear();
        Init();
        AllUpdate.RemoveUpdate(this);
        foreach (var call in calls) call();
    }

    static bool IsWeb(string path) => path.StartsWith("http:", StringComparison.Ordinal) || path.StartsWith("https:", StringComparison.Ordinal);
}
