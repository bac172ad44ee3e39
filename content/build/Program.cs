using System.Globalization;
using Bannerhall.ContentBuilder;

// dotnet run --project content/build [-- --out FOLDER] [--only STEP] [--table-pack]      the pack: tables that players fetch without a new version
// dotnet run --project content/build -- rich [--to FOLDER] [--threads COUNT]       the rich art, once a machine
// dotnet run --project content/build -- idle [TABLE]       columns that the code reads and no row sets, and the reverse
// With DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=0 the machine's language would put its commas into numbers.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
var builder = new Builder(
    content: Folders.Find("content"),
    output: Argument("--out") ?? Path.Combine(Folders.Find("content"), "..", "artifacts", "content"));

try
{
    if (args is ["idle", ..]) return IdleColumns.List(builder.Content, args.ElementAtOrDefault(1) ?? "");
    if (args is ["rich", ..]) return RichTier.Run(builder.Content, Argument);
    builder.Run(Argument("--only"), Argument("--table-pack") != null);
    return 0;
}
catch (ContentException error)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}

string? Argument(string name)
{
    var at = Array.IndexOf(args, name);
    return at < 0 ? null : at + 1 < args.Length ? args[at + 1] : "";
}
