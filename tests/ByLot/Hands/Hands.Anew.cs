using System.Diagnostics;
using Bannerhall.Game;

namespace Bannerhall.ByLot;

// Asks a page whether it follows what happens: something does while it stands open, and then it says what it says opened anew.
partial class Hands
{
    const double Appearing = 1.5;      // seconds
    const double Gathering = 5;      // seconds in which news arrive
    const int LongestRenewal = 30;      // seconds until all is known that a level or a day brings
    const int LongestList = 50;      // windows
    const int MostLines = 6;      // of one fault

    /// <summary>
    /// They say what they were opened with: questions, help, sources and announcements forget it when they close, the finals' bracket stands until
    /// somebody leaves it, and a cart is loaded as was proposed.
    /// </summary>
    static readonly PanelID[] toldOnce =
    [
        PanelID.DialogFace, PanelID.HelpFace, PanelID.PropGetwayFace, PanelID.BulletinFace, PanelID.Topten_zhengsai_face, PanelID.BiaocheTransportFace,
    ];

    readonly HashSet<string> told = [];
    bool isRenewed;

    void AskPage(string[] page, Range happenings)
    {
        if (toldOnce.Contains(Page)) return;
        var restless = new HashSet<string>();
        NoteRestless(restless);
        foreach (var (i, name) in Happenings.Names.Index().Take(happenings))
        {
            isRenewed = name != Happenings.NewLevel;
            MsgMisc.Instance.ReqGM($"{Happenings.Word} {i}");
            if (!Judge(page, name, restless) && !Reach(page, out _)) return;
        }
        if (happenings.Equals(Happenings.Above) || !ComeHome()) return;
        MsgMisc.Instance.ReqGM($"{Happenings.Word} {Happenings.ShortlyBeforeFive}");
        Rest(Gathering);
        if (!Reach(page, out _)) return;
        for (var patience = 60; patience > 0 && DateUtil.GetHour(ZAD.TimeMgr.serverTime) != 5; patience--) Rest(1);
        isRenewed = false;
        Judge(page, "five in the morning", restless);
    }

    /// <summary>
    /// Compares the page as it is now with the same page opened anew. What it learns only by asking the server is none of its business: rankings and
    /// offers go on, and it tells how they stood. Neither is another order. False when the page has closed.
    /// </summary>
    bool Judge(string[] page, string change, HashSet<string> restless)
    {
        if (toldOnce.Contains(Page)) return false;
        var (pages, before) = (Pages(), ZORUR.UIMgr.Opened.ToHashSet());
        for (var patience = LongestRenewal; patience > 0 && !isRenewed; patience--) Rest(1);
        Uncover(before);
        if (Pages() != pages) return false;
        var open = ReadFromTop();
        var (known, hasAsked) = OpenAnew();
        Uncover(before);
        if (Pages() != pages) return false;
        var anew = ReadFromTop();
        var differences = PageTexts.Compare(open, anew)
            .Where(it => !IsRestless(it.Place) && IsKnown(it.Place, it.After) && !PageTexts.IsMoved(it.Place, open, anew)).ToList();
        // What the player has chosen stays, though the page would begin with something else by now.
        if (differences.Count == 0 || differences.Exists(static it => PageTexts.IsChoice(it.Place))) return true;
        NoteRestless(restless);
        differences.RemoveAll(it => IsRestless(it.Place) || !told.Add(Plain(it.Place) + change));
        if (differences.Count == 0) return true;
        var lines = differences.Take(MostLines).Select(static it => $"  {it.Place}: {it.Before}, anew {it.After}")
            .Concat(differences.Count > MostLines ? [$"  and {differences.Count - MostLines} more"] : []);
        fault($"[page] {Page} doesn't follow \"{change}\"\n{string.Join('\n', lines)}", $"seed {seed}, by {string.Join(' ', page)}");
        return true;

        bool IsRestless(string place) => restless.Any(known => Plain(place).StartsWith(known, StringComparison.Ordinal));

        // Until an answer comes, nothing is said of what was asked.
        bool IsKnown(string place, string text) =>
            known.GetValueOrDefault(place, PageTexts.Missing) == text && !(hasAsked && PageTexts.IsBlank(text));
    }

    /// <summary>What differs each time says nothing.</summary>
    void NoteRestless(HashSet<string> restless)
    {
        var first = ReadFromTop();
        OpenAnew();
        Rest(Gathering);
        restless.UnionWith(PageTexts.Compare(first, ReadFromTop()).Select(static it => Plain(it.Place)));
    }

    /// <summary>Opens the topmost page anew, at the same tab, while the server is silent.</summary>
    /// <returns>What the game knows without asking, and whether the page has asked for more.</returns>
    (SortedDictionary<string, string> Texts, bool HasAsked) OpenAnew()
    {
        lock (server.World.Gate)
        {
            if (ZORUR.UIMgr.GetMediator(Page) is { } screen) ZORUR.UIMgr.OpenAnew(() => ZORUR.UIMgr.Open(screen.uiData));
            ComeIn();
            foreach (var step in inside)
            {
                Take(step, hand.Find(step));
                ComeIn();
            }
            return (ReadFromTop(), JsClient.instance.eventMgr.Unanswered > 0);
        }
    }

    /// <summary>Gives a page all the time that it needs, but no answers.</summary>
    void ComeIn()
    {
        for (var patience = Stopwatch.StartNew(); game.HasErrands && patience.Elapsed.TotalSeconds < RealPatience; Thread.Sleep(1)) Step(1e-4);
        Step(Appearing);
    }

    /// <summary>Lets come what may, and puts away what has risen over the page.</summary>
    void Uncover(HashSet<PanelID> before)
    {
        var page = Page;
        Rest(Gathering);
        // The news of a level go by themselves, and the city shows what it brings.
        for (var patience = 20; patience > 0 && (HasRisen() || ZORUR.FaceCenter.mainFaceMdt is { isOpen: true, IsPresenting: true }); patience--) Rest(1);
        for (var tries = 0; tries < LongestWayBack && HasRisen() && ZORUR.UIMgr.isOpenFace(page); tries++)
        {
            ZORUR.UIMgr.GoBack();
            Rest(1);
        }

        bool HasRisen() => !before.IsSupersetOf(ZORUR.UIMgr.Opened.Except(PageTexts.Passing));
    }

    /// <summary>Reads each list from its beginning: how far it is scrolled is the player's own.</summary>
    SortedDictionary<string, string> ReadFromTop()
    {
        if (ZORUR.UIMgr.GetMediator(Page)?.go is { } screen)
            foreach (var list in screen.GetAllBelow<ScrollView>())
                for (var windows = 0; windows < LongestList && list.Beyond.Above > 1; windows++) list.ResetPosition();
        Step(0.3);
        return PageTexts.Read();
    }
}
