namespace Bannerhall.Game;

[Template("UI/HallOfFameUI/HallOfFameFace")]
public partial class HallOfFameUIPanel : PanelBase
{
    [At] public SceneObject input_sp, HallOfFameList_sp;
}

/// <summary>The hall of fame: seven masters on a ring that a drag turns. The one in front can be challenged.</summary>
[Screen(PanelID.HallOfFameFace)]
public sealed partial class HallOfFameFaceMdt : MediatorBase<HallOfFameUIPanel>, IZUpdate
{
    const int Left = 70070, NoneLeft = 70071;
    const float DragShare = 0.05f, TurnSeconds = 0.8f;

    static readonly (int Text, int Colour)[] difficulties = [(2324, 6), (2323, 5), (2322, 2)];

    readonly List<HeroViewInfo> heroinfos = [];
    List<HOFSkillsItem> skills = [];
    readonly HallStage hall = new();
    float dragged, turned;
    float yuanpanEuler;      // how far the turntable has turned, in degrees
    int dType;      // 1 while the ring turns to the right, -1 to the left
    bool hasTurned;      // by one place with this press
    bool isOpenChallenge;

    /// <summary>Who stands in front, by his place among the masters. He still does when the player comes back from a line-up.</summary>
    int front;

    /// <summary>A master's page lies over the hall, with figures of its own.</summary>
    bool isCovered;

    public override int needPanelNum => 10;
    public override bool CanClosePanle => dType == 0;

    static HallOfFameData Hall => ZORUR.GameDataMgr.hallOfFameData;
    HeroViewInfo? Front => heroinfos.Find(static hero => hero.Slot == 0);

    /// <param name="isBack">The player comes back from a fight here.</param>
    public void SetData(bool isBack) => isOpenChallenge = isBack;

    public override void OnInit()
    {
        if (!IsBack) front = 0;
        var places = view.heros_go.Transform.Children;
        foreach (var place in places)
        {
            var hero = Row<HeroViewInfo>(place.Object);
            hero.SetUp(new HallFigure(hall), (heroinfos.Count - front + places.Count) % places.Count);
            heroinfos.Add(hero);
        }
        skills = ItemBase.Rows<HOFSkillsItem>(view.items_go);
        foreach (var skill in skills) skill.OpensWhenEmpty(Screens.OpenHallOfFamePropInfoFace);
        view.detial_sp.OnTap(Screens.OpenHallOfFamePropInfoFace);
        view.help_sp.OnTap(static () => Screens.OpenHelpFace(Text(Texts.ChallengeRules), CfgMgr.Instance.GetFunctionCfg(Function.HallOfFame)?.des ?? ""));
        view.Challenge_Btn.OnTap(Challenge);
        Listener.Of(view.input_sp).Press.Set((_, _) => (dragged, hasTurned) = (0, false));
        Listener.Of(view.input_sp).Drag.Set((_, way) => Drag(way.X));
    }

    public override void OnOpen()
    {
        UpdateWhileOpen(this);
        hall.Open();
        RunningGame.Current.ScreenResized += StandStill;
        view.FinishEffect_go.Active = false;
        (dType, isCovered) = (0, false);
        While(open: MsgHallOfFame.HALLOFFAME_14401, OnData);
        While(open: MsgHallOfFame.HALLOFGAMECHALLENGE_14403, (_, taken) => ShowItems(taken));
        While(open: MsgHero.ProfileTold, TeamDifficulty);
        While(open: HallOfFameChallengeFaceMdt.HALLOFGAMECHALLENGE_PANEL, isOpened => ShowStatues(isCovered = isOpened));
        While(open: MsgRequestManage.Renewed, MsgHallOfFame.Instance.Req14401);      // a new day brings attempts, a new week the masters
        MsgHallOfFame.Instance.Req14401();
        MsgHallOfFame.Instance.Req14403();
    }

    void OnData()
    {
        view.power_txt.Text = JSUtil.FormatFloatToString(Player.Power, 0);
        for (var i = 0; i < heroinfos.Count; i++) heroinfos[i].SetData(Hall.masterInfos.ElementAtOrDefault(i));
        ComeBack();
        StandStill();
        if (isCovered) ShowStatues(isCovered);

        var most = Setting(Config.fame_attempts);
        view.challengeTimes_lb.Text = Text(Hall.times >= most ? NoneLeft : Left, most - Hall.times, most);
        foreach (var (label, master) in view.HallOfFameList_sp.GetAllBelow<Label>(includeInactive: true)
            .Zip(Hall.masterInfos.OrderBy(static master => master.rank)))
            label.Text = $"{Text(Texts.Place, JSUtil.GetChinasesNum((int)master.rank))} {master.name}";
        RefreshState();
    }

    /// <summary>After a fight the master who was fought stands in front, and his page opens.</summary>
    void ComeBack()
    {
        var wasOpened = false;
        if (isOpenChallenge && Hall.currentFightMasterInfo is { } fought)
        {
            var first = heroinfos.FindIndex(hero => hero.masterInfo?.grade == fought.grade);
            for (var i = 0; i < heroinfos.Count && first >= 0; i++) heroinfos[i].Slot = (i - first + heroinfos.Count) % heroinfos.Count;
            if (Hall.IsFinish) view.FinishEffect_go.Active = true;
            else if (first >= 0)
            {
                Screens.OpenHallOfFameChallengeFace(heroinfos[first].masterInfo!);
                wasOpened = true;
            }
        }
        isOpenChallenge = false;
        if (!wasOpened && Hall.TakeVictory()) Screens.OpenHallOfFameRewardFaceMdt();
    }

