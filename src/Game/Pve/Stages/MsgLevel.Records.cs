namespace Bannerhall.Game;

// What the player has done, entries, and boxes.
partial class MsgLevel
{
    public static readonly GameEvent EV_CHAPTER_INFO = new(nameof(EV_CHAPTER_INFO));
    public static readonly GameEvent<List<ResChapterFinishData>> EV_CHPATER_SWEEP = new(nameof(EV_CHPATER_SWEEP));
    public static readonly GameEvent EV_CHAPTER_PUSH_BOX = new(nameof(EV_CHAPTER_PUSH_BOX));
    public static readonly GameEvent<uint[]> EV_CHAPTER_PUSH_AIM_BOX = new(nameof(EV_CHAPTER_PUSH_AIM_BOX));
    public static readonly GameEvent<ResRewardBoxData> EV_CHAPTER_REWARD_BOX = new(nameof(EV_CHAPTER_REWARD_BOX));
    public static readonly GameEvent<ResRewardBoxData> EV_CHAPTER_ALLRECEIVE_REWARD_BOX = new(nameof(EV_CHAPTER_ALLRECEIVE_REWARD_BOX));
    public static readonly GameEvent<uint> EV_VORUD_ENTER_COUNT = new(nameof(EV_VORUD_ENTER_COUNT));
    public static readonly GameEvent EV_MINGJIANGCE_ENTER_COUNT = new(nameof(EV_MINGJIANGCE_ENTER_COUNT));
    public static readonly GameEvent EV_CHAPTER_REST_COUNT = new(nameof(EV_CHAPTER_REST_COUNT));
    public static readonly GameEvent<uint> EV_CHAPTER_GET_REST_COUNT = new(nameof(EV_CHAPTER_GET_REST_COUNT));

    static BoxRewardsData Boxes => Data.boxRewardData;

    void PushChapterInfo(ServerMessage message)
    {
        if (message.Body<Push10014>() is not { } push) return;
        foreach (var record in push.customList ?? [])
        {
            var stage = Levels.GetCheckPointUnit(record.customID);
            if (stage.cfg is not { } row)
            {
                EDebug.LogError($"checkpoint: {record.customID}");
                continue;
            }
            stage.surpEnterCount = unchecked((uint)row.maxSweepCount - record.num);
            (stage.state, stage.stars, stage.starStatus) = ((CHECK_POINT_STATE)record.state, record.star, record.starStatus);
            if (row.boxID > 0 && stage.state == CHECK_POINT_STATE.CPS_FINISH) Boxes.RefreshRewardBoxState((uint)row.boxID, REWARD_BOX_STATE.RBS_LOCK);
            if (row.chapter_id == 0 || Levels.GetChapterUnit(row.chapter_id) is not { } chapter) continue;
            var stars = Levels.GetChapterSumStars(chapter.id);
            foreach (var box in chapter.boxRewards)
                if (stars >= box.stars) Boxes.RefreshRewardBoxState((uint)box.id, REWARD_BOX_STATE.RBS_LOCK);
        }
        EV_CHAPTER_INFO.Raise();
    }

    /// <summary>Entries left of each kind of daily challenge.</summary>
    void PushDialyActive(ServerMessage message)
    {
        if (message.Body<Push10020>() is not { } push) return;
        foreach (var kind in push.customList ?? [])
        {
            var isOver = kind.times == Levels.DAILY_MAX_ENTER_COUNT;
            Levels.AddDailyActiveUnit(new()
            {
                type = (FunctionType)kind.bigType, surpCount = unchecked((uint)Levels.DAILY_MAX_ENTER_COUNT - kind.times), timeCd = isOver ? 0 : kind.timeSec
            });
        }
        DailyStagesTold.Raise();
    }

    public void ReqVorudEnterCount() => Send(new Request10031());

    void ResVorudEnterCount(ServerMessage message)
    {
        if (message.Body<Response10031>() is not { } used) return;
        Levels.enter_surp_cound = Levels.VORUD_MAX_ENTER_COUNT - (int)used.times;
        EV_VORUD_ENTER_COUNT.Raise(used.times);
    }

    public void ReqMingjiangceEnterCount() => Send(new Request10049());

