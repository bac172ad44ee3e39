namespace Bannerhall.Game;

/// <summary>The bonuses of all stars together, in two columns.</summary>
[Screen(PanelID.HeroStarAttPlusFace, Field = "heroStarTrainAttMdt")]
public sealed partial class HeroStarTrainAttFaceMdt : MediatorBase<HeroStarTrainAttUIPanel>
{
    const int Bonus = 4841, ForAll = 4842;

    public override int needPanelNum => 2;

    public override void OnInit() => view.Button_close_go.OnTap(Screens.CloseHeroStarTrainAttFace);

    public override void OnOpen()
    {
        var stars = ZORUR.GameDataMgr.heroStarTrainData;
        view.Panel_att_pn.Depth = view.depth + 1;
        (view.Label_attDesLeft_txt.Text, view.Label_attDesRight_txt.Text) = Columns(stars.GetAttributeList(), Bonus);
        view.Label_attDesDown_txt.Text = ForAllHeroes(stars.GetAllHeroAttPlus());
    }

    /// <summary>The lines of a list, each in turn in the left and the right column.</summary>
    internal static (string Left, string Right) Columns(List<HSTAtt> bonuses, int text)
    {
        string[] lines =
            [.. bonuses.Where(static bonus => bonus.value != 0).Select(bonus => Text(text, JSUtil.GetAttributeName(bonus.key), bonus.value))];
        return (string.Concat(lines.Where(static (_, i) => i % 2 == 0)), string.Concat(lines.Where(static (_, i) => i % 2 != 0)));
    }

    internal static string ForAllHeroes(int sum) => sum == 0 ? "" : Text(ForAll, JSUtil.GetPercentValue(sum, 100, 2));
}

[Template("UI/Growth/HeroStarAttPlusFace")]
public partial class HeroStarTrainAttUIPanel : PanelBase;
