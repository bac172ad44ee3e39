namespace Bannerhall.Game;

[Template("UI/Share/TileFace")]
public partial class UITilePanel : PanelBase
{
    const string Right = "Obj_right_go/";

    [At] public Sprite PlayerStrength_go;
    [At(Right + "PlayerSimpleEnlist_go/enlistLabel_txt")] public Label simpleEnlist_txt;
    [At(Right + "PlayerSpecialEnlist_go/enlistLabel_txt")] public Label specialEnlist_txt;
}

public sealed class UITileFaceView : UITilePanel
{
    public InstanceIconItem? Player_inicon;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        Player_inicon = new InstanceIconItem(PlayerIcon_go, IconType.Icon_player);
    }
}
