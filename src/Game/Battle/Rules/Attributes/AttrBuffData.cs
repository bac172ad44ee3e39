namespace Bannerhall.Game;

/// <summary>One kind of attribute buff that the player has bought in the tower.</summary>
public sealed class AttrBuffData { public uint buffID, buffCount; }

/// <summary>The same as battles know it.</summary>
public sealed class CSAttrBuffData { public uint buffID, buffCount; }
