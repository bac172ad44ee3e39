using Bannerhall.Game;

namespace Bannerhall.ByLot;

// Finds each page that there is, to ask it whether it follows what happens.
partial class Hands
{
    const int Deepest = 6;      // steps from the city
    const int OtherPart = 8;      // texts and pictures that change when a tab is chosen

    readonly List<string[]> waysToGo = [];
    readonly HashSet<string> known = [], asked = [];
    readonly List<string> inside = [];      // the last steps, which have led to no other page
    PanelID below;      // over which the last step has opened one

    /// <param name="alone">The steps from the city to the one page to ask; empty for each that there is.</param>
    public void AskPages(string[] alone)
    {
        ZEventCenter.AddEventListener(MsgRequestManage.Renewed, () => isRenewed = true);
        if (alone.Length > 0)
        {
            if (Reach(alone, out var shown) && shown != "") AskPage(alone, Happenings.All);
            else Fault($"{string.Join(' ', alone)} leads nowhere: {View()}");
            Listen();
            return;
        }
        waysToGo.Add(alone);
        while (waysToGo.Count > 0)
        {
            // Rather a deep one, since no short way leads to what it opens.
            var next = Enumerable.Range(0, 3).Select(_ => chance.Next(waysToGo.Count)).MaxBy(at => waysToGo[at].Length);
            var page = waysToGo[next];
            waysToGo.RemoveAt(next);
            if (!Reach(page, out var kind) || kind == "") continue;
            FindWaysOn(page);
            var covered = below;
            if (asked.Add(kind))
            {
                if (inside.Count > 0 && kind == $"{Top}" && !Reach(page = page[..^inside.Count], out _) || inside.Count > 0 && GoesOn(page[^1])) continue;
                Console.WriteLine($"{real.Elapsed.TotalSeconds,6:0} s  {waysToGo.Count} left  {string.Join(' ', page)}: {View()}");
                // Goods and levels come of what a player does on a page that lies over this one, and over most pop-ups there never is any.
                AskPage(page, IsPopUp(Page) ? Happenings.Anywhere : Happenings.All);
            }
            if (IsPopUp(covered) && asked.Add($"below {covered}") && Reach(page[..^1], out _)) AskPage(page[..^1], Happenings.Above);
            Listen();
        }
    }

    /// <summary>A tab can be chosen twice. What changes the page each time is none.</summary>
    bool GoesOn(string step)
    {
        var once = PageTexts.Read();
        Take(step, hand.Find(step));
        Rest(1);
        return PageTexts.Compare(once, PageTexts.Read()).Any();
    }

    static bool IsPopUp(PanelID page) => ZORUR.UIMgr.GetMediator(page)?.uiData.uiType == PanelVO.UIType.TYPE_TIP;

    static PanelID Page => ZORUR.UIMgr.Opened.Except(PageTexts.Passing).LastOrDefault();
    static string Plain(string place) => string.Concat(place.Where(static c => !char.IsDigit(c) && c != '#'));
    static string Pages() => string.Join(' ', ZORUR.UIMgr.Opened.Except(PageTexts.Passing));

    /// <summary>In small steps, so that the server's clock keeps pace, and until nothing is awaited any more.</summary>
    void Rest(double seconds)
    {
        Settle();
        for (; seconds > 0; seconds -= 0.2) Step(0.2);
        for (var tries = 0; tries < 40 && ZORUR.UIMgr.Opened.Contains(PanelID.LoadingWhirlFace); tries++) Settle();
        Settle();
    }

