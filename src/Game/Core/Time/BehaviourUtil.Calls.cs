/*
 * Schedules a call to be made once, after a delay in game seconds, and returns the id that
 * StopRoutine and SetPause take. Each scheduling method builds its iterator through the matching
 * Exec method and hands it to Start, which gives out the next id and registers the routine under
 * it. The Exec methods fold the arguments into a closure, so that WaitAndCall alone does the
 * waiting, the unregistering and the call.
 */
using System.Collections;

namespace Bannerhall.Game;

// The delayed calls: with none to four arguments, which are kept as they are now.
partial class BehaviourUtil
{
    public delegate void JSDelayFun0();
    public delegate void JSDelayFun1(object? a);
    public delegate void JSDelayFun2(object? a, object? b);
    public delegate void JSDelayFun3(object? a, object? b, object? c);
    public delegate void JSDelayFun4(object? a, object? b, object? c, object? d);

    /// <summary>
    /// The id is unregistered just before the call is made, so a call that stops its own id cancels
    /// nothing.
    /// </summary>
    public static uint DelayCall(float delay, Action call) => Start(DelayCallExec(delay, call));
    public static uint DelayCall<A>(float delay, Action<A> call, A a) => Start(DelayCallExec(delay, call, a));
    public static uint DelayCall<A, B>(float delay, Action<A, B> call, A a, B b) => Start(DelayCallExec(delay, call, a, b));
    public static uint DelayCall<A, B, C>(float delay, Action<A, B, C> call, A a, B b, C c) => Start(DelayCallExec(delay, call, a, b, c));
    public static uint DelayCall<A, B, C, D>(float delay, Action<A, B, C, D> call, A a, B b, C c, D d) => Start(DelayCallExec(delay, call, a, b, c, d));

    public static uint JSDelayCall(float delay, JSDelayFun0 call) => Start(JSDelayCallExec(delay, call));
    public static uint JSDelayCall(float delay, JSDelayFun1 call, object? a) => Start(JSDelayCallExec(delay, call, a));
    public static uint JSDelayCall(float delay, JSDelayFun2 call, object? a, object? b) => Start(JSDelayCallExec(delay, call, a, b));
    public static uint JSDelayCall(float delay, JSDelayFun3 call, object? a, object? b, object? c) => Start(JSDelayCallExec(delay, call, a, b, c));
    public static uint JSDelayCall(float delay, JSDelayFun4 call, object? a, object? b, object? c, object? d) =>
        Start(JSDelayCallExec(delay, call, a, b, c, d));

    /// <summary>
    /// Only builds the iterator: no countdown exists until its first step, which takes the last id
    /// given out as its own. Start it right after giving out an id, as Start does; with another id
    /// in between, it would register and remove its countdown under the wrong one.
    /// </summary>
    public static IEnumerator DelayCallExec(float delay, Action call) => WaitAndCall(delay, call);
    public static IEnumerator DelayCallExec<A>(float delay, Action<A> call, A a) => WaitAndCall(delay, () => call(a));
    public static IEnumerator DelayCallExec<A, B>(float delay, Action<A, B> call, A a, B b) => WaitAndCall(delay, () => call(a, b));
    public static IEnumerator DelayCallExec<A, B, C>(float delay, Action<A, B, C> call, A a, B b, C c) => WaitAndCall(delay, () => call(a, b, c));
    public static IEnumerator DelayCallExec<A, B, C, D>(float delay, Action<A, B, C, D> call, A a, B b, C c, D d) => WaitAndCall(delay, () => call(a, b, c, d));

    /// <summary>
    /// A JSDelayFun0 is no Action, so its Invoke method is passed as one.
    /// </summary>
    public static IEnumerator JSDelayCallExec(float delay, JSDelayFun0 call) => WaitAndCall(delay, call.Invoke);
    public static IEnumerator JSDelayCallExec(float delay, JSDelayFun1 call, object? a) => WaitAndCall(delay, () => call(a));
    public static IEnumerator JSDelayCallExec(float delay, JSDelayFun2 call, object? a, object? b) => WaitAndCall(delay, () => call(a, b));
    public static IEnumerator JSDelayCallExec(float delay, JSDelayFun3 call, object? a, object? b, object? c) => WaitAndCall(delay, () => call(a, b, c));
    public static IEnumerator JSDelayCallExec(float delay, JSDelayFun4 call, object? a, object? b, object? c, object? d) =>
        WaitAndCall(delay, () => call(a, b, c, d));
}
