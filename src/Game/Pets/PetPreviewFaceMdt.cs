namespace Bannerhall.Game;

/// <summary>Every kind of pets, a tier for each grade.</summary>
[Screen(PanelID.PetPreviewFace, Field = "petPreviewMdt")]
public sealed partial class PetPreviewFaceMdt : MediatorBase<PetPreviewUIPanel>
{
    const int Columns = 5, TitleHeight = 80 + 25;

    readonly List<PetPreviewItem> itemList = [];

    public override int needPanelNum => 2;

    public override void OnInit()
    {
        view.dragScroll_go.GetOrAdd<DragScroll>().Target = view.Panel_Card_pn.Get<ScrollView>();
        Build();
    }

    public override void OnOpen() => view.Panel_Card_pn.Depth = view.depth + 1;
    public override void OnDestroy() => ItemBase.ClearItemBase(itemList);

    void Build()
    {
        (SceneObject Tier, Grid Pets)[] tiers =
        [
            (view.level01_go, view.Level01_grd), (view.level02_go, view.Level02_grd), (view.level03_go, view.Level03_grd),
            (view.level04_go, view.Level04_grd), (view.level05_go, view.Level05_grd),
        ];
        foreach (var cfg in ZORUR.GameDataMgr.petsData.GetPetChipList())
        {
            if (cfg.intel < 1 || cfg.intel > tiers.Length) continue;
            var item = ItemBase.AddRow<PetPreviewItem>(tiers[^cfg.intel].Pets.Object);
            item.UpdateItem(cfg);
            itemList.Add(item);
        }
        var y = view.level01_go.Transform.LocalPosition.Y;
        foreach (var (tier, pets) in tiers)
        {
            var count = pets.Transform.ChildCount;
            tier.Active = count > 0;
            if (count == 0) continue;
            tier.Transform.LocalPosition = new Vector3(0, y, 0);
            pets.Reposition();
            y -= TitleHeight + (count + Columns - 1) / Columns * pets.CellHeight;
        }
        view.Panel_Card_pn.Get<ScrollView>()?.ResetPosition();
    }
}

/// <summary>A kind of pets; a tap tells more.</summary>
[Template(PATH)]
public sealed partial class PetPreviewItem : IconRow
{
    public const string PATH = "UI/CardUI/PetPreviewItem";

    [At("Inicon_Icon")] SceneObject iconPlace;
    [At("Label_name")]  Label labelName;

    JSCPetsCfg cfg;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(iconPlace, IconType.Icon_pet);
        viewGO.OnTap(() => Screens.OpenPetLookInfoFace(cfg, 0));
    }

    public void UpdateItem(JSCPetsCfg row)
    {
        cfg = row;
        icon.SetIconType((uint)row.id);
        labelName.Text = row.name;
    }
}

[Template("UI/PetsUI/PetPreviewFace")]
public partial class PetPreviewUIPanel : PanelBase;
