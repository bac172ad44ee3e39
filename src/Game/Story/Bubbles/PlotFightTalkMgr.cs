namespace Bannerhall.Game;

/// <summary>
/// What one unit has to say in battle. Each of its lines waits for conditions; whatever happens on the field may meet some
/// of them, and when none is left the line appears over the unit's head.
/// </summary>
public sealed class PlotFightTalkMgr
{
    public static readonly GameEvent<PlotFightTalkMgr.PlotTermParam> TRIGGER_PLOT = new(nameof(TRIGGER_PLOT));

    /// <summary>What happened on the field.</summary>
    public enum TestingType { TT_start_game = 1, TT_npc_active, TT_kill_npc, TT_play_plot, TT_using_skill, TT_npc_birth_1min, TT_npc_receive }

    /// <summary>What a line waits for: the number of its parameter's column, too.</summary>
    public enum TermType
    {
        TT_node, TT_scene, TT_unScene, TT_have_monsters, TT_have_friends, TT_unhave_monsters, TT_unhave_friends, TT_kill_monster, TT_kill_hero,
        TT_play_plot, TT_using_skill, TT_npc_birth_time, TT_npc_receive,
    }

    /// <summary>Something that happened in battle and that somebody may have a line for.</summary>
    public sealed class PlotTermParam
    {
        public TestingType type;
        public int sceneId, dieNpcId, storyId, skillId, userId, aiId;
        public readonly List<int> activeNpcs = [], teamHeros = [];
        public CombatEntity? npc;
    }

    /// <summary>A line, and the conditions it still waits for: a bit for each, of which the first always stays.</summary>
    sealed class plotData(StoryCfg cfg)
    {
        const uint AllMet = 1;

        public readonly StoryCfg cfg = cfg;
        public uint term = ConditionsOf(cfg).Aggregate(0u, static (bits, condition) => bits | 1u << condition);
        public int curCount;

        public bool isTerm => term == AllMet;
        public bool isDeath => curCount != 0 && curCount >= cfg.count;

        static int[] ConditionsOf(StoryCfg row) =>
        [
            row.condition1, row.condition2, row.condition3, row.condition4, row.condition5, row.condition6,
            row.condition7, row.condition8, row.condition9, row.condition10, row.condition11, row.condition12,
        ];
    }

    readonly CombatEntity entity;
    readonly List<plotData> _plotList = [];
    readonly List<uint> beUtilKeyList = [];
    PlotFightTalk? _curFightTalk;

    public PlotFightTalkMgr(CombatEntity unit)
    {
        entity = unit;
        EDebug.Log($"[{unit.Object.Name}]战斗剧情id组{unit.storyId}");
        if (unit.storyId is null or "") return;
        foreach (var id in Util.GetArticle_Int(unit.storyId))
            if (ZAD.CfgDataMgr.GetStoryCfg(id) is { } row) _plotList.Add(new(row));
        ZEventCenter.AddEventListener(TRIGGER_PLOT, OnTrigger);
    }

    Transform? HeadPoint => entity.Object.Find("headpoint")?.Transform;

    void OnTrigger(PlotTermParam what)
    {
        if (entity.Alive() == null || entity.isHide || GameMgr.instance?.checkPoint?.cfg is not { Plot_off: not 0 }) return;
        foreach (var line in _plotList)
        {
            if (line.isDeath) continue;
            var before = line.term;
            line.term &= ~SpliteTermValue(what, line.cfg);
            if (!line.isTerm) continue;
            line.curCount++;
            Play(line.cfg);
            // What this happening met has to be met again before the line comes once more.
            if (!line.isDeath && what.type != TestingType.TT_start_game) line.term = before;
            return;
        }
    }

