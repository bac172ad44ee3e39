namespace Bannerhall.Game;

/// <summary>What there is to know of a pet: attributes, story, talents, special attributes and the heroes whom it is fond of.</summary>
public abstract class PetInforPage<T> : TogContentMediatorBase<T> where T : Pet_chip_infor_togPanel, new()
{
    const int Health = 5411, Body = 5412, Mind = 5413, Fate = 5425, FateGain = 5426;
    const int Gap = 26, Title = 64;

    readonly List<UISpeAttItem> speAttItemList = [];

    public override void CloseItem()
    {
        base.CloseItem();
        ItemBase.ClearItemBase(speAttItemList);
    }

    /// <param name="isOwned">A kind that the player looks at wakes nothing and follows nobody.</param>
    protected void Show(PetUnit pet, bool isOwned)
    {
        view!.Label_attL_key_txt.Text = $"{Text(Texts.PetAttributes)}:\n{Text(Health)}:";
        view.Label_attR_key_txt.Text = $"{Text(Body)}:\n{Text(Mind)}:";
        view.Label_attL_value_txt.Text = $"{pet.Attack}\n{pet.Hp}";
        view.Label_attR_value_txt.Text = $"{pet.Def_phy}\n{pet.Def_mag}";
        view.Label_jianjie_txt.Text = pet.cfg.des;
        view.Label_talent_txt.Text = string.Join('\n',
            pet.TalentSkillArr.Select(static id => CfgMgr.Instance.GetSkillCfg(id)).OfType<JSCSkillCfg>()
            .Select(static skill => $"【{skill.name}】:{skill.SkillDes}"));
        ShowSpecial(pet, isOwned);
        ShowFate(pet);
        Stack();
    }

    void ShowSpecial(PetUnit pet, bool isOwned)
    {
        ItemBase.ClearItemBase(speAttItemList);
        var rows = pet.SpecailAttArr.Select(static id => CfgMgr.Instance.GetPetSpecailAttCfg(id)).OfType<JSCPetSpecailAttCfg>();
        ItemBase.Fill(speAttItemList, view!.Grid_speAtt_grd, view.Obj_speAtt_item_go, rows, (item, row) =>
        {
            if (isOwned) item.UpdateItem(pet, row);
            else item.UpdateItem(pet.cfg, row);
        });
    }

    /// <summary>One of its heroes is enough.</summary>
    void ShowFate(PetUnit pet)
    {
        var isWithFriend = pet.WithEageArr.Contains((int)pet.FollowHeroId);
        var friends = string.Join('、', pet.WithEageArr.Select(id => Bright(CfgMgr.Instance.GetHerosCfg(id)?.name ?? "", id == pet.FollowHeroId)));
        var gain = $"\n{Text(FateGain)}{JSUtil.GetAttributeName(pet.cfg.with_eage_att)} +{JSUtil.GetPercentValue(pet.cfg.with_eage_number, 100, 2)}%";
        view!.Label_fate_txt.Text = JSUtil.GetGrayTxt(Text(Fate)) + friends + Bright(gain, isWithFriend);

        static string Bright(string text, bool isOn) => isOn ? JSUtil.GetGreenTxt(text) : JSUtil.GetGrayTxt(text);
    }

    /// <summary>Sections follow each other, as long as each of them is.</summary>
    void Stack()
    {
        var y = view!.Obj_jianjie_go.Transform.LocalPosition.Y;
        foreach (var (section, height) in new[]
        {
            (view.Obj_jianjie_go, view.Label_jianjie_txt.PrintedSize.Y), (view.Obj_talent_go, view.Label_talent_txt.PrintedSize.Y),
            (view.Obj_speAtt_go, speAttItemList.Count * view.Grid_speAtt_grd.CellHeight), (view.Obj_fate_go, view.Label_fate_txt.PrintedSize.Y),
        })
        {
            section.Transform.LocalPosition = section.Transform.LocalPosition with { Y = y };
            y -= Title + height + Gap;
        }
        view.Panel_list_pn.Get<ScrollView>()?.ResetPosition();
    }
}

/// <summary>The page about a pet of the player.</summary>
public sealed class Pet_infor_tog : PetInforPage<Pet_infor_togPanel>
{
    public override string Path => "UI/PetsUI/PetsGrowup/Pet_infor_tog";

    public override void OnInit()
    {
        base.OnInit();
        view!.Advance_btn.OnTap(OnClick);
    }

    public override void OpenItem(PetUnit petUt, int depth)
    {
        base.OpenItem(petUt, depth);
        view!.Panel_list_pn.Depth = depth + 1;
        ZORUR.GameDataMgr.petsData.curPet = petUt;
        view.Label_power_txt.Text = $"{petUt.Power}";
        view.Label_level_txt.Text = $"{petUt.Level}";
        PetsData.SetGrade(view.Sprite_intel_sp, view.Sprite_intel2_sp, petUt.cfg.intel);
        Show(petUt, isOwned: true);
    }

    /// <summary>On to its levels.</summary>
    static void OnClick()
    {
        var isOfHero = Screens.petUpgrowMdt is { IsOfHero: true };
        Screens.ClosePetUpgrowFace();
        Screens.OpenPetUpgrowFace(ZORUR.GameDataMgr.petsData.curPet!.UiId, PetUpgrowFaceMdt.PetToggle.upLv, isOfHero ? 1 : 0);
    }
}

/// <summary>The page about a kind of pets.</summary>
public sealed class Pet_chip_infor_tog : PetInforPage<Pet_chip_infor_togPanel>
{
    public override string Path => "UI/PetsUI/PetsGrowup/Pet_chip_infor_tog";
    public override Vector3 Pos { get => new(333, 10, 0); set { } }

    public override void OpenItem(JSCPetsCfg petCfg, int depth)
    {
        base.OpenItem(petCfg, depth);
        view!.Panel_list_pn.Depth = depth + 1;
        Show(new PetUnit("", (uint)petCfg.id), isOwned: false);
    }
}

[Template("UI/PetsUI/PetsGrowup/Pet_chip_infor_tog")]
public partial class Pet_chip_infor_togPanel : PanelBase
{
    [At] public Panel Panel_list_pn;
    [At] public Label Label_attL_key_txt, Label_attL_value_txt, Label_attR_key_txt, Label_attR_value_txt, Label_jianjie_txt;
    [At] public Label Label_talent_txt, Label_fate_txt;
    [At] public SceneObject Obj_jianjie_go, Obj_talent_go, Obj_speAtt_go, Obj_speAtt_item_go, Obj_fate_go;
    [At] public Grid Grid_speAtt_grd;
}

[Template("UI/PetsUI/PetsGrowup/Pet_infor_tog")]
public partial class Pet_infor_togPanel : Pet_chip_infor_togPanel
{
    [At("Advance_go")] public Sprite Advance_btn;
}
