using System.Globalization;

namespace Bannerhall.Game;

/// <summary>
/// What a screen is: its template, kind, layer, mask and animation. One shared object a screen, so a change is seen
/// by everyone.
/// </summary>
public sealed class PanelVO
{
    /// <summary>What happens to a screen when another one with a return screen opens over it.</summary>
    public enum UIType
    {
        TYPE_BASE = 1,      // waits on the back stack
        TYPE_TIP = 2,       // the same
        TYPE_MENU = 3,      // stays
        TYPE_FULL = 4,      // waits, and has its sides filled on wide screens
        TYPE_ERROR = 5,     // stays
        TYPE_GUIDE = 6,     // stays
    }

    public PanelID id;

    /// <summary>The screen to come back to: opening this one sends the others to the back stack. None for a plain screen.</summary>
    public PanelID reID = PanelID.None;

    /// <summary>Comes back from the back stack together with the screen that lay below it.</summary>
    public bool isRedisplay;

    public UIType uiType;

    /// <summary>The template below "UI/", without its extension.</summary>
    public string path = "";

    public string tileName = "";

    /// <summary>What the title bar says while this screen is open; empty for no title.</summary>
    public string tileNameText = "";

    /// <summary>Closing destroys the screen's objects instead of hiding them.</summary>
    public bool destroy;

    /// <summary>Closed and destroyed when a scene begins to load, and at logout.</summary>
    public bool destroyUnload;

    public bool isBackClose = true;
    public int layerID;

    /// <summary>Opens through the queue of top pop-ups, the highest <see cref="topLv"/> first.</summary>
    public bool isTop;
    public int topLv;

    /// <summary>The pop-up beside which this one may open at once.</summary>
    public PanelID coexistID = PanelID.None;

    /// <summary>A mask lies behind the screen; a tap on it closes the screen when <see cref="isclickclose"/> says so.</summary>
    public bool isLock;
    public bool isclickclose;

    public bool isTween;

    /// <summary>0 none, 1 slides and fades in, 2 fades in.</summary>
    public int animationType;

    /// <summary>The mask's opacity, 0 to 255.</summary>
    public int alphaBG;

    /// <summary>-1 leaves the scene's camera alone, 1 switches it on, anything else off.</summary>
    public int show3D = -1;

    public int cameraMovieID, lockType;
    public string sceneBgName = "no";

    public PanelVO(PanelID id)
    {
        this.id = id;
        name = Enum.GetName(id) ?? ((int)id).ToString(CultureInfo.InvariantCulture);
    }

    public PanelVO(JSCUIinfoCfg row) : this((PanelID)row.id)
    {
        path = row.asset;
        uiType = (UIType)row.type;
        destroy = row.destroy;
        reID = (PanelID)row.reID;
        isRedisplay = row.isRedisplay;
        destroyUnload = row.destroyUnload;
        layerID = row.layerID;
        isTop = row.isTop;
        topLv = row.topLv;
        isLock = row.islock;
        isclickclose = row.isclickclose;
        tileName = row.tileName;
        tileNameText = row.returnName;
        isTween = row.isTween;
        alphaBG = row.alphaBG;
        animationType = row.animationType;
        coexistID = (PanelID)row.coexistID;
    }

    public string name { get; set; }
    public string fullPath => $"UI/{path}{PathUtil.TemplateExtension}";
}

/// <summary>The definitions of all screens, read once from the table "UIinfo".</summary>
public sealed class PanelData
{
    static readonly PerGame<PanelData?> _panelData = new();

    readonly Dictionary<PanelID, PanelVO> panelVODic = [];

    public static PanelData panelData
    {
        get
        {
            if (_panelData.Value is { } known) return known;
            var made = new PanelData();
            made.Init();
            return _panelData.Value = made;      // after it is whole: a broken row fails again at the next use
        }
    }

    /// <exception cref="KeyNotFoundException">The table has no row for the screen.</exception>
    public static PanelVO GetPanelVO(PanelID id) => panelData.panelVODic.TryGetValue(id, out var vo)
        ? vo
        : throw new KeyNotFoundException($"The table UIinfo has no row for the screen {id} ({(int)id}).");

    public static bool Has(PanelID id) => panelData.panelVODic.ContainsKey(id);

    /// <summary>False in a game that shows no screens: its tables have none.</summary>
    public static bool HasScreens => panelData.panelVODic.Count > 0;

    public void Init()
    {
        var rows = CfgMgr.Instance.GetUIinfoCfgDic();
        foreach (var row in rows.Values) AddPanelVO(new PanelVO(row));
        rows.Clear();      // the definitions hold everything now
    }

    public void AddPanelVO(PanelVO vo) => panelVODic.Add(vo.id, vo);
}
