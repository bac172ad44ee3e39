using System.Globalization;

namespace Bannerhall.Game;

/// <summary>A chest that the day's activeness opens.</summary>
[Template("UI/Tasks/TaskFace", "Obj_DailyTask_go/Obj_dailyBox/Obj_DailyBox_go/DailyBox")]
public sealed partial class DailyBoxItem : PanelBase
{
    [At("baoxiangps/ui_renwu_baoxiang")] SceneObject PS_Box;
    [At] SceneObject DailyBoxHint;

    JSCDailytreasureCfg? cfg;
    RewardBoxUnit? boxUnit;

    bool IsReached => Player.Activeness >= (long)cfg!.activeness;

    public override void OnAwake(SceneObject viewGO)
    {
        WidgetBinder.Bind(this, viewGO);
        mTransform = viewGO.Transform;
        Sprite_Box.OnTap(OpenBox);
    }

    public void Init(int id)
    {
        cfg = CfgMgr.Instance.GetDailytreasureCfg(id);
        boxUnit = cfg == null ? null : ZORUR.GameDataMgr.boxRewardData.GetRewardBoxUnit((uint)cfg.treasureID);
        if (cfg == null || boxUnit == null) return;
        Lable_BoxInfo.Text = cfg.activeness.ToString(CultureInfo.InvariantCulture);
        var isOpened = boxUnit.count != 0;
        var isWaiting = IsReached && !isOpened;
        PS_Box.Active = DailyBoxHint.Active = isWaiting;
        Sprite_Box.Alpha = isWaiting ? 1 / 255f : 1;      // the effect stands for the chest, which still takes the tap
        Sprite_Box.SpriteName = isOpened ? "baoxiang_dakai" : "baoxiang_guanbi";
    }

    void OpenBox()
    {
        if (cfg == null || boxUnit is not { count: 0 }) return;
        if (!IsReached)
        {
            Screens.OpenBoxRewardsFace(boxUnit.id, $"{Text(Texts.Activeness)}{Player.Activeness}/{cfg.activeness}", 0, 0, false);
            return;
        }
        MsgTask.Instance.ReqOpenBox((uint)cfg.id);
    }
}
