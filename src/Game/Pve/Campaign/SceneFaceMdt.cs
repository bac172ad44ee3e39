using static Bannerhall.Game.FunctionType;

namespace Bannerhall.Game;

/// <summary>The map of the campaign, a page for each chapter.</summary>
[Screen(PanelID.SceneFace)]
public sealed partial class SceneFaceMdt : MediatorBase<SceneUIPanel>
{
    public static readonly GameEvent<string, string> ChapterShown = new(PanelEventID.EV_REFRESH_CHAPTER);

    const int PageSound = 225;
    const float RedPointsAfter = 0.5f;

    readonly List<Sce_box_item> _box_item_arr = [];
    readonly List<SceneLevel> _sLevelList = [];
    readonly List<uint> delayIdArr_init = [];
    ChapterUnit? _curChapter;
    FunctionType _cur_chapter_type = CBT_normal;
    MScrollView scroll = null!;
    bool isShowOpenAnimation;

    public override int needPanelNum => 4;

    static LevelMgr Rules => ZORUR.LevelMgr;
    static BoxRewardsData Boxes => ZORUR.GameDataMgr.boxRewardData;

    /// <param name="isShowOpenAnimation">Glides to the chapter instead of standing there.</param>
    public void SetData(bool isShowOpenAnimation) => this.isShowOpenAnimation = isShowOpenAnimation;

    public FunctionType GetChapterType() => _cur_chapter_type;

    public override void OnInit()
    {
        for (var i = 0; i < Levels.GetChpaterTypeLen(CBT_normal); i++) _sLevelList.Add(AddRow<SceneLevel>(view.Obj_item_go.Object, view.Obj_move_go.Object));

        scroll = view.Button_mscroll_go.GetOrAdd<MScrollView>();
        scroll.DragTarge = view.Obj_move_go.Transform;
        foreach (var slot in view.Obj_reward_box_go.Transform.Children) _box_item_arr.Add(Row<Sce_box_item>(slot.Object));

        foreach (var (place, weather) in new[] { (view.ui_zhangjie_huangsha_go, MapWeather.Sand), (view.ui_zhangjie_xue_go, MapWeather.Snow),
            (view.ui_zhangjie_huoyan_go, MapWeather.Flames) })
            MapWeather.Fill(place, weather);
        RegisterOnclickEvent();
        delayIdArr_init.Add(BehaviourUtil.DelayCall(RedPointsAfter, RegisterNotifyEvent));
    }

    void FitPages()
    {
        scroll.MoveDistanceUnit = view.Obj_move_go.CellWidth = JSUtil.GetFitWidth();
        view.Obj_move_go.Reposition();
        foreach (var page in _sLevelList) page.Fit();
        scroll.SetTargePosition(scroll.Index, isAim: false);
    }

    void RegisterOnclickEvent()
    {
        scroll.Size = _sLevelList.Count;
        scroll.Register(MScrollView.MoveWay.left, MscrollMoveLeft);
        scroll.Register(MScrollView.MoveWay.right, MscrollMoveRight);
        view.Button_putong_go.OnTap(OnClickPutongBtn);
        view.Button_jingying_go.OnTap(OnClickJingyingBtn);
        view.Button_mingjiangce_go.OnTap(OnClickMingjiangBtn);
        view.Button_left_go.OnEachTap(scroll.MoveLeft);
        view.Button_right_go.OnEachTap(scroll.MoveRight);
        view.Button_allReceive_go.OnTap(OnClickAllReceiveBtn);
        foreach (var button in new[] { view.Button_left_go, view.Button_right_go, view.Button_allReceive_go }) Listener.Of(button).Sound = PageSound;
        view.Button_friendBoss_go.OnTap(Screens.OpenFriendBossFace);
        view.Button_team_go.OnTap(OnClickTeamBtn);
        view.Button_check_aim_go.OnTap(() => Screens.OpenCheckAimBoxFace(Levels.GetChapterRewardCfgByChapterId(_curChapter!.id)));
        view.Button_view_aim_go.OnTap(() => Screens.OpenCheckAimBoxFace(Levels.GetChapterRewardCfgByChapterId(_curChapter!.cfg.viewAimbox)));
    }

