using System.Collections.Immutable;
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Bannerhall.Generators;

/// <summary>
/// Gives every partial class with [Template] a field for each widget of its template, and writes BindWidgets, which fills them and the
/// members with [At]. What a class declares itself wins.
/// </summary>
[Generator]
public sealed class WidgetBinding : IIncrementalGenerator
{
    const string At = "Bannerhall.Engine.AtAttribute", Bound = "Bannerhall.Engine.TemplateAttribute";
    const string Method = "BindWidgets";

    static readonly DiagnosticDescriptor notPartial = new("BH0101", "Widget holder must be partial",
        "{0} has [At] members, so it must be partial", "Bannerhall", DiagnosticSeverity.Error, true);

    static readonly DiagnosticDescriptor unknownTemplate = new("BH0103", "There is no such template",
        "{0}", "Bannerhall", DiagnosticSeverity.Error, true);

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var members = context.SyntaxProvider.ForAttributeWithMetadataName(At,
            static (node, _) => node is VariableDeclaratorSyntax or PropertyDeclarationSyntax,
            static (found, _) => (Holder: Holder.Of(found.TargetSymbol.ContainingType), Line: LineOf(found)));
        var holders = context.SyntaxProvider.ForAttributeWithMetadataName(Bound,
            static (node, _) => node is ClassDeclarationSyntax,
            static (found, _) => Holder.Of((INamedTypeSymbol)found.TargetSymbol));
        var templates = Template.All(context);
        context.RegisterSourceOutput(templates, static (output, all) =>
        {
            foreach (var template in all.Values)
                if (template.Fault != null) output.ReportDiagnostic(template.Fault);
        });
        var named = context.SyntaxProvider.ForAttributeWithMetadataName(Bound,
            static (node, _) => node is ClassDeclarationSyntax,
            static (found, _) => found.Attributes.Select(static one => Named.Of(one)).ToImmutableArray()).SelectMany(static (all, _) => all);
        context.RegisterSourceOutput(named.Combine(templates), static (output, found) =>
        {
            if (found.Left.Mistake(found.Right) is { } mistake) output.ReportDiagnostic(Diagnostic.Create(unknownTemplate, found.Left.At.Location, mistake));
        });
        var written = members.Collect().Combine(holders.Collect()).Combine(templates)
            .SelectMany(static (all, _) => Write(all.Left.Left, all.Left.Right, all.Right));
        context.RegisterSourceOutput(written, static (output, holder) =>
        {
            if (holder.Code != null) output.AddSource(holder.Name.Replace('<', '_').Replace('>', '_') + ".Widgets.g.cs", holder.Code);
            else output.ReportDiagnostic(Diagnostic.Create(notPartial, Location.None, holder.Name));
        });
    }

    /// <summary>Not "" for none, nor "several".</summary>
    static bool IsPath(string template) => template.Contains('/');

    /// <summary>A template as an attribute names it.</summary>
    record struct Named(string Path, string Row, SourcePlace At)
    {
        public static Named Of(AttributeData attribute) => new(
            attribute.ConstructorArguments.ElementAtOrDefault(0).Value as string ?? "",
            attribute.ConstructorArguments.ElementAtOrDefault(1).Value as string ?? "",
            SourcePlace.Of(attribute.ApplicationSyntaxReference!.GetSyntax()));

        public string? Mistake(Dictionary<string, Template> templates)
        {
            if (Template.Nearest(templates, Path) is not { } near) return null;      // a project without templates
            if (near.Path != Path) return $"there is no template \"{Path}\" below content; did you mean \"{near.Path}\"?";
            return near.HasRow(Row) ? null : $"\"{Path}\" has no row \"{Row}\"; did you mean \"{near.NearRow(Row)}\"?";
        }
    }

    static IEnumerable<(string Name, string? Code)> Write(ImmutableArray<(Holder Holder, string Line)> members, ImmutableArray<Holder> holders,
        Dictionary<string, Template> templates)
    {
        var byHand = members.ToLookup(static member => member.Holder, static member => member.Line);
        // Classes for several templates say themselves what all of these have.
        var shared = new HashSet<string>(holders.SelectMany(static holder => holder.Bases.Where(above => above.Template != holder.Template))
            .Select(static above => above.Name));
        foreach (var holder in holders.Concat(byHand.Select(static same => same.Key)).Distinct())
        {
            if (holder.BindsItself || !holder.IsPartial && !byHand.Contains(holder)) continue;
            var at = holder.Template.Split('#');
            var widgets = shared.Contains(holder.Name) || holder.Bases.Any(above => !shared.Contains(above.Name)) || !IsPath(at[0])
                || Template.Nearest(templates, at[0]) is not { } template ? []
                : template.Widgets(at[1]).Where(widget => !holder.Taken.Contains($"|{widget.Name}|")).ToList();
            yield return (holder.Name, holder.IsPartial ? Write(holder, byHand[holder], widgets) : null);
        }
    }

    static string Write(Holder holder, IEnumerable<string> byHand, List<(string Name, string Path, string Type)> widgets)
    {
        var code = new StringBuilder("// <auto-generated/>\n#nullable disable\n");
        if (holder.Namespace != "") code.Append("namespace ").Append(holder.Namespace).Append(";\n\n");
        var outer = holder.Outer.Split(new[] { '|' }, System.StringSplitOptions.RemoveEmptyEntries);
        foreach (var type in outer) code.Append("partial class ").Append(type).Append("\n{\n");
        code.Append("partial class ").Append(holder.Type).Append(holder.Overrides ? "" : " : global::Bannerhall.Engine.IWidgetHolder").Append("\n{\n");

        foreach (var (name, path, type) in widgets)
            code.Append("    /// <summary>").Append(path).Append("</summary>\n    public global::Bannerhall.").Append(type).Append(" @")
                .Append(name).Append(";\n");

        code.Append("    public ").Append(holder.Overrides ? "override" : holder.IsSealed ? "" : "virtual").Append(" void ").Append(Method)
            .Append("(global::Bannerhall.Engine.WidgetBinder binder)\n    {\n");
        if (holder.Overrides) code.Append("        base.").Append(Method).Append("(binder);\n");
        foreach (var line in byHand) code.Append("        ").Append(line).Append('\n');
        foreach (var (name, path, type) in widgets)
            code.Append("        @").Append(name).Append(" = binder.Get<global::Bannerhall.").Append(type).Append(">(\"").Append(path).Append("\", \"")
                .Append(name).Append("\");\n");
        code.Append("    }\n}\n");
        foreach (var _ in outer) code.Append("}\n");
        return code.ToString();
    }

    static string LineOf(GeneratorAttributeSyntaxContext found)
    {
        var symbol = found.TargetSymbol;
        var path = found.Attributes[0].ConstructorArguments.FirstOrDefault().Value as string ?? "";
        var type = symbol is IFieldSymbol field ? field.Type : ((IPropertySymbol)symbol).Type;
        var element = type switch
        {
            IArrayTypeSymbol array => array.ElementType,
            INamedTypeSymbol { Name: "List" or "IReadOnlyList" } list => list.TypeArguments[0],
            _ => null,
        };
        return $"{symbol.Name} = binder.{(element is null ? "Get" : "GetEach")}<{Full(element ?? type)}>({Quoted(path)}, {Quoted(symbol.Name)})"
            + $"{(type is IArrayTypeSymbol ? ".ToArray()" : "")};";

        static string Full(ITypeSymbol type) => type.WithNullableAnnotation(NullableAnnotation.None).ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat);
        static string Quoted(string text) => SymbolDisplay.FormatLiteral(text, quote: true);
    }

    /// <param name="Template">Its path and row, with a # between them.</param>
    /// <param name="Above">The classes with a template that it derives from, each as "name=template|".</param>
    /// <param name="Taken">The names of all members that are written by hand, its own and inherited ones.</param>
    record struct Holder(string Name, string Namespace, string Outer, string Type, bool IsPartial, bool IsSealed, bool Overrides, bool BindsItself,
        string Template, string Above, string Taken)
    {
        public IEnumerable<(string Name, string Template)> Bases => Above.Split(new[] { '|' }, System.StringSplitOptions.RemoveEmptyEntries)
            .Select(static above => above.Split('=')).Select(static above => (above[0], above[1]));

        public static Holder Of(INamedTypeSymbol holder)
        {
            var outer = "";
            for (var type = holder.ContainingType; type != null; type = type.ContainingType) outer = Short(type) + "|" + outer;
            var (above, taken) = ("", $"|{holder.Name}|");
            for (var type = holder; type != null; type = type.BaseType)
            {
                if (!SymbolEqualityComparer.Default.Equals(type, holder))
                    above += TemplateOf(type) is { Length: > 1 } own ? $"{type.ToDisplayString()}={own}|" : "";
                taken += string.Concat(type.GetMembers().Where(static member => member.CanBeReferencedByName).Select(static member => member.Name + "|"));
            }
            return new Holder(
                holder.ToDisplayString(),
                holder.ContainingNamespace.IsGlobalNamespace ? "" : holder.ContainingNamespace.ToDisplayString(),
                outer,
                Short(holder),
                holder.DeclaringSyntaxReferences.All(r => r.GetSyntax() is TypeDeclarationSyntax t && t.Modifiers.Any(SyntaxKind.PartialKeyword)),
                holder.IsSealed,
                BaseBinds(holder.BaseType),
                !holder.GetMembers(Method).IsEmpty,
                TemplateOf(holder), above, taken);
        }

        static string Short(INamedTypeSymbol type) => type.ToDisplayString(SymbolDisplayFormat.MinimallyQualifiedFormat);

        // "several" is no template's path, so who names more than one gets no fields.
        static string TemplateOf(INamedTypeSymbol type) =>
            type.GetAttributes().Where(static a => a.AttributeClass?.ToDisplayString() == Bound).ToList() switch
            {
                [] => "#",
                [var one] => string.Join("#", one.ConstructorArguments.Select(static argument => argument.Value as string)),
                _ => "several#",
            };

        // A base class binds when it says so itself, or when this generator writes the method for it.
        static bool BaseBinds(INamedTypeSymbol? type)
        {
            for (; type != null; type = type.BaseType)
            {
                if (TemplateOf(type).Length > 1) return true;
                foreach (var member in type.OriginalDefinition.GetMembers())
                    if (member.Name == Method || member.GetAttributes().Any(static a => a.AttributeClass?.ToDisplayString() == At)) return true;
            }
            return false;
        }
    }
}
