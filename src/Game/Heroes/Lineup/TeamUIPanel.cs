namespace Bannerhall.Game;

[Template("UI/Team/TeamFace")]
public partial class TeamUIPanel : PanelBase
{
    // The hero.
    [At] public UIFBXDisplaySprite Hero3D_fbx;
    [At] public Label HeroName_txt;
    [At] public Grid Grid_go;
    [At] public Sprite Sprite_county_sp;
    [At] public Label country_txt;
    [At] public Label LabelNation;
    [At] public Sprite Sprite_hero_tip_sp;
    [At] public Sprite SpriteElement_sp;
    [At] public Sprite Sprite_attackType_sp;
    [At] public Sprite armyOfficial_sp;
    [At] public Label armyOfficial_txt;
    [At] public Sprite captain1_sp;
    [At] public Sprite captain_sp;
    [At] public Label CaptainSkill_txt;

    // His divine weapon, with a light behind it by its quality.
    [At] public Sprite GodEquipBG_sp;
    [At] public Sprite GodEquip_sp;
    [At] public Label GodEquipName_txt;
    [At] public SceneObject GodEquipRedHint_go;
    [At] public SceneObject GodEquipLan_go;
    [At] public SceneObject GodEquipZi_go;
    [At] public SceneObject GodEquipCheng_go;
    [At] public SceneObject GodEquipShancheng_go;
    [At] public SceneObject NoGodEquip_sp;

    // The pet that follows him.
    [At] public UIFBXDisplaySprite Fbx_pet_fbx;
    [At] public SceneObject Button_wearPet_go;
    [At("Obj_heroInfo_go/Button_wearPet_go/IconWidget")] public SceneObject IconWidget;
    [At] public SceneObject Obj_petSlot_redPoint_go;

    // What can be done with him.
    [At] public SceneObject Sprite_Bg_bottom_go;
    [At] public Sprite Button_teamSelect_sp;
    [At] public Label teamSelect_txt;
    [At] public Sprite Button_RiseUP_sp;
    [At] public Label RiseUP_txt;
    [At] public Sprite Button_Intensify_sp;
    [At] public Label Intensify_txt;

    // His attributes, in short and in full.
    [At] public Panel Panel_Info_pn;
    [At] public SceneObject Obj_att_offset_go;
    [At] public Label zhanli_txt;
    [At] public Sprite Sprite_zizhi1_sp;
    [At] public Sprite Sprite_zizhi2_sp;
    [At] public Label ATK_txt;
    [At] public Label HP_txt;
    [At] public Label DEF_txt;
    [At] public Label RES_txt;
    [At] public Sprite yuanfenBG_sp;
    [At] public Grid YuanFen_go;
    [At] public SceneObject noFate_txt;
    [At] public Sprite Button_Details_sp;
    [At] public Label ATK_growUp_txt;
    [At] public Label HP_growUp_txt;
    [At] public Label DEF_growUp_txt;
    [At] public Label RES_growUp_txt;
    [At] public Label ATK_de_txt;
    [At] public Label HP_de_txt;
    [At] public Label DEF_de_txt;
    [At] public Label RES_de_txt;
    [At] public Label HitRate_txt;
    [At] public Label CRI_txt;
    [At] public Label Wreck_txt;
    [At] public Label Eva_txt;
    [At] public Label Toughness_txt;
    [At] public Label Parry_txt;
    [At] public Label crit_hurt_txt;
    [At] public Label DamagesAdd_txt;
    [At] public Label Damagesreduce_txt;
    [At] public Label DamagesReal_txt;
    [At] public Label firm_txt;
    [At] public Label pure_txt;
    [At] public Label stubborn_txt;
    [At] public SceneObject Grid_spe_att_go;
    [At] public Sprite Button_close_sp;

    // His gear.
    [At] public Grid Obj_Equipment_go;
    [At] public SceneObject OneKey_go;
    [At] public Sprite Button_strengthen_sp;
    [At] public Sprite Button_reloading_sp;
    [At] public SceneObject HeroWearPosItem;
    [At] public Toggle equip_tog;
    [At] public Toggle defenseSoul_tog;
    [At] public SceneObject Notify_onceStrengthen_ny;
    [At] public SceneObject Notify_huanzhuang_ny;

    // Each tab's point shows while the other tab is chosen, and is named after that one.
    [At] public SceneObject defSoulTogRed_sp;
    [At] public SceneObject equipTogRed_sp;

    // His defense souls.
    [At] public SceneObject defenseSoul_go;
    [At] public Grid defenseSoul_grid;
    [At] public Label suitTip_txt;
    [At] public SceneObject defenseSoul_reloading_sp;
    [At] public SceneObject Notify_defenseSoul_reloading_point;
    [At] public SceneObject defenseSoul_pack_sp;
    [At] public SceneObject DefSoulPutItem;

    // The places of the line-up.
    [At] public Panel Panel_heroList_pn;
    [At] public Sprite tips_sp;
    [At] public SceneObject iconBGPit_go;
    [At] public SceneObject TeamUIHeroIcon;
}
