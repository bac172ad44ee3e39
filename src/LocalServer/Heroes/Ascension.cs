using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>A hero becomes one with a row of his own. The one he was begins anew, and what was spent on him comes back.</summary>
sealed class Ascension : Feature
{
    [Route]
    Response30300 Ascend(Request30300 ask, Player player)
    {
        var row = World.Tables.Find<JSCHerosCfg>((int)ask.heroID);
        Refuse.If(row is not { feishengOpen: 1, feishengHeroId: > 0 }, Code.BadRequest);
        Refuse.If(player.Heroes.ContainsKey(ask.heroID), Code.AtItsEnd);
        var source = player.Hero((uint)row!.feishengHeroId);
        Refuse.If(source.Stars < row.feishengHeroStar, Code.NeedsMore);
        player.Pay([.. Items.GetItemList(row.feishengItems).Select(static cost => ((int)cost.id, (int)cost.num))]);
        player.Join(ask.heroID, 1, World);
        var returned = World.Features.OfType<Recovery>().First().Reset(source, player, isWhole: true);
        return new() { heroID = ask.heroID, addCopper = returned.addCopper, itemList = returned.itemList };
    }
}
