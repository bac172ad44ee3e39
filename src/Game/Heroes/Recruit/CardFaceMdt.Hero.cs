using static Bannerhall.Game.UIModelDisplayType;

namespace Bannerhall.Game;

// A drawn hero shows himself: light, then the hero with his name, grade and skill, and the bonds that he makes whole.
partial class CardFaceMdt
{
    const int ByDraw = 24;
    const float LightSeconds = 2, FateAfter = 1.8f + 1.4f;      // once all has been told of him

    TweenScale heroTs = null!;
    HeroDoors doors = null!;
    uint heroID;

    static UIModelDisplayMgr Stage => UIModelDisplayMgr.Instance;

    void Reveal(CardItem card)
    {
        heroID = (uint)(card.prop?.hero_id ?? 0);
        if (Roster.GetHeroUnit(heroID) is not { } hero)
        {
            Continue();
            return;
        }
        ZAD.SoundMgr.PlaySound(HeroSound);
        var isNew = card.IsJoining;
        Describe(hero, isNew);
        view.CardIcon_go.Active = view.TenTimesCardBG_sp.Active = view.CardTips_txt.Active = false;
        view.bg_tex.Active = view.hero3D_fbx.Object.Active = view.showHero_go.Active = true;
        view.q_zhaomu_chouka.Active = true;
        view.zhezhaoEff_go.PlayAnew();
        Then(LightSeconds, () =>
        {
            view.zhezhaoEff_go.Active = false;
            view.q_zhaomu_chouka_bao.Active = true;
            view.q_zhaomu_chouka_bao.Burst();
        });
        Stage.AttachObject(MDT_Heros, (int)hero.id, () => ModelIsHere(hero), isHero: true);
        doors.Open(hero.IntelligenceTip, skipped: isNew ? null : Hurry);
        view.bg_tex.OnTapToGoOn(() =>
        {
            if (!isNew) Hurry();
        });
        Screens.tileFaceMdt?.StepAside(true);
        view.hero3D_fbx.Object.RestartTweens();
        var grown = heroTs.Delay + heroTs.Duration;
        Then(grown - 0.8f, () => Pose(hero));
        Then(grown - 0.5f, () => Settle(hero, isNew));
    }

    void Describe(HeroUnit hero, bool isNew)
    {
        view.HeroType_sp.SpriteName = Roster.GetHeroType(hero.HeroType);
        view.AttributeType_sp.SpriteName = Roster.GetHeroElement(hero.HeroElement);
        Roster.StampGrade(view.HeroQuality01_sp, view.HeroQuality02_sp, hero.IntelligenceTip);
        (view.HeroName_sp.Text, view.HeroName2_sp.Text) = (hero.config.heroshow, hero.config.name);
        view.HeroCardNum_txt.Text = isNew ? "" : Text(Texts.BecomesChips, hero.config.piece_change);
        view.HeroLine_lb.Text = hero.Resume;
        if (hero.GetzhudongSkill() is not { cfg: { } row } skill) return;
        (view.HeroSkillName_txt.Text, view.HeroSkillInfo_txt.Text, view.HeroSkillIcon_sp.SpriteName) = (row.name, row.skillbrief, row.icon);
        view.HeroSkillFull_txt.Text = skill.SkillDescribe(skill.level);
    }

    void ModelIsHere(HeroUnit hero)
    {
        if (!isOpen || hero.id != heroID) return;
        Stage.Place(hero);
        Stage.PlayAniamtion(MDT_Heros, (int)hero.id, AniType.showidle);
    }

    void Pose(HeroUnit hero)
    {
        if (Stage.IsThere(MDT_Heros, (int)hero.id)) Stage.PlayAniamtion(MDT_Heros, (int)hero.id, AniType.Take001);
        Roster.PlayTake001Effect((int)hero.id, view.hero3D_fbx.Object, 99);
        if (hero.config.line != 0) ZAD.SoundMgr.PlaySound(hero.config.line);
    }

    void Settle(HeroUnit hero, bool isNew)
    {
        view.HeroCardNum_txt.Get<TweenScale>()?.Restart();
        view.CardSure_btn.Active = true;
        if (isNew) Then(FateAfter, () => ShowBonds(hero));
    }

    /// <summary>Unless the player has gone on to the next hero.</summary>
    void ShowBonds(HeroUnit hero)
    {
        if (hero.id == heroID && view.hero3D_fbx.Object.Active) Screens.OpenHeroActiveFateFace(Roster.GetFateIds(hero.id, 1, 0), (int)hero.id, ByDraw);
    }

    void HideHero()
    {
        HideLights();
        doors.Hide();
        Screens.tileFaceMdt?.StepAside(false);
        view.hero3D_fbx.Object.Active = view.bg_tex.Active = false;
    }

    void HideLights() => view.q_zhaomu_chouka.Active = view.q_zhaomu_chouka_bao.Active = view.zhezhaoEff_go.Active = false;
}
