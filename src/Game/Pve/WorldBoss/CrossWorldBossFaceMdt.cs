using System.Globalization;
using static Bannerhall.Game.CrossWorldBossData;

namespace Bannerhall.Game;

[Template("UI/Boss/CrossWorldBoss")]
public partial class CrossWorldBossUIPanel : PanelBase
{
    [At] public SceneObject clearCdButton, Tips;
    [At("Tips/LabelTitle")] public Label labelTitle;
    [At("Tips/LabelTip")] public Label labelTip;
    [At("Tips/LabelCost")] public Label labelCost;
    [At("Tips/ButtonCancel")] public SceneObject buttonCancel;
    [At("Tips/ButtonOK")] public SceneObject buttonOK;
    [At("Tips/Toggle")] public Toggle toggle;
}

/// <summary>The boss of all servers on its stage: fights, inspiration, rankings, and what the last blow is worth.</summary>
[Screen(PanelID.CrossWorldBoss, "CrossWorldBoss", Field = "crossWorldBossMdt")]
public sealed partial class CrossWorldBossFaceMdt : MediatorBase<CrossWorldBossUIPanel>, IZUpdate
{
    const uint Stage = 120000;
    const int HelpPages = 5;
    const float aniInterval = 1;
    const int UnionPrice = 50842, OwnPrice = 50843, UnionBonus = 50844, OwnBonus = 50845, MostUnionBonus = 50847, MostOwnBonus = 50848;
    const int UntilFight = 50849, UntilEnd = 50850, Waits = 50851, ClearPrice = 50852, NameAndLevel = 50854, IsMost = 50856, Counts = 50857;
    const int HasInspired = 50859, NotYet = 50860, IsOver = 50862, KilledBy = 50869, HasLeft = 50870;

    /// <summary>What costs something. Each asks before, unless the player has chosen otherwise.</summary>
    sealed record Purchase(string Unasked, int Title, string Question, Func<bool> IsOffered, Func<int> Cost, Action Buy);

    readonly List<ScoreItem> ranks = [];
    RewardIcons rewards = null!;
    List<SceneObject> inspireTips = [];
    ScoreItem? own;
    Purchase? asked;
    BossState lastState;
    float lastHealth, tTime;
    bool isByAlliance;      // the ranking that the player has chosen: a fight brings him back to it

    static CrossWorldBossData Data => ZORUR.GameDataMgr.crossWorldBossData;
    static MsgCrossWorldBoss Server => MsgCrossWorldBoss.Instance;

    public override void OnInit()
    {
        view.unionToggle.OnTap(() => ShowRanking(Server.UnionRank));
        view.persionToggle.OnTap(() => ShowRanking(Server.SelfRank));
        view.helpButton.OnTap(static () => Screens.OpenHelpPlus((CfgMgr.Instance.GetCrossBossConfigCfg(HelpPages)?.string_value ?? "").Split(';')));
        view.fightButton.OnTap(Fight);
        view.clearCdButton.OnTap(() =>
        {
            if (Player.IsGoldFulfil((uint)Data.clearCDCost)) Offer(ClearWait);
        });
        view.inspireSelfButton.OnTap(() => Inspire(Data.isSelfPlusMax, InspireSelf));
        view.inspireUnionButton.OnTap(() => Inspire(Data.isUnionPlusMax, InspireUnion));
        view.buttonCancel.OnTap(() => view.Tips.Active = false);
        view.buttonOK.OnTap(() =>
        {
            view.Tips.Active = false;
            if (asked == null) return;
            if (view.toggle.Value) StoredSettings.Set(asked.Unasked, 1);      // who says no must not pay with his next tap
            asked.Buy();
        });
        inspireTips = [.. view.unionInspire.Transform.Children.Select(static child => child.Object)];
        own = Row<ScoreItem>(view.scoreItem);
        rewards = new(view.rewardGrid, view.rewardItem, place: "icon");
        FindStage();
    }

    static bool IsOn => Data.state != BossState.SHOW && Data.bossHp > 0;
    static Purchase ClearWait => new(ClearsUnasked, 50863, Text(50864), static () => IsOn && Data.isCD, static () => Data.clearCDCost, Server.ClearCD);

    /// <summary>The first steps cost copper, later ones gold: who wants no questions about one still hears them about the other.</summary>
    static Purchase InspireSelf
    {
        get
        {
            var paid = Data.selfPlusCostItem;
            return new(paid?.id == ItemData.GOLD ? InspiresSelfForGoldUnasked : InspiresSelfUnasked, 50865, Text(50866, paid?.name),
                () => IsOn && !Data.isSelfPlusMax && Data.selfPlusCostItem?.id == paid?.id, static () => Data.selfPlusCost, Server.InspireSelf);
        }
    }

