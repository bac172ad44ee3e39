namespace Bannerhall.Game.Tests;

public sealed class DialogTests : ScreenTest
{
    DialogFaceView View => ZORUR.FaceCenter.dialogFaceMdt!.view;

    [Theory]
    [InlineData(DialogType.Sure_Cancel, "确定|取消", "确定")]
    [InlineData(DialogType.Cancel_Sure, "取消|确定", "确定")]
    [InlineData(DialogType.No_Yes, "否|是", "是")]
    [InlineData(DialogType.Middle_Close, "关闭", "关闭")]
    [InlineData(DialogType.None, "左|右", "右")]
    public void The_type_places_the_buttons_and_the_answer_runs_after_the_dialog_has_closed(DialogType type, string fromLeft, string agreeing)
    {
        var answers = new List<string>();
        Open(type, ["右", "左"], () => answers.Add($"ok, open {ZORUR.UIMgr.isOpenFace(PanelID.DialogFace)}"), () => answers.Add("cancel"));
        var buttons = new[] { View.OKBtn_sp, View.CancelBtn_sp, View.ReSetBtn_sp }.Where(static b => b.Object.Active)
            .OrderBy(static b => b.Transform.LocalPosition.X).ToList();
        Assert.Equal(fromLeft, string.Join('|', buttons.Select(static b => b.Object.GetBelow<Label>()!.Text)));
        if (buttons.Count == 2) Assert.Equal("btn_gghongse", buttons[0].SpriteName);

        Listener.Of(buttons.Single(b => b.Object.GetBelow<Label>()!.Text == agreeing).Object).OnClick();
        Assert.Equal(["ok, open False"], answers);
        Assert.Null(ZORUR.GameDataMgr.dialogData.content);
    }

    [Theory]
    [InlineData(DialogType.Cancel_Sure, "yes no", "no")]
    [InlineData(DialogType.Cancel_Sure, "yes", "")]
    [InlineData(DialogType.View_ExitREC, "stays leaves", "stays", HarmlessAnswer.Ok)]
    [InlineData(DialogType.Middle_Sure, "read", "read")]
    [InlineData(DialogType.Center_rest, "- goes -", "")]
    [InlineData(DialogType.Cancel_Sure, "yes fights", "", HarmlessAnswer.Cancel, true)]
    [InlineData(DialogType.Cancel_Sure, "yes fights", "", HarmlessAnswer.Cancel, true, 0.1)]      // its cross can't be tapped yet
    public void Escape_says_no(DialogType type, string answers, string given, HarmlessAnswer harmless = HarmlessAnswer.Cancel,
        bool hasClose = false, double after = 1)
    {
        var heard = "";
        ZORUR.FaceCenter.OpenDialogFace("?", type, [.. answers.Split(' ').Select(name => name == "-" ? null : (Action)(() => heard += name))], ["做"],
            isCloseBtn: hasClose, harmless: harmless);
        Until(() => ZORUR.UIMgr.isOpenFace(PanelID.DialogFace));
        game.StepFor(after);
        game.Input.KeyDown(Key.Escape);
        game.StepFor(0.5);
        Assert.Equal((given, false), (heard, ZORUR.UIMgr.isOpenFace(PanelID.DialogFace)));
    }

    [Fact]
    public void An_answer_may_ask_the_next_question()
    {
        Open(DialogType.Title_Cancel_Sure, ["标题", "好"], () => ZORUR.FaceCenter.OpenDialogFace("第二个", DialogType.Yes_No));
        Assert.Equal("标题", View.title_txt.Text);
        Listener.Of(View.OKBtn_sp.Object).OnClick();
        Until(() => ZORUR.UIMgr.isOpenFace(PanelID.DialogFace));
        Assert.Equal(("第二个", false), (View.content_txt.Text, View.title_txt.Object.Active));
        var accepting = View.CancelBtn_sp.SpriteName;      // it stands at the right
        Listener.Of(View.OKBtn_sp.Object).OnClick();
        Open(DialogType.Middle_Sure, []);
        Assert.Equal(accepting, View.OKBtn_sp.SpriteName);
    }

