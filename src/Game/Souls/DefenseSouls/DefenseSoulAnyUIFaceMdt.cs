namespace Bannerhall.Game;

/// <summary>A universal soul: it stands in for any other as a material, and can gain stars for that.</summary>
[Screen(PanelID.DefenseSoulAny)]
public sealed partial class DefenseSoulAnyUIFaceMdt : MediatorBase<DefenseSoulAnyUIPanel>
{
    InstanceIconItem left_inicon, right_inicon;
    SoulStarUp starUp;

    static DefSoulData Data => ZORUR.GameDataMgr.defSoulData;

    public override void OnInit()
    {
        left_inicon = new InstanceIconItem(view.left_uw, IconType.Icon_defSoul);
        right_inicon = new InstanceIconItem(view.right_uw, IconType.Icon_defSoul);
        starUp = new(view.starMaterial_grid, view.EquipRefineItem, view.DefSoulMaterialItem);
        view.close_sp.OnTap(Screens.CloseDefenseSoulAnyUIFace);
        view.path_sp.OnTap(static () => Screens.OpenPropGetwayFace(Data._curDefSoulUnit?.id ?? 0));
        view.quickStar_sp.OnTap(Screens.OpenDefenseSoulQuickStarUIFace);
        view.upStar_sp.OnTap(static () =>
        {
            if (Data._curDefSoulUnit is { } soul) SoulStarUp.Ask(soul, isQuick: false);
        });
    }

    public override void OnOpen()
    {
        While(open: [MsgDefSoul.Changed, MsgDefSoul.StarRaised, MsgProp.StockChanged, MsgEquip.StockChanged], UpdatePanel);
        While(open: MsgDefSoul.ListTold, () =>      // quick star-up may have used it up
        {
            if (DefenseSoulQuickStarUIFaceMdt.HasChoice) return;      // and tells again when it closes
            if (Data._curDefSoulUnit == null) Screens.CloseDefenseSoulAnyUIFace();
            else UpdatePanel();
        });
        UpdatePanel();
    }

    public override void OnClose() => Data.curSelectUpStarCostList.Clear();

    void UpdatePanel()
    {
        if (DefenseSoulQuickStarUIFaceMdt.HasChoice || Data._curDefSoulUnit is not { } soul) return;
        JSUtil.SetNameStr(view.name_txt, soul.config?.name ?? "", (int)soul.starsLv + 1);
        view.introduction_txt.Text = soul.Describe;
        (view.curStar_txt.Text, view.nextStar_txt.Text) = ($"{soul.starsLv}", soul.HasAllStars ? "MAX" : $"{soul.starsLv + 1}");
        left_inicon.SetIconType(() => left_inicon.DefSoulIcon?.Initialize(soul));
        view.starMaterial_grid.Active = !soul.HasAllStars;
        right_inicon.SetIconType(() =>
        {
            if (soul.HasAllStars) right_inicon.DefSoulIcon?.Initialize(soul.id);
            else right_inicon.DefSoulIcon?.Initialize(soul, more: 1);
            JSUtil.SetButtonState(view.right_uw.Object, !soul.HasAllStars);
        });
        starUp.Show(soul);
        SoulStarUp.ShowPrice(soul, view.upStarCost_sp, view.upStarCost_txt);
        JSUtil.SetButtonState(view.upStar_sp.Object, !soul.HasAllStars);
    }
}

[Template("UI/DefenseSoulUI/DefenseSoulAny")]
public partial class DefenseSoulAnyUIPanel : PanelBase
{
    [At] public SceneObject starMaterial_grid;
}
