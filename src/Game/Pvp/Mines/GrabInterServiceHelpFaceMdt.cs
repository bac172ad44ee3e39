namespace Bannerhall.Game;

/// <summary>The rules of the mine contest, and what its areas bring.</summary>
[Screen(PanelID.GrabInterServiceHelpFace, "GrabInterServiceHelpFaceMdt")]
public sealed partial class GrabInterServiceHelpFaceMdt : MediatorBase<GrabInterServiceHelpUIPanel>
{
    const int Rules = 3;
    const float BelowRules = 90;      // to the middle of the first kind

    List<MineKindItem> helpItemList = [];

    public override void OnInit()
    {
        helpItemList = ItemBase.Rows<MineKindItem>(view.helpItems_go);
        view.CloseBtn_sp.OnTap(Screens.CloseGrabInterServiceHelpFaceMdt);
    }

    public override void OnOpen()
    {
        view.GridScrollView_pn.Depth = view.depth + 1;
        view.Info_Conent_txt.Text = (CfgMgr.Instance.GetTextDescriptionCfg(Rules)?.value ?? "").Replace("\\n", "\n", StringComparison.Ordinal);
        var (rules, kindsBelow) = (view.Info_Conent_txt, view.helpItems_go.Transform);
        kindsBelow.LocalPosition = kindsBelow.LocalPosition with { Y = rules.Transform.LocalPosition.Y - rules.PrintedSize.Y - BelowRules };
        JSCCrossdigKuangqudesCfg[] kinds = [.. CfgMgr.Instance.GetCrossdigKuangqudesCfgDic().Values];
        for (var i = 0; i < helpItemList.Count; i++) helpItemList[i].Show(kinds.ElementAtOrDefault(i));
    }
}

[Template("UI/GrabInterServiceUI/GrabInterServiceHelpFace")]
public sealed partial class GrabInterServiceHelpUIPanel : PanelBase;

/// <summary>A kind of area.</summary>
[Template("UI/GrabInterServiceUI/GrabInterServiceHelpFace", "HelpItem1")]
public sealed partial class MineKindItem : ItemBase
{
    [At] SceneObject Icon1, Icon2, Icon3;
    MineReward[] icons = [];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icons = [new(Icon1), new(Icon2), new(Icon3)];
    }

    public void Show(JSCCrossdigKuangqudesCfg? kind)
    {
        mTransform!.Object.Active = kind != null;
        if (kind == null) return;
        (areaIcon.SpriteName, name.Text) = (kind.icon, kind.name);
        icons[0].Show(kind.reward1_id, kind.reward1_nb);
        icons[1].Show(kind.reward2_id, kind.reward2_nb);
        icons[2].Show(kind.reward3_id, kind.reward3_nb);
    }
}
