namespace Bannerhall.Game;

/// <summary>What all players of a carnival have reached together, and the gift that everybody gets for it.</summary>
public abstract partial class CommonGoalPanel : PanelBase
{
    const int AllReached = 60146, NothingMore = 60147;

    [At] public Panel neiRong_pn;
    [At] public Label shuLiang_txt;
    [At] public Sprite btn_lingQu_sp;
    [At] Label dangQianJinDu_txt, dangQianKeLin_txt, xiaDangKeLin_txt, yiDaJinDu_txt, xuDaDao_txt, claimed_txt;
    [At] SceneObject InsIcon_inicon, steps_go;

    public InstanceIconItem InsIcon;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        InsIcon = new(InsIcon_inicon, IconType.Icon_goods);
    }

    /// <param name="steps">The lowest first.</param>
    /// <param name="percent">Words for a share of all points.</param>
    public void Show(uint points, int all, List<JSCCarnivalAllRewardCfg> steps, Func<long, string> percent, bool isClaimed)
    {
        (steps_go.Active, claimed_txt.Object.Active) = (!isClaimed, isClaimed);
        var current = steps.FindLastIndex(step => step.needgoalpoint <= points);
        var next = steps.ElementAtOrDefault(current + 1);
        (dangQianJinDu_txt.Text, yiDaJinDu_txt.Text) = ($"{points}/{all}", percent(points));
        dangQianKeLin_txt.Text = current < 0 ? "0" : $"{steps[current].itemnum}";
        xiaDangKeLin_txt.Text = next == null ? Text(AllReached) : $"{next.itemnum}";
        xuDaDao_txt.Text = next == null ? Text(NothingMore) : percent(next.needgoalpoint);
    }
}
