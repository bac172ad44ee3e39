using System.Text.Json;

namespace Bannerhall.Game.Tests;

public class RecordTests
{
    sealed class Sample : Message
    {
        public uint count = 7;
        public string text;
        public int[] numbers;
        public Row row;
        public Row[] rows;
        public object[] anything;
        public uint Twice => count * 2;

        public sealed class Row { public int id; }
    }

    sealed class Empty : Message;

    [Fact]
    public void Every_field_is_written_in_its_order_and_nothing_else() =>
        Assert.Equal("""{"count":7,"text":null,"numbers":null,"row":null,"rows":null,"anything":null}""", RecordJson.Write(new Sample()));

    [Fact]
    public void A_record_comes_back_as_it_was()
    {
        var sample = new Sample
        {
            count = uint.MaxValue, text = "旌旗 \"one\"\n", numbers = [-1, 2], row = new() { id = 3 }, rows = [new() { id = 4 }], anything = [1, "two", 3.5, true]
        };
        var text = RecordJson.Write(sample);
        var read = RecordJson.Read<Sample>(text);

        Assert.Contains("旌旗", text);
        Assert.Equal((uint.MaxValue, sample.text, 3, 4), (read.count, read.text, read.row.id, read.rows[0].id));
        Assert.Equal(sample.numbers, read.numbers);
        Assert.Equal(sample.anything, read.anything);
    }

    [Fact]
    public void Members_without_a_field_are_passed_over_and_fields_without_a_member_stay()
    {
        var read = RecordJson.Read<Sample>("""{"newer":{"deep":[1]},"text":"x","Count":1}""");
        Assert.Equal((7u, "x"), (read.count, read.text));
    }

    [Theory]
    [InlineData("""{"count":-1}""")]
    [InlineData("""{"count":"1"}""")]
    [InlineData("""{"rows":{}}""")]
    [InlineData("""{"count":1""")]
    [InlineData("")]
    public void What_does_not_fit_is_an_error(string json) => Assert.Throws<JsonException>(() => RecordJson.Read<Sample>(json));

    [Theory]
    [InlineData("[1]")]
    [InlineData("""{"a":1}""")]
    public void A_record_without_fields_reads_from_anything(string json) => Assert.NotNull(RecordJson.Read<Empty>(json));

    [Fact]
    public void A_record_travels_on_the_route_in_its_name()
    {
        using var game = new TestGame();
        Assert.Equal("10001", ServerMessageFactory.RouteOf<Request10001>());
        Assert.Equal(5u, Assert.IsType<Response10003>(ServerMessageFactory.CreateMessage("10003", """{"mergeServerTime":5}""")).mergeServerTime);
        Assert.Null(ServerMessageFactory.CreateMessage("0", "{}"));
        Assert.Null(ServerMessageFactory.CreateMessage("10053", "{}"));
    }
}
