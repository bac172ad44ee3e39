namespace Bannerhall.Game;

[Template("UI/Draws/OpenEggSeleteTypeFace")]
public partial class OpenEggSeleteTypeUIPanel : PanelBase;

/// <summary>Chooses what the eggs hold.</summary>
[Screen(PanelID.OpenEggSeleteTypeFace, "EggSeleteRewardsTypeFace", Field = "openEggSeleteTypeMdt")]
public sealed partial class OpenEggSeleteTypeMdtFace : MediatorBase<OpenEggSeleteTypeUIPanel>
{
    public static readonly GameEvent HammerChosen = new("OPEN_EGG_TYPE");

    int curSeleteTypeIndex;

    static OpenEggData Data => ZORUR.GameDataMgr.openEggData;

    public override void OnInit()
    {
        view.Button_close_go.OnTap(Screens.CloseEggSeleteRewardsTypeFace);
        view.Button_ok_go.OnTap(() =>
        {
            Data.CurEggTypeIndex = curSeleteTypeIndex;
            Screens.CloseEggSeleteRewardsTypeFace();
            HammerChosen.Raise();
        });
        foreach (var (i, kind) in view.Grid_list_grd.Transform.Children.Index())
            kind.Object.OnTap(() =>
            {
                curSeleteTypeIndex = i;
                Redraw();
            });
    }

    public override void OnOpen()
    {
        curSeleteTypeIndex = Data.CurEggTypeIndex;
        CloseWith(ActitityType.OpenEgg);
        Redraw();
    }

    void Redraw()
    {
        var kinds = view.Grid_list_grd.Transform.Children;
        view.Obj_effect_go.Transform.Position = kinds[curSeleteTypeIndex].Position;
        foreach (var (kind, id) in kinds.Zip(OpenEggData.GetEggCtrIdList()))
            if (CfgMgr.Instance.GetGoldenEggsManageCfg(id) is { } row) kind.Object.Get<Sprite>()!.SpriteName = row.uiTypeName;
    }
}
