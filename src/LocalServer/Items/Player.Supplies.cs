namespace Bannerhall.LocalServer;

// The bag that a newcomer brings along: something for each of its pages.
partial class Player
{
    static readonly (uint Item, uint Count)[] luggage =
    [
        (1010001, 3), (1020001, 3), (1150001, 6), (1160001, 1),
        (1050001, 2), (1210001, 1), (1220001, 2), (1230001, 1), (1240001, 1),
        (1110001, 8), (1120001, 4), (3180001, 12), (5001001, 10),
        (3290101, 3), (3290201, 2), (3290301, 2), (3290401, 1),
        (3071011, 6), (3071012, 4), (3071013, 3),
        (3181009, 30), (3181007, 12), (3191008, 1), (1050002, 5), (7021001, 20),
    ];

    public void PackBag()
    {
        foreach (var (item, count) in luggage) Bag.TryAdd(item, count);
    }
}
