using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Both sides before a fight between servers. The player's heroes change places when one is dragged onto another.</summary>
[Screen(PanelID.ArenaInterServiceFightingFace)]
public sealed partial class ArenaInterServiceFightingFaceMdt : MediatorBase<ArenaInterServiceFightingUIPanel>
{
    const int AskToPay = 50554;

    AISPlayerData? aisPlayerData;
    BeforeWarInfo? myBeforeWarInfo, enemyBeforeWarInfo;

    /// <summary>The fight was confirmed: the line-up is saved already.</summary>
    bool isFighting;

    /// <summary>The place whose hero follows the finger, and the one he came from while he may still go back.</summary>
    HeroInfoView? moveHeroView, changeHeroView;

    public override int needPanelNum => 3;

    /// <summary>Without it the fight that is on its way would not begin.</summary>
    public override bool CanClosePanle => !MsgArenaInterService.Instance.IsFightAwaited;

    static ArenaInterServiceData Arena => ZORUR.GameDataMgr.arenaInterServiceData;
    static AISPlayerData Mine => Arena.ourPlayerData!;

    public void SetData(AISPlayerData opponent) => aisPlayerData = opponent;

    public override void OnInit()
    {
        (myBeforeWarInfo, enemyBeforeWarInfo) = (Row<BeforeWarInfo>(view.left), Row<BeforeWarInfo>(view.right));
        view.FightingBtn_sp.OnTap(OnFight);
        view.Close_sp.OnTap(Screens.CloseArenaInterServiceFightingFace);
        foreach (var place in myBeforeWarInfo.Places)
        {
            place.heroGo.OnPress(isDown => OnPress(place, isDown));
            Listener.Of(place.heroGo).Drag.Set((_, way) => OnDrag(way));
        }
    }

    public override void OnOpen()
    {
        While(open: MsgArenaInterService.LineupSaved, ReqStartFighting);
        While(open: MsgArenaInterService.FightReady, StartFighting);
        While(open: LevelMgr.OnEnterCheckPoint_Event, OnEnterCheckPoint);
        isFighting = false;
        (moveHeroView, changeHeroView) = (null, null);
        myBeforeWarInfo!.Show(Mine);
        enemyBeforeWarInfo!.Show(aisPlayerData!);
    }

    /// <summary>What was arranged here stays, fight or not.</summary>
    public override void OnClose()
    {
        Drop();
        if (!isFighting) SaveLineup();
    }

    void OnPress(HeroInfoView place, bool isDown)
    {
        if (moveHeroView != null || !isDown) Drop();      // a second finger ends it as well
        else if (place.heroInfo != null)
        {
            moveHeroView = place;
            place.SetDepth(isRaised: true);
        }
    }

    /// <summary>The hero stays where he has come to. One who was dragged past another still changes places with whom he lies on.</summary>
    void Drop()
    {
        if (moveHeroView is { } moved && MetBy(moved) is { } met) Swap(moved, met);
        moveHeroView?.Rest();
        (moveHeroView, changeHeroView) = (null, null);
    }

    /// <summary>Heroes change places as soon as they touch, and back when the dragged one goes on without meeting another.</summary>
    void OnDrag(Vector2 way)
    {
        if (moveHeroView is not { } moved) return;
        var (least, most) = (view.minAre_go.Transform.Position, view.maxAre_go.Transform.Position);
        moved.Move(way, least, most);
        var met = MetBy(moved);
        if (met != null && changeHeroView == null) Swap(moved, met);
        else if (met == null && changeHeroView is { } origin && !moved.IsAt(moved.IconAt))
        {
            Swap(moved, origin);
            changeHeroView = null;
        }
    }

    HeroInfoView? MetBy(HeroInfoView moved) =>
        myBeforeWarInfo!.Places.FirstOrDefault(place => place != moved && place.heroInfo != null && place.IsAt(moved.IconAt));

    void Swap(HeroInfoView from, HeroInfoView to)
    {
        var at = from.IconAt;
        var (mine, other) = (from.heroInfo, to.heroInfo);
        from.Rest();
        from.SetData(other);
        to.SetData(mine);
        to.IconAt = at;
        to.SetDepth(isRaised: true);
        (moveHeroView, changeHeroView) = (to, from);
        myBeforeWarInfo!.ShowPower();
    }

    void OnFight()
    {
        if (Arena.challengeTimes < ChallengePrices.Free)
        {
            Fight();
            return;
        }
        var cost = ChallengePrices.Of(SettingText(Config.cross_arena_cost), Arena.challengeTimes + 1);
        if (Player.IsGoldFulfil(cost))
            Screens.OpenDialogFace(Text(AskToPay, cost), DialogType.Cancel_Sure, [Fight]);
    }

    void Fight()
    {
        isFighting = true;
        Arena.ReliveHeros();
        SaveLineup();
    }

    void SaveLineup()
    {
        foreach (var place in myBeforeWarInfo!.Places)
            if (place.heroInfo is { heroId: > 0 and var hero }) Mine.ResetHeroLoaction(place.Team, place.Location, hero);
        MsgArenaInterService.Instance.Req15009(Mine.GetAllFightings());
    }

