using System.Globalization;

namespace Bannerhall.Game;

[Template("UI/DailyDekaronUI/DailyZhuanpanFace")]
public partial class DailyDekaronZhuanpanUIPanel : PanelBase;

/// <summary>The wheel of the copper challenge: the outer ring says how many enemies come next, the inner one how much copper they carry.</summary>
[Screen(PanelID.DailyZhuanpanFace, Field = "dailyZhuanpanMdt")]
public sealed partial class DailyZhuanpanFaceMdt : MediatorBase<DailyDekaronZhuanpanUIPanel>, IZUpdate
{
    const int WAIT_TIME_PLAY = 10, WheelSound = 251, StartsIn = 3009;
    const float WAIT_TIME_END = 1, ReadsFor = 3;

    readonly Ring outer = new(), inner = new();
    int _waitTime;
    float _curTime;
    bool _isStartTime;

    static DailyTurntableMgr Spins => ZORUR.DailyTurntableMgr;

    public override void OnInit()
    {
        view.Button_start_go.OnTap(PlayRotate);
        Listener.Of(view.Button_start_go).Sound = WheelSound;
    }

    public override void OnOpen()
    {
        UpdateWhileOpen(this);
        (_waitTime, _curTime, _isStartTime) = (WAIT_TIME_PLAY, 0, true);
        ShowCount();
        HoldBattle(true);
    }

    static void HoldBattle(bool isHeld)
    {
        if (GameMgr.instance is { } battle) battle.IsTimeLock = !isHeld;
    }

    void ShowCount() => view.Label_count_txt.Text = Spins.SurpCount.ToString(CultureInfo.InvariantCulture);

    public void ZUpdate()
    {
        CountDown();
        if (!outer.IsTurning && !inner.IsTurning) return;
        var passed = RunningGame.Current.Clock.Delta;
        outer.Turn(passed);
        inner.Turn(passed);
        view.Sprite_waiquan_sp.Transform.LocalEuler = new Vector3(0, 0, outer.Angle);
        view.Sprite_neiquan_sp.Transform.LocalEuler = new Vector3(0, 0, -inner.Angle);
        if (!outer.IsTurning && !inner.IsTurning) After(WAIT_TIME_END, ShowResult);
    }

    /// <summary>Who doesn't spin has the wheel spun for him.</summary>
    void CountDown()
    {
        if (!_isStartTime || RunningGame.Current.Clock.Time < _curTime + 1) return;
        _curTime = (float)RunningGame.Current.Clock.Time;
        _waitTime--;
        view.Label_time_txt.Text = Text(StartsIn, _waitTime);
        if (_waitTime != 0) return;
        ZAD.SoundMgr.PlaySound(WheelSound);
        PlayRotate();
    }

    void PlayRotate()
    {
        const float halfTurn = 180;
        _isStartTime = false;
        view.Label_time_txt.Text = "";
        var spin = Spins.PlayRotate();
        outer.Start(spin.NumIndex * 360f / Spins.WaiceScaleNum + halfTurn);
        inner.Start(spin.RoundIndex * 360f / Spins.NeiceScaleNum);
        JSUtil.SetButtonState(view.Button_start_go, false);
        ShowCount();
    }

    void ShowResult() => AssetMgr.LoadAssetAsync(DailyTishiItem.PATH + PathUtil.TemplateExtension, loaded =>
    {
        if (loaded.GetAsset() is not SceneObject template || view.mTransform.Alive()?.Parent is not { } screens || Spins.CurTurntableData is not { } spin)
            return;
        var notice = ItemBase.AddRow<DailyTishiItem>(template, screens.Object);
        notice.mTransform!.Object.GetOrAdd<Panel>().TakeDepth(view.depth + 1);
        notice.Init(spin);
        After(ReadsFor, Screens.CloseDailyZhuanpanFace);
    });

    public override void OnClose()
    {
        outer.Reset();
        inner.Reset();
        view.Sprite_waiquan_sp.Transform.LocalEuler = view.Sprite_neiquan_sp.Transform.LocalEuler = Vector3.Zero;
        JSUtil.SetButtonState(view.Button_start_go, true);
        HoldBattle(false);
        BehaviourUtil.DelayCall(0, static () => NpcMgr.CurentGroupDeath_NPC.Raise());
    }

    /// <summary>A ring gathers speed for half of its way and brakes for the other half.</summary>
    sealed class Ring
    {
        const float ROTATE_ADD_SPEED = 5, MIN_ROTATE_SPEED = 40, EmptyTurns = 720;

        float speed, target;

        public float Angle { get; private set; }
        public bool IsTurning { get; private set; }

        public void Start(float angle) => (Angle, speed, target, IsTurning) = (0, 0, angle + EmptyTurns, true);
        public void Reset() => (Angle, IsTurning) = (0, false);

        public void Turn(float passed)
        {
            if (!IsTurning) return;
            speed = Angle > target / 2 ? MathF.Max(MIN_ROTATE_SPEED, speed - ROTATE_ADD_SPEED) : speed + ROTATE_ADD_SPEED;
            Angle = MathF.Min(target, Angle + speed * passed);
            IsTurning = Angle < target;
        }
    }
}

/// <summary>What the wheel has said, in large letters.</summary>
[Template(PATH)]
public sealed partial class DailyTishiItem : ItemBase
{
    public const string PATH = "UI/DailyDekaronUI/DailyTishiItem";
    const float LEFT = 3, Large = 2.5f;
    const int ChiefComes = 258, Enemies = 259, Copper = 261;

    [At("Label_tip_boss")] Label _label_tip_boss;
    [At("Label_tip_wai")]  Label _label_tip_wai;
    [At("Label_tip_nei")]  Label _label_tip_nei;

    public void Init(TurntableUnit spin)
    {
        var isBoss = spin.npcType == DailyTurntableMgr.Boss;
        _label_tip_boss.Text = isBoss ? Text(ChiefComes) : "";
        _label_tip_wai.Text = isBoss ? "" : Text(Enemies, spin.npcNum);
        _label_tip_nei.Text = isBoss ? "" : Text(Copper, spin.npcType);
        var shown = mTransform!.Object;
        JSUtil.MoveScale(shown, Vector3.Zero, new Vector3(Large), 0.2f, 0, () => JSUtil.MoveScale(shown, new Vector3(Large), Vector3.One, 0.4f, 0.2f));
        shown.Destroy(LEFT);
    }
}
