namespace Bannerhall.Game;

/// <summary>The latest engine errors on top of the screen, and the client's debug switch.</summary>
public sealed class ShowError : Component
{
    const int MostLines = 16;
    const float FontSize = 20;
    const string MarkerFile = "startdebug.uab";

    static readonly PerGame<bool> _isShow = new();
    static readonly PerGame<ShowError?> _showError = new();

    readonly List<string> mLines = [];

    /// <summary>On when set, or while the marker file lies in the writable assets folder.</summary>
    public static bool isShow
    {
        get => _isShow.Value || File.Exists(Path.Combine(RunningGame.Current.Options.DataFolder, "allAssets", MarkerFile));
        set => _isShow.Value = value;
    }

    public static ShowError showError => _showError.Value.Alive() ?? (_showError.Value = GlobalObject.AddComponent<ShowError>());

    /// <summary>What is shown now, oldest first.</summary>
    public IReadOnlyList<string> Lines => mLines;

    public static void AddShow(string log)
    {
        if (isShow) showError.Show(log);
    }

    public void Show(string log)
    {
        if (mLines.Count >= MostLines) mLines.RemoveAt(0);
        mLines.Add(log);
    }

    protected override void LateUpdate()
    {
        var y = 0f;
        foreach (var text in mLines)
            foreach (var line in text.AsSpan().EnumerateLines())
            {
                Overlay.Write(line.ToString(), new Vector2(0, y), FontSize, Color.Red);
                y += FontSize * 1.2f;
            }
    }
}