    void ReqStartFighting()
    {
        if (!isFighting) return;      // the line-up screen below has closed late
        List<uint> unknown = [.. myBeforeWarInfo!.Places.Select(static place => place.heroInfo?.heroUnit).OfType<HeroUnit>()
            .Where(static hero => !hero.IsRequestInfoed).Select(static hero => hero.id)];
        MsgArenaInterService.Instance.Req15007(aisPlayerData!.roleId, aisPlayerData.serviceId, unknown);
    }

    void StartFighting()
    {
        var ground = Levels.GetRandomIdByList(Levels.GetCheckpointCfgListByBigType((int)FunctionType.CBT_PVP_InterService));
        Arena.checkPointId = (int)ground;
        ZORUR.LevelMgr.EnterCheckPoint(ground);
    }

    static void OnEnterCheckPoint()
    {
        Arena.RoundStart();
        Levels.OnEnterCheckPoint((int)Levels.curMapID);
    }
}

[Template("UI/CrossArena/ArenaInterServiceFightingFace")]
public sealed partial class ArenaInterServiceFightingUIPanel : PanelBase;

/// <summary>One side with its two teams.</summary>
[Template("UI/CrossArena/ArenaInterServiceFightingFace", "left")]
public sealed partial class BeforeWarInfo : ItemBase
{
    [At("team1/power_txt")] Label power1_txt;
    [At("team2/power_txt")] Label power2_txt;
    [At("team1/places")] SceneObject places1;
    [At("team2/places")] SceneObject places2;

    public List<HeroInfoView> Places { get; private set; } = [];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        Places = [.. Rows<HeroInfoView>(places1), .. Rows<HeroInfoView>(places2)];
        for (var i = 0; i < Places.Count; i++) (Places[i].Team, Places[i].Location) = (i / AISPlayerData.Places + 1, i % AISPlayerData.Places + 1);
    }

    public void Show(AISPlayerData player)
    {
        var arena = ZORUR.GameDataMgr.arenaInterServiceData;
        DanIcon.SpriteName = arena.IconOf(player.arenaLv);
        (serverName.Text, lv.Text, name.Text) = (Text(Texts.Server, player.serviceId), Text(Texts.CrossArenaLv, player.lv), player.name);
        foreach (var place in Places)
        {
            place.SetLock(!arena.IsOpenLocation(place.Location));
            place.SetData(place.IsLocked ? null : player.GetAISHeroInfosByTeam(place.Team - 1)?.Find(hero => hero.fighting.location == place.Location));
        }
        ShowPower();
    }

    public void ShowPower() => (power1_txt.Text, power2_txt.Text) = (Power(1), Power(2));

    string Power(int team) =>
        Places.Where(place => place.Team == team).Sum(static place => place.heroInfo?.fighting.power ?? 0).ToString(CultureInfo.InvariantCulture);
}

/// <summary>A place of a team: locked, free, or with its hero.</summary>
[Template("UI/CrossArena/ArenaInterServiceFightingFace", "place1")]
public sealed partial class HeroInfoView : ItemBase
{
    const int AboveAll = 5000;

    /// <summary>Heroes meet when they are as near as this, in interface units.</summary>
    const float Near = 56;

    [At(".")] public SceneObject heroGo;
    [At("hero_inicon")] Widget iconGo;
    InstanceIconItem icon = null!;
    Vector3 pos;
    int lying;

    public int Team { get; set; }
    public int Location { get; set; }
    public bool IsLocked { get; private set; }
    public AISHeroInfo? heroInfo { get; private set; }

    /// <summary>Where the hero's icon is, in the world.</summary>
    public Vector3 IconAt { get => iconGo.Transform.Position; set => iconGo.Transform.Position = value; }

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new(iconGo, IconType.Icon_hero);
        (pos, lying) = (iconGo.Transform.LocalPosition, iconGo.Depth);
    }

    public void SetLock(bool isLocked) => (IsLocked, lockHero.Object.Active, noHero.Object.Active) = (isLocked, isLocked, !isLocked);

    public void SetData(AISHeroInfo? hero)
    {
        heroInfo = hero;
        iconGo.Object.Active = hero != null;
        if (hero != null) icon.ShowHero((uint)hero.heroId, hero.fighting.star, hero.fighting.evolveLevel);
    }

    public void SetDepth(bool isRaised)
    {
        iconGo.Depth = isRaised ? lying + AboveAll : lying;
        icon.SetDepth();
    }

    /// <summary>The icon goes back to its place.</summary>
    public void Rest()
    {
        iconGo.Transform.LocalPosition = pos;
        SetDepth(isRaised: false);
    }

    public void Move(Vector2 way, Vector3 least, Vector3 most)
    {
        iconGo.Transform.LocalPosition += new Vector3(way, 0);
        var at = IconAt;
        IconAt = at with { X = Math.Clamp(at.X, least.X, most.X), Y = Math.Clamp(at.Y, least.Y, most.Y) };
    }

    /// <summary>Whether a point of the world lies at this place.</summary>
    public bool IsAt(Vector3 point)
    {
        var away = mTransform!.ToLocal(point) - pos;
        return Math.Abs(away.X) <= Near && Math.Abs(away.Y) <= Near;
    }
}
