namespace Bannerhall.Game;

/// <summary>Who the hero is: his attributes, his bonds and his story.</summary>
[Template("UI/Heroes/HeroInfoFace", "Sprite_xiangqing_go")]
public sealed partial class HeroDetailsPage : HeroPage
{
    readonly List<HeroFateItem> fates = [];

    /// <summary>Whose story is being read.</summary>
    HeroUnit? shown;

    public override void Refresh()
    {
        Panel_xiangqing_pn.Depth = screen.View.depth + 1;
        Label_xiangqing_power_txt.Text = $"{Hero.power}";
        Label_xq_level_txt.Text = $"{Hero.lv}";
        Roster.SetGrade(Sprite_zizhi1_sp, Sprite_zizhi2_sp, Hero.IntelligenceTip);
        Label_attributValue1_txt.Text = $"{Hero.attack}\n{Hero.hp}";
        Label_attributValue4_txt.Text = $"{Hero.phy_def}\n{Hero.mag_def}";

        var bonds = Hero.WithEage;
        Fill(fates, Grid_heroFate_grd, screen.View.HeroFate, bonds, static (row, bond) => row.Init((int)bond));

        // The story begins half a row below the last bond.
        var grid = Grid_heroFate_grd.Transform.LocalPosition;
        Obj_jianjie_go.Transform.LocalPosition =
            Obj_jianjie_go.Transform.LocalPosition with { Y = grid.Y - Grid_heroFate_grd.CellHeight * (bonds.Length - 0.4f), Z = 0 };
        Label_jianjie_txt.Text = Hero.Resume;
        if (shown != Hero) Panel_xiangqing_pn.Get<ScrollView>()?.ResetPosition();
        shown = Hero;
    }

    public override void Left() => shown = null;
}

/// <summary>A bond of the hero who is looked at: who and what it takes, and what it gives.</summary>
[Template("UI/Heroes/HeroInfoFace", "HeroFate")]
public sealed partial class HeroFateItem : BondRow
{
    const int Partners = 1, Equipment = 2, Stones = 3;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        TakePlaces(Grid);
    }

    public void Init(int id)
    {
        if (Roster.GetHeroUnit(Roster.CurSeleteHeroId) is not { } hero || Roster.GetHeroEageUnit(id) is not { cfg: { } bond } unit) return;
        var members = unit.EageIdArr;
        List<string> names = [];
        var isWhole = true;
        for (var i = 0; i < icons.Count; i++)
        {
            icons[i].Clear();
            if (i >= members.Length || bond.type is not (Partners or Equipment or Stones)) continue;
            var isThere = Roster.IsThere(hero, bond.type, members[i]);
            isWhole &= isThere;
            names.Add(Shade(NameOf(bond.type, members[i]), isThere));
            ShowMember(icons[i], bond.type, (uint)members[i], isThere);
        }
        Label_fateName.Text = bond.name;
        Label_description.Text = string.Join("、", names) + " " + Shade(bond.describe, isWhole);
    }

    static string Shade(string text, bool isThere) => isThere ? JSUtil.GetGreenTxt(text) : JSUtil.GetBrownTxt(text);

    static string NameOf(int type, int id) => (type == Partners ? CfgMgr.Instance.GetHerosCfg(id)?.name : CfgMgr.Instance.GetItemCfg(id)?.name) ?? "";

    static void ShowMember(InstanceIconItem slot, int type, uint id, bool isThere)
    {
        slot.UpdateIconType(type switch { Partners => IconType.Icon_hero, Equipment => IconType.Icon_equip, _ => IconType.Icon_goods });
        slot.SetIconType(() =>
        {
            if (slot.HeroIcon is { } hero)
            {
                hero.InitializeLocal(id);
                hero.LockIcon(isThere);
                hero.SetTipsFace(true);
            }
            else if (slot.EquipIcon is { } piece)
            {
                piece.Initialize(id);
                piece.LockIcon(isThere);
                piece.SetTipsFace(true);
            }
            else if (slot.GoodsIcon is { } goods)
            {
                goods.Initialize(id);
                goods.LockIcon(isThere);
                goods.SetTipsFace(true);
            }
        });
    }
}
