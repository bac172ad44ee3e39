namespace Bannerhall.Game;

[Template("UI/FriendBossUI/BossTriggerTipFace")]
public partial class BossTriggerTipUIPanel : PanelBase;

/// <summary>A boss was found: the player may go to it at once.</summary>
[Screen(PanelID.BossTriggerTipFace, Field = "bossTriggerTipMdt")]
public sealed partial class BossTriggerTipFaceMdt : MediatorBase<BossTriggerTipUIPanel>
{
    const int FoundSound = 257;

    BossUnit? found;

    public void SetData(BossUnit found) => this.found = found;

    public override void OnInit()
    {
        view.Button_close_go.OnTap(Screens.CloseBossTriggerTipFace);
        view.Button_goto_go.OnTap(GoThere);
    }

    public override void OnOpen()
    {
        ZAD.SoundMgr.PlaySound(FoundSound);
        view.bossName_lb.Text = CfgMgr.Instance.GetMonstersCfg((int)(found?.monsterID ?? 0))?.name ?? "";
    }

    void GoThere()
    {
        if (found != null) ZORUR.GameDataMgr.bossData.CurSeleteBossId = found.bossId;
        if (BossData.IsInCity)
        {
            Levels.StayInCity();
            Screens.OpenFriendBossFace();
        }
        else
        {
            Levels.ExitToPanelID = PanelID.FriendBossFace;
            ZORUR.LevelMgr.ExitCheckPoint(isPauseExit: false);
        }
        Screens.CloseBossTriggerTipFace();
    }
}

partial class FaceCenter
{
    public void OpenBossTriggerTipFace(BossUnit found)
    {
        if (IsOpen(Function.FriendBosses)) Open(ref bossTriggerTipMdt, mdt => mdt.SetData(found));
    }
}
