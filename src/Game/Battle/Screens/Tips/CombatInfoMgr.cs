namespace Bannerhall.Game;

/// <summary>Tells at the beginning of a battle, line by line, what strengthens the squad.</summary>
public sealed class CombatInfoMgr
{
    const string Folder = "UI/CombatUI/CombatShare/";
    const float FirstAfter = 2, FirstAfterClear = 3, LineStep = 0.2f, ListStep = 3.5f;

    readonly List<ReinAddAttItem> GOList = [];
    SceneObject? combatInfoGo, reinAddAtt;

    /// <summary>When the next line comes; lists follow each other.</summary>
    public float time { get; private set; } = FirstAfter;

    static bool IsShot => ZAD.CameraShotMgr.isCameraShotRunning;

    SceneObject ReinAddAtt
    {
        get
        {
            if (reinAddAtt.Alive() is { } known) return known;
            var objects = RunningGame.Current.Objects;
            combatInfoGo = objects.Find("CombatInfoGo") ?? new SceneObject("CombatInfoGo") { Layer = "UI" };
            combatInfoGo.ChangeParent(objects.Find("UI Root") ?? new SceneObject("UI Root"), resetMat: true);
            var lines = reinAddAtt = new SceneObject("ReinAddAtt", combatInfoGo) { Layer = "UI" };
            lines.Transform.LocalPosition = PlaceFor(PanelType.PT_pve);
            var panel = lines.Add<Panel>();
            (panel.Depth, panel.Clips, panel.ClipCenter, panel.ClipSize, panel.ClipSoftness) = (10000, true, new(300, -100), new(624, 1080), new(20, 20));
            return lines;
        }
    }

    /// <summary>Battles between line-ups have a column of portraits at the side, and the lines begin right of it;
    /// in the tower they begin below its goals.</summary>
    static Vector3 PlaceFor(PanelType type) => type switch
    {
        not PanelType.PT_pve => new(-760, 100, 0),
        _ when BattleKind.Running is TowerBattle => new(-950, 0, 0),
        _ => new(-950, 100, 0),
    };

    /// <param name="str">The title, which is taken out of it, then the bonuses.</param>
    public void AddShowAddAtt(List<string>? str, int panelType)
    {
        if (IsShot || str is not [var title, _, ..]) return;
        str.RemoveAt(0);
        ReinAddAtt.Transform.LocalPosition = PlaceFor((PanelType)panelType);
        AddShowAddAtt(title, str);
    }

    public void AddShowAddAtt(string tipsStr, List<string>? str)
    {
        if (str != null && tipsStr != "") ShowReinAtt(new ReinAddAttUnit(tipsStr, str));
    }

    public void ShowReinAtt(ReinAddAttUnit unit)
    {
        const float BelowTitle = -50, LineHeight = 45;
        Add("ReinAddAttTipsItem", unit.tipsStr, 0);
        for (var i = 0; i < unit.infoStr.Count; i++)
        {
            time += LineStep;
            Add("ReinAddAttInfoItem", unit.infoStr[i], BelowTitle - LineHeight * i);
        }
        time += ListStep;
    }

    void Add(string template, string text, float y)
    {
        if (UnitTemplates.FindAny(Folder + template)?.Instantiate(ReinAddAtt) is not { } line) return;
        line.Transform.LocalPosition = new Vector3(0, y, 0);
        var item = new ReinAddAttItem();
        item.OnAwake(line);
        item.SetData(text, time);
        GOList.Add(item);
    }

    public void Show(bool isShown) => reinAddAtt.Alive()?.Active = isShown;

    public void Clear()
    {
        if (IsShot) return;
        ItemBase.ClearItemBase(GOList);
        time = FirstAfterClear;
    }

    public void Reset() => Clear();
}

/// <summary>A list of bonuses with its title.</summary>
public sealed record ReinAddAttUnit(string tipsStr, List<string> infoStr);

/// <summary>One line: slides in when its time has come, and makes room for the next list.</summary>
[Template("UI/CombatUI/CombatShare/ReinAddAttInfoItem")]
public sealed partial class ReinAddAttItem : ItemBase
{
    const float Stays = 2.4f;

    [At("Label")] public Label label;
    [At("Label")] public TweenPosition tp;
    [At("Label")] public TweenAlpha ta;

    public void SetData(string text, float time)
    {
        label.Text = text;
        tp.Delay = time;
        tp.Restart();
        ta.Finished.Set(() => Fade(1, 0, Stays));
        Fade(0, 1, time);
    }

    void Fade(float from, float to, float after)
    {
        if (to == 0) ta.Finished.Set(static () => { });
        (ta.From, ta.To, ta.Delay) = (from, to, after);
        ta.Restart();
    }
}

partial class ZORUR
{
    CombatInfoMgr combatInfoMgr;
    public static CombatInfoMgr CombatInfoMgr => zad.combatInfoMgr;
}
