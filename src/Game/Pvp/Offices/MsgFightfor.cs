namespace Bannerhall.Game;

/// <summary>Asks who holds the offices of the countries and whom the player may challenge. Fights themselves go the way of all stages.</summary>
public sealed class MsgFightfor : Handler<MsgFightfor>
{
    public static readonly GameEvent CountryTold = new(PanelEventID.EV_FIGHTFOR_COUNTRY_INFO);
    public static readonly GameEvent EntriesTold = new(PanelEventID.EV_FIGHTFOR_REST_ENTER_COUNT);
    public static readonly GameEvent OfficesTold = new(PanelEventID.EV_FIGHTFOR_OFFICE_LIST);
    public static readonly GameEvent RecordsTold = new(PanelEventID.EV_FIGHTFOR_RECORD);
    public static readonly GameEvent Resigned = new(PanelEventID.EV_FIGHTFOR_RESIGN);
    public static readonly GameEvent SalaryPaid = new(PanelEventID.EV_FIGHTFOR_BALANCE_SALARY);

    static FightForData Data => ZORUR.GameDataMgr.fightforData;

    public void Init()
    {
        On<Response13101>(ResGetCountryInfo);
        On<Push13102>(PushRecordList);
        On<Response13103>(ResOfficeList);
        On<Response13105>(ResResign);
        On<Response13107>(static _ => EntriesTold.Raise());
        On<Response13109>(static _ => SalaryPaid.Raise());
    }

    /// <param name="country">None for all of them.</param>
    public void ReqGetCountInfo(COUNTRY country) => Send(new Request13101 { nation = (uint)country });

    /// <param name="state">2 when the contest's screen opens, 1 for others.</param>
    public void ReqOfficeList(COUNTRY country, OFFICE_NAME office, int state) =>
        Send(new Request13103 { nation = (uint)country, officeType = (uint)office, state = (uint)state });
    public void ReqResign() => Send(new Request13105());
    public void ReqRestEnterCount() => Pay(new Request13107());
    public void ReqBalanceSalary() => Send(new Request13109());

    static void ResGetCountryInfo(ServerMessage message)
    {
        if (message.Body<Response13101>() is not { } answer) return;
        foreach (var nation in answer.nationList ?? [])
        {
            foreach (var record in nation.officeList ?? [])
            {
                var office = new FightforOfficeData((COUNTRY)record.nation, (OFFICE_NAME)record.officeType);
                office.playerList.Add(new(record));
                Data.AddOfficeList(office);
            }
            // too many hold them to be named
            for (var many = OFFICE_NAME.JIANGJUN; many < OFFICE_NAME.LENTH; many++) Data.AddOfficeList(new((COUNTRY)nation.nationType, many));
        }
        CountryTold.Raise();
    }

    static void PushRecordList(ServerMessage message)
    {
        if (message.Body<Push13102>() is not { } push) return;
        Data.RedPoint = push.redPoint;
        Data.HasNewRecords |= Data.IsHaveRecord();
        if (push.logList == null) return;
        Data.AddRecordList([.. push.logList.Select(static log => new FightforRecordData(log))]);
        RecordsTold.Raise();
    }

    // The screens hear of refusals too, and draw what they had.
    static void ResOfficeList(ServerMessage message)
    {
        if (message.Body<Response13103>() is { } answer)
        {
            Data.ClearPlayerList((COUNTRY)((message.self as Request13103)?.nation ?? 0));
            foreach (var record in answer.officeList ?? []) Data.AddPlayerList(new(record));
        }
        OfficesTold.Raise();
    }

    void ResResign(ServerMessage message)
    {
        if (message.code != 0) return;
        Resigned.Raise();
        ReqGetCountInfo(COUNTRY.NONE);
    }
}
