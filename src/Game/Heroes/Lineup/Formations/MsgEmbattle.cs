using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Tells of the formations, raises their nodes and resets them.</summary>
public sealed class MsgEmbattle : Handler<MsgEmbattle>
{
    public static readonly GameEvent Told = new(PanelEventID.EmbattleInfo);
    /// <summary>A formation, the node that has risen, its row, and whether it is at its highest level.</summary>
    public static readonly GameEvent<int, EmbattleNode, JSCEmbattleNodeCfg, bool> LevelRaised = new(PanelEventID.Embattle_UpLevel);

    const int Raised = 211, WasReset = 214, RisesBy = -200;

    static EmbattleData Formations => ZORUR.GameDataMgr.embattleData;

    public void Init()
    {
        On<Response10701>(ResEmbattleInfo);
        On<Response10707>(ResEmbattleExpend);
        On<Response10705>(ResEmbattleReset);
    }

    public bool ReqEmbattleInfo(uint embattleID) => Sent(new Request10701 { embattleID = embattleID });

    public void ReqEmbattleExpend(uint embattleNodeID, uint embattleID) =>
        Pay(new Request10707 { embattleNodeID = embattleNodeID, embattleID = embattleID });

    public void ReqEmbattleReset(uint embattleID) => Send(new Request10705 { embattleID = embattleID });

    void ResEmbattleInfo(ServerMessage message)
    {
        if (message.Body<Response10701>() is not { } answer) return;
        Formations.curEmbattleIndex = answer.curEmbattleIndex;
        Formations.ClearEmbattleList();
        foreach (var told in answer.embattleList ?? [])
            Formations.AddEmbattleList(new EmbattlePosition
            {
                embattleID = told.embattleID, IsLock = told.isActivated == 1,
                embattleNodeList = [.. (told.embattleNodeList
                    ?? []).Select(static node => new EmbattleNode { embattleNodeID = node.embattleNodeID, nodeLevel = node.nodeLevel })],
            });
        Told.Raise();
    }

    void ResEmbattleExpend(ServerMessage message)
    {
        if (message.Body<Response10707>() is not { } answer || message.self is not Request10707 ask
            || Formations.GetEmbattlePosition((int)answer.embattleID) is not { } formation) return;
        Say(Raised);
        formation.IsLock = answer.isActivated == 1;
        formation.AddNodeLevel((int)ask.embattleNodeID);
        Screens.embattleFaceMdt?.Redraw();
        if (formation.GetNode((int)ask.embattleNodeID) is not { } node || CfgMgr.Instance.GetEmbattleNodeCfg((int)ask.embattleNodeID) is not { } row) return;
        ZAD.FloatTextMgr.FloatText(FLOAT_TEXT_ID.Float_hero_attribute, RisesBy,
            [JSUtil.GetGreenTxt($"{JSUtil.GetAttributeName(row.addtype)}+{FormationTexts.Amount(row.addtype, row.GainOf(node.nodeLevel))}")]);
        var isFull = node.nodeLevel >= row.addtimes;
        LevelRaised.Raise((int)ask.embattleID, node, row, isFull);
        Report(row, node.nodeLevel);
    }

    void ResEmbattleReset(ServerMessage message)
    {
        if (message.code != 0 || message.self is not Request10705 ask || Formations.GetEmbattlePosition((int)ask.embattleID) is not { } formation) return;
        Say(WasReset);
        formation.ReSetData();
        Screens.embattleFaceMdt?.Redraw();
        ZORUR.NotifyMgr.Notify(NotifyType.NotifyTip_TorvanZhi, Formations.NotifyEmbattle(), 0);      // its notes are back
    }

    static void Report(JSCEmbattleNodeCfg row, int level) => Analytics.Send("skill", new
    {
        skill_type = "八挂阵", skill_name = row.name, skill_id = row.id.ToString(CultureInfo.InvariantCulture), hero_skill_type = "无", skill_train_level = level,
        change_level = Analytics.Level, vip_level = Player.VipLevel, server_time = Analytics.Time,
    });
}
