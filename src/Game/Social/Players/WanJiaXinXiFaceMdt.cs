using System.Globalization;
using static Bannerhall.Game.PlayerInfoType;

namespace Bannerhall.Game;

/// <summary>What another player is to this one, as whoever opens his card knows it.</summary>
public enum PlayerInfoType { None, Buddy, Black, Waiting, enemy }

/// <summary>Whose card was opened last.</summary>
public sealed class WanJiaXinXiData
{
    public int sendID;
    public string sendName = "";
}

/// <summary>Another player's card, with everything one can do with him. It shows once his profile has come.</summary>
[Screen(PanelID.WanJiaXinXiFace, "WanJiaXinXi")]
public sealed partial class WanJiaXinXiFaceMdt : MediatorBase<WanJiaXinXiUIPanel>
{
    const int BlocksNobodyAsked = 40236;
    const int AskBlock = 40225, AskRemove = 40226, AskUnblock = 40227;
    const int Chat = 40230, Lineup = 40231, Block = 40232, Befriend = 40233, Unfriend = 40234, Unblock = 40235, Accept = 40237;
    const int Duel = 20;      // the kind of its stages
    const float LongestAnswer = 5;

    readonly OneAnswer profile = new();

    /// <summary>Whose card it is. He stays when it closes: it comes back when a full screen that it led to closes.</summary>
    int roleId;
    OtherPlayer playerInfo = new();
    PlayerInfoType playerInfoType;

    public override int needPanelNum => 2;

    static GameDataMgr Data => ZORUR.GameDataMgr;
    static BuddyData Buddies => Data.buddyData;

    /// <param name="known">What is known of him before his profile comes.</param>
    /// <param name="relation">What he is to the player.</param>
    public void SetData(uint id, string name, OtherPlayer? known = null, PlayerInfoType relation = None)
    {
        Data.wanJiaXinXiData.sendID = roleId = (int)id;
        Data.wanJiaXinXiData.sendName = name;
        (playerInfo, playerInfoType) = (known ?? playerInfo, relation);
    }

    public override void OnInit()
    {
        view.btnGuanBi_sp.OnTap(Close);
        view.btnJiaHaoYou_sp.OnTap(jiaHaoYouClick);
        view.btnLaHei_sp.OnTap(laHeiClick);
        view.btnSiLiao_sp.OnTap(siLiaoClick);
        view.btnZhengRong_sp.OnTap(() =>
        {
            Data.teamData.playerPower = playerInfo.power;
            Screens.OpenTeamFace((uint)roleId, 0);
        });
        view.btnQieCuo_sp.OnTap(static () =>
            ZORUR.LevelMgr.EnterCheckPoint(Data.levelData.GetRandomIdByList(Data.levelData.GetCheckpointCfgListByBigType(Duel))));
        view.revenge_sp.OnTap(static () => MsgCrossAreaDefCar.Instance.Req16017(EnemyKey));
    }

    public override void OnOpen()
    {
        view.revengeLog_pn.Depth = view.depth + 1;
        view.btnQieCuo_sp.Object.Active = playerInfoType == Buddy;
        view.MainObj_go.Active = false;
        object asked = playerInfoType == enemy ? EnemyKey : (uint)roleId;
        profile.WaitFor(MsgHero.ProfileTold, asked, UpdatePanel);
        While(open: MsgCrossAreaDefCar.RevengeReady, static () =>
        {
            Close();
            Screens.OpenCrossAreaDefCarRobMdtFace(Data.crossAreaDefCarData.curSeletCartID);
        });
        After(LongestAnswer, () =>      // nobody can close what doesn't show
        {
            if (!view.MainObj_go.Active) Close();
        });
        if (playerInfoType == enemy) MsgHero.Instance.Req16027(EnemyKey);
        else MsgHero.Instance.ReqCheckPlayerInfo((uint)roleId);
    }

    public override void OnClose() => profile.Forget();

