using static Bannerhall.Game.FunctionType;

namespace Bannerhall.Game;

// The chapter that the map shows, its boxes, and the way to its neighbours.
partial class SceneFaceMdt
{
    const int Claimed = 90, Claimable = 88;
    const int NeedsLevel = 20005, NeedsChapter = 20006, NeedsOtherKind = 20039;
    const int Sand = 1, Snow = 2, Flames = 3;

    int Chapters => Levels.GetChpaterTypeLen(_cur_chapter_type);

    void UpdateLevelInfo()
    {
        if (_curChapter is not { } chapter) return;
        var (row, index) = (chapter.cfg, chapter.cfg.index);
        view.Button_left_go.Active = index > 0;
        view.Button_right_go.Active = index < Chapters - 1;
        view.Obj_reward_go.Active = _cur_chapter_type != CBT_mingjiang;
        view.Obj_enter_count_go.Active = _cur_chapter_type == CBT_mingjiang;
        InitBoxInfo(chapter);
        ShowDouble();
        Levels.curChapterId = chapter.id;
        ChapterShown.Raise(row.chapter, row.chapterName);

        foreach (var beside in new[] { index - 1, index + 1 })
            if (beside >= 0 && beside < Chapters) _sLevelList.ElementAtOrDefault(beside)?.SetMap(Levels.GetChapterUnit(_cur_chapter_type, beside));
        var page = _sLevelList.ElementAtOrDefault(index);
        page?.UpdatePanel(chapter, scroll);
        PlaceGenerals(page);

        view.ui_zhangjie_huangsha_go.Active = row.effectBg == Sand;
        view.ui_zhangjie_xue_go.Active = row.effectBg == Snow;
        view.ui_zhangjie_huoyan_go.Active = row.effectBg == Flames;
        PushCheckAimBox();
        view.Button_view_aim_go.Active = row.viewAimbox != 0;
        ResBoxState();
    }

    void ShowDouble() => view.Obj_double_go.Active = Levels.IsOpenDoubleRewards(_cur_chapter_type);

    void InitBoxInfo(ChapterUnit chapter)
    {
        var stars = Levels.GetChapterSumStars(chapter.id);
        view.Sprite_foreground_sp.FillAmount = chapter.cfg.maxStars > 0 ? (float)stars / chapter.cfg.maxStars : 0;
        view.Label_sumStars_txt.Text = $"{stars}/{chapter.cfg.maxStars}";

        // A single box takes the last place.
        var boxes = chapter.boxRewards;
        for (var i = 0; i < _box_item_arr.Count; i++)
        {
            var box = boxes.Length == 1 ? i - (_box_item_arr.Count - 1) : i;
            var isUsed = box >= 0 && box < boxes.Length;
            _box_item_arr[i].mTransform!.Object.Active = isUsed;
            if (isUsed) _box_item_arr[i].Init((uint)boxes[box].id, box, chapter.id, boxes.Length > 1);
        }
    }

    void ResBoxState()
    {
        if (_curChapter is not { } chapter) return;
        foreach (var slot in _box_item_arr) slot.RefreshPanel();
        _sLevelList.ElementAtOrDefault(chapter.cfg.index)?.UpdateBoxItemState();
        view.Sprite_leftNotify_sp.Object.Active = IsWaiting(view.Button_left_go, chapter.cfg.index - 1);
        view.Sprite_rightNotify_sp.Object.Active = IsWaiting(view.Button_right_go, chapter.cfg.index + 1);
        view.Button_allReceive_go.Active = _cur_chapter_type != CBT_mingjiang
            && chapter.boxRewards.Count(static box => Boxes.GetRewardBoxUnit((uint)box.id) is { isReceivable: true }) > 1;

        bool IsWaiting(SceneObject arrow, int index) => arrow.Active && Levels.GetChapterUnit(_cur_chapter_type, index) is { } beside
            && Boxes.IsHaveUnReceiveBox_chapter(beside.id);
    }

