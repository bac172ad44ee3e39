namespace Bannerhall.Game;

/// <summary>The player's next cart between servers: which level it has, and the way to a better one.</summary>
[Screen(PanelID.CrossAreaDefCarReady, "CrossAreaDefCarReadyMdtFace")]
public sealed partial class CrossAreaDefCarReadyFaceMdt : MediatorBase<CrossAreaDefCarReadyUIPanel>, IZUpdate
{
    const int Levels = 4;
    const int Tries = 80085, Start = 80084, Travels = 80099, Raised = 80109, Help = 80113;

    readonly List<CrossAreaDefCarReadyUnit> readyList = [];
    DefCarUnit? myCar;

    public override int needPanelNum => 3;

    static CrossAreaDefCarData Carts => ZORUR.GameDataMgr.crossAreaDefCarData;

    public override void OnInit()
    {
        view.close_sp.OnTap(Screens.CloseCrossAreaDefCarReadyMdtFace);
        view.help_sp.OnTap(static () => Screens.OpenHelpFace(Text(Texts.EscortRules), Text(Help)));
        view.nUpdate_sp.OnTapOnce(static () => Draw(0));
        view.cUpdate_sp.OnTapOnce(static () => Draw(1));
        view.defend_sp.OnTap(static () =>
        {
            if (Carts.lastDefTimes > 0) MsgCrossAreaDefCar.Instance.Req16012();
            else Carts.OfferCart();
        });
        for (var i = 0; i < Levels; i++) readyList.Add(AddRow<CrossAreaDefCarReadyUnit>(view.CrossAreaDefCarReadyUnit, view.point_grid.Object));
        view.point_grid.Reposition();
    }

    static void Draw(uint kind)
    {
        if (!Carts.isOnUpdate) MsgCrossAreaDefCar.Instance.Req16011(kind);
    }

    public override void OnOpen()
    {
        UpdateWhileOpen(this);
        While(open: MsgCrossAreaDefCar.Started, Screens.CloseCrossAreaDefCarReadyMdtFace);
        While(open: MsgCrossAreaDefCar.CartRerolled, UpdateLevel);
        While(open: CrossAreaDefCarData.CartGone, UpdatePanel);
        While(open: MsgCrossAreaDefCar.CartTold, UpdatePanel);      // tries were bought
        UpdatePanel();
    }

    void UpdatePanel()
    {
        myCar = Carts.GetMyselfCar();
        for (var i = 0; i < readyList.Count; i++)
            if (CfgMgr.Instance.GetEscortGearCfg(i + 1) is { } row) readyList[i].SetData(row, view.depth);
        view.defendTime_txt.Object.Active = myCar != null;
        view.cValue_txt.Text = $"{Setting(Config.cart_best_cost)}";
        view.nValue_txt.Text = $"{Setting(Config.cart_raise_cost)}";
        var free = Carts.freeUpdateTimes;
        (view.nUpdateFree_txt.Object.Active, view.nUpdateCost_txt.Object.Active) = (free > 0, free == 0);
        view.nUpdateFree_txt.Text = Text(Texts.FreeTries, free);
        view.defendTips_txt.Text = Text(Tries) + Carts.lastDefTimes;
        foreach (var button in (Sprite[])[view.defend_sp, view.nUpdate_sp, view.cUpdate_sp]) JSUtil.SetButtonState(button.Object, myCar == null);
        view.start_txt.Text = Text(myCar == null ? Start : Travels);
        ZUpdate();
    }

    void UpdateLevel()
    {
        Say(Raised, CfgMgr.Instance.GetEscortGearCfg((int)Carts.curSeletLevel)?.gearName ?? "");
        UpdatePanel();
    }

    public void ZUpdate()
    {
        if (myCar == null) return;
        view.defendTime_txt.Text = myCar.SecondsLeft > 0 ? Text(Texts.OfferTimeLeft) + JSUtil.FormatMSTime((int)myCar.SecondsLeft) : "00:00";
    }

    public override void OnClose() => Carts.isOnUpdate = false;
    public override void OnDestroy() => ItemBase.ClearItemBase(readyList);
}

[Template("UI/CrossEscort/CrossAreaDefCarReady")]
public sealed partial class CrossAreaDefCarReadyUIPanel : PanelBase;

/// <summary>A level of carts with what it brings.</summary>
[Template("UI/CrossEscort/CrossAreaDefCarReady", "CrossAreaDefCarReadyUnit")]
public sealed partial class CrossAreaDefCarReadyUnit : ItemBase
{
    const int Best = 4;

    [At] SceneObject final_sp;
    CartGoods? heroIcons;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        heroIcons = new(reward_grid);
    }

    public void SetData(JSCEscortGearCfg row, int depth)
    {
        var level = ZORUR.GameDataMgr.crossAreaDefCarData.curSeletLevel;
        reward_pnl.Depth = depth + 1;
        (level_sp.SpriteName, gear_txt.Text) = (row.carQuality, row.gearName);
        state_sp.Object.Active = level == row.gear;
        final_sp.Active = level == Best && row.gear == Best;
        heroIcons!.Show(JSCEscortGearCfg.Goods(row.items));
    }

    public override void OnDestroy()
    {
        heroIcons?.Clear();
        base.OnDestroy();
    }
}

/// <summary>The five places for goods, "reward_inicon1" to "reward_inicon5". What is more is left out.</summary>
sealed class CartGoods(Grid grid)
{
    readonly InstanceIconItem[] icons =
        [.. Enumerable.Range(0, grid.Transform.ChildCount).Select(i => new InstanceIconItem(grid.Transform.Child(i).Object, IconType.Icon_goods))];

    public void Show(List<Items> goods)
    {
        ItemBase.Fill(icons, goods, static (icon, item) => icon.ShowGoods(item.id, item.num));
        grid.Reposition();
    }

    public void Clear()
    {
        foreach (var icon in icons) icon.Clear();
    }
}
