namespace Bannerhall.Game;

/// <summary>Tells that the travelling merchant has come, and leads to him.</summary>
[Screen(PanelID.OpenMysteryShopFace, "MysteryShopFace", Field = "shopMysteryOpenFaceMdt")]
public sealed partial class OpenMysteryShopFaceMdt : MediatorBase<OpenMysteryShopFaceView>
{
    public override int needPanelNum => 1;

    public override void OnInit()
    {
        view.Button_open_go.OnTap(OnGoMystery);
        view.Button_wait_go.OnTap(Screens.CloseMysteryShopFace);
    }

    public override void OnOpen() { }

    public void OnGoMystery()
    {
        if (CfgMgr.Instance.GetShoppingCfg(JSCShoppingCfg.Mystery) is { openLevel: >= 0 and var level } && Player.Level < level)
        {
            Say(Texts.OpensAtLevel, level);
            return;
        }
        Screens.OpenShopFace(JSCShoppingCfg.Mystery);
        Screens.CloseMysteryShopFace();
    }
}

[Template("UI/Shop/OpenMysteryShopFace")]
public partial class OpenMysteryShopUIPanel : PanelBase;

public sealed class OpenMysteryShopFaceView : OpenMysteryShopUIPanel;
