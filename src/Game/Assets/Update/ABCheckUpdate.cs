using System.Text;

namespace Bannerhall.Game;

/// <summary>
/// Brings the client up to date at every start: reads what is installed, asks the content server what should be, compares
/// file by file on a thread of its own, and fetches the difference. The version is written last, so an update that was
/// cut off goes on at the next start.
/// </summary>
public sealed partial class ABCheckUpdate : UpdateCheck
{
    /// <summary>Megabytes from which a small package asks before it downloads.</summary>
    const uint AskFrom = 5;

    static readonly PerGame<ABCheckUpdate> current = new(static () => new ABCheckUpdate());

    Filelist<FileInfoRes> clientList = new();
    Filelist<FileInfoRes> serverList = new();
    Filelist<FileInfoRes> clientStreamingList = new();
    List<FileInfoRes> updateList = [];
    FileInfoRes? configFileInfoRes;
    uint totalBytes;
    bool isRestart, hasPackage, hasStartedDown;
    volatile bool hasVerified;
    volatile float verified;
    string updateTargetVS = "";

    public static new ABCheckUpdate Instance => current.Value;

    public string clientVer { get; private set; } = "";
    public string serverVer { get; private set; } = "";

    /// <summary>The update was faulty, and the player has gone on with what is installed.</summary>
    public bool PlaysInstalled { get; private set; }

    /// <summary>The version that the player agreed to move to while playing; empty at an ordinary start.</summary>
    public string GetUpdateTargetVS => updateTargetVS;

    public override string Version => PlaysInstalled ? clientVer : serverVer;
    public override bool isPkged => hasPackage;
    public override float PkgProgress => 0;
    public override bool isVerifyed => hasVerified;
    public override float VerifyProgress => verified;
    public override bool isStartDown => hasStartedDown;
    public override bool IsDownSuccess => Downloads.IsDownSuccess;
    public override float Progress => Downloads.Progress;
    public override string ProgressMsg => Downloads.ProgressMsg;
    public override float WriteProgress => Downloads.WriteProgress;

    static AssetDownMgr Downloads => AssetDownMgr.Instance;

    public override void Start()
    {
        hasPackage = hasVerified = hasStartedDown = PlaysInstalled = false;
        Downloads.PlayOn = null;
        verified = 0;
        totalBytes = 0;
        Downloads.Init();
        Downloads.StartDown();
        StartUpBoard.Instance.SetDescri("正在检查更新...");
        Downloads.Fetch(InstalledVersion(), bytes => clientVer = VersionText(bytes),
            () => VersionMgr.Instance.LoadAllVSCfg(0, OnVersionChosen));
    }

    /// <summary>Moves the running client to another version; the player has to start again afterwards.</summary>
    public void UpdateVersion(VersionInfo vsInfo)
    {
        updateTargetVS = vsInfo.name;
        isRestart = true;
        var line = new FlowContainerLine { name = "版本升级总线" };
        line.AddFlow(new FlowCheckUpdate { name = "检测更新" });
        AllUpdate.AddUpdate(line);
        line.Activate();
    }

    public override void StartDown()
    {
        hasStartedDown = true;
        if (updateList.Count == 0 && configFileInfoRes == null)
        {
            EDebug.Log("无资源更新，进入游戏");
            LoadedAll();
            return;
        }
        if (VersionMgr.IsTinyPackage && VersionMgr.IsBackDownload) TinyLoad();
        else if (VersionMgr.IsTinyPackage && LoadingBoardMgr.Megabytes(totalBytes) > AskFrom)
            LoadingBoardMgr.Instance.ShowDownloadBigPackage(totalBytes, GoDownload);
        else GoDownload();
    }

    void OnVersionChosen()
    {
        var chosen = VersionMgr.Instance.currentVS!;
        if (VersionMgr.enabled && !string.IsNullOrEmpty(chosen.pkgurl) && EString.ECompareOrdinal(chosen.pkgvs ?? "", VersionMgr.AppVersion, '.') > 0)
        {
            LoadingBoardMgr.Instance.ShowDialog(chosen.pkgurl);
            return;
        }
        hasPackage = true;
        ConfigAssetMgr.Instance.allcfgsUrl = chosen.allcfgsUrl ?? "";
        if (!isRestart && WholeInstalled() is { } installed) Downloads.PlayOn = () => PlayInstalled(installed);
        Downloads.Fetch(PathUtil.ServerPath(PathUtil.PATH_VS_NUM), bytes => serverVer = VersionText(bytes), ReadLists);
    }

    void ReadLists()
    {
        EDebug.Log($"本地版本：{clientVer} 服务器版本：{serverVer} isloadServer:True");
        WrittenFiles.Current.Read();
        clientStreamingList = ReadList(PathUtil.StreamingAssetsPath(PathUtil.PATH_VS_CONFIG)) ?? new();
        clientList = ReadList(PathUtil.persistentDataPath + PathUtil.PATH_VS_CONFIG) ?? clientStreamingList;
        var name = VersionMgr.Instance.currentVS!.vscfg is { Length: > 0 } own ? own : PathUtil.PATH_VS_CONFIG;
        Downloads.Fetch(PathUtil.ServerPath(name), bytes => serverList = Checked(bytes),
            () => RunningGame.Current.StartThread("CheckUpdate", Check));
    }

