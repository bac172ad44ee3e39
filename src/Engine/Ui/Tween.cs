namespace Bannerhall.Engine;

public enum TweenStyle { Once, Loop, PingPong }

/// <summary>
/// Changes something of its object over time. It is off until it is played, writes nothing during its delay, stands
/// still while its object is hidden, and ends exactly on its goal.
/// </summary>
public abstract class Tween : Component
{
    float waited;
    bool isFresh = true;      // since it was put at its start, no frame has passed
    bool isBackwards;

    protected Tween() => Enabled = false;

    public float Duration { get; set; } = 1;

    /// <summary>Seconds before it begins, counted from the first frame in which its object is shown.</summary>
    public float Delay { get; set; }

    public TweenStyle Style { get; set; }
    public Curve Curve { get; set; } = Curve.Linear;

    /// <summary>Runs on when the game's time is slowed or stopped.</summary>
    public bool IgnoreTimeScale { get; set; } = true;

    /// <summary>Called when it arrives, at either end. Handlers may play it again or destroy it.</summary>
    public HandlerList Finished { get; private set; } = new();

    /// <summary>Where it stands, from 0 at its start to 1 at its end.</summary>
    public float Progress { get; private set; }

    /// <summary>Runs towards the end from where it stands.</summary>
    public void PlayForward() => Play(backwards: false);

    /// <summary>Runs back to the start from where it stands.</summary>
    public void PlayReverse() => Play(backwards: true);

    /// <summary>Puts the object at the start. A running tween goes on from there.</summary>
    public void ResetToBeginning()
    {
        Progress = 0;
        waited = 0;
        isFresh = true;
        Write();
    }

    /// <summary>Runs from the start to the end, whatever it did before.</summary>
    public void Restart()
    {
        isBackwards = false;
        ResetToBeginning();
        PlayForward();
    }

    /// <summary>Goes to where it was running to, now, and says so.</summary>
    public void FinishNow()
    {
        Progress = isBackwards ? 0 : 1;
        Write();
        End();
    }

    /// <param name="share">How much of the way from start to end; outside 0 to 1 where the curve overshoots.</param>
    protected abstract void Write(float share);

    protected override void Update()
    {
        var clock = Object.Game.Clock;
        var passed = IgnoreTimeScale ? clock.UnscaledDelta : clock.Delta;
        if (isFresh) passed = 0;
        isFresh = false;
        if (waited < Delay)
        {
            waited += passed;
            if (waited < Delay) return;
            passed = waited - Delay;
        }
        var step = Duration > 0 ? passed / Duration : 1;
        Progress += isBackwards ? -step : step;
        if (Progress is > 0 and < 1 || passed == 0 && Duration > 0 && Progress == (isBackwards ? 1 : 0))
        {
            Write();
            return;
        }
        TurnOrEnd();
    }

    protected override void OnCloned(CloneMap map) => Finished = new HandlerList();

    void Play(bool backwards)
    {
        isBackwards = backwards;
        if (!Enabled) waited = 0;
        Enabled = true;
    }

    void TurnOrEnd()
    {
        switch (Style)
        {
            case TweenStyle.Loop when Duration > 0:
                Progress -= MathF.Floor(Progress);
                Write();
                return;
            case TweenStyle.PingPong when Duration > 0:
                Progress = Math.Clamp(Progress >= 1 ? 2 - Progress : -Progress, 0, 1);
                isBackwards = !isBackwards;
                Write();
                return;
        }
        Progress = isBackwards ? 0 : 1;
        Write();
        End();
    }

    void End()
    {
        Enabled = false;
        Finished.Invoke();
    }

    void Write() => Write(Progress <= 0 ? 0 : Progress >= 1 ? 1 : Curve.At(Progress));
}

/// <summary>A tween between two values.</summary>
public abstract class Tween<T> : Tween
{
    public T From { get; set; } = default!;
    public T To { get; set; } = default!;

    /// <summary>What the tween changes, as it is now.</summary>
    public abstract T Value { get; set; }

    protected abstract T Between(T from, T to, float share);

    protected sealed override void Write(float share) => Value = share == 0 ? From : share == 1 ? To : Between(From, To, share);
}
