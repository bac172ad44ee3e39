namespace Bannerhall.Game;

partial class FaceCenter
{
    /// <summary>Shows the step that is on; the screen stays open between steps, with nothing to see.</summary>
    public void OpenGuideFace()
    {
        if (guideFaceMdt is { isOpen: true }) guideFaceMdt.Refresh();
        else Open(ref guideFaceMdt);
    }

    public void OpenGuideFightInteractiveFace(int state) => Open(ref guideFightInteractiveMdt, mdt => mdt.Show(state));

    public void OpenGuideAddReinfFace(int round) => Open(ref guideAddReinfMdt, mdt => mdt.SetData(GuideAddReinfFaceMdt.Friends, round, canFight: true));
    public void OpenGuideAddReinfFace(int round, bool canFight) =>
        Open(ref guideAddReinfMdt, mdt => mdt.SetData(GuideAddReinfFaceMdt.Enemies, round, canFight));

    /// <param name="mode">1 before the battle, 2 after it.</param>
    public void OpenStartAni(int mode) => Open(ref startAniMdt, mdt => mdt.type = mode);
}

partial class TruvelJsApi
{
    public void OpenStartAni(int mode) => Screens.OpenStartAni(mode);
}

partial class ZAD
{
    StoryMgr storyMgr;
    public static StoryMgr StoryMgr => zad.storyMgr;
}
