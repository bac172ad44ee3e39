namespace Bannerhall.Game;

/// <summary>
/// Opens and closes every screen: <c>Screens.OpenHelpFace(...)</c>. The methods are written from each mediator's
/// <see cref="ScreenAttribute"/>; those that do more than open stand in their feature's folder.
/// A mediator is made when its screen is first opened, and kept.
/// </summary>
public sealed partial class FaceCenter
{
    /// <summary>Screens that open whenever a scene has loaded, in this order.</summary>
    static readonly FixedOrder sceneScreens = new(typeof(FaceCenter), "tileFaceMdt mainFaceMdt loginMdt loadingWhirlMdt hallOfFameFaceMdt");

    static readonly (string Field, string Scene)[] scenes =
    [
        ("tileFaceMdt", "MainUI"), ("mainFaceMdt", "MainUI"), ("loginMdt", "Login"), ("loadingWhirlMdt", "LoadingWhirlUI"),
        ("hallOfFameFaceMdt", "q_scene_mingge"),
    ];

    public FaceCenter() => InitSceneOpen();

    public void InitSceneOpen()
    {
        if (!PanelData.HasScreens) return;
        sceneScreens.Run(this);
        foreach (var (field, scene) in scenes)
            if (typeof(FaceCenter).GetField(field)?.GetValue(this) is IMediator mdt) ZORUR.UIMgr.RegisterSceneOpen(scene, mdt);
    }

    /// <summary>Shows a child panel inside another screen, making it on first use.</summary>
    /// <param name="pnlObj">Where the caller keeps the panel.</param>
    public void OpenChildPnl(string path, object?[] datas, ref SceneObject? pnlObj, SceneObject parentObj)
    {
        if (pnlObj == null)
        {
            if (AssetMgr.GetLoadedAsset<SceneObject>(path) is not { } template) return;
            pnlObj = template.Instantiate();
            SceneObject_Hierarchy.ChangeParent(pnlObj, parentObj, true);
        }
        pnlObj.Active = true;
        pnlObj.Get<UIPnl>()?.SetData(datas);
    }

    /// <summary>Makes the mediator when the screen is asked for the first time.</summary>
    static T Ready<T>([System.Diagnostics.CodeAnalysis.NotNull] ref T? mdt) where T : IMediator, new()
    {
        if (mdt != null) return mdt;
        mdt = new T();
        ZORUR.UIMgr.Register(mdt);
        return mdt;
    }

    static void Open<T>([System.Diagnostics.CodeAnalysis.NotNull] ref T? mdt) where T : IMediator, new() => ZORUR.UIMgr.Open(Ready(ref mdt).uiData);

    /// <summary>Hands the mediator its data, then asks for the screen.</summary>
    static void Open<T>([System.Diagnostics.CodeAnalysis.NotNull] ref T? mdt, Action<T> handOver) where T : IMediator, new()
    {
        handOver(Ready(ref mdt));
        ZORUR.UIMgr.Open(mdt.uiData);
    }

    static void Close(IMediator? mdt)
    {
        if (mdt != null) ZORUR.UIMgr.Close(mdt.uiData);
    }
}

/// <summary>A panel that is shown inside another screen.</summary>
public class UIPnl : Component
{
    /// <summary>The first item is the depth of the screen around it.</summary>
    public virtual void SetData(object?[] datas)
    {
        if (datas is [int depth, ..] && Get<Panel>() is { } panel) panel.Depth = depth + 1;
    }
}
