using System.Globalization;

namespace Bannerhall.Game;

[Template("UI/Trials/ProvingGroundsFace")]
public partial class ProvingGroundsUIPanel : PanelBase;

/// <summary>Before the trial grounds: runs left, how far the best one came, and what there is to win.</summary>
[Screen(PanelID.ProvingGroundsFace)]
public sealed partial class ProvingGroundsFaceMdt : MediatorBase<ProvingGroundsUIPanel>
{
    const int Best = 2328, FloorText = 2329;
    const int IconsInRow = 3;
    const float AfterBuying = 1;

    readonly List<ProvingGroundsItem> items = [];
    JSCTrialCfg? trialCfg;

    /// <summary>Runs were bought just now; a tap that was meant for the purchase must not use one.</summary>
    bool isAdd;

    public override int needPanelNum => 2;

    static ProvingGroundsInfo State => ZORUR.GameDataMgr.provingGroundsData.provingGroundsInfo ?? new();

    public override void OnInit()
    {
        view.help_sp.OnTap(() => Screens.OpenHelpFace(Text(Texts.ChallengeRules), trialCfg?.rule_show ?? ""));
        view.add_sp.OnTap(TrialRuns.OfferOne);
        view.FightingBtn_sp.OnTap(() =>
        {
            if (!isAdd) TrialRuns.Begin();
        });
        view.way_sp.OnTap(GoToFloors);
        view.close_sp.OnTap(Screens.CloseProvingGroundsFace);
    }

    public override void OnOpen()
    {
        view.GridScrollView_pn.Depth = view.depth + 1;
        isAdd = false;
        While(open: MsgProvingGrounds.StateTold, ShowState);
        While(open: MsgProvingGrounds.FloorLeft, GoToFloors);
        While(open: MsgProvingGrounds.EntryBought, () =>
        {
            isAdd = true;
            After(AfterBuying, () => isAdd = false);
        });
        trialCfg = CfgMgr.Instance.GetTrialCfg(1);
        var drops = Util.GetArticle_Uint(trialCfg?.drop_show ?? "").Chunk(IconsInRow);
        Fill(items, view.Grid_go, view.ProvingGroundsItem, drops, static (row, ids) => row.SetData(ids));
        JSUtil.SettingScrollView(view.Grid_go, view.GridScrollView_pn, items.Count);
        ShowState();
    }

    void ShowState()
    {
        view.shengyu_txt.Text = State.battleTimes.ToString(CultureInfo.InvariantCulture);
        JSUtil.SetHui(view.FightingBtn_sp, State.battleTimes > 0);
        // The best floor may lie in a later chapter than the one where the player stands now.
        view.hight_txt.Text = TrialFloor.All(State).Find(static floor => !floor.IsBox && floor.Layer == State.maxLayer) is { Chapter: var chapter }
            ? Text(Best, $"{chapter.chapter} {chapter.chapterName} {Text(FloorText, State.maxLayer)}") : Text(Texts.NoRecord);
    }

    static void GoToFloors()
    {
        Screens.CloseProvingGroundsFace();
        Screens.OpenProvingGroundsFightingFace();
    }
}
