namespace Bannerhall.Game;

[Template("UI/SceneUI/SceMingjiangceFace")]
public partial class MingjiangceInfoUIPanel : PanelBase;

/// <summary>A famous general: who he is, what he leaves behind, and the way to him.</summary>
[Screen(PanelID.SceMingjiangceFace, "SceneMingjiangceInfoFace", Field = "sceMingjiangceMdt")]
public sealed partial class SceMingjiangInfoFaceMdt : MediatorBase<MingjiangceInfoUIPanel>, IZUpdate
{
    const float MovesEvery = 5;
    static readonly string[] moves = ["active", "passive1", "passive2"];

    List<InstanceIconItem> _rewardList = [];
    CheckPointUnit _curCheckPoint = null!;
    JSCMonstersCfg? monsterCfg;
    float time;
    bool isPlayAnimation;

    static LevelMgr Rules => ZORUR.LevelMgr;
    static UIModelDisplayMgr Models => UIModelDisplayMgr.Instance;

    public override void OnInit()
    {
        ZORUR.NotifyMgr.CreatNotifyTemplateMC(view.Button_buzhen_go, 40, NotifyType.NT_heroSetTeam, 90, 25, 0);
        _rewardList = [.. view.Grid_reward_grd.Transform.Children.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
        view.Button_close_go.OnTap(Screens.CloseSceneMingjiangceInfoFace);
        view.Button_buzhen_go.OnTap(static () => Screens.OpenTeamFace(0, 0));
        view.Button_enter_go.OnTap(() => Rules.EnterCheckPoint(_curCheckPoint.id));
        view.Button_sweep_go.OnTap(Sweep);
    }

    public override void OnOpen()
    {
        view.Texture_hero_fbx.Bind(UIModelDisplayType.MDT_Heros);
        While(open: MsgLevel.EV_CHAPTER_INFO, ShowEntries);
        While(open: MsgRequestManage.Renewed, MsgLevel.Instance.ReqMingjiangceEnterCount);
        isPlayAnimation = false;
        UpdateWhileOpen(this);
        if (IsBack) Levels.curMapID = _curCheckPoint.id;      // other stages may have been looked at meanwhile
        Fill();
        MsgLevel.Instance.ReqMingjiangceEnterCount();      // who comes here from a thing that he looks for has not seen the map
    }

    void Fill()
    {
        _curCheckPoint = Levels.GetCheckPointUnit();
        if (_curCheckPoint.cfg is not { } row) return;
        var boss = _curCheckPoint.leader;
        view.Label_name_txt.Text = JSUtil.GetPurpleTxt(boss?.name ?? "");
        if (boss != null) Models.AttachObject(UIModelDisplayType.MDT_Heros, boss.id, () => OnModelLoaded(boss), isHero: false);
        view.Label_des_txt.Text = row.des;
        view.Sprite_country_sp.SpriteName = Roster.GetHeroCountry((HERO_COUNTRY)(boss?.country ?? 0));
        view.Sprite_country_sp.Object.Active = boss is { country: > 0 };
        view.country_txt.Text = Text(Texts.Countries + (boss?.country ?? 0));

        var power = Player.Power;
        view.Label_zhanli_txt.Text = row.power >= 0 && power < row.power ? JSUtil.GetRedTxt($"{power}") : JSUtil.GetGreenTxt($"{power}");
        view.Label_tuijian_zhanli_txt.Text = $"{row.power}";
        view.Sprite_shoucitongguan_sp.SpriteName = CfgMgr.Instance.GetItemCfg(row.firsttimedrop) switch
        {
            { largeIcon: not "" and var large } => large,
            var item => item?.icon ?? ""
        };
        view.Label_shoucitongguan_txt.Text = $"{row.firsttimedropnum}";
        view.Label_first_finish_txt.Object.Active = _curCheckPoint.state == CHECK_POINT_STATE.CPS_FINISH;
        (view.Label_tongguan_copper_txt.Text, view.Label_tongguan_exp_txt.Text, view.Label_action_txt.Text) = ($"{row.copper}",
            $"{row.exp}", $"{row.action}");

        var drops = Util.GetArticle_Uint(row.rewardArr);
        for (var i = 0; i < _rewardList.Count; i++)
        {
            var slot = _rewardList[i];
            slot.mTransform!.Object.Active = i < drops.Length;
            if (i < drops.Length) slot.ShowKind(drops[i]);
            else slot.Clear();
        }
        view.Grid_reward_grd.Reposition();
        ShowEntries();
        view.Button_sweep_go.Active = Rules.IsSweepOpening(_curCheckPoint, isFloat: false, isMaxSweep: false);
    }

    void ShowEntries() => view.Label_enter_count_txt.Text = $"{_curCheckPoint.entriesLeft}/{_curCheckPoint.cfg?.maxSweepCount}";

    void OnModelLoaded(JSCMonstersCfg boss)
    {
        const UIModelDisplayType stage = UIModelDisplayType.MDT_Heros;
        monsterCfg = boss;
        Models.ChangeGaoliangShader(stage, boss.id, false);
        var (place, turn) = (JSUtil.GetVector3(boss.offsetPos), JSUtil.GetVector3(boss.offsetRob));
        Models.SetTransform(place.X, place.Y, place.Z, turn.X, turn.Y, turn.Z, stage, boss.id, boss.offsetScale > 0 ? boss.offsetScale : 1);
        Models.RelationSpin(view.Texture_hero_fbx, stage, boss.id);
        Models.PlayMonsterAniamtion(stage, boss.id, AniType.idle);
        isPlayAnimation = true;
    }

    /// <summary>Shows off now and then.</summary>
    public void ZUpdate()
    {
        if (!isPlayAnimation) return;
        time += RunningGame.Current.Clock.Delta;
        if (time <= MovesEvery) return;
        time = 0;
        Models.PlayAniamtion(UIModelDisplayType.MDT_Heros, monsterCfg!.id, moves[RunningGame.Current.Random.Range(0, moves.Length)], isHero: false);
    }

    void Sweep()
    {
        var stage = _curCheckPoint;
        if (MsgLevel.Instance.IsSweeping || !Rules.IsSweepOpening(stage, true, false) || !Rules.CanEnterCP_bigCount(stage, 1, true)
            || !Rules.CanEnterCP_count(stage, 1, true) || !Rules.CanEnterCP_action(stage, 1, true)) return;
        Once(open: MsgLevel.EV_CHPATER_SWEEP, ResSweep);
        MsgLevel.Instance.ReqChapterSweep(stage.id, 1, Sweeps.Once);
    }

    void ResSweep(List<ResChapterFinishData> won)
    {
        Levels.SweepDataList = won;
        Once(open: MsgLevel.EV_MINGJIANGCE_ENTER_COUNT, ResEnterCount);
        MsgLevel.Instance.ReqMingjiangceEnterCount();
    }

    void ResEnterCount() => Screens.OpenSceneSweepFace(_curCheckPoint, 1, 0, 0);

    public override void OnClose()
    {
        view.Texture_hero_fbx.UnBind();
        isPlayAnimation = false;
    }
}
