using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Somebody in the arena. What the buttons offer depends on where he and the player stand.</summary>
[Template(NAME)]
public sealed partial class OpponentItem : ItemBase, IZUpdate
{
    public const string NAME = "UI/ArenaUI/OpponentItem";
    const int NoLineup = 59001;
    const int BestTen = 10, MeetsThemAll = 18;
    const uint Robot = 1;
    const float AsksFor = 1.5f;

    static readonly Color mineColor = new(1, 232 / 255f, 87 / 255f), bestColor = new(253 / 255f, 205 / 255f, 115 / 255f);

    [At] public SceneObject CheckInfobtn;
    [At] public SceneObject Challengebtn;
    [At] SceneObject KSChallengebtn;
    [At("ZhenRongInfobtn")] public SceneObject zhenrongBtn;
    [At("RankingNum/RanlLable")] Label ranlLable;
    [At("powerLable/powervalue")] Label FightingNum;
    [At("BG/left_bg")] Sprite bg_left;
    [At("PlayerHead_sp")] Sprite playerHead_sp;
    [At("Icons")] List<SceneObject> places;

    readonly OneAnswer profile = new();
    InstanceIconItem[] heroIcons = [], npcIcons = [];
    OtherPlayer? playerInfo;
    List<OtherPlayer.Fighting> fightings = [];
    int myRank;
    uint energy;
    bool isDoing;

    public bool IsMine { get; private set; }
    public uint Rank => playerInfo?.rank ?? 0;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        heroIcons = [.. places.Select(static place => new InstanceIconItem(place, IconType.Icon_hero))];
        npcIcons = [.. places.Select(static place => new InstanceIconItem(place, IconType.Icon_npc))];
        CheckInfobtn.OnTap(OnCheckInfo);
        Challengebtn.OnTap(OnClick_Challenge);
        Challengebtn1.OnTap(OnClick_Challenge);
        KSChallengebtn.OnTap(OnClick_KSChallenge);
        zhenrongBtn.OnTap(OnZhenRong);
        AllUpdate.AddUpdate(this);
        ZORUR.NotifyMgr.CreatNotifyTemplateMC(zhenrongBtn, 40, [NotifyType.NT_heroSetTeam], 70, 30, 0);
    }

    public void SetData(OtherPlayer? info, int rank, bool isChallenge, uint cost)
    {
        if (info == null) return;
        profile.Forget();
        (playerInfo, myRank, energy, IsMine, isDoing) = (info, rank, cost, info.roleId == Player.ID, false);
        var isBest = info.rank <= BestTen;
        bg_left.SpriteName = IsMine ? "bg_paiming03" : isBest ? "bg_paiming01" : "bg_paiming02";
        RankingNum.GradientBottom = ranlLable.GradientBottom = IsMine ? mineColor : isBest ? bestColor : Color.White;
        Func<string, string> tint = IsMine ? JSUtil.GetYellowTxt : JSUtil.GetGreenTxt;
        Name.Text = tint(info.name);
        LvNum.Text = tint(Text(Texts.Lv, info.lv));

        var isBetter = info.rank < rank;
        Challengebtn.Active = isChallenge && !IsMine && isBetter;
        KSChallengebtn.Active = isChallenge && !IsMine && !isBetter;
        CheckInfobtn.Active = !IsMine && isBest && rank > MeetsThemAll;
        zhenrongBtn.Active = IsMine;

        playerHead_sp.SpriteName = info.icon;
        RankingNum.Text = info.rank.ToString(CultureInfo.InvariantCulture);
        FightingNum.Text = info.power.ToString(CultureInfo.InvariantCulture);
        title_sp.ShowTitle(info.titleID);
        fightings = [.. info.fightingDic.Values];
        for (var i = 0; i < places.Count; i++) ShowHero(i, i < fightings.Count ? fightings[i] : null, info.type == Robot);
    }

    void ShowHero(int place, OtherPlayer.Fighting? hero, bool isRobot)
    {
        var (used, other) = isRobot ? (npcIcons[place], heroIcons[place]) : (heroIcons[place], npcIcons[place]);
        other.Hide();
        if (hero is { heroID: > 0 }) used.ShowHero((uint)hero.heroID, hero.star, hero.evolveLevel);
        else used.Hide();
    }

    /// <summary>The player's own row follows his line-up.</summary>
    public void ZUpdate()
    {
        if (!IsMine || isDoing || Player.Fighting is not { } lineup || !IsChanged(lineup)) return;
        isDoing = true;
        for (var i = 0; i < places.Count && i < lineup.Length; i++)
        {
            var hero = lineup[i].heroID > 0 ? Roster.GetHeroUnit((uint)lineup[i].heroID) : null;
            ShowHero(i, hero == null ? null : new() { heroID = (int)hero.id, evolveLevel = (int)hero.quatily, star = (int)hero.starLevel }, isRobot: false);
        }
    }

    bool IsChanged(PlayerData.FightingPos[] lineup)
    {
        for (var i = 0; i < lineup.Length && i < fightings.Count; i++)
            if (lineup[i].heroID != fightings[i].heroID) return true;
        return false;
    }

    void OnClick_Challenge()
    {
        if (playerInfo is not { } rival || ZORUR.LevelMgr.IsLeaving || !Player.IsJingLiFulfil(energy)) return;
        var screen = Screens.arenaFaceMdt;
        screen?.OpenLoading(true);
        BehaviourUtil.DelayCall(AsksFor, () =>
        {
            if (screen is { go: not null }) screen.OpenLoading(false);
        });
        if (rival.type != Robot)
        {
            WhenKnown(rival, OnChallenge);
            return;
        }
        Player.currentOtherPlayer = rival;
        OnChallenge();
    }

    void WhenKnown(OtherPlayer rival, Action then)
    {
        profile.WaitFor(MsgHero.ProfileTold, about: rival.roleId, then);
        MsgHero.Instance.ReqCheckPlayerInfo(rival.roleId);
    }

    void OnChallenge()
    {
        var rival = playerInfo!;
        ZORUR.GameDataMgr.arenaData.challengerRank = rival.rank;
        if (rival.type == Robot) ReplayMgr.Instance.Disarm();
        else ReplayMgr.Instance.StartRecording();
        MsgArena.Instance.SetReqArenaFightData(rival.roleId, rival.rank, (uint)myRank);
        ZORUR.LevelMgr.EnterCheckPoint(Levels.GetRandomIdByList(Levels.GetCheckpointCfgListByBigType((int)FunctionType.CBT_arena)));
    }

    void OnClick_KSChallenge()
    {
        if (playerInfo is not { } rival || !Player.IsJingLiFulfil(energy)) return;
        Screens.OpenArenaFinishFace(rival, energy);
    }

    void OnCheckInfo()
    {
        if (playerInfo is not { } rival) return;
        if (rival.type == Robot) Say(NoLineup);
        else
            WhenKnown(rival, () =>
            {
                ZORUR.GameDataMgr.teamData.playerPower = rival.power;
                Screens.arenaFaceMdt!.Looked = rival.roleId;
                Screens.OpenTeamFace(rival.roleId, 0);
            });
    }

    void OnZhenRong()
    {
        isDoing = false;
        Screens.OpenTeamFace(0, 1);
    }

    public override void OnDestroy()
    {
        profile.Forget();
        AllUpdate.RemoveUpdate(this);
        foreach (var slot in heroIcons.Concat(npcIcons)) slot.Clear();
        (playerInfo, fightings) = (null, []);
        base.OnDestroy();
    }
}
