namespace Bannerhall.Game.Tests;

public sealed class FloatTextTests : ScreenTest
{
    static FloatTextMgr Texts => ZAD.FloatTextMgr;

    [Fact]
    public void A_message_replaces_the_one_that_still_shows()
    {
        Show(FLOAT_TEXT_ID.Float_normal, "一二三四五六七八九十");
        var unit = Texts.Units(FLOAT_TEXT_ID.Float_normal).Single();
        var back = unit.mTransform!.Object.Find("Sprite")!.Get<Sprite>()!;
        Assert.Equal(430, back.Width);
        game.StepFor(1);
        FloatTextMgr.Show("短");
        Assert.Equal((290, "短", 1), (back.Width, back.Object.GetBelow<Label>()!.Text, Texts.Units(FLOAT_TEXT_ID.Float_normal).Count));
        game.StepFor(0.7);
        Assert.Equal((true, 1f), (unit.IsLife, back.FinalAlpha));      // there is time to read it
        game.StepFor(1);
        Assert.Equal((false, FloatTextUnit.OUT_POSITION), (unit.IsLife, unit.mTransform.LocalPosition));
    }

    /// <summary>The next element of a trial is called out soon after the last one.</summary>
    [Fact]
    public void A_second_call_of_a_battle_stands_as_long_as_the_first()
    {
        Show(FLOAT_TEXT_ID.Float_fight_fuwen, "1");
        game.StepFor(2.5);
        Texts.FloatText(FLOAT_TEXT_ID.Float_fight_fuwen, 0, ["2"]);
        game.StepFor(2.5);
        Assert.True(Texts.Units(FLOAT_TEXT_ID.Float_fight_fuwen).Single().IsLife);
        game.StepFor(1);
        Assert.False(Texts.Units(FLOAT_TEXT_ID.Float_fight_fuwen).Single().IsLife);
    }

    [Fact]
    public void Other_kinds_rise_beside_each_other_and_are_used_again()
    {
        Show(FLOAT_TEXT_ID.Float_exchange, "甲");
        Show(FLOAT_TEXT_ID.Float_exchange, "乙");
        Assert.Equal(2, Texts.Units(FLOAT_TEXT_ID.Float_exchange).Count);
        game.StepFor(1.5);
        Assert.DoesNotContain(Texts.Units(FLOAT_TEXT_ID.Float_exchange), static unit => unit.IsLife);
        Show(FLOAT_TEXT_ID.Float_exchange, "丙");
        Assert.Equal(2, Texts.Units(FLOAT_TEXT_ID.Float_exchange).Count);
    }

    [Fact]
    public void The_power_rolls_to_its_new_value_and_says_when_it_is_done()
    {
        var heard = Hear(EventNameMgr.EV_TEAMFACE_FIGHTINGFLOAT);
        Show(FLOAT_TEXT_ID.Float_Fighting_tips, 999, 1000);
        var unit = Texts.Units(FLOAT_TEXT_ID.Float_Fighting_tips).Single().mTransform!.Object;
        Assert.Equal("-1999", Digits());
        Assert.Equal("[00ff00]+1", unit.Find("top_go/Arrows_go/Label_little_txt")!.Get<Label>()!.Text);
        game.StepFor(1.6);
        Assert.Equal("1000", Digits());
        game.StepFor(0.7);
        Assert.Single(heard);

        string Digits() => string.Concat(unit.Find("top_go/AllNum")!.GetAllBelow<Sprite>().Select(static digit => digit.SpriteName));
    }

    [Fact]
    public void Two_changes_of_power_in_a_row_are_one_roll_with_room_for_the_last()
    {
        Show(FLOAT_TEXT_ID.Float_Fighting_tips, 990, 995);
        Texts.FloatText(FLOAT_TEXT_ID.Float_Fighting_tips, 0, [995, 1030]);
        game.StepFor(1.8);
        var unit = Texts.Units(FLOAT_TEXT_ID.Float_Fighting_tips).Single().mTransform!.Object;
        Assert.Equal("1030", string.Concat(unit.Find("top_go/AllNum")!.GetAllBelow<Sprite>().Select(static digit => digit.SpriteName)));
        Assert.Equal("[00ff00]+40", unit.Find("top_go/Arrows_go/Label_little_txt")!.Get<Label>()!.Text);
    }

