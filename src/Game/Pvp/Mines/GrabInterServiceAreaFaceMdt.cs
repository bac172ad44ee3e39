using System.Globalization;
using Unit = Bannerhall.Game.GrabInterServiceData.AreaInfo.Unit;

namespace Bannerhall.Game;

/// <summary>An area of the mine contest: its seats, who holds them, and whom the player may drive out.</summary>
[Screen(PanelID.GrabInterServiceAreaFace, "GrabInterServiceAreaFaceMdt")]
public sealed partial class GrabInterServiceAreaFaceMdt : MediatorBase<GrabInterServiceAreaUIPanel>, IZUpdate
{
    const int Wait = 50609, Output = 50610, Price = 50611, FullyEncouraged = 50612, OwnAlliance = 50618;
    const int AskToPay = 50613, NeedsSeat = 50614, HolderLost = 50634;
    const int FirstStar = 2, PercentPerBuff = 10;

    List<GISAItem>[] groups = [];
    GrabInterServiceData.Area? gisdArea;
    GrabInterServiceData.AreaInfo? areaInfo;
    int shownWait;

    /// <summary>The player was last seen on a seat of this area.</summary>
    bool isSeated;

    /// <summary>Seconds until the player may attack again.</summary>
    public int time { get; private set; }

    static GrabInterServiceData Mines => ZORUR.GameDataMgr.grabInterServiceData;

    List<GISAItem> StarItems => groups.ElementAtOrDefault((gisdArea?.ckCfg?.star ?? 0) - FirstStar) ?? [];

    public void SetData(GrabInterServiceData.Area area) => gisdArea = area;

    public override void OnInit()
    {
        groups = [.. new[] { view.star2_go, view.star3_go, view.star4_go, view.star5_go }.Select(ItemBase.Rows<GISAItem>)];
        foreach (var seat in groups.SelectMany(static seats => seats)) seat.Attack = () => OnClickItem(seat);
        view.result_go.OnTap(() => view.result_pn.Object.Active = false);
        view.chatbtn_sp.OnTap(static () => Screens.OpenLiaoTian(ChatTab.Alliance));
        view.Close_sp.OnTap(Screens.CloseGrabInterServiceAreaFaceMdt);
        view.ChangeBtn_sp.OnTap(Encourage);
    }

    public override void OnOpen()
    {
        view.result_pn.Depth = view.depth + 1;
        view.result_pn.Object.Active = false;
        While(open: MsgGrabInterService.AreaTold, area =>
        {
            if (area != null && area.location != gisdArea?.location) return;      // the one that he has left before it came
            areaInfo = area ?? (gisdArea == null ? null : Mines.GetAreaInfoByAreaId(gisdArea.location));
            SetView();
            LookForOwnSeat(isAllTold: area != null);
        });
        While(open: MsgGrabInterService.Fought, ShowResult);
        While(open: MsgGrabInterService.AreaChanged, () =>
        {
            gisdArea = Mines.grabAreaList.FindLast(area => area.location == gisdArea?.location) ?? gisdArea;
            if (gisdArea is { state: 0 }) Screens.CloseGrabInterServiceAreaFaceMdt();
        });
        While(open: MsgGrabInterService.Ended, Screens.CloseGrabInterServiceAreaFaceMdt);
        UpdateWhileOpen(this);
        shownWait = int.MinValue;
        While(open: MsgRequestManage.Renewed, Ask);      // a server forgets who looks on when he comes anew
        Ask();

        void Ask()
        {
            if (gisdArea != null) MsgGrabInterService.Instance.Req15105(gisdArea.location);
        }
    }

    public override void OnClose()
    {
        if (areaInfo != null) MsgGrabInterService.Instance.Req15109(areaInfo.location);
        areaInfo = null;
    }

    public override void OnDestroy()
    {
        foreach (var seat in groups.SelectMany(static seats => seats)) seat.OnDestroy();
    }

    void Encourage()
    {
        if (areaInfo is not { addBuff: 1, buffCost: var price }) return;
        if (Player.Gold < price) Say(Texts.TooLittleGold);
        else Screens.Ask(() => Text(AskToPay, areaInfo?.buffCost, $"{PercentPerBuff}%"), MsgGrabInterService.Instance.Req15113, again: Encourage);
    }

