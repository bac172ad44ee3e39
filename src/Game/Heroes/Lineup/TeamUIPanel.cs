namespace Bannerhall.Game;

[Template("UI/Team/TeamFace")]
public partial class TeamUIPanel : PanelBase
{
    // The hero.

    // His divine weapon, with a light behind it by its quality.
    [At] public SceneObject NoGodEquip_sp;

    // The pet that follows him.

    // What can be done with him.

    // His attributes, in short and in full.
    [At] public SceneObject noFate_txt;

    // His gear.
    [At] public SceneObject HeroWearPosItem, Notify_onceStrengthen_ny, Notify_huanzhuang_ny;

    // Each tab's point shows while the other tab is chosen, and is named after that one.
    [At] public SceneObject defSoulTogRed_sp;
    [At] public SceneObject equipTogRed_sp;

    // His defense souls.
    [At] public SceneObject defenseSoul_reloading_sp, Notify_defenseSoul_reloading_point, defenseSoul_pack_sp, DefSoulPutItem;

    // The places of the line-up.
    [At] public SceneObject story_sp;
    [At] public SceneObject TeamUIHeroIcon;
}
