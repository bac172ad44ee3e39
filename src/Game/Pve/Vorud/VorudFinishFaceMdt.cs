namespace Bannerhall.Game;

[Template("UI/Trials/VorudFinishFace")]
public partial class VorudFinishUIPanel : PanelBase
{
    [At] public SceneObject bg03, bg04, successTip_bg, place;
}

/// <summary>The elements' trial is won: how fast, and what it brought.</summary>
[Screen(PanelID.VorudFinishFace)]
public sealed partial class VorudFinishFaceMdt : ResultMdt<VorudFinishUIPanel>
{
    const int TimeTaken = 407, PopSound = 248;

    RewardIcons iconList = null!;

    protected override SceneObject[] Buttons => [view.Button_back_go, view.Button_hurt_go];

    /// <param name="isAsking">Has the battle report its end; the answer brings the rewards.</param>
    public void SetData(bool isAsking) => IsReqCheckFinish = isAsking;

    public override void OnInit()
    {
        iconList = new(view.Grid_grd, view.place, view.reward_pn);
        view.Button_back_go.OnTap(Levels.ExitCheckPoint);
        view.Button_hurt_go.OnTap(static () => Screens.OpenHurtRecordFace());
    }

    public override void OnOpen()
    {
        While(open: LevelMgr.ResultTold, UpdatePanel);
        foreach (var part in new[] { view.bg03, view.bg04, view.Sprite_copper_go }) part.Active = false;
        foreach (var part in new[] { view.successTip_bg, view.Grid_grd.Object, view.Grid_reward_grd.Object }) part.Transform.LocalScale = Vector3.Zero;
        view.reward_pn.Depth = view.depth + 1;
        iconList.Show([]);
        view.Label_time_txt.Text = "";
        Report();
    }

    void UpdatePanel()
    {
        After(1.7f, ShowTime);
        After(2.3f, RollCopper);
        var won = ZORUR.LevelMgr.resFinishData?.itemList ?? [];
        var shown = 0;
        iconList.Show(won, icon =>
        {
            var later = 1 + 0.1f * shown++;
            SpinIn(icon.mTransform!.Object, later);
            After(later, static () => ZAD.SoundMgr.PlaySound(PopSound));
        });
        Play();
    }

    /// <summary>Grows and turns once.</summary>
    static void SpinIn(SceneObject icon, float after)
    {
        const float seconds = 0.1f;
        JSUtil.MoveScale(icon, Vector3.Zero, Vector3.One, seconds, after);
        var spin = icon.GetOrAdd<TweenRotation>();
        (spin.To, spin.Duration, spin.Delay) = (new Vector3(0, 0, 360), seconds, after);
        spin.Restart();
    }

    void Play()
    {
        ResultReveal.Grow(view.successTip_bg, 0.5f, 0.5f);
        JSUtil.GetMovePosition(view.bg03, 1, 0);
        JSUtil.GetMovePosition(view.bg04, 1, 0.5f);
        After(1, () => view.bg03.Active = view.bg04.Active = true);
        foreach (var grid in new[] { view.Grid_grd.Object, view.Grid_reward_grd.Object }) ResultReveal.Pop(grid, 2, After);
        ShowButtons();
    }

    void ShowTime()
    {
        if (GameMgr.instance.Alive() is not { } battle) return;
        var taken = (int)(battle.maxTime - battle.time);
        view.Label_time_txt.Object.GetOrAdd<LabelWriteEffect>().Play(Text(TimeTaken, taken / 60, taken % 60), 0.02f);
    }

    void RollCopper()
    {
        view.Label_copper_txt.Text = "0";
        view.Sprite_copper_go.Active = true;
        if (ZORUR.LevelMgr.resFinishData is { } won) view.Label_copper_txt.Object.GetOrAdd<RollNumber>().MoveTo(0.4f, 0, won.addCopper);
        view.Grid_reward_grd.Reposition();
    }
}
