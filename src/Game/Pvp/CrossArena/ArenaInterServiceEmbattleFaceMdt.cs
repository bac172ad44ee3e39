using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Spreads the player's heroes over his two teams for the arena between servers. The server learns of it when the screen closes.</summary>
[Screen(PanelID.ArenaInterServiceEmbattleFace)]
public sealed partial class ArenaInterServiceEmbattleFaceMdt : MediatorBase<ArenaInterServiceEmbattleUIPanel>
{
    public static readonly GameEvent PlacesChanged = new(PanelEventID.PVP_ARENAINTERSERVICE_REFRESH_LOCATION);

    const int IsFull = 50520, NoLeader = 50556;

    readonly List<HeroWarpItem> rows = [];
    List<HeroUnit> heroDatalist = [];
    BattleHeroGroupView[] battleViews = [];

    public override int needPanelNum => 3;

    static ArenaInterServiceData Arena => ZORUR.GameDataMgr.arenaInterServiceData;
    static AISPlayerData Mine => Arena.ourPlayerData!;

    /// <summary>Somebody must lead the first team.</summary>
    public override bool CanClosePanle
    {
        get
        {
            if (Arena.ourPlayerData is null or { IsLocationHero: true }) return true;
            Say(NoLeader);
            return false;
        }
    }

    (SceneObject Button, Sprite Mark, HERO_COUNTRY Country)[] Tabs =>
    [
        (view.Button_quanbu_go, view.quanbu_select_sp, HERO_COUNTRY.HC_ALL), (view.Button_wei_go, view.wei_select_sp, HERO_COUNTRY.HC_WEI),
        (view.Button_shu_go, view.shu_select_sp, HERO_COUNTRY.HC_SHU), (view.Button_wu_go, view.wu_select_sp, HERO_COUNTRY.HC_WU),
        (view.Button_qunxiong_go, view.qunxiong_select_sp, HERO_COUNTRY.HC_QUNXIONG),
    ];

    public override void OnInit()
    {
        battleViews = [Row<BattleHeroGroupView>(view.battle_hero1_go), Row<BattleHeroGroupView>(view.battle_hero2_go)];
        foreach (var (button, _, country) in Tabs) button.OnTap(() => OnTabBtn(country));
        foreach (var place in battleViews.SelectMany(static team => team.Places))
            place.itemObj.OnTap(() =>
            {
                if (place.heroUnit is not { } hero) return;
                Mine.RemoveHeroToFighting(hero);
                PlacesChanged.Raise();
            });
        view.Close_sp.OnTap(Screens.CloseArenaInterServiceEmbattleFace);
    }

    public override void OnOpen()
    {
        view.Panel_heroList_pn.Depth = view.depth + 1;
        if (Arena.ourPlayerData == null) return;
        While(open: PlacesChanged, SetView);
        OnTabBtn(HERO_COUNTRY.HC_ALL);
        SetView();
    }

    public override void OnClose()
    {
        if (Arena.ourPlayerData is { } mine) MsgArenaInterService.Instance.Req15009(mine.GetAllFightings());
    }

    void OnTabBtn(HERO_COUNTRY country)
    {
        if (Arena.ourPlayerData == null) return;      // without a season there are no teams
        foreach (var tab in Tabs) tab.Mark.Object.Active = tab.Country == country;
        Roster.HeroSort();
        heroDatalist = Roster.GetHeroList(country, isContainChip: false);
        RefreshUIGrid();
        view.Panel_heroList_pn.Get<ScrollView>()?.ResetPosition();
    }

    void SetView()
    {
        for (var team = 0; team < battleViews.Length; team++) battleViews[team].Show(team + 1);
        RefreshUIGrid();
    }

    void RefreshUIGrid() => Fill(rows, view.Wrap_grd, view.HeroItem_go, heroDatalist, (row, hero) =>
    {
        row.Show(hero, Mine.IsFighting(hero));
        row.mTransform!.Object.OnTap(() => OnSelect(hero));
    });

    /// <summary>Puts a hero on the first free place, or takes him off.</summary>
    void OnSelect(HeroUnit hero)
    {
        if (Mine.IsFighting(hero)) Mine.RemoveHeroToFighting(hero);
        else if (GetNullTeamAndLocation() is (> 0 and var team, var location)) Mine.AddHeroToFighting(hero, team, location);
        else
        {
            Say(IsFull);
            return;
        }
        PlacesChanged.Raise();
    }

