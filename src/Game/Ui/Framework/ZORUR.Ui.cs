namespace Bannerhall.Game;

partial class ZORUR
{
    UIMgr uiMgr;
    FaceCenter faceCenter;

    public static UIMgr UIMgr => zad.uiMgr;
    public static FaceCenter FaceCenter => zad.faceCenter;
}
