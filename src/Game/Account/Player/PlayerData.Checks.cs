namespace Bannerhall.Game;

// Whether the player holds enough, and what is offered when not.
partial class PlayerData
{
    const int TooLittleGold = 20008, TooLittleCopper = 20007, BuySkillPoints = 810;

    public bool IsGoldFulfil(uint cost)
    {
        if (Gold >= cost) return true;
        Screens.OpenDialogFace(Text(TooLittleGold), DialogType.None, [SureGotoRecharegePanel], str);
        return false;
    }

    public bool IsCopperFulfil(uint cost)
    {
        if (Copper >= cost) return true;
        Screens.OpenDialogFace(Text(TooLittleCopper), DialogType.None,
            [static () => Screens.OpenExchangeFace(ExchangeUIData.EXCHANG_TYPE.ET_TO_COPPER, ExchangeUIData.EXCHANGE_COPPER_ID, -1)], str);
        return false;
    }

    public bool IsJingLiFulfil(uint cost) => Jingli >= cost || ShowSources(ItemData.ENERGY);

    /// <param name="isFloat">Shows where stamina comes from.</param>
    public bool IsTIliFulfil(uint cost, bool isFloat) => Tili >= cost || isFloat && ShowSources(ItemData.POWER);

    public bool IsSkillPointFulfil(uint cost)
    {
        if (SkillPoint >= cost) return true;
        Screens.OpenDialogFace(Text(BuySkillPoints, SkillPointCost, SkillPointBuyNum), DialogType.Cancel_Sure, [SureBuySkillPoint]);
        return false;
    }

    /// <summary>Whether a cost can be met. What is no currency is never asked for here.</summary>
    public bool IsMeetConsumption(int type, uint cost) => (uint)type switch
    {
        ItemData.GOLD => IsGoldFulfil(cost),
        ItemData.COPPERID => IsCopperFulfil(cost),
        ItemData.ENERGY => IsJingLiFulfil(cost),
        ItemData.POWER => IsTIliFulfil(cost, isFloat: true),
        _ => true,
    };

    public void SureGotoRecharegePanel() => Screens.OpenVipFace(VipFaceMdt.Recharge, false, 0);

    public void SureBuySkillPoint()
    {
        if (SkillPoint > 0) Say(Texts.StillHasSkillPoints);      // the purchase before counts only now
        else if (IsGoldFulfil((uint)SkillPointCost)) MsgHero.Instance.ReqBuySkillPoint();
    }

    /// <summary>How much of a currency the player holds, by its item.</summary>
    public uint GetCountByItemId(uint id)
    {
        switch (id)
        {
            case ItemData.GOLD: return Gold;
            case ItemData.COPPERID: return Copper;
            case ItemData.ENERGY: return Jingli;
            case ItemData.POWER: return Tili;
            case ItemData.ACTIVEVALUE: return Activeness;
            case ItemData.SKILLPOINT: return SkillPoint;
            case ItemData.TRIGTAMNOTE: return TrigramNote;
            case ItemData.EXPLOIT: return Feat;
            case ItemData.HONOR: return Honor;
            case ItemData.CONTRIBUTE: return Contribute;
            case ItemData.SALARY: return Salary;
            case ItemData.HEROSOUL: return HeroSoul;
            case ItemData.PETRESOLVE: return PetResolve;
            case ItemData.GODEQUIPBEST: return HeavenElites;
            case ItemData.ZHENGBA_WUZI: return ZORUR.GameDataMgr.zhengbaManager.My_Resources;
            default:
                EDebug.Log($"玩家身上没有对应ID：{id}的属性值");
                return 0;
        }
    }

    static bool ShowSources(uint item)
    {
        ZORUR.GameDataMgr.getwayData.AssinGotoData(EPropGetwayType.PGT_Wealth, item, 0);
        Screens.OpenPropGetwayFace();
        return false;
    }
}
