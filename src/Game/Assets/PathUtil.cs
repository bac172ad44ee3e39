namespace Bannerhall.Game;

/// <summary>The one place that names folders, control files and the content server's paths.</summary>
public static class PathUtil
{
    /// <summary>Ends the load path of every template: a screen, a row, a unit, an effect.</summary>
    public const string TemplateExtension = ".prefab";

    const string AssetsFolder = "/allAssets/";

    sealed class Paths
    {
        public string BulletinName = "bulletin." + BuildABConfig.ABE;
        public readonly string Writable = PersistPathMgr.GetPersistentDataPath() + AssetsFolder;
        public readonly string Shipped = RunningGame.Current.Options.ContentFolder + AssetsFolder;
        public readonly string Rich = RunningGame.Current.Options.RichFolder is ""
            ? ""
            : $"{RunningGame.Current.Options.RichFolder}/{FigureFile.FormatName}{AssetsFolder}";
        public string? Server, AllVersions, Login;      // once the version manager has moved them
    }

    static readonly PerGame<Paths> paths = new(static () => new Paths());

    public static string PATH_VS_NUM => "vsnum." + BuildABConfig.ABE;
    public static string PATH_VS_CONFIG => "vsconfig." + BuildABConfig.ABE;
    public static string PATH_ABDEPENDS => "abdepends." + BuildABConfig.ABE;
    public static string PATH_CONFIG => TableFile.Pack;
    public static string PATH_SHADER => "shader." + BuildABConfig.ABE;
    public static string PATH_JAVASCRIPT => "javascript." + BuildABConfig.ABE;
    public static string PATH_RESNAME => "resname." + BuildABConfig.ABE;
    public static string PATH_CRC => "eff_crc." + BuildABConfig.ABE;

    /// <summary>The version manager puts the chosen version's bulletin here.</summary>
    public static string PATH_BULLETIN { get => paths.Value.BulletinName; set => paths.Value.BulletinName = value; }

    /// <summary>The writable assets folder: everything downloaded or unpacked, and the control files.</summary>
    public static string persistentDataPath => paths.Value.Writable;

    /// <summary>The folder of assets shipped with the game.</summary>
    public static string streamingDataPath => paths.Value.Shipped;

    /// <summary>Bundles of richer art, each in place of the one with its name; "" when this game looks for none.</summary>
    public static string richDataPath => paths.Value.Rich;

    public static string SaySoundDataPath => persistentDataPath + "Record/";
    public static string GetAllcdgsSavePath => GetPersistentDataPath() + "/allcfgs/";

    /// <summary>The asset root on the content server; the chosen version may move it.</summary>
    public static string SERVER_URL
    {
        get => paths.Value.Server ?? BuildSettings.Get("contentHost") + "/test/allAssets/Android/";
        set => paths.Value.Server = value;
    }

    public static string ALLVS_URL
    {
        get => paths.Value.AllVersions ?? BuildSettings.Get("contentHost") + "/test/all_vs_cfg/Android/neiwang_allvs_cfg.json";
        set => paths.Value.AllVersions = value;
    }
    public static string LOGIN_URL { get => paths.Value.Login ?? BuildSettings.Get("accountHost") + "/login?"; set => paths.Value.Login = value; }
    public static string HELP_URL => BuildSettings.Get("helpHost") + "/qvzk_mobile_client.index.php?";
    public static string JUMP_SIGN_URL => $"{BuildSettings.Get("contentHost")}/review/{PlenxGameIdConfig.GetGameId()}_jump_sign.json";
    public static string UPDATE_TEXT_URL => $"{BuildSettings.Get("contentHost")}/online/version_cfg/{PlenxGameIdConfig.GetGameId()}_update.txt";

    public static string GetPersistentDataPath() => PersistPathMgr.GetPersistentDataPath();
    public static string StreamingAssetsPath(string path) => streamingDataPath + path;
    public static string PersistentDataPath(string path) => "file://" + persistentDataPath + path;

    /// <summary>Where to load a file from: the richer one if it was made, else the writable copy as a URL, else the shipped copy's plain path.</summary>
    public static string CheckPath(string path) =>
        richDataPath != "" && File.Exists(richDataPath + path) ? richDataPath + path
        : File.Exists(persistentDataPath + path) ? PersistentDataPath(path) : StreamingAssetsPath(path);

    public static string ServerPath(string path) => SERVER_URL + path;
    public static string JoinPath(params string[] parts) => string.Concat(parts);
    public static string JoinPath(string pathA, string pathB) => $"file:///{pathA}/{pathB}";

    public static string GetFilePathWithoutExtension(string path) =>
        path.LastIndexOf('.') is >= 0 and var dot ? path[..dot] : path;
}

/// <summary>Finds the folder that the game may write to.</summary>
public static class PersistPathMgr
{
    /// <summary>Fixed for the run, with forward slashes and none at its end.</summary>
    public static string GetPersistentDataPath() => RunningGame.Current.Options.DataFolder.Replace('\\', '/').TrimEnd('/');

    public static string persistentDataPath_fromC
    {
        get
        {
            EDebug.Log("! persistentDataPath_fromC");
            var folder = GetPersistentDataPath() + "/allAssets";
            Directory.CreateDirectory(folder);
            return folder;
        }
    }
}
