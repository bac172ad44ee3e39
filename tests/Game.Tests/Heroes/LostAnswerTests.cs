using Bannerhall.LocalServer;
using static Bannerhall.Game.HeroInfoFaceMdt.HeroInfoPanelToggle;

namespace Bannerhall.Game.Tests;

/// <summary>What the server did while nobody heard of it is seen on the open page as soon as the connection is back.</summary>
public sealed class LostAnswerTests : JourneyTest
{
    const uint Best = 1001, Sword = 3061011, Soul = 7001001;

    static HeroUnit Hero => Roster.GetHeroUnit(Best)!;
    static UIMgr Screens => ZORUR.UIMgr;

    void Open(PanelID screen)
    {
        var (faces, roster) = (ZORUR.FaceCenter, Roster);
        (roster.CurSeleteHeroId, roster.CurIndexTogger) = (Best, hpt_shengji);
        switch (screen)
        {
            case PanelID.HeroInfoFace: faces.OpenHeroInfoFace(); break;
            case PanelID.HeroFace: faces.OpenHeroFace(HeroFaceMdt.FaceStateEnum.Strengthen); break;
            case PanelID.TeamFace: faces.OpenTeamFace(0, 0); break;
            case PanelID.EquipFace: faces.OpenEquipFace(EquipFaceMdt.EquipType.equip, EquipFaceMdt.EquipFaceToggle.equip); break;
        }
        Until(() => Screens.isOpenFace(screen));
        Settle();
    }

    void Settle()
    {
        for (var i = 0; i < 3; i++)
        {
            Until(static () => JsClient.instance.eventMgr.Unanswered == 0);
            game.StepFor(1);
        }
    }

    void LoseConnection()
    {
        Client.instance.GiveUp();
        Until(() => Shows("MsgDialogFace"));
    }

    void ComeBack()
    {
        Tap("Sprite_BG_leftTop_sp");
        Until(() => !JsClient.instance.eventMgr.IsAway && !Shows("LoadingWhirlFace"));
        Settle();
    }

    [Theory]
    [InlineData("Button_shengji_tag_sp", "Button_one_go", "HeroInfo")]      // no praise for one level
    [InlineData("Button_jinhua_tag_sp", "Button_jinhua_go", "HeroJinhuaFace")]
    [InlineData("Button_shengxing_tag_sp", "Button_shengxing_go", "HeroShengxingFace")]
    [InlineData("Button_jinjie_tag_sp", "Button_jinjie_go", "HeroJinhuaFace")]
    public void A_step_whose_answer_got_lost_ends_as_any_other(string tab, string button, string praise)
    {
        EnterAs("guide 9998", "level 80", "lineup 60 1001", "stars 5", "items 500");
        Open(PanelID.HeroInfoFace);
        if (tab != "Button_shengji_tag_sp") Tap(tab);
        var power = Hero.power;
        lock (World.Gate) Tap(button);
        Assert.True(SpinWait.SpinUntil(() => Power() > power, TimeSpan.FromMinutes(2)));      // the game stands still: it doesn't hear the answer
        LoseConnection();
        Assert.Equal(power, Hero.power);
        ComeBack();
        Until(() => Shows(praise));
        Assert.Equal($"{Power()}", Text("HeroInfo/Obj_Left/Sprite_zhanli/Label_zhanli"));

        uint Power()
        {
            lock (World.Gate) return Player.Heroes[Best].Power;
        }
    }

    [Fact]
    public void All_achievements_are_claimed_although_the_first_claims_got_lost()
    {
        var data = ZORUR.GameDataMgr.achievementData;
        EnterAs("guide 9998", "level 60", "stage 1010");
        lock (World.Gate) Player.Achieved(ACHIEVEMENT_KIND.AK_MingGe_lv, 10, World);
        Until(() => data.taskList.Count(static kind => kind.state == AchievementRecord.Waiting) > 1);
        lock (World.Gate)
        {
            ZORUR.FaceCenter.OpenAchievementFace();
            Until(() => Shows("AchievementFace"));
            LoseConnection();
        }
        ComeBack();
        Until(() => !data.isReward);
    }

