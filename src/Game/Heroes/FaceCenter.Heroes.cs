namespace Bannerhall.Game;

partial class FaceCenter
{
    public HeroFaceMdt? heroFaceMdt;
    public void OpenHeroFace(HeroFaceMdt.FaceStateEnum mode) => Open(ref heroFaceMdt, mdt => mdt.SetData([mode]));
    public void CloseHeroFace() => Close(heroFaceMdt);

    /// <summary>The same screen, in whatever state it was left.</summary>
    public void OpenTeamSelectFace(int seletePage) => Open(ref heroFaceMdt, mdt => mdt.SetData([seletePage]));
    public void CloseTeamSelectFace() => Close(heroFaceMdt);

    public HeroInfoFaceMdt? heroInfoFaceMdt;
    public void OpenHeroInfoFace() => Open(ref heroInfoFaceMdt);
    public void CloseHeroInfoFace() => Close(heroInfoFaceMdt);

    public SkillInofFaceMdt? skillInfoMdt;

    /// <param name="awakened">What the skill becomes when it awakens, if the hero has that.</param>
    public void OpenSkillInfoFace(SkillData skill, SkillData? awakened)
    {
        var heroes = ZORUR.GameDataMgr.heroData;
        (heroes.CurLookSkillData, heroes.CurLook_Juexing_SkillData) = (skill, awakened);
        Open(ref skillInfoMdt);
    }

    public void CloseSkillInfoFace() => Close(skillInfoMdt);

    public HeroComposeFaceMdt? heroModelShowFace;
    public void OpenHeroComposeFace(uint heroId) => Open(ref heroModelShowFace, mdt => mdt.SetDate(heroId));
    public void CloseHeroComposeFace() => Close(heroModelShowFace);

    public HeroActiveFateMdt? heroActiveFateFace;

    /// <summary>Tells of bonds that have just become whole; nothing when there are none.</summary>
    /// <param name="type">Who asks: 0 a new hero, 20 a fate stone, 24 a draw.</param>
    public void OpenHeroActiveFateFace(IReadOnlyList<int>? fateIds, int id, int type)
    {
        if (fateIds is { Count: > 0 }) Open(ref heroActiveFateFace, mdt => mdt.SetDate([.. fateIds], id, type));
    }

    public void CloseHeroActiveFateFace() => Close(heroActiveFateFace);

    // Windows after a step of growth.
    public HeroJinhuaWindow? heroJinhuaFaceMdt;
    public void OpenHeroJinhuaFace(HeroJinhuaWindow.JinHuaWindowType type) => Open(ref heroJinhuaFaceMdt, mdt => mdt.SetData([type]));
    public void CloseHeroJihuaFace() => Close(heroJinhuaFaceMdt);

    public HeroShengxingWindow? heroShengxingFaceMdt;
    public void OpenHeroShengxingFace() => Open(ref heroShengxingFaceMdt);
    public void CloseHeroShengxingFace() => Close(heroShengxingFaceMdt);

    public HeroShengjiWindow? heroShengjiFaceMdt;
    public void OpenHeroShengjiFace() => Open(ref heroShengjiFaceMdt);
    public void CloseHeroShengjiFace() => Close(heroShengjiFaceMdt);

    public HeroWuhunshengjiWindow? heroWuhunFaceMdt;
    public void OpenHeroWuhunFace() => Open(ref heroWuhunFaceMdt);
    public void CloseHeroWuhunFace() => Close(heroWuhunFaceMdt);

    public HeroJuexingWindow? heroJuexingMdt;
    public void OpenHeroJuexingFace() => Open(ref heroJuexingMdt);
    public void CloseHeroJuexingFace() => Close(heroJuexingMdt);

    public HeroZhanhunWindow? heroZhanhunMdt;
    public void OpenHeroZhanhunFace(uint heroId, uint zhanhunId) => Open(ref heroZhanhunMdt, mdt => mdt.SetData(heroId, zhanhunId));
    public void CloseHeroZhanhunFace() => Close(heroZhanhunMdt);

    public HeroQuanzhenyingFaceMdt? heroQuanzhenyingMdt;
    public void OpenHeroQuanzhenyingFace() => Open(ref heroQuanzhenyingMdt);
    public void CloseHeroQuanzhenyingFace() => Close(heroQuanzhenyingMdt);

    public RewardsDrawFaceMdt? rewardsDrawFaceMdt;
    public void OpenRewardsDrawFace() => Open(ref rewardsDrawFaceMdt);
    public void CloseRewardsDrawFace() => Close(rewardsDrawFaceMdt);

    // The stars, ascension, and all about a hero who may not be here yet.
    public HeroStarTrainFaceMdt? heroStarTrainMdt;
    public void OpenHeroStarTrainFace(uint heroStarId) => Open(ref heroStarTrainMdt, mdt => mdt.SetData(heroStarId));
    public void CloseHeroStarTrainFace() => Close(heroStarTrainMdt);

    public HeroStarTrainAttFaceMdt? heroStarTrainAttMdt;
    public void OpenHeroStarTrainAttFace() => Open(ref heroStarTrainAttMdt);
    public void CloseHeroStarTrainAttFace() => Close(heroStarTrainAttMdt);

    public HeroStarArtificeFaceMdt? heroStarArtificeMdt;
    public void OpenHeroStarArtificeFace(HeroStarTrainUnit data) => Open(ref heroStarArtificeMdt, mdt => mdt.SetData(data));
    public void CloseHeroStarArtificeFace() => Close(heroStarArtificeMdt);

    public FeiShengFaceMdt? feiShengFaceMdt;
    public void OpenFeisheng() => Open(ref feiShengFaceMdt);
    public void CloseFeisheng() => Close(feiShengFaceMdt);

    public HeroChipInfoMdt? heroChipInfoMdt;

    /// <param name="datas">What to do when it closes, or nothing.</param>
    public void OpenHeroChipInfoFace(object?[]? datas) => Open(ref heroChipInfoMdt, mdt => mdt.SetData(datas));
    public void CloseHeroChipInfoFace() => Close(heroChipInfoMdt);
}