    /// <summary>The goal: every stage of the chapter passed.</summary>
    void PushCheckAimBox()
    {
        var goal = _curChapter == null ? null : Levels.GetChapterRewardCfgByChapterId(_curChapter.id);
        view.Button_check_aim_go.Active = goal != null;
        if (goal == null) return;
        var (passed, all) = (_curChapter!.passCheckLen, _curChapter.checkLen);
        var isClaimed = Boxes.GetRewardBoxUnit((uint)goal.reward) is { count: > 0 };
        view.Sprite_check_aim_sp.FillAmount = all > 0 ? (float)passed / all : 0;
        view.aimRedPoint_sp.Object.Active = !isClaimed && passed >= all;
        view.Label_check_aim_txt.Text = isClaimed ? Text(Claimed) : passed >= all ? Text(Claimable) : $"{passed}/{all}";
    }

    public bool MscrollMoveLeft() => MoveTo(scroll.Index - 1);
    public bool MscrollMoveRight() => MoveTo(scroll.Index + 1);

    bool MoveTo(int index)
    {
        if (!IsNextChapterOpening(index)) return false;
        _curChapter = Levels.GetChapterUnit(_cur_chapter_type, index);
        UpdateLevelInfo();
        return true;
    }

    /// <summary>Whether a chapter may be looked at. The player hears why not.</summary>
    public bool IsNextChapterOpening(int index)
    {
        if (index < 0 || index >= Chapters || Levels.GetChapterUnit(_cur_chapter_type, index)?.chckArr is not [var first, ..]) return false;
        var stage = Levels.GetCheckPointUnit(first);
        if (!Rules.IsOpening_lv(stage, isFloat: false))
        {
            if (LevelMgr.NextOfRoad is { name: var next })
            {
                var road = _cur_chapter_type == CBT_normal ? "" : JSUtil.GetCheckPointFunctionName(CBT_normal);      // elite stages have the same names
                return Refuse(Texts.NeedsLevelAndStage, stage.cfg!.need_role_level, road + next);
            }
            TeachSweeping(stage);
            return Refuse(IsOpen(Function.Sweeping) ? NeedsLevel : Texts.OpensAtLevel, stage.cfg!.need_role_level);
        }
        if (Rules.Blocker(stage) is not { cfg: { } before }) return true;
        var chapter = Levels.GetChapterUnit(before.chapter_id);
        return chapter != null && chapter.cfg.type != (int)_cur_chapter_type
            ? Refuse(NeedsOtherKind, JSUtil.GetCheckPointFunctionName((FunctionType)before.bigType), chapter.cfg.chapter) : Refuse(NeedsChapter);

        static bool Refuse(int text, params object?[] values)
        {
            Say(text, values);
            return false;
        }
    }

    void OnClickAllReceiveBtn() => MsgLevel.Instance.ReqReceiveAllRewardBox((uint)_curChapter!.id, _curChapter.boxRewards);

    /// <summary>A stage falls without a fight: a moment of show, then the same result as after a battle.</summary>
    void ShowPressPower(uint stage)
    {
        if (view.panelBg.Object.Active) return;      // one is falling already
        const float seconds = 3;
        const int above = 10003;
        (view.panelBg.Depth, view.effPressPower.GetOrAdd<Panel>().Depth) = (above, above - 1);
        view.panelBg.Object.Active = view.effPressPower.Active = true;
        After(seconds, () =>      // who leaves the map meanwhile has not won
        {
            view.panelBg.Object.Active = view.effPressPower.Active = false;
            if (!Rules.IsLoading) WinWithoutFight(stage);
        });
    }

    /// <summary>For who has not waited until the result had told it.</summary>
    public void TellTheRest() => Levels.TellTheRest(After);

    static void ShowTitleBar(bool isShown) => UITileFaceMdt.Shown.Raise(isShown);

    static void WinWithoutFight(uint stage)
    {
        if (CfgMgr.Instance.GetCheckpointCfg((int)stage) is not { } row) return;
        Levels.curMapID = stage;
        var before = Levels.GetCheckPointUnit(stage);
        (Levels.StarsBefore, Levels.beforeEnterCheckState) = ((stage, before.stars), before.state);
        (Rules.finishPanelType, Rules.checkPointCfg) = ((FinishPanelType)row.finishType, row);
        ZORUR.GameDataMgr.winData.AssinData();
        var finish = Rules.reqFinishData;
        (finish.id, finish.stars, finish.copper, finish.state) = (stage, 3, 0, 1);
        MsgLevel.Instance.ReqChapterExit(finish, isPressPower: true);
        ZAD.PluginsSdkMgr.Reyun_SetCheckPoint(row.name, 1, "不战而胜");
    }
}