    /// <summary>Walks there from the city.</summary>
    /// <param name="kind">The screen that the last step has shown, or the part of it; empty when nothing has changed, or the player's goods, too.</param>
    bool Reach(string[] page, out string kind)
    {
        kind = page.Length == 0 ? "city" : "";
        var isUnfolded = inside.Count > 0;
        inside.Clear();
        if (!ComeHome()) return false;
        if (isUnfolded) OpenAnew();      // or the same button would fold it again
        if (page.Length == 0)
        {
            ZAD.PluginsSdkMgr.Logout();      // who signs in is told of each red point
            Step(1);
            if (!ComeHome()) return false;
            Rest(Gathering);
            return ComeHome();      // past the posters
        }
        for (var i = 0; i < page.Length; i++)
        {
            var (owned, pages, top, texts) = (Owned(), Pages(), Page, i == page.Length - 1 ? PageTexts.Read() : null);
            var o = int.TryParse(page[i], out _) ? null : Await(page[i]);
            var look = o == null ? null : PageTexts.Read(o);
            if (!Take(page[i], o)) return false;
            Step(0.3);
            Rest(1);
            if (ZAD.SceneMgr.curSceneName != "MainUI" || IsFighting) return false;
            if (pages != Pages()) inside.Clear();
            else inside.Add(page[i]);
            below = Pages().StartsWith(pages + " ", StringComparison.Ordinal) ? top : PanelID.None;
            if (texts == null || owned != Owned()) continue;
            var changes = PageTexts.Compare(texts, PageTexts.Read()).Count();
            // A tab shows that it is chosen, and can be tapped again: other buttons do something.
            var isTab = inside.Count > 0 && changes >= OtherPart && o is { ActiveInHierarchy: true }
                && (o.Get<Toggle>() != null || o.Get<BoxCollider>() is { Enabled: true } && PageTexts.Compare(look!, PageTexts.Read(o)).Any());
            if (changes > 0) kind = isTab ? $"{Top} {Plain(page[i].Split('/')[^1])}" : $"{Top}";
        }
        return true;
    }

    /// <summary>Taps what a step names, or jumps.</summary>
    bool Take(string step, SceneObject? o)
    {
        if (int.TryParse(step, out var way)) JumpBy(way);
        else if (o == null) return false;
        else if (hand.Tap(o) != null)
        {
            if (o.Get<Listener>() is not { Click.Count: > 0 } button) return false;
            button.Click.Invoke(o);      // outside the window
        }
        return true;
    }

    /// <summary>Something that any purchase changes.</summary>
    long Owned()
    {
        lock (server.World.Gate)
        {
            var player = server.World.Players.GetHimself(server.Accounts.Find(accounts[0])!.Id);
            return player.Bag.Sum(static it => (long)it.Key * it.Value) + player.Gold * 7L + player.Copper * 3L + player.Heroes.Count + player.Stamina;
        }
    }

    bool ComeHome()
    {
        for (var tries = 0; tries < 3; tries++)
        {
            if (ZAD.SceneMgr.curSceneName is not ("MainUI" or "Login")) Leave();
            while (ZAD.SceneMgr.isloading || ZAD.SceneMgr.curSceneName == "Login")
                if (ZAD.SceneMgr.isloading) Settle();
                else SignIn();
            signingIn.Reset();
            Settle();
            for (var steps = 0; steps < LongestWayBack && Top != PanelID.MainFace; steps++)
            {
                if (Top == PanelID.CreateRoleFace)
                {
                    hand.Tap("ran_sp");
                    Step(1);
                    hand.Tap("ok_btn");
                }
                else ZORUR.UIMgr.GoBack();
                Step(0.6);
                Settle();
            }
            if (Top == PanelID.MainFace) return true;
            Leave();
        }
        return false;
    }

    /// <summary>Each button and tab of the page that no other page has shown yet.</summary>
    void FindWaysOn(string[] page)
    {
        if (page.Length == Deepest || Top == PanelID.DialogFace) return;
        foreach (var it in Touchables.Find(game, chance)
            .Where(static it => it.HearsTaps && it.Object.Get<WayBack>() == null && it.Object.Get<TextInput>() == null))
            if (known.Add(it.Object.Get<Toggle>() != null ? PathOf(it.Object) : it.Name)) waysToGo.Add([.. page, PathOf(it.Object)]);
        if (page.Length > 0) return;
        waysToGo.AddRange(Who.Likes.Select(static way => way.Split(' ')));
        waysToGo.AddRange(ways.Where(static way => way is < 100 or > 9000 and < 9999).Select(static way => new[] { $"{way}" }));      // the others are stages
        foreach (var button in ZORUR.UIMgr.GetMediator(Top)!.go!.GetAllBelow<Listener>(includeInactive: true))
            if (button is { Click.Count: > 0, Object.Active: true } && button.Object.Name.Contains("Button", StringComparison.Ordinal)
                && known.Add(button.Object.Name))
                waysToGo.Add([button.Object.Name]);
    }

    /// <summary>As <see cref="UiHand"/> reads it. Copies of one thing are told apart by their number.</summary>
    static string PathOf(SceneObject o)
    {
        var path = new Stack<string>();
        for (SceneObject? at = o; at?.Parent is { } above && !ReferenceEquals(at, ZAD.GlobalGOMgr.uiparent); at = above)
            path.Push(above.Transform.Children.Count(child => child.Object.Name == at.Name) > 1 ? $"{at.Transform.SiblingIndex}" : at.Name);
        return string.Join('/', path);
    }
}
