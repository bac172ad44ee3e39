namespace Bannerhall.Game;

/// <summary>The day's tasks of the war.</summary>
[Screen(PanelID.AllianceZhengbaTaskFace, "AllianceZhengbaTask")]
public sealed partial class AllianceZhengbaTaskFaceMdt : MediatorBase<AllianceZhengbaTaskUIPanel>
{
    ListRows<TaskItem>? rows;
    List<TaskUnit> shown = [];

    public override void OnInit()
    {
        view.Button_close_go.OnTap(Screens.CloseAllianceZhengbaTask);
        rows = new(view.ArchieveTask_go, (row, i) => row.Init(shown[i].id));
    }

    public override void OnOpen()
    {
        view.ArchieveTask_pn.Depth = view.depth + 1;
        While(open: MsgAllianceZhengba.TasksTold, Refresh);
        Refresh();
    }

    void Refresh()
    {
        shown = ZORUR.GameDataMgr.taskData.GetTaskZhengbaList();
        rows?.Show(shown.Count);
        view.none_txt.Object.Active = shown.Count == 0;
    }
}

[Template("UI/UnionWar/AllianceZhengbaTaskFace")]
public partial class AllianceZhengbaTaskUIPanel : PanelBase;
