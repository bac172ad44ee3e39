namespace Bannerhall.Game;

/// <summary>A boss that the player has found, or that a friend shares.</summary>
public sealed class BossUnit
{
    public string bossId = "";
    public uint type, progress;

    /// <summary>0 when a friend shares it.</summary>
    public uint isOwner;
    public uint invited, lv;

    /// <summary>What all attackers have left of it.</summary>
    public uint hp;
    public uint monsterID;

    /// <summary>When it leaves, in server seconds.</summary>
    public double survivalTime;

    /// <summary>Its row in the table of bosses.</summary>
    public uint templateID;

    public JSCBossCfg? cfg => CfgMgr.Instance.GetBossCfg((int)templateID);
    public uint maxHp => cfg is { } row ? (uint)(row.initHp + (int)lv * row.GrowthHp) : hp;

    /// <summary>The share of its health that it has left.</summary>
    public float HpShare => maxHp == 0 ? 0 : (float)hp / maxHp;

    /// <summary>Takes over what is known now: rows hold on to this record.</summary>
    public void Assin(BossUnit news)
    {
        (type, progress, isOwner, invited, lv) = (news.type, news.progress, news.isOwner, news.invited, news.lv);
        (hp, monsterID, survivalTime, templateID) = (news.hp, news.monsterID, news.survivalTime, news.templateID);
    }
}

/// <summary>A box that opens with a number of kills.</summary>
[Shared("both sides read the boxes in the same setting")]
public sealed record BossBoxUnit(int skillBossNum, int boxId)
{
    /// <summary>"3,8701;10,8702;" names a box for 3 kills and one for 10.</summary>
    public static List<BossBoxUnit> Read(string? text) =>
        [.. (text ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries).Select(NumberList.Ints).Select(static box => new BossBoxUnit(box[0], box[1]))];
}

/// <summary>What one sweep has done to a boss.</summary>
public sealed record BossSweepUnit(string bossId, uint surpHp, uint maxHp, uint hurt, uint rewardExp);
