namespace Bannerhall.Game;

/// <summary>Asks the members of the alliance for chips, and helps them.</summary>
public sealed class MsgUnionHelp : Handler<MsgUnionHelp>
{
    public static readonly GameEvent Told = new(PanelEventID.EV_UNIONHELP_OPEN);
    public static readonly GameEvent OthersTold = new(PanelEventID.EV_UNIONHELP_OTHER);

    const int FirstError = 60336;
    const uint Errors = 8;

    readonly FreeAtFirst paidHelp = new();

    static UnionHelpData Data => ZORUR.GameDataMgr.unionHelpData;

    public void Init()
    {
        On<Response15810>(ResUnionHelp);
        On<Response15811>(ResUnionOtherHelp);
    }

    /// <summary>Three zeros only ask how things stand.</summary>
    public void ReqUnionHelp(uint heroID, uint receiveNum, uint boxID) => Send(new Request15810 { heroID = heroID, receiveNum = receiveNum, boxID = boxID });
    public void ReqUnionOtherHelp(uint accountID, uint heroID) => Send(new Request15811 { accountID = accountID, heroID = heroID });

    /// <summary>The same for who taps: when the free helps are used up, he is asked first. Without any left the server says so.</summary>
    public void HelpIfPriceIsKnown(uint accountID, uint heroID)
    {
        var isFree = Data.otherFreeHelpTimes > 0 || Data.otherVipHelpTimes == 0;
        if (isFree || Player.IsGoldFulfil(HelpRules.Price)) paidHelp.Tap(isFree, (int)HelpRules.Price, () =>
        {
            ReqUnionOtherHelp(accountID, heroID);
            if (Data.otherFreeHelpTimes > 0) Data.otherFreeHelpTimes--;      // the next tap may come before the answer
        });
    }

    static void ResUnionHelp(ServerMessage message)
    {
        if (message.code != 0 || message.self is not Request15810 ask) return;
        var answer = message.Body<Response15810>() ?? new();
        Data.ClearHelpBoxReward();
        Data.ClearUnionHelpUnitList();
        Data.finishHelpTimes = answer.finishHelpTimes;
        foreach (var box in answer.HelpBoxRewardUnitList ?? []) Data.AddHelpBoxReward(new(box.id, box.time));
        foreach (var unit in answer.UnionHelpUnitList ?? []) Data.AddUnionHelpUnitList(new(unit.state, unit.heroID, unit.helpedChip, unit.receivedNum));

        Told.Raise();
        if (ask.receiveNum != 0) Show((CfgMgr.Instance.GetHerosCfg((int)ask.heroID)?.next_ship ?? 0, (int)ask.receiveNum));
        if (ask.boxID != 0 && CfgMgr.Instance.GetSpecialBoxCfg((int)ask.boxID) is { } row)
        {
            Screens.CloseBoxRewardsFace();
            Show((row.itemID_1, row.itemNum_1), (row.itemID_2, row.itemNum_2));
        }
        Complain(answer.errNum);
        Notify();
    }

    static void ResUnionOtherHelp(ServerMessage message)
    {
        if (message.code != 0 || message.self is not Request15811 ask) return;
        var answer = message.Body<Response15811>() ?? new();
        Data.ClearOtherHelpUnitList();
        (Data.otherFreeHelpTimes, Data.otherVipHelpTimes) = (answer.otherFreeHelpTimes, answer.otherVipHelpTimes);
        foreach (var unit in answer.OtherHelpUnitList ?? []) Data.AddOtherHelpUnitList(new(unit.accountID, unit.heroID, unit.name ?? "", unit.receivedNum));
        if (answer.errNum == 0 && ask.heroID != 0)
        {
            Data.finishHelpTimes++;
            if (CfgMgr.Instance.GetUnionUpgradeCfg((int)Player.Unionlv) is { } level) Show((level.donate_reward, level.donate_reward_num));
        }
        Complain(answer.errNum);
        OthersTold.Raise();
        Notify();
    }

    static void Show(params (int Item, int Count)[] won) =>
        Prizes.Show(won.Where(static item => item.Item != 0).Select(static item => ((uint)item.Item, (uint)item.Count)));

    static void Complain(uint error)
    {
        if (error is >= 1 and <= Errors) Say(FirstError + (int)error - 1);
    }

    /// <summary>Chips to fetch and members to help share one red point: neither answer may hide what the other has told.</summary>
    static void Notify() =>
        ZORUR.NotifyMgr.Notify(NotifyType.NT_SHILI_HELP, ZORUR.GameDataMgr.shiLiData.GetUnionHelp() && IsOpen(Function.AllianceHelp));
}
