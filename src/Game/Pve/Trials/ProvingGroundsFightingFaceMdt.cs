using System.Globalization;

namespace Bannerhall.Game;

[Template("UI/Trials/ProvingGroundsFightingFace")]
public partial class ProvingGroundsFightingUIPanel : PanelBase
{
    [At] public SceneObject BoxEffect_go;
    [At("data/enemyShow/power/power_txt")] public Label enemyPower;
}

/// <summary>The trial grounds: the way up, who waits on the next floor, and the run itself.</summary>
[Screen(PanelID.ProvingGroundsFightingFace)]
public sealed partial class ProvingGroundsFightingFaceMdt : MediatorBase<ProvingGroundsFightingUIPanel>
{
    const int Finish = 80263, Begin = 50146, SureToEnd = 50179, Swept = 50170, RankTab = 601;
    const int FloorText = 50053;
    const float BoxAfter = 0.8f, BoxShakes = 2;
    const int FirstRobots = 900101;
    const int TitleBar = 94, BelowScreen = 60;      // the tower stands from under the one to where its end can't be seen fading

    ListRows<FightingItem> rows = null!;
    List<TrialUnitItem> robots = [];
    ProvingGroundsItem drops = null!;
    List<TrialFloor> floors = [];
    bool isBackProvingGroundsFace, isBoxOpening;
    int seen = -1;      // the floor that the player was on last

    public override int needPanelNum => 2;

    static ProvingGroundsData Trial => ZORUR.GameDataMgr.provingGroundsData;
    static ProvingGroundsInfo State => Trial.provingGroundsInfo ?? new();
    static bool IsRunning => State.battleState == 1;
    static JSCTrialCfg? Rule => CfgMgr.Instance.GetTrialCfg(1);

    /// <param name="leadsToHub">Closing it leads to the hub of challenges.</param>
    public void SetData(bool leadsToHub = false) => isBackProvingGroundsFace = leadsToHub;

    public override bool CanClosePanle => !isBackProvingGroundsFace;
    public override void SendCloseEvent() => Screens.OpenChallengeFace(true, false);

    public override void OnInit()
    {
        rows = new(view.Grid_Others_go, view.FightingItem, (row, i) => row.Show(floors[i], isTop: i == 0));
        robots = ItemBase.Rows<TrialUnitItem>(view.monsters.Object);
        drops = ItemBase.Row<ProvingGroundsItem>(view.Grid_go.Object);
        view.close_sp.OnTap(BeginOrEnd);
        view.Read_sp.OnTap(Prepare);
        view.shaodang_sp.OnTap(Sweep);
        view.add_sp.OnTap(TrialRuns.OfferOne);
        view.top_sp.OnTap(static () => Screens.OpenTopInfoFace(RankTab));
        view.help_sp.OnTap(static () => Screens.OpenHelpFace(Text(Texts.ChallengeRules), Rule?.rule_show ?? ""));
        view.firstPassbox_sp.OnTap(ShowFirstBox);
        drops.SetData(Util.GetArticle_Uint(Rule?.drop_show ?? ""));
    }

    public override void OnOpen()
    {
        view.list_pn.Depth = view.depth + 1;
        FitTower();
        isBoxOpening = view.BoxEffect_go.Active = false;
        While(open: GlobalGOMgr.ScreenResized, () =>
        {
            FitTower();
            if (seen < 0) return;
            rows.Show(floors.Count);
            ShowFloor(seen);
        });
        While(open: MsgProvingGrounds.StateTold, Refresh);
        While(open: MsgProvingGrounds.FloorLeft, static () => MsgProvingGrounds.Instance.Req14031(true));
        While(open: MsgProvingGrounds.StandingTold, ShowRobots);
        While(open: MsgProvingGrounds.Ended, End);
        While(open: MsgProvingGrounds.Swept, static () => Screens.OpenProvingGroundsShaoDangFace());
        MsgProvingGrounds.Instance.Req14031(true);
    }

    void FitTower() =>
        view.list_pn.ClipSize = view.list_pn.ClipSize with { Y = UiRoot.Current!.ActiveHeight - TitleBar + BelowScreen };

