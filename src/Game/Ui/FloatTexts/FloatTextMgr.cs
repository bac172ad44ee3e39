using ID = Bannerhall.Game.FLOAT_TEXT_ID;

namespace Bannerhall.Game;

/// <summary>
/// Shows floating texts: <c>FloatTextMgr.Show("体力不足")</c> for a plain message, <see cref="FloatText(FLOAT_TEXT_ID, int, object?[])"/>
/// for any of the 26 kinds. Instances are kept and used again until the next scene.
/// </summary>
public sealed class FloatTextMgr
{
    const string FLOAT_TEXT_PATH = "UI/Float/";
    const string ControlName = "FloatTextControl";

    readonly Dictionary<FLOAT_TEXT_ID, List<FloatTextUnit>> CacheFloatTextDic = [];

    public FloatTextMgr()
    {
        FloatTextControl = RunningGame.Current.Objects.Find(ControlName) ?? new SceneObject(ControlName);
        Place();
        AssetMgr.Cleared += Clear;
        ConnectionScreens.Instance.ShowText = Show;
        ConnectionScreens.Instance.TextOf =
            static code => CfgMgr.Instance.GetFloatTextCfg((int)code) is { } row ? new CodeText(row.file, row.msgErrorShow, row.msgids) : null;
    }

    /// <summary>Holds every floating text.</summary>
    public SceneObject FloatTextControl { get; private set; }

    /// <summary>A plain message.</summary>
    public static void Show(string text) => ZAD.FloatTextMgr.FloatText(ID.Float_normal, 0, [text]);

    /// <param name="args">What the kind shows; see its SetFile.</param>
    public void FloatText(FLOAT_TEXT_ID textId, int offsetY, object?[] args) => FloatText(textId, new Vector3(0, offsetY, 0), args);
    public void FloatText_XY(FLOAT_TEXT_ID textId, int offsetX, int offsetY, object?[] args) => FloatText(textId, new Vector3(offsetX, offsetY, 0), args);

    public void FloatText(FLOAT_TEXT_ID textId, Vector3 offsetPos, object?[] args)
    {
        if (!Enum.IsDefined(textId)) return;
        AssetMgr.LoadAssetAsync(FLOAT_TEXT_PATH + textId + PathUtil.TemplateExtension, loaded =>
        {
            if (loaded.GetAsset() is SceneObject template) Show(textId, template, offsetPos, args);
        });
    }

    public FloatTextUnit GetFloatTextUnit(FLOAT_TEXT_ID textId) => textId switch
    {
        ID.Float_normal => new Float_normal(),
        ID.Float_equip_streng => new Float_equip_streng(),
        ID.Float_equip_refine => new Float_equip_refine(),
        ID.Float_equip_streng_master => new Float_equip_streng_master(),
        ID.Float_equip_fast_streng => new Float_equip_fast_streng(),
        ID.Float_hero_attribute => new Float_hero_attribute(),
        ID.Float_hero_shengji => new Float_hero_shengji(),
        ID.Float_hero_wuhun_shengji => new Float_hero_wuhun_shengji(),
        ID.Float_teamSkill_lei => new Float_teamSkill_lei(),
        ID.Float_skill_addAttribute => new Float_skill_addAtt(),
        ID.Float_exchange => new Float_exchange(),
        ID.Float_exchange_copper => new Float_exchange_copper(),
        ID.Float_campfight_buybuff => new Float_campfight_buybuff(),
        ID.Float_heroStar_up => new Float_heroStar_up(),
        ID.Float_heroStar_step => new Float_heroStar_step(),
        ID.Float_heroStar_active => new Float_heroStar_active(),
        ID.Float_pet_upLv => new Float_pet_upLv(),
        ID.Float_pet_upTrain => new Float_pet_upTrain(),
        ID.Float_rewards => new Float_rewards(),
        ID.Float_3d_drop_effect => new Float_3d_drop_effect(),
        ID.Float_fight_tip => new Float_fight_tip(),
        ID.Float_fight_fuwen => new Float_fight_fuwen(),
        ID.Float_black_over => new Float_black_over(),
        ID.Float_Team_Put => new Float_Team_Put(),
        ID.Float_Fighting_tips => new Float_Fighting_tips(),
        ID.Float_skill_uieffect => new Float_skill_uieffect(),
        _ => new FloatTextUnit(),
    };

