namespace Bannerhall.Game;

// What opens next, what has just opened, and how the buttons come in.
partial class MainFaceMdt
{
    const float ShiftAfter = 1, ShiftTime = 0.3f, NoticeReturnsAfter = 0.3f;

    readonly List<TweenPosition> tweenMoveList = [];

    /// <summary>Movements that bring buttons in, with the way from where each comes.</summary>
    readonly List<(TweenPosition Tween, Vector3 Way)> slides = [];

    int jiJiangKaiFangID = 1;
    bool isFunctionTipOpening;
    float idleFor;
    FunctionOpenTip? funtionOpenTip;

    /// <summary>Its button shows when its entrance has ended.</summary>
    FunctionUnit? cacheFunctionUt;

    /// <summary>Shows the next function that the player's level will unlock.</summary>
    void setJiJiangKaiFang()
    {
        JSCNewFunctionWarningCfg? next = null;
        foreach (var row in CfgMgr.Instance.GetNewFunctionWarningCfgDic().Values)
        {
            if (!IsAnnounced(row)) continue;
            next = row;
            break;
        }
        view.jiJiangKaiFang_sp.Object.Active = next != null;
        if (next == null) return;

        jiJiangKaiFangID = next.id;
        view.jijiangkaifang_txt.Text = Text(Texts.OpensAt, next.level_min);
        (view.biaoTi_txt.Text, view.shangJieShao_txt.Text, view.xiaJieShao_txt.Text) = (next.title_name, next.des_up, next.des_down);
        (view.icon_sp.SpriteName, view.jiJiangKaiFang_sp.SpriteName) = (next.icon, next.iconlittle);
        view.jiJiangKaiFangTip_txt.Text = view.iconTip_txt.Text =
            (Function)next.function_id is Function.FateStones or Function.Formations ? next.title_name : "";
    }

    static bool IsAnnounced(JSCNewFunctionWarningCfg row)
    {
        long level = Player.Level;
        return row.level_min >= 0 && level < row.level_min && (row.level_max < 0 || level >= row.level_max);
    }

    /// <summary>After a new level the notice slides out and comes back with what is next.</summary>
    void jiJiangKaiFangUpData()
    {
        if (CfgMgr.Instance.GetNewFunctionWarningCfg(jiJiangKaiFangID) is { } row && IsAnnounced(row)) return;
        var notice = view.jiJiangKaiFang_sp;
        if (!notice.Object.Active)
        {
            setJiJiangKaiFang();
            return;
        }
        var slide = notice.Get<TweenPosition>()!;
        if (!slide.Enabled) (slide.From, slide.To) = (notice.Transform.LocalPosition, notice.Transform.LocalPosition + new Vector3(200, 0, 0));
        slide.PlayForward();
        delayid = BehaviourUtil.DelayCall(NoticeReturnsAfter, () =>
        {
            setJiJiangKaiFang();
            slide.PlayReverse();
        });
    }

    void OnClickJiJiangKaiFangBtn()
    {
        var details = view.xiangQingJieMian_go;
        details.Active = !details.Active;
        view.jijiangkaifangeff_go.Active = details.Active;
        if (details.Active) details.Get<TweenScale>()?.Restart();
    }

    void OnClickGuanBiJiJiangKaiFang() => view.xiangQingJieMian_go.Active = false;

    /// <summary>Shows the button of the last new function and begins with the next one.</summary>
    void OpenFunctionIcon()
    {
        Reveal();
        while (Functions.TopFuntionUnit() is { } unit)
        {
            var name = unit.GetFunctionType();
            // What has no button here, or doesn't show it to this player, gets no entrance.
            if (SlotOf(unit) is not { } slot || rules.TryGetValue(slot, out var isShown) && !isShown()) continue;

            isFunctionTipOpening = true;
            var hasOwnButton = unit.GetUITreeLevel() == 1;
            if (hasOwnButton)
            {
                cacheFunctionUt = unit;
                if (!slot.IsOpening) MakeRoom(GetGroupType(name, unit.type, unit.id), slot);
            }
            var landing = DoorTo(slot.gameobject);
            if (funtionOpenTip == null)
            {
                funtionOpenTip = new FunctionOpenTip();
                funtionOpenTip.OnAwake(view.FunctionOpenTipUI_go);
            }
            funtionOpenTip.Init(slot.gameobject, landing, isIntoIt: !hasOwnButton || landing != slot.gameobject, unit, OpenFunctionIcon);
            funtionOpenTip.Play();
            EDebug.Log($"开启功能：{unit.GetName()}");
            return;
        }
        RefreshUIGrounpShow();
        isFunctionTipOpening = false;
        Levels.GoOnBack();
        ZORUR.GuideMgr.AgainGuide();
    }

    /// <summary>Something new has its entrance, or waits for it.</summary>
    public bool IsPresenting => isFunctionTipOpening || Functions.IsHaveOpenFuntion;

    /// <summary>No other screen lies over the city.</summary>
    static bool IsAlone
    {
        get
        {
            var open = ZORUR.UIMgr.Opened;
            for (var i = 0; i < open.Count; i++)
                if (open[i] is not (PanelID.MainFace or PanelID.TileFace or PanelID.GuideFace) && !UIMgr.IsPassing(open[i])) return false;
            return true;
        }
    }

