namespace Bannerhall.Game;

/// <summary>The tab of an activity.</summary>
[Template(NAME)]
public sealed partial class ActivityToggleItem : ItemBase
{
    public const string NAME = "UI/HuoDongUI/ActivityToggleItem";
    const int Chosen = 34, Other = 32;

    public ActivityUnit? unit;
    Toggle toggle;

    static ActivityData Activities => ZORUR.GameDataMgr.activityData;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        toggle = viewGO.Get<Toggle>()!;
    }

    /// <param name="chosen">Called after a tap, when the activity has been chosen.</param>
    public void Init(ActivityUnit shown, Action chosen)
    {
        unit = shown;
        mTransform!.Object.OnTap(() =>
        {
            OnClickToggle();
            chosen();
        });
        Tips_sp.SpriteName = shown.toggleIconName;
        var isChosen = Activities.curSeleteType == shown.activityType;
        toggle.SetQuietly(isChosen);
        (font_txt.Text, font_txt.FontSize) = (shown.name, isChosen ? Chosen : Other);
        redHint_go.Active = shown.isRedPoint;
        new_sp.Object.Active = shown.isNewTips == 1;
    }

    /// <summary>Chooses its activity; the screen that owns the row shows it then.</summary>
    public void OnClickToggle()
    {
        if (unit == null) return;
        Activities.curSeleteType = unit.activityType;
        new_sp.Object.Active = false;
        Activities.SetNewTips(unit.activityType);
    }
}
