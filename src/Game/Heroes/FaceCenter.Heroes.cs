namespace Bannerhall.Game;

partial class FaceCenter
{
    /// <summary>The list of heroes, in whatever state it was left.</summary>
    public void OpenTeamSelectFace(int seletePage) => Open(ref heroFaceMdt);
    public void CloseTeamSelectFace() => Close(heroFaceMdt);

    /// <param name="awakened">What the skill becomes when it awakens, if the hero has that.</param>
    public void OpenSkillInfoFace(SkillData skill, SkillData? awakened)
    {
        (Roster.CurLookSkillData, Roster.CurLook_Juexing_SkillData) = (skill, awakened);
        Open(ref skillInfoMdt);
    }

    public void OpenHeroComposeFace(uint heroId) => Open(ref heroModelShowFace, mdt => mdt.SetDate(heroId));

    /// <summary>Tells of bonds that have just become whole; nothing when there are none.</summary>
    /// <param name="type">Who asks: 0 a new hero, 20 a fate stone, 24 a draw.</param>
    public void OpenHeroActiveFateFace(IReadOnlyList<int>? fateIds, int id, int type)
    {
        if (fateIds is { Count: > 0 }) Open(ref heroActiveFateFace, mdt => mdt.SetDate([.. fateIds], id, type));
    }
}
