namespace Bannerhall.Game;

/// <summary>The groups of buttons in the main city.</summary>
public enum UIGroupType { none, right_up_1, right_up_2, right_down, left_up, left_down }
