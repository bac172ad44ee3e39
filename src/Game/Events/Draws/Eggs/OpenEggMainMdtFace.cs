namespace Bannerhall.Game;

[Template("UI/Draws/OpenEggMainFace")]
public partial class OpenEggMainUIPanel : PanelBase;

/// <summary>A row of eggs to smash, and boxes for the hammers spent on them.</summary>
[Screen(PanelID.OpenEggMainFace, "EggMainUIFace", Field = "openEggMainMdt")]
public sealed partial class OpenEggMainMdtFace : MediatorBase<OpenEggMainUIPanel>
{
    readonly List<EggItem> eggItems = [];
    readonly List<EggBoxItem> boxItems = [];

    static OpenEggData Data => ZORUR.GameDataMgr.openEggData;

    public override void OnInit()
    {
        view.Button_changeType_go.OnTap(Screens.OpenEggSeleteRewardsTypeFace);
        view.Button_buyHammer_go.OnTap(static () => Draws.OfferToBuy(OpenEggData.HAMMER_SHOP_ID, ActitityType.OpenEgg));
        view.close_sp.OnTap(Screens.CloseEggMainUIFace);
        foreach (var _ in Data.GetEggList())
        {
            var egg = AddRow<EggItem>(view.Obj_eggItem_go, view.Grid_egg_grd.Object);
            egg.Smashed = () => Smash(egg);
            eggItems.Add(egg);
        }
        view.Grid_egg_grd.Reposition();
        boxItems.AddRange(view.Obj_box_list.Transform.Children.ToList().Select(place => AddRow<EggBoxItem>(view.Obj_boxItem_go, place.Object)));
    }

    public override void OnOpen()
    {
        While(open: [MsgProp.StockChanged, MsgOpenEgg.Told, MsgLevel.EV_CHAPTER_PUSH_BOX, OpenEggSeleteTypeMdtFace.HammerChosen], Redraw);
        While(open: ActivityData.Changed, Redraw);
        While(open: MsgOpenEgg.Refused, EndSmash);
        While(open: MsgOpenEgg.EggOpened, () =>
        {
            After(BeforeNextEgg, EndSmash);
            Redraw();
        });
        Redraw();
    }

    public override void OnClose() => EndSmash();

    public override void OnDestroy()
    {
        ItemBase.ClearItemBase(eggItems);
        ItemBase.ClearItemBase(boxItems);
    }

    void Redraw()
    {
        if (CfgMgr.Instance.GetGoldenEggsManageCfg(OpenEggData.GetEggCtrCfgId(Data.CurEggTypeIndex)) is not { } kind)
        {
            Screens.CloseEggMainUIFace();
            return;
        }
        (view.Label_title_txt.Text, view.Label_eggType_txt.Text, view.Label_hammerNum_txt.Text) = (kind.titleDes, kind.themeDes, $"{OpenEggData.HammerNum}");
        foreach (var (item, egg) in eggItems.Zip(Data.GetEggList())) item.Show(egg);
        var boxes = OpenEggData.GetEggRewardBoxList();
        foreach (var (item, box) in boxItems.Zip(boxes)) item.Show(box);
        view.Sprite_slider_sp.FillAmount = FillOf(Data.CostHammerNum,
            [.. boxes.Select(static box => CfgMgr.Instance.GetGoldenEggsHammerCfg(box)?.need_cost_hammer ?? 0)]);
    }

    /// <summary>The bar runs from box to box in equal steps, however far apart their conditions are.</summary>
    public static float FillOf(long spent, int[] needs)
    {
        var reached = Array.FindLastIndex(needs, need => spent >= need) + 1;
        if (reached == needs.Length) return 1;
        var from = reached == 0 ? 0 : needs[reached - 1];
        return (reached + (float)(spent - from) / (needs[reached] - from)) / needs.Length;
    }

    // One egg at a time.
    const float Swing = 0.8f, BeforeNextEgg = 0.5f;
    const int Over = 5160, HammerSound = 231;
    const int TakesFreeTries = 2;      // the egg with this factor

    EggItem? smashing;

