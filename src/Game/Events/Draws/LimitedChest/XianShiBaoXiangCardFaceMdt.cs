namespace Bannerhall.Game;

[Template("UI/Draws/XianShiBaoXiangCardFace")]
public partial class XianShiBaoXiangCardUIPanel : PanelBase
{
    [At] public SceneObject CardAgainOne_btn, CardAgainTen_btn;
    [At] public TweenScale CardIconItemMy_go;
}

/// <summary>One of ten cards, with its way from the middle to its place.</summary>
public sealed class ChestCard(SceneObject card)
{
    readonly TweenPosition moves = card.Get<TweenPosition>()!;
    readonly TweenScale grows = card.Get<TweenScale>()!;
    readonly SceneObject face = card.Find("CardIcon")!, flash = card.Find("CardIconps")!;
    readonly InstanceIconItem icon = new(card.Find("CardIcon")!, IconType.Icon_goods);

    public void Reset()
    {
        moves.Enabled = grows.Enabled = false;
        (card.Transform.LocalPosition, card.Transform.LocalScale) = (Vector3.Zero, Vector3.Zero);
        face.Active = flash.Active = false;
    }

    public void Gather()
    {
        face.Active = false;
        moves.PlayReverse();
        grows.PlayReverse();
    }

    public void Deal(XianShiBaoXiangData.Item won)
    {
        moves.Restart();
        grows.Restart();
        face.Active = true;
        Fill(icon, won);
        flash.Active = true;
        flash.Burst();
    }

    public void HideFlash() => flash.Active = false;
    public void Clear() => icon.Clear();

    public static void Fill(InstanceIconItem icon, XianShiBaoXiangData.Item won) => icon.SetIconType(won.itemID, _ =>
    {
        var (goods, row) = (icon.GoodsIcon!, CfgMgr.Instance.GetItemCfg((int)won.itemID));
        goods.SetGoodNum(won.itemNum);
        goods.SetName(isShow: true);
        goods.SetChouKa(row?.level ?? 0);
        goods.SetTipsFace(true);
    });
}

public sealed class XianShiBaoXiangCardFaceView : XianShiBaoXiangCardUIPanel
{
    public ChestCard[] cards = [];
    public InstanceIconItem? oneCardIcon;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        cards = [.. CardTenIcon_go.Transform.Children.Select(static card => new ChestCard(card.Object))];
        oneCardIcon = new InstanceIconItem(CardIcon_go, IconType.Icon_goods);
    }

    public override void OnDestroy()
    {
        foreach (var card in cards) card.Clear();
        base.OnDestroy();
    }
}

/// <summary>Opens chests and deals what was in them, one or ten at a time.</summary>
[Screen(PanelID.XianShiBaoXiangCardFace, Field = "xianshibaoxiangCardMdt")]
public sealed partial class XianShiBaoXiangCardFaceMdt : MediatorBase<XianShiBaoXiangCardFaceView>
{
    const int Score = 50331;
    const float BetweenCards = 0.05f, Flash = 0.1f, BeforeOne = 0.2f;
    const int OneSound = 238, CardSound = 239;

    /// <summary>False from the moment a chest is asked for until its cards lie.</summary>
    bool isCanBackUp;

    JSCActivityLimitedTimeCfg? activityLimitedTimeCfg;
    int freeCount, integral;
    bool isOne, isComXSBX;
    List<XianShiBaoXiangData.Item> xsbxItems = [];

    public override int needPanelNum => 1;
    public override bool CanClosePanle => isCanBackUp;

    /// <summary>Opens one chest, or ten, as soon as it shows.</summary>
    /// <param name="free">How many chests were free already.</param>
    public void SetData(bool isOne, JSCActivityLimitedTimeCfg chests, int free, int points) =>
        (this.isOne, activityLimitedTimeCfg, freeCount, integral, isComXSBX) = (isOne, chests, free, points, true);

    public override void OnInit()
    {
        view.CardAgainOne_btn.OnTapOnce(CardAgainOneClick);
        view.CardAgainTen_btn.OnTapOnce(CardAgainTenClick);
        view.close_sp.OnTap(Screens.CloseXianShiBaoXiangCardFace);
    }

