namespace Bannerhall.Game;

public sealed class CameraAnis : ProtoRecord
{
    public readonly List<CameraAniMap> cameraMaps = [];
}

/// <summary>The camera shots of one stage.</summary>
public sealed class CameraAniMap : ProtoRecord
{
    public int id;
    public readonly List<CameraAniGroup> cameraAniGroups = [];
}

/// <summary>Which shot plays when.</summary>
public sealed class CameraAniGroup : ProtoRecord
{
    /// <summary>First step of the shot, and what sets it off: see <see cref="CameraShotMgr.triggerType"/>.</summary>
    public int startID, eventType;

    /// <summary>The wave or the unit that is meant.</summary>
    public int round, id;
}

/// <summary>Knows which camera shots the stages play. The file is read once, beside the start-up.</summary>
public sealed class CameraAniCfgMgr
{
    const string File = "Data/CameraShot/CameraShotAni";

    sealed class Flag
    {
        public volatile bool IsSet;
    }

    static readonly PerGame<CameraAniCfgMgr?> current = new();
    static readonly PerGame<Flag> isRead = new(static () => new());

    readonly Dictionary<int, CameraAniMap> cameraAniMaps = [];

    public static bool inited => isRead.Value.IsSet;

    public static CameraAniCfgMgr instance
    {
        get
        {
            if (current.Value is { } known) return known;
            var made = current.Value = new CameraAniCfgMgr();
            RunningGame.Current.StartThread("InitAniCfgData", made.Init, ThreadPriority.Highest);
            return made;
        }
    }

    /// <summary>These shots instead of the file's.</summary>
    public static void Use(CameraAnis file)
    {
        (current.Value = new CameraAniCfgMgr()).Take(file);
        isRead.Value.IsSet = true;
    }

    void Init()
    {
        EDebug.Log("start level cfg init");
        try
        {
            Take(ReadFileTool.AddressToClass(File, ProtoRecord.Read<CameraAnis>));
        }
        catch (Exception error) when (error is FileNotFoundException or Google.Protobuf.InvalidProtocolBufferException)
        {
            // Battles go on without their camera shots.
            EDebug.Log($"{File}: {error.Message}");
        }
        EDebug.Log("end level cfg init");
        isRead.Value.IsSet = true;
    }

    /// <summary>Of two entries for one stage the later counts.</summary>
    public void Take(CameraAnis file)
    {
        foreach (var map in file.cameraMaps) cameraAniMaps[map.id] = map;
    }

    public CameraAniMap? GetCameraAniMapByMapid(int mapid) => cameraAniMaps.GetValueOrDefault(mapid);
}
