namespace Bannerhall.Game;

/// <summary>The escorts between servers: the carts on the road, the player's tries, and who has robbed him.</summary>
public sealed class CrossAreaDefCarData : IZUpdate
{
    public static readonly GameEvent CartGone = new(PanelEventID.EV_CROSSAREA_DEF_CAR_REMOVE);

    /// <summary>0 while the escorts are open, otherwise why they aren't.</summary>
    public uint activityOpenCode;

    /// <summary>The level of the next cart, 1 to 4.</summary>
    public uint curSeletLevel;
    public string curSeletCartID = "", curSelectRoleIndex = "";
    public uint freeUpdateTimes;

    /// <summary>Tries left.</summary>
    public uint lastDefTimes, lastRobTimes, lastRevengeTimes, helpRevengeTimes;

    /// <summary>Tries bought today.</summary>
    public uint buyDefTimes, buytRobTimes, buyRevengeTimes;

    public readonly uint MAX_ROBED_TIMES = Number(Config.cross_cart_most_robbed);
    public readonly uint BUY_N_UPDATE_COST = Number(Config.cart_raise_cost), BUY_C_UPDATE_COST = Number(Config.cart_best_cost);
    public readonly uint BUY_DEF_COST = Number(Config.cross_cart_try_cost), BUY_ROB_COST = Number(Config.cross_rob_try_cost),
        BUY_REV_COST = Number(Config.cross_revenge_try_cost);

    /// <summary>Stages on which carts are fought for, and those on which robbers are found.</summary>
    readonly int[] CHEACK_ID_ARR = Settings(Config.cross_cart_stages), CHEACK_ID_ARR_REVENGE = Settings(Config.cross_revenge_stages);

    /// <summary>The new day has been asked for.</summary>
    public bool isSendMsg;

    /// <summary>A level is being drawn.</summary>
    public bool isOnUpdate;

    readonly Dictionary<string, DefCarUnit> defCarDic = [];
    readonly List<DefCarUnit> defCarList = [];
    readonly List<DefCarLogUnit> defCarLogList = [];

    /// <summary>What lies on the cart that the player fights for.</summary>
    public List<Items> rewardsList = [];

    public CrossAreaDefCarData() => AllUpdate.AddUpdate(this);

    public uint CheckId => Any(CHEACK_ID_ARR);
    public uint CheckRevengeId => Any(CHEACK_ID_ARR_REVENGE);

    static uint Any(int[] stages) => stages.Length == 0 ? 0 : (uint)stages[Random.Shared.Next(stages.Length)];
    static uint Number(Config setting) => (uint)Setting(setting);

    /// <summary>Carts that have arrived, or that nobody may rob any more, leave the road.</summary>
    public void ZUpdate()
    {
        var now = ZAD.TimeMgr.serverTime;
        for (var i = defCarList.Count - 1; i >= 0; i--)
            if (i < defCarList.Count && (defCarList[i].endTime <= now || defCarList[i].robbedTimes >= MAX_ROBED_TIMES)) RemoveDefCarUnit(defCarList[i].cartID);
        if (isSendMsg || !JSUtil.isEqualTime(0, 0, 0, now)) return;
        EDebug.LogError("16023");
        isSendMsg = true;
        MsgCrossAreaDefCar.Instance.Req16023(Request16023.NewDay);
    }

    /// <param name="isAssin">An unknown one is made.</param>
    public DefCarUnit? GetDefCarUnit(string id, bool isAssin)
    {
        if (defCarDic.TryGetValue(id, out var known)) return known;
        if (!isAssin)
        {
            EDebug.Log($"CrossAreaDefCarData.defCarDic no find value of key:{id}");
            return null;
        }
        var cart = defCarDic[id] = new(id);
        defCarList.Add(cart);
        return cart;
    }

    public void RemoveDefCarUnit(string id)
    {
        if (!defCarDic.Remove(id, out var cart)) return;
        defCarList.Remove(cart);
        CartGone.Raise();
    }

    /// <summary>The player's own cart while it travels.</summary>
    public DefCarUnit? GetMyselfCar() => defCarList.Find(static cart => cart.isOwner == 1 && cart.playerID == Player.ID);

    public void Assin(Response16010? answer)
    {
        defCarList.Clear();
        defCarDic.Clear();
        foreach (var cart in answer?.cartList ?? []) GetDefCarUnit(cart.cartID, isAssin: true)!.Assin(cart);
    }

    public void Assin(Response16021? answer)
    {
        defCarLogList.Clear();
        if (answer == null) return;
        defCarLogList.AddRange((answer.robLogList ?? []).Select(static log => new DefCarLogUnit(log)));
        SetRobLogNotify();
    }