    /// <summary>Ends what a change of the line-up has set off.</summary>
    public void ClearTeamTips() => Break(ID.Float_Team_Put, ID.Float_Fighting_tips, ID.Float_equip_fast_streng);

    /// <summary>Ends what a battle has just called out: over its result nothing of it is true any more.</summary>
    public void ClearBattleCalls() => Break(ID.Float_fight_fuwen);

    /// <summary>What a battle calls out waits, unseen, while a window lies over it.</summary>
    public void ShowBattleCalls(bool isShown)
    {
        foreach (var unit in Units(ID.Float_fight_fuwen))
            if (unit.mTransform.Alive() is { } call) call.Object.Active = isShown;
    }

    /// <summary>Ends all texts of some kinds: for one that would lie over the last of its kind, or whose screen has closed.</summary>
    public void Break(params ReadOnlySpan<FLOAT_TEXT_ID> kinds)
    {
        foreach (var kind in kinds)
            foreach (var unit in Units(kind)) unit.Break();
    }

    /// <summary>Lets go of all instances; a change of scene does.</summary>
    public void Clear()
    {
        foreach (var units in CacheFloatTextDic.Values)
            for (var i = units.Count - 1; i >= 0; i--) units[i].OnDestroy();
        CacheFloatTextDic.Clear();
    }

    /// <summary>The texts of one kind, showing or at rest.</summary>
    public IReadOnlyList<FloatTextUnit> Units(FLOAT_TEXT_ID kind) => CacheFloatTextDic.GetValueOrDefault(kind) ?? [];

    void Show(FLOAT_TEXT_ID textId, SceneObject template, Vector3 offset, object?[] args)
    {
        if (!CacheFloatTextDic.TryGetValue(textId, out var units)) CacheFloatTextDic[textId] = units = [];
        units.RemoveAll(static unit => unit.mTransform == null);
        var unit = units.Find(unit => !unit.IsLife || IsSingle(textId));
        if (unit?.mTransform.Alive() is { } resting)
        {
            resting.LocalPosition = offset;
            if (textId is ID.Float_hero_attribute or ID.Float_campfight_buybuff)      // they rise from where they are shown
            {
                unit.Clear();
                unit.Init();
            }
        }
        else units.Add(unit = Make(textId, template, offset));
        unit.IsLife = true;
        unit.SetFile(args);      // which may end it
    }

    /// <summary>Kinds whose one instance changes in place while it shows.</summary>
    static bool IsSingle(FLOAT_TEXT_ID kind) =>
        kind is ID.Float_normal or ID.Float_exchange_copper or ID.Float_equip_refine or ID.Float_equip_streng_master or ID.Float_fight_fuwen
            or ID.Float_Team_Put or ID.Float_Fighting_tips;

    FloatTextUnit Make(FLOAT_TEXT_ID textId, SceneObject template, Vector3 offset)
    {
        if (FloatTextControl == null)
        {
            FloatTextControl = new SceneObject(ControlName);
            Place();
        }
        var view = template.Instantiate();
        view.ChangeParent(FloatTextControl!, true);
        view.Active = true;
        var outer = FloatTextControl!.Get<Panel>()!;
        foreach (var panel in view.GetAllBelow<Panel>(includeInactive: true))
            (panel.Depth, panel.SortingOrder) = (outer.Depth + 1 + panel.Depth, outer.SortingOrder);
        var unit = GetFloatTextUnit(textId);
        unit.OnAwake(view);
        view.Transform.LocalPosition = offset;
        unit.Init();
        return unit;
    }

    void Place()
    {
        var root = (UiRoot.Current.Alive() ?? UiRoot.Build()).Object;
        FloatTextControl.ChangeParent(root, true);
        FloatTextControl.Transform.LocalPosition = new Vector3(0, 0, -100);
        var panel = FloatTextControl.GetOrAdd<Panel>();
        (panel.Depth, panel.SortingOrder) = (11000, 3);
    }
}

partial class ZAD
{
    FloatTextMgr floatTextMgr;
    public static FloatTextMgr FloatTextMgr => zad.floatTextMgr;
}
