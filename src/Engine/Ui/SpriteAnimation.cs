namespace Bannerhall.Engine;

/// <summary>Runs a sprite through the pictures of its group whose names begin alike, ordered by name.</summary>
public sealed class SpriteAnimation : Component
{
    List<string> frames = [];
    string? readFor;
    string namePrefix = "";
    float passed;

    public int FramesPerSecond { get; set; } = 15;
    public bool Loops { get; set; } = true;

    /// <summary>Resizes the sprite to each picture.</summary>
    public bool SizesToPicture { get; set; }

    public bool IsPlaying { get; private set; } = true;
    public int Frame { get; private set; }

    public string NamePrefix
    {
        get => namePrefix;
        set
        {
            if (namePrefix == value) return;
            namePrefix = value;
            readFor = null;
            Frame = 0;
        }
    }

    public void Play() => IsPlaying = true;
    public void Pause() => IsPlaying = false;

    public void ResetToBeginning()
    {
        IsPlaying = true;
        passed = 0;
        Show(0);
    }

    protected override void Update()
    {
        if (!IsPlaying || FramesPerSecond <= 0) return;
        Read();
        if (frames.Count == 0) return;
        passed += Object.Game.Clock.UnscaledDelta * FramesPerSecond;
        var steps = (int)passed;
        if (steps == 0) return;
        passed -= steps;
        var next = Frame + steps;
        if (next >= frames.Count && !Loops)
        {
            next = frames.Count - 1;
            IsPlaying = false;
        }
        Show(next % frames.Count);
    }

    protected override void OnCloned(CloneMap map)
    {
        frames = [];
        readFor = null;
    }

    void Show(int frame)
    {
        Read();
        Frame = frame;
        if (frame >= frames.Count || Get<Sprite>() is not { } sprite) return;
        sprite.SpriteName = frames[frame];
        if (SizesToPicture) sprite.SizeToPicture();
    }

    void Read()
    {
        if (readFor == namePrefix || Get<Sprite>()?.Info is not { } present) return;
        readFor = namePrefix;
        frames.Clear();
        foreach (var sprite in Sprites.Current.InAtlas(present.Atlas))
            if (sprite.Name.StartsWith(namePrefix, StringComparison.Ordinal)) frames.Add(sprite.Name);
        frames.Sort(StringComparer.Ordinal);
    }
}
