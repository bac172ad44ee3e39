using System.Globalization;

namespace Bannerhall.Game;

/// <summary>What a step of the tutorial does.</summary>
public enum GuideFunctionType
{
    none, dialogue, force_click, fight_fire, add_friend_Reinforcements, add_enemy_reinforcements, fight_interactive, fight_click_floor,
    tanchuang, move_camera, fight_font_tip, fight_finish, main_bubble_tip, open_create_role, AddBuff, ExceptionCheck,
}

/// <summary>What makes a step needless before it has come, or the whole rest of its lesson.</summary>
public enum GuideForceType { none, StagesWon, StepDone, LessonDone, LevelReachedOrNothingWaits, HeroGrown, DrawUsed, HeroComposed }

/// <summary>How the widget to press is marked.</summary>
public enum ForceClickType { none, ring, finger, ringAndFinger }

/// <summary>Where the widget to press is found. Those from 1 to 17 are answered by the step's screen.</summary>
public enum ForceClickBtnType
{
    none, TaskDailyInTaskUI, TaskArchieveInTaskUI, EquipInEquipFace, EquipChipInEquipFace, BaoWuInEquipFace, HeroInTeamSelectUI, Hero3DInMainUI,
    HeroChipInHeroUI, HeroItemInCombat, EquipInEquipSelete, CheckPoint, HeroSkillInHeroInfoUI, OtherHeroInArenaUI, OtherHeroInRob,
    FirstHeroInHeroHeroUI, HeroInTeamUI, RotFace, ClickFullMask = 100, BackClick = 101,
}

/// <summary>One step of the tutorial, with what its row's parameters mean for its kind.</summary>
public sealed class GuideVO(int id, JSCGuideCfg guideCfg)
{
    const int Retries = 3, UsualShade = 70;

    public readonly JSCGuideCfg cfg = guideCfg;
    public int guideId = id;

    public int plotId, fight_enemy_id, fight_buff_id, fight_interactive_state, reinforcements_round, tip_id, targetId, buffId, checkExceptionType;
    public Vector3 fight_floor_pos, forceClickEffPos;
    public bool isHaveGO, can_reinforcements_fight, isHero, isMoveBack;
    public int forceClickPanelID, forceClickBtnType, forceClickShowType, forceClickBorderID;
    public int forceClickAphla = UsualShade;
    public string forceClickBtnPath = "";
    public uint forceClickItemsID;
    public float moveTime;
    public FucMainBubbleTip? bubbleTip;
    public List<int> checkHeroID = [], jumpIDs = [];
    public bool NonMandatory = guideCfg.NonMandatory;
    public int levelIDInException = guideCfg.levelIDInException;

    /// <summary>The awaited answer has come: the step may close.</summary>
    public bool finishTips;
    public bool waitFinish;
    public int exceptionNum = Retries;

    /// <summary>Done since the sign-in; never shown again.</summary>
    public bool isFinishedInClient;

    public GuideFunctionType Kind => (GuideFunctionType)cfg.funType;

    /// <summary>Reads the parameters. A number that is none ends it; the step runs with what was read until then.</summary>
    public void AnalysisString()
    {
        (NonMandatory, levelIDInException) = (cfg.NonMandatory, cfg.levelIDInException);
        try
        {
            if (!Enum.IsDefined(Kind)) EDebug.LogError($"新手引导：没有功能类型为{cfg.funType}的表现。");
            else Read();
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            EDebug.LogError($"guide配置中ID:{guideId},FunType:{cfg.funType}的参数有误。\n{error.Message}");
        }
    }

    void Read()
    {
        switch (Kind)
        {
            case GuideFunctionType.dialogue: plotId = Int(cfg.param1); break;
            case GuideFunctionType.force_click: ReadClick(); break;
            case GuideFunctionType.fight_fire:
                fight_enemy_id = Int(cfg.param1);
                fight_buff_id = Int(cfg.param2, fight_buff_id);
                ReadTips();
                break;
            case GuideFunctionType.add_friend_Reinforcements: reinforcements_round = Int(cfg.param1); break;
            case GuideFunctionType.add_enemy_reinforcements:
                reinforcements_round = Int(cfg.param1);
                can_reinforcements_fight = Int(cfg.param2) != 0;
                break;
            case GuideFunctionType.fight_interactive: fight_interactive_state = Int(cfg.param1); break;
            case GuideFunctionType.fight_click_floor:
                fight_floor_pos = Point(cfg.param1);
                isHaveGO = Int(cfg.param2, 0) == 1;
                ReadTips();
                break;
            case GuideFunctionType.tanchuang or GuideFunctionType.fight_font_tip: tip_id = Int(cfg.param7); break;
            case GuideFunctionType.move_camera:
                ReadTarget();
                isMoveBack = Int(cfg.param3) == 1;
                moveTime = Float(cfg.param4);
                break;
            case GuideFunctionType.main_bubble_tip: bubbleTip = new(Int(cfg.param1), Int(cfg.param2), Int(cfg.param3)); break;
            case GuideFunctionType.AddBuff:
                ReadTarget();
                buffId = Int(cfg.param3);
                break;
            case GuideFunctionType.ExceptionCheck:
                checkExceptionType = Int(cfg.param1);
                checkHeroID = Ints(cfg.param2);
                jumpIDs = Ints(cfg.param4);
                break;
        }
    }

    void ReadClick()
    {
        forceClickPanelID = Int(cfg.param1);
        forceClickBtnType = Int(cfg.param2);
        forceClickBtnPath = cfg.param3;
        if (cfg.param4 != "") forceClickItemsID = uint.Parse(cfg.param4, CultureInfo.InvariantCulture);
        forceClickShowType = Int(cfg.param5);
        forceClickBorderID = Int(cfg.param6, forceClickBorderID);
        tip_id = Int(cfg.param7);
        forceClickAphla = Math.Max(1, Int(cfg.param8, forceClickAphla));
        if (cfg.param9 != "") forceClickEffPos = Point(cfg.param9);
    }

    void ReadTips()
    {
        forceClickBorderID = Int(cfg.param6, forceClickBorderID);
        tip_id = Int(cfg.param7, tip_id);
    }

    void ReadTarget() => (isHero, targetId) = (Int(cfg.param1) == 1, Int(cfg.param2));

    static int Int(string cell) => int.Parse(cell, CultureInfo.InvariantCulture);
    static int Int(string cell, int whenEmpty) => cell == "" ? whenEmpty : Int(cell);
    static float Float(string cell) => float.Parse(cell, CultureInfo.InvariantCulture);
    static string[] Words(string cell) => cell.Split(',', StringSplitOptions.RemoveEmptyEntries);
    static List<int> Ints(string cell) => [.. Words(cell).Select(static word => Int(word))];

    static Vector3 Point(string cell)
    {
        var parts = Words(cell).Select(Float).ToArray();
        return new(parts.ElementAtOrDefault(0), parts.ElementAtOrDefault(1), parts.ElementAtOrDefault(2));
    }
}