    void SetView()
    {
        if (gisdArea is not { ckCfg: { } kind } || areaInfo is not { } area) return;
        view.title_txt.Text = kind.name;
        view.change_txt.Text = area.addBuff == 1 ? Text(Price, area.buffCost) : Text(area.buffCost > 0 ? NeedsSeat : FullyEncouraged);
        view.maxunion_txt.Text = $"{area.leadUnionName}  {JSUtil.GetGreenTxt($"{area.leadUnionPer}%")}";
        view.minunion_txt.Text = Text(OwnAlliance, area.unionRank, JSUtil.GetGreenTxt($"{area.unionPer}%"));
        view.Produce_txt.Text = Text(Output, $"{area.buff * PercentPerBuff}%");
        JSUtil.SetButtonState(view.ChangeBtn_sp.Object, area.addBuff == 1);
        var shown = StarItems;
        foreach (var (group, seats) in new[] { view.star2_go, view.star3_go, view.star4_go, view.star5_go }.Zip(groups)) group.Active = seats == shown;
        for (var i = 0; i < shown.Count; i++) shown[i].Show(GrabInterServiceData.GetAreaUnitInfoByLocation(i + 1, area));
    }

    /// <summary>Only who holds a seat may be encouraged: news of seats don't tell that, so who has won or lost one asks anew.</summary>
    void LookForOwnSeat(bool isAllTold)
    {
        if (areaInfo is not { } area) return;
        var wasSeated = isSeated;
        isSeated = area.units.Exists(static seat => seat.roleID == Player.ID);
        if (isSeated != wasSeated && !isAllTold) MsgGrabInterService.Instance.Req15105(area.location);
    }

    void ShowResult(bool isFought, bool isWin, uint lossHp)
    {
        view.result_pn.Object.Active = isFought;
        (view.win_go.Active, view.lose_go.Active) = (isWin, !isWin);
        view.winHp_txt.Text = view.loseHp_txt.Text = Text(HolderLost, lossHp);
    }

    public void ZUpdate()
    {
        if (areaInfo == null) return;
        time = areaInfo.canFightAt;
        foreach (var seat in StarItems) seat.ZUpdate();
        if (time == shownWait) return;
        shownWait = time;
        view.time_txt.Text = time < 1 ? "" : Text(Wait, time);
    }

    void OnClickItem(GISAItem seat)
    {
        const int tooEarly = 50627, ownSeat = 50631, ally = 50639, safe = 50630;
        if (seat.areaUnit is not { } unit || gisdArea == null) return;
        if (time >= 1) Say(tooEarly);
        else if (unit.roleID == Player.ID) Say(ownSeat);
        else if (unit.roleID != 0 && unit.unionId == Player.UnionID) Say(ally);
        else if (unit.status == MineSeatRecord.Protected && unit.fightTime >= 0) Say(safe);
        else if (unit.status != MineSeatRecord.Empty) MsgGrabInterService.Instance.Req15111(gisdArea.location, unit.location);
    }
}

[Template("UI/GrabInterServiceUI/GrabInterServiceAreaFace")]
public sealed partial class GrabInterServiceAreaUIPanel : PanelBase
{
    [At] public Label title_txt;
}

/// <summary>A seat of the mine: its holder, his health, and what it yields.</summary>
[Template("UI/GrabInterServiceUI/GrabInterServiceAreaFace", "item1")]
public sealed partial class GISAItem : ItemBase
{
    const int Output = 50632, Attacked = 50633;
    const float SharePerBuff = 0.1f, Low = 0.5f;
    const float FlashSeconds = 0.2f, JoltSeconds = 0.5f, FallSeconds = 0.6f, NewsSeconds = 1.4f;
    const float Rise = 56;

    static readonly Vector3 jolt = new(8, 8, 0), thrownOut = new(-280, 70, 0), fall = new(0, -62, 0);

    /// <summary>Blows that are still seen; several may come at once.</summary>
    readonly List<EffectStatus> effectStatus = [];
    Vector3 canchuAt, iconAt;
    int shownTime;
    float aniTime;

    /// <summary>Who was seen on which seat.</summary>
    (uint Seat, uint Player) seen;

