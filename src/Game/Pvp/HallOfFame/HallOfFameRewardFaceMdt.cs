using System.Globalization;

namespace Bannerhall.Game;

[Template("UI/HallOfFameUI/HallOfFameRewardFace")]
public partial class HallOfFameRewardUIPanel : PanelBase
{
    [At] public SceneObject close_sp;
}

/// <summary>The rewards of a won fight in the hall of fame. The fourth can be drawn again, first free, then for gold.</summary>
[Screen(PanelID.HallOfFameRewardFace, "HallOfFameRewardFaceMdt")]
public sealed partial class HallOfFameRewardFaceMdt : MediatorBase<HallOfFameRewardUIPanel>
{
    const float BetweenDraws = 1;

    readonly FreeAtFirst drawAgain = new();
    InstanceIconItem[] items = [];
    uint needGold;
    bool isChange;

    public override int needPanelNum => 10;

    public override void OnInit()
    {
        items = [.. new[] { view.icon1_inicon, view.icon2_inicon, view.icon3_inicon,
            view.changeicon_inicon }.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
        view.Button_change_go.OnTapOnce(DrawAgain);
        foreach (var button in new[] { view.Button_ok_go, view.close_sp })
            button.OnTap(static () =>
            {
                MsgHallOfFame.Instance.Req14411();
                Screens.CloseHallOfFameRewardFaceMdt();
            });
    }

    public override void OnOpen()
    {
        While(open: MsgHallOfFame.HALLOFFAME_14413, OnDrawn);
        isChange = false;
        var hall = ZORUR.GameDataMgr.hallOfFameData;
        foreach (var (slot, item) in items.Zip(hall.finishData?.itemList ?? [])) slot.ShowGoods(item.id, item.num);
        hall.finishData = null;
        ShowPrice(0);
    }

    void ShowPrice(uint gold) => view.gold_txt.Text = (needGold = gold).ToString(CultureInfo.InvariantCulture);

    void DrawAgain()
    {
        if (isChange || !Player.IsGoldFulfil(needGold)) return;
        drawAgain.Tap(needGold == 0, (int)needGold, () =>
        {
            isChange = true;
            After(BetweenDraws, () => isChange = false);
            MsgHallOfFame.Instance.Req14413();
        });
    }

    void OnDrawn(Response14413 drawn)
    {
        ShowPrice(drawn.NeedGold);
        items[^1].ShowGoods(drawn.itemID, drawn.itemNum);
    }
}
