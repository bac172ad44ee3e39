using System.Globalization;
using System.Text;

namespace Bannerhall.Game.Tests;

/// <summary>Writes down what happens in a battle, and when, exactly enough to tell two battles apart.</summary>
sealed class BattleLog
{
    static readonly string[] heard =
    [
        EventNameMgr.ENEMY_ROUND, GameMgr.BATTLE_START.Name, GameMgr.BATTLE_ENDED.Name, GameMgr.COMBATHURT.Name, GameMgr.OTHERDEAD.Name,
        EventNameMgr.USING_SKILL, GameMgr.GAMEWIN.Name, GameMgr.GAMELOST.Name,
    ];

    readonly StringBuilder text = new();
    readonly TestBattle battle;

    public BattleLog(TestBattle battle)
    {
        this.battle = battle;
        foreach (var name in heard) ZEventCenter.AddEventListener(name, Write);
    }

    public string Text => text.ToString();

    void Write(ZEvent ev)
    {
        text.Append(CultureInfo.InvariantCulture, $"{battle.Game.Clock.Frame} {ev.name}");
        foreach (var arg in (object?[])[ev.arg, ev.arg1, ev.arg2, ev.arg3])
            if (arg is int or float or bool) text.Append(CultureInfo.InvariantCulture, $" {arg}");
        text.AppendLine();
    }
}