    [Fact]
    public void A_power_that_goes_and_comes_back_at_once_is_no_change()
    {
        Show(FLOAT_TEXT_ID.Float_Fighting_tips, 995, 990);
        Texts.FloatText(FLOAT_TEXT_ID.Float_Fighting_tips, 0, [990, 995]);
        Assert.False(Texts.Units(FLOAT_TEXT_ID.Float_Fighting_tips).Single().IsLife);
        Texts.FloatText(FLOAT_TEXT_ID.Float_Fighting_tips, 0, [995, 1030]);
        game.StepFor(1.8);
        Assert.Equal("[00ff00]+35", Texts.Units(FLOAT_TEXT_ID.Float_Fighting_tips).Single().mTransform!.Object
            .Find("top_go/Arrows_go/Label_little_txt")!.Get<Label>()!.Text);
    }

    [Fact]
    public void A_new_master_level_follows_its_refining_and_stays_until_it_is_tapped()
    {
        Show(FLOAT_TEXT_ID.Float_equip_refine, 1, 5u, "攻击", "大师", "攻击", 3, "甲1,乙2", "甲,乙", "1,2", 2092);
        Until(() => Texts.Units(FLOAT_TEXT_ID.Float_equip_streng_master).Count > 0);
        var panel = Texts.Units(FLOAT_TEXT_ID.Float_equip_streng_master).Single();
        var touch = Listener.Of(panel.mTransform!.Object.Find("Texture_tex")!);
        touch.OnClick();
        Assert.True(panel.IsLife);      // not before all values are there
        game.StepFor(3);
        Assert.True(panel.IsLife);
        touch.OnClick();
        Assert.False(panel.IsLife);
    }

    [Fact]
    public void What_a_line_up_change_set_off_can_be_cut_short()
    {
        var heard = Hear(EventNameMgr.EV_TEAMFACE_YIJIANQIANGHUA);
        Show(FLOAT_TEXT_ID.Float_equip_fast_streng, "", "", "甲,乙,丙,丁,戊", "", "");
        Texts.ClearTeamTips();
        game.StepFor(3);
        Assert.Empty(heard);
    }

    [Fact]
    public void Escape_closes_a_result_before_the_screen_below_it()
    {
        ZORUR.FaceCenter.OpenDialogFace("?", DialogType.Cancel_Sure);
        Until(() => ZORUR.UIMgr.isOpenFace(PanelID.DialogFace));
        Show(FLOAT_TEXT_ID.Float_exchange_copper, 1, 0, 28000, 1);
        game.StepFor(1);
        Assert.Equal((false, true), (IsShownAfterEscape(), ZORUR.UIMgr.isOpenFace(PanelID.DialogFace)));
        Assert.Equal((false, false), (IsShownAfterEscape(), ZORUR.UIMgr.isOpenFace(PanelID.DialogFace)));

        bool IsShownAfterEscape()
        {
            game.Input.KeyDown(Key.Escape);
            game.StepFor(0.1);
            game.Input.KeyUp(Key.Escape);
            game.StepFor(0.5);
            return Texts.Units(FLOAT_TEXT_ID.Float_exchange_copper).Single().IsLife;
        }
    }

    [Fact]
    public void Every_kind_has_its_template()
    {
        foreach (var kind in Enum.GetValues<FLOAT_TEXT_ID>())
        {
            Assert.Equal((int)kind, Texts.GetFloatTextUnit(kind).FloatID);
            Assert.True(AssetMgr.Exists($"UI/Float/{kind}{PathUtil.TemplateExtension}"), kind.ToString());
        }
    }

    void Show(FLOAT_TEXT_ID kind, params object?[] args)
    {
        var before = Texts.Units(kind).Count(static unit => unit.IsLife);
        Texts.FloatText(kind, 0, args);
        Until(() => Texts.Units(kind).Count(static unit => unit.IsLife) > before);
    }
}
