namespace Bannerhall.Game;

/// <summary>Asks for the titles, wears one and takes it off.</summary>
public sealed class MsgTitleUI : Handler<MsgTitleUI>
{
    public static readonly GameEvent Told = new(PanelEventID.EV_OPEN_TITLE);
    public static readonly GameEvent<int> WornChanged = new(PanelEventID.EV_REFRESH_UPORDOWN_TITLE);

    public void Init() => On<Response15802>(ResOpenServerRankList);

    public void ReqOpenTitleUI(TitleReqEnum kind, uint title) => Send(new Request15802 { titleType = (uint)kind, titleId = title });

    static void ResOpenServerRankList(ServerMessage message)
    {
        if (message.Body<Response15802>() is not { } answer) return;
        var data = ZORUR.GameDataMgr.titleUIData;
        data.curTitleID = answer.myTitleId;
        data.ClearTitleList();
        foreach (var row in CfgMgr.Instance.GetTitleCfgDic().Values.OrderBy(static row => row.id))
        {
            var owned = (answer.titleList ?? []).Where(title => title.id == row.id).ToList();
            foreach (var title in owned)
                data.AddTitleList(new TitleUnit { id = title.id, haveType = title.haveType, useType = title.useType, endTime = title.endTime });
            if (owned.Count == 0)
                data.AddTitleList(new TitleUnit { id = (uint)row.id, haveType = (uint)TitleHaveEnum.NoGet, useType = (uint)(row.time_type - 1) });
        }
        if (message.self is Request15802 { titleType: not 0 and var kind }) WornChanged.Raise((int)kind);
        else Told.Raise();
    }
}
