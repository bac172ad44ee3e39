using System.Collections.Concurrent;

namespace Bannerhall.Game.Tests;

/// <summary>What the rage skills of the sample world promise, fought out in real stages.</summary>
public class RageSkillTests
{
    const int Arena = 4001, Road = 1018, Level = 40, Lives = 12;
    static readonly int[] comrades = [3011, 2012, 1009], rivals = [1008, 4007, 1007, 2007];

    /// <summary>Who rewards a line-up has it: three of his country or element, or one of each element.</summary>
    static readonly Dictionary<int, int[]> lineups = new()
    {
        [1001] = [1008, 3011, 1009], [2005] = [2004, 2009, 1009], [3002] = [3004, 3011, 1009], [4006] = [4010, 4007, 1009], [2010] = [1004, 3004, 4009],
    };

    /// <summary>Everybody finds a moment to cast, comes near enough, and is seen to do it; what he brings with some chance comes sooner or later.</summary>
    [Fact]
    public void Every_hero_casts_his_rage_skill_and_it_shows()
    {
        ConcurrentBag<string> faults = [];
        Parallel.ForEach(TestTables.Set.Rows<JSCHerosCfg>().Where(static h => h.unadd != 0 && h.id % 1000 < 100).ToList(), SideBySide.Bounds, hero =>
        {
            var skill = TestTables.Set.Rows<JSCSkillCfg>().First(s => s.id == Util.GetArticle_Int(hero.skills)[0]);
            HashSet<string> missing = [$"cast {skill.id}", .. Effects(skill).Select(static id => $"effect {id}"),
                .. Util.GetArticle_Int(skill.buffid).Select(static id => $"buff {id}")];
            for (var seed = 1; seed <= 8 && missing.Count > 0; seed++) Fight(hero.id, skill, seed, missing, faults);
            foreach (var fault in missing) faults.Add($"{hero.name}, {skill.name}: never {fault}");
        });
        Assert.Empty(faults);
    }

    static IEnumerable<int> Effects(JSCSkillCfg skill) => Util.GetArticle_Int(skill.effect_skill).Append(skill.effect_kick).Where(static id => id != 0);

    static void Fight(int hero, JSCSkillCfg skill, int seed, HashSet<string> missing, ConcurrentBag<string> faults)
    {
        using var battle = new RoadBattle(Arena, Level, [hero, .. lineups.GetValueOrDefault(hero, comrades)], seed, rivals, lives: Lives, prepare: _ =>
        {
            var figures = UnitTemplates.Source;
            UnitTemplates.Source = path =>
            {
                foreach (var id in Effects(skill))
                    if (CSDatacfgManager.Instance.GeteffectCfg(id)!.Template == path) missing.Remove($"effect {id}");
                return figures(path);
            };
        });
        ZEventCenter.AddEventListener(FightCtrl.SkillBegun, (who, skill) => missing.Remove(who == hero ? $"cast {skill}" : ""));
        battle.Manager.Object.Add<Watch>().Look = () =>
        {
            foreach (var unit in HeroMgr.instance.GetAllHeros().Concat<CombatEntity>(NpcMgr.instance.GetHeroNpcList()))
                missing.RemoveWhere(what => what.StartsWith("buff ", StringComparison.Ordinal) && unit is { isDeath: false, buffCtrl: { } held }
                    && held.IsHaveBuff(int.Parse(what[5..])));
        };
        battle.Fight();
        if (battle.Errors is not "" and var errors) faults.Add(errors);
    }

    /// <summary>Screens of duels have no portraits to tap: whoever is ready casts by himself.</summary>
    [Fact]
    public void Both_sides_cast_wherever_line_ups_meet()
    {
        // The line-ups of the arena between servers come from elsewhere.
        var rules = TestTables.Set.Rows<JSCCheckpointCfg>().Where(static stage => (PanelType)stage.panelType is PanelType.PT_pvp or PanelType.PT_rob)
            .DistinctBy(static stage => stage.passType).ToList();
        Assert.All(rules, static stage =>
        {
            HashSet<bool> casting = [];
            using var battle = new RoadBattle(stage.id, Level, rivals, rivals: [3004, 3011, 2012, 1009], lives: Lives,
                prepare: static inputs => inputs.fightforData.isRealMan = true) { Casts = false };
            ZEventCenter.AddEventListener(FightCtrl.SkillBegun, (who, skill) =>
            {
                if (ZAD.CfgDataMgr.GetskillCfg(skill) is { type: (int)SKILL_TYPE.ST_NUQI }) casting.Add(rivals.Contains(who));
            });
            battle.Fight();
            Assert.Equal(2, casting.Count);
        });
    }

