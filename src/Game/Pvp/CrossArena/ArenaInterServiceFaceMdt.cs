using System.Globalization;
using static Bannerhall.Game.UIModelDisplayType;

namespace Bannerhall.Game;

/// <summary>The arena between servers: the player and his season on the left, three opponents on the right.</summary>
[Screen(PanelID.ArenaInterServiceFace)]
public sealed partial class ArenaInterServiceFaceMdt : MediatorBase<ArenaInterServiceUIPanel>, IZUpdate
{
    const int Score = 50501, Rank = 50502, Challenges = 50504, Change = 50507, Rising = 50530, SeasonLeft = 50557;
    const int HonorShop = 3;
    const float Locks = 6, UnlocksAt = 1;      // seconds
    const float Rest = 10, Above = 1200;      // heights of a card

    /// <summary>Which card comes in when: the first and after the old ones have left, in seconds. They come in from the left.</summary>
    static readonly (int Card, float First, float Next)[] entrance = [(2, 0, 0.5f), (1, 0.5f, 0.75f), (0, 0.75f, 1)];

    readonly OneAnswer ranking = new();
    JSCCrosspvpBonusCfg? _curCrosspvpBonusCfg;
    ServiceOpponentView[] servicePlayerInfoViews = [];
    ServicePlayerInfoView? mineServicePlayerInfoView;
    InstanceIconItem[] rewards = [];

    /// <summary>Other opponents may be asked for.</summary>
    bool CanChange = true;
    float mTime;
    int shownWait, shownTime;

    /// <summary>A card waits under the lower edge of the screen.</summary>
    static float Below => -460 - JSUtil.GetFitHeight() / 2f;

    public override int needPanelNum => 3;

    static ArenaInterServiceData Arena => ZORUR.GameDataMgr.arenaInterServiceData;
    static float Now => (float)RunningGame.Current.Clock.RealTime;

