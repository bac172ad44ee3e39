using Bannerhall.Game;
using Bannerhall.LocalServer;

namespace Bannerhall.Year;

// What others give him: the calendar, events, friends, the alliance, tasks; and what he buys.
sealed partial class YearPlayer
{
    const uint CommonToken = 1130005, EliteToken = 1130006, Ten = 10;
    const int AnyRedChip = 2030000, Medal = 4000025, StarStone = 5001005;
    const uint GoldKept = 300;      // for whatever comes

    void TakeGifts()
    {
        Do(new Request12601 { type = 1 });
        Do(new Request12603());
        for (var meal = 1u; meal <= 4; meal++) Do(new Request13401 { index = meal });
        Do(new Request13803 { color = 1 });
        Do(new Request12663 { vipLv = player.VipLevel });
        foreach (var run in EventCalendar.At(world.Clock.Now, world).ToList()) TakePart(run);
    }

    /// <summary>The friends' answers take seconds that don't pass here, so their stamina comes at once.</summary>
    void MeetFriends()
    {
        if (!IsOpen(Function.Friends)) return;
        Do(new Request12321());
        foreach (var id in player.Social.Applicants.ToList()) Do(new Request12305 { roleID = id });
        Do(new Request12315());
        foreach (var id in player.Social.Friends) player.TakeGift(id, world);
        Do(new Request12319());
    }

    void Recruit()
    {
        Do(new Request12403 { type = 0 });
        Do(new Request12403 { type = 1 });
        foreach (var token in new[] { CommonToken, EliteToken })
        {
            Repeat(() => player.Holds(token) >= Ten && Do(new Request12405 { type = token, recNum = Ten }));
            Repeat(() => player.Holds(token) > 0 && Do(new Request12403 { type = token }));
        }
    }

    void ClaimTasks()
    {
        foreach (var (kind, name) in new[] { (TASK_KIND.TK_DAILY, "daily tasks"), (TASK_KIND.TK_ARCHIEVE, "tasks of a life"),
            (TASK_KIND.TK_ACTIVITY, "events") })
            During(name,
                () => Repeat(() => player.Missions(world).Where(it => it.kind == (uint)kind && it.state == MissionRecord.Completed)
                    .Select(static it => it.missionID)
                .ToArray() is { Length: > 0 } done
                && Do(new Request10907 { missionIDs = done, kind = (uint)kind }) && Note(done), 50));
        During("chests of the day", () => { for (var chest = 1u; chest <= 5; chest++) Do(new Request10905 { relationID = chest }); });
        During("prestige", () =>
        {
            foreach (var kind in Enum.GetValues<ACHIEVEMENT_KIND>()) Repeat(() => Do(new Request15703 { Type = (uint)kind }), 200);
            if (IsOpen(Function.Achievements)) Repeat(() => Do(new Request15705()), 200);
        });
    }

    bool Note(uint[] done)
    {
        TasksDone.UnionWith(done);
        return true;
    }

    /// <summary>His members give the chips that he asks for by the evening.</summary>
    void HelpAlliance()
    {
        if (player.AllianceIn(world) == null && !Do(new Request12197())) return;
        var own = player.AllianceIn(world)!;
        foreach (var act in AllianceLife.Doings) act(own, world);
        Do(new Request12247 { worshipID = 1 });
        foreach (var box in new uint[] { 8801u, 8802, 8803, 8804 }) Do(new Request12249 { boxID = box });
        foreach (var hero in Team.Take(3)) Do(new Request15810 { heroID = hero.Id });
        foreach (var request in player.Help.Requests)
        {
            request.Given = (uint)(world.Tables.Find<JSCHerosCfg>((int)request.Hero)?.union_donate_piece ?? 0);
            if (request.Given > request.Collected) Do(new Request15810 { heroID = request.Hero, receiveNum = request.Given - request.Collected });
        }
        if (Ask<Response15811>(new Request15811()) is { } asking)
            foreach (var other in asking.OtherHelpUnitList) if (player.Help.HelpsToday < 5)
                Do(new Request15811 { accountID = other.accountID, heroID = other.heroID });
        foreach (var packet in own.OwnPackets.Where(IsNew).ToList()) Do(new Request12227 { luckyUID = packet.Id });
        foreach (var packet in own.Packets.Where(IsNew).ToList()) if (!Do(new Request12235 { luckyUID = packet.Id })) break;
        FightDungeon(own);
    }

