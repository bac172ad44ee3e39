namespace Bannerhall.Game;

/// <summary>The masters of the hall of fame, the items for fights against them, and their rewards. Fights go through the stages.</summary>
public sealed class MsgHallOfFame : Handler<MsgHallOfFame>
{
    public static readonly GameEvent<HallOfFameData> HALLOFFAME_14401 = new(nameof(HALLOFFAME_14401));
    public static readonly GameEvent<FameItemRecord[], FameItemRecord[]> HALLOFGAMECHALLENGE_14403 = new(nameof(HALLOFGAMECHALLENGE_14403));
    public static readonly GameEvent<Response14413> HALLOFFAME_14413 = new(nameof(HALLOFFAME_14413));

    static HallOfFameData Hall => ZORUR.GameDataMgr.hallOfFameData;

    public void Init()
    {
        On<Response14401>(static message => Take(message.Body<Response14401>()));
        On<Response14403>(Res14403);
        On<Push14402>(static message => Take(message.Body<Push14402>()));
        On<Push14406>(Push14406);
        On<Response14407>(_ => Req14403());      // the hall shows what was chosen
        On<Response14409>(Res14409);
        On<Response14413>(Res14413);
    }

    public void Req14401() => Send(new Request14401());
    public void Req14403() => Send(new Request14403());
    public void Req14407(int[] itemIDs) => Send(new Request14407 { itemIDs = itemIDs });
    public void Req14409(uint grade) => Pay(new Request14409 { grade = grade });
    public void Req14411() => Send(new Request14411());
    public void Req14413() => Pay(new Request14413());

    /// <summary>Screens hold on to the masters that they show: each stays the same object.</summary>
    static void Take(FameMastersRecord? told)
    {
        if (told == null) return;
        Hall.times = told.times;
        if (told.masters is { Length: > 0 } masters)
        {
            var known = Hall.masterInfos;
            Hall.masterInfos = [.. masters.Select((master, place) => Assin(known.ElementAtOrDefault(place) ?? new MasterInfo(), master))];
        }
        HALLOFFAME_14401.Raise(Hall);
    }

    static MasterInfo Assin(MasterInfo master, FameMastersRecord.Master told)
    {
        (master.grade, master.rank, master.roleid, master.roleLv, master.name) = (told.grade, told.rank, told.roleID, told.roleLv, told.name ?? "");
        (master.level, master.heroId, master.defeat) = (told.level, told.heroID, told.defeat == 1);
        master.attrInfo = master.Worth(told.added) ?? master.attrInfo;
        if (told.items is { Length: > 0 } items) master.iteminfos = items;
        return master;
    }

    static void Push14406(ServerMessage message)
    {
        if (message.Body<Push14406>() is not { } told || Hall.GetMasterInfoByRank(told.grade) is not { } master) return;
        master.level = told.level;
        master.upLevelAttrInfo = master.Worth(told.added) ?? new();
        master.cacheItemInfos = master.iteminfos;
    }

    static void Res14403(ServerMessage message)
    {
        if (message.Body<Response14403>() is not { } told) return;
        var (owned, taken) = (told.items ?? [], told.equipItems ?? []);
        var carried = Player.fictitiousHeroData;
        carried.Clear();
        carried.AddRange(taken.Select(static item => new FictitiousHeroData(item)));
        HALLOFGAMECHALLENGE_14403.Raise(owned, taken);
    }

    void Res14409(ServerMessage message)
    {
        if (message.Body<Response14409>() is not { } cleared) return;
        Prizes.Show(cleared.items);
        Req14401();
    }

    static void Res14413(ServerMessage message)
    {
        if (message.code != 0) Screens.CloseHallOfFameRewardFaceMdt();
        else if (message.Body<Response14413>() is { } drawn) HALLOFFAME_14413.Raise(drawn);
    }
}
