using static Bannerhall.Game.UIGroupType;

namespace Bannerhall.Game;

// Shows what may be used now and moves the shown buttons together.
partial class MainFaceMdt
{
    /// <summary>Decides anew for every button.</summary>
    public void RefreshUIGrounpShow()
    {
        EndSlotShift();
        view.Button_redBags_go.Active = false;
        ShowNews();
        foreach (var group in uiFunDic.Keys)
        {
            foreach (var slot in uiFunDic[group])
                if (rules.TryGetValue(slot, out var isShown)) slot.IsOpening = isShown();
            if (group == left_up) RefreshLeftUp2LvBtn();
            if (group == left_down) RefreshLeftDown2LvBtn();
            RefreshUIFunGrouping(group);
        }
        FollowTheHour();
        RepositionGrids();
    }

    /// <summary>Marks what of the events the player has not looked at yet.</summary>
    void ShowNews()
    {
        view.actionNewTips_go.Active = ZORUR.GameDataMgr.activityData.isActivityHaveNewtips;
        foreach (var slot in uiFunDic[right_up_2]) slot.ShowNews();
    }

    /// <summary>Moves the shown buttons of a group into its first free places.</summary>
    public void RefreshUIFunGrouping(UIGroupType group)
    {
        var slots = uiFunDic[group];
        foreach (var slot in slots)
        {
            ZORUR.GameDataMgr.faceGotoData.UpdateMianFaceRight2(slot.ActiveType, slot);
            if (!slot.IsOpening) continue;
            slot.RefreshIcon();
            if (group == left_down) continue;      // grids place these
            Move(slot, slot);
            foreach (var place in slots)
            {
                if (place.index == slot.index) break;
                if (!place.isSlotNull) continue;
                Move(slot, place);
                (slot.isSlotNull, place.isSlotNull) = (true, false);
                break;
            }
        }
        if (group == right_up_2) FitRows();
    }

    /// <summary>On a busy day the two upper rows shrink rather than reach the buttons of the left side, or what unfolds from them.</summary>
    void FitRows(bool isSmooth = false)
    {
        const float besideButtons = 150, unfoldsAt = 160, gap = 10, rowsBegin = 80, halfButton = 60;
        var left = more.IsOpen ? unfoldsAt + view.Sprite_more_sp.Width + gap : besideButtons;
        var room = UiRoot.Current!.ActiveWidth - rowsBegin - left;
        var upper = view.Obj_right_top1_go.Get<Grid>()!;
        Fit(upper.Object, (Count(upper) - 1) * Math.Abs(upper.CellWidth));
        Fit(view.Obj_right_top2_go, (uiFunDic[right_up_2].Count(static slot => slot.IsOpening) - 1) * -EventStep);

        void Fit(SceneObject row, float length)
        {
            var tween = row.GetOrAdd<TweenScale>();
            (tween.From, tween.To) = (row.Transform.LocalScale, new Vector3(Math.Clamp(room / Math.Max(length + halfButton, 1), 0.5f, 1)));
            (tween.Duration, tween.Curve) = (0.2f, Curve.EaseOut);
            tween.Restart();
            if (!isSmooth) tween.FinishNow();
        }
    }

    void PackUpperRow()
    {
        view.Obj_right_top1_go.Get<Grid>()!.Reposition();
        FitRows();
    }

    /// <summary>Something may have opened: shows it, with its entrance when it has one.</summary>
    public void RegisterSystemOpenEvent()
    {
        if (!Functions.IsHaveOpenFuntion)
        {
            if (!isFunctionTipOpening) RefreshUIGrounpShow();
        }
        else if (!isFunctionTipOpening && !IsStageTaken) OpenFunctionIcon();
        RefreshLeftDownGrid();
        ZORUR.NotifyMgr.Notify(NotifyType.NT_SoulBox, IsSoulBoxHinted);
        SetOpenSoulBoxBubbleTip(RunningActivity.Is(ActitityType.SoulBox) && IsOpen(Function.SoulBoxes));
    }

    /// <summary>What comes with a new level stands where entrances begin: they wait until it goes.</summary>
    static bool IsStageTaken => ZORUR.UIMgr.IsExpected(PanelID.ZhanDuiShengJiFace) || ZORUR.UIMgr.IsExpected(PanelID.FirstRechargeFace);

    /// <param name="kind">0 for a function, 1 for an activity; only the log wants to know, like the id.</param>
    public UISysFuncData? GetFunctionObject(FunctionEntranceType name, int kind, int id) => FindSlot(name, kind, id).Slot;

    /// <inheritdoc cref="GetFunctionObject"/>
    public UIGroupType GetGroupType(FunctionEntranceType name, int kind, int id) => FindSlot(name, kind, id).Group;

    /// <summary>The tutorial points at heroes of the line-up here; other buttons it finds by their path.</summary>
    public override Transform? GetGuideBtnTr(int type, uint itemID, string btnPath)
    {
        const int showcaseHero = 7;
        if (type != showcaseHero)
        {
            EDebug.Log("新手引导--获取主界面3D英雄的动态按钮类型错误或者界面ID---即param2或param1错误");
            return null;
        }
        if (ZORUR.ShowAnimMgr.FindCard(itemID)?.mTransform is not { } card) return null;
        return btnPath == "" ? card : card.Find(btnPath);
    }

    static void Move(UISysFuncData slot, UISysFuncData to) => slot.SetPosition(to.loadPos.X, to.loadPos.Y, to.loadPos.Z, to.index);

    static bool IsSoulBoxHinted => ZORUR.GameDataMgr.cardData.SoulboxOneRedHint();

    (UISysFuncData? Slot, UIGroupType Group) FindSlot(FunctionEntranceType name, int kind, int id)
    {
        foreach (var (group, slots) in uiFunDic)
            foreach (var slot in slots)
                if (slot.funcitonType == name) return (slot, group);
        EDebug.Log($"{(kind == FunctionUnit.Function ? "funciton" : "active")}表-ID{id}的“function({(int)name})”配置错误！");
        return (null, none);
    }

    void RepositionGrids()
    {
        view.Obj_left_go_grid.Reposition();
        RefreshLeftDownGrid();
        PackUpperRow();
    }

    void RefreshLeftDownGrid()
    {
        foreach (var row in new[] { view.first_part_tp, view.second_part_tp })
        {
            row.Get<Grid>()!.Reposition();
            foreach (var button in row.Transform.Children)
                if (button.Object.Get<TweenPosition>() is { } slide) slide.To = button.LocalPosition;
        }
    }
}
