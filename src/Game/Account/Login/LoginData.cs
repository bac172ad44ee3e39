namespace Bannerhall.Game;

/// <summary>A game server of the list.</summary>
public sealed class ServerUnit
{
    /// <summary>States of a server; others show as <see cref="Free"/> where one is needed.</summary>
    public const int Closed = 0, Free = 1, Busy = 2, Full = 3, Hidden = 9;

    public uint server_id;

    /// <summary>The zone, and the name beside it.</summary>
    public string name = "", showname = "";
    public string host = "";
    public uint[] ports = [];
    public int isNew, isRecommend, state;

    /// <summary>Played last; holds a role.</summary>
    public int isLast, isHas;

    /// <summary>Year, month, day, hour and minute of its opening, joined by "-".</summary>
    public string startTime = "";
    public string clientVersion = "";
}

/// <summary>Who has signed in, and the servers to choose from.</summary>
public sealed partial class LoginData
{
    public const int RecommendedSection = -1, OwnSection = 0, SectionSize = 10;
    const string ReviewMark = "_TS";

    public SDKData.LoginData? sdkLoginData;
    public readonly List<ServerUnit> _serList = [], _serRecommendList = [], _serHasList = [];
    public ServerUnit CurrentServerUnit = new();

    /// <summary>When the account signed in, in seconds since the start.</summary>
    public float beforHpptTime;

    /// <summary>
    /// What the server screen offers: -1 recommended servers, 0 those with a role, and each block of ten by the number of
    /// its last server.
    /// </summary>
    public readonly List<int> sectionList = [];
    public int CurServerIndex;

    /// <summary>The login button has had the account signed in once more, and goes on with the answer.</summary>
    public bool isAgain;
    public int isRegistNew;
    public string openid = "", notice = "";

    /// <summary>Players ahead in the queue.</summary>
    public uint QueueNum;

    /// <summary>The connection came back in the middle of a battle: its end has to look after the rest.</summary>
    public bool isReconnectionInCheck;

    public ServerUnit? GetServerUnit(uint serverId) => _serList.Find(server => server.server_id == serverId);

    public void AddServer(ResponseServerList.Server server) => _serList.Add(new ServerUnit
    {
        server_id = server.server_id, name = server.name, showname = server.showname, host = server.host, ports = [.. server.ports ?? []],
    });

    /// <summary>Takes over a successful sign-in.</summary>
    public void SDKLoginSuccess(HTTPData reply)
    {
        beforHpptTime = (float)RunningGame.Current.Clock.RealTime;
        _serList.Clear();
        _serRecommendList.Clear();
        _serHasList.Clear();
        sectionList.Clear();

        var login = sdkLoginData = reply.data ?? new SDKData.LoginData();
        (openid, notice, isRegistNew) = (login.openid, login.notice, login.isNew);
        if (login.isNew == 1) PluginsSdkMgr.REGISTER.Raise();

        foreach (var entry in login.servers ?? [])
            if (ServerDataToUnti(entry) is var server && IsOffered(server)) Add(server);
        CurrentServerUnit = ChooseServer() ?? new ServerUnit();
        ListSections();
    }

    public static ServerUnit ServerDataToUnti(ServerData entry) => new()
    {
        server_id = (uint)entry.server_id, name = entry.name, showname = entry.showname, host = entry.host,
        ports = [.. (entry.ports ?? []).Select(static port => (uint)port)],
        isNew = entry.isNew, isRecommend = entry.isRecommend, state = entry.state, isLast = entry.isLast, isHas = entry.isHas,
        startTime = entry.startTime, clientVersion = entry.clientVersion,
    };

    public IReadOnlyList<ServerUnit> Servers => _serList;

    /// <summary>The servers of a numbered section.</summary>
    public IEnumerable<ServerUnit> Block(int section)
    {
        var first = (section - 1) / SectionSize * SectionSize;
        return _serList.Skip(first).Take(section - first);
    }

    /// <summary>A version that a store reviews sees its own servers, and nobody else does.</summary>
    static bool IsOffered(ServerUnit server)
    {
        if (ZAD.PluginsSdkMgr.isHideOldSever && server.server_id < 3 || server.state == ServerUnit.Hidden) return false;
        if (VersionMgr.Instance.isHide2000) return true;
        var isForReview = server.name.Contains(ReviewMark, StringComparison.Ordinal);
        server.name = server.name.Replace(ReviewMark, "");
        return isForReview == VersionMgr.Instance.isReview;
    }

    void Add(ServerUnit server)
    {
        _serList.Add(server);
        if (server.isRecommend == 1) _serRecommendList.Add(server);
        if (server.isHas == 1) _serHasList.Add(server);
    }

    /// <summary>The server played last; else the most recommended, the fuller of two, the later in the list.</summary>
    ServerUnit? ChooseServer()
    {
        if (isAgain) return GetServerUnit(CurrentServerUnit.server_id);
        if (_serList.FindLast(static server => server.isLast == 1) is { } last) return last;
        ServerUnit? best = null;
        foreach (var server in _serList)
            if (server.state != ServerUnit.Closed && (best == null || (server.isRecommend, server.state).CompareTo((best.isRecommend, best.state)) >= 0))
                best = server;
        return best ?? CurrentServerUnit;
    }

    void ListSections()
    {
        CurServerIndex = _serList.Count;
        sectionList.AddRange([RecommendedSection, OwnSection, CurServerIndex]);
        for (var next = (CurServerIndex - 1) / SectionSize * SectionSize; next > 0; next -= SectionSize) sectionList.Add(next);
    }
}

partial class GameDataMgr
{
    public LoginData loginData;
}
