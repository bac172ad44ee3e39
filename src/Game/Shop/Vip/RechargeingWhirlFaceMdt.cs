namespace Bannerhall.Game;

/// <summary>Covers the screen while a payment or a page is awaited.</summary>
[Screen(PanelID.RechargeingWhirlFace, "RechargeingWhirl", Field = "rechargeingWhirlMdt")]
public sealed partial class RechargeingWhirlFaceMdt : MediatorBase<LoadingWhirlUIPanel>, IZUpdate
{
    const int TookTooLong = 30024;
    const float BeforeSign = 2;
    const int BehindAll = -800;

    float timer, recontionTime;
    readonly int timeOutValue = 120;

    static float Now => (float)RunningGame.Current.Clock.RealTime;

    public override void OnInit() => view.Sprite_sp.Object.Active = false;

    public override void OnOpen()
    {
        var place = view.mTransform!;
        place.LocalPosition = place.LocalPosition with { Z = BehindAll };
        UpdateWhileOpen(this);
        (timer, recontionTime) = (Now + BeforeSign, Now + timeOutValue);
    }

    public void ZUpdate()
    {
        if (Now >= timer) view.Sprite_sp.Object.Active = true;
        if (recontionTime <= 0 || Now < recontionTime) return;
        recontionTime = 0;
        Screens.CloseRechargeingWhirl();
        Screens.OpenDialogFace(Text(TookTooLong), DialogType.Middle_Sure);
    }

    public override void OnClose()
    {
        if (view.Sprite_sp.Alive() is { } sign) sign.Object.Active = false;
    }
}

partial class FaceCenter
{
    /// <param name="cardID">Not used.</param>
    public void OpenRechargeingWhirl(uint cardID) => Open(ref rechargeingWhirlMdt);
}
