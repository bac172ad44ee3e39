using System.Reflection;
using System.Text.Json;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Answers one route: reads the request's JSON, calls the feature's method, gives back the answer's body.</summary>
delegate Message? RouteHandler(ReadOnlySpan<byte> json, Player player);

/// <summary>Every route that a feature serves, collected once when the server starts.</summary>
sealed class RouteTable
{
    static readonly Type[] features = [.. typeof(Feature).Assembly.GetTypes().Where(static type => type.IsSubclassOf(typeof(Feature)) && !type.IsAbstract)];

    readonly Dictionary<string, RouteHandler> handlers = [];
    readonly List<Feature> served = [];
    readonly World world;

    /// <summary>Parts that have failed, by the day.</summary>
    readonly HashSet<(uint Player, Feature Feature, string Part, long Day)> failed = [];

    public RouteTable(World world)
    {
        this.world = world;
        foreach (var type in features) Add((Feature)Activator.CreateInstance(type)!);
    }

    /// <summary>Routes that clients asked for in vain.</summary>
    public SortedSet<string> NotServed { get; } = [];

    public IReadOnlyList<Feature> Features => served;

    public void Add(Feature feature)
    {
        feature.World = world;
        served.Add(feature);
        foreach (var method in feature.GetType().GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
        {
            if (method.GetCustomAttribute<RouteAttribute>() == null) continue;
            var serve = Wrap(feature, method);
            var route = ServerMessageFactory.RouteOf(method.GetParameters()[0].ParameterType);
            if (!handlers.TryAdd(route, serve))
                throw new InvalidOperationException($"Route {route} is served twice, the second time by {method.DeclaringType}.{method.Name}.");
            if (method.ReturnType != typeof(void) && ServerMessageFactory.RecordOf(route) is { } read && !read.IsAssignableTo(method.ReturnType))
                throw new InvalidOperationException(
                    $"{method.DeclaringType}.{method.Name} answers route {route} with {method.ReturnType.Name}, and the client reads {read.Name} there.");
        }
    }

    /// <summary>Serves a request. Whatever it brings, what comes out is a result code and a body; unless the code is 0, nothing has changed.</summary>
    /// <param name="isUndone">False leaves what a refused request has done before. It is for those who ask a million times and whose world is thrown
    /// away.</param>
    public (uint Code, byte[] Data) Answer(string route, ReadOnlySpan<byte> json, Player player, bool isUndone = true)
    {
        while (true)
            if (Serve(route, json, player, isUndone) is { } answer) return answer;
    }

    /// <summary>
    /// Has each feature do its part for a player who comes or begins a day. One that fails keeps nobody from playing, be it that he has saved a row that
    /// the tables no longer have: that part is left out until the next day.
    /// </summary>
    /// <exception cref="PartFailed">Whoever has begun the transaction does it all again.</exception>
    public void DoEach(string part, Player player, Action<Feature> act)
    {
        var today = Player.Today(world);
        foreach (var feature in served)
        {
            if (failed.Contains((player.Id, feature, part, today))) continue;
            try
            {
                act(feature);
            }
            catch (Exception error) when (error is not (IOException or UnauthorizedAccessException or PartFailed))
            {
                failed.Add((player.Id, feature, part, today));
                world.Log($"{feature.GetType().Name}.{part} failed for player {player.Id}, who plays on without it: {error}");
                throw new PartFailed(error);
            }
        }
    }

    /// <returns>Null when it has to be served again.</returns>
    (uint Code, byte[] Data)? Serve(string route, ReadOnlySpan<byte> json, Player player, bool isUndone)
    {
        if (!handlers.TryGetValue(route, out var serve))
        {
            if (NotServed.Add(route)) world.Log($"route {route} is not served yet");
            return (Code.NotServedYet, []);
        }
        try
        {
            RefuseGaps(json);
            using var transaction = isUndone ? world.Begin() : null;
            world.Watched(player);
            if (route != SignIn.Entry) player.BeginDay(world);      // who has just come is told of the day with all the rest
            var answer = serve(json, player);
            if (player.IsOnline) player.UpdateHeroes(world);
            byte[] data = answer == null ? [] : RecordJson.WriteBytes(answer);
            transaction?.Commit();
            return (0, data);
        }
        catch (PartFailed)
        {
            return null;
        }
        catch (Refusal refusal)
        {
            return (refusal.Code, []);
        }
        catch (JsonException error)
        {
            world.Log($"route {route}: a request that does not fit its record: {error.Message}");
            return (Code.BadRequest, []);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            world.Log($"route {route} has no files: {error.Message}");
            return (Code.NoFiles, []);
        }
        catch (Exception error)
        {
            world.Log($"route {route} failed: {error}");
            return (Code.ServerFault, []);
        }
    }

    /// <summary>No client leaves a place of a list empty, and no feature looks for it.</summary>
    static void RefuseGaps(ReadOnlySpan<byte> json)
    {
        if (json.IndexOf("null"u8) < 0) return;
        var reader = new Utf8JsonReader(json);
        for (var before = JsonTokenType.None; reader.Read(); before = reader.TokenType)
            if (reader.TokenType == JsonTokenType.Null && before is not (JsonTokenType.None or JsonTokenType.PropertyName))
                throw new JsonException("a list has an empty place");
    }

    static RouteHandler Wrap(Feature feature, MethodInfo method)
    {
        var parameters = method.GetParameters();
        if (parameters.Length != 2 || parameters[1].ParameterType != typeof(Player) || !parameters[0].ParameterType.IsSubclassOf(typeof(Message)))
            throw new InvalidOperationException($"{method.DeclaringType}.{method.Name} must take a request record and a Player to serve a route.");
        var makesAnswer = method.ReturnType != typeof(void);
        Type[] types = makesAnswer ? [parameters[0].ParameterType, method.ReturnType] : [parameters[0].ParameterType];
        return (RouteHandler)typeof(RouteTable).GetMethod(makesAnswer ? nameof(Answering) : nameof(Silent), BindingFlags.Static | BindingFlags.NonPublic)!
            .MakeGenericMethod(types).Invoke(null, [feature, method])!;
    }

    static RouteHandler Answering<TAsk, TAnswer>(Feature feature, MethodInfo method) where TAsk : new() where TAnswer : Message
    {
        var serve = method.CreateDelegate<Func<TAsk, Player, TAnswer>>(feature);
        return (json, player) => serve(RecordJson.Read<TAsk>(json), player);
    }

    static RouteHandler Silent<TAsk>(Feature feature, MethodInfo method) where TAsk : new()
    {
        var serve = method.CreateDelegate<Action<TAsk, Player>>(feature);
        return (json, player) =>
        {
            serve(RecordJson.Read<TAsk>(json), player);
            return null;
        };
    }
}

/// <summary>A feature has failed in its part of a player's day, and the log tells of it. Whatever was being done, done again, leaves that part out.</summary>
sealed class PartFailed(Exception cause) : Exception(cause.Message, cause);
