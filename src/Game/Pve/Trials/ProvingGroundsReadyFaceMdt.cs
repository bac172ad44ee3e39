using System.Globalization;

namespace Bannerhall.Game;

[Template("UI/Trials/ProvingGroundsReadyFace")]
public partial class ProvingGroundsReadyUIPanel : PanelBase;

/// <summary>Who fights on the next floor of the trial grounds, with what earlier floors have left of them.</summary>
[Screen(PanelID.ProvingGroundsReadyFace)]
public sealed partial class ProvingGroundsReadyFaceMdt : MediatorBase<ProvingGroundsReadyUIPanel>
{
    const int Chosen = 50151, RestoresLeft = 50152, HasFallen = 50169, NoRestore = 50171, NobodyIsTired = 50172, NobodyChosen = 50180, IsFull = 70065;
    const int NeedsLevel = 80323, NeedsNormal = 80324, NeedsStage = 80325;
    const uint Health = 0, Rage = 1;

    List<TrialUnitItem> rows = [], fighters = [], robots = [];
    InstanceIconItem[] rewards = [];

    /// <summary>The run's heroes, one a row.</summary>
    List<ProvingGroundsHeroRealInfo> heroes = [];

    /// <summary>Who is chosen, the captain first.</summary>
    readonly List<ProvingGroundsHeroRealInfo> chosen = [];

    /// <summary>The fight begins as soon as the server has the places.</summary>
    bool isFighting;

    /// <summary>The player has seen the heroes, and who is chosen is his choice.</summary>
    bool isBuilt;

    public override int needPanelNum => 2;

    static ProvingGroundsData Trial => ZORUR.GameDataMgr.provingGroundsData;
    static uint Restores => Trial.provingGroundsInfo?.recoverTimes ?? 0;
    static int Places => Trial.trialrobotCfg?.unit_number ?? 0;

