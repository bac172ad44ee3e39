using static Bannerhall.Game.HeroJinhuaWindow.JinHuaWindowType;

namespace Bannerhall.Game;

/// <summary>Evolution: pills, and later the hero's own chips, for a better quality.</summary>
[Template("UI/Heroes/HeroInfoFace", "Sprite_jinhua_go")]
public sealed partial class HeroEvolvePage : HeroPage
{
    const int After = 920, NeedsLevel = 820;

    List<MaterialSlot> materials = [];
    InstanceIconItem before, after;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        materials = MaterialSlot.Of(Obj_jinhua_mat_go);
        (before, after) = (new InstanceIconItem(Insicon01_inicon, IconType.Icon_hero), new InstanceIconItem(Insicon02_inicon, IconType.Icon_hero));
        Button_jinhua_go.OnTap(() => screen.Grow(MsgHero.EvolutionRaised, MsgHero.Instance.ReqHeroJinhuaShengji,
            () => screen.Later(1.3f, screen.PlayEffect_renwushengji), () => screen.Celebrate(2, static () => Screens.OpenHeroJinhuaFace(jinhua))));
    }

    public override void Refresh()
    {
        var isMax = Hero.quatily >= Roster.HERO_MAX_JINHUA_LEVEL;
        var row = Hero.HeroEvolveCfg;
        Label_jinhua_tile_txt.Text = isMax ? "" : Text(After);
        Label_jinhua_hero_name_txt.Text = isMax ? Max : Hero.GetQutilyName(Hero.quatily + 1);
        Label_jinhua_tip_txt.Text = !isMax && row != null && Hero.lv < row.openLevel ? JSUtil.GetRedTxt(Text(NeedsLevel, row.openLevel)) : "";
        Label_jhValueL_txt.Text = Lines(Hero.attack, Hero.hp, Hero.phy_def, Hero.mag_def);
        Label_jhValueR_txt.Text = isMax ? Lines(Max, Max, Max, Max)
            : Lines([.. Grown(Hero.GetNextEvolveAddAttack() - (int)Hero.attack, Hero.GetNextEvolveAddHp() - (int)Hero.hp,
                Hero.GetNextEvolveAddPhyDef() - (int)Hero.phy_def, Hero.GetEvolveAddMagDef() - (int)Hero.mag_def)]);
        if (row != null) ShowMaterials(row, isMax);
        JSUtil.SetButtonState(Button_jinhua_go, Roster.CanJinhuaHero(Hero.id, false));
        before.SetIconType(() => Draw(before, Hero.quatily));
        after.SetIconType(() => Draw(after, Math.Min(Hero.quatily + 1, Roster.HERO_MAX_JINHUA_LEVEL)));
    }

    void ShowMaterials(JSCHeroEvolveCfg row, bool isMax)
    {
        (int Item, int Count)[] costs =
        [
            (row.locationItem_1, row.location_cost_num1), (row.locationItem_2, row.location_cost_num2), (row.locationItem_3, row.location_cost_num3),
            (row.locationItem_4, row.location_cost_num4), (row.locationItem_5, row.location_cost_num5),
        ];
        for (var i = 0; i < materials.Count; i++) materials[i].Show(isMax ? 0 : costs[i].Item, Held(costs[i].Item), costs[i].Count);
        var shown = materials.Where(static slot => slot.mTransform!.Object.Active).ToList();
        for (var i = 0; i < shown.Count; i++) shown[i].mTransform!.LocalPosition = new Vector3((i - (shown.Count - 1) / 2f) * 114, 0, 0);
    }

    void Draw(InstanceIconItem slot, int evolveLevel)
    {
        var icon = slot.HeroIcon!;
        icon.Initialize(Hero);
        icon.SetQuatily(evolveLevel);
        icon.SetJinhuaLv(evolveLevel);
        icon.SetActiveStars((int)Hero.starLevel);
    }
}
