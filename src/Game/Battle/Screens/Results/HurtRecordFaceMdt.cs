namespace Bannerhall.Game;

[Template("UI/CombatUI/HurtRecordFace")]
public sealed partial class HurtRecordUIPanel : PanelBase
{
    [At] public List<SceneObject> Grid_hero_list;
}

/// <summary>Who of the player's heroes did how much in the last battle.</summary>
[Screen(PanelID.HurtRecordFace, Field = "hurtRecordMdt")]
public sealed partial class HurtRecordFaceMdt : MediatorBase<HurtRecordUIPanel>
{
    readonly List<HeroHurtItem> heroHurtItemList = [];
    List<HeroUnit> heroUnitList = [];

    /// <param name="heroes">Who fought of the line-up when none are given.</param>
    public void SetData(List<HeroUnit>? heroes = null) => heroUnitList = heroes ?? ZORUR.LevelMgr.WhoFought;

    public override void OnInit()
    {
        view.close_sp.OnTap(Screens.CloseHurtRecordFace);
        heroHurtItemList.Clear();
        foreach (var row in view.Grid_hero_list) heroHurtItemList.Add(Row<HeroHurtItem>(row));
    }

    public override void OnOpen()
    {
        view.hurt_pn.Depth = view.depth + 1;
        heroUnitList.Sort(static (one, other) => other.hurt.CompareTo(one.hurt));
        var sum = heroUnitList.Sum(static hero => hero.hurt);
        Fill(heroHurtItemList, heroUnitList, (row, hero) => row.UpdateView(hero.id, hero.lv, hero.hurt, sum));
    }

    public override void OnDestroy() => ItemBase.ClearItemBase(heroHurtItemList);
}

/// <summary>One hero and his share.</summary>
[Template("UI/CombatUI/HurtRecordFace", "hero")]
public sealed partial class HeroHurtItem : ItemBase
{
    [At("Sprite_hurtBG/Sprite_hurt")] Sprite spriteHurt;
    [At("Label_lv")]     Label labelLv;
    [At("Label_hurt")]   Label labelHurt;
    [At("Inicon_Icon")]  Widget icon;
    InstanceIconItem? insIcon;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        insIcon = new InstanceIconItem(icon, IconType.Icon_hero);
    }

    public void UpdateView(uint heroId, uint lv, double hurt, double sumHurt)
    {
        insIcon!.SetIconType(heroId);
        labelHurt.Text = JSUtil.FormatDoubleToString(hurt);
        labelLv.Text = Text(Texts.Level, lv);
        spriteHurt.FillAmount = sumHurt > 0 ? (float)(hurt / sumHurt) : 0;
    }

    public override void OnDestroy()
    {
        insIcon?.OnDestroy();
        insIcon = null;
        base.OnDestroy();
    }
}