    /// <summary>The conditions of a line that a happening meets.</summary>
    uint SpliteTermValue(PlotTermParam what, StoryCfg row)
    {
        uint met = 0;
        void Meet(TermType condition, bool isMet) => met |= isMet ? 1u << (int)condition : 0;

        switch (what.type)
        {
            case TestingType.TT_start_game or TestingType.TT_npc_active:
                Meet(TermType.TT_scene, what.sceneId == row.parameter1);
                Meet(TermType.TT_unScene, what.sceneId != row.parameter2);
                Meet(TermType.TT_have_friends, IsHaveNpc(what.teamHeros, row.parameter4));
                Meet(TermType.TT_unhave_friends, IsNoHaveNpc(what.teamHeros, row.parameter6));
                if (what.type == TestingType.TT_start_game) break;
                Meet(TermType.TT_have_monsters, IsHaveNpc(what.activeNpcs, row.parameter3));
                Meet(TermType.TT_unhave_monsters, IsNoHaveNpc(what.activeNpcs, row.parameter5));
                break;
            case TestingType.TT_kill_npc when entity.id == what.userId:
                Meet(TermType.TT_kill_monster,
                    row.parameter7 == 0 ? NpcMgr.instance.GetNpc(what.dieNpcId).Alive() is { elite: true } : row.parameter7 == what.dieNpcId);
                Meet(TermType.TT_kill_hero, row.parameter8 == what.dieNpcId);
                break;
            case TestingType.TT_play_plot: Meet(TermType.TT_play_plot, row.parameter9 == what.storyId); break;
            case TestingType.TT_using_skill: Meet(TermType.TT_using_skill, entity.id == what.userId && row.parameter10 == what.skillId); break;
            case TestingType.TT_npc_birth_1min: Meet(TermType.TT_npc_birth_time, ReferenceEquals(entity, what.npc)); break;
            case TestingType.TT_npc_receive: Meet(TermType.TT_npc_receive, ReferenceEquals(entity, what.npc)); break;
        }
        return met;
    }

    static bool IsHaveNpc(List<int> there, string wanted) => Util.GetArticle_Int(wanted) is var ids
        && there.Sum(unit => ids.Count(id => id == unit)) == ids.Length;
    static bool IsNoHaveNpc(List<int> there, string unwanted) => !Util.GetArticle_Int(unwanted).Any(there.Contains);

    void Play(StoryCfg line)
    {
        _curFightTalk = _curFightTalk.Alive() ?? PlotFightTalk.Make();
        if (_curFightTalk is { } bubble) Say(bubble, line, line.delay_time);
    }

    /// <summary>Whoever stands in the dark of another's cast speaks when it is light again.</summary>
    void Say(PlotFightTalk bubble, StoryCfg line, float after)
    {
        const float LooksAgain = 0.2f;
        beUtilKeyList.Add(BehaviourUtil.DelayCall(after, () =>
        {
            if (CameraHelper.instance.Alive()?.IsInDark(entity.Object) == true) Say(bubble, line, LooksAgain);
            else bubble.Alive()?.Init(HeadPoint, line.id, line.content, line.lefeTime, entity.Object.Transform);
        }));
    }

    public void Clear()
    {
        ZEventCenter.RemoveEventListener(TRIGGER_PLOT, OnTrigger);
        _plotList.Clear();
        foreach (var call in beUtilKeyList) BehaviourUtil.StopRoutine(call);
        beUtilKeyList.Clear();
        _curFightTalk.Alive()?.Clear();
        _curFightTalk = null;
    }
}

/// <summary>The bubble over a head: it pops up, follows the head, and says when its time is over.</summary>
public sealed class PlotFightTalk : Component
{
    const string ASSET_NAME = "UI/GuideUI/Plot_fight_talk";
    const float SCALE_TO_TIME = 0.5f;

    static readonly Vector3 offset = new(0, 0.35f, 0);

    const float Gap = 6;
    const int MostAtOnce = 3;

    /// <summary>From the head to the bubble's nearer side: the numbers of blows rise between them.</summary>
    const float Beside = 40;

    /// <summary>
    /// Room around the text; and how far from the middle of the screen a bubble may stand: below the clock and the news that run there, between portraits and
    /// buttons.
    /// </summary>
    static readonly Vector2 edge = new(64, 54), reach = new(790, 345);

    Label? _label_file;
    Sprite? back;
    Transform? _targe;
    int ID, order;
    bool looksRight;
    double _birst_time;
    float _leftTime;

    /// <summary>A hidden bubble in the layer of things over units; null where there is none.</summary>
    public static PlotFightTalk? Make()
    {
        if (ZAD.GlobalGOMgr.uiby3d.Alive()?.Find("Plot") is not { } layer || UnitTemplates.FindAny(ASSET_NAME) is not { } template) return null;
        var bubble = template.Instantiate(layer);
        bubble.SetLayerBelow(layer.Layer);
        bubble.Active = false;
        return bubble.GetOrAdd<PlotFightTalk>();
    }

