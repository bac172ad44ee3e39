namespace Bannerhall.Game;

[Template("UI/ArenaUI/HurtInfoPnl")]
public sealed partial class HurtInfoPnlPanel : PanelBase;

/// <summary>Both sides of a battle between players, with what every hero did.</summary>
[Screen(PanelID.HurtInfo, Field = "hurtInfoMdt")]
public sealed partial class HurtInfoFaceMdt : MediatorBase<HurtInfoPnlPanel>
{
    /// <summary>Where the two sides are found.</summary>
    public enum BattleSource { Fought, Replay, CrossArena }

    const string WonPicture = "shengfang", LostPicture = "baifnag";
    const int UsualHeroes = 4;

    /// <summary>One side, wherever the battle was recorded.</summary>
    sealed record Side(string Name, double Power, List<HeroUnit> Heroes)
    {
        public static readonly Side None = new("", 0, []);
        public double Top => Heroes is [var first, ..] ? first.hurt : 0;
    }

    readonly List<HurtItem> items = [];

    BattleSource source;
    bool win, isViewBackBtn;

    public override int needPanelNum => 3;

    static GameDataMgr Data => ZORUR.GameDataMgr;

    /// <param name="endsBattle">The way back leads out of the battle.</param>
    public void SetData(bool isWon, bool endsBattle = false, BattleSource source = BattleSource.Fought) =>
        (win, isViewBackBtn, this.source) = (isWon, endsBattle, source);

    public override void OnInit() => JSUtil.SetAnchor(view.BG, 391, -305, 6, -6, go, 2);

    public override void OnOpen()
    {
        view.Player1GridScrollView_pn.Depth = view.Player2GridScrollView_pn.Depth = view.depth + 1;
        view.BackBtn_sp.OnTap(static () => ZORUR.LevelMgr.ExitCheckPoint(isPauseExit: false));
        view.bg_go.OnTap(OnClickClose);
        SetDataView();
    }

    void OnClickClose()
    {
        if (!isViewBackBtn) Screens.CloseHurtInfoFace();
    }

    (Side Mine, Side Other) FindSides() => source switch
    {
        BattleSource.Fought => (new(Data.playerData.Name, Data.playerData.Power, ZORUR.LevelMgr.WhoFought),
              Data.playerData.currentOtherPlayer is { } other ? new(other.name, other.power, other.GetHeroList()) : Side.None),
        BattleSource.Replay when ReplayMgr.Instance.Watched is { } replay => (Of(replay.mine), Of(replay.enemy)),
        BattleSource.CrossArena => (Of(Data.arenaInterServiceData.ourPlayerData), Of(Data.arenaInterServiceData.enemyPlayerData)),
        _ => (Side.None, Side.None),
    };

    static Side Of(JSReplayPlayer? player) => player == null ? Side.None
        : new(player.name, player.power, [.. player.heroInfoList.Select(static hero => new HeroUnit(hero.id) { lv = hero.lv, hurt = hero.hurt })]);

    static Side Of(AISPlayerData? player) => player == null ? Side.None : new(player.name, player.power, player.GetHeroUnits());

    void SetDataView()
    {
        var (mine, other) = FindSides();
        view.BackBtn_sp.Object.Active = isViewBackBtn;
        view.hint_txt.Object.Active = !isViewBackBtn;
        ShowRank();
        (view.player01_win_txt.Text, view.player01_lose_txt.Text) = win ? (mine.Name, "") : ("", mine.Name);
        (view.player02_txt.Text, view.player02_lose_txt.Text) = win ? ("", other.Name) : (other.Name, "");
        (view.Win_sp.SpriteName, view.Lose_sp.SpriteName) = win ? (WonPicture, LostPicture) : (LostPicture, WonPicture);
        view.player01_Power_txt.Text = Text(Texts.Power, mine.Power);
        view.player02_Power_txt.Text = Text(Texts.Power, other.Power);
        SortHurt(mine.Heroes);
        SortHurt(other.Heroes);
        var most = Math.Max(mine.Top, other.Top);
        ItemBase.ClearItemBase(items);
        Fill(mine, view.Player1Grid_go, view.Player1GridScrollView_pn, HurtItem.LeftTemplate, most);
        Fill(other, view.Player2Grid_go, view.Player2GridScrollView_pn, HurtItem.RightTemplate, most);
    }

    /// <summary>An arena fight that was won may have brought the player higher than ever.</summary>
    void ShowRank()
    {
        var (challenged, best) = (Data.arenaData.challengerRank, Data.arenaData.maxRank);
        view.UpHightRank_sp.Object.Active = win && source == BattleSource.Fought && ZORUR.LevelMgr.Kind is ArenaBattle && challenged < best;
        view.UpHightRank_txt.Text = $"+{best - challenged}";
    }

    public static void SortHurt(List<HeroUnit> list) => list.Sort(static (one, other) => other.hurt.CompareTo(one.hurt));

    void Fill(Side side, Grid grid, Panel list, string template, double most)
    {
        var shown = ZORUR.LevelMgr.checkPointCfg is { IsExtryHero: true } ? side.Heroes.Count : Math.Min(UsualHeroes, side.Heroes.Count);
        foreach (var hero in side.Heroes.Take(shown))
        {
            if (UnitTemplates.FindAny(template) is not { } found) break;
            var row = AddRow<HurtItem>(found, grid.Object);
            row.SetData(hero.id, hero.hurt, hero.lv, most);
            items.Add(row);
        }
        grid.Reposition();
        JSUtil.SettingScrollView(grid, list, side.Heroes.Count);
    }

    public override void OnClose() => ItemBase.ClearItemBase(items);
    public override void OnDestroy() => ItemBase.ClearItemBase(items);
}

/// <summary>One hero of either side. The two templates mirror each other.</summary>
[Template(LeftTemplate)]
public sealed partial class HurtItem : ItemBase
{
    public const string LeftTemplate = "UI/ArenaUI/HurtItem_Left", RightTemplate = "UI/ArenaUI/HurtItem_Right";

    [At("Left/Icon_sp")] Widget icon;
    [At("Left/Hurt")] Label hurt;
    [At("Left/Lv")] Label level;
    InstanceIconItem? Icon;

    public void SetData(uint id, double _hurt, uint lv, double maxHurt)
    {
        Icon = new InstanceIconItem(icon, IconType.Icon_hero);
        Icon.SetIconType(() => Icon.HeroIcon!.InitializeLocal(id));
        hurt.Text = JSUtil.FormatDoubleToString(_hurt);
        level.Text = Text(Texts.Lv, lv);
        hurtBar.FillAmount = maxHurt > 0 ? (float)(_hurt / maxHurt) : 0;
    }

    public override void OnDestroy()
    {
        Icon?.OnDestroy();
        Icon = null;
        base.OnDestroy();
    }
}
