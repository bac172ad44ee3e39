using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Counts its label from one whole number to another.</summary>
public sealed class RollNumber : Component
{
    Label label = null!;
    Action? callBack;
    float value, end, delay, speed, passed;
    bool isPlaying, isUp;
    int? shown;

    /// <summary>Shorter numbers get zeros in front.</summary>
    public int showLengh;

    /// <summary>What it counts to, or has counted to last.</summary>
    public float End => end;

    public void MoveTo(float time, float start, float end) => MoveTo(time, 0, start, end, null);
    public void MoveTo(float time, float delay, float start, float end) => MoveTo(time, delay, start, end, null);
    public void MoveTo(float time, float start, float end, Action? callBack) => MoveTo(time, 0, start, end, callBack);

    public void MoveTo(float time, float delay, float start, float end, Action? callBack)
    {
        (value, this.end, this.delay, this.callBack) = (start, end, delay, callBack);
        speed = time > 0 ? (end - start) / time : 0;
        if (time <= 0) value = end;
        isUp = end > start;
        label = Object.GetOrAdd<Label>();
        (passed, isPlaying, shown) = (0, true, null);
    }

    /// <summary>Ends at once.</summary>
    public void Finish()
    {
        (isPlaying, passed, value) = (false, 0, end);
        Show();
        var call = callBack;
        callBack = null;
        call?.Invoke();
    }

    protected override void Update()
    {
        if (!isPlaying) return;
        var delta = Object.Game.Clock.Delta;
        passed += delta;
        if (passed < delay) return;
        if (isUp ? value < end : value > end)
        {
            value += speed * delta;
            if (isUp ? value > end : value < end) value = end;      // a long frame must not show more than there is
            Show();
        }
        else Finish();
    }

    void Show()
    {
        var number = (int)value;
        if (number == shown) return;
        shown = number;
        var digits = Math.Abs((long)number).ToString(CultureInfo.InvariantCulture).Length;
        label.Text = new string('0', Math.Max(0, showLengh - digits)) + number.ToString(CultureInfo.InvariantCulture);
    }
}
