namespace Bannerhall.Game;

[Template("UI/Boss/ChallengeDevilFace")]
public partial class ChallengeDevilUIPanel : PanelBase;

/// <summary>The devils' island: eight of them on a strip, and the attempts that come back with time.</summary>
[Screen(PanelID.ChallengeDevilFace)]
public sealed partial class ChallengeDevilFaceMdt : MediatorBase<ChallengeDevilUIPanel>, IZUpdate
{
    const int Slots = 8, FirstDevil = 1001, Width = 435, Page = 3;
    const int ComesBack = 60274, Refill = 60307, NoToken = 60306, HasChanged = 60304, Help = 70289;
    const int Green = 2, Red = 6;
    const float Slack = 1;      // a strip that comes to rest at its end is a hair away from it
    const double requestInterval = 10;

    readonly List<DevilItem> devilItemDic = [];
    double curTime;

    /// <summary>Where the strip stood when the player left: a fight brings him back there.</summary>
    float? stripAt;

    public override int needPanelNum => 3;

    static ChallengeDevilData Devils => ZORUR.GameDataMgr.ChallengeDevilData;
    static int Tokens => Bag.GetPropById((int)DevilRules.RefillItem);
    static bool IsRefilled => Devils.curChallengeDevilTimes >= DevilRules.MostAttempts;

    public override void OnInit()
    {
        for (var i = 0; i < Slots; i++)
        {
            var devil = AddRow<DevilItem>(view.DevilItem, view.devils_go);
            devil.mTransform!.LocalPosition = new Vector3(i * Width, CfgMgr.Instance.GetChaseBossCfg(FirstDevil + i)?.offsetY ?? 0,
                devil.mTransform.LocalPosition.Z);
            devilItemDic.Add(devil);
        }
        view.plus_sp.OnTap(static () =>
        {
            if (IsRefilled) Say(Texts.ChallengesAreFull);
            else OfferRefill(Refill, NoToken, isJumpBattle: false);
        });
        view.tips_sp.OnTap(static () => Screens.OpenHelpFace(Text(Texts.HelpTitle), Text(Help)));
        view.left_Btn.OnEachTap(() => Turn(Page));
        view.right_Btn.OnEachTap(() => Turn(-Page));
    }

    void Turn(int slots) => view.bigBag.Get<ScrollView>()?.GlideBy(new Vector2(slots * Width, 0));

    public override void OnOpen()
    {
        UpdateWhileOpen(this);
        view.devil_panel.Depth = view.depth + 1;
        view.Effect_bg.Depth = view.depth + 2;
        While(open: GlobalGOMgr.ScreenResized, FillScreen);
        While(open: MsgChallengeDevil.EV_CHALLENGEDEVIL, ShowDevils);
        While(open: MsgChallengeDevil.EV_CHALLENGEDEVIL_RESETTIME, OnRefilled);
        While(open: MsgChallengeDevil.EV_CHALLENGEDEVIL_STARTBATTLE, StartBattle);
        if (stripAt is { } place) MoveStrip(place);
        FillScreen();
        Ask();
    }

    /// <summary>The strip reaches from side to side, however wide the window is.</summary>
    void FillScreen()
    {
        view.bigBag.ClipSize = view.bigBag.ClipSize with { X = JSUtil.GetFitWidth() };
        var (strip, side) = (view.bigBag.Transform.LocalPosition.X, view.bigBag.ClipSize.X / 2);
        MoveStrip(MathF.Min(-side, MathF.Max(side - view.strip_sp.Width, strip)));
    }

    void MoveStrip(float to) => view.bigBag.Get<ScrollView>()!.MoveBy(new Vector2(to - view.bigBag.Transform.LocalPosition.X, 0));

    void Ask()
    {
        MsgChallengeDevil.Instance.ReqChallengeDevil();
        curTime = ZAD.TimeMgr.serverTime;
    }

    public void ZUpdate()
    {
        var (strip, side) = (view.bigBag.Transform.LocalPosition.X, view.bigBag.ClipSize.X / 2);
        (view.left_Btn.Object.Active, view.right_Btn.Object.Active) = (strip < -side - Slack, strip + view.strip_sp.Width > side + Slack);
        ShowAttempts();
        if (Math.Abs(ZAD.TimeMgr.serverTime - curTime) > requestInterval) Ask();
    }

    void ShowAttempts()
    {
        var left = Devils.curChallengeDevilTimes;
        view.num_txt.Text = JSUtil.GetColorTxt($"{left}/{DevilRules.MostAttempts}", left > 0 ? Green : Red);
        view.recovery_txt.Object.Active = !IsRefilled;
        if (!IsRefilled)
            view.recovery_txt.Text = Text(ComesBack,
                JSUtil.GetTime02((int)Math.Max(0, Devils.curChallengeDevilResetTime - ZAD.TimeMgr.serverTime)));
    }

    void ShowDevils()
    {
        foreach (var (slot, devil) in devilItemDic.Zip(Devils.devilList)) slot.Show(devil);
        view.powerNum_txt.Text = JSUtil.NumToString(Player.Power, 1);
    }

    /// <summary>Offers to use the item that brings all attempts back.</summary>
    /// <param name="isJumpBattle">The chosen fight begins then.</param>
    internal static void OfferRefill(int question, int refusal, bool isJumpBattle) => Screens.OpenDialogFace(Text(question, Tokens), DialogType.No_Yes,
    [() =>
    {
        if (Tokens <= 0)
        {
            Say(refusal);
            return;
        }
        Devils.isJumpBattle = isJumpBattle;
        MsgChallengeDevil.Instance.ReqChallengeDevilResetTime();
    }]);

    static void OnRefilled()
    {
        MsgChallengeDevil.Instance.ReqChallengeDevil();
        if (Devils.isJumpBattle) MsgChallengeDevil.Instance.ReqChallengeStartBattle((uint)Devils.curChallengeBossID);
    }

    /// <summary>The answer to a challenge: 0 lets the fight begin.</summary>
    static void StartBattle(uint state, uint boss)
    {
        if (state != 0)
        {
            MsgChallengeDevil.Instance.ReqChallengeDevil();
            Say(HasChanged);
            return;
        }
        if (CfgMgr.Instance.GetBossCfg((int)boss) is not { } row) return;
        Devils.curChallengeBossID = (int)boss;
        ZORUR.LevelMgr.EnterCheckPoint((uint)row.CheckpointId);
    }

    public override void OnClose()
    {
        view.devil_panel.Depth = view.depth - 1;
        stripAt = view.bigBag.Transform.LocalPosition.X;
    }

    public override void OnDestroy() => ItemBase.ClearItemBase(devilItemDic);
}
