using Jint.Native;
using JsEngine = Jint.Engine;

namespace Bannerhall.Game;

/// <summary>What scripts see of the client, under the names that the client itself uses.</summary>
static class ScriptHost
{
    public static void Offer(ScriptEngine scripts, JsEngine engine)
    {
        engine.SetValue("log", new Action<string>(static text => EDebug.Log(text)));
        engine.SetValue("load", new Action<string>(scripts.Load));
        engine.SetValue("AllUpdate", new Updates(scripts));
        engine.SetValue("ZEventCenter", new Events(scripts));
        engine.SetValue("BehaviourUtil", new Calls(scripts));
    }

    public sealed class Updates(ScriptEngine scripts)
    {
        public void AddUpdate(JsValue o) => AllUpdate.AddUpdate((object)scripts.Proxy(o));
        public void RemoveUpdate(JsValue o) => AllUpdate.RemoveUpdate((object)scripts.Proxy(o));
    }

    public sealed class Events(ScriptEngine scripts)
    {
        public void AddEventListener(string name, JsValue listener) => ZEventCenter.AddEventListener(name, scripts.Proxy(listener).Hear);
        public void RemoveEventListener(string name, JsValue listener) => ZEventCenter.RemoveEventListener(name, scripts.Proxy(listener).Hear);
        public void DispatchEvent(string name, object? arg = null) => ZEventCenter.DispatchEvent(new ZEvent(name, arg));
    }

    public sealed class Calls(ScriptEngine scripts)
    {
        public uint JSDelayCall(float seconds, JsValue call) => BehaviourUtil.JSDelayCall(seconds, scripts.Proxy(call).Call);
        public void StopRoutine(uint id) => BehaviourUtil.StopRoutine(id);
    }
}