    public override void OnInit()
    {
        servicePlayerInfoViews = [.. new[] { view.item1_go, view.item2_go, view.item3_go }.Select(Row<ServiceOpponentView>)];
        mineServicePlayerInfoView = Row<ServicePlayerInfoView>(view.myitem_go);
        rewards =
            [.. new[] { view.Icon1_inicon, view.Icon2_inicon, view.Icon3_inicon }.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
        Leads(view.shopBtn_sp, static () => Screens.OpenShopFace(HonorShop));
        Leads(view.EmbattleBtn_sp, Screens.OpenArenaInterServiceEmbattleFace);
        Leads(view.PromotionInfoBtn_sp, Screens.OpenArenaInterServiceHelpInfoFaceMdt);
        Leads(view.rankicon_sp, Screens.OpenArenaInterServicePromotionInfoFace);
        Leads(view.TopBtn_sp, () =>
        {
            ranking.WaitFor(MsgArenaInterService.RankingTold, Screens.OpenArenaInterServiceRankInfoFace);
            MsgArenaInterService.Instance.Req15015((int)(Arena.ourPlayerData?.arenaLv ?? 0));
        });
        Leads(view.BattleInfo_sp, Screens.OpenArenaInterServiceBattleInfoPnlFace);
        Leads(view.ScoreInfo_sp, static () => Screens.OpenJiFenRewardFace(Arena.integral, isBetweenServers: true));
        view.ChangeBtn_sp.OnTap(AskForOthers);
        foreach (var card in servicePlayerInfoViews)
            card.challenge_btn.OnTap(() =>
            {
                Arena.isPlayUIAni = true;
                if (card.aisPlayerData is { } opponent) Screens.OpenArenaInterServiceFightingFace(opponent);
            });
        ZORUR.NotifyMgr.CreatNotifyTemplateOnBack(view.ScoreInfo_sp.Object, view.ScoreInfo_sp.Depth + 2,
            NotifyType.NotityTip_Arena_Inter_Service_Jifen, 80, 30, 0);
        ZORUR.NotifyMgr.CreatNotifyTemplateOnBack(view.BattleInfo_sp.Object, view.BattleInfo_sp.Depth + 2,
            NotifyType.NotityTip_Arena_Inter_Service_BattleLog, 80, 30, 0);

        static void Leads(Sprite button, Action open) => button.OnTap(() =>
        {
            Arena.isPlayUIAni = false;
            open();
        });
    }

    public override void OnOpen()
    {
        While(open: MsgArenaInterService.OpponentsTold, () => SetViewOtherPlayerData(isChange: true));
        While(open: MsgArenaInterService.LineupSaved, ShowOwn);      // somebody else may lead
        While(open: MsgArenaInterService.SeasonTold, () =>
        {
            SetView();
            UpdateTriIcon();
        });
        While(open: MsgRequestManage.Renewed, static () => MsgArenaInterService.Instance.Req15001(opens: false));      // a new day's first challenges are free
        While(open: MsgArenaInterService.PointsPushed, NotifyPoints);
        UpdateWhileOpen(this);
        view.foot.Depth = view.depth + 1;      // cards rise behind its buttons
        (CanChange, shownWait, shownTime) = (true, -1, -1);
        view.figures_fbx.Bind(MDT_Heros);
        NotifyPoints();
        SetView();
        UpdateTriIcon();
    }

    public override void OnClose()
    {
        ranking.Forget();
        view.figures_fbx.UnBind();
    }

    public override void OnDestroy()
    {
        foreach (var card in servicePlayerInfoViews.Append(mineServicePlayerInfoView)) card?.DropModel();
        (rewards, servicePlayerInfoViews, mineServicePlayerInfoView) = ([], [], null);
    }

    static void NotifyPoints() => ZORUR.NotifyMgr.Notify(NotifyType.NotityTip_Arena_Inter_Service_Jifen, Arena.NotifyTip_Integral());

    void SetView()
    {
        if (Arena.ourPlayerData is not { } mine) return;
        view.rankicon_sp.SpriteName = Arena.IconOf(mine.arenaLv);
        view.myscore_txt.Text = Text(Score, mine.score);
        view.myrank_txt.Text = Text(Rank, JSUtil.GetGreenTxt($"{mine.rank}" + (Arena.canLvUp ? " " + Text(Rising) : "")));
        view.challcetCount_txt.Text = Text(Challenges, Math.Max(0, ChallengePrices.Free - (int)Arena.challengeTimes), ChallengePrices.Free);
        ShowOwn();
        SetViewOtherPlayerData(isChange: false);
    }

    void ShowOwn()
    {
        if (Arena.ourPlayerData is { } mine) mineServicePlayerInfoView!.Show(mine, view.figures_fbx);
    }

    /// <param name="isChange">Those shown before leave first.</param>
    void SetViewOtherPlayerData(bool isChange)
    {
        var opponents = Arena.enemyPlayerGroupDatas ?? [];
        Label[] empty = [view.empty1_lb, view.empty2_lb, view.empty3_lb];
        for (var i = 0; i < servicePlayerInfoViews.Length; i++)
        {
            servicePlayerInfoViews[i].item_go.Active = i < opponents.Length;
            empty[i].Object.Active = i >= opponents.Length;
            if (i < opponents.Length) servicePlayerInfoViews[i].Show(opponents[i], view.figures_fbx);
        }
        if (Arena.isPlayUIAni && opponents.Length > 0) Enter(isChange);
    }

    void Enter(bool isChange)
    {
        foreach (var (card, first, next) in entrance)
        {
            var moved = servicePlayerInfoViews[card].item_go.Get<TweenPosition>()!;
            if (isChange) Move(moved, Rest, Above);
            else moved.Transform.LocalPosition = moved.Transform.LocalPosition with { Y = Below };
            After(isChange ? next : first, () => Move(moved, Below, Rest));
        }

        static void Move(TweenPosition card, float from, float to)
        {
            (card.From, card.To) = (card.From with { Y = from }, card.To with { Y = to });
            card.Restart();
        }
    }

    /// <summary>What the season would bring if it ended now.</summary>
    void UpdateTriIcon()
    {
        if (Arena.ourPlayerData is { } mine)
            _curCrosspvpBonusCfg = CfgMgr.Instance.GetCrosspvpBonusCfgDic().Values
                .LastOrDefault(row => row.teamid == mine.arenaLv && row.rank_start <= mine.rank && mine.rank <= row.rank_end) ?? _curCrosspvpBonusCfg;
        if (_curCrosspvpBonusCfg is not { } bonus) return;
        Show(rewards[0], view.iconnum1_txt, bonus.reward1_id, bonus.reward1_nb);
        Show(rewards[1], view.iconnum2_txt, bonus.reward2_id, bonus.reward2_nb);
        Show(rewards[2], view.iconnum3_txt, bonus.reward3_id, bonus.reward3_nb);

        static void Show(InstanceIconItem place, Label number, int item, int count)
        {
            place.SetIconType((uint)item, _ => place.GoodsIcon!.SetTipsFace(true));
            number.Text = count.ToString(CultureInfo.InvariantCulture);
        }
    }

    void AskForOthers()
    {
        if (!CanChange) return;
        (CanChange, mTime, Arena.isPlayUIAni) = (false, Now + Locks, true);
        JSUtil.SetHui(view.ChangeBtn_sp, false);
        MsgArenaInterService.Instance.Req15003();
    }

    public void ZUpdate()
    {
        foreach (var card in servicePlayerInfoViews) card.Follow(view.figures_fbx);
        mineServicePlayerInfoView?.Follow(view.figures_fbx);
        ShowWait(mTime - Now);
        var season = Math.Max(0, (int)(Arena.closeArenaInterServiceTime - ZAD.TimeMgr.serverTime));
        if (season == shownTime) return;
        shownTime = season;
        view.time_txt.Text = Text(SeasonLeft, "\n" + JSUtil.FormatStrTime_CH_day(season));
    }

    void ShowWait(float left)
    {
        if (!CanChange && left <= UnlocksAt) CanChange = true;
        var wait = CanChange ? 0 : (int)left;
        if (wait == shownWait) return;
        shownWait = wait;
        if (CanChange) JSUtil.SetNotHui(view.ChangeBtn_sp);
        view.change_txt.Text = CanChange ? Text(Change) : $"{wait}S";
    }
}

[Template("UI/CrossArena/ArenaInterServiceFace")]
public sealed partial class ArenaInterServiceUIPanel : PanelBase
{
    [At] public Panel foot;
}

/// <summary>A player's card with the hero who leads his first team.</summary>
[Template("UI/CrossArena/ArenaInterServiceFace", "myitem_go")]
public partial class ServicePlayerInfoView : ItemBase
{
    const int Place = 50506;
    const float Size = 0.62f;

