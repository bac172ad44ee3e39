using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Lies over a fight between players: both parties, the time, the speed.</summary>
public abstract class DuelFaceMdt<TPanel> : MediatorBase<TPanel>, IZUpdate where TPanel : DuelPanel, new()
{
    const string On = "texiaogb", Off = "texiaokq";
    const int Gong = 252;

    DuelSide? mine, other;
    private protected DuelClock clock;

    /// <summary>Ordinary blows show their effects.</summary>
    public bool IsPlayPuGongEffect { get; private set; }

    /// <summary>Where the two parties stand, from the sides of the screen.</summary>
    protected virtual (Vector2 Left, Vector2 Right) Places => (new(960, 0), new(-960, 0));

    /// <summary>Where those of the other party stand who wait for a place.</summary>
    protected virtual SceneObject OtherWaiting => view.HelpSupers_A_go;

    /// <summary>What turns the effects of ordinary blows on and off.</summary>
    protected virtual Sprite? EffectSwitch => null;

    /// <summary>The player may still cast.</summary>
    protected virtual bool IsCasting => false;

    protected abstract void OnPauseButtonClick();

    public override void OnInit()
    {
        var down = new Vector2(0, -UiRoot.DesignHeight / 2);
        JSUtil.AddUIAnchorByPixel(view.IntoSupers_A_go, ScreenSide.TopLeft, Places.Left + down, null);
        JSUtil.AddUIAnchorByPixel(view.IntoSupers_B_go, ScreenSide.TopRight, Places.Right + down, null);
        mine = new(view.HeroListObjA, view.HelpSupers_A_go, view.gridA, view.CombatSubHeroItem, isRight: false, IsCasting);
        other = new(view.HeroListObjB, OtherWaiting, view.gridB, view.CombatSubHeroItem, isRight: true, isCasting: false);
        clock = new(view.time_txt, view.gameSpeed_sp, view.num_lb);
        view.PauseBtn_sp.OnTap(OnPauseButtonClick);
        EffectSwitch?.OnTap(() =>
        {
            ShowEffects(!IsPlayPuGongEffect);
            GameMgr.UPDATEOnOffEffect.Raise(IsPlayPuGongEffect);
        });
    }

    public override void OnOpen()
    {
        While(open: HeroMgr.PlaceChanged, RefreshShowData);
        While(open: GameMgr.SETTING_GAME_SPEED, clock.Allow);
        UpdateWhileOpen(this);
        clock.Begin();
        view.StartFight_go.Active = false;
        var stage = ZORUR.LevelMgr.checkPointCfg;
        After(stage?.Camera_time ?? 0, () =>
        {
            ZAD.SoundMgr.PlaySound(Gong);
            view.StartFight_go.Active = true;
        });
        ShowEffects(stage is { attack_effect: 1 });
    }

    public override void OnClose() => DuelClock.End();

    public override void OnDestroy()
    {
        mine?.Clear();
        other?.Clear();
    }

    public void ZUpdate() => clock.Update();

    protected void ShowNames(string name, double power, string otherName, double otherPower)
    {
        (view.PartyA_Name_txt.Text, view.PartyA_Zhanli_txt.Text) = (name, power.ToString(CultureInfo.InvariantCulture));
        (view.PartyB_Name_txt.Text, view.PartyB_Zhanli_txt.Text) = (otherName, otherPower.ToString(CultureInfo.InvariantCulture));
    }

    /// <param name="heroes">Ids in the order of the lineup.</param>
    /// <param name="subs">Who stands ready for whom on each side.</param>
    protected void ShowSquads(List<int> heroes, List<int> otherHeroes, IReadOnlyList<CSHeroUnit> subs, IReadOnlyList<CSHeroUnit> otherSubs, bool showsWaiting)
    {
        mine!.Fill(HeroMgr.instance.GetAllHero(), subs, heroes, showsWaiting, view.depth);
        other!.Fill(NpcMgr.instance.GetAllMonsters(), otherSubs, otherHeroes, showsWaiting, view.depth);
    }

    void ShowEffects(bool isOn)
    {
        IsPlayPuGongEffect = isOn;
        if (EffectSwitch is { } shown) shown.SpriteName = isOn ? On : Off;
    }

    void RefreshShowData(int fallen, CombatEntity? replacement, bool isOther, int next) => (isOther ? other : mine)!.Fallen(fallen, replacement, next);
}

public abstract partial class DuelPanel : PanelBase
{
    [At] public Label time_txt, num_lb, PartyA_Zhanli_txt, PartyA_Name_txt, PartyB_Name_txt, PartyB_Zhanli_txt;
    [At] public SceneObject IntoSupers_A_go, HelpSupers_A_go, IntoSupers_B_go, StartFight_go, CombatSubHeroItem;
    [At] public Sprite gameSpeed_sp, PauseBtn_sp;
    [At("IntoSupers_A_go/HeroListObj")] public SceneObject HeroListObjA;
    [At("IntoSupers_B_go/HeroListObj")] public SceneObject HeroListObjB;
    [At] public Grid gridA, gridB;
}
