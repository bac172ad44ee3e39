using System.Runtime.CompilerServices;
using Jint;
using Jint.Native;
using Jint.Native.Object;
using Jint.Runtime;
using JsEngine = Jint.Engine;

namespace Bannerhall.Game;

/// <summary>The engine-side proxy of an object that lives in a script.</summary>
public interface ICsObj
{
    int jsobjID { get; }
}

/// <summary>
/// Runs the scripts. They reach the client through the few objects of <see cref="ScriptHost"/> only, never through
/// .NET; one that fails, recurses or runs on without end is reported and ended. Main thread only.
/// </summary>
public sealed class ScriptEngine : IDisposable
{
    const string FirstScript = "Main";
    const string LastScript = "ErrorHandler";      // after it, no script's text is needed any more
    const string Folder = "Assets/Resource/JavaScript/Android/";

    static readonly PerGame<ScriptEngine?> current = new();

    readonly JsEngine engine;
    readonly ConditionalWeakTable<ObjectInstance, ScriptObject> proxies = [];
    readonly Dictionary<int, ScriptObject> byId = [];

    public ScriptEngine()
    {
        engine = new JsEngine(static options => options
            .Strict()
            .CatchClrExceptions()      // what the client refuses is an error of the script
            .LimitRecursion(500)
            .LimitMemory(256 << 20)
            .TimeoutInterval(TimeSpan.FromSeconds(2)));
        ScriptHost.Offer(this, engine);
    }

    public static ScriptEngine Instance => current.Value ??= new ScriptEngine();

    /// <summary>Runs the first script, now or as soon as the texts are loaded.</summary>
    public void Start()
    {
        if (JSAssetMgr.Instance.isLoaded) Load(FirstScript);
        else JSAssetMgr.Instance.onInitJSEngine = () => Load(FirstScript);
    }

    /// <summary>Runs a script of the script bundle. Each text is handed out once, so each script runs once.</summary>
    public void Load(string name)
    {
        if (JSAssetMgr.Instance.GetJsBytes($"{Folder}{name}.json") is { Length: > 0 } bytes) Execute(name, System.Text.Encoding.UTF8.GetString(bytes));
        if (name.Contains(LastScript)) JSAssetMgr.Instance.Clear();
    }

    /// <returns>False when the script failed; what went wrong is in the log.</returns>
    public bool Execute(string name, string text) => Guard(name, () => engine.Execute(text, name));

    /// <summary>Calls a function of a script's object by its name.</summary>
    public void CallFunction(int jsobjID, string function, params object?[] args)
    {
        if (!byId.TryGetValue(jsobjID, out var proxy)) return;
        Guard(function, () => engine.Invoke(proxy.Value.Get(function), proxy.Value, args));
    }

    /// <summary>The one proxy of a script's object.</summary>
    internal ScriptObject Proxy(JsValue value)
    {
        if (value is not ObjectInstance o) throw new JavaScriptException($"An object or a function is needed here, not {value}.");
        if (proxies.TryGetValue(o, out var known)) return known;
        var proxy = new ScriptObject(this, byId.Count + 1, o);
        byId.Add(proxy.jsobjID, proxy);
        proxies.Add(o, proxy);
        return proxy;
    }

    internal void Call(ObjectInstance function, params object?[] args) => Guard("a callback", () => engine.Invoke(function, args));

    public void Dispose() => engine.Dispose();

    static bool Guard(string name, Action run)
    {
        try
        {
            run();
            return true;
        }
        catch (JavaScriptException error)
        {
            Log.Error($"Script {name}, line {error.Location.Start.Line}: {error.Message}");
        }
        catch (Exception error) when (error is JintException or TimeoutException or Acornima.ParseErrorException)
        {
            Log.Error($"Script {name}: {error.Message}");
        }
        return false;
    }
}

/// <summary>An object or a function that a script has handed to the client.</summary>
sealed class ScriptObject(ScriptEngine scripts, int id, ObjectInstance value) : ICsObj
{
    public int jsobjID => id;
    public ObjectInstance Value => value;

    /// <summary>One method for all events, so that the same function is the same listener.</summary>
    public void Hear(ZEvent ev) => scripts.Call(value, ev);

    public void Call() => scripts.Call(value);
}
