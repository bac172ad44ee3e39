using static Bannerhall.Game.LuckyDrawData;

namespace Bannerhall.Game;

/// <summary>A card of the draw or of the grand prize: it is dealt, turned, gathered and dealt again.</summary>
[Template(NAME)]
public sealed partial class LuckyCardItem : ItemBase
{
    public const string NAME = "UI/LuckyDrawUI/LuckyCardItem";
    const string Back = "kapai01", WonFace = "kapai02", PlainFace = "kapai03";
    const float BetweenCards = 0.1f, BeforeOthers = 0.6f;
    const int Turned = 40814;
    const int FlipSound = 239;

    static readonly Vector3 flat = Vector3.Zero, onEdge = new(0, 90, 0), middle = Vector3.Zero;

    [At("BG_sp")] TweenRotation tweenRotation;
    [At(".")] TweenPosition tweenPosition;

    public int index;
    public LuckyDrawItmeType type;

    /// <summary>An animation runs that no tap may disturb.</summary>
    public bool isTween;

    Vector3 targetPos;
    InstanceIconItem icon;
    uint delayID;
    LuckyDrawUnit unit = new();

    static LuckyDrawData Data => ZORUR.GameDataMgr.luckyDrawData;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        BG_sp.OnTap(OnCardClick);
        icon = new InstanceIconItem(Icon_go, IconType.Icon_goods);
        viewGO.Active = false;
    }

    public static LuckyCardItem[] Make(int count, LuckyDrawItmeType type, SceneObject place) =>
    [
        .. Enumerable.Range(0, count).Select(i =>
        {
            var card = AddRow<LuckyCardItem>(place);
            card.SetIndex(i, type);
            return card;
        }),
    ];

    public void SetIndex(int index, LuckyDrawItmeType type)
    {
        (this.index, this.type) = (index, type);
        targetPos = type == LuckyDrawItmeType.BigLucky ? Data.luckyBigCardItemPos[index] : Data.luckyCardItemPos[index];
        if (type != LuckyDrawItmeType.BigLucky) return;
        Show(Back);
        mTransform!.LocalPosition = targetPos;
    }

    public void Init(LuckyDrawUnit card)
    {
        mTransform!.Object.Active = true;
        unit = card;
        icon.ShowGoods(card.id, card.num);
    }

    /// <summary>Shows it as it is now, without what led there.</summary>
    public void SetShowState()
    {
        Stop();
        tweenRotation.From = flat;
        tweenRotation.ResetToBeginning();
        if (Data.stage == CardDrawRecord.Preview) deal();
        else showDownState();
    }

    public void showDownState()
    {
        tweenPosition.From = tweenPosition.To = targetPos;
        tweenPosition.ResetToBeginning();
        Show(unit.state == 0 ? Back : unit.stateType == LuckyDrawUnit.Won ? WonFace : PlainFace);
    }

    public void deal()
    {
        Show(PlainFace);
        Move(middle, targetPos, index * BetweenCards);
    }

    /// <summary>A turn begins: the cards go face down, meet in the middle and are dealt.</summary>
    public void shuffle()
    {
        isTween = true;
        Then(TurnAway(), () => Then(TurnBack(Back), () => Then(Gather(), () => Then(Deal(), End))));
    }

    public void showDown()
    {
        isTween = true;
        Then(TurnAway(Back), () =>
        {
            TurnBack(WonFace);
            End();
        });
    }

    /// <summary>The last card of a turn: the prizes that were missed show too.</summary>
    public void fourShowDown(int tapped)
    {
        if (index == tapped) showDown();
        else if (unit.state != 1)
        {
            isTween = true;
            ShowMissed(End);
        }
    }

    public void bigShowDown()
    {
        if (unit.state == 1) Then(TurnAway(Back), () => TurnBack(WonFace));
        else ShowMissed(static () => { });
    }

    /// <summary>From one turn to the preview of the next.</summary>
    public void ShowDownAndShuffle(LuckyDrawUnit next)
    {
        const float beforeFaces = 0.2f, beforeNext = 0.4f;
        isTween = true;
        var isHidden = unit.state == 0;
        if (isHidden) TurnAway(Back);
        Then(beforeFaces, () =>
        {
            if (isHidden) TurnBack(PlainFace);
            Then(beforeNext, () => Then(TurnAway(), () =>
            {
                Init(next);
                Then(TurnBack(Back), () => Then(Gather(), () =>
                {
                    Show(PlainFace);
                    Then(Deal(), End);
                }));
            }));
        });
    }

    public void OnClose() => Stop();

    public override void OnDestroy()
    {
        Stop();
        icon.Clear();
        base.OnDestroy();
    }

    void ShowMissed(Action then) => Then(BeforeOthers, () => Then(TurnAway(Back), () =>
    {
        TurnBack(PlainFace);
        Data.isEndBigLucky = true;
        if (type == LuckyDrawItmeType.Normal) unit.state = 1;
        then();
    }));

    float TurnAway(string? face = null)
    {
        if (face != null) Show(face);
        return Turn(flat, onEdge);
    }

    float TurnBack(string face)
    {
        Show(face);
        if (face == WonFace) ZAD.SoundMgr.PlaySound(FlipSound);
        return Turn(onEdge, flat);
    }

    float Gather() => Move(targetPos, middle, 0);
    float Deal() => Move(middle, targetPos, index * BetweenCards);

    float Turn(Vector3 from, Vector3 to)
    {
        (tweenRotation.From, tweenRotation.To) = (from, to);
        tweenRotation.Restart();
        return tweenRotation.Delay + tweenRotation.Duration;
    }

    float Move(Vector3 from, Vector3 to, float delay)
    {
        (tweenPosition.From, tweenPosition.To, tweenPosition.Delay) = (from, to, delay);
        tweenPosition.Restart();
        return delay + tweenPosition.Duration;
    }

    void Show(string face)
    {
        BG_sp.SpriteName = face;
        Icon_go.Active = face != Back;
    }

    void Then(float seconds, Action step)
    {
        BehaviourUtil.StopRoutine(delayID);
        delayID = BehaviourUtil.DelayCall(seconds, step);
    }

    void End() => isTween = false;

    void Stop()
    {
        BehaviourUtil.StopRoutine(delayID);
        isTween = false;
    }

    void OnCardClick()
    {
        if (type == LuckyDrawItmeType.BigLucky)
        {
            if (Data.isLucky != 1)
            {
                Screens.CloseLuckyBigDrawFace();
                return;
            }
            if (!Data.isCanClick) return;      // the prize lies under the card that was tapped first
            Data.SetBigBeforeListData();
            Data.bigLuckyDrawIndex = index;
            MsgLuckyDraw.Instance.ReqLcukyDrawBigShowDown();
            return;
        }
        if (isTween || !Data.isCanClick) return;
        if (Data.flopTimes == CardDrawRecord.FlopsOfTurn) Say(Turned);
        else if (Data.GetfreeFlopTimes < 1 && !Draws.Holds(Data.spendPropId, Data.curSpendNum))
            Draws.OfferToBuy((uint)Data.speenGoodId, ActitityType.LuckyDraw);
        else if (Data.stage == CardDrawRecord.Turn && unit.state == 0) MsgLuckyDraw.Instance.ReqLcukyDrawShowDown((uint)index + 1);
    }
}
