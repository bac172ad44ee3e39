using static Bannerhall.Game.CAMPFIGHT_OPEN_STATE;

namespace Bannerhall.Game;

/// <summary>The five cities, the phase of the war, and the ways to everything else in it.</summary>
[Screen(PanelID.CampFightMainFace, Field = "campFightMainMdt")]
public sealed partial class CampFightMainFaceMdt : MediatorBase<CampFightMainUIPanel>, IZUpdate
{
    const int RankingLater = 4290, JoiningIsOver = 4291, FightingLater = 4296, FirstPhase = 4006, Rules = 4019, RulesText = 4020;

    static readonly string[] backs = ["bg_zhunbeijieduan", "bg_fenpeijieduan", "bg_zhandoujieduan"];
    static readonly Color[] colors = [Color.Green, Color.FromBytes(255, 235, 4), Color.Red];

    readonly List<UICFCityInfo> cityItemList = [];
    readonly List<UICFWinpointRank> winPointItemList = [];
    double curTime, curActiveTime;
    uint activeState, activeTime;

    static CampFightData War => ZORUR.GameDataMgr.campFightData;
    static double Now => ZAD.TimeMgr.serverTime;
    static MsgCampFight Server => MsgCampFight.Instance;
    static COUNTRY OwnCountry => Player.Country;

    public override void OnInit()
    {
        view.Button_help_go.OnTap(static () => Screens.OpenHelpFace(Text(Rules), Text(RulesText)));
        view.Button_signCity_go.OnTap(static () => InPhase(FREE_JOIN, JoiningIsOver, Screens.OpenCampFightSignCityFace));
        view.Button_myFight_go.OnTap(OpenOwnFight);
        view.Button_lookTeam_go.OnTap(static () => Server.ReqCountryTeams(OwnCountry));
        view.Button_addAttribute_go.OnTap(static () => Screens.OpenCampFightAddAttributeFace(CF_ADD_ATTRIBUTE_TYPE.add_personal_attribute));
        view.Button_rankingList_go.OnTap(static () => InPhase(FIGHTING, RankingLater, Server.ReqPersonScoreRanking));
        view.Button_rewards_go.OnTap(Screens.OpenCampFightRewardsFace);
        view.Button_talk_go.OnTap(static () => Screens.OpenLiaoTian(ChatTab.Country));
        foreach (var city in view.Obj_citys_list.Transform.Children) cityItemList.Add(Row<UICFCityInfo>(city.Object));
        for (var i = 0; i < 4; i++) winPointItemList.Add(AddRow<UICFWinpointRank>(view.Obj_winPointRankItem_go, view.Grid_winPointRank_grd.Object));
        view.Grid_winPointRank_grd.Reposition();
        ZORUR.NotifyMgr.CreatNotifyTemplateMC(view.Button_talk_go, 400, [NotifyType.NT_campfightLiaotian], 60, 40, 0);
        ZORUR.NotifyMgr.CreatNotifyTemplateMC(view.Button_myFight_go, 400, NotifyType.NT_pvp_campfight, 110, 40, 0);
    }

    public override void OnOpen()
    {
        UpdateWhileOpen(this);
        While(open: MsgCampFight.CitiesTold, Refresh);
        While(open: MsgCampFight.CityChanged, Refresh);
        While(open: MsgCampFight.PhaseTold, ShowPhase);
        // Answers to what the buttons have asked for. Other screens of the war lie above this one and ask too.
        While(open: MsgCampFight.RankingTold, Screens.OpenCampFightRankingFace);
        While(open: MsgCampFight.CountryTeamsTold, Screens.OpenCampFightLookTeamFace);
        activeTime = 0;
        curTime = Now;
        Server.ReqActiveTime();
        Server.ReqPersonInfo();
        Server.ReqCityInfo();
        Refresh();
        if (!War.IsSceneExit) return;
        War.IsSceneExit = false;
        OpenOwnFight();
    }

    static void OpenOwnFight() => InPhase(FIGHTING, FightingLater, Screens.OpenCampFightMyFightFace);

    static void InPhase(CAMPFIGHT_OPEN_STATE phase, int otherwise, Action act)
    {
        if (War.GetCampFightSysState() == phase) act();
        else Say(otherwise);
    }

    void ShowPhase(uint phase, uint seconds)
    {
        (curActiveTime, activeState, activeTime) = (Now, Math.Min(phase, 3), seconds);
        ShowTime();
    }

    public void ZUpdate()
    {
        var phase = War.GetCampFightSysState();
        if (phase == UNOPEN)
        {
            view.Label_activeTime_txt.Text = Text(Texts.NotNow);
            return;
        }
        Tick(phase);
        if (Math.Abs(Now - curTime) < (phase == FIGHTING ? War.CF_REQCITYINFO_CD_MAX : War.CF_REQCITYINFO_CD_MIN)) return;
        curTime = Now;
        Server.ReqCityInfo();
    }

    void Tick(CAMPFIGHT_OPEN_STATE phase)
    {
        if (Math.Abs(Now - curActiveTime) < 1) return;
        curActiveTime = Now;
        if (activeTime > 0)
        {
            activeTime--;
            ShowTime();
        }
        if (activeState == (uint)phase) return;
        Server.ReqActiveTime();
        Server.ReqCityInfo();
    }

    void ShowTime()
    {
        var isKnown = activeState is >= 1 and <= 3;
        if (isKnown)
        {
            view.Sprite_ditu.SpriteName = backs[activeState - 1];
            view.Label_activeTime_txt.GradientBottom = colors[activeState - 1];
        }
        view.Label_activeTime_txt.Text = (isKnown ? Text(FirstPhase + (int)activeState - 1) + " " : "") + JSUtil.GetTime((int)activeTime);
    }

