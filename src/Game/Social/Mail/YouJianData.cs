namespace Bannerhall.Game;

/// <summary>The mailbox.</summary>
public sealed class YouJianData
{
    /// <summary>States of a mail.</summary>
    public const uint Unread = 0, Settled = 1, Unclaimed = 2;

    public sealed class MailList
    {
        public sealed class ItemList { public uint itemID, itemNum; }

        public uint roleID, sendID;
        public string mailID = "", sendName = "", subject = "", content = "";
        public uint state, type;

        /// <summary>Seconds since 1970.</summary>
        public uint sendTime;
        public List<ItemList> itemList = [];

        public MailList() { }

        public MailList(MailRecord record)
        {
            (roleID, sendID, mailID, sendName) = (record.roleID, record.sendID, record.mailID ?? "", record.sendName ?? "");
            (subject, content, state, type, sendTime) = (record.subject ?? "", record.content ?? "", record.state, record.type, record.sendTime);
            itemList = [.. (record.itemList ?? []).Select(static item => new ItemList { itemID = item.itemID, itemNum = item.itemNum })];
        }
    }

    public readonly List<MailList> youJianLieBiao = [];

    /// <summary>What the last claim of all mails has brought.</summary>
    public readonly List<ItemRecord> jiangLiList = [];

    /// <summary>What the mail claimed last has brought.</summary>
    public List<MailList.ItemList> itemList = [];

    /// <summary>Mails that wait for the player, as counted last.</summary>
    public int weiDuShuLiang;

    public bool NeedsPlayer => youJianLieBiao.Exists(NeedsLook);

    public void paiXu() => youJianLieBiao.Sort(Sotr);

    /// <summary>Unread ones first, then those that still hold something; of each the newest first.</summary>
    public static int Sotr(MailList a, MailList b) => Rank(a) != Rank(b) ? Rank(a) - Rank(b) : b.sendTime.CompareTo(a.sendTime);

    public int setWeiDuShuLiang() => weiDuShuLiang = youJianLieBiao.Count(NeedsLook);

    public MailList? GetMailById(string mailId) => youJianLieBiao.FindLast(mail => mail.mailID == mailId);

    static bool NeedsLook(MailList mail) => mail.state is Unread or Unclaimed;

    static int Rank(MailList mail) => mail.state switch { Unread => 0, Settled => 2, _ => 1 };
}

partial class GameDataMgr
{
    public YouJianData youJianData;
}
