using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Carts on a road of their own: they travel, fall into ambushes and arrive, whether anybody looks or not.</summary>
abstract class CartFeature<TRoad, TCart> : Feature where TRoad : CartRoad<TCart>, new() where TCart : RoadCart
{
    /// <summary>The road as it is now: what had to happen since the last look has happened.</summary>
    protected TRoad Road()
    {
        var road = World.Shared<TRoad>();
        TurnBack(road);
        foreach (var cart in road.Carts.ToArray())
        {
            foreach (var ambush in cart.Ambushes.Where(ambush => ambush.At <= Now && cart.FoughtUntil <= Now).ToArray())
            {
                cart.Ambushes.Remove(ambush);
                BeRobbed(cart, ambush.Robber, road);
            }
            if (cart.ArrivesAt <= Now && cart.FoughtUntil <= Now) Arrive(cart, road);
        }
        return road;
    }

    /// <summary>The machine's clock was ahead and is right again: the carts don't wait until the wrong time comes.</summary>
    void TurnBack(TRoad road)
    {
        var ahead = road.FilledAt - Now;
        if (ahead <= 0) return;
        road.FilledAt = Now;
        foreach (var cart in road.Carts)
        {
            (cart.ArrivesAt, cart.FoughtUntil) = (cart.ArrivesAt - ahead, cart.FoughtUntil - ahead);
            cart.Ambushes = [.. cart.Ambushes.Select(ambush => ambush with { At = ambush.At - ahead })];
        }
    }

    protected void Arrive(TCart cart, TRoad road)
    {
        if (road.Carts.Remove(cart) && Person.Played(cart.Owner, World) is { } owner) Pay(cart, owner);
    }

    /// <summary>A robot has lain in wait.</summary>
    protected abstract void BeRobbed(TCart cart, uint robber, TRoad road);

    /// <summary>Gives the owner of a cart that has arrived what the robbers have left.</summary>
    protected abstract void Pay(TCart cart, Player owner);

    /// <summary>For the letter that comes with the cart.</summary>
    protected string Losses(IEnumerable<(uint Item, uint Count)> taken) => List(taken) is { Length: > 0 } list ? $"路上被劫走了{list}。" : "一样没少。";

    protected string List(IEnumerable<(uint Item, uint Count)> goods) => string.Join('、',
        goods.Where(static it => it.Count > 0).Select(it => $"{World.Tables.Find<JSCItemCfg>((int)it.Item)?.name}{it.Count}"));

    /// <summary>Sees to it that what happens to a cart happens in time.</summary>
    protected void Watch(TCart cart)
    {
        if (cart.IsWatched) return;
        cart.IsWatched = true;
        World.Agenda.After(Math.Max(1, cart.NextAt - Now + 1), () =>
        {
            cart.IsWatched = false;
            if (Road().Carts.Contains(cart)) Watch(cart);
        });
    }

    protected static TCart? CartOf(TRoad road, uint owner) => road.Carts.Find(cart => cart.Owner == owner);
}
