using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Hatching, a page of the recruit screen: nests from plain to splendid, and boxes for many eggs.</summary>
public sealed class PetGainWindow : ItemBase
{
    public const string PATH = "UI/PetsUI/PetGain/PetGainWindow";
    const float ONECE_GAIN_WAIT_TIME = 1.7f;
    const int Automatic = 5351, Stop = 5354, IsBusy = 5355, BoxTerm = 5352, BuyNest = 80287;
    const int AskForCopper = 5356, AskForGoldToo = 5357;
    const int Hatching = 66;

    /// <summary>Eggs that follow each other by themselves.</summary>
    enum Mode { Off, AtAnyPrice, ForCopper }

    static readonly Color closed = new(0.5f, 0.5f, 0.5f);

    readonly PetGainWindowPanel view = new();
    readonly List<PetNestItem> gainItemList = [];
    readonly List<PetBoxItem> boxItemList = [];

    /// <summary>On until the player switches it off: eggs that follow each other would take his gold unasked.</summary>
    bool isSelectOnlyCopper = true;
    Mode _isOnceGain;
    uint reqGainDelayId;
    readonly EventListeners listening = new();

    static PetsData Pets => ZORUR.GameDataMgr.petsData;
    static CardData Cards => ZORUR.GameDataMgr.cardData;

