namespace Bannerhall.Game;

/// <summary>The bracket of the sixteen finalists.</summary>
public sealed class TopTenFaceZSMdt : MediatorBase<TopTenZSUIPanel>, IZUpdate
{
    const int TimeLeft = 1647, Steps = 1659, FirstStage = 1635, AllOver = 1639, AttackKind = 2, LogKind = 2;
    const int Out = 2;

    public override PanelVO uiData => PanelData.GetPanelVO(PanelID.Topten_zhengsai_face);
    public override int needPanelNum => 2;

    static TopTenManager Contest => ZORUR.GameDataMgr.toptenManager;

    public override void OnInit()
    {
        view.attack_btn.OnTap(static () => MsgTopTen.Instance.Req_PlayerInfo(AttackKind));
        view.guild_btn.OnTap(static () => Contest.OpenTopTenHelpFaceMdt());
        view.dubo_btn.OnTap(static () =>
        {
            if (Contest.IsCanOpenJingcai()) Contest.OpenTopTenJingcaiFaceMdt();
        });
        view.jifen_btn.OnTap(static () => Contest.OpenTopTenFaceMdt());
        view.log_btn.OnTap(static () => Screens.OpenBattleInfoFace(LogKind));
        view.attack_btn.Active = false;
    }

    public override void OnOpen()
    {
        While(open: TopTenManager.StageChanged, MsgTopTen.Instance.Req_finelplayer);
        While(open: MsgRequestManage.Renewed, MsgTopTen.Instance.Req_StateTime);
        While(open: MsgTopTen.FinalistsTold, RefreshPlayer);
        While(open: MsgTopTen.OpponentTold, static () => TopTenFaceMdt.Enter(FunctionType.CBT_TOPTEN_zhengsai));
        MsgTopTen.Instance.Req_finelplayer();
        UpdateWhileOpen(this);
    }

    public void ZUpdate() => view.lefttime_txt.Text = Contest.Is_Real_TT() ? Text(TimeLeft, JSUtil.FormatMSTime(Contest.t_leftTime)) : "";

    void RefreshPlayer()
    {
        if (Contest.tt_zs_player_list is { } finalists) foreach (var finalist in finalists.Values) SetPlayerTree(finalist);
        RefreshKJinDuAndTime();
        view.attack_btn.Active = Contest.Is_ZS_Zige();
    }

    /// <summary>The nodes that a finalist has reached in one of the three layers of the bracket, by their stages.</summary>
    /// <param name="firstRound">How many nodes the layer's first stage has.</param>
    public static IEnumerable<(int Stage, string Path)> NodesOf(string layer, int firstRound, Response20004.Player finalist)
    {
        for (var (stage, nodes) = (0, firstRound); nodes > 0 && (stage == 0 || finalist.level >= stage); stage++, nodes /= 2)
            yield return (stage, $"{layer}{nodes}/{layer}_{nodes}_{(finalist.index - 1) * nodes / 16 + 1}");
    }

    void SetPlayerTree(Response20004.Player finalist)
    {
        var now = (int)Contest.zs_state;
        foreach (var (stage, path) in NodesOf("p", 16, finalist))
            if (view.player_list_go.Find(path) is { } node) ShowPlayer(node, stage, finalist);      // the last eight are lines only
        foreach (var (_, path) in NodesOf("x", 16, finalist)) view.jindu_line_go.Find(path)!.Active = finalist.level >= now && finalist.state != Out;
        foreach (var (stage, path) in NodesOf("vs", 8, finalist))
            view.vs_go.Find(path)!.Active = stage == now && finalist.level == now && finalist.state != Out;
    }

    static void ShowPlayer(SceneObject node, int stage, Response20004.Player finalist)
    {
        var now = (int)Contest.zs_state;
        var hasWon = stage < now && finalist.level == now || stage <= now && finalist.level > now;
        node.Find("bg/name")!.Get<Label>()!.Text = finalist.isMine == 1 ? JSUtil.GetGreenTxt(finalist.name) : finalist.name;
        if (node.Find("bg/state") is { } mark)
        {
            mark.Active = hasWon;
            mark.Get<Sprite>()!.SpriteName = hasWon ? "tips_zhansheng" : "tips_zhanbai";
        }
        if (stage == 0) node.Find("bg")!.Get<Sprite>()!.SpriteName = hasWon ? "bg_wanjiawin" : "bg_wanjiazhanbai";
        else node.Find("bg/icon")!.Get<Sprite>()!.SpriteName = finalist.icon;
        var steps = node.Find("bg/step")!;
        steps.Active = now != (int)TopTenManager.ZSState.zs_1 && stage == now && finalist.level == now && finalist.attackStep != 0;
        if (steps.Active) steps.Get<Label>()!.Text = Text(Steps, finalist.attackStep);
    }

    void RefreshKJinDuAndTime()
    {
        (Sprite Mark, SceneObject Pause)[] stages = [(view.jindu16_sp, view.jindu16_go), (view.jindu8_sp, view.jindu8_go), (view.jindu4_sp, view.jindu4_go),
            (view.jindu2_sp, view.jindu2_go)];
        var now = (int)Contest.zs_state;
        for (var i = 0; i < stages.Length; i++)
        {
            stages[i].Mark.SpriteName = i == now ? "bg_jindudangqian" : "bg_jinduhui";
            stages[i].Pause.Active = (int)Contest.t_openType == 2 + 2 * i;
        }
        view.time_txt.Text = Text(now < stages.Length ? FirstStage + now : AllOver);
    }
}

[Template("UI/Contests/Topten_zhengsai_face")]
public sealed partial class TopTenZSUIPanel : PanelBase
{
    [At] public SceneObject attack_btn;
}
