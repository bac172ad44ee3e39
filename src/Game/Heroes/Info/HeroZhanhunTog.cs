namespace Bannerhall.Game;

/// <summary>The battle souls of the hero's type.</summary>
[Template("UI/Heroes/HeroInfoFace", "Sprite_zhanhun_go")]
public sealed partial class HeroZhanhunTog : HeroPage
{
    const int Crystal = 1130009;

    readonly List<UIZhanhunItem> rows = [];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        rows.AddRange(Rows<UIZhanhunItem>(Grid_zhanhun_grd.Object));
    }

    public override void Refresh()
    {
        Fill(rows, Hero.uiZhanhunList, (row, soul) => row.Show(Hero, Hero.GetZhanhunUnit(soul)));
        havaNumber_txt.Text = $"{Held(Crystal)}";
        Grid_zhanhun_grd.Reposition();
    }
}

/// <summary>One battle soul; a tap on an open one raises it.</summary>
[Template("UI/Heroes/HeroInfoFace", "soul_sp")]
public sealed partial class UIZhanhunItem : ItemBase
{
    const int OpensAt = 5212, Level = 5213;
    static readonly Color grey = new(0, 1, 1);

    public void Show(HeroUnit hero, ZhanhunUnit soul)
    {
        var isOpen = soul.state == 1;
        Label_name.Text = soul.cfg.name;
        lock_txt.Text = isOpen ? "" : Text(OpensAt, soul.cfg.unlock);
        Label_level.Text = Text(Level, soul.lv);
        Sprite_icon.SpriteName = soul.cfg.icon;
        if (soul.GetZhanhunUpgradeCfg() is { } row) (Label_att_key.Text, Label_att_value.Text) = (JSUtil.GetAttributeName(row.value), soul.Bonus(row));
        foreach (var sprite in mTransform!.Object.GetAllBelow<Sprite>(includeInactive: true)) sprite.Color = isOpen ? Color.White : grey;
        mTransform.Object.Get<BoxCollider>()!.Enabled = isOpen;
        mTransform.Object.OnTap(() => Screens.OpenHeroZhanhunFace(hero.id, soul.id));
    }
}
