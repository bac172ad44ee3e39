namespace Bannerhall.Game;

/// <summary>Whether buffs take hold, and what they do to health over their time.</summary>
public static partial class FightFormula
{
    /// <summary>Asks for a fresh roll.</summary>
    public const float NewRoll = -1;

    public static bool IsAddFun(int skillBuffHit, int resist, float randomNum)
    {
        if (randomNum == NewRoll) randomNum = Random.Value;
        return skillBuffHit + resist >= 1 && randomNum <= (float)skillBuffHit / (skillBuffHit + resist);
    }

    /// <param name="highType">The buff's resistance class.</param>
    public static bool IsAddFun(int skillBuffHit, int highType, CombatEntity target, float randomNum)
    {
        if (highType < 1) return false;
        return (EResistType)(byte)highType switch
        {
            EResistType.STABLE => IsAddFun(skillBuffHit, target.stable, randomNum),
            EResistType.UNYIELDING => IsAddFun(skillBuffHit, target.unyielding, randomNum),
            EResistType.NOT_INVADE => IsAddFun(skillBuffHit, target.notInvade, randomNum),
            _ => true,
        };
    }

    /// <summary>All the health that a buff takes or gives.</summary>
    public static float BuffHurt(Buff buff, CombatEntity target)
    {
        var row = buff.buffDB;
        if (row.permanent) return 0;
        return BuffFunHurt(target, row.lasttime, row.fun1, row.para1) + BuffFunHurt(target, row.lasttime, row.fun2, row.para2)
            + BuffFunHurt(target, row.lasttime, row.fun3, row.para3) + BuffFunHurt(target, row.lasttime, row.fun4, row.para4);
    }

    public static float BuffFunHurt(CombatEntity target, float lasttime, int funType, int para) => (EBuffFunType)funType switch
    {
        EBuffFunType.HP_SECDEC_PER or EBuffFunType.HP_RST_PER => para * (target.maxHp * lasttime) * 0.0001f,
        EBuffFunType.HP_SECDEC_NUM or EBuffFunType.HP_RST_NUM => para * lasttime,
        _ => 0,
    };
}
