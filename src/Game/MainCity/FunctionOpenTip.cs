namespace Bannerhall.Game;

/// <summary>The entrance of a new function: its icon swells in the middle of the screen and flies to its button.</summary>
[Template("UI/MainUI/MainUI", "Panel_zhedang_pn/FunctionOpenTipUI_go")]
public sealed partial class FunctionOpenTip : ItemBase
{
    const float MOVE_TIME = 0.5f, MOVE_DELAY_TIME = 1, LightAfter = 0.6f, FlightAfter = 0.7f, LightUntil = 1, Landing = 0.25f;

    [At("Obj_move")] public SceneObject objMove;
    [At("Obj_move/Sprite_icon")] public Sprite spriteIcon;
    [At("Obj_move/Label_tip")] public Label labelTip;
    [At("Sprite_zhedang")] public Widget objZhedangBj;
    [At("Obj_effect_bj")] public SceneObject effect_bj;
    [At("Obj_move/Obj_effect_active")] public SceneObject effect_active;

    readonly List<uint> delays = [];
    TweenPosition flight = null!;
    TweenScale shrinking = null!;
    TweenAlpha shade = null!;
    Action? callbackFunction;
    bool isIntoIt;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        spriteIcon.Object.Active = false;
        flight = objMove.GetOrAdd<TweenPosition>();
        (flight.Duration, flight.Delay, flight.Curve) = (MOVE_TIME, MOVE_DELAY_TIME, Curve.EaseInOut);
        flight.Finished.Set(PlayFinish);
        shrinking = objMove.GetOrAdd<TweenScale>();
        (shrinking.From, shrinking.To, shrinking.Duration, shrinking.Delay) = (Vector3.One, new Vector3(0, 0, 1), MOVE_TIME, MOVE_DELAY_TIME);
        shade = objZhedangBj.Object.GetOrAdd<TweenAlpha>();
        (shade.From, shade.To, shade.Duration, shade.Delay) = (0.7f, 0, 0.7f, 1);
    }

    /// <param name="button">The function's own, whose picture it takes where its row names none.</param>
    /// <param name="target">Where to fly.</param>
    /// <param name="isIntoIt">The target only leads there: the icon shrinks into it.</param>
    /// <param name="callback">Called when everything is back at its start.</param>
    public void Init(SceneObject button, SceneObject target, bool isIntoIt, FunctionUnit unit, Action callback)
    {
        Clear();
        (callbackFunction, this.isIntoIt) = (callback, isIntoIt);
        labelTip.Text = "";
        name_lb.Text = (Function)unit.id is Function.FateStones or Function.Formations ? unit.GetName() : "";
        if (unit.GetIcon() is not "" and var icon) spriteIcon.SpriteName = icon;
        else if (button.Get<Sprite>() is { } own) spriteIcon.SpriteName = own.SpriteName;
        (spriteIcon.Width, spriteIcon.Height) = (unit.GetIconWidth(), unit.GetIconHeight());
        spriteIcon.Object.Active = true;
        flight.From = objMove.Transform.LocalPosition;
        flight.To = objMove.Parent!.Transform.ToLocal(target.Transform.Position);
        mTransform!.Object.Active = true;
        effect_bj.Active = effect_active.Active = false;
    }

    public void Play()
    {
        spriteIcon.Get<TweenScale>()?.Restart();
        shade.Restart();
        After(LightAfter, () => effect_bj.Active = true);
        After(LightUntil, () => effect_bj.Active = false);
        After(FlightAfter, () =>
        {
            flight.Restart();
            if (isIntoIt) shrinking.Restart();
        });
    }

    public void Clear()
    {
        foreach (var id in delays) BehaviourUtil.StopRoutine(id);
        delays.Clear();
        Rest();
    }

    void After(float seconds, Action call) => delays.Add(BehaviourUtil.DelayCall(seconds, call));

    void PlayFinish()
    {
        effect_active.PlayAnew();
        After(Landing, () =>
        {
            Rest();
            callbackFunction?.Invoke();
        });
    }

    void Rest()
    {
        foreach (var tween in (ReadOnlySpan<Tween>)[flight, shrinking, shade]) tween.Enabled = false;
        spriteIcon.Object.Active = false;
        (objMove.Transform.LocalPosition, objMove.Transform.LocalScale) = (Vector3.Zero, Vector3.One);
        mTransform!.Object.Active = false;
    }
}
