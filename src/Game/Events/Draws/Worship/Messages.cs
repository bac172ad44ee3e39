namespace Bannerhall.Game;

/// <summary>Worships the god of wealth.</summary>
public sealed class Request13301 : Message { public uint activityID; }
public sealed class Response13301 : Message;

/// <summary>Worships so far and the gold they gave.</summary>
public sealed class Push13302 : Message { public uint activityID, times, totalGold; }
