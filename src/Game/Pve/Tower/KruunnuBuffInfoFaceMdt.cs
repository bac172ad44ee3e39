using System.Globalization;

namespace Bannerhall.Game;

[Template("UI/Trials/KruunnuBuffInfo")]
public partial class RidereBuffInfoUIPanel : PanelBase;

/// <summary>A buff on offer.</summary>
[Template("UI/Trials/KruunnuBuffInfo", "Item1_go")]
public sealed partial class TowerBuffItem : ItemBase
{
    const int Raises = 50040, Costs = 50012;

    [At("icon1_sp")]     Sprite icon;
    [At("name1_txt")]    Label name;
    [At("value1_txt")]   Label value;
    [At("xiaohao1_txt")] Label cost;
    [At("state1_sp")]    Sprite picked;

    public JSCTowerbuffCfg Buff { get; private set; } = null!;
    public bool IsPicked { get; private set; }

    public void Show(JSCTowerbuffCfg buff)
    {
        Buff = buff;
        (icon.SpriteName, name.Text) = (buff.icon, buff.buff_name);
        value.Text = Text(Raises, buff.value1 < 1 ? $"{buff.fixed_value1}" : $"{buff.value1 / 100}%");
        cost.Text = Text(Costs, buff.cost);
        Mark(isPicked: false);
    }

    public void Mark(bool isPicked)
    {
        IsPicked = isPicked;
        picked.Transform.LocalScale = isPicked ? Vector3.One : Vector3.Zero;
    }
}

/// <summary>Stars buy buffs for the climb: at the beginning of a page, and after a sweep for each page that it passed.</summary>
[Screen(PanelID.KruunnuBuffInfo, "KruunnuBuffInfoFaceMdt")]
public sealed partial class KruunnuBuffInfoFaceMdt : MediatorBase<RidereBuffInfoUIPanel>
{
    public static readonly GameEvent BonusTaken = new(PanelEventID.RIDERE_OpenShuXingJiaCheng);

    const int ChoicesLeft = 50528, ChoicesLabel = 2320, TooFewStars = 50027, IsPicked = 50035, SureToLeave = 50013;

    readonly List<TowerBuffItem> offer = [];

    /// <summary>What was picked and the server hasn't been told yet, in this order.</summary>
    readonly List<uint> PlaybuffIds = [];

    /// <summary>The climb goes on; otherwise a sweep left choices to be made.</summary>
    bool IsLineProcess = true;
    bool IsSystemSelect;

    public override int needPanelNum => 10;

    static RidereAttrInfo State => ZORUR.GameDataMgr.ridereData.ridereAttrInfo;

    /// <param name="isLineProcess">For the page ahead; otherwise for one that a sweep has passed.</param>
    public void SetData(bool isLineProcess) => (IsLineProcess, IsSystemSelect) = (isLineProcess, false);

    public override void OnInit()
    {
        view.Item1_go.Active = false;
        view.FinishBtn_sp.OnTap(SendPicks);
        view.SystemBtn_sp.OnTap(LetServerChoose);
        view.Close_sp.OnTap(Leave);
    }

    public override void OnOpen()
    {
        While(open: MsgRidere.StateTold, OnState);
        While(open: MsgRidere.OfferTold, ShowOffer);
        PlaybuffIds.Clear();
        ItemBase.ClearItemBase(offer);
        ShowStars();
        MsgRidere.Instance.Req12009();
    }

    void ShowOffer(List<AttrBuffData> offered)
    {
        ItemBase.ClearItemBase(offer);
        var rows = offered.Select(static buff => CfgMgr.Instance.GetTowerbuffCfg((int)buff.buffID)).OfType<JSCTowerbuffCfg>();
        Fill(offer, view.Grid_go, view.Item1_go, rows, (item, row) =>
        {
            item.Show(row);
            item.mTransform!.Object.OnTap(() => Pick(item));
        });
        ShowStars();
    }

    void ShowStars()
    {
        view.CurrentCountStar_txt.Text = Text(Texts.StarsNow);
        view.num_lb.Text = State.star.ToString(CultureInfo.InvariantCulture);
        view.num_txt.Text = IsLineProcess ? "" : Text(ChoicesLeft, State.sweepBuffTimes);
        view.label_num_txt.Text = IsLineProcess ? "" : Text(ChoicesLabel);
    }

    void Pick(TowerBuffItem item)
    {
        if (item.Buff.cost > State.star)
        {
            Say(TooFewStars);
            return;
        }
        if (item.IsPicked)
        {
            Say(IsPicked);
            return;
        }
        PlaybuffIds.Add((uint)item.Buff.id);
        State.star -= (uint)item.Buff.cost;      // the server's next news says what is true
        item.Mark(isPicked: true);
        ShowStars();
    }

    void Leave()
    {
        var open = offer.Where(static item => !item.IsPicked).ToList();
        if (open.Count > 0 && open.Min(static item => item.Buff.cost) < State.star)
            Screens.OpenDialogFace(Text(SureToLeave), DialogType.Cancel_Sure, [SendPicks]);
        else SendPicks();
    }

    void SendPicks()
    {
        if (IsLineProcess) MsgRidere.Instance.Req12019([.. PlaybuffIds]);
        else MsgRidere.Instance.Req12025([.. PlaybuffIds]);
        PlaybuffIds.Clear();      // the stars that the server tells from now on are without them
        Screens.CloseKruunnuBuffInfoFaceMdt();
    }

    void LetServerChoose()
    {
        IsSystemSelect = true;
        MsgRidere.Instance.Req12031(IsLineProcess ? 0u : 1, [.. PlaybuffIds]);
        if (IsLineProcess) MsgRidere.Instance.Req12019([.. PlaybuffIds]);
    }

    /// <summary>When the server was asked to choose and has chosen, this offer is over, even if others wait. Other news of the tower ends nothing.</summary>
    void OnState()
    {
        if (!IsSystemSelect)
            State.star -= Math.Min(State.star, (uint)offer.Where(item => PlaybuffIds.Contains((uint)item.Buff.id)).Sum(static item => item.Buff.cost));
        ShowStars();
        if (!IsSystemSelect) return;
        Screens.CloseKruunnuBuffInfoFaceMdt();
        if (State.sweepBuffTimes == 0) BonusTaken.Raise();
    }
}
