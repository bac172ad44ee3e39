/*
 * Shows names, power, hero lists, clock and speed over a battle between players. OnInit builds the
 * two DuelSide objects and the DuelClock, which OnOpen and the event handlers then take for
 * granted. OnOpen starts the clock and fills both sides, from ReplayMgr for a recording, or else
 * from the player's data and FindOpponent. After that PlaceChanged updates one side at a time,
 * ZUpdate drives the clock, and OnClose ends it.
 */
using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Lies over battles between players, live or recorded: both parties, the time, the speed.</summary>
[Screen(PanelID.Combat_PVPFace, "Combat_pvpFace", Field = "combat_pvpFaceMdt")]
public sealed partial class Combat_PVPFaceMdt : MediatorBase<CombatUI_PVPPanel>, IZUpdate
{
    /// <summary>
    /// The sprite names what a tap will do, not the present state: TurnOff is shown while effects
    /// are on.
    /// </summary>
    const string TurnOff = "texiaogb", TurnOn = "texiaokq";
    const int Gong = 252, LeaveReplay = 50178;

    DuelSide? mine, other;
    DuelClock? clock;

    /// <summary>Ordinary blows show their effects.</summary>
    public bool IsPlayPuGongEffect { get; private set; }

    static PlayerData Player => ZORUR.GameDataMgr.playerData;
    static ReplayMgr Replay => ReplayMgr.Instance;
    /// <summary>
    /// May be null, and each use allows for it: the start signal then has no delay, effects begin
    /// switched off, and waiting heroes aren't shown.
    /// </summary>
    static JSCCheckpointCfg? Stage => ZORUR.LevelMgr.checkPointCfg;

    public override void OnInit()
    {
        JSUtil.AddUIAnchorByPixel(view.IntoSupers_A_go, ScreenSide.Left, new Vector2(960, 0), null);
        JSUtil.AddUIAnchorByPixel(view.IntoSupers_B_go, ScreenSide.Right, new Vector2(-960, 0), null);
        // Party A, on the left, is the player's side, or the recorded "mine" in a replay. Both
        // sides are given the same CombatSubHeroItem for their rows.
        mine = new(view.HeroListObjA, view.HelpSupers_A_go, view.gridA, view.CombatSubHeroItem, isRight: false, isCasting: false);
        other = new(view.HeroListObjB, view.HelpSupers_B_go, view.gridB, view.CombatSubHeroItem, isRight: true, isCasting: false);
        clock = new(view.time_txt, view.gameSpeed_sp, view.num_lb);
        view.PauseBtn_sp.OnTap(OnPauseButtonClick);
        view.OnOffEffect_sp.OnTap(() =>
        {
            ShowEffects(!IsPlayPuGongEffect);
            // Raised only on a tap and after the property has changed, so listeners get the new
            // value. OnOpen sets the starting state without raising it.
            GameMgr.UPDATEOnOffEffect.Raise(IsPlayPuGongEffect);
        });
    }

    public override void OnOpen()
    {
        While(open: HeroMgr.PlaceChanged, RefreshShowData);
        While(open: GameMgr.SETTING_GAME_SPEED, clock!.Allow);
        While(open: GameMgr.GAMEWIN, ZORUR.FaceCenter.CloseCombat_pvpFace);      // the winners have the screen for themselves
        UpdateWhileOpen(this);
        clock.Begin();
        // Hidden first, since it may still be active from an earlier opening; the delayed step
        // below shows it together with the gong.
        view.StartFight_go.Active = false;
        After(Stage?.Camera_time ?? 0, () =>
        {
            ZAD.SoundMgr.PlaySound(Gong);
            view.StartFight_go.Active = true;
        });
        ShowEffects(Stage is { attack_effect: 1 });
        view.PauseBtn_sp.Object.Active = Replay.IsPlayREC;
        // A recording supplies both parties itself, so the present player's name, power and heroes
        // don't enter into it.
        if (Replay.IsPlayREC) Show(Replay.GetMineName(), Replay.GetMinePower(), Replay.GetMineHeroIDList(), Replay.GetEnemyName(), Replay.GetEnemyPower(), Replay.GetEnemyHeroIDList());
        else
        {
            var (name, power, heroes) = FindOpponent();
            Show(Player.Name, Player.Power, Player.GetHeroIDList(), name, power, heroes);
        }
    }

    void ShowEffects(bool isOn)
    {
        IsPlayPuGongEffect = isOn;
        view.OnOffEffect_sp.SpriteName = isOn ? TurnOff : TurnOn;
    }

