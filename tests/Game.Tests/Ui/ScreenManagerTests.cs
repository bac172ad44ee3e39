using static Bannerhall.Game.PanelVO.UIType;

namespace Bannerhall.Game.Tests;

/// <summary>How screens lie over each other, make way and come back.</summary>
public sealed class ScreenManagerTests : ScreenTest
{
    sealed class View : PanelBase;

    static readonly GameEvent news = new("news");

    sealed class Screen(PanelVO definition) : MediatorBase<View>, IZUpdate
    {
        public Action whenInit = static () => { }, whenOpen = static () => { };
        public int updates, closes, refused;
        public bool isBusy;

        public override PanelVO uiData => definition;
        public override void OnInit() => whenInit();
        public override void OnClose() => closes++;
        public override bool CanClosePanle => !isBusy;
        public override void SendCloseEvent() => refused++;
        public void ZUpdate() => updates++;

        public override void OnOpen()
        {
            UpdateWhileOpen(this);
            EachSecond(() => updates++);
            While(open: news, () => updates++);
            whenOpen();
        }
    }

    static UIMgr Screens => ZORUR.UIMgr;
    int made = 5000;

    Screen Make(int layer, PanelVO.UIType type = TYPE_TIP, Action<PanelVO>? differs = null)
    {
        var definition = new PanelVO((PanelID)made++) { path = "Share/DialogFace", layerID = layer, uiType = type };
        differs?.Invoke(definition);
        var screen = new Screen(definition);
        Screens.Register(screen);
        return screen;
    }

    void Open(params Screen[] screens)
    {
        foreach (var screen in screens)
        {
            Screens.Open(screen.uiData);
            Until(() => screen.isOpen);
        }
    }

    static PanelID[] Ids(params Screen[] screens) => [.. screens.Select(static screen => screen.uiData.id)];

    [Fact]
    public void A_full_screen_sends_the_city_aside_and_brings_it_back_where_it_was()
    {
        Screen city = Make(1, TYPE_BASE), menu = Make(1, TYPE_MENU), full = Make(2, TYPE_FULL, vo => vo.reID = city.uiData.id);
        Open(city);
        for (var visit = 0; visit < 3; visit++)
        {
            Assert.Equal(100, city.view.depth);
            Open(full);
            Assert.Equal((2000, false), (full.view.depth, city.isOpen));
            Screens.Close(full.uiData);
            Assert.Equal(Ids(city), Screens.Opened);
        }
        Open(menu, full);
        Assert.Equal((102, true, false), (menu.view.depth, menu.isOpen, city.isOpen));
    }

    [Fact]
    public void A_pop_up_that_comes_before_the_full_screen_below_it_stays()
    {
        Screen city = Make(1, TYPE_BASE), older = Make(3), news = Make(3),
            full = Make(2, TYPE_FULL, vo => (vo.reID, vo.path) = (city.uiData.id, "SceneUI/SceneInfoFace"));
        Open(news);
        Screens.Close(news.uiData);      // its template is in memory from now on
        Open(city, older);
        Screens.Open(full.uiData);
        Screens.Open(news.uiData);
        Assert.Equal((true, false), (news.isOpen, full.isOpen));
        Until(() => full.isOpen);
        Assert.Equal(Ids(news, full), Screens.Opened);
    }

    [Fact]
    public void Who_is_led_to_a_page_twice_still_finds_back()
    {
        Screen city = Make(1, TYPE_BASE, static vo => vo.reID = vo.id), home = Make(2, TYPE_FULL, static vo => vo.reID = vo.id);
        var page = Make(2, TYPE_FULL, vo => vo.reID = home.uiData.id);
        Open(city, home, page);
        Open(home, page);
        Screens.Close(page.uiData);
        Assert.Equal(Ids(home), Screens.Opened);
        Screens.Close(home.uiData);
        Assert.Equal(Ids(city), Screens.Opened);
    }

    [Fact]
    public void Screens_that_belong_together_come_back_together()
    {
        Screen below = Make(2, differs: vo => vo.isRedisplay = true), passing = Make(2), above = Make(2, differs: vo => vo.isRedisplay = true);
        var full = Make(3, TYPE_FULL, static vo => vo.reID = PanelID.MainFace);
        Open(below, passing, above, full);
        Assert.Equal(Ids(full), Screens.Opened);
        Screens.Close(full.uiData);
        Assert.Equal(Ids(below, above), Screens.Opened);
        Assert.True(below.view.depth < above.view.depth);
    }

