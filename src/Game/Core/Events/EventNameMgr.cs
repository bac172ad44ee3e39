namespace Bannerhall.Game;

/// <summary>Names of events that several features share.</summary>
public static class EventNameMgr
{
    public const string SET_GAME_QUATILY = nameof(SET_GAME_QUATILY);
    public const string GUIDE_START = nameof(GUIDE_START);
    public const string GUIDE_END = nameof(GUIDE_END);
    public const string GUIDE_NEXT = nameof(GUIDE_NEXT);
    public const string NPC_HP = nameof(NPC_HP);
    public const string USING_SKILL = nameof(USING_SKILL);
    public const string USING_SKILL_END = nameof(USING_SKILL_END);
    public const string EV_BE_KILLED = nameof(EV_BE_KILLED);
    public const string USING_HETIJI = nameof(USING_HETIJI);
    public const string ENEMY_ROUND = nameof(ENEMY_ROUND);
    public const string ENTER_FUBEN = nameof(ENTER_FUBEN);
    public const string ANGER_COLLECT = nameof(ANGER_COLLECT);
    public const string OPEN_PANEL = nameof(OPEN_PANEL);
    public const string UPGRADE_LV = nameof(UPGRADE_LV);
    public const string RECEIVE_TASK = nameof(RECEIVE_TASK);
    public const string MESSAGE_RESPONSE = nameof(MESSAGE_RESPONSE);
    public const string ON_CLICK_BOX = nameof(ON_CLICK_BOX);
    public const string PLOT_START = nameof(PLOT_START);
    public const string PLOT_END = nameof(PLOT_END);
    public const string REFRESH_FIGHTUI = nameof(REFRESH_FIGHTUI);
    public const string REFRESH_FIGHTDATA = nameof(REFRESH_FIGHTDATA);
    public const string SCREEN_SIZE_CHANGED = "Screen_Size_Changed";
    public const string PLAYER_UP = nameof(PLAYER_UP);
    public const string LOADINGSCENE_OPENWHIRL = nameof(LOADINGSCENE_OPENWHIRL);
    public const string NetWork_DISCONNECTED = nameof(NetWork_DISCONNECTED);
    public const string SKILL_CLICK = "ON_SKILL_CLICK";
    public const string SKILL_USING_SUCCESS = nameof(SKILL_USING_SUCCESS);
    public const string EV_TANHUANG_UP = nameof(EV_TANHUANG_UP);
    public const string EV_TANHUANG_DOWN = nameof(EV_TANHUANG_DOWN);
    public const string EV_DAILY_OPEN_ZHUANPAN = nameof(EV_DAILY_OPEN_ZHUANPAN);
    public const string EV_DAILY_ZHUANPAN_PLAY_END = nameof(EV_DAILY_ZHUANPAN_PLAY_END);
    public const string EV_WILDERNESS_ADVENTURE = nameof(EV_WILDERNESS_ADVENTURE);
    public const string EV_WILDERNESS_QUESTION = nameof(EV_WILDERNESS_QUESTION);
    public const string ROTEPOINT_GUIDE = nameof(ROTEPOINT_GUIDE);
    public const string EV_TEAMFACE_YIJIANQIANGHUA = nameof(EV_TEAMFACE_YIJIANQIANGHUA);
    public const string EV_TEAMFACE_FIGHTINGFLOAT = nameof(EV_TEAMFACE_FIGHTINGFLOAT);
    public const string EFFECT_DONE = nameof(EFFECT_DONE);
    public const string SHOOTEFFECT_DONE = nameof(SHOOTEFFECT_DONE);
    public const string CAMERASHOTJUMP_DONE = nameof(CAMERASHOTJUMP_DONE);
    public const string MSG_REQUEST_END_UNIT = nameof(MSG_REQUEST_END_UNIT);
    public const string MSG_REQUEST_START = nameof(MSG_REQUEST_START);
    public const string MSG_REQUEST_END = nameof(MSG_REQUEST_END);
    public const string LS_GUIDE = nameof(LS_GUIDE);
    public const string LS_GUIDE_LOCK_FUN = nameof(LS_GUIDE_LOCK_FUN);
    public const string LS_YAOSHAIZI = nameof(LS_YAOSHAIZI);
    public const string LS_HERO = nameof(LS_HERO);
    public const string LS_BOSS_SHOW = nameof(LS_BOSS_SHOW);
    public const string LS_NPC_TAUNT = nameof(LS_NPC_TAUNT);
    public const string LS_STORY = nameof(LS_STORY);
    public const string LS_UNION_BOSS = nameof(LS_UNION_BOSS);
    public const string LS_TURNTABLE = nameof(LS_TURNTABLE);
}