    /// <summary>In the hall of fame: a master's three books by themselves, the player's when he taps them.</summary>
    [Fact]
    public void Each_book_of_the_hall_is_cast_once()
    {
        const int hall = 4701, apart = 5;      // as the server chooses a master's books
        JSCHallofFameItemsCfg[] books = [.. TestTables.Set.Rows<JSCHallofFameItemsCfg>().OrderBy(static book => book.id)];
        ConcurrentBag<string> faults = [];
        Parallel.For(0, books.Length, SideBySide.Bounds, first =>
        {
            JSCHallofFameItemsCfg[] his = [.. Enumerable.Range(0, 3).Select(i => books[(first + i * apart) % books.Length])];
            var own = books[first].skill_id_hero;
            using var battle = new RoadBattle(hall, Level, [1001, .. comrades], rivals: rivals, lives: Lives, prepare: inputs =>
            {
                inputs.playerData.devilSkillData = new() { skills = $"{own}", skillLvs = "1" };
                inputs.playerData.currentOtherPlayer!.devilSkillData = new()
                {
                    skills = string.Join(',', his.Select(static book => book.skill_id_monster)), skillLvs = "1,1,1",
                    ais = string.Join(',', his.Select(static book => book.AiCondition)), atkPower = 1, hp = 1, PD = 1, MD = 1,
                };
            });
            List<int> cast = [];
            ZEventCenter.AddEventListener(FightCtrl.SkillBegun, (who, skill) =>
            {
                if (who == HeroMgr.GADHEROID) cast.Add(skill);
            });
            ZEventCenter.AddEventListener(GameMgr.BATTLE_START, () => HeroMgr.GADSKILL.Raise(own));
            battle.Fight();
            if (!cast.Order().SequenceEqual(his.Select(static book => book.skill_id_monster).Append(own).Order()))
                faults.Add($"{books[first].name}: {string.Join(' ', cast)}");
        });
        Assert.Empty(faults);
    }

    public static TheoryData<int> Breakers => [.. TestTables.Set.Rows<JSCSkillCfg>().Where(static s => s.break_or_not == 1).Select(static s => s.id)];

    /// <summary>While an enemy casts, a portrait says who could break that off. His buffs do it each time, however little harm the blow does.</summary>
    [Theory]
    [MemberData(nameof(Breakers))]
    public void Who_is_said_to_break_casts_does(int skill)
    {
        const int Cast = 90;
        var row = TestTables.Set.Rows<JSCSkillCfg>().First(s => s.id == skill);
        using var duel = new Duel();
        foreach (var buff in TestTables.Set.Rows<JSCBuffCfg>())
            BattleTables.Add<buffCfg>(buff.id, new { buff.lasttime, buff.anti_type, buff.anti_repeat, buff.main_type, buff.self_replace, buff.break_skill });
        var (hero, enemy) = (duel.Hero, duel.Monster);
        Duel.Place(hero, 50, 50);
        Duel.Place(enemy, 50, 51.5f);
        (hero.atkTarget, enemy.curSuperArmor) = (enemy, float.MaxValue);
        Duel.Teach(enemy, Cast, new { activetime = 3f, actiontime = "3" });
        Duel.Teach(hero, skill, new
        {
            row.target, row.region_type, row.region_radius, row.region_angle, row.region_length, row.region_width, row.if_target, row.distance, row.isshoot,
            row.shootspeed, row.activetime, row.buffid, row.buffprob, row.buffevent, row.bufftarget,
        });
        Assert.Equal(EFightRst.EFIGHT_OK, enemy.fightCtrl!.UseSkillByID(Cast));
        duel.Run(0.2);
        Assert.Equal((EFightRst.EFIGHT_OK, true), (hero.fightCtrl!.UseSkillByID(skill), enemy.fightCtrl.isUsingSkill));
        duel.Run(1.3);
        Assert.False(enemy.fightCtrl.isUsingSkill);
    }

