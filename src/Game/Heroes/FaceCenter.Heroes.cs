namespace Bannerhall.Game;

partial class FaceCenter
{
    public HeroFaceMdt? heroFaceMdt;
    public void OpenHeroFace(HeroFaceMdt.FaceStateEnum mode) => Open(ref heroFaceMdt, mdt => mdt.SetData([mode]));
    public void CloseHeroFace() => Close(heroFaceMdt);

    public HeroInfoFaceMdt? heroInfoFaceMdt;
    public void OpenHeroInfoFace() => Open(ref heroInfoFaceMdt);
    public void CloseHeroInfoFace() => Close(heroInfoFaceMdt);

    public SkillInofFaceMdt? skillInfoFaceMdt;

    /// <param name="awakened">What the skill becomes when it awakens, if the hero has that.</param>
    public void OpenSkillInfoFace(SkillData skill, SkillData? awakened)
    {
        var heroes = ZORUR.GameDataMgr.heroData;
        (heroes.CurLookSkillData, heroes.CurLook_Juexing_SkillData) = (skill, awakened);
        Open(ref skillInfoFaceMdt);
    }

    public void CloseSkillInfoFace() => Close(skillInfoFaceMdt);

    public HeroComposeFaceMdt? heroComposeFaceMdt;
    public void OpenHeroComposeFace(uint heroId) => Open(ref heroComposeFaceMdt, mdt => mdt.SetDate(heroId));
    public void CloseHeroComposeFace() => Close(heroComposeFaceMdt);

    public HeroActiveFateMdt? heroActiveFateMdt;

    /// <summary>Tells of bonds that have just become whole; nothing when there are none.</summary>
    /// <param name="type">Who asks: 0 a new hero, 20 a fate stone, 24 a draw.</param>
    public void OpenHeroActiveFateFace(IReadOnlyList<int>? fateIds, int id, int type)
    {
        if (fateIds is { Count: > 0 }) Open(ref heroActiveFateMdt, mdt => mdt.SetDate([.. fateIds], id, type));
    }

    public void CloseHeroActiveFateFace() => Close(heroActiveFateMdt);

    // Windows after a step of growth.
    public HeroJinhuaWindow? heroJinhuaWindow;
    public void OpenHeroJinhuaFace(HeroJinhuaWindow.JinHuaWindowType type) => Open(ref heroJinhuaWindow, mdt => mdt.SetData([type]));
    public void CloseHeroJihuaFace() => Close(heroJinhuaWindow);

    public HeroShengxingWindow? heroShengxingWindow;
    public void OpenHeroShengxingFace() => Open(ref heroShengxingWindow);
    public void CloseHeroShengxingFace() => Close(heroShengxingWindow);

    public HeroShengjiWindow? heroShengjiWindow;
    public void OpenHeroShengjiFace() => Open(ref heroShengjiWindow);
    public void CloseHeroShengjiFace() => Close(heroShengjiWindow);

    public HeroWuhunshengjiWindow? heroWuhunWindow;
    public void OpenHeroWuhunFace() => Open(ref heroWuhunWindow);
    public void CloseHeroWuhunFace() => Close(heroWuhunWindow);

    public HeroJuexingWindow? heroJuexingWindow;
    public void OpenHeroJuexingFace() => Open(ref heroJuexingWindow);
    public void CloseHeroJuexingFace() => Close(heroJuexingWindow);

    public HeroZhanhunWindow? heroZhanhunWindow;
    public void OpenHeroZhanhunFace(uint heroId, uint zhanhunId) => Open(ref heroZhanhunWindow, mdt => mdt.SetData(heroId, zhanhunId));
    public void CloseHeroZhanhunFace() => Close(heroZhanhunWindow);

    public HeroQuanzhenyingFaceMdt? heroQuanzhenyingFaceMdt;
    public void OpenHeroQuanzhenyingFace() => Open(ref heroQuanzhenyingFaceMdt);
    public void CloseHeroQuanzhenyingFace() => Close(heroQuanzhenyingFaceMdt);

    public RewardsDrawFaceMdt? rewardsDrawFaceMdt;
    public void OpenRewardsDrawFace() => Open(ref rewardsDrawFaceMdt);
    public void CloseRewardsDrawFace() => Close(rewardsDrawFaceMdt);
}
