namespace Bannerhall.Game;

/// <summary>Something that does a little work every frame.</summary>
public interface IZUpdate
{
    void ZUpdate();
}

/// <summary>Calls every registered updatable once a frame, in the order they were registered.</summary>
public sealed partial class AllUpdate : Component
{
    public static readonly GameEvent ON_ENTER_APP = new("ON_ENTER_Application");
    public static readonly GameEvent ON_QUIT_APP = new("ON_QUIT_Application");

    static readonly PerGame<AllUpdate?> _allUpdate = new();

    readonly List<IZUpdate> updateList = [];
    readonly List<IZUpdate> removeList = [];

    public static AllUpdate? allUpdate
    {
        get
        {
            if (_allUpdate.Value != null) return _allUpdate.Value;
            try
            {
                return _allUpdate.Value = GlobalObject.AddComponent<AllUpdate>();
            }
            catch (Exception error)
            {
                EDebug.LogError(error);
                return null;
            }
        }
    }

    /// <summary>Registers once, however often it is called; takes back a removal that is still pending.</summary>
    public static void AddUpdate(IZUpdate? update)
    {
        if (allUpdate is not { } all) return;
        if (update == null)
        {
            EDebug.Log("致命错误，必需解决");
            return;
        }
        all.removeList.Remove(update);
        if (!all.updateList.Contains(update)) all.updateList.Add(update);
    }

    /// <summary>From now on it is not called any more; it leaves the list before the next frame.</summary>
    public static void RemoveUpdate(IZUpdate? update)
    {
        if (update != null && allUpdate is { } all && !all.removeList.Contains(update)) all.removeList.Add(update);
    }

    protected override void OnEnable() => Object.Game.FocusChanged += OnFocus;
    protected override void OnDisable() => Object.Game.FocusChanged -= OnFocus;

    protected override void Update()
    {
        foreach (var gone in removeList) updateList.Remove(gone);
        removeList.Clear();

        for (var i = 0; i < updateList.Count; i++)      // who is added meanwhile is called too
            if (!removeList.Contains(updateList[i])) Call(updateList[i]);
    }

    static void Call(IZUpdate update)
    {
        try
        {
            update.ZUpdate();
        }
        catch (Exception error)
        {
            // One broken updatable must not stop the others, nor the game.
            Log.Exception(error);
        }
    }

    static void OnFocus(bool hasFocus) => (hasFocus ? ON_ENTER_APP : ON_QUIT_APP).Raise();
}
