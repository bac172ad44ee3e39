using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>The tower: entering and winning floors, page by page, sweeping what was mastered, and starting anew.</summary>
sealed class TowerClimb : Feature
{
    const uint Won = 1, MostStars = 3;
    const int Certain = 10000;

    public override void BeginDay(Player player)
    {
        player.Tower.Resets = 0;
        player.Tell(player.Tower);
    }

    public override void Greet(Player player) => player.Tell(player.Tower);

    /// <summary>"tower 12": so many floors were mastered in an earlier climb.</summary>
    public override bool Command(Player player, string word, uint[] numbers)
    {
        if (word != "tower") return false;
        for (var floor = 1u; floor <= numbers[0]; floor++) player.Tower.Best[floor] = [MostStars, MostStars, MostStars];
        return true;
    }

    /// <summary>The page that the player stands on; one whose box is taken lies behind him.</summary>
    [Route]
    Response12001 Show(Request12001 ask, Player player)
    {
        var tower = player.Tower;
        if (World.Tables.Find<JSCTowerCfg>(tower.Page) == null)      // the tower is no longer that high
        {
            tower.StartAnew();
            player.Tell(tower);
        }
        if (tower.HasOpenedBox && Page(tower).next_page > 0) tower.GoTo(Page(tower).next_page);
        return new()
        {
            mapId = (uint)tower.Page, isBuyBuff = tower.HasChosenBuffs || !TowerBuffs.CanAffordAny(tower, World) ? 1u : 0,
            mapStar = StarsOf(tower), historyStar = tower.MostStars, presentStar = tower.StarsOfClimb, rewarded = tower.HasOpenedBox ? 1u : 0,
            groupData = [.. FloorsOf(Page(tower)).Select(floor => Record(floor, tower))],
        };
    }

    static TowerPageRecord.GroupData Record(uint floor, TowerState tower)
    {
        var (won, best) = (tower.Floors.GetValueOrDefault(floor), tower.Best.GetValueOrDefault(floor) ?? new uint[3]);
        return new() { groupID = floor, customID = won?.Stage ?? 0, star = won?.Stars ?? 0, level = new() { low = best[0], middle = best[1], high = best[2] } };
    }

    [Route]
    Response12003 Enter(Request12003 ask, Player player)
    {
        Refuse.Unless(ask.difficulty is >= 1 and <= 3 && ask.mapID == player.Tower.Page && ask.groupID > 0 && ask.groupID == Next(player.Tower),
            Code.StageIsLocked);
        player.Tower.Entered = (ask.groupID, (int)ask.difficulty);
        return new() { fubenId = (uint)StageOf(ask.groupID, (int)ask.difficulty).Stage };
    }

    /// <summary>A lost floor stays open.</summary>
    [Route]
    Response12013 Finish(Request12013 ask, Player player)
    {
        var (floor, difficulty) = player.Tower.Entered;
        Refuse.If(difficulty == 0 || player.Fighting != StageOf(floor, difficulty).Stage, Code.OutdatedBattle);
        player.Tower.Entered = default;
        if (ask.isWin != Won) return new();
        var reward = Win(floor, difficulty, Math.Clamp(ask.star, 1, MostStars), player);
        player.Tell(player.Tower);
        return new() { addCopper = reward.Copper, addHonor = reward.Exploit, crit = reward.Crit, addStar = reward.Stars };
    }

    [Route]
    Response12021 SweepFloor(Request12021 ask, Player player)
    {
        var tower = player.Tower;
        Refuse.Unless(ask.level is >= 1 and <= 3 && ask.groupID == Next(tower) && IsMastered(ask.groupID, (int)ask.level, tower), Code.StageIsLocked);
        var reward = Win(ask.groupID, (int)ask.level, MostStars, player);
        player.Tell(tower);
        return new() { addCopper = reward.Copper, addHonor = reward.Exploit, crit = reward.Crit, addStar = reward.Stars };
    }

    /// <summary>The rest of the page, as far as it was mastered.</summary>
    [Route]
    Response12005 SweepPage(Request12005 ask, Player player)
    {
        var tower = player.Tower;
        Refuse.Unless(ask.mapID == tower.Page, Code.StageIsLocked);
        List<Response12005.Reward> rewards = [];
        var stars = 0u;
        while (Next(tower) is > 0 and var floor && Mastered(floor, tower) is > 0 and var difficulty)
        {
            var reward = Win(floor, difficulty, MostStars, player);
            rewards.Add(new()
            {
                groupID = floor, customID = tower.Floors[floor].Stage, addCopper = reward.Copper, addHonor = reward.Exploit, crit = reward.Crit
            });
            stars += reward.Stars;
        }
        player.Tell(tower);
        return new() { rewardList = [.. rewards], addStar = stars };
    }

