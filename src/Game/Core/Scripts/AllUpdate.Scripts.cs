namespace Bannerhall.Game;

// Script objects that want a call each frame.
partial class AllUpdate
{
    static readonly PerGame<Dictionary<int, UpdateForJs>> _jsUpdateDic = new(static () => []);

    /// <summary>Registers a script's object, given as its proxy.</summary>
    public static void AddUpdate(object csObj)
    {
        var proxy = (ICsObj)csObj;
        if (_jsUpdateDic.Value.ContainsKey(proxy.jsobjID)) return;
        var update = new UpdateForJs(proxy);
        _jsUpdateDic.Value.Add(proxy.jsobjID, update);
        AddUpdate(update);
    }

    /// <inheritdoc cref="AddUpdate(object)"/>
    public static void RemoveUpdate(object csObj)
    {
        if (_jsUpdateDic.Value.Remove(((ICsObj)csObj).jsobjID, out var update)) RemoveUpdate(update);
    }
}

/// <summary>Calls a script object's own ZUpdate.</summary>
public sealed class UpdateForJs(ICsObj csObj) : IZUpdate
{
    public ICsObj csObj { get; } = csObj;
    public int jsObjID { get; } = csObj.jsobjID;

    public void ZUpdate() => ScriptEngine.Instance.CallFunction(jsObjID, "ZUpdate");
}
