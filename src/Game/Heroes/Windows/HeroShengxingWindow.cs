namespace Bannerhall.Game;

/// <summary>A hero has a new star, and perhaps a skill with it.</summary>
[Screen(PanelID.HeroShengxingFace, "HeroShengxingFace", Field = "heroShengxingFaceMdt")]
public sealed partial class HeroShengxingWindow : GrowthWindow<HeroShengxingWindowPanel>
{
    const int GrowthNames = 888;
    const float AfterWindow = 0.3f;

    InstanceIconItem before = null!, after = null!, skill = null!;

    public override void OnInit()
    {
        (before, after) = (new InstanceIconItem(view.Insicon01_inicon, IconType.Icon_hero), new InstanceIconItem(view.Insicon02_inicon, IconType.Icon_hero));
        skill = new InstanceIconItem(view.Ins_skill_inicon, IconType.Icon_skill);
    }

    /// <summary>A skill that awakens with the star has its own moment afterwards.</summary>
    public override void OnClose()
    {
        base.OnClose();
        if (Roster.Awakened != 0) BehaviourUtil.DelayCall(AfterWindow, Screens.OpenHeroJuexingFace);
    }

    protected override void UpdatePanel()
    {
        before.SetIconType(() => Draw(before, hero.starLevel - 1));
        after.SetIconType(() => Draw(after, hero.starLevel));
        Introduce(view.Insicon02_inicon.Object);

        // The star counts for all levels so far, and not each of them has added the same.
        var old = hero.beforHeroAtt;
        long[] gains = [hero.attack - old.attack, hero.hp - old.hp, hero.phy_def - old.phy_def, hero.mag_def - old.mag_def];
        var names = Text(Texts.AttributeNames).Split('\n');
        ShowValues(Text(GrowthNames).Split('\n'),
            [.. HeroStarPage.GrowthValues(hero, hero.starLevel - 1).Select(static value => $"{value}")],
            [.. HeroStarPage.GrowthValues(hero, hero.starLevel).Select(static value => $"{value}")],
            [.. gains.Select((gain, i) => $"{names[i]}+{gain}")]);

        CountUp(HeroStarPage.GrowthValues(hero, hero.starLevel - 1), HeroStarPage.GrowthValues(hero, hero.starLevel));
        var learned = hero.GetStarActiveSkill();
        view.Obj_open_skill_go.Active = learned != 0;
        if (learned == 0) return;
        skill.SetIconType((uint)learned);
        view.Label_skill_name_txt.Text = CfgMgr.Instance.GetSkillCfg(learned)?.name ?? "";
        After(1.18f, () => view.Effect_skill_go.Burst());
    }

    void Draw(InstanceIconItem slot, uint stars)
    {
        slot.HeroIcon!.Initialize(hero);
        slot.HeroIcon.SetActiveStars((int)stars);
    }
}

[Template("UI/Heroes/HeroShengxingFace")]
public partial class HeroShengxingWindowPanel : GrowthPanel;

partial class HeroData
{
    /// <summary>The skill that the star being celebrated has awakened; 0 for none.</summary>
    public uint Awakened;
}
