namespace Bannerhall.Game;

[Template("UI/DailyDekaronUI/DailyFinishFace")]
public partial class DailyFinishUIPanel : PanelBase
{
    [At] public SceneObject bg03, success_sp, Sprite_copper_sp;
}

/// <summary>A daily challenge is won: what it brought.</summary>
[Screen(PanelID.DailyFinishFace, Field = "dailyFinishMdt")]
public sealed partial class DailyFinishFaceMdt : ResultMdt<DailyFinishUIPanel>
{
    const int WavesSeen = 3037, HealthTaken = 3038;
    const float Appears = 0.2f, CopperRolls = 0.4f, GridScale = 0.9f;

    InstanceIconItem[] iconList = [];

    protected override SceneObject[] Buttons => [view.Button_hurt_go, view.Button_back_go];

    public override int needPanelNum => 1;

    /// <param name="isAsking">Has the battle report its end; the answer brings the rewards.</param>
    public void SetData(bool isAsking) => IsReqCheckFinish = isAsking;

    public override void OnInit()
    {
        iconList = [.. view.Grid_grd.Transform.Children.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
        view.Button_back_go.OnTap(Levels.ExitCheckPoint);
        view.Button_hurt_go.OnTap(static () => Screens.OpenHurtRecordFace());
    }

    public override void OnOpen()
    {
        While(open: LevelMgr.ResultTold, UpdatePanel);
        view.Obj_copper_double_go.Active = Levels.IsOpenDoubleRewardByCurCheck();
        view.Sprite_copper_sp.Active = ZORUR.LevelMgr.functionType == FunctionType.CBT_daily_copper;
        ShowEnd();
        view.bg03.Active = false;
        foreach (var part in new[] { view.success_sp, view.Sprite_copper_sp, view.Grid_grd.Object }) part.Transform.LocalScale = Vector3.Zero;
        foreach (var slot in iconList) slot.mTransform!.Object.Active = false;
        Report();
    }

    /// <summary>It is a victory when nobody is left to fight. Otherwise it has ended, and one reads how far the squad came.</summary>
    void ShowEnd()
    {
        if (GameMgr.instance.Alive() is not { } battle) return;
        var enemies = NpcMgr.instance;
        var isCopper = battle.functionType == FunctionType.CBT_daily_copper;
        var isWon = isCopper ? enemies.IsLastDailyWaveBeaten : enemies.BossConsumeHpPer >= 1;
        view.success_sp.Get<Sprite>()!.SpriteName = isWon ? "txt_tiaozhanshengli" : "txt_tiaozhanjieshu";
        view.done_txt.Text = isWon ? ""
            : isCopper ? Text(WavesSeen, enemies.curRound + 1, NpcMgr.LastDailyWave + 1) : Text(HealthTaken, (int)(enemies.BossConsumeHpPer * 100));
    }

    void UpdatePanel()
    {
        var isDouble = Levels.IsOpenDoubleRewardByCurCheck();
        if (ZORUR.LevelMgr.resFinishData is { } won)
        {
            foreach (var (slot, item) in iconList.Zip(won.itemList))
            {
                slot.mTransform!.Object.Active = true;
                slot.SetIconType(item.id, _ =>
                {
                    slot.GoodsIcon!.SetGoodNum(isDouble ? item.num >> 1 : item.num);
                    slot.GoodsIcon.SetDoubleActive(isDouble, isDouble);
                    slot.GoodsIcon.SetTipsFace(true);
                });
            }
            view.Label_copper_txt.Text = "0";
            // alone on the plate
            if (won.itemList.Count == 0)
                view.Sprite_copper_sp.Transform.LocalPosition =
                    view.Sprite_copper_sp.Transform.LocalPosition with { Y = view.Grid_grd.Transform.LocalPosition.Y };
            After(won.itemList.Count * Appears + Appears, () => RollCopper(isDouble ? won.addCopper / 2 : won.addCopper));
        }
        view.Grid_grd.Reposition();
        PlayAni();
    }

    void RollCopper(uint copper)
    {
        if (view.Sprite_copper_sp.Active) view.Label_copper_txt.Object.GetOrAdd<RollNumber>().MoveTo(CopperRolls, 0, copper);
    }

    void PlayAni()
    {
        After(1, () => view.bg03.Active = true);
        ResultReveal.Grow(view.success_sp, 0.5f, 0.5f);
        JSUtil.GetMovePosition(view.bg03, 1, 0);
        ResultReveal.Pop(view.Sprite_copper_sp, 2, After);
        ResultReveal.Pop(view.Grid_grd.Object, 2, After, () => view.Grid_grd.Transform.LocalScale = new Vector3(GridScale));
        ShowButtons();
    }
}