    void Refresh()
    {
        var isWar = War.GetCampFightSysState() == FIGHTING;
        view.Button_signCity_go.Active = !isWar;
        view.Effect_myFight_go.Active = view.Obj_winPointRank_go.Active = isWar;
        foreach (var city in cityItemList) city.Refresh();
        if (!isWar) return;
        var ranks = WinPointData.Rank(static city => city.country);
        for (var i = 0; i < ranks.Count; i++) winPointItemList[i].UpdateView(ranks[i], ranks[0].winPoint);
    }

    public override void OnDestroy()
    {
        ItemBase.ClearItemBase(cityItemList);
        ItemBase.ClearItemBase(winPointItemList);
    }
}

[Template("UI/CampFight/CampFightMainFace")]
public sealed partial class CampFightMainUIPanel : PanelBase;

/// <summary>A city on the map: who prepares to fight for it, or who holds it.</summary>
[Template("UI/CampFight/CampFightMainFace", "Button_luoYang")]
public sealed partial class UICFCityInfo : ItemBase
{
    static readonly string[] names = ["", "Button_luoYang", "Button_changAn", "Button_xuChang", "Button_chengDu", "Button_jianYe"];

    [At("Obj_readying/Sprite_personNum/Label")] Label labelPersonNum;
    [At("Obj_readying/Effect_sign")] EffectPlace effect_sign;
    [At("Obj_readying/mark_sp")] Sprite mark_sp;
    [At("Obj_fighting/Sprite_qizhi")] Sprite spriteQizhi;
    [At("Obj_fighting/Sprite_rank/Label_rank")] Label labelMyRank;
    CITY_ID cityId;
    uint delayBtnClickId;

    static CampFightData War => ZORUR.GameDataMgr.campFightData;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        cityId = (CITY_ID)Math.Max(0, Array.IndexOf(names, viewGO.Name));
        viewGO.OnTap(() =>
        {
            const float lastTapOfSeveral = 0.25f;
            BehaviourUtil.StopRoutine(delayBtnClickId);
            delayBtnClickId = BehaviourUtil.DelayCall(lastTapOfSeveral, Enter);
        });
    }

    public void Refresh()
    {
        var phase = War.GetCampFightSysState();
        var city = War.GetCityUnit(cityId);
        Obj_readying.Active = city != null && phase is FREE_JOIN or ALLOCATION;
        Obj_fighting.Active = city != null && phase == FIGHTING;
        if (city == null) return;
        labelPersonNum.Text = $"{city.personNum}/{city.cfg?.maxPersonNum}";
        effect_sign.Show(CityMarks.EffectOf(city.signState));
        mark_sp.Object.Active = city.signState != CITY_SIGN_STATE.NONE;
        mark_sp.SpriteName = CityMarks.Of(city.signState);
        spriteQizhi.Object.Active = city.country is >= COUNTRY.WEI and <= COUNTRY.QUN;
        spriteQizhi.SpriteName = FightForData.GetCountrySpriteName(city.country);
        labelMyRank.Text = $"{city.myRank}";
    }

    void Enter()
    {
        switch (War.GetCampFightSysState())
        {
            case FREE_JOIN:
                answer.WaitFor(MsgCampFight.TeamTold, about: (Player.Country, cityId), () => Screens.OpenCampFightJoinCityFace(cityId));
                MsgCampFight.Instance.ReqTeamPlayers(Player.Country, cityId);
                break;
            case ALLOCATION when Player.Office == OFFICE_NAME.WANG: Screens.OpenCampFightSeleteTeamFace(cityId); break;
            case ALLOCATION or FIGHTING:
                answer.WaitFor(MsgCampFight.CityTeamsTold, about: cityId, teams => Screens.OpenCampFightCityInfoFace(cityId, teams));
                MsgCampFight.Instance.ReqCityTeams(cityId);
                break;
            default: EDebug.Log("阵营战系统功能未开启......"); break;
        }
    }

    readonly OneAnswer answer = new();

    public override void OnDestroy()
    {
        BehaviourUtil.StopRoutine(delayBtnClickId);
        answer.Forget();
        base.OnDestroy();
    }
}

static class CityMarks
{
    /// <summary>What plays over the city.</summary>
    public static string EffectOf(CITY_SIGN_STATE state) => state switch
    {
        CITY_SIGN_STATE.GIVEUP => "ui_zhenyingzhan_jinzhi",
        CITY_SIGN_STATE.NORMAL => "ui_zhenyingzhan_jingong",
        CITY_SIGN_STATE.IMPORT => "ui_zhenyingzhan_jizhong",
        _ => "",
    };

    /// <summary>The same in a word.</summary>
    public static string Of(CITY_SIGN_STATE state) =>
        state switch { CITY_SIGN_STATE.GIVEUP => "tips_zanting", CITY_SIGN_STATE.IMPORT => "tips_jizhong", _ => "tips_biaoji" };
}

/// <summary>What the cities of a country are worth together.</summary>
[Template("UI/CampFight/CampFightMainFace", "Obj_winPointRankItem_go")]
public sealed partial class UICFWinpointRank : ItemBase
{
    public void UpdateView(WinPointData entry, int best)
    {
        Sprite_slider.SpriteName = entry.country switch
        {
            COUNTRY.WEI => "shengdianlv",
            COUNTRY.SHU => "ui/bar.purple",
            COUNTRY.WU => "shengdianlan",
            _ => "shengdianhong"
        };
        Sprite_slider.FillAmount = best < 1 ? 0 : (float)entry.winPoint / best;
        (Label_country.Text, Label_winPoint.Text) = (FightForData.GetCountryName(entry.country), $"{entry.winPoint}");
    }
}
