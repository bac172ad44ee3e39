extern alias generators;

using generators::Bannerhall.Generators;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Text;

namespace Engine.Tests;

public sealed class WidgetBindingTests
{
    const string Theme = """
        window  pic=ui/window
          title_txt  "$title"
        """;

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
        var references = ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
            .Where(static path => Path.GetFileName(path) is var name && (name.StartsWith("System.", StringComparison.Ordinal) || name == "Bannerhall.Engine.dll"))
            .Select(static path => MetadataReference.CreateFromFile(path));
        var code = CSharpSyntaxTree.ParseText("using Bannerhall.Engine; namespace Mine;\n" + holder, new CSharpParseOptions(LanguageVersion.Latest));
        var game = CSharpCompilation.Create("Game", [code], references, new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary));
        CSharpGeneratorDriver.Create([new WidgetBinding().AsSourceGenerator()], [new File("/ui/theme.ui", Theme), new File("/ui/Mail.ui", Mail)],
                (CSharpParseOptions)code.Options)
            .RunGeneratorsAndUpdateCompilation(game, out var whole, out var problems);

        Assert.Empty(problems);
        Assert.Empty(whole.GetDiagnostics().Where(static problem => problem.Severity == DiagnosticSeverity.Error));
        Assert.Equal(fields, string.Join(", ", whole.GetTypeByMetadataName("Mine.View")!.GetMembers().OfType<IFieldSymbol>()
            .Where(field => field.Locations[0].SourceTree != code).Select(static field => $"{field.Type.Name} {field.Name}")));
    }

    sealed class File(string path, string text) : AdditionalText
    {
        public override string Path => path;
        public override SourceText GetText(CancellationToken stop = default) => SourceText.From(text);
    }
}