    void RegisterNotifyEvent()
    {
        const int depth = 40;
        var points = ZORUR.NotifyMgr;
        points.CreatNotifyTemplateMC(view.Button_putong_go, depth, NotifyType.NT_Level_box_normal, 88, 32, 0);
        points.CreatNotifyTemplateMC(view.Button_jingying_go, depth, NotifyType.NT_Level_box_elict, 88, 32, 0);
        points.CreatNotifyTemplateMC(view.Button_mingjiangce_go, depth, NotifyType.NT_Level_box_mingjiang, 88, 32, 0);
        points.CreatNotifyTemplateMC(view.Button_team_go, depth,
            [NotifyType.NT_hero_exchange_equip, NotifyType.NT_hero_streng_refine_equip, NotifyType.NT_heroSetTeam, NotifyType.NT_hero_streng_star_defSoul], 40,
            40, 0);
    }

    public override void OnOpen()
    {
        foreach (var part in new[] { view.Sprite_dikuang_grid.Object, view.Obj_reward_go, view.Button_friendBoss_go })
            if (part.Get<TweenPosition>() is { } slide)
            {
                slide.Value = slide.From;
                slide.Restart();
            }
        (view.Panel_Scene_pn.Depth, view.Panel_dikuang_pn.Depth) = (view.depth + 1, view.depth + 2);
        view.Sprite_chapter_name_sp.Object.Active = view.panelBg.Object.Active = view.effPressPower.Active = false;

        UpdateWhileOpen(this);
        While(open: MsgLevel.EV_CHAPTER_PUSH_BOX, ResBoxState);
        While(open: MsgLevel.EV_MINGJIANGCE_ENTER_COUNT,
            () => view.Label_enter_count_txt.Text = $"{Levels.enter_surp_cound}/{Levels.MINGJIANGCE_MAX_ETNER_COUNT}");
        While(open: MsgRequestManage.Renewed, AskForEntries);
        While(open: MsgGuide.NameChanged, UpdateLevelInfo);
        While(open: ActivityData.Changed, ShowDouble);
        While(open: [MsgLogin.LevelReached, MsgLevel.EV_CHAPTER_INFO], ShowNewStages);
        While(open: MsgBoss.EV_BOSS_PUSH_UNIT_INFO, PushFriendBoss);
        While(open: MsgBoss.EV_BOSS_PUSH_REMOVE, PushFriendBoss);
        While(open: MsgLevel.EV_CHAPTER_PUSH_AIM_BOX, PushCheckAimBox);
        While(open: SceneInfoFaceMdt.EVENT_SHOW_PRESS_POWER, ShowPressPower);
        // won without a fight: the victory screen needs its room until the map is read anew
        While(open: LevelMgr.ResultTold, static () => ShowTitleBar(false));
        While(open: GlobalGOMgr.ScreenResized, FitPages);
        FitPages();
        if (IsBack && _curChapter is { } left) Levels.curChapterId = left.id;      // other modes have chapters, too
        Refresh();
    }

    /// <summary>Reads anew which chapter is to be shown.</summary>
    public void Refresh()
    {
        if (Levels.GetChapterUnit(Levels.GetCurShowChapterId()) is not { } chapter) return;
        Show(chapter, isShowOpenAnimation);
        ShowTitleBar(true);
        PushFriendBoss();
        if (IsClosed(Function.FamousGenerals)) view.Button_mingjiangce_go.Active = false;
        view.Sprite_dikuang_grid.Reposition();
        WelcomeStars();
    }

    /// <summary>Stages are swept for a level in windows above the map.</summary>
    void ShowNewStages()
    {
        Levels.NewOpenCheckID = Levels.GetNewCheckPointID(_cur_chapter_type);
        UpdateLevelInfo();
    }

