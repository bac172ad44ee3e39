namespace Bannerhall.Game;

/// <summary>One button of the main city: its home in its group, and the place where it stands now.</summary>
public sealed class UISysFuncData
{
    readonly TweenPosition? slide;
    bool isOpening;

    public UISysFuncData(int index, SceneObject button, FunctionEntranceType function, ActitityType activity = ActitityType.None, ActitityType second = ActitityType.None)
    {
        (this.index, curIndex, gameobject, funcitonType) = (index, index, button, function);
        (ActiveType, ActiveType2) = ((int)activity, (int)second);
        slide = button.Get<TweenPosition>();
        if (activity != ActitityType.None && second == ActitityType.None) newTips = button.Find("NewTips");
        SetInitPosition();
    }

    public int index { get; }
    public int curIndex { get; private set; }

    /// <summary>Where its own place in the group is.</summary>
    public Vector3 loadPos { get; private set; }

    public SceneObject gameobject { get; }

    /// <summary>The mark of an activity that the player has not looked at yet.</summary>
    public SceneObject? newTips { get; }

    /// <summary>Its own place is free for another button.</summary>
    public bool isSlotNull { get; set; }

    public int ActiveType { get; }
    public int ActiveType2 { get; }
    public FunctionEntranceType funcitonType { get; }

    public bool IsOpening
    {
        get => isOpening;
        set
        {
            isOpening = value;
            isSlotNull = !value;
            gameobject.Active = value;
            if (value && newTips.Alive() is { } mark) mark.Active = Features.Ask("activityData.GetNewTips", (ActitityType)ActiveType) ?? false;
        }
    }

    bool IsEvent => ActiveType != -1 || ActiveType2 != -1;

    public void SetInitPosition() => loadPos = slide.Alive()?.To ?? gameobject.Transform.LocalPosition;
    public void SetInitPosition(Vector3 position) => loadPos = position;

    /// <summary>Moves the button. While the tutorial points at them, functions stay where they are.</summary>
    public void SetPosition(Vector3 position, int place)
    {
        if (ZORUR.GuideMgr.IsGuide && !IsEvent) return;
        curIndex = place;
        gameobject.Transform.LocalPosition = position;
        if (slide.Alive() is { } tween) tween.To = position;
    }

    /// <summary>Shows the picture of the activity that runs.</summary>
    public void RefreshIcon()
    {
        var icon = MainIcon((ActitityType)ActiveType) ?? MainIcon((ActitityType)ActiveType2);
        if (icon != null && gameobject.Get<Sprite>() is { } sprite) sprite.SpriteName = icon;
    }

    /// <summary>Looking at an activity takes its new mark away.</summary>
    public void AddPublicClick() => Listener.Of(gameobject).Click.Add(_ => Features.Find("activityData.SetNewTips", (ActitityType)ActiveType));

    /// <summary>Does what a tap on the button would do, when another screen sends the player here.</summary>
    public void FaceGoto()
    {
        const int notOpen = 10000;
        if (IsOpening) Listener.Of(gameobject).OnClick();
        else FloatTextMgr.Show(JSUtil.FormatUIString(notOpen));
    }

    static string? MainIcon(ActitityType type) =>
        type != ActitityType.None && RunningActivity.Id(type) is > 0 and var id ? CfgMgr.Instance.GetActivityCfg(id)?.mainIcon : null;
}
