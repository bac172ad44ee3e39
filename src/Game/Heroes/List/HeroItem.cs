using static Bannerhall.Game.HeroFaceMdt.FaceStateEnum;

namespace Bannerhall.Game;

/// <summary>A hero of the list, or the chips for one.</summary>
[Template("UI/Heroes/HeroFace", "HeroItem")]
public sealed partial class HeroItem : ItemBase
{
    const string TouchLock = "LS_HERO";
    const int Kind = 904, Call = 918, Get = 919, Strengthen_ = 2028, Place = 70004,
        IsThere = 40520, OtherSelf = 40521, OneBehindOther = 40522, HasAsked = 60319, AskForHelp = 60322, Chips = 60350;
    const float HeaderHeight = 170, ChipsStandLower = -80;

    [At] SceneObject Sprite_redPointTip, Button_operation;
    [At("Obj_offse/SpriteBG/Obj_heroChip/Button_operation/Label")] Label buttonText;
    [At] SceneObject Sprite_numBg;

    InstanceIconItem insIcon;
    HeroFaceMdt screen;
    uint cacheHeroId;

    public HeroUnit? curHero { get; private set; }

    /// <summary>The hero has not joined yet.</summary>
    public bool isChip { get; private set; }

    static uint Held(int item) => Bag.GetPropUnitCount((uint)item);

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        insIcon = new InstanceIconItem(Obj_iconPos, IconType.Icon_hero);
    }

    public override void OnDestroy()
    {
        LeaveList();
        ZEventCenter.RemoveEventListener(MsgHero.Composed, ResCompose);
        if (cacheHeroId != 0) ZAD.GlobalGOMgr.UnLock2DTouchEvent(TouchLock);      // the answer comes too late for this row
        insIcon.Clear();
        base.OnDestroy();
    }

    public void UpdateView(HeroUnit? hero, HeroFaceMdt owner)
    {
        (curHero, screen) = (hero, owner);
        Obj_offse.Active = hero != null;
        if (hero == null) return;
        isChip = !hero.IsOwned;
        Label_name.Text = isChip ? hero.name : hero.NameQty;
        Sprite_attackType.SpriteName = Roster.GetHeroType(hero.HeroType);
        Obj_hero.Active = !isChip;
        Sprite_numBg.Active = isChip;
        chipNum_txt.Text = "";
        if (isChip) ShowChips(hero);
        else ShowHero(hero);
        insIcon.SetIconType(DrawIcon);
    }

    /// <summary>The chips have a heading over their first line.</summary>
    public void SetHeroTypeTipState(bool isChipEntry, bool isFirst)
    {
        Obj_heroType.Active = isChipEntry && isFirst;
        Obj_heroType.Transform.LocalPosition = new Vector3(0, isChipEntry ? HeaderHeight : 0, 0);
        Obj_offse.Transform.LocalPosition = new Vector3(0, isChipEntry ? ChipsStandLower : 0, 0);
    }

    public static bool CanGrow(uint id) => Roster.CanJinhuaHero(id, true) || Roster.CanWinStar(id) || Roster.CanShengjiHero(id, true)
        || Roster.CanSkillUpgradeHero(id) || Roster.CanPeiyangHero(id) || Roster.CanZhanhunUpgrade(id) || Roster.CanJunzhiUpGrade(id);

    void DrawIcon()
    {
        if (curHero is not { } hero || insIcon.HeroIcon is not { } icon) return;
        icon.Initialize(hero.id);
        icon.SetActiveStars(isChip ? hero.InitStar : (int)hero.starLevel);
        icon.SetHui(isChip && hero.state != HERO_STATE.HS_FINISH);
        icon.SetHeroChipFace(isChip, HeroType.chip);
    }

    void ShowChips(HeroUnit hero)
    {
        var (held, isComplete) = (Held(hero.NextPiece), hero.state == HERO_STATE.HS_FINISH);
        Sprite_redPointTip.Active = isComplete;
        Label_num.Text = $"{held}/{hero.PieceCall}";
        Sprite_num_foreground.FillAmount = Maths.Clamp01(held / (float)hero.PieceCall);
        SetButton(isComplete ? Call : Get, isEnabled: true, OnClickHeroChip);
        Button_operation.Active = true;
    }

    void ShowHero(HeroUnit hero)
    {
        Sprite_redPointTip.Active = screen.Mode != help && CanGrow(hero.id);
        var (gain, level) = Gain(hero);
        var isRaised = gain > 0 && level > hero.lv;
        Label_level.Text = Text(Texts.Level, hero.lv) + (isRaised ? "→" + JSUtil.GetGreenTxt(Text(Texts.Level, level)) : "");
        Label_soulLevel.Text = hero.soulLevel > 0 && !isRaised ? Text(Texts.MartialSoulLevel, hero.soulLevel) : "";
        Label_power.Text = Text(Texts.ListedPower, hero.power) + (gain > 0 ? "  " + JSUtil.GetGreenTxt($"+{gain}") : "");
        Label_type.Text = screen.Mode == help ? "" : Text(Kind, hero.HeroTypeStr);
        Sprite_element.SpriteName = Roster.GetHeroElement(hero.HeroElement);
        Sprite_state.SpriteName = LineupRules.IsSubstitute(hero) ? "tibutips" : Roster.GetHeroState(hero.state);
        Sprite_state.Object.Active = hero.IsPlaced;
        Button_operation.Active = true;
        switch (screen.Mode)
        {
            case Change: SetPlacing(Texts.Exchange, hero, LineupRules.CanExchange(hero), !LineupRules.IsBeside(hero) ? OtherSelf
                : LineupRules.IsSubstitute(hero) == (Player._curHero is { } chosen && LineupRules.IsSubstitute(chosen)) ? IsThere : OneBehindOther); break;
            case Add: SetPlacing(Place, hero, LineupRules.CanAdd(hero), hero.IsPlaced ? IsThere : OtherSelf); break;
            case help: ShowHelp(hero); break;
            default: SetButton(Strengthen_, isEnabled: true, OnClickOpenInfoPanel); break;
        }
    }

    /// <summary>How much stronger than the one whose place he would take, and with the books in the bag at which level.</summary>
    (int Power, uint Level) Gain(HeroUnit hero)
    {
        if (screen.Mode is not (Change or Add) || hero.IsPlaced) return default;
        if (screen.Mode == Add || Player._curHero is not { } replaced) return ((int)hero.power, hero.lv);
        return Roster.IsMissedFor(hero, replaced) ? default
            : ((int)Roster.GainInPlaceOf(replaced, hero), Roster.CanReach(replaced.lv, hero) ? replaced.lv : hero.lv);
    }

    void ShowHelp(HeroUnit hero)
    {
        var hasAsked = ZORUR.GameDataMgr.unionHelpData.GetUnionHelpUnitList().Exists(asked => asked.heroID == hero.id);
        SetButton(hasAsked ? HasAsked : AskForHelp, !hasAsked, () => screen.AskForChips(hero.id));
        var (held, needed) = (Held(hero.HeroStarCfg?.piece ?? 0), hero.GetStarCostChipNum());
        var isFull = hero.starLevel == Roster.HERO_MAX_STAR(hero.IntelligenceTip);
        var count = $"{held}/{(isFull ? Text(Texts.Full) : needed)}";
        chipNum_txt.Text = Text(Chips, isFull || held >= needed ? JSUtil.GetGreenTxt(count) : JSUtil.GetRedTxt(count));
    }

    void SetButton(int text, bool isEnabled, Action tapped)
    {
        buttonText.Text = Text(text);
        JSUtil.SetButtonState(Button_operation, isEnabled);
        Button_operation.OnTap(tapped);
        mTransform!.Object.OnTap(() =>      // a card with a red dot is tapped anywhere
        {
            if (isEnabled && screen.Mode != help) tapped();
        });
    }

    /// <summary>A grey button says why it is.</summary>
    void SetPlacing(int text, HeroUnit hero, bool isAllowed, int refusal)
    {
        SetButton(text, isAllowed, () =>
        {
            if (isAllowed) screen.ResOnClickSelectHeroBtn(hero);
            else Say(refusal);
        });
        Button_operation.Get<BoxCollider>()!.Enabled = true;
    }

    /// <summary>No late answer leads the player on to a hero.</summary>
    public void LeaveList() => ZEventCenter.RemoveEventListener(HeroData.DetailsTold, ResHeroInfo);

    void OnClickOpenInfoPanel()
    {
        if (curHero is not { } hero || isChip) return;
        Player._SelectHero = hero;
        ZEventCenter.AddEventListener(HeroData.DetailsTold, ResHeroInfo);
        Roster.GetHeroUnitSer(hero.id);
    }

    void ResHeroInfo(HeroUnit? hero)
    {
        if (hero != null && hero != Player._SelectHero) return;      // another screen has asked for him
        ZEventCenter.RemoveEventListener(HeroData.DetailsTold, ResHeroInfo);
        if (hero == null) return;
        (Roster.CurIndexTogger, Roster.CurSeleteHeroId) = (HeroInfoFaceMdt.HeroInfoPanelToggle.hpt_shengji, hero.id);
        Screens.OpenHeroInfoFace();
    }

    /// <summary>Calls the hero when there are enough chips, else shows where they come from.</summary>
    void OnClickHeroChip()
    {
        if (curHero is not { } hero) return;
        Player._SelectHero = hero;
        if (hero.state != HERO_STATE.HS_FINISH)
        {
            Screens.OpenPropGetwayFace(hero.NextPiece, hero.PieceCall);
            return;
        }
        ZAD.GlobalGOMgr.Lock2DTouchEvent(TouchLock);
        cacheHeroId = hero.id;
        ZEventCenter.AddEventListener(MsgHero.Composed, ResCompose);
        MsgHero.Instance.ReqComposeHero(hero.id);
    }

    void ResCompose(bool isComposed)
    {
        ZAD.GlobalGOMgr.UnLock2DTouchEvent(TouchLock);
        ZEventCenter.RemoveEventListener(MsgHero.Composed, ResCompose);
        if (isComposed) Screens.OpenHeroComposeFace(cacheHeroId);
        cacheHeroId = 0;
    }
}
