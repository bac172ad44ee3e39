using static Bannerhall.Game.MsgYaoshaizi;

namespace Bannerhall.Game;

[Template("UI/Draws/YaoshaiziFace")]
public partial class YaoshaiziUIPanel : PanelBase;

/// <summary>Six dice. The sixes count, and the others may be rolled again.</summary>
[Screen(PanelID.YaoshaiziFace, "YaoshaiziFace", Field = "yaoshaiziFaceMdt")]
public sealed partial class YaoshaiziMdtFace : MediatorBase<YaoshaiziUIPanel>
{
    const string YAOSHAIZI_JUMP_SPEED_KEY = nameof(YAOSHAIZI_JUMP_SPEED_KEY), Lock = "LS_YAOSHAIZI";
    const int CHANGE_ROLL_ID = 10001, MostPriced = 100;
    const int Best = 3306, NoRollsLeft = 3310, AskForGold = 3311;
    const int Usual = 1, Fast = 5;
    const int RollSound = 243;

    static readonly Vector3 _reward_pos_start = new(-120, -360, 0), _reward_way = new(200, 0, 0);

    readonly List<InstanceIconItem> _rewardList = [];
    readonly FreeAtFirst reroll = new(AskForGold);      // low VIP levels have none for free
    ShaiziMgr? _shaiziMgr;
    UnionBestData ub = new();
    RoleRollData? roll;
    int _openJumpSpeed = Usual;

    public override int needPanelNum => 1;

    static JSCVipCfg? Vip => ZORUR.GameDataMgr.vipData.GetVipUnit(Player.VipLevel)?.cfg;
    bool isUsedUp => roll!.freeChangeNum >= (Vip?.rollchangechance ?? 0L);

    int openJumpSpeed
    {
        get => _openJumpSpeed;
        set
        {
            _openJumpSpeed = value;
            view.Sprite_seleteJump_sp.Object.Active = value > Usual;
        }
    }

    public override void OnInit()
    {
        _shaiziMgr = Row<ShaiziMgr>(view.Obj_center_go);
        view.Button_yaoshaizi_btn.OnTap(OnYaoshaizi);
        view.Button_zhuanyun_btn.OnTapOnce(OnZhuanyun);
        view.Button_ok_btn.OnTap(MsgYaoshaizi.Instance.ReqRewards);
        view.Button_help_go.OnTap(static () => Screens.OpenVipFace(VipFaceMdt.Privileges, false, 0));
        view.Button_jump_go.OnTap(() => StoredSettings.Set(YAOSHAIZI_JUMP_SPEED_KEY, openJumpSpeed = openJumpSpeed < 2 ? Fast : Usual));
        view.close_sp.OnTap(Screens.CloseYaoshaiziFace);
    }

    public override void OnOpen()
    {
        openJumpSpeed = StoredSettings.GetInt(YAOSHAIZI_JUMP_SPEED_KEY, Usual);
        view.Obj_down_go.Active = false;
        While(open: MsgYaoshaizi.Told, (best, own) =>
        {
            (ub, roll) = (best, own);
            _shaiziMgr!.Rolls = roll.Rolls;
            if (roll.rollResult != Response12217.RoleRollData.Nothing) _shaiziMgr.Lay(roll.rollResult);
            UpdatePanel();
        });
        While(open: MsgYaoshaizi.Rolled, ResYaoshaizi);
        While(open: MsgYaoshaizi.Rerolled, ResZhuanyun);
        While(open: MsgYaoshaizi.Rewarded, MsgYaoshaizi.Instance.ReqYaoshaiziInfo);
        While(open: MsgRequestManage.Renewed, MsgYaoshaizi.Instance.ReqYaoshaiziInfo);
        MsgYaoshaizi.Instance.ReqYaoshaiziInfo();
    }

    public override void OnClose()
    {
        ClearRewards();
        ZAD.GlobalGOMgr.UnLock2DTouchEvent(Lock);      // nobody waits for the dice any more
    }

    public override void OnDestroy() => _shaiziMgr?.OnDestroy();

