namespace Bannerhall.Game;

/// <summary>The atlas: all heroes of a country by their grade. Those who are not here yet are grey.</summary>
[Screen(PanelID.CardBookFace)]
public sealed partial class CardBookFaceMdt : MediatorBase<CardBookUIPanel>
{
    public static readonly GameEvent<int> HeroChosen = new(PanelEventID.EV_SOUL_MODEL_CHANGE);

    const int Collected = 60301;
    const int Top = 230, Columns = 6, HighestGrade = 7;

    readonly List<CardPreviewItem> items = [];
    COUNTRY curCountry;

    public override int needPanelNum => 2;

    public override void OnInit()
    {
        view.Button_close_go.OnTap(Screens.CloseCardBookFace);
        view.Button_bonus_go.OnTap(Screens.OpenHeroQuanzhenyingFace);
        for (var i = 0; i < view.Tabs.Count; i++)
        {
            var country = (COUNTRY)(i + 1);
            view.Tabs[i].Object.OnTap(() => Show(country));
        }
    }

    public override void OnOpen()
    {
        view.Panel_Card_pn.Depth = view.depth + 1;
        view.dragScroll_go.GetOrAdd<DragScroll>().Target = view.Panel_Card_pn.Get<ScrollView>();
        if (!IsBack) curCountry = COUNTRY.WEI;      // who comes back from a hero finds his country as he left it
        view.Tabs[(int)curCountry - 1].SetQuietly(true);
        While(open: MsgProp.StockChanged, ShowCount);
        UpdateUI();
    }

    public override void OnClose() => HeroChosen.Raise((int)PanelID.CardBookFace);

    public override void OnDestroy() => ItemBase.ClearItemBase(items);

    void Show(COUNTRY country)
    {
        curCountry = country;
        UpdateUI();
    }

    public void UpdateUI()
    {
        ShowCount();
        Build();
    }

    /// <summary>Heroes who could be called count, too.</summary>
    void ShowCount()
    {
        var country = (HERO_COUNTRY)curCountry;
        view.TopRightTips_txt.Text = Text(Collected, FightForData.GetCountryName(curCountry, 1), Roster.GetHeroAndChipList(country).Count,
            Roster.GetHeroList(isHave: true, country).Count);
    }

    /// <summary>The best grade stands first.</summary>
    void Build()
    {
        ItemBase.ClearItemBase(items);
        var stack = CardPreviewItem.Stack(Top, Columns);
        for (var grade = HighestGrade; grade > 0; grade--)
        {
            var heroes = Roster.GetHeroList(grade, curCountry).Select(static hero => hero.id).Order().ToList();
            items.AddRange(stack.Fill(view.Grid_Card_go.Transform.Children[HighestGrade - grade].Object, heroes,
                (grid, hero) => CardPreviewItem.Add(grid, hero, isShowLevel: false)));
        }
        foreach (var item in items) item.SetShowState(Roster.IsHaveHero(item.hero.id));
        view.Panel_Card_pn.Get<ScrollView>()?.ResetPosition();
    }
}

[Template("UI/CardUI/CardBookFace")]
public partial class CardBookUIPanel : PanelBase
{
    [At("Toggle_go")] public List<Toggle> Tabs;
}
