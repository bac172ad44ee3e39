namespace Bannerhall.Game;

partial class FaceCenter
{
    public MingGeFaceMdt? mingGeFaceMdt;
    public void OpenMingGeFace() => Open(ref mingGeFaceMdt);
    public void CloseMingGeFace() => Close(mingGeFaceMdt);

    public MingGeShuXinFaceMdt? mingGeShuXinFaceMdt;

    /// <param name="place">Where the stone is, or would go: from 1 to 15, 0 for nowhere.</param>
    public void OpenMingGeShuXinFace(RuneUnit stone, RuneAction first, RuneAction second, int place) => Open(ref mingGeShuXinFaceMdt, mdt => mdt.SetData(stone, first, second, place));

    /// <summary>Shows a stone that nobody owns.</summary>
    public void OpenMingGeShuXinFace(uint item) =>
        Open(ref mingGeShuXinFaceMdt, mdt => mdt.SetData(new RuneUnit { itemID = item, level = 1 }, RuneAction.None, RuneAction.None, 0));

    public void CloseMingGeShuXinFace() => Close(mingGeShuXinFaceMdt);

    public YiJieFengJieFaceMdt? yiJieFengJieFaceMdt;
    public void OpenYiJieFengJie() => Open(ref yiJieFengJieFaceMdt);
    public void CloseYiJieFengJie() => Close(yiJieFengJieFaceMdt);
}
