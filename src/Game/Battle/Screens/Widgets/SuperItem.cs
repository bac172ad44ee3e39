namespace Bannerhall.Game;

/// <summary>A hero's portrait in battles between players. On the player's own side a tap may cast his rage skill.</summary>
[Template("UI/CombatUI/SuperItem")]
public sealed partial class SuperItem : ItemBase, IZUpdate
{
    const float FlashesFrom = 0.2f, SlideSeconds = 0.5f;

    [At("mask/Icon")] public Sprite icon;
    [At("hp_sp")] public Sprite m_hp;
    [At("mp_sp")] public Sprite m_mp;
    [At("bg")] public Sprite m_bg;
    [At("Flash")] public TweenAlpha m_flash;

    HeroStateIcons? states;
    Action<bool>? call;
    bool isClick, isHuiMask;

    public CombatEntity? entityData { get; private set; }
    public int curBuffState => states?.Current ?? 0;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        states = new HeroStateIcons(EffectUI.Object);
        ZEventCenter.AddEventListener(GameMgr.PUBLIC_CD_END, OnPublicCDEnd);
        AllUpdate.AddUpdate(this);
    }

    public void RefreshDepth(int rootDepth) => (mask.Depth, topui.Depth, EffectUI.Depth) = (rootDepth + 1, rootDepth + 2, rootDepth + 3);

    /// <param name="isCasting">A tap casts the unit's rage skill.</param>
    /// <param name="heard">Hears of the shared cooldown: false when it begins, true when it ends.</param>
    public void SetData(CombatEntity unit, bool isCasting, Action<bool>? heard = null)
    {
        mTransform!.Object.Active = true;
        (entityData, isClick, call) = (unit, isCasting, heard);
        isHuiMask = false;
        Flash(false);
        icon.SpriteName = iconbg_sp.SpriteName = unit.largeIcon;
        if (isClick) IsNullClick(true);
        Roster.SetGrade(SpriteGrade, unit.IntelligenceTip);
        UnitMarks.ShowHeroStars(stars.GetAllBelow<Sprite>(includeInactive: true), unit.starLevel);
    }

    void Flash(bool isOn)
    {
        if (m_flash.Object.Active == isOn && m_flash.Enabled == isOn) return;
        m_flash.Object.Active = m_flash.Enabled = isOn;
    }

    /// <summary>Greys the portrait out, or brings it back.</summary>
    public void HideMask(bool isShow)
    {
        isHuiMask = !isShow;
        if (!isShow) m_hp.FillAmount = m_mp.FillAmount = 0;
        var red = isShow ? 1 : 0;
        foreach (var part in (Sprite[])[m_hp, m_mp, m_bg]) part.Color = part.Color with { R = red };
        icon.FillAmount = red;
    }

    public void IsNullClick(bool isShow)
    {
        var portrait = Listener.Of(mTransform!.Object);
        portrait.Taps = Taps.Each;
        portrait.Click.Remove(OnClickSkill);
        if (isShow) portrait.Click.Add(OnClickSkill);
    }

    public void OnClickSkill(SceneObject tapped)
    {
        if (entityData.Alive() is not { fightCtrl: { } skills } unit || unit.GetActiveSkill() is not { } skill) return;
        skills.UseSkillUI(skill.index, () =>
        {
            if (ZAD.CfgDataMgr.GetskillCfg(skill.mTplID) is { } row) GameMgr.instance?.EnterPublicCD(row.zoomintime + row.waittime);
            call?.Invoke(false);
        });
    }

    public void OnPublicCDEnd() => call?.Invoke(true);

    public void MoveLeftAni(Vector3 from, Vector3 to) => CombatSkillItem.Slide(mTransform!, from, to, SlideSeconds);
    public void MoveRightAni(Vector3 from, Vector3 to) => CombatSkillItem.Slide(mTransform!, from, to, SlideSeconds);

    public void ZUpdate()
    {
        if (mTransform.Alive() is null) return;
        if (entityData.Alive() is not { } unit)
        {
            m_hp.FillAmount = m_mp.FillAmount = 0;
            return;
        }
        states!.Show(unit.buffCtrl.GetBuffIconState());
        m_hp.FillAmount = unit.hp / unit.maxHp;
        m_mp.FillAmount = unit.rage / unit.maxRage;
        Flash(!isHuiMask && m_hp.FillAmount <= FlashesFrom);
    }

    public override void OnDestroy()
    {
        ZEventCenter.RemoveEventListener(GameMgr.PUBLIC_CD_END, OnPublicCDEnd);
        AllUpdate.RemoveUpdate(this);
        (call, entityData, states) = (null, null, null);
        base.OnDestroy();
    }
}
