namespace Bannerhall.Game;

partial class FaceCenter
{
    /// <param name="place">Where the stone is, or would go: from 1 to 15, 0 for nowhere.</param>
    public void OpenMingGeShuXinFace(RuneUnit stone, RuneAction first, RuneAction second, int place) =>
        Open(ref mingGeShuXinFaceMdt, mdt => mdt.SetData(stone, first, second, place));

    /// <summary>Shows a stone that nobody owns.</summary>
    public void OpenMingGeShuXinFace(uint item) =>
        Open(ref mingGeShuXinFaceMdt, mdt => mdt.SetData(new RuneUnit { itemID = item, level = 1 }, RuneAction.None, RuneAction.None, 0));
}
