using static Bannerhall.Game.UIModelDisplayType;

namespace Bannerhall.Game;

/// <summary>
/// Shows 3D models inside screens. A screen binds its sprite, asks for a model, and places it when it is there:
/// <code>
/// view.hero_fbx.Bind(MDT_Heros);
/// var stage = UIModelDisplayMgr.Instance;
/// stage.AttachObject(MDT_Heros, (int)hero.id, () => stage.Place(hero), isHero: true);
/// </code>
/// </summary>
public sealed partial class UIModelDisplayMgr : Component
{
    const int MostModels = 10;
    const int MainCity = 100;
    const int None = -1;
    const int SmoothPace = 60;      // frames a second

    static readonly PerGame<UIModelDisplayMgr?> _instance = new();

    readonly Dictionary<UIModelDisplayType, UIModelDisplay> uiModelList = [];
    readonly Dictionary<UIModelDisplayType, int> idDic = [];
    int? usualPace;

    public static UIModelDisplayMgr Instance => _instance.Value.Alive() ?? (_instance.Value = new SceneObject("UI_ModelDisplay").Add<UIModelDisplayMgr>());

    public void Init()
    {
        Object.KeepAcrossScenes = true;
        Transform.Position = new Vector3(0, -500, 0);      // below every scene
        CreateStage(MDT_Heros, 0, AssetMgr.LoadResource<SceneObject>("HeroLights"));
        CreateStage(MDT_Pet, 5, null);
        idDic[MDT_Heros] = idDic[MDT_Pet] = None;
        ZEventCenter.RemoveEventListener(SceneMgr.SCENE_LOAD_OK, OnSceneLoaded);
        ZEventCenter.AddEventListener(SceneMgr.SCENE_LOAD_OK, OnSceneLoaded);
        AssetMgr.Cleared -= ClearModel;
        AssetMgr.Cleared += ClearModel;
    }

    /// <summary>Shows a model, and no other one of its stage.</summary>
    /// <param name="ready">Called when it is loaded, also when another one has been asked for meanwhile.</param>
    public void AttachObject(UIModelDisplayType type, int modelId, Action? ready, bool isHero)
    {
        if (GetModelDisplay(type) is not { } stage) return;
        stage.Asked = () => AttachObject(type, modelId, ready, isHero);
        if (stage.Models.Keys.Count(static id => id >= 0) >= MostModels) stage.ClearHeroes();
        stage.HideAll();
        if (stage.Models.TryGetValue(modelId, out var known) && known != null)
        {
            idDic[type] = modelId;
            known.Active = true;
            ready?.Invoke();
            return;
        }
        if (TemplateOf(type, modelId, isHero) is not { Length: > 0 } name) return;
        idDic[type] = modelId;
        AssetMgr.LoadAssetAsync(ModelPath(type) + name + PathUtil.TemplateExtension, loaded =>
        {
            if (loaded.GetAsset() is not SceneObject template) return;
            if (!IsThere(type, modelId)) stage.Add(modelId, template.Instantiate());
            stage.Models[modelId].Active = idDic[type] == modelId;
            ready?.Invoke();
        });
    }

    public static string ModelPath(UIModelDisplayType type) => type switch { MDT_Heros => "CombatUnit/", MDT_Pet => "PetUnit/", _ => "" };

    public UIModelDisplay? GetModelDisplay(UIModelDisplayType type) => uiModelList.GetValueOrDefault(type);
    public bool IsThere(UIModelDisplayType type, int modelId) => GetModelDisplay(type) is { } stage
        && stage.Models.TryGetValue(modelId, out var model) && model != null;

    public SceneObject? GetModel(UIModelDisplayType type, int modelId)
    {
        if (IsThere(type, modelId)) return uiModelList[type].Models[modelId];
        EDebug.Log($"UIModelDisplayMgr.uiModelList中没有ID：{modelId}的模型");
        return null;
    }

    public bool BindUIFBXSprite(UIModelDisplayType type, UIFBXDisplaySprite sprite)
    {
        if (GetModelDisplay(type) is not { } stage) return false;
        sprite.MainTexture = stage.camera.Target;
        stage.Lend(sprite, idDic[type]);
        stage.HideAll();      // whom another screen showed, or still waits for, has no business here
        idDic[type] = None;
        stage.Attach();
        PaceFrames();
        return true;
    }

    public void UnbindUIFBXSprite(UIModelDisplayType type)
    {
        GetModelDisplay(type)?.Detach();
        PaceFrames();
    }

    /// <summary>A pop-up has shown models of its own: the screen below gets back those that it showed.</summary>
    internal void BringBack(UIModelDisplayType type, UIFBXDisplaySprite closed)
    {
        if (GetModelDisplay(type)?.TakeBack(closed) is { } modelId) idDic[type] = modelId;
    }

    public void SetUIModelDisplay(UIModelDisplayType type, bool isShow)
    {
        if (GetModelDisplay(type) is { Attached: true } stage) stage.root.Active = isShow;
    }

    /// <summary>Lets go of all models; the stages stay.</summary>
    public void ClearModel()
    {
        foreach (var stage in uiModelList.Values) stage.Clear();
    }

    public void Clear() => Object.Destroy();

    protected override void OnDestroyed()
    {
        ZEventCenter.RemoveEventListener(SceneMgr.SCENE_LOAD_OK, OnSceneLoaded);
        AssetMgr.Cleared -= ClearModel;
        foreach (var stage in uiModelList.Values) stage.camera.Target?.Dispose();
        uiModelList.Clear();
        if (ReferenceEquals(_instance.Value, this)) _instance.Value = null;
    }

    /// <summary>While a model can be turned by hand, frames come faster than the rest of the game needs.</summary>
    void PaceFrames()
    {
        var isShown = uiModelList.Values.Any(static stage => stage.Attached);
        if (isShown == (usualPace != null)) return;
        var game = Object.Game;
        (usualPace, game.TargetFrameRate) = isShown ? (game.TargetFrameRate, Math.Max(SmoothPace, game.TargetFrameRate)) : ((int?)null, usualPace!.Value);
    }

    void CreateStage(UIModelDisplayType type, float height, SceneObject? lights)
    {
        if (!uiModelList.ContainsKey(type)) uiModelList.Add(type, new UIModelDisplay(type, Object, height, lights));
    }

    static string? TemplateOf(UIModelDisplayType type, int modelId, bool isHero)
    {
        var tables = CSDatacfgManager.Instance;
        if (type == MDT_Pet) return tables.GetPetsCfg(modelId)?.resName;
        return isHero ? tables.GetherosCfg(modelId)?.icon : tables.GetmonstersCfg(modelId)?.icon;
    }

    void OnSceneLoaded(int? scene)
    {
        if (scene is not (null or MainCity)) GetModelDisplay(MDT_Heros)?.OpenLight();
        else GetModelDisplay(MDT_Heros)?.CloseLight();
    }
}
