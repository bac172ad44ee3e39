using Bannerhall.ContentBuilder;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Bannerhall.Game.Tests;

/// <summary>
/// What client and server share has a border. The local server uses messages with their records, rows of tables, enums, and the classes that
/// say by <see cref="SharedAttribute"/> why both sides need them. A rule that stands on a screen or in a mirror moves into such a class.
/// </summary>
public class BorderTests
{
    /// <summary>It plays the device rather than the server.</summary>
    const string Device = "PartnerStandIn.cs";

    const string Usual = """
        global using System; global using System.Collections.Generic; global using System.IO; global using System.Linq;
        global using System.Net.Http; global using System.Threading; global using System.Threading.Tasks;
        """;

    [Fact]
    public void The_local_server_uses_only_what_is_meant_for_both_sides()
    {
        var folder = Folders.Find("src/LocalServer");
        var files = Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories)
            .Where(file => Path.GetRelativePath(folder, file).Split(Path.DirectorySeparatorChar)[0] is not ("bin" or "obj"));
        var known = ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
            .Where(static file => Path.GetFileName(file) != "Bannerhall.LocalServer.dll").Select(static file => MetadataReference.CreateFromFile(file));
        var server = CSharpCompilation.Create("Bannerhall.LocalServer", [CSharpSyntaxTree.ParseText(Usual), .. files.Select(static file => Parse(file))], known,
            new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary, metadataImportOptions: MetadataImportOptions.All));

        var uses = server.SyntaxTrees.Where(static code => Path.GetFileName(code.FilePath) != Device).AsParallel().SelectMany(code =>
        {
            var meaning = server.GetSemanticModel(code);
            return code.GetRoot().DescendantNodes().OfType<SimpleNameSyntax>()
                .Select(name => (Place: $"{Path.GetFileName(code.FilePath)}:{name.GetLocation().GetLineSpan().StartLinePosition.Line + 1} {name}",
                    Type: UsedType(name, meaning)))
                .Where(static use => use.Type?.ContainingAssembly?.Name == "Bannerhall.Game").ToList();
        }).ToList();

        Assert.Empty(uses.Where(static use => !IsForBothSides(use.Type!)).Select(static use => $"{use.Place} is of {use.Type}, which is the client's own"));
        Assert.True(uses.Count > 5000, $"only {uses.Count} uses were understood");
    }

    static SyntaxTree Parse(string file) => CSharpSyntaxTree.ParseText(File.ReadAllText(file), path: file);

    /// <summary>The type that a name is, or belongs to. One that only leads to a type inside it doesn't count.</summary>
    static INamedTypeSymbol? UsedType(SimpleNameSyntax name, SemanticModel meaning)
    {
        var symbol = meaning.GetSymbolInfo(name).Symbol;
        if (symbol is not INamedTypeSymbol type) return symbol?.ContainingType;
        var whole = name.Parent switch
        {
            MemberAccessExpressionSyntax access when access.Name == name => access.Parent,
            QualifiedNameSyntax path when path.Right == name => path.Parent,
            _ => name.Parent,
        };
        var next = whole switch { MemberAccessExpressionSyntax access => access.Name, QualifiedNameSyntax path => path.Right, _ => null };
        return next != null && next != name && meaning.GetSymbolInfo(next).Symbol is INamedTypeSymbol ? null : type;
    }

    static bool IsForBothSides(INamedTypeSymbol type)
    {
        if (type.TypeKind == TypeKind.Enum || type.Name.EndsWith("Record", StringComparison.Ordinal)) return true;
        if (type.GetAttributes().Any(static it => it.AttributeClass?.Name == nameof(SharedAttribute))) return true;
        for (var it = type; it != null; it = it.BaseType)
            if (it.Name is nameof(Message) or nameof(JsCfgBase)) return true;
        return type.ContainingType is { } outer && IsForBothSides(outer);
    }
}
