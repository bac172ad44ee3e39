using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>Every growth has an end: the last step is paid for, and nobody pays for one beyond it.</summary>
public class LastStepTests
{
    const uint Hero = 1001, Wolf = 5010009, Sword = 3061011, Soul = 7002001, Universal = 7000004;

    [Fact]
    public void Nothing_is_taken_beyond_the_last_step()
    {
        using var game = SignedIn.At(level: 100);
        var (world, player) = (game.Server.World, game.Player);
        lock (world.Gate)
        {
            DeveloperCommands.Run(world, player, $"lineup 99 {Hero}");
            foreach (var goods in world.Tables.All<JSCItemCfg>().Keys) player.Bag[(uint)goods] = 30_000;
            player.Set(ItemData.COPPERID, 1_000_000_000);
            player.Set(ItemData.HEROSOUL, 1_000_000);
            var hero = player.Heroes[Hero];
            (hero.Stars, hero.Evolved, hero.Soul, hero.Rank, hero.RankLevel) = (12, 19, 99, 9, 10);
            for (var i = 0; i < 4; i++) player.AddPet(Wolf, world);
            var pet = player.Pets.Owned["pet1"];
            var full = world.Tables.Find<JSCPetTrainCtrCfg>(50)!;
            (pet.Level, pet.Stars, pet.Training, pet.Trained) = (99, 9, 49, [full.attack_all, full.hp_all, full.def_phy_all, full.def_mag_all]);
            var sword = Add(player.Equipment, new OwnedPiece { Item = Sword, Level = 199, Refined = 99, Stars = 4 });
            var soul = Add(player.DefenseSouls, new OwnedSoul { Item = Soul, Level = 199, Stars = 4 });
            var universal = Add(player.DefenseSouls, new OwnedSoul { Item = Universal, Stars = 3 });
            string[] copies = [Add(player.Equipment, new OwnedPiece { Item = Sword }), Add(player.Equipment, new OwnedPiece { Item = Sword })];
            string[] four = [.. Enumerable.Range(0, 4).Select(_ => Add(player.DefenseSouls, new OwnedSoul { Item = Soul, Stars = 4 }))];
            string[] three = [.. Enumerable.Range(0, 2).Select(_ => Add(player.DefenseSouls, new OwnedSoul { Item = Soul, Stars = 3 }))];

            Ends(new Request10327 { heroID = Hero, upLv = 1 });
            Ends(new Request10317 { heroID = Hero });
            Ends(new Request10315 { heroID = Hero });
            Ends(new Request10309 { heroID = Hero });      // takes some tries
            Ends(new Request15860 { heroID = Hero });
            Ends(new Request15615 { petID = "pet1", upLvTimes = 1 });
            Ends(new Request15617 { petID = "pet1", usePetIDs = ["pet2", "pet3", "pet4"] });
            Ends(new Request15621 { petID = "pet1" });
            Ends(new Request15619 { petID = "pet1" }, hasStep: false);
            Ends(new Request10007 { equipID = sword });
            Ends(new Request14551 { equipID = sword, costEquipIDList = copies[..1] });
            Ends(new Request10009 { equipID = sword, upLevel = 1 });
            Ends(new Request16055 { defSoulID = soul, times = 1 });
            Ends(new Request16057 { defSoulID = soul, costDefSoulIDs = four[..2] });
            Ends(new Request16057 { defSoulID = universal, costDefSoulIDs = three[..1] });

            string Add<T>(Wearables<T> all, T piece) where T : Wearable, new()
            {
                all.Add(piece, player);
                return piece.Id;
            }
        }

        void Ends(Message ask, bool hasStep = true)
        {
            const int mostTries = 100;
            var (route, body, taken) = (ServerMessageFactory.RouteOf(ask.GetType()), RecordJson.WriteBytes(ask), 0);
            while (world.Routes.Answer(route, body, player).Code == 0 && taken < mostTries) taken++;
            Assert.Equal((route, Code.AtItsEnd, hasStep), (route, world.Routes.Answer(route, body, player).Code, taken > 0));
        }
    }
}
