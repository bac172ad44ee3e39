namespace Bannerhall.Game;

/// <summary>Lets the player wear the head of a hero that has joined.</summary>
[Screen(PanelID.PlayerChangeHeadIconFace)]
public sealed partial class PlayerChangeHeadIconFaceMdt : MediatorBase<PlayerChangeHeadIconFaceView>
{
    const int Columns = 5;

    readonly List<HeroUnit> heroes = [];
    ListRows<PlayerHeadIconItem> cells;

    public override void OnInit()
    {
        view.close_sp.OnTap(Screens.ClosePlayerChangeHeadIconFace);
        cells = new(view.HeadIcon_go, (cell, i) => cell.Show(i < heroes.Count ? heroes[i] : null));
    }

    public override void OnOpen()
    {
        While(open: MsgLogin.PortraitChanged, Screens.ClosePlayerChangeHeadIconFace);
        LayOut();
    }

    /// <summary>All heroes, and empty frames up to the end of the line.</summary>
    void LayOut()
    {
        heroes.Clear();
        heroes.AddRange(Roster.GetHeroList(HERO_COUNTRY.HC_ALL, isContainChip: true));
        heroes.Sort(Roster.HeroIconListSort);
        view.HeadIcon_pn.Depth = view.depth + 1;
        cells.Show(heroes.Count - heroes.Count % Columns + Columns);
    }
}

/// <summary>One head to choose, or an empty place behind the last one.</summary>
[Template("UI/GuideUI/PlayerHeadIconItem")]
public sealed partial class PlayerHeadIconItem : ItemBase
{
    const int White = 1, NotRecruited = 40634, RanksOfGrade = 100;

    [At] SceneObject Icon;
    InstanceIconItem slot;
    HeroUnit? unit;
    bool isCanUse;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        slot = new InstanceIconItem(Icon, IconType.Icon_hero);
        Icon.OnTap(Choose);
    }

    public void Show(HeroUnit? hero)
    {
        unit = hero;
        Icon.Active = hero != null;
        if (hero == null) return;
        isCanUse = hero.state is not (HERO_STATE.HS_OPEN or HERO_STATE.HS_FINISH);
        slot.SetIconType(Draw);
    }

    void Draw()
    {
        if (unit is not { } hero || slot.HeroIcon is not { } icon) return;
        var rank = CfgMgr.Instance.GetArmyOfficialCfg((int)hero.armyOfficial + RanksOfGrade * hero.Intelligence)?.rankIcon ?? "";
        icon.Init(hero.config.largeIcon, Roster.GetIconQuatily(White), Roster.GetIconBasemap(White), rank, hero.Intelligence);
        icon.SetGardeShow(false);
        icon.LockIcon(isCanUse);
    }

    void Choose()
    {
        if (unit == null) return;
        if (isCanUse) MsgLogin.Instance.ReqChangeIcon(unit.config.largeIcon);
        else Say(NotRecruited);
    }
}

[Template("UI/Account/PlayerChangeHeadIconFace")]
public partial class PlayerChangeHeadIconUIPanel : PanelBase;

public sealed class PlayerChangeHeadIconFaceView : PlayerChangeHeadIconUIPanel;
