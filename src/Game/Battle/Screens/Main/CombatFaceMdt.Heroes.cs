using System.Globalization;

namespace Bannerhall.Game;

// The heroes' buttons and those who wait to take a fallen one's place.
partial class CombatFaceMdt
{
    const int MostButtons = 4;
    const float ButtonStep = 180.5f, ButtonScale = 0.9f, SlideSeconds = 1;
    const string HiddenHero = "hide_icon";

    static readonly Vector3 below = new(0, -500, 0);

    readonly List<CombatSkillItem> heroSkillList = [];
    readonly List<CombatSubHeroItem> subHeroList = [];

    /// <summary>A reserve is taking a place.</summary>
    bool isInAnim;

    void RefreshHeroIcons()
    {
        var squad = HeroMgr.instance.GetAllHeros();
        for (var i = heroSkillList.Count; i < squad.Count; i++) AddHeroUsingSkillIcon(squad[i]);
    }

    public void AddHeroUsingSkillIcon(Hero hero)
    {
        if (heroSkillList.Count >= MostButtons || hero.largeIcon == HiddenHero) return;
        var place = heroSkillList.Count;
        var button = Add<CombatSkillItem>("CombatSkillItem", view.Skills_go.Transform.Child(place).Object);
        button.mTransform!.Object.Name = place.ToString(CultureInfo.InvariantCulture);
        button.mTransform.LocalScale = new Vector3(ButtonScale, ButtonScale, 1);
        button.Refresh(hero, place, WidgetDepth);
        heroSkillList.Add(button);
        // The row always ends at the same place.
        for (var i = 0; i < heroSkillList.Count; i++)
            view.Skills_go.Transform.Child(i).LocalPosition = new Vector3((i + MostButtons - heroSkillList.Count) * ButtonStep, 0, 0);
    }

    void InitSubHeroIcons()
    {
        foreach (var reserve in HeroMgr.instance.GetSubHeroList())
        {
            var icon = Add<CombatSubHeroItem>("CombatSubHeroItem", view.SubHeroIcon.Object);
            icon.Refresh(reserve, WidgetDepth);
            subHeroList.Add(icon);
            view.SubHeroIcon.Reposition();
        }
    }

    void RefreshSubHeroIcons()
    {
        var reserves = HeroMgr.instance.GetSubHeroList();
        for (var i = 0; i < reserves.Count && i < subHeroList.Count; i++)
        {
            subHeroList[i].mTransform!.Object.Active = true;
            subHeroList[i].Refresh(reserves[i], WidgetDepth);
        }
    }

    public void OnHeroDead(Hero dead)
    {
        foreach (var button in heroSkillList)
        {
            if (button.hero is not { } hero || !ReferenceEquals(hero, dead)) continue;
            button.ShowDead();
            if (subHeroList.Count == 0 && !isInAnim) button.OnDestroy();
        }
    }

    /// <summary>The first reserve takes a fallen hero's place.</summary>
    public void HeroDeadRefreshUI(int dead, CombatEntity? replacement, bool isOther, int place)
    {
        if (subHeroList.Count == 0 || isOther) return;
        isInAnim = true;
        subHeroList[0].MoveDownAni();
        subHeroList.RemoveAt(0);

        var button = heroSkillList.Find(b => (b.successor is { } next ? next.id : (int)b.HeroId) == dead);
        if (button?.mTransform is { } card)
        {
            button.successor = replacement as Hero;
            button.MoveDownAni(card.LocalPosition, button.Home + below);
        }
        delayIdList.Add(BehaviourUtil.DelayCall(SlideSeconds, () =>
        {
            isInAnim = false;
            // A reserve may fall before the button is his, and the next one take it over.
            if (button?.mTransform.Alive() is not { } root || replacement is not Hero hero || !ReferenceEquals(button.successor, hero)) return;
            button.ResetState();
            button.Refresh(hero, button.index, WidgetDepth);
            if (hero.isDeath) button.ShowDead();
            button.MoveUpAni(root.LocalPosition, button.Home);
        }));
    }
}
