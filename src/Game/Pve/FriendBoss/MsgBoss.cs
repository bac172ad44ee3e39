namespace Bannerhall.Game;

/// <summary>Finding, sharing, sweeping and rewarding bosses. Fights go through the stages.</summary>
public sealed class MsgBoss : Handler<MsgBoss>
{
    public const string EV_BOSS_INFO_LIST = nameof(EV_BOSS_INFO_LIST), EV_BOSS_PUSH_UNIT_INFO = nameof(EV_BOSS_PUSH_UNIT_INFO);
    public const string EV_BOSS_PUSH_REMOVE = nameof(EV_BOSS_PUSH_REMOVE), EV_BOSS_PUSH_DIE = nameof(EV_BOSS_PUSH_DIE);
    public const string EV_BOSS_INVITATION_FRIEND = nameof(EV_BOSS_INVITATION_FRIEND), EV_BOSS_RECEIVE_REWARD = nameof(EV_BOSS_RECEIVE_REWARD);
    public const string EV_BOSS_SWEEP = nameof(EV_BOSS_SWEEP), EV_BOSS_BOX = nameof(EV_BOSS_BOX), EV_REWARDS_BOSS_BOX = nameof(EV_REWARDS_BOSS_BOX);

    static BossData Bosses => ZORUR.GameDataMgr.bossData;
    static BoxRewardsData Boxes => ZORUR.GameDataMgr.boxRewardData;

    public void Init()
    {
        On<Response12501>(ResInvitationFriend);
        On<Push12502>(PushBossInfo);
        On<Response12503>(ResReceiveReward);
        On<Push12504>(static _ => Bosses.ActivityBoss());
        On<Response12505>(ResGetBosssInfoList);
        On<Push12506>(static message => RemoveBoss((message.msgBody as Push12506)?.bossID ?? ""));
        On<Response12507>(ResSweepBoss);
        On<Push12508>(static message => Raise(EV_BOSS_PUSH_DIE, (message.msgBody as Push12508)?.bossID));
        On<Push12510>(PushBossKillNumBox);
        On<Response12509>(ResRewardsBossKillBox);
    }

    public void ReqInvitationFriend(string bossId) => Send(new Request12501 { bossID = bossId });
    public void ReqReceiveReward(string bossId) => Send(new Request12503 { bossID = bossId });
    public void ReqGetBossInfoList() => Send(new Request12505());
    public void ReqSweepBoss(string bossId) => Send(new Request12507 { bossID = bossId });
    public void ReqRewardsBossKillBox(int killTimes) => Send(new Request12509 { index = (uint)killTimes });

    /// <summary>A boss has left, or its time is over.</summary>
    public static void RemoveBoss(string bossId)
    {
        Bosses.RemoveBossUnit(bossId);
        Raise(EV_BOSS_PUSH_REMOVE, bossId);
        ShowRedPoint();
    }

    static void ResInvitationFriend(ServerMessage message)
    {
        if (message.code == 0) Raise(EV_BOSS_INVITATION_FRIEND);
    }

    static void PushBossInfo(ServerMessage message)
    {
        if (message.Body<Push12502>() is { } told) Take(told.rewardTimes, told.bossList, EV_BOSS_PUSH_UNIT_INFO);
    }

    static void ResGetBosssInfoList(ServerMessage message)
    {
        if (message.Body<Response12505>() is { } told) Take(told.rewardTimes, told.bossList, EV_BOSS_INFO_LIST);
    }

    /// <summary>Bosses that are not told of stay: those that leave are named one by one.</summary>
    static void Take(uint rewardTimes, BossRecord[]? bosses, string raised)
    {
        Bosses.CurRewardCount = rewardTimes;
        foreach (var boss in bosses ?? [])
            Bosses.AddBossUnit(new BossUnit
            {
                bossId = boss.bossID, type = boss.type, progress = boss.progress, isOwner = boss.isOwner, invited = boss.invited, lv = boss.lv, hp = boss.hp,
                monsterID = boss.monsterID, survivalTime = boss.survivalTime + ZAD.TimeMgr.serverTime, templateID = boss.templateID,
            });
        Raise(raised);
        ShowRedPoint();
    }

    static void ResReceiveReward(ServerMessage message)
    {
        if (message.Body<Response12503>() is not { } reward) return;
        Bosses.CurRewardCount = reward.rewardTimes;
        Raise(EV_BOSS_RECEIVE_REWARD, (reward.itemList ?? []).Select(static item => new Items(item.itemID, item.itemNum)).ToList());
    }

    static void ResSweepBoss(ServerMessage message)
    {
        if (message.Body<Response12507>() is not { } swept || message.self is not Request12507 { bossID: var id } || Bosses.GetBossUnit(id) is not { } boss) return;
        Raise(EV_BOSS_SWEEP, new BossSweepUnit(id, swept.lastHp, boss.maxHp, swept.damage, swept.exp));
    }

    static void PushBossKillNumBox(ServerMessage message)
    {
        if (message.msgBody is not Push12510 told) return;
        Bosses.bossKillNum = told.killedNum;
        foreach (var box in Bosses.GetBossBoxList())
            if (Boxes.GetRewardBoxUnit((uint)box.boxId) is { count: 0 } unit)
                unit.state = told.killedNum >= box.skillBossNum ? REWARD_BOX_STATE.RBS_LOCK : REWARD_BOX_STATE.RBS_UNLOCK;
        Raise(EV_BOSS_BOX);
    }

    /// <summary>The answer names nothing: what was in the box stands in the tables.</summary>
    static void ResRewardsBossKillBox(ServerMessage message)
    {
        if (message.code != 0 || message.self is not Request12509 claim || Bosses.GetBossBoxUnitByNum((int)claim.index) is not { } box) return;
        if (Boxes.GetRewardBoxUnit((uint)box.boxId) is { } unit)
            Raise(EV_REWARDS_BOSS_BOX, new ResRewardBoxData { itemList = [.. unit.Rewards.Select(static item => new Items(item.id, item.num))] });
    }

    static void ShowRedPoint() => ZORUR.NotifyMgr.Notify(NotifyType.NT_Challenge_friend_boss, Bosses.IsHaveFriendBoss());
}
