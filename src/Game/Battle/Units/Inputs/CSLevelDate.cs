using System.Text.Json;

namespace Bannerhall.Game;

/// <summary>The stage being entered.</summary>
public sealed class CSLevelDate
{
    public CSCheckPointUnit? checkpointUnit;

    public void LoadData(string text)
    {
        using var json = JsonDocument.Parse(text);
        var stage = json.RootElement;
        checkpointUnit = new CSCheckPointUnit(stage.UInt("id"))
        {
            stars = stage.UInt("stars"), surpEnterCount = stage.UInt("surpEnterCount"), state = stage.Enum<CHECK_POINT_STATE>("state"),
        };
    }

    public void UnLoadData() => checkpointUnit = null;
}

public sealed class CSCheckPointUnit(uint id)
{
    public readonly uint id = id;
    public readonly checkpointCfg? cfg = ZAD.CfgDataMgr.GetcheckpointCfg((int)id);
    public uint stars, surpEnterCount;
    public CHECK_POINT_STATE state;
}

/// <summary>The result of a battle.</summary>
public sealed class CSCheckFinishData
{
    public uint stars;

    /// <summary>One bit for each of the stage's three conditions.</summary>
    public uint starStatus;

    public uint bossHp;

    /// <summary>In ten-thousandths.</summary>
    public uint bossHpPer;
}
