namespace Bannerhall.Game;

/// <summary>A skill of the hero, or what it has awakened to.</summary>
[Template("UI/Heroes/HeroInfoFace", "Skill_item")]
public sealed partial class HeroSkillRow : ItemBase
{
    const int Rage = 0, Passive = 1, Leader = 4, Bonus = 5;
    const int AtHerosLevel = 878, NotAwakened = 1660, Awakened = 1661;

    static readonly Color rageColor = Color.FromBytes(49, 245, 2), passiveColor = Color.FromBytes(255, 245, 228), grey = new(0, 1, 1);

    InstanceIconItem slot;
    HeroUnit hero;
    SkillData baseSkill;
    SkillData? awakenedForm;

    /// <summary>What the row shows: the awakened form once there is one.</summary>
    public SkillData Skill { get; private set; }

    public Vector3 IconPosition => icon.Transform.Position;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        slot = new InstanceIconItem(icon, IconType.Icon_skill);
        viewGO.OnTap(() => Screens.OpenSkillInfoFace(baseSkill, awakenedForm));
        Button_skill_go.OnEachTap(OnLearnSkill);
    }

    public override void OnDestroy()
    {
        slot.Clear();
        base.OnDestroy();
    }

    public void Init(HeroUnit owner, SkillData skill)
    {
        (hero, baseSkill) = (owner, skill);
        UpdateView();
    }

    public void UpdateView()
    {
        awakenedForm = hero.IsJuexing((int)baseSkill.id);
        Skill = awakenedForm is { state: 1 } ? awakenedForm : baseSkill;
        var (row, isOpen) = (Skill.cfg!, Skill.state != 0);
        juexing_sp.Object.Active = awakenedForm != null;
        if (awakenedForm is { } form)
            (juexing_sp.SpriteName, juexing_txt.Text) = form.state == 1
                ? ("bg_juexingtips", Text(Awakened))
                : ("bg_weijuexingtips", Text(NotAwakened));

        var isPassive = row.type is Passive or Bonus;
        Label_type.Text = row.type == Leader ? Text(Texts.LeaderSkill) : "";
        Label_des.Object.Active = row.type == Leader;
        Label_des.Text = row.SkillDes;
        Label_name.Text = row.type == Leader ? "" : isOpen ? $"{row.name}  Lv{Skill.level}" : row.name;
        Label_name.Color = isPassive ? passiveColor : rageColor;
        brief_txt.Text = row.type == Leader || isPassive && !isOpen ? "" : row.skillbrief;
        Label_open_term.Object.Active = isPassive && !isOpen;
        Label_open_term.Text = JSUtil.GetRedTxt(JSUtil.FormatUIString(row.openTermDes ?? "", hero.StarOf(Skill.id)));
        state_sp.SpriteName = row.type switch { Rage => "skilltips_zhudong", Leader => "skilltips_duizhang", _ => "skilltips_beidong" };

        slot.SetIconType(Skill.id, _ => slot.SkillIcon!.SetColor(isOpen ? Color.White : grey));
        mTransform!.Object.Get<Sprite>()!.Color = isOpen ? Color.White : grey;
        Button_skill_go.Active = row.type != Leader;
        JSUtil.SetButtonState(Button_skill_go, isOpen && Skill.level < hero.lv, false, isActiveCollider: isOpen);
        UpdateCostCopper();
    }

    public void UpdateCostCopper()
    {
        cost_go.Active = Skill.state != 0 && Skill.IsUpgrade;
        if (!cost_go.Active) return;
        next_txt.Text = SkillGains.Next(Skill);
        if (Skill.GetUpgradeCfg(0) is { } row)
            Label_cost.Text = Player.Copper < row.copper ? JSUtil.GetRedTxt($"{row.copper}") : JSUtil.GetGreenTxt($"{row.copper}");
    }

    void OnLearnSkill()
    {
        if (Skill.level >= hero.lv) Say(AtHerosLevel);
        else if (Player.IsCopperFulfil((uint)(Skill.GetUpgradeCfg(0)?.copper ?? 0)) && Player.IsSkillPointFulfil(1))
            MsgHero.Instance.ReqLearnSkill(hero.id, Skill.id);
    }
}
