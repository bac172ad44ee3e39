namespace Bannerhall.Game;

partial class ZAD
{
    CSGameDataMgr csGameDataMgr;
    EffectMgr effectMgr;
    SoundMgr soundMgr;
    TeamSkillMgr teamSkillMgr;
    CameraShotMgr cameraShotMgr;
    GameQutilyCtr gameQutilyCtr;
    GlobalGOMgr globalGOMgr;

    public static CSGameDataMgr CSGameDataMgr => zad.csGameDataMgr;
    public static EffectMgr EffectMgr => zad.effectMgr;
    public static SoundMgr SoundMgr => zad.soundMgr;
    public static TeamSkillMgr TeamSkillMgr => zad.teamSkillMgr;
    public static CameraShotMgr CameraShotMgr => zad.cameraShotMgr;
    public static GameQutilyCtr GameQutilyCtr => zad.gameQutilyCtr;
    public static GlobalGOMgr GlobalGOMgr => zad.globalGOMgr;
}
