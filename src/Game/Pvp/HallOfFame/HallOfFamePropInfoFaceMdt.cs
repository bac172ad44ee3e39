namespace Bannerhall.Game;

[Template("UI/HallOfFameUI/HallOfFamePropInfoFace")]
public partial class HallOfFamePropInfoUIPanel : PanelBase;

/// <summary>The player's items of the hall of fame. Three of them go into fights there.</summary>
[Screen(PanelID.HallOfFamePropInfoFace)]
public sealed partial class HallOfFamePropInfoFaceMdt : MediatorBase<HallOfFamePropInfoUIPanel>
{
    const int Most = 3;

    List<FameItemRecord> selectItems = [];
    FameItemRecord[] allHallofFameItems = [];
    List<HOFSkillsItem> places = [];
    ListRows<HOFSkillsItem>? rows;
    bool isChanged;      // by the player, since the window opened

    public override int needPanelNum => 10;

    public override void OnInit()
    {
        places = ItemBase.Rows<HOFSkillsItem>(view.chosen_go);
        foreach (var place in places) place.OnChosen(SelectItem);
        rows = new(view.ItemGrid_warp, view.FameSkill, (slot, i) =>
        {
            slot.Show(allHallofFameItems[i], selectItems.Exists(item => item.itemID == allHallofFameItems[i].itemID));
            slot.OnChosen(SelectItem);
        });
        view.Button_close_go.OnTap(Screens.CloseHallOfFamePropInfoFace);
    }

    public override void OnOpen()
    {
        view.skilllist_pn.Depth = view.depth + 1;
        isChanged = false;
        While(open: MsgHallOfFame.HALLOFGAMECHALLENGE_14403, (owned, taken) =>
        {
            allHallofFameItems = owned;
            // The hall asks, too: what comes late must not undo a choice.
            var chosen = isChanged ? selectItems.SelectMany(item => owned.Where(book => book.itemID == item.itemID)) : taken;
            selectItems = [.. chosen.Take(Most)];
            Refresh(isKept: isChanged);
        });
        While(open: MsgProp.StockChanged, MsgHallOfFame.Instance.Req14403);
        Refresh(isKept: false);
        MsgHallOfFame.Instance.Req14403();
    }

    /// <summary>Takes an item along, or leaves it. A fourth finds no place.</summary>
    void SelectItem(FameItemRecord item)
    {
        isChanged = true;
        if (selectItems.RemoveAll(chosen => chosen.itemID == item.itemID) == 0 && selectItems.Count < Most) selectItems.Add(item);
        Refresh(isKept: true);
    }

    void Refresh(bool isKept)
    {
        for (var i = 0; i < places.Count; i++) places[i].Show(selectItems.ElementAtOrDefault(i));
        rows!.Show(allHallofFameItems.Length, isKept);
        view.none_txt.Object.Active = allHallofFameItems.Length == 0;
        var carried = Player.fictitiousHeroData;
        carried.Clear();
        carried.AddRange(selectItems.Select(static item => new FictitiousHeroData(item)));
    }

    public override void OnClose()
    {
        if (isChanged) MsgHallOfFame.Instance.Req14407([.. selectItems.Select(static item => (int)item.itemID)]);
    }
}
