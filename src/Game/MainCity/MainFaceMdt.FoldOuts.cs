namespace Bannerhall.Game;

// The panels that fold out with further buttons, the two lower-left rows that take turns, and where the blocks stand.
partial class MainFaceMdt
{
    /// <summary>A panel whose movements fade and swell it; a tap anywhere else folds it up again.</summary>
    /// <param name="turned">Hears that it opens or folds up.</param>
    sealed class FoldOut(MainFaceView view, Sprite background, Action refresh, Sprite? mark = null, Action? turned = null)
    {
        readonly List<Tween> tweens = background.Object.GetAll<Tween>();
        public bool IsOpen { get; private set; }

        /// <summary>The second of two quick taps finds it moving, and is dropped.</summary>
        public void Toggle()
        {
            if (tweens.Exists(static tween => tween.Enabled)) return;
            if (IsOpen) Fold();
            else Open();
        }

        /// <summary>Folds it up at once, however far it was open.</summary>
        public void CloseNow()
        {
            if (!IsOpen && background.Alpha == 0) return;
            IsOpen = false;
            view.Button_zhedang_go.Active = false;
            (background.Alpha, background.Transform.LocalScale) = (0, Vector3.Zero);
            foreach (var tween in tweens)
            {
                tween.Enabled = false;
                tween.ResetToBeginning();
            }
            ShowMark(false);
            turned?.Invoke();
        }

        void Open()
        {
            IsOpen = true;
            ShowMark(true);
            foreach (var tween in tweens) tween.PlayForward();
            view.Button_zhedang_go.OnTap(Toggle);
            view.Panel_zhedang_pn.Depth = (Screens.tileFaceMdt?.view.panel.Alive()?.Depth ?? view.depth) + 1;
            view.Button_zhedang_go.Active = true;
            refresh();
            turned?.Invoke();
        }

        public void Fold()
        {
            if (!IsOpen) return;
            IsOpen = false;
            ShowMark(false);
            foreach (var tween in tweens) tween.PlayReverse();
            view.Button_zhedang_go.Active = false;
            turned?.Invoke();
        }

        void ShowMark(bool isOpen)
        {
            if (mark != null) mark.Object.Active = isOpen;
        }
    }

    const float RowGoesAfter = 0.2f;

    FoldOut train = null!, more = null!, goods = null!;

    FoldOut[] FoldOuts => [train, more, goods];

    void MakeFoldOuts()
    {
        train = new FoldOut(view, view.Sprite_train_sp, RefreshLeftDown2LvBtn);
        more = new FoldOut(view, view.Sprite_more_sp, RefreshLeftUp2LvBtn, turned: () =>
        {
            if (go != null) FitRows(isSmooth: true);      // a change of scene takes the rows first
        });
        goods = new FoldOut(view, view.Sprite_goods_sp, RefreshLeftUp2LvBtn_Goods, view.GoodsSelectState_sp);
    }

    public void OnClickTrainBtn() => train.Toggle();
    public void OnClickMoreBtn() => more.Toggle();
    public void OnClickMoreGoodsBtn() => goods.Toggle();

    /// <summary>Swaps the two lower-left rows.</summary>
    public void OnClickChangeBtn()
    {
        var toSecond = Functions.curLeftDownFuncRow == 1;
        Functions.curLeftDownFuncRow = toSecond ? 2 : 1;
        view.Button_change_tr.To = new Vector3(0, 0, toSecond ? -180 : 180);
        Play(view.Button_change_tr, toSecond);
        Play(view.first_part_tp, !toSecond);
        Play(view.second_part_tp, !toSecond);
        Fade(view.first_part_ta, !toSecond);
        Fade(view.second_part_ta, toSecond);
        (view.firstNews_go.Active, view.secondNews_go.Active) = (toSecond, !toSecond);
    }

    static void Fade(List<TweenAlpha> row, bool isShown)
    {
        foreach (var button in row)
        {
            button.Delay = isShown ? 0 : RowGoesAfter;
            Play(button, isShown);
        }
    }

    static void Play(Tween tween, bool forward)
    {
        if (forward) tween.PlayForward();
        else tween.PlayReverse();
    }

    void RefreshLeftUp2LvBtn()
    {
        view.Button_arenaInterServiceTop_go.Active = Functions.IsOpeningOfFuntion(Function.CrossArena);
        view.Button_email_go.Active = true;
        view.Button_friend_go.Active = Functions.IsOpeningOfFuntion(Function.Friends);
        view.Button_leaderboards_go.Active = Functions.IsOpeningOfFuntion(Function.Rankings);
        view.Button_reteam_go.Active = Functions.IsOpeningOfFuntion(Function.RecommendedTeam);
        SetAggregateBtnBgLen();
    }

