namespace Bannerhall.Game;

// The divine weapon of the chosen hero.
partial class TeamFaceMdt
{
    const int NoWeapon = 40735;

    static readonly Color locked = new(0, 1, 1);      // drawn in grey

    void UpdateHeroGodEquip(HeroUnit hero)
    {
        var isOffered = CfgMgr.Instance.GetFunctionCfg(Function.DivineWeapons)?.isClose != 1;
        view.NoGodEquip_sp.Object.Active = isOffered && hero.godEquipUnit == null;
        view.GodEquipBG_sp.Object.Active = isOffered && hero.godEquipUnit != null;
        if (!isOffered || hero.godEquipUnit is not { } weapon) return;
        view.GodEquip_sp.SpriteName = weapon.awakenCurCfg?.equip_icon ?? "";
        view.GodEquipName_txt.Text = weapon.name;
        UpdateWeaponHint();
        SceneObject[] lights = [view.GodEquipLan_go, view.GodEquipZi_go, view.GodEquipCheng_go, view.GodEquipShancheng_go];
        var light = weapon.awakenLv > 0 ? CfgMgr.Instance.GetHeavenWeaponQualityCfg(weapon.cfg.level)?.effect : null;
        for (var i = 0; i < lights.Length; i++) lights[i].Active = i == light;
        view.GodEquipBG_sp.Color = view.GodEquip_sp.Color = IsOpen(Function.DivineWeapons) ? Color.White : locked;
    }

    void UpdateWeaponHint() => view.GodEquipRedHint_go.Active = IsOwn && _curHero is { } hero && HeroData.CanGrowWeapon(hero);

    void OnClickGodEquip()
    {
        if (!IsOwn || !IsOpen(Function.DivineWeapons, isTip: true) || _curHero?.godEquipUnit is not { } weapon) return;
        ZORUR.GameDataMgr.godEquipData.curGodEquipID = weapon.id;
        Screens.OpenGodEquipFace(GodEquipFaceMdt.GodEquipFaceToggle.Info);
    }
}
