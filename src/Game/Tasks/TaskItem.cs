using System.Globalization;

namespace Bannerhall.Game;

/// <summary>One task in a list; a tap claims it.</summary>
[Template(PATH)]
public sealed partial class TaskItem : ItemBase
{
    public const string PATH = "UI/TaskUI/TaskItem";
    const int Go = 2104, Done = 2106, GrantsActiveness = 2119;
    const int ReachesLevel = 2, ReachesPower = 13;

    public int ID;
    public TaskUnit? unit;
    InstanceIconItem icon;
    BoxCollider? boxCollider;
    (SceneObject Slot, Sprite Icon, Label Count)[] slots = [];

    static TaskData Tasks => ZORUR.GameDataMgr.taskData;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(Icon_inicon, IconType.Icon_task);
        boxCollider = viewGO.Get<BoxCollider>();
        slots = [(TaskRewardItem01_go, Icon01_sp, Num01_txt), (TaskRewardItem02_go, Icon02_sp, Num02_txt), (TaskRewardItem03_go, Icon03_sp, Num03_txt)];
        viewGO.OnTap(Claim);
        Button_GoWay_Btn.OnTap(() => ZORUR.GameDataMgr.faceGotoData.FaceGoto(unit?.JumpID ?? 0));
    }

    public void Init(uint id)
    {
        ID = (int)id;
        unit = Tasks.GetTaskUnit(id);
        if (unit == null) return;
        BGPit_sp.Object.Active = unit.state == MissionRecord.Completed;
        icon.SetIconType(() => icon.TaskIcon?.Initialize((uint)ID, (TASK_KIND)unit.king));
        (Label_Name_txt.Text, Label_Resume_txt.Text) = (unit.name, unit.content);
        LabelActiveTxt.Text = unit.IsDailyTask ? Text(GrantsActiveness, unit.dailyTaskConfig?.activepoint ?? 0) : "";
        ShowRewards(unit);
        ShowState(unit);
        if (boxCollider != null) boxCollider.Enabled = true;
    }

    void ShowRewards(TaskUnit task)
    {
        task.SetTaskReward();
        for (var i = 0; i < slots.Length; i++)
        {
            var (slot, picture, count) = slots[i];
            slot.Active = i < task.Rewardlist.Count;
            if (!slot.Active) continue;
            var reward = task.Rewardlist[i];
            picture.SpriteName = reward.icon != "" ? reward.icon : CfgMgr.Instance.GetItemCfg((int)reward.id)?.icon ?? "";
            count.Text = reward.num.ToString(CultureInfo.InvariantCulture);
        }
    }

    void ShowState(TaskUnit task)
    {
        var (isDone, isClaimed) = (task.state == MissionRecord.Completed, task.state == MissionRecord.Claimed);
        Button_Get_sp.Object.Active = isDone;
        Button_GoWay_Btn.Object.Active = !isDone;
        Label_count_txt.Object.Active = !isDone && !isClaimed;
        Label_state_txt.Text = Text(isClaimed ? Done : Go);
        JSUtil.SetButtonState(Button_GoWay_Btn.Object, !isClaimed, isActiveCollider: isClaimed);
        var count = task.king != (uint)TASK_KIND.TK_ARCHIEVE
            ? task.count
            : task.type switch { ReachesLevel => Player.Level, ReachesPower => Player.Power, _ => task.count };
        Label_count_txt.Text = $"{count}/{task.sum}";
    }

    void Claim()
    {
        if (unit == null || !Tasks.MayClaim(unit)) return;
        if (unit.king == (uint)TASK_KIND.TK_ZHENGBA) MsgAllianceZhengba.Instance.ReqLingquTask(unit.id);
        else MsgTask.Instance.ReqTaskReward(unit.id, unit.king);
        Tasks.isRwarding = true;
        if (boxCollider != null) boxCollider.Enabled = false;
    }
}
