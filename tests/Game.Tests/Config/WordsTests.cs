using System.Globalization;
using System.Text.RegularExpressions;
using Bannerhall.ContentBuilder;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Bannerhall.Game.Tests;

/// <summary>What players read: texts get the values they ask for, and everything has one name.</summary>
public partial class WordsTests
{
    static readonly string content = Folders.Find("content");
    static readonly Dictionary<int, string> texts = TestTables.Set.Rows<JSCTextStringCfg>().ToDictionary(static t => t.id, static t => t.value);

    /// <summary>A text that lacks a value shows nothing at all.</summary>
    [Fact]
    public void Texts_get_as_many_values_as_they_ask_for()
    {
        List<string> wrong = [];
        var known = 0;
        foreach (var file in Directory.EnumerateFiles(Folders.Find("src/Game"), "*.cs", SearchOption.AllDirectories))
        {
            var code = CSharpSyntaxTree.ParseText(File.ReadAllText(file)).GetRoot();
            foreach (var call in code.DescendantNodes().OfType<InvocationExpressionSyntax>())
            {
                if (call.Expression.ToString() is not ("Text" or "Say" or "JSUtil.FormatUIString") || Constant(call) is not { } id) continue;
                known++;
                var values = call.ArgumentList.Arguments.Skip(1).ToList();
                if (values is [{ Expression: CollectionExpressionSyntax }]) continue;      // nobody can count those
                var asked = Placeholder().Matches(texts.GetValueOrDefault(id, "{99}"))
                    .Select(static p => int.Parse(p.Groups[1].Value, CultureInfo.InvariantCulture) + 1);
                if (asked.DefaultIfEmpty().Max() > values.Count) wrong.Add($"{Path.GetFileName(file)}: {call} is {texts.GetValueOrDefault(id, "missing")}");
            }
        }
        Assert.Empty(wrong);
        Assert.True(known > 500);
    }

    /// <summary>The text's id, if it is a number or a constant declared around the call.</summary>
    static int? Constant(InvocationExpressionSyntax call)
    {
        var id = call.ArgumentList.Arguments.FirstOrDefault()?.Expression;
        if (id is IdentifierNameSyntax name)
            id = call.Ancestors().SelectMany(static around => around.ChildNodes())
                .Select(static node => node switch
                {
                    FieldDeclarationSyntax f => f.Declaration,
                    LocalDeclarationStatementSyntax { IsConst: true } l => l.Declaration,
                    _ => null
                })
                .SelectMany(static declared => declared?.Variables ?? []).FirstOrDefault(v => v.Identifier.Text == name.Identifier.Text)?.Initializer?.Value;
        return id is LiteralExpressionSyntax { Token.Value: int number } ? number : null;
    }

    [GeneratedRegex(@"\{(\d+)")]
    private static partial Regex Placeholder();

    [Fact]
    public void Goods_and_places_are_called_by_their_names()
    {
        var items = TestTables.Set.Rows<JSCItemCfg>().ToDictionary(static i => i.id, static i => i.name);
        Assert.All(TestTables.Set.Rows<JSCGoodsCfg>(), goods => Assert.Equal(items[goods.shopItemID], goods.name));
        Assert.All(TestTables.Set.Rows<JSCShakeCfg>(), prize => Assert.Equal(items[prize.itemId], prize.descrip));
        var places = TestTables.Set.Rows<JSCChapterCfg>().Select(static c => c.name).ToHashSet();
        Assert.All(TestTables.Set.Rows<JSCActivityCfg>().SelectMany(static a => Quoted().Matches(a.Des)),
            place => Assert.Contains(place.Groups[1].Value, places));
    }

    [GeneratedRegex("「(.+?)」")]
    private static partial Regex Quoted();

    [Fact]
    public void Nothing_is_called_by_a_name_that_was_given_up() =>
        Assert.Empty(from folder in (string[])["tables", "ui", "pages", "art"]
                     from file in Directory.EnumerateFiles(Path.Combine(content, folder), "*", SearchOption.AllDirectories)
                     where Path.GetExtension(file) is ".tsv" or ".ui" or ".talk" or ".txt"
                     from line in File.ReadLines(file)
                     where Retired().IsMatch(line)
                     select $"{Path.GetFileName(file)}: {Retired().Match(line).Value} in {line.Trim()}");

    [GeneratedRegex("""
        万服首领|世界首领|开服狂欢|启程嘉年华|节日狂欢|半月嘉年华|贵族礼包|免费特权|贵宾|钻石会员|超级礼包|全服抢购|半价商店|限时充值|装备榜|充值排行|积分争夺|
        悬赏令|激活码|矿战|经验挑战|铜钱挑战|精炼挑战|好友首领|名将册|普通关卡|星盘|星宿|十强|祭拜|头目|魔首|必杀|怒气技(?!能)|队长技(?!能)|橙将|红色?碎片|橙色?碎片|主将|掌旗人|
        联盟宝阁|灵兽商店|神秘商店|培养过|副本之星|铜钱山洞|演武木人|榜眼|竞技|绝招|绝技|大招|(?<![去兵])布阵
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex Retired();
}