    static (int Team, int Location) GetNullTeamAndLocation()
    {
        for (var team = 1; team <= AISPlayerData.Teams; team++)
            for (var location = 1; location <= AISPlayerData.Places; location++)
                if (Arena.IsOpenLocation(location) && Arena.GetHeroByTeamAndLocation(team, location) == null) return (team, location);
        return default;
    }
}

[Template("UI/CrossArena/ArenaInterServiceEmbattleFace")]
public sealed partial class ArenaInterServiceEmbattleUIPanel : PanelBase;

/// <summary>A team: its places, its power, and what its leader's skill does for it.</summary>
[Template("UI/CrossArena/ArenaInterServiceEmbattleFace", "battle_hero1_go")]
public sealed partial class BattleHeroGroupView : ItemBase
{
    const int LeaderSkill = 50519;

    [At("Obj_fight/power")] Label power_txt;
    [At("skill")] Label skill_txt;
    [At("item")] SceneObject places;

    public List<TeamPlaceItem> Places { get; private set; } = [];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        Places = Rows<TeamPlaceItem>(places);
    }

    /// <param name="team">1 or 2.</param>
    public void Show(int team)
    {
        var arena = ZORUR.GameDataMgr.arenaInterServiceData;
        for (var i = 0; i < Places.Count; i++) Places[i].SetData(arena.GetHeroByTeamAndLocation(team, i + 1), i + 1);
        power_txt.Text = Places.Sum(static place => place.heroUnit?.power ?? 0).ToString(CultureInfo.InvariantCulture);
        skill_txt.Text = Places[0].heroUnit is { } leader && leader.GetDuizhangSkill()?.cfg is { } skill
            ? JSUtil.GetShitYellowColorTxt(Text(LeaderSkill)) + JSUtil.GetGreenTxt(skill.SkillDes)
            : "";
    }
}

/// <summary>A place of a team.</summary>
[Template("UI/CrossArena/ArenaInterServiceEmbattleFace", "item1")]
public sealed partial class TeamPlaceItem : ItemBase
{
    const int FreePlace = 50563;
    const string Free = "touxiang_kong", Locked = "weikaifangkuangjia";

    [At(".")] public SceneObject itemObj;
    [At("Label")] Label lable;
    [At("lock")] Sprite lock_sp;
    [At("HeroIcon")] SceneObject iconPlace;
    InstanceIconItem heroIcon = null!;

    public HeroUnit? heroUnit { get; private set; }

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        heroIcon = new(iconPlace, IconType.Icon_hero);
    }

    public void SetData(HeroUnit? hero, int location)
    {
        var arena = ZORUR.GameDataMgr.arenaInterServiceData;
        var isOpen = arena.IsOpenLocation(location);
        heroUnit = isOpen ? hero : null;
        lable.Text = !isOpen ? arena.GetNoOpenContent(location) : hero == null ? Text(FreePlace) : "";
        lock_sp.SpriteName = isOpen ? Free : Locked;
        iconPlace.Active = heroUnit != null;
        if (heroUnit != null) heroIcon.ShowFighter(heroUnit);
    }
}

/// <summary>A hero who can be chosen.</summary>
[Template("UI/CrossArena/ArenaInterServiceEmbattleFace", "HeroItem_go")]
public sealed partial class HeroWarpItem : ItemBase
{
    [At("icon")] Sprite sIcon;
    [At("Label")] Label name;
    [At("HeroIcon")] SceneObject iconPlace;
    InstanceIconItem heroIcon = null!;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        heroIcon = new(iconPlace, IconType.Icon_hero);
    }

    public void Show(HeroUnit hero, bool isSelect)
    {
        name.Text = hero.config.name;
        sIcon.SpriteName = Roster.GetHeroElement((HERO_ELEMENT)hero.config.element);
        select.Object.Active = isSelect;
        heroIcon.ShowFighter(hero);
    }
}

static class FighterIcons
{
    /// <summary>The hero as he is now: stars, level and steps of evolution.</summary>
    public static void ShowFighter(this InstanceIconItem place, HeroUnit hero) => place.SetIconType(() =>
    {
        var icon = place.HeroIcon!;
        icon.Initialize(hero);
        icon.SetActiveStars((int)hero.starLevel);
        icon.SetActiveLevel(hero.lv.ToString(CultureInfo.InvariantCulture));
        icon.SetJinhuaLv(hero.quatily);
    });
}
