namespace Bannerhall.Game;

/// <summary>One of a hero's four places for defense souls.</summary>
[Template("UI/DefenseSoulUI/DefenseSoulPack", "DefSoulPutItem")]
public sealed partial class DefSoulPutItem : ItemBase
{
    const int FirstPlace = 80277;      // the names of the other places follow
    const string NoSoul = "Qv_changtai";

    [At] SceneObject redPoint_sp;
    [At] SceneObject UIEffect;

    HeroUnit? curHero;
    int curPos;
    DefSoulUnit? defSoulUnit;

    static DefSoulData Data => ZORUR.GameDataMgr.defSoulData;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon_pop.Changed.Add(OnSelectDefSoulPopClick);
        icon_pop.AddItem(Text(Texts.Develop));
        icon_pop.AddItem(Text(Texts.TakeOff));
    }

    /// <summary>Shows what a hero wears in a place. It does nothing yet when it is tapped.</summary>
    /// <param name="place">From 1 to 4.</param>
    public void UpdateView(HeroUnit hero, int place)
    {
        (curHero, curPos) = (hero, place);
        Show(hero.wearDefSoulList[place - 1], place);
        UIEffect.Active = DefSoulData.GetAwakenSkillByHeroID(hero) != 0;
    }

    /// <summary>Shows a soul by itself.</summary>
    public void Show(DefSoulUnit? soul, int place)
    {
        defSoulUnit = soul;
        icon_sp.Object.Active = soul != null;
        add_txt.Object.Active = soul == null;
        add_txt.Text = Text(FirstPlace + place - 1);
        quatily_sp.SpriteName = soul == null ? NoSoul : Bag.GetPutDefSoulQuatily((int)soul.starsLv + 1);
        SoulLooks.Turn(quatily_sp, place);
        SoulLooks.ShowStars(star_go, soul?.starsLv ?? 0);
        (icon_sp.SpriteName, strengthNum_txt.Text) = soul == null ? ("", "") : (soul.Icon, $"+{soul.strengthenLv}");
        UIEffect.Active = redPoint_sp.Active = false;
        SetMenu(false);
    }

    /// <summary>Whether a soul that is worn offers to be developed or taken off.</summary>
    public void SetMenu(bool isOn) => icon_pop.Get<Widget>()!.SetTouchable(isOn && defSoulUnit != null);

    /// <summary>Whether a better soul is free for this place.</summary>
    public bool CanExchangeDefSoul() =>
        curHero != null && (defSoulUnit == null ? Data.IsCurPosHaveAddDefSoulRedPoint(curHero, curPos) : Data.IsHaveExchangeDefSoul(defSoulUnit));

    /// <returns>Whether there is something to do here.</returns>
    public bool RefreshRedPoint() => redPoint_sp.Active = CanExchangeDefSoul() || defSoulUnit != null && Data.IsDevelopRedHint(defSoulUnit.defSoulID);

    void OnSelectDefSoulPopClick(string choice)
    {
        if (curHero is not { } hero || defSoulUnit is not { } soul) return;
        if (choice == Text(Texts.TakeOff))
        {
            Data.TakeOff(hero, soul.defSoulID);
            return;
        }
        Data._curDefSoulUnit = soul;
        Screens.OpenDefenseSoulMainUIMdtFace(DefSoulMainType.info, NextDefSoulType.NT_hero);
    }
}
