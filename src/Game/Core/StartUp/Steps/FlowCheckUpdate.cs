/*
 * Follows an update check to its end: Activate subscribes to the check's closing event and starts
 * it, FlowUpdate copies the progress of the current stage to the board, and OnChecked, run by that
 * event, completes the step and stores the version.
 */
namespace Bannerhall.Game;

/// <summary>Brings the client up to date.</summary>
public sealed class FlowCheckUpdate : FlowBase
{
    public override void Activate()
    {
        base.Activate();
        ZEventCenter.AddEventListener(UpdateCheck.FLOW_CHECK_UPDATE, OnChecked);      // first: the check may end inside its start
        StartUpBoard.Instance.SetDescri("正在检查更新...");
        StartUpBoard.Instance.Show();
        UpdateCheck.Instance.Start();
    }

    public override void FlowUpdate(float duringTime)
    {
        base.FlowUpdate(duringTime);
        var (check, board) = (UpdateCheck.Instance, StartUpBoard.Instance);
        // The first unfinished stage decides what the bar shows. StartDown is called on each
        // update until isStartDown turns true.
        if (!check.isPkged) board.SetPercent(check.PkgProgress);
        else if (!check.isVerifyed) board.SetPercent(check.VerifyProgress);
        else if (!check.isStartDown) check.StartDown();
        else if (!check.IsDownSuccess) board.SetPercent(check.Progress, check.ProgressMsg);
        else board.SetPercent(check.WriteProgress);
    }

    void OnChecked()
    {
        ZEventCenter.RemoveEventListener(UpdateCheck.FLOW_CHECK_UPDATE, OnChecked);
        isComplete = true;
        StartUpBoard.Instance.SetVer(UpdateCheck.Instance.Version);
        StoredSettings.Set("CurrentVersion", UpdateCheck.Instance.Version);
    }
}
