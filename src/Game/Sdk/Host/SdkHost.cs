using System.Reflection;

namespace Bannerhall.Game;

/// <summary>A call that the game made of the device: a method of one of its classes, with texts and numbers in a fixed order.</summary>
public sealed record HostCall(string Target, string Method, object?[] Arguments)
{
    // Arguments carry sign-in proofs and receipts: they stay out of every log.
    public override string ToString() => $"{Target}.{Method}({Arguments.Length})";
}

/// <summary>
/// The device around the game, where the services of channels and partners live. What the game calls there ends here:
/// whoever stands in for the device answers through <see cref="Answer"/> and speaks back through <see cref="Send"/>.
/// With nobody there, calls are noted and answer nothing.
/// </summary>
public sealed class SdkHost
{
    const int Remembered = 200;

    static readonly PerGame<SdkHost> current = new(static () => new SdkHost());

    readonly List<HostCall> calls = [];

    public static SdkHost Current => current.Value;

    /// <summary>Stands in for the device. What it returns is the call's result.</summary>
    public Func<HostCall, object?>? Answer { get; set; }

    /// <summary>The device shows notifications, whatever channel the build has.</summary>
    public bool HasReminders { get; set; }

    /// <summary>The last calls, the oldest first.</summary>
    public IReadOnlyList<HostCall> Calls => calls;

    public object? Call(string target, string method, params object?[] arguments)
    {
        if (calls.Count == Remembered) calls.RemoveAt(0);
        var call = new HostCall(target, method, arguments);
        calls.Add(call);
        return Answer?.Invoke(call);
    }

    /// <summary>
    /// The device speaks to the game, on the game's thread: every component of the named object that has a public method
    /// of this name hears it. A method without an argument is called without the text.
    /// </summary>
    public void Send(string name, string method, string text = "")
    {
        if (RunningGame.Current.Objects.Find(name) is not { } target)
        {
            EDebug.LogError($"The device calls {method} of \"{name}\", which doesn't exist.");
            return;
        }
        EDebug.Log($"{RunningGame.Current.Clock.RealTime:0.0} {name}.{method}");      // the text may hold a proof: it stays out
        foreach (var component in target.Components.ToArray())
        {
            if (Hearing(component, method, typeof(string)) is { } hears) Invoke(hears, component, text);
            else if (Hearing(component, method) is { } woken) Invoke(woken, component);
        }
    }

    static MethodInfo? Hearing(Component component, string method, params Type[] arguments) =>
        component.GetType().GetMethod(method, BindingFlags.Instance | BindingFlags.Public, arguments);

    static void Invoke(MethodInfo method, Component component, params object?[] arguments) =>
        method.Invoke(component, BindingFlags.DoNotWrapExceptions, null, arguments, null);
}

/// <summary>An object or class of the device, by name.</summary>
public sealed record AndroidJavaObject(string Name)
{
    /// <summary>The activity that the game runs in: channels offer their services as its methods.</summary>
    public const string Activity = "currentActivity";

    public void Call(string method, params object?[] arguments) => SdkHost.Current.Call(Name, method, arguments);

    /// <summary>The default when nobody answers, or with something else.</summary>
    public T? Call<T>(string method, params object?[] arguments) => SdkHost.Current.Call(Name, method, arguments) is T answer ? answer : default;
}
