using System.Globalization;

namespace Bannerhall.Game;

partial class StoryMgr
{
    /// <summary>What a step of the opening battle does.</summary>
    public enum FunType
    {
        guide = 1, moveCamera, playAction, wait, userSkill, playPlot, scale, addMonster, timeScale, addBuff, addRage, trigger, reduceHP, changeCamTar,
        pause, addSkill, LockView, UnLockView, rotate, screenShake, addTeamSkillRage, setPos, isLockNpc, isCloseFightCtrlUpdate, lock3DTouch,
        isPauseAllEff, showAutoPathBtn, behaviorTrigger,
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
