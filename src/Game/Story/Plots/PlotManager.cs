using System.Globalization;

namespace Bannerhall.Game;

public enum PlotType { PT_fixed_down = 4, PT_fixed_down_2d = 5, end = 6 }

/// <summary>Cuts a dialogue's script into lines and opens the screen that plays them. Whoever opened it waits for PLOT_END.</summary>
public sealed class PlotManager
{
    public static readonly GameEvent<int?> Ended = new(EventNameMgr.PLOT_END);
    public static readonly GameEvent<int?> Started = new(EventNameMgr.PLOT_START);

    /// <summary>One spoken line.</summary>
    public sealed class stFile
    {
        const string Player = "玩家";
        string _name = "";

        public int id, index;
        public string ani = "", file = "";

        /// <summary>The picture of who speaks, where only heads are seen.</summary>
        public string head = "";
        public float rotY, posX, posY, scale;
        public bool isHero;

        public string name
        {
            get => _name;
            set => _name = value == Player ? ZORUR.GameDataMgr.playerData.Name : value;
        }
    }

    const int Fields = 9;
    static readonly PerGame<List<stFile>> lines = new(static () => []);
    static readonly PerGame<JSCPlotCfg?> current = new();
    static readonly PerGame<string?> _file = new();

    PlotType _type;

    public static List<stFile> PlotFileList => lines.Value;
    public static JSCPlotCfg? plot => current.Value;
    public string? PlotFile => _file.Value;

    /// <summary>Who signs out in the middle of a talk leaves no lines for the next one.</summary>
    public PlotManager() => ZEventCenter.AddEventListener(SceneMgr.SCENE_START_LOAD, () =>
    {
        if (plot != null) Close();
    });

    public void Open(int id, float delay) => BehaviourUtil.JSDelayCall(delay, Open, (object)id);
    public void Open(object? id) => Open((int)id!);

    public void Open(int id)
    {
        if (CfgMgr.Instance.GetPlotCfg(id) is not { } row) return;
        (current.Value, _type, _file.Value) = (row, (PlotType)row.type, row.file);
        try
        {
            SlipFile();
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            EDebug.LogError($"Plot配表ID{id}的剧情参数异常......{error.Message}");
        }
        foreach (var name in ZAD.FloatTextMgr.Units(FLOAT_TEXT_ID.Float_skill_uieffect).ToArray()) name.Death();
        if (_type == PlotType.PT_fixed_down) Screens.OpenPlotFace_fixed_down();
        else if (_type == PlotType.PT_fixed_down_2d) Screens.OpenPlotFace_fixed_down_2d();
    }

    public void Close()
    {
        if (_type == PlotType.PT_fixed_down) Screens.ClosePlotFace_fixed_down();
        else if (_type == PlotType.PT_fixed_down_2d) Screens.ClosePlotFace_fixed_down_2d();
        (current.Value, _file.Value) = (null, null);
        PlotFileList.Clear();
    }

    public void SlipFile()
    {
        foreach (var line in PlotFile!.Split('\n')) PlotFileList.Add(Read(line));
    }

    stFile Read(string line)
    {
        var fields = new string[Fields];
        var end = -1;
        for (var i = 0; i < Fields; i++)
        {
            var start = line.IndexOf('[', end + 1);
            end = start < 0 ? -1 : line.IndexOf(']', start);
            if (end < 0) throw new FormatException($"[{i + 1}]: {line}");
            fields[i] = line[(start + 1)..end];
        }
        var spoken = new stFile { file = line[(end + 1)..] };
        if (_type is PlotType.PT_fixed_down or PlotType.PT_fixed_down_2d) spoken.index = Number(fields[4]);
        if (_type == PlotType.PT_fixed_down_2d) spoken.head = HeadOf(fields[0]);
        if (_type != PlotType.PT_fixed_down) return spoken;

        spoken.id = Number(fields[0]);
        var speaker = CfgMgr.Instance.GetPlotATTCfg(spoken.id) ?? throw new FormatException($"plot_ATT: {spoken.id}");
        (spoken.ani, spoken.name) = (fields[1], fields[3]);
        (spoken.rotY, spoken.posX, spoken.posY, spoken.scale, spoken.isHero) = (speaker.rot_y, speaker.pos_x, speaker.pos_y, speaker.scale, speaker.isHero);
        return spoken;
    }

    /// <summary>Nothing for who isn't named: then the screen's own heads speak.</summary>
    static string HeadOf(string speaker) => !int.TryParse(speaker, CultureInfo.InvariantCulture, out var id) ? ""
        : CfgMgr.Instance.GetHerosCfg(id)?.largeIcon ?? CfgMgr.Instance.GetMonstersCfg(id)?.headicon ?? "";

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}

partial class ZORUR
{
    PlotManager plotMgr;
    public static PlotManager PlotMgr => zad.plotMgr;
}

partial class TruvelJsApi
{
    public void OpenPlot(int id, float delay) => ZORUR.PlotMgr.Open(id, delay);
}