    void ResMingjiangceEnterCount(ServerMessage message)
    {
        if (message.Body<Response10049>() is not { } used) return;
        Levels.enter_surp_cound = Levels.MINGJIANGCE_MAX_ETNER_COUNT - (int)used.times;
        EV_MINGJIANGCE_ENTER_COUNT.Raise();
    }

    /// <summary>How often an elite stage's entries were bought back today.</summary>
    public void ReqGetRestCount(uint stage) => Send(new Request12065 { customID = stage });

    void ResGetRestCount(ServerMessage message)
    {
        if (message.Body<Response12065>() is not { } bought || message.self is not Request12065 ask) return;
        Levels.GetCheckPointUnit(ask.customID).restCount = bought.resetNum;
        EV_CHAPTER_GET_REST_COUNT.Raise(ask.customID);
    }

    public void ReqBuyEnterCount(uint stage) => Pay(new Request12063 { customID = stage });

    void ResBuyEnterCount(ServerMessage message)
    {
        if (message.Body<Response12063>() is not { } bought) return;
        var stage = Levels.GetCheckPointUnit(bought.customID);
        (stage.restCount, stage.surpEnterCount) = (bought.resetNum, (uint)(stage.cfg?.maxSweepCount ?? 0));
        EV_CHAPTER_REST_COUNT.Raise();
    }

    void PushLevelBoxState(ServerMessage message)
    {
        if (message.Body<Push10016>() is { } push)
            foreach (var box in push.boxList ?? []) Boxes.GetRewardBoxUnit(box.boxID)?.UpdateCount(box.times);
        EV_CHAPTER_PUSH_BOX.Raise();
        ZORUR.NotifyMgr.Notify(NotifyType.NT_TASK_BOX, ZORUR.GameDataMgr.taskData.TaskBoxRedHint);
    }

    public void ReqRewardBox(uint chapterId, uint boxId) => Claim(new Request10025 { chapterID = chapterId, boxID = boxId });
    public void ReqRewardSpecialBox(uint stage) => Claim(new Request10057 { customID = stage });

    public void ReqReceiveAllRewardBox(uint chapterId, ChapterUnit.BoxUnit[] boxes) =>
        Claim(new Request15890 { boxInfoList = [.. boxes.Select(box => new Request15890.BoxInfo { chapterID = chapterId, boxID = (uint)box.id })] });

    void ResRewardBox(ServerMessage message) => ShowBox(message, message.Body<Response10025>()?.itemList, EV_CHAPTER_REWARD_BOX);
    void ResRewardSpecialBox(ServerMessage message) => ShowBox(message, message.Body<Response10057>()?.itemList, EV_CHAPTER_REWARD_BOX);
    void ResReceiveAllRewardBox(ServerMessage message) => ShowBox(message, message.Body<Response15890>()?.itemList, EV_CHAPTER_ALLRECEIVE_REWARD_BOX);

    static void ShowBox(ServerMessage message, ItemRecord[]? content, GameEvent<ResRewardBoxData> told)
    {
        if (message.code != 0) return;
        if (content == null) EDebug.Log("宝箱奖励为空");
        else
        {
            Prizes.ShowUnheard(told, content.Select(static item => (item.itemID, item.itemNum)));
            told.Raise(new ResRewardBoxData { itemList = ItemsOf(content) });
        }
    }

    public void ReqRewardCheckAimBox(uint chapterId) => Claim(new Request13701 { index = chapterId });

    static void ResRewardCheckAimBox(ServerMessage message)
    {
        if (message is { code: 0, self: Request13701 ask } && Levels.GetChapterRewardCfgByChapterId((int)ask.index) is { } goal)
            Prizes.Show(Boxes.GetRewardBoxUnit((uint)goal.reward)?.Rewards.Select(static reward => (reward.id, reward.num)) ?? []);
    }

    /// <summary>Chapters whose goal has been rewarded.</summary>
    void PushRewardCheckAimBox(ServerMessage message)
    {
        if (message.Body<Push13702>() is not { } push) return;
        foreach (var chapter in push.index ?? [])
            if (Levels.GetChapterRewardCfgByChapterId((int)chapter) is { } goal) Boxes.GetRewardBoxUnit((uint)goal.reward)?.UpdateCount(1);
        EV_CHAPTER_PUSH_AIM_BOX.Raise(push.index ?? []);
    }
}
