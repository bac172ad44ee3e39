namespace Bannerhall.Game;

[Template("UI/SceneUI/SceAimBoxFace")]
public partial class SceAimBoxUIPanel : PanelBase;

/// <summary>The goals of all chapters, a page each.</summary>
[Screen(PanelID.SceAimBoxFace, "CheckAimBoxFace", Field = "sceAimMdt")]
public sealed partial class SceAimBoxUI : MediatorBase<SceAimBoxUIPanel>, IZUpdate
{
    const float ITEM_POS_X = 1280, Speed = 5, Arrived = 0.5f;

    int index;
    JSCChapterRewardCfg? curCfg;
    UIRewardItem curShow = null!, curHide = null!;

    public void SetData(JSCChapterRewardCfg goal) => (curCfg, index) = (goal, goal.index);

    public override void OnInit()
    {
        (curShow, curHide) = (Row<UIRewardItem>(view.Obj_item01_go), Row<UIRewardItem>(view.Obj_item02_go));
        view.Button_close_go.OnTap(Screens.CloseCheckAimBoxFace);
        view.Button_left_go.OnEachTap(() => Turn(-1));
        view.Button_right_go.OnEachTap(() => Turn(1));
    }

    public override void OnOpen()
    {
        view.Panel_tager_pn.Depth = view.depth + 1;
        UpdateWhileOpen(this);
        While(open: MsgLevel.EV_CHAPTER_PUSH_AIM_BOX, PushCheckAimBoxData);
        (curShow.X, curHide.X) = (0, ITEM_POS_X);
        Refresh();
    }

    void Refresh()
    {
        view.Button_left_go.Active = index > 0;
        view.Button_right_go.Active = index < Levels.ChapterRewardLen() - 1;
        if (curCfg != null) curShow.UpdateItem(curCfg);
    }

    void Turn(int by)
    {
        index = Math.Clamp(index + by, 0, Levels.ChapterRewardLen() - 1);
        curHide.X = by * ITEM_POS_X;
        (curShow, curHide) = (curHide, curShow);
        curCfg = Levels.GetChapterRewardCfgByIndex(index);
        Refresh();
    }

    /// <summary>The page that goes travels beside the one that comes.</summary>
    public void ZUpdate()
    {
        if (curShow.X == 0) return;
        var side = curHide.X > curShow.X ? ITEM_POS_X : -ITEM_POS_X;
        var x = float.Lerp(curShow.X, 0, MathF.Min(1, RunningGame.Current.Clock.Delta * Speed));
        curShow.X = MathF.Abs(x) < Arrived ? 0 : x;
        curHide.X = curShow.X + side;
    }

    void PushCheckAimBoxData(uint[] rewarded)
    {
        if (!rewarded.Contains(curShow.Claimed))
        {
            Refresh();      // a sign-in tells all that was ever rewarded
            return;
        }
        curShow.Claimed = 0;
        Screens.CloseCheckAimBoxFace();
    }
}

/// <summary>One goal: how far it is, what it brings.</summary>
[Template("UI/SceneUI/SceAimBoxFace", "Panel_tager_pn/Obj_offset_go/Obj_item01_go")]
public sealed partial class UIRewardItem : ItemBase
{
    const int NotReached = 266;

    [At("Sprite_image")] Sprite spriteImage;
    [At("Sprite_tip")] Label spriteTip;
    [At("Sprite_slider/Sprite_forground")] Sprite spriteForground;
    [At("Sprite_slider/Label_slider")] Label labelSlider;
    [At("Label_termDes")] Label labelTermDes;
    [At("Button_Receive")] SceneObject objButton;
    [At("Button_Receive/Label")] Label labelButton;

    InstanceIconItem? showIcon;
    JSCChapterRewardCfg? data;
    Vector3? placeOfImage;

    /// <summary>The chapter whose reward was asked for here; 0 for none.</summary>
    public uint Claimed { get; set; }

    public float X { get => mTransform!.LocalPosition.X; set => mTransform!.LocalPosition = mTransform.LocalPosition with { X = value }; }

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        showIcon = new InstanceIconItem(Icon_widget, IconType.Icon_goods);
        objButton.OnTap(Receive);
    }

    public void UpdateItem(JSCChapterRewardCfg goal)
    {
        if (goal != data) Claimed = 0;
        data = goal;
        spriteImage.SpriteName = goal.uiImage;
        if (placeOfImage == null) placeOfImage = spriteImage.Transform.LocalPosition;
        spriteImage.Transform.LocalPosition = placeOfImage.Value + JSUtil.GetVector3(goal.uiImage_pos);
        checkpointName_lb.Text = goal.termDes;
        var chapter = Levels.GetChapterUnit(goal.checkpoint_id);
        var (passed, all) = (chapter?.passCheckLen ?? 0, chapter?.checkLen ?? 0);
        spriteForground.FillAmount = all > 0 ? (float)passed / all : 0;
        labelSlider.Text = $"{passed}/{all}";
        if (ZORUR.GameDataMgr.boxRewardData.GetRewardBoxUnit((uint)goal.reward) is not { } box) return;

        JSUtil.SetButtonState(objButton, passed >= all && box.count == 0);
        labelButton.Text = Text(box.count > 0 ? Texts.Claimed : passed >= all ? Texts.Claim : NotReached);
        spriteTip.Text = box.cfg.rewardDes;
        if (box.Rewards is not [var first, ..]) return;
        labelTermDes.Text = CfgMgr.Instance.GetItemCfg((int)first.id)?.descrip ?? "";
        showIcon!.ShowGoods(first.id, first.num);
    }

    void Receive()
    {
        Claimed = (uint)data!.checkpoint_id;
        MsgLevel.Instance.ReqRewardCheckAimBox(Claimed);
    }
}

partial class FaceCenter
{
    public void OpenCheckAimBoxFace(JSCChapterRewardCfg? goal)
    {
        if (goal != null) Open(ref sceAimMdt, mdt => mdt.SetData(goal));
    }
}
