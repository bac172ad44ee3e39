namespace Bannerhall.Game.Tests;

/// <summary>The main city of a player who is no newcomer.</summary>
public abstract class CityTest : ScreenTest
{
    protected CityTest()
    {
        Mirror.Level = 26;
        At(9, 0, 0);
        Mirror.CreateRoleTime = (uint)ZAD.TimeMgr.serverTime - 20 * 86400;      // no newcomer
    }

    protected static MainFaceMdt City => ZORUR.FaceCenter.mainFaceMdt!;

    protected void Open()
    {
        ZORUR.FaceCenter.OpenMainFace();
        Until(() => ZORUR.FaceCenter.mainFaceMdt is { isOpen: true });
        game.StepFor(1.5);      // the buttons have come in
    }

    /// <summary>Sets the server's clock to a time of day, as its players read it.</summary>
    protected static void At(int hour, int minute, int second) =>
        ZAD.TimeMgr.SetServerTime(new DateTimeOffset(2026, 3, 2, hour, minute, second, TimeSpan.FromHours(8)).ToUnixTimeSeconds());

    protected static UISysFuncData Slot(FunctionEntranceType name) => City.GetFunctionObject(name, 0, 0)!;

    /// <summary>Taps what has to be there already, and lets the city's rows move.</summary>
    protected void TapNow(string path)
    {
        Assert.Null(hand.Tap(path));
        game.StepFor(0.6);
    }
}
