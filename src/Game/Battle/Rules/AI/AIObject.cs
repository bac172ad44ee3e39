namespace Bannerhall.Game;

/// <summary>One rule of one unit: when all its conditions hold, it acts.</summary>
public sealed class AIObject
{
    public AIObject(int id)
    {
        this.id = id;
        mLastUseTime = Now;
        mpJson = ZAD.CfgDataMgr.GetnpcAICfg(id);
        if (mpJson is not { } row)
        {
            EDebug.LogError($"ai模板表找不到ai id{id}");
            return;
        }
        mLastUseTime -= row.cdstarttime;
        conditions = Rows(row.condition, ZAD.CfgDataMgr.GetnpcAIConditionCfg);
        behaviors = Rows(row.behavior, ZAD.CfgDataMgr.GetnpcAIBehaviorCfg);
    }

    readonly npcAICfg? mpJson;
    float mLastUseTime;
    int curCount;

    public int id { get; }
    public npcAIConditionCfg[] conditions { get; } = [];
    public npcAIBehaviorCfg[] behaviors { get; } = [];

    // Set by the rule that puts this one off: since when, for how long, and its id.
    public float delayStartTime, delayTime;
    public int delayID;

    static float Now => (float)RunningGame.Current.Clock.Time;

    public bool isInCD => mpJson is not { } row || row.cdtime >= Now - mLastUseTime;

    /// <summary>It has acted as often as it may.</summary>
    public bool isComplete => mpJson is { count: >= 1 } row && curCount >= row.count;

    public void OnUseing()
    {
        mLastUseTime = Now;
        curCount++;
    }

    // Ids without a row are passed over.
    static T[] Rows<T>(string ids, Func<int, T?> find) where T : class => [.. Util.GetArticle_Int(ids).Select(find).OfType<T>()];
}
