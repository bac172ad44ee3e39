using System.Globalization;

namespace Bannerhall.Game;

/// <summary>The day's tasks with the chests for its activeness, and the lines of tasks.</summary>
[Screen(PanelID.TaskFace)]
public sealed partial class TaskFaceMdt : MediatorBase<TaskFaceView>
{
    const int Daily = 0, Lines = 1;
    const int DailyLocked = 40604, Activeness = 40605;

    ListRows<TaskItem>? daily, lines;
    List<TaskUnit> shown = [];

    public override int needPanelNum => 3;

    static TaskData Tasks => ZORUR.GameDataMgr.taskData;

    public void SetData(int type) => Tasks.toggle = type;

    public override void OnInit()
    {
        view.Toggle_DailyTask_tog.OnTap(() => Choose(Daily));
        view.Toggle_ArchieveTask_tog.OnTap(() => Choose(Lines));
        view.oneKey_go.OnTap(ClaimAll);
        daily = new(view.DailyTask_go, (row, i) => row.Init(shown[i].id));
        lines = new(view.ArchieveTask_go, (row, i) => row.Init(shown[i].id));
    }

    public override void OnOpen()
    {
        view.ArchieveTask_pn.Depth = view.DailyTask_pn.Depth = view.depth + 1;
        view.OneKey_pn.Depth = view.depth + 2;
        var isUnlocked = IsOpen(Function.DailyTasks);
        view.DailyTaskTips_txt.Object.Active = isUnlocked && Tasks.GetTaskDailyList().Count == 0;
        view.Toggle_ArchieveTask_tog.Object.Active = CfgMgr.Instance.GetFunctionCfg(Function.Equipment) is not { isClose: 1 };
        view.Toggle_DailyTask_tog.Object.Active = CfgMgr.Instance.GetFunctionCfg(Function.DailyTaskTab) is not { isClose: 1 };
        While(open: MsgTask.Told, Refresh);
        While(open: MsgTask.Pushed, Refresh);
        While(open: MsgLevel.EV_CHAPTER_PUSH_BOX, Refresh);
        While(open: MsgTask.Rewarded, Refresh);
        if (IsBack) Choose(Tasks.toggle);      // who follows a task comes back to those that he has read
        else Choose(!isUnlocked ? Lines : Tasks.TaskBoxRedHint ? Daily : Tasks.GetTaskDailyList().Count > 0 ? Tasks.toggle : Lines);
        MsgTask.Instance.ReqTaskList();
    }

    public override void OnDestroy()
    {
        foreach (var chest in view.boxArr) chest.OnDestroy();
    }

    void Choose(int tab)
    {
        if (tab == Daily && !IsOpen(Function.DailyTasks))
        {
            Say(DailyLocked, CfgMgr.Instance.GetFunctionCfg(Function.DailyTasks)?.level);
            tab = Lines;
        }
        Tasks.toggle = tab;
        if (tab == Lines && ZORUR.GuideMgr.guideVO == null) UIMgr.ScreenShown.Raise(uiData.id);      // steps of the tutorial begin here
        var isDaily = tab == Daily;
        (isDaily ? view.Toggle_DailyTask_tog : view.Toggle_ArchieveTask_tog).SetQuietly(true);
        view.Obj_DailyTask_go.Active = isDaily;
        view.Obj_ArchieveTask_go.Active = !isDaily;
        Refresh();
    }

    void Refresh()
    {
        var isDaily = Tasks.toggle == Daily;
        shown = isDaily ? Tasks.GetTaskDailyList() : Tasks.GetTaskArchieveList();
        (isDaily ? daily : lines)?.Show(shown.Count);
        JSUtil.SetButtonState(view.oneKey_go, Finished.Length > 0 || isDaily && Tasks.TaskBoxRedHint);
        view.DailyTask_ny.Active = Tasks.isDiailyTaskRedHint || Tasks.TaskBoxRedHint;
        view.ArchieveTask_ny.Active = Tasks.isArchieveTaskRedHint;
        view.ArchieveTaskTips_txt.Object.Active = shown.Count == 0;
        if (!isDaily) return;
        view.DailyTaskTips_txt.Object.Active = shown.Count == 0;
        var activeness = Player.Activeness;
        view.activepoint_sp.FillAmount = Math.Min(1, activeness / (float)Math.Max(1, Tasks.GetActivenessTotal()));
        view.LabelActiveTxt.Text = Text(Activeness, activeness.ToString(CultureInfo.InvariantCulture));
        for (var i = 0; i < view.boxArr.Length; i++) view.boxArr[i].Init(i + 1);
    }

    static TASK_KIND Kind => Tasks.toggle == Lines ? TASK_KIND.TK_ARCHIEVE : TASK_KIND.TK_DAILY;
    static uint[] Finished => Tasks.GetFinishTask(Kind);

    static void ClaimAll()
    {
        if (Finished is { Length: > 0 } done) MsgTask.Instance.ReqOneKey(done, (uint)Kind);
        else if (Kind == TASK_KIND.TK_DAILY) MsgTask.Instance.OpenReachedBoxes();
    }

    /// <summary>For the tutorial: the row of a task, or its button.</summary>
    public override Transform? GetGuideBtnTr(int type, uint itemID, string btnPath)
    {
        const int DailyTask = 1, LineTask = 2;
        if (type is not (DailyTask or LineTask))
        {
            EDebug.LogError("新手引导--获取任务的动态按钮类型错误或者界面ID---即param2或param1错误");
            return null;
        }
        Choose(type == DailyTask ? Daily : Lines);
        var at = shown.FindIndex(task => task.id == itemID);
        if (at < 0) return null;
        var row = (Tasks.toggle == Daily ? view.DailyTask_go : view.ArchieveTask_go).zhiDing(at - 1, shown.Count);
        if (row == null || btnPath == "") return row;
        var button = row.Object.Find(btnPath)?.Transform;
        if (button == null) EDebug.LogError("新手引导--获取任务的动态按钮路径---即param3错误");
        return button;
    }
}

[Template("UI/Tasks/TaskFace")]
public partial class TaskUIPanel : PanelBase;

public sealed class TaskFaceView : TaskUIPanel
{
    public DailyBoxItem[] boxArr = [];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        boxArr = [.. Obj_DailyBox_go.Transform.Children.Select(static child =>
        {
            var chest = new DailyBoxItem();
            chest.OnAwake(child.Object);
            return chest;
        })];
    }
}
