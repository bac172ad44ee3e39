namespace Bannerhall.Game;

partial class FaceCenter
{
    // Talks
    public PlotFixedDownFaceMdt? plotFixedDownFaceMdt;
    public void OpenPlotFace_fixed_down() => Open(ref plotFixedDownFaceMdt);
    public void ClosePlotFace_fixed_down() => Close(plotFixedDownFaceMdt);

    public PlotFixedDown2DFaceMdt? plotFixedDown2DFaceMdt;
    public void OpenPlotFace_fixed_down_2d() => Open(ref plotFixedDown2DFaceMdt);
    public void ClosePlotFace_fixed_down_2d() => Close(plotFixedDown2DFaceMdt);

    // The tutorial
    public GuideFaceMdt? guideFaceMdt;

    /// <summary>Shows the step that is on; the screen stays open between steps, with nothing to see.</summary>
    public void OpenGuideFace()
    {
        if (guideFaceMdt is { isOpen: true }) guideFaceMdt.Refresh();
        else Open(ref guideFaceMdt);
    }
    public void CloseGuideFace() => Close(guideFaceMdt);

    public GuideTanchuangUI? guideTanchuangMdt;
    public void OpenGuideTanchuangFace(int tipId) => Open(ref guideTanchuangMdt, mdt => mdt.SetData([tipId]));
    public void CloseGuideTanchuangFace() => Close(guideTanchuangMdt);

    public Guide3dFightFaceMdt? guide3dFightMdt;
    public void OpenGuide3dFightFace(CombatEntity unit, string marker) => Open(ref guide3dFightMdt, mdt => mdt.SetData(unit, marker));
    public void OpenGuide3dFightFace(Vector3 spot, string marker, bool isHaveGo) => Open(ref guide3dFightMdt, mdt => mdt.SetData(spot, marker, isHaveGo));
    public void CloseGuide3dFightFace() => Close(guide3dFightMdt);

    public GuideFightInteractiveMdt? guideFightInteractiveMdt;
    public void OpenGuideFightInteractiveFace(int state) => Open(ref guideFightInteractiveMdt, mdt => mdt.Show(state));
    public void CloseGuideFightInteractiveFace() => Close(guideFightInteractiveMdt);

    public GuideAddReinfFaceMdt? guideAddReinfMdt;
    public void OpenGuideAddReinfFace(int round) => Open(ref guideAddReinfMdt, mdt => mdt.SetData(GuideAddReinfFaceMdt.Friends, round, canFight: true));
    public void OpenGuideAddReinfFace(int round, bool canFight) => Open(ref guideAddReinfMdt, mdt => mdt.SetData(GuideAddReinfFaceMdt.Enemies, round, canFight));
    public void CloseGuideAddReinfFace() => Close(guideAddReinfMdt);

    // The opening battle
    public StartAniMdt? startAniMdt;

    /// <param name="mode">1 before the battle, 2 after it.</param>
    public void OpenStartAni(int mode) => Open(ref startAniMdt, mdt => mdt.type = mode);
    public void CloseStartAni() => Close(startAniMdt);

    // Help
    public GameHelperFaceMdt? gameHelperMdt;
    public void OpenGameHelperFace() => Open(ref gameHelperMdt);
    public void CloseGameHelperFace() => Close(gameHelperMdt);
}

partial class TruvelJsApi
{
    public void OpenStartAni(int mode) => ZORUR.FaceCenter.OpenStartAni(mode);
}

partial class ZAD
{
    StoryMgr storyMgr;
    public static StoryMgr StoryMgr => zad.storyMgr;
}
