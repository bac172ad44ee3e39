using System.Globalization;

namespace Bannerhall.Game;

partial class StoryMgr
{
    /// <summary>
    /// What a step of the opening battle does, with its parameters. "unit" are the first two: its id, and whether it is one of the
    /// squad's heroes.
    /// </summary>
    public enum FunType
    {
        guide = 1,                  // 1 the lesson's group; waits until it is done
        moveCamera,                 // unit, 3 whether the camera follows the squad again afterwards, 4 seconds; waits
        playAction,                 // unit, 3 the clip, 4 seconds
        wait,                       // 1 seconds
        userSkill,                  // unit, 3 the skill
        playPlot,                   // 1 the talk, 2 whether the battle stands still; waits
        scale,                      // unit, 3 from, 4 to, 5 seconds
        addMonster,                 // unit, who calls; 3 the monster, 4 a buff for it
        timeScale,                  // 1 how fast time goes
        addBuff,                    // unit, 3 the buff
        addRage,                    // unit, 3 how much
        trigger,                    // unit, 3 the effect with which it appears
        reduceHP,                   // unit, 3 down to this share of its health
        changeCamTar,               // unit, 3 as in moveCamera, 4 seconds, 5 the part that is looked at
        pause,                      // 1 whether everybody stands idle
        addSkill,                   // unit, 3 the skill
        LockView,                   // unit, 3 the angle of view, 4 the distance, 5 the part that is looked at, 6 the turn as "x_y"
        UnLockView,
        rotate,                     // unit, 3 degrees
        screenShake,                // 1 times a second, 2 seconds
        addTeamSkillRage,           // 1 how much
        setPos,                     // unit, 3 degrees, 4 to 6 the place
        isLockNpc,                  // 1 whether the enemies stand still
        isCloseFightCtrlUpdate,     // 1 whether there is peace
        lock3DTouch,                // 1 whether taps on the battleground do nothing
        isPauseAllEff,              // 1 whether effects stand still
        showAutoPathBtn,
        behaviorTrigger,            // unit, 3 what it waits for: 1 its wave wakes, 2 it dies, 3 its health falls to 4 per cent
    }

    /// <summary>One step. Where it is about a unit, that is told by the first two parameters: its id, and whether it is one of the squad's heroes.</summary>
    public sealed class StoryVO(demoStoryCfg row)
    {
        readonly string[] parameters = [row.param1, row.param2, row.param3, row.param4, row.param5, row.param6];

        public readonly int id = row.id;
        public readonly FunType funType = (FunType)row.funType;

        public int tempID => Int(1);
        public bool isHero => Is(2);

        /// <summary>The battle stands still while the talk goes on.</summary>
        public bool isPauseFB => funType == FunType.playPlot && Is(2);

        public string Text(int number) => parameters[number - 1];
        public int Int(int number) => int.TryParse(Text(number), CultureInfo.InvariantCulture, out var value) ? value : 0;
        public float Float(int number) => Number(Text(number));
        public bool Is(int number) => Int(number) > 0;

        /// <summary>Two numbers that an underscore joins.</summary>
        public (float First, float Second) Pair(int number) =>
            Text(number).Split('_') is [var first, var second, ..] ? (Number(first), Number(second)) : default;

        static float Number(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : 0;
    }
}