    /// <summary>Contests with opponents of their own keep them in their mirrors.</summary>
    static (string Name, double Power, List<int> Heroes) FindOpponent()
    {
        var other = Player.currentOtherPlayer;
        switch (ZORUR.LevelMgr.functionType)
        {
            // Applies only if the unit is found; otherwise the default case answers. A robot
            // brings its own heroes, whereas a real player's name and power come from the unit but
            // the heroes from currentOtherPlayer, or an empty list without one.
            case FunctionType.CBT_CampFight when ZORUR.GameDataMgr.campFightData.GetPlayerUnit(ZORUR.GameDataMgr.campFightData.CurEnemyPlayerID, isCreating: false) is { } enemy:
                return (enemy.name, enemy.power, enemy.isRobot ? [.. enemy.GetRobotHeroListByFighting().Select(static hero => (int)hero.id)] : other?.GetHeroIDList() ?? []);
            // A holder with isRealMan 1 doesn't match and is described by currentOtherPlayer in
            // the default case.
            case FunctionType.CBT_Fightfor when ZORUR.GameDataMgr.fightforData.seletePlayer is { isRealMan: not 1 } holder:
                return (holder.name, holder.power, [.. holder.Monsters]);
            default:
                // Without an opponent this gives an empty name, power 0 and no heroes rather than
                // failing.
                return (other?.name ?? "", other?.power ?? 0, other?.GetHeroIDList() ?? []);
        }
    }

    void Show(string name, double power, List<int> heroes, string otherName, double otherPower, List<int> otherHeroes)
    {
        (view.PartyA_Name_txt.Text, view.PartyA_Zhanli_txt.Text) = (name, power.ToString(CultureInfo.InvariantCulture));
        (view.PartyB_Name_txt.Text, view.PartyB_Zhanli_txt.Text) = (otherName, otherPower.ToString(CultureInfo.InvariantCulture));
        var showsWaiting = Stage is { IsExtryHero: true };
        mine!.Fill(HeroMgr.instance.GetAllHero(), HeroMgr.instance.GetSubHeroList(), heroes, showsWaiting, view.depth);
        // The opponent's fighters are taken from NpcMgr, as they stand in the battle among the
        // monsters.
        other!.Fill(NpcMgr.instance.GetAllMonsters(), NpcMgr.instance.GetSubMonsterList(), otherHeroes, showsWaiting, view.depth);
    }

    void RefreshShowData(ZEvent ev)
    {
        // Anything but an int, any value, a bool and an int, in that order, is ignored; further
        // arguments may follow. For example [12, entity, true, 3] calls Fallen(12, entity, 3) on
        // the right side, and false would pick the left. A replacement that is no CombatEntity is
        // passed on as null.
        if (ev.args is [int fallen, var replacement, bool isOther, int next, ..]) (isOther ? other : mine)!.Fallen(fallen, replacement as CombatEntity, next);
    }

    public void ZUpdate() => clock!.Update();

    /// <summary>Only recorded battles can be left.</summary>
    static void OnPauseButtonClick()
    {
        // Does nothing while the clock stands still. Of the two callbacks the first leaves the
        // replay running and the second ends it.
        if (RunningGame.Current.Clock.Scale > 0) ZORUR.FaceCenter.OpenDialogFace(JSUtil.FormatUIString(LeaveReplay), DialogType.View_ExitREC, [static () => { }, Replay.ExitREC]);
    }

    public override void OnClose() => DuelClock.End();

    public override void OnDestroy()
    {
        mine?.Clear();
        other?.Clear();
    }
}

[Template("UI/Arena/Combat_PVPFace")]
public sealed partial class CombatUI_PVPPanel : PanelBase
{
    [At] public Label time_txt, num_lb, PartyA_Zhanli_txt, PartyA_Name_txt, PartyB_Name_txt, PartyB_Zhanli_txt;
    [At] public SceneObject IntoSupers_A_go, HelpSupers_A_go, IntoSupers_B_go, HelpSupers_B_go, StartFight_go, CombatSubHeroItem;
    [At] public Sprite gameSpeed_sp, PauseBtn_sp, OnOffEffect_sp;
    /// <summary>
    /// The child has the same name under both parents, so the path has to tell the two sides apart.
    /// </summary>
    [At("IntoSupers_A_go/HeroListObj")] public SceneObject HeroListObjA;
    [At("IntoSupers_B_go/HeroListObj")] public SceneObject HeroListObjB;
    [At] public Grid gridA, gridB;
}
