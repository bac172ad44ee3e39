namespace Bannerhall.Game;

/// <summary>Fetches the mails, opens them and takes what lies in them.</summary>
public sealed class MsgYouJian : Handler<MsgYouJian>
{
    public static readonly GameEvent Told = new(PanelEventID.EV_YOUJIAN_UPDATA);
    public static readonly GameEvent AllClaimed = new(PanelEventID.EV_YOUJIAN_YIJIANLINGQU);
    public static readonly GameEvent Claimed = new(PanelEventID.EV_YOUJIAN_LINGQU);
    public static readonly GameEvent UnreadTold = new(PanelEventID.EV_WEIDU_UPDATA);

    const int NothingToClaim = 60119;

    static YouJianData Mails => ZORUR.GameDataMgr.youJianData;

    public void Init()
    {
        On<Response12101>(huoQuYouJian);
        On<Push12102>(youJianTuiSong);
        On<Response12103>(yueDuYouJian);
        On<Response12105>(lingQuFuJian);
        On<Response12107>(yiJianLingQu);
        On<Push12152>(hongDianTiShi);
    }

    /// <returns>True: an answer will come.</returns>
    public bool ReqHuoQuYouJian() => Sent(new Request12101());

    /// <param name="count">How many things lie in it.</param>
    public void ReqYueDuYouJian(string mailID, int count) => Send(new Request12103 { mailID = mailID, rewardCount = (uint)count });
    public void ReqLingQuFuJian(string mailID) => Claim(new Request12105 { mailID = mailID });
    public void ReqYiJianLingQu() => Claim(new Request12107());

    static void huoQuYouJian(ServerMessage message)
    {
        if (message.Body<Response12101>() is not { } answer) return;
        Mails.youJianLieBiao.Clear();
        foreach (var mail in answer.mailList ?? []) Mails.youJianLieBiao.Insert(0, new(mail));
        Notify(Mails.NeedsPlayer);
        Told.Raise();
        UnreadTold.Raise();
    }

    static void youJianTuiSong(ServerMessage message)
    {
        if (message.Body<Push12102>() is not { } mail) return;
        Mails.youJianLieBiao.Insert(0, new(mail));
        Told.Raise();
        Notify(true);
        UnreadTold.Raise();
        if (mail.subject == CfgMgr.Instance.GetMailCfg(JSCMailCfg.LotWon)?.title) MsgLogin.AskWhatSpendingBrings();
        if (!Screens.IsSigningInOrLoading) ShowSign();
    }

    /// <summary>During a battle it waits for the city: it would lie over what was won.</summary>
    static void ShowSign()
    {
        if (BossData.IsInCity && !Screens.IsSigningInOrLoading) Screens.OpenYouJianTanChuang();
        else BehaviourUtil.DelayCall(1, ShowSign);
    }

    static void yueDuYouJian(ServerMessage message)
    {
        if (message.code != 0 || message.self is not Request12103 ask) return;
        foreach (var mail in Mails.youJianLieBiao)
            if (mail.mailID == ask.mailID) mail.state = ask.rewardCount != 0 ? YouJianData.Unclaimed : YouJianData.Settled;
        Notify(Mails.youJianLieBiao.Exists(static mail => mail.state == YouJianData.Unread));
        Told.Raise();
        UnreadTold.Raise();
    }

    void lingQuFuJian(ServerMessage message)
    {
        if (message.code != 0 || message.self is not Request12105 { mailID: var claimed }) return;
        foreach (var mail in Mails.youJianLieBiao.Where(mail => mail.mailID == claimed).ToArray())
        {
            mail.state = YouJianData.Settled;
            Mails.itemList = mail.itemList;
            Prizes.Show(mail.itemList.Select(static it => (it.itemID, it.itemNum)));
            Claimed.Raise();
        }
        ReqYueDuYouJian(claimed, 0);
        UnreadTold.Raise();
    }

    void yiJianLingQu(ServerMessage message)
    {
        if (message.code != 0) return;
        if (message.Body<Response12107>() is { } answer)
        {
            ReqHuoQuYouJian();
            Mails.jiangLiList.Clear();
            Mails.jiangLiList.AddRange(answer.itemList ?? []);
            Prizes.Show(answer.itemList);
            AllClaimed.Raise();
        }
        else Say(NothingToClaim);
        UnreadTold.Raise();
    }

    static void hongDianTiShi(ServerMessage message)
    {
        if (message.Body<Push12152>() is not { } push) return;
        if (push.UnreadMail <= 1) Notify(push.UnreadMail == 0);
        UnreadTold.Raise();
    }

    static void Notify(bool isShown) => ZORUR.NotifyMgr.Notify(NotifyType.NT_YouJian, isShown);
}
