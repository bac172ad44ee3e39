namespace Bannerhall.Game;

/// <summary>A cart between servers: whose it is, and what a robber takes from it.</summary>
[Screen(PanelID.CrossAreaDefCarRob, "CrossAreaDefCarRobMdtFace")]
public sealed partial class CrossAreaDefCarRobFaceMdt : MediatorBase<CrossAreaDefCarRobUIPanel>, IZUpdate
{
    const int AmongFriends = 80114, BuyTry = 80117;

    readonly OneAnswer answer = new();
    DefCarUnit? data;
    CartGoods? heroIcons;

    public override int needPanelNum => 3;

    static CrossAreaDefCarData Carts => ZORUR.GameDataMgr.crossAreaDefCarData;

    public void SetData(string cartId) => data = Carts.GetDefCarUnit(cartId, isAssin: false);

    public override void OnInit()
    {
        heroIcons = new(view.reward_grid);
        view.close_sp.OnTap(Screens.CloseCrossAreaDefCarRobMdtFace);
        view.lookTeam_sp.OnTap(() => AskForOwner(ShowTeam));
        view.rob_sp.OnTap(OnClickRobBtn);
    }

    public override void OnOpen()
    {
        UpdateWhileOpen(this);
        view.reward_pnl.Depth = view.depth + 1;
        UpdatePanel();
    }

    void UpdatePanel()
    {
        if (data is not { } cart) return;
        view.targetName_txt.Text = $"{cart.playerName}  {Text(Texts.EscortPower, JSUtil.NumToString(cart.playerPower, 1))}";
        heroIcons!.Show(cart.GetRewardList());
        view.spriteDefCar.SpriteName = cart.cfg?.carRobPic ?? "";
        view.robedTimes_txt.Text = $"{cart.robbedTimes}/{Carts.MAX_ROBED_TIMES}";
        view.rewardLevel_txt.Text = $"{cart.level}";
        view.rob_sp.Object.Active = view.lookTeam_sp.Object.Active = cart.isOwner != 1;
    }

    public void ZUpdate()
    {
        var left = data?.SecondsLeft ?? 0;
        view.lastTime_txt.Text = left > 0 ? JSUtil.FormatMSTime((int)left) : "00:00";
        if (left <= 0) Screens.CloseCrossAreaDefCarRobMdtFace();
    }

    void AskForOwner(Action<DefCarUnit> then)
    {
        if (data is not { } cart) return;
        answer.WaitFor(MsgHero.ProfileTold, about: cart.roleIndex, () => then(cart));
        MsgHero.Instance.ReqCheckCrossAreaPlayerInfo(cart.roleIndex);
    }

    static void ShowTeam(DefCarUnit cart)
    {
        ZORUR.GameDataMgr.teamData.playerPower = cart.playerPower;
        Screens.OpenTeamFace(cart.playerID, 0);
    }

    void OnClickRobBtn()
    {
        if (data is not { } cart) return;
        var union = Player.UnionID;
        if (union != 0 && union == cart.unionID || ZORUR.GameDataMgr.buddyData.IsHaveBuddy(cart.playerID))
            Say(AmongFriends);
        else if (cart.robbedTimes >= Carts.MAX_ROBED_TIMES) Say(Texts.RobbedTooOften);
        else if (Carts.lastRobTimes > 0) AskForOwner(EnterBattle);
        else CrossAreaDefCarData.Offer(BuyTry, Carts.BUY_ROB_COST, Request16023.Robberies);
    }

    void EnterBattle(DefCarUnit cart)
    {
        answer.WaitFor(MsgLevel.Entered, static code => BiaocheRobFaceMdt.TellWhyNot(code, Screens.CloseCrossAreaDefCarRobMdtFace));
        var stage = Carts.CheckId;
        ZORUR.LevelMgr.EnterCheckPoint(stage, new() { cartID = cart.roleIndex, param1 = cart.robbedTimes });
        Carts.rewardsList = [.. cart.GetRewardList()];
    }

    public override void OnClose() => answer.Forget();
    public override void OnDestroy() => heroIcons?.Clear();
}

[Template("UI/CrossEscort/CrossAreaDefCarRob")]
public sealed partial class CrossAreaDefCarRobUIPanel : PanelBase
{
    [At("leftPart_go/level_sp")] public Sprite spriteDefCar;
}
