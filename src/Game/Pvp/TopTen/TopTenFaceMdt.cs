using System.Globalization;

namespace Bannerhall.Game;

/// <summary>The fights for points: the ranking, and an opponent whom the server draws.</summary>
public sealed class TopTenFaceMdt : MediatorBase<TopTenUIPanel>, IZUpdate
{
    const int Power = 2314, Points = 1602, Nobody = 1603, TimeLeft = 1606, FightsLeft = 20060, AttackKind = 1, LogKind = 1;
    const float Turns = 0.25f, Clash = 1.5f;
    const string Hidden = "touxiang_yinying";

    static readonly string[] faces = ["touxiang_lvbu", "touxiang_zhaoyun", "touxiang_simayi", "touxiang_huangyueying"];

    ListRows<ToptenJifenRankItem, Response20001.Player>? rows;

    public override PanelVO uiData => PanelData.GetPanelVO(PanelID.Topten_jifen_face);
    public override int needPanelNum => 3;

    static TopTenManager Contest => ZORUR.GameDataMgr.toptenManager;

    public override void OnInit()
    {
        view.guide_btn.OnTap(static () => Contest.OpenTopTenHelpFaceMdt());
        view.buzhen_btn.OnTap(OpenBuzhen);
        view.tiaozhan_btn.OnTap(static () => MsgTopTen.Instance.Req_PlayerInfo(AttackKind));
        view.log_btn.OnTap(static () => Screens.OpenBattleInfoFace(LogKind));
        rows = new(view.playerList_warp, view.rankItem_go, static (row, player) => row.SetData(player));
        view.Texture_go.Active = view.effect_battle_go.Active = view.effect_touxiang_go.Active = view.right_go.Active = view.canjia_left_go.Active =
            view.canjia_right_go.Active = false;
    }

    public override void OnOpen()
    {
        While(open: TopTenManager.StageChanged, TypeChange);
        While(open: MsgTopTen.OpponentTold, StartBattle);
        While(open: MsgTopTen.RankingTold, Refresh);
        (view.panel_pn.Depth, view.effect_battle_pn.Depth) = (view.depth + 1, view.depth + 2);
        var isRunning = Contest.t_openType == TopTenManager.TopTenOpenType.StateSortBgn;
        view.leftTime_txt.Object.Active = isRunning;      // later a round of the finals would be counted
        if (isRunning)
            While(open: MsgRequestManage.Renewed, static () =>
            {
                MsgTopTen.Instance.Req_StateTime();      // the computer may have slept through its end
                MsgTopTen.Instance.Req_JifenRank();      // a new day brings fights
            });
        UpdateWhileOpen(this);
        MsgTopTen.Instance.Req_JifenRank();
    }

    public void ZUpdate() => view.leftTime_txt.Text = Text(TimeLeft, JSUtil.FormatStrTime_CH_day(Contest.t_leftTime));

    void Refresh(uint code)
    {
        if (code != 0)
        {
            Contest.CloseTopTenFaceMdt();
            return;
        }
        var takesPart = Contest.Is_Jifen_Zige();
        view.right_go.Active = view.canjia_left_go.Active = view.canjia_right_go.Active = takesPart;
        if (takesPart && Contest.jifen_player_myself is { } own)
        {
            (view.my_rank_txt.Text, view.my_jifen_txt.Text) = (Text(Texts.MyRank, own.rank), Text(Points, own.jifen));
            view.other_name_txt.Text = Text(Nobody);
            view.other_zhanli_txt.Text = "";
            view.icon_sp.SpriteName = Hidden;
            view.fights_txt.Text = Contest.fightsLeft is { } left ? Text(FightsLeft, left) : "";
        }
        rows!.Show(Contest.jifen_player_list);
    }

    static void TypeChange()
    {
        if (Contest.t_openType != TopTenManager.TopTenOpenType.StateSortBgn) Contest.CloseTopTenFaceMdt();
    }

    /// <summary>A few faces flash by before the opponent's stays.</summary>
    void StartBattle()
    {
        if (view.Texture_go.Active || Player.currentOtherPlayer is not { } rival) return;
        view.Texture_go.Active = true;
        var order = faces.ToArray();
        RunningGame.Current.Random.Shuffle<string>(order);
        for (var i = 0; i < order.Length; i++)
        {
            var face = order[i];
            After(i * Turns, () => view.icon_sp.SpriteName = face);
        }
        After(order.Length * Turns, () =>
        {
            view.other_name_txt.Text = rival.name;
            view.other_zhanli_txt.Text = Text(Power) + JSUtil.NumToString(rival.power, 1);
            view.icon_sp.SpriteName = rival.icon;
            Restart(view.effect_touxiang_go);
        });
        After((order.Length + 1) * Turns, () => Restart(view.effect_battle_go));
        After((order.Length + 1) * Turns + Clash, () =>
        {
            view.Texture_go.Active = false;
            Enter(FunctionType.CBT_TOPTEN_jifen);
        });
    }

    static void Restart(SceneObject effect)
    {
        effect.Active = false;
        effect.Active = true;
    }

    /// <summary>Any ground of the kind will do.</summary>
    internal static void Enter(FunctionType kind)
    {
        ZORUR.LevelMgr.EnterCheckPoint(Levels.GetRandomIdByList(Levels.GetCheckpointCfgListByBigType((int)kind)));
    }

    static void OpenBuzhen()
    {
        if (Player.GetHeroIDList() is [var first, ..]) Roster.CurSeleteHeroId = (uint)first;
        Screens.OpenTeamFace(0, 0);
    }

    public override void OnClose()
    {
        if (go != null) view.Texture_go.Active = view.effect_touxiang_go.Active = view.effect_battle_go.Active = false;
    }
}

[Template("UI/Contests/Topten_jifen_face")]
public sealed partial class TopTenUIPanel : PanelBase;

/// <summary>Somebody's place by points.</summary>
[Template("UI/Contests/Topten_jifen_face", "rankItem_go")]
public sealed partial class ToptenJifenRankItem : ItemBase
{
    public void SetData(Response20001.Player entry)
    {
        (rank_txt.Text, jifen_txt.Text) = (entry.rank.ToString(CultureInfo.InvariantCulture), entry.jifen.ToString(CultureInfo.InvariantCulture));
        bg.SpriteName = $"bg_paiminglist0{Math.Clamp(entry.rank, 1, 4)}";
        (name_txt.Text, power_txt.Text) = (entry.name, JSUtil.NumToString((uint)entry.power, 1));
    }
}
