namespace Bannerhall.Game;

partial class FaceCenter
{
    public CampFightMainFaceMdt? campFightMainMdt;

    /// <summary>The player hears why the war is closed to him.</summary>
    public void OpenCampFightMainFace()
    {
        if (ZORUR.GameDataMgr.campFightData.IsOpenTalk(isFloat: true)) Open(ref campFightMainMdt);
    }
    public void CloseCampFightMainFace() => Close(campFightMainMdt);

    public CampFightSignCityFaceMdt? campFightSignCityMdt;
    public void OpenCampFightSignCityFace() => Open(ref campFightSignCityMdt);
    public void CloseCampFightSignCityFace() => Close(campFightSignCityMdt);

    public CampFightJoinCityFaceMdt? campFightJoinCityMdt;
    public void OpenCampFightJoinCityFace(CITY_ID city) => Open(ref campFightJoinCityMdt, mdt => mdt.SetData(city));
    public void CloseCampFightJoinCityFace() => Close(campFightJoinCityMdt);

    public CampFightCityInfoFaceMdt? campFightCityInfoMdt;
    public void OpenCampFightCityInfoFace(CITY_ID city, List<CampFightTeamData> teams) => Open(ref campFightCityInfoMdt, mdt => mdt.SetData(city, teams));
    public void CloseCampFightCityInfoFace() => Close(campFightCityInfoMdt);

    public CampFightAddAttributeFaceMdt? campFightAddAttributeMdt;
    public void OpenCampFightAddAttributeFace(CF_ADD_ATTRIBUTE_TYPE type) => Open(ref campFightAddAttributeMdt, mdt => mdt.SetData(type));
    public void CloseCampFightAddAttributeFace() => Close(campFightAddAttributeMdt);

    public CampFightFinishFaceMdt? campFightFinishMdt;

    /// <param name="isAsking">The server has not heard of the battle's end yet.</param>
    public void OpenCampFightFinishFace(bool isAsking) => Open(ref campFightFinishMdt, mdt => mdt.SetData(isAsking));
    public void CloseCampFightFinishFace() => Close(campFightFinishMdt);

    public CampFightingReadyFaceMdt? campFightingReadyMdt;
    public void OpenCampFightingReadyFace(CFPlayerUnit enemy) => Open(ref campFightingReadyMdt, mdt => mdt.SetDate(enemy));
    public void CloseCampFightingReadyFace() => Close(campFightingReadyMdt);

    public CampFightSeleteTeamFaceMdt? campFightSeleteTeamMdt;
    public void OpenCampFightSeleteTeamFace(CITY_ID city) => Open(ref campFightSeleteTeamMdt, mdt => mdt.SetData(city));
    public void CloseCampFightSeleteTeamFace() => Close(campFightSeleteTeamMdt);

    public CampFightLookTeamFaceMdt? campFightLookTeamMdt;
    public void OpenCampFightLookTeamFace(List<CampFightTeamData> teams) => Open(ref campFightLookTeamMdt, mdt => mdt.SetData(teams));
    public void CloseCampFightLookTeamFace() => Close(campFightLookTeamMdt);

    public CampFightTeamInfoFaceMdt? campFightTeamInfoMdt;
    public void OpenCampFightTeamInfoFace(List<CFPlayerUnit> members) => Open(ref campFightTeamInfoMdt, mdt => mdt.SetData(members));
    public void CloseCampFightTeamInfoFace() => Close(campFightTeamInfoMdt);

    public CampFightMyFightFaceMdt? campFightMyFightMdt;
    public void OpenCampFightMyFightFace() => Open(ref campFightMyFightMdt);
    public void CloseCampFightMyFightFace() => Close(campFightMyFightMdt);

    public CampFightRankingFaceMdt? campFightRankingMdt;
    public void OpenCampFightRankingFace() => Open(ref campFightRankingMdt);
    public void CloseCampFightRankingFace() => Close(campFightRankingMdt);

    public CampFightRewardsFaceMdt? campFightRewardsMdt;
    public void OpenCampFightRewardsFace() => Open(ref campFightRewardsMdt);
    public void CloseCampFightRewardsFace() => Close(campFightRewardsMdt);
}
