namespace Bannerhall.Game;

/// <summary>The one button over a camera shot: skip it.</summary>
[Template("UI/Combat/CameraShotFace")]
public partial class CameraShotUIPanel : PanelBase;

[Screen(PanelID.CameraShotFace)]
public sealed partial class CameraShotFaceMdt : MediatorBase<CameraShotUIPanel>
{
    public static readonly GameEvent CAMERASHOTJUMP_DONE = new(nameof(CAMERASHOTJUMP_DONE));

    public override void OnInit() => Listener.Of(view.Button_jump_go).Click.Set(OnJumpCameraShot);
    public override void OnOpen() => ShowTitle(false);
    public override void OnClose() => ShowTitle(true);

    static void ShowTitle(bool isShown) => UITileFaceMdt.Shown.Raise(isShown);

    public void OnJumpCameraShot(SceneObject clicked)
    {
        Log.Info("Jump");
        CAMERASHOTJUMP_DONE.Raise();
    }
}

partial class TruvelJsApi
{
    public void OpenCameraShotFace() => Screens.OpenCameraShotFace();
    public void OpenCombatFace() => Screens.OpenCombatFace();
    public void CloseCameraShotFace() => Screens.CloseCameraShotFace();
}
