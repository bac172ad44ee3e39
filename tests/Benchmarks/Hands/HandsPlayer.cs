using Bannerhall.Game;
using Bannerhall.LocalServer;

namespace Bannerhall.Benchmarks;

/// <summary>Whom a seed plays: how far he has come before he first signs in.</summary>
sealed record HandsPlayer(string Name, uint Level, params string[] Given)
{
    /// <summary>Pages of the city where he is most, by the buttons that lead there.</summary>
    public string[] Likes { get; init; } = [];

    const int Goods = 120;      // kinds of things in a prepared player's bag

    static readonly HandsPlayer[] all =
    [
        new("newcomer", 1),
        new("beginner", 8, "stage 1006", "lineup 8 1001 2001"),
        new("student", 15, "stage 1014", "lineup 14 1001 2001 3001"),
        new("climber", 22, "stage 1018", "lineup 22 1001 2001 3001 4001", "alliance 3"),
        new("ally", 30, "stage 1024", "lineup 30 1001 2001 3003 4001", "stars 3", "alliance 1"),
        new("rival", 40, "stage 1030", "lineup 40 1001 2001 3003 4001 1003", "stars 5", "alliance 2", "tower 12"),
        new("veteran", 50, "stage 1036", "lineup 50 1001 2001 3001 4001 1003 2002", "stars 7", "alliance 1", "trial 10"),
        new("officer", 60, "stage 1040", "lineup 60 1001 2001 3001 4001 1003 2002", "stars 10", "alliance 1", "war 2"),
        new("loner", 70, "stage 1050", "lineup 70 1001 2001 3001 4001 1003 2002", "stars 10"),
        new("champion", 80, "stage 1060", "lineup 90 1001 2001 3001 4001 1003 2002", "stars 10", "alliance 4", "citywar 3"),
        new("master", 100, "stage 1080", "lineup 120 1001 2001 3001 4001 1003 2002", "stars 10", "alliance 1", "tower 60"),
        new("leader", 65, "stage 1045", "lineup 70 1001 2001 3001 4001 1003 2002", "stars 10", "alliance 2 1", "war 2")
            { Likes = ["Button_union_go", "Button_union_go/Btn_shiLiZhan_sp/right_go"] },
        new("duke", 75, "stage 1050", "lineup 100 1001 2001 3001 4001 1003 2002", "stars 12", "alliance 3", "citywar 3", "office 2 6")
            { Likes = ["Button_pvp_go/campfight", "Button_pvp_go/fightfor"] },
        new("finalist", 85, "stage 1060", "lineup 110 1001 2001 3001 4001 1003 2002", "stars 12", "alliance 1", "fame 7 2", "trial 14", "topten 1", "mines 1")
            { Likes = ["Button_pvp_go/topten", "Button_challenge_go/hallOfFame", "Button_challenge_go/ProvingGrounps",
                "Button_union_go/Btn_shiLiZhan_sp/left_go"] },
        new("keeper", 90, "stage 1070", "lineup 110 1001 2001 3001 4001 1003 2002", "stars 12", "items 60", "star 1 3",
            "soul 7002001 5 40 1001", "soul 7002002 3 25 1001", "soul 7002003 1 10 1001", "soul 7002004 1", "soul 7005001 2", "soul 7005002 2")
            { Likes = ["Button_team_go", "Button_pet_go", "Button_hero_go", "Goods_Button_equip_go"] },
    ];

    /// <summary>Neighbouring seeds play different people on different days.</summary>
    public static HandsPlayer Of(int seed) => all[seed % all.Length];

    public void Prepare(Server server, string account, string password, Random chance)
    {
        // A newcomer takes the tutorial along.
        if (Level == 1)
        {
            server.Accounts.Register(account, password);
            return;
        }
        Give("guide 9998");
        Give($"level {Level}");
        Give($"time {chance.Next(8, 23)}{chance.Next(6)}0");
        foreach (var line in Given) Give(line);
        int[] kinds = [.. server.World.Tables.All<JSCItemCfg>().Keys.Order()];
        foreach (var kind in chance.GetItems(kinds, Goods).Distinct()) Give($"item {kind} {chance.Next(1, 60)}");
        foreach (var money in new[] { ItemData.GOLD, ItemData.COPPERID, ItemData.POWER, ItemData.ENERGY }) Give($"item {money} {Level * 2000}");

        void Give(string line)
        {
            if (!DeveloperCommands.Run(server, account, password, line)) throw new ArgumentException($"{Name} can't be given \"{line}\".");
        }
    }
}
