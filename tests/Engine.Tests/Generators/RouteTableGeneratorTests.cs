/*
 * Runs RouteTableGenerator over a tiny game compiled in memory and compares the problems it
 * reports, as text. Properties with a setter are refused, also in a class that a message reaches
 * only through a field, such as Gift; one computed from a field passes.
 */
extern alias generators;

using generators::Bannerhall.Generators;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace Bannerhall.Engine.Tests;

public sealed class RouteTableGeneratorTests
{
    [Theory]
    [InlineData("class Response14701 : Message { public uint gift; public bool IsFree => gift == 0; }", "")]
    [InlineData("class Request14701 : Message { public uint gift { get; set; } }",
        "(2,32): error BH0201: Request14701.gift is a property, and a message carries fields only: write \"public uint gift;\"")]
    [InlineData("class Push14701 : Message { public Gift[] all; } class Gift { public string name { get; init; } }",
        "(2,63): error BH0201: Gift.name is a property, and a message carries fields only: write \"public string name;\"")]
    public void A_record_has_fields_only(string record, string expected)
    {
        // The record starts on the second line, hence the 2 in the expected places.
        var code = CSharpSyntaxTree.ParseText("namespace Bannerhall.Game; class Message;\n" + record, new CSharpParseOptions(LanguageVersion.Latest));
        var game = CSharpCompilation.Create("Game", [code], [MetadataReference.CreateFromFile(typeof(object).Assembly.Location)]);
        // The driver takes the options of the code, as one compilation cannot mix language
        // versions.
        CSharpGeneratorDriver.Create([new RouteTableGenerator().AsSourceGenerator()], parseOptions: (CSharpParseOptions)code.Options)
            .RunGeneratorsAndUpdateCompilation(game, out _, out var problems);
        Assert.Equal(expected, string.Join('\n', problems.Select(static problem => problem.ToString())));
    }
}
