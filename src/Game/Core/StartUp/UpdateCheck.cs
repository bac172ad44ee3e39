namespace Bannerhall.Game;

/// <summary>
/// Asks the content server for a newer version and downloads what has changed. The real check derives from this and
/// takes its place; until then what was shipped is all there is, and it says so at once.
/// </summary>
public class UpdateCheck
{
    public static readonly GameEvent FLOW_CHECK_UPDATE = new("FLOW_CHECK_UPDATE");

    static readonly PerGame<UpdateCheck> current = new(static () => new UpdateCheck());

    public static UpdateCheck Instance { get => current.Value; set => current.Value = value; }

    /// <summary>Ends with the event <see cref="FLOW_CHECK_UPDATE"/>, unless the game has to be started anew.</summary>
    public virtual void Start()
    {
        var shipped = PathUtil.StreamingAssetsPath(PathUtil.PATH_VS_CONFIG);
        if (File.Exists(shipped)) AssetUtil.SetAssetCfg(Filelist<FileInfoRes>.CreatFromBytes(File.ReadAllBytes(shipped)));
        FLOW_CHECK_UPDATE.Raise();
    }

    public virtual string Version => "";

    // The stages, each with its progress from 0 to 1: a newer program, comparing files, downloading, writing.
    public virtual bool isPkged => true;
    public virtual float PkgProgress => 1;
    public virtual bool isVerifyed => true;
    public virtual float VerifyProgress => 1;
    public virtual bool isStartDown => true;
    public virtual void StartDown() { }
    public virtual bool IsDownSuccess => true;
    public virtual float Progress => 1;
    public virtual string ProgressMsg => "";
    public virtual float WriteProgress => 1;
}