    void Show(ChapterUnit chapter, bool isGliding)
    {
        _curChapter = chapter;
        _cur_chapter_type = (FunctionType)chapter.cfg.type;
        Levels.NewOpenCheckID = Levels.GetNewCheckPointID(_cur_chapter_type);
        view.Sprite_putong_selete_sp.Object.Active = _cur_chapter_type == CBT_normal;
        view.Sprite_jingying_selete_sp.Object.Active = _cur_chapter_type == CBT_elite;
        view.Sprite_mingjiang_selete_sp.Object.Active = _cur_chapter_type == CBT_mingjiang;
        UpdateLevelInfo();
        scroll.SetTargePosition(chapter.cfg.index, isGliding);
        if (_cur_chapter_type == CBT_mingjiang)
            Levels.enter_surp_cound = Levels.MINGJIANGCE_MAX_ETNER_COUNT;      // nobody is turned away before the server has told the count
        AskForEntries();
    }

    void AskForEntries()
    {
        if (_cur_chapter_type == CBT_mingjiang) MsgLevel.Instance.ReqMingjiangceEnterCount();
    }

    void PushFriendBoss() => view.Button_friendBoss_go.Active = ZORUR.GameDataMgr.bossData.IsHaveFriendBoss();

    void OnClickPutongBtn() => SwitchTo(CBT_normal);

    void OnClickJingyingBtn()
    {
        if (_cur_chapter_type != CBT_elite && Levels.IsEliteOpening(isFloat: true)) SwitchTo(CBT_elite);
    }

    void OnClickMingjiangBtn()
    {
        if (_cur_chapter_type != CBT_mingjiang && Levels.IsMingjiangceOpening(isFloat: true)) SwitchTo(CBT_mingjiang);
    }

    void SwitchTo(FunctionType kind)
    {
        if (_cur_chapter_type != kind && Levels.GetChapterUnit(Levels.GetMaxChapterID(kind)) is { } newest) Show(newest, isGliding: true);
    }

    static void OnClickTeamBtn()
    {
        Roster.CurSeleteHeroId = (uint)(Player.Fighting is [var first, ..] ? first.heroID : 0);
        Screens.OpenTeamFace(0, 0);
    }

    /// <summary>The furthest stage of the road that can be swept now.</summary>
    static CheckPointUnit? LastSwept => Levels.GetChapterList(CBT_normal)?.SelectMany(static chapter => chapter.chckArr).Select(Levels.GetCheckPointUnit)
        .LastOrDefault(static stage => stage.cfg != null && Rules.IsSweepOpening(stage, isFloat: false, isMaxSweep: false)
            && Rules.CanEnterCP_action(stage, 1, isFloat: false));

    /// <summary>Whoever finds his road closed until he has a higher level is shown once how he gets there.</summary>
    /// <param name="closed">Where he wanted to go. While stages before it wait, his road is open.</param>
    public void TeachSweeping(CheckPointUnit closed)
    {
        if (LevelMgr.NextOfRoad != null || Rules.Blocker(closed) != null) return;
        const int lesson = 11221;
        const float reads = 1.2f;
        if (ZORUR.GameDataMgr.guideData.GetGuideVO(lesson, isGm: false) == null || LastSwept is not { cfg: { } row }) return;
        if (Levels.GetChapterUnit(row.chapter_id) is { } chapter && chapter != _curChapter) After(reads, () => Show(chapter, isGliding: true));
        ZORUR.GuideMgr.TriggerGuide(lesson);
    }

    /// <summary>Where the tutorial points: a stage's marker, or a part of it. Without a stage it is the one to sweep.</summary>
    public override Transform? GetGuideBtnTr(int type, uint itemID, string btnPath)
    {
        const int stage = 11;
        if (type != stage) return null;
        _curChapter ??= Levels.GetChapterUnit(Levels.GetCurShowChapterId());
        if (itemID == 0) itemID = LastSwept?.id ?? 0;
        if (_sLevelList.ElementAtOrDefault(_curChapter?.cfg.index ?? 0)?.SceItemList.Find(marker => marker.ID == itemID)?.mTransform is not { } marker)
            return null;
        if (btnPath == "") return marker;
        if (marker.Object.Find(btnPath) is { } part) return part.Transform;
        EDebug.Log("新手引导--获取关卡的动态按钮路径---即param3错误");
        return null;
    }

