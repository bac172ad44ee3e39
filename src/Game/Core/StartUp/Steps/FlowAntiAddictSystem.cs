/*
 * Holds start-up on the advisory: Activate notes the time and puts the advisory on the board, and
 * FlowUpdate works out its opacity from the time passed since, completing the step one update
 * after the fade has reached zero.
 */
namespace Bannerhall.Game;

/// <summary>Shows the health advisory: three seconds in full, one second fading.</summary>
public sealed class FlowAntiAddictSystem : FlowBase
{
    const float FullSeconds = 3;

    float time;
    float alpha;
    bool isAlphaCom;

    public bool isShow { get; private set; }

    public override void Activate()
    {
        base.Activate();
        time = Now;
        alpha = 1;
        isAlphaCom = false;
        isShow = true;
        StartUpBoard.Instance.ShowAAS();
    }

    public override void FlowUpdate(float duringTime)
    {
        base.FlowUpdate(duringTime);
        if (isAlphaCom)
        {
            isComplete = true;
            return;
        }
        var shown = duringTime - time;
        if (shown <= FullSeconds) return;
        // 3.25 seconds after activation this gives 0.75; from 4 seconds on the clamp holds it at
        // 0.
        alpha = Math.Clamp(1 - (shown - FullSeconds), 0, 1);
        StartUpBoard.Instance.SetAASAlpha(alpha);
        if (alpha > 0) return;
        isAlphaCom = true;
        isShow = false;
        StartUpBoard.Instance.ShowAASEnd();
    }
}
