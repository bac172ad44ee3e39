using System.Globalization;

namespace Bannerhall.Game;

/// <summary>What all stars of the collection together give to every hero.</summary>
public sealed class HeroQuanzhenyingFaceMdt : MediatorBase<HeroQuanzhenyingUIPanel>
{
    const int PerStar = 901;
    const float ThumbFrom = 0.04f;
    const string Gap = "  ";

    List<JSCAllpickCfg> grades = [];

    public override PanelVO uiData => PanelData.GetPanelVO(PanelID.HeroQuanzhenyingFace);

    public override void OnInit()
    {
        grades = [.. CfgMgr.Instance.GetAllpickCfgDic().Values.OrderBy(static row => row.id)];
        view.Button_close_go.OnTap(ZORUR.FaceCenter.CloseHeroQuanzhenyingFace);
    }

    public override void OnOpen()
    {
        var heroes = ZORUR.GameDataMgr.heroData;
        var (sum, most) = (heroes.GetInterStarSumAddAttribute(), heroes.GetInterStarMaxAddAttribute());
        view.Label_value_txt.Text = "+" + sum.ToString("N2", CultureInfo.InvariantCulture) + "%";
        view.SpriteSlider_uis.Value = most > 0 ? sum / most : 0;
        view.thumb_go.Active = view.SpriteSlider_uis.Value >= ThumbFrom;
        for (var i = 0; i < Math.Min(grades.Count, view.Grid_attribute_grd.Count); i++)
        {
            var (grade, row) = (grades[i], view.Grid_attribute_grd[i]);
            row.Text = JSUtil.FormatUIString(PerStar, Gap, (grade.attribute_percent * 0.01).ToString("N2", CultureInfo.InvariantCulture));
            row.Object.Find("Label_jindu_value")!.Get<Label>()!.Text = $"{heroes.GetInterStars(grade.id)}/{heroes.GetInterMaxStars(grade.id)}";
            heroes.SetGrade(row.Object.Find("Sprite_zizhi1")!.Get<Sprite>(), grade.id);
        }
    }
}

[Template("UI/Heroes/HeroQuanzhenyingFace")]
public partial class HeroQuanzhenyingUIPanel : PanelBase
{
    [At] public Slider SpriteSlider_uis;
    [At] public SceneObject thumb_go;
    [At("Label_tile/Label_value_txt")] public Label Label_value_txt;
    [At] public SceneObject Button_close_go;
    [At] public List<Label> Grid_attribute_grd;
}
