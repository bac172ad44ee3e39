namespace Bannerhall.Game;

/// <summary>Fetches the mails, opens them and takes what lies in them.</summary>
public sealed class MsgYouJian : Handler<MsgYouJian>
{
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
    public bool ReqHuoQuYouJian()
    {
        Send(new Request12101());
        return true;
    }

    /// <param name="count">How many things lie in it.</param>
    public void ReqYueDuYouJian(string mailID, int count) => Send(new Request12103 { mailID = mailID, rewardCount = (uint)count });
    public void ReqLingQuFuJian(string mailID) => Send(new Request12105 { mailID = mailID });
    public void ReqYiJianLingQu() => Send(new Request12107());

    static void huoQuYouJian(ServerMessage message)
    {
        if (message.Body<Response12101>() is not { } answer) return;
        Mails.youJianLieBiao.Clear();
        foreach (var mail in answer.mailList ?? []) Mails.youJianLieBiao.Insert(0, new(mail));
        Notify(Mails.NeedsPlayer);
        Raise("EV_YOUJIAN_UPDATA");
        Raise("EV_WEIDU_UPDATA");
    }

    static void youJianTuiSong(ServerMessage message)
    {
        if (message.Body<Push12102>() is not { } mail) return;
        Mails.youJianLieBiao.Insert(0, new(mail));
        Raise("EV_YOUJIAN_UPDATA");
        Notify(true);
        Raise("EV_WEIDU_UPDATA");
        if (!ZORUR.FaceCenter.IsSigningInOrLoading) ZORUR.FaceCenter.OpenYouJianTanChuang();
    }

    static void yueDuYouJian(ServerMessage message)
    {
        if (message.code != 0 || message.self is not Request12103 ask) return;
        foreach (var mail in Mails.youJianLieBiao)
            if (mail.mailID == ask.mailID) mail.state = ask.rewardCount != 0 ? YouJianData.Unclaimed : YouJianData.Settled;
        Notify(Mails.youJianLieBiao.Exists(static mail => mail.state == YouJianData.Unread));
        Raise("EV_YOUJIAN_UPDATA");
        Raise("EV_WEIDU_UPDATA");
    }

    void lingQuFuJian(ServerMessage message)
    {
        if (message.code != 0 || message.self is not Request12105 { mailID: var claimed }) return;
        foreach (var mail in Mails.youJianLieBiao.Where(mail => mail.mailID == claimed).ToArray())
        {
            mail.state = YouJianData.Settled;
            Mails.itemList = mail.itemList;
            ZORUR.FaceCenter.youJianChaKanFaceMdt?.setData(claimed);
            Raise("EV_YOUJIAN_LINGQU");
        }
        ReqYueDuYouJian(claimed, 0);
        Raise("EV_WEIDU_UPDATA");
    }

    void yiJianLingQu(ServerMessage message)
    {
        if (message.code != 0) return;
        if (message.msgBody is Response12107 answer)
        {
            ReqHuoQuYouJian();
            Mails.jiangLiList.Clear();
            Mails.jiangLiList.AddRange(answer.itemList ?? []);
            Raise("EV_YOUJIAN_YIJIANLINGQU");
        }
        else FloatTextMgr.Show(JSUtil.FormatUIString(NothingToClaim));
        Raise("EV_WEIDU_UPDATA");
    }

    static void hongDianTiShi(ServerMessage message)
    {
        if (message.Body<Push12152>() is not { } push) return;
        if (push.UnreadMail <= 1) Notify(push.UnreadMail == 0);
        Raise("EV_WEIDU_UPDATA");
    }

    static void Notify(bool isShown) => ZORUR.NotifyMgr.Notify(NotifyType.NT_YouJian, isShown);
}
