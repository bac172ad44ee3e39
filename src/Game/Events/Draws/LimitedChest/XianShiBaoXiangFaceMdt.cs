using static Bannerhall.Game.UIModelDisplayType;
using static Bannerhall.Game.XianShiBaoXiangShowType;

namespace Bannerhall.Game;

/// <summary>Chests for a few days: a hero or a pet lies in the best of them, and points open further boxes.</summary>
[Screen(PanelID.XianShiBaoXiangFace)]
public sealed partial class XianShiBaoXiangFaceMdt : MediatorBase<XianShiBaoXiangFaceView>
{
    const int BetterChests = 50064, Used = 50065, FreeLeft = 50066, HelpTitle = 50073;
    const int Locked = 0, Ready = 1, Claimed = 2;

    /// <summary>How far the bar is filled when each box is reached.</summary>
    static readonly float[] fills = [0.075f, 0.187f, 0.3f, 0.42f, 0.53f, 0.62f, 0.729f, 0.832f, 1];

    readonly int[] BoxStates = new int[fills.Length];
    int activityId;
    ActivityUnit? activityInfo;
    JSCActivityLimitedTimeCfg? activityLimitedTimeCfg;
    HeroUnit? _curHero;
    JSCPetsCfg? _curPetCfg;
    XianShiBaoXiangData xsbxData = new();
    List<JSCActivityLimitedTimeRankCfg> altrList = [];
    XianShiBaoXiangData.RankInfo[] rankInfos = [];
    ListRows<PHJLItem> prizesOfPlaces;
    ListRows<JFJLItem> places;
    ListRows<ChestPreviewItem>? preview;
    List<rewardUnit> previewed = [];

    /// <summary>The hero is looked at, and stands on the same stage.</summary>
    bool isAside;

    public override int needPanelNum => 4;

    static UIModelDisplayMgr Stage => UIModelDisplayMgr.Instance;

    (int Id, int Needed)[] Boxes => activityLimitedTimeCfg?.Boxes ?? [];

    int SecondsToOpen => Draws.Left(activityInfo?.activityRealEndTime ?? 0);

    public void SetData(ActivityUnit running)
    {
        (activityInfo, activityId) = (running, running.activityID);
        activityLimitedTimeCfg = XianShiBaoXiangData.GetActivityLimitedTimeCfg(activityId);
        if (activityLimitedTimeCfg is not { } row) return;
        _curPetCfg = row.showType == (int)PET ? CfgMgr.Instance.GetPetsCfg(row.showHeroes) : null;
        _curHero = row.showType == (int)HERO ? Roster.GetHeroUnit((uint)row.showHeroes) : null;
    }

    public override void OnInit()
    {
        view.guanBiBtn_sp.OnTap(Screens.CloseXianShiBaoXiangFace);
        view.Btn_kaiXiangYiCi_sp.OnTapOnce(kaiXiangYiCiClick);
        view.Btn_kaiXiangShiCi_sp.OnTapOnce(kaiXiangShiCiClick);
        view.help_sp.OnTap(() => Screens.OpenXianShiBaoXiangHelpInfoFace(activityInfo?.cfg.Des ?? "", Text(HelpTitle)));
        view.Btn_shuaxing_sp.OnTap(() =>
        {
            if (IsOn(SecondsToOpen)) Ask();
        });
        (view.Texture_hero_go.Width, view.Texture_hero_go.Height) = (1160, 653);
        view.Texture_hero_go.OnTap(CheckHero);
        foreach (var (i, box) in view.boxes.Index()) box.Box.OnTap(() => OpenBox(i));
        preview = new(view.reward_wrap, view.reward_inicon, (row, i) => row.Show(previewed[i]));
        prizesOfPlaces = new(view.PHJLEquipwrap, (row, i) => row.SetData(altrList[i], i));
        places = new(view.JFPHEquipwrap, (row, i) => row.SetData(rankInfos[i], i));
    }

    public override void OnOpen()
    {
        view.Texture_hero_go.Bind(activityLimitedTimeCfg?.showType == (int)PET ? MDT_Pet : MDT_Heros);
        view.Panel_JFJL_pn.Depth = view.depth + 1;
        view.Panel_PHJL_pn.Depth = view.depth + 2;
        view.JueSeMoXing_pn.Depth = view.depth + 3;
        view.reward_pn.Depth = view.depth + 4;
        go!.Active = false;      // until its state is known
        While(open: MsgXianShiBaoXiang.Told, UpdateData_12855);
        While(open: MsgXianShiBaoXiang.BoxClaimed, UpdateBoxState);
        EachSecond(ShowTime);
        if (activityInfo != null) CloseWith(activityInfo.activityType);
        Ask();
    }

    void Ask() => MsgXianShiBaoXiang.Instance.Req12855(activityId, isNeedRank: true);

    public override void OnClose() => view.Texture_hero_go.UnBind();

