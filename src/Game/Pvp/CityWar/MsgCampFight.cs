namespace Bannerhall.Game;

/// <summary>Talks about the war of the countries.</summary>
public sealed class MsgCampFight : Handler<MsgCampFight>
{
    public static readonly GameEvent CitiesTold = new(PanelEventID.EV_CAMPFIGHT_CITY_INFO);
    public static readonly GameEvent CityChanged = new(PanelEventID.EV_CAMPFIGHT_CHANGE_CITY);
    public static readonly GameEvent<CITY_ID, List<CampFightTeamData>> CityTeamsTold = new(PanelEventID.EV_CAMPFIGHT_CITY_TEAM);
    public static readonly GameEvent<List<CampFightTeamData>> CountryTeamsTold = new(PanelEventID.EV_CAMPFIGHT_COUNTRY_TEAM);
    public static readonly GameEvent<List<uint>> EnemiesTold = new(PanelEventID.EV_CAMPFIGHT_CHANGE_ENEMY);
    public static readonly GameEvent EntryBought = new(PanelEventID.EV_BUY_ENTERCOUNT);
    public static readonly GameEvent<uint> OwnBonusBought = new(PanelEventID.EV_CAMPFIGHT_BUY_PERSON_BUFF);
    public static readonly GameEvent OwnStateTold = new(PanelEventID.EV_CAMPFIGHT_PERSONINFOR);
    public static readonly GameEvent<uint, uint> PhaseTold = new(PanelEventID.EV_ACTIVE_TIME);
    public static readonly GameEvent RankingTold = new(PanelEventID.EV_CAMPFIGHT_PERSON_RANKING);
    public static readonly GameEvent SaveRefused = new("EV_CAMPFIGHT_SAVE_REFUSED");
    public static readonly GameEvent<int, int> SignedUp = new(PanelEventID.EV_CAMPFIGHT_SIGN_CITY);
    public static readonly GameEvent<uint> TeamBonusBought = new(PanelEventID.EV_CAMPFIGHT_BUY_TEAM_BUFF);
    public static readonly GameEvent<(COUNTRY Country, CITY_ID City)> TeamTold = new(PanelEventID.EV_CAMPFIGHT_TEAM_PLAYER);

    const double BetweenRequests = 1;

    double curReqCityTime;

    static CampFightData War => ZORUR.GameDataMgr.campFightData;

    public void Init()
    {
        On<Response13201>(ResPersonInfo);
        On<Push13202>(static message => TakeOwn(message.Body<Push13202>()));
        On<Response13203>(static message => ResTeams(message, message.Body<Response13203>()?.teamList, CountryTeamsTold.Raise));
        On<Response13205>(static message => ResTeams(message, message.Body<Response13205>()?.teamList,
            teams => CityTeamsTold.Raise((CITY_ID)((message.self as Request13205)?.city ?? 0), teams)));
        On<Response13207>(ResTeamPlayers);
        On<Response13209>(message =>
        {
            if (message.code != 0) SaveRefused.Raise();
            ResChangeCity(message);
        });
        On<Response13211>(static message => ResEnemies(message, message.Body<Response13211>()?.enemyList));
        On<Response13213>(static message =>
        {
            if (message is { code: 0, self: Request13213 ask }) OwnBonusBought.Raise(ask.buffID);
        });
        On<Response13215>(static message =>
        {
            if (message is { code: 0, self: Request13215 ask }) TeamBonusBought.Raise(ask.buffID);
        });
        On<Response13217>(ResPersonScoreRanking);
        On<Response13223>(static message =>
        {
            if (message.Body<Response13223>() is { } phase) PhaseTold.Raise(phase.stage, phase.time);
        });
        On<Response13225>(static message => Done(message, EntryBought));
        On<Response13227>(ResChangeCity);
        On<Response13229>(ResChangeCity);
        On<Response13231>(ResSignCity);
        On<Response13233>(ResCityInfo);
        On<Response13235>(static message => ResEnemies(message, message.Body<Response13235>()?.enemyList));
    }

    /// <returns>False when the war is closed to the player: nothing was sent.</returns>
    public bool ReqPersonInfo()
    {
        if (!War.IsOpenTalk(isFloat: false)) return false;
        return Sent(new Request13201());
    }

