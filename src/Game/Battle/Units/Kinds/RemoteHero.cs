namespace Bannerhall.Game;

/// <summary>A hero that fights from afar.</summary>
public sealed class RemoteHero : Hero;
