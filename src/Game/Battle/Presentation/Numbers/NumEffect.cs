using LabelType = Bannerhall.Game.HeadUpBloodMgr.LabelType;

namespace Bannerhall.Game;

/// <summary>One number over the place where its hit fell, however the camera moves.</summary>
public sealed class NumEffect
{
    const float TextLasts = 1, IconLasts = 1.5f;
    const float Aside = 90, Line = 58;
    const int Columns = 3;
    const float Swell = 1.2f;      // how large a blow is for a moment
    const float Space = 12, Scatter = 60;
    const float Highest = 330;      // from there it rises to the clock

    readonly HeadUpBloodMgr owner;
    readonly EventFunc<ZEvent> whenCleared;
    readonly Action whenOver;
    readonly Label label;
    readonly Sprite sprite;
    readonly TweenPosition tPos1, tPos2;
    readonly TweenScale ts1, ts2;
    readonly TweenAlpha ta1;
    readonly Transform tr;
    SceneObject? parentTr;
    Vector3 pos3D;
    LabelType labelType;
    bool isbuff, ishero, isHighest;
    int index, linesBelow;
    float size = 1;
    Vector3 aside;
    uint delayID;

    /// <summary>The squad's losses drop out of sight, its blows jump up.</summary>
    bool Falls => ishero && labelType is (LabelType.Crit or LabelType.Withstand or LabelType.Normal or LabelType.ReduceRage or LabelType.AddHurt);

    public readonly SceneObject go;

    /// <summary>Game time from which on a waiting number may start.</summary>
    public float sendTime;

    public NumEffect(HeadUpBloodMgr owner, SceneObject copy)
    {
        (this.owner, go, tr, whenCleared, whenOver) = (owner, copy, copy.Transform, OnClear, OnEnd);
        (label, sprite) = (copy.Find("Label")!.Get<Label>()!, copy.Find("Sprite")!.Get<Sprite>()!);
        var (places, sizes) = (copy.GetAll<TweenPosition>(), copy.GetAll<TweenScale>());
        (tPos1, tPos2, ts1, ts2, ta1) = (places[0], places[1], sizes[0], sizes[1], copy.Get<TweenAlpha>()!);
        foreach (var tween in copy.GetAll<Tween>()) tween.IgnoreTimeScale = false;
    }

    /// <summary>The pattern of all numbers: the loaded template with the movements that they need.</summary>
    public static SceneObject? Prepare(SceneObject? template)
    {
        if (template == null) return null;
        var pattern = template.Instantiate();
        pattern.Name = "DamageText";
        for (var i = 0; i < 2; i++)
        {
            pattern.Add<TweenPosition>();
            pattern.Add<TweenScale>();
        }
        pattern.Add<TweenAlpha>();
        return pattern.MakeTemplate();
    }

    public void Place(SceneObject root, Vector3 pos)
    {
        parentTr = parentTr.Alive() ?? new SceneObject("number", root) { Layer = root.Layer };
        (pos3D, aside, linesBelow) = (pos, Vector3.Zero, 0);
        tr.SetParent(parentTr.Transform, keepWorld: false);
        tr.LocalPosition = Vector3.Zero;
        OnUpdate();
    }

    /// <summary>Numbers that come shortly after another stand beside it and in a line of their own, or two would be read as one.</summary>
    public void StepAside(int place) => aside = new Vector3(place % 2 == 0 ? Aside : -Aside, Line * (1 + place % 3), 0);

    /// <summary>How often it makes way before it stands where others are.</summary>
    public int Places => Falls ? 5 * Columns : 4;      // two that scatter can fill a line

    /// <summary>
    /// Makes way for another number: a line higher, or lower where the clock is. The squad's losses, of which many come at once, first try both sides.
    /// </summary>
    public void MakeWay(int times)
    {
        var (column, isNewLine) = ((times + 1) % Columns, (times + 1) % Columns == 0);
        if (!Falls && isHighest) linesBelow++;
        else if (!Falls || isNewLine) aside.Y += Line;
        if (Falls) aside.X += column switch { 0 => 1, 1 => 1, _ => -2 } * (Width + Space);
        OnUpdate();
    }

    public bool IsOver(NumEffect other)
    {
        var apart = Middle - other.Middle;
        return MathF.Abs(apart.X) < (Width + other.Width) / 2 && MathF.Abs(apart.Y) < Line;
    }

    // What falls slows down, and the next would catch up with it: they have to be apart from the beginning.
    Vector3 Middle => (Falls ? Vector3.Zero : tr.LocalPosition) + (parentTr?.Transform.LocalPosition ?? Vector3.Zero);
    float Width => (isbuff ? sprite.Width : label.PrintedSize.X) * size * (Falls ? 1 : Swell);

    public void SetSize(float size) => tr.LocalScale = new Vector3(this.size = size);