    public void ReqCountryTeams(COUNTRY country) => Send(new Request13203 { nation = (uint)country });
    public void ReqCityTeams(CITY_ID city) => Send(new Request13205 { city = (uint)city });
    public void ReqTeamPlayers(COUNTRY country, CITY_ID city) => Send(new Request13207 { nation = (uint)country, city = (uint)city });
    public void ReqSaveBuShu(CITY_ID city, uint[] players) => Send(new Request13209 { city = (uint)city, roleList = players });
    public void ReqChangeEnemy(CITY_ID city) => Send(new Request13211 { city = (uint)city });
    public void ReqEnemyInfo(CITY_ID city) => Send(new Request13235 { city = (uint)city });
    public void ReqBuyPersonBuff(uint id) => Pay(new Request13213 { buffID = id });
    public void ReqBuyTeamBuff(uint id) => Pay(new Request13215 { buffID = id });
    public void ReqPersonScoreRanking() => Send(new Request13217());
    public void ReqActiveTime() => Send(new Request13223());
    public void ReqBuyEnterCount() => Pay(new Request13225());
    public void ReqJoinCity(CITY_ID city) => Send(new Request13227 { city = (uint)city });
    public void ReqSignOutCity() => Send(new Request13229());
    public void ReqSignCity(CITY_ID city, CITY_SIGN_STATE flag) => Send(new Request13231 { city = (uint)city, flag = (uint)(int)flag });

    /// <summary>At most once a second.</summary>
    public void ReqCityInfo()
    {
        var now = ZAD.TimeMgr.serverTime;
        if (Math.Abs(now - curReqCityTime) < BetweenRequests) return;
        curReqCityTime = now;
        Send(new Request13233());
    }

    static void Done(ServerMessage message, GameEvent news)
    {
        if (message.code == 0) news.Raise();
    }

    static void ResPersonInfo(ServerMessage message)
    {
        if (message.Body<Response13201>() is not { } own) return;
        TakeOwn(own);
        var country = FightForData.GetCountryName(Player.Country, 1);
        Analytics.Send("family_pvp", new WarReport
        {
            family_id = (int)Player.Country, family_name = country, score = own.score, country = country,
            city = CampFightData.GetCityName((CITY_ID)own.city), win_count = own.winStreak,
            server_time = Analytics.Time,
        });
    }

    sealed class WarReport
    {
        public int family_id;
        public string family_name = "";
        public uint score;
        public string country = "", city = "";
        public uint win_count;
        public string server_time = "";
    }

    static void TakeOwn(CityWarRecord? own)
    {
        if (own == null) return;
        War.GetPlayerUnit(isCreating: true)!.Assin(own);
        OwnStateTold.Raise();
    }

    static void ResTeams(ServerMessage message, CityTeamRecord[]? teams, Action<List<CampFightTeamData>> tell)
    {
        if (message.code == 0) tell((teams ?? []).Select(static team => new CampFightTeamData(team)).ToList());
    }

    static void ResTeamPlayers(ServerMessage message)
    {
        if (message.code != 0) return;
        var members = message.Body<Response13207>()?.memberList ?? [];
        var asked = message.self as Request13207 ?? new();
        if (members.Length > 0) Dismiss(asked, members.Select(static member => member.roleID));
        foreach (var member in members) War.GetPlayerUnit(member.roleID, isCreating: true)!.Assin(member);
        TeamTold.Raise(((COUNTRY)asked.nation, (CITY_ID)asked.city));
    }

    static void ResEnemies(ServerMessage message, CityEnemyRecord[]? enemies)
    {
        if (message.code != 0) return;
        foreach (var enemy in enemies ?? []) War.GetPlayerUnit(enemy.roleID, isCreating: true)!.Assin(enemy);
        EnemiesTold.Raise((enemies ?? []).Select(static enemy => enemy.roleID).ToList());
    }

    static void ResPersonScoreRanking(ServerMessage message)
    {
        if (message.code != 0) return;
        foreach (var rank in message.Body<Response13217>()?.rankList ?? []) War.GetPlayerUnit(rank.roleID, isCreating: true)!.Assin(rank);
        RankingTold.Raise();
    }

    /// <summary>Who isn't told with a city any more was sent elsewhere; who isn't told with his whole country has lost his office.</summary>
    static void Dismiss(Request13207 asked, IEnumerable<uint> told)
    {
        var wereThere = War.GetPlayerList().Where(known => known.country == (COUNTRY)asked.nation && (asked.city == 0 || known.byCityId == (CITY_ID)asked.city)
            && known.id != Player.ID);
        foreach (var gone in wereThere.ExceptBy(told, static known => known.id))
        {
            gone.byCityId = CITY_ID.NONE;
            if (asked.city == 0) (gone.country, gone.score) = (COUNTRY.NONE, 0);
        }
    }

    void ResChangeCity(ServerMessage message)
    {
        if (message.code != 0) return;
        CityChanged.Raise();
        ReqCityInfo();
    }

    void ResSignCity(ServerMessage message)
    {
        if (message.code != 0 || message.self is not Request13231 asked) return;
        SignedUp.Raise((int)asked.city, (int)asked.flag);
        ReqCityInfo();
    }

    static void ResCityInfo(ServerMessage message)
    {
        if (message.code != 0) return;
        foreach (var city in message.Body<Response13233>()?.cityList ?? []) War.GetCityUnit((CITY_ID)city.city, isCreating: true)!.Assin(city);
        CitiesTold.Raise();
    }
}
