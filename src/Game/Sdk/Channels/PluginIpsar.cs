namespace Bannerhall.Game;

public sealed class PluginIpsar : PublisherChannel;
