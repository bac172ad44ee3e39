/*
 * Explains the next achievement level: its grade and up to three rewards. SetData hands over the
 * achievements and has to come before OnOpen, which reads them once and doesn't follow later
 * changes.
 */
namespace Bannerhall.Game;

/// <summary>The next grade, and what the next level brings.</summary>
[Screen(PanelID.AchievementHelpFace)]
public sealed partial class AchievementHelpFaceMdt : MediatorBase<AchievementHelpFaceView>
{
    const int Explanation = 40879, Next = 60328;

    /// <summary>
    /// Stands in until SetData is called, so that OnOpen finds level 0 rather than null.
    /// </summary>
    AchievementData data = new();
    InstanceIconItem[] icons = [];

    public void SetData(AchievementData achievements) => data = achievements;

    public override void OnInit() =>
        icons =
            [.. new[] { view.icon01_inicon, view.icon02_inicon, view.icon03_inicon }.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];

    public override void OnOpen()
    {
        view.tip_txt.Text = Text(Explanation);
        view.nextLevel_txt.Text = Text(Next) + AchievementFaceMdt.GradeOf(data.NowLv + 1);
        // A level without a row, such as one past the last, gives an empty list, and the reward
        // block is hidden.
        var rewards = CfgMgr.Instance.GetAchievementBounsCfg(data.NowLv + 1)?.Rewards ?? [];
        view.reward_go.Active = rewards.Length > 0;
        foreach (var (slot, (item, count)) in icons.Zip(rewards))
            slot.ShowGoods((uint)item, (uint)count);
    }
}

[Template("UI/Tasks/AchievementHelpFace")]
public partial class AchievementHelpUIPanel : PanelBase;

public sealed class AchievementHelpFaceView : AchievementHelpUIPanel;
