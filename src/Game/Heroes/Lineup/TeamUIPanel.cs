namespace Bannerhall.Game;

[Template("UI/Team/TeamFace")]
public partial class TeamUIPanel : PanelBase
{
    // The hero.

    // His divine weapon, with a light behind it by its quality.

    // The pet that follows him.

    // What can be done with him.

    // His attributes, in short and in full.

    // His gear.

    // Each tab's point shows while the other tab is chosen, and is named after that one.

    // His defense souls.

    // The places of the line-up.
}
