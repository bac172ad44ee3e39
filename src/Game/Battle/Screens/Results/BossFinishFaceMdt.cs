using System.Globalization;
using static Bannerhall.Game.FinishPanelType;

namespace Bannerhall.Game;

[Template("UI/WinUI/BossFinishFace")]
public partial class BossFinishUIPanel : PanelBase
{
    [At] public SceneObject Button_Statistics_sp, Button_Rest_sp, Button_back_sp;
    [At("Obj_hurt_sum")] public SceneObject hurt_go;
    [At("Obj_exp")] public SceneObject exp_go;
    [At] public SceneObject Sprite_exp, Sprite_expBg, bg03, bg04;
    [At("BG/bg03/Label")] public Label bg03_txt;
    [At("BG/bg04/Label")] public Label bg04_txt;
}

/// <summary>How a fight against a boss went. Friends' bosses, devils, alliances and the top ten all end here.</summary>
[Screen(PanelID.BossFinishFace, Field = "bossFinishMdt")]
public sealed partial class BossFinishFaceMdt : ResultMdt<BossFinishUIPanel>
{
    const int Exp = 70239, Essence = 50122, Points = 1610, HasEnded = 1611, BossHasLeft = 1554, IsDead = 40318;

    FinishPanelType type;
    InstanceIconItem[] InsIcons = [], warRewards = [];

    protected override SceneObject[] Buttons => [view.Button_Statistics_sp, view.Button_Rest_sp, view.Button_back_sp];

    static LevelMgr Flow => ZORUR.LevelMgr;
    static BossData Bosses => ZORUR.GameDataMgr.bossData;
    static NpcMgr Enemies => NpcMgr.instance;

    /// <param name="isAsking">Has the battle report its end; the answer brings the rewards.</param>
    public void SetData(bool isAsking, FinishPanelType kind) => (IsReqCheckFinish, type) = (isAsking, kind);