    [Fact]
    public void Pop_ups_come_one_at_a_time_the_most_important_first()
    {
        Screen first = Top(1), minor = Top(5), major = Top(9), beside = Top(1, first.uiData.id);
        Open(first);
        foreach (var waiting in new[] { minor, major, minor }) Screens.Open(waiting.uiData);
        game.StepFor(0.2);
        Assert.Equal(Ids(first), Screens.Opened);
        Screens.Close(first.uiData);
        Until(() => major.isOpen);
        Assert.False(minor.isOpen);
        Screens.Close(major.uiData);
        Until(() => minor.isOpen);
        Screens.Close(minor.uiData);

        Open(first, beside);
        Assert.Equal(Ids(first, beside), Screens.Opened);

        Screen Top(int priority, PanelID coexists = PanelID.None) =>
            Make(3, differs: vo => (vo.isTop, vo.topLv, vo.coexistID) = (true, priority, coexists));
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(1, 2)]
    [InlineData(2, 1)]
    public void Under_a_pop_up_lies_one_mask_before_and_after_a_question(int animation, int questionAnimation)
    {
        Screen popUp = Masked(3, animation), question = Masked(8, questionAnimation);
        Open(popUp);
        Assert.Equal(1, Masks(popUp));
        Open(question);
        Assert.Equal(1, Masks(question));
        Screens.Close(question.uiData);
        Assert.Equal(1, Masks(popUp));

        Screen Masked(int layer, int kind) => Make(layer, differs: vo => (vo.isLock, vo.alphaBG, vo.animationType) = (true, 180, kind));
        static int Masks(Screen screen) =>
            screen.go!.Transform.Children.Count(static child => child.Object.Active && child.Object.Name.StartsWith("fullmask", StringComparison.Ordinal));
    }

    [Fact]
    public void A_tap_beside_closes_a_pop_up_as_soon_as_it_may_go()
    {
        var popUp = Make(3, differs: static vo => (vo.isLock, vo.isclickclose, vo.alphaBG) = (true, true, 180));
        Open(popUp);
        var mask = Listener.Of(popUp.go!.Transform.Children.Single(static child => child.Object.Name.StartsWith("fullmask", StringComparison.Ordinal)).Object);
        mask.OnClick();
        Assert.True(popUp.isOpen);      // it has only just come
        game.StepFor(0.6);
        popUp.isBusy = true;
        mask.OnClick();
        Assert.Equal((true, 1), (popUp.isOpen, popUp.refused));
        popUp.isBusy = false;
        mask.OnClick();
        Assert.False(popUp.isOpen);
    }

    [Fact]
    public void Escape_closes_what_lies_on_top_and_nothing_that_is_out_of_sight()
    {
        Screen faster = Masked(), slower = Masked("SceneUI/SceneInfoFace");
        Open(faster);
        Screens.Close(faster.uiData);      // its template is in memory from now on
        Screens.Open(slower.uiData);
        Screens.Open(faster.uiData);
        Assert.Equal((true, false), (faster.isOpen, slower.isOpen));
        Until(() => slower.isOpen);
        Press();
        Assert.Equal(Ids(slower), Screens.Opened);
        slower.view.panel!.Alpha = 0;
        Press();
        Assert.Equal(Ids(slower), Screens.Opened);
        slower.view.panel.Alpha = 1;
        Press();
        Assert.Empty(Screens.Opened);

        Screen Masked(string path = "Social/AdvertisementFace") =>
            Make(3, differs: vo => (vo.isLock, vo.isclickclose, vo.alphaBG, vo.animationType, vo.path) = (true, true, 180, 1, path));

        void Press()
        {
            game.StepFor(0.6);
            game.Input.KeyDown(Key.Escape);
            game.Step(Frame);
            game.Input.KeyUp(Key.Escape);
            game.StepFor(0.1);
        }
    }

    [Fact]
    public void It_stays_dark_behind_windows_while_further_ones_come_and_go()
    {
        var windows = Enumerable.Range(0, 3).Select(_ =>
            Make(3, differs: vo => (vo.isLock, vo.alphaBG, vo.animationType, vo.isTween) = (true, 180, 1, true))).ToArray();
        Open(windows[0]);
        game.StepFor(1);
        List<float> darkness = [];
        foreach (var window in windows[1..])
        {
            Screens.Open(window.uiData);
            Watch();
        }
        foreach (var window in windows[1..].Reverse())
        {
            Screens.Close(window.uiData);
            Watch();
        }
        Assert.InRange(darkness.Min(), 0.87f, 0.89f);

        void Watch()
        {
            for (var frame = 0; frame < 30; frame++)
            {
                game.Step(Frame);
                darkness.Add(game.Objects.Find("fullmask(Clone)")!.Get<Widget>()!.FinalAlpha);
            }
        }
    }

