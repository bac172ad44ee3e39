namespace Bannerhall.Game;

/// <summary>Visual effects of battles.</summary>
[Table("effect", Battle = true)]
public sealed partial class JSCEffectCfg : JsCfgBase
{
    public int id;
    public string srcname;
    public int type;
    public bool loop;
    public float lifetime, zoom_rate;
    public string offset, binding;
    public int target;
    public bool isflow;
    public int isparabola;
    public float parabolaHight, showtime;
    public bool isoffset, useOffset, isline;
    public int common_attack;
    public bool isTrail;
    public float trailtime, clear_delayTime;
    public bool scale;
    public int sound_id;
    public float sound_delay;
    public bool isShowInBlack;
    public int hero_play_speed, MultipleType;
    public string des;
}

/// <summary>Sounds and music.</summary>
[Table("Sound", Battle = true)]
public sealed partial class JSCSoundCfg : JsCfgBase
{
    public int id;
    public string path;
    public bool loop;
    public int soundtype, playtype, replacetype;
    public float volume;
}

/// <summary>Steps of scripted camera shots, each naming the next.</summary>
[Table("cameraShot", Battle = true)]
public sealed partial class JSCCameraShotCfg : JsCfgBase
{
    public int id, nextId, storyId, isNextWith, preId, funType;
    public string param1, param2, param3, param4, param5, param6, param7, param8, remark;
}

public sealed partial class effectCfg
{
    string? template;

    /// <summary>Load path of what the effect is a copy of.</summary>
    public string Template => template ??= "Effect/" + srcname;
}
