namespace Bannerhall.Game;

/// <summary>A hero as the table has him, in the atlas and in the previews of pools. A tap tells of him.</summary>
[Template(NAME)]
public sealed partial class CardPreviewItem : ItemBase
{
    public const string NAME = "UI/CardUI/CardPreviewItem";
    static readonly Color notOwned = new(0, 1, 1, 1);

    InstanceIconItem inicon = null!;
    bool isShown = true;

    /// <summary>Only shown here, never part of the roster.</summary>
    public HeroUnit hero = null!;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        inicon = new InstanceIconItem(HeroIcon, IconType.Icon_hero);
        viewGO.OnTap(OnOpenInfoFace);
    }

    /// <summary>The tiers of a list of heroes.</summary>
    internal static Tiers Stack(int start, int columns) => new(start, columns, height: 430, furtherRow: 275);

    internal static CardPreviewItem Add(SceneObject grid, uint hero, bool isShowLevel)
    {
        var item = AddRow<CardPreviewItem>(grid);
        item.UpdateView(hero, isShowLevel);
        return item;
    }

    public void UpdateView(uint heroID, bool isShowLevel)
    {
        hero = new HeroUnit(heroID) { quatily = 1, lv = 1 };
        hero.starLevel = (uint)hero.InitStar;
        mTransform!.Object.Name = hero.config.name;
        (HeroName.Text, Attribute.SpriteName) = (hero.NameQty, Roster.GetHeroElement(hero.HeroElement));
        inicon.SetIconType(() =>
        {
            if (inicon.HeroIcon is not { } icon) return;
            icon.Initialize(hero);
            icon.SetActiveStars((int)hero.starLevel);
            icon.SetActiveLevel(isShowLevel ? $"{hero.lv}" : "");
            icon.SetJinhuaLv(hero.quatily);
            Tint();
        });
    }

    /// <summary>Full colour for a hero who is here, grey for one who isn't.</summary>
    public void SetShowState(bool isShow)
    {
        isShown = isShow;
        Tint();
    }

    public void OnOpenInfoFace()
    {
        HeroChipInfoMdt.heroType = HeroType.hero;
        Roster.CurSeleteHeroId = hero.id;
        Screens.OpenHeroChipInfoFace();
    }

    public override void OnDestroy()
    {
        inicon.Clear();
        base.OnDestroy();
    }

    void Tint()
    {
        if (mTransform.Alive() is not { } row) return;
        foreach (var sprite in row.Object.GetAllBelow<Sprite>(includeInactive: true)) sprite.Color = isShown ? Color.White : notOwned;
    }
}
