using System.Globalization;

namespace Bannerhall.Game;

/// <summary>
/// Watches another program making the rich art: a small sign tells how far it is and lets the player go without. What
/// is finished is taken up at once; figures and scenes show it from their next loading on.
/// </summary>
public sealed class RichArtSign : Component
{
    const double LookEvery = 1;      // seconds
    const int Above = 9000;

    double lookAt;
    bool wasMaking;
    SceneObject? sign;
    Label? text;

    static string Folder => RunningGame.Current.Options.RichFolder;

    protected override void Update()
    {
        var now = Object.Game.Clock.RealTime;
        if (now < lookAt) return;
        lookAt = now + LookEvery;
        if (Progress() is { } progress) Show(progress);
        else if (wasMaking) Finish();
    }

    /// <summary>"0.42 180": the share done and the seconds left; null when nobody is at work.</summary>
    static string? Progress()
    {
        try
        {
            var file = Path.Combine(Folder, "progress");
            if (!File.Exists(file) || File.Exists(Path.Combine(Folder, "skip")) || DateTime.UtcNow - File.GetLastWriteTimeUtc(file) > TimeSpan.FromMinutes(1)) return null;
            var words = File.ReadAllText(file).Split(' ');
            var share = float.Parse(words[0], CultureInfo.InvariantCulture);
            var left = float.Parse(words[1], CultureInfo.InvariantCulture);
            return $"精细画面制作中 {share * 100:0}%，约{(left < 60 ? "1" : (left / 60).ToString("0", CultureInfo.InvariantCulture))}分钟";
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or FormatException or IndexOutOfRangeException)
        {
            return null;
        }
    }

    void Show(string progress)
    {
        wasMaking = true;
        if (sign.Alive() == null)
        {
            if (UiRoot.Current.Alive()?.Camera.Object is not { } parent || AssetMgr.LoadResource<SceneObject>("RichArtSign") is not { } template) return;
            sign = template.Instantiate(parent);
            if (sign.Get<Panel>() is { } panel) panel.Depth = Above;
            text = sign.FindDeep("text_txt")!.Get<Label>();
            Listener.Of(sign.FindDeep("skip_sp")!).Click.Set(_ => Skip());
        }
        text!.Text = progress;
    }

    void Skip()
    {
        File.WriteAllText(Path.Combine(Folder, "skip"), "");
        sign.Alive()?.Destroy();
        Object.Destroy();
    }

    void Finish()
    {
        sign.Alive()?.Destroy();
        ArtPacks.Current.OpenRich();
        Object.Destroy();
    }
}
