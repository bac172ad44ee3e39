using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>What a player pays for a passive skill is there in his hero's attributes.</summary>
public sealed class SkillLessonTests : FeatureJourney
{
    const uint Tamer = 1010, Valour = 9001;

    [Fact]
    public void A_lesson_raises_the_attribute_that_its_skill_names()
    {
        SignIn(player =>
        {
            player.Heroes[Tamer] = new OwnedHero { Id = Tamer, Level = 60, Stars = 3, Skills = { [Valour] = 40 } };
            player.Lineup = [(int)Tamer, 0, 0, 0];
            player.Wealth = new() { [ItemData.COPPERID] = 1_000_000, [ItemData.SKILLPOINT] = 20 };
        });
        Until(() => Roster.IsHaveHero(Tamer) && Hero(Tamer).attack > 0);
        var before = Hero(Tamer).attack;
        for (var level = 41u; level <= 50; level++)
        {
            Rest(0.3);
            MsgHero.Instance.ReqLearnSkill(Tamer, Valour);
            Until(() => Hero(Tamer).GetSkillInfo(Valour)!.level == level);
        }
        // 0.3 % a level, on top of the 12 % that he had.
        Until(() => Hero(Tamer).attack > before);
        Assert.Equal(before * 1.15 / 1.12, Hero(Tamer).attack, 2.0);
    }

    [Fact]
    public void A_skill_that_awakens_keeps_what_its_hero_has_learnt()
    {
        const uint Best = 2001, Rage = 20011, Awakened = 20012;
        SignIn(player =>
        {
            player.Heroes[Best] = new OwnedHero { Id = Best, Level = 60, Stars = 5, Skills = { [Rage] = 40 } };
            player.Bag[(uint)World.Tables.Find<JSCHeroStarCfg>((int)Best)!.piece] = 1000;
            player.Wealth = new() { [ItemData.COPPERID] = 1_000_000, [ItemData.SKILLPOINT] = 20 };
        });
        Until(() => Roster.IsHaveHero(Best));
        MsgHero.Instance.ReqHeroJinhuaShengxing(Best);
        Until(() => Hero(Best).GetSkillInfo(Awakened)!.state == 1);
        Assert.Equal(40u, Hero(Best).GetSkillInfo(Awakened)!.level);
        MsgHero.Instance.ReqLearnSkill(Best, Awakened);
        Until(() => Hero(Best).GetSkillInfo(Awakened)!.level == 41);
    }
}