    public void Init(Transform? head, int id, string text, float seconds, Transform? body = null)
    {
        looksRight = body is { Position: var feet } && UI3DWidgetMgr.WorldToNgui(feet + body.Forward).X > UI3DWidgetMgr.WorldToNgui(feet).X;
        (_targe, ID, _leftTime, _birst_time) = (head, id, seconds, Object.Game.Clock.Time);
        _label_file ??= Object.GetBelow<Label>(includeInactive: true);
        back ??= Object.Find("back_sp")?.Get<Sprite>();
        order = Others.Select(static other => other.order).DefaultIfEmpty().Max() + 1;
        Object.Active = true;
        Write(text);
        LetOldestGo();
        Follow();
        var grow = Object.GetOrAdd<TweenScale>();
        (grow.From, grow.To, grow.Duration) = (Vector3.Zero, Vector3.One, SCALE_TO_TIME);
        grow.Restart();
    }

    /// <summary>Nobody reads more than a few at once: who has talked longest is done.</summary>
    void LetOldestGo()
    {
        var others = Others.Where(static other => other._leftTime > 0).ToList();
        if (others.Count >= MostAtOnce) others.MinBy(static other => other.order)!._leftTime = 0;
    }

    /// <summary>The other bubbles that are shown.</summary>
    IEnumerable<PlotFightTalk> Others =>
        (Transform.Parent?.Children ?? []).Where(other => other.Object.Active && !ReferenceEquals(other, Transform))
            .Select(static other => other.Object.Get<PlotFightTalk>()).OfType<PlotFightTalk>();

    void Write(string text)
    {
        if (_label_file == null) return;
        _label_file.Text = text;
        if (back == null) return;
        var size = _label_file.PrintedSize + edge;
        (back.Width, back.Height) = ((int)size.X, (int)size.Y);
    }

    public void Clear() => Object.Destroy();

    protected override void Update()
    {
        Follow();
        // Who explains something while the battle waits is not talked over.
        var waits = ZORUR.GuideMgr.guideVO is { Kind: GuideFunctionType.force_click, cfg.isPauseFB: true };
        if (waits) _birst_time += Object.Game.Clock.Delta;
        if (_label_file is { } words && back is { } plate) words.Enabled = plate.Enabled = !waits;
        if (Object.Game.Clock.Time - _birst_time <= _leftTime) return;
        Object.Active = false;
        PlotFightTalkMgr.TRIGGER_PLOT.Raise(new PlotFightTalkMgr.PlotTermParam { type = PlotFightTalkMgr.TestingType.TT_play_plot, storyId = ID });
    }

    /// <summary>How high it may stand beside those who spoke before: above them, or below where there is no more room.</summary>
    float FreeHeight(Vector2 wish, Vector2 half)
    {
        var taken = Others.Where(other => other._leftTime > 0 && other.back != null && other.order < order)
            .Select(other =>
            (other.Transform.LocalPosition.Y, Apart: half + new Vector2(other.back!.Width, other.back.Height) / 2, other.Transform.LocalPosition.X))
            .Where(other => MathF.Abs(wish.X - other.X) < other.Apart.X).ToList();
        return taken.SelectMany(static other => new[] { other.Y + other.Apart.Y + Gap, other.Y - other.Apart.Y - Gap }).Append(wish.Y)
            .Where(y => MathF.Abs(y) <= reach.Y - half.Y && taken.All(other => MathF.Abs(y - other.Y) >= other.Apart.Y))
            .OrderBy(y => y < wish.Y).ThenBy(y => MathF.Abs(y - wish.Y)).DefaultIfEmpty(wish.Y).First();
    }

    void Follow()
    {
        if (_targe.Alive() is not { } head) return;
        Transform.Position = UI3DWidgetMgr.WorldToNgui(head.Position + offset);
        if (back == null) return;
        var half = new Vector2(back.Width, back.Height) / 2;
        var (at, most) = (Transform.LocalPosition, reach - half);
        // It hangs behind the head that its tail points to, clear of whom he strikes at; before it where there is no room.
        var side = looksRight ? -1 : 1;
        if (MathF.Abs(at.X + side * (half.X * 2 + Beside)) > reach.X) side = -side;
        back.FlipX = side < 0;
        var place = new Vector2(at.X + side * (half.X + Beside), at.Y + half.Y);
        place = Vector2.Clamp(place, -most, most);
        Transform.LocalPosition = new(place.X, FreeHeight(place, half), at.Z);
    }
}