    public Unit? areaUnit { get; private set; }
    public Action? Attack { get; set; }

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        (canchuAt, iconAt) = (canchu.Transform.LocalPosition, icon_sp.Transform.LocalPosition);
        hit_go.Active = hptxt.Object.Active = copyIcon_sp.Object.Active = false;
        item_go.OnTap(() => Attack?.Invoke());
    }

    public void Show(Unit? unit)
    {
        areaUnit = unit;
        shownTime = int.MinValue;
        var before = seen;
        seen = (unit?.unitID ?? 0, unit?.roleID ?? 0);
        var isHeld = unit is { status: MineSeatRecord.Held or MineSeatRecord.Protected };
        none_go.Active = unit is null or { status: MineSeatRecord.Empty };
        item_go.Active = !none_go.Active;
        statetxt.Active = unit is { status: MineSeatRecord.Deserted };
        nb_go.Active = hpBg.Object.Active = isHeld;
        if (unit == null) return;
        canchu.Text = Text(Output,
            (int)((CfgMgr.Instance.GetCrossdigMineraldesCfg((int)unit.unitID)?.output_se ?? 0) * (1 + SharePerBuff * unit.buff)));
        if (!isHeld)
        {
            hp.FillAmount = 0;
            return;
        }
        var (health, face) = (unit.hp / 100f, icon_sp.SpriteName);
        if (CfgMgr.Instance.GetHerosCfg((int)unit.leader.heroID) is { } leader) icon_sp.SpriteName = leader.largeIcon;
        if (unit.status == MineSeatRecord.Held && health < hp.FillAmount || unit.fight is { lossHp: > 0 }) PlayEffect(unit.fight);
        unit.fight = null;      // a blow is seen once
        if (before.Player != 0 && before.Seat == seen.Seat && before.Player != seen.Player) ThrowOut(face);
        (unionName.Text, msg.Text) = (unit.unionName, unit.roleName);
        (hp.SpriteName, hp.FillAmount) = (health >= Low ? "bg_exp01" : "bg_exp_red", health);
    }

    /// <summary>How long the seat is still safe; and what it yields rises from the ore, second by second.</summary>
    public void ZUpdate()
    {
        aniTime = (aniTime + RunningGame.Current.Clock.Delta) % 1;
        canchu.Transform.LocalPosition = canchuAt + new Vector3(0, Rise * aniTime, 0);
        canchu.Alpha = Math.Min(1, 2 - 2 * aniTime);

        var left = areaUnit is { status: MineSeatRecord.Protected } unit ? unit.fightTime : -1;
        if (left == shownTime) return;
        shownTime = left;
        time.Text = left < 0 ? "" : left.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>A flash, a jolt, and who it was.</summary>
    void PlayEffect(Push15104.Fight? fight)
    {
        var blow = effectStatus.Find(static known => known.isFree) ?? CreateEffect();
        var (flash, news) = (blow.effectObj!, blow.hptxt!);
        blow.isFree = false;
        flash.Transform.LocalEuler = new Vector3(0, 0, Random.Shared.Next(360));
        flash.Active = true;
        ObjectTweens.Stop(icon_sp.Object);
        icon_sp.Transform.LocalPosition = iconAt;
        ObjectTweens.ShakePosition(icon_sp.Object, jolt, JoltSeconds);
        if (fight is { lossHp: > 0 })
        {
            news.Text = Text(Attacked, fight.serverID, fight.name, fight.lossHp);
            news.Transform.LocalPosition = hptxt.Transform.LocalPosition - fall;
            news.Object.Active = true;
            ObjectTweens.MoveBy(news.Object, fall, FallSeconds);
        }
        blow.delayID01 = BehaviourUtil.DelayCall(FlashSeconds, () => flash.Active = false);
        blow.delayID02 = BehaviourUtil.DelayCall(NewsSeconds, () => (news.Object.Active, blow.isFree) = (false, true));
    }

    EffectStatus CreateEffect()
    {
        var blow = new EffectStatus { effectObj = hit_go.Instantiate(mTransform!.Object), hptxt = hptxt.Object.Instantiate(mTransform.Object).Get<Label>() };
        effectStatus.Add(blow);
        return blow;
    }

    /// <summary>Whoever had the seat flies off.</summary>
    void ThrowOut(string holder)
    {
        var thrown = copyIcon_sp.Object;
        ObjectTweens.Stop(thrown);
        copyIcon_sp.SpriteName = holder;
        (thrown.Transform.LocalPosition, thrown.Transform.LocalEuler, thrown.Transform.LocalScale) = (iconAt, Vector3.Zero, Vector3.One);
        thrown.Active = true;
        ObjectTweens.MoveBy(thrown, thrownOut, FallSeconds);
        ObjectTweens.RotateTo(thrown, new Vector3(0, 0, 179), FallSeconds);
        ObjectTweens.ScaleTo(thrown, Vector3.Zero, FallSeconds, done: () => thrown.Active = false);
    }

    public override void OnDestroy()
    {
        foreach (var blow in effectStatus) blow.OnDestroy();
        effectStatus.Clear();
        base.OnDestroy();
    }
}
