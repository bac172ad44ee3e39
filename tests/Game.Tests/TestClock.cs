using System.Diagnostics;
using System.Runtime.CompilerServices;
using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>
/// Steps a game until something has come about. What only game time brings comes as fast as it can be computed. While the
/// game waits for the world outside (a server's answer, a download, a worker), its clock goes no faster than the machine's:
/// otherwise its patience, which is counted in game time, would end before a busy machine has answered.
/// </summary>
static class TestClock
{
    const double Frame = 1 / 30.0;
    const double TwoMinutes = 120;      // for machines that do much else

    /// <summary>
    /// For a server that always begins on the same Tuesday at seven in the morning, whenever the tests run: nothing starts, ends or is announced by
    /// the clock, and the days that tests choose lie as far from its opening as ever.
    /// </summary>
    public static readonly TimeSpan ToQuietHour = new DateTimeOffset(2026, 12, 29, 7, 0, 0, TimeSpan.FromHours(8)) - DateTimeOffset.UtcNow;

    /// <param name="patience">Real seconds.</param>
    /// <returns>False when it did not come about in that time.</returns>
    public static bool Reach(this RunningGame game, Func<bool> condition, double patience = TwoMinutes)
    {
        var clock = Stopwatch.StartNew();
        for (var last = 0.0; !condition();)
        {
            if (clock.Elapsed.TotalSeconds > patience) return false;
            var isWaiting = game.IsWaiting();
            if (isWaiting) Thread.Sleep(1);
            var now = clock.Elapsed.TotalSeconds;
            game.Step(isWaiting ? Math.Min(now - last, Frame) : Frame);
            last = now;
        }
        return true;
    }

    /// <summary>Taps and waits until the finger is up. Null when the tap has arrived; a late answer may open a screen under the finger.</summary>
    public static string? Tap(this RunningGame game, UiHand hand, string path)
    {
        var lost = UiCamera.Current!.LostTaps;
        if (hand.Tap(path) is { } problem) return problem;
        while (game.Input.Touches.Count > 0) game.Step(Frame);
        return UiCamera.Current.Alive() is { } camera && camera.LostTaps != lost ? $"Something came between \"{path}\" and the finger." : null;
    }

    /// <summary>A machine that does much else may leave a service no turn for the ten seconds that players wait for it.</summary>
    [ModuleInitializer]
    internal static void AwaitServices()
    {
        WebPost.Patience = WebListener.Patience = TimeSpan.FromSeconds(TwoMinutes);
        PomeloClient.Patience = Session.Patience = (int)(TwoMinutes * 1000);
        if (int.TryParse(Environment.GetEnvironmentVariable("BANNERHALL_LAG"), out var milliseconds)) PomeloClient.Lag = milliseconds;
    }

    /// <summary>
    /// For those who run far ahead of the machine's clock: the half minute after which a client gives its server up can be
    /// over in a second, in which a busy machine has not let the server answer.
    /// </summary>
    public static void AwaitServersForever()
    {
        Set();
        ZEventCenter.AddEventListener(SceneMgr.SCENE_START_LOAD, static () => Set(), isInsert: true);      // last: each scene reads the tables anew

        static void Set() => CfgMgr.Instance.GetAllConfigCfg((int)Config.spinner_timeout)!.int_value = int.MaxValue;
    }

    /// <summary>Whether something is on its way from outside.</summary>
    public static bool IsWaiting(this RunningGame game) =>
        game.HasErrands || Client.instance.IsReaching || JsClient.instance.eventMgr.Unanswered > 0 && !Client.instance.HasNews;
}
