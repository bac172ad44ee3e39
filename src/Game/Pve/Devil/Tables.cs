namespace Bannerhall.Game;

/// <summary>The bosses of the devil challenge.</summary>
[Table("ChaseBoss")]
public sealed partial class JSCChaseBossCfg : JsCfgBase
{
    public int id, Boss_id;
    public string Boss_name;
    public int Rebirth_time, loot_id;
    public string con_name;
    public int offsetY, CheckpointId_open, CheckpointId;
}
