namespace Bannerhall.Game;

/// <summary>Tells of a reward for the player's place: the day's, or one for a place better than ever.</summary>
[Screen(PanelID.RankReward)]
public sealed partial class RankRewardFaceMdt : MediatorBase<RankRewardPanel>
{
    const int Honor = 17, Gold = 18, Fanfare = 241;
    const float AppearsAfter = 0.5f;

    InstanceIconItem? honor, gold;
    Vector3 goldPlace;
    bool isOfDay;
    uint goldWon, honorWon;

    public override int needPanelNum => 3;

    /// <summary>The day's reward.</summary>
    public void SetData(DayRankInfo day) => (isOfDay, goldWon, honorWon) = (true, day.addGold, day.addHonor);

    /// <summary>The one for a place better than ever.</summary>
    public void SetData(uint gold) => (isOfDay, goldWon) = (false, gold);

    public override void OnInit()
    {
        honor = new InstanceIconItem(view.Icon_sw_inicon, IconType.Icon_goods);
        gold = new InstanceIconItem(view.Icon_golb_inicon, IconType.Icon_goods);
        goldPlace = view.Icon_golb_inicon.Transform.LocalPosition;
        view.BackBtn_sp.OnTap(Screens.CloseRankRewardFace);
    }

    public override void OnOpen()
    {
        ZAD.SoundMgr.PlaySound(Fanfare);
        view.RankReward_go.Active = false;
        After(AppearsAfter, () => view.RankReward_go.Active = true);
        view.ui_paimingjiangli_texiao_go.Active = isOfDay;
        view.ui_zuigaopaimingjiangli_texiao_go.Active = !isOfDay;
        view.Icon_golb_inicon.Transform.LocalPosition = isOfDay ? goldPlace : goldPlace with { X = 0 };      // alone in the middle
        view.Icon_sw_inicon.Object.Active = isOfDay;
        if (isOfDay) Show(honor!, ItemData.HONOR, Honor, honorWon);
        Show(gold!, ItemData.GOLD, Gold, goldWon);
    }

    static void Show(InstanceIconItem slot, uint item, int name, uint count) => slot.SetIconType(item, _ =>
    {
        slot.GoodsIcon!.SetName(Text(name));
        slot.GoodsIcon.SetGoodNum(count);
    });
}

[Template("UI/Arena/RankReward")]
public sealed partial class RankRewardPanel : PanelBase;
