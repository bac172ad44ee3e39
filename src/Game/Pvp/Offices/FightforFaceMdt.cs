using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Four holders of offices to challenge, country by country.</summary>
[Screen(PanelID.PvpFightForFace, "FightForFace", Close = "CloseFightFace", Field = "fightforMdt")]
public sealed partial class FightforFaceMdt : MediatorBase<FightForUIPanel>, IZUpdate
{
    const int Rivals = 4, Seconds = 3, SalaryShop = 7;
    const int RulesText = 3883, AskToPay = 3889;

    readonly List<FightforOfficeItem02> officeItem02_List = [];
    PageTabs? tabs;
    COUNTRY curCountry;
    OFFICE_NAME office;      // that the rivals shown are for
    bool _starTime;
    double refreshTime;

    public override int needPanelNum => 2;

    static FightForData Data => ZORUR.GameDataMgr.fightforData;

    public override void OnInit()
    {
        tabs = new(i => Choose((COUNTRY)(i + 1)), [], (view.Button_wei_go, view.Sprite_wei_selete_sp, view.Label_wei_txt),
            (view.Button_shu_go, view.Sprite_shu_selete_sp, view.Label_shu_txt),
            (view.Button_wu_go, view.Sprite_wu_selete_sp, view.Label_wu_txt), (view.Button_qun_go, view.Sprite_qun_selete_sp, view.Label_qun_txt));
        view.left_sp.OnEachTap(() => Choose(curCountry == COUNTRY.WEI ? COUNTRY.QUN : curCountry - 1));
        view.right_sp.OnEachTap(() => Choose(curCountry == COUNTRY.QUN ? COUNTRY.WEI : curCountry + 1));
        view.anthorBatch_btn.OnTap(OnClickAnthorBatch);
        view.Button_myOffice_go.OnTap(Screens.OpenMyOfficeFace);
        view.Button_OfficeList_go.OnTap(Screens.OpenFightForOfficeListFace);
        view.Button_shop_go.OnTap(static () => Screens.OpenShopFace(SalaryShop));
        view.Button_record_go.OnTap(() =>
        {
            Screens.OpenRecordFace();
            view.record_dot.Object.Active = false;
        });
        view.Button_help_go.OnTap(static () => Screens.OpenHelpFace(Text(Texts.RulesTitle), Text(RulesText)));
        view.Button_buzhen_go.OnTap(static () => Screens.OpenTeamFace(0, 0));
        view.Button_buyCount_go.OnTap(OnRestEnterCountBtn);
        ZORUR.NotifyMgr.CreatNotifyTemplateMC(view.Button_buzhen_go, 40, NotifyType.NT_heroSetTeam, 90, 30, 0);
        view.tips.Active = false;
        view.anthorBatch_lb.Text = Text(Texts.OtherRivals);
        for (var i = 0; i < Rivals; i++) officeItem02_List.Add(AddRow<FightforOfficeItem02>(view.challengeList_grid.Object));
    }

    public override void OnOpen()
    {
        view.list_pn.Depth = view.depth + 1;
        UpdateWhileOpen(this);
        if (view.Obj_toggle_go.Get<TweenPosition>() is { } slide) slide.Restart();
        While(open: MsgLogin.EntriesTold, ResUpdateEnterCount);
        While(open: MsgLogin.PlayerChanged, TakeOffice);
        While(open: MsgFightfor.OfficesTold, ResGetCountryInfo);
        While(open: MsgFightfor.RecordsTold, ShowNews);
        WhenRefused<Request10021>(() =>
        {
            if (Data.FightforCount > 0) AskForRivals(state: 1);      // somebody else may sit there by now
        });
        ShowNews();
        Data.CurSeleteCountry = Player.Country;
        var isStillFree = Player.Country == COUNTRY.NONE && office == OFFICE_NAME.NONE;
        curCountry = FightForData.ShownFirst(IsBack || isStillFree ? curCountry : Player.Country);      // who is free chooses, and keeps to it after a defeat
        MsgFightfor.Instance.ReqGetCountInfo(COUNTRY.NONE);      // battles and promotions look offices up
        if (IsBack && office == Player.Office && Data.DecideInCludeCountry(curCountry)) ResGetCountryInfo();
        else AskForRivals(state: 2);
    }

    /// <summary>Somebody has come for the player's seat.</summary>
    void ShowNews() => view.record_dot.Object.Active = Data.HasNewRecords;

    /// <summary>Who resigns, or is beaten meanwhile, has other rivals.</summary>
    void TakeOffice()
    {
        RefRightPartInfo();
        if (office != Player.Office) AskForRivals(state: 1);
    }

    /// <summary>Those of the other countries are asked for when they are looked at.</summary>
    void AskForRivals(int state)
    {
        office = Player.Office;
        for (var country = COUNTRY.WEI; country <= COUNTRY.QUN; country++) Data.ClearPlayerList(country);
        MsgFightfor.Instance.ReqOfficeList(curCountry, office, state);
    }

    void Choose(COUNTRY country)
    {
        curCountry = country;
        if (Data.DecideInCludeCountry(country)) ResGetCountryInfo();
        else MsgFightfor.Instance.ReqOfficeList(country, Player.Office, 1);
    }

