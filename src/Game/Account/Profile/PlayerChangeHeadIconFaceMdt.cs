namespace Bannerhall.Game;

/// <summary>Lets the player wear the head of a hero that has joined.</summary>
public sealed partial class PlayerChangeHeadIconFaceMdt : MediatorBase<PlayerChangeHeadIconFaceView>
{
    const string RowTemplate = "UI/GuideUI/PlayerHeadIconItem";
    const int Cells = 20, Columns = 5;
    const float CellScale = 0.9f;

    readonly Dictionary<SceneObject, PlayerHeadIconItem> cells = [];
    readonly List<HeroUnit> heroes = [];

    public override PanelVO uiData => PanelData.GetPanelVO(PanelID.PlayerChangeHeadIconFace);

    public override void OnInit() => AssetMgr.LoadAssetAsync(RowTemplate + PathUtil.TemplateExtension, loaded =>
    {
        if (loaded.GetAsset() is not SceneObject template || view.HeadIcon_go.Alive() is not { } grid) return;
        ItemBase.ClearItemBase(cells);
        for (var i = 0; i < Cells; i++)
        {
            var cell = AddRow<PlayerHeadIconItem>(template, grid.Object);
            cell.mTransform!.LocalScale = new Vector3(CellScale);
            cells.Add(cell.mTransform.Object, cell);
        }
        (grid.LieShu, grid.maxIndex, grid.cullContent, grid.onInitializeItem) = (Columns, 0, false, FillCell);
        grid.Enabled = true;
        grid.OnStart();
        if (isOpen) LayOut();
    });

    public override void OnOpen()
    {
        view.close_sp.OnTap(ZORUR.FaceCenter.ClosePlayerChangeHeadIconFace);
        While(open: "EV_PLAYER_CHANGEICON_OK", ZORUR.FaceCenter.ClosePlayerChangeHeadIconFace);
        LayOut();
    }

    public override void OnDestroy() => ItemBase.ClearItemBase(cells);

    void LayOut()
    {
        const int LinesReserved = 4;      // heroes a line: one line in four more than there are
        var all = ZORUR.GameDataMgr.heroData;
        heroes.Clear();
        heroes.AddRange(all.GetHeroList(HERO_COUNTRY.HC_ALL, isContainChip: true));
        heroes.Sort(all.HeroIconListSort);
        view.HeadIcon_pn.Depth = view.depth + 1;
        view.HeadIcon_go.minIndex = 1 - (heroes.Count + LinesReserved - 1) / LinesReserved;
        view.HeadIcon_pn.Get<ScrollView>()?.ResetPosition();
        view.HeadIcon_go.ResetAllItem(isData: false);
    }

    void FillCell(SceneObject cell, int place, int line)
    {
        var index = -line * Columns + place % Columns;
        var framed = heroes.Count - heroes.Count % Columns + Columns;      // an empty frame keeps its look
        if (index < heroes.Count) cell.Active = true;
        else if (index >= framed) cell.Active = false;
        cells[cell].Show(index < heroes.Count ? heroes[index] : null);
    }
}

/// <summary>One head to choose, or an empty place behind the last one.</summary>
[Template("UI/GuideUI/PlayerHeadIconItem")]
public sealed partial class PlayerHeadIconItem : ItemBase
{
    const int White = 1, NotRecruited = 40634, RanksOfGrade = 100;

    [At("Icon")]   SceneObject Icon;
    [At("IconBG")] Sprite IconBG;
    InstanceIconItem slot;
    HeroUnit? unit;
    bool isCanUse;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        slot = new InstanceIconItem(Icon, IconType.Icon_hero);
        Icon.OnTap(Choose);
    }

    public override void OnDestroy()
    {
        slot.Clear();
        base.OnDestroy();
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
        var heroes = ZORUR.GameDataMgr.heroData;
        var rank = CfgMgr.Instance.GetArmyOfficialCfg((int)hero.armyOfficial + RanksOfGrade * hero.Intelligence)?.rankIcon ?? "";
        icon.Init(hero.config.largeIcon, heroes.GetIconQuatily(White), heroes.GetIconBasemap(White), rank, hero.Intelligence);
        icon.SetGardeShow(false);
        icon.LockIcon(isCanUse);
    }

    void Choose()
    {
        if (unit == null) return;
        if (isCanUse) MsgLogin.Instance.ReqChangeIcon(unit.config.largeIcon);
        else FloatTextMgr.Show(JSUtil.FormatUIString(NotRecruited));
    }
}

[Template("UI/Account/PlayerChangeHeadIconFace")]
public partial class PlayerChangeHeadIconUIPanel : PanelBase
{
    [At("HeadIcon_pn")]             public Panel HeadIcon_pn;
    [At("HeadIcon_pn/HeadIcon_go")] public WrapContent HeadIcon_go;
    [At("close_sp")]                public Sprite close_sp;
}

public sealed class PlayerChangeHeadIconFaceView : PlayerChangeHeadIconUIPanel;
