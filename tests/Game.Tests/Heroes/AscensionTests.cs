using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>A hero becomes a better one, and may be read about before.</summary>
public sealed class AscensionTests : FeatureJourney
{
    const uint Source = 1001, Target = 1101;

    void SignInWith(uint stars) => SignIn(player =>
    {
        player.Level = 80;
        player.Heroes[Source] = new OwnedHero { Id = Source, Level = 50, Stars = stars, Evolved = 3, Rank = 1, RankLevel = 1 };
        player.Lineup = [(int)Source, 0, 0, 0];
        player.Trial.Heroes[Source] = new() { Id = Source, Place = 1, Health = 40 };
        foreach (var cost in Items.GetItemList(World.Tables.Find<JSCHerosCfg>((int)Target)!.feishengItems)) player.Bag[cost.id] = cost.num;
    });

    void Open()
    {
        ZORUR.FaceCenter.OpenFeisheng();
        Until(() => Shows("FeishengFace") && Shows("btn_feisheng_go"));
        Rest(0.3);
    }

    [Fact]
    public void Who_has_the_stars_and_the_goods_comes_back_under_a_new_name()
    {
        SignInWith(stars: 5);
        Open();
        Assert.StartsWith("贺连川·踏霜", Text("Label_name_txt"), StringComparison.Ordinal);
        Tap("btn_feisheng_go");
        Until(() => Shows("DialogFace"));
        Tap("OKBtn_sp");
        Until(() => Player.Heroes.ContainsKey(Target) && Hero(Target).lv == 50);      // he goes on from where he was
        Assert.Equal((1u, 5u, 0u), (Player.Heroes[Source].Level, Player.Heroes[Source].Stars, Player.Holds(1140004)));
        Until(() => Hero(Source).lv == 1 && Hero(Target).power == Player.Heroes[Target].Power);
        Until(() => Hero(Target).GetZhanhunList().Count > 0);      // nor without his battle souls, whose red point needs them
        Assert.Equal((Target, 40u), (Player.Trial.InOrder.Single().Id, Player.Trial.Heroes[Target].Health));      // nor a run in the trial grounds
    }

    [Fact]
    public void What_refining_has_brought_waits_under_his_new_name()
    {
        SignInWith(stars: 5);
        lock (World.Gate) (Player.Heroes[Source].Weapon.Awakened, Player.Heroes[Source].Weapon.Pending) = (1, [0, 5, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0]);
        MsgHero.Instance.ReqFeisheng(Target);
        Until(() => Player.Heroes.ContainsKey(Target));
        AwaitAnswers();
        Assert.True(Hero(Target).godEquipUnit!.isRefine);
        MsgGodEquip.Instance.ReqRefineSure(Target);
        AwaitAnswers();
        Assert.Equal(5, Player.Heroes[Target].Weapon.Refined[1]);
    }

    [Fact]
    public void Who_fetches_what_is_missing_comes_back_to_whom_he_fetched_it_for()
    {
        const uint other = 2103;      // the second of the other list
        SignInWith(stars: 5);
        Open();
        Tap("toggle_right_sp");
        Tap($"TeamUIHeroIcon_1_ID_{other}");
        Until(() => Text("Label_name_txt")!.StartsWith(Hero(other).name, StringComparison.Ordinal));
        ZORUR.FaceCenter.OpenShopFace(1);
        Until(() => Shows("ShopFace"));
        ZORUR.FaceCenter.CloseShopFace();
        Until(() => Shows("FeishengFace"));
        Assert.StartsWith(Hero(other).name, Text("Label_name_txt"), StringComparison.Ordinal);
    }

    [Fact]
    public void Too_few_stars_change_nothing()
    {
        SignInWith(stars: 4);
        Open();
        Assert.Contains("需要贺连川达到5星", Text("tiaojian_txt"), StringComparison.Ordinal);
        Tap("btn_feisheng_go");
        Rest(0.5);
        Assert.False(Shows("DialogFace"), "asks before it refuses");
        MsgHero.Instance.ReqFeisheng(Target);
        AwaitAnswers();
        Assert.Equal((false, 50u), (Player.Heroes.ContainsKey(Target), Player.Heroes[Source].Level));
    }

    [Theory]
    [InlineData(HeroType.chip, "12/100", "获取途径")]
    [InlineData(HeroType.hero, null, "培养")]
    public void A_hero_is_told_about_with_his_chips_or_without(HeroType type, string? chips, string button)
    {
        SignIn(player => player.Bag[2022001] = 12);
        Until(() => Bag.GetPropUnitCount(2022001) == 12);
        var closed = 0;
        (HeroChipInfoMdt.heroType, Roster.CurSeleteHeroId) = (type, 2001);
        ZORUR.FaceCenter.OpenHeroChipInfoFace(() => closed++);
        Until(() => Shows("HeroChipInfoFace") && Shows("GetWay_grd/0"));
        Assert.Equal((chips, button), (chips == null ? null : Text("Label_ChipNum_txt"), Text("Label_GetWay_txt")));
        Assert.Equal(chips != null, Shows("Obj_ChipBar_go"));
        Tap("Button_close_btn");
        Until(() => closed == 1);
        ZORUR.FaceCenter.OpenHeroChipInfoFace();
        Until(() => Shows("HeroChipInfoFace"));
        ZORUR.FaceCenter.CloseHeroChipInfoFace();
        Rest(1);
        Assert.Equal(1, closed);
    }

    [Fact]
    public void Who_has_ascended_is_led_to_the_chips_that_he_takes()
    {
        SignIn(static player => player.Heroes[Target] = new OwnedHero { Id = Target, Level = 40, Stars = 6 });
        (HeroChipInfoMdt.heroType, Roster.CurSeleteHeroId) = (HeroType.hero, Target);
        ZORUR.FaceCenter.OpenHeroChipInfoFace();
        Until(() => Shows("HeroChipInfoFace") && Shows("GetWay_grd/0"));
        Assert.Equal("招募", Text("GetWay_grd/0/Label_name"));
    }

    [Theory]
    [InlineData("【破茧】更强。", "更强。", "【破茧】")]
    [InlineData("更强。", "更强。", "")]
    public void An_advance_is_told_by_title_and_text(string told, string text, string title) =>
        Assert.Equal((text, title), (HeroChipInfoMdt.GetOutSubStringBySign(told, '】'), HeroChipInfoMdt.GetInSubStringBySign(told, '【', '】')));
}
