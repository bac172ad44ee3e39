/*
 * Draws one worship chest and answers a tap on it. Init gives it a box and a threshold,
 * RefreshPanel paints it from the shared game data, and a tap hands the current state to the box
 * data before the rewards screen opens.
 */
using System.Globalization;

namespace Bannerhall.Game;

/// <summary>A chest that the members' worship opens.</summary>
[Template("UI/Union/ShiLiJiBaiFace", "baoXiang/Obj_reward_box/BaoXiangItem1_go")]
public sealed partial class BaoXiangItem : ItemBase
{
    const float Size = 0.75f;

    uint ID;
    long huoYueZhi;

    static long ActiveValue => ZORUR.GameDataMgr.shiLiData.jiBaiXingXi.activeValue;
    static BoxRewardsData Boxes => ZORUR.GameDataMgr.boxRewardData;

    /// <summary>
    /// Worked out on each read, so it follows the activity total. RBS_LOCK here means that the
    /// threshold is reached: with 300 needed, 300 gives RBS_LOCK and 299 gives RBS_UNLOCK.
    /// </summary>
    REWARD_BOX_STATE state => ActiveValue >= huoYueZhi ? REWARD_BOX_STATE.RBS_LOCK : REWARD_BOX_STATE.RBS_UNLOCK;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        viewGO.OnTap(LookBoxReward);
        Btn_baoXiang_sp.Object.Transform.LocalScale = new Vector3(Size, Size, 0);
    }

    public void Init(uint id, int index)
    {
        (ID, huoYueZhi) = (id, ShiLiData.Needed(index));
        baoXiang_txt.Text = huoYueZhi.ToString(CultureInfo.InvariantCulture);
        RefreshPanel();
    }

    public void RefreshPanel()
    {
        if (Boxes.GetRewardBoxUnit(ID) is not { } box) return;
        // Reached, but with a count of 0: only then is the effect on.
        var isWaiting = state == REWARD_BOX_STATE.RBS_LOCK && box.count == 0;
        Btn_baoXiang_sp.SpriteName = box.count != 0 ? "baoxiang_dakai" : "baoxiang_guanbi";
        Btn_baoXiang_sp.Alpha = isWaiting ? 1 / 255f : 1;      // the effect stands for the chest
        baoxiang_ps.Active = isWaiting;
    }

    void LookBoxReward()
    {
        Boxes.RefreshRewardBoxState(ID, state);
        Screens.OpenBoxRewardsFace(ID, $"{Text(Texts.Activeness)}{ActiveValue}/{huoYueZhi}", 0, 0, false);
    }
}