    void Refresh()
    {
        floors = TrialFloor.All(State);
        var current = floors.FindIndex(static floor => floor.IsCurrent);
        Trial.chapter = current >= 0 ? floors[current].Name : "";
        rows.Show(floors.Count);
        ShowFloor(Math.Max(0, current));

        Trial.trialrobotCfg = CfgMgr.Instance.GetTrialrobotCfg(IsRunning ? (int)State.customID : FirstRobots);
        if (IsRunning)
        {
            MsgProvingGrounds.Instance.Req14035();
            MsgProvingGrounds.Instance.Req14037();
        }
        else
        {
            Trial.provingGroundMonsterDic.Clear();
            ShowRobots();
        }
        view.fight_txt.Text = Text(IsRunning ? Finish : Begin);
        view.close_sp.SpriteName = IsRunning ? "ui/btn.red" : "ui/btn.gold";
        ShowButtons();
        ShowNumbers(current);
        if (State.boxState == 1) After(BoxAfter, OpenBox);
    }

    /// <summary>Brings a floor to the middle. After a victory the way leads up from the one below.</summary>
    void ShowFloor(int index)
    {
        var (tower, scroll) = (view.list_pn, view.list_pn.Get<ScrollView>()!);
        var (storey, length) = (view.Grid_Others_go.cellHeight, TrialSky.LengthOf(floors.Count, view.Grid_Others_go.cellHeight));
        view.sky_sp.Object.GetOrAdd<TrialSky>().Follow(tower, length);
        var isHigher = seen >= 0 && index == seen - 1;
        seen = index;
        var way = Math.Clamp(TrialSky.Crown + (index + (isHigher ? 1.5f : 0.5f)) * storey - tower.ViewSize.Y / 2, 0, length - tower.ViewSize.Y);
        // The few rows follow a storey at a time.
        for (; way > 0; way -= storey) scroll.MoveBy(new Vector2(0, MathF.Min(way, storey)));
        if (isHigher) scroll.GlideBy(new Vector2(0, -storey));
    }

    void ShowButtons()
    {
        JSUtil.SetHui(view.close_sp, IsRunning || State.battleTimes > 0);
        JSUtil.SetButtonState(view.Read_sp.Object, IsRunning && State.boxState == 0);
        var canSweep = State.isSweep == 0 && Levels.GetCheckPointUnit(State.customID).stars >= 3;
        JSUtil.SetButtonState(view.shaodang_sp.Object, canSweep);
        view.Effect_go.Active = canSweep;
    }

    void ShowNumbers(int current)
    {
        var floor = current >= 0 ? floors[current].Layer : floors.Max(static floor => floor.Layer);
        view.shengyu_txt.Text = State.battleTimes.ToString(CultureInfo.InvariantCulture);
        view.hight_txt.Text = State.maxLayer != 0 ? Text(FloorText, State.maxLayer) : Text(Texts.NoRecord);
        view.level_txt.Text = Text(FloorText, floor);
        view.firstPassbox_sp.Object.Active = floor > State.maxLayer && FirstBox != 0;
        if (Trial.trialrobotCfg is not { } row) return;
        view.enemyPower.Text = row.team_power.ToString(CultureInfo.InvariantCulture);
        view.dialog_txt.Text = row.bubble_text;
        view.dialog_go.Active = row.bubble_text != "";
        view.dialog_go.Transform.LocalPosition = JSUtil.FormatVector3ByStr(row.bubblePos);
    }

    void ShowRobots()
    {
        var all = (Trial.trialrobotCfg?.Robots ?? []).ToArray();
        for (var i = 0; i < robots.Count; i++)
        {
            robots[i].IsShown = i < all.Length;
            if (i < all.Length) robots[i].Show(all[i], Trial.Known(all[i]));
        }
    }

    /// <summary>The box at a chapter's end opens by itself.</summary>
    void OpenBox()
    {
        if (isBoxOpening || State.boxState != 1) return;
        isBoxOpening = view.BoxEffect_go.Active = true;
        After(BoxShakes, () =>
        {
            isBoxOpening = view.BoxEffect_go.Active = false;
            if (State.boxState == 1) MsgProvingGrounds.Instance.Req14047();      // the end of the run opens it as well
        });
    }

    static uint FirstBox => (uint)(CfgMgr.Instance.GetCheckpointCfg((int)State.customID)?.trialfirstbox_id ?? 0);

    static void ShowFirstBox() =>
        Screens.OpenBoxRewardsFace(FirstBox, ZORUR.GameDataMgr.boxRewardData.GetRewardBoxUnit(FirstBox)?.cfg.rewardDes ?? "", 0, 0, false);

