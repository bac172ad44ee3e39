using System.Globalization;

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
    const int Attempts = 1074, HelpRow = 59, HelpTitle = 50165, Left = 70070, NoneLeft = 70071, Place = 93;
    const float DragShare = 0.05f, TurnSeconds = 0.5f;

    static readonly (int Text, int Colour)[] difficulties = [(2324, 6), (2323, 5), (2322, 2)];

    readonly List<HeroViewInfo> heroinfos = [];
    List<HOFSkillsItem> skills = [];
    Vector3[] heroPostions = [];
    float dragged, turned;
    int dType;      // 1 while the ring turns to the right, -1 to the left
    bool hasTurned;      // by one place with this press
    bool isOpenChallenge;

    /// <summary>A master's page lies over the hall, with figures of its own.</summary>
    bool isCovered;

    public override int needPanelNum => 10;
    public override bool CanClosePanle => dType == 0;

    static HallOfFameData Hall => ZORUR.GameDataMgr.hallOfFameData;
    static FaceCenter Screens => ZORUR.FaceCenter;
    HeroViewInfo? Front => heroinfos.Find(static hero => hero.Slot == 0);

    /// <param name="isBack">The player comes back from a fight here.</param>
    public void SetData(bool isBack) => isOpenChallenge = isBack;

    public override void OnInit()
    {
        var places = view.heros_go.Transform.Children.Select(static place => place.Object)
            .Where(static place => place.Name.StartsWith("hero", StringComparison.Ordinal)).ToArray();
        heroPostions = [.. places.Select(static place => place.Transform.LocalPosition)];
        heroinfos.AddRange(places.Select((place, i) =>
        {
            var hero = Row<HeroViewInfo>(place);
            hero.SetUp(new Statue(view.statues_fbx, place, -701 - i), i);
            return hero;
        }));
        skills = ItemBase.Rows<HOFSkillsItem>(view.items_go);
        foreach (var skill in skills) skill.OpensWhenEmpty(Screens.OpenHallOfFamePropInfoFace);
        view.detial_sp.OnTap(Screens.OpenHallOfFamePropInfoFace);
        view.help_sp.OnTap(static () => Screens.OpenHelpFace(Text(HelpTitle), CfgMgr.Instance.GetFunctionCfg(HelpRow)?.des ?? ""));
        view.Challenge_Btn.OnTap(Challenge);
        Listener.Of(view.input_sp).Press.Set((_, _) => (dragged, hasTurned) = (0, false));
        Listener.Of(view.input_sp).Drag.Set((_, way) => Drag(way.X));
    }

    public override void OnOpen()
    {
        UpdateWhileOpen(this);
        view.statues_fbx.Bind(UIModelDisplayType.MDT_Heros);
        UIModelDisplayMgr.Instance.SetActive(UIModelDisplayType.MDT_Heros, isShow: false);      // what other screens showed
        view.FinishEffect_go.Active = false;
        (dType, isCovered) = (0, false);
        While(open: MsgHallOfFame.HALLOFFAME_14401, OnData);
        While(open: MsgHallOfFame.HALLOFGAMECHALLENGE_14403, (_, taken) => ShowItems(taken));
        While(open: MsgHero.ProfileTold, TeamDifficulty);
        While(open: HallOfFameChallengeFaceMdt.HALLOFGAMECHALLENGE_PANEL, ev => ShowStatues(isCovered = ev.arg is true));
        While(open: MsgRequestManage.Renewed, MsgHallOfFame.Instance.Req14401);      // a new day brings attempts, a new week the masters
        MsgHallOfFame.Instance.Req14401();
        MsgHallOfFame.Instance.Req14403();
    }

    void OnData()
    {
        view.power_txt.Text = JSUtil.FormatFloatToString(ZORUR.GameDataMgr.playerData.Power, 0);
        for (var i = 0; i < heroinfos.Count; i++) heroinfos[i].SetData(Hall.masterInfos.ElementAtOrDefault(i));
        ComeBack();
        foreach (var hero in heroinfos) hero.Stand(heroPostions, 0);
        if (isCovered) ShowStatues(isCovered);

        var most = Setting(Attempts);
        view.challengeTimes_lb.Text = Text(Hall.times >= most ? NoneLeft : Left, most - Hall.times, most);
        foreach (var (label, master) in view.HallOfFameList_sp.GetAllBelow<Label>().Zip(Hall.masterInfos.OrderBy(static master => master.rank)))
            label.Text = $"{Text(Place, JSUtil.GetChinasesNum((int)master.rank))} {master.name}";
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
        if (Front?.masterInfo is not { } master) return;
        MsgHero.Instance.ReqCheckPlayerInfo(master.roleid);      // his power tells how hard he is
        (view.difficulty_lb.Object.Active, view.state_lb.Object.Active) = (!master.defeat, master.defeat);
    }

    void TeamDifficulty()
    {
        var player = ZORUR.GameDataMgr.playerData;
        if (Front?.masterInfo is not { } master || player.currentOtherPlayer is not { power: > 0 } other || other.roleId != master.roleid) return;
        var (text, colour) = difficulties[master.Strength.EaseFor(player.Power, other.power)];
        view.level_lb.Text = JSUtil.GetColorTxt(Text(text), colour);
    }

    void ShowItems(FameItemRecord[] taken)
    {
        for (var i = 0; i < skills.Count; i++) skills[i].Show(taken.ElementAtOrDefault(i));
    }

    void ShowStatues(bool isCovered)
    {
        view.heros_go.Active = !isCovered;
        foreach (var hero in heroinfos) hero.ShowStatue(!isCovered);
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
        foreach (var hero in heroinfos) hero.Stand(heroPostions, dType * turned);
        if (turned < 1) return;
        foreach (var hero in heroinfos)
        {
            hero.Slot = (hero.Slot - dType + heroinfos.Count) % heroinfos.Count;
            hero.Stand(heroPostions, 0);
        }
        dType = 0;
        RefreshState();
    }

    public override void OnClose() => view.statues_fbx.UnBind();

    public override void OnDestroy()
    {
        foreach (var hero in heroinfos) hero.RemoveStatue();
        heroinfos.Clear();
        skills = [];
    }
}

