namespace Bannerhall.Game;

/// <summary>
/// Base of the screens that have a battle report its end. The answer brings what was won, so their buttons wait for it: who left before would never read it.
/// </summary>
public abstract class ResultMdt<T> : MediatorBase<T> where T : PanelBase, new()
{
    /// <summary>The server has not heard of the battle's end yet.</summary>
    protected bool IsReqCheckFinish;

    /// <summary>All that lead away from here.</summary>
    protected abstract SceneObject[] Buttons { get; }

    protected virtual float ButtonsComeAfter => 3;

    /// <summary>Only the buttons lead away: who closed it otherwise would stand on a field without anybody.</summary>
    public override void OnFullMaskClose(SceneObject mask) { }

    /// <summary>Reports the end, once. Whoever calls it in OnOpen calls <see cref="ShowButtons"/> with the answer.</summary>
    protected bool Report()
    {
        if (!IsReqCheckFinish) return false;
        IsReqCheckFinish = false;
        ResultReveal.HoldButtons(Buttons);
        While(open: MsgLevel.NothingWon, ShowButtons);
        GameMgr.REQCHECKFINISH.Raise(GameMgr.instance.Alive()?.finishPanelType);
        return true;
    }

    protected void ShowButtons() => ResultReveal.ShowButtons(Buttons, ButtonsComeAfter);
}
