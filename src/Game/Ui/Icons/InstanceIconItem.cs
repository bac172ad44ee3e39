namespace Bannerhall.Game;

public enum IconType { Icon_goods, Icon_hero, Icon_equip, Icon_npc, Icon_skill, Icon_task, Icon_player, Icon_pet, Icon_defSoul, End }

public delegate void IconCallBack(UI_Icon icon);
public delegate void LoadIconCallBack(int index);

/// <summary>
/// A place for an icon. A screen holds an empty widget; the slot loads the icon's template when it is first asked for,
/// and hands the icon to the caller to fill:
/// <code>slot = new InstanceIconItem(view.item_inicon, IconType.Icon_goods);
/// slot.SetIconType(itemId, _ => slot.GoodsIcon!.SetGoodNum(count));</code>
/// A list row keeps its slots and asks again whenever it shows other data.
/// </summary>
public sealed class InstanceIconItem : ItemBase
{
    const float IconSide = 120;      // of every icon template
    const int NoIndex = -1;

    static readonly (string Template, Func<UI_Icon> Make)[] kinds =
    [
        ("UI/Share/UI_Icon_goods", static () => new UI_Icon_goods()),
        ("UI/Share/UI_Icon_hero", static () => new UI_Icon_hero()),
        ("UI/Share/UI_Icon_equip", static () => new UI_Icon_equip()),
        ("UI/Share/UI_Icon_npc", static () => new UI_Icon_npc()),
        ("UI/Share/UI_Icon_skill", static () => new UI_Icon_skill()),
        ("UI/Share/UI_Icon_Task", static () => new UI_Icon_Task()),
        ("UI/Share/UI_Icon_player", static () => new UI_Icon_player()),
        ("UI/Share/UI_Icon_pet", static () => new UI_Icon_pet()),
        ("UI/Share/UI_Icon_defSoul", static () => new UI_Icon_defSoul()),
    ];

    public IconType CurrentIconType = IconType.End;
    UI_Icon? item;
    Widget? _widget;
    SceneObject? frame;      // makes the icon as large as its place
    Action? _curAction;
    LoadIconCallBack? _curCallBack;
    int callBackIndex = NoIndex;
    bool isInitShow = true;
    AssetOperation? ao;
    bool isNull;
    uint _curId;

    public InstanceIconItem() { }
    public InstanceIconItem(SceneObject place) => OnAwake(place);
    public InstanceIconItem(Transform place) : this(place.Object) { }
    public InstanceIconItem(SceneObject place, IconType type) : this(place) => CurrentIconType = type;
    public InstanceIconItem(Transform place, IconType type) : this(place.Object, type) { }
    public InstanceIconItem(Widget place, IconType type) : this(place.Object, type) { }

    public bool IsIconLoading { get; set; }

    /// <summary>The widget of the place: its depth and size are the icon's.</summary>
    public Widget? Widget => _widget.Alive() ?? (_widget = mTransform.Alive()?.Object.Get<Widget>());

    // The icon of each kind, once it is loaded.
    public UI_Icon_goods? GoodsIcon => Loaded<UI_Icon_goods>(IconType.Icon_goods);
    public UI_Icon_hero? HeroIcon => Loaded<UI_Icon_hero>(IconType.Icon_hero);
    public UI_Icon_equip? EquipIcon => Loaded<UI_Icon_equip>(IconType.Icon_equip);
    public UI_Icon_npc? NpcIcon => Loaded<UI_Icon_npc>(IconType.Icon_npc);
    public UI_Icon_skill? SkillIcon => Loaded<UI_Icon_skill>(IconType.Icon_skill);
    public UI_Icon_Task? TaskIcon => Loaded<UI_Icon_Task>(IconType.Icon_task);
    public UI_Icon_player? PlayerIcon => Loaded<UI_Icon_player>(IconType.Icon_player);
    public UI_Icon_pet? PetIcon => Loaded<UI_Icon_pet>(IconType.Icon_pet);
    public UI_Icon_defSoul? DefSoulIcon => Loaded<UI_Icon_defSoul>(IconType.Icon_defSoul);

    /// <summary>An icon that is there already stays: call <see cref="Clear"/> first.</summary>
    public void UpdateIconType(IconType type) => CurrentIconType = type;

    /// <summary>Calls back when the icon is there, at once if it is already.</summary>
    public void SetIconType(Action? ready)
    {
        if (isNull) return;
        _curAction = ready;
        if (item != null) ready?.Invoke();
        else Load();
    }

    /// <summary>The same with an index, for callers that fill many slots with one method.</summary>
    public void SetIconType(int index, LoadIconCallBack? ready)
    {
        if (index == NoIndex || isNull) return;
        if (item != null)
        {
            ready?.Invoke(index);
            return;
        }
        (_curCallBack, callBackIndex) = (ready, index);
        Load();
    }

