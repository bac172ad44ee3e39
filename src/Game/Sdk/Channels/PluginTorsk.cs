namespace Bannerhall.Game;

public sealed class PluginTorsk : PublisherChannel;
