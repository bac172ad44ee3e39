namespace Bannerhall.Game;

/// <summary>What a task's row offers; lists are sorted by it.</summary>
public enum ActivityButtonState { isCanReward, jump, exchange, recharge, buy, unfinished, beenReward, beenBuy }

/// <summary>One row of an activity: a step of a fund, a day of a sign-in, an amount recharged, an exchange.</summary>
public sealed partial class ActivityTaskUnit
{
    const int Slots = 4;

    public readonly int id, activityID;
    public readonly ActitityType activityType;
    public ActivityUnit? activityUnit;

    /// <summary>The rewards. Of an exchange, the first is received and the others are paid.</summary>
    public readonly int[] propIDArr = new int[Slots], propNumArr = new int[Slots];

    public string context = "", context01 = "", context02 = "", context03 = "", progressStr = "";
    public int maxNum, discount = -1, taskID, jumpID, paramater1, paramater2, paramater3, progress, canRewardNum;

    /// <summary>The platforms that show it.</summary>
    public int pf = 3;

    public ActivityButtonState buttonState = ActivityButtonState.unfinished, beforebuttonState;      // nothing can be claimed before the server has said so

    /// <summary>Its button has changed since a screen last asked.</summary>
    public bool isTop;

    public ActivityTaskUnit(int activityID, int id)
    {
        (this.id, this.activityID) = (id, activityID);
        activityType = (ActitityType)(CfgMgr.Instance.GetActivityCfg(activityID)?.type ?? (int)ActitityType.None);
        InitPrivateActivityData();
    }

    public bool IsShow => pf is 1 or 3;

    static ActivityData Activities => ZORUR.GameDataMgr.activityData;

    /// <param name="isFace">A screen shows it, and will know what has changed.</param>
    public void UpdateData(bool isFace)
    {
        isTop = false;
        activityUnit ??= Activities.GetActivityUnit(activityType);
        UpdateByType();
        if (!isFace) return;
        isTop = buttonState != beforebuttonState;
        beforebuttonState = buttonState;
    }

    /// <param name="normol">The button before the target is reached.</param>
    /// <param name="isOpen">1 when it counts at all: a fund must be bought first.</param>
    /// <param name="rewardID">What the server calls its reward.</param>
    public void SetButton(ActivityButtonState normol, int isOpen, int rewardID) => buttonState =
        isOpen != 1 ? ActivityButtonState.unfinished
        : activityUnit?.isHaveReward.Contains((uint)rewardID) == true ? ActivityButtonState.beenReward
        : progress < maxNum ? normol
        : ActivityButtonState.isCanReward;
}