    void OnClickAnthorBatch()
    {
        JSUtil.SetButtonState(view.anthorBatch_btn.Object, false);
        (_starTime, refreshTime) = (true, RunningGame.Current.Clock.Time);
        MsgFightfor.Instance.ReqOfficeList(curCountry, Player.Office, 1);
    }

    void ResGetCountryInfo()
    {
        tabs!.Show((int)curCountry - 1);
        view.country_sp.SpriteName = curCountry switch
        {
            COUNTRY.WEI => "huizhang_wei",
            COUNTRY.SHU => "huizhang_shu",
            COUNTRY.WU => "huizhang_wu",
            _ => "huizhang_qun"
        };
        Data.CurSeleteCountry = curCountry;
        ResUpdateEnterCount();
        RefRightPartInfo();
        ShowRivals();
    }

    void ShowRivals()
    {
        for (var i = 0; i < officeItem02_List.Count; i++) officeItem02_List[i].UpdateView(Data.GetPlayerData(curCountry, i), curCountry);
        view.challengeList_grid.Reposition();
    }

    /// <summary>The next batch can be asked for after three seconds, whatever has become of the last.</summary>
    public void ZUpdate()
    {
        if (!_starTime) return;
        var passed = (int)(RunningGame.Current.Clock.Time - refreshTime);
        if (passed < Seconds)
        {
            view.anthorBatch_lb.Text = Text(Texts.Seconds, Seconds - passed);
            return;
        }
        _starTime = false;
        view.anthorBatch_lb.Text = Text(Texts.OtherRivals);
        JSUtil.SetButtonState(view.anthorBatch_btn.Object, true);
    }

    void ResUpdateEnterCount()
    {
        view.Label_count_txt.Text = $"{Data.FightforCount}/{Data.MAX_FIGHTFOR_COUNT}";
        view.Label_count_txt.Object.Active = Data.FightforCount != 0;
        view.Button_buyCount_go.Active = Data.FightforCount == 0;
    }

    void RefRightPartInfo()
    {
        var (country, office) = (Player.Country, Player.Office);
        var isFree = country == COUNTRY.NONE;
        view.myOfficeName_lb.Text = isFree ? Text(Texts.None) : FightForData.GetCountryName(country, 1) + FightForData.GetOfficeName(country, office);
        view.mySalaryName_lb.Text = FightForData.RowOf(office) is { } row ? Text(Texts.DailySalary, row.Salary) : Text(Texts.None);
        view.tips.Active = !isFree && curCountry != country;
        view.anthorBatch_btn.Object.Active = isFree || curCountry == country;
    }

    static void OnRestEnterCountBtn()
    {
        var price = Data.Rest_cost_gold;
        Screens.OpenDialogFace(Text(AskToPay, price), DialogType.No_Yes, [() =>
        {
            if (Player.IsGoldFulfil((uint)price)) MsgFightfor.Instance.ReqRestEnterCount();
        }]);
    }

    public override void OnClose()
    {
        foreach (var row in officeItem02_List) row.StopWaiting();
    }

    public override void OnDestroy() => ItemBase.ClearItemBase(officeItem02_List);
}

[Template("UI/Contests/PvpFightForFace")]
public sealed partial class FightForUIPanel : PanelBase;

/// <summary>Somebody who holds an office, with a button to fight for it. The office's name tells more about it.</summary>
[Template(PATH)]
public sealed partial class FightforOfficeItem02 : ItemBase
{
    public const string PATH = "UI/FightForUI/FFOfficeItem02";
    const int Sound = 223;

    readonly OfficeChallenge challenge = new();
    [At("office_lb/name_lb")] Label officeName_lb;
    [At("power_lb/name_lb")] Label powerName_lb;
    COUNTRY countryType;
    FightforPlayerData? _playerData;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        viewGO.Active = false;
        go_btn.OnTap(OnClickChallenge);
        office_lb.OnTap(() =>
        {
            if (_playerData is not { } shown) return;
            var office = new FightforOfficeData(countryType, shown.office);
            office.playerList.AddRange(ZORUR.GameDataMgr.fightforData.RivalsIn(countryType, shown.office));
            Screens.OpenOfficeInfoFace(office);
        });
    }

    public void UpdateView(FightforPlayerData? opponent, COUNTRY country)
    {
        countryType = country;
        _playerData = opponent;
        mTransform!.Object.Active = opponent != null;
        if (opponent == null) return;
        office_lb.Text = FightForData.GetOfficeName(country, opponent.office);
        vip_lb.Text = Text(Texts.RivalVip, opponent.vipLv);
        officeName_lb.Text = opponent.name;
        powerName_lb.Text = opponent.power.ToString(CultureInfo.InvariantCulture);
        head_sp.SpriteName = opponent.head;
        var own = Player.Country;
        JSUtil.SetButtonState(go_btn.Object, own == COUNTRY.NONE || opponent.country == own);
    }

    void OnClickChallenge()
    {
        if (_playerData is not { } opponent) return;
        ZAD.SoundMgr.PlaySound(Sound);
        challenge.Begin(opponent);
    }

    public void StopWaiting() => challenge.Stop();

    public override void OnDestroy()
    {
        StopWaiting();
        base.OnDestroy();
    }
}
