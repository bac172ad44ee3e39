using System.Globalization;
using static Bannerhall.Game.TopTenManager.TopTenOpenType;

namespace Bannerhall.Game;

/// <summary>The top-ten contest: fights for points, then sixteen finalists who knock each other out while everybody may bet.</summary>
public sealed class TopTenManager
{
    public static readonly GameEvent StageChanged = new(PanelEventID.EV_TOPTEN_YYPE_CHANGE);

    /// <summary>The phases. A stage of the finals is fought between its beginning and its end; then comes a break.</summary>
    public enum TopTenOpenType { StateSign, StateSortBgn, StateSortEnd, State16_8Bgn, State16_8End, State8_4Bgn, State8_4End, State4_2Bgn, State4_2End,
        State2_1Bgn, State2_1End, StateRealEnd }

    /// <summary>The stage of the finals.</summary>
    public enum ZSState { zs_16, zs_8, zs_4, zs_2, zs_1 }

    const int NoBets = 1641, Places = 18, OfPoints = 1, OfFinals = 2;

    public TopTenOpenType t_openType;
    public ZSState zs_state;

    /// <summary>When the phase ends, in the server's seconds.</summary>
    public int leftTime;

    public Response20001.Player[] jifen_player_list = [];

    /// <summary>The player's own place, if he takes part.</summary>
    public Response20001.Player? jifen_player_myself;
    public int? fightsLeft;      // today, for points

    public TopTenFaceMdt? topTenFaceMdt;
    public TopTenFaceZSMdt? topTen_ZS_FaceMdt;
    public TopTenJingcaiFaceMdt? topTenJingcaiFaceMdt;
    public TopTenFaceHelpMdt? topTenFaceHelpMdt;
    public List<BattleLog> battleLog_list = [];

    /// <summary>What the last fight has brought, with its sign.</summary>
    public string jifen_Change = "";
    public bool is_win;

    /// <summary>The finalists by their places in the bracket; null until the server has named them.</summary>
    public Dictionary<int, Response20004.Player>? tt_zs_player_list;
    public Response30007? jingcai_data;

    public int t_leftTime => Left(leftTime);
    public int t_jingcai_leftTime => jingcai_data == null ? 0 : Left(jingcai_data.leftTime);

    static int Left(int until) => (int)Math.Max(0, until - ZAD.TimeMgr.serverTime);

    public void Set_OpenTypeAndLeftTime(Response20000 answer)
    {
        (t_openType, leftTime) = ((TopTenOpenType)answer.type, answer.leftTime);
        zs_state = t_openType switch
        {
            >= StateSign and <= State16_8Bgn => ZSState.zs_16,
            State16_8End or State8_4Bgn => ZSState.zs_8,
            State8_4End or State4_2Bgn => ZSState.zs_4,
            State4_2End or State2_1Bgn => ZSState.zs_2,
            _ => ZSState.zs_1
        };
        StageChanged.Raise();
    }

    public void Set_Jifen_rank(Response20001? answer)
    {
        jifen_player_list = answer?.playerList ?? [];
        jifen_player_myself = Array.FindLast(jifen_player_list, static player => player.isMine == 1);
        fightsLeft = answer?.fightsLeft;
    }

    public void SetLog(Response20003? answer) => battleLog_list = [.. (answer?.logList ?? []).Select(static log => new BattleLog
    {
        roleID = log.roleID, type = log.type, rivalID = log.rivalID, rivalName = log.rivalName ?? "", rivalPower = log.rivalPower,
        rivalIcon = log.rivalIcon ?? "",
        changeRank = log.jifenChange, battleTime = (uint)Math.Max(0, ZAD.TimeMgr.serverTime - log.battleTime), lv = log.rivalLv, videoID = log.videoID ?? "",
    })];

    public void SetJifenAttackResult(Response20005 result)
    {
        if (result.type is not (OfPoints or OfFinals)) return;
        is_win = result.isWin == 1;
        if (result.type == OfPoints) jifen_Change = (is_win ? "+" : "-") + result.jifenChange.ToString(CultureInfo.InvariantCulture);
    }

