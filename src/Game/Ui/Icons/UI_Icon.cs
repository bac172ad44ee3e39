namespace Bannerhall.Game;

/// <summary>What the unique id of an icon belongs to.</summary>
public enum UI_IconType { EQUIP, DEFSOUL }

/// <summary>
/// Base of the framed pictures that stand for items, heroes, monsters, skills and so on. An <see cref="InstanceIconItem"/>
/// makes them; a list row keeps its icons and fills them again.
/// </summary>
public abstract class UI_Icon : ItemBase
{
    /// <summary>A sprite without red is drawn in grey.</summary>
    protected static readonly Color Grey = new(0, 1, 1);

    protected List<Widget> widgets = [];
    readonly List<int> depths = [];

    /// <summary>The id it shows: of an item, a hero, a monster, a skill or a task.</summary>
    public uint UID { get; set; }

    /// <summary>The unique id of the piece of equipment it shows, if it is an owned one.</summary>
    public string equipItem { get; set; } = "";
    public string defSoulItem { get; set; } = "";

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        widgets = viewGO.GetAllBelow<Widget>(includeInactive: true);
        foreach (var widget in widgets) depths.Add(widget.Depth);
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        widgets = [];
    }

    public virtual void Initialize(uint id) => UID = id;

    public virtual void Initialize(string uniqueId)
    {
        equipItem = uniqueId;
        UID = ZORUR.GameDataMgr.equipData.GetEquipUnit(uniqueId)?.id ?? 0;
    }

    public virtual void Initialize(string uniqueId, UI_IconType type)
    {
        if (type == UI_IconType.EQUIP) Initialize(uniqueId);
        if (type != UI_IconType.DEFSOUL) return;
        defSoulItem = uniqueId;
        UID = ZORUR.GameDataMgr.defSoulData.GetDefSoulUnit(uniqueId)?.id ?? 0;
    }

    /// <summary>The frame for a quality.</summary>
    public virtual string GetIconQuatily(int quality) => Bag.GetIconQuatily(quality);
    public virtual string GetDefSoulIconQuatily(int quality) => Bag.GetDefSoulQuatily(quality);

    public virtual void SetScale(float scale) => mTransform!.LocalScale = new Vector3(scale, scale, 0);

    /// <summary>Lifts the whole icon: its parts keep their order.</summary>
    public virtual void SetDepth(int depth)
    {
        for (var i = 0; i < widgets.Count; i++) widgets[i].Depth = depth + depths[i];
    }

    /// <summary>
    /// Shows a tooltip while one of the pictures is pressed; a short tap is for the row or button that holds the icon. The tutorial must not be disturbed by
    /// them.
    /// </summary>
    protected void SetTips(bool isOn, TIPS_TYPE type, params ReadOnlySpan<Sprite> pictures)
    {
        if (ZORUR.GuideMgr.IsGuide) return;
        foreach (var picture in pictures)
        {
            picture.SetTouchable(isOn);
            if (!isOn) continue;
            picture.OnPress(isDown => ShowTips(isDown, type, picture));
            Listener.Of(picture.Object).IsTellingOnly = true;
        }
    }

    public void SetHui(bool isGrey)
    {
        foreach (var widget in widgets)
            if (widget is Sprite { Object.Active: true }) widget.Color = isGrey ? Grey : Color.White;
    }

    protected static void CloseTips() => Screens.ClosePropTipsFace();

    /// <summary>Says what a tap on the pictures does, in place of what it did.</summary>
    protected static void SetTap(bool isOn, Action tapped, params ReadOnlySpan<Sprite> pictures)
    {
        foreach (var picture in pictures)
        {
            picture.SetTouchable(isOn);
            if (isOn) picture.OnTap(tapped);
        }
    }

    protected static void Tint(Color color, params ReadOnlySpan<Sprite> sprites)
    {
        foreach (var sprite in sprites) sprite.Color = color;
    }

    void ShowTips(bool isDown, TIPS_TYPE type, Sprite picture)
    {
        if (!isDown)
        {
            CloseTips();
            return;
        }
        (Bag.curtipsType, Bag.curTipsID, Bag.curtipsPos) = (type, (int)UID, picture.Transform.Position);
        Screens.OpenPropTipsFace();
    }
}