    [Fact]
    public void A_jump_opens_its_target_anew_and_puts_away_what_lies_above()
    {
        Screen city = Make(1, TYPE_BASE), full = Make(2, TYPE_FULL, vo => vo.reID = city.uiData.id), above = Make(3);
        Open(city, full, above);
        Screens.Open(full.uiData);
        Assert.Equal((0, true), (full.closes, above.isOpen));
        Screens.OpenAnew(() => Screens.Open(full.uiData));
        Until(() => full.isOpen);
        Assert.Equal((1, false), (full.closes, above.isOpen));
        Screens.Close(full.uiData);
        Until(() => city.isOpen);
        Assert.Equal(Ids(city), Screens.Opened);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]      // its template is in memory already
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void A_screen_that_fails_goes_and_the_game_goes_on(bool isLate, bool isLoaded)
    {
        Screen below = Make(2), broken = Make(2, differs: static vo => vo.isTop = true), next = Make(2, differs: static vo => vo.isTop = true);
        if (isLoaded) Open(below);
        Action fail = static () => throw new InvalidOperationException("broken screen");
        if (isLate) broken.whenOpen = fail;
        else broken.whenInit = fail;
        Screens.Open(broken.uiData);
        Screens.Open(next.uiData);
        Until(() => next.isOpen);
        Assert.True(ZAD.GlobalGOMgr.IsClick2D);
        Assert.Equal((false, false, null), (broken.isOpen, broken.isOpening, broken.go));
        Assert.Equal(isLoaded ? Ids(below, next) : Ids(next), Screens.Opened);

        Screens.Close(next.uiData);
        broken.whenInit = broken.whenOpen = static () => { };
        Open(broken);
        Assert.Equal(broken.uiData.id, Screens.Opened[^1]);
    }

    [Fact]
    public void A_screen_may_close_itself_while_it_opens()
    {
        Screen hasty = Make(2, differs: static vo => vo.destroy = true), other = Make(2);
        hasty.whenOpen = () => Screens.Close(hasty.uiData);
        Open(other);
        for (var visit = 0; visit < 2; visit++)
        {
            Screens.Open(hasty.uiData);
            Assert.Equal((visit + 1, false, true), (hasty.closes, hasty.isOpen, ZAD.GlobalGOMgr.IsClick2D));
            Assert.Equal(Ids(other), Screens.Opened);
        }
        hasty.whenOpen = static () => { };
        Open(hasty);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]      // whose loads are dropped
    public void A_screen_that_is_asked_for_as_it_goes_comes_anew_and_locks_nothing(bool isChangeOfScene)
    {
        var screen = Make(3, differs: static vo => vo.destroy = vo.destroyUnload = true);
        Open(screen);
        AssetMgr.ClearAll();      // its template has to be loaded again
        var isAsked = false;
        ZEventCenter.AddEventListener(UIMgr.CLOSE_PANEL, () =>
        {
            if (isAsked) return;
            isAsked = true;
            Screens.Open(screen.uiData);
        });
        if (isChangeOfScene)
        {
            SceneMgr.SCENE_START_LOAD.Raise(0);
            AssetMgr.Clear();
        }
        else Screens.Close(screen.uiData);
        Assert.False(screen.isOpen);
        Until(() => screen.isOpen);
        Assert.True(ZAD.GlobalGOMgr.IsClick2D);
        Screens.Close(screen.uiData);
        Assert.False(screen.isOpen);
    }

    /// <summary>No other way leads to a new connection.</summary>
    [Fact]
    public void A_lost_connection_is_told_although_the_scene_changes_before_the_message_can_be_seen()
    {
        ZORUR.FaceCenter.OpenMsgDialogFace();
        Assert.False(Shows("MsgDialogFace"));
        SceneMgr.SCENE_START_LOAD.Raise(0);
        SceneMgr.SCENE_LOAD_OK.Raise(null);
        Until(() => Shows("MsgDialogFace"));
    }

    [Fact]
    public void What_a_screen_opens_while_it_opens_lies_on_top()
    {
        Screen page = Make(2), news = Make(2);
        Open(page, news);      // their templates are in memory from now on
        Screens.Close(page.uiData);
        Screens.Close(news.uiData);
        page.whenOpen = () => Screens.Open(news.uiData);
        Open(page);
        Assert.Equal(Ids(page, news), Screens.Opened);
        Assert.Equal(news.uiData.id, Screens.topPanelID);
        Screens.Close(news.uiData);
        Assert.Equal(page.uiData.id, Screens.topPanelID);
    }

    public static TheoryData<string> WaysToGo => ["closed", "replaced", "scene", "scene while it closes", "destroyed", "destroyed while it closes", "logout"];

    [Theory]
    [MemberData(nameof(WaysToGo))]
    public void Whatever_way_a_screen_goes_it_hears_nothing_more(string way)
    {
        Screen screen = Make(2, differs: vo => (vo.destroyUnload, vo.isTween) = (true, way.EndsWith("while it closes", StringComparison.Ordinal)));
        Open(screen);
        game.Step(Frame);
        Assert.True(screen.updates > 0);

        if (screen.uiData.isTween) Screens.Close(screen.uiData);
        switch (way.Split(' ')[0])
        {
            case "closed": Screens.Close(screen.uiData); break;
            case "replaced": Open(Make(3, TYPE_FULL, static vo => vo.reID = PanelID.MainFace)); break;
            case "scene": SceneMgr.SCENE_START_LOAD.Raise(0); break;
            case "destroyed": Screens.ForceDestroy(screen.uiData.id); break;
            case "logout": Screens.Logout(); break;
        }
        screen.updates = 0;
        news.Raise();
        game.StepFor(1);
        Assert.Equal((0, 1), (screen.updates, screen.closes));
    }
}
