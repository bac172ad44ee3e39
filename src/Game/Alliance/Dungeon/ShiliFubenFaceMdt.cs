using System.Globalization;

namespace Bannerhall.Game;

/// <summary>One boss of the dungeon at a time: how far the alliance and its rival are, who did most, and the way into the fight.</summary>
[Screen(PanelID.ShiliFubenFace)]
public sealed partial class ShiliFubenFaceMdt : MediatorBase<ShiliFubenUIPanel>
{
    const float CameraSize = 1.7f;
    const float BossSize = 0.8f;      // tall ones, too, keep their weapons in the picture
    const int FightsLeft = 40317, NoRival = 40339, DefeatOthersFirst = 40338, NoFightsLeft = 40337, AllAreDead = 3514, RulesText = 40629;
    const string Nobody = "--";

    InstanceIconItem[] rewards = [];
    (Label Name, Label Hurt)[] best = [];
    ShiliBossUnit? _curBoss;

    public override int needPanelNum => 2;

    static ShiliFubenData Data => ZORUR.GameDataMgr.shiliFubenData;
    static UIModelDisplayMgr Models => UIModelDisplayMgr.Instance;
    static int MostFights => ShiliFubenData.MostFights;

    public override void OnInit()
    {
        rewards = [.. new[] { view.RewardItem01_go, view.RewardItem02_go, view.RewardItem03_go,
            view.RewardItem04_go }.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
        best = [(view.FirstName_txt, view.FirstHurt_txt), (view.SecondName_txt, view.SecondHurt_txt), (view.ThirdName_txt, view.ThirdHurt_txt)];
        view.Enter_btn.OnTap(Enter);
        view.Charts_btn.OnTap(Screens.OpenShiliBossHurtChartsFace);
        view.buttonReward.OnTap(Screens.OpenShiliFubenInfoFace);
        view.buttonHelp.OnTap(static () => Screens.OpenHelpFace(Text(Texts.HelpTitle), Text(RulesText)));
        view.LeftArrow_btn.OnEachTap(GoLeft);
        view.RightArrow_btn.OnEachTap(() =>
        {
            if (!Data.ifRight || ZORUR.LevelMgr.IsLeaving) return;      // the battle that is on its way is against the boss on show
            Data.curIndex++;
            UpdatePanel();
        });
    }

    public override void OnOpen()
    {
        view.Obj_HurtTips_go.Active = false;
        view.BossShow_pn.Depth = view.depth + 1;
        view.BossShow_fbx.Bind(UIModelDisplayType.MDT_Heros);
        view.BossShow_pn.Object.Active = false;
        While(open: MsgShiLi.BossTold, UpdatePanel);
        While(open: MsgRequestManage.Renewed, static () => MsgShiLi.Instance.ReqBossFaceInfo(Data.curBossID));
        MsgShiLi.Instance.ReqBossFaceInfo(Data.curBossID);
        Models.SetCameraSize(CameraSize);
    }

    public override void OnClose()
    {
        view.BossShow_fbx.UnBind();
        Models.ResetCameraSize();
    }

    void GoLeft()
    {
        if (!Data.ifLeft || ZORUR.LevelMgr.IsLeaving) return;
        Data.curIndex--;
        if (Data._curBoss is { state: 0 or ShiliBossUnit.Unknown } boss) MsgShiLi.Instance.ReqBossFaceInfo((uint)boss.bossID);
        else UpdatePanel();
    }

    void UpdatePanel()
    {
        if ((_curBoss = Data._curBoss) is not { } boss) return;
        view.Obj_HurtTips_go.Active = view.BossShow_pn.Object.Active = true;
        ShowModel(boss);
        view.EnterNum_txt.Text = Text(FightsLeft, MostFights - (long)Data.challengeTimes, MostFights);
        for (var i = 0; i < rewards.Length; i++) ShowReward(rewards[i], boss.killRewards.ElementAtOrDefault(i));
        view.RightArrow_btn.Object.Active = Data.ifRight;
        view.LeftArrow_btn.Object.Active = Data.ifLeft;
        view.LabelNum.Text = (Data.curIndex + 1).ToString(CultureInfo.InvariantCulture);
        view.RuleInfo_txt.Text = Data.buffCfg?.showtext ?? "";

        view.MyselfUpName_txt.Text = boss.bossCfg.name;
        view.MyselfIcon_sp.SpriteName = boss.monsterCfg?.largeIcon ?? "";
        var isUntouched = boss is { bossHp: 0, hurtList.Count: 0 };
        view.MyselfBar_sp.FillAmount = isUntouched ? 1 : boss.bossHpPer;
        view.MyselfBar_txt.Text = isUntouched ? "100%" : boss.GetPerStr(boss.bossHp);
        ShowRival(boss);
        ShowHurt(boss);

        JSUtil.SetButtonState(view.Enter_btn.Object, Data.ifCurIndex && boss.state != ShiliBossUnit.Dead);
        // A boss that cannot be fought yet, or any more this week, says so when it is tapped.
        if (view.Enter_btn.Object.Get<BoxCollider>() is { } box) box.Enabled = Data.ifCurIndex || boss.state == ShiliBossUnit.Unknown;
    }

    void ShowRival(ShiliBossUnit boss)
    {
        var hasRival = boss.pkUnionName != "";
        view.OppositeIcon_sp.SpriteName = boss.pkUnionBanner;
        view.OppositeBar_sp.FillAmount = boss.PKbossHpPer;
        view.OppositeBar_txt.Text = boss.GetPerStr(boss.pkUnionHp);
        view.OppositeBar_txt.Object.Active = view.OppositeBG_go.Active = hasRival;
        view.OppositeName_txt.Text = boss.state == ShiliBossUnit.Unknown ? "" : hasRival ? boss.pkUnionName : Text(NoRival);
        var grey = new Color(0.5f, 0.5f, 0.5f);
        (view.OppositeName_txt.GradientTop, view.OppositeName_txt.GradientBottom) = Data.ifCurIndex ? (new Color(1, 0.92f, 0.016f), Color.Green) : (grey, grey);
        view.OppositeIcon_sp.Color = Data.ifCurIndex ? Color.White : grey;
    }

    void ShowHurt(ShiliBossUnit boss)
    {
        for (var i = 0; i < best.Length; i++)
        {
            var member = boss.hurtList.ElementAtOrDefault(i);
            best[i].Name.Text = member == null ? Nobody : member.roleName;
            best[i].Hurt.Text = member == null ? Nobody : boss.GetPerStr(member.hurtValue);
        }
        var own = boss.Myself;
        var hasHit = boss.hurtList.Count > 0 && own.hurtValue != 0;
        view.Myselfrang_txt.Text = hasHit ? own.ranking.ToString(CultureInfo.InvariantCulture) : Nobody;
        view.MyselfHurt_txt.Text = hasHit ? $"{boss.GetPerStr(own.hurtValue)}({own.hurtValue})" : Nobody;
    }

    void ShowModel(ShiliBossUnit boss)
    {
        if (boss.monsterCfg is not { } row) return;
        Models.AttachObject(UIModelDisplayType.MDT_Heros, boss.monterID, () =>
        {
            if (_curBoss != boss) return;
            var (place, turn) = (JSUtil.GetVector3(row.offsetPos), JSUtil.GetVector3(row.offsetRob));
            Models.SetTransform(place.X, place.Y, place.Z, turn.X, turn.Y, turn.Z, UIModelDisplayType.MDT_Heros, row.id, BossSize);
            Models.ChangeGaoliangShader(UIModelDisplayType.MDT_Heros, row.id, false);
            Models.PlayMonsterAniamtion(UIModelDisplayType.MDT_Heros, row.id, AniType.showidle);
            Models.RelationSpin(view.BossShow_fbx, UIModelDisplayType.MDT_Heros, row.id);
        }, isHero: false);
    }

    internal static void ShowReward(InstanceIconItem slot, PropUnit? reward)
    {
        slot.mTransform!.Object.Active = reward != null;
        if (reward == null) return;
        slot.ShowGoods(reward.id, reward.num);
    }

    void Enter()
    {
        if (!Data.ifCurIndex) Say(DefeatOthersFirst);
        else if (_curBoss is { state: ShiliBossUnit.Dead }) FloatTextMgr.Show(CfgMgr.Instance.GetFloatTextCfg(AllAreDead)?.file ?? "");
        else if (Data.challengeTimes >= MostFights) Say(NoFightsLeft);
        else if (_curBoss is { } boss)
        {
            var id = boss.bossID.ToString(CultureInfo.InvariantCulture);
            ZORUR.GameDataMgr.bossData.CurSeleteBossId = id;
            ZORUR.LevelMgr.EnterCheckPoint(boss.CheckpointId, new() { bossID = id });
        }
    }
}

[Template("UI/Union/ShiliFubenFace")]
public partial class ShiliFubenUIPanel : PanelBase
{
    [At("Obj_HurtTips_go/ButtonRule")] public Button buttonHelp;
    [At("Obj_HurtTips_go/ButtonReward")] public Button buttonReward;
}
