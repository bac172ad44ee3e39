/*
 * Tests SettingNames, which turns the rows of all_config.tsv into constants of Config. Each case
 * puts one row after a good one, runs the generator on an empty game and compares both the
 * problems and the constants. A name that is empty, missing, taken, a keyword or not an identifier
 * is refused.
 */
extern alias generators;

using generators::Bannerhall.Generators;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Text;

namespace Bannerhall.Engine.Tests;

public sealed class SettingNamesTests
{
    [Theory]
    [InlineData("18\tpray_cost\t50\t\tgold for < 2 prayers", "")]
    [InlineData("18\t\t50", "(4,1): error BH0301: Setting 18 needs another name than \"\" in att_key")]
    [InlineData("18", "(4,1): error BH0301: Setting 18 needs another name than \"\" in att_key")]
    [InlineData("18\tpray_free\t50", "(4,1): error BH0301: Setting 18 needs another name than \"pray_free\" in att_key")]
    [InlineData("18\tpray cost\t50", "(4,1): error BH0301: Setting 18 needs another name than \"pray cost\" in att_key")]
    [InlineData("18\tdefault\t50", "(4,1): error BH0301: Setting 18 needs another name than \"default\" in att_key")]
    public void Each_setting_has_a_name_of_its_own(string row, string expected)
    {
        var table = new Table("# Numbers\nid:int\tatt_key:text\tint_value:int\tstring_value:text\tatt_des:text\n16\tpray_free\t3\n" + row + "\n");
        var empty = CSharpCompilation.Create("Game", references: [MetadataReference.CreateFromFile(typeof(object).Assembly.Location)]);
        CSharpGeneratorDriver.Create([new SettingNames().AsSourceGenerator()], [table]).RunGeneratorsAndUpdateCompilation(empty, out var game, out var problems);
        // Keeps the text between the table's name and ": one of", so that what surrounds it does
        // not matter.
        Assert.Equal(expected, string.Join('\n', problems.Select(static problem => problem.ToString().Split("all_config.tsv")[^1].Split(": one of")[0])));

        var names = game.GetTypeByMetadataName("Bannerhall.Game.Config")!.GetMembers().OfType<IFieldSymbol>();
        (string, object?)[] wanted = expected == "" ? [("pray_free", 16), ("pray_cost", 18)] : [("pray_free", 16)];
        Assert.Equal(wanted, names.Select(static name => (name.Name, name.ConstantValue)));
    }

    sealed class Table(string text) : AdditionalText
    {
        public override string Path => "all_config.tsv";
        public override SourceText GetText(CancellationToken cancellationToken = default) => SourceText.From(text);
    }
}
