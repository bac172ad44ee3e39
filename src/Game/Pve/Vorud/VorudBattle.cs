namespace Bannerhall.Game;

sealed class VorudBattle() : BattleKind(FunctionType.CBT_vorud, FinishPanelType.Vorud)
{
    public override bool MayEnter(CheckPointUnit stage) =>
        Flow.IsOpening(stage, true) && Flow.CanEnterCP_bigCount(stage, 1, true) && Flow.CanEnterCP_action(stage, 1, true);

    public override bool MaySweep(CheckPointUnit stage, bool isFloat, bool isMany) => Flow.IsPassed(stage, isFloat);

    public override void SetUp(CombatFaceMdt screen) => screen.SetUpVorud();
    public override bool PaysWhatIsPickedUp => false;
    public override Action? Result(bool isWin) => isWin ? static () => Screens.OpenVorudFinishFace(isAsking: true) : null;

    public override PanelID ReturnsTo => PanelID.TaxuhanjingFace;
    public override void ComeBack() => Screens.OpenVorudFace();
}
