using System.Collections;

namespace Bannerhall.Game;

/// <summary>Starts the update check once the content server's review sign has come, or after two seconds without it.</summary>
public sealed class ReviewTool : Component
{
    const double Patience = 2;      // seconds

    protected override void OnCreated()
    {
        Object.KeepAcrossScenes = true;
        StartRoutine(Wait());
    }

    IEnumerator Wait()
    {
        using var sign = new Fetch(PathUtil.JUMP_SIGN_URL);
        var until = Object.Game.Clock.Time + Patience;
        while (!sign.IsDone && Object.Game.Clock.Time < until) yield return null;
        if (sign.IsDone) LoadingBoardMgr.Instance.ActiveBoard(true);
        ABCheckUpdate.Instance.Start();
        Object.Destroy();
    }
}

/// <summary>A panel with a text and a download button.</summary>
public sealed class NewVersionMgr
{
    static readonly PerGame<NewVersionMgr> current = new(static () => new NewVersionMgr());

    readonly Label labelText;

    public static NewVersionMgr GetInstance() => current.Value;

    NewVersionMgr()
    {
        var panel = AssetMgr.LoadResource<SceneObject>("NewVersionPanel")!.Instantiate(ZAD.GlobalGOMgr.uiparent);
        panel.Name = "NewVersionPanel";
        panel.Active = true;
        labelText = panel.FindDeep("labelText")!.Get<Label>()!;
        Listener.Of(panel.FindDeep("buttonDownload")!).Click.Set(static _ => LoadingBoardMgr.Instance.SetDescri("下载中..."));
    }

    public void Show(string text) => labelText.Text = text;
}

/// <summary>The bar of an update, wherever a template carries one.</summary>
[Template("UI/BuiltIn/Panel_update")]
public partial class UpdatePanel : PanelBase, IWidgetHolder
{
    [At("ProgressBar_sdr/Thumb/Thumb")] public Sprite Thumb_sp;
}
