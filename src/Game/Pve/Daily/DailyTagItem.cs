namespace Bannerhall.Game;

/// <summary>The tab of a daily challenge: entries left, the wait for the next one, or why it is closed.</summary>
[Template("UI/DailyDekaronUI/DailyDekaronFace", "Button_item_go")]
public sealed partial class DailyTagItem : ItemBase, IZUpdate
{
    public static readonly GameEvent<DailyTagItem> ONCLICK_EVENT_TOGGLE = new(nameof(ONCLICK_EVENT_TOGGLE));
    const int OpensAt = 376, IsCooling = 3034;

    [At(".")]           Sprite sprite_border;
    [At("picture_sp")]  Sprite picture;
    [At("Label_tile")]  Label label_tile;
    [At("Label_openTip")] Label label_openTip;
    [At("RedPoint")]    SceneObject redPoint;
    [At("LabelFight")]  SceneObject fightObj;
    [At("LabelFight/LabelFightTime")] Label labelFightTime;
    [At("LabelCold")]   SceneObject coldObj;
    [At("LabelCold/LabelColdTime")]   Label labelColdTime;

    double _aimSerTime;
    DailyActiveUnit? dailyActiveUnit;

    public ChapterUnit ChapterData { get; private set; } = null!;
    public bool IsLocked { get; private set; }

    bool IsCold => _aimSerTime > ZAD.TimeMgr.serverTime;

    public void Init(ChapterUnit chapter)
    {
        ChapterData = chapter;
        mTransform!.Object.OnTap(Choose);
        AllUpdate.AddUpdate(this);
        Refresh();
    }

    public void Refresh()
    {
        if (DailyKind.Of(ChapterData) is not { } kind) return;
        dailyActiveUnit = Levels.GetDailyActiveUnit(kind.Type);
        _aimSerTime = ZAD.TimeMgr.serverTime + (dailyActiveUnit?.TimeCD ?? 0);
        label_tile.Text = JSUtil.GetCheckPointFunctionName(kind.Type);
        picture.SpriteName = kind.Picture;
        redPoint.Active = Levels.CanDailyDekaronActive(ChapterData.id);
        labelFightTime.Text = $"{dailyActiveUnit?.surpCount}/{Levels.DAILY_MAX_ENTER_COUNT}";

        var level = ChapterData.cfg.openLevel;
        var isTooLow = level >= 0 && Player.Level < level;
        IsLocked = isTooLow || !Levels.IsFuncOpening(ChapterData.id);
        label_openTip.Text = !IsLocked ? "" : isTooLow ? Text(OpensAt, level) : Text(kind.Days);
        fightObj.Active = !IsLocked;
        JSUtil.SetHui(sprite_border, !IsLocked);
        ZUpdate();
    }

    public void ZUpdate()
    {
        coldObj.Active = !IsLocked && IsCold;
        if (coldObj.Active) labelColdTime.Text = JSUtil.GetTime((int)(_aimSerTime - ZAD.TimeMgr.serverTime));
    }

    void Choose()
    {
        ONCLICK_EVENT_TOGGLE.Raise(this);
        if (dailyActiveUnit is not { surpCount: > 0 }) Say(Texts.NoChallengesLeft);
        else if (IsCold) Say(IsCooling);
        else
        {
            Levels.curChapterId = ChapterData.id;
            Screens.OpenDailyDekaronInfoFace();
        }
    }

    public override void OnDestroy()
    {
        AllUpdate.RemoveUpdate(this);
        base.OnDestroy();
    }
}