    /// <summary>What a skill's buff brings later, when its moment comes.</summary>
    [Theory]
    [InlineData(1006, 2250)]      // a critical blow
    [InlineData(1008, 2248)]      // little health left
    [InlineData(2012, 2253)]      // the first weakening
    [InlineData(4008, 2255)]      // blows while enemies burn
    public void What_a_buff_waits_for_happens(int hero, int buff)
    {
        var isSeen = false;
        for (var seed = 1; seed <= 12 && !isSeen; seed++)
        {
            using var battle = new RoadBattle(Arena, Level, [hero, .. comrades], seed, [2008, 4007, 3006, 4001], lives: Lives);
            battle.Manager.Object.Add<Watch>().Look = () => isSeen |= HeroMgr.instance.GetAllHeros().Concat<CombatEntity>(NpcMgr.instance.GetHeroNpcList())
                .Any(unit => unit is { isDeath: false, buffCtrl: { } held } && held.IsHaveBuff(buff));
            battle.Fight();
        }
        Assert.True(isSeen);
    }

    [Theory]
    [InlineData(false, UnitCamp.FRIEND)]
    [InlineData(true, UnitCamp.HOSTIL)]
    public void Whom_a_hero_calls_fights_on_his_side(bool isRival, UnitCamp side)
    {
        const int Caller = 1011, Wolf = 5461;
        int[] his = [Caller, 3004, 2004, 1003];      // they hold out until she casts
        using var battle = new RoadBattle(Arena, Level, isRival ? rivals : his, rivals: isRival ? his : rivals);
        Dictionary<int, (UnitCamp Side, float Damage, float Age)> wolves = [];
        battle.Manager.Object.Add<Watch>().Look = () =>
        {
            foreach (var unit in NpcMgr.instance.GetFriendsList().Concat(NpcMgr.instance.GetAllMonsters()))
                if (unit.id == Wolf) wolves[unit.InstanceId] = (unit.unitCamp, unit.totalDamage, unit.starAttackTime);
        };
        battle.Fight();
        Assert.Equal("", battle.Errors);
        Assert.NotEmpty(wolves);
        Assert.All(wolves.Values, wolf => Assert.True(wolf.Side == side && wolf.Age < 13));
        Assert.Contains(wolves.Values, static wolf => wolf.Damage > 0);
    }

    /// <summary>The blow at the end may be the skill that has just been cast: it must not wait for a cooldown.</summary>
    [Fact]
    public void Combination_skills_strike_as_often_as_they_are_asked_to() =>
        Assert.All(TestTables.Set.Rows<JSCSuperskillCfg>().SelectMany(static s => Util.GetArticle_Int($"{s.skillid},{s.endskillid},{s.captainendskillid}")),
            static id => Assert.Equal(0, TestTables.Set.Rows<JSCSkillCfg>().First(skill => skill.id == id).cdtime));

    [Fact]
    public void Talents_of_the_advance_add_up() =>
        Assert.Equal(0.15f, Most(1001, steps: 3, static hero => hero.ActiveSkillDamageAddPer), 3);

    [Fact]
    public void Talents_of_who_heals_raise_what_he_heals()
    {
        Assert.Equal(1.25f, Healed(5) / Healed(0), 2);

        static float Healed(int steps) => Most(1003, steps, static hero => FightFormula.Cure(hero, hero, hero.fightCtrl!.GetSkill(10031)!));
    }

    /// <summary>The most that something about a hero comes to in a fight that he fights alone.</summary>
    static float Most(int id, int steps, Func<Hero, float> look)
    {
        using var battle = new RoadBattle(Road, Level, [id], prepare: inputs =>
        {
            var hero = inputs.heroData.GetHeroUnit((uint)id)!;
            hero.skillList = [.. hero.skillList,
                .. Enumerable.Range(1, steps).Select(step => new CSSkillData((uint)CfgMgr.Instance.GetHeroAdvanceCfg(id * 1000 + step)!.unlock_inborn, 1, 1, -1))];
        });
        var most = 0f;
        battle.Manager.Object.Add<Watch>().Look = () => most = HeroMgr.instance.GetHeroByID(id) is { } hero ? MathF.Max(most, look(hero)) : most;
        battle.Fight();
        return most;
    }

    sealed class Watch : Component
    {
        public Action? Look;
        protected override void Update() => Look?.Invoke();
    }
}
