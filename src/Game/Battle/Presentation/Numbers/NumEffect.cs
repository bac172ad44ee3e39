using LabelType = Bannerhall.Game.HeadUpBloodMgr.LabelType;

namespace Bannerhall.Game;

/// <summary>One number over the place where its hit fell, however the camera moves.</summary>
public sealed class NumEffect
{
    const float TextLasts = 1, IconLasts = 1.5f;
    const float Aside = 90, Line = 58;
    const int MostLines = 3;
    const float MostAside = 320;      // further away nobody would know whose number it is
    const float Space = 12, Scatter = 60;
    const float Highest = 330;      // from there it rises to the clock

    readonly HeadUpBloodMgr owner;
    readonly Action whenCleared, whenOver;
    readonly Label label;
    readonly Sprite sprite;
    readonly TweenPosition tPos1, tPos2;
    readonly TweenScale ts1, ts2;
    readonly TweenAlpha ta1;
    readonly Transform tr;
    SceneObject? parentTr;
    Vector3 pos3D;
    LabelType labelType;
    bool isbuff, ishero;
    int index;
    float size = 1;
    Vector3 aside, way;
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
        (pos3D, aside, way) = (pos, Vector3.Zero, Vector3.Zero);
        tr.SetParent(parentTr.Transform, keepWorld: false);
        tr.LocalPosition = Vector3.Zero;
        OnUpdate();
    }

    /// <summary>Numbers that come shortly after another stand beside it and in a line of their own, or two would be read as one.</summary>
    public void StepAside(int place) => aside = new Vector3(place % 2 == 0 ? Aside : -Aside, Line * (1 + place % 3), 0);

    /// <summary>Stands at the place nearest to its own where it covers none of the others, rather above than below.</summary>
    public void MakeWay(List<NumEffect> others)
    {
        way = Vector3.Zero;
        OnUpdate();
        var (from, width, nearest) = (Middle, Width, float.MaxValue);
        for (var line = -MostLines; line <= MostLines; line++)
        {
            Try(0, line * Line);
            foreach (var other in others)
            {
                var (middle, apart) = (other.Middle.X - from.X, (width + other.Width) / 2 + Space);
                Try(middle - apart, line * Line);
                Try(middle + apart, line * Line);
            }
        }
        OnUpdate();

        void Try(float x, float y)
        {
            var distance = x * x + y * y * (y < 0 ? 4 : 1);
            if (distance >= nearest || MathF.Abs(x) > MostAside || y > 0 && from.Y + y > Highest) return;
            foreach (var other in others)
            {
                var apart = from + new Vector3(x, y, 0) - other.Middle;
                if (MathF.Abs(apart.X) < (width + other.Width) / 2 && MathF.Abs(apart.Y) < Line) return;
            }
            (nearest, way) = (distance, new Vector3(x, y, 0));
        }
    }

    // What falls slows down, and the next would catch up with it: they have to be apart from the beginning.
    Vector3 Middle => (Falls ? Vector3.Zero : tr.LocalPosition) + (parentTr?.Transform.LocalPosition ?? Vector3.Zero);
    float Width => (isbuff ? sprite.Width : label.PrintedSize.X) * size * (Falls ? 1 : Swell);

    /// <summary>How large it is for a moment.</summary>
    float Swell => labelType switch
    {
        LabelType.buff or LabelType.debuff when !isbuff => 0.8f,      // a word has to be read
        LabelType.buff or LabelType.debuff or LabelType.Kills or LabelType.BuffState => 0.5f,
        LabelType.Normal => 1.2f,
        _ => 1.5f,
    };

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
        holder.Transform.LocalPosition = place with { Y = MathF.Min(place.Y, Highest) } + way;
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
                Grow(ts1, size * Swell, size * Swell, 0.05f);
                ts2.Enabled = false;
                if (isbuff) Fade(0.1f, 0.2f);
                else Fade(0.2f, 0.8f);
                break;
            case LabelType.Kills or LabelType.BuffState:
                ComeUp();
                Grow(ts2, size * 0.5f, size * 0.5f, 0.15f, 0.1f);
                Grow(ts1, size * 0.5f, size * 0.5f, 0.1f);
                Fade(0.1f, 0.2f);
                break;
            default: Rise(); break;
        }
    }

    void Fall()
    {
        tPos1.Enabled = ts1.Enabled = ts2.Enabled = false;
        Move(tPos2, Vector3.Zero, new Vector3(0, -120, 0), 0.75f, 0.25f, Curve.EaseOut);
        Fade(0.7f, 0.5f);
    }

    void Rise()
    {
        // The later movement first: each puts the number at its own start.
        Move(tPos2, new Vector3(0, 30, 0), new Vector3(0, 120, 0), 0.55f, 0.25f, Curve.EaseOut);
        Move(tPos1, Vector3.Zero, new Vector3(0, 30, 0), 0.15f);
        Grow(ts2, size * Swell, size * 0.8f, 0.15f, 0.1f);
        Grow(ts1, size * 0.8f, size * Swell, 0.1f);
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

    void OnClear()
    {
        if (delayID != 0) BehaviourUtil.StopRoutine(delayID);
        delayID = 0;
        ZEventCenter.RemoveEventListener(HeadUpBloodMgr.CLEAR_ALL, whenCleared);
    }
}
