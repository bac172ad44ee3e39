namespace Bannerhall.Game;

/// <summary>What the server has told of free draws, of heroes that come for certain, and the last results.</summary>
public sealed partial class CardData : IZUpdate
{
    public const uint CommonToken = 1130005, EliteToken = 1130006;

    /// <summary>The player doesn't want to be asked again before a pet is hatched.</summary>
    public bool isJump500Gain;

    /// <summary>The player has drawn here already, so the free draw needs no red point any more.</summary>
    public bool isClickedCommon, isClickedElite;

    /// <summary>Seconds until the next free common draw.</summary>
    public float commonCardTimeLeft = 1000;

    /// <summary>Elite draws made so far.</summary>
    public uint eliteInvevit;

    /// <summary>0 while today's free elite draw is left.</summary>
    public uint eliteFree;

    /// <summary>Free common draws used today.</summary>
    public uint commonFree;

    /// <summary>The pool that a preview shows: 1 recruits, 2 prayer, 3 soul box.</summary>
    public int previewType;

    /// <summary>When the soul box closes, in the server's seconds.</summary>
    public int endTime;

    // Prayer, written by the fate stones' handler.
    public float prayTimeLeft;
    public uint prayGetTimes;
    public uint prayInvevit;

    public readonly List<PropUnit> OneList = [];
    public readonly List<PropUnit> TenList = [];

    /// <summary>The heroes before the last draw: who is not among them is new.</summary>
    public List<HeroUnit> beforeHeroList = [];

    public uint soulBoxActivityID = 165;
    public int soulBoxOneCost, soulBoxFiveCost;

    /// <summary>The item of the hero whom the soul box favours.</summary>
    public int hitHeroID;
    public int souBoxLuckyMax = 75, curSouBoxLucky;

    /// <summary>The soul box deserves a red point.</summary>
    public bool isFrist;

    bool isFirst = true;

    /// <summary>Asks for everything once, after the first sign-in.</summary>
    public void GetCardInfo()
    {
        if (!isFirst) return;
        AskForDraws();
        AllUpdate.AddUpdate(this);
        isFirst = false;
    }

    /// <summary>Asks which draws and prayers are free.</summary>
    public static void AskForDraws()
    {
        MsgCard.Instance.ReqFaceInfo();
        if (IsOpen(Function.FateStones)) MsgMingGe.Instance.ReqqiFu();
    }

    /// <summary>Red points come as soon as something is free again, also for who stays where he is.</summary>
    public void ZUpdate()
    {
        if (IsOver(ref commonCardTimeLeft)) ZORUR.NotifyMgr.Notify(NotifyType.NT_Card_CommonFree, CommonFreeRedHint());
        if (IsOver(ref prayTimeLeft)) MsgMingGe.TellPrayers();
    }

    /// <summary>Lets time pass.</summary>
    /// <returns>True when the wait has just come to its end.</returns>
    static bool IsOver(ref float left)
    {
        if (left <= 0) return false;
        left -= RunningGame.Current.Clock.Delta;
        return left <= 0;
    }

    /// <summary>Takes over the soul box that is open now.</summary>
    public void SetSoulBoxActivityID()
    {
        var activity = ZORUR.GameDataMgr.activityData.GetActivityUnit(ActitityType.SoulBox);
        soulBoxActivityID = (uint)(activity?.activityID ?? 0);
        (soulBoxOneCost, soulBoxFiveCost) = (Setting(Config.soul_box_cost), Setting(Config.soul_box_cost_five));
        hitHeroID = activity?.paramater1 ?? 0;
        if (activity != null)
            souBoxLuckyMax = CfgMgr.Instance.GetSuperZhaomuCfgDic().Values.Where(row => row.activity_id == activity.activityID)
                .Max(static row => (int?)row.times) ?? 0;
    }

    /// <summary>Hides the hero who comes for certain, the last of ten, among the others. The first card shows no hero.</summary>
    public void SetTenListRandom()
    {
        const int Last = 9;
        if (TenList.Count <= Last) return;
        var place = RunningGame.Current.Random.Range(1, Last);
        (TenList[place], TenList[Last]) = (TenList[Last], TenList[place]);
    }
}

partial class GameDataMgr
{
    public CardData cardData;
}
