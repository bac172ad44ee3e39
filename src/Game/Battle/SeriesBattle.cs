namespace Bannerhall.Game;

/// <summary>A battle that goes on where the last one of its series has ended: health and rage stay as they are.</summary>
abstract class SeriesBattle(FunctionType type, FinishPanelType finish) : BattleKind(type, finish)
{
    /// <summary>Takes how both sides are now, in lines, one for each unit; see <see cref="GameMgr.SendSaveHpMpData"/>.</summary>
    public abstract void TakeWounds(string own, string enemies, bool isWin);

    /// <summary>Counts damage for the statistics. Elsewhere the heroes of the player's collection and his opponent's do.</summary>
    public abstract void CountHurt(int hero, bool isOwn, float damage);
}
