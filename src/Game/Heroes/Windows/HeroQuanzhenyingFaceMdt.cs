using System.Globalization;

namespace Bannerhall.Game;

/// <summary>What all stars of the collection together give to every hero.</summary>
[Screen(PanelID.HeroQuanzhenyingFace, Field = "heroQuanzhenyingMdt")]
public sealed partial class HeroQuanzhenyingFaceMdt : MediatorBase<HeroQuanzhenyingUIPanel>
{
    const int PerStar = 901;
    const float ThumbFrom = 0.04f;
    const string Gap = "  ";

    List<JSCAllpickCfg> grades = [];
    List<AttItem> rows = [];

    public override void OnInit()
    {
        grades = [.. CfgMgr.Instance.GetAllpickCfgDic().Values.OrderBy(static row => row.id)];
        rows = ItemBase.Rows<AttItem>(view.Grid_attribute_grd.Object);
        view.Button_close_go.OnTap(Screens.CloseHeroQuanzhenyingFace);
    }

    public override void OnOpen()
    {
        var (sum, most) = (Roster.GetInterStarSumAddAttribute(), Roster.GetInterStarMaxAddAttribute());
        view.Label_value_txt.Text = "+" + sum.ToString("N2", CultureInfo.InvariantCulture) + "%";
        view.SpriteSlider_uis.Value = most > 0 ? sum / most : 0;
        view.thumb_go.Active = view.SpriteSlider_uis.Value >= ThumbFrom;
        for (var i = 0; i < Math.Min(grades.Count, rows.Count); i++)
        {
            var (grade, row) = (grades[i], rows[i]);
            row.labelTile.Text = Text(PerStar, Gap, (grade.attribute_percent * 0.01).ToString("N2", CultureInfo.InvariantCulture));
            row.labelValue.Text = $"{Roster.GetInterStars(grade.id)}/{Roster.GetInterMaxStars(grade.id)}";
            Roster.SetGrade(row.Sprite_zizhi1, grade.id);
        }
    }
}

[Template("UI/Heroes/HeroQuanzhenyingFace")]
public partial class HeroQuanzhenyingUIPanel : PanelBase;

/// <summary>The stars of one grade of heroes, and what each of them gives.</summary>
[Template("UI/Heroes/HeroQuanzhenyingFace", "grade_txt")]
public sealed partial class AttItem : ItemBase
{
    [At(".")] public Label labelTile;
    [At("Label_jindu_value")] public Label labelValue;
}
