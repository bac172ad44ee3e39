using static Bannerhall.Game.UIModelDisplayType;

namespace Bannerhall.Game;

/// <summary>A hero joins: light, then the hero himself, his title and his skill, and the bonds that he makes whole.</summary>
[Screen(PanelID.HeroComposeFace, Field = "heroModelShowFace")]
public sealed partial class HeroComposeFaceMdt : MediatorBase<HeroComposeUIPanel>
{
    const int JoinSound = 238;
    const int HeroItems = 2040000;
    const int StampSound = 1002;
    const float LightSeconds = 2.2f, Patience = 5, BurstAfter = 2, CloseAfter = 1, StampAfter = 0.2f;
    const float FateAfter = 1.8f + 1.4f;      // once all has been told of him

    HeroUnit? _cur_hero;
    TweenScale _tweenScale = null!;
    HeroDoors doors = null!;
    bool isModelLoadEnd, isParticlePlayeEnd;

    /// <summary>Whether a hero stands before this screen. One that lies below, because the player has gone on from him, holds nobody up.</summary>
    public static bool Covers(PanelID screen)
    {
        var open = ZORUR.UIMgr.Opened.ToList();      // in the order in which they came
        return ZORUR.UIMgr.isOpeningFace(PanelID.HeroComposeFace) || open.IndexOf(PanelID.HeroComposeFace) > open.IndexOf(screen);
    }

    static UIModelDisplayMgr Stage => UIModelDisplayMgr.Instance;

    public void SetDate(uint heroId) => _cur_hero = Roster.GetHeroUnit(heroId);

    public override void OnInit()
    {
        view.Button_close_go.OnTap(OnOkPanel);
        _tweenScale = view.Fbx_hero_fbx.Get<TweenScale>()!;
        doors = Row<HeroDoors>(view.doors_go);
    }

    public override void OnOpen()
    {
        if (_cur_hero is not { } hero) return;
        ZAD.SoundMgr.PlaySound(JoinSound);
        view.Fbx_hero_fbx.Transform.LocalScale = Vector3.Zero;
        view.Fbx_hero_fbx.Bind(MDT_Heros);
        view.Label_chipNum_txt.Text = "";
        view.Button_close_go.Active = view.showHero_go.Active = view.choukaBao_ps.Active = false;
        isModelLoadEnd = isParticlePlayeEnd = false;
        var isFeatured = ZORUR.GameDataMgr.cardData.hitHeroID - HeroItems == hero.id;
        (view.jiuguan_chouka_ss_ps.Active, view.ui_zhaowujiang.Active) = (isFeatured, !isFeatured);
        doors.Open(hero.IntelligenceTip, EndLight);
        After(LightSeconds, EndLight);
        After(Patience, ModelIsHere);      // a hero without a model must not keep the player here
        UpdatePanel(hero);
        Stage.AttachObject(MDT_Heros, (int)hero.id, () => LoadHeroFinish(hero), isHero: true);
        view.zhezhaoEff_go.Active = true;
        After(BurstAfter, () =>
        {
            view.zhezhaoEff_go.Active = false;
            view.choukaBao_ps.Active = true;
            view.choukaBao_ps.Burst();
        });
    }

    public override void OnClose()
    {
        view.Fbx_hero_fbx.UnBind();
        _tweenScale.Enabled = false;
        doors.Hide();
    }

    public override void OnDestroy() => doors.OnDestroy();

    /// <summary>By itself, or because the player has tapped.</summary>
    void EndLight()
    {
        if (isParticlePlayeEnd) return;
        isParticlePlayeEnd = true;
        view.jiuguan_chouka_ss_ps.Active = view.ui_zhaowujiang.Active = false;
        ShowHeroInfo();
    }

    void OnOkPanel()
    {
        view.Button_close_go.Active = false;
        Screens.CloseHeroComposeFace();
    }

    void UpdatePanel(HeroUnit hero)
    {
        view.HeroNickName_lb.Text = hero.config.heroshow;
        view.HeroName2_lb.Text = hero.name;
        view.HeroType_sp.SpriteName = Roster.GetHeroType(hero.HeroType);
        Roster.StampGrade(view.HeroQuality01_sp, view.HeroQuality02_sp, hero.IntelligenceTip);
        view.HeroLine_lb.Text = hero.Resume;
        if (hero.GetzhudongSkill() is not { cfg: { } row } skill) return;
        (view.HeroSkillName_txt.Text, view.HeroSkillInfo_txt.Text, view.HeroSkillIcon_sp.SpriteName) = (row.name, row.skillbrief, row.icon);
        view.HeroSkillFull_txt.Text = skill.SkillDescribe(skill.level);
    }

    void LoadHeroFinish(HeroUnit hero)
    {
        if (hero != _cur_hero || !isOpen && !isOpening) return;
        Stage.Place(hero);
        ModelIsHere();
    }

    void ModelIsHere()
    {
        if (isModelLoadEnd) return;
        isModelLoadEnd = true;
        ShowHeroInfo();
    }

    /// <summary>Runs once both the model is here and the light has faded.</summary>
    void ShowHeroInfo()
    {
        if (!isModelLoadEnd || !isParticlePlayeEnd || _cur_hero is not { } hero) return;
        var wasHere = Roster.IsBeforHaveHero(hero.id);
        Roster.NoteShown(hero);
        view.Label_chipNum_txt.Text = wasHere ? Text(Texts.BecomesChips, hero.PieceChange) : "";
        After(CloseAfter, () => view.Button_close_go.Active = true);
        foreach (var tween in view.Fbx_hero_fbx.Object.GetAll<Tween>()) tween.Restart();
        var grown = _tweenScale.Delay + _tweenScale.Duration;
        After(grown, () =>
        {
            Stage.PlayAniamtion(MDT_Heros, (int)hero.id, AniType.Take001);
            if (hero.config.line != 0) ZAD.SoundMgr.PlaySound(hero.config.line);
            view.showHero_go.PlayAnew();
            After(StampAfter, () =>
            {
                ZAD.SoundMgr.PlaySound(StampSound);
                view.choukaBao_ps.Burst();
            });
            Roster.PlayTake001Effect((int)hero.id, view.Fbx_hero_fbx.Object, 149);
        });
        if (!wasHere) After(grown + FateAfter, () => Screens.OpenHeroActiveFateFace(Roster.GetFateIds(hero.id, 1, 0), (int)hero.id, 0));
    }
}

[Template("UI/Heroes/HeroComposeFace")]
public partial class HeroComposeUIPanel : PanelBase
{
    [At("UIEffect/q_zhaomu_chouka")] public SceneObject ui_zhaowujiang;
    [At("UIEffect/q_zhaomu_chouka_bao")] public SceneObject choukaBao_ps;
}
