namespace Bannerhall.Game;

/// <summary>The row of cards that both hubs show, with its bar and its two arrows.</summary>
/// <param name="start">Where the bar stands at the beginning of the row.</param>
sealed class CardRow(SceneObject grid, Panel panel, Slider bar, float start)
{
    const int Steps = 6, Page = 3, FewCards = 2;
    const float Nearly = 0.02f;

    readonly List<ChallengeItem> cards = [];
    float placed;      // where the bar was put last

    public IReadOnlyList<ChallengeItem> Cards => cards;

    /// <summary>The step of the bar that the arrows go on from.</summary>
    public int Current { get; set; }

    public static int StepOf(float value) => (int)(Steps * value);

    /// <summary>Challenges that are closed for all get no card.</summary>
    public static bool HasCard(Function function) => CfgMgr.Instance.GetFunctionCfg(function) is not { isClose: 1 } && ChallengeMode.Find(function) != null;

    /// <summary>Makes the cards once, and fills them again later.</summary>
    public void Show(IReadOnlyList<Function> functions, Action shown)
    {
        for (var i = 0; i < functions.Count; i++)
        {
            if (i == cards.Count)
            {
                cards.Add(ItemBase.AddRow<ChallengeItem>(grid));
                cards[i].mTransform!.Object.Name = $"ChallengeItem_{i}";
            }
            cards[i].SetData(functions[i]);
        }
        var (layout, scroll) = (grid.Get<Grid>()!, panel.Get<ScrollView>()!);
        scroll.HorizontalBar = bar;
        layout.Reposition();
        if (JSUtil.SettingScrollView(layout, panel, cards.Count)) scroll.ResetPosition();
        else grid.Transform.LocalPosition = new Vector3(-(cards.Count - 1) * layout.CellWidth / 2, 0, 0);      // a few stand in the middle
        shown();
    }

    /// <summary>Something may be open now, or have other tries left.</summary>
    public void Refresh() => cards.ForEach(static card => card.Refreshdata());

    public void Place(float value) => bar.Value = placed = value;

    public void Turn(bool isRight)
    {
        if (cards.Count <= FewCards) return;
        if (Math.Abs(bar.Value - placed) > Nearly) Current = (int)MathF.Round(Steps * bar.Value);      // the player has moved the row himself
        Current = Math.Clamp(Current + (isRight ? Page : -Page), 0, Steps);
        Place(Current == 0 ? start : (float)Current / Steps);
    }

    public void Clear() => ItemBase.ClearItemBase(cards);
}