    static string EnemyKey => Data.crossAreaDefCarData.curSelectRoleIndex;

    static void Close() => Screens.CloseWanJiaXinXi();

    void UpdatePanel()
    {
        view.MainObj_go.Active = true;
        view.normal_go.Active = playerInfoType != enemy;
        view.enemy_go.Active = playerInfoType == enemy;
        playerInfo = Data.playerData.currentOtherPlayer ?? playerInfo;

        view.Vip_txt.Text = Text(Texts.VipLevel, playerInfo.vipLv);
        view.Icon_sp.SpriteName = playerInfo.icon;
        view.name_txt.Text = playerInfo.name;
        view.dengji_txt.Text = playerInfo.lv.ToString(CultureInfo.InvariantCulture);
        view.zhanLi_txt.Text = playerInfo.power.ToString(CultureInfo.InvariantCulture);
        view.gongHui_txt.Text = playerInfo.unionName is { Length: > 0 } alliance ? alliance : Text(Texts.None);
        view.siLiao_txt.Text = Text(Chat);
        view.zhenRong_txt.Text = Text(Lineup);
        view.laHei_txt.Text = Text(playerInfoType == Black ? Unblock : Block);
        view.jiaHaoYou_txt.Text = Text(playerInfoType switch { Buddy => Unfriend, Waiting => Accept, _ => Befriend });
        if (playerInfoType is Buddy or Black or Waiting) SetBuddyInfo();
        view.revengeInfo_txt.Text = string.Concat((playerInfo.robLogs ?? []).Select(static log => $"{JSUtil.FormatTimeYYMMDD(log.time)}\n{log.context}\n"));
    }

    /// <summary>The profile has just been told: the list of friends may still have an older name and portrait.</summary>
    void SetBuddyInfo()
    {
        if (Buddies.IsHaveBuddy(playerInfo.roleId) && Buddies.GetBuddyUnit(playerInfo.roleId) is { } unit)
            (unit.Name, unit.icon) = (playerInfo.name, playerInfo.icon);
    }

    void jiaHaoYouClick()
    {
        var id = (uint)roleId;
        switch (playerInfoType)
        {
            case Buddy: Ask(AskRemove, () => MsgBuddy.Instance.ReqRemoveBuddy(id)); break;
            case Black: Say(BlocksNobodyAsked); break;
            case Waiting: MsgBuddy.Instance.ReqAcceptBuddy(id); break;
            default:
                if (Buddies.CanAddBuddy(id, isTap: true)) MsgBuddy.Instance.ReqAddBuddy(id);
                break;
        }
        Close();
    }

    void laHeiClick()
    {
        var id = (uint)roleId;
        if (playerInfoType == Black) Ask(AskUnblock, () => MsgBuddy.Instance.ReqRemoveBalck(id));
        else if (Buddies.CanAddBlack(id)) Ask(AskBlock, () =>
        {
            if (Buddies.CanAddBlack(id)) MsgBuddy.Instance.ReqAddBalck(id);
        });
        Close();
    }

    void Ask(int question, Action agreed) =>
        Screens.OpenDialogFace(Text(question, view.name_txt.Text), DialogType.Sure_Cancel, [agreed], isLeft: true);

    static void siLiaoClick()
    {
        var chats = Data.liaoTianData;
        if (Data.playerData.Level < chats.privateMinLv)
        {
            Say(Texts.PrivateChatFrom, chats.privateMinLv);
            return;
        }
        (chats.sendID, chats.sendName) = (Data.wanJiaXinXiData.sendID, Data.wanJiaXinXiData.sendName);
        Screens.OpenLiaoTian(ChatTab.Private);
        Close();
    }
}

[Template("UI/Social/WanJiaXinXiFace")]
public partial class WanJiaXinXiUIPanel : PanelBase;

partial class GameDataMgr
{
    public WanJiaXinXiData wanJiaXinXiData;
}
