namespace Bannerhall.Game;

/// <summary>A task of an activity.</summary>
public sealed class EventRecord { public uint eventID, missionID, state; }
