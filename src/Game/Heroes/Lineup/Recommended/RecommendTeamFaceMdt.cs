using static Bannerhall.Game.NotifyType;

namespace Bannerhall.Game;

/// <summary>Recommended line-ups, in four steps: who has all four heroes of one claims its reward.</summary>
[Screen(PanelID.RecommendTeamFace)]
public sealed partial class RecommendTeamFaceMdt : MediatorBase<RecommendTeamUIPanel>
{
    const int About = 50201, Claim = 50202, Claimed = 50207;
    const float BetweenPages = 1;
    const float ModelSize = 0.66f;          // of a hero whose row says 1

    readonly List<InstanceIconItem> icons = [];
    readonly Dictionary<string, Statue> figures = [];      // by model: turning a page loads nobody twice
    List<JSCRecommendheroCfg> listcfgs = [];
    RecommendTeamType currentRecommendTeamType;
    int currentnum;      // from 1
    double turnedAt;

    public override int needPanelNum => 10;

    static RecommendTeamData Data => ZORUR.GameDataMgr.recommendTeamData;

    JSCRecommendheroCfg Shown => listcfgs[currentnum - 1];

    public override void OnInit()
    {
        view.Button_close_go.OnTap(Screens.CloseRecommendTeamFace);
        view.btn_left_sp.OnTap(() => Turn(-1));
        view.btn_right_sp.OnTap(() => Turn(1));
        view.getBtn_sp.OnTap(() => MsgRecommendTeam.Instance.Req14203((uint)Shown.id));
        foreach (var (i, tab) in view.tab_go.Index())
        {
            var level = RecommendTeamType.Level1 + i;
            tab.Changed.Add(chosen =>
            {
                if (chosen.Value) OnTab(level);
            });
            ZORUR.NotifyMgr.CreatNotifyTemplateMC(tab.Object, 80, NotifyTip_RecommendTeam_LEVEL1 + i, 100, 26, 0);
        }
        ZORUR.NotifyMgr.CreatNotifyTemplateMC(view.btn_left_sp.Object, 80, NotifyTip_RecommendTeam_LEFT, -25, 35, 0);
        ZORUR.NotifyMgr.CreatNotifyTemplateMC(view.btn_right_sp.Object, 80, NotifyTip_RecommendTeam_RIGHT, 25, 35, 0);
        foreach (var place in view.Icons) icons.Add(new InstanceIconItem(place, IconType.Icon_goods));
        foreach (var (i, place) in view.grade.Index()) place.Find("gradeModel_go")!.OnTap(() => ShowHero(i));
    }

    public override void OnOpen()
    {
        While(open: MsgRecommendTeam.Told, RefreshData);
        view.heroes_fbx.Bind(UIModelDisplayType.MDT_Heros);
        currentRecommendTeamType = RecommendTeamType.NONE;
        OnTab(RecommendTeamType.Level1);
        turnedAt = double.NegativeInfinity;
        MsgRecommendTeam.Instance.Req14201();
    }

    public override void OnClose()
    {
        foreach (var figure in figures.Values) figure.Hide();
        view.heroes_fbx.UnBind();
    }

    public override void OnDestroy()
    {
        foreach (var figure in figures.Values) figure.Remove();
        figures.Clear();
        ItemBase.ClearItemBase(icons);
    }

    void OnTab(RecommendTeamType level)
    {
        if (level == currentRecommendTeamType) return;
        (currentRecommendTeamType, listcfgs, currentnum) = (level, Data.GetRecommendheroCfgListByType((int)level), 1);
        view.tab_go[level - RecommendTeamType.Level1].SetQuietly(true);
        RefreshView();
    }

    void Turn(int by)
    {
        if (RunningGame.Current.Clock.Time - turnedAt < BetweenPages) return;
        currentnum += by;
        RefreshView();
    }

