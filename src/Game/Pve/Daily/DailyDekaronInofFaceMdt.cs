using System.Globalization;

namespace Bannerhall.Game;

[Template("UI/DailyDekaronUI/DailyDekaronInfoFace")]
public partial class DailyDekaronInfoUIPanel : PanelBase;

/// <summary>The difficulties of a daily challenge.</summary>
[Screen(PanelID.DailyDekaronInfoFace, "DailyDekaronInfoFace", Field = "dailyDekaronInfoMdt")]
public sealed partial class DailyDekaronInofFaceMdt : MediatorBase<DailyDekaronInfoUIPanel>
{
    List<DailyCheckItem> _checkList = [];

    public override void OnInit()
    {
        _checkList = ItemBase.Rows<DailyCheckItem>(view.Grid_grd.Object);
        view.Button_close_go.OnTap(Screens.CloseDailyDekaronInfoFace);
    }

    public override void OnOpen()
    {
        While(open: [MsgLogin.LevelReached, MsgLevel.EV_CHAPTER_INFO], ShowRows);
        While(open: MsgLevel.DailyStagesTold, CloseWithItsDay);
        ShowRows();
    }

    /// <summary>The next morning may belong to other challenges.</summary>
    static void CloseWithItsDay()
    {
        if (!Levels.IsFuncOpening(Levels.curChapterId)) Screens.CloseDailyDekaronInfoFace();
    }

    void ShowRows()
    {
        foreach (var (row, stage) in _checkList.Zip(Levels.GetChapterUnit(Levels.curChapterId)?.chckArr ?? [])) row.Show(stage);
    }

    public override void OnClose() => _checkList.ForEach(static row => row.StopWaiting());
    public override void OnDestroy() => ItemBase.ClearItemBase(_checkList);
}

/// <summary>One difficulty: fought until it was mastered, swept from then on.</summary>
[Template("UI/DailyDekaronUI/DailyDekaronInfoFace", "Grid_grd/check1")]
public sealed partial class DailyCheckItem : ItemBase
{
    const int NeedsLevel = 3002, NeedsTheOneBefore = 3031, Recommended = 3035, AtMost = 3036;

    [At("Label_power")]  Label power;
    [At("Label_reward")] Label most;
    [At("Label_level")]  Label _label_level;
    [At("Button_nandu")] SceneObject _button_enter;
    [At("Button_sweep")] SceneObject _button_sweep;
    CheckPointUnit? _checkUnit;
    InstanceIconItem reward = null!;

    static LevelMgr Rules => ZORUR.LevelMgr;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        reward = new(viewGO.Transform.Find("reward")!, IconType.Icon_goods);
        _button_enter.OnTap(Enter);
        _button_sweep.OnTap(Sweep);
    }

    public void Show(uint stage)
    {
        var unit = _checkUnit = Levels.GetCheckPointUnit(stage);
        var isOpen = Rules.IsOpening_lv(unit, isFloat: false) && unit.state != CHECK_POINT_STATE.CPS_UNLOCK;
        _label_level.Text = isOpen ? ""
            : Rules.IsOpening_lv(unit, isFloat: false)
            ? Text(NeedsTheOneBefore)
            : Text(NeedsLevel, unit.cfg!.need_role_level);
        _button_sweep.Active = isOpen && Rules.IsSweepOpening(unit, isFloat: false, isMaxSweep: false);
        _button_enter.Active = isOpen && !_button_sweep.Active;
        ShowStakes(unit.cfg!);
    }

    /// <summary>What it takes, in red where that is too much, and what there is to win.</summary>
    void ShowStakes(JSCCheckpointCfg row)
    {
        var needed = row.power.ToString(CultureInfo.InvariantCulture);
        power.Text = Text(Recommended, Player.Power < row.power ? JSUtil.GetRedTxt(needed) : JSUtil.GetGreenTxt(needed));
        most.Text = Text(AtMost, row.copper + row.maxCopper);
        reward.ShowKind((uint)row.item_id);
    }

    void Enter() => Rules.EnterCheckPoint(_checkUnit!.id);

    void Sweep()
    {
        if (!Rules.CanEnterCP_action(_checkUnit!, 1, isFloat: true)) return;
        StopWaiting();
        ZEventCenter.AddEventListener(MsgLevel.EV_CHPATER_SWEEP, ResSweep);
        Levels.curMapID = _checkUnit!.id;
        MsgLevel.Instance.ReqChapterSweep(_checkUnit.id, 1, Sweeps.Once);
    }

    void ResSweep(List<ResChapterFinishData> won)
    {
        StopWaiting();
        Screens.CloseDailyDekaronInfoFace();
        Levels.SweepDataList = won;
        Screens.OpenSceneSweepFace(_checkUnit!, 1, 0, 0);
    }

    public void StopWaiting() => ZEventCenter.RemoveEventListener(MsgLevel.EV_CHPATER_SWEEP, ResSweep);

    public override void OnDestroy()
    {
        StopWaiting();
        reward.OnDestroy();
        base.OnDestroy();
    }
}
