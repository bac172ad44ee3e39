namespace Bannerhall.Game;

/// <summary>Asks the main city for a bubble: its texts by their first and last row, and its kind. There is one of each kind.</summary>
public sealed class FucMainBubbleTip(int tipId_start, int tipId_end, int mainIconType)
{
    public const int Hint = 1, SoulBox = 2;

    public readonly int tipId_start = tipId_start, tipId_end = tipId_end, mainIconType = mainIconType;
}

/// <summary>A speech bubble beside a button, which comes and goes by its own clock.</summary>
[Template(PATH)]
public sealed partial class MainBubbleTip : ItemBase, IZUpdate
{
    public const string PATH = "UI/MainUI/MainBubbleTip";

    enum Stage { WaitingOnce = -1, Waiting, Shown, Hidden }

    const float showTime = 6, space = 14;

    [At("Obj_targe")] public TweenScale tweenScale;
    [At("Obj_targe")] public TweenAlpha tweenAlpha;
    [At("Obj_targe/Sprite_bubbleTip")] public Sprite spriteBg;
    [At("Obj_targe/Sprite_bubbleTip/Label_bubbleTip")] public Label labelFile;

    float startShowTime = 10;
    double curTime;
    bool isPlay;
    Stage stage;

    static double Now => RunningGame.Current.Clock.Time;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        viewGO.Active = true;
        tweenScale.Transform.LocalScale = Vector3.Zero;
    }

    public void OpenBubbleTip(FucMainBubbleTip tip)
    {
        AllUpdate.AddUpdate(this);
        var row = CfgMgr.Instance.GetGuideTipCfg(Choose(tip));
        labelFile.Text = row?.file ?? "";
        mTransform!.LocalPosition = new Vector3(row?.pos_x ?? 0, row?.pos_y ?? 0, 0);
        spriteBg.Transform.LocalEuler = labelFile.Transform.LocalEuler = new Vector3(row?.rot_x ?? 0, row?.rot_y ?? 0, 0);
        (curTime, isPlay) = (Now, true);
    }

    public void ZUpdate()
    {
        if (!isPlay) return;
        var waited = Now - curTime;
        switch (stage)
        {
            case Stage.Shown when waited >= startShowTime + showTime: Turn(Stage.Hidden); break;
            case Stage.Hidden when waited >= startShowTime + showTime + space:
                curTime = Now - startShowTime;
                Turn(Stage.Shown);
                break;
            case Stage.Waiting when waited >= startShowTime: Turn(Stage.Shown); break;
            case Stage.WaitingOnce when waited >= startShowTime:
                isPlay = false;      // stays from now on
                Turn(Stage.Shown);
                break;
        }
    }

    public void CloseBubbleTip()
    {
        AllUpdate.RemoveUpdate(this);
        isPlay = false;
        Play(isShown: false);
    }

    public override void OnDestroy()
    {
        AllUpdate.RemoveUpdate(this);
        base.OnDestroy();
        WidgetBinder.Forget(this);
    }

    int Choose(FucMainBubbleTip tip)
    {
        switch (tip.mainIconType)
        {
            case FucMainBubbleTip.SoulBox:
                (startShowTime, stage) = (1, Stage.Waiting);
                return tip.tipId_start;
            case FucMainBubbleTip.Hint:
                (startShowTime, stage) = (10, Stage.WaitingOnce);
                return HasUnclaimedBox ? tip.tipId_start : RunningGame.Current.Random.Range(tip.tipId_start + 1, tip.tipId_end + 1);
            default:
                EDebug.Debug($"主界面冒泡文字提示--没有类型为[{tip.mainIconType}]的表现");
                return 0;
        }
    }

    static bool HasUnclaimedBox => ZORUR.GameDataMgr.boxRewardData is var boxes
        && (boxes.IsHaveUnReceiveBox(BoxUIType.bt_check) || boxes.IsHaveUnReceiveBox(BoxUIType.bt_check_jindu) || boxes.IsHaveUnReceiveBox(BoxUIType.bt_star));

    void Turn(Stage to)
    {
        stage = to;
        Play(isShown: to == Stage.Shown);
    }

    void Play(bool isShown)
    {
        foreach (var tween in (ReadOnlySpan<Tween>)[tweenScale, tweenAlpha])
        {
            if (isShown) tween.PlayForward();
            else tween.PlayReverse();
        }
    }
}
