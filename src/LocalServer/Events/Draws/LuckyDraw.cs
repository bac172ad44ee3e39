using Bannerhall.Game;

namespace Bannerhall.LocalServer;

public sealed class LuckyDrawState
{
    public bool IsTurn { get; set; }

    /// <summary>The eight prizes by their rows, and the places from 1 at which some were turned.</summary>
    public List<int> Cards { get; set; } = [];
    public Dictionary<uint, int> Shown { get; set; } = [];

    public uint FreeFlops { get; set; }
    public uint FreeResets { get; set; }
    public uint Luck { get; set; }
    public uint Bought { get; set; }
    public uint Used { get; set; }

    /// <summary>The ten prizes from which a grand one is chosen; none while there is no choice.</summary>
    public List<int> Grand { get; set; } = [];
}

partial class Player
{
    public OfRun<LuckyDrawState> LuckyDraw { get; set; } = new();
}

/// <summary>The card draw: which prizes lie on the table, and which of them a turned card shows.</summary>
sealed class LuckyDraw : Feature
{
    const uint LuckOfFlop = 5, OutOfStep = 4807;
    const int OnTable = 8, ForGrandPrize = 10;
    const int Rare = 1, Common = 3;      // types of prizes
    const int Letter = 31;

    public override void BeginDay(Player player) => (player.LuckyDraw.State.FreeFlops, player.LuckyDraw.State.FreeResets) = (0, 0);

    /// <summary>"luck 95" is five short of a grand prize.</summary>
    public override bool Command(Player player, string word, uint[] numbers)
    {
        if (word != "luck" || player.Running(ActitityType.LuckyDraw, World) is not { } run) return false;
        Of(player, run.Id).Luck = Math.Min(numbers[0], (uint)Setting(Config.flip_luck_full) - 1);
        return true;
    }

    [Route]
    Response14301 Show(Request14301 ask, Player player) => Fill(new Response14301(), Of(player, ask.aid));

    [Route]
    Response14305 Refresh(Request14305 ask, Player player)
    {
        var state = Of(player, ask.aid);
        Refuse.If(state.IsTurn, OutOfStep);
        if (state.FreeResets < Setting(Config.flip_free_resets)) state.FreeResets++;
        else player.Spend(ItemData.GOLD, (uint)Setting(Config.flip_reset_cost));
        Lay(state, ask.aid);
        Tell(player, ask.aid);
        return new();
    }

    [Route]
    Response14307 Start(Request14307 ask, Player player)
    {
        var state = Of(player, ask.aid);
        Refuse.If(state.IsTurn, OutOfStep);
        state.IsTurn = true;
        Tell(player, ask.aid);
        return new();
    }

    [Route]
    Response14303 Again(Request14303 ask, Player player)
    {
        var state = Of(player, ask.aid);
        Refuse.If(!state.IsTurn || state.Shown.Count == 0, OutOfStep);
        Lay(state, ask.aid);
        Tell(player, ask.aid);
        return new();
    }

    [Route]
    Response14309 Turn(Request14309 ask, Player player)
    {
        var state = Of(player, ask.aid);
        Refuse.If(!state.IsTurn || state.Shown.Count >= CardDrawRecord.FlopsOfTurn || ask.site is 0 or > OnTable
            || state.Shown.ContainsKey(ask.site), OutOfStep);
        var chances = World.Tables.All<JSCLuckyTreasureRateCfg>().Values.First(row => row.activityId == ask.aid && row.cardNum == state.Shown.Count + 1);
        if (state.FreeFlops < Setting(Config.flip_free)) state.FreeFlops++;
        else
        {
            player.Pay((chances.needItemID, chances.itemNum));
            state.Used += (uint)chances.itemNum;
        }
        var hidden = state.Cards.ToList();
        foreach (var card in state.Shown.Values) hidden.Remove(card);
        var ofType = Random.Draw(hidden.Select(Prize).GroupBy(static row => row.type), type => Chance(type.Key)).ToList();
        var prize = ofType[Random.Next(ofType.Count)];
        state.Shown[ask.site] = prize.id;
        player.Reward(World, (prize.itemId, prize.itemNum));
        state.Luck += LuckOfFlop;
        if (state.Luck >= Setting(Config.flip_luck_full) && state.Grand.Count == 0)
        {
            state.Luck -= (uint)Setting(Config.flip_luck_full);
            state.Grand = Best(ask.aid);
        }
        return new()
        {
            site = ask.site, level = (uint)prize.type, itemID = (uint)prize.itemId, itemNum = (uint)prize.itemNum, info = Fill(new CardDrawRecord(), state)
        };

        int Chance(int type) => Math.Max(1, type == chances.rewardType1 ? chances.rate1 : type == chances.rewardType2 ? chances.rate2 : chances.rate3);
    }

    [Route]
    Response14311 TakeGrandPrize(Request14311 ask, Player player)
    {
        var state = Of(player, ask.aid);
        Refuse.If(state.Grand.Count == 0, Code.NothingToClaim);
        var prize = DrawGrandPrize(state);
        player.Reward(World, (prize.itemId, prize.itemNum));
        Tell(player, ask.aid);
        return new() { itemID = (uint)prize.itemId, itemNum = (uint)prize.itemNum };
    }

