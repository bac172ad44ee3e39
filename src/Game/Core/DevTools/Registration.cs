namespace Bannerhall.Game;

partial class ZAD
{
    CaptureScreenshotMgr captureScreenshotMgr;
    public static CaptureScreenshotMgr CaptureScreenshotMgr => zad.captureScreenshotMgr;
}

partial class ZORUR
{
    MiscMgr miscMgr;
    public static MiscMgr MiscMgr => zad.miscMgr;
}
