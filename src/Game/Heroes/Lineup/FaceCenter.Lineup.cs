namespace Bannerhall.Game;

partial class FaceCenter
{
    /// <param name="playerID">Whose line-up; 0 for the player's own.</param>
    /// <param name="isAreaLookSelf">1 to begin with the leader.</param>
    public void OpenTeamFace(uint playerID, uint isAreaLookSelf)
    {
        (ZORUR.GameDataMgr.teamData.playerID, ZORUR.GameDataMgr.teamData.isAreaLookSelf) = (playerID, isAreaLookSelf);
        Open(ref teamFaceMdt);
    }
}
