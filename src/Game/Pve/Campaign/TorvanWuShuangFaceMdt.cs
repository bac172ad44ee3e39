namespace Bannerhall.Game;

public class TorvanWuShuangFaceView : PanelBase;
public sealed class TorvanWuShuangUIPanel : PanelBase;
public sealed class TorvanWuShuangHeroUIPanel : PanelBase;

/// <summary>A screen whose feature has not been made: it opens, shows its layout and closes.</summary>
[Screen(PanelID.TorvanWuShuangFace, "torVanWuShuangFace", Field = "torVanWuShuangFaceMdt")]
public sealed partial class TorvanWuShuangFaceMdt : MediatorBase<TorvanWuShuangFaceView>
{
    public int pageID;
    public readonly List<SceneObject> tileListgo = [];

    public override void OnInit() { }
    public override void OnOpen() { }

    public void setPageInfo(int id) { }
    public void OnTileButtonClick(SceneObject go) { }
    public void OnStoreButtonClick(SceneObject go) { }
    public void OnResetButtonClick(SceneObject go) { }
    public void OnAutoButtonClick(SceneObject go) { }
    public void OnLeftArrowButtonClick(SceneObject go) { }
    public void OnRightArrowButtonClick(SceneObject go) { }
}