    Mode isOnceGain
    {
        get => _isOnceGain;
        set
        {
            _isOnceGain = value;
            view.Label_onceGain_txt.Text = Text(value == Mode.Off ? Automatic : Stop);
            foreach (var nest in gainItemList) nest.SetLockState(value != Mode.Off);
            if (value != Mode.Off) return;
            BehaviourUtil.StopRoutine(reqGainDelayId);
            reqGainDelayId = 0;
        }
    }

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        view.OnAwake(viewGO);
        view.Button_onceGain_go.OnTap(OnClickOnceGain);
        view.Button_onceGain_copper_go.OnTap(() =>
        {
            view.copper_sp.Object.Active = isSelectOnlyCopper = !isSelectOnlyCopper;
            if (isSelectOnlyCopper && isOnceGain == Mode.AtAnyPrice) isOnceGain = Mode.ForCopper;      // from the next egg on
        });
        view.Button_onceOpen_go.OnTap(() => IfIdle(BuyBestNest));
        view.Button_preview_go.OnTap(() => IfIdle(Screens.OpenPetPreviewFace));
        view.copper_sp.Object.Active = isSelectOnlyCopper;
    }

    public void OpenWindow(int depth)
    {
        listening.Add(MsgPet.Hatched, OnHatched);
        listening.Add(MsgPet.NestOpened, OnNestOpened);
        listening.Add(MsgLevel.EV_CHAPTER_PUSH_BOX, RefreshBoxes);
        listening.Add(UIMgr.GuidedScreenClosed, OnScreenClosed);
        view.SetDepth(depth);
        view.mTransform!.Object.Active = true;
        isOnceGain = Mode.Off;
        var (nests, boxes) = (Pets.GetPetGainCfgList(), Pets.GetPetGainBoxCfgList());
        var best = nests[^1];
        view.Sprite_openCost_sp.SpriteName = CfgMgr.Instance.GetItemCfg(best.open_cost_item)?.largeIcon ?? "";
        view.Label_openCost_txt.Text = best.open_cost_item_num.ToString(CultureInfo.InvariantCulture);
        foreach (var row in nests.Skip(gainItemList.Count))
        {
            var nest = AddRow<PetNestItem>(view.Obj_gainItem_go, view.Grid_gainList_grd.Object);
            nest.Init(row, Hatch);
            gainItemList.Add(nest);
        }
        foreach (var row in boxes.Skip(boxItemList.Count))
        {
            var box = AddRow<PetBoxItem>(view.Obj_boxItem_go, view.Grid_boxList_grd.Object);
            box.Init(row,
                () => IfIdle(() => Screens.OpenBoxRewardsFace((uint)row.box_id, Text(BoxTerm, Pets.GetGainCount((uint)row.lock_term), row.par),
                (uint)row.id, 0, false)));
            boxItemList.Add(box);
        }
        view.Grid_gainList_grd.Reposition();
        view.Grid_boxList_grd.Reposition();
        RefreshNests(used: 0);
        RefreshBoxes();
    }

    public void CloseWindow()
    {
        listening.Clear();
        view.mTransform!.Object.Active = false;
        isOnceGain = Mode.Off;
    }

    public override void OnDestroy()
    {
        CloseWindow();
        ClearItemBase(gainItemList);
        ClearItemBase(boxItemList);
        view.OnDestroy();
        base.OnDestroy();
    }

    /// <returns>Whether the egg could be paid for. The player hears himself when not.</returns>
    static bool Hatch(JSCPetGainCfg nest)
    {
        if (!CanPay(nest)) return false;
        MsgPet.Instance.ReqGain((uint)nest.id, MsgPet.CostType(nest));
        return true;
    }

    static bool CanPay(JSCPetGainCfg nest) => (uint)nest.cost_item switch
    {
        ItemData.GOLD => Player.IsGoldFulfil((uint)nest.cost_num),
        ItemData.COPPERID => Player.IsCopperFulfil((uint)nest.cost_num),
        _ => true,
    };

    void OnHatched(Response15609 answer, Request15609 ask)
    {
        RefreshNests(ask.gainType);
        RefreshBoxes();
        ShowHatched(answer.items ?? []);
        HatchLater();
    }

    void OnScreenClosed(int screen)
    {
        if (screen == (int)PanelID.PetComposeFace) HatchLater();
    }

    /// <summary>The next egg waits until the player has looked at his new pet.</summary>
    void HatchLater()
    {
        if (isOnceGain == Mode.Off) return;
        BehaviourUtil.StopRoutine(reqGainDelayId);      // an egg of before may have been late: one follows, not two
        if (Screens.petComposeMdt is not ({ isOpen: true } or { isOpening: true }))
            reqGainDelayId = BehaviourUtil.DelayCall(ONECE_GAIN_WAIT_TIME, HatchNext);
    }

    /// <summary>A whole pet shows itself; everything else is announced without waiting for a tap.</summary>
    void ShowHatched(ItemRecord[] items)
    {
        var pet = items.Select(static item => CfgMgr.Instance.GetItemCfg((int)item.itemID))
            .FirstOrDefault(static row => row is { type: (int)PROP_TYPE.PT_PET, hero_id: not 0 });
        if (pet != null) Screens.OpenPetComposeFace(CfgMgr.Instance.GetPetsCfg(pet.hero_id)!);
        else if (items.Length > 0)
            ZORUR.GameDataMgr.luckyDrawData.OpenLuckyDrawReward(new(
                [.. items.Select(static item => (int)item.itemID)], [.. items.Select(static item => (int)item.itemNum)]));
    }

    void OnClickOnceGain()
    {
        var wanted = isSelectOnlyCopper ? Mode.ForCopper : Mode.AtAnyPrice;
        if (isOnceGain != Mode.Off) isOnceGain = Mode.Off;
        else if (NextNest(wanted) is not { } nest || CanPay(nest.data))
        {
            var (copper, gold) = (JSUtil.GetGreenTxt($"{Player.Copper}"), JSUtil.GetGreenTxt($"{Player.Gold}"));
            Screens.OpenDialogFace(wanted == Mode.ForCopper ? Text(AskForCopper, copper) : Text(AskForGoldToo, copper, gold), DialogType.Cancel_Sure,
                [() => Begin(wanted)]);
        }
    }

    /// <summary>Eggs follow until the purse is empty, so the player has been asked before the first.</summary>
    void Begin(Mode wanted)
    {
        if (view.mTransform is not { Object.Active: true }) return;      // the question has outlived the nests
        isOnceGain = wanted;
        HatchNext();
    }

    /// <summary>The best open one.</summary>
    PetNestItem? NextNest(Mode mode) => gainItemList.FindLast(nest => nest.IsOpening && (mode != Mode.ForCopper || nest.IsCostCopper));

    /// <summary>When it can't be paid, the player hears what is missing, and it was the last egg.</summary>
    void HatchNext()
    {
        if (NextNest(isOnceGain) is { } nest && !Hatch(nest.data)) isOnceGain = Mode.Off;
    }

    void IfIdle(Action call)
    {
        if (isOnceGain == Mode.Off) call();
        else Say(IsBusy);
    }

    void BuyBestNest()
    {
        var price = gainItemList[^1].data.open_cost_item_num;
        if (!Player.IsGoldFulfil((uint)price)) return;
        if (Cards.isJump500Gain) Buy();
        else Screens.OpenDialogFace(Text(BuyNest, price), DialogType.Use_NoMoreTips, [Buy], [Text(Texts.Sure), Text(Texts.Cancel)], functionID: Hatching);

        static void Buy() => MsgPet.Instance.ReqOpenGainType((uint)Pets.GoodOpenGainType);
    }

    void OnNestOpened() => RefreshNests(used: 0);

    /// <param name="used">The nest whose egg has just hatched.</param>
    void RefreshNests(uint used)
    {
        foreach (var nest in gainItemList) nest.UpdateItem(isHatched: nest.data.id == used);
        var canBuy = !gainItemList[^1].IsOpening;
        foreach (var widget in view.Button_onceOpen_go.GetAllBelow<Widget>(includeInactive: true))
            widget.Color = canBuy ? Color.White : widget is Label ? closed : new Color(0, 1, 1);
        view.Button_onceOpen_go.Get<BoxCollider>()!.Enabled = canBuy;
    }

    /// <summary>How far the bar reaches: boxes stand at even steps along it, the last at its end, whatever they ask for.</summary>
    float WayToBoxes(int eggs)
    {
        var step = view.Grid_boxList_grd.CellWidth / view.Sprite_forground_sp.Width;
        var (before, from) = (0, 0f);
        for (var i = 0; i < boxItemList.Count; i++)
        {
            var (wanted, to) = (boxItemList[i].data.par, 1 - (boxItemList.Count - 1 - i) * step);
            if (eggs < wanted) return from + (to - from) * (eggs - before) / (wanted - before);
            (before, from) = (wanted, to);
        }
        return 1;
    }

    void RefreshBoxes()
    {
        foreach (var box in boxItemList) box.UpdateItem();
        if (boxItemList is [.., { data: var last }]) view.Sprite_forground_sp.FillAmount = WayToBoxes((int)Pets.GetGainCount((uint)last.lock_term));
    }
}

