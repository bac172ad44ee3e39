namespace Bannerhall.Game;

[Template("UI/Draws/LuckyDrawFace")]
public partial class LuckyDrawUIPanel : PanelBase;

public sealed class LuckyDrawFaceView : LuckyDrawUIPanel;

/// <summary>Eight cards: they are shown, shuffled, and four of them turned.</summary>
[Screen(PanelID.LuckyDrawFace)]
public sealed partial class LuckyDrawFaceMdt : MediatorBase<LuckyDrawFaceView>
{
    const int Luck = 40807, FreeRefreshes = 40810, Start = 40811, Again = 40812, Needed = 40813, HelpTitle = 40815, HelpText = 40816, AskForGold = 50059;

    readonly FreeAtFirst refresh = new(AskForGold);

    LuckyCardItem[] luckyCardItems = [];
    static LuckyDrawData luckyDrawData => ZORUR.GameDataMgr.luckyDrawData;

    /// <summary>Cards move, or an answer is awaited.</summary>
    public bool IsBusy => isTween || !luckyDrawData.isCanClick;

    bool isTween => Array.Exists(luckyCardItems, static card => card.isTween);

    public override void OnInit()
    {
        luckyDrawData.DataInit();
        ShowGoods(view.GridHitProp_go.Object, luckyDrawData.hitProp, luckyDrawData.hitPropNum);
        ShowGoods(view.GridExtraProp_go.Object, luckyDrawData.extraProp, luckyDrawData.extraPropNum);
        luckyCardItems = LuckyCardItem.Make(luckyDrawData.luckyDrawList.Length, LuckyDrawData.LuckyDrawItmeType.Normal, view.Obj_LuckyCard_go);
        if (luckyDrawData.stage != 0) Resinfo();      // what came before the cards were there
        view.StartSeek_btn.OnTap(OnStartSeekClick);
        view.RefreshNum_btn.OnTapOnce(OnRefreshNumClick);
        view.AddProp_btn.OnTap(() => Draws.OfferToBuy((uint)luckyDrawData.speenGoodId, ActitityType.LuckyDraw));
        view.button_help_go.OnTap(static () => Screens.OpenHelpFace(Text(HelpTitle), Text(HelpText)));
        view.close_sp.OnTap(Screens.CloseLuckyDrawFace);
    }

    static void ShowGoods(SceneObject places, int[] items, int[] counts)
    {
        foreach (var (place, item, count) in places.Transform.Children.Zip(items, counts))
            new InstanceIconItem(place, IconType.Icon_goods).ShowGoods(item, count);
    }

    public override void OnOpen()
    {
        While(open: MsgLuckyDraw.Told, Resinfo);
        While(open: MsgLuckyDraw.Reshuffled, Resinfo);
        While(open: MsgLuckyDraw.DrawnAgain, ResAgain);
        While(open: MsgLuckyDraw.Drawn, ResStart);
        While(open: MsgLuckyDraw.PrizeClaimed, ResShowDown);
        While(open: MsgLuckyDraw.GrandPrizeOpened, OpenBig);
        While(open: MsgLuckyDraw.Pushed, UpdatePanel);
        While(open: MsgProp.StockChanged, UpdatePanel);
        CloseWith(ActitityType.LuckyDraw);
        MsgLuckyDraw.Instance.ReqLcukyDrawInfo();
        luckyDrawData.isCanClick = true;
    }

    public override void OnClose()
    {
        foreach (var card in luckyCardItems) card.OnClose();
    }

    public override void OnDestroy()
    {
        foreach (var card in luckyCardItems) card.OnDestroy();
    }

    void Resinfo()
    {
        Show(luckyDrawData.luckyDrawList, static card => card.SetShowState());
    }

    void ResAgain() => Show(luckyDrawData.beforeLuckyDrawList, card => card.ShowDownAndShuffle(luckyDrawData.luckyDrawList[card.index]));

