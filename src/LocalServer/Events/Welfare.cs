using Bannerhall.Game;
using static Bannerhall.Game.ActitityType;

namespace Bannerhall.LocalServer;

/// <summary>Month cards, growth funds, VIP gifts, gift codes and the four meals of a day.</summary>
sealed class Welfare : Feature
{
    const int CommonCard = 1, AdvancedCard = 2, Meals = 4;
    internal const uint IsBought = 0;      // of a fund: its purchase stands beside the claimed steps

    public override void BeginDay(Player player)
    {
        foreach (var (card, ends) in player.Vip.Cards)
        {
            var days = player.DaysMissedWith(card, World) + (ends > player.LastMoment(World) && !player.Welfare.CardsToday.Contains(card) ? 1 : 0);
            player.KeepUnclaimed([((int)ItemData.GOLD, days * GoldOf(card))]);
        }
        player.Welfare.CardsToday.Clear();
        player.Welfare.IsVipGiftTaken = false;
        if (GameDay.WeekdayOf(Now) == 1 || Now - player.Welfare.WeekBegan >= 7 * GameDay.Length)
        {
            player.Welfare.WeekBegan = GameDay.WeekOf(Now);
            player.Welfare.VipWeek.Clear();
        }
    }

    [Route]
    Response12651 Cards(Request12651 ask, Player player)
    {
        var (common, advanced) = (Card(CommonCard, player), Card(AdvancedCard, player));
        return new()
        {
            commonStart = common.Runs, commonLeftDays = common.Days, commonCanGet = common.Waits,
            advanceStart = advanced.Runs, advanceLeftDays = advanced.Days, advanceCanGet = advanced.Waits,
        };
    }

    [Route]
    Response12653 TakeCard(Request12653 ask, Player player)
    {
        Refuse.Unless(ask.type is CommonCard or AdvancedCard && Card((int)ask.type, player).Waits == 1, Code.NothingToClaim);
        player.Welfare.CardsToday.Add((int)ask.type);
        var gold = (uint)GoldOf((int)ask.type);
        player.Add(ItemData.GOLD, gold);
        return new() { goldNum = gold };
    }

    [Route]
    Response12801 Fund(Request12801 ask, Player player)
    {
        var taken = player.Running(CZJJ, World) is { } run ? player.RecordOf(run).Taken : [];
        return new() { growUpFundStatus = taken.ContainsKey(IsBought) ? 1u : 0, getedFunds = [.. taken.Keys.Where(static step => step != IsBought)] };
    }

    [Route]
    Response12803 BuyFund(Request12803 ask, Player player)
    {
        var run = Fund(player);
        Refuse.If(player.HasFund(run) || player.VipLevel < Setting(Config.fund_vip), Code.NothingToClaim);
        player.Spend(ItemData.GOLD, (uint)Setting(Config.fund_cost));
        player.Take(run, IsBought);
        return new();
    }

    [Route]
    Response12805 ClaimFund(Request12805 ask, Player player)
    {
        var run = Fund(player);
        var row = World.Tables.All<JSCGrowthFundCfg>().Values.FirstOrDefault(row => row.needlv == ask.fundID);
        Refuse.If(row == null || player.Level < row.needlv || !player.HasFund(run), Code.NothingToClaim);
        player.Take(run, ask.fundID);
        player.Reward(World, (row!.ItemId, row.goldNum));
        return new();
    }

    [Route]
    Response12671 SuperFund(Request12671 ask, Player player) => Tell(new Response12671(), player, player.Running(ask.activityID, World, CJCZJJ));

    [Route]
    Response12673 ClaimSuperFund(Request12673 ask, Player player)
    {
        var run = player.Running(ask.activityID, World, CJCZJJ);
        var row = World.Tables.Find<JSCSuperGrowthFundCfg>((int)ask.id);
        Refuse.If(row == null || player.Level < row.needlv || !player.HasFund(run), Code.NothingToClaim);
        player.Take(run, ask.id);
        return new()
        {
            itemList = player.Reward(World, (row!.Item1_Id, row.Item1_Num), (row.Item2_Id, row.Item2_Num), (row.Item3_Id, row.Item3_Num)),
            gotIDs = Steps(player, run)
        };
    }

    /// <summary>The super fund was paid for.</summary>
    internal static void BuySuperFund(Player player, World world)
    {
        var run = player.Running(CJCZJJ, world);
        Refuse.If(run == null, Code.BadRequest);
        player.Take(run!, IsBought);
        player.Push(Tell(new Push12672(), player, run!));
    }

    [Route]
    Response12661 VipGifts(Request12661 ask, Player player) => new()
    {
        todayLastGiftVipLv = player.Welfare.IsVipGiftTaken ? (int)player.Welfare.VipGift : -1,
        lastDayGiftVipLv = player.Welfare.IsVipGiftTaken ? player.Welfare.VipGift : player.VipLevel,
        curVipLv = player.VipLevel, gettedWeekGiftID = [.. player.Welfare.VipWeek],
    };

