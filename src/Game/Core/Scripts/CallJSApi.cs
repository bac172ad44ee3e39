using System.Reflection;

namespace Bannerhall.Game;

/// <summary>The one way from the engine side (battle, scenes, stories) to the script side: by an operation's name.</summary>
public static class CallJSApi
{
    /// <summary>The data mirrors that a battle can be given a copy of.</summary>
    public enum JsObjToCSID
    {
        levelData = 1,
        playerData,
        heroData,
        arenaData,
        robData,
        ridereData,
        guideData,
        bossData,
        ShiliBossData,
        fightforData,
        campfightData,
        provingGround,
        arenaInterServiceData,
    }

    static readonly PerGame<TruvelJsApi> truvelJSApi = new(static () => new());
    static readonly IReadOnlyDictionary<string, MethodInfo> operations =
        typeof(TruvelJsApi).GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly)
            .ToDictionary(static m => m.Name, StringComparer.Ordinal);

    /// <summary>Calls an operation of <see cref="TruvelJsApi"/>. Integers may stand where fractions are taken.</summary>
    /// <param name="funName">As <c>nameof(TruvelJsApi.OpenPlot)</c>.</param>
    /// <exception cref="MissingMethodException">There is no operation of this name.</exception>
    public static void CallJsFun(string funName, params object?[] args)
    {
        if (!operations.TryGetValue(funName, out var operation)) throw new MissingMethodException(nameof(TruvelJsApi), funName);
        operation.Invoke(truvelJSApi.Value, BindingFlags.DoNotWrapExceptions, null, args, null);
    }

    public static void CallLoadJsObjToCs() => truvelJSApi.Value.LoadJsObjToCs();
}