    /// <summary>Shows what an id stands for, then calls back. Of several ids asked for while the icon loads, the last one counts.</summary>
    public void SetIconType(uint id, IconCallBack? ready = null)
    {
        _curId = id;
        SetIconType(() =>
        {
            if (item is not { } icon) return;
            // Equipment has a way of its own to show an item that nobody owns.
            if (icon is UI_Icon_equip equipment) equipment.Initialize(_curId);
            else icon.Initialize(_curId);
            ready?.Invoke(icon);
        });
    }

    /// <summary>The same for ids from tables. Say <c>(UI_Icon icon) => ..</c> when the icon is not used: an index could be meant too.</summary>
    public void SetIconType(int id, IconCallBack? ready) => SetIconType((uint)id, ready);

    /// <summary>Goods with their count; a touch tells about them.</summary>
    public void ShowGoods(uint item, uint num) => SetIconType(item, _ =>
    {
        GoodsIcon!.SetGoodNum(num);
        GoodsIcon.SetTipsFace(true);
    });

    /// <inheritdoc cref="ShowGoods(uint, uint)"/>
    public void ShowGoods(int item, int num) => ShowGoods((uint)item, (uint)num);

    /// <summary>Goods of which nobody knows how many come; a touch tells about them.</summary>
    public void ShowKind(uint item) => SetIconType(item, _ =>
    {
        GoodsIcon!.SetNumberState(false);
        GoodsIcon.SetTipsFace(true);
    });

    /// <summary>Somebody else's hero, as far as he has grown; in a slot for monsters, one of a robot's.</summary>
    public void ShowHero(uint id, int stars, int evolveLevel) => SetIconType(() =>
    {
        item!.mTransform!.Object.Active = true;
        if (HeroIcon is { } hero)
        {
            hero.InitializeLocal(id);
            hero.SetQuatily(evolveLevel);
            hero.SetActiveStars(stars);
        }
        else if (NpcIcon is { } monster)
        {
            monster.Initialize(id);
            monster.SetQuatily(evolveLevel);
            monster.SetActiveStars(stars);
        }
    });

    /// <summary>Equipment that the player owns, with its levels.</summary>
    public void ShowPiece(EquipUnit piece) => SetIconType(() =>
    {
        if (EquipIcon is not { } icon) return;
        icon.Initialize(piece.equipId);
        icon.SetLevelState(true, -1);
        icon.SetRefineLevelState(true, -1);
    });

    public void SetDepth()
    {
        if (Widget is { } widget) item?.SetDepth(widget.Depth);
    }

    /// <summary>Hides the icon, also one that is still loading.</summary>
    public void Hide()
    {
        if (item?.mTransform.Alive() is { } icon) icon.Object.Active = false;
        (_curCallBack, callBackIndex, isInitShow) = (null, NoIndex, false);
    }

    /// <summary>Takes the icon out of its place.</summary>
    public void Clear()
    {
        item?.OnDestroy();
        item = null;
    }

    /// <summary>Ends the slot together with its place.</summary>
    public override void OnDestroy()
    {
        base.OnDestroy();
        isNull = true;
        ao?.ClearOnLoad();
        (ao, _curAction) = (null, null);
        Clear();
    }

    T? Loaded<T>(IconType type) where T : UI_Icon => CurrentIconType == type ? item as T : null;

    void Load()
    {
        isInitShow = true;
        if (IsIconLoading || CurrentIconType is < 0 or >= IconType.End) return;
        IsIconLoading = true;
        var loading = AssetMgr.LoadAssetAsync(kinds[(int)CurrentIconType].Template + PathUtil.TemplateExtension, LoadIcon);
        if (IsIconLoading) ao = loading;      // otherwise it was there and has been taken already
    }

    void LoadIcon(AssetOperation operation)
    {
        ao = null;
        if (operation.GetAsset() is not SceneObject template || mTransform.Alive() is not { } place)
        {
            IsIconLoading = false;
            return;
        }
        var icon = template.Instantiate();
        icon.ChangeParent(FrameIn(place.Object), true);
        item = kinds[(int)CurrentIconType].Make();
        item.OnAwake(icon);
        SetDepth();

        _curAction?.Invoke();
        if (_curCallBack is { } callBack && callBackIndex != NoIndex)
        {
            callBack(callBackIndex);
            (_curCallBack, callBackIndex) = (null, NoIndex);
        }
        if (!isInitShow) icon.Active = false;
        IsIconLoading = false;
    }

    SceneObject FrameIn(SceneObject place)
    {
        if (frame.Alive() is { } known) return known;
        if (Widget is not { } widget || widget.Width == IconSide) return place;
        frame = new SceneObject("icon", place) { Layer = place.Layer };
        frame.Transform.LocalScale = new Vector3(widget.Width / IconSide);
        frame.Transform.LocalPosition = new Vector3(widget.LocalRect.Center, 0);
        return frame;
    }
}
