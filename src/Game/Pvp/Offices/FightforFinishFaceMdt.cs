namespace Bannerhall.Game;

/// <summary>A won fight for an office: experience and salary.</summary>
[Screen(PanelID.FightforFinishFace, Field = "fightforFinishMdt")]
public sealed partial class FightforFinishFaceMdt : ResultMdt<FightforFinishUIPanel>
{
    const int Opens = 246, Pays = 248;

    InstanceIconItem? InsIcon_inicon;

    protected override SceneObject[] Buttons => [view.Button_back_sp.Object];

    /// <param name="isAsking">The server has not heard of the battle's end yet.</param>
    public void SetData(bool isAsking) => IsReqCheckFinish = isAsking;

    public override void OnInit()
    {
        InsIcon_inicon = new(view.InsIcon_inicon, IconType.Icon_goods);
        view.Button_back_sp.OnTap(static () => ZORUR.LevelMgr.ExitCheckPoint(isPauseExit: false));
    }

    public override void OnOpen()
    {
        While(open: LevelMgr.ResultTold, UpdatePanel);
        ZAD.SoundMgr.PlaySound(Opens);
        if (Report()) view.bg03.Object.Active = view.bg04.Object.Active = view.Obj_uiData_go.Active = false;
    }

    void UpdatePanel()
    {
        var won = ZORUR.LevelMgr.resFinishData;
        view.Label_level_txt.Text = Text(Texts.RivalLevel, Player.Level);
        view.Label_preExp_txt.Text = $"{won?.roleExp}";
        (view.Label_player01_txt.Text, view.Label_player02_txt.Text) = (Player.Name,
            ZORUR.GameDataMgr.fightforData.seletePlayer?.name ?? "");
        if (won?.itemList is [var first, ..])
        {
            InsIcon_inicon!.SetIconType(first.id, null);
            ZAD.SoundMgr.PlaySound(Pays);
            view.Label_salary_txt.Text = $"+{first.num}";
        }
        view.Label_late_txt.Object.Active = ZORUR.GameDataMgr.fightforData.WasTooLate;
        view.Obj_uiData_go.Active = true;
        PlayAni();
    }

    void PlayAni()
    {
        ResultReveal.Grow(view.success_sp.Object, 0.5f, 0.5f);
        After(1, () => view.bg03.Object.Active = view.bg04.Object.Active = true);
        JSUtil.GetMovePosition(view.bg03.Object, 1, 0);
        JSUtil.GetMovePosition(view.bg04.Object, 1, 0.5f);
        ResultReveal.Pop(view.exp_go, 2, After);
        ResultReveal.Pop(view.salary_go, 2.5f, After, to: 0.9f);
        ShowButtons();
    }
}

[Template("UI/Contests/FightforFinishFace")]
public sealed partial class FightforFinishUIPanel : PanelBase;
