namespace Bannerhall.Game;

/// <summary>Writes its label's text character by character, in real time. Colours and other signs come at once.</summary>
public sealed class LabelWriteEffect : Component
{
    readonly List<Action?> finished = [];
    Label label = null!;
    string text = "";
    float secondsEach = 0.2f;
    int next;
    double writtenAt;
    bool isFirstFrame = true;

    public bool isPlaying { get; private set; }

    /// <summary>Seconds for the whole text.</summary>
    public float TimeLen() => text.Length * secondsEach;

    public void Play(string text, float secondsEach)
    {
        (this.text, this.secondsEach) = (text, secondsEach);
        isPlaying = isFirstFrame = true;
    }

    /// <summary>Shows the whole text now.</summary>
    public void Stop()
    {
        isPlaying = false;
        label.Text = text;
        CallFunctionList();
    }

    public void AddFunctionList(Action? call) => finished.Add(call);
    public void ClearFunction() => finished.Clear();

    public void CallFunctionList()
    {
        foreach (var call in finished.ToArray()) call?.Invoke();
    }

    protected override void OnCreated()
    {
        label = Object.GetOrAdd<Label>();
        text = label.Text;
        label.IsGrowing = true;
    }

    protected override void Update()
    {
        if (!isPlaying) return;
        var now = Object.Game.Clock.RealTime;
        if (isFirstFrame) (next, writtenAt, isFirstFrame) = (0, now, false);

        var before = next;
        while (next < text.Length && now - writtenAt >= secondsEach)
        {
            SkipSigns();
            if (next < text.Length) next++;
            writtenAt = now;
        }
        if (next != before) label.Text = text[..next];
        if (next < text.Length) return;
        isPlaying = false;
        CallFunctionList();
    }

    protected override void OnDestroyed() => finished.Clear();

    void SkipSigns()
    {
        while (next < text.Length && Markup.LengthAt(text, next) is > 0 and var length) next += length;
    }
}
