using static Bannerhall.Game.UIModelDisplayType;

namespace Bannerhall.Game;

/// <summary>Base of the screens that present one hero: his model, what he is born with, and his skills.</summary>
[Template("UI/Growth/HeroChipInfoFace")]
public partial class HeroShowPanel : PanelBase
{
    const int Attack = 303, Health = 304, Body = 305, Mind = 306;
    const int Rage = 0, Passive = 1, Leader = 4, Bonus = 5;      // kinds of skills

    [At] public Label Label_name_txt, zhanli_txt;
    [At] public Sprite Sprite_attribut_sp, Sprite_attack_sp, Sprite_Quality_sp, Sprite_Quality02_sp;
    [At] public Panel Panel_info_pn, Panel_bjkuang_pn;
    [At] public Label Label_HeroAttKey01_txt, Label_HeroAttKey02_txt, Label_HeroAttValue01_txt, Label_HeroAttValue02_txt, Label_HeroCaptainSkill_txt;
    [At] public SceneObject Grid_HeroSkills_grd;
    [At] public UIFBXDisplaySprite Texture_hero_go;

    static UIModelDisplayMgr Stage => UIModelDisplayMgr.Instance;

    /// <summary>How large the model's picture is.</summary>
    protected virtual (int Width, int Height) ModelSize => (560, 760);

    /// <summary>One for each place of the skill grid.</summary>
    public InstanceIconItem[] InsIcons { get; private set; } = [];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        InsIcons = [.. Grid_HeroSkills_grd.Transform.Children.Select(static place => new InstanceIconItem(place, IconType.Icon_skill))];
        (Texture_hero_go.Width, Texture_hero_go.Height) = ModelSize;
        Texture_hero_go.Object.GetOrAdd<DragToSpin>();
    }

    /// <param name="grade">The grade that his badge shows.</param>
    /// <param name="isWanted">Whether the model that has loaded is still the one to show.</param>
    public void Show(HeroUnit hero, int grade, Func<bool> isWanted)
    {
        Stage.AttachObject(MDT_Heros, (int)hero.id, () =>
        {
            if (isWanted()) ShowModel(hero);
        }, isHero: true);
        Label_name_txt.Text = hero.NameQty;
        Sprite_attribut_sp.SpriteName = Roster.GetHeroElement(hero.HeroElement);
        Sprite_attack_sp.SpriteName = Roster.GetHeroType(hero.HeroType);
        Roster.SetGrade(Sprite_Quality_sp, Sprite_Quality02_sp, grade);
        var row = hero.config;
        // The server knows the power of the player's own heroes only.
        zhanli_txt.Text = $"{(hero.power > 0 ? hero.power : (uint)new MainAttributes(row.attack, row.phy_def, row.mag_def, row.hp).Power)}";
        (Label_HeroAttKey01_txt.Text, Label_HeroAttKey02_txt.Text) = (Lines(Text(Attack), Text(Health)), Lines(Text(Body), Text(Mind)));
        (Label_HeroAttValue01_txt.Text, Label_HeroAttValue02_txt.Text) = (Lines(row.attack, row.hp), Lines(row.phy_def, row.mag_def));
        ShowSkills(hero);
    }

    void ShowModel(HeroUnit hero)
    {
        Stage.Place(hero);
        Stage.RelationSpin(Texture_hero_go, MDT_Heros, (int)hero.id);
        Stage.PlayAniamtion(MDT_Heros, (int)hero.id, AniType.showidle);
        Stage.ChangeCameraParaInHeroInfo(MDT_Heros);
    }

    /// <summary>Normal attacks and combinations have no icon; the leader's skill is told in words too.</summary>
    void ShowSkills(HeroUnit hero)
    {
        var skills = hero.GetShowSkillList().FindAll(static skill => skill.cfg?.type is Rage or Passive or Leader or Bonus);
        var leads = skills.FindLast(static skill => skill.cfg!.type == Leader)?.SkillDescribe() ?? "";
        Label_HeroCaptainSkill_txt.Text = leads;
        Label_HeroCaptainSkill_txt.Transform.Parent!.Object.Active = leads != "";
        ItemBase.Fill(InsIcons, skills, static (slot, skill) =>
        {
            if (skill.id == 0) return;
            slot.SetIconType(() =>
            {
                if (slot.SkillIcon is not { } icon) return;
                icon.Initialize(skill.id);
                icon.SetTipsFace(true);
            });
        });
    }

    static string Lines(object first, object second) => $"{first}\n{second}\n";
}
