namespace Bannerhall.Game;

/// <summary>The icon of a pet.</summary>
[Template("UI/Share/UI_Icon_pet")]
public sealed partial class UI_Icon_pet : UI_Icon
{
    [At("Sprite_icon")]                  Sprite _icon;
    [At("Sprite_quitly")]                Sprite _quatily;
    [At("Sprite_ditu")]                  Sprite _Sprite_quatily_ditu;
    [At("Grid_stars")]                   Grid _grid_stars;
    [At("Level_txt")]                    Label _level;
    [At("Sprite_grade")]                 Sprite _Sprite_grade;
    [At("Sprite_grade/Sprite_grade_SS")] Sprite _Sprite_grade_SS;

    /// <summary>The unique id of the owned pet it shows, when the caller gives it.</summary>
    public string petUiId { get; private set; } = "";

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        _level.Object.Active = _grid_stars.Object.Active = false;
    }

    public override void Initialize(uint petId)
    {
        UID = petId;
        Init();
    }

    /// <summary>Shows a pet of the player.</summary>
    public override void Initialize(string uniqueId)
    {
        if (ZORUR.GameDataMgr.petsData.GetPetUnit(uniqueId) is not { } pet) return;
        petUiId = pet.UiId;
        Initialize((uint)pet.ItemId);
    }

    public void AssinUid(string uniqueId) => petUiId = uniqueId;

    public void Init()
    {
        if (CfgMgr.Instance.GetPetsCfg((int)UID) is not { } row) return;
        _icon.SpriteName = row.icon;
        PetsData.SetGrade(_Sprite_grade, _Sprite_grade_SS, row.intel);
        _quatily.SpriteName = PetsData.GetIconOuterfram(row.quatily);
        _Sprite_quatily_ditu.SpriteName = PetsData.GetIconBasemap(row.quatily);
    }

    public void SetActiveLevel(string text)
    {
        _level.Object.Active = true;
        _level.Text = text;
    }

    public void SetActiveStars(int count) => UnitMarks.Show(_grid_stars, count);

    public void SetColor(Color color)
    {
        foreach (var widget in widgets)
            if (widget is Sprite { Object.Active: true }) widget.Color = color;
    }

    public void SetTipsFace(bool isOn) => SetTips(isOn, TIPS_TYPE.TP_Pet, _icon);

    public override void OnDestroy()
    {
        base.OnDestroy();
        CloseTips();
    }
}