    void RefreshLeftDown2LvBtn()
    {
        view.Button_heroStar_go.Active = true;
        view.Button_bazhentu_go.Active = Functions.IsOpeningOfFuntion(Function.Formations);
        view.Button_mingge_go.Active = Functions.IsOpeningOfFuntion(Function.FateStones);
        view.Button_pet_go.Active = Functions.IsOpeningOfFuntion(Function.FollowingPets);
        view.Button_achievement_go.Active = Functions.IsOpeningOfFuntion(Function.Achievements);
        view.Button_equipUpgrade_go.Active = Functions.IsOpeningOfFuntion(Function.Forge);
        SetAggregateBtnBgLen();
        view.Button_change_go.Active = HasButtons(view.second_part_tp.Get<Grid>()!);
    }

    void RefreshLeftUp2LvBtn_Goods()
    {
        view.Goods_Button_equip_go.Active = true;
        view.Goods_Button_treasure_go.Active = true;
        view.Goods_Button_bag_go.Active = true;
        view.Goods_Button_godWeapon_go.Active = Functions.IsOpeningOfFuntion(Function.DivineWeapons);
        Fit(view.Sprite_goods_sp, view.Grid_goods_grd);
    }

    void SetAggregateBtnBgLen()
    {
        Fit(view.Sprite_more_sp, view.Grid_more_grd);
        Fit(view.Sprite_train_sp, view.Grid_train_grd);
        view.Button_more_go.Active = HasButtons(view.Grid_more_grd);
    }

    /// <summary>Backgrounds are as wide as the buttons on them.</summary>
    static void Fit(Sprite background, Grid grid)
    {
        const int edges = 50;
        (background.Width, background.Height) = ((int)grid.CellWidth * Count(grid) + edges, 146);
        grid.Reposition();
    }

    static bool HasButtons(Grid grid) => Count(grid) > 0;

    static int Count(Grid grid)
    {
        var count = 0;
        for (var i = 0; i < grid.Transform.ChildCount; i++)
            if (grid.Transform.Child(i).Object.Active) count++;
        return count;
    }

    /// <summary>Blocks keep to the corners, so that higher screens get room in the middle and not at the edges.</summary>
    void InitUIAnchor()
    {
        const float half = 540;      // of the height that the template is drawn for
        Pin(view.Obj_left_go.Object, ScreenSide.TopLeft, 95, 275 - half);
        Pin(view.Sprite_more_sp.Object, ScreenSide.TopLeft, 160, 280 - half, view.Panel_zhedang_pn.Object);
        Pin(view.Obj_right_top1_go.Object, ScreenSide.TopRight, -80, 384.5f - half);
        Pin(view.Obj_right_top2_go, ScreenSide.TopRight, -80, 255 - half);
        Pin(view.jiJiangKaiFang_sp.Object, ScreenSide.Right, -100, 36);
        Pin(view.xiangQingJieMian_go, ScreenSide.Right, -400, 40);
        Pin(view.Obj_right_go, ScreenSide.Right, -960, 0);
        Pin(view.qiPao_go, ScreenSide.TopLeft, 330, -121 - half);
        Pin(view.Button_redBags_go, ScreenSide.TopLeft, 95, -253 - half);
        Pin(view.Obj_left_down_go, ScreenSide.BottomLeft, 1123, half - 478);
        Pin(view.Obj_right_down2_go, ScreenSide.BottomRight, -419, half - 451);
        Pin(view.Sprite_goods_sp.Object, ScreenSide.BottomLeft, 160, half - 290, view.Panel_zhedang_pn.Object);
        Pin(view.Sprite_train_sp.Object, ScreenSide.BottomLeft, 217, half - 290, view.Panel_zhedang_pn.Object);

        static void Pin(SceneObject block, ScreenSide side, float x, float y, SceneObject? container = null) =>
            JSUtil.AddUIAnchorByPixel(block, side, new Vector2(x, y), container);
    }

    /// <summary>The ordinary town shows, not the stage of the alliance's boss.</summary>
    void OtherSceneDiff()
    {
        mainModels = mainModels.Alive() ?? RunningGame.Current.Objects.Find("MainModels");
        if (mainModels != null)
        {
            mainObj = mainObj.Alive() ?? mainModels.Find("Main");
            mingrentangObj = mingrentangObj.Alive() ?? mainModels.Find("Mingrentang");
            UnionBossObj = UnionBossObj.Alive() ?? mainModels.Find("UnionBoss");
            PlayersObj = PlayersObj.Alive() ?? mainModels.Find("UnionBoss/Players");
            if (mainObj != null && mingrentangObj != null)
            {
                mainObj.Active = true;
                mingrentangObj.Active = false;
                if (UnionBossObj != null) UnionBossObj.Active = false;
            }
        }
        isUnionBossPlayerActioning = false;
    }
}
