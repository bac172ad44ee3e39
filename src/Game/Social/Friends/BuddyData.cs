namespace Bannerhall.Game;

/// <summary>Somebody on one of the player's lists.</summary>
public sealed class BuddyUnit
{
    const int Minute = 60, Hour = 3600, Day = (int)GameDay.Length;

    public uint id, relationType;
    public string Name = "", icon = "", unionName = "";
    public uint Power, VipLevel, Lv;

    /// <summary>1 while it is here.</summary>
    public uint online;

    /// <summary>Seconds since it was here.</summary>
    public uint lastLogin;

    /// <summary>1 when the player may send stamina, and when some waits to be taken.</summary>
    public uint canGiveGift, canReceiveGift;

    /// <summary>Names a player of another server.</summary>
    public string roleIndex = "";
    public uint time;

    public string lastLoginTimeShow => online == 1 ? Text(Texts.Online) : lastLogin switch
    {
        < Hour => $"{lastLogin / Minute}分钟前",
        < Day => $"{lastLogin / Hour}小时前",
        _ => $"{lastLogin / Day}天前",
    };
}

/// <summary>Friends, those blocked, those who ask, those one could ask, and enemies.</summary>
public sealed partial class BuddyData
{
    const int Full = 40221, BlackFull = 40238, Locked = 40248, TookAll = 40241, NothingToTake = 40242, NobodyToGive = 40243;

    /// <summary>Units in the order in which they came, each found by its key.</summary>
    sealed class Group<TKey>(Func<BuddyUnit, TKey> keyOf, string duplicate) where TKey : notnull
    {
        public readonly List<BuddyUnit> Units = [];
        readonly Dictionary<TKey, BuddyUnit> byKey = [];

        public BuddyUnit? Find(TKey key) => byKey.GetValueOrDefault(key);

        public void Add(BuddyUnit unit)
        {
            if (byKey.TryAdd(keyOf(unit), unit)) Units.Add(unit);
            else EDebug.Log(duplicate);
        }

        public void Remove(TKey key)
        {
            if (byKey.Remove(key, out var unit)) Units.Remove(unit);
        }

        public void Clear()
        {
            Units.Clear();
            byKey.Clear();
        }
    }

    readonly Group<uint> buddies = new(static unit => unit.id, "此好友已存在");
    readonly Group<uint> recommended = new(static unit => unit.id, "此推荐好友已存在");
    readonly Group<uint> waiting = new(static unit => unit.id, "此接受申请好友已存在");
    readonly Group<string> enemies = new(static unit => unit.roleIndex, "此仇人已存在");

    /// <summary>The last accepted or rejected application has been answered.</summary>
    public bool isReqDown;

    public bool IsHaveBuddy(string name) => GetBuddyList().Exists(unit => unit.Name == name);

    /// <summary>Also true for somebody blocked.</summary>
    public bool IsHaveBuddy(uint id) => buddies.Find(id) != null;
    public bool IsHaveBlackBuddy(uint id) => buddies.Find(id) is { relationType: FriendRecord.Blocked };
    public bool IsHaveRecommend(uint id) => recommended.Find(id) != null;
    public bool IsHaveWaiting(uint id) => waiting.Find(id) != null;
    public bool IsHaveEnemy(string roleIndex) => enemies.Find(roleIndex) != null;

    public BuddyUnit? GetBuddyUnit(uint id) => Known(buddies.Find(id), id, "好友");
    public BuddyUnit? GetRecommendUnit(uint id) => Known(recommended.Find(id), id, "好友");
    public BuddyUnit? GetWaitingUnit(uint id) => Known(waiting.Find(id), id, "好友");
    public BuddyUnit? GetEnemyUnit(string roleIndex) => Known(enemies.Find(roleIndex), roleIndex, "仇人");

    public List<BuddyUnit> GetBuddyList() => buddies.Units.FindAll(static unit => unit.relationType == FriendRecord.Friend);
    public List<BuddyUnit> GetBlackList() => buddies.Units.FindAll(static unit => unit.relationType == FriendRecord.Blocked);
    public List<BuddyUnit> GetRecommendList() => recommended.Units;
    public List<BuddyUnit> GetEnemyList() => enemies.Units;

    /// <summary>Applications. Those of people who are friends or blocked by now are dropped.</summary>
    public List<BuddyUnit> GetWaitingList()
    {
        foreach (var unit in waiting.Units.FindAll(unit => IsHaveBuddy(unit.id))) DeleteWaiting(unit.id);
        return waiting.Units;
    }

    public void AddBuddyUnit(BuddyUnit unit) => buddies.Add(unit);
    public void AddRecommendUnit(BuddyUnit unit) => recommended.Add(unit);
    public void AddWaitingUnit(BuddyUnit unit) => waiting.Add(unit);
    public void AddEnemyUnit(BuddyUnit unit) => enemies.Add(unit);

    public void DeleteBuddy(uint id) => buddies.Remove(id);
    public void DeleteRecommend(uint id) => recommended.Remove(id);
    public void DeleteWaiting(uint id) => waiting.Remove(id);

    public void DeleteRecommend(string name)
    {
        foreach (var unit in recommended.Units.FindAll(unit => unit.Name == name)) DeleteRecommend(unit.id);
    }

    public void ClearRecommendList() => recommended.Clear();

    public int GetBuddyLimit() => Setting(Config.friends) + (int)Player.Level;
    public uint GetAway() => Player.receiveFriendGift;
    public int GetAwayLimit() => FriendRules.MostGifts;
    public int GetBlackLimit() => FriendRules.MostBlocked;

    /// <param name="isTap">Tells the player why not.</param>
    public bool CanAddBuddy(uint roleId, bool isTap)
    {
        if (GetBuddyList().Count >= GetBuddyLimit()) return Refuse(Full, isTap);
        return IsOpen(Function.Friends) || Refuse(Locked, isTap);
    }

    public bool CanAddBlack(uint roleId)
    {
        if (GetBlackList().Count >= FriendRules.MostBlocked) return Refuse(BlackFull, true);
        return IsOpen(Function.Friends) || Refuse(Locked, true);
    }

    /// <summary>Whether stamina waits to be taken.</summary>
    public bool IsCanGetGift(bool isTap)
    {
        if (!IsCanGetGiftInItem()) return Refuse(TookAll, isTap);
        return GetBuddyList().Exists(static unit => unit.canReceiveGift == 1) || Refuse(NothingToTake, isTap);
    }

    public bool IsCanGetGiftInItem() => GetAway() < FriendRules.MostGifts;

    /// <summary>Whether stamina can be given to somebody.</summary>
    public bool CanGetGift(bool isTap) => GetBuddyList().Exists(static unit => unit.canGiveGift == 1) || Refuse(NobodyToGive, isTap);

    public bool WaitingRedHint() => GetWaitingList().Count > 0;

    /// <summary>The friends as channels want them in their reports.</summary>
    public string BuddyListToJson_360()
    {
        var friends = GetBuddyList();
        if (friends.Count == 0) return Text(Texts.NoAllianceYet);
        return JSUtil.ToJsoin(friends.ConvertAll(static unit => (List<string>)[$"{unit.id}", "0", "6", "好友"]));
    }

    static BuddyUnit? Known<TKey>(BuddyUnit? unit, TKey key, string kind)
    {
        if (unit == null) EDebug.Log($"数据库中找不到ID{key}的{kind}");
        return unit;
    }

    static bool Refuse(int text, bool isTap)
    {
        if (isTap) Say(text);
        return false;
    }
}

partial class GameDataMgr
{
    public BuddyData buddyData;
}
