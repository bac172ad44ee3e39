using System.Globalization;

namespace Bannerhall.Game;

/// <summary>A boss's portrait and health: five bars, one behind the other. The alliance's boss shows the time left instead.</summary>
[Template("UI/CombatUI/WorldBossHeadItem")]
public sealed partial class WorldBossHeadItem : PanelBase, IZUpdate
{
    const int Bars = 5;
    const float Pace = 2, MarkerFades = 10, MarkerOffset = -70;
    const string BarPicture = "bossxuetiao0", UnknownHead = "touxiang_yinying";

    [At("Normal_go/WB_SP/Mask/Head")] public Sprite head_sp;
    [At("Union_go/bloodBg_sp")] public Slider bloodBg_sld;

    CombatEntity? boss;
    float hpOneBar = 100;
    (int Left, int Share) shownText = (-1, -1);

    /// <summary>Health that the front bar and the trailing bar show.</summary>
    public float WorldBossHP { get; private set; }
    public float WorldBossHP2 { get; private set; }

    static bool IsShared => BattleKind.Running is WorldBossBattle;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        mTransform!.LocalPosition = new Vector3(-545, 420, 0);
    }

    public void SetData(CombatEntity shown)
    {
        boss = shown;
        var head = Sprites.Current.Find(shown.largeIcon) != null ? shown.largeIcon : UnknownHead;
        head_sp.SpriteName = bossIcon_sp.SpriteName = head;
        Union_go.Active = shown.id == UnionBossRules.Monster;
        Normal_go.Active = !Union_go.Active;
        if (Normal_go.Active)
        {
            WorldBossHP = WorldBossHP2 = IsShared ? shown.hp : shown.maxHp;
            hpOneBar = shown.maxHp / Bars;
            WBname_txt.Text = shown.showname;
        }
        AllUpdate.AddUpdate(this);
    }

    public void ZUpdate()
    {
        if (mTransform.Alive() is null || boss.Alive() is not { } unit) return;
        if (unit.id == UnionBossRules.Monster) ShowTimeLeft();
        else ShowHealth(unit, RunningGame.Current.Clock.Delta);
    }

    void ShowTimeLeft()
    {
        var left = BossTimes.Left ?? UnionBossRules.Lasts;
        if (left == shownText.Left) return;
        shownText.Left = left;
        lastTime_txt.Text = Text(Texts.TimeLeft, JSUtil.FormatStrTime(left));
        var share = left / (float)UnionBossRules.Lasts;
        bloodBg_sld.Value = share;
        bloodProcess_txt.Text = left == UnionBossRules.Lasts ? "100%" : string.Create(CultureInfo.InvariantCulture, $"{share * 100:0.00}%");
    }

    void ShowHealth(CombatEntity unit, float delta)
    {
        // Wounds show at once, and the trailing bar follows; healing rises slowly.
        WorldBossHP = WorldBossHP < unit.hp ? WorldBossHP + delta * (unit.hp - WorldBossHP) * Pace : unit.hp;
        WorldBossHP2 = WorldBossHP < WorldBossHP2 ? WorldBossHP2 - (WorldBossHP2 - WorldBossHP) * Pace * delta : WorldBossHP;

        var inBar = WorldBossHP % hpOneBar;
        WBjiemian_sp.Alpha = inBar < MarkerFades ? inBar / MarkerFades : 1;
        WBjiemian_sp.Transform.LocalPosition = WBjiemian_sp.Transform.LocalPosition with { X = WBhp1_sp.Width * WBhp1_sp.FillAmount + MarkerOffset };

        var (front, barsLeft) = ((int)(WorldBossHP / hpOneBar), (int)(WorldBossHP2 / hpOneBar));
        WriteLeft(unit, barsLeft);
        WBhp1_sp.SpriteName = Bar(front);
        WBhpbarBG1_sp.SpriteName = Below(front);
        WBhp2_sp.SpriteName = Bar(barsLeft);
        WBhpbarBG2_sp.SpriteName = Below(barsLeft);
        WBhp1_sp.FillAmount = inBar / hpOneBar;
        WBhp2_sp.FillAmount = WorldBossHP2 % hpOneBar / hpOneBar;
        if (WorldBossHP > 0) return;
        AllUpdate.RemoveUpdate(this);
        mTransform!.Object.Active = false;
    }

    void WriteLeft(CombatEntity unit, int barsLeft)
    {
        const int Thousandths = 100_000;      // of a percent
        var now = IsShared ? (barsLeft, (int)(unit.hp / unit.maxHp * Thousandths)) : (barsLeft, -1);
        if (now == shownText) return;
        shownText = now;
        WBhp_txt.Text = now.Item2 < 0
            ? string.Create(CultureInfo.InvariantCulture, $"x{barsLeft}")
            : string.Create(CultureInfo.InvariantCulture, $"{unit.hp / unit.maxHp * 100:0.000}%");
    }

    static readonly string[] bars = [.. Enumerable.Range(1, Bars).Select(static i => BarPicture + i)];
    static string Bar(int index) => bars[index % Bars];

    /// <summary>Nothing lies below the last bar.</summary>
    static string Below(int index) => index > 0 ? Bar(index - 1) : "";

    /// <summary>Another boss takes its place.</summary>
    public void OnDestroyWithObject()
    {
        mTransform.Alive()?.Object.Destroy();
        OnDestroy();
    }

    public override void OnDestroy()
    {
        AllUpdate.RemoveUpdate(this);
        boss = null;
        base.OnDestroy();
    }
}