    void UpdateData_12855(XianShiBaoXiangData data)
    {
        if (activityLimitedTimeCfg is not { } row || go is not { } root) return;
        var isFirst = !root.Active && !isAside;
        xsbxData = data;
        root.Active = !isAside;
        if (isFirst)
        {
            altrList = XianShiBaoXiangData.GetActivityLimitedTimeRankCfgByActivityId(activityId);
            prizesOfPlaces.Show(altrList.Count);
            previewed = ZORUR.GameDataMgr.boxRewardData.GetRewardList(row);
            preview?.Show(previewed.Count);
            CreatModel();
        }
        if (data.rankList != null)
        {
            rankInfos = data.rankList;
            places.Show(rankInfos.Length, isKept: true);
        }
        view.paiMing_txt.Text = data.myRank <= 0 ? Text(Texts.None) : $"{data.myRank}";
        (view.jiFeng_txt.Text, view.yongYou_txt.Text) = ($"{data.integral}", $"{Player.Gold}");
        (view.yiCiYuanBao_txt.Text, view.shiCiYuanBao_txt.Text) = (data.freeTimes == 0 ? Text(Texts.FreeChest) : $"{row.oneCostGold}", $"{row.tenCostGold}");
        view.openbox_txt.Text = Text(BetterChests, CfgMgr.Instance.GetItemCfg(row.advancedBoxID_1)?.descrip,
            CfgMgr.Instance.GetItemCfg(row.advancedBoxID_2)?.descrip);
        view.context_txt.Text = Text(data.freeTimes != 0 ? Used : FreeLeft);
        ShowBoxes();
    }

    /// <summary>The bar ends at the last box that is reached.</summary>
    void ShowBoxes()
    {
        view.jingDu_sp.FillAmount = 0;
        foreach (var (i, (id, needed)) in Boxes.Index())
        {
            var (sprite, light, label) = view.boxes[i];
            label.Text = $"{needed}";
            BoxStates[i] = Locked;
            if (ZORUR.GameDataMgr.boxRewardData.GetRewardBoxUnit((uint)id) is not { } box) continue;
            var isReached = xsbxData.integral >= (long)needed;
            if (isReached) view.jingDu_sp.FillAmount = fills[i];
            BoxStates[i] = box.count != 0 ? Claimed : isReached ? Ready : Locked;
            light.Active = BoxStates[i] == Ready;
            sprite.SpriteName = BoxStates[i] == Claimed ? "baoxiang_dakai" : "baoxiang_guanbi";
        }
    }

    void UpdateBoxState(uint claimed)
    {
        var i = Array.FindIndex(Boxes, box => box.Id == claimed);
        if (i < 0) return;
        BoxStates[i] = Claimed;
        view.boxes[i].Light.Active = false;
        view.boxes[i].Box.SpriteName = "baoxiang_dakai";
    }

    void OpenBox(int i)
    {
        if (IsOn(Draws.Left(activityInfo?.activityEndTime ?? 0))) Screens.OpenXianShiBaoXiangBoxRewardFace(BoxStates[i], Boxes[i].Id, activityId);
    }

    void kaiXiangYiCiClick()
    {
        var (isFree, price) = (xsbxData.freeTimes == 0, activityLimitedTimeCfg!.oneCostGold);
        if (IsOn(SecondsToOpen) && (isFree || Player.IsGoldFulfil((uint)price)))
            MsgXianShiBaoXiang.Instance.OneChest.Tap(isFree, price, () =>
            {
                if (IsOn(SecondsToOpen)) Draw(isOne: true);      // it may have ended while he was asked
            });
    }

    void kaiXiangShiCiClick()
    {
        if (IsOn(SecondsToOpen) && Player.IsGoldFulfil((uint)activityLimitedTimeCfg!.tenCostGold)) Draw(isOne: false);
    }

    void Draw(bool isOne) =>
        Screens.OpenXianShiBaoXiangCardFace(isOne, activityLimitedTimeCfg!, (int)xsbxData.freeTimes, (int)xsbxData.integral);

    static bool IsOn(int secondsLeft)
    {
        if (secondsLeft > 0) return true;
        Say(Texts.ChestEventIsOver);
        return false;
    }

    void CreatModel()
    {
        if (_curPetCfg is { } kind)
        {
            var pet = new PetUnit("", (uint)kind.id);
            PetModel.Show(pet, pet.OffsetPosCompose, AniType.showidle, () => PetModel.Turn(view.Texture_hero_go, pet));
        }
        view.Sprite_county_sp.Object.Active = _curHero != null;
        if (_curHero is not { } hero) return;
        view.Sprite_county_sp.SpriteName = Roster.GetHeroCountry(hero.Country);
        (view.country_txt.Text, view.hero_txt.Text) = (Text(Texts.Countries + (int)hero.Country), hero.config.name);
        Stage.AttachObject(MDT_Heros, (int)hero.id, () =>
        {
            Stage.Place(hero);
            Stage.RelationSpin(view.Texture_hero_go, MDT_Heros, (int)hero.id);
        }, isHero: true);
    }

    void CheckHero()
    {
        if (_curPetCfg is { } pet) Screens.OpenPetLookInfoFace(pet, 0);
        if (_curHero is not { } hero) return;
        Roster.CurSeleteHeroId = hero.id;
        HeroChipInfoMdt.heroType = HeroType.chip;
        SetAside(true);
        Screens.OpenHeroChipInfoFace(closed: () => SetAside(false));

        void SetAside(bool isOn)
        {
            isAside = isOn;
            go?.Active = !isOn;      // unless he has gone on to where the hero is found
        }
    }

    void ShowTime()
    {
        view.shiJian_txt.Text = JSUtil.FormatStrTime_CH_day(SecondsToOpen);
        view.yongYou_txt.Text = $"{Player.Gold}";      // boxes hold some, too
    }
}

/// <summary>Something that a chest may hold.</summary>
[Template("UI/Draws/XianShiBaoXiangFace", "reward_inicon")]
public sealed class ChestPreviewItem : ItemBase
{
    InstanceIconItem? icon;

    public void Show(rewardUnit reward) => (icon ??= new InstanceIconItem(mTransform!, IconType.Icon_goods)).ShowGoods((int)reward.id, (int)reward.num);
}