    static Purchase InspireUnion =>
        new(InspiresUnionUnasked, 50867, Text(50868), static () => IsOn && !Data.isUnionPlusMax, static () => Data.unionPlusCost, Server.InspireUnion);

    public override void OnOpen()
    {
        ShowScene(isBoss: true);
        view.scorePanel.Depth = view.depth + 1;
        view.rewardPanel.Depth = view.depth + 2;
        view.Tips.Get<Panel>()?.Depth = view.depth + 3;
        view.Tips.Active = false;
        (isByAlliance ? view.unionToggle : view.persionToggle).Value = true;
        UpdateWhileOpen(this);
        While(open: MsgCrossWorldBoss.EV_CROSS_WORLD_INFO, Refresh);
        While(open: MsgCrossWorldBoss.EV_CROSS_WORLD_RANK, RefreshRank);
        While(open: MsgCrossWorldBoss.EV_CROSS_WORLD_INSPIRE, RefreshInspire);
        While(open: MsgCrossWorldBoss.EV_CROSS_WORLD_INSPIRE_SYNC, RefreshInspire);
        While(open: MsgCrossWorldBoss.EV_CROSS_WORLD_PLAYERS, RefreshPlayers);
        While(open: MsgCrossWorldBoss.EV_CROSS_WORLD_BOSS_KILL, Refresh);
        While(open: MsgRequestManage.Renewed, Server.Info);      // a server forgets who stood there when he comes anew
        (lastState, lastHealth) = (Data.state, float.MaxValue);
        if (!Data.isReadyAndFight) HidePlayer();      // those who stood here at the last visit have gone
        Ask();
    }

    static void Ask()
    {
        Server.Info();
        Server.SelfRank();
        Server.UnionRank();
        if (Data.isReadyAndFight) Server.PlayerList();
    }

    void Refresh()
    {
        foreach (var side in new[] { "leftmask", "rightmask" }) go?.Find(side)?.Active = false;      // the town is to be seen
        view.bossNameLabel.Text = Text(NameAndLevel, Data.bossName, Data.bossLv);
        var share = Data.bossMaxHp > 0 ? Data.bossHp / Data.bossMaxHp : 0;
        view.bloodBg.Value = share;
        view.bloodProcessLabel.Text = (share * 100).ToString("0.000", CultureInfo.InvariantCulture) + "%";
        view.cdCostLabel.Text = Text(ClearPrice, Data.clearCDCost);
        view.inspireSelfButton.Object.Active = view.inspireUnionButton.Object.Active = IsOn;
        view.fightButton.Object.Active = IsOn && !Data.isCD;
        view.clearCdButton.Active = IsOn && Data.isCD;
        foreach (var button in new[] { view.fightButton, view.inspireSelfButton, view.inspireUnionButton }) JSUtil.SetHui(button, !Data.IsBossKilled);
        view.over_txt.Object.Active = !IsOn;
        view.over_txt.Text = Data.IsBossKilled ? Text(KilledBy, Data.killerName, NextTime) : Text(HasLeft, NextTime);
        rewards.Show(Data.GetRewardList());
        RefreshState();
        RefreshInspire();
        RefreshRank();
    }

    void RefreshState()
    {
        if (lastState == BossState.READY && Data.state == BossState.FIGHT) BossShow();
        var isAnother = lastState != BossState.READY && Data.state == BossState.READY || Data.bossHp > lastHealth;
        (lastState, lastHealth) = (Data.state, Data.bossHp);
        if (isAnother) Ask();      // inspiration and damage begin anew
        view.timeNameLabel.Text = Data.state switch { BossState.READY => Text(UntilFight), BossState.FIGHT => Text(UntilEnd), _ => "" };
        ShowBoss();
    }

    void RefreshInspire()
    {
        if (Data.unionPlusCostItem is { } unionItem) view.unionCostSprite.SpriteName = unionItem.largeIcon;
        if (Data.selfPlusCostItem is { } ownItem) view.selfCostSprite.SpriteName = ownItem.largeIcon;
        view.unionCostLabel.Text = Text(UnionPrice, Data.unionPlusCost);
        view.selfCostLabel.Text = Text(OwnPrice, Data.selfPlusCost);
        view.unionPlusLabel.Text = Text(Data.isUnionPlusMax ? MostUnionBonus : UnionBonus, Data.unionPlus / 100);
        view.selfPlusLabel.Text = Text(Data.isSelfPlusMax ? MostOwnBonus : OwnBonus, Data.selfPlus / 100);
        RefreshQuestion();
    }

