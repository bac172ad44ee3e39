using System.Globalization;

namespace Bannerhall.Game;

/// <summary>The contest for the offices of the four countries: who holds them, whom the player may challenge, and how it went.</summary>
public sealed partial class FightForData
{
    /// <summary>The stage of every fight for an office.</summary>
    public readonly uint CHECK_ID = 801;

    /// <summary>The opponent of the fight that begins.</summary>
    public FightforPlayerData? seletePlayer;

    /// <summary>Fights that were bought today.</summary>
    public uint Rest_count;

    readonly Dictionary<COUNTRY, List<FightforPlayerData>> _playerList_dic = [];
    readonly List<FightforOfficeData> _officeList = [];
    readonly List<FightforRecordData> _recordList = [];

    public int MAX_FIGHTFOR_COUNT => Setting(Config.office_attempts);
    public uint MAX_ROBOT_COUNT => (uint)CfgMgr.Instance.GetContestRobotCfgDic().Count;

    /// <summary>Fights left today.</summary>
    public uint FightforCount { get; set; }

    /// <summary>1 while there is a record that the player hasn't seen.</summary>
    public uint RedPoint { get; set; }

    /// <summary>The same until the records are opened: for the server the contest's screen is enough. The next start still knows.</summary>
    public bool HasNewRecords { get => StoredSettings.GetInt(NewsKey) == 1; set => StoredSettings.Set(NewsKey, value ? 1 : 0); }

    static string NewsKey => Player.ID.ToString(CultureInfo.InvariantCulture) + "Fightfor_Records_New";

    /// <summary>The player's office when the last fight began.</summary>
    public OFFICE_NAME beforeOffice { get; set; }

    /// <summary>A fight for a higher office was won, and somebody else had taken the seat first.</summary>
    public bool WasTooLate => seletePlayer is { office: var wanted } && (beforeOffice == OFFICE_NAME.NONE || wanted < beforeOffice) && Player.Office != wanted;

    /// <summary>The country that was last looked at.</summary>
    public COUNTRY CurSeleteCountry { get; set; }

    /// <summary>What one more fight costs: the next one always costs more.</summary>
    public int Rest_cost_gold => Setting(Config.office_attempt_cost) * (int)(Rest_count + 1);

    /// <summary>The latest first.</summary>
    public List<FightforRecordData> GetRecordList()
    {
        _recordList.Sort(static (a, b) => b._activeTime.CompareTo(a._activeTime));
        return _recordList;
    }

    public FightforPlayerData? GetPlayerData(COUNTRY ct, int index) => _playerList_dic.GetValueOrDefault(ct)?.ElementAtOrDefault(index);

    /// <summary>Those on offer who hold one office.</summary>
    public IEnumerable<FightforPlayerData> RivalsIn(COUNTRY ct, OFFICE_NAME office) =>
        (_playerList_dic.GetValueOrDefault(ct) ?? []).Where(rival => rival.office == office);

    public bool DecideInCludeCountry(COUNTRY ct) => _playerList_dic.ContainsKey(ct);
    public FightforOfficeData? GetOfficeData(COUNTRY ct, OFFICE_NAME office) => _officeList.Find(known => known.country == ct && known.office == office);
    public void ClearPlayerList(COUNTRY country) => _playerList_dic.Remove(country);

    public void AddPlayerList(FightforPlayerData player)
    {
        if (!_playerList_dic.TryGetValue(player.country, out var known)) _playerList_dic[player.country] = known = [];
        known.Add(player);
    }

    public void AddOfficeList(FightforOfficeData office)
    {
        var place = _officeList.FindIndex(known => known.country == office.country && known.office == office.office);
        if (place < 0) _officeList.Add(office);
        else _officeList[place] = office;
    }

    public void AddRecordList(List<FightforRecordData> records)
    {
        _recordList.Clear();
        _recordList.AddRange(records);
    }

    /// <summary>Who belongs to no country looks at the first.</summary>
    public static COUNTRY ShownFirst(COUNTRY country) => country is COUNTRY.NONE or COUNTRY.ALL ? COUNTRY.WEI : country;

    public bool IsHaveRecord() => RedPoint == 1;

    /// <summary>The contest's hours: Monday to Thursday, from seven to eight in the evening.</summary>
    public bool GetFightForFunctionState()
    {
        var now = ZAD.TimeMgr.serverTime;
        return DateUtil.GetDayOfWeek(now) is >= 1 and <= 4 && DateUtil.GetHour(now) is >= 7 and < 20;
    }

    public bool CanStartFight() => IsOpen(Function.Offices) && GetFightForFunctionState() && FightforCount != 0;

    /// <summary>The countries are at war, and the player has no office to take part with.</summary>
    public bool NeedsOfficeForWar() => Player.Office == OFFICE_NAME.NONE && FightforCount != 0
        && IsOpen(Function.Offices) && IsOpen(Function.CityWar)
        && ZORUR.GameDataMgr.campFightData.GetCampFightSysState() != CAMPFIGHT_OPEN_STATE.UNOPEN;

    /// <summary>Congratulates who has come back from a fight with a higher office.</summary>
    public void OpenPromotionPopupFace()
    {
        if (Player.Office == OFFICE_NAME.NONE || GetOfficeData(Player.Country, Player.Office) is not { } now) return;
        var before = beforeOffice == OFFICE_NAME.NONE ? null : GetOfficeData(Player.Country, beforeOffice);
        if (before == null || now.cfg?.Power > before.cfg?.Power) Screens.OpenPromotionPopupFace();
    }

    /// <summary>Goes to fight for the seat of somebody. A person's line-up is asked for first.</summary>
    public void Challenge(FightforPlayerData opponent)
    {
        if (!ZORUR.LevelMgr.IsLeaving) seletePlayer = opponent;      // else somebody else is about to be fought
        ZORUR.LevelMgr.EnterCheckPoint(CHECK_ID, opponent.Seat);
        beforeOffice = Player.Office;
    }

    public FightforCsObj ToCsObj()
    {
        var copy = new FightforCsObj();
        if (seletePlayer is { } rival)
        {
            (copy.isRealMan, copy.playerName, copy.power) = (rival.isRealMan == 1, rival.name, (int)rival.power);
            if (rival is { isRealMan: not 1, cfg: { } row }) (copy.monsterIdArr, copy.level) = (rival.Monsters, row.MonsterLv);
            if (GetOfficeData(rival.country, rival.office) is { cfg: { } held } theirs)
                (copy.country, copy.addAttributeKey, copy.addAttributeValue) = ((int)theirs.country, held.Property, held.PropertyValue);
        }
        if (GetOfficeData(Player.Country, Player.Office) is { cfg: { } own } mine)
            (copy.ownCountry, copy.ownAddAttributeKey, copy.ownAddAttributeValue) = ((int)mine.country, own.Property, own.PropertyValue);
        return copy;
    }
}

partial class GameDataMgr
{
    public FightForData fightforData;
}