    void Smash(EggItem item)
    {
        if (smashing != null || item.data is not { } egg) return;
        if (OpenEggData.HammerNum < (long)egg.cfg.need_hanmers && (Data.FreeOpenEggTimes == 0 || egg.cfg.times != TakesFreeTries))
        {
            Draws.OfferToBuy(OpenEggData.HAMMER_SHOP_ID, ActitityType.OpenEgg);
            return;
        }
        smashing = item;
        item.ShowOpened(true);
        ZAD.SoundMgr.PlaySound(HammerSound);
        After(Swing, () =>
        {
            if (Draws.Runs(ActitityType.OpenEgg))
                MsgOpenEgg.Instance.ReqOpenEgg((uint)egg.id, (uint)ZORUR.GameDataMgr.activityData.GetActivityIDByType(ActitityType.OpenEgg));
            else
            {
                Say(Over);
                EndSmash();
            }
        });
    }

    void EndSmash()
    {
        smashing?.ShowOpened(false);
        smashing = null;
    }
}

/// <summary>An egg; a tap smashes it.</summary>
[Template("UI/Draws/OpenEggMainFace", "Obj_eggItem_go")]
public sealed partial class EggItem : ItemBase
{
    const int Factor = 5102, Hammers = 5110;

    public EggUnit? data;
    public Action Smashed = static () => { };

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        viewGO.OnTap(() => Smashed());
        ShowOpened(false);
    }

    public void Show(EggUnit egg)
    {
        data = egg;
        var row = egg.cfg;
        Sprite_outerFram.SpriteName = row.ui_outerFram_name;
        Label_rate.Text = Text(Factor, row.times);
        (Label_rate.GradientTop, Label_rate.GradientBottom) = (egg.CorTop, egg.CorBot);
        Label_rewardNum.Text = row.des_eggs;
        var free = ZORUR.GameDataMgr.openEggData.FreeOpenEggTimes;
        var isFree = row.free_times > 0 && free != 0;
        Label_freeTimes.Object.Active = isFree;
        Label_costHammer.Object.Active = !isFree;
        if (isFree) Label_freeTimes.Text = Text(Texts.FreeTries, free);
        else
        {
            var price = Text(Hammers, row.need_hanmers);
            Label_costHammer.Text = OpenEggData.HammerNum < (long)row.need_hanmers ? JSUtil.GetRedTxt(price) : JSUtil.GetWhiteTxt(price);
        }
    }

    public void ShowOpened(bool isOpened) => (ui_effct_egg_normal.Active, ui_effct_egg_opened.Active) = (!isOpened, isOpened);
}

/// <summary>A box for hammers spent.</summary>
[Template("UI/Draws/OpenEggMainFace", "Obj_boxItem_go")]
public sealed partial class EggBoxItem : ItemBase
{
    const int Over = 5160;

    RewardBoxUnit? data;
    JSCGoldenEggsHammerCfg? eggBoxCfg;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        viewGO.OnTap(Open);
    }

    public void Show(int id)
    {
        eggBoxCfg = CfgMgr.Instance.GetGoldenEggsHammerCfg(id);
        data = eggBoxCfg == null ? null : ZORUR.GameDataMgr.boxRewardData.GetRewardBoxUnit((uint)eggBoxCfg.special_box_id);
        if (data == null) return;
        ui_effect_lock.Active = data.isReceivable;
        Sprite_rewardBox.Object.Active = !data.isReceivable;
        Sprite_rewardBox.SpriteName = data.state == REWARD_BOX_STATE.RBS_LOCK && data.count > 0 ? "dabaoxiang001kai" : "dabaoxiang001";
        Label_term.Text = $"{eggBoxCfg!.need_cost_hammer}";
    }

    void Open()
    {
        if (data == null || eggBoxCfg == null) return;
        if (!data.isReceivable)
            Screens.OpenBoxRewardsFace(data.id, $"{ZORUR.GameDataMgr.openEggData.CostHammerNum}/{eggBoxCfg.need_cost_hammer}", 0, 0, false);
        else if (ZORUR.GameDataMgr.activityData.GetActivityIDByType(ActitityType.OpenEgg) is var activity and not 0)
            MsgOpenEgg.Instance.ReqOpenBox((uint)eggBoxCfg.id, (uint)activity);
        else Say(Over);
    }
}
