namespace Bannerhall.Game;

/// <summary>
/// The heroes of the line-up, who stand in front of the main city. Every few seconds one of them shows what it can.
/// </summary>
public sealed class ShowAnimMgr
{
    const float ShowsEvery = 5;
    const float BubbleWidth = 390;
    const int Performers = 4, TalksEach = 3;      // who shows what he can speaks every third time
    static readonly Happening[] heroNews = [MsgHero.ListTold, MsgHero.Told, MsgHero.LineupSaved];

    readonly List<MainUIHero> heroItemList = [];
    Vector3[] places = [];
    SceneObject? heroContainer, mainUI;
    Camera? playerCamera;
    float time;

    public void Init()
    {
        var objects = RunningGame.Current.Objects;
        playerCamera = objects.Find("PlayerCamera")?.Get<Camera>();
        heroContainer = objects.Find("Heros");
        if (heroContainer == null) return;
        foreach (var place in heroContainer.Transform.Children)
        {
            var hero = new MainUIHero();
            hero.OnAwake(place.Object);
            heroItemList.Add(hero);
        }
        places = [.. heroItemList.Select(static hero => hero.mTransform!.LocalPosition)];
    }

    public void ShowHeroModelInfo()
    {
        Show(true);
        Refresh();
        ZEventCenter.AddEventListener(GlobalGOMgr.ScreenResized, PlaceCards);
        foreach (var news in heroNews) ZEventCenter.AddEventListener(news, Refresh);
    }

    public void HideHeroModelInfo()
    {
        ZEventCenter.RemoveEventListener(GlobalGOMgr.ScreenResized, PlaceCards);
        foreach (var news in heroNews) ZEventCenter.RemoveEventListener(news, Refresh);
        Show(false);
        time = 0;
    }

    public void Clear()
    {
        Show(true);      // nobody would find them again while they are hidden
        time = 0;
        ItemBase.ClearItemBase(heroItemList);
        places = [];
        heroContainer = mainUI = null;
        playerCamera = null;
    }

    public SceneObject? GetMainUI() => mainUI = mainUI.Alive() ?? RunningGame.Current.Objects.Find("UI Root")?.Find("Camera/MainUI(Clone)");

    /// <summary>Called every frame while the main city is open.</summary>
    public void MainUIAction()
    {
        time += RunningGame.Current.Clock.Delta;
        if (time <= ShowsEvery) return;
        time = 0;
        var random = RunningGame.Current.Random;
        if (heroItemList.ElementAtOrDefault(random.Range(0, Performers)) is not { } hero) return;
        hero.Play(AniType.Take001);
        var talks = CfgMgr.Instance.GetMainuiHeroTalkCfgDic();
        if (talks.Count > 0 && random.Range(0, TalksEach) == 0 && hero.heroUIPanel is { } card && !IsSpokenNear(card))
            card.Say(talks.Values.ElementAt(random.Range(0, talks.Count)).talk);
    }

    /// <summary>Two bubbles side by side would run into each other, and news run where the bubbles stand.</summary>
    bool IsSpokenNear(MainUIHeroInfo card) => ZORUR.UIMgr.isOpenFace(PanelID.PaoMaDengFace) || heroItemList.Exists(other =>
        other.heroUIPanel is { IsSpeaking: true } speaker && MathF.Abs(speaker.mTransform!.LocalPosition.X - card.mTransform!.LocalPosition.X) < BubbleWidth);

    /// <summary>The card of a hero that stands here.</summary>
    public MainUIHeroInfo? FindCard(uint hero) => heroItemList.Find(place => place.heroUIPanel?.ID == hero)?.heroUIPanel;

    void Refresh()
    {
        StandTogether();
        for (var i = 0; i < heroItemList.Count; i++) heroItemList[i].Refresh(i);
    }

    /// <summary>A short line-up stands in the middle, too.</summary>
    void StandTogether()
    {
        if (places.Length < 2) return;
        var (middle, step) = ((places[0] + places[^1]) / 2, (places[^1] - places[0]) / (places.Length - 1));
        var shown = Enumerable.Range(0, places.Length).Where(MainUIHero.IsTaken).ToList();
        for (var i = 0; i < shown.Count; i++) heroItemList[shown[i]].mTransform!.LocalPosition = middle + step * (i - (shown.Count - 1) / 2f);
    }

    void Show(bool isShown)
    {
        if (heroContainer.Alive() is { } places) places.Active = isShown;
        if (playerCamera.Alive() is { } camera) camera.Enabled = isShown;
    }

    /// <summary>All hang as high as the tallest hero needs: what one says would cover a higher name beside him.</summary>
    public void PlaceCards()
    {
        var cards = heroItemList.Select(static hero => hero.heroUIPanel).OfType<MainUIHeroInfo>().ToList();
        var height = cards.Select(static card => card.FindHeight()).DefaultIfEmpty().Max();
        foreach (var card in cards) card.Place(height);
    }
}

partial class ZORUR
{
    ShowAnimMgr showAnimMgr;
    public static ShowAnimMgr ShowAnimMgr => zad.showAnimMgr;
}
