using static Bannerhall.Game.UIModelDisplayType;

namespace Bannerhall.Game;

// What screens do with the models they show.
partial class UIModelDisplayMgr
{
    /// <summary>Puts a hero's model where screens show it, in the light of his colour.</summary>
    public void Place(HeroUnit hero)
    {
        ChangeGaoliangShader(MDT_Heros, (int)hero.id, isHero: true);
        var (at, turned) = (hero.OffsetPos, hero.OffsetRot);
        SetTransform(at.X, at.Y, at.Z, turned.X, turned.Y, turned.Z, MDT_Heros, (int)hero.id, 1);
    }

    /// <summary>Places a model; turned by 0 it looks at the player.</summary>
    public void SetTransform(float x, float y, float z, float rx, float ry, float rz, UIModelDisplayType type, int modelId, float scale) =>
        Place(type, modelId, new Vector3(x, y, z), new Vector3(rx, ry + 180, rz), new Vector3(scale));

    /// <summary>Places a model for screens that stretch the picture upwards.</summary>
    public void SetTransformRate(float x, float y, float z, float rx, float ry, float rz, UIModelDisplayType type, int modelId, float scale) =>
        Place(type, modelId, new Vector3(x, y, z), new Vector3(rx, ry, rz), new Vector3(scale, scale / 1.356f, scale));

    public void PlayAniamtion(UIModelDisplayType type, int modelId, AniType animation) =>
        Play(type, modelId, animation.ToString(), AniState.show, animation == AniType.showidle);

    public void PlayMonsterAniamtion(UIModelDisplayType type, int modelId, AniType animation) =>
        Play(type, modelId, animation.ToString(), AniState.fighting, animation == AniType.idle);

    public void PlayAniamtion(UIModelDisplayType type, int modelId, string clip, bool isHero)
    {
        if (GetModel(type, modelId) != null && GetCurModelAnimation(type, modelId) == null) EDebug.Log($"ID:{modelId}的模型身上没有AnimationRunner");
        Play(type, modelId, clip, isHero ? AniState.show : AniState.fighting, clip is "showidle" or "idle");
    }

    public AnimationRunner? GetCurModelAnimation(UIModelDisplayType type, int modelId) =>
        GetModel(type, modelId)?.GetBelow<AnimationRunner>(includeInactive: true);

    public void SetActive(UIModelDisplayType type, int modelId, bool isShow)
    {
        if (GetModel(type, modelId) is { } model) model.Active = isShow;
    }

    public void SetActive(UIModelDisplayType type, bool isShow)
    {
        if (GetModelDisplay(type) is not { } stage) return;
        foreach (var model in stage.Models.Values)
            if (model != null) model.Active = isShow;
    }

    /// <summary>Lets the player turn the model by dragging.</summary>
    public void RelationSpin(DragToSpin spin, UIModelDisplayType type, int modelId)
    {
        if (GetModel(type, modelId) is { } model) spin.Target = model.Transform;
    }

    /// <summary>Lets the player turn the model by dragging its picture. A model may arrive after its screen has gone.</summary>
    public void RelationSpin(UIFBXDisplaySprite picture, UIModelDisplayType type, int modelId)
    {
        if (picture.Alive() != null) RelationSpin(picture.Object.GetOrAdd<DragToSpin>(), type, modelId);
    }

    /// <summary>Shows the model in the light its row asks for.</summary>
    public void ChangeGaoliangShader(UIModelDisplayType type, int modelId, bool isHero)
    {
        if (GetModel(type, modelId) is not { } model) return;
        var tables = CSDatacfgManager.Instance;
        var light = isHero ? tables.GetherosCfg(modelId)?.showrgb : tables.GetmonstersCfg(modelId)?.showrgb;
        if (Util.SplitStr_commn(light) is not [var r, var g, var b, var a]) return;
        Util.ChangeShader(model, Color.FromBytes(byte.Parse(r), byte.Parse(g), byte.Parse(b), byte.Parse(a)));
    }

    public void ChangeCameraParaInHeroInfo(UIModelDisplayType type) => GetModelDisplay(type)?.Look(new Vector3(0, 0.42f, 5), 2.07f);
    public void ResetCameraParaInNormalFace(UIModelDisplayType type) => GetModelDisplay(type)?.Look(new Vector3(0, 0, 5), UIModelDisplay.NormalSize);

    public void SetCameraSize(float size)
    {
        if (GetModelDisplay(MDT_Heros) is { } stage) stage.camera.OrthographicSize = size;
    }

    public void ResetCameraSize() => SetCameraSize(UIModelDisplay.NormalSize);

    public void SetUIModelCameraFOV(UIModelDisplayType type, float degrees)
    {
        if (GetModelDisplay(type) is { } stage) stage.camera.FieldOfView = degrees;
    }

    void Place(UIModelDisplayType type, int modelId, Vector3 position, Vector3 euler, Vector3 scale)
    {
        if (GetModel(type, modelId) is not { } model) return;
        (model.Transform.LocalPosition, model.Transform.LocalEuler, model.Transform.LocalScale) = (position, euler, scale);
    }

    void Play(UIModelDisplayType type, int modelId, string clip, AniState state, bool isLasting)
    {
        // For a clip that it lacks the present one would be made to end, and the model to stand still.
        if (GetCurModelAnimation(type, modelId) is not { } runner || !runner.HasExistAni(clip)) return;
        runner.aniState = state;
        runner.Clear();
        runner.Play(clip, 0, false);
        if (!isLasting) runner.SetWrapModel(WrapMode.Once);
    }
}
