namespace Bannerhall.Game;

[Template("UI/Boss/CrossWorldBossFinish")]
public partial class CrossWorldBossFinishPanel : PanelBase;

/// <summary>A fight against the boss of all servers is over: what it did, and who struck the last blow if somebody has.</summary>
[Screen(PanelID.CrossWorldBossFinish, "CrossWorldResult")]
public sealed partial class CrossWorldBossFinishMdt : MediatorBase<CrossWorldBossFinishPanel>
{
    const int OwnBlow = 60441, OtherBlow = 60442;

    static CrossWorldBossData Boss => ZORUR.GameDataMgr.crossWorldBossData;

    public override void OnInit()
    {
        view.buttonInfo.OnTap(static () => Screens.OpenHurtRecordFace());
        view.buttonBack.OnTap(static () =>
        {
            Levels.ExitToPanelID = PanelID.CrossWorldBoss;
            Levels.ExitCheckPoint();
        });
    }

    public override void OnOpen()
    {
        Screens.CloseCombatFace();
        While(open: MsgCrossWorldBoss.EV_CROSS_WORLD_BOSS_KILL, Refresh);
        Refresh();
    }

    void Refresh()
    {
        (view.spriteTitle.SpriteName, view.labelKillInfo.Text) = Boss switch
        {
            { IsBossKilled: false } => ("txt_tiaozhanjieshu", ""),
            { IsOtherKiller: false } => ("txt_chenggongjisha", Text(OwnBlow)),
            _ => ("txt_bossyijisha", Text(OtherBlow, Boss.killerUnion, Boss.killerName)),
        };
        view.spriteTitle.SizeToPicture();
        view.bg1.Object.Active = Boss.IsBossKilled;
        view.labelHurt.Text = $"{Player.GetHeroUnitList_fighting4().Sum(static hero => hero.hurt):0}";
    }
}
