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
        global using System.Numerics; global using Bannerhall.Engine;
        """;

    [Fact]
    public void The_local_server_uses_only_what_is_meant_for_both_sides()
    {
        var server = Compile("LocalServer");
        Check(server, server.SyntaxTrees.Where(static code => Path.GetFileName(code.FilePath) != Device).Select(static code => code.GetRoot()), least: 5000);
    }

    /// <summary>Otherwise the server would reach the client by way of them.</summary>
    [Fact]
    public void What_is_meant_for_both_sides_uses_nothing_else_of_the_game()
    {
        var game = Compile("Game");
        Check(game, game.SyntaxTrees.SelectMany(static code => code.GetRoot().DescendantNodes()).OfType<TypeDeclarationSyntax>()
            .Where(static type => type.AttributeLists.SelectMany(static list => list.Attributes).Any(static it => it.Name.ToString() == "Shared")), least: 500);
    }

    static CSharpCompilation Compile(string project)
    {
        var folder = Folders.Find(Path.Combine("src", project));
        var files = Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories)
            .Where(file => Path.GetRelativePath(folder, file).Split(Path.DirectorySeparatorChar)[0] is not ("bin" or "obj"));
        var known = ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
            .Where(file => Path.GetFileName(file) is not "Bannerhall.LocalServer.dll" && Path.GetFileName(file) != $"Bannerhall.{project}.dll")
            .Select(static file => MetadataReference.CreateFromFile(file));
        return CSharpCompilation.Create("Bannerhall." + project, [CSharpSyntaxTree.ParseText(Usual), .. files.Select(static file => Parse(file))], known,
            new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary, metadataImportOptions: MetadataImportOptions.All));
    }

    static void Check(CSharpCompilation program, IEnumerable<SyntaxNode> parts, int least)
    {
        var uses = parts.AsParallel().SelectMany(part =>
        {
            var meaning = program.GetSemanticModel(part.SyntaxTree);
            return part.DescendantNodes().OfType<SimpleNameSyntax>()
                .Select(name => (Place: $"{Path.GetFileName(part.SyntaxTree.FilePath)}:{name.GetLocation().GetLineSpan().StartLinePosition.Line + 1} {name}",
                    Type: UsedType(name, meaning)))
                .Where(static use => use.Type?.ContainingAssembly?.Name == "Bannerhall.Game").ToList();
        }).ToList();

        var wrong = uses.Where(static use => !IsForBothSides(use.Type!))
            .Select(static use => $"{use.Place} is of {use.Type}, which is the client's own").ToList();
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
        Assert.True(uses.Count > least, $"only {uses.Count} uses were understood");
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
        if (type.Name == nameof(SharedAttribute) || type.TypeKind == TypeKind.Enum || type.Name.EndsWith("Record", StringComparison.Ordinal)) return true;
        if (type.GetAttributes().Any(static it => it.AttributeClass?.Name == nameof(SharedAttribute))) return true;
        for (var it = type; it != null; it = it.BaseType)
            if (it.Name is nameof(Message) or nameof(JsCfgBase)) return true;
        return type.ContainingType is { } outer && IsForBothSides(outer);
    }
}