    public override void OnInit()
    {
        rows = ItemBase.Rows<TrialUnitItem>(view.heros.Object);
        fighters = ItemBase.Rows<TrialUnitItem>(view.lineup.Object);
        robots = ItemBase.Rows<TrialUnitItem>(view.monsters.Object);
        rewards = [.. view.iconLable.Transform.Children.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
        for (var i = 0; i < rows.Count; i++)
        {
            var place = i;
            rows[i].mTransform!.Object.OnTap(() => Choose(heroes[place]));
        }
        view.close_sp.OnTap(Screens.CloseProvingGroundsReadyFace);
        view.HPBtn_sp.OnTap(() => Restore(Health));
        view.MPBtn_sp.OnTap(() => Restore(Rage));
        view.FightingBtn_sp.OnTap(Fight);
    }

    public override void OnOpen()
    {
        isFighting = isBuilt = false;
        While(open: MsgProvingGrounds.StandingTold, Build);
        While(open: MsgProvingGrounds.StateTold, ShowRestores);
        While(open: MsgProvingGrounds.Restored,
            isHealth => rows.Concat(fighters).Where(static row => row.IsShown).ToList().ForEach(row => row.Refill(isHealth)));
        While(open: MsgProvingGrounds.Placed, OnPlaced);
        foreach (var row in rows.Concat(fighters).Concat(robots)) row.IsShown = false;
        ShowRestores();
        MsgProvingGrounds.Instance.Req14037();
    }

    void Build()
    {
        var stage = (int)(Trial.provingGroundsInfo?.customID ?? 0);
        if (CfgMgr.Instance.GetTrialrobotCfg(stage) is not { } floor) return;
        Trial.trialrobotCfg = floor;
        view.title_txt.Text = $"{Trial.chapter} {floor.name}";
        view.recommend_txt.Text = floor.team_power.ToString(CultureInfo.InvariantCulture);
        heroes = [.. Trial.GetHeroRealInfoList().Take(rows.Count)];
        var picked = isBuilt ? chosen.Select(hero => heroes.Find(now => now.heroID == hero.heroID)).OfType<ProvingGroundsHeroRealInfo>()
            : heroes.Where(static hero => hero.loc <= Places);
        List<ProvingGroundsHeroRealInfo> standing = [.. picked.Where(static hero => hero.IsStanding)];
        chosen.Clear();
        chosen.AddRange(standing);
        isBuilt = true;
        ShowChoice();

        Fill(rewards, Util.GetArticle_Uint(floor.drop_show), static (slot, item) => slot.ShowKind(item));
        var all = floor.Robots.ToArray();
        for (var i = 0; i < robots.Count; i++)
        {
            robots[i].IsShown = i < all.Length;
            if (i < all.Length) robots[i].Show(all[i], Trial.Known(all[i]));
        }
    }

    void ShowChoice()
    {
        for (var i = 0; i < rows.Count; i++)
        {
            rows[i].IsShown = i < heroes.Count;
            if (i >= heroes.Count) continue;
            rows[i].Show(heroes[i]);
            rows[i].Mark(chosen.IndexOf(heroes[i]) + 1);
        }
        for (var i = 0; i < fighters.Count; i++)
        {
            fighters[i].IsShown = i < chosen.Count;
            if (i < chosen.Count) fighters[i].Show(chosen[i]);
            var place = view.places.Transform.Child(i).Object;
            place.Find("free_sp")!.Active = i >= chosen.Count && i < Places;
            place.Find("forbidden_sp")!.Active = i >= Places;
        }
        view.power_txt.Text = chosen.Sum(static hero => hero.heroUnit?.power ?? 0).ToString(CultureInfo.InvariantCulture);
        view.peopleNum_txt.Text = Text(Chosen, chosen.Count, Places);
    }

    void ShowRestores() => view.Shengyu_txt.Text = Text(RestoresLeft, Restores);

    void Choose(ProvingGroundsHeroRealInfo hero)
    {
        if (isFighting) return;
        if (chosen.Remove(hero)) ShowChoice();
        else if (chosen.Count >= Places) Say(IsFull);
        else if (!hero.IsStanding) Say(HasFallen);
        else
        {
            chosen.Add(hero);
            ShowChoice();
        }
    }

    /// <summary>The chosen stand in front, the others behind them.</summary>
    void SavePlaces()
    {
        foreach (var hero in heroes) hero.IsFightState = chosen.Contains(hero);
        MsgProvingGrounds.Instance.Req14045(chosen.Concat(heroes.Except(chosen)).Select(static (hero, i) => (hero.heroID, (uint)i + 1)));
    }

    void Restore(uint type)
    {
        const uint full = 100;
        SavePlaces();
        if (Restores == 0) Say(NoRestore);
        else if (heroes.Exists(hero => hero.IsStanding && (type == Health ? hero.hpPre : hero.angerPre) < full)) MsgProvingGrounds.Instance.Req14039(type);
        else Say(NobodyIsTired);
    }

    void Fight()
    {
        var stage = CfgMgr.Instance.GetCheckpointCfg((int)(Trial.provingGroundsInfo?.customID ?? 0));
        if (stage == null || MsgProvingGrounds.Instance.IsCounting) return;      // they would fight as they were before
        if (chosen.Count == 0) Say(NobodyChosen);
        else if (Player.Level < stage.need_role_level) Say(NeedsLevel, stage.need_role_level);
        else if (IsMissing(stage.need_normal_checkpoint_id, out var normal)) Say(NeedsNormal, normal);
        else if (IsMissing(stage.need_checkpoint_id, out var before)) Say(NeedsStage, before);
        else
        {
            isFighting = true;
            SavePlaces();
        }
    }

    static bool IsMissing(int stage, out string name)
    {
        name = CfgMgr.Instance.GetCheckpointCfg(stage)?.name ?? "";
        return stage != 0 && Levels.GetCheckPointUnit((uint)stage).state != CHECK_POINT_STATE.CPS_FINISH;
    }

    void OnPlaced(bool isDone)
    {
        var isReady = isFighting && isDone;
        isFighting = false;
        if (!isReady) return;
        if (Trial.GetFightingHeros().Count == 0) Say(NobodyChosen);
        else ZORUR.LevelMgr.EnterCheckPoint(Trial.provingGroundsInfo!.customID);
    }

    public override void OnDestroy() => chosen.Clear();
}
