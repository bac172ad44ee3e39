using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Entering, finishing and sweeping stages. Battles of all modes come through here; rewards are for those of the road.</summary>
sealed class Stages : Feature
{
    const uint Won = 1, MostStars = 3, Whole = 10000;

    [Route]
    Message? Enter(Request10021 ask, Player player)
    {
        player.Recover(World);
        var isBack = player.IsBackInBattle && player.Fighting == ask.customID && ask.optParams == null;
        player.IsBackInBattle = false;
        if (isBack) return null;      // it was let in, and has paid, before its connection was lost
        var row = Row(ask.customID);
        StageRules.Check(row, 1, player, World);
        var answer = World.Features.Select(feature => feature.BattleBegins(row, ask, player)).FirstOrDefault(static it => it != null);
        player.Fighting = ask.customID;
        return answer;
    }

    [Route]
    Response10023? Finish(Request10023 ask, Player player)
    {
        var row = Row(ask.customID);
        var isCrushed = ask.pressPower == 1;
        if (isCrushed) CheckCrush(row, player);
        else Refuse.If(player.Fighting != ask.customID, Code.OutdatedBattle);
        player.Fighting = 0;
        if (!isCrushed && World.Features.Select(feature => feature.BattleEnds(row, ask, player)).FirstOrDefault(static it => it != null) is { } ended)
            return ended;
        if (ask.battleState != Won || !StageRules.IsOfTheRoad(row)) return null;      // a body means victory

        var stage = player.Stages.TryGetValue(ask.customID, out var known) ? known : player.Stages[ask.customID] = new();
        var isFirst = !stage.IsPassed;
        var stars = isCrushed ? MostStars : StarsOf(row, ask);
        StageRules.Pay(row, 1, player);
        stage.IsPassed = true;
        if (stars > stage.Stars) (stage.Stars, stage.Goals) = (stars, isCrushed ? 7 : ask.starStatus);
        var most = (uint)Math.Max(0, row.maxCopper);
        var pickedUp = !StageRewards.IsForDamage(row) ? Math.Min(ask.dropCopper, most)
            : isCrushed ? most : (most * DamageOf(row, ask) + Whole - 1) / Whole;
        var reward = StageRewards.Give(row, player, World, isFirst, pickedUp);
        player.PushStages([ask.customID, .. player.OpenStages(World)]);
        player.PushDaily();
        if (isFirst && World.Tables.All<JSCFreeVIPCfg>().Values.FirstOrDefault(gift => gift.need_checkpoint == row.id) is { } free)
            player.Recharged((uint)free.vip_exp, isItem: true, World);
        CountWins(row, 1, player);
        player.EarnTitles(World);
        player.AchievementsChanged(World);
        return new() { roleExp = reward.Exp, heroExp = reward.HeroExp, addCopper = reward.Copper, itemList = reward.Items };
    }

    /// <summary>Some daily challenges report no stars, only how much of the boss's health was taken, in ten-thousandths.</summary>
    static uint StarsOf(JSCCheckpointCfg row, Request10023 result) => StageRules.KindOf(row) switch
    {
        FunctionType.CBT_daily_baowu_exp or FunctionType.CBT_daily_equip_refine or FunctionType.CBT_daily_baowu_refine =>
            (result.optParams?.damage ?? 0) switch { >= 4100 => 3, >= 2100 => 2, _ => 1 },
        _ => Math.Clamp(result.starNum, 1, MostStars),
    };

    /// <summary>The share of the boss's health that was taken, in ten-thousandths. Of one kind only the begun fifths are told, as stars.</summary>
    static uint DamageOf(JSCCheckpointCfg row, Request10023 result) =>
        Math.Min(Whole, StageRules.KindOf(row) == FunctionType.CBT_daily_exp ? Math.Min(result.starNum, 5) * Whole / 5 : result.optParams?.damage ?? 0);

    /// <summary>A stage that was never passed falls without a fight to those who are much stronger.</summary>
    void CheckCrush(JSCCheckpointCfg row, Player player)
    {
        var (times, level) = (Setting(Config.crush_power), Setting(Config.crush_level));
        Refuse.If(player.HasPassed(row.id) || player.Level < level || player.Power < (long)row.power * times, Code.BadRequest);
        StageRules.Check(row, 1, player, World);
    }

    [Route]
    Response10027 Sweep(Request10027 ask, Player player)
    {
        var row = Row(ask.customID);
        player.Recover(World);
        var most = StageRules.KindOf(row) switch
        {
            FunctionType.CBT_normal => Request10027.MostNormal,
            FunctionType.CBT_elite => Request10027.MostElite,
            _ => 1
        };
        Refuse.If(ask.times < 1 || ask.times > most, Code.BadRequest);
        var isKnown = StageRules.KindOf(row) is FunctionType.CBT_vorud or FunctionType.CBT_mingjiang
            ? player.HasPassed(row.id)
            : player.StageOf(row.id) is { Stars: >= MostStars };
        Refuse.Unless(StageRules.IsOfTheRoad(row) && isKnown, Code.StageIsLocked);
        StageRules.Check(row, ask.times, player, World);
        StageRules.Pay(row, ask.times, player);

        var pickedUp = StageRules.DailyKinds.Contains(StageRules.KindOf(row)) ? (uint)row.maxCopper : 0;      // there it is the point of the fight
        var all = Enumerable.Range(0, (int)ask.times).Select(_ => StageRewards.Give(row, player, World, isFirst: false, pickedUp)).ToList();
        foreach (var (item, count) in NumberList.Uints(row.swipedrop).Zip(NumberList.Uints(row.swipedropcount)))
            player.Give(item, count * ask.times, World);
        player.PushStages([ask.customID, .. player.OpenStages(World)]);
        player.PushDaily();
        CountWins(row, ask.times, player);
        var meetsMerchant = Shops.MeetMerchant(player, ask.times, World);
        return new()
        {
            isOccurMystery = meetsMerchant ? 1u : 0,
            finalList = [.. all.Select(static one => new Response10027.FinalInfo { roleExp = one.Exp, addCopper = one.Copper, itemList = one.Items })]
        };
    }

    void CountWins(JSCCheckpointCfg row, uint times, Player player)
    {
        if (StageRules.KindOf(row) is FunctionType.CBT_normal or FunctionType.CBT_elite)
        {
            World.Features.OfType<FriendBosses>().Single().Meet(player, times);
            player.Did(Deed.AnyStageWon, World, times);
        }
        if (StageRules.KindOf(row) is FunctionType.CBT_normal) player.Did(Deed.StageWon, World, times);
        else if (StageRules.KindOf(row) is FunctionType.CBT_elite) player.Did(Deed.EliteWon, World, times);
        else if (StageRules.DailyKinds.Contains(StageRules.KindOf(row))) player.Did(Deed.DailyChallengeWon, World, times);
    }

    JSCCheckpointCfg Row(uint stage)
    {
        var row = World.Tables.Find<JSCCheckpointCfg>((int)stage);
        Refuse.If(row == null, Code.BadRequest);
        return row!;
    }
}