    public void SetTTZSPlayerList(Response20004 answer)
    {
        tt_zs_player_list = [];
        PushTTZSPlayerList(answer);
    }

    /// <summary>News of some finalists. It means nothing to who doesn't know the others.</summary>
    public void PushTTZSPlayerList(Response20004 answer)
    {
        if (tt_zs_player_list == null) return;
        foreach (var player in answer.playerList ?? []) tt_zs_player_list[player.index] = player;
    }

    public void SetJingcaiList(Response30007? answer) => jingcai_data = answer;

    /// <summary>During the finals it is opened from their bracket, and leads back there.</summary>
    public void OpenTopTenFaceMdt()
    {
        PanelData.GetPanelVO(PanelID.Topten_jifen_face).reID = t_openType == StateSortBgn ? PanelID.PvpFace : PanelID.Topten_zhengsai_face;
        FaceCenter.OpenScreen(ref topTenFaceMdt);
    }

    public void OpenTopTen_ZS_FaceMdt() => FaceCenter.OpenScreen(ref topTen_ZS_FaceMdt);
    public void OpenTopTenJingcaiFaceMdt() => FaceCenter.OpenScreen(ref topTenJingcaiFaceMdt);
    public void OpenTopTenHelpFaceMdt() => FaceCenter.OpenScreen(ref topTenFaceHelpMdt);
    public void CloseTopTenFaceMdt() => FaceCenter.CloseScreen(topTenFaceMdt);
    public void CloseTopTen_ZS_FaceMdt() => FaceCenter.CloseScreen(topTen_ZS_FaceMdt);
    public void CloseTopTenJingcaiFaceMdt() => FaceCenter.CloseScreen(topTenJingcaiFaceMdt);
    public void CloseTopTenHelpFaceMdt() => FaceCenter.CloseScreen(topTenFaceHelpMdt);

    /// <summary>Enters the contest where it stands now.</summary>
    public void OpenTopTen()
    {
        switch (t_openType)
        {
            case StateSortBgn: OpenTopTenFaceMdt(); break;
            case > StateSortBgn and < StateRealEnd: OpenTopTen_ZS_FaceMdt(); break;
            default: Say(Texts.EventIsClosedToYou); break;
        }
    }

    /// <summary>Whether the city shows the contest's button.</summary>
    public bool IsOpen() => ZORUR.GameDataMgr.mainUIFunctionData.IsOpeningOfFuntion(Function.Shop) && t_openType is >= StateSortBgn and < StateRealEnd;

    /// <summary>The player takes part in the fights for points.</summary>
    public bool Is_Jifen_Zige() => t_openType == StateSortBgn && jifen_player_myself != null;

    /// <summary>A stage of the finals is being fought.</summary>
    public bool Is_Real_TT() => t_openType is State16_8Bgn or State8_4Bgn or State4_2Bgn or State2_1Bgn;

    /// <summary>The player is still in it, and may attack.</summary>
    public bool Is_ZS_Zige() => Is_Real_TT()
        && tt_zs_player_list?.Values.Any(player => player is { isMine: 1, state: 0 } && player.level == (int)zs_state) == true;

    public bool HasBets => t_openType is >= StateSortEnd and <= State2_1Bgn;

    public bool IsCanOpenJingcai()
    {
        if (HasBets) return true;
        Say(NoBets);
        return false;
    }

    /// <summary>How many of the line-up fight.</summary>
    public static int GetExtraHeros() => CfgMgr.Instance.GetTopTenConfigCfg(Places)?.int_value ?? 0;

    /// <summary>The battle that is going on is one of the contest's.</summary>
    public static bool IsTopTen() => GameMgr.instance.Alive()?.functionType is FunctionType.CBT_TOPTEN_jifen or FunctionType.CBT_TOPTEN_zhengsai;
}

partial class GameDataMgr
{
    public TopTenManager toptenManager;
}

partial class FaceCenter
{
    // The contest keeps its screens itself.
    internal static void OpenScreen<T>([System.Diagnostics.CodeAnalysis.NotNull] ref T? mdt) where T : IMediator, new() => Open(ref mdt);
    internal static void CloseScreen(IMediator? mdt) => Close(mdt);
}