    public override void OnOpen()
    {
        isCanBackUp = false;
        While(open: MsgXianShiBaoXiang.OpenedFree, won =>
        {
            freeCount++;
            OpenChouJiangData(won);
        });
        While(open: MsgXianShiBaoXiang.OpenedPaid, OpenChouJiangData);
        While(open: MsgXianShiBaoXiang.Told, chest =>
        {
            freeCount = (int)chest.freeTimes;      // a new day may have begun
            ShowPrices();
            ShowScore((int)chest.integral);
        });
        While(open: MsgXianShiBaoXiang.Refused, Unlock);
        ResetView();
        ShowPrices();
        ShowScore(integral);
        if (!isComXSBX)
        {
            Reveal();
            return;
        }
        isComXSBX = false;
        if (isOne) AskForOne();
        else AskForTen();
    }

    public override void OnClose() => ResetView();

    void AskForOne()
    {
        Lock();
        MsgXianShiBaoXiang.Instance.Req12857(activityLimitedTimeCfg!.activityID, freeCount > 0 ? Request12857.Paid : Request12857.Free);
    }

    void AskForTen()
    {
        Lock();
        MsgXianShiBaoXiang.Instance.Req12859(activityLimitedTimeCfg!.activityID);
    }

    void CardAgainOneClick()
    {
        var (isFree, price) = (freeCount < 1, activityLimitedTimeCfg!.oneCostGold);
        MsgXianShiBaoXiang.Instance.OneChest.Tap(isFree, price, () => Again(isFree ? 0 : price, AskForOne));
    }

    void CardAgainTenClick() => Again(activityLimitedTimeCfg!.tenCostGold, AskForTen);

    void Again(int price, Action ask)
    {
        if (!ZORUR.GameDataMgr.activityData.isOpenXianShiBaoXiang)
        {
            Say(Texts.ChestEventIsOver);
            return;
        }
        foreach (var card in view.cards) card.Gather();
        if (price == 0 || Player.IsGoldFulfil((uint)price)) ask();
    }

    void Lock()
    {
        isCanBackUp = false;
        FullMashBtn(false);
    }

    void Unlock()
    {
        isCanBackUp = true;
        FullMashBtn(true);
    }

    void FullMashBtn(bool isOn)
    {
        foreach (var button in new[] { view.CardAgainOne_btn, view.CardAgainTen_btn }) JSUtil.SetButtonState(button, isOn);
    }

    void OpenChouJiangData(List<XianShiBaoXiangData.Item> won)
    {
        ResetView();
        xsbxItems = won;
        ShowPrices();
        Reveal();
    }

    void ShowPrices()
    {
        view.CardAgainOneCost_txt.Text = freeCount < 1 ? Text(Texts.FreeChest) : $"{activityLimitedTimeCfg?.oneCostGold}";
        view.CardAgainTenCost_txt.Text = $"{activityLimitedTimeCfg?.tenCostGold}";
    }

    void ShowScore(int points) => view.jiFeng_txt.Text = Text(Score, integral = points);

    void ResetView()
    {
        view.CardIconItemMy_go.Enabled = false;
        view.CardIconItemMy_go.Transform.LocalScale = Vector3.Zero;
        view.OneEffect_go.Active = view.CardOneIcon_go.Active = view.CardTenIcon_go.Active = false;
        foreach (var card in view.cards) card.Reset();
    }

    void Reveal()
    {
        if (xsbxItems.Count == 1) ActiveOne();
        else if (xsbxItems.Count == view.cards.Length) ActiveTen();
        else Unlock();
    }

    void ActiveOne()
    {
        view.CardOneIcon_go.Active = true;
        view.CardIconItemMy_go.Restart();
        ChestCard.Fill(view.oneCardIcon!, xsbxItems[0]);
        ZAD.SoundMgr.PlaySound(OneSound);
        After(BeforeOne, () =>
        {
            view.OneEffect_go.Active = true;
            view.OneEffect_go.Burst();
            Unlock();
        });
    }

    void ActiveTen()
    {
        view.CardTenIcon_go.Active = true;
        foreach (var (i, card) in view.cards.Index())
            After(i * BetweenCards, () =>
            {
                card.Deal(xsbxItems[i]);
                ZAD.SoundMgr.PlaySound(CardSound);
                After(Flash, () =>
                {
                    card.HideFlash();
                    if (i == view.cards.Length - 1) Unlock();
                });
            });
    }
}