    void UpdatePanel()
    {
        if (roll == null || view.Obj_down_go.Alive() == null) return;
        view.Label_times_txt.Text = $"{(Vip?.rollchance ?? 0L) - roll.rollnum}/{Vip?.rollchance}";
        view.Label_zhuanyun_times_txt.Text = $"{(Vip?.rollchangechance ?? 0L) - roll.freeChangeNum}";
        var isKnown = ub.bestName.Length > 0;
        (view.Label_zuijia_name_txt.Text, view.Label_zuijia_times_txt.Text) = isKnown
            ? (ub.bestName, Text(Best, ub.bestWinNum, ub.bestWinTimes))
            : ("", "");
        var isWaiting = roll.rollResult != Response12217.RoleRollData.Nothing;
        view.Obj_down_go.Active = isWaiting;
        view.Button_yaoshaizi_btn.Object.Active = !isWaiting;
        if (!isWaiting) return;
        ShowRewards();
        JSUtil.SetButtonState(view.Button_zhuanyun_btn.Object, roll.rollResult < Setting(Config.dice));
        view.Label_free_zhuanyun_txt.Object.Active = !isUsedUp;
        view.Label_cost_zhuanyun_txt.Object.Active = isUsedUp;
        view.Label_cost_zhuanyun_txt.Text = $"{GetCostChangePice()}";
    }

    void ShowRewards()
    {
        ClearRewards();
        if (CfgMgr.Instance.GetIwantveriveCfg(roll!.rollResult) is not { } row) return;
        foreach (var (item, count) in new[] { (row.getitem1_id, row.getitem1_num), (row.getitem2_id, row.getitem2_num), (row.getitem3_id, row.getitem3_num),
            (row.getitem4_id, row.getitem4_num) })
        {
            if (count <= 0) continue;
            var place = view.Obj_reward_go.Instantiate(view.Obj_down_go);
            place.Active = true;
            place.Transform.LocalPosition = _reward_pos_start + _reward_way * _rewardList.Count;
            var icon = new InstanceIconItem(place, IconType.Icon_goods);
            icon.ShowGoods(item, count);
            _rewardList.Add(icon);
        }
    }

    void ClearRewards()
    {
        foreach (var icon in _rewardList) icon.OnDestroy();
        _rewardList.Clear();
    }

    void OnYaoshaizi()
    {
        if (roll == null) return;
        if (roll.rollnum < (Vip?.rollchance ?? 0L))
        {
            ZAD.GlobalGOMgr.Lock2DTouchEvent(Lock);
            MsgYaoshaizi.Instance.ReqYaoshaizi();
        }
        else Say(NoRollsLeft);
    }

    void ResYaoshaizi(int result, uint code)
    {
        if (code == 0)
        {
            roll!.rollnum++;
            roll.rollResult = result;
            ZAD.SoundMgr.PlaySound(RollSound);
            _shaiziMgr!.Rolls = roll.Rolls;
            _shaiziMgr.Play(roll.rollResult, openJumpSpeed);
        }
        EndAfter(ShaiziMgr.RollSeconds);
    }

    void OnZhuanyun()
    {
        if (roll == null || isUsedUp && !Player.IsGoldFulfil((uint)GetCostChangePice())) return;
        var others = (uint)(Setting(Config.dice) - roll.rollResult);
        reroll.Tap(!isUsedUp, GetCostChangePice(), () =>
        {
            if (!isOpen) return;      // nobody would take the lock away
            ZAD.GlobalGOMgr.Lock2DTouchEvent(Lock);
            MsgYaoshaizi.Instance.Reqzhuanyun(others);
        });
    }

    void ResZhuanyun(int sixes, uint code)
    {
        if (code == 0)
        {
            ZAD.SoundMgr.PlaySound(RollSound);
            if (isUsedUp) roll!.costChangeNum++;
            else roll!.freeChangeNum++;
            roll.rollResult += sixes;
            _shaiziMgr!.Rolls = roll.Rolls;
            _shaiziMgr.PlayAgain(sixes, openJumpSpeed);
        }
        EndAfter(ShaiziMgr.RerollSeconds);
    }

    /// <summary>Also when the screen has closed: touches must come back.</summary>
    void EndAfter(float seconds) => BehaviourUtil.DelayCall(seconds / openJumpSpeed, () =>
    {
        UpdatePanel();
        ZAD.GlobalGOMgr.UnLock2DTouchEvent(Lock);
    });

    int GetCostChangePice()
    {
        var count = Math.Clamp(roll!.costChangeNum + 1, 1, MostPriced);
        return ZORUR.GameDataMgr.shopData.GetGoodsVipCfgListByGoodIdAndCount(CHANGE_ROLL_ID, (int)count)?.curPrice_1 ?? 0;
    }
}