    public Dictionary<string, DefCarUnit> GetDefCarDic() => defCarDic;
    public List<DefCarUnit> GetDefCarList() => defCarList;
    public List<DefCarLogUnit> GetDefCarLogList() => defCarLogList;

    bool HasOpenLog => defCarLogList.Exists(static log => log.state == 0);

    public void SetRobLogNotify() => ZORUR.NotifyMgr.Notify(NotifyType.NT_CrossArea_DefCar_RobLog, HasOpenLog);

    /// <summary>Whether the escorts have something for the player to do.</summary>
    public bool GetCrossAreaDefCarHedPoint() =>
        IsOpen(Function.CrossEscorts) && activityOpenCode == 0 && (lastDefTimes > 0 || lastRobTimes > 0 || HasOpenLog);

    /// <summary>Offers one more try for gold.</summary>
    /// <param name="kind">As in <see cref="MsgCrossAreaDefCar.Req16023"/>.</param>
    public static void Offer(int question, uint price, uint kind)
    {
        const int currency = 81;
        Screens.OpenDialogFace(Text(question, price, Text(currency)), DialogType.Cancel_Sure,
        [
            () =>
            {
                if (Player.IsGoldFulfil(price)) MsgCrossAreaDefCar.Instance.Req16023(kind);
                else Say(Texts.TooPoor);
            },
        ], [Text(Texts.Sure), Text(Texts.Cancel)], v3: new(24, 132, 0));
    }

    public void OfferCart() => Offer(80117, BUY_DEF_COST, Request16023.Carts);
}

/// <summary>A cart between servers.</summary>
public sealed class DefCarUnit(string id)
{
    public string cartID { get; private set; } = id;
    public string playerName { get; private set; } = "";

    /// <summary>The owner's key between servers: "1:server:player".</summary>
    public string roleIndex { get; private set; } = "";
    public uint playerPower { get; private set; }
    public uint playerID { get; private set; }
    public uint level { get; private set; }
    public uint robbedTimes { get; private set; }
    public uint endTime { get; private set; }
    public uint isOwner { get; private set; }
    public uint isFoe { get; private set; }
    public uint serverID { get; private set; }
    public uint unionID { get; private set; }

    /// <summary>What a robber takes.</summary>
    public List<Items> rewardList { get; } = [];

    public JSCEscortGearCfg? cfg => CfgMgr.Instance.GetEscortGearCfg((int)level);
    public double SecondsLeft => endTime - ZAD.TimeMgr.serverTime;
    public List<Items> GetRewardList() => rewardList;

    /// <summary>Takes over what is told. The list leaves the goods out, the answers about one cart whether its owner is an enemy.</summary>
    public void Assin(CrossCartRecord told)
    {
        (cartID, roleIndex, level, endTime, isOwner) = (told.cartID, told.roleIndex ?? "", told.level, told.endTime, told.isOwner);
        (robbedTimes, unionID, playerName, playerPower) = (told.robbedTimes, told.unionID, told.ownerName ?? "", told.power);
        var key = JSUtil.SplitStr_colon(roleIndex) ?? [];
        (serverID, playerID) = (Part(1), Part(2));
        if (told is Response16017) isFoe = 1;      // only an enemy's is looked for
        else if (told is not Response16015) isFoe = told.isFoe;
        if (told is not (Response16015 or Response16017 or Push16014)) return;
        rewardList.Clear();
        rewardList.AddRange((told.robbedGoods ?? []).Select(static goods => new Items(goods.itemID, goods.itemNum)));

        uint Part(int at) => uint.TryParse(key.ElementAtOrDefault(at), out var number) ? number : 0;
    }

    /// <summary>Enemies and the player himself stand out.</summary>
    public string ColouredName
    {
        get
        {
            const int enemy = 80100, red = 6, green = 2, white = 1;
            return isFoe == 1
                ? JSUtil.GetColorTxt(Text(enemy, playerName), red)
                : JSUtil.GetColorTxt(playerName, isOwner == 1 ? green : white);
        }
    }
}

/// <summary>A robbery of the player's cart.</summary>
public sealed class DefCarLogUnit(Response16021.robLog log)
{
    const uint EightHours = 28800;

    public readonly string cartID = log.cartID ?? "", roleIndex = log.roleIndex ?? "", name = log.name ?? "", icon = log.icon ?? "";
    public readonly uint vip = log.vip, roleID = log.roleID;

    /// <summary>For a date without a time zone.</summary>
    public readonly uint time = log.time + EightHours;

    /// <summary>1 once revenge was taken.</summary>
    public readonly uint state = log.isRevenge;
}

partial class GameDataMgr
{
    public CrossAreaDefCarData crossAreaDefCarData;
}
