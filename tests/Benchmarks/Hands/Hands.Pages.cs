using Bannerhall.Game;

namespace Bannerhall.Benchmarks;

// Asks each page whether it follows what changes below it: something happens while it stands open, and then it says what it says opened anew.
partial class Hands
{
    const int Deepest = 6;      // steps from the city
    const int OtherPart = 8;      // texts and pictures that change when a tab is chosen
    const double Gathering = 5;      // seconds: what a level or a day opens is asked for together, after a while

    readonly List<string[]> waysToGo = [];
    readonly HashSet<string> known = [], told = [], asked = [];

    /// <param name="alone">The steps from the city to the one page to ask; empty for each that there is.</param>
    public void AskPages(string[] alone)
    {
        if (alone.Length > 0)
        {
            if (Reach(alone, out var shown) && shown != "") AskPage(alone);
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
            if (asked.Add(kind))
            {
                Console.WriteLine($"{real.Elapsed.TotalSeconds,6:0} s  {waysToGo.Count} left  {string.Join(' ', page)}: {View()}");
                AskPage(page);
            }
            Listen();
        }
    }

    void AskPage(string[] page)
    {
        var first = PageTexts.Read();
        if (!Reach(page, out _)) return;
        // What differs each time says nothing.
        var restless = PageTexts.Compare(first, PageTexts.Read()).Select(static it => Plain(it.Place)).ToHashSet();
        var isOpen = true;
        for (var i = 0; i < Happenings.Names.Length; i++)
        {
            MsgMisc.Instance.ReqGM($"{Happenings.Word} {i}");
            isOpen = isOpen ? Judge(page, Happenings.Names[i], restless) : Reach(page, out _);      // some pages open only to who has goods
        }
        if (!ComeHome()) return;
        MsgMisc.Instance.ReqGM($"{Happenings.Word} {Happenings.ShortlyBeforeFive}");
        Rest(Gathering);
        if (!Reach(page, out _)) return;
        for (var patience = 60; patience > 0 && DateUtil.GetHour(ZAD.TimeMgr.serverTime) != 5; patience--) Rest(1);
        Rest(Gathering);
        Judge(page, "five in the morning", restless);
    }

    /// <summary>Compares the page as it is now with the same page opened anew. False when there is no way back to it.</summary>
    bool Judge(string[] page, string change, HashSet<string> restless)
    {
        var before = ZORUR.UIMgr.Opened.ToHashSet();
        Rest(Gathering);
        for (var tries = 0; tries < LongestWayBack && !before.IsSupersetOf(ZORUR.UIMgr.Opened.Except(PageTexts.Passing)); tries++)
        {
            ZORUR.UIMgr.GoBack();      // what rose over it
            Rest(1);
        }
        var (pages, open) = (Pages(), PageTexts.Read());
        if (!Reach(page, out _)) return false;
        Rest(Gathering);
        var (pagesNow, anew) = (Pages(), PageTexts.Read());
        var differences = PageTexts.Compare(open, anew).Where(it => !restless.Contains(Plain(it.Place))).ToList();
        if (differences.Count == 0) return true;
        if (!Reach(page, out _)) return false;
        Rest(Gathering);
        restless.UnionWith(PageTexts.Compare(anew, PageTexts.Read()).Select(static it => Plain(it.Place)));
        if (Pages() != pagesNow) return true;
        if (pagesNow != pages) Tell($"{change}: {pages} became {pagesNow}", "", page);
        else
            foreach (var (place, was, isNow) in differences.Where(it => !restless.Contains(Plain(it.Place))))
                Tell($"{place}: after \"{change}\" {was}, anew {isNow}", Plain(place) + change, page);
        return true;
    }

    void Tell(string what, string kind, string[] page)
    {
        if (told.Add(kind == "" ? what : kind)) fault($"[page] {what}", $"seed {seed}, by {string.Join(' ', page)}");
    }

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
        if (!ComeHome()) return false;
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
            var (owned, pages, texts) = (Owned(), Pages(), i == page.Length - 1 ? PageTexts.Read() : null);
            if (int.TryParse(page[i], out var way)) JumpBy(way);
            else if (Await(page[i]) is not { } o) return false;
            else if (hand.Tap(o) != null)
            {
                if (o.Get<Listener>() is not { Click.Count: > 0 } button) return false;
                button.Click.Invoke(o);      // outside the window
            }
            Step(0.3);
            Rest(1);
            if (ZAD.SceneMgr.curSceneName != "MainUI" || IsFighting) return false;
            if (texts == null || owned != Owned()) continue;
            var changes = PageTexts.Compare(texts, PageTexts.Read()).Count();
            if (changes > 0) kind = pages == Pages() && changes >= OtherPart ? $"{Top} {Plain(page[i].Split('/')[^1])}" : $"{Top}";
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