    [Fact]
    public void A_question_asked_while_another_stands_there_waits_for_its_turn()
    {
        List<string> asked = [];
        static void Ask(string question, params Action[] answers) => ZORUR.FaceCenter.OpenDialogFace(question, DialogType.Middle_Sure, answers);
        Ask("第一个", () => Ask("回答引出的"));
        Ask("等着的");
        Ask("等着的");
        ZORUR.GameDataMgr.dialogData.offsetY = -80;
        Ask("低一点的");
        for (Until(() => ZORUR.UIMgr.isOpenFace(PanelID.DialogFace)); ZORUR.UIMgr.isOpenFace(PanelID.DialogFace); game.Step(Frame))
        {
            asked.Add($"{View.content_txt.Text} {View.mTransform!.LocalPosition.Y}");
            Listener.Of(View.OKBtn_sp.Object).OnClick();
        }
        Assert.Equal(["第一个 0", "回答引出的 0", "等着的 0", "低一点的 -80"], asked);

        Ask("第一个");
        Ask("等着的");
        ZORUR.UIMgr.Logout();
        Ask("新来的");
        Until(() => ZORUR.UIMgr.isOpenFace(PanelID.DialogFace));
        Listener.Of(View.OKBtn_sp.Object).OnClick();
        Assert.False(ZORUR.UIMgr.IsExpected(PanelID.DialogFace));
    }

    [Fact]
    public void Who_taps_on_and_on_answers_only_the_question_that_he_has_read()
    {
        var paid = 0;
        var price = 40;
        ZORUR.FaceCenter.Ask(() => $"花费{price}？", () => paid++);
        Until(() => ZORUR.UIMgr.isOpenFace(PanelID.DialogFace));
        game.StepFor(1);
        price = 60;
        var at = UiCamera.Current!.MiddleOf(View.OKBtn_sp.Object);
        for (var taps = 0; taps < 6; taps++)
        {
            game.Input.PointerDown(at);
            game.StepFor(0.06);
            game.Input.PointerUp(at);
            game.StepFor(0.12);
        }
        Assert.Equal((0, "花费60？"), (paid, View.content_txt.Text));
        game.StepFor(0.6);
        hand.Tap("OKBtn_sp");
        game.StepFor(0.2);
        Assert.Equal(1, paid);
    }

    [Fact]
    public void The_choice_not_to_be_asked_again_is_kept_where_the_feature_looks()
    {
        StoredSettings.Set(HeroData.ANIMAL_SOUL_STATE, "3");
        ZORUR.FaceCenter.OpenDialogFace("?", DialogType.Use_NoMoreTips, functionID: 124);
        Until(() => ZORUR.UIMgr.isOpenFace(PanelID.DialogFace));
        Assert.False(View.NoMoreTips_sp.Value);
        View.NoMoreTips_sp.OnClick();
        Assert.Equal("1", StoredSettings.GetString(HeroData.ANIMAL_SOUL_STATE));
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, CustomMadeGiftData.BuysUnasked)]
    public void Only_who_agrees_is_not_asked_again_before_he_pays(bool agrees, int kept)
    {
        ZORUR.FaceCenter.OpenDialogFace("?", DialogType.Use_NoMoreTips, functionID: 125);
        Until(() => ZORUR.UIMgr.isOpenFace(PanelID.DialogFace));
        Assert.False(View.NoMoreTips_sp.Value);
        View.NoMoreTips_sp.OnClick();
        Listener.Of((agrees ? View.OKBtn_sp : View.CancelBtn_sp).Object).OnClick();
        Assert.Equal(kept, StoredSettings.GetInt(CustomMadeGiftData.CustomMadeGiftTipState));
        Mirror.ID++;      // somebody else plays here
        Assert.Equal(0, StoredSettings.GetInt(CustomMadeGiftData.CustomMadeGiftTipState));
    }

    void Open(DialogType type, string[] labels, params Action[] answers)
    {
        ZORUR.FaceCenter.OpenDialogFace("?", type, answers, labels);
        Until(() => ZORUR.UIMgr.isOpenFace(PanelID.DialogFace));
    }
}
