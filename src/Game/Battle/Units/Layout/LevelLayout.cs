namespace Bannerhall.Game;

/// <summary>The layouts of all levels and the paths squads walk on them.</summary>
public sealed class JSCMapDataConfig
{
    public readonly List<JSCLevelConfig> jarr = [];
    public readonly List<JSCMapPathConfig> pathjarr = [];
}

public sealed class JSCLevelConfig
{
    /// <summary>The map id of the stages that are fought here.</summary>
    public int id;

    public string resName = "";
    public int type;
    public int mapPathId;
    public readonly List<JSCWaveNpcConfig> monsters = [], others = [], guide = [], plot = [];
    public JSCLevelHeroConfig? hero, guideHero;
}

public sealed class JSCWaveNpcConfig
{
    /// <summary>Seconds between the end of the wave before and this one.</summary>
    public float delay;

    /// <summary>How near the squad must come to wake it.</summary>
    public float distance;

    public readonly List<JSCLevelMonsterConfig> wave = [];
}

public sealed class JSCLevelMonsterConfig
{
    public int id;
    public float x, y, z;

    /// <summary>Yaw in degrees.</summary>
    public float rot;

    public int lv;

    public Vector3 Position => new(x, y, z);
}

public sealed class JSCLevelHeroConfig
{
    public readonly List<JSCLevelHeroPointConfig> pointList = [];
    public readonly List<int> idList = [];
    public float spacing;
}

public sealed class JSCLevelHeroPointConfig
{
    public float x, y, z, rot;

    public Vector3 Position => new(x, y, z);
}

public sealed class JSCMapPathConfig
{
    public int id;
    public string sceneName = "", viewName = "";
    public readonly List<JSCMapPathPointInfoConfig> pathPoints = [];
}

public sealed class JSCMapPathPointInfoConfig
{
    /// <summary>1 for the first point of a path, 2 for the next, and so on.</summary>
    public int id;

    public float x, y, z, angle;
}
