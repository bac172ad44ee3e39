namespace Bannerhall.Game;

/// <summary>One of the six places for gear beside the chosen hero. An empty one leads to what could be worn, another to the piece.</summary>
[Template("UI/Team/TeamFace", "HeroWearPosItem")]
public sealed partial class HeroWearPosItem : IconRow
{
    const float Room = 0.9f;
    static readonly string[] names = ["武器", "头盔", "铠甲", "战靴", "攻击宝物", "防御宝物"];

    [At] SceneObject Obj_effect_add;

    HeroUnit? hero;
    bool isOwn;

    public EQUIP_TYPE EquipType { get; private set; }
    public EquipUnit? EquipUt { get; private set; }
    public string EquipID => EquipUt?.equipId ?? "";

    static EquipData Data => ZORUR.GameDataMgr.equipData;

    /// <summary>Only the player's own heroes who have a place in the line-up are pointed at.</summary>
    public bool IsForLineup => isOwn && hero is { IsPlaced: true };

    bool IsTreasure => EquipType is EQUIP_TYPE.ET_LEFT or EQUIP_TYPE.ET_RIGHT;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(icon_go, IconType.Icon_equip);
        viewGO.OnTap(OnClickWearEquipBtn);
    }

    public void SetSlotEquipType(EQUIP_TYPE type) => EquipType = type;

    /// <param name="isOwn">The hero is the player's: others are only looked at.</param>
    public void UpdateView(HeroUnit hero, bool isOwn)
    {
        (this.hero, this.isOwn) = (hero, isOwn);
        EquipUt = isOwn ? Data.GetEquipUnit(hero.wearEquip[(int)EquipType]) : hero.wearEquipList[(int)EquipType];
        icon_go.Active = EquipUt != null;
        Obj_effect_add.Active = EquipUt == null && isOwn;
        if (EquipUt is { config: { } row } piece)
        {
            icon.SetIconType(() =>
            {
                if (icon.EquipIcon is not { } shown || EquipUt != piece) return;
                shown.Initialize(piece);
                shown.mTransform!.LocalScale = new Vector3(Room);
                shown.SetLevelState(true, (int)piece.strengthenLv);
                shown.SetRefineLevelState(true, (int)piece.refineLv);
                shown.SetEquipStars(true, (int)piece.starsLv);
                shown.SetTaozhuangEffect(IsSuitByHero(piece, hero));
            });
            JSUtil.SetNameStr(Label_name_txt, row.name, row.level);
        }
        else Label_name_txt.Text = names[(int)EquipType];
        RefreshRedPointState();
    }

    /// <summary>Whether the hero wears another piece of the same suit.</summary>
    static bool IsSuitByHero(EquipUnit piece, HeroUnit hero) =>
        piece.SuitArr?.Where((item, slot) => hero.wearEquipList[slot] is { } worn && worn.equipId != piece.equipId && worn.id == item).Any() == true;

    public void RefreshRedPointState() => redpoint_go.Active = IsForLineup && (CanExchangeEquip() || CanImprove()) && (!IsTreasure || HasTreasures);

    /// <summary>Flashes: the piece has become stronger.</summary>
    public void playEffect()
    {
        flash_go.Active = true;
        foreach (var tween in flash_go.GetAll<Tween>()) tween.Restart();
    }

    public bool CanExchangeEquip() => hero != null && Data.IsHaveExchangeEquip(EquipID, (int)EquipType, hero.id);
    public bool CanStrengthenEquip() => Data.isEquipStrengthenRedHint(EquipID);

    bool CanImprove() => IsTreasure ? Data.isTreasureStrengRedHint(EquipID) || Data.isTreasureRefineRedHint(EquipID)
        : CanStrengthenEquip() || Data.isEquipRefineRedHint(EquipID) || Data.isEquipUpstarsRedHint(EquipID) || Data.isEquipGemstoneRedHint(EquipID);

    static bool HasTreasures => CfgMgr.Instance.GetFunctionCfg(Function.Treasures) is not { } row || Player.Level >= row.level;

    void OnClickWearEquipBtn()
    {
        if (!isOwn || hero == null) return;
        Data.CurSeleteEquipType = EquipType;
        Roster.CurSeleteHeroId = hero.id;
        if (EquipUt != null)
        {
            Screens.OpenEquipInfoFace(EquipID, NextEquipType.NT_hero, isWorn: true);
            return;
        }
        // Who has a treasure may wear it; who has none is led to where they are won.
        if (IsTreasure && Data.GetEnablePutList().Count == 0 && !ZORUR.GameDataMgr.functionData.isOpenBaoWuGoto()) return;
        EquipSeleteFaceMdt.FaceType = EquipSeleteFaceMdt.OpenType.equip;
        Screens.OpenEquipSeleteFace();
    }
}