    [Fact]
    public void Better_gear_goes_on_although_the_news_of_the_last_got_lost()
    {
        const string button = "Button_reloading_sp";
        EnterAs("guide 9998", "level 80", "lineup 60 1001", $"item {Sword} 1", $"item {Sword + 1} 1");
        Open(PanelID.TeamFace);
        lock (World.Gate)
        {
            Tap(button);
            LoseConnection();
        }
        ComeBack();
        Until(() => Worn() == 2);
        lock (World.Gate) Player.Give(Sword + 2, 1, World);
        Until(static () => ZORUR.GameDataMgr.equipData.BetterFor(Hero).Count > 0);
        Tap(button);
        Until(() => Worn() == 3);

        int Worn()
        {
            lock (World.Gate) return Player.Equipment.WornBy(Best).Count();
        }
    }

    [Fact]
    public void Chips_are_put_together_again_although_the_news_of_the_last_piece_got_lost()
    {
        EnterAs("guide 9998", "level 80", $"item {Sword + 10000} 20");
        Open(PanelID.EquipFace);
        Tap("Toggle_equip_chip_tog");
        var (row, before) = (Enumerable.Range(0, 9).First(place => Text($"Grid_equip_chip_go/{place}")?.Contains("20/10") == true), Pieces());
        var button = $"Grid_equip_chip_go/{row}/Button_go_btn";
        lock (World.Gate) Tap(button);
        Assert.True(SpinWait.SpinUntil(() => Pieces() == before + 1, TimeSpan.FromSeconds(10)));      // the game stands still: it doesn't hear of it
        LoseConnection();
        ComeBack();
        Tap(button);
        Until(() => Pieces() == before + 2);

        int Pieces()
        {
            lock (World.Gate) return Player.Equipment.Owned.Count;
        }
    }

    [Theory]
    [InlineData(PanelID.HeroInfoFace)]
    [InlineData(PanelID.HeroFace)]
    [InlineData(PanelID.TeamFace)]
    [InlineData(PanelID.EquipFace)]
    public void An_open_page_shows_what_it_would_show_if_it_was_opened_anew(PanelID screen)
    {
        EnterAs("guide 9998", "level 80", "lineup 60 1001 1010", $"item {Sword} 1", $"soul {Soul} 0 0 {Best}");
        Open(screen);
        Assert.Contains(Hero.wearDefSoulList, static soul => soul != null);
        var before = Seen();
        LoseConnection();
        lock (World.Gate)
        {
            var (player, world) = (Player, World);
            player.TakeOff(player.SoulsOf(Best).Single(), Best, world);
            player.PutOn(player.Equipment.Owned.Values.Single(), player.Hero(Best), null, world);
            foreach (var hero in player.Heroes.Values)
            {
                (hero.Level, hero.Stars, hero.Evolved, hero.Rank) = (70, hero.Stars + 1, 5, 4);
                player.HeroChanged(hero.Id, world);
            }
        }
        ComeBack();
        var kept = Seen();
        Assert.NotEqual(before, kept);
        Screens.Close(Screens.GetMediator(screen)!.uiData);
        Until(() => !Screens.isOpenFace(screen));
        Open(screen);
        Assert.Equal(Seen(), kept);
        Assert.DoesNotContain(Hero.wearDefSoulList, static soul => soul != null);

        string Seen()
        {
            var root = Screens.GetMediator(screen)!.go!;
            return string.Join('\n', root.GetAllBelow<Label>().Select(static label => label.Text).Where(static text => text != "")
                .Concat(root.GetAllBelow<Sprite>().Select(static sprite => sprite.SpriteName)));
        }
    }
}
