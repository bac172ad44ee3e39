using System.Globalization;

namespace Bannerhall.Game;

/// <summary>The picture, the tip and the bar that stand before every scene until it is ready.</summary>
[Screen(PanelID.LoadingFace)]
public sealed partial class LoadingFaceMdt : MediatorBase<LoadingFaceView>
{
    public const string Template = "UI/Core/LoadingFace" + PathUtil.TemplateExtension;
    public const string BG_ASSET_PATH = "UI/LoadingUI/LoadingBGAsset" + PathUtil.TemplateExtension;
    const string BG_ASSET_DIR = "Misc/loading_bg/";
    const string BG_ASSET_TARGET_PATH = "loadingBGGO";

    readonly List<string> tipList = [];
    TexturesStaticLoad? bgAsset;
    int assetSize = 5;
    float assetSpeed = 4;

    public override void OnInit()
    {
        JSUtil.AddUIAnchorByPixel(view.RightObj, ScreenSide.Right, new Vector2(-960, 50), UiRoot.Current!.Object);

        // Pictures that came with the program win over those of the packs.
        bgAsset = BuiltInPictures ?? Pictures(AssetMgr.GetLoadedAsset<SceneObject>(BG_ASSET_PATH));
        ChangePicture();
        ZEventCenter.AddEventListener(SceneMgr.SCENE_START_LOAD, OnStartLoad);
        foreach (var row in CfgMgr.Instance.GetLoadingTipsCfgDic().Values) tipList.Add(row.tip);
    }

    public override void OnOpen()
    {
        While(SceneMgr.PROGRESS_UPDATE, OnProgress);
        While(SceneMgr.SCENE_LOAD_OK, OnLoaded);
        ZEventCenter.AddEventListener(SceneMgr.INIT_SIZE, OnSize);
        ShowProgress(0);
        ShowSpeed();
        view.Thumb_sp.Object.Active = false;
        view.loading_txt.Text = tipList.Count == 0 ? "" : JSUtil.FormatUIString(tipList[RunningGame.Current.Random.Range(0, tipList.Count)]);
        StopLoginMusic();
        Report("_EVENT_LOADING_START");
    }

    public override void OnClose() => ChangePicture();      // another one next time

    public override void OnDestroy()
    {
        bgAsset = null;
        tipList.Clear();
    }

    static TexturesStaticLoad? BuiltInPictures => Pictures(BuiltInResources.Load(BG_ASSET_TARGET_PATH) as SceneObject);
    static TexturesStaticLoad? Pictures(SceneObject? template) => template?.Get<TexturesStaticLoad>();

    static void Report(string name) => ZAD.PluginsSdkMgr.Game_SetEvent(PluginsSdkMgr.GameId + name);

    static void StopLoginMusic()
    {
        ZAD.SoundMgr.StopSound(Setting(Config.loading_stops_sound));
    }

    void ChangePicture()
    {
        if (view.Texture_BG_tex.Alive() is { } shown && bgAsset?.GetRandomTexture() is { } picture) shown.MainTexture = picture;
    }

    void OnStartLoad()
    {
        ZEventCenter.RemoveEventListener(SceneMgr.SCENE_START_LOAD, OnStartLoad);
        BehaviourUtil.DelayCall(0.5f, () => AddPictures(bgAsset));
    }

    /// <summary>The version may have pictures of its own.</summary>
    static void AddPictures(TexturesStaticLoad? shown)
    {
        var name = VersionMgr.Instance.loadingbgName;
        if (BuiltInPictures != null || !AssetMgr.Exists(BG_ASSET_DIR + name)) return;
        AssetMgr.LoadAssetAsync(BG_ASSET_DIR + name, loaded =>
        {
            if (Pictures(loaded.GetAsset() as SceneObject) is { } more) shown?.AddTextures(more);
        });
    }

    void OnSize(int count)
    {
        ZEventCenter.RemoveEventListener(SceneMgr.INIT_SIZE, OnSize);
        assetSize = count < 6 ? count : count / 7;
        assetSpeed = RunningGame.Current.Random.Range(3.5f, 4.5f);
        ShowSpeed();
    }

    void OnProgress() => ShowProgress(ZAD.SceneMgr.Rate / 100f);

    void OnLoaded()
    {
        Report("_EVENT_LOADING_FINISH");
        Screens.CloseLoadingFace();
    }

    void ShowProgress(float share)
    {
        view.ProgressBar_sdr.Value = view.ForeGround_sp.FillAmount = share;
        if (share > 0.1f) view.Thumb_sp.Object.Active = true;
    }

    void ShowSpeed() => view.labelSpeed.Text = Text(41017, assetSize, assetSpeed.ToString("0.#", CultureInfo.InvariantCulture));
}
