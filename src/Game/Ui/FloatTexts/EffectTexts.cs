namespace Bannerhall.Game;

/// <summary>An effect that flies to a place on the screen, such as a coin to its counter.</summary>
public sealed class Float_3d_drop_effect : FloatTextUnit
{
    const float MetreInPixels = 100;

    SceneObject? effect;
    TweenPosition? flight;
    Vector3 target;
    float seconds;

    public override int FloatID => (int)FLOAT_TEXT_ID.Float_3d_drop_effect;

    /// <summary>The effect's name, the local place it flies to, the seconds that takes, and the place in the world it starts from.</summary>
    public override void SetFile(object?[] args)
    {
        (var name, target, seconds, var start) = ((string?)args[0], (Vector3)args[1]!, (float)args[2]!, (Vector3)args[3]!);
        mTransform!.Position = start;
        if (effect.Alive() is null)
        {
            AssetMgr.LoadAssetAsync($"Effect/{name}_2D{PathUtil.TemplateExtension}", loaded =>
            {
                if (mTransform.Alive() is not { } here) return;
                effect = (loaded.GetAsset() as SceneObject)?.Instantiate();
                effect.ChangeParent(here.Object, true);
                effect.Alive()?.Transform.LocalScale = new Vector3(MetreInPixels);
                here.Object.GetOrAdd<Widget>();
                here.Object.GetOrAdd<EffectHost>();
                Play();
            });
        }
        else Play();
    }

    public override void Play()
    {
        mTransform!.Object.Active = true;
        if (flight.Alive() is null)
        {
            flight = mTransform.Object.Add<TweenPosition>();
            flight.Finished.Set(Death);
        }
        (flight!.From, flight.To, flight.Duration) = (mTransform.LocalPosition, target, seconds);
        flight.Restart();
        IsLife = true;
    }

    public override void Death()
    {
        flight.Alive()?.ResetToBeginning();
        if (mTransform.Alive() is { } here) here.Object.Active = false;
        IsLife = false;
    }
}

/// <summary>The name of a super skill, written in light. Each one is made anew and gone with its end.</summary>
[Template("UI/Float/Float_skill_uieffect")]
public sealed partial class Float_skill_uieffect : FloatTextUnit
{
    [At(".")] UIEffect host;

    public override int FloatID => (int)FLOAT_TEXT_ID.Float_skill_uieffect;
    public override void Init() => MoveAlpha(1, 1, 2, onFinished: Death);

    public override void SetFile(object?[] args) =>
        AssetMgr.LoadAssetAsync($"Effect/skillUIeffect/{args[0]}{PathUtil.TemplateExtension}", loaded =>
        {
            if (mTransform.Alive() is not { } here) return;
            if (PlotManager.plot != null)
            {
                Death();      // somebody speaks where it would stand
                return;
            }
            // Two names on one spot could not be read.
            foreach (var earlier in ZAD.FloatTextMgr.Units(FLOAT_TEXT_ID.Float_skill_uieffect).TakeWhile(unit => unit != this)) earlier.Death();
            (loaded.GetAsset() as SceneObject)?.Instantiate().ChangeParent(here.Object, true);
            host.Enabled = true;
            host.Init();
            Play();
        });

    public override void Death() => OnDestroy();
}
