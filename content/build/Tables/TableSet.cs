using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>All tables of the game, read and checked.</summary>
public sealed class TableSet
{
    readonly Dictionary<string, Table> tables = Table.All();
    readonly Dictionary<Type, Table> byRecord;

    TableSet() => byRecord = tables.Values.ToDictionary(static t => t.Record);

    public IReadOnlyCollection<Table> Tables => tables.Values;

    /// <summary>What a player would miss, though the game runs with it.</summary>
    public IReadOnlyList<string> Warnings { get; private set; } = [];

    /// <summary>What is tuned stands together: the files of this folder are tables of their own.</summary>
    const string Balance = "balance/";

    /// <summary>The files of a table folder: NAME.tsv, NAME/*.tsv for tables that many features add to, and talks.</summary>
    public static IEnumerable<string> Files(string folder) =>
        Directory.Exists(folder) ? Directory.EnumerateFiles(folder, "*.t*", SearchOption.AllDirectories).Where(static f => IsTable(f) || IsTalk(f))
        .Order(StringComparer.Ordinal) : [];

    static bool IsTable(string file) => file.EndsWith(".tsv", StringComparison.Ordinal);
    static bool IsTalk(string file) => file.EndsWith(".talk", StringComparison.Ordinal);

    /// <exception cref="ContentException">A file, a row or what one points at is wrong.</exception>
    public static TableSet Read(string folder)
    {
        var set = new TableSet();
        List<Pointer> pointers = [];
        foreach (var file in Files(folder).Where(IsTable))
        {
            var path = Path.GetRelativePath(folder, file).Replace('\\', '/');
            var name = (path.StartsWith(Balance, StringComparison.Ordinal) ? path[Balance.Length..] : path).Split('/')[0];
            if (name.EndsWith(".tsv", StringComparison.Ordinal)) name = name[..^4];
            if (!set.tables.TryGetValue(name, out var table)) throw new ContentException(file, $"the game has no table \"{name}\"");
            TableText.Read(table, File.ReadAllText(file), file, pointers);
        }
        foreach (var table in set.Tables) table.CheckPromises();
        foreach (var file in Files(folder).Where(IsTalk)) TalkText.Read(set, File.ReadAllText(file), file);
        EnemyStrength.Apply(set);
        TaskActivities.Apply(set);
        ChapterStages.Apply(set);
        set.AddCurves();
        foreach (var pointer in pointers.Concat(AiRules.Pointers(set))) set.Check(pointer);
        HeroSkills.Check(set);
        SkillAims.Check(set);
        Lessons.Check(set);
        Shelves.Check(set);
        EquipmentSets.Check(set);
        EventRuns.Check(set);
        var sources = new ItemSources(set);
        HeroSources.Check(set, sources);
        set.Warnings = sources.Apply();
        return set;
    }

    public Table Of<T>() where T : JsCfgBase => byRecord[typeof(T)];

    /// <summary>The rows written so far, as the game's records.</summary>
    public IEnumerable<T> Rows<T>() where T : JsCfgBase, new()
    {
        var table = Of<T>();
        foreach (var cells in table.Rows)
        {
            var row = new T();
            for (var i = 0; i < cells.Length; i++) table.Columns[i].Field.SetValue(row, cells[i]);
            yield return row;
        }
    }

    /// <summary>A number of "all_config.tsv". Where it says how far players rise, the rows of a curve end there, too.</summary>
    public int Setting(Config name) => Rows<JSCAllConfigCfg>().FirstOrDefault(row => row.id == (int)name)?.int_value ?? 0;

    /// <summary>All that stands in a column of texts; null when there is none of this name.</summary>
    public IEnumerable<string>? Texts(string table, string column) =>
        tables.TryGetValue(table, out var rows) && rows.Position(column) is var at and >= 0 && rows.Columns[at].Field.FieldType == typeof(string)
            ? rows.Rows.Select(cells => (string)cells[at]) : null;

    void AddCurves()
    {
        foreach (var type in typeof(Curve).Assembly.GetTypes().Where(static t => t.IsSubclassOf(typeof(Curve)) && !t.IsAbstract)
            .OrderBy(static t => t.Name, StringComparer.Ordinal))
        {
            var curve = (Curve)Activator.CreateInstance(type)!;
            foreach (var row in curve.Rows(this).ToList()) byRecord[row.GetType()].Add(row, new Place(type.Name, 1, 1));
        }
    }

    void Check(Pointer pointer)
    {
        if (!tables.TryGetValue(pointer.Table, out var target)) throw pointer.Place.Error($"there is no table \"{pointer.Table}\" to point at");
        if (target.Has(pointer.Id)) return;
        var near = string.Join(" and ", Battlegrounds.Nearest(target.Rows.Select(static cells => (int)cells[0]), pointer.Id));
        throw pointer.Place.Error($"{pointer.Table} {pointer.Id} does not exist{(near == "" ? "" : $"; next to it there are {near}")}");
    }
}
