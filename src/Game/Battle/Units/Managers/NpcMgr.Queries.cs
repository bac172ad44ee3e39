namespace Bannerhall.Game;

/// <summary>Finds units of the other sides. Of equals the one that came first; the lists are read only.</summary>
public sealed partial class NpcMgr
{
    const int SameForBonus = 3, HeroNpcsForAllElements = 4;

    public int _BossConsumeHp, _ShiliBossConsumeHp;

    CombatEntity? BossUnit => monsterList.Find(static m => m.IsAnyBoss);

    /// <summary>Share of its health that the boss has lost; all of it when it is gone.</summary>
    public float BossConsumeHpPer => BossUnit is { } unit ? (unit.maxHp - unit.hp) / unit.maxHp : 1;

    /// <summary>Share of its health that the boss has left.</summary>
    public float CurBossCOnsumeHpPer => BossUnit is { } unit ? unit.hp / unit.maxHp : 0;

    public int BossConsumeHp => Taken(ZAD.CSGameDataMgr.bossData.CurBossUnit);
    public int ShiliBossConsumeHp => Taken(ZAD.CSGameDataMgr.shiliBossData.CurShiliBossUnit);
    public bool bossIsKilled => _BossConsumeHp >= ZAD.CSGameDataMgr.bossData.CurBossUnit?.hp;
    public bool shiliBossIsKilled => _ShiliBossConsumeHp >= ZAD.CSGameDataMgr.shiliBossData.CurShiliBossUnit?.hp;

    int Taken(CSBossUnit? before) => before == null ? 0 : (int)Math.Max(0, before.hp - (double)(BossUnit?.hp ?? 0));

    static bool IsShot => ZAD.CameraShotMgr.isCameraShotRunning;

    public List<CombatEntity> GetAllMonsters() => IsShot ? GetCameraShotMonsters() : monsterList;
    public List<CombatEntity> GetMonsters() => monsterList;
    public List<CombatEntity> GetAllFriendNpc() => IsShot ? GetCameraShotFriends() : friendsList;
    public List<CombatEntity> GetFriendsList() => friendsList;
    public List<CombatEntity> GetAllNeutral() => neutralList;
    public Biaoche? GetBiaoche() => biaoche;

    public List<CombatEntity> GetCurRoundMonster() => curNpcList;
    public List<CombatEntity> GetCurRoundOther() => curOtherlist;
    public List<CombatEntity> GetCurRoundGuide() => curGuideList;
    public List<CombatEntity> GetCurUnFinishNpc() => curUnFinishList;
    public List<CombatEntity> GetPathNpc() => curNpcList.FindAll(static u => u.unitType is not (UnitType.Portal or UnitType.BarrierGate));

    public CombatEntity? GetNpc(int id) =>
        With(monsterList, id) ?? With(friendsList, id) ?? With(neutralList, id) ?? With(aniShowNpcList, id);

    static CombatEntity? With(List<CombatEntity> units, int id)
    {
        foreach (var unit in units)
            if (unit.id == id) return unit;
        return null;
    }

    public List<CombatEntity> GetHeroNpcList() => curNpcList.FindAll(static u => u.unitType == UnitType.HeroNPC);
    public int GetHeroIntelligenceNum(int value) => GetHeroNpcList().Count(h => h.IntelligenceTip == value);
    public bool IsThreeElement(int element) => GetHeroNpcList().Count(h => (int)h.element == element) >= SameForBonus;
    public bool IsThreeCountry(int country) => GetHeroNpcList().Count(h => h.country == country) >= SameForBonus;

    public bool IsAllElement()
    {
        var heroes = GetHeroNpcList();
        if (heroes.Count != HeroNpcsForAllElements) return false;
        for (var element = HERO_ELEMENT.HE_WIND; element <= HERO_ELEMENT.HE_FIRE; element++)
            if (!heroes.Exists(h => h.element == element)) return false;
        return true;
    }

    // For the AI rules.
    static List<CombatEntity> Hostile => instance.GetAllMonsters();

    public CombatEntity? GetHurtMaxNpc() => Hostile.MaxBy(static m => m.totalDamage);
    public CombatEntity? GetHPMinNpc() => Hostile.MinBy(static m => m.PerHP);
    public CombatEntity? GetNearestNpc(CombatEntity unit) => Hostile.MinBy(m => Vector3.Distance(m.position, unit.position));
    public CombatEntity? GetCureNpc() => Hostile.Find(static m => m.heromajor == HERO_TYPE.HT_AUXILIARY);
    public CombatEntity? GetHostilNpcById(int id) => With(Hostile, id);
    public CombatEntity? GetRemoteNpc() => Hostile.Skip(1).FirstOrDefault(static m => m.atkType == 1);
    public CombatEntity? GetSexNpc(int sex) => Hostile.Skip(1).FirstOrDefault(m => (int)m.sexType == sex);

    public CombatEntity? GetNeutralNpcById(int id)
    {
        var friends = gameMgr.GetAllFriendsEntity();
        return id == 0 ? friends.FirstOrDefault() : With(friends, id);
    }

    public void LeaveBattle() => monsterList.ForEach(static m => m.canAttack = false);
    public void ClearFriendNpcEff() => friendsList.ForEach(static f => ZAD.EffectMgr.SetViewEffect(f.InstanceId, false));
}
