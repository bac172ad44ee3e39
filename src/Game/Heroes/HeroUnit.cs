namespace Bannerhall.Game;

public enum HERO_COUNTRY { HC_ALL, HC_WEI, HC_SHU, HC_WU, HC_QUNXIONG }

/// <summary>A hero of the roster: its row and what the server says of it.</summary>
public sealed partial class HeroUnit
{
    uint rank;

    public uint id;
    public JSCHerosCfg config;
    public HERO_STATE state;

    /// <summary>How far it has evolved: 1, white, to 20, red.</summary>
    public int quatily;
    public uint lv, starLevel, power;

    /// <summary>Damage dealt in the last battle.</summary>
    public double hurt;

    /// <summary>The army rank; the lowest is 1.</summary>
    public uint armyOfficial { get => Math.Max(1, rank); set => rank = value; }

    public string Icon => config.largeIcon;
    public int Intelligence => config.intelligence;

    /// <summary>The grade it is shown with.</summary>
    public int IntelligenceTip => config.quatilyforshow;

    /// <summary>Chips that a second one turns into.</summary>
    public int PieceChange => config.piece_change;

    public bool IsOwned => state is not (HERO_STATE.HS_OPEN or HERO_STATE.HS_FINISH) && state != 0;
}
