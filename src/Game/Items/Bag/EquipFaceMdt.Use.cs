using static Bannerhall.Game.PROP_TYPE;

namespace Bannerhall.Game;

// Using the chosen item. What it brought is shown when the server's news have come.
partial class EquipFaceMdt
{
    const int MostStamina = 999, MostEnergy = 199;
    const int EnergyFull = 10023;
    const int PurseSound = 237;

    /// <summary>The currency that potions and purses turn into; 0 for anything else.</summary>
    public static uint Brings(PROP_TYPE type) => type switch
    {
        PT_TILI => ItemData.POWER,
        PT_JINGLI => ItemData.ENERGY,
        PT_JINBI => ItemData.COPPERID,
        PT_YUANBAO => ItemData.GOLD,
        _ => 0,
    };

    void ForgetNews()
    {
        UseNews.Forget();
        ZEventCenter.RemoveEventListener(MsgProp.BagOpened, UsingDaiziProp);
        ForgetPiece();
    }

    static bool IsUsable(PropUnit item) =>
        (PROP_TYPE)item.Type is PT_TILI or PT_JINGLI or PT_CHIP_BOX or PT_LINGYUBOX or PT_JINBI or PT_YUANBAO or PT_NONWAR or PT_BAOWUDAIZI
            or PT_CHOICEBOX or PT_ALLBOX
            or PT_VIP_ADD_EXP or PT_TITLE;

    /// <summary>Whether a tap on it does anything for this player.</summary>
    public static bool CanAct(PropUnit item) => !IsTooEarly(item) && (item.jump != 0 || IsUsable(item));

    static bool IsTooEarly(PropUnit item) => Player.Level < (item.config?.limit_lv ?? 0);

    void OnClickUseBtn()
    {
        if (IsTooEarly(unit)) Say(NeedsLevel, unit.config!.limit_lv);
        else Use(unit);
    }

    /// <summary>Uses goods, and leads to where they are of use.</summary>
    /// <param name="isOnePouch">Opens a single pouch of treasures without asking how many.</param>
    public void Use(PropUnit item, bool isOnePouch = false)
    {
        if (AreButtonsResting) return;
        var type = (PROP_TYPE)item.Type;
        (Bag.curPropID, Bag.usingPropFaceType) = ((int)item.id, UsingPropFaceType.Prop);
        switch (type)
        {
            case PT_TILI when Player.Tili > MostStamina: Say(Texts.StaminaIsFull); break;
            case PT_JINGLI when Player.Jingli > MostEnergy: Say(EnergyFull); break;
            case PT_BAOWUDAIZI:
                ZEventCenter.AddEventListener(MsgProp.BagOpened, UsingDaiziProp);
                if (item.num > 1 && !isOnePouch) Screens.OpenUsingpropFace();
                else MsgProp.Instance.ReqUsingProp(item.id, 1);
                break;
            case PT_TILI or PT_JINGLI or PT_JINBI or PT_YUANBAO or PT_CHIP_BOX or PT_LINGYUBOX when item.num > 1: Screens.OpenUsingpropFace(); break;
            case PT_TILI or PT_JINGLI or PT_JINBI or PT_YUANBAO:
                if (type == PT_JINBI) ZAD.SoundMgr.PlaySound(PurseSound);
                UseOne(item, Brings(type), item.Add_value);
                break;
            case PT_TITLE: UseOne(item, item.id, 1); break;
            case PT_VIP_ADD_EXP:
                Bag.UsingRes = item.Destips;
                UseOne(item, 0, 0);
                break;
            case PT_CHIP_BOX or PT_LINGYUBOX or PT_ALLBOX: MsgProp.Instance.ReqUsingBox(item.id, 1); break;
            case PT_CHOICEBOX: Screens.OpenRewardChoiceFace(); break;
            case PT_NONWAR:
                const uint Large = 2, Small = 1;
                Bag.UsingRes = item.Destips;
                UseNews.Expect();
                MsgRob.Instance.ReqRobNonWarUse(item.Quatily == (int)PROP_QUATILY.PQ_PURPLE ? Large : Small);
                break;
        }
        if (item.jump != 0) ZORUR.GameDataMgr.faceGotoData.FaceGoto(item.jump);
    }

    /// <param name="brings">What one of it turns into.</param>
    void UseOne(PropUnit item, uint brings, int amount)
    {
        if (MsgProp.Instance.IsUsing) return;
        (Bag.usingPropID, Bag.usingPropNum) = (brings, amount);
        UseNews.Expect();
        MsgProp.Instance.ReqUsingProp(item.id, 1);
    }

    /// <summary>Pouches of treasures turn into five of what their row names.</summary>
    void UsingDaiziProp(uint id, uint count)
    {
        if (Bag.GetPropUnitInCfg(id, 0) is not { Type: (int)PT_BAOWUDAIZI } pouch) return;
        ZEventCenter.RemoveEventListener(MsgProp.BagOpened, UsingDaiziProp);
        Prizes.Show([((uint)pouch.config!.convertItemID, GoodsRules.PerPouch * count)]);
        RefreshPropRightPart();
    }
}
