namespace Bannerhall.Game;

/// <summary>The kinds of floating text. Each is named like its template.</summary>
public enum FLOAT_TEXT_ID
{
    Float_normal = 1,
    Float_equip_streng,
    Float_equip_refine,
    Float_equip_streng_master,
    Float_equip_fast_streng,
    Float_hero_attribute,
    Float_hero_shengji,
    Float_hero_wuhun_shengji,
    Float_teamSkill_lei,
    Float_skill_addAttribute,
    Float_exchange,
    Float_exchange_copper,
    Float_campfight_buybuff,
    Float_heroStar_up,
    Float_heroStar_step,
    Float_heroStar_active,
    Float_pet_upLv,
    Float_pet_upTrain,
    Float_rewards,
    Float_3d_drop_effect,
    Float_fight_tip,
    Float_fight_fuwen,
    Float_black_over,
    Float_Team_Put,
    Float_Fighting_tips,
    Float_skill_uieffect,
}
