using static Bannerhall.Game.Function;

namespace Bannerhall.Game;

/// <summary>All contests against other players. Who comes back from a fight finds the row where he left it.</summary>
[Screen(PanelID.PvpFace, Field = "pvpMdt")]
public sealed partial class PvpFaceMdt : MediatorBase<PvpUIPanel>
{
    const float Start = 0.14f;

    static readonly Function[] functions = [Arena, CrossArena, Escorts, CrossEscorts, Offices, CityWar, TopTen];

    CardRow? row;
    CAMPFIGHT_OPEN_STATE shownWar;

    public override int needPanelNum => 2;

    public override void OnInit()
    {
        row = new(view.Grid_go.Object, view.Panel_Item_pn, view.Bar_scrollBar, Start);
        view.Button_left_go.OnEachTap(() => row.Turn(isRight: false));
        view.Button_right_go.OnEachTap(() => row.Turn(isRight: true));
    }

    public override void OnOpen()
    {
        view.Panel_Item_pn.Depth = view.depth + 1;
        view.Button_pn.Depth = view.depth + 2;
        While(open: [MsgLogin.LevelReached, MsgRequestManage.Renewed], row!.Refresh);
        var left = Levels.PvpIndex;
        row!.Current = CardRow.StepOf(left);
        row.Show([.. functions.Where(CardRow.HasCard)], () => row.Place(left == 0 ? Start : left));
        if (IsOpen(TopTen)) MsgTopTen.Instance.Req_StateTime();
        EachSecond(FollowWar);
    }

    /// <summary>The war of the countries begins and ends by the clock, and its card says so.</summary>
    void FollowWar()
    {
        var phase = ZORUR.GameDataMgr.campFightData.GetCampFightSysState();
        if (phase == shownWar) return;
        shownWar = phase;
        row!.Refresh();
    }

    public override void OnClose() => Levels.PvpIndex = view.Bar_scrollBar.Value;

    public override void OnDestroy() => row?.Clear();
}

[Template("UI/ChallengeUI/PvpFace")]
public sealed partial class PvpUIPanel : PanelBase;
