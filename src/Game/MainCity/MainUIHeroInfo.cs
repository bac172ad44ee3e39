namespace Bannerhall.Game;

/// <summary>The card over a hero of the main city. A tap on the hero opens the line-up, a drag turns it.</summary>
[Template(PATH)]
public sealed partial class MainUIHeroInfo : ItemBase
{
    public const string PATH = "UI/MainUI/MainUIheroInfo";
    const float Height = 151, OverHead = 106;
    const int UsualLength = 5, NameSize = 38, LongNameSize = 24;
    const int BoxIsReady = 4606;

    [At("Label_level")] public Label lab_level;
    [At("Label_name")] public Label lab_name;
    [At("Grid_star")] public Grid grid;
    [At("Grid_star")] public List<Sprite> starList;
    [At("Obj_inforTip")] public SceneObject inforTip;
    [At("Button_enter")] public SceneObject btn_enter;

    SceneObject? heroModel;
    Vector3 place;

    public uint ID { get; private set; }
    public bool IsSpeaking => inforTip.Alive()?.Active == true;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        viewGO.Active = true;
        inforTip.Active = false;
        btn_enter.OnTap(OnEnterHeroInfoUI);
        inforTip.OnTap(static () =>
        {
            if (ZORUR.GameDataMgr.shakeData.CanShake()) Screens.OpenShakeFace();
        });
        ZEventCenter.AddEventListener(MsgShake.Told, ResShakeData);
    }

    public void UpdatePanel(HeroUnit hero, SceneObject model, Vector3 place)
    {
        (ID, heroModel, this.place) = (hero.id, model, place);
        ZORUR.ShowAnimMgr.PlaceCards();
        lab_level.Text = hero.lv > 0 ? $"Lv.{hero.lv}" : "";
        JSUtil.SetNameStr(lab_name, hero.config.name, CfgMgr.Instance.GetHeroEvolveLevelExchangeCfg(hero.quatily)?.quatily ?? 0);
        lab_name.FontSize = hero.config.name.Length > UsualLength ? LongNameSize : NameSize;      // the next hero's card hangs beside it
        UnitMarks.ShowHeroStars(starList, (int)hero.starLevel);
        grid.Reposition();
        btn_enter.GetOrAdd<DragToSpin>().Target = model.Transform;
        ResShakeData();
    }

    /// <summary>How high it must hang to keep clear of the hero's head, which a narrow screen shows larger.</summary>
    public float FindHeight()
    {
        if (mTransform.Alive() is not { } card) return Height;
        card.Position = JSUtil.WorldToNgui(heroModel.Alive()?.Find("headpoint")?.Transform.Position ?? place);
        return MathF.Max(Height, card.LocalPosition.Y + OverHead);
    }

    public void Place(float height)
    {
        if (mTransform.Alive() is not { } card) return;
        card.Position = JSUtil.WorldToNgui(place);
        card.LocalPosition = new Vector3(card.LocalPosition.X, height, 0);
    }

    /// <summary>The first hero tells when a box can be shaken.</summary>
    public void ResShakeData()
    {
        if (inforTip == null) return;
        var isFirst = Player.Fighting is [var first, ..] && first.heroID == ID;
        var isShown = isFirst && ZORUR.GameDataMgr.shakeData.CanShake() && CfgMgr.Instance.GetFunctionCfg(Function.ShakeBoxes)?.isClose == 0;
        inforTip.Active = isShown;
        if (!isShown) return;
        inforTip.Get<TweenScale>()?.Restart();
        if (inforTip.GetBelow<Label>() is { } label) label.Text = Text(BoxIsReady);
    }

    /// <summary>A few words over the hero, unless the place is taken by something to do.</summary>
    public void Say(string words)
    {
        const float stays = 4;
        if (inforTip.Alive() == null || inforTip.Active || inforTip.GetBelow<Label>(includeInactive: true) is not { } label) return;
        inforTip.Active = true;
        inforTip.Get<TweenScale>()?.Restart();
        label.Text = words;
        BehaviourUtil.DelayCall(stays, () =>
        {
            if (inforTip.Alive() != null && label.Text == words) inforTip.Active = false;
        });
    }

    void OnEnterHeroInfoUI()
    {
        Roster.CurSeleteHeroId = ID;
        Screens.OpenTeamFace(0, 0);
    }

    public override void OnDestroy()
    {
        ZEventCenter.RemoveEventListener(MsgShake.Told, ResShakeData);
        base.OnDestroy();
        WidgetBinder.Forget(this);
        heroModel = null;
    }
}