    public override void OnInit()
    {
        InsIcons = Slots(view.reward_grd.Object);
        warRewards = Slots(view.zhenba_reward_grd.Object);
        view.Button_Statistics_sp.OnTap(static () => Screens.OpenHurtRecordFace());
        view.Button_Rest_sp.OnTap(FightAgain);
        view.Button_back_sp.OnTap(ResultRoutes.GoOn);

        static InstanceIconItem[] Slots(SceneObject places) =>
            [.. places.Transform.Children.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
    }

    public override void OnOpen()
    {
        Screens.CloseCombatFace();      // it stays after a fight that isn't won
        While(open: LevelMgr.ResultTold, UpdatePanel);
        While(open: MsgAllianceZhengba.AttackRewarded, UpdatePanel);
        view.Button_Statistics_sp.Active = view.Button_Rest_sp.Active = view.Button_back_sp.Active = true;
        view.buttons_grd.Reposition();
        foreach (var part in new[] { view.bg03, view.bg04 }) part.Active = false;
        foreach (var part in new[] { view.hurt_go, view.exp_go, view.reward_grd.Object, view.end_sp.Object }) part.Transform.LocalScale = Vector3.Zero;
        foreach (var slot in InsIcons.Concat(warRewards)) slot.mTransform!.Object.Active = false;
        Report();
    }

    void UpdatePanel()
    {
        var won = Flow.resFinishData ?? new();
        foreach (var part in new[] { view.Label_hurt_txt.Object, view.Sprite_exp_sp.Object, view.Sprite_exp, view.Sprite_expBg, view.Label_add_exp_txt.Object,
            view.Label_level_txt.Object, view.Button_Rest_sp })
            part.Active = Flow.Kind is not WarBattle;
        view.Label_level_txt.Text = Text(Texts.RivalLevel, Player.Level);
        view.Sprite_exp_sp.FillAmount = Player.UpExp == 0 ? 0 : (float)Player.Exp / Player.UpExp;
        view.Label_add_exp_txt.Text = $"{won.roleExp}";
        view.bg04_txt.Text = Text(Exp);
        view.exp_go.Active = won.roleExp > 0 || type is not (FriendBoss or ShiliBoss);
        view.end_sp.SpriteName = IsStruckDown ? "txt_tiaozhanshengli" : "txt_tiaozhanjieshu";
        switch (type)
        {
            case FriendBoss: ShowHurt(Enemies._BossConsumeHp, Bosses.GetBossUnit()?.maxHp ?? 0); break;
            case ShiliBoss: ShowHurt(Enemies._ShiliBossConsumeHp, ZORUR.GameDataMgr.shiliFubenData._curBoss?.bossMaxHp ?? 0); break;
            case ChallengeDevil:
                view.end_sp.SpriteName = "txt_tiaozhanshengli";      // who loses doesn't come here
                ShowItems(view.reward_grd, InsIcons, won.itemList);
                break;
            case UnionBoss:
                view.bg04_txt.Text = Text(Essence);
                view.Label_add_exp_txt.Text = $"{won.addCream}";
                OnlyOneLine();
                if (Levels.curMapID == UnionBossRules.ScoreStage) view.end_sp.SpriteName = won.addCream != 0 ? "txt_qiangduochenggong" : "txt_qiangduoshibai";
                break;
            case var _ when Flow.Kind is TopTenBattle: ShowTopTen(); break;
            case zhengba_building_boss:
                var isGuardian = Flow.Kind is WarGuardianBattle;
                if (!isGuardian) view.end_sp.SpriteName = "txt_zhandoushengli";
                // Players have no guardian's health, and supplies stand where others read their experience.
                view.Label_preHurt_txt.Object.Active = isGuardian;
                view.Label_preHurt_txt.Text = Text(BossHasLeft,
                    (Enemies.CurBossCOnsumeHpPer * 100).ToString("0.##", CultureInfo.InvariantCulture) + "%");
                view.Label_preHurt_txt.Transform.LocalPosition = view.zhenba_reward_grd.Transform.LocalPosition = Vector3.Zero;
                view.bg04_txt.Text = Text(Texts.Rewards);
                ShowItems(view.zhenba_reward_grd, warRewards, ZORUR.GameDataMgr.zhengbaManager.cur_reward_list);
                break;
        }
        PlayAni();
    }

    void ShowHurt(int hurt, float of)
    {
        view.Label_hurt_txt.Text = $"{(uint)hurt}";
        view.Label_preHurt_txt.Text = $"({JSUtil.GetPercent(of == 0 ? 0 : hurt / of, 2)})";
    }

    static void ShowItems(Grid grid, InstanceIconItem[] slots, List<Items> items)
    {
        foreach (var (slot, item) in slots.Zip(items))
        {
            slot.mTransform!.Object.Active = true;
            slot.ShowGoods(item.id, item.num);
        }
        grid.Reposition();
    }

    void ShowTopTen()
    {
        var isFinal = Flow.Kind is TopTenFinalBattle;
        view.bg04_txt.Text = isFinal ? "" : Text(Points);
        var contest = ZORUR.GameDataMgr.toptenManager;
        var isTooLate = isFinal && contest.is_win != Flow.IsWin;      // the opponent's own fight has decided, or their power
        view.Label_add_exp_txt.Text = isTooLate ? Text(HasEnded) : isFinal ? "" : contest.jifen_Change;
        view.exp_go.Active = !isFinal || isTooLate;
        OnlyOneLine();
        view.end_sp.SpriteName = contest.is_win ? "txt_zhandoushengli" : "txt_zhandoushibai";
    }

    /// <summary>There is one large number, and nothing to repeat.</summary>
    void OnlyOneLine()
    {
        view.Label_add_exp_txt.Transform.LocalPosition = new Vector3(-70, -3.7f, 0);
        view.Label_add_exp_txt.FontSize = 48;
        foreach (var part in new[] { view.hurt_go, view.Sprite_exp, view.Sprite_expBg, view.Label_level_txt.Object, view.Button_Rest_sp }) part.Active = false;
    }

    /// <summary>By this player's hand.</summary>
    bool IsStruckDown => type == FriendBoss && Enemies.bossIsKilled || type == ShiliBoss && Enemies.shiliBossIsKilled;

    /// <summary>It has just fallen, by this player's hand or another's.</summary>
    bool IsBossDead => IsStruckDown || type == FriendBoss && !Bosses.CanFightBoss()
        || type == ShiliBoss && ZORUR.GameDataMgr.shiliFubenData._curBoss is { state: ShiliBossUnit.Dead };

    void PlayAni()
    {
        JSUtil.SetButtonState(view.Button_Rest_sp, !IsBossDead, isActiveCollider: true);      // a tap tells why not
        After(1, () =>
        {
            view.bg03.Active = type is FriendBoss or ShiliBoss or ChallengeDevil;
            view.bg03_txt.Object.Active = type != ChallengeDevil;
            view.bg04.Active = type != ChallengeDevil && view.exp_go.Active;      // devils teach nothing
        });
        ResultReveal.Grow(view.end_sp.Object, 0.5f, 0.5f);
        JSUtil.GetMovePosition(view.bg03, 1, 0);
        JSUtil.GetMovePosition(view.bg04, 1, 0.5f);
        if (type == ChallengeDevil)
        {
            ResultReveal.Pop(view.reward_grd.Object, 2, After);
            view.Button_Statistics_sp.Active = view.Button_Rest_sp.Active = false;
        }
        else
        {
            ResultReveal.Pop(view.hurt_go, 2, After);
            ResultReveal.Pop(view.exp_go, 2.5f, After);
        }
        view.buttons_grd.Reposition();
        ShowButtons();
    }

    void FightAgain()
    {
        var boss = type switch
        {
            FriendBoss => Bosses.CurSeleteBossId,
            ShiliBoss => ZORUR.GameDataMgr.shiliFubenData._curBoss?.bossID.ToString(CultureInfo.InvariantCulture) ?? "",
            _ => null,
        };
        if (IsBossDead) Say(IsDead);
        else if (boss != null) Flow.EnterCheckPoint(Levels.curMapID, new() { bossID = boss });
    }
}
