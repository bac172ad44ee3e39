using System.Globalization;

namespace Bannerhall.Game;

/// <summary>One buff on a unit.</summary>
public sealed class Buff : IObject
{
    const int BuffLabel = 1;

    /// <summary>Game seconds.</summary>
    public float endTime;

    public int id { get; private set; }
    public buffCfg buffDB { get; private set; } = null!;

    /// <summary>Its effects are started; false when those of the buff it replaces go on.</summary>
    public bool handleEff = true;

    /// <summary>Its functions have not been counted yet: some act only then.</summary>
    public bool isFrist = true;

    public string[] effectNumText { get; private set; } = [];
    public int[] effectNumPath { get; private set; } = [];

    public bool isAwaken { get; private set; }

    /// <summary>The awakening level from which the buff is stronger.</summary>
    public int awakenLv { get; private set; }

    public float awakenEndtime { get; private set; }

    // What the awakening adds to the four parameters.
    (int First, int Second, int Third, int Fourth) added;

    /// <summary>Who caused it.</summary>
    public CombatEntity? src;

    public float srcAtkPower => src.Alive()?.atkPower ?? 0;
    public float srcCureP => src.Alive()?.cureP ?? 0;

    /// <param name="timeBonus">Seconds that it lasts longer.</param>
    /// <param name="timeBonusPer">Share of its time that it lasts longer.</param>
    public void Setup(buffCfg row, int level, float timeBonus, float timeBonusPer)
    {
        (id, buffDB, isFrist) = (row.id, row, true);
        if (row.heaven_awaken != "" && Util.GetArticle_Int(row.heaven_awaken) is [var longer, var first, var second, var third, var fourth, var from])
        {
            awakenLv = from;
            isAwaken = level >= from;
            if (isAwaken) (awakenEndtime, added) = (longer * 0.01f, (first, second, third, fourth));
        }
        endTime = (float)RunningGame.Current.Clock.Time + (1 + timeBonusPer) * row.lasttime + timeBonus + awakenEndtime;
        ReadTexts(row);
    }

    void ReadTexts(buffCfg row)
    {
        if (row.effect_text == "") return;
        effectNumText = row.effect_text.Split(',', StringSplitOptions.RemoveEmptyEntries);
        effectNumPath = Util.GetArticle_Int(row.path_text);
        if (effectNumPath.Length == effectNumText.Length) return;
        EDebug.LogError(string.Create(CultureInfo.InvariantCulture, $"buff id {id}的effect_text和path_text不一致"));
        effectNumPath = new int[effectNumText.Length];
        Array.Fill(effectNumPath, BuffLabel);
    }

    /// <summary>A function and its parameter, the awakening counted in.</summary>
    public (EBuffFunType Fun, int Para) Slot(int index) => index switch
    {
        0 => ((EBuffFunType)buffDB.fun1, buffDB.para1 + added.First),
        1 => ((EBuffFunType)buffDB.fun2, buffDB.para2 + added.Second),
        2 => ((EBuffFunType)buffDB.fun3, buffDB.para3 + added.Third),
        _ => ((EBuffFunType)buffDB.fun4, buffDB.para4 + added.Fourth),
    };

    public bool HasFun(EBuffFunType funType) => HasFun(buffDB, funType);

    public static bool HasFun(buffCfg row, EBuffFunType funType)
    {
        var fun = (int)funType;
        return row.fun1 == fun || row.fun2 == fun || row.fun3 == fun || row.fun4 == fun;
    }

    public void Reset()
    {
        Cleanup();
        (handleEff, awakenLv, awakenEndtime) = (true, 0, 0);
    }

    public void Cleanup()
    {
        isAwaken = false;
        buffDB = null!;
        (effectNumText, effectNumPath) = ([], []);
        added = default;
        src = null;
    }
}

/// <summary>What remains to be done for a buff later: a bomb that goes off, a plague that spreads.</summary>
public sealed class BuffState : IObject
{
    public int buffID;
    public EBuffState buffState;
    public int para1, para2, para3, para4;

    /// <summary>The unit that caused the buff; 0 when there is none.</summary>
    public int srcID;

    public int count;

    /// <summary>Game seconds.</summary>
    public float timer;

    public void Setup(int id, EBuffState state, int first, int second, int third, int fourth, int source)
    {
        Reset();
        (buffID, buffState, para1, para2, para3, para4, srcID) = (id, state, first, second, third, fourth, source);
    }

    public BuffState Clone() => (BuffState)MemberwiseClone();

    public void Reset()
    {
        (buffID, buffState, srcID, count, timer) = (0, EBuffState.NONE, 0, 0, 0);
        para1 = para2 = para3 = para4 = 0;
    }

    public void Cleanup() => Reset();
}
