using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Text;

namespace Bannerhall.Generators;

/// <summary>Where something stands, as a value: a generator that kept the syntax itself would keep the whole project.</summary>
record struct SourcePlace(string File, TextSpan Span, LinePositionSpan Lines)
{
    public static SourcePlace Of(SyntaxNode node) => new(node.SyntaxTree.FilePath, node.Span, node.GetLocation().GetLineSpan().Span);

    public Location Location => Location.Create(File, Span, Lines);
}