    /// <summary>Floor after floor, at the hardest difficulty that was mastered, with the boxes on the way.</summary>
    [Route]
    Response12029 SweepAll(Request12029 ask, Player player)
    {
        var tower = player.Tower;
        Dictionary<uint, uint> won = [];
        var lucky = new uint[4];
        while (true)
        {
            var floor = Next(tower);
            if (floor == 0)
            {
                if (!tower.HasOpenedBox)
                    foreach (var item in OpenBox(player)) Count(item.itemID, item.itemNum);
                if (Page(tower).next_page <= 0) break;
                tower.GoTo(Page(tower).next_page);
                continue;
            }
            if (Mastered(floor, tower) is not (> 0 and var difficulty)) break;
            if (tower.Floors.Count == 0 && !tower.HasChosenBuffs)
            {
                tower.HasChosenBuffs = true;
                tower.ChoicesLeft++;
            }
            var reward = Win(floor, difficulty, MostStars, player);
            Count(ItemData.COPPERID, reward.Copper);
            Count(ItemData.EXPLOIT, reward.Exploit);
            lucky[reward.Crit]++;
        }
        if (!TowerBuffs.CanAffordAny(tower, World) || Next(tower) == 0) tower.ChoicesLeft = 0;      // at the top there is nobody left to fight
        player.Tell(tower);
        return new()
        {
            itemList = [.. won.Select(static item => new ItemRecord { itemID = item.Key, itemNum = item.Value })],
            crits = new() { small = lucky[1], large = lucky[2], super = lucky[3] }
        };

        void Count(uint item, uint count) => won[item] = won.GetValueOrDefault(item) + count;
    }

    /// <summary>A climb that hasn't begun uses up no reset.</summary>
    [Route]
    void Reset(Request12015 ask, Player player)
    {
        Refuse.If(player.Tower.StarsOfClimb == 0, Code.NothingToReset);
        var reset = new TowerReset(player.Tower.Resets, player.VipRow(World));
        Refuse.Unless(reset.IsFree || reset.IsPaid, Code.NoEntriesLeft);
        if (!reset.IsFree) player.Pay(((int)ItemData.GOLD, World.Tables.Find<JSCTowerCostCfg>(reset.PriceRow)?.tower_reset ?? 0));
        player.Tower.Resets++;
        player.Tower.StartAnew();
        player.Tell(player.Tower);
    }

    [Route]
    Response12017 OpenBoxOfPage(Request12017 ask, Player player)
    {
        Refuse.If(player.Tower.HasOpenedBox || Next(player.Tower) != 0, Code.NothingToClaim);
        return new() { rewardData = OpenBox(player) };
    }

    /// <summary>Luck decides which of three contents a hidden box has.</summary>
    [Route]
    Response12011 OpenHiddenBox(Request12011 ask, Player player)
    {
        var tower = player.Tower;
        var price = World.Tables.Find<JSCTowerCostCfg>(tower.HiddenBoxes + 1)?.tower_box ?? 0;
        Refuse.If(!tower.HasOpenedBox || price < 1, Code.NothingToClaim);
        player.Pay(((int)ItemData.GOLD, price));
        tower.HiddenBoxes++;
        var page = Page(tower);
        int[] boxes = [page.towerbox1, page.towerbox2, page.towerbox3];
        return new() { rewardData = Give(World.Tables.Find<JSCTowerboxCfg>(boxes[Random.Next(boxes.Length)])!, player) };
    }

    [Route]
    Response12027 OpenPentacleBox(Request12027 ask, Player player)
    {
        var tower = player.Tower;
        var boxes = World.SettingText(Config.tower_boxes).Split(';').Select(NumberList.Ints).ToArray();
        Refuse.If(ask.level != tower.PentacleBoxes + 1 || ask.level > boxes.Length || tower.MostStars < boxes[ask.level - 1][0], Code.NothingToClaim);
        var content = World.Tables.Find<JSCSpecialBoxCfg>(boxes[ask.level - 1][1])!.Contents.Select(static item =>
            new ItemRecord { itemID = item.id, itemNum = item.num }).ToArray();
        tower.PentacleBoxes++;
        foreach (var item in content) player.Give(item.itemID, item.itemNum, World);
        player.Tell(tower);
        return new() { itemList = content };
    }