    static void BeginOrEnd()
    {
        if (IsRunning) Screens.OpenDialogFace(Text(SureToEnd), DialogType.No_Yes, [MsgProvingGrounds.Instance.Req14049]);
        else TrialRuns.Begin();
    }

    static void Prepare()
    {
        if (Trial.provingGroundsHeroUnitDic.Count == 0) MsgProvingGrounds.Instance.Req14035();
        else Screens.OpenProvingGroundsReadyFace();
    }

    static void Sweep()
    {
        if (State.isSweep == 0) MsgProvingGrounds.Instance.Req14051();
        else Say(Swept);
    }

    /// <summary>The run is over: how far it came.</summary>
    void End(List<PropUnit> prizes)
    {
        // The box at a chapter's end counts with the floor that was beaten before it.
        var floor = floors.Find(static floor => floor.IsCurrent) is { } current
            ? current.Layer + (current.IsBox ? 1 : 0) : floors.Max(static floor => floor.Layer) + 1;
        Screens.OpenProvingGroundsFinishFace(prizes, floor);
        MsgProvingGrounds.Instance.Req14031(true);
    }
}

/// <summary>One place on the way up: a floor, or the box at a chapter's end.</summary>
/// <param name="Layer">Floors below and with it.</param>
public sealed record TrialFloor(JSCChapterCfg Chapter, int Stage, int Layer, string Name, bool IsBox)
{
    const int TypeOfChapters = 20;

    public bool IsPassed { get; private set; }
    public bool IsCurrent { get; private set; }

    public static int Highest => All(new())[0].Layer;

    /// <summary>The highest first.</summary>
    public static List<TrialFloor> All(ProvingGroundsInfo state)
    {
        List<TrialFloor> way = [];
        foreach (var chapter in CfgMgr.Instance.GetChapterCfgDic().Values.Where(static row => row.type == TypeOfChapters).OrderBy(static row => row.index))
        {
            var stages = Util.GetArticle_Int(chapter.checkPoints);
            way.AddRange(stages.Select((stage, i) => new TrialFloor(chapter, stage, way.Count(static floor => !floor.IsBox) + i + 1, $"{chapter.index}-{i + 1}",
                IsBox: false)).ToList());
            way.Add(new TrialFloor(chapter, 0, way[^1].Layer, chapter.chapter, IsBox: true));
        }
        var at = state.boxState == 2 ? way.Count : way.FindIndex(floor => floor.Stage == state.customID);
        if (state.boxState == 1) at++;      // on the box behind the last floor
        for (var i = 0; i < way.Count; i++) (way[i].IsPassed, way[i].IsCurrent) = (i < at, i == at);
        way.Reverse();
        return way;
    }
}

/// <summary>A storey of the tower.</summary>
[Template("UI/Trials/ProvingGroundsFightingFace", "FightingItem")]
public sealed partial class FightingItem : ItemBase
{
    const int FloorText = 50053;

    static readonly string[]
        dark = ["tower/storey1", "tower/storey2", "tower/storey3"],
        lit = ["tower/storey1.lit", "tower/storey2.lit", "tower/storey3.lit"],
        halls = ["tower/hall1", "tower/hall2", "tower/hall3"];

    public void Show(TrialFloor floor, bool isTop)
    {
        var part = Math.Clamp(floor.Chapter.index, 1, dark.Length) - 1;
        bgsp.SpriteName = (floor.IsBox ? halls : floor.IsCurrent ? lit : dark)[part];
        (crown_sp.Object.Active, foot_sp.Object.Active) = (isTop, floor is { Layer: 1, IsBox: false });
        lamp1_sp.SpriteName = lamp2_sp.SpriteName = floor.IsPassed || floor.IsCurrent ? "tower/lamp.lit" : "tower/lamp";
        time_txt.Text = floor.IsBox ? $"{floor.Chapter.chapter} {floor.Chapter.chapterName}" : Text(FloorText, floor.Layer);
        (finish_sp.Object.Active, light_sp.Object.Active) = (floor.IsPassed, floor.IsCurrent);
        (baoxiang.Active, star_go.Active) = (floor.IsBox && !floor.IsPassed, !floor.IsBox);
        if (floor.IsBox) return;
        var won = Levels.GetCheckPointUnit((uint)floor.Stage).stars;
        for (var i = 0; i < star_go.Transform.ChildCount; i++)
            star_go.Transform.Child(i).Object.Get<Sprite>()!.SpriteName = i < won ? "ui/star" : "ui/star.off";
    }
}
