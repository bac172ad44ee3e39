namespace Bannerhall.Game;

/// <summary>One instance of a plain class for each game, made when it is first asked for.</summary>
public class Singleton<T> where T : class, new()
{
    static readonly PerGame<T?> _instance = new();

    public static T Instance => _instance.Value ??= new T();
}
