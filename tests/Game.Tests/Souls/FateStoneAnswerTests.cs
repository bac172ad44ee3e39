namespace Bannerhall.Game.Tests;

/// <summary>A server may tell of a stone by its answer alone.</summary>
public sealed class FateStoneAnswerTests : IDisposable
{
    readonly TestGame game = new();

    public FateStoneAnswerTests() => MsgInit.Initialize();

    public void Dispose() => game.Dispose();

    [Fact]
    public void An_answer_puts_the_stone_on_and_takes_it_off()
    {
        var hero = ZORUR.GameDataMgr.heroData.GetHeroUnit(1010)!;
        Answer(new Request10951 { heroID = hero.id, locationID = 3, runeID = "stone" }, code: 5);
        Assert.Equal("", hero.runeList[2]);
        Answer(new Request10951 { heroID = hero.id, locationID = 3, runeID = "stone" });
        Assert.Equal("stone", hero.runeList[2]);
        Answer(new Request10953 { heroID = hero.id, locationID = 3 });
        Assert.Equal("", hero.runeList[2]);
    }

    void Answer<T>(T request, uint code = 0) where T : Message
    {
        JsClient.instance.eventMgr.AddCallBack(1, ServerMessageFactory.RouteOf<T>(), request);
        JsClient.instance.InvokeCallBack(1, code, "{}");
        game.Step();
    }
}