    void RefreshState()
    {
        front = heroinfos.FindIndex(static hero => hero.Slot == 0);
        if (Front?.masterInfo is not { } master) return;
        MsgHero.Instance.ReqCheckPlayerInfo(master.roleid);      // his power tells how hard he is
        (view.difficulty_lb.Object.Active, view.state_lb.Object.Active) = (!master.defeat, master.defeat);
    }

    void TeamDifficulty()
    {
        if (Front?.masterInfo is not { } master || Player.currentOtherPlayer is not { power: > 0 } other || other.roleId != master.roleid) return;
        var (text, colour) = difficulties[HallOfFameData.EaseOf(master.Strength, Player.Power, other.power)];
        view.level_lb.Text = JSUtil.GetColorTxt(Text(text), colour);
    }

    void ShowItems(FameItemRecord[] taken)
    {
        for (var i = 0; i < skills.Count; i++) skills[i].Show(taken.ElementAtOrDefault(i));
    }

    void ShowStatues(bool isCovered)
    {
        view.hud_go.Active = !isCovered;
        foreach (var hero in heroinfos) hero.ShowStatue(!isCovered);
        if (!isCovered) StandStill();      // the eye looked elsewhere meanwhile
    }

    void StandStill()
    {
        foreach (var hero in heroinfos) hero.Stand(0);
    }

    void Challenge()
    {
        if (dType == 0 && Front?.masterInfo is { } master) Screens.OpenHallOfFameChallengeFace(master);
    }

    void Drag(float way)
    {
        dragged += way;
        if (dType != 0 || hasTurned || Math.Abs(dragged) < DragShare * view.input_sp.Get<Widget>()!.Width) return;
        (dType, turned, hasTurned) = (dragged > 0 ? 1 : -1, 0, true);
    }

    public void ZUpdate()
    {
        if (dType == 0) return;
        turned = Math.Min(1, turned + RunningGame.Current.Clock.Delta / TurnSeconds);
        var share = turned * turned * (3 - 2 * turned);
        hall.Turn(yuanpanEuler - dType * share * 360 / heroinfos.Count);
        foreach (var hero in heroinfos) hero.Stand(dType * share);
        if (turned < 1) return;
        yuanpanEuler = (yuanpanEuler - dType * 360f / heroinfos.Count) % 360;
        foreach (var hero in heroinfos)
        {
            hero.Slot = (hero.Slot - dType + heroinfos.Count) % heroinfos.Count;
            hero.Stand(0);
        }
        dType = 0;
        RefreshState();
    }

    public override void OnClose()
    {
        RunningGame.Current.ScreenResized -= StandStill;
        hall.Close();
    }

    public override void OnDestroy()
    {
        foreach (var hero in heroinfos) hero.RemoveStatue();
        heroinfos.Clear();
    }
}

/// <summary>A place on the ring with the statue that stands there now.</summary>
[Template("UI/HallOfFameUI/HallOfFameFace", "hero1_go")]
public sealed partial class HeroViewInfo : ItemBase
{
    const int Rank = 50404, Beaten = 50405;
    const float Reach = 3.9f, Size = 1.3f;      // metres from the turntable's middle; larger than life
    const float Lit = 60;      // degrees from the front

    // From the front on, round the ring: where he stands and the way he looks, in degrees.
    static readonly (float Place, float Yaw)[] slots = [(0, 0), (51.4f, -20), (108, -75), (156, 180), (-156, 180), (-108, 75), (-51.4f, 20)];

    HallFigure? figure;

    /// <summary>0 in front, then round the ring.</summary>
    public int Slot { get; set; }
    public MasterInfo? masterInfo { get; private set; }

    internal void SetUp(HallFigure figure, int slot) => (this.figure, Slot) = (figure, slot);

    public void SetData(MasterInfo? master)
    {
        masterInfo = master;
        mTransform!.Object.Active = master != null;
        figure!.Show(master == null ? "" : CfgMgr.Instance.GetHerosCfg((int)master.heroId)?.icon ?? "");
        if (master == null) return;
        rank_txt.Text = Text(Rank, master.rank);
        name_txt.Text = master.name;
        num_txt.Text = Text(Beaten, master.Beaten, master.baseCfg?.max_level);
    }

    /// <param name="turned">How far the ring has turned from this slot, -1 to 1.</param>
    public void Stand(float turned)
    {
        var (from, to) = (slots[Slot], slots[(Slot - Math.Sign(turned) + slots.Length) % slots.Length]);
        var place = Between(from.Place, to.Place, Math.Abs(turned));
        var (sin, cos) = MathF.SinCos(place * Maths.DegToRad);
        figure!.Stand(new Vector3(sin, 0, cos) * Reach, Between(from.Yaw, to.Yaw, Math.Abs(turned)), Size);
        var isNear = MathF.Abs(Maths.DeltaAngle(0, place)) < Lit;
        figure.Light(isNear, masterInfo is { defeat: true });
        lable_go.Active = isNear && turned == 0;      // on its way it would pass below the buttons
        if (lable_go.Active && figure.Foot is { } foot) mTransform!.Position = JSUtil.WorldToNgui(foot);
    }

    /// <summary>The short way round from one angle to another.</summary>
    static float Between(float from, float to, float share) => from + Maths.DeltaAngle(from, to) * share;

    public void ShowStatue(bool isShown) => figure!.IsShown = isShown && masterInfo != null;

    public void RemoveStatue() => figure?.Remove();
}

partial class FaceCenter
{
    /// <param name="isBack">Only when the player comes back from a fight there.</param>
    public void OpenHallOfFameFace(bool isBack = false)
    {
        if (IsOpen(Function.HallOfFame, isTip: true)) Open(ref hallOfFameFaceMdt, mdt => mdt.SetData(isBack));
    }
}