    void RefreshView()
    {
        turnedAt = RunningGame.Current.Clock.Time;
        var row = Shown;
        (view.name_txt.Text, view.content_txt.Text, view.num_txt.Text) = ($"{row.tital}:", row.description, $"{currentnum}/{listcfgs.Count}");
        view.msgLable.Text = Text(About, Text(Claim + row.group));
        JSUtil.SetButtonState(view.btn_left_sp.Object, currentnum > 1);
        JSUtil.SetButtonState(view.btn_right_sp.Object, currentnum < listcfgs.Count);
        foreach (var (i, star) in view.stars.Index()) star.SpriteName = i < row.star_count ? "Star03" : "Star04";
        ShowHeroes(row);
        ShowReward(row);
        RefreshData();
    }

    void ShowHeroes(JSCRecommendheroCfg row)
    {
        foreach (var figure in figures.Values) figure.Hide();
        string[] positions = [row.hero1position, row.hero2position, row.hero3position, row.hero4position];
        foreach (var (i, id) in row.Heroes.Index())
        {
            if (CfgMgr.Instance.GetHerosCfg(id) is not { } hero) continue;
            if (i == 0) view.ground_sp.SpriteName = Roster.GroundOf(hero.country);
            var place = view.grade[i];
            place.Find("grade_txt")!.Get<Label>()!.Text = hero.name;
            Roster.SetGrade(place.Get<Sprite>()!, null, hero.quatilyforshow);
            Stand(hero, place.Find("gradeModel_go/stand_go")!, JSUtil.FormatVector3ByStr(positions[i]), row.scale);
        }
    }

    void Stand(JSCHerosCfg hero, SceneObject place, Vector3 position, int scale)
    {
        var isOwned = Roster.IsHaveHero((uint)hero.id);
        place.Transform.LocalPosition = position with { Z = 0 };
        place.Find("beam_sp")!.Active = place.Find("light_sp")!.Active = isOwned;
        if (!figures.TryGetValue(hero.icon, out var figure))
            figures[hero.icon] = figure = new Statue(view.heroes_fbx, place);
        figure.Place = place;
        figure.Stand(ModelSize * scale, JSUtil.FormatVector3ByStr(hero.offsetRob).Y + 180, position.Z);
        figure.Light(isOwned, isStone: false);
        figure.Show(hero.icon);
    }

    void ShowReward(JSCRecommendheroCfg row)
    {
        var rewards = ZORUR.GameDataMgr.boxRewardData.GetRewardBoxUnit((uint)row.rewardid)?.Rewards ?? [];
        Fill(icons, rewards, static (slot, reward) => slot.ShowGoods(reward.id, reward.num));
    }

    void RefreshData()
    {
        ZORUR.NotifyMgr.Notify(NotifyTip_RecommendTeam_LEFT, IsAnyClaimable(listcfgs.Take(currentnum - 1)));
        ZORUR.NotifyMgr.Notify(NotifyTip_RecommendTeam_RIGHT, IsAnyClaimable(listcfgs.Skip(currentnum)));
        var state = Data.IsRecommend(Shown);
        view.getLable_txt.Text = Text(state == RecommendTeamData.Claimed ? Claimed : Claim);
        JSUtil.SetButtonState(view.getBtn_sp.Object, state == RecommendTeamData.Claimable);

        static bool IsAnyClaimable(IEnumerable<JSCRecommendheroCfg> rows) => rows.Any(static row => Data.IsRecommend(row) == RecommendTeamData.Claimable);
    }

    void ShowHero(int place)
    {
        Roster.CurSeleteHeroId = (uint)Shown.Heroes[place];
        HeroChipInfoMdt.heroType = HeroType.hero;
        Screens.OpenHeroChipInfoFace();
    }
}

[Template("UI/Team/RecommendTeamFace")]
public partial class RecommendTeamUIPanel : PanelBase
{
    [At] public List<Toggle> tab_go;
    [At("nameBg/name_txt")] public Label name_txt;
    [At] public List<SceneObject> grade, Icons;
    [At] public List<Sprite> stars;
}
