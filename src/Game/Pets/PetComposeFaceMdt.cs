using static Bannerhall.Game.UIModelDisplayType;

namespace Bannerhall.Game;

/// <summary>A new pet: light, then the animal, its name and its first talent.</summary>
[Screen(PanelID.PetComposeFace, Field = "petComposeMdt")]
public sealed partial class PetComposeFaceMdt : MediatorBase<PetComposeUIPanel>
{
    const int Sound = 238;
    const float LightSeconds = 4;

    /// <summary>One of the kind that has come.</summary>
    PetUnit pet = null!;
    TweenScale _tweenScale = null!;
    bool isModelLoadEnd, isParticlePlayeEnd;

    public void SetDate(PetUnit unit) => pet = unit;
    public void SetDate(JSCPetsCfg cfg) => pet = new PetUnit("", (uint)cfg.id);

    public override void OnInit()
    {
        view.Button_close_go.OnTap(OnOkPanel);
        _tweenScale = view.Fbx_pet_fbx.Get<TweenScale>()!;
    }

    public override void OnOpen()
    {
        ZAD.SoundMgr.PlaySound(Sound);
        view.Fbx_pet_fbx.Transform.LocalScale = Vector3.Zero;
        view.Fbx_pet_fbx.Bind(MDT_Pet);
        view.Button_close_go.Active = view.Obj_petInfo_go.Active = false;
        isModelLoadEnd = isParticlePlayeEnd = false;
        view.chouka_ps.Active = true;
        After(LightSeconds, PlayEffectFinish);
        var shown = pet;
        PetModel.Show(shown, shown.OffsetPosCompose, AniType.showidle, () =>
        {
            if (shown != pet || !isOpen && !isOpening) return;
            isModelLoadEnd = true;
            ShowHeroInfo();
        });
        UpdatePanel();
    }

    public override void OnClose()
    {
        view.Fbx_pet_fbx.UnBind();
        _tweenScale.Enabled = false;
    }

    void UpdatePanel()
    {
        PetsData.SetGrade(view.Spriet_petQuality01_sp, view.Sprite_petQuality02_sp, pet.cfg.intel);
        view.labelPetName.Text = pet.Name02;
        var talent = pet.TalentSkillArr is [var first, ..] ? CfgMgr.Instance.GetSkillCfg(first) : null;
        (view.Label_talent_name_txt.Text, view.Label_talent_des_txt.Text) = (talent?.name ?? "", talent?.SkillDes ?? "");
    }

    void PlayEffectFinish()
    {
        isParticlePlayeEnd = true;
        view.chouka_ps.Active = false;
        ShowHeroInfo();
    }

    /// <summary>Runs once both the model is here and the light has faded.</summary>
    void ShowHeroInfo()
    {
        if (!isModelLoadEnd || !isParticlePlayeEnd) return;
        view.Button_close_go.Active = true;
        _tweenScale.Enabled = true;
        _tweenScale.Restart();
        After(_tweenScale.Delay + _tweenScale.Duration, () =>
        {
            PetModel.Play(pet, AniType.Take001);
            view.Obj_petInfo_go.Active = true;
        });
    }

    void OnOkPanel()
    {
        view.Button_close_go.Active = false;
        Screens.ClosePetComposeFace();
    }
}

[Template("UI/PetsUI/PetComposeFace")]
public partial class PetComposeUIPanel : PanelBase
{
    const string Info = "Fbx_pet_fbx/Obj_petInfo_go/";

    [At(Info + "LabelPetName")] public Label labelPetName;
}
