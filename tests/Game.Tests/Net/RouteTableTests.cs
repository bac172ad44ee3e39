using System.Reflection;

namespace Bannerhall.Game.Tests;

public class RouteTableTests
{
    [Fact]
    public void Routes_have_the_numbers_of_the_game_server() =>
        Assert.All(ServerMessageFactory.Routes.Select(int.Parse),
            static route => Assert.True(route is >= 10001 and <= 16862 or >= 30000 and <= 30300, $"{route}"));

    [Theory]
    [InlineData("10055", typeof(Response10057))]
    [InlineData("16862", typeof(Response15850))]
    [InlineData("30002", typeof(Response10033))]
    [InlineData("30009", typeof(Response20004))]
    [InlineData("10005", typeof(Response10005))]
    [InlineData("15880", typeof(Push15880))]
    [InlineData("15900", typeof(Push15900))]
    [InlineData("12331", null)]
    public void A_body_is_read_into_the_record_of_its_route(string route, Type? record)
    {
        using var game = new RunningGame();
        using var _ = game.Enter();
        Assert.Equal(record, ServerMessageFactory.CreateMessage(route, """{"newer":[1]}""")?.GetType());
    }

    /// <summary>Fills every field down to the last, so that one which cannot travel shows.</summary>
    [Fact]
    public void Every_record_comes_back_as_it_was()
    {
        Type[] records = [.. typeof(Message).Assembly.GetTypes().Where(static type => !type.IsAbstract && type.IsSubclassOf(typeof(Message)))];
        Assert.True(records.Length > 1000);
        foreach (var record in records)
        {
            var count = 0;
            var text = RecordJson.Write(Filled(record, ref count));
            Assert.Equal(text, RecordJson.Write(RecordJson.Read(record, text)));
        }
    }

    static object Filled(Type type, ref int count)
    {
        count++;
        if (type == typeof(string)) return $"字{count}";
        if (type == typeof(object)) return count;
        if (type.IsPrimitive) return Convert.ChangeType(count % 2, type);
        if (type.IsArray)
        {
            var array = Array.CreateInstance(type.GetElementType()!, 2);
            for (var i = 0; i < 2; i++) array.SetValue(Filled(type.GetElementType()!, ref count), i);
            return array;
        }
        var record = Activator.CreateInstance(type)!;
        foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public)) field.SetValue(record, Filled(field.FieldType, ref count));
        return record;
    }
}
