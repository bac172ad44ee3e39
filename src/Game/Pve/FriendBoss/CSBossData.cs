using System.Text.Json;

namespace Bannerhall.Game;

/// <summary>A boss as others have left it. It begins a battle with this health instead of its own.</summary>
public sealed record CSBossUnit(uint maxHp, uint hp, uint buffID = 0);

/// <summary>The boss that is fought together with friends, as its battle reads it.</summary>
public sealed class CSBossData
{
    /// <summary>Null when none was chosen.</summary>
    public CSBossUnit? CurBossUnit;

    public void LoadData(string jsonStr)
    {
        using var json = JsonDocument.Parse(jsonStr);
        var boss = new CSBossUnit(json.RootElement.UInt("maxHp"), json.RootElement.UInt("hp"));
        CurBossUnit = boss.maxHp > 0 ? boss : null;
    }
}

partial class TruvelJsApi
{
    partial void CopyBossData()
    {
        var boss = ZORUR.GameDataMgr.bossData.GetBossUnit();
        ZAD.CSGameDataMgr.bossData.LoadData(JSON.stringify(new CSBossUnit(boss?.maxHp ?? 0, boss?.hp ?? 0)));
    }
}
