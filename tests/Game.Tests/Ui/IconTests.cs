namespace Bannerhall.Game.Tests;

public sealed class IconTests : ScreenTest
{
    const uint Sword = 3061011, SwordChip = 3071011, HeroChip = 2021001, FateStone = 3170001;

    [Fact]
    public void An_icon_is_built_once_and_shows_the_last_id_asked_for()
    {
        var slot = new InstanceIconItem(Place(90), IconType.Icon_goods);
        var ready = new List<string>();
        slot.SetIconType(Sword, (UI_Icon _) => ready.Add("first"));
        slot.SetIconType(HeroChip, (UI_Icon _) => ready.Add("second"));
        slot.SetIconType(4, (int index) => ready.Add("index " + index));
        Until(() => slot.GoodsIcon != null);

        Assert.Equal(["second", "index 4"], ready);
        Assert.Equal(HeroChip, slot.GoodsIcon!.UID);
        Assert.Null(slot.HeroIcon);      // another kind than the slot's
        var icon = slot.GoodsIcon.mTransform!;
        Assert.Equal(0.75f, icon.Parent!.LocalScale.X);      // as large as its place
        Assert.True(icon.Object.GetAllBelow<Widget>().TrueForAll(w => w.Depth > 50));

        var isCalled = false;
        new InstanceIconItem(Place(), IconType.Icon_goods).SetIconType(Sword, (UI_Icon _) => isCalled = true);
        Assert.True(isCalled);      // the template is there by now
    }

    [Fact]
    public void A_slot_that_is_hidden_or_destroyed_while_it_loads_shows_nothing()
    {
        var (hidden, dead) = (new InstanceIconItem(Place(), IconType.Icon_hero), new InstanceIconItem(Place(), IconType.Icon_hero));
        hidden.SetIconType(1001u);
        hidden.Hide();
        dead.SetIconType(() => Assert.Fail("It is gone."));
        dead.OnDestroy();
        Until(() => hidden.HeroIcon != null);
        game.StepFor(0.2);
        Assert.False(hidden.HeroIcon!.mTransform!.Object.Active);
        Assert.Null(dead.HeroIcon);
    }

    [Theory]
    [InlineData(Sword, "Sprite_icon", false, false)]
    [InlineData(SwordChip, "Sprite_icon", true, false)]
    [InlineData(HeroChip, "Sprite_icon02", true, true)]
    [InlineData(FateStone, "Sprite_icon03", false, true)]
    public void The_kind_of_an_item_decides_how_its_icon_looks(uint id, string picture, bool isShard, bool shines)
    {
        var slot = Ready(IconType.Icon_goods, id);
        var icon = slot.GoodsIcon!.mTransform!.Object;
        Assert.Equal([picture], new[] { "Sprite_icon", "Sprite_icon02", "Sprite_icon03" }.Where(name => icon.Find(name)!.Active));
        Assert.Equal((isShard, shines), (icon.Find("Sprite_suipian")!.Active, icon.Find("liuguangFrame")!.Active));

        slot.GoodsIcon.SetBox(true);
        Assert.Equal([picture],
            icon.GetAllBelow<BoxCollider>(includeInactive: true).Where(static box => box.Enabled && box.Name.StartsWith("Sprite_icon"))
            .Select(static box => box.Name));
    }

    [Theory]
    [InlineData(5, 5, "lvshengxing")]
    [InlineData(6, 1, "lanshengxing")]
    [InlineData(7, 2, "lanshengxing")]
    [InlineData(20, 5, "chengshengxing")]
    [InlineData(0, 0, "")]
    public void Equipment_lights_its_stars_from_the_last_one(int level, int lit, string picture)
    {
        var icon = Ready(IconType.Icon_equip, Sword).EquipIcon!;
        icon.equipItem = "piece";
        icon.SetEquipStars(true, level);
        var stars = icon.mTransform!.Object.Find("star_go")!.GetAllBelow<Sprite>();
        Assert.Equal(lit, stars.Count);
        Assert.All(stars, star => Assert.Equal(picture, star.SpriteName));
        if (lit == 1) Assert.Equal(4, icon.mTransform.Object.Find("star_go")!.Transform.Children.ToList().IndexOf(stars[0].Transform));
    }