    static readonly Vector3 towardsViewer = new(0, 20, 0);

    [At(".")] public SceneObject item_go;
    [At] public Sprite icon_sp;
    [At] public Label rank_txt, score_txt, name_txt, power_txt;
    [At] public SceneObject mModel_go;

    SceneObject? modelGo;
    string model = "";

    public AISPlayerData? aisPlayerData { get; private set; }

    public virtual void Show(AISPlayerData player, UIFBXDisplaySprite screen)
    {
        aisPlayerData = player;
        score_txt.Text = player.score.ToString(CultureInfo.InvariantCulture);
        name_txt.Text = player.name[(player.name.IndexOf(']') + 1)..];      // without the server's mark
        power_txt.Text = player.power.ToString(CultureInfo.InvariantCulture);
        icon_sp.SpriteName = ZORUR.GameDataMgr.arenaInterServiceData.IconOf(player.arenaLv);
        rank_txt.Text = Text(Place, player.rank);
        if (CfgMgr.Instance.GetHerosCfg(player.GetCaptainIdFighting()) is { } captain) CreateModel(captain.icon, screen);
    }

    void CreateModel(string name, UIFBXDisplaySprite screen)
    {
        if (modelGo != null && model == name) return;
        DropModel();
        model = name;
        AssetMgr.LoadAssetAsync($"CombatUnit/{name}{PathUtil.TemplateExtension}", loaded =>
        {
            if (loaded.GetAsset() is not SceneObject template || model != name || modelGo != null || mTransform.Alive() is null) return;
            if (UIModelDisplayMgr.Instance.GetModelDisplay(MDT_Heros) is not { } stage) return;
            modelGo = template.Instantiate();
            modelGo.Name = name;
            stage.Add(modelGo);
            modelGo.Transform.LocalScale = new Vector3(Size * mModel_go.Transform.LocalScale.X);
            modelGo.Transform.LocalEuler = towardsViewer;
            modelGo.HideParticles();
            Follow(screen);
        });
    }

    /// <summary>The figure stands on its card, wherever that moves.</summary>
    public void Follow(UIFBXDisplaySprite screen)
    {
        if (modelGo.Alive() is not { } figure) return;
        figure.Active = item_go.ActiveInHierarchy;
        screen.Stand(figure, mModel_go);
    }

    public void DropModel()
    {
        modelGo.Alive()?.Destroy();
        (modelGo, model) = (null, "");
    }
}

/// <summary>The card of somebody who can be challenged.</summary>
[Template("UI/CrossArena/ArenaInterServiceFace", "item1_go")]
public sealed partial class ServiceOpponentView : ServicePlayerInfoView
{
    public override void Show(AISPlayerData player, UIFBXDisplaySprite screen)
    {
        base.Show(player, screen);
        server_lb.Text = Text(Texts.Server, player.serviceId);
        playerLevel_lb.Text = Text(Texts.RivalLevel, player.lv);
    }
}
