namespace Bannerhall.Game;

[Template("UI/Draws/XianShiBaoXiangFace")]
public partial class XianShiBaoXiangUIPanel : PanelBase
{
    [At] public UIFBXDisplaySprite Texture_hero_go;
    [At("Obj_PHJL_go/Panel_PHJL_pn/Grid_PHJL_go")] public MUIWrapContent PHJLEquipwrap;
    [At("Obj_JFJL_go/Panel_JFJL_pn/Grid_JFJL_go")] public MUIWrapContent JFPHEquipwrap;
}

public sealed class XianShiBaoXiangFaceView : XianShiBaoXiangUIPanel
{
    /// <summary>The nine boxes for points.</summary>
    public (Sprite Box, SceneObject Light, Label Needed)[] boxes = [];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        boxes =
        [
            .. Enumerable.Range(1, 9).Select(i =>
            {
                var box = baoXiang.Find($"baoXiang_{i}_sp")!;
                return (box.Get<Sprite>()!, box.Find($"baoXiang_{i}_go")!, box.Find($"baoXiang_{i}_txt")!.Get<Label>()!);
            }),
        ];
    }
}

/// <summary>What places of the ranking win.</summary>
[Template(NAME)]
public sealed partial class PHJLItem : ItemBase
{
    public const string NAME = "UI/XianShiBaoXiangUI/PHJLItem";
    const int OnePlace = 50072, Places = 50068;

    [At("Rank_txt")] Label m_rank;
    [At("Reward_txt")] Label m_reward;

    public void SetData(JSCActivityLimitedTimeRankCfg row, int index)
    {
        m_rank.Text = Colored(row.min == row.max ? Text(OnePlace, row.max) : Text(Places, row.min, row.max));
        m_reward.Text = Colored(row.Des);

        string Colored(string text) =>
            index switch { 0 => JSUtil.GetYellowTxt(text), 1 => JSUtil.GetPurpleTxt(text), 2 => JSUtil.GetBlueTxt(text), _ => JSUtil.GetBrownTxt(text) };
    }
}

/// <summary>One place of the ranking.</summary>
[Template(NAME)]
public sealed partial class JFJLItem : ItemBase
{
    public const string NAME = "UI/XianShiBaoXiangUI/JFJLItem";

    [At("Rank_txt")] Label rank;
    [At("Name_txt")] Label name;
    [At("Power_txt")] Label power;

    public int index;

    public void SetData(XianShiBaoXiangData.RankInfo entry, int index)
    {
        this.index = index;
        (rank.Text, name.Text, power.Text) = (JSUtil.GetYellowTxt($"{entry.rank}"), JSUtil.GetYellowTxt(entry.roleName),
            JSUtil.GetYellowTxt($"{entry.integral}"));
    }
}
