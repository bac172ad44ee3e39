namespace Bannerhall.Game;

/// <summary>Asks for the picture of the alliance war, its boards, log and tasks, and buys protection.</summary>
public sealed partial class MsgAllianceZhengba : Handler<MsgAllianceZhengba>
{
    public static readonly GameEvent AttackRewarded = new(PanelEventID.EV_ZHENGBA_ATTACKRESULT_REWARDS);
    public static readonly GameEvent<string?> MapTold = new(PanelEventID.EV_ZHENGBA_GETALLINFO);
    public static readonly GameEvent OpponentTold = new(PanelEventID.EV_ZHENGBA_GETOTHERPLAYER);
    public static readonly GameEvent ProtectionTold = new(PanelEventID.EV_ZHENGBA_BAOHU);
    public static readonly GameEvent Retreated = new(PanelEventID.EV_ZHENGBA_CHELI);
    public static readonly GameEvent SuppliesTold = new(PanelEventID.EV_ZHENGBA_WUZI);
    public static readonly GameEvent TasksTold = new(PanelEventID.EV_ZHENGBA_LINGQU);

    public enum TopType { alliance = 1, player }

    const int NoLog = 60901, MayWithdraw = 1558, MayNotWithdraw = 1559;
    const float Heartbeat = 2;

    /// <summary>The building that the player has been asked about leaving.</summary>
    string cheli_build_index = "";

    /// <summary>The next heartbeat; 0 for none.</summary>
    uint xintiao_id;

    static ZhengbaManager War => ZhengbaManager.instance;

    public void Init()
    {
        On<Response15850>(ResAllianceZhengbaAllInfo);
        On("16862", PushAllianceZhengbaAllInfo);
        On<Response15851>(ResAllianceZhengbaTop);
        On<Response15852>(ResLog);
        On<Response15853>(ResAttack);
        On<Response15854>(ResSeePlayer);
        On<Response15855>(ResAttackResult);
        On<Response15856>(ResBaohu);
        On<Response15857>(ResTaskList);
        On<Response15858>(ResLingquTask);
        On<Response15859>(ResCheli);
        On<Response16860>(ResWuziCount);
        On<Response16861>(ResXintiao);
    }

    public void ReqAllianceZhengbaAllInfo() => Send(new Request15850());
    public void ReqWwziCount() => Send(new Request16860());
    public void ReqAllianceZhengbaTop(int type) => Send(new Request15851 { type = (uint)type });
    public void ReqLog() => Send(new Request15852());
    public void ReqBaohu(uint id) => Pay(new Request15856 { id = id });
    public void ReqTaskList() => Send(new Request15857());

    /// <summary>For their red point.</summary>
    public void AskQuietlyForTasks() => ZORUR.LoadingWhirlMgr.AskQuietly(ReqTaskList);

    public void ReqLingquTask(uint missionID) => Claim(new Request15858 { missionID = missionID });
    public void ReqXintiao() => Send(new Request16861());

    public void StartXinTiao()
    {
        if (xintiao_id != 0) BehaviourUtil.StopRoutine(xintiao_id);
        xintiao_id = BehaviourUtil.DelayCall(Heartbeat, ReqXintiao);
    }

    /// <summary>Leaves a building, or calls its holder back, if the player agrees.</summary>
    public void ReqCheli(string buildIndex)
    {
        cheli_build_index = buildIndex;
        if (War.IsCanCheli(buildIndex)) Ask(Text(MayWithdraw), Cheli);
        else Screens.OpenDialogFace(Text(MayNotWithdraw), DialogType.Cancel_Sure);
    }

    public void Cheli() => Send(new Request15859 { buildIndex = cheli_build_index });

    /// <summary>A question of the war.</summary>
    public static void Ask(string question, Action agreed) =>
        Screens.OpenDialogFace(question, DialogType.None, [agreed], [Text(Texts.Sure), Text(Texts.Cancel)]);

    void ResAllianceZhengbaAllInfo(ServerMessage message)
    {
        if (message.code == 0)
        {
            War.SetData(message.Body<Response15850>());
            MapTold.Raise(null);
        }
        ReqWwziCount();
    }

    void PushAllianceZhengbaAllInfo(ServerMessage message)
    {
        if (message.code != 0) return;
        War.SetData(message.Body<Response15850>());
        if (War.IsZhanlingBuild()) AskQuietlyForTasks();      // one of them counts how long a building is held
        MapTold.Raise("push");
    }

    static void ResAllianceZhengbaTop(ServerMessage message)
    {
        if (message.Body<Response15851>() is not { } answer) return;
        var board = new TopData.FightingPower
        {
            level = answer.type, rank = answer.rank, power = answer.buildingCount, star = answer.attackCount,
            rankList = answer.rankList == null ? null : [.. answer.rankList.Select(row => new TopData.FightingPower.RankInfo
            {
                roleID = row.roleID, name = row.unionName ?? "", rank = row.rank, power = row.buildingCount, star = row.attackCount,
                icon = row.icon ?? "", myRank = answer.rank,
            })],
        };
        var isOfAlliances = answer.type == (uint)TopType.alliance;
        if (isOfAlliances) ZORUR.GameDataMgr.topData.zhengbaAllianceData = board;
        else ZORUR.GameDataMgr.topData.zhengbaPlayerData = board;
        MsgTop.Told.Raise(isOfAlliances ? "ZhengbaAllianceItem" : "ZhengbaPlayerItem");
    }

    static void ResLog(ServerMessage message)
    {
        if (message.code != 0) return;
        if (message.Body<Response15852>() is not { } answer)
        {
            Say(NoLog);
            return;
        }
        War.SetLog(answer.logList ?? []);
        Screens.OpenAllianceZhengbaLog();
    }

    static void ResBaohu(ServerMessage message)
    {
        if (message.Body<Response15856>() is not { } answer) return;
        War.SetBaohuTime((int)answer.time);
        ProtectionTold.Raise();
    }

    static void ResTaskList(ServerMessage message)
    {
        if (message.code != 0) return;
        if (message.Body<Response15857>() is not { missionList: { } missions })
        {
            EDebug.Log("争霸的任务为空");
            return;
        }
        foreach (var it in missions) MsgTask.Instance.AnalysisTask(it.missionID, it.kind, it.count, it.state);
        NotifyTasks();
        TasksTold.Raise();
    }

    /// <summary>While the war rests nobody gets to his tasks: what they have earned comes by letter.</summary>
    static void NotifyTasks() => ZORUR.NotifyMgr.Notify(NotifyType.NT_SHILI_ZHENGBA,
        Player.UnionID != 0 && ZORUR.GameDataMgr.functionData.IsOpenZhengba() && ZORUR.GameDataMgr.taskData.GetFinishTask(TASK_KIND.TK_ZHENGBA).Length > 0);

    void ResLingquTask(ServerMessage message)
    {
        if (message.code != 0) return;
        Prizes.Show(message.Body<Response15858>()?.itemList);
        ReqTaskList();
    }

    static void ResCheli(ServerMessage message)
    {
        if (message.code == 0) Retreated.Raise();
    }

    static void ResWuziCount(ServerMessage message)
    {
        if (message.Body<Response16860>() is not { } status) return;
        War.SetMyselfData(status);
        NotifyTasks();
        SuppliesTold.Raise();
    }

    void ResXintiao(ServerMessage message)
    {
        if (message.code == 0) StartXinTiao();
    }
}