    [Theory]
    [InlineData(3, 3, 0)]
    [InlineData(7, 7, 0)]
    [InlineData(8, 7, 1)]
    [InlineData(13, 7, 6)]
    [InlineData(14, 7, 0)]
    public void Beyond_seven_a_heros_stars_turn_red(int count, int shown, int red)
    {
        var icon = Ready(IconType.Icon_hero, 1001).HeroIcon!;
        icon.SetActiveStars(count);
        var stars = icon.mTransform!.Object.Find("Grid_stars")!.GetAllBelow<Sprite>();
        Assert.Equal((shown, red), (stars.Count, stars.Count(static star => star.SpriteName == "redStar")));
    }

    [Fact]
    public void A_head_that_shows_somebody_else_forgets_the_office()
    {
        var slot = new InstanceIconItem(Place(), IconType.Icon_player);
        slot.SetIconType(static () => { });
        Until(() => slot.PlayerIcon != null);
        slot.PlayerIcon!.Init("touxiang_brannoc", 0);
        slot.PlayerIcon.ShowPlayerOffice((int)COUNTRY.WEI, (int)OFFICE_NAME.WANG);
        var tag = slot.PlayerIcon.mTransform!.Object.Find("Label_office")!;
        Assert.Equal((true, true), (slot.PlayerIcon.returnOffice() != "", tag.Active));
        slot.PlayerIcon.Init("touxiang_haldren", 0);
        slot.PlayerIcon.ShowPlayerOffice((int)COUNTRY.WEI, 0);
        Assert.Equal(("", false), (slot.PlayerIcon.returnOffice(), tag.Active));
    }

    [Fact]
    public void A_press_says_what_the_tooltip_is_about_unless_the_tutorial_runs()
    {
        var slot = Ready(IconType.Icon_goods, Sword);
        var picture = slot.GoodsIcon!.mTransform!.Object.Find("Sprite_icon")!;
        ZORUR.GuideMgr.guideVO = new GuideVO(1, new JSCGuideCfg());
        slot.GoodsIcon.SetTipsFace(true);
        Assert.False(picture.Get<BoxCollider>()!.Enabled);
        ZORUR.GuideMgr.guideVO = null;
        slot.GoodsIcon.SetTipsFace(true);
        Listener.Of(picture).OnPress(true);
        var bag = Bag;
        Assert.Equal((TIPS_TYPE.TP_Prop, (int)Sword), (bag.curtipsType, bag.curTipsID));
    }

    [Fact]
    public void A_tip_stays_while_the_finger_rests_though_it_is_the_first_and_running_news_end()
    {
        Ready(IconType.Icon_goods, Sword).GoodsIcon!.SetTipsFace(true);
        ZORUR.GameDataMgr.liaoTianData.systemShowList.Add(new SystemNoticeUnit { content = "全服公告" });
        ZORUR.FaceCenter.OpenPaoMaDeng();
        Until(() => ZORUR.UIMgr.isOpenFace(PanelID.PaoMaDengFace));
        Until(() => hand.Press("UI_Icon_goods/Sprite_icon") == null);
        Until(static () => ZORUR.UIMgr.isOpenFace(PanelID.PropTipsFace));
        ZORUR.FaceCenter.ClosePaoMaDeng();
        game.StepFor(1);
        Assert.Equal((false, true), (ZORUR.UIMgr.isOpenFace(PanelID.PaoMaDengFace), ZORUR.UIMgr.isOpenFace(PanelID.PropTipsFace)));
        hand.Release();
        game.StepFor(0.1);
        Assert.False(ZORUR.UIMgr.isOpenFace(PanelID.PropTipsFace));
    }

    InstanceIconItem Ready(IconType type, uint id)
    {
        var slot = new InstanceIconItem(Place(), type);
        var isReady = false;
        slot.SetIconType(id, (UI_Icon _) => isReady = true);
        Until(() => isReady);
        return slot;
    }
}
