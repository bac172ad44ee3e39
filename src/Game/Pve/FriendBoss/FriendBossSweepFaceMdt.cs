using System.Globalization;

namespace Bannerhall.Game;

[Template("UI/FriendBossUI/FriendBossSweepFace")]
public partial class FriendBossSweepUIPanel : PanelBase
{
    [At] public Sprite Button_once_go;
}

/// <summary>What sweeps have done to a boss, the latest last.</summary>
[Screen(PanelID.FriendBossSweepFace)]
public sealed partial class FriendBossSweepFaceMdt : MediatorBase<FriendBossSweepUIPanel>
{
    const double CD = 0.5;      // seconds between two sweeps
    const int MostShown = 100;

    readonly List<BossSweepUnit> bossDataList = [];
    ListRows<FBSweepItem>? rows;
    string curBossId = "";
    double curTime;

    public override int needPanelNum => 2;

    public void SetData(BossSweepUnit swept)
    {
        curBossId = swept.bossId;
        bossDataList.Add(swept);
    }

    public override void OnInit()
    {
        rows = new(view.Wrap_list_warp, view.SweepItem_go, (row, i) => row.Show(i + 1, bossDataList[i]));
        view.Button_close_go.OnTap(Screens.CloseFriendBossSweepFace);
        view.Button_ok_go.OnTap(Screens.CloseFriendBossSweepFace);
        view.Button_once_go.OnTap(SweepAgain);
    }

    public override void OnOpen()
    {
        view.Panel_sweep_pn.Depth = view.depth + 1;
        curTime = 0;
        While(open: MsgBoss.EV_BOSS_SWEEP, ResFriendBossSweep);
        UpdatePanel();
    }

    void UpdatePanel()
    {
        rows!.Show(bossDataList.Count);
        if (view.Panel_sweep_pn.Get<ScrollView>() is { Overflows: true } scroll) scroll.ResetToEnd();
        if (bossDataList.Count > 0) JSUtil.SetButtonState(view.Button_once_go.Object, bossDataList[^1].surpHp != 0);
    }

    void SweepAgain()
    {
        if (curTime > ZAD.TimeMgr.serverTime - CD) return;
        if (ZORUR.GameDataMgr.bossData.GetBossUnit(curBossId) is not { cfg: { } row })
        {
            Say(Texts.BossIsGone);
            return;
        }
        if (!ZORUR.LevelMgr.CanEnterCP_action(Levels.GetCheckPointUnit((uint)row.CheckpointId), 1, isFloat: true)) return;
        MsgBoss.Instance.ReqSweepBoss(curBossId);
        curTime = ZAD.TimeMgr.serverTime;
    }

    void ResFriendBossSweep(BossSweepUnit swept)
    {
        if (bossDataList.Count == MostShown) bossDataList.Clear();
        bossDataList.Add(swept);
        UpdatePanel();
    }

    public override void OnClose() => bossDataList.Clear();
}

    /// <summary>One sweep.</summary>
    [Template("UI/FriendBossUI/FriendBossSweepFace", "SweepItem_go")]
    public sealed partial class FBSweepItem : ItemBase
    {
        const int Number = 3639;

        [At] Label Label_tile, Label_exp, Label_hp, Label_hurt;
        [At] SceneObject Obj_killSign;

        public void Show(int number, BossSweepUnit swept)
        {
            Label_tile.Text = Text(Number, number);
            Label_exp.Text = swept.rewardExp.ToString(CultureInfo.InvariantCulture);
            Label_hp.Text = JSUtil.GetPercent(swept.maxHp == 0 ? 0 : (float)swept.surpHp / swept.maxHp, 1);
            Label_hurt.Text = swept.hurt.ToString(CultureInfo.InvariantCulture);
            Obj_killSign.Active = swept.surpHp == 0;
        }
    }