    [Route]
    Response12663 TakeVipGift(Request12663 ask, Player player)
    {
        // Who rises on a day gets the new level's gift as well.
        Refuse.If(ask.vipLv > player.VipLevel || player.Welfare.IsVipGiftTaken && ask.vipLv != player.Welfare.VipGift + 1
            || !player.Welfare.IsVipGiftTaken && ask.vipLv != player.VipLevel, Code.NothingToClaim);
        (player.Welfare.IsVipGiftTaken, player.Welfare.VipGift) = (true, ask.vipLv);
        return new() { itemList = Gift(player, ask.vipLv, static row => row.dayGiftForShow), todayLastGiftVipLv = ask.vipLv };
    }

    [Route]
    Response12665 BuyVipGift(Request12665 ask, Player player)
    {
        var row = World.Tables.All<JSCVipGiftCfg>().Values.FirstOrDefault(row => row.VipLv == ask.vipLv);
        Refuse.If(row == null || ask.vipLv > player.VipLevel || player.Welfare.VipWeek.Contains(ask.vipLv), Code.NothingToClaim);
        player.Spend(ItemData.GOLD, (uint)row!.Weekreward_Price_Now);
        player.Welfare.VipWeek.Add(ask.vipLv);
        return new() { itemList = Gift(player, ask.vipLv, static row => row.weekGiftForShow), gettedWeekGiftID = [.. player.Welfare.VipWeek] };
    }

    [Route]
    Response12909 Redeem(Request12909 ask, Player player)
    {
        var run = player.Running(ask.activityID, World, JHM);
        var row = World.Tables.All<JSCGiftcodeCfg>().Values.FirstOrDefault(row => row.code == ask.giftCode);
        Refuse.If(row == null, Code.NoSuchGiftCode);
        Refuse.If(player.RecordOf(run).Taken.ContainsKey((uint)row!.id), Code.GiftCodeUsed);
        player.Take(run, (uint)row.id);
        return new() { itemList = player.Reward(World, (row.itemID1, row.itemNum1), (row.itemID2, row.itemNum2), (row.itemID3, row.itemNum3),
            (row.itemID4, row.itemNum4), (row.itemID5, row.itemNum5)) };
    }

    [Route]
    Response13401 Eat(Request13401 ask, Player player)
    {
        Refuse.If(ask.index is < 1 or > Meals, Code.BadRequest);
        var run = player.Running(Player.FirstMeal + ask.index - 1, World, XSTL);
        player.Take(run, ask.index);
        player.Add(ItemData.POWER, (uint)Setting(Config.meal_stamina));
        if (MealRules.BringsEnergy((TimeLimitActivityID)run.Id)) player.Add(ItemData.ENERGY, (uint)Setting(Config.meal_energy));
        player.Did(Deed.StaminaTaken, World);
        player.TellMeal(run);
        return new();
    }

    /// <summary>What a month card pays each day.</summary>
    int GoldOf(int card) => World.Tables.Find<JSCVipRechargeCfg>(card)?.reward_num ?? 0;

    (uint Runs, uint Days, uint Waits) Card(int card, Player player)
    {
        var left = player.Vip.Cards.GetValueOrDefault(card) - Now;
        return left <= 0 ? default : (1u, (uint)((left + GameDay.Length - 1) / GameDay.Length), player.Welfare.CardsToday.Contains(card) ? 0u : 1);
    }

    /// <summary>The growth fund, for whom it is offered.</summary>
    RunningEvent Fund(Player player)
    {
        var run = player.Running(CZJJ, World);
        Refuse.If(run == null || !player.IsTold(run), Code.EventIsOver);
        return run!;
    }

    static T Tell<T>(T fund, Player player, RunningEvent run) where T : SuperFundRecord
    {
        (fund.status, fund.gotIDs) = (player.HasFund(run) ? 1u : 0, Steps(player, run));
        return fund;
    }

    static uint[] Steps(Player player, RunningEvent run) => [.. player.RecordOf(run).Taken.Keys.Where(static step => step != IsBought)];

    ItemRecord[] Gift(Player player, uint level, Func<JSCVipGiftCfg, string> gift)
    {
        var row = World.Tables.All<JSCVipGiftCfg>().Values.FirstOrDefault(row => row.VipLv == level);
        return player.Reward(World, Items.GetItemList(row == null ? "" : gift(row)).Select(static it => ((int)it.id, (int)it.num)));
    }
}

public sealed class WelfareState
{
    /// <summary>Month cards whose gold was taken today.</summary>
    public HashSet<int> CardsToday { get; set; } = [];

    /// <summary>The VIP level whose daily gift was taken last.</summary>
    public uint VipGift { get; set; }
    public bool IsVipGiftTaken { get; set; }

    /// <summary>Levels whose weekly gift was bought, and since when.</summary>
    public HashSet<uint> VipWeek { get; set; } = [];
    public long WeekBegan { get; set; }
}

partial class Player
{
    public const uint FirstMeal = 15;

    public WelfareState Welfare { get; set; } = new();

    /// <summary>He has bought a growth fund.</summary>
    public bool HasFund(RunningEvent run) => RecordOf(run).Taken.ContainsKey(LocalServer.Welfare.IsBought);

    /// <summary>Whether a meal that has begun was eaten. Clients remember yesterday's.</summary>
    public void TellMeal(RunningEvent run)
    {
        var meal = run.Id - FirstMeal + 1;
        Push(new Push13402 { index = meal, gainFlag = RecordOf(run).Taken.ContainsKey(meal) ? 1u : 0 });
    }
}

static partial class Code
{
    public const uint NoSuchGiftCode = 60236, GiftCodeUsed = 60237;
}