    JSCLuckyTreasureCfg DrawGrandPrize(LuckyDrawState state)
    {
        var prize = Prize(state.Grand[Random.Next(state.Grand.Count)]);
        state.Grand = [];
        return prize;
    }

    public override void EventEnds(Player player, RunningEvent run)
    {
        if (run.Type != ActitityType.LuckyDraw || run.Begins != player.LuckyDraw.Begins || player.LuckyDraw.State is not { Grand.Count: > 0 } state) return;
        Renew(state, run.Id);
        var prize = DrawGrandPrize(state);
        player.KeepUnclaimed([(prize.itemId, prize.itemNum)]);
    }

    [Route]
    Response14313 Buy(Request14313 ask, Player player)
    {
        const uint most = 9999;
        var state = Of(player, ask.aid);
        Refuse.If(ask.num is 0 or > most, Code.BadRequest);
        var goods = World.Tables.Find<JSCGoodsCfg>((int)JSCGoodsCfg.Stones)!;
        player.Pay((goods.costItemID_1, goods.curPrice_1 * (int)ask.num));
        player.Reward(World, (goods.shopItemID, goods.shopItemNum * (int)ask.num));
        var before = state.Bought;
        state.Bought += ask.num;
        foreach (var row in World.Tables.All<JSCLuckyTreasureRewardCfg>().Values.Where(row => row.activityId == ask.aid && row.needItemNum > before
            && row.needItemNum <= state.Bought))
            player.Send(World, Letter, ((uint)row.itemId1, (uint)row.itemNum1), ((uint)row.itemId2, (uint)row.itemNum2));
        Tell(player, ask.aid);
        return new();
    }

    LuckyDrawState Of(Player player, uint activity)
    {
        var state = player.LuckyDraw.In(player.Running(activity, World, ActitityType.LuckyDraw));
        Renew(state, activity);
        return state;
    }

    /// <summary>The table may have got other prizes since these were laid out.</summary>
    void Renew(LuckyDrawState state, uint activity)
    {
        if (state.Cards.Count == 0 || state.Cards.Exists(IsGone)) Lay(state, activity);
        if (state.Grand.Exists(IsGone)) state.Grand = Best(activity);

        bool IsGone(int prize) => World.Tables.Find<JSCLuckyTreasureCfg>(prize) == null;
    }

    List<int> Best(uint activity)
    {
        var best = Pool(activity).Where(static row => row.type != Common).ToList();
        return [.. Enumerable.Range(0, ForGrandPrize).Select(i => best[i % best.Count].id)];
    }

    /// <summary>New cards, among them one of the best.</summary>
    void Lay(LuckyDrawState state, uint activity)
    {
        var pool = Pool(activity).OrderBy(_ => Random.Next()).ToList();
        var cards = pool.Where(static row => row.type == Rare).Take(1).Concat(pool.Where(static row => row.type is not (Rare or Common)).Take(2))
            .Concat(pool.Where(static row => row.type == Common)).Take(OnTable);
        (state.IsTurn, state.Cards) = (false, [.. cards.OrderBy(_ => Random.Next()).Select(static row => row.id)]);
        state.Shown.Clear();
    }

    void Tell(Player player, uint activity) => player.Push(new Push14302 { aid = activity, info = Fill(new CardDrawRecord(), Of(player, activity)) });

    T Fill<T>(T block, LuckyDrawState state) where T : CardDrawRecord
    {
        var shown = state.IsTurn ? state.Shown : state.Cards.Index().ToDictionary(static card => (uint)card.Index + 1, static card => card.Item);
        block.cards = [.. state.Cards.Select(card => Record(card))];
        block.showCards = [.. shown.Select(card => Record(card.Value, card.Key))];
        block.luckyCards = [.. state.Grand.Select(card => Record(card))];
        (block.stage, block.flopTimes) = state.IsTurn ? ((uint)CardDrawRecord.Turn, (uint)state.Shown.Count) : (CardDrawRecord.Preview, 0);
        (block.freeFlopTimes, block.freeResetTimes) = (state.FreeFlops, state.FreeResets);
        // What the grand prize costs is gone once it is chosen.
        block.luckyPoint = state.Luck + (state.Grand.Count > 0 ? (uint)Setting(Config.flip_luck_full) : 0);
        (block.buyStone, block.useStone, block.isLucky) = (state.Bought, state.Used, state.Grand.Count > 0 ? 1u : 0);
        return block;
    }

    CardRecord Record(int card, uint site = 0)
    {
        var prize = Prize(card);
        return new() { site = site, cardID = (uint)card, level = (uint)prize.type, itemID = (uint)prize.itemId, itemNum = (uint)prize.itemNum };
    }

    IEnumerable<JSCLuckyTreasureCfg> Pool(uint activity) => World.Tables.All<JSCLuckyTreasureCfg>().Values.Where(row => row.activityID == activity);
    JSCLuckyTreasureCfg Prize(int id) => World.Tables.Find<JSCLuckyTreasureCfg>(id)!;
}
