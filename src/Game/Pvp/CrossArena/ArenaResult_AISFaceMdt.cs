using System.Globalization;

namespace Bannerhall.Game;

/// <summary>How a fight between servers ended: points, honour, and a box for the winner.</summary>
[Screen(PanelID.ArenaResult_AISFace)]
public sealed partial class ArenaResult_AISFaceMdt : MediatorBase<ArenaResult_AISPanel>
{
    const string WonPicture = "txt_tiaozhanshengli", LostPicture = "txt_tiaozhanshibai", Kind = "跨服竞技场";
    const int Points = 50526, Honor = 50555;

    PrizeBoxes? boxes;

    /// <summary>What lies in the boxes; null until the server has told. The first is the player's.</summary>
    ItemRecord[]? propList;

    bool isWin, isAsked;
    int score;
    uint addArenaHonor;

    static ArenaInterServiceData Arena => ZORUR.GameDataMgr.arenaInterServiceData;

    /// <param name="points">How many he has won or lost.</param>
    public void SetData(bool isWon, int points, uint rank, uint honor)
    {
        (isWin, score, addArenaHonor, propList) = (isWon, points, honor, null);
        Analytics.Send("pvp", new
        {
            is_win = isWin, pvp_type = Kind, pvp_name = Kind, pvp_rank = rank, vip_level = Player.VipLevel,
            change_level = Analytics.Level, power = Player.Power, server_time = Analytics.Time,
        });
    }

    public override void OnInit()
    {
        isAsked = false;
        boxes = Row<PrizeBoxes>(view.Boxs_go);
        view.TatisticsBtn_sp.OnTap(static () => Screens.OpenArenaInterServiceHurtInfoPnlFace(Arena.ourPlayerData?.hurtRoundInfoList ?? [],
            Arena.enemyPlayerData?.hurtRoundInfoList ?? []));
        view.BackBtn_sp.OnTap(static () => ZORUR.LevelMgr.ExitCheckPoint(isPauseExit: false));
        view.heroWay_btn.OnTap(ResultRoutes.GoToHero);
        view.teamWay_btn.OnTap(static () => ResultRoutes.Leave(PanelID.ArenaInterServiceEmbattleFace));
        view.equipWay_btn.OnTap(static () => ResultRoutes.Leave(PanelID.EquipFace));
    }

    public override void OnOpen()
    {
        view.box_pn.Depth = view.depth + 2;
        boxes!.Show();
        view.hint_txt.Active = true;
        While(open: MsgArenaInterService.ResultRewarded, prizes => boxes.Fill(propList = prizes));
        view.bg01.Object.Active = view.bg02.Object.Active = view.bg03.Object.Active = false;
        (view.win_go.Active, view.lose_go.Active) = (isWin, !isWin);
        view.honor_txt.Text = Text(Honor, addArenaHonor);
        view.score_txt.Text = Text(Points, score.ToString("+0;-0;0", CultureInfo.InvariantCulture));
        view.winOrLose_tip.SpriteName = isWin ? WonPicture : LostPicture;
        PlayAni();
        if (!isWin || isAsked) return;
        isAsked = true;
        MsgArenaInterService.Instance.Req15011();
    }

    void PlayAni()
    {
        var side = isWin ? view.bg02 : view.bg03;
        After(1, () => view.bg01.Object.Active = side.Object.Active = true);
        ResultReveal.Grow(view.winOrLose_tip.Object, 0.5f, 0.5f);
        JSUtil.GetMovePosition(view.bg01.Object, 1, 0);
        JSUtil.GetMovePosition(side.Object, 1, 0.5f);
        ResultReveal.Pop(view.score_txt.Object, 2, After);
        ResultReveal.Pop(view.honor_txt.Object, 2, After);
        if (isWin) ResultReveal.Pop(view.box_pn.Object, 2.5f, After, () => boxes!.Offer(OnClick_Box));
        else foreach (var way in (Sprite[])[view.heroWay_btn, view.teamWay_btn, view.equipWay_btn]) ResultReveal.Pop(way.Object, 2.5f, After);
        JSUtil.GetAlpha(view.BackBtn_sp.Object, 0, 1, 0.5f, 3);
        JSUtil.GetAlpha(view.TatisticsBtn_sp.Object, 0, 1, 0.5f, 3);
    }

    void OnClick_Box(int chosen)
    {
        if (propList == null)
        {
            Say(Texts.ChestIsComing);
            return;
        }
        if (!boxes!.Open(chosen, propList)) return;
        view.hint_txt.Active = false;
    }

    public override void OnClose() => boxes!.Hide();

    public override void OnDestroy() => boxes?.OnDestroy();
}

[Template("UI/CrossArena/ArenaResult_AISFace")]
public sealed partial class ArenaResult_AISPanel : PanelBase
{
    [At] public Sprite heroWay_btn, teamWay_btn, equipWay_btn;
    [At] public SceneObject hint_txt;
}
