namespace Bannerhall.Game;

[Template("UI/WinUI/LoseUI")]
public sealed partial class LoseUIPanel : PanelBase
{
    [At("NextBtns_go")] public Grid nextBtns_go;
    [At] public SceneObject ContinueBtn_sp, RestBtn_sp;
}

/// <summary>A battle is lost: how to become stronger, and where to go from here.</summary>
[Screen(PanelID.LoseFace)]
public sealed partial class LoseFaceMdt : MediatorBase<LoseUIPanel>
{
    const string Defeat = "txt_zhandoushibai", AllianceBossDefeat = "txt_qiangduoshibai";

    const int BannerForgotten = 20045, GoBack = 20047, SkillsForgotten = 20050, PortraitsForgotten = 20051;
    const string Golden = "ui/btn.gold", Plain = "ui/btn.blue";
    const float FarTooWeak = 0.75f;      // of the power that the stage recommends

    readonly ResultRoutes routes = new();

    static BattleKind Kind => ResultRoutes.Kind;

    public override void OnInit()
    {
        view.Button_back_btn.OnTap(ResultRoutes.GoOn);
        view.ContinueBtn_sp.OnTap(static () => ResultRoutes.Leave());
        view.Sprite_Hero_sp.OnTap(ResultRoutes.GoToHero);
        view.Sprite_mingge_sp.OnTap(ResultRoutes.GoToLineup);
        view.Sprite_equip_sp.OnTap(static () => ResultRoutes.Leave(PanelID.EquipFace));
        view.RestBtn_sp.OnTap(routes.Retry);
        view.StatisticsBtn_sp.OnTap(ResultRoutes.OpenHurtRecord);
        view.BackBtn_sp.OnTap(static () => ResultRoutes.Leave(Kind.GoesOnAt));
    }

    public override void OnOpen()
    {
        if (Kind.Fighters == null) Advise();
        if (Kind.GoesOnAt != PanelID.MainFace && view.BackBtn_sp.Object.GetBelow<Label>() is { } words) words.Text = Text(GoBack);      // not to the city
        PlayAni();
    }

    /// <summary>Says what helps most: casting what was ready all the time, unless the squad is far too weak for that, or else becoming stronger.</summary>
    void Advise()
    {
        var isCastingEnough = ResultRoutes.CanRetry && Player.Power >= FarTooWeak * (ZORUR.LevelMgr.checkPointCfg?.power ?? 0);
        if (isCastingEnough && ZAD.TeamSkillMgr.IsForgotten) CallBack(BannerForgotten);
        else if (isCastingEnough && HeroMgr.instance.AreSkillsForgotten && GameMgr.instance is not { isAutoSkill: true })
            CallBack(IsOpen(Function.AutomaticSkills) ? SkillsForgotten : PortraitsForgotten);
        else if (DefeatAdvice.Now is { } advice) view.Label_title.Text = advice;
    }

    /// <summary>The golden button is the one that fights again, not the one that leaves.</summary>
    void CallBack(int words)
    {
        view.Label_title.Text = Text(words);
        if (view.RestBtn_sp.Get<Sprite>() is { } again && view.ContinueBtn_sp.Get<Sprite>() is { } leave)
            (again.SpriteName, leave.SpriteName) = (Golden, Plain);
    }

    public override void OnClose() => routes.StopWaiting();

    public static PanelID BackTo(FunctionType kind) => BattleKind.Of(kind).GoesOnAt;

    public void SetMinggeBtnState(bool isActive) => JSUtil.SetButtonState(view.Sprite_mingge_sp.Object, isActive);

    void PlayAni()
    {
        view.RestBtn_sp.Active = ResultRoutes.CanRetry;
        if (Kind is AllianceBossBattle) view.Sprite_title.SpriteName = AllianceBossDefeat;
        else if (!ResultRoutes.CanRetry)
        {
            view.Sprite_title.SpriteName = Defeat;
            view.ContinueBtn_sp.Active = false;
        }
        view.nextBtns_go.Reposition();
        JSUtil.MoveScale(view.Sprite_title.Object, Vector3.Zero, Vector3.One, 0.5f, 0.5f);
        foreach (var hint in (Component[])[view.Label_title, view.Sprite_Hero_sp, view.Sprite_mingge_sp, view.Sprite_equip_sp])
            JSUtil.GetAlpha(hint.Object, 0, 1, 0.35f, 1);
        foreach (var button in (SceneObject[])[view.ContinueBtn_sp, view.StatisticsBtn_sp.Object, view.RestBtn_sp, view.BackBtn_sp.Object])
            JSUtil.GetAlpha(button, 0, 1, 0.35f, 1.5f);
    }
}
