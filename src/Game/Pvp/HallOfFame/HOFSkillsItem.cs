namespace Bannerhall.Game;

/// <summary>An item of the hall of fame: its skill, quality and level. Pressed, it says what it does.</summary>
[Template("UI/HallOfFameUI/HallOfFamePropInfoFace", "FameSkill")]
public sealed partial class HOFSkillsItem : ItemBase
{
    [At] SceneObject select, mask;

    Action? whenEmpty;
    Action<FameItemRecord>? chosen;

    public FameItemRecord? Item { get; private set; }

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        viewGO.OnPress(isDown =>
        {
            if (!isDown) Screens.ClosePropTipsFace();
            else if (Item is not { } item) whenEmpty?.Invoke();
            else
            {
                ShowTips(item);
                chosen?.Invoke(item);      // at once: the tips would take a tap's end
            }
        });
    }

    public void Show(FameItemRecord? item, bool isSelected = false)
    {
        Item = item;
        item_go.Active = item != null;
        ShowPlace();
        select.Active = mask.Active = isSelected;
        if (item == null || CfgMgr.Instance.GetHallofFameItemsCfg((int)item.itemID) is not { } row) return;
        (icon.SpriteName, mrt.SpriteName, name.Text) = (row.icon, row.type, row.name);
        quatily.SpriteName = Bag.GetIconQuatily(CfgMgr.Instance.GetItemCfg(row.id)?.level ?? 1);
        Lv_txt.Text = Text(Texts.BossLv, item.level);
    }

    public void OpensWhenEmpty(Action open)
    {
        whenEmpty = open;
        ShowPlace();
    }

    void ShowPlace() => add_sp.Object.Active = Item == null && whenEmpty != null;

    public void OnChosen(Action<FameItemRecord> chosen) => this.chosen = chosen;

    void ShowTips(FameItemRecord item)
    {
        if (ZORUR.GuideMgr.IsGuide) return;
        (Bag.curtipsType, Bag.curTipsID, Bag.curtipsPos) = (TIPS_TYPE.TP_Prop, (int)item.itemID, icon.Transform.Position);
        Screens.OpenPropTipsFace();
    }
}