    /// <summary>Somebody who stands about in the city may hear of an offer, and is shown the way on until he knows it.</summary>
    void ShowRoad(float passed)
    {
        const float patience = 8, quiet = 1.5f, breath = 0.3f;
        const uint knowsTheWay = 15;
        var isIdle = IsAlone && !IsPresenting && !ZORUR.GuideMgr.IsGuide && RunningGame.Current.Input.Touches.Count == 0;
        idleFor = isIdle ? idleFor + passed : 0;
        view.road_sp.Object.Active = idleFor >= patience && Player.Level < knowsTheWay;
        if (isGiftLeft && idleFor >= breath) GreetWithOffer();
        if (idleFor >= quiet) ZORUR.GameDataMgr.vipData.ShowOfferThatIsDue();
    }

    void Reveal()
    {
        if (cacheFunctionUt is not { } shown) return;
        cacheFunctionUt = null;
        if (SlotOf(shown) is not { } slot) return;
        slot.IsOpening = true;
        slot.isSlotNull = false;
        if (DoorTo(slot.gameobject) != view.Button_change_go && slot.gameobject.Get<Sprite>() is { } button) button.Alpha = 1;
    }

    /// <summary>Of several buttons with one name, the one that has not come yet.</summary>
    UISysFuncData? SlotOf(FunctionUnit unit) =>
        uiFunDic.Values.SelectMany(static group => group).FirstOrDefault(slot => slot.funcitonType == unit.GetFunctionType() && !slot.IsOpening)
        ?? GetFunctionObject(unit.GetFunctionType(), unit.type, unit.id);

    /// <summary>What the player sees of a button: itself, or what brings it out.</summary>
    SceneObject DoorTo(SceneObject button) =>
        button.Parent == view.Grid_more_grd.Object ? view.Button_more_go
        : button.Parent == view.Grid_train_grd.Object ? view.Button_train_go
        : button.Parent == view.Grid_goods_grd.Object ? view.Button_goods_go
        : button.Parent == (Functions.curLeftDownFuncRow == 1 ? view.second_part_tp : view.first_part_tp).Object ? view.Button_change_go
        : button;

    /// <summary>The buttons behind a new one move on. Where grids place them, it stands there unseen until its icon has landed.</summary>
    void MakeRoom(UIGroupType group, UISysFuncData slot)
    {
        if (group != UIGroupType.left_down)
        {
            PlayFuntionMoveAnimation(group, slot.index);
            return;
        }
        if (slot.gameobject.Active) return;
        slot.gameobject.Active = true;
        if (slot.gameobject.Get<Sprite>() is { } button) button.Alpha = 0;
        RefreshLeftDownGrid();
    }

    /// <summary>The shown buttons behind a new one make room for it.</summary>
    void PlayFuntionMoveAnimation(UIGroupType group, int index)
    {
        var slots = uiFunDic[group];
        var entering = slots[index];
        foreach (var tween in entering.gameobject.GetAll<Tween>()) tween.Enabled = false;

        var next = slots.Find(slot => slot.index > index && slot.IsOpening);
        if (next == null)
        {
            if (slots.Find(static slot => slot.isSlotNull) is { } free) Settle(entering, free);
            return;
        }
        var place = next.curIndex;
        Settle(entering, slots[place]);
        foreach (var slot in slots)
        {
            if (slot.index <= index || !slot.IsOpening || ++place >= slots.Count) continue;
            var tween = slot.gameobject.Add<TweenPosition>();
            (tween.From, tween.To, tween.Delay, tween.Duration) = (slot.gameobject.Transform.LocalPosition, slots[place].loadPos, ShiftAfter, ShiftTime);
            tween.PlayForward();
            tweenMoveList.Add(tween);
            slot.isSlotNull = true;
            slots[place].isSlotNull = false;
            slot.curIndex = place;      // the next new one counts from there
        }

        void Settle(UISysFuncData moved, UISysFuncData to)
        {
            Move(moved, to);
            slots[index].isSlotNull = true;
            to.isSlotNull = false;
        }
    }

    void EndSlotShift()
    {
        foreach (var tween in tweenMoveList) tween.Alive()?.Object.Destroy(tween);
        tweenMoveList.Clear();
    }

    /// <summary>The screen closes during an entrance: the button simply shows.</summary>
    void StopEntrance()
    {
        Levels.StayInCity();
        Reveal();
        isFunctionTipOpening = false;
        funtionOpenTip?.Clear();
    }

    void DestroyEntrance()
    {
        funtionOpenTip?.OnDestroy();
        funtionOpenTip = null;
        isFunctionTipOpening = false;
    }

    void InitSlides()
    {
        slides.Clear();
        foreach (var tween in (ReadOnlySpan<TweenPosition>)[
            view.Button_recruit_tp, view.Button_team_tp, view.Button_hero_tp, view.Button_union_tp, view.Button_feisheng_tp,
            view.Button_dustbin_tp, view.Button_more_tp, view.Button_goods_tp, view.Button_train_tp,
            view.Button_pvp_tp, view.Button_challenge_tp, view.Button_level_tp])
            slides.Add((tween, tween.From - tween.To));
        if (Functions.curLeftDownFuncRow == 1) return;
        Functions.curLeftDownFuncRow = 1;      // a new view shows the first row
        OnClickChangeBtn();
    }

    /// <summary>Buttons come in, each to where it stands now.</summary>
    void UIDongHua()
    {
        RepositionGrids();
        foreach (var (tween, way) in slides)
        {
            var at = tween.Enabled ? tween.To : tween.Transform.LocalPosition;
            (tween.From, tween.To) = (at + way, at);
            tween.Restart();
        }
    }
}
