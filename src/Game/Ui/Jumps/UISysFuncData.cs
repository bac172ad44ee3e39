namespace Bannerhall.Game;

/// <summary>
/// A button of the main city and its place in a group that closes up where buttons are hidden. The city's screen makes,
/// shows and moves them.
/// </summary>
public sealed class UISysFuncData
{
    const int None = -1;

    readonly SceneObject? newTips;
    bool isOpening;

    public UISysFuncData(int index, SceneObject button, FunctionEntranceType type) : this(index, button, type, None, None) { }

    /// <summary>A button of one event has a mark for news, "NewTips".</summary>
    public UISysFuncData(int index, SceneObject button, FunctionEntranceType type, int activeType) : this(index, button, type, activeType, None) =>
        newTips = button.Find("NewTips");

    public UISysFuncData(int index, SceneObject button, FunctionEntranceType type, int activeType, int activeType2)
    {
        (this.index, curIndex, gameobject, funcitonType, ActiveType, ActiveType2) = (index, index, button, type, activeType, activeType2);
        SetInitPosition();
    }

    /// <summary>The place it owns, and the one it has now.</summary>
    public int index { get; }
    public int curIndex { get; set; }

    /// <summary>Where the place it owns lies.</summary>
    public Vector3 loadPos { get; private set; }
    public SceneObject gameobject { get; }
    public FunctionEntranceType funcitonType { get; }

    /// <summary>The events it stands for; -1 for none.</summary>
    public int ActiveType { get; }
    public int ActiveType2 { get; }

    /// <summary>Another button may take the place.</summary>
    public bool isSlotNull { get; set; }

    /// <summary>Whether it is shown.</summary>
    public bool IsOpening
    {
        get => isOpening;
        set
        {
            isOpening = value;
            isSlotNull = !value;
            if (value) ShowNews();
            gameobject.Active = value;
        }
    }

    /// <summary>The mark for news stays until its event has been looked at.</summary>
    public void ShowNews() => newTips.Alive()?.Active = ZORUR.GameDataMgr.activityData.GetNewTips((ActitityType)ActiveType);

    public void SetInitPosition() => SetInitPosition(gameobject.Get<TweenPosition>()?.To ?? gameobject.Transform.LocalPosition);
    public void SetInitPosition(Vector3 position) => loadPos = position;

    /// <summary>Moves the button. The tutorial points at functions, so those stay where they are while it runs.</summary>
    public void SetPosition(float x, float y, float z, int index)
    {
        if (ZORUR.GuideMgr.IsGuide && ActiveType == None && ActiveType2 == None) return;
        curIndex = index;
        gameobject.Transform.LocalPosition = new Vector3(x, y, z);
        if (gameobject.Get<TweenPosition>() is { } slide) slide.To = gameobject.Transform.LocalPosition;
    }

    /// <summary>A tap also says that the news has been seen.</summary>
    public void AddPublicClick() => Listener.Of(gameobject).Click.AddFirst(_ => ZORUR.GameDataMgr.activityData.SetNewTips((ActitityType)ActiveType));

    /// <summary>Shows the icon of the running event.</summary>
    public void RefreshIcon()
    {
        if ((IconOf(ActiveType) ?? IconOf(ActiveType2)) is { } icon && gameobject.Get<Sprite>() is { } sprite) sprite.SpriteName = icon;
    }

    /// <summary>Does what a tap does.</summary>
    public void FaceGoto()
    {
        if (IsOpening && gameobject != null) Listener.Of(gameobject).Click.Invoke(gameobject);
        else Say(Texts.EventIsClosed);
    }

    static string? IconOf(int activityType) =>
        ZORUR.GameDataMgr.activityData.GetActivityUnit((ActitityType)activityType)?.cfg.mainIcon;
}
