using Bannerhall.ContentBuilder;

namespace Bannerhall.Game.Tests;

public sealed class CastTests
{
    static readonly Dictionary<string, HumanLook?> people =
        Cast.Read(Folders.Find("content")).Where(static line => line.Words[0].Key == "unit").ToDictionary(static line => line.Words[1].Key, FigureText.Person);

    [Fact]
    public void A_figure_is_the_person_of_the_portrait()
    {
        Assert.Equal((true, Hat.FurHat, Haircut.Braids, WeaponKind.Bow, true),
            people["alanzhu"] is { } she ? (she.IsWoman, she.Hat, she.Haircut, she.Weapon, she.HasCollar) : default);
        Assert.Equal((Hat.Crown, Beard.Goatee, Armour.Plates, Eyes.Phoenix, Mood.Stern),
            people["yanwujiu"] is { } he ? (he.Hat, he.Beard, he.Armour, he.Eyes, he.Mood) : default);
        Assert.Equal((true, 1.35f), people["xiaogao"] is { } child ? (child.IsChild, child.Height) : default);
        Assert.True(people["huosileng"]!.HasShield);      // said by the figure's own line
    }

    [Fact]
    public void Who_has_ascended_differs_from_who_they_were()
    {
        var (before, after) = (people["helianchuan"]!, people["helianchuan_frost"]!);
        Assert.NotEqual((before.Hair, before.Iris, before.Cape), (after.Hair, after.Iris, after.Cape));
        Assert.Equal((before.Hat, before.Beard, before.Weapon), (after.Hat, after.Beard, after.Weapon));
    }

    [Fact]
    public void Things_that_nobody_can_tell_apart_are_named()
    {
        static JSCItemCfg Item(int id, string icon, int level, PROP_TYPE type = PROP_TYPE.PT_BAOWU_CHIP, string name = "印·壹") =>
            new() { id = id, name = name, icon = icon, level = level, type = (int)type };
        var things = new[] { Item(1, "a", 2), Item(2, "a", 2), Item(3, "a", 3), Item(4, "a", 2, name: "印·贰"), Item(5, "a", 2, PROP_TYPE.PT_GAMSTONE),
            Item(6, "b", 2), Item(7, "", 2), Item(8, "", 2) };
        Assert.Equal(["1 印·壹, 2 印·壹"], TableStep.Alike(things));
    }
}
