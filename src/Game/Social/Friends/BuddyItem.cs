using System.Globalization;
using static Bannerhall.Game.BuddyFaceMdt;

namespace Bannerhall.Game;

/// <summary>One player of the lists; a tap opens his card.</summary>
[Template(PATH)]
public sealed partial class BuddyItem : ItemBase
{
    public const string PATH = "UI/BuddyUI/BuddyItem";

    BuddyUnit unit = new();
    BuddyToggle toggle;

    public uint ID => unit.id;

    static BuddyData Buddies => ZORUR.GameDataMgr.buddyData;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        viewGO.OnTap(OpenCard);
        Away_btn.OnTap(() => MsgBuddy.Instance.ReqAway(ID));
        Get_btn.OnTap(() =>
        {
            if (HasRoomForStamina()) MsgBuddy.Instance.ReqGet(ID);
        });
        Add_btn.OnTap(() =>
        {
            if (Buddies.CanAddBuddy(ID, isTap: true)) MsgBuddy.Instance.ReqAddBuddy(ID);
        });
        Remove_btn.OnTap(() => MsgBuddy.Instance.ReqRemoveBalck(ID));
        agreement_btn.OnTap(() =>
        {
            if (Buddies.CanAddBuddy(ID, isTap: true)) MsgBuddy.Instance.ReqAcceptBuddy(ID);
        });
        disagreement_btn.OnTap(() => MsgBuddy.Instance.ReqRejectBuddy(ID));
    }

    public void Init(BuddyUnit shown, BuddyToggle tab)
    {
        (unit, toggle) = (shown, tab);
        foreach (var (part, owner) in new[]
        {
            (Buddy_go, BuddyToggle.BuddyList), (BlackList_go, BuddyToggle.BlackList), (WaitingLis_go, BuddyToggle.WaitingList),
            (Recommend_go, BuddyToggle.Recommend), (Enemy_go, BuddyToggle.enemy),
        })
            part.Active = owner == tab;
        BuddyIcon_sp.SpriteName = unit.icon;
        BuddyName_txt.Text = unit.Name;
        BUddyState_txt.Text = unit.online == 1 ? unit.lastLoginTimeShow : JSUtil.GetGrayTxt(unit.lastLoginTimeShow);
        Power_txt.Text = unit.Power.ToString(CultureInfo.InvariantCulture);
        GuildName_txt.Text = unit.unionName == "" ? Text(Texts.None) : unit.unionName;
        Label_VIP_txt.Text = $"VIP{unit.VipLevel}";
        Label_Level_txt.Text = unit.Lv.ToString(CultureInfo.InvariantCulture);
        defTime_txt.Text = unit.time > 0 ? unit.time.ToString(CultureInfo.InvariantCulture) : "";
        JSUtil.SetButtonState(Away_btn.Object, unit.canGiveGift == 1);
        JSUtil.SetButtonState(Get_btn.Object, unit.canReceiveGift == 1 && Buddies.IsCanGetGiftInItem());
    }

    void OpenCard()
    {
        if (toggle == BuddyToggle.enemy) ZORUR.GameDataMgr.crossAreaDefCarData.curSelectRoleIndex = unit.roleIndex;
        Screens.OpenWanJiaXinXi(ID, unit.Name,
            new OtherPlayer { name = unit.Name, power = unit.Power, unionName = unit.unionName, lv = unit.Lv }, toggle switch
        {
            BuddyToggle.BuddyList => PlayerInfoType.Buddy,
            BuddyToggle.BlackList => PlayerInfoType.Black,
            BuddyToggle.WaitingList => PlayerInfoType.Waiting,
            BuddyToggle.enemy => PlayerInfoType.enemy,
            _ => PlayerInfoType.None,
        });
    }
}
