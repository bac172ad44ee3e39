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
    readonly List<string> rows = [];      // the same, cut at their line breaks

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
        rows.Clear();
        foreach (var line in mLines) rows.AddRange(line.Split('\n'));
    }

    protected override void LateUpdate()
    {
        for (var i = 0; i < rows.Count; i++) Overlay.Write(rows[i], new Vector2(0, i * FontSize * 1.2f), FontSize, Color.Red);
    }
}
