using System.Globalization;

namespace Bannerhall.Game;

/// <summary>An office: what it brings, who may challenge its holders, and up to two of them.</summary>
[Screen(PanelID.PvpFFOfficeInfoFace, Field = "officeInfoMdt")]
public sealed partial class OfficeInfoFaceMdt : MediatorBase<FFOfficeInfoUIPanel>, IZUpdate
{
    const float CD = 1;

    static readonly Color locked = new(0, 1, 1), dim = new(0.5f, 0.5f, 0.5f);

    OfficeItem[] _itemList = [];
    FightforOfficeData? _officeData;
    bool _starTime;
    double _curTime;

    public void SetData(FightforOfficeData office) => _officeData = office;

    public override void OnInit()
    {
        view.Button_change_go.OnTap(OnChangePlayerBtn);
        view.Button_close_go.OnTap(Screens.CloseOfficeInfoFace);
        _itemList = [Row<OfficeItem>(view.PlayerFightItem1_go), Row<OfficeItem>(view.PlayerFightItem2_go)];
    }

    public override void OnOpen()
    {
        UpdateWhileOpen(this);
        While(open: MsgFightfor.OfficesTold, ResOpenOffice);
        UpdatePanel();
    }

    void UpdatePanel()
    {
        if (_officeData is not { } office) return;
        view.Sprite_office_sp.Text = FightForData.GetOfficeName(office.country, office.office);
        view.Sprite_country_sp.SpriteName = FightForData.GetCountrySpriteName(office.country);
        view.Label_salary_txt.Text = Text(Texts.DailySalary, office.cfg?.Salary);
        view.Label_plus_txt.Text = FightForData.GetOfficePlusDes(office.country, office.office);
        view.LabelChallengeTip.Text = FightForData.GetTopOffice(office.country, office.office);
        view.Label_change_txt.Text = Text(Texts.OtherRivals);
        SetChangeBtnState(HasMore && !_starTime);
        for (var i = 0; i < _itemList.Length; i++) _itemList[i].UpdateView(office.playerList.ElementAtOrDefault(i));
    }

    /// <summary>There are others than those who are shown.</summary>
    bool HasMore => _officeData?.playerList.Count >= _itemList.Length;

    void SetChangeBtnState(bool active)
    {
        view.Button_change_go.SetTouchable(active);
        view.Button_change_go.Color = active ? Color.White : locked;
        view.Label_change_txt.Color = active ? Color.White : dim;
    }

    void OnChangePlayerBtn()
    {
        SetChangeBtnState(false);
        MsgFightfor.Instance.ReqOfficeList(_officeData!.country, _officeData.office, 1);
    }

    void ResOpenOffice()
    {
        (_starTime, _curTime) = (true, RunningGame.Current.Clock.Time);
        if (_officeData is { } office && ZORUR.GameDataMgr.fightforData.RivalsIn(office.country, office.office).ToArray() is { Length: > 0 } others)
        {
            office.playerList.Clear();
            office.playerList.AddRange(others);
        }
        UpdatePanel();
        view.Label_change_txt.Text = Text(Texts.Seconds, CD);
    }

    public void ZUpdate()
    {
        if (!_starTime || RunningGame.Current.Clock.Time - _curTime < CD) return;
        _starTime = false;
        view.Label_change_txt.Text = Text(Texts.OtherRivals);
        SetChangeBtnState(HasMore);
    }

    public override void OnClose()
    {
        _starTime = false;
        foreach (var item in _itemList) item.StopWaiting();
    }

    public override void OnDestroy()
    {
        foreach (var item in _itemList) item.OnDestroy();
    }
}

[Template("UI/Contests/PvpFFOfficeInfoFace")]
public sealed partial class FFOfficeInfoUIPanel : PanelBase
{
    [At] public Sprite Button_change_go;
}

/// <summary>A holder of the office, and the button to fight for his seat.</summary>
[Template("UI/Contests/PvpFFOfficeInfoFace", "PlayerFightItem1_go")]
public sealed partial class OfficeItem : ItemBase
{
    const int Sound = 223;

    readonly OfficeChallenge challenge = new();
    [At] SceneObject Button_fight;
    InstanceIconItem _icon = null!;
    FightforPlayerData? _playerData;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        _icon = new(InIcon_head, IconType.Icon_player);
        Button_fight.OnTap(() =>
        {
            ZAD.SoundMgr.PlaySound(Sound);
            if (_playerData is { } holder) challenge.Begin(holder);
        });
    }

    public void UpdateView(FightforPlayerData? holder)
    {
        mTransform!.Object.Active = holder != null;
        if ((_playerData = holder) == null) return;
        _icon.SetIconType(() => _icon.PlayerIcon!.Init(holder!.head, 0));
        (Label_name.Text, Label_fighting.Text) = (holder!.name, holder.power.ToString(CultureInfo.InvariantCulture));
        Label_vipLv.Text = Text(Texts.RivalVip, holder.vipLv);
        Button_fight.Active = holder.id != Player.ID;
        var isRival = Player.Country == COUNTRY.NONE || holder.country == Player.Country;
        JSUtil.SetButtonState(Button_fight, isRival, isActiveCollider: true);      // a tap on the grey one says why
    }

    public void StopWaiting() => challenge.Stop();

    public override void OnDestroy()
    {
        StopWaiting();
        _icon.Clear();
        base.OnDestroy();
    }
}
