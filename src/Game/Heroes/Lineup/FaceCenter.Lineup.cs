namespace Bannerhall.Game;

partial class FaceCenter
{
    public TeamFaceMdt? teamFaceMdt;

    /// <param name="playerID">Whose line-up; 0 for the player's own.</param>
    /// <param name="isAreaLookSelf">1 to begin with the leader.</param>
    public void OpenTeamFace(uint playerID, uint isAreaLookSelf)
    {
        (ZORUR.GameDataMgr.teamData.playerID, ZORUR.GameDataMgr.teamData.isAreaLookSelf) = (playerID, isAreaLookSelf);
        Open(ref teamFaceMdt);
    }

    public void CloseTeamFace() => Close(teamFaceMdt);

    public TeamReinInfoFaceMdt? teamReinInfoFaceMdt;
    public void OpenTeamReinInfoFace(IReadOnlyList<int> teamList) => Open(ref teamReinInfoFaceMdt, mdt => mdt.SetData(teamList));
    public void CloseTeamReinInfoFace() => Close(teamReinInfoFaceMdt);

    public EmbattleFaceMdt? embattleFaceMdt;
    public void OpenEmbattleFace() => Open(ref embattleFaceMdt);
    public void CloseEmbattleFace() => Close(embattleFaceMdt);

    public EmbattleAttrInfoFaceMdt? embattleAttrInfoMdt;
    public void OpenEmbattleAttrInfoFace(object?[] datas) => Open(ref embattleAttrInfoMdt, mdt => mdt.SetData(datas));
    public void CloseEmbattleAttrInfoFace() => Close(embattleAttrInfoMdt);

    public AttributeInfoFaceMdt? attributeInfoMdt;
    public void OpenAttributeInfoFace(object?[] datas) => Open(ref attributeInfoMdt, mdt => mdt.SetData(datas));
    public void CloseAttributeInfoFace() => Close(attributeInfoMdt);
}
