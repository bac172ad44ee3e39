using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Bannerhall.Generators;

/// <summary>A method of the local server whose [Route] has a number must take that number's record: any other reads a request as nothing but zeros.</summary>
[Generator]
public sealed class RouteCheck : IIncrementalGenerator
{
    const string Request = "Request";

    static readonly DiagnosticDescriptor wrongNumber = new("BH0104", "Another route's record",
        "[Route({0})] takes {1}, which travels on a route of its own: write [Route] without a number, or take Request{0}",
        "Bannerhall", DiagnosticSeverity.Error, true);

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var wrong = context.SyntaxProvider.ForAttributeWithMetadataName("Bannerhall.LocalServer.RouteAttribute",
                static (node, _) => node is MethodDeclarationSyntax,
                static (found, _) => found.Attributes.Select(one => (
                    Number: one.ConstructorArguments.FirstOrDefault().Value as int? ?? 0,
                    Record: ((IMethodSymbol)found.TargetSymbol).Parameters.FirstOrDefault()?.Type.Name ?? "",
                    At: SourcePlace.Of(one.ApplicationSyntaxReference!.GetSyntax()))))
            .SelectMany(static (all, _) => all)
            .Where(static route => route.Number != 0 && route.Record.StartsWith(Request) && route.Record != Request + route.Number);
        context.RegisterSourceOutput(wrong, static (output, route) =>
            output.ReportDiagnostic(Diagnostic.Create(wrongNumber, route.At.Location, route.Number, route.Record)));
    }
}
