using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>The sign-in calendar: id = (month - 1) x 31 + day. Every seventh day brings chips of the month's hero.</summary>
public sealed class SignDays : Curve
{
    static readonly (int Item, int Count)[] week =
        [(4000002, 10000), (1140002, 2), (1110002, 5), (4000001, 50), (1130005, 1), (1130004, 10)];

    // The heroes of grade S+, then the first of grade S.
    static readonly int[] heroes = [1005, 2005, 3005, 4005, 1006, 2006, 3006, 4006, 1007, 2007, 3007, 4007];

    public override IEnumerable<JsCfgBase> Rows(TableSet tables)
    {
        for (var month = 1; month <= 12; month++)
            for (var day = 1; day <= 31; day++)
            {
                var (item, count) = day % 7 == 0 ? (2020000 + heroes[month - 1], 5) : week[day % 7 - 1];
                yield return new JSCSignDailyCfg
                {
                    id = (month - 1) * 31 + day, month = month, day = day, ItemId = item, ItemNum = count,
                    viplevel = day % 7 is 2 or 4 or 0 ? 1 + day / 7 : 0,
                };
            }
    }
}
