using static Bannerhall.Game.UIModelDisplayType;

namespace Bannerhall.Game;

/// <summary>A pet has a new star, and perhaps a special attribute with it.</summary>
[Screen(PanelID.PetUpStarFace, "PetUpstarWindowFace", Field = "petUpstarWindowMdt")]
public sealed partial class PetUpStarWindow : MediatorBase<PetUpStarWindowPanel>
{
    const float SkillLight = 1.18f, TapsRest = 1.5f;

    static readonly Vector3 FBX_POS_SMALL = new(-560, 200, 0), FBX_POS_BIG = new(-560, 60, 0);

    InstanceIconItem before = null!, after = null!;
    PetUnit petUt = null!;

    public void SetData(PetUnit pet) => petUt = pet;

    public override void OnInit()
    {
        before = new InstanceIconItem(view.Insicon01_inicon, IconType.Icon_pet);
        after = new InstanceIconItem(view.Insicon02_inicon, IconType.Icon_pet);
    }

    public override void OnOpen()
    {
        view.FBXDisplay_fbx.Bind(MDT_Pet);
        foreach (var tween in view.mTransform!.Object.GetAllBelow<Tween>(includeInactive: true)) tween.Restart();
        LightAfter(view.Sprite_font_sp.Get<Tween>(), view.Effect_go);
        LightAfter(view.Insicon02_inicon.Get<Tween>(), view.Effect_head_go);
        view.Effect_skill_go.Active = false;
        After(SkillLight, () => Light(view.Effect_skill_go));
        UpdatePanel();
        view.SpriteBG_sp.SetTouchable(true);      // a hasty tap doesn't close it at once
        After(TapsRest, () => view.SpriteBG_sp.SetTouchable(false));
    }

    /// <summary>The growth screen below shows the same model.</summary>
    public override void OnClose()
    {
        PetModel.Place(petUt, petUt.OffsetPos, petUt.OffsetRat, petUt.cfg.scale);
        PetModel.Play(petUt, AniType.showidle);
        view.FBXDisplay_fbx.UnBind();
    }

    void UpdatePanel()
    {
        PetModel.Show(petUt, petUt.OffsetPosStar, AniType.Take001);
        before.SetIconType((uint)petUt.ItemId);
        after.SetIconType((uint)petUt.ItemId);
        UnitMarks.Show(view.Grid_star_01_grd, (int)petUt.StarLv - 1);
        UnitMarks.Show(view.Grid_star_02_grd, (int)petUt.StarLv);

        var (old, now) = (Values(petUt.StarLv - 1), Values(petUt.StarLv));
        for (var i = 0; i < now.Length; i++)
        {
            view.Obj_att_key_list[i].Text = Text(Texts.PetAttributes + i) + ":";
            (view.Obj_att_beforValue_list[i].Text, view.Obj_att_backValue_list[i].Text, view.Obj_att_add_value_list[i].Text) = ($"{old[i]}",
                $"{now[i]}", $"{now[i] - old[i]}");
        }

        var special = CfgMgr.Instance.GetPetSpecailAttCfg(Row(petUt.StarLv)?.lock_specail_att ?? 0);
        view.Obj_open_skill_go.Active = special != null;
        view.Label_skill_name_txt.Text = $"【{special?.name}】";
        view.FBXDisplay_fbx.Transform.LocalPosition = special != null ? FBX_POS_BIG : FBX_POS_SMALL;
    }

    JSCPetUpStarCfg? Row(uint star) => CfgMgr.Instance.GetPetUpStarCfg(petUt.GetStarUpCfgId(star));
    int[] Values(uint star) => Row(star) is { } row ? [row.attack, row.hp, row.def_phy, row.def_mag] : [0, 0, 0, 0];

    static void LightAfter(Tween? tween, SceneObject effect)
    {
        effect.Active = false;
        tween?.Finished.Set(() => Light(effect));
    }

    static void Light(SceneObject effect)
    {
        effect.Active = true;
        effect.Burst();
    }
}

[Template("UI/PetsUI/PetUpStarFace")]
public partial class PetUpStarWindowPanel : PanelBase
{
    [At] public List<Label> Obj_att_key_list, Obj_att_beforValue_list, Obj_att_backValue_list, Obj_att_add_value_list;
}
