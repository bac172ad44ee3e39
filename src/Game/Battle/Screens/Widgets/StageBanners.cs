namespace Bannerhall.Game;

/// <summary>The stage's three goals, shown as the battle begins.</summary>
[Template("UI/CombatUI/CombatShowMission/ShowMissionItem")]
public sealed partial class ShowMissionItem : PanelBase
{
    public void SetData()
    {
        if (ZORUR.LevelMgr.checkPointCfg is not { } stage) return;
        (ShowMission1_txt.Text, ShowMission2_txt.Text, ShowMission3_txt.Text) = (stage.gradetext1, stage.gradetext2, stage.gradetext3);
    }
}

/// <summary>Opens or closes a battle with a word.</summary>
[Template(PATH)]
public sealed partial class ShowStartOrEndItem : PanelBase
{
    const string PATH = "UI/CombatUI/CombatStarShow/ShowStartOrEndItem";
    const int AboveOthers = 100;
    const float Stays = 1.4f;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        Start_go.Active = End_go.Active = false;
    }

    public void SetData(bool isStart) => (Start_go.Active, End_go.Active) = (isStart, !isStart);

    /// <summary>Says over the field that it is won. The battle's own screen has closed by then.</summary>
    public static void SayWon()
    {
        if (!ConfigAssetMgr.Instance.isLoaded) return;      // a battle that nobody watches
        UnitTemplates.Load(PATH, static template =>
        {
            if (ZAD.GlobalGOMgr.uiparent.Alive() is not { } screens || template?.Instantiate(screens) is not { } made) return;
            made.GetOrAdd<Panel>().TakeDepth(AboveOthers);
            var word = new ShowStartOrEndItem();
            word.OnAwake(made);
            word.SetData(false);
            BehaviourUtil.DelayCall(Stays, () => made.Alive()?.Destroy());
        });
    }
}

/// <summary>A hint for this stage.</summary>
[Template("UI/CombatUI/CombatLevelTip/LevelTipItem")]
public sealed partial class LevelTipItem : PanelBase
{
    const float Seconds = 2.5f;

    public void SetData()
    {
        tip_txt.Text = ZORUR.LevelMgr.checkPointCfg?.hintText ?? "";
        BehaviourUtil.DelayCall(Seconds, () =>
        {
            if (mTransform.Alive() is { } root) root.Object.Active = false;
        });
    }
}

/// <summary>Names a daily challenge and tells what counts there; the clock waits for the reader.</summary>
[Template(PATH)]
public sealed partial class Combat_daily_tip : ItemBase, IZUpdate
{
    public const string PATH = "UI/CombatUI/CombatDaily/DailyTip";
    public const float LEFT = 3;

    [At("SpriteFont")] Label _spriteFont;
    [At("Label_tip")]  Label _label_tip;
    float _cur_time;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        HoldClock(true);
        AllUpdate.AddUpdate(this);
    }

    static void HoldClock(bool isHeld)
    {
        if (GameMgr.instance is { } battle) battle.IsTimeLock = !isHeld;
    }

    public void Init(FunctionType type, string file)
    {
        if (BattleKind.Of(type) is DailyBattle { Banner: var title }) _spriteFont.Text = Text(title);
        _label_tip.Text = file;
        _cur_time = 0;
        OpenAnimation();
    }

    public void OpenAnimation()
    {
        Pulse(1, 1.2f, 0.5f);
        Pulse(1.2f, 1, 0.8f);

        void Pulse(float from, float to, float delay)
        {
            var tween = mTransform!.Object.Add<TweenScale>();
            (tween.From, tween.To, tween.Duration, tween.Delay) = (new Vector3(from), new Vector3(to), 0.2f, delay);
            tween.PlayForward();
        }
    }

    public void CloseAnimation() => OnDestroy();

    public void ZUpdate()
    {
        _cur_time += RunningGame.Current.Clock.Delta;
        if (_cur_time < LEFT) return;
        _cur_time = 0;
        HoldClock(false);
        OnDestroy();
    }

    public override void OnDestroy()
    {
        AllUpdate.RemoveUpdate(this);
        base.OnDestroy();
    }
}
