namespace Bannerhall.Engine.Window;

public sealed class NoWindowException() : Exception("No window could be opened. Is there a display? On Linux it takes X11, or Xwayland.");
