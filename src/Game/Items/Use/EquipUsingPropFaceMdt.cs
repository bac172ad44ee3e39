using static Bannerhall.Game.PROP_TYPE;

namespace Bannerhall.Game;

/// <summary>Asks how many of the item chosen in the bag are to be used, or how often an exchange is to be made.</summary>
[Screen(PanelID.EquipUsingPropFace, "UsingpropFace")]
public sealed partial class EquipUsingPropFaceMdt : MediatorBase<EquipUsingPropFaceView>
{
    const int FullStamina = 1000, FullEnergy = 200;
    const int PurseSound = 237;
    const int UseTitle = 2008, UseText = 2010, UseCount = 2084, ExchangeTitle = 40849, ExchangeText = 40850, ExchangeCount = 40851;

    CountSlider? slider;
    PropUnit propunit = new();
    InstanceIconItem icon;

    /// <summary>How many are chosen.</summary>
    public int CurSeleteNum { get => slider!.Count; set => slider!.Count = value; }

    static ActivityTaskUnit? Exchange => Bag.usingPropFaceType == UsingPropFaceType.Rechange ? Bag.rechangeActivityTask : null;

    public override void OnInit()
    {
        slider = new CountSlider(view.Bar_seleteNum_go, view.Button_min_btn.Object, view.Button_max_btn.Object, ShowCount);
        icon = new InstanceIconItem(view.InsIcon_go, IconType.Icon_goods);
        view.Button_close_btn.OnTap(Hid);
        view.Button_using_btn.OnTap(Use);
    }

    public override void OnOpen()
    {
        propunit = Bag.GetPropUnitInCfg((uint)Bag.curPropID, 0);
        icon.SetIconType(propunit.id);
        JSUtil.SetNameStr(view.Label_name_txt, propunit.config?.name ?? "", propunit.Quatily);
        var (title, button, count) = Exchange == null ? (UseTitle, UseText, UseCount) : (ExchangeTitle, ExchangeText, ExchangeCount);
        (view.Tips_txt.Text, view.functionbutton_txt.Text, view.Label_FunctionUse_txt.Text) = (Text(title), Text(button), Text(count));
        slider!.Begin(Exchange is { } exchange ? Most(exchange) : Most());
        if (Bag.usingPropFaceType == UsingPropFaceType.Resolve) CurSeleteNum = (int)Math.Max(1, TeamNeeds.SpareChips(propunit));
    }

    public void Hid() => Screens.CloseUsingpropFace();

    /// <summary>All that are held, but no potion more than the player can take.</summary>
    int Most()
    {
        var held = (int)propunit.num;
        return (PROP_TYPE)propunit.Type switch
        {
            PT_TILI => Math.Min(held, Potions(FullStamina - (int)Player.Tili)),
            PT_JINGLI => Math.Min(held, Potions(FullEnergy - (int)Player.Jingli)),
            PT_CHIP_BOX or PT_CHOICEBOX or PT_ALLBOX or PT_LINGYUBOX or PT_JINBI => Math.Min(held, CountSlider.USING_MAX_NUM),
            _ => held,
        };
    }

    /// <summary>As often as the player can pay and the exchange allows.</summary>
    static int Most(ActivityTaskUnit exchange) =>
        Math.Min((int)Bag.GetPropUnitCount((uint)exchange.propIDArr[1]) / Math.Max(1, exchange.propNumArr[1]), exchange.maxNum - exchange.progress);

    int Potions(int missing)
    {
        var worth = Math.Max(1, propunit.Add_value);
        return Math.Max(1, (missing + worth - 1) / worth);
    }

    void ShowCount() => view.Label_num_txt.Text = $"[30ff00]{CurSeleteNum}[-]/{slider!.Max}";

    void Use()
    {
        var (id, count, type) = (propunit.id, CurSeleteNum, (PROP_TYPE)propunit.Type);
        if (Bag.usingPropFaceType == UsingPropFaceType.Resolve)
        {
            var recovery = ZORUR.GameDataMgr.recoveryData;
            (recovery.CurSeletePropChipID, recovery.CurSeletePropChipNum) = (id, (uint)count);
            Hid();
            Screens.CloseRecoveryChipFace();
            return;
        }
        if (Exchange is { } exchange)
        {
            MsgActivity.Instance.ReqHolidayRechangeReward((uint)exchange.activityID, (uint)exchange.id, (uint)count);
            Hid();
            return;
        }
        if (type == PT_CHOICEBOX)
        {
            Screens.OpenRewardChoiceFace();
            Hid();
            return;
        }
        if (MsgProp.Instance.IsUsing) return;
        UseNews.Expect();
        (Bag.usingPropID, Bag.usingPropNum) = (EquipFaceMdt.Brings(type), count * propunit.Add_value);
        if (type == PT_JINBI) ZAD.SoundMgr.PlaySound(PurseSound);
        if (type is PT_CHIP_BOX or PT_ALLBOX or PT_LINGYUBOX) MsgProp.Instance.ReqUsingBox(id, (uint)count);
        else MsgProp.Instance.ReqUsingProp(id, (uint)count);
        Hid();
    }
}

[Template("UI/Items/EquipUsingPropFace")]
public partial class UsingPropUIPanel : PanelBase;

public sealed class EquipUsingPropFaceView : UsingPropUIPanel;
