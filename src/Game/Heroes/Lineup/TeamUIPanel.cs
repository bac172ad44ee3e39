namespace Bannerhall.Game;

[Template("UI/Team/TeamFace")]
public partial class TeamUIPanel : PanelBase
{
    // The hero.
    [At] public UIFBXDisplaySprite Hero3D_fbx;
    [At] public Label HeroName_txt, country_txt, LabelNation, armyOfficial_txt, CaptainSkill_txt;
    [At] public Grid Grid_go;
    [At] public Sprite Sprite_county_sp, Sprite_hero_tip_sp, SpriteElement_sp, Sprite_attackType_sp, armyOfficial_sp, captain1_sp;
    [At] public Sprite captain_sp;

    // His divine weapon, with a light behind it by its quality.
    [At] public Sprite GodEquipBG_sp;
    [At] public Sprite GodEquip_sp;
    [At] public Label GodEquipName_txt;
    [At] public SceneObject GodEquipRedHint_go, GodEquipLan_go, GodEquipZi_go, GodEquipCheng_go, GodEquipShancheng_go, NoGodEquip_sp;

    // The pet that follows him.
    [At] public UIFBXDisplaySprite Fbx_pet_fbx;
    [At] public SceneObject Button_wearPet_go, IconWidget, Obj_petSlot_redPoint_go;

    // What can be done with him.
    [At] public SceneObject Sprite_Bg_bottom_go;
    [At] public Sprite Button_teamSelect_sp, Button_RiseUP_sp, Button_Intensify_sp;
    [At] public Label teamSelect_txt, RiseUP_txt, Intensify_txt;

    // His attributes, in short and in full.
    [At] public Panel Panel_Info_pn;
    [At] public SceneObject Obj_att_offset_go, noFate_txt, Grid_spe_att_go;
    [At] public Label zhanli_txt, ATK_txt, HP_txt, DEF_txt, RES_txt, ATK_growUp_txt, HP_growUp_txt, DEF_growUp_txt, RES_growUp_txt;
    [At] public Label ATK_de_txt, HP_de_txt, DEF_de_txt, RES_de_txt, HitRate_txt, CRI_txt, Wreck_txt, Eva_txt, Toughness_txt, Parry_txt;
    [At] public Label crit_hurt_txt, DamagesAdd_txt, Damagesreduce_txt, DamagesReal_txt, firm_txt, pure_txt, stubborn_txt;
    [At] public Sprite Sprite_zizhi1_sp, Sprite_zizhi2_sp, yuanfenBG_sp, Button_Details_sp, Button_close_sp;
    [At] public Grid YuanFen_go;

    // His gear.
    [At] public Grid Obj_Equipment_go;
    [At] public SceneObject OneKey_go, HeroWearPosItem, Notify_onceStrengthen_ny, Notify_huanzhuang_ny;
    [At] public Sprite Button_strengthen_sp, Button_reloading_sp;
    [At] public Toggle equip_tog, defenseSoul_tog;

    // Each tab's point shows while the other tab is chosen, and is named after that one.
    [At] public SceneObject defSoulTogRed_sp;
    [At] public SceneObject equipTogRed_sp;

    // His defense souls.
    [At] public SceneObject defenseSoul_go;
    [At] public Grid defenseSoul_grid;
    [At] public Label suitTip_txt;
    [At] public SceneObject defenseSoul_reloading_sp, Notify_defenseSoul_reloading_point, defenseSoul_pack_sp, DefSoulPutItem;

    // The places of the line-up.
    [At] public Panel Panel_heroList_pn;
    [At("Obj_heroInfo_go/name_sp")] public Sprite name_sp;
    [At] public SceneObject story_sp;
    [At] public Sprite tips_sp;
    [At] public SceneObject iconBGPit_go, TeamUIHeroIcon;
}