    void ResStart()
    {
        foreach (var card in luckyCardItems) card.shuffle();
        UpdatePanel();
    }

    void ResShowDown()
    {
        var turned = luckyDrawData.luckyDrawIndex;
        Show(luckyDrawData.luckyDrawList, card =>
        {
            if (luckyDrawData.flopTimes >= CardDrawRecord.FlopsOfTurn) card.fourShowDown(turned);
            else if (card.index == turned) card.showDown();
        });
    }

    void Show(LuckyDrawUnit[] cards, Action<LuckyCardItem> play)
    {
        foreach (var card in luckyCardItems)
        {
            card.Init(cards[card.index]);
            play(card);
        }
        UpdatePanel();
    }

    void OpenBig()
    {
        luckyDrawData.isEndBigLucky = false;
        Screens.OpenLuckyBigDrawFace();
    }

    void UpdatePanel()
    {
        var data = luckyDrawData;
        var luck = Math.Min(data.luckyPoint, data.luckyMaxValue);
        view.RefreshNum_txt.Text = Text(FreeRefreshes, data.GetfreeResetTimes);
        view.RemainingNumber_txt.Text = $"{data.GetFlopTimes}";
        view.LuckyValue_txt.Text = Text(Luck, $"[00ff00]{luck}/{data.luckyMaxValue}[-]");
        view.PropConsume_txt.Text = $"{data.curSpendNum}";
        view.StartSeek_txt.Text = Text(data.stage == CardDrawRecord.Turn ? Again : Start);
        view.CurHaveLabel_txt.Text = $"{Draws.Held(data.spendPropId)}";
        view.RefreshNum_go.Active = data.GetfreeResetTimes < 1;
        view.RefreshNum_txt.Object.Active = data.GetfreeResetTimes >= 1;
        view.PropConsumeFree_go.Active = data.GetfreeFlopTimes >= 1;
        view.PropConsume_txt.Object.Active = data.GetfreeFlopTimes < 1;
        view.luckyPoint_sp.FillAmount = data.luckyMaxValue > 0 ? (float)luck / data.luckyMaxValue : 1;
        view.luckyPointfull_go.Active = luck >= data.luckyMaxValue;
        view.luckyPoint_go.Active = luck < data.luckyMaxValue;
        JSUtil.SetButtonState(view.RefreshNum_btn.Object, data.stage == CardDrawRecord.Preview);
        JSUtil.SetButtonState(view.StartSeek_btn.Object, data.stage == CardDrawRecord.Preview || data.flopTimes > 0);
        view.CurHaveBuyLabel_txt.Text = $"{data.buyStone}";
        foreach (var (i, label) in new[] { view.ExtraLabel01_txt, view.ExtraLabel02_txt, view.ExtraLabel03_txt }.Index())
            label.Text = Text(Needed,
                data.buyStone >= data.extraPropNeedNum[i] ? $"[00ff00]{data.extraPropNeedNum[i]}[-]" : $"[CEBDA8]{data.extraPropNeedNum[i]}[-]");
    }

    void OnStartSeekClick()
    {
        if (!isTween && luckyDrawData.isCanClick)
        {
            if (luckyDrawData.stage == CardDrawRecord.Preview) MsgLuckyDraw.Instance.ReqLcukyDrawStart();
            else if (luckyDrawData.flopTimes > 0)
            {
                luckyDrawData.SetBeforeListData();
                MsgLuckyDraw.Instance.ReqLcukyDrawAgain();
            }
        }
        UpdatePanel();
    }

    void OnRefreshNumClick()
    {
        if (luckyDrawData.stage != CardDrawRecord.Preview) return;
        var (isFree, price) = (luckyDrawData.GetfreeResetTimes >= 1, luckyDrawData.resetTimesSpend);
        if (isFree || Player.IsGoldFulfil((uint)price)) refresh.Tap(isFree, price, MsgLuckyDraw.Instance.ReqLcukyDrawRefresh);
    }
}
