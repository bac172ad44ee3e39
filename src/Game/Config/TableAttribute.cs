namespace Bannerhall.Game;

/// <summary>
/// Makes a record the row of a table: its public fields are the table's columns, in this order, "id" first. Its Init
/// and the getters in <see cref="CfgMgr"/> are generated.
/// </summary>
[Shared("the server reads the same tables")]
[AttributeUsage(AttributeTargets.Class)]
public sealed class TableAttribute(string name) : Attribute
{
    public string Name { get; } = name;

    /// <summary>Battles read the table too, through <see cref="CSDatacfgManager"/> and a record named like "herosCfg".</summary>
    public bool Battle { get; init; }

    /// <summary>No client gets the table: only the content builder and the local server read it, from a file beside the packs.</summary>
    public bool Hidden { get; init; }
}
