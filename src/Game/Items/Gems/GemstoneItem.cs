namespace Bannerhall.Game;

/// <summary>A gem of the bag in a list, or an empty cell. A tap offers to set it, or chooses it to be composed.</summary>
[Template("UI/EquipUI/GemstoneItem")]
public sealed partial class GemstoneItem : IconRow
{
    public static readonly GameEvent Chosen = new(PanelEventID.EQUIP_GEMSTONE_CHANGE);

    const int Highest = 40844, NeverComposed = 40893, UncomposableKind = 99;

    [At] SceneObject Icon;

    int ID;
    EQUIP_GEMSTONE_TYPE type;

    static EquipData Data => ZORUR.GameDataMgr.equipData;

    /// <summary>How many cells a list shows: whole lines, one place more than there are gems, and never fewer than some.</summary>
    public static int Cells(int gems, int columns, int least) => Math.Max(least, gems / columns * columns + columns);

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(Icon, IconType.Icon_goods);
        viewGO.OnTap(OnClickIcon);
    }

    /// <param name="gem">0 for an empty cell.</param>
    public void Init(int gem, EQUIP_GEMSTONE_TYPE usedFor)
    {
        (ID, type) = (gem, usedFor);
        Icon.Active = gem != 0;
        if (gem == 0) return;
        icon.SetIconType((uint)gem, (UI_Icon _) =>
        {
            icon.GoodsIcon!.SetGoodNum();
            icon.GoodsIcon.SetName(false);
            icon.GoodsIcon.SetColor(type != EQUIP_GEMSTONE_TYPE.COMPOSE || ID != Data.CurSeleteGemstoneID);
        });
    }

    void OnClickIcon()
    {
        if (ID == 0) return;
        if (type == EQUIP_GEMSTONE_TYPE.COMPOSE && CfgMgr.Instance.GetEquipGemCfg(ID) is not { next_level_id: not 0 } and var row)
        {
            Say(row?.type == UncomposableKind ? NeverComposed : Highest);
            return;
        }
        (Data.CurSeleteGemstoneType, Data.CurSeleteGemstoneID) = (type, ID);
        if (type == EQUIP_GEMSTONE_TYPE.BAG) Screens.OpenGemstoneInfoFace();
        else Chosen.Raise();
    }
}

/// <summary>A place for a gem in a piece of equipment. A tap on a gem offers to take it out.</summary>
[Template("UI/EquipUI/EquipStrengthenFace", "GemstoneIconItem")]
public sealed partial class GemstoneIconItem : IconRow
{
    const int Locked = -1;

    [At("GemstoneGrooveSprite")] SceneObject GemstoneGroove_go;
    [At("GemstoneGrooveLabel")] Label GemstoneGroove_txt;
    [At] SceneObject lock_sp;

    int id, pos;

    static EquipData Data => ZORUR.GameDataMgr.equipData;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(GemstoneGroove_go, IconType.Icon_goods);
        viewGO.OnTap(OnClickEquipGemstoneInfo);
    }

    /// <summary>Gems stand around what they belong to, from the top on clockwise.</summary>
    /// <param name="turn">Turns the whole circle back, in radians.</param>
    public static Vector3 OnCircle(int index, int count, float turn = 0)
    {
        const float Radius = 270;
        var angle = MathF.PI / 2 + turn - 2 * MathF.PI * index / count;
        return new Vector3(Radius * MathF.Cos(angle), Radius * MathF.Sin(angle), 0);
    }

    /// <param name="place">From 1.</param>
    public void SetPos(int place) => pos = place;

    public void Init(EquipUnit piece)
    {
        var isThere = pos <= piece.gemstoneArray?.Length;
        mTransform!.Object.Active = isThere;
        id = isThere ? piece.gemstoneArray![pos - 1] : Locked;
        if (!isThere) return;
        mTransform.LocalPosition = OnCircle(pos - 1, piece.gemstoneArray!.Length);
        GemstoneGroove_go.Active = id > 0;
        lock_sp.Active = id == Locked;
        GemstoneGroove_txt.Text = piece.GetGemstonelimitLv(pos);
        if (id > 0) icon.SetIconType((uint)id, (UI_Icon _) => icon.GoodsIcon!.SetName(true));
    }

    void OnClickEquipGemstoneInfo()
    {
        if (id <= 0) return;
        (Data.CurSeleteGemstoneID, Data.CurSeleteGemstoneType, Data.CurSeleteGemstonePos) = (id, EQUIP_GEMSTONE_TYPE.EQUIP, pos);
        Screens.OpenGemstoneInfoFace();
    }
}
