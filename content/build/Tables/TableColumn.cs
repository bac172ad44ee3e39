using System.Reflection;
using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>A column as the game's record declares it.</summary>
public sealed class TableColumn(FieldInfo field)
{
    public FieldInfo Field { get; } = field;
    public string Name => Field.Name;

    public ColumnType Type { get; } =
        field.FieldType == typeof(int) ? ColumnType.Int
        : field.FieldType == typeof(uint) ? ColumnType.UInt
        : field.FieldType == typeof(float) ? ColumnType.Float
        : field.FieldType == typeof(bool) ? ColumnType.Bool
        : ColumnType.Text;

    /// <summary>What a cell holds that nobody filled.</summary>
    public object Blank => Type switch { ColumnType.Int => 0, ColumnType.UInt => 0u, ColumnType.Float => 0f, ColumnType.Bool => false, _ => "" };
}
