using static Bannerhall.Game.CHECK_POINT_STATE;

namespace Bannerhall.Game;

[Template("UI/SceneUI/SceneInfoFace")]
public partial class SceneInfoUIPanel : PanelBase
{
    [At("Button_enter_go/Label")] public Label labelFight;
    [At] public List<Sprite> Obj_stars_list;

    [At("ButtonGetStarInfo")] public SceneObject buttonGetStarInfo;
    [At("GetStarInfoTip")] public Panel getStarInfoTip;
    [At("GetStarInfoTip/Bg/SpriteBlack")] public SceneObject starInfoTipClickBox;
}

/// <summary>What a stage asks for and brings, and the ways to take it: fight, crush, sweep.</summary>
[Screen(PanelID.SceneInfoFace)]
public sealed partial class SceneInfoFaceMdt : MediatorBase<SceneInfoUIPanel>
{
    public static readonly GameEvent<uint> EVENT_SHOW_PRESS_POWER = new(nameof(EVENT_SHOW_PRESS_POWER));

    const int ButtonSound = 223;
    const int Crush = 5517, Unlimited = 249, SweepTimes = 209, SweepManyFrom = 262;

    InstanceIconItem[] rewardArr = [];
    int sweepCount = 1;
    CheckPointUnit _curCheck = null!;
    bool isPressPower;

    static LevelMgr Rules => ZORUR.LevelMgr;
    JSCCheckpointCfg Row => _curCheck.cfg!;

