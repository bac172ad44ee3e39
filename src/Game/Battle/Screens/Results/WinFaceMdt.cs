namespace Bannerhall.Game;

/// <summary>A stage is won: goals, experience, rewards, and where to go from here.</summary>
[Screen(PanelID.WinFace)]
public sealed partial class WinFaceMdt : MediatorBase<WinFaceView>
{
    const string DarkStar = "huisexingxing", BrightStar = "ui/star";
    static readonly Color met = Color.FromBytes(155, 227, 107), missed = new(0.345f, 0.318f, 0.298f);

    readonly ResultRoutes routes = new();
    int _heroId = 1003;

    static bool IsWithoutFight { get => ZORUR.GameDataMgr.pressPower; set => ZORUR.GameDataMgr.pressPower = value; }
    static UIModelDisplayMgr Models => UIModelDisplayMgr.Instance;

    public override void OnInit()
    {
        view.RestBtn_sp.OnTap(routes.Retry);
        view.ContinueBtn_sp.OnTap(OnContinueButtonClick);
        view.BackBtn_sp.OnTap(static () => ResultRoutes.Leave(PanelID.MainFace));
        view.StatisticsBtn_sp.OnTap(ResultRoutes.OpenHurtRecord);
    }

    public override void OnOpen()
    {
        _heroId = HeroMgr.instance.captain.Alive()?.id ?? Player.Fighting?.FirstOrDefault()?.heroID ?? _heroId;
        GradeStar();
        view.open();
        ShowHero();
        view.StatisticsBtn_sp.Object.Active = !IsWithoutFight;
        view.BackBtn_sp.Object.Active = !IsWithoutFight && ZORUR.LevelMgr.Kind is not HallOfFameBattle;      // the hall shows what was won
        view.RestBtn_sp.Object.Active = !IsWithoutFight && ResultRoutes.CanRetry;
        view.ContinueBtn_sp.Object.Parent!.Get<Grid>()!.Reposition();
    }

    public void GradeStar()
    {
        if (ZORUR.LevelMgr.checkPointCfg is not { } stage) return;
        var battle = IsWithoutFight ? null : GameMgr.instance;
        Promise(1, view.Mission1_txt, view.Star1_sp, stage.gradetext1_lose, true);
        Promise(2, view.Mission2_txt, view.Star2_sp, stage.gradetext2_lose, battle?.missionTwo ?? true);
        Promise(3, view.Mission3_txt, view.Star3_sp, stage.gradetext3_lose, battle?.missionThree ?? true);
    }

    /// <summary>A goal stands there in grey until its star lands.</summary>
    void Promise(int number, Label label, Sprite star, string text, bool isMet)
    {
        (label.Text, label.Color, star.SpriteName) = (text, missed, DarkStar);
        view.whenStarLands[number - 1] = () =>
        {
            if (isMet && label.Alive() is { } goal && star.Alive() is { } light) (goal.Color, light.SpriteName) = (met, BrightStar);
        };
    }

    void ShowHero()
    {
        view.Texture_hero_fbx.Bind(UIModelDisplayType.MDT_Heros);
        var id = _heroId;
        Models.AttachObject(UIModelDisplayType.MDT_Heros, id, () =>
        {
            if (Roster.GetHeroUnit((uint)id) is not { OffsetPos: var place, OffsetRot: var turn }) return;
            Models.ChangeGaoliangShader(UIModelDisplayType.MDT_Heros, id, true);
            Models.SetTransform(place.X, place.Y, place.Z, turn.X, turn.Y, turn.Z, UIModelDisplayType.MDT_Heros, id, 1);
            Models.PlayAniamtion(UIModelDisplayType.MDT_Heros, id, AniType.showidle);
        }, true);
    }

    /// <summary>Back to where the battle began; after a win without fighting that is the map behind this screen.</summary>
    public void OnContinueButtonClick()
    {
        if (!IsWithoutFight)
        {
            ResultRoutes.Leave();
            return;
        }
        IsWithoutFight = false;
        Screens.CloseWinFace();
        if (ZORUR.UIMgr.GetMediator(PanelID.SceneFace) is not SceneFaceMdt { isOpen: true } map) return;
        Levels.curChapterId = Levels.GetMaxChapterID(map.GetChapterType());
        map.Refresh();
        map.TellTheRest();
    }

    public override void OnClose()
    {
        view.Texture_hero_fbx.UnBind();
        Models.SetActive(UIModelDisplayType.MDT_Heros, _heroId, false);
        routes.StopWaiting();
    }
}
