namespace Bannerhall.Game;

public sealed class PluginBelvik() : PublisherChannel("token | configId= userid");
