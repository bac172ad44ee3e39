namespace Bannerhall.Game;

partial class FaceCenter
{
    public OpenServiceRankFaceMdt? openServiceRankMdt;
    public void OpenServiceRankFace(OpenServiceRankEnum kind) => Open(ref openServiceRankMdt, mdt => mdt.SetData([kind]));
    public void CloseServiceRankFace() => Close(openServiceRankMdt);

    public OpenServiceRankDetialFaceMdt? openServiceRankDetialMdt;
    public void OpenServiceRankDetialFace() => Open(ref openServiceRankDetialMdt);
    public void CloseServiceRankDetialFace() => Close(openServiceRankDetialMdt);

    public AllianceeRankFaceMdt? allianceRankMdt;
    public void OpenAllianceRankFace() => Open(ref allianceRankMdt);
    public void CloseAllianceRankFace() => Close(allianceRankMdt);

    public AllianceRankDetialMdt? allianceRankDerialMdt;
    public void OpenAllianceRankDetialFace() => Open(ref allianceRankDerialMdt);
    public void CloseAllianceRankDetialFace() => Close(allianceRankDerialMdt);

    public RechargeRankMdt? rechargeRankMdt;
    public void OpenRechargeRankFace(RechargeRankEnum kind) => Open(ref rechargeRankMdt, mdt => mdt.SetData([kind]));
    public void CloseRechargeRankFace() => Close(rechargeRankMdt);

    public JifenRankFaceMdt? jifenRankFaceMdt;

    /// <param name="isSingle">Only this server's players compete.</param>
    public void OpenJifenRankFaceMdt(bool isSingle) => Open(ref jifenRankFaceMdt, mdt => mdt.SetData([isSingle]));
    public void CloseJifenRankFaceMdt() => Close(jifenRankFaceMdt);

    public ZhanLiBiPinFaceMdt? zhanLiBiPinFaceMdt;
    public void OpenZhanLiBiPinFace() => Open(ref zhanLiBiPinFaceMdt);
    public void CloseZhanLiBiPinFace() => Close(zhanLiBiPinFaceMdt);

    public KingInvestmentFaceMdt? kingInvestmentFaceMdt;
    public void OpenKingInvestmentFace() => Open(ref kingInvestmentFaceMdt);
    public void CloseKingInvestmentFace() => Close(kingInvestmentFaceMdt);
}
