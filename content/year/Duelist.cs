using Bannerhall.Game;
using Bannerhall.Game.Tests;

namespace Bannerhall.Year;

/// <summary>Somebody whom the arena lets fight others, all of them as the server tells a client of them.</summary>
/// <param name="Lineup">Heroes by their places.</param>
/// <param name="Told">The messages that tell him of his own heroes and pets.</param>
sealed record Duelist(uint Level, int[] Lineup, Message[] Told)
{
    const int Arena = 4001;

    public bool Beats(Response10033 rival)
    {
        using var battle = new RoadBattle(Arena, (int)Level, RoadBattle.SquadAt((int)Level), prepare: inputs =>
        {
            MsgHero.Instance.Init();
            MsgPet.Instance.Init();
            var client = JsClient.instance;
            foreach (var message in Told.Append(rival)) client.InvokeOnEvent(ServerMessageFactory.RouteOf(message.GetType()), RecordJson.Write(message));
            client.eventMgr.ZUpdate();
            var data = ZORUR.GameDataMgr;
            data.playerData.Level = Level;
            data.playerData.Fighting = [.. Lineup.Select(static (hero, place) => new PlayerData.FightingPos { location = (uint)place + 1, heroID = hero })];
            inputs.playerData.LoadData(JSON.stringify(data.playerData.ToCSObj()));
            inputs.heroData.LoadData(JSON.stringify(data.heroData.ToCSObj()));
        }).Fight();
        return battle.Won;
    }
}