    public override void OnInit()
    {
        rewardArr = [.. view.Grid_reward_grd.Transform.Children.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
        view.Button_close_go.OnTap(Screens.CloseSceneInfoFace);
        view.Button_add_enterCount_go.OnTap(() => Rules.CanEnterCP_Elite_count(_curCheck, 99999));
        view.Button_enter_go.OnTap(Enter);
        view.Button_sweep_one_go.OnTap(SweepOnce);
        view.Button_sweep_ten_go.OnTap(SweepOften);
        foreach (var button in new[] { view.Button_enter_go, view.Button_sweep_one_go, view.Button_sweep_ten_go }) Listener.Of(button).Sound = ButtonSound;
        view.buttonGetStarInfo.OnTap(() => view.getStarInfoTip.Object.Active = true);
        view.starInfoTipClickBox.OnTap(() => view.getStarInfoTip.Object.Active = false);
    }

    public override void OnOpen()
    {
        view.getStarInfoTip.Depth = view.depth + 1;
        view.getStarInfoTip.Object.Active = false;
        _curCheck = Levels.GetCheckPointUnit();
        if (_curCheck.cfg == null) return;      // opened without a stage
        While(open: MsgLevel.EV_CHAPTER_INFO, ResRefreshData);
        While(open: MsgLevel.EV_CHAPTER_REST_COUNT, ResRefreshData);
        While(open: MsgLogin.PlayerChanged, ShowOwnPower);      // swept heroes rise in level
        While(open: ActivityData.Changed, FillDrops);      // a time of double rewards begins or ends
        if (IsClosed(Function.SweepingTenTimes)) view.Button_sweep_ten_go.Active = false;
        Fill();
    }

    /// <summary>A stage that was never passed and is far too easy.</summary>
    bool CanCrush()
    {
        var (level, needed) = (Setting(Config.crush_level), unchecked(Row.power * Setting(Config.crush_power)));
        return !(level >= 0 && Player.Level < level) && _curCheck.state != CPS_FINISH && !(needed >= 0 && Player.Power < needed);
    }

    void Fill()
    {
        var row = Row;
        view.Label_check_name_txt.Text = CfgMgr.Instance.GetChapterCfg(row.chapter_id)?.chapter ?? "";
        view.Label_checkPoint_name_txt.Text = row.name;
        view.Label_des_txt.Text = $"{row.gradetext1}\n{row.gradetext2}\n{row.gradetext3}";
        view.hint_txt.Text = row.ifUseHint ? row.hintText : "";
        var experience = (int)FirstVictory.Experience(row, isFirst: _curCheck.state != CPS_FINISH, Player.Level);
        view.Label_pass_exp_txt.Text = $"{experience}";
        view.firstVictory_txt.Object.Active = experience > row.exp;
        view.Label_pass_gold_txt.Text = $"{row.copper}";
        ShowOwnPower();
        view.Label_fight_tuijian_txt.Text = $"{row.power}";
        view.Label_costAction_txt.Text = $"{row.action}";
        for (var i = 0; i < view.Obj_stars_list.Count; i++)
            // the second is drawn in grey
            view.Obj_stars_list[i].Color = _curCheck.stars >= 3 || (_curCheck.starStatus >> i & 1) == 1 ? Color.White : new Color(0, 1, 1);
        FillDrops();
        ResRefreshData();
    }

    void ShowOwnPower()
    {
        var power = JSUtil.NumToString(Player.Power, 1);
        view.Label_fight_txt.Text = Row.power >= 0 && Player.Power < Row.power ? JSUtil.GetRedTxt(power) : JSUtil.GetGreenTxt(power);
    }

    void FillDrops()
    {
        var (holiday, plain) = (Setting(Config.holiday_item), Setting(Config.holiday_item_plain));
        List<uint> drops = [.. Util.GetArticle_Uint(Row.rewardArr)];
        if (_curCheck.bigType == FunctionType.CBT_normal && holiday > 0 && RunningActivity.Is(ActitityType.HolidayActivity)) drops.Add((uint)holiday);
        var isDouble = Levels.IsOpenDoubleRewards(_curCheck.bigType);
        for (var i = 0; i < rewardArr.Length; i++)
        {
            rewardArr[i].Clear();
            rewardArr[i].mTransform!.Object.Active = i < drops.Count;
            if (i >= drops.Count) continue;
            var (slot, drop) = (rewardArr[i], drops[i]);
            slot.SetIconType(drop, _ =>
            {
                slot.GoodsIcon!.SetNumberState(false);
                slot.GoodsIcon.SetTipsFace(true);
                slot.GoodsIcon.SetDoubleActive(isDouble && drop != holiday && drop != plain, false);
            });
        }
        view.Grid_reward_grd.Reposition();
    }

    void ResRefreshData()
    {
        isPressPower = CanCrush();      // until the news of a victory comes
        view.PressPowerObj.Active = isPressPower;
        view.labelFight.Text = Text(isPressPower ? Crush : Texts.Challenge);
        // They look as if they could be swept when they can. A tap says what is missing.
        JSUtil.SetButtonState(view.Button_sweep_one_go, Rules.IsSweepOpening(_curCheck, isFloat: false, isMaxSweep: false), isActiveCollider: true);
        JSUtil.SetButtonState(view.Button_sweep_ten_go,
            Rules.IsSweepOpening(_curCheck, isFloat: false, isMaxSweep: false) && IsCheckSweepTenOpen(isFloat: false), isActiveCollider: true);
        view.sweepNeeds_txt.Object.Active = _curCheck.stars < 3;
        switch (_curCheck.bigType)
        {
            case FunctionType.CBT_normal:
                view.Label_surp_count_txt.Text = Text(Unlimited);
                view.Button_add_enterCount_go.Active = false;
                view.Label_sweepCount_txt.Text = Text(SweepTimes, LevelDate.NORMAL_CHECK_MAX_SWEEP_COUNT);
                break;
            case FunctionType.CBT_elite:
                view.Label_surp_count_txt.Text = $"{_curCheck.entriesLeft}/{Row.maxSweepCount}";
                view.Button_add_enterCount_go.Active = _curCheck.surpEnterCount == 0;
                view.Label_sweepCount_txt.Text = Text(SweepTimes, LevelDate.ELITE_CHECK_MAX_SWEEP_COUNT);
                break;
        }
    }

    void Enter()
    {
        if (!isPressPower)
        {
            Rules.EnterCheckPoint(_curCheck.id);
            return;
        }
        if (!Rules.CanEnterCP_action(_curCheck, 1, isFloat: true)) return;
        Screens.CloseSceneInfoFace();
        EVENT_SHOW_PRESS_POWER.Raise(_curCheck.id);
    }

    void SweepOnce()
    {
        sweepCount = 1;
        if (Sweeps.MaySweep(_curCheck, 1)) Sweep(1, Sweeps.Once);
    }

    void SweepOften()
    {
        if (!IsCheckSweepTenOpen(isFloat: true)) return;
        var count = Sweeps.Most(_curCheck);
        if (!Sweeps.MaySweep(_curCheck, count)) return;
        sweepCount = _curCheck.bigType == FunctionType.CBT_elite ? LevelDate.ELITE_CHECK_MAX_SWEEP_COUNT : LevelDate.NORMAL_CHECK_MAX_SWEEP_COUNT;
        Sweep(count, Sweeps.Often);
    }

    void Sweep(int count, uint type)
    {
        if (MsgLevel.Instance.IsSweeping) return;      // perhaps another stage, whose results would show as this one's
        Once(open: MsgLevel.EV_CHPATER_SWEEP, ResSweep);
        MsgLevel.Instance.ReqChapterSweep(_curCheck.id, (uint)count, type);
    }

    void ResSweep(List<ResChapterFinishData> won)
    {
        Levels.SweepDataList = won;
        Screens.OpenSceneSweepFace(_curCheck, sweepCount, 0, 0);
    }

    /// <summary>The tutorial points at the most that the player may sweep at once.</summary>
    public override Transform? GetGuideBtnTr(int type, uint itemID, string btnPath) =>
        (IsCheckSweepTenOpen(isFloat: false) ? view.Button_sweep_ten_go : view.Button_sweep_one_go).Transform;

    /// <summary>By VIP level or by the player's own.</summary>
    static bool IsCheckSweepTenOpen(bool isFloat)
    {
        var level = CfgMgr.Instance.GetFunctionCfg(Function.SweepingTenTimes)?.level ?? -1;
        var ranks = CfgMgr.Instance.GetVipCfgDic().Values;
        if (level < 0 || Player.Level >= level || ranks.Any(static rank => rank.sweep && rank.vip_level == Player.VipLevel)) return true;
        if (!isFloat) return false;
        var first = ranks.Where(static rank => rank.sweep && rank.vip_level > Player.VipLevel).MinBy(static rank => rank.vip_level);
        Say(SweepManyFrom, LevelDate.NORMAL_CHECK_MAX_SWEEP_COUNT, level, first?.vip_name ?? "");
        return false;
    }

    public override void OnClose()
    {
        sweepCount = 1;
    }
}

/// <summary>How often a stage can be swept now.</summary>
public static class Sweeps
{
    public const uint Once = 1, Often = 2;

