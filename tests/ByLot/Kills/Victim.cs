/*
 * Live runs the client and its server in one process: the constructor sets both up, Enter taps
 * through the update and the sign-in, and Act then sends requests drawn by lot until the process
 * is killed. The ledger carries the story to the killer: what was begun, which state followed and
 * what went wrong. An exception, such as the one from Until when a wait takes too long, is noted
 * there as a fault and ends the play.
 */
using Bannerhall.Game;
using Bannerhall.Game.Tests;
using Bannerhall.LocalServer;

namespace Bannerhall.ByLot;

/// <summary>The game with its server, as the program runs them, until somebody kills it. Its player never rests.</summary>
sealed class Victim
{
    readonly Random chance;
    readonly RunningGame game;
    readonly Server server;
    readonly Ledger ledger;
    readonly (string Name, Action<Player> Ask)[] acts;

    Victim(string folder, int round, Ledger ledger)
    {
        (chance, this.ledger) = (new Random(round), ledger);
        game = new RunningGame(new GameOptions { ContentFolder = ContentBuilder.Folders.Find("artifacts/content"), DataFolder = folder });
        game.Enter();
        server = new Server(new ServerOptions
        {
            DataFolder = Path.Combine(folder, "server"), ContentFolder = Publisher.FolderIn(folder), Log = line => ledger.Went("server: " + line)
        });
        server.SetHosts();
        int[] goods = [.. server.World.Tables.All<JSCGoodsCfg>().Values.Where(static row => row.type == 8).Select(static row => row.id)];
        // The numbers are drawn when an act is called, not here, so each purchase picks its goods
        // anew and takes 1 to 3 of them.
        acts =
        [
            ("buys", _ => Send(new Request12053 { groupID = 8, goodID = (uint)goods[chance.Next(goods.Length)], goodNum = (uint)chance.Next(1, 4) })),
            ("recharges", _ => Send(new Request11101 { commands = "813_1_300" })),
            ("recruits", _ => Send(new Request12403 { type = ItemData.GOLD })),
            ("recruits ten", _ => Send(new Request12405 { type = ItemData.GOLD, recNum = 10 })),
            ("joins or leaves", player => Move(player, () => Send(new Request12197()))),
            ("founds or leaves", player => Move(player, () => Send(new Request12181 { unionName = $"旗{chance.Next(100_000)}", banner = "flag/1" }))),
            ("fights", Fight),
        ];
    }

    /// <returns>Only when it could not play.</returns>
    public static int Live(string folder, int round)
    {
        using var ledger = Ledger.In(folder);
        try
        {
            var victim = new Victim(folder, round, ledger);
            victim.Enter();
            while (true) victim.Act();
        }
        catch (Exception error)
        {
            ledger.Went(error.ToString());
            return 1;
        }
    }

    void Enter()
    {
        ArtPacks.Current.Open();
        new SceneObject("start").Add<GameInitialize>();
        var hand = new UiHand(game);
        Until("the client starts", () =>
        {
            if (game.Clock.Frame % 5 == 0) hand.Tap("DialogUI/Sprite_BG_leftTop_sp");      // it asks before it downloads
            return hand.Find("LoginFace") != null;
        });
        if (Publisher.WhatIsWrongWith(folder: Publisher.FolderIn(game.Options.DataFolder)) is { } wrong) ledger.Went(wrong);
        // This condition acts as well as looks: on frames 20, 30 and so on it does one step of the
        // sign-in, and on those between it only checks whether the main screen is there.
        Until("the player signs in", () =>
        {
            if (game.Clock.Frame % 10 != 0) return ZAD.SceneMgr.curSceneName == "MainUI" && !ZAD.SceneMgr.isloading;
            SignInScreens.GoOn(hand);
            return false;
        });
        // The state is noted before the entry, because the killer begins its countdown as soon as
        // it reads of the entry.
        Tell();
        ledger.HasEntered();
    }

    void Act()
    {
        var (name, ask) = acts[chance.Next(acts.Length)];
        // This must be written before the request goes out. If the kill comes before Tell, it is
        // the last line, and KillsRun then accepts a state that the ledger doesn't know.
        ledger.Begin(name);
        Player player;
        lock (server.World.Gate) player = Player;
        ask(player);
        Until(name, static () => JsClient.instance.eventMgr.Unanswered == 0);
        Tell();
    }

    void Tell()
    {
        // A request that changed nothing writes the same state again. LostIn looks for the last
        // match, so that counts as nothing lost.
        lock (server.World.Gate) ledger.Answered(Ledger.StateOf(Player));
    }

    void Move(Player player, Action join)
    {
        if (player.Union.Id == 0) join();
        else Send(new Request12193 { unionID = player.Union.Id });
    }

    void Fight(Player player)
    {
        // The first stage not yet passed, or 1001 when there is none. The begin must be answered
        // before the result is sent; the answer to the result is awaited by Act.
        uint stage;
        lock (server.World.Gate) stage = player.Stages.Where(static known => !known.Value.IsPassed).Select(static known => known.Key).FirstOrDefault(1001u);
        Send(new Request10021 { customID = stage });
        Until("the fight begins", static () => JsClient.instance.eventMgr.Unanswered == 0);
        Send(new Request10023 { customID = stage, battleState = 1, starNum = 3, starStatus = 7 });
    }

    void Until(string what, Func<bool> condition)
    {
        if (!game.Reach(condition))
            throw new TimeoutException($"Not in two minutes: {what}. {ZAD.SceneMgr.curSceneName} {string.Join(' ', ZORUR.UIMgr.Opened)}");
    }

    Player Player => server.World.Players.Get(server.Accounts.Find(SignInScreens.Account)!.Id);

    /// <summary>
    /// T alone picks the route, so a caller must pass the request as its own type and not as a
    /// Message.
    /// </summary>
    static void Send<T>(T request) where T : Message => JsClient.instance.DoRequest(ServerMessageFactory.RouteOf<T>(), request);
}
