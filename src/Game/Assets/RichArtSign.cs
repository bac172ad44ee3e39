using System.Globalization;

namespace Bannerhall.Game;

/// <summary>
/// Watches another program making the rich art: a small sign in the city tells how far it is, and lets a player who taps
/// it go without. What is finished is taken up at once; figures and scenes show it from their next loading on.
/// </summary>
public sealed class RichArtSign : Component
{
    const double LookEvery = 1;      // seconds
    const string City = "MainUI";

    double lookAt;
    bool wasMaking;
    SceneObject? sign;
    Label? text;

    float minutes;

    static string Folder => RunningGame.Current.Options.RichFolder;
    static string SkipFile => Path.Combine(Folder, "skip");

    /// <summary>Whether the player wanted to go without. The next start of the game makes the art after all once this is false.</summary>
    public static bool IsGivenUp
    {
        get => Folder != "" && File.Exists(SkipFile);
        set
        {
            if (value) File.WriteAllText(SkipFile, "");
            else File.Delete(SkipFile);
        }
    }

    protected override void Update()
    {
        var now = Object.Game.Clock.RealTime;
        if (now < lookAt) return;
        lookAt = now + LookEvery;
        if (Progress() is { } progress) Show(progress);
        else if (wasMaking) Finish();
    }

    /// <summary>The share done; null when nobody is at work. The file says "0.42 180": the share and the seconds left.</summary>
    float? Progress()
    {
        try
        {
            var file = Path.Combine(Folder, "progress");
            if (!File.Exists(file) || IsGivenUp || DateTime.UtcNow - File.GetLastWriteTimeUtc(file) > TimeSpan.FromMinutes(1)) return null;
            var words = File.ReadAllText(file).Split(' ');
            minutes = MathF.Max(1, MathF.Round(float.Parse(words[1], CultureInfo.InvariantCulture) / 60));
            return float.Parse(words[0], CultureInfo.InvariantCulture);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or FormatException or IndexOutOfRangeException)
        {
            return null;
        }
    }

    // It belongs to the city's screen: every window lies over it.
    void Show(float progress)
    {
        wasMaking = true;
        if (sign.Alive() == null)
        {
            if (Object.Game.Scenes.CurrentName != City) return;      // before, there may be no screens to ask for
            if (Screens.mainFaceMdt is not { isOpen: true, go: { } city, view: { } view }
                || AssetMgr.LoadResource<SceneObject>("RichArtSign") is not { } template) return;
            sign = template.Instantiate(city);
            if (sign.Get<Panel>() is { } panel) panel.Depth = view.depth + 1;
            text = sign.FindDeep("text_txt")!.Get<Label>();
            Listener.Of(sign.FindDeep("sign_sp")!).Click.Set(_ => Ask());
        }
        text!.Text = $"精细画面制作中 {progress * 100:0}%";
    }

    void Ask() => Screens.OpenDialogFace(
        $"更精细的画面正在后台制作，约{minutes:0}分钟后完成，不影响游戏。\n要停止制作吗？以后可以在“设置”里重新开始。", DialogType.None, [GiveUp], ["停止制作", "继续制作"]);

    void GiveUp()
    {
        IsGivenUp = true;
        sign.Alive()?.Destroy();
        Object.Alive()?.Destroy();
    }

    // Or it only rests, as when the computer sleeps: the sign comes back with it.
    void Finish()
    {
        wasMaking = false;
        sign.Alive()?.Destroy();
        ArtPacks.Current.OpenRich();
    }
}
