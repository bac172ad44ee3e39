namespace Bannerhall.Game;

/// <summary>
/// Covers the screen while an answer is awaited. Its sign comes only when that takes long, and when it takes too long the
/// connection counts as lost.
/// </summary>
[Screen(PanelID.LoadingWhirlFace, Field = "loadingWhirlMdt")]
public sealed partial class LoadingWhirlFaceMdt : MediatorBase<LoadingWhirlUIPanel>, IZUpdate
{
    const double BeforeSign = 2;
    const int BehindAll = -800;

    double timer, recontionTime;
    bool isDelay;
    int timeOutValue;

    /// <summary>Seconds after which an unanswered request counts as lost.</summary>
    internal static int TimeOut => Setting(Config.spinner_timeout, 200);

    static double Now => RunningGame.Current.Clock.RealTime;

    /// <param name="atOnce">The sign shows without a delay.</param>
    public void SetData(bool atOnce) => isDelay = atOnce;

    public override void OnInit() => view.Sprite_sp.Object.Active = false;

    public override void OnOpen()
    {
        var place = view.mTransform!;
        place.LocalPosition = place.LocalPosition with { Z = BehindAll };
        UpdateWhileOpen(this);
        timeOutValue = TimeOut;
        timer = Now + (isDelay ? 0 : BeforeSign);
        recontionTime = Now + timeOutValue;
    }

    public void ZUpdate()
    {
        if (Now >= timer) view.Sprite_sp.Object.Active = true;
        if (Now < recontionTime || ZORUR.LoadingWhirlMgr.isClose) return;
        Client.instance.GiveUp();
        recontionTime = Now + timeOutValue;
    }

    public override void OnClose()
    {
        if (view.Sprite_sp.Alive() is { } sign) sign.Object.Active = false;
    }
}

[Template("UI/Net/LoadingWhirlFace")]
public partial class LoadingWhirlUIPanel : PanelBase;
