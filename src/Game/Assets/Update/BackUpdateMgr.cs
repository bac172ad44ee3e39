namespace Bannerhall.Game;

/// <summary>Fetches the rest of an update while the player plays; what is needed now comes first.</summary>
public sealed class BackUpdateMgr : Component
{
    sealed class State { public BackUpdateMgr? Instance; public bool WaitEnterGame; }

    static readonly PerGame<State> current = new(static () => new State());

    readonly Dictionary<string, FileInfoRes> nameTable = new(StringComparer.Ordinal);
    readonly HashSet<string> firstDownloadList = new(StringComparer.Ordinal);
    readonly HashSet<string> finishDownloadList = new(StringComparer.Ordinal);
    Filelist<FileInfoRes>? serverList;

    public static BackUpdateMgr? instance => current.Value.Instance;

    /// <summary>Nothing is fetched before the player stands in the main city, unless somebody needs a file.</summary>
    public static bool waitEnterGame { get => current.Value.WaitEnterGame; set => current.Value.WaitEnterGame = value; }

    public void Download(List<FileInfoRes> updateList, Filelist<FileInfoRes> serverList)
    {
        waitEnterGame = true;
        this.serverList = serverList;
        foreach (var data in updateList) nameTable[data.mDataPath] = data;
        AssetDownMgr.Instance.AddUpdateData(updateList, null, OnAllThere);
    }

    /// <summary>False when the file was asked for before.</summary>
    public bool FirstDownload(string path)
    {
        if (!firstDownloadList.Add(path)) return false;
        if (nameTable.TryGetValue(path, out var data)) AssetDownMgr.Instance.firstDownloadUrl.Add(data.cdnPath!);
        return true;
    }

    public bool IsDownloadFinish(string name) => !nameTable.TryGetValue(name, out var data) || finishDownloadList.Contains(data.cdnPath!);
    public void FinishDownloadFile(string path) => finishDownloadList.Add(path);

    protected override void OnCreated()
    {
        current.Value.Instance = this;
        Object.KeepAcrossScenes = true;
    }

    void OnAllThere()
    {
        if (serverList == null) return;
        AssetUtil.SetAssetCfg(serverList);
        ArtPacks.Current.TakeUp(nameTable.Values);
        StoredSettings.Set("CurrentVersion", ABCheckUpdate.Instance.Version);
        serverList = null;
    }
}