    /// <summary>The boss may fall, and others inspire the alliance, while the player is still being asked.</summary>
    void RefreshQuestion()
    {
        if (!view.Tips.Active || asked == null) return;
        view.Tips.Active = asked.IsOffered();
        view.labelCost.Text = asked.Cost().ToString(CultureInfo.InvariantCulture);
    }

    void ShowRanking(Action ask)
    {
        if (Data.isReadyAndFight) ask();
        else RefreshRank();
    }

    void RefreshRank()
    {
        var isPersonal = view.persionToggle.Value;
        own!.Refresh(isPersonal ? Data.myRank : Data.myUnionRank, isOwn: true);
        Fill(ranks, view.scoreGrid, view.scoreItem, isPersonal ? Data.persionalRankList : Data.unionRankList,
            static (row, entry) => row.Refresh(entry, isOwn: false));
    }

    public void ZUpdate()
    {
        var now = ZAD.TimeMgr.serverTime;
        view.timeLabel.Text = Data.state == BossState.SHOW ? Text(Counts) : Data.time > 0 ? JSUtil.GetTime((int)(Data.time - now)) : "";
        if (Data.isCD) view.cdLabel.Text = Text(Waits, JSUtil.GetTime((int)(Data.cdTime - now)));
        else if (view.clearCdButton.Active)
        {
            view.clearCdButton.Active = false;
            view.fightButton.Object.Active = true;
            RefreshQuestion();
        }
        foreach (var name in playerTitleDic.Values) names.Add(name);
        names.Spread();
        if (tTime <= 0 && Data.inspireUnionPlayerList.TryDequeue(out var member))
        {
            tTime = aniInterval;
            UnionInspire(member);
        }
        tTime -= RunningGame.Current.Clock.Delta;
    }

    /// <summary>A member has inspired the alliance: his name rises and fades.</summary>
    void UnionInspire(string member)
    {
        if (inspireTips.Find(static tip => !tip.Active) is not { } tip) return;
        tip.Get<Label>()!.Text = Text(HasInspired, member);
        tip.Active = true;
        tip.Get<TweenPosition>()?.Restart();
        tip.Get<TweenAlpha>()?.Restart();
        After(aniInterval, () => tip.Active = false);
    }

    static void Fight()
    {
        if (Data.state == BossState.FIGHT) ZORUR.LevelMgr.EnterCheckPoint(Stage);
        else Say(Data.state == BossState.SHOW ? IsOver : NotYet);
    }

    void Inspire(bool isMost, Purchase purchase)
    {
        if (isMost) Say(IsMost);
        else Offer(purchase);
    }

    void Offer(Purchase purchase)
    {
        if (StoredSettings.GetInt(purchase.Unasked) > 0)
        {
            purchase.Buy();
            return;
        }
        asked = purchase;
        (view.labelTitle.Text, view.labelTip.Text) = (Text(purchase.Title), purchase.Question);
        view.toggle.SetQuietly(false);
        view.Tips.Active = true;
        RefreshQuestion();
    }

    public override void OnClose()
    {
        isByAlliance = view.unionToggle.Value;
        ShowScene(isBoss: false);
        Server.Exit();
    }

    public override void OnDestroy() => HidePlayer();
}

/// <summary>A row of the rankings, of a player or of an alliance.</summary>
[Template("UI/Boss/CrossWorldBoss", "scoreItem")]
public sealed partial class ScoreItem : ItemBase
{
    const int Medals = 3, NotRanked = 50853, Plain = 50855, InUnits = 50861;

    public void Refresh(RankData entry, bool isOwn)
    {
        nameLabel.Text = entry.name;
        scoreLabel.Text = entry.score > Unit
            ? Text(InUnits,
            (entry.score / Unit).ToString("0.00", CultureInfo.InvariantCulture)) : Text(Plain, (long)entry.score);
        bgSprite.SpriteName = isOwn ? "gerenpaimingbg" : "bg_tbnr";
        var hasMedal = entry.rank is >= 1 and <= Medals;
        rankSprite.SpriteName = hasMedal ? $"mingci{entry.rank:00}" : "";
        rankLabel.Text = hasMedal ? "" : isOwn && entry.rank == 0 ? Text(NotRanked) : entry.rank.ToString(CultureInfo.InvariantCulture);
    }
}