    /// <summary>What is installed, when all of it is there but what comes while the player plays.</summary>
    static Filelist<FileInfoRes>? WholeInstalled()
    {
        var list = ReadList(PathUtil.persistentDataPath + PathUtil.PATH_VS_CONFIG) ?? ReadList(PathUtil.StreamingAssetsPath(PathUtil.PATH_VS_CONFIG));
        return list is { filelist.Count: > 0 }
            && list.resdata.All(static file => file.loadType > 1
                || File.Exists(PathUtil.persistentDataPath + file.mDataPath) || File.Exists(PathUtil.StreamingAssetsPath(file.mDataPath)))
            ? list
            : null;
    }

    /// <summary>The next start tries the update again: its version has not been noted.</summary>
    void PlayInstalled(Filelist<FileInfoRes> installed)
    {
        clientList = installed;
        PlaysInstalled = hasPackage = hasVerified = true;
        Enter();
    }

    void GoDownload()
    {
        EDebug.Log($"需要更新{updateList.Count}个资源");
        StartUpBoard.Instance.SetDescri("更新中...");
        Downloads.AddUpdateData(updateList, (_, _) => StartUpBoard.Instance.SetDescri("正在处理资源..."), LoadedAll);
    }

    void LoadedAll()
    {
        EDebug.Log("所有资源更新完成，写入新版本配置文件");
        clientList = serverList;
        Record(() =>
        {
            if (isRestart)
            {
                LoadingBoardMgr.Instance.ShowRestart("更新完成", "资源更新完成需要重新启动游戏");
                return;
            }
            ArtPacks.Current.TakeUp(updateList);
            Enter();
        });
    }

    /// <summary>What start-up needs first; the rest comes while the player plays.</summary>
    void TinyLoad()
    {
        if (configFileInfoRes == null) OnConfigured();
        else Downloads.AddUpdateData([configFileInfoRes], null, OnConfigured);

        void OnConfigured() => Record(() =>
        {
            Enter();
            BackUpdateMgr.instance.Alive()?.Download(updateList, serverList);
        });
    }

    /// <summary>Writes the list, then the version. When the disk refuses, the player may make room and go on.</summary>
    void Record(Action then)
    {
        try
        {
            SafeFiles.Keep(PathUtil.PATH_VS_CONFIG, clientList.ToString());
            SafeFiles.Keep(PathUtil.PATH_VS_NUM, serverVer);
            clientVer = serverVer;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            EDebug.LogError(error);
            LoadingBoardMgr.Instance.OpenDialog(() => Record(then), error);
            return;
        }
        then();
    }

    /// <summary>Where the installed version stands. A damaged file counts as none: no network brings it back.</summary>
    static string InstalledVersion()
    {
        var own = SafeFiles.PathOf(PathUtil.PATH_VS_NUM);
        try
        {
            if (File.Exists(own)) VersionText(File.ReadAllBytes(own));
            return PathUtil.CheckPath(PathUtil.PATH_VS_NUM);
        }
        catch (Exception error) when (error is FormatException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{own}: {error.Message}");
            return PathUtil.StreamingAssetsPath(PathUtil.PATH_VS_NUM);
        }
    }

    void Enter()
    {
        Downloads.PlayOn = null;
        AssetUtil.SetAssetCfg(clientList);
        FLOW_CHECK_UPDATE.Raise();
    }

    static Filelist<FileInfoRes>? ReadList(string file)
    {
        try
        {
            return File.Exists(file) ? Filelist<FileInfoRes>.CreatFromBytes(File.ReadAllBytes(file)) : null;
        }
        catch (Exception error) when (error is FormatException or IOException)
        {
            EDebug.LogError($"{file}: {error.Message}");      // as if it were not there: every file is checked by its contents
            return null;
        }
    }

    /// <exception cref="InvalidDataException">A name leads out of the assets folder, or the list is not whole.</exception>
    static Filelist<FileInfoRes> Checked(byte[] bytes)
    {
        if (bytes is not [.., (byte)'\n']) throw new InvalidDataException("The list of files is empty or was cut short.");
        var list = Filelist<FileInfoRes>.CreatFromBytes(bytes);
        foreach (var path in list.filelist) SafeFiles.PathOf(path);
        return list;
    }

    /// <exception cref="FormatException">The text is no version such as 1.0.12; a page of HTML, for instance.</exception>
    static string VersionText(byte[] bytes)
    {
        var text = Filelist<FileInfoRes>.Decode(bytes, Encoding.UTF8).Trim();
        return text.Length is > 0 and < 40 && text.Split('.').All(static part => int.TryParse(part, out _))
            ? text
            : throw new FormatException("This is no version.");
    }
}
