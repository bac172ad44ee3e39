namespace Bannerhall.Game;

/// <summary>
/// A red dot on a screen. It shows while any of its types has something to tell:
/// <code>new NotifyItem(view.mail_dot, NotifyType.NT_YouJian).Play();</code>
/// </summary>
public sealed class NotifyItem : ItemBase
{
    readonly List<NotifyType> typeList = [];

    public NotifyItem(SceneObject dot) => OnAwake(dot);
    public NotifyItem(SceneObject dot, NotifyType type) : this(dot) => AddCondition(type);
    public NotifyItem(Transform dot) : this(dot.Object) { }
    public NotifyItem(Transform dot, NotifyType type) : this(dot.Object, type) { }

    /// <summary>What it showed last.</summary>
    public bool IsState { get; private set; }

    public bool IsShow()
    {
        foreach (var type in typeList)
            if (ZORUR.NotifyMgr.GetNotifyVo(type).isShow) return true;
        return false;
    }

    public void AddCondition(NotifyType type)
    {
        typeList.Add(type);
        ZORUR.NotifyMgr.AddNotifyEvent(type, UpdateView);
    }

    public void RemoveCondition(NotifyType type)
    {
        typeList.Remove(type);
        ZORUR.NotifyMgr.RemoveNotifyEvent(type, UpdateView);
    }

    /// <summary>Shows the present state. Without a type it stays as it is.</summary>
    public void Play()
    {
        if (typeList.Count > 0) SetShowState(IsShow());
    }

    public void UpdateView(ZEvent ev) => SetShowState(IsShow());

    public void SetShowState(bool isShow)
    {
        IsState = isShow;
        if (mTransform.Alive() is { } dot) dot.Object.Active = isShow;
        else Clear();
    }

    public void SetID(uint id)
    {
        if (mTransform.Alive()?.Object.Get<NotifyP>() is { } part) part.ID = id;
    }

    public void SetDepth(int depth)
    {
        if (mTransform.Alive()?.Object.Get<Widget>() is { } dot) dot.Depth = depth;
    }

    /// <summary>Stops listening.</summary>
    public void Clear()
    {
        foreach (var type in typeList) ZORUR.NotifyMgr.RemoveNotifyEvent(type, UpdateView);
        typeList.Clear();
    }

    public override void OnDestroy()
    {
        Clear();
        base.OnDestroy();
    }
}

/// <summary>Stands on the red point's template and tells when it goes with its screen.</summary>
public sealed class NotifyP : Component
{
    public static readonly GameEvent<uint> SCEND_DESTROY_MESSAGE = new(nameof(SCEND_DESTROY_MESSAGE));

    /// <summary>0 for a point that the registry did not make.</summary>
    public uint ID { get; set; }

    protected override void OnDestroyed() => SCEND_DESTROY_MESSAGE.Raise(ID);
}
