namespace Bannerhall.Game;

/// <summary>A row of "barrierGate": with which waves a gate rises and goes down, counted from 1.</summary>
public sealed partial class barrierGateCfg : CsCfgBase
{
    public int id, initState, openWay, openParameter, closeWay, closeParameter;
}
