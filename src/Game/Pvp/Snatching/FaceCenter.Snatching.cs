namespace Bannerhall.Game;

partial class FaceCenter
{
    public RobFaceMdt? robFaceMdt;
    public void OpenRobFace() => Open(ref robFaceMdt);
    public void CloseRobFace() => Close(robFaceMdt);

    public RobOtherFaceMdt? robotherFaceMdt;

    /// <param name="chip">The chip that is wanted.</param>
    public void OpenRobOtherFace(int chip) => Open(ref robotherFaceMdt, mdt => mdt.SetData(chip));
    public void CloseRobOtherFace() => Close(robotherFaceMdt);

    public RobFinishFaceMdt? robfinishFaceMdt;

    /// <inheritdoc cref="RobFinishFaceMdt.SetData"/>
    public void OpenRobFinishFace(int times, List<int> chips, bool isGuide) => Open(ref robfinishFaceMdt, mdt => mdt.SetData(times, chips, isGuide));
    public void CloseRobFinishFace() => Close(robfinishFaceMdt);

    public RobResultFaceMdt? robResultFaceMdt;
    public void OpenRobResultFace(bool isWin, bool isAsking) => Open(ref robResultFaceMdt, mdt => mdt.SetData(isWin, isAsking));
    public void CloseRobResultFace() => Close(robResultFaceMdt);

    public RobLogFaceMdt? roblogFaceMdt;
    public void OpenRobLogFace() => Open(ref roblogFaceMdt);
    public void CloseRobLogFace() => Close(roblogFaceMdt);

    public RobNonWarFaceMdt? robnonWarFaceMdt;
    public void OpenRobNonWarFace() => Open(ref robnonWarFaceMdt);
    public void CloseRobNonWarFace() => Close(robnonWarFaceMdt);

    public RobBuyNonWarFaceMdt? robbuyNonWarFaceMdt;

    /// <param name="nonWar">1 for one hour, 2 for eight.</param>
    public void OpenRobBuyNonWarFace(int nonWar) => Open(ref robbuyNonWarFaceMdt, mdt => mdt.SetData(nonWar));
    public void CloseRobBuyNonWarFace() => Close(robbuyNonWarFaceMdt);

    public Combat_RobFaceMdt? combat_robFaceMdt;

    /// <summary>Two line-ups with their names and powers.</summary>
    public void OpenCombat_robFace(List<HeroUnit> heroes, string name, double power, string otherName, double otherPower) =>
        Open(ref combat_robFaceMdt, mdt => mdt.SetData(heroes, name, power, otherName, otherPower));
    public void CloseCombat_robFace() => Close(combat_robFaceMdt);
}
