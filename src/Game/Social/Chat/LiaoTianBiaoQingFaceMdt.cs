namespace Bannerhall.Game;

/// <summary>All emoticons; a tap sends one.</summary>
[Screen(PanelID.LiaoTianBiaoQingFace, "LiaoTianBiaoQing")]
public sealed partial class LiaoTianBiaoQingFaceMdt : MediatorBase<LiaoTianBiaoQingUIPanel>
{
    ListRows<BiaoQingItem>? rows;

    public override int needPanelNum => 2;

    public override void OnInit()
    {
        view.ButtonClose.OnTap(Screens.CloseLiaoTianBiaoQing);
        rows = new(view.Grid_equip_go, static (cell, i) => cell.SetSprite(CfgMgr.Instance.GetBrowCfg(i + 1)!));
        rows.Show(CfgMgr.Instance.GetBrowCfgDic().Count);
    }

    public override void OnOpen() => view.Panel_equip_pn.Depth = view.depth + 1;
}

[Template("UI/Social/LiaoTianBiaoQingFace")]
public partial class LiaoTianBiaoQingUIPanel : PanelBase;

[Template(NAME)]
public sealed partial class BiaoQingItem : ItemBase
{
    public static readonly GameEvent Sent = new(PanelEventID.EV_LIAOTIAN_FASONGBIAOQING);

    public const string NAME = "UI/LiaoTianUI/BiaoQingItem";

    [At("New Sprite")] Sprite sp;

    public void SetSprite(JSCBrowCfg row)
    {
        sp.SpriteName = row.brow_name;
        sp.OnTap(() => tuPianFaSong(row.character));
    }

    static void tuPianFaSong(string content) => MsgLiaoTian.Instance.SpeakIfPriceIsKnown(() =>
    {
        var chats = ZORUR.GameDataMgr.liaoTianData;
        if (ChatSending.Send(chats.toggleIndex, content) && chats.toggleIndex != ChatTab.Private) MsgLiaoTian.Heard.Raise();
        Sent.Raise();
        Screens.CloseLiaoTianBiaoQing();
    });
}

static class ChatSending
{
    /// <summary>Says something where a tab of the chat leads.</summary>
    /// <returns>False for tabs in which nobody can speak.</returns>
    public static bool Send(int tab, string content, int type = ChatRecord.Text, string onlyId = "", int audioTime = 0, string SeqID = "")
    {
        var server = MsgLiaoTian.Instance;
        switch (tab)
        {
            case ChatTab.World: server.ReqShiJie(content, type, onlyId, audioTime, SeqID); return true;
            case ChatTab.Private: server.ReqSiLiao((uint)ZORUR.GameDataMgr.liaoTianData.sendID, content, type, onlyId, audioTime, SeqID); return true;
            case ChatTab.Alliance: server.ReqBangPai(content, type, onlyId, audioTime, SeqID); return true;
            case ChatTab.Country: server.ReqCampfight(content, type, onlyId, audioTime, SeqID); return true;
            case ChatTab.AllServers: server.ReqCrossArea(content, type, onlyId, audioTime, SeqID); return true;
            case ChatTab.Service: KeepForService(content); return true;
            default: return false;
        }
    }

    /// <summary>Nobody but the player reads this channel until a service for it joins.</summary>
    static void KeepForService(string text)
    {
        const int eightHours = 28800;
        ZORUR.GameDataMgr.liaoTianData.AddKefuChatUnit(new ChatUnit
        {
            chatType = ChatType.Service, sendID = Player.ID, sendName = Player.Name, chatContent = text, chatTime = (uint)ZAD.TimeMgr.serverTime + eightHours,
        });
    }
}
