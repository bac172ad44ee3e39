using System.Globalization;

namespace Bannerhall.Game;

/// <summary>The boss that players of all servers fight together: its state, the player's part in it, and the rankings.</summary>
public sealed class CrossWorldBossData
{
    public enum BossState { CLOSE, READY, FIGHT, SHOW }

    /// <summary>Somebody in a ranking. Nobody is at rank 0.</summary>
    public sealed record RankData(string name, uint rank, float score);

    /// <summary>Somebody who stands before the boss.</summary>
    /// <param name="index">The place in the server's list.</param>
    public sealed record PlayerData(int index, string name, uint heroID, uint title, uint roleID);

    // Choices not to be asked again. They hold until the client starts anew.
    public const string ClearsUnasked = "CrossWorldBossClearCD", InspiresSelfUnasked = "CrossWorldBossInspireSelf",
        InspiresSelfForGoldUnasked = "CrossWorldBossInspireSelfForGold", InspiresUnionUnasked = "CrossWorldBossInspireUnion";

    /// <summary>Numbers of hundreds of millions travel apart.</summary>
    public const float Unit = 100_000_000;

    const float HealthOfRow = 10_000;      // the table writes such health in ten thousands
    const int MostOwn = 1, MostOfUnion = 2, ClearPrices = 3, Attributes = 4, Between = 6, OfKiller = 1, Usual = 5000;

    public BossState state;
    public uint bossID = Usual, bossLv, clearCD, inspireUnion, inspireSelf;
    public float bossHp;

    /// <summary>When the state ends, and when the player may fight again, in server seconds; 0 for never.</summary>
    public double time, cdTime;

    public RankData myRank = new("", 0, 0), myUnionRank = new("", 0, 0);
    public readonly List<RankData> persionalRankList = [], unionRankList = [];
    public readonly List<PlayerData> playerList = [];

    /// <summary>Who has killed the boss; 0 while it lives.</summary>
    public uint killerId;
    public string killerName = "", killerUnion = "";

    /// <summary>Members who have inspired the alliance and were not announced yet.</summary>
    public readonly Queue<string> inspireUnionPlayerList = new();

    public CrossWorldBossData()
    {
        foreach (var choice in new[] { ClearsUnasked, InspiresSelfUnasked, InspiresSelfForGoldUnasked, InspiresUnionUnasked }) StoredSettings.Delete(choice);
    }

    static CfgMgr Tables => CfgMgr.Instance;
    static string Setting(int id) => Tables.GetCrossBossConfigCfg(id)?.string_value ?? "";
    static int Number(int id) => Tables.GetCrossBossConfigCfg(id)?.int_value ?? 0;

    public bool isOpen => state != BossState.CLOSE;
    public bool isReadyAndFight => state is BossState.READY or BossState.FIGHT;
    public bool isCD => cdTime > ZAD.TimeMgr.serverTime;

    public string bossName => Tables.GetBossCfg((int)bossID)?.name ?? "";
    public float bossMaxHp => Tables.GetBossCfg((int)bossID) is { } row ? (row.initHp + (float)((long)row.GrowthHp * bossLv)) * HealthOfRow : 0;
    public bool IsBossKilled => killerId != 0;
    public bool IsOtherKiller => killerId != ZORUR.GameDataMgr.playerData.ID;

    /// <summary>When the next boss comes, as a time of day.</summary>
    public static string NextTime
    {
        get
        {
            var (now, between) = ((long)ZAD.TimeMgr.serverTime, Math.Max(1, Number(Between)));
            return Util.FormatDateTime(now - now % between + between).ToString("H:mm", CultureInfo.InvariantCulture);
        }
    }

    // Inspiration, in hundredths of a percent. Row n is level n.
    public int selfPlus => Level(inspireSelf)?.selfAdd ?? 0;
    public int unionPlus => Level(inspireUnion)?.unionAdd ?? 0;
    public bool isSelfPlusMax => inspireSelf >= Number(MostOwn);
    public bool isUnionPlusMax => inspireUnion >= Number(MostOfUnion);
    public int selfPlusCost => NextOwn?.selfCost ?? 0;
    public int unionPlusCost => NextOfUnion?.unionCost ?? 0;
    public JSCItemCfg? selfPlusCostItem => Tables.GetItemCfg(NextOwn?.selfCurrency ?? 0);
    public JSCItemCfg? unionPlusCostItem => Tables.GetItemCfg(NextOfUnion?.unionCurrency ?? 0);

    static JSCCrossBossInspireCfg? Level(uint level) => level == 0 ? null : Tables.GetCrossBossInspireCfg((int)level);
    JSCCrossBossInspireCfg? NextOwn => Level(inspireSelf + (isSelfPlusMax ? 0u : 1));
    JSCCrossBossInspireCfg? NextOfUnion => Level(inspireUnion + (isUnionPlusMax ? 0u : 1));

    /// <summary>Gold for fighting again at once. It rises with every time, up to the last price.</summary>
    public int clearCDCost => (int)PriceList.Of(JSUtil.GetArticle_Int(Setting(ClearPrices), ';'), clearCD);

    /// <summary>What inspiration adds to every hero.</summary>
    public List<CSPlusAtt> GetPlusAttList() =>
        [.. Setting(Attributes).Split(';', StringSplitOptions.RemoveEmptyEntries).Select(key => new CSPlusAtt(key, 0, (uint)(selfPlus + unionPlus)))];

    /// <summary>What the last blow is worth.</summary>
    public List<Items> GetRewardList() =>
        Tables.GetCrossBossRewardCfgDic().Values.FirstOrDefault(static row => row.type == OfKiller) is { } row ? Items.GetItemList(row.rewards) : [];

    /// <summary>The same by their roles; the first entry of a role counts.</summary>
    public Dictionary<uint, PlayerData> GetPlayerDic()
    {
        Dictionary<uint, PlayerData> all = [];
        foreach (var player in playerList) all.TryAdd(player.roleID, player);
        return all;
    }

    public static float Health(uint rest, uint units) => rest + units * Unit;

    /// <summary>"1.5" is a damage of 150 million.</summary>
    public static float Score(string? text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var units) ? units * Unit : 0;
}

partial class GameDataMgr
{
    public CrossWorldBossData crossWorldBossData;
}
