/*
 * Sends the worship requests and turns the answers into shared alliance data, then raises the
 * events that screens listen to. A state answer replaces the whole worship state; a worship answer
 * marks its grade, prepares the gains and asks for the state anew; a chest answer refills the
 * reward list and shows it. Each handler stores its data before it raises, because the worship
 * screen reads the data and not the message.
 */
namespace Bannerhall.Game;

// Worship and its chests.
partial class MsgShiLi
{
    const int GivesContribution = 60227, GivesExperience = 60228, GivesProgress = 60229;

    public void ReqHuoQuJiBai() => Send(new Request12245());

    /// <param name="worshipID">1 low, 2 middle, 3 high.</param>
    public void ReqJiBai(uint worshipID) => Pay(new Request12247 { worshipID = worshipID });
    public void ReqLingQuBaoXiang(uint boxID) => Claim(new Request12249 { boxID = boxID });

    static void ResWorship(ServerMessage message)
    {
        if (message.Body<Response12245>() is not { } state) return;
        Data.jiBaiXingXi = state;
        WorshipTold.Raise();
        // The other grades cost gold every day: nobody is urged to that.
        ZORUR.NotifyMgr.Notify(NotifyType.NT_SHILI_JIBAI, state.isLowWorship == 0 || Data.GetJibaiState());
    }

    void ResWorshipped(ServerMessage message)
    {
        // The answer does not name its grade, so it is taken from the request.
        if (message.code != 0 || message.self is not Request12247 ask) return;
        switch (ask.worshipID)
        {
            case 1: Data.jiBaiXingXi.isLowWorship = 1; break;
            case 2: Data.jiBaiXingXi.isMiddleWorship = 1; break;
            case 3: Data.jiBaiXingXi.isHighWorship = 1; break;
        }
        Data.tiShiList = CfgMgr.Instance.GetUnionWorshipCfg((int)ask.worshipID) is not { } row ? [] :
        [
            Text(GivesContribution, row.addAttribute), Text(GivesExperience, row.addExp),
            Text(GivesProgress, row.addActive),
        ];
        Data.dangQianJiBai = (int)ask.worshipID;
        // Only the grade's flag was set above; the new activeValue comes with this answer.
        ReqHuoQuJiBai();
        WorshipTold.Raise();
        Worshipped.Raise();
    }

    static void ResChest(ServerMessage message)
    {
        if (message.code != 0) return;
        Data.jiBaiJiangLiList.Clear();
        Data.jiBaiJiangLiList.AddRange(message.Body<Response12249>()?.itemList ?? []);
        Screens.CloseBoxRewardsFace();
        Prizes.Show([.. Data.jiBaiJiangLiList]);
        ChestOpened.Raise();
    }
}
