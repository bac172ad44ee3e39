using static Bannerhall.Game.Function;

namespace Bannerhall.Game;

/// <summary>All challenges against the computer. Those that are open stand first.</summary>
[Screen(PanelID.ChallengeFace)]
public sealed partial class ChallengeFaceMdt : MediatorBase<ChallengeUIPanel>
{
    const float Start = 0.07f;
    const int EntriesLeft = 2305;

    static readonly Function[] functions = [Snatching, DailyChallenges, Tower, DevilsIsland, FriendBosses, ElementTrials, TrialGrounds, HallOfFame];
    static readonly Happening[] notifyEvents = [MsgProp.StockChanged, MsgRob.LogPushed, MsgRob.LogTold, MsgRidere.StateTold, MsgProvingGrounds.StateTold];

    CardRow? row;
    bool isReqVorudData = true;
    float left;      // where the row stood when a challenge was opened

    public override int needPanelNum => 3;

    /// <param name="isReqVorudData">Asks how often the trial can still be entered.</param>
    public void SetData(bool isReqVorudData) => this.isReqVorudData = isReqVorudData;

    public override void OnInit()
    {
        row = new(view.Grid_go.Object, view.Panel_Item_pn, view.Bar_scrollBar, Start);
        view.LeftButton_sp.OnEachTap(() => row.Turn(isRight: false));
        view.RightButton_sp.OnEachTap(() => row.Turn(isRight: true));
        foreach (var name in notifyEvents) ZEventCenter.AddEventListener(name, Notify);
    }

    public override void OnOpen()
    {
        view.Panel_Item_pn.Depth = view.depth + 1;
        view.Button_pn.Depth = view.depth + 2;
        view.BoxFill_go.Active = false;
        While(open: [MsgLogin.LevelReached, MsgRequestManage.Renewed], row!.Refresh);
        Notify();
        var shown = functions.Where(CardRow.HasCard).OrderByDescending(static id => IsOpen(id)).ToList();
        if (!IsBack) left = Start;
        row!.Current = CardRow.StepOf(left);
        row.Show(shown, () =>
        {
            row.Place(left);
            if (!isReqVorudData || !isOpen) return;
            While(open: MsgLevel.EV_VORUD_ENTER_COUNT, ResTaixuhuanjingEnterCount);
            While(open: MsgRequestManage.Renewed, MsgLevel.Instance.ReqVorudEnterCount);
            MsgLevel.Instance.ReqVorudEnterCount();
        });
    }

    static void Notify()
    {
        ZORUR.NotifyMgr.Notify(NotifyType.NotifyTip_Challenge_Rob, ZORUR.GameDataMgr.robData.NotifyRob());
        ZORUR.NotifyMgr.Notify(NotifyType.NotifyTip_Challenge_Ridere, ZORUR.GameDataMgr.ridereData.IsWaiting);
        ZORUR.NotifyMgr.Notify(NotifyType.NotifyTip_ProvingGrounps, ZORUR.GameDataMgr.provingGroundsData.IsNotify());
    }

    void ResTaixuhuanjingEnterCount(uint used)
    {
        var most = Levels.VORUD_MAX_ENTER_COUNT;
        foreach (var card in row!.Cards.Where(static card => card.funId == ElementTrials))
            card.ShowLeft(Text(EntriesLeft, $"{most - used}/{most}"));
    }

    public override void OnClose() => left = view.Bar_scrollBar.Value;

    /// <summary>The tutorial needs the cards at their final places, and the row at its beginning.</summary>
    public override void OnGuideReset()
    {
        view.Grid_go.Get<Grid>()?.Reposition();
        if (row == null) return;
        row.Current = 0;
        row.Place(Start);
    }

    public override void OnDestroy()
    {
        foreach (var name in notifyEvents) ZEventCenter.RemoveEventListener(name, Notify);
        row?.Clear();
        row = null;
    }
}

[Template("UI/ChallengeUI/ChallengeFace")]
public sealed partial class ChallengeUIPanel : PanelBase;

partial class FaceCenter
{
    /// <param name="isFirst">Whether the player comes from the city.</param>
    public void OpenChallengeFace(bool isReqVorudData, bool isFirst) => Open(ref challengeFaceMdt, mdt => mdt.SetData(isReqVorudData));
}