    static LevelMgr Rules => ZORUR.LevelMgr;

    /// <summary>As many as stamina or entries allow, within the limit of the stage's kind.</summary>
    public static int Most(CheckPointUnit stage) => stage.bigType switch
    {
        FunctionType.CBT_normal =>
            (int)Math.Clamp(Player.Tili / Math.Max(1, stage.cfg!.action), 1, LevelDate.NORMAL_CHECK_MAX_SWEEP_COUNT),
        FunctionType.CBT_elite => (int)Math.Min(stage.surpEnterCount, LevelDate.ELITE_CHECK_MAX_SWEEP_COUNT),
        _ => 1,
    };

    /// <summary>The player hears why not.</summary>
    public static bool MaySweep(CheckPointUnit stage, int count) => stage.bigType switch
    {
        FunctionType.CBT_normal => Rules.IsSweepOpening(stage, true, false) && Rules.CanEnterCP_action(stage, count, true),
        // None left is one too many: the way to buy them back opens.
        FunctionType.CBT_elite => Rules.IsSweepOpening(stage, true, false) && Rules.CanEnterCP_Elite_count(stage, Math.Max(1, count))
            && Rules.CanEnterCP_action(stage, count, true),
        _ => Rules.CanEnterCP_bigCount(stage, count, true) && Rules.CanEnterCP_action(stage, count, true),
    };
}
