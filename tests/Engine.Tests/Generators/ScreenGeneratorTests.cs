/*
 * Tests what ScreenGenerator adds to FaceCenter for a class marked with Screen. A case appends its
 * source to Frame, compiles it in memory, runs the generator and compares the public members of
 * FaceCenter, in order, with the expected list. The result must also compile without a warning.
 */
extern alias generators;

using generators::Bannerhall.Generators;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace Bannerhall.Engine.Tests;

public sealed class ScreenGeneratorTests
{
    /// <summary>
    /// Declares what the screens and the generated members refer to. FaceCenter is partial so that
    /// members can be added, and its own Open and Close are private, so they stay out of the
    /// compared list. The empty last line makes the screen start on a line of its own.
    /// </summary>
    const string Frame = """
        namespace Bannerhall.Game;
        public enum PanelID { Gift = 7 }
        public class PanelVO { }
        public static class PanelData { public static PanelVO GetPanelVO(PanelID id) => new(); }
        public abstract class IMediator
        {
            public abstract PanelVO uiData { get; }
            public virtual void SetData(object?[] datas) { }
        }
        public sealed class ScreenAttribute(PanelID id, string name = "") : System.Attribute
        {
            public (PanelID, string) Given => (id, name);
            public string Close { get; init; } = "";
            public string Field { get; init; } = "";
        }
        partial class FaceCenter
        {
            static void Open<T>(ref T? mdt, System.Action<T>? handOver = null) where T : IMediator, new() { }
            static void Close(IMediator? mdt) { }
        }

        """;

    /// <summary>
    /// Without other names, GiftFaceMdt loses its Mdt for the methods and gets a small first letter
    /// for the field; the attribute can replace these names. Each SetData the class declares gives
    /// an Open with the same parameters, and none gives an Open without any. An OpenGiftFace
    /// written by hand takes the place of the generated one.
    /// </summary>
    [Theory]
    [InlineData("[Screen(PanelID.Gift)] partial class GiftFaceMdt : IMediator;",
        "giftFaceMdt, OpenGiftFace(), CloseGiftFace()")]
    [InlineData("""[Screen(PanelID.Gift, "Present", Close = "HidePresent", Field = "present")] partial class GiftFaceMdt : IMediator;""",
        "present, OpenPresent(), HidePresent()")]
    [InlineData("""
        [Screen(PanelID.Gift)] partial class GiftFaceMdt : IMediator
        {
            public enum Tab { First, Second }
            public void SetData(uint gift, string? from = null, Tab tab = Tab.Second) { }
            public override void SetData(object?[] datas) { }
        }
        """,
        "giftFaceMdt, OpenGiftFace(uint gift, string? from = null, Tab tab = Second), OpenGiftFace(object?[] datas), CloseGiftFace()")]
    [InlineData("""
        [Screen(PanelID.Gift)] partial class GiftFaceMdt : IMediator { public void SetData(uint gift) { } }
        partial class FaceCenter { public void OpenGiftFace(long gift) => Open(ref giftFaceMdt, mdt => mdt.SetData((uint)gift)); }
        """,
        "OpenGiftFace(long gift), giftFaceMdt, CloseGiftFace()")]
    public void A_screen_gets_its_share_of_the_facade(string screen, string facade)
    {
        // The runtime's own list of assemblies; those of System are enough for the sources here.
        var references = ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
            .Where(static path => Path.GetFileName(path).StartsWith("System.", StringComparison.Ordinal))
            .Select(static path => MetadataReference.CreateFromFile(path));
        var code = CSharpSyntaxTree.ParseText(Frame + screen, new CSharpParseOptions(LanguageVersion.Latest));
        // A library needs no Main, and nullable is on because Frame and the screens use question
        // marks that would otherwise warn.
        var game = CSharpCompilation.Create("Game", [code], references,
            new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary, nullableContextOptions: NullableContextOptions.Enable));
        CSharpGeneratorDriver.Create([new ScreenGenerator().AsSourceGenerator()], parseOptions: (CSharpParseOptions)code.Options)
            .RunGeneratorsAndUpdateCompilation(game, out var made, out _);

        Assert.Empty(made.GetDiagnostics().Where(static d => d.Severity >= DiagnosticSeverity.Warning));
        var format = SymbolDisplayFormat.MinimallyQualifiedFormat
            .WithMemberOptions(SymbolDisplayMemberOptions.IncludeParameters)
            .WithParameterOptions(SymbolDisplayFormat.MinimallyQualifiedFormat.ParameterOptions | SymbolDisplayParameterOptions.IncludeParamsRefOut);
        // Leaves out the default constructor, which the compiler declares by itself. Members
        // written by hand come first, as their source does.
        var members = made.GetTypeByMetadataName("Bannerhall.Game.FaceCenter")!.GetMembers()
            .Where(static m => m is { IsImplicitlyDeclared: false, DeclaredAccessibility: Accessibility.Public });
        Assert.Equal(facade, string.Join(", ", members.Select(m => m.ToDisplayString(format))));
    }
}