    /// <param name="font">Null shows the picture of that name.</param>
    public void SetData(NumFont? font, string value, LabelType type, bool ishero, int index)
    {
        (isbuff, labelType, this.ishero, this.index) = (font == null, type, ishero, index);
        if (font != null) font.Write(label, value);
        else
        {
            sprite.SpriteName = value;
            sprite.SizeToPicture();
        }
        (label.Enabled, sprite.Enabled) = (!isbuff, isbuff);
        if (Falls) aside.X = SeenChance.Random.Range(-Scatter, Scatter);
        go.Active = false;
        ZEventCenter.AddEventListener(HeadUpBloodMgr.CLEAR_ALL, whenCleared);
    }

    public void Send()
    {
        go.Active = true;
        OnStart();
        delayID = BehaviourUtil.DelayCall(isbuff ? IconLasts : TextLasts, whenOver);
    }

    public void OnUpdate()
    {
        if (parentTr.Alive() is not { } holder) return;
        holder.Transform.Position = UI3DWidgetMgr.WorldToNgui(pos3D);
        var place = holder.Transform.LocalPosition + aside;
        isHighest = place.Y >= Highest;
        holder.Transform.LocalPosition = place with { Y = MathF.Min(place.Y, Highest) - linesBelow * Line };
    }

    void OnStart()
    {
        label.Spacing = labelType == LabelType.Crit && !ishero ? -2 : 0;
        label.Depth = sprite.Depth = labelType is LabelType.buff or LabelType.debuff or LabelType.Kills or LabelType.BuffState ? 10 : 1;
        if (Falls)
        {
            Fall();
            return;
        }
        switch (labelType)
        {
            case LabelType.buff or LabelType.debuff:
                ComeUp();
                Grow(ts1, size * 0.5f, size * 0.5f, 0.05f);
                ts2.Enabled = false;
                Fade(0.1f, 0.2f);
                break;
            case LabelType.Kills or LabelType.BuffState:
                ComeUp();
                Grow(ts2, size * 0.5f, size * 0.5f, 0.15f, 0.1f);
                Grow(ts1, size * 0.5f, size * 0.5f, 0.1f);
                Fade(0.1f, 0.2f);
                break;
            default: Rise(labelType == LabelType.Normal ? Swell : 1.5f); break;
        }
    }

    void Fall()
    {
        tPos1.Enabled = ts1.Enabled = ts2.Enabled = false;
        Move(tPos2, Vector3.Zero, new Vector3(0, -120, 0), 0.75f, 0.25f, Curve.EaseOut);
        Fade(0.7f, 0.5f);
    }

    void Rise(float most)
    {
        // The later movement first: each puts the number at its own start.
        Move(tPos2, new Vector3(0, 30, 0), new Vector3(0, 120, 0), 0.55f, 0.25f, Curve.EaseOut);
        Move(tPos1, Vector3.Zero, new Vector3(0, 30, 0), 0.15f);
        Grow(ts2, size * most, size * 0.8f, 0.15f, 0.1f);
        Grow(ts1, size * 0.8f, size * most, 0.1f);
        Fade(0.1f, 0.4f);
    }

    void ComeUp()
    {
        Move(tPos1, new Vector3(index * 60, -30, 0), new Vector3(index * 60, 0, 0), 0.2f);
        tPos2.Enabled = false;
    }

    static void Move(TweenPosition tween, Vector3 from, Vector3 to, float duration, float delay = 0, Curve? curve = null)
    {
        (tween.From, tween.To) = (from, to);
        Play(tween, duration, delay, curve);
    }

    static void Grow(TweenScale tween, float from, float to, float duration, float delay = 0)
    {
        (tween.From, tween.To) = (new Vector3(from), new Vector3(to));
        Play(tween, duration, delay, null);
    }

    void Fade(float duration, float delay)
    {
        (ta1.From, ta1.To) = (1, 0);
        Play(ta1, duration, delay, Curve.EaseIn);
    }

    static void Play(Tween tween, float duration, float delay, Curve? curve)
    {
        (tween.Duration, tween.Delay, tween.Curve) = (duration, delay, curve ?? Curve.Linear);
        tween.Restart();
    }

    void OnEnd()
    {
        delayID = 0;
        ZEventCenter.RemoveEventListener(HeadUpBloodMgr.CLEAR_ALL, whenCleared);
        if (go.IsDestroyed) return;
        tPos1.Enabled = tPos2.Enabled = ts1.Enabled = ts2.Enabled = ta1.Enabled = false;
        go.Active = false;
        owner.ResetNumEffect(this);
    }

    void OnClear(ZEvent ev)
    {
        if (delayID != 0) BehaviourUtil.StopRoutine(delayID);
        delayID = 0;
        ZEventCenter.RemoveEventListener(HeadUpBloodMgr.CLEAR_ALL, whenCleared);
    }
}
