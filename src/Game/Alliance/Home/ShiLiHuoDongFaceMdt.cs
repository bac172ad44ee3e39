namespace Bannerhall.Game;

/// <summary>What the members of an alliance do together, one entry each.</summary>
[Screen(PanelID.ShiLiHuoDongFace, "ShiLiHuoDong", Field = "shiLiHuoDongFace")]
public sealed partial class ShiLiHuoDongFaceMdt : MediatorBase<ShiLiHuoDongUIPanel>, IZUpdate
{
    const int BossClosed = 60447, BossHours = 60360, WorldBossHours = 60444;
    static readonly int[] worldBossPhases = [60445, 50849, 50850, 60446];

    public override int needPanelNum => 1;

    static CrossWorldBossData OtherBoss => ZORUR.GameDataMgr.crossWorldBossData;

    public override void OnInit()
    {
        view.woYaoVeriVe_go.OnTap(static () =>
        {
            if (IsOpen(Function.AllianceDice, isTip: true)) Screens.OpenYaoshaiziFace();
        });
        view.shiLiHongBao_go.OnTap(static () =>
        {
            if (IsOpen(Function.AllianceRedPackets, isTip: true)) Screens.OpenShiLiHongBao();
        });
        view.unionHelp_go.OnTap(static () =>
        {
            if (IsOpen(Function.AllianceHelp)) Screens.OpenUnionHelpFace();
        });
        view.unionBoss_go.OnTap(static () =>
        {
            if (!IsOpen(Function.AllianceBoss, isTip: true)) return;
            if (BossTimes.HourWithin(-60, 40) != null) Screens.OpenUnionBossFace();
            else Say(BossHours, UnionBossRules.Hours[0], UnionBossRules.Hours[1]);
        });
        view.worldBoss_go.OnTap(static () =>
        {
            if (!IsOpen(Function.WorldBoss, isTip: true)) return;
            if (OtherBoss.isOpen) Screens.OpenCrossWorldBoss();
            else Say(WorldBossHours);
        });
    }

    public override void OnOpen()
    {
        UpdateWhileOpen(this);
        view.woYaoVeriVe_go.Active = !IsClosed(Function.AllianceDice);
        view.shiLiHongBao_go.Active = !IsClosed(Function.RedPackets);
        view.unionHelp_go.Active = !IsClosed(Function.AllianceHelp) && IsOpen(Function.AllianceHelp);
        view.Grid.Reposition();
        foreach (var entry in new[] { view.unionHelp_go, view.shiLiHongBao_go, view.qiTaNeiRong_go })
            entry.Get<TweenRotation>()?.Restart();
        While(open: MsgRequestManage.Renewed, AskForRolls);
        AskForRolls();
    }

    /// <summary>Only the dice themselves know how many rolls of today are left.</summary>
    static void AskForRolls()
    {
        if (IsOpen(Function.AllianceDice)) ZORUR.LoadingWhirlMgr.AskQuietly(MsgYaoshaizi.Instance.ReqYaoshaiziInfo);
    }

    /// <summary>Dice and red packets are used up in windows over this screen.</summary>
    void ShowRedPoints()
    {
        var (data, player) = (ZORUR.GameDataMgr.shiLiData, Player);
        view.shiLiHongBaoNp_go.Active = ZORUR.GameDataMgr.shiLiHongBaoData.GetRedBagHint();
        view.woYaoVeriVeNp_go.Active = data.GetRoleRollHint();
        view.unionHelpNp_go.Active = data.GetUnionHelp();
        view.unionBossNp_go.Active = ZORUR.GameDataMgr.UnionBossData.IsUnionBossFuncShow() && player.Unionlv != 0
            && CfgMgr.Instance.GetUnionUpgradeCfg((int)player.Unionlv)?.isOpenWorldBoss == 1;
        view.worldBossNp_go.Active = OtherBoss.isOpen;
    }

    public void ZUpdate()
    {
        ShowRedPoints();
        if (IsClosed(Function.AllianceBoss)) return;
        view.unionBossTime_txt.Text = BossTimes.HourWithin(-60, 10) is not { } hour ? Text(BossClosed, UnionBossRules.Hours[0], UnionBossRules.Hours[1])
            : JSUtil.isOverTime_H_M_S(hour, 0, 0) ? Text(Texts.TimeLeft, Left(hour, 10))
            : Text(Texts.BossComesIn) + Left(hour, 0);
        var phase = (int)OtherBoss.state;
        if (phase < 0 || phase >= worldBossPhases.Length) return;
        var left = phase is 1 or 2 ? JSUtil.GetTime((int)(OtherBoss.time - ZAD.TimeMgr.serverTime)) : "";
        view.worldBossTime_txt.Text = Text(worldBossPhases[phase]) + left;

        static string Left(int hour, int minute) => JSUtil.FormatStrTime(JSUtil.GetTimeDiffer(hour, minute, 0));
    }
}

[Template("UI/Union/ShiLiHuoDongFace")]
public partial class ShiLiHuoDongUIPanel : PanelBase;
