namespace Bannerhall.Game;

/// <summary>The signed-in player, as the server last told.</summary>
/// <remarks>
/// Names with Vigour belong to stamina (<see cref="Tili"/>), those with Energy to energy (<see cref="Jingli"/>); in the
/// table of levels it is the other way round.
/// </remarks>
public sealed partial class PlayerData
{
    public uint ID { get; set; }
    public string Name { get; set; } = "";
    public string Icon { get; set; } = "";
    public uint Power { get; set; }
    public int Country { get; set; }
    public int Office { get; set; }

    public uint Level { get; set; }
    public uint VipLevel { get; set; }
    public uint Exp { get; set; }
    public uint UnionID { get; set; }
    public uint Unionlv { get; set; }

    public uint Gold { get; set; }
    public uint Copper { get; set; }
    public uint Salary { get; set; }
    public uint Tili { get; set; }
    public uint Jingli { get; set; }

    /// <summary>When a point came back last, in the server's seconds.</summary>
    public uint LastVigourTime { get; set; }
    public uint LastEnergyTime { get; set; }

    /// <summary>Purchases still allowed today.</summary>
    public uint VigourBuyCount { get; set; }
    public uint EnergyBuyCount { get; set; }

    public uint UpExp => (uint)(LevelRow?.damExp ?? 0);
    public uint UpVigour => (uint)(LevelRow?.energy ?? 0);
    public uint UpEnergy => (uint)(LevelRow?.vigour ?? 0);

    /// <summary>Seconds for a point to come back.</summary>
    public uint VigourRecoveryCD => Setting(1011);
    public uint EnergyRecoveryCD => Setting(1012);
    public uint VigourRecoveryNum => 1;
    public uint EnergyRecoveryNum => 1;

    JSCLeadUpgradeCfg? LevelRow => CfgMgr.Instance.GetLeadUpgradeCfg((int)Level);

    public void Reste()
    {
        (ID, Name, Icon, Power, Country, Office) = (0, "", "", 0, 0, 0);
        (Level, VipLevel, Exp, UnionID, Unionlv) = (0, 0, 0, 0, 0);
        (Gold, Copper, Salary, Tili, Jingli) = (0, 0, 0, 0, 0);
        (LastVigourTime, LastEnergyTime, VigourBuyCount, EnergyBuyCount) = (0, 0, 0, 0);
    }

    static uint Setting(int id) => (uint)(CfgMgr.Instance.GetAllConfigCfg(id)?.int_value ?? 0);
}

partial class GameDataMgr
{
    public PlayerData playerData;
}
