namespace Bannerhall.Game;

// Pictures that stand for a hero's properties, and the show of one hero who has an effect of his own.
partial class HeroData
{
    const int HeroWithEffect = 1001;
    const string EffectAsset = "Effect/q_ui/helianchuan_show";

    /// <summary>Gone with the scene it was made in.</summary>
    public SceneObject? take001EffectGo;
    uint delayID;

    /// <summary>The landscape of a country, behind its heroes.</summary>
    public string GroundOf(int country) => country switch { 2 => "bg/peaks", 3 => "bg/lake", 4 => "bg/kilns", _ => "bg/steppe" };

    public string GetHeroCountry(HERO_COUNTRY country) =>
        (int)country switch { 1 => "beijing_wei", 2 => "beijing_shu", 3 => "beijing_wu", 4 => "beijing_qun", _ => "" };
    public string GetHeroType(HERO_TYPE type) =>
        (int)type switch { 1 => "tips_wugong", 2 => "tips_fagong", 3 => "tips_wufang", 4 => "tips_fuzhu", 5 => "tips_fafang", _ => "" };
    public string GetHeroElement(HERO_ELEMENT element) =>
        (int)element switch { 1 => "shuxing_feng", 2 => "shuxing_lei", 3 => "shuxing_shui", 4 => "shuxing_huo", _ => "" };
    public string GetHeroState(HERO_STATE state) =>
        state switch { HERO_STATE.HS_FIGHTING => "yishangzhentips", HERO_STATE.HS_RESCUE => "yuanjuntips", _ => "" };

    /// <summary>The frame of a hero's icon.</summary>
    public string GetIconQuatily(int evolveLevel) =>
        Bag.GetIconQuatily(CfgMgr.Instance.GetHeroEvolveLevelExchangeCfg(evolveLevel)?.quatily ?? 0);

    public string GetIconBasemap(int evolveLevel) => CfgMgr.Instance.GetHeroEvolveLevelExchangeCfg(evolveLevel)?.basemap ?? "";

    /// <summary>Shows a grade from 1 to 6 on its badge.</summary>
    public void SetGrade(Sprite? badge, Sprite? second, int grade)
    {
        if (second != null) second.Object.Active = false;
        SetGrade(badge, grade);
    }

    public void SetGrade(Sprite? badge, int grade)
    {
        if (badge == null) return;
        badge.Object.Active = true;
        badge.SpriteName = grade switch { 1 => "b", 2 => "a", 3 => "s", 4 => "s+", 5 => "ss", 6 => "SSS", _ => badge.SpriteName };
        badge.SizeToPicture();
    }

    /// <summary>The same in letters that are stamped on when he joins.</summary>
    public void StampGrade(Sprite badge, Sprite second, int grade)
    {
        SetGrade(badge, second, grade);
        badge.SpriteName = $"grade/{grade}";
        badge.SizeToPicture();
    }

    /// <summary>The mark that tells a shard from the whole, and the chip that stands for any of that quality.</summary>
    public string GetClip(int quality) => quality switch
    {
        >= 1 and <= 3 => "icon_wnsplan",
        4 => "icon_wnspzi",
        6 or 7 => "icon_wnsphong",
        _ => "icon_wnspcheng",
    };

    public uint GetClipItemId(int quality) => quality switch { >= 1 and <= 3 => 2033000, 4 => 2032000, 6 or 7 => 2030000, _ => 2031000 };

    public string GetSkillIconWaikuang(int skillType) => skillType is 0 or 1 or 4 or 5 ? "skill_bgpic" : "";

    public EQUIP_TYPE GetEquipType(int place) => place is >= 0 and <= (int)EQUIP_TYPE.ET_RIGHT ? (EQUIP_TYPE)place : EQUIP_TYPE.ET_NONE;

    /// <summary>Shows the effect that belongs to a hero's show animation, where there is one.</summary>
    public void PlayTake001Effect(int id, SceneObject go, int depth)
    {
        BehaviourUtil.StopRoutine(delayID);
        if (id != HeroWithEffect) HideTake001Effect();
        else delayID = BehaviourUtil.DelayCall(0.1f, () =>
        {
            if (take001EffectGo != null) ShowTake001Effect(go, depth);
            else AssetMgr.LoadAssetAsync(EffectAsset + PathUtil.TemplateExtension, loaded =>
            {
                if (loaded.GetAsset() is not SceneObject template || go == null) return;
                take001EffectGo = template.Instantiate();
                ShowTake001Effect(go, depth);
            });
        });
    }

    public void OnEnterScene() => take001EffectGo = null;

    void ShowTake001Effect(SceneObject go, int depth)
    {
        var effect = take001EffectGo!;
        if (effect.Get<Widget>() is { } widget) widget.Depth = depth;
        effect.Get<UIEffect>()?.Init();
        effect.ChangeParent(go, true);
        (effect.Transform.LocalPosition, effect.Transform.LocalScale) = (Vector3.Zero, Vector3.One);
        effect.Active = false;
        effect.Active = true;
        delayID = BehaviourUtil.DelayCall(3, HideTake001Effect);
    }

    void HideTake001Effect()
    {
        if (take001EffectGo.Alive() is { } effect) effect.Active = false;
    }
}