/// <summary>A place on the ring with the statue that stands there now.</summary>
[Template("UI/HallOfFameUI/HallOfFameFace", "hero1_go")]
public sealed partial class HeroViewInfo : ItemBase
{
    const int Rank = 50404, Beaten = 50405;
    const float StatueSize = 0.62f;

    // From the front on, round the ring: size and the way that the statue looks.
    static readonly (float Size, float Yaw)[] slots = [(1, 180), (1, -160), (0.8f, -105), (0.7f, 0), (0.7f, 0), (0.8f, 105), (1, 160)];

    Statue? statue;

    /// <summary>0 in front, then round the ring.</summary>
    public int Slot { get; set; }
    public MasterInfo? masterInfo { get; private set; }

    internal void SetUp(Statue statue, int slot) => (this.statue, Slot) = (statue, slot);

    public void SetData(MasterInfo? master)
    {
        masterInfo = master;
        mTransform!.Object.Active = master != null;
        statue!.Show(master == null ? "" : CfgMgr.Instance.GetHerosCfg((int)master.heroId)?.icon ?? "");
        if (master == null) return;
        rank_txt.Text = Text(Rank, master.rank);
        name_txt.Text = master.name;
        num_txt.Text = Text(Beaten, master.Beaten, master.baseCfg?.max_level);
    }

    /// <param name="turned">How far the ring has turned from this slot, -1 to 1.</param>
    public void Stand(Vector3[] places, float turned)
    {
        var next = (Slot - Math.Sign(turned) + places.Length) % places.Length;
        var part = Math.Abs(turned);
        mTransform!.LocalPosition = Vector3.Lerp(places[Slot], places[next], part);
        var (from, to) = (slots[Slot], slots[next]);
        var size = Maths.Lerp(from.Size, to.Size, part);
        var way = (to.Yaw - from.Yaw + 540) % 360 - 180;
        statue!.Stand(size * StatueSize, 180 - from.Yaw - way * part, size);
        var isNear = size > 0.9f;
        statue.Light(isNear, masterInfo is { defeat: true });
        lable_go.Active = isNear;
    }

    public void ShowStatue(bool isShown)
    {
        if (isShown) SetData(masterInfo);
        else statue!.Hide();
    }

    public void RemoveStatue() => statue?.Remove();
}

partial class FaceCenter
{
    /// <param name="isBack">Only when the player comes back from a fight there.</param>
    public void OpenHallOfFameFace(bool isBack = false)
    {
        if (ZORUR.GameDataMgr.functionData.IsOpenHallOfFame(isTip: true)) Open(ref hallOfFameFaceMdt, mdt => mdt.SetData(isBack));
    }
}
