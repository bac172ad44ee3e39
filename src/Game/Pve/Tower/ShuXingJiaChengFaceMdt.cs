using System.Globalization;

namespace Bannerhall.Game;

/// <summary>One bonus of an attribute, whatever gives it: buffs of the tower, fate stones, gems.</summary>
public sealed class RuneAddAttribute
{
    /// <summary>As tables name it, such as "attack".</summary>
    public string key = "";
    public int value;

    /// <summary>The value is a percentage.</summary>
    public bool isPer;

    /// <summary>"+120" or "+5%".</summary>
    public string ValueText => string.Create(CultureInfo.InvariantCulture, $"+{value}{(isPer ? "%" : "")}");
}

[Template("UI/Trials/ShuXingJiaChengFace")]
public partial class ShuXingJiaChengUIPanel : PanelBase;

/// <summary>Bonuses of attributes in two columns. The tower, fate stones and gems show theirs here.</summary>
[Screen(PanelID.ShuXingJiaChengFace, "ShuXingJiaCheng")]
public sealed partial class ShuXingJiaChengFaceMdt : MediatorBase<ShuXingJiaChengUIPanel>
{
    const int NoBonus = 60010;
    const int FitsWithoutDragging = 12;
    const string NameColor = "F0DDBFFF";

    IReadOnlyList<RuneAddAttribute> jcAttrList = [];
    int layerz;
    bool isShowBottomNotice;

    public override int needPanelNum => 1;

    /// <param name="z">The screen's place in space, for models that would stand before it.</param>
    /// <param name="showsStars">The player's stars of the tower stand below.</param>
    public void SetData(IEnumerable<RuneAddAttribute> bonuses, int z = 0, bool showsStars = false) =>
        (jcAttrList, layerz, isShowBottomNotice) = ([.. bonuses], z, showsStars);

    public override void OnInit() => view.CloseBtn_sp.OnTap(Screens.CloseShuXingJiaCheng);

    public override void OnOpen()
    {
        view.mTransform!.LocalPosition = view.mTransform.LocalPosition with { Z = layerz };
        view.ItemScrollView_pn.Depth = view.depth + 1;
        view.content_center_txt.Text = jcAttrList.Count == 0 ? Text(NoBonus) : "";
        view.content_left_txt.Text = Column(0);
        view.content_right_txt.Text = Column(1);
        view.Item_go.Get<BoxCollider>()!.Enabled = jcAttrList.Count > FitsWithoutDragging;
        view.ItemScrollView_pn.Get<ScrollView>()?.ResetPosition();

        view.currentStar_lb.Text = Text(Texts.StarsNow) + JSUtil.GetGreenTxt($"{ZORUR.GameDataMgr.ridereData.ridereAttrInfo.star}");
        view.currentStar_lb.Object.Active = view.notice_lb.Object.Active = isShowBottomNotice;
    }

    /// <summary>Every other bonus.</summary>
    string Column(int first) => string.Join('\n', jcAttrList.Where((_, place) => place % 2 == first)
        .Select(static bonus => $"{JSUtil.GetColorTxt(JSUtil.GetAttributeName(bonus.key), NameColor)}    {JSUtil.GetGreenTxt(bonus.ValueText)}"));
}
