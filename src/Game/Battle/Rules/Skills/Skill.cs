namespace Bannerhall.Game;

/// <summary>
/// One skill of one unit for the length of a battle: its row with all lists taken apart, the numbers of its level, and
/// its cooldown.
/// </summary>
public sealed partial class Skill
{
    const float Slack = 0.2f;

    /// <summary>Its place in the unit's list when it was added.</summary>
    public int index { get; private set; }

    public int mTplID { get; }
    public skillCfg mpJson { get; }

    /// <summary>The unit's rage skill.</summary>
    public bool isActive { get; private set; }

    public uint skillLevel { get; private set; }

    /// <summary>This cast has given its rage already.</summary>
    public bool isAddedAnger;

    /// <summary>Game seconds.</summary>
    public float mLastUseTime;

    public float CD { get; private set; }

    public string[] action { get; private set; } = [];
    public float[] actionTime { get; private set; } = [];
    public int[] castingEffect { get; private set; } = [];
    public float[] castingEffectTime = [];
    public float[] castingEffectPlaySpeed { get; private set; } = [];
    public int[] effect { get; private set; } = [];
    public float[] effectTime = [];
    public int[] effcetEvent { get; private set; } = [];
    public float[] effectPlaySpeed { get; private set; } = [];
    public int[] blackShowIDs { get; private set; } = [];
    public int effectCount { get; private set; }
    public int[] sound { get; private set; } = [];
    public float[] soundTime { get; private set; } = [];
    public Vector3 zoominoffset { get; private set; }

    /// <summary>Seconds between the results of one cast.</summary>
    public float[] activeSpacing { get; private set; } = [];

    public bool isProgressBar { get; private set; }
    public bool breakskill { get; private set; }

    public float damage_add_per { get; private set; }
    public int damage_add_value { get; private set; }

    // One entry for each buff; the lists are always of one length.
    public int buffHitPer { get; private set; }
    public int[] buffid { get; private set; } = [];
    public int[] buffprob { get; private set; } = [];
    public ESkillBuffEvent[] buffevent { get; private set; } = [];
    public ESkillBuffTarget[] bufftarget { get; private set; } = [];
    public bool[] buffbreak { get; private set; } = [];

    public int[] summonid { get; private set; } = [];
    public float[] summonTime { get; private set; } = [];
    public int[] summonAttackper { get; private set; } = [];
    public string callAttributeKey1 { get; private set; } = "";
    public int callAttributeValue1 { get; private set; }
    public string callAttributeKey2 { get; private set; } = "";
    public int callAttributeValue2 { get; private set; }

    /// <summary>The summons' places must be looked for.</summary>
    public bool isFingdPos;

    public bool isSputter { get; private set; }
    public float sputter_radius { get; private set; }
    public int sputter_num { get; private set; }
    public float sputter_hurt { get; private set; }

    /// <summary>The present hit is a heavy blow and does so many times the damage.</summary>
    public bool isThump;
    public float thumpAddValue;

    static float Now => (float)RunningGame.Current.Clock.Time;

    public bool isInCD => Now - mLastUseTime < CD;

    public void OnUseing()
    {
        isAddedAnger = false;
        mLastUseTime = Now;
    }

    /// <summary>Shortens the cooldown, but never below the length of the cast.</summary>
    public void RudeceCD(float value)
    {
        var cast = 0f;
        foreach (var time in actionTime) cast += time;
        CD = MathF.Max(CD - value, cast);
    }

    public bool isInBlackByEffectID(int effectID) => Array.IndexOf(blackShowIDs, effectID) >= 0;

    public bool CheckUseDistance(Vector3 selfPos, Vector3 targetPos, float halfwidth) =>
        Vector3.Distance(selfPos, targetPos) <= mpJson.distance + halfwidth + Slack;
}
