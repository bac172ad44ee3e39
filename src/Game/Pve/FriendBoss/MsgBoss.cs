namespace Bannerhall.Game;

/// <summary>Finding, sharing, sweeping and rewarding bosses. Fights go through the stages.</summary>
public sealed class MsgBoss : Handler<MsgBoss>
{
    public static readonly GameEvent EV_BOSS_INFO_LIST = new(nameof(EV_BOSS_INFO_LIST));
    public static readonly GameEvent EV_BOSS_PUSH_UNIT_INFO = new(nameof(EV_BOSS_PUSH_UNIT_INFO));
    public static readonly GameEvent<string> EV_BOSS_PUSH_REMOVE = new(nameof(EV_BOSS_PUSH_REMOVE));
    public static readonly GameEvent<string?> EV_BOSS_PUSH_DIE = new(nameof(EV_BOSS_PUSH_DIE));
    public static readonly GameEvent EV_BOSS_INVITATION_FRIEND = new(nameof(EV_BOSS_INVITATION_FRIEND));
    public static readonly GameEvent<List<Items>> EV_BOSS_RECEIVE_REWARD = new(nameof(EV_BOSS_RECEIVE_REWARD));
    public static readonly GameEvent<BossSweepUnit> EV_BOSS_SWEEP = new(nameof(EV_BOSS_SWEEP));
    public static readonly GameEvent EV_BOSS_BOX = new(nameof(EV_BOSS_BOX));
    public static readonly GameEvent<ResRewardBoxData> EV_REWARDS_BOSS_BOX = new(nameof(EV_REWARDS_BOSS_BOX));

    static BossData Bosses => ZORUR.GameDataMgr.bossData;
    static BoxRewardsData Boxes => ZORUR.GameDataMgr.boxRewardData;

    public void Init()
    {
        On<Response12501>(ResInvitationFriend);
        On<Push12502>(PushBossInfo);
        On<Response12503>(ResReceiveReward);
        On<Push12504>(static message =>
        {
            if (message.Body<Push12504>() is { } found) Bosses.ActivityBoss(found.bossID);
        });
        On<Response12505>(ResGetBosssInfoList);
        On<Push12506>(static message => RemoveBoss(message.Body<Push12506>()?.bossID ?? ""));
        On<Response12507>(ResSweepBoss);
        On<Push12508>(static message => EV_BOSS_PUSH_DIE.Raise(message.Body<Push12508>()?.bossID));
        On<Push12510>(PushBossKillNumBox);
        On<Response12509>(ResRewardsBossKillBox);
    }

    public void ReqInvitationFriend(string bossId) => Send(new Request12501 { bossID = bossId });
    public void ReqReceiveReward(string bossId) => Claim(new Request12503 { bossID = bossId });
    public void ReqGetBossInfoList() => Send(new Request12505());
    public void ReqSweepBoss(string bossId) => Pay(new Request12507 { bossID = bossId });
    public void ReqRewardsBossKillBox(int killTimes) => Claim(new Request12509 { index = (uint)killTimes });

    /// <summary>A boss has left, or its time is over.</summary>
    public static void RemoveBoss(string bossId)
    {
        Bosses.RemoveBossUnit(bossId);
        EV_BOSS_PUSH_REMOVE.Raise(bossId);
        ShowRedPoint();
    }

    static void ResInvitationFriend(ServerMessage message)
    {
        if (message.code == 0) EV_BOSS_INVITATION_FRIEND.Raise();
    }

    static void PushBossInfo(ServerMessage message)
    {
        if (message.Body<Push12502>() is not { } told) return;
        if (MsgLogin.Instance.IsTellingAll) Bosses.KeepOnly((told.bossList ?? []).Select(static boss => boss.bossID));
        Take(told.rewardTimes, told.bossList, EV_BOSS_PUSH_UNIT_INFO);
    }

    static void ResGetBosssInfoList(ServerMessage message)
    {
        if (message.Body<Response12505>() is { } told) Take(told.rewardTimes, told.bossList, EV_BOSS_INFO_LIST);
    }

    /// <summary>Bosses that are not told of stay: those that leave are named one by one.</summary>
    static void Take(uint rewardTimes, BossRecord[]? bosses, GameEvent raised)
    {
        Bosses.CurRewardCount = rewardTimes;
        foreach (var boss in bosses ?? [])
            Bosses.AddBossUnit(new BossUnit
            {
                bossId = boss.bossID, type = boss.type, progress = boss.progress, isOwner = boss.isOwner, invited = boss.invited, lv = boss.lv, hp = boss.hp,
                monsterID = boss.monsterID, survivalTime = boss.survivalTime + ZAD.TimeMgr.serverTime, templateID = boss.templateID,
            });
        raised.Raise();
        ShowRedPoint();
    }

    static void ResReceiveReward(ServerMessage message)
    {
        if (message.Body<Response12503>() is not { } reward) return;
        Bosses.CurRewardCount = reward.rewardTimes;
        Prizes.Show(reward.itemList);
        EV_BOSS_RECEIVE_REWARD.Raise((reward.itemList ?? []).Select(static item => new Items(item.itemID, item.itemNum)).ToList());
    }

    static void ResSweepBoss(ServerMessage message)
    {
        if (message.Body<Response12507>() is not { } swept || message.self is not Request12507 { bossID: var id } || Bosses.GetBossUnit(id) is not { } boss)
            return;
        EV_BOSS_SWEEP.Raise(new BossSweepUnit(id, swept.lastHp, boss.maxHp, swept.damage, swept.exp));
    }

    static void PushBossKillNumBox(ServerMessage message)
    {
        if (message.Body<Push12510>() is not { } told) return;
        Bosses.bossKillNum = told.killedNum;
        foreach (var box in Bosses.GetBossBoxList())
            if (Boxes.GetRewardBoxUnit((uint)box.boxId) is { count: 0 } unit)
                unit.state = told.killedNum >= box.skillBossNum ? REWARD_BOX_STATE.RBS_LOCK : REWARD_BOX_STATE.RBS_UNLOCK;
        EV_BOSS_BOX.Raise();
    }

    /// <summary>The answer names nothing: what was in the box stands in the tables.</summary>
    static void ResRewardsBossKillBox(ServerMessage message)
    {
        if (message.code != 0 || message.self is not Request12509 claim || Bosses.GetBossBoxUnitByNum((int)claim.index) is not { } box) return;
        if (Boxes.GetRewardBoxUnit((uint)box.boxId) is { } unit)
            EV_REWARDS_BOSS_BOX.Raise(new ResRewardBoxData { itemList = [.. unit.Rewards.Select(static item => new Items(item.id, item.num))] });
    }

    static void ShowRedPoint() => ZORUR.NotifyMgr.Notify(NotifyType.NT_Challenge_friend_boss, Bosses.IsHaveFriendBoss());
}
