using System.Text.Json.Serialization;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>What a player has done in a stage.</summary>
public sealed class StageRecord
{
    public uint Stars { get; set; }

    /// <summary>The goals met in the best fight, a bit for each.</summary>
    public uint Goals { get; set; }
    public bool IsPassed { get; set; }

    /// <summary>Entries and entries bought back, today.</summary>
    public uint Used { get; set; }
    public uint Bought { get; set; }
}

// Stages, their entries, and the boxes that belong to them.
partial class Player
{
    /// <summary>Every stage that has been open to the player.</summary>
    public Dictionary<uint, StageRecord> Stages { get; set; } = [];

    /// <summary>Entries used today, by the kind of stage.</summary>
    public Dictionary<FunctionType, uint> EntriesOfKind { get; set; } = [];
    public HashSet<uint> OpenedBoxes { get; set; } = [];

    /// <summary>Chapters whose goal was rewarded.</summary>
    public HashSet<uint> ReachedGoals { get; set; } = [];

    /// <summary>The stage being fought; 0 for none.</summary>
    [JsonIgnore] internal uint Fighting { get; set; }

    /// <summary>Signed in while a stage was being fought: the client tells which before it reports the end.</summary>
    [JsonIgnore] internal bool IsBackInBattle { get; set; }

    public StageRecord? StageOf(int id) => Stages.GetValueOrDefault((uint)id);
    public bool HasPassed(int stage) => stage < 1 || StageOf(stage) is { IsPassed: true };

    /// <summary>Everything about the campaign, for a client that has just come.</summary>
    public void ShowCampaign(World world)
    {
        BeginDay(world);      // the sign-in is the one route before which nobody has done it
        OpenStages(world);
        PushStages(Stages.Keys);
        Push(new Push10016 { boxList = [.. OpenedBoxes.Select(static box => new Push10016.SpecialBox { boxID = box, times = 1 })] });
        Push(new Push13702 { index = [.. ReachedGoals] });
        PushDaily();
    }

    /// <summary>Opens the stages whose conditions have been met by now.</summary>
    /// <returns>Those that are new.</returns>
    public List<uint> OpenStages(World world)
    {
        List<uint> opened = [];
        foreach (var row in StageRules.OfTheRoad(world))
        {
            if (Stages.ContainsKey((uint)row.id) || !StageRules.IsOpen(row, this)) continue;
            Stages[(uint)row.id] = new StageRecord();
            opened.Add((uint)row.id);
        }
        return opened;
    }

    public void PushStages(IEnumerable<uint> stages) => Push(new Push10014
    {
        customList = [.. stages.Select(id => (Id: id, Stage: Stages[id])).Select(static known => new Push10014.Custom
        {
            customID = known.Id, num = known.Stage.Used, star = known.Stage.Stars, starStatus = known.Stage.Goals,
            state = (uint)(known.Stage.IsPassed ? CHECK_POINT_STATE.CPS_FINISH : CHECK_POINT_STATE.CPS_LOCK),
        })],
    });

    public void PushDaily() => Push(new Push10020
    {
        customList = [.. StageRules.DailyKinds.Where(StageRules.HasTab)
            .Select(kind => new Push10020.Custom { bigType = (uint)kind, times = EntriesOfKind.GetValueOrDefault(kind) })],
    });
}

static partial class Code
{
    /// <summary>The battle that a client reports is not the one it was let into. It goes home by itself.</summary>
    public const uint OutdatedBattle = 1040;

    public const uint StageIsLocked = 10201;
    public const uint NoEntriesLeft = 10202;
    public const uint NothingToClaim = 10203;
}
