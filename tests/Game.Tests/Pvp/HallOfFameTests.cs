using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>The hall of fame: its masters, what beating them brings, and the books that go along.</summary>
public sealed class HallOfFameTests : FeatureJourney
{
    static HallOfFameData Hall => ZORUR.GameDataMgr.hallOfFameData;

    void Open(Action<Player>? prepare = null)
    {
        SignIn(player =>
        {
            player.Level = 60;
            player.BeginDay(World);
            prepare?.Invoke(player);
        });
        ZORUR.FaceCenter.OpenHallOfFameFace();
        Until(() => Shows("HallOfFameFace") && Hall.masterInfos.Length == 7 && Text("hero1_go/lable_go/name_txt") == Hall.masterInfos[0].name);
        Rest(0.5);
    }

    [Fact]
    public void Masters_stay_the_same_people_all_week_however_others_grow()
    {
        using var game = SignedIn.At(level: 40);
        var world = game.Server.World;
        uint[] Masters() => [.. game.Ask(new Request14401()).Body<Response14401>()!.masters.Select(static master => master.roleID)];
        uint[] Strongest() => [.. world.Robots.ByPower.Take(7).Select(static robot => robot.Id).Reverse()];
        var masters = Masters();
        Assert.Equal(Strongest(), masters);
        game.Prepare(static player => player.Level = 70);
        Assert.NotEqual(Strongest(), masters);
        Assert.Equal(masters, Masters());
    }

    [Fact]
    public void Books_are_chosen_and_a_fourth_finds_no_place()
    {
        uint[] books = [1131001, 1131002, 1131003, 1131004];
        Open(player =>
        {
            foreach (var book in books) player.Give(book, 1, World);
        });
        Tap("detial_sp");
        Until(() => Shows("HallOfFamePropInfoFace") && Shows("ItemGrid_warp/FameSkill(Clone)/item_go"));
        var rows = ZORUR.FaceCenter.hallOfFamePropInfoFaceMdt!.view.ItemGrid_warp.Rows;
        Tap("ItemGrid_warp/FameSkill(Clone)");
        Assert.Single(Mirror.fictitiousHeroData);
        foreach (var row in rows.Take(books.Length).Where(static row => !row.Object.Find("select")!.Active).ToArray()) Listener.Of(row.Object).OnPress(true);
        Assert.Equal(3, Mirror.fictitiousHeroData.Count);
        Tap("HallOfFamePropInfoFace/Button_close_go");
        Until(() => Player.Fame.Taken.Length == 3);
        Until(() => Shows("HallOfFameFace/hud_go/items_go/place3_go/item_go"));
    }

    [Fact]
    public void A_weak_master_gives_in_grows_and_is_beaten_in_the_end()
    {
        Open(static player => player.Fame.Masters[1] = new() { Level = 9 });
        World.Agenda.Dispose();      // nobody looks at his heroes but who is asked to
        var master = Hall.masterInfos[0];
        Fight();
        Until(() => Player.Fame.Times == 1 && Shows("RewardsBaoXiangFace/Ensure_go") && master.level == 10);
        Assert.Equal(5u, (uint)Player.Fame.Masters[1].Added.Sum(static times => times));
        Assert.Equal((9u, false), (master.Beaten, master.defeat));
        Fight();
        Until(() => master.defeat);
        Assert.Equal((10u, 2u), (master.Beaten, Player.Fame.Fights));
        MsgHallOfFame.Instance.Req14409(1);
        Rest(0.5);
        Assert.Equal(2u, Player.Fame.Times);

        void Fight()
        {
            Outgrow();
            MsgHallOfFame.Instance.Req14409(1);
        }
    }

    [Fact]
    public void A_master_grows_where_the_player_sees_it()
    {
        Open();
        World.Agenda.Dispose();
        var master = Hall.masterInfos[0];
        Tap("Challenge_Btn");
        Until(() => Shows("HallOfFameChallengeFace/challenge_sp") && Mirror.currentOtherPlayer?.roleId == master.roleid);
        Rest(1);
        Outgrow();
        MsgHallOfFame.Instance.Req14409(1);
        Until(() => Shows("RewardsBaoXiangFace/Ensure_go"));
        Rest(3);
        Assert.NotNull(master.upLevelAttrInfo);      // the prizes lie over it
        Tap("RewardsBaoXiangFace/Ensure_go");
        Until(() => Shows("sparks_go/spark1_go"));
        Assert.Null(master.upLevelAttrInfo);
    }

    [Fact]
    public void A_master_who_gives_in_is_beaten_once()
    {
        Open(player =>
        {
            player.Join(1001, 1, World);
            player.Lineup = [1001];
            player.Heroes[1001].Trained = [9_000_000, 9_000_000, 9_000_000, 9_000_000];
        });
        Tap("Challenge_Btn");
        Until(() => Text("challenge_txt") == JSUtil.FormatUIString(254));
        TapBeforeAnswer("HallOfFameChallengeFace/challenge_sp", "HallOfFameChallengeFace/challenge_sp");
        Assert.Equal(1u, Player.Fame.Times);
    }

    [Fact]
    public void A_line_up_that_is_not_known_yet_is_not_shown_empty()
    {
        Open();
        lock (World.Gate)
        {
            ZORUR.FaceCenter.OpenHallOfFameChallengeFace(Hall.masterInfos[3]);
            Tap("HallOfFameChallengeFace/SpriteHuawen_go");
            Until(() => hand.Reads("正在读取对手信息"));
        }
    }

    [Fact]
    public void What_another_battle_has_brought_is_no_prize_of_the_hall()
    {
        using var game = SignedIn.At(level: 60);
        var result = new ResChapterFinishData();
        foreach (var (kind, kept) in new[] { (FunctionType.CBT_HallOfFame, result), (FunctionType.CBT_normal, result) })
        {
            ZORUR.LevelMgr.functionType = kind;
            LevelMgr.ResultTold.Raise(kind == FunctionType.CBT_HallOfFame ? result : new());
            Assert.Same(kept, Hall.finishData);
        }
    }

    [Fact]
    public void A_master_who_gives_in_may_leave_a_book_too()
    {
        Open();
        World.Agenda.Dispose();
        lock (World.Gate) World.Random = new AlwaysFirst();
        Outgrow();
        MsgHallOfFame.Instance.Req14409(1);
        Until(() => Shows("RewardsBaoXiangFace/Ensure_go"));
        Assert.Contains(World.Tables.All<JSCHallofFameItemsCfg>().Keys, book => Player.Holds((uint)book) == 1);
    }

    sealed class AlwaysFirst : Random
    {
        public override int Next(int maxValue) => 0;
    }

    [Theory]
    [InlineData(8000, 0)]      // just hard
    [InlineData(8001, 1)]
    [InlineData(12000, 1)]
    [InlineData(12001, 2)]
    public void How_hard_a_master_is_follows_from_both_powers(uint power, int ease) =>
        Assert.Equal(ease, HallOfFameData.EaseOf(new FameStrength(10000, 10000, 10000, 10000), power, 10000));
}
