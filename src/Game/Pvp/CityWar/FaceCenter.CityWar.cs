namespace Bannerhall.Game;

partial class FaceCenter
{
    /// <summary>The player hears why the war is closed to him.</summary>
    public void OpenCampFightMainFace()
    {
        if (ZORUR.GameDataMgr.campFightData.IsOpenTalk(isFloat: true)) Open(ref campFightMainMdt);
    }

    public void OpenCampFightingReadyFace(CFPlayerUnit enemy) => Open(ref campFightingReadyMdt, mdt => mdt.SetDate(enemy));
}
