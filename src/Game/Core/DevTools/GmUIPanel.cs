namespace Bannerhall.Game;

/// <summary>The developer console: a command line under what was typed before.</summary>
[Template("UI/Core/GM")]
public partial class GmUIPanel : PanelBase;
