using System.Globalization;

namespace Bannerhall.Game;

/// <summary>A finished stage as analytics take it.</summary>
public sealed class ShushuStageChapter
{
    public string stage_id = "", stage_name = "", real_stage_type = "";
    public bool is_pass;
    public uint over_star, vip_level, change_level;
    public bool isFirstJoin;
    public string server_time = "";
}

partial class LevelMgr
{
    static readonly string[] kindNames =
    [
        "其他", "普通关卡", "精英关卡", "太虚幻境", "竞技场", "经验关", "铜币关", "名将", "押镖", "夺宝", "过关斩将", "剧情", "boss挑战", "副本boss", "争夺战", "阵营战",
        "Varnesh冒险", "宝物经验关", "装备精炼关", "宝物精炼关", "好友切磋", "试炼之地", "名人堂", "跨服pvp",
    ];

    public string ReturnCheckPointTypeName(FunctionType type) => kindNames.ElementAtOrDefault((int)type) ?? kindNames[0];

    void Report(bool isPassed, uint stars)
    {
        if (checkPointCfg is not { } stage) return;
        var sdk = ZAD.PluginsSdkMgr;
        Analytics.Send("stage_chapter", new ShushuStageChapter
        {
            stage_id = stage.id.ToString(CultureInfo.InvariantCulture), stage_name = stage.name, real_stage_type = ReturnCheckPointTypeName(functionType),
            is_pass = isPassed, over_star = stars,
            vip_level = Analytics.Level, change_level = Player.VipLevel,      // these two are named the wrong way round
            isFirstJoin = Levels.GetCheckPointUnit().state != CHECK_POINT_STATE.CPS_FINISH, server_time = Analytics.Time,
        });
        sdk.Reyun_SetCheckPoint(stage.name, isPassed ? 1 : 2, ((FunctionType)stage.bigType).ToString());
    }
}
