/*
 * Tests WidgetBinding, which gives a partial class marked with Template a field for the widgets of
 * its template. Compile builds a handwritten class together with the engine, runs the generator
 * over the two templates below and returns the compilation and the problems. One test compares the
 * generated fields, the other the message for a misspelt template or row.
 */
extern alias generators;

using generators::Bannerhall.Generators;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Text;

namespace Bannerhall.Engine.Tests;

public sealed class WidgetBindingTests
{
    /// <summary>
    /// The path of the handwritten source; fields declared in a tree of another path are the
    /// generated ones.
    /// </summary>
    const string Written = "Mine.cs";

    const string Theme = """
        window  pic=ui/window
          title_txt  "$title"
        """;

    /// <summary>
    /// Holds the awkward names: twice_sp stands in two places and "two words" is no identifier, so
    /// neither gets a field. The widgets within Row belong to the row, and the whole template sees
    /// only Row itself.
    /// </summary>
    const string Mail = """
        screen MailUI
        window_go  @window title="Mail"
          close      pic=ui/close tap
          mail_wrap  recycle cell=Row
          "two words" 10x10
        once_tog
          twice_sp
        other_tog
          twice_sp
        item Row
          once_sp
          title_txt  "7"
        """;

    /// <summary>
    /// A field already written with At is not made again, and a class that is not partial gets
    /// none. A derived class gets only what its base does not declare.
    /// </summary>
    [Theory]
    [InlineData("""[Template("UI/Mail")] partial class View;""",
        "SceneObject window_go, Label title_txt, Sprite close, WrapContent mail_wrap, Toggle once_tog, Toggle other_tog, SceneObject Row")]
    [InlineData("""[Template("UI/Mail", "Row")] partial class View { [At] SceneObject once_sp; }""", "Label title_txt")]
    [InlineData("""[Template("UI/Mail")] class View;""", "")]
    [InlineData("""
        [Template("UI/Mail", "Row")] partial class View : Base;
        [Template("UI/Mail")] partial class Base { [At] protected Label title_txt; }
        """,
        "Sprite once_sp")]      // the base serves two templates, so it declares what both have
    public void A_class_gets_the_widgets_of_its_template(string holder, string fields)
    {
        var (whole, problems) = Compile(holder);
        Assert.Empty(problems);
        // Errors only, as fields that nothing uses may well bring warnings.
        Assert.Empty(whole.GetDiagnostics().Where(static problem => problem.Severity == DiagnosticSeverity.Error));
        Assert.Equal(fields, string.Join(", ", whole.GetTypeByMetadataName("Mine.View")!.GetMembers().OfType<IFieldSymbol>()
            .Where(static field => field.Locations[0].SourceTree!.FilePath != Written).Select(static field => $"{field.Type.Name} {field.Name}")));
    }

    /// <summary>It gets the widgets of the template that was meant, so nothing else is wrong.</summary>
    [Theory]
    [InlineData("""[Template("UI/Mial")] partial class View { object Close => close; }""",
        "(2,2): error BH0103: there is no template \"UI/Mial\" below content; did you mean \"UI/Mail\"?")]
    [InlineData("""[Template("UI/Mail", "Rwo")] partial class View { object Title => title_txt; }""",
        "(2,2): error BH0103: \"UI/Mail\" has no row \"Rwo\"; did you mean \"Row\"?")]
    public void A_misspelt_template_is_told_once_where_it_is_named(string holder, string error)
    {
        var (whole, problems) = Compile(holder);
        Assert.Equal(Written + error, Assert.Single(problems).ToString());
        // The holders use close and title_txt, so this holds only if the fields of the template
        // that was meant were made in spite of the problem.
        Assert.Empty(whole.GetDiagnostics().Where(static problem => problem.Severity == DiagnosticSeverity.Error));
    }

    static (Compilation Whole, IReadOnlyList<Diagnostic> Problems) Compile(string code)
    {
        // The engine is needed beside System, since the fields have its types.
        var references = ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
            .Where(static path => Path.GetFileName(path) is var name
                && (name.StartsWith("System.", StringComparison.Ordinal) || name == "Bannerhall.Engine.dll"))
            .Select(static path => MetadataReference.CreateFromFile(path));
        var options = new CSharpParseOptions(LanguageVersion.Latest);
        var game = CSharpCompilation.Create("Game",
            [CSharpSyntaxTree.ParseText("using Bannerhall.Engine; namespace Mine;\n" + code, options, Written)],
            references, new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary));
        CSharpGeneratorDriver.Create([new WidgetBinding().AsSourceGenerator()], [new File("/ui/theme.ui", Theme), new File("/ui/Mail.ui", Mail)], options)
            .RunGeneratorsAndUpdateCompilation(game, out var whole, out var problems);
        return (whole, problems);
    }

    /// <summary>
    /// Serves a template from memory; within this class the name hides System.IO.File.
    /// </summary>
    sealed class File(string path, string text) : AdditionalText
    {
        public override string Path => path;
        public override SourceText GetText(CancellationToken stop = default) => SourceText.From(text);
    }
}
