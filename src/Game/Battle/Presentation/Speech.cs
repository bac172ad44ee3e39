namespace Bannerhall.Game;

/// <summary>The speech bubbles of one unit.</summary>
public sealed class PlotFightTalkMgr(CombatEntity unit)
{
    readonly CombatEntity unit = unit;

    public void Clear() { }

    public enum TestingType { TT_start_game = 1, TT_npc_active, TT_kill_npc, TT_using_skill = 5, TT_npc_life_time, TT_npc_receive }

    /// <summary>Something that happened in battle and that somebody may have a line for.</summary>
    public sealed class PlotTermParam
    {
        public TestingType type;
        public int sceneId, dieNpcId, storyId, skillId, userId, aiId;
        public readonly List<int> activeNpcs = [], teamHeros = [];
        public CombatEntity? npc;
    }
}