/// <summary>A nest with its egg. It takes taps while it is open.</summary>
[Template(PetGainWindow.PATH, "Obj_gainItem_go")]
public sealed partial class PetNestItem : ItemBase
{
    const int LastWithArrow = 3;
    const float BetweenTaps = 1.5f, EggGoes = 0.7f, EggComes = 1.2f;

    static readonly Color dark = new(0.5f, 0.5f, 0.5f);

    [At("SpriteImage")] Sprite spriteImage;
    [At("SpriteImage/Sprite_cost_icon")] Sprite spriteCostIcon;
    [At("SpriteImage/Label_cost_num")] Label labelCostNum;
    [At("SpriteImage/egg")] Sprite egg_sp;
    [At("Label_name")] Label labelName;
    [At("Effect/q_ui_fuhua")] SceneObject psEffect;
    [At] SceneObject closed_txt;

    public JSCPetGainCfg data;
    bool isLocking;
    double lastTap = double.NegativeInfinity;

    public bool IsOpening { get; private set; }
    public bool IsCostCopper => (uint)data.cost_item == ItemData.COPPERID;

    public void Init(JSCPetGainCfg row, Func<JSCPetGainCfg, bool> hatch)
    {
        data = row;
        egg_sp.SpriteName = $"Fuhua_dan0{row.id}";
        spriteCostIcon.SpriteName = CfgMgr.Instance.GetItemCfg(row.cost_item)?.largeIcon ?? "";
        (labelName.Text, labelCostNum.Text) = (row.name, row.cost_num.ToString(CultureInfo.InvariantCulture));
        spriteImage.OnTap(() =>
        {
            var now = RunningGame.Current.Clock.Time;
            if (isLocking || !IsOpening || now - lastTap < BetweenTaps) return;
            lastTap = now;
            hatch(data);
        });
    }

    public void SetLockState(bool isLocked) => isLocking = isLocked;

    public void UpdateItem(bool isHatched)
    {
        IsOpening = ZORUR.GameDataMgr.petsData.IsOpenGainType((uint)data.id);
        spriteImage.Color = IsOpening ? Color.White : dark;
        spriteImage.SpriteName = data.tex_image + (IsOpening ? "xz" : "");
        spriteImage.SetTouchable(IsOpening);
        egg_sp.Color = spriteCostIcon.Color = labelCostNum.Color = spriteImage.Color;
        closed_txt.Active = !IsOpening;
        arrow_sp.SpriteName = IsOpening ? "Jiantou02" : "Jiantou01";
        arrow_sp.Object.Active = data.id <= LastWithArrow;
        if (!isHatched) return;
        psEffect.Burst();
        BehaviourUtil.DelayCall(EggGoes, () => ShowEgg(false));
        BehaviourUtil.DelayCall(EggComes, () => ShowEgg(true));
    }

    void ShowEgg(bool isShown)
    {
        if (egg_sp.Alive() is { } egg) egg.Object.Active = isShown;
    }
}

/// <summary>A box for so many eggs.</summary>
[Template(PetGainWindow.PATH, "Obj_boxItem_go")]
public sealed partial class PetBoxItem : ItemBase
{
    const string Closed = "zjbx05", Opened = "zjbx06";
    const float Unseen = 1 / 255f;      // the light stands in for the box

    [At("obj_offset/Sprite_rewardBox")] Sprite spriteBox;
    [At("Label_term")]                  Label labelNum;
    [At("ui_effect_lock")]              SceneObject effect_lock;

    public JSCPetGainBoxCfg data;

    public void Init(JSCPetGainBoxCfg row, Action tapped)
    {
        data = row;
        mTransform!.Object.OnTap(tapped);
    }

    public void UpdateItem()
    {
        var hatched = ZORUR.GameDataMgr.petsData.GetGainCount((uint)data.lock_term);
        var isTaken = ZORUR.GameDataMgr.boxRewardData.GetRewardBoxUnit((uint)data.box_id) is { count: > 0 };
        var isReady = !isTaken && hatched >= data.par;
        effect_lock.Active = isReady;
        spriteBox.SpriteName = isTaken ? Opened : Closed;
        spriteBox.Color = Color.White with { A = isReady ? Unseen : 1 };
        labelNum.Text = $"{hatched}/{data.par}";
        labelNum.Object.Active = !isTaken;      // an opened box asks for nothing more
    }
}

[Template(PetGainWindow.PATH)]
public partial class PetGainWindowPanel : PanelBase;
