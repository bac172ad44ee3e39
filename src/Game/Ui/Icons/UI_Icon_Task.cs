namespace Bannerhall.Game;

/// <summary>The icon of a task, large or small as its row says.</summary>
[Template("UI/Share/UI_Icon_Task")]
public sealed partial class UI_Icon_Task : UI_Icon
{
    [At("Sprite_icon")]   Sprite main;
    [At("Sprite_icon02")] Sprite second;

    public void Initialize(uint taskId, TASK_KIND kind)
    {
        UID = taskId;
        var id = (int)taskId;
        var tables = CfgMgr.Instance;
        (string Icon, int Type)? look = kind switch
        {
            TASK_KIND.TK_ARCHIEVE => tables.GetArchievetaskCfg(id) is { } row ? (row.icon, row.icontype) : null,
            TASK_KIND.TK_DAILY => tables.GetDailytaskCfg(id) is { } row ? (row.icon, row.icontype) : null,
            TASK_KIND.TK_ZHENGBA => tables.GetZhengbataskCfg(id) is { } row ? (row.icon, row.icontype) : null,
            _ => null,
        };
        if (look is not var (icon, type)) return;
        main.SpriteName = second.SpriteName = icon;
        main.Object.Active = type == 0;
        second.Object.Active = type == 1;
    }
}