    bool IsNew(RedPacket packet) => packet.Shares.TrueForAll(share => share.Who != player.Id);

    void FightDungeon(Alliance own)
    {
        if (!IsOpen(Function.AllianceDungeon)) return;
        Repeat(() => world.Tables.Find<JSCBossCfg>(own.Dungeon.Boss) is { } boss && Do(new Request10021 { customID = (uint)boss.CheckpointId })
            && Do(new Request10023
            {
                customID = (uint)boss.CheckpointId, battleState = Won,
                optParams = new() { bossID = $"{boss.id}", lostHp = AllianceDungeon.UsualDamage(boss, Strength, world.UsualPlayer.Others) }
            }), 5);
    }

    /// <summary>Points are spent on what he needs most; gold on chips that the travelling merchant brings, and on the best recruits.</summary>
    void Shop()
    {
        foreach (var shop in world.Tables.All<JSCShoppingCfg>().Values.Where(row => row.id is not (1 or 5 or 11 or 12) && player.Level >= row.openLevel))
        {
            if (Ask<Response12051>(new Request12051 { shopType = (uint)shop.type }) is not { } stock) continue;
            foreach (var goods in stock.goodList.Where(static good => good.canShop != 0).Select(good => world.Tables.Find<JSCGoodsCfg>((int)good.goodID)!)
                .Where(static row => row.costItemID_1 is not ((int)Gold or (int)Copper)).OrderByDescending(Wish))
            {
                var spare = Wish(goods) > 0 ? 1 : 10;      // what he doesn't need he buys only when there is plenty
                Repeat(() => player.Holds((uint)goods.costItemID_1) >= spare * goods.curPrice_1
                    && Do(new Request12053 { groupID = (uint)shop.type, goodID = (uint)goods.id, goodNum = 1 }), 20);
            }
        }
        if (Ask<Response12051>(new Request12051 { shopType = JSCShoppingCfg.Mystery }) is { } merchant)
            foreach (var goods in merchant.goodList.Select(good => world.Tables.Find<JSCGoodsCfg>((int)good.goodID)!)
                .Where(row => row.shopItemID == AnyRedChip || Team.Take(Fighters).Any(hero => Row(hero).next_ship == row.shopItemID)))
                if (player.Gold >= goods.curPrice_1 + GoldKept) Do(new Request12053 { groupID = JSCShoppingCfg.Mystery, goodID = (uint)goods.id, goodNum = 1 });
        Repeat(() => player.Gold >= 2520 + GoldKept && Do(new Request12405 { type = Gold, recNum = Ten }));
    }

    /// <summary>How much he wants what is sold.</summary>
    double Wish(JSCGoodsCfg goods) => WorthOfChip((uint)goods.shopItemID) is > 0 and var worth ? worth
        : goods.shopItemID == Medal && IsOpen(Function.ArmyRanks) && Team.Take(Fighters).Any(hero => player.Holds(Medal) < 5 * hero.Rank && hero.Rank < 10) ? 31
        : Team.Any(hero => goods.shopItemID == hero.Id + 3180000 && !completed.Contains((hero.Id, Awakening))) ? 30
        : (uint)goods.shopItemID is EliteToken ? 25
        : (uint)goods.shopItemID is SoulStone && IsOpen(Function.MartialSouls) ? 24
        : goods.shopItemID == StarStone && player.Holds(StarStone) < 100 ? 24
        : player.Pets.Owned.Values.Any(pet => pet.Hero != 0 && world.Tables.Find<JSCPetsCfg>((int)pet.Kind)!.compose_chipId == goods.shopItemID) ? 20
        : world.Tables.Find<JSCItemCfg>(goods.shopItemID) is { type: (int)PROP_TYPE.PT_EQUIP_CHIP } chip ? 5 + chip.level
        : (PROP_TYPE)(world.Tables.Find<JSCItemCfg>(goods.shopItemID)?.type ?? 0) is PROP_TYPE.PT_LINGYUBOX ? 20
        : 1;
}
