namespace Bannerhall.Game;

/// <summary>A page of the hero's screen. It shows the hero of the moment, whenever it is told to.</summary>
public abstract class HeroPage : ItemBase
{
    protected HeroInfoFaceMdt screen = null!;

    public HeroInfoFaceMdt.HeroInfoPanelToggle Tab { get; private set; }

    protected HeroUnit Hero => screen.Hero;
    protected static uint Held(int item) => Bag.GetPropUnitCount((uint)item);

    /// <summary>What stands where there is no next step.</summary>
    protected static string Max => Text(Texts.Max);

    internal void Open(HeroInfoFaceMdt owner, HeroInfoFaceMdt.HeroInfoPanelToggle tab, SceneObject page)
    {
        (screen, Tab) = (owner, tab);
        OnAwake(page);
    }

    public abstract void Refresh();

    /// <summary>Another hero is shown, on whichever page.</summary>
    public virtual void HeroChanged() { }

    /// <summary>Says what else it wants to hear of while the screen is open.</summary>
    public virtual void Listen(EventListeners on) { }

    /// <summary>Every frame while the page is shown.</summary>
    public virtual void Update() { }

    /// <summary>A page is being entered: whatever ran on the last one ends.</summary>
    public virtual void Left() { }

    /// <summary>The screen closes.</summary>
    public virtual void Closed() => Left();

    /// <summary>Shows where an item comes from.</summary>
    internal static void ShowSources(int item, int needed = 0) => Screens.OpenPropGetwayFace(item, needed);

    /// <summary>Lets a spark fly from one place of the screen to another.</summary>
    protected static void Fly(SceneObject spark, Vector3 from, Vector3 to)
    {
        var flight = spark.GetOrAdd<TweenPosition>();
        (flight.From, flight.To, flight.Duration) = (spark.Transform.Parent!.ToLocal(from), spark.Transform.Parent.ToLocal(to), 0.5f);
        flight.Restart();
        spark.Burst();
    }

    /// <summary>The values of the next step, a line each, and the arrows to them. What stays as it is stands in grey, without one.</summary>
    protected static (string Arrows, string Values) Next(long[] now, long[] next)
    {
        var steps = now.Zip(next).ToArray();
        return (string.Join('\n', steps.Select(static step => step.First == step.Second ? " " : "→")),
            string.Join('\n', steps.Select(static step => step.First == step.Second ? JSUtil.GetGrayTxt($"{step.Second}") : $"{step.Second}")));
    }

    /// <summary>What he has of the main attributes after a step that brings so much: all that raises him raises that, too.</summary>
    protected long[] Grown(int attack, int health, int body, int mind)
    {
        var by = Hero.Raised;
        return [Hero.attack + (long)(attack * by.Attack), Hero.hp + (long)(health * by.Health), Hero.phy_def + (long)(body * by.Body),
            Hero.mag_def + (long)(mind * by.Mind)];
    }

    protected static string Lines(params ReadOnlySpan<object> values) => string.Join('\n', values!) + "\n";
}

/// <summary>An item that a step costs: how many there are and how many it takes.</summary>
public sealed class MaterialSlot : ItemBase
{
    static readonly Color dim = new(0.5f, 0.5f, 0.5f);

    Sprite icon = null!, frame = null!;
    SceneObject missing = null!;
    Label count = null!;
    int item, needed;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        (icon, frame) = (viewGO.Find("Sprite_icon")!.Get<Sprite>()!, viewGO.Find("Sprite_quatily")!.Get<Sprite>()!);
        (missing, count) = (viewGO.Find("Effect_unlock")!, viewGO.Find("Label_num")!.Get<Label>()!);
        viewGO.OnTap(() =>
        {
            if (CfgMgr.Instance.GetItemCfg(item) is { unadd: not 0 }) Screens.OpenPropGetwayFace(item, needed);
            else PropData.TellMissing(Texts.HeroNeedsMore, item);
        });
    }

    /// <param name="item">0 hides the slot.</param>
    /// <param name="mostText">Stands for the needed count when there is no next step.</param>
    public void Show(int item, uint held, int needed, string? mostText = null)
    {
        (this.item, this.needed) = (item, needed);
        mTransform!.Object.Active = item != 0 && needed > 0;
        if (CfgMgr.Instance.GetItemCfg(item) is not { } row) return;
        var isEnough = held >= needed || mostText != null;
        (icon.SpriteName, frame.SpriteName) = (row.icon, Bag.GetIconQuatily(row.level));
        icon.Color = frame.Color = isEnough ? Color.White : dim;
        missing.Active = !isEnough;
        var text = $"{held}/{mostText ?? needed.ToString(System.Globalization.CultureInfo.InvariantCulture)}";
        count.Text = isEnough ? text : JSUtil.GetRedTxt(text);
    }

    /// <summary>The slots below a row.</summary>
    public static List<MaterialSlot> Of(SceneObject row) => Rows<MaterialSlot>(row);
}
