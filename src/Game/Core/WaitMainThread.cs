namespace Bannerhall.Game;

/// <summary>Hands a piece of work from any thread to the main thread, where it runs once.</summary>
public sealed class WaitMainThread(Action? waitCallBack) : IZUpdate
{
    public static void Wait(Action? action) => RunningGame.Current.Post(() => AllUpdate.AddUpdate(new WaitMainThread(action)));

    public void ZUpdate()
    {
        waitCallBack?.Invoke();
        AllUpdate.RemoveUpdate(this);      // not reached when the work fails: it is tried again
    }
}
