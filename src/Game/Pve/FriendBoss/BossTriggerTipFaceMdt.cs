namespace Bannerhall.Game;

[Template("UI/Boss/BossTriggerTipFace")]
public partial class BossTriggerTipUIPanel : PanelBase
{
    [At] public SceneObject Button_close_go, Button_goto_go;
    [At] public Label bossName_lb;
}

/// <summary>A boss was found: the player may go to it at once.</summary>
[Screen(PanelID.BossTriggerTipFace, Field = "bossTriggerTipMdt")]
public sealed partial class BossTriggerTipFaceMdt : MediatorBase<BossTriggerTipUIPanel>
{
    const int FoundSound = 257;

    public override void OnInit()
    {
        view.Button_close_go.OnTap(ZORUR.FaceCenter.CloseBossTriggerTipFace);
        view.Button_goto_go.OnTap(GoThere);
    }

    public override void OnOpen()
    {
        ZAD.SoundMgr.PlaySound(FoundSound);
        if (ZORUR.GameDataMgr.bossData.GetBossList() is [var boss, ..]) view.bossName_lb.Text = CfgMgr.Instance.GetMonstersCfg((int)boss.monsterID)?.name ?? "";
    }

    static void GoThere()
    {
        if (BossData.IsInCity) ZORUR.FaceCenter.OpenFriendBossFace();
        else
        {
            ZORUR.GameDataMgr.levelData.ExitToPanelID = PanelID.FriendBossFace;
            ZORUR.LevelMgr.ExitCheckPoint(isPauseExit: false);
        }
        ZORUR.FaceCenter.CloseBossTriggerTipFace();
    }
}

partial class FaceCenter
{
    public void OpenBossTriggerTipFace()
    {
        if (ZORUR.GameDataMgr.functionData.IsOpenFriendBoss()) Open(ref bossTriggerTipMdt);
    }
}
