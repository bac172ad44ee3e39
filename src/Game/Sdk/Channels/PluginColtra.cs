namespace Bannerhall.Game;

/// <summary>The service sees to the sign-in and to payments by itself; the game never has to ask for them.</summary>
public sealed class PluginColtra() : UsualChannel(loginMethod: null, "userid*nickname*token", "token | userid", proof: null);
