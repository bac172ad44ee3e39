using static Bannerhall.Game.UIModelDisplayType;

namespace Bannerhall.Game;

/// <summary>A kind of pets: what it would be like, and how many of its chips the player has.</summary>
[Screen(PanelID.PetLookInfoFace, Close = "ClosePetLookInofFace", Field = "petLookInfoMdt")]
public sealed partial class PetLookInfoFaceMdt : MediatorBase<PetLookInfoUIPanel>
{
    const int Infor = 0, Getway = 1;

    readonly Dictionary<int, TogContentMediator> contentItemDic = [];
    JSCPetsCfg petCfg = null!;

    /// <summary>One as it would come.</summary>
    PetUnit pet = null!;
    int curToggle;
    bool isLocking;

    public override int needPanelNum => 5;

    /// <param name="tog">0 about the kind, 1 where its chips come from.</param>
    public void SetData(JSCPetsCfg cfg, int tog) => (petCfg, pet, curToggle) = (cfg, new PetUnit("", (uint)cfg.id), tog);

    public override void OnInit()
    {
        isLocking = false;
        view.Button_close_go.OnTap(Screens.ClosePetLookInofFace);
        view.Button_getWay_go.OnTap(() => Screens.OpenPropGetwayFace(petCfg.compose_chipId, petCfg.compose_chip_num));
        view.Button_info_go.OnTap(() =>
        {
            if (isLocking) return;
            curToggle = Infor;
            LoadContentItem();
        });
        view.Texture_pet_fbx.OnTap(() => PetModel.Play(pet, AniType.Take001));
    }

    public override void OnOpen()
    {
        While(open: MsgPet.Told, UpdatePanel);
        While(open: MsgProp.StockChanged, UpdatePanel);
        view.Texture_pet_fbx.Bind(MDT_Pet);
        view.Panel_close_pn.Depth = view.depth + 4;
        var shown = pet;
        PetModel.Show(shown, shown.OffsetPos, AniType.Take001, () => PetModel.Turn(view.Texture_pet_fbx, shown));
        LoadContentItem();
        UpdatePanel();
    }

    public override void OnClose()
    {
        view.Texture_pet_fbx.UnBind();
        foreach (var page in contentItemDic.Values) page.CloseItem();
    }

    public override void OnDestroy() => TogContentMediator.ClearItemBase(contentItemDic);

    void UpdatePanel()
    {
        PetsData.SetPetName(view.Label_name_txt, petCfg.name, petCfg.quatily, petCfg.train_level);
        PetsData.SetGrade(view.Sprite_Quality_sp, view.Sprite_Quality02_sp, petCfg.intel);
        var held = PetsData.Held(petCfg.compose_chipId);
        view.Sprite_chipNum_sp.FillAmount = held / (float)petCfg.compose_chip_num;
        view.Label_ChipNum_txt.Text = $"{held}/{petCfg.compose_chip_num}";
        UnitMarks.Show(view.Grid_star_list, petCfg.star_lv);
    }

    void LoadContentItem()
    {
        if (contentItemDic.TryGetValue(curToggle, out var known))
        {
            known.OpenItem(petCfg, view.depth + 1);
            return;
        }
        if (isLocking) return;      // the page that is on its way leads to this one
        var tab = curToggle;
        TogContentMediator page = tab == Getway ? new Pet_chip_getway_tog() : new Pet_chip_infor_tog();
        isLocking = true;
        page.LoadInto(view.Obj_Right_go, () =>
        {
            (contentItemDic[tab], isLocking) = (page, false);
            if (isOpen) LoadContentItem();
            else page.CloseItem();
        });
    }
}

/// <summary>The page about where a pet's chips come from.</summary>
public sealed class Pet_chip_getway_tog : TogContentMediatorBase<Pet_chip_getway_togPanel>
{
    readonly List<GetwayItem> sources = [];

    public override string Path => "UI/PetsUI/PetsGrowup/Pet_chip_getway_tog";
    public override Vector3 Pos { get => new(458, 204, 0); set { } }

    public override void OpenItem(JSCPetsCfg petCfg, int depth)
    {
        base.OpenItem(petCfg, depth);
        view!.Panel_list_pn.Depth = depth + 1;
        ItemBase.ClearItemBase(sources);
        AssetMgr.LoadAssetAsync(GetwayItem.PATH + PathUtil.TemplateExtension, loaded =>
        {
            if (loaded.GetAsset() is not SceneObject template || gameobject is not { Active: true } || sources.Count > 0) return;
            ItemBase.Fill(sources, view.Grid_getWayList_grd, template, Bag.GetPropUnitInCfg((uint)petCfg.compose_chipId, 0).GetwayArr,
                static (row, id) => row.UpdateView(id));
            view.Panel_list_pn.Get<ScrollView>()?.ResetPosition();
        });
    }

    public override void OnDestroy()
    {
        ItemBase.ClearItemBase(sources);
        base.OnDestroy();
    }
}

[Template("UI/PetsUI/PetsGrowup/Pet_chip_getway_tog")]
public partial class Pet_chip_getway_togPanel : PanelBase;

[Template("UI/PetsUI/PetLookInfoFace")]
public partial class PetLookInfoUIPanel : PanelBase;
