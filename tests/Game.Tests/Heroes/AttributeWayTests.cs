using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

public class AttributeWayTests
{
    /// <summary>The server counts it, the client takes it over, the battle copies it, and the unit has it under a name of its own.</summary>
    [Fact]
    public void Whatever_tables_may_give_a_hero_he_has_in_battle()
    {
        const int given = 1000;
        var names = Enum.GetNames<EQUIP_ATT_TYPE>();
        HeroUnitCsObj plain;
        HeroUnitCsObj[] trained;
        using (var game = SignedIn.At(level: 30))
        {
            MsgHero.Instance.Init();
            plain = Told([]);
            trained = [.. names.Select(name => Told([(name, given)]))];

            HeroUnitCsObj Told((string, int)[] gains)
            {
                var hero = new OwnedHero { Id = 1001, Stars = 1 };
                HeroWorth.Update(game.Player, hero, game.Server.World, new(gains, 0));
                JsClient.instance.InvokeOnEvent(ServerMessageFactory.RouteOf<Response10033>(),
                    RecordJson.Write(new Response10033 { heroList = [new() { heroID = hero.Id, attInfo = hero.Attributes }] }));
                JsClient.instance.eventMgr.ZUpdate();
                return ZORUR.GameDataMgr.playerData.currentOtherPlayer!.heroInfoDic[hero.Id].ToCSObj();
            }
        }
        var before = InBattle(plain);
        Assert.All(names.Index(), it => Assert.True(InBattle(trained[it.Index])[it.Index] > before[it.Index], it.Item));
    }

    /// <summary>In the order of <see cref="EQUIP_ATT_TYPE"/>.</summary>
    static float[] InBattle(HeroUnitCsObj hero)
    {
        using var battle = new TestBattle
        {
            Lineup = [101], Train = record =>
            {
                foreach (var number in typeof(HeroUnitCsObj).GetFields().Where(field => field.FieldType.IsPrimitive && Enum.TryParse<HERO_ATT_KEY>(field.Name, out _)))
                    record[number.Name] = number.GetValue(hero);
            },
        }.Start(auto: false);
        var unit = battle.Squad.GetAllHeros()[0];
        return [unit.atkPower, unit.PD, unit.MD, unit.maxHp, unit.hits, unit.dodge, unit.wreck, unit.withstand, unit.crit, unit.tenacity, unit.rHurt, unit.cureP,
            unit.hurtP, unit.hurtL];
    }
}
