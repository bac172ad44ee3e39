namespace Bannerhall.Game;

/// <summary>A place in front of the main city, and the hero of the line-up that stands on it.</summary>
public sealed class MainUIHero : ItemBase
{
    SceneObject? objHeroModel;
    AnimationRunner? heroAniRun;
    HeroUnit? heroData;

    public int HeroIndex { get; private set; }
    public MainUIHeroInfo? heroUIPanel { get; private set; }
    public bool IsHaving => heroData != null && heroUIPanel != null && objHeroModel != null;

    public static bool IsTaken(int position) => HeroAt(position) > 0;

    /// <summary>Shows who stands at a position of the line-up.</summary>
    public void Refresh(int index)
    {
        HeroIndex = index;
        var id = HeroAt(index);
        if (id < 1)
        {
            ClearHeroInfo();
            return;
        }
        if (heroData != null && heroData.id != id) ClearHeroInfo();
        if (IsHaving)
        {
            objHeroModel!.Transform.LocalEuler = OffsetRot;
            heroUIPanel!.UpdatePanel(heroData!, objHeroModel, mTransform!.Position);
            return;
        }
        heroData = Roster.GetHeroUnit((uint)id);
        if (heroData == null) return;
        var asked = heroData;
        AssetMgr.LoadAssetAsync($"CombatUnit/{heroData.config.icon}{PathUtil.TemplateExtension}", loaded =>
        {
            if (loaded.GetAsset() is SceneObject template && heroData == asked) CreateHeroModel(template);
        });
    }

    public void ClearHeroInfo()
    {
        (heroAniRun, heroData, HeroIndex) = (null, null, 0);
        DestroyModel();
    }

    public void Play(AniType ani)
    {
        if (heroAniRun.Alive() is not { } runner || heroData == null || objHeroModel == null) return;
        runner.Play(ani, 0, false);
        if (ani == AniType.showidle) return;
        runner.SetWrapModel(WrapMode.Once);
        ZAD.SoundMgr.PlaySound(heroData.config.Tack001SoundID);
    }

    /// <summary>The place belongs to the scene; only what stands on it goes.</summary>
    public override void OnDestroy()
    {
        ClearHeroInfo();
        mTransform = null;
    }

    static int HeroAt(int position) => Player.Fighting?.ElementAtOrDefault(position)?.heroID ?? 0;

    Vector3 OffsetRot => Util.SplitStr_commn(heroData?.config.offsetRob) is [var x, var y, var z]
        ? new Vector3(Number(x), Number(y), Number(z))
        : Vector3.Zero;

    static float Number(string text) => float.Parse(text, System.Globalization.CultureInfo.InvariantCulture);

    void CreateHeroModel(SceneObject template)
    {
        if (mTransform.Alive() is not { } place) return;
        DestroyModel();
        var model = objHeroModel = template.Instantiate();
        model.ChangeParent(place.Object, resetMat: true);
        if (model.Get<BoxCollider>() is { } collider) collider.Enabled = false;
        model.Transform.LocalEuler = OffsetRot;
        ModelLight.Apply(model, heroData!.config.showrgb);
        heroAniRun = model.GetBelow<AnimationRunner>(includeInactive: true);      // he may arrive while a screen hides the town
        if (heroAniRun != null)
        {
            heroAniRun.aniState = AniState.show;
            heroAniRun.Play(AniType.showidle, 0, false);
        }
        AssetMgr.LoadAssetAsync(MainUIHeroInfo.PATH + PathUtil.TemplateExtension, loaded =>
        {
            if (loaded.GetAsset() is not SceneObject card || model == null || objHeroModel != model || ZORUR.ShowAnimMgr.GetMainUI() is not { } screen) return;
            heroUIPanel = new MainUIHeroInfo();
            heroUIPanel.OnAwake(card.Instantiate(screen));
            heroUIPanel.UpdatePanel(heroData!, model, place.Position);
        });
    }

    void DestroyModel()
    {
        heroUIPanel?.OnDestroy();
        heroUIPanel = null;
        objHeroModel.Alive()?.Destroy();
        objHeroModel = null;
    }
}