    public override void OnClose()
    {
        RemoveGenerals();
        ShowTitleBar(true);      // whatever opens next has its way back there
        isShowOpenAnimation = false;
        scroll.Reste();
    }

    public override void OnDestroy()
    {
        ItemBase.ClearItemBase(_sLevelList);
        ItemBase.ClearItemBase(_box_item_arr);
        foreach (var id in delayIdArr_init) BehaviourUtil.StopRoutine(id);
        delayIdArr_init.Clear();
    }
}

partial class FaceCenter
{
    /// <param name="toggle">Shows the newest normal (1), elite (2) or famous generals' (3) chapter; 0 leaves the choice to the campaign.</param>
    public void OpenSceneFace(bool isShowOpenAnimation, int toggle)
    {
        FunctionType? kind = toggle switch { 1 => CBT_normal, 2 => CBT_elite, 3 => CBT_mingjiang, _ => null };
        if (kind is { } shown) Levels.curChapterId = Math.Max(0, Levels.GetMaxChapterID(shown));
        Open(ref sceneFaceMdt, mdt => mdt.SetData(isShowOpenAnimation));
        if (!ShowGoalOnce()) NarrateOnce();
    }

    /// <summary>
    /// Some chapters present their goal when the map first shows them. Who has reached one finds its reward first when he comes to the next chapter.
    /// </summary>
    static bool ShowGoalOnce()
    {
        if (Levels.GetChapterRewardCfgByChapterId(Levels.GetCurShowChapterId()) is not { } goal) return false;
        return Levels.GetChapterRewardCfgByIndex(goal.index - 1) is { } before && IsWaiting(before) && ShowOnce(before, Player.OfRole($"zjbx{before.id}ok"))
            || goal.yes_or_no == 1 && ShowOnce(goal, Player.OfRole($"zjbx{goal.id}"));

        static bool IsWaiting(JSCChapterRewardCfg goal) => Levels.IsPassChapter(goal.checkpoint_id)
            && ZORUR.GameDataMgr.boxRewardData.GetRewardBoxUnit((uint)goal.reward) is { count: 0 };

        static bool ShowOnce(JSCChapterRewardCfg goal, string seen)
        {
            const float MapIsSeen = 1.5f;
            if (StoredSettings.Has(seen)) return false;
            BehaviourUtil.DelayCall(MapIsSeen, Show);
            return true;

            void Show()
            {
                if (ZORUR.UIMgr.isOpeningFace(PanelID.SceneFace)) BehaviourUtil.DelayCall(MapIsSeen, Show);      // from a slow disk
                // Whoever has gone on meanwhile, or is being taught something here, finds it the next time.
                else if (!ZORUR.GuideMgr.IsGuide && IsMapInFront)
                {
                    StoredSettings.Set(seen, 1);
                    Screens.OpenCheckAimBoxFace(goal);
                }
            }
        }
    }

    /// <summary>Nothing lies over the map but what passes by itself and takes no tap.</summary>
    static bool IsMapInFront => ZORUR.UIMgr.Opened.LastOrDefault(static id =>
        id is not (PanelID.TileFace or PanelID.LoadingWhirlFace) && !UIMgr.IsPassing(id)) == PanelID.SceneFace;

    /// <summary>The first look at the map after the game's start begins with the chapter's title.</summary>
    static void NarrateOnce()
    {
        if (!Levels.IsFirstOpenSceneFace || Player.Level <= LevelDate.CHAPTER_NARRATE_OPEN_LEVEL) return;
        Levels.IsFirstOpenSceneFace = false;
        Screens.OpenCheckStartAndEndAniFace(Levels.GetCurShowChapterId(), 0);
    }
}
