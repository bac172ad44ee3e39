namespace Bannerhall.Game;

/// <summary>A hero has evolved, been promoted or advanced.</summary>
[Screen(PanelID.HeroJinhuaFace, "HeroJinhuaFace", Close = "CloseHeroJihuaFace", Field = "heroJinhuaFaceMdt")]
public sealed partial class HeroJinhuaWindow : GrowthWindow<HeroJinhuaWindowPanel>
{
    public enum JinHuaWindowType { jinhua, junzhi, jinjie }

    InstanceIconItem before = null!, after = null!;
    JinHuaWindowType curWindowType;

    public void SetData(JinHuaWindowType type) => curWindowType = type;

    public override void OnInit() =>
        (before, after) = (new InstanceIconItem(view.Insicon01_inicon, IconType.Icon_hero), new InstanceIconItem(view.Insicon02_inicon, IconType.Icon_hero));

    protected override void UpdatePanel()
    {
        view.Sprite_font_sp.SpriteName = curWindowType switch
        {
            JinHuaWindowType.jinhua => "txt_jinhuachengong",
            JinHuaWindowType.jinjie => "txt_gongxijinjie",
            _ => "txt_gongxijinsheng"
        };
        var advance = curWindowType == JinHuaWindowType.jinjie ? CfgMgr.Instance.GetHeroAdvanceCfg((int)(hero.id * 1000 + hero.heroAdvanced)) : null;
        view.advanceTip_txt.Text = advance?.inborn_des ?? "";
        var old = hero.beforHeroAtt;
        (view.Label_name01_txt.Text, view.Label_name02_txt.Text) = curWindowType == JinHuaWindowType.junzhi ? Ranks() : (old.name, hero.NameQty);
        before.SetIconType(() => Draw(before, curWindowType == JinHuaWindowType.jinhua ? hero.quatily - 1 : hero.quatily));
        after.SetIconType(() => Draw(after, hero.quatily));
        Introduce(view.Insicon02_inicon.Object);

        int[] was = [old.attack, old.hp, old.phy_def, old.mag_def], now = [(int)hero.attack, (int)hero.hp, (int)hero.phy_def, (int)hero.mag_def];
        ShowValues(Text(Texts.AttributeNames).Split('\n'), [.. was.Select(static value => $"{value}")], [.. now.Select(static value => $"{value}")],
            [.. now.Zip(was, static (after, before) => after - before).Select(static gain => gain < 0 ? $"{gain}" : $"+{gain}")]);
    }

    /// <summary>The rank before and now. After a promotion the steps begin anew.</summary>
    (string Before, string Now) Ranks()
    {
        var row = hero.Intelligence * 100 + (int)hero.armyOfficial;
        if (CfgMgr.Instance.GetArmyOfficialCfg(row) is not { } now) return ("", "");
        var before = hero.armyLevel > 0 || hero.armyOfficial == 1 ? HeroRankPage.TitleOf(now, Math.Max(1, hero.armyLevel) - 1)
            : HeroRankPage.TitleOf(CfgMgr.Instance.GetArmyOfficialCfg(row - 1)!, (uint)Roster.HERO_MAX_ARMY_LEVEL);
        return (before, HeroRankPage.TitleOf(now, hero.armyLevel));
    }

    void Draw(InstanceIconItem slot, int evolveLevel)
    {
        slot.HeroIcon!.Initialize(hero);
        slot.HeroIcon.SetQuatily(evolveLevel);
        slot.HeroIcon.SetJinhuaLv(evolveLevel);
    }
}

[Template("UI/Heroes/HeroJinhuaFace")]
public partial class HeroJinhuaWindowPanel : GrowthPanel;
