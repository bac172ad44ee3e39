using System.Globalization;

namespace Bannerhall.Game;

// How fast battles run: remembered for each player and each kind of battle.
partial class LevelMgr
{
    const float Normal = 1, Faster = 1.25f, Fastest = 1.5f;

    string SpeedKey => string.Create(CultureInfo.InvariantCulture, $"{Player.ID}GameSpeed_{(int)functionType}");

    public float GameSpeed
    {
        get => checkPointCfg is { isSpeedup: 1 } ? StoredSettings.GetFloat(SpeedKey, Normal) : Normal;
        set => SetGameSpeed(isAddTimeScale: true);      // whatever is given, it goes on to the next
    }

    /// <summary>Goes on to the next speed, or back to the first where the next is still locked.</summary>
    /// <param name="isAddTimeScale">The game runs at it from now on.</param>
    public void SetGameSpeed(bool isAddTimeScale)
    {
        var functions = ZORUR.GameDataMgr.functionData;
        var next = StoredSettings.GetFloat(SpeedKey, Normal) switch
        {
            Faster => functions.IsOpenGameSpeed(2) ? Fastest : Normal,
            Fastest => Normal,
            _ => functions.IsOpenGameSpeed(1) ? Faster : Normal,
        };
        StoredSettings.Set(SpeedKey, next);
        if (isAddTimeScale) ZAD.TimeMgr.AddTimeScale(next, TimeMgr.GAMESPEED);
    }

    /// <summary>The number that players see.</summary>
    public float PaserGameSpeed(float speed) => speed switch { Faster => 2, Fastest => 3, _ => 1 };
}