    (uint Copper, uint Exploit, uint Crit, uint Stars) Win(uint floor, int difficulty, uint stars, Player player)
    {
        var (stage, factor) = StageOf(floor, difficulty);
        var row = World.Tables.Find<JSCTowermultipleCfg>(player.Tower.Page) ?? new();
        var luck = Random.Next(Certain);
        var (crit, times) = luck < row.multirate_3 ? (3u, row.multivalue_3)
            : luck < row.multirate_3 + row.multirate_2 ? (2u, row.multivalue_2)
            : luck < row.multirate_3 + row.multirate_2 + row.multirate_1 ? (1u, row.multivalue_1) : (0u, 1f);
        var (copper, exploit) = ((uint)(row.gold * factor * times), (uint)(row.exploit * factor * times));
        if (floor >= Announcements.FirstFloor && !player.Tower.Best.ContainsKey(floor)) World.Announce(Announcements.TowerFloor, player.Name, $"{floor}");
        player.Tower.Win(floor, (uint)stage, difficulty, stars, (uint)factor);
        player.Add(ItemData.COPPERID, copper);
        player.Add(ItemData.EXPLOIT, exploit);
        player.Did(Deed.TowerFloorWon, World);
        return (copper, exploit, crit, stars);
    }

    /// <summary>The best box that the page's stars reach.</summary>
    ItemRecord[] OpenBox(Player player)
    {
        player.Tower.HasOpenedBox = true;
        var stars = StarsOf(player.Tower);
        return BoxesOf(Page(player.Tower)).LastOrDefault(box => box.star <= stars) is { } reached ? Give(reached, player) : [];
    }

    ItemRecord[] Give(JSCTowerboxCfg box, Player player)
    {
        var content = box.reward.Split(';').Select(NumberList.Uints)
            .Select(static item => new ItemRecord { itemID = item[0], itemNum = item[1] }).ToArray();
        foreach (var item in content) player.Give(item.itemID, item.itemNum, World);
        return content;
    }

    JSCTowerboxCfg[] BoxesOf(JSCTowerCfg page) =>
        [.. page.towerbox.Split(';').Select(id => World.Tables.Find<JSCTowerboxCfg>(int.Parse(id, System.Globalization.CultureInfo.InvariantCulture))!)
            .OrderBy(static box => box.star)];

    JSCTowerCfg Page(TowerState tower) => World.Tables.Find<JSCTowerCfg>(tower.Page)!;
    static uint[] FloorsOf(JSCTowerCfg page) => [(uint)page.tower_group1, (uint)page.tower_group2, (uint)page.tower_group3];
    static uint StarsOf(TowerState tower) => (uint)tower.Floors.Values.Sum(static floor => floor.Stars);

    /// <summary>The floor to be fought; 0 when the page is done.</summary>
    uint Next(TowerState tower) => FloorsOf(Page(tower)).FirstOrDefault(floor => !tower.Floors.ContainsKey(floor));

    static bool IsMastered(uint floor, int difficulty, TowerState tower) => tower.Best.GetValueOrDefault(floor)?[difficulty - 1] >= MostStars;

    /// <summary>The hardest difficulty that brought all stars once; 0 for none.</summary>
    static int Mastered(uint floor, TowerState tower) => new[] { 3, 2, 1 }.FirstOrDefault(difficulty => IsMastered(floor, difficulty, tower));

    (int Stage, int Factor) StageOf(uint floor, int difficulty)
    {
        var row = World.Tables.Find<JSCTowerGroupCfg>((int)floor)!;
        return difficulty switch { 1 => (row.Checkpoint1, row.multiple1), 2 => (row.Checkpoint2, row.multiple2), _ => (row.Checkpoint3, row.multiple3) };
    }
}

partial class Player
{
    /// <summary>Tells the client the tower's stars, resets and buffs.</summary>
    internal void Tell(TowerState tower) => Push(new Push12002
    {
        buffData = [.. tower.Buffs.Select(static buff => new Push12002.BuffData { buffID = buff.Key, count = buff.Value })],
        resetCount = tower.Resets, star = tower.Stars, historyStar = tower.MostStars, presentStar = tower.StarsOfClimb,
        sweepBuffTimes = tower.ChoicesLeft, pentacleBoxFlag = tower.PentacleBoxes,
    });
}

static partial class Code
{
    public const uint NothingToReset = 12015;
}
