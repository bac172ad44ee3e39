using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Players of other alliances whose points one can win by beating them.</summary>
[Screen(PanelID.UnionBossRobScore, Close = "CloseUnionBossRobScoreHelpFace")]
public sealed partial class UnionBossRobScoreFaceMdt : MediatorBase<UnionBossRobScoreUIPanel>
{
    ListRows<UnionBossRobScoreItem, OtherPlayer>? rows;

    public override int needPanelNum => 4;

    static List<OtherPlayer> Players => ZORUR.GameDataMgr.UnionBossData.GetRobScoreList();

    public override void OnInit()
    {
        view.close_sp.OnTap(Screens.CloseUnionBossRobScoreHelpFace);
        rows = new(view.list_wrap, view.RobScoreItem, static (row, player) => row.SetData(player));
    }

    public override void OnOpen()
    {
        view.list_pn.Depth = view.depth + 1;
        rows!.Show(Players);
    }

    public override void OnAskedAgain() => rows!.Show(Players, isKept: true);

    public override void OnDestroy() => rows?.Clear();
}

[Template("UI/Union/UnionBossRobScore", "RobScoreItem")]
public sealed partial class UnionBossRobScoreItem : ItemBase
{
    const int Points = 70120, Power = 70121;

    static readonly Color yellow = new(1, 235 / 255f, 4 / 255f), ownInner = new(1, 179 / 255f, 98 / 255f), ownBack = new(1, 224 / 255f, 92 / 255f);
    static readonly (Color Top, Color Bottom)[] medals =
    [
        (new(1, 248 / 255f, 0), new(1, 30 / 255f, 0)), (new(1, 253 / 255f, 0), new(1, 156 / 255f, 0)), (new(1, 253 / 255f, 0), new(81 / 255f, 1, 0)),
    ];

    [At("bg/Sprite")] Sprite inner;

    readonly OneAnswer profile = new();
    InstanceIconItem[] heroIcons = [];
    OtherPlayer playerInfo = new();

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        heroIcons = [.. Icons.Transform.Children.Select(static place => new InstanceIconItem(place, IconType.Icon_hero))];
        rank_sp.Object.Active = false;
        rob_sp.OnTap(Rob);
    }

    public void SetData(OtherPlayer player)
    {
        playerInfo = player;
        (rank_txt.GradientTop, rank_txt.GradientBottom) = player.rank is >= 1 and <= 3
            ? medals[player.rank - 1]
            : (Color.White, new Color(179 / 255f, 144 / 255f, 75 / 255f));
        rank_txt.Text = player.rank.ToString(CultureInfo.InvariantCulture);
        (playerName_txt.Text, unionName_txt.Text, score_txt.Text) = (player.name, player.unionName, Text(Points) + player.unionBossRobScore);
        var strength = player.power.ToString(CultureInfo.InvariantCulture);
        power_txt.Text = $"{Text(Power)} {(player.power > Player.Power ? JSUtil.GetRedTxt(strength) : JSUtil.GetGreenTxt(strength))}";
        var isOwn = player.roleId == Player.ID;
        rob_sp.Object.Active = !isOwn;
        tips_txt.Object.Active = isOwn;
        (inner.Color, bg.Color) = isOwn ? (ownInner, ownBack) : (Color.White, Color.White);
        (playerName_txt.Color, score_txt.Color) = isOwn ? (Color.Green, Color.Green) : (Color.White, yellow);

        Fill(heroIcons, [.. player.fightingDic.Values], static (slot, hero) => slot.ShowHero((uint)hero.heroID, hero.star, hero.evolveLevel));
    }

    public override void OnDestroy()
    {
        profile.Forget();
        foreach (var icon in heroIcons) icon.OnDestroy();
        base.OnDestroy();
    }

    /// <summary>The battle needs the whole of the other player first.</summary>
    void Rob()
    {
        profile.WaitFor(MsgHero.ProfileTold, about: playerInfo.roleId, Fight);
        MsgHero.Instance.ReqCheckPlayerInfo(playerInfo.roleId);
    }

    static void Fight()
    {
        UnionBossFaceMdt.ChallengeEntered.Raise(0);
        ZORUR.LevelMgr.EnterCheckPoint(UnionBossRules.ScoreStage);
    }
}

[Template("UI/Union/UnionBossRobScore")]
public partial class UnionBossRobScoreUIPanel : PanelBase;
