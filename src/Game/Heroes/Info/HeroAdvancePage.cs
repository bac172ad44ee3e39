/*
 * Shows a hero's present and next advance side by side, with the needs and goods of the next step,
 * and asks the server for that step. OnAwake wires the buttons and collects the cost slots;
 * Refresh then redraws everything from the hero. Refresh and Advance apply the same two tests,
 * AdvanceNeeds and Missing, so the look of the button and the answer to a tap agree. Change them
 * together.
 */
using static Bannerhall.Game.HeroJinhuaWindow.JinHuaWindowType;

namespace Bannerhall.Game;

/// <summary>Advances: the best heroes outgrow themselves, each step with a talent of its own.</summary>
[Template("UI/Heroes/HeroInfoFace", "Sprite_jinjie_go")]
public sealed partial class HeroAdvancePage : HeroPage
{
    const int HelpTitle = 80071;

    // Texts of the needs, by their kinds: level, stars, martial soul, all battle souls.
    static readonly int[] needTexts = [80068, 80073, 80069, 80070];

    /// <summary>
    /// Filled in OnAwake; until then ShowCosts has no slots to draw in.
    /// </summary>
    List<MaterialSlot> costs = [];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        costs = MaterialSlot.Of(items_go);
        lookAllTips_go.OnTap(() => Screens.OpenHelpFace(Text(HelpTitle), Roster.GetAdvanceTips(Hero)));
        Button_change_go.OnTap(() => HeroStarPage.Exchange(Hero));
        Button_jinjie_go.OnTap(Advance);
    }

    /// <summary>What he still lacks is told: a condition in words, goods by where they come from.</summary>
    void Advance()
    {
        if (Roster.NextAdvance(Hero) is not { } next) return;
        // Conditions come before goods, and only the first unmet one is told. Kinds start at 1, so
        // kind 2 takes needTexts[1].
        if (HeroData.AdvanceNeeds(Hero, next).Find(static need => !need.IsMet) is { Kind: >= 1 and <= 4 } need)
            Say(needTexts[need.Kind - 1], need.Has, need.Needed);
        else if (Missing(next) is { } goods) ShowSources((int)goods.id, (int)goods.num);
        else
            screen.Grow(MsgHero.Advanced, MsgHero.Instance.ReqHeroJinjie, null,
                () => screen.Celebrate(2, static () => Screens.OpenHeroJinhuaFace(jinjie)));
    }

    /// <summary>
    /// The first cost not covered, or null when all are; holding exactly the amount is enough.
    /// </summary>
    static Items? Missing(JSCHeroAdvanceCfg next) => Items.GetItemList(next.cost_item).Find(static cost => Held((int)cost.id) < cost.num);

    public override void Refresh()
    {
        // Row ids are hero id times 1000 plus step: hero 12 at step 3 reads row 12003. Step 0 has
        // no row, hence the null.
        var now = Hero.heroAdvanced == 0 ? null : CfgMgr.Instance.GetHeroAdvanceCfg((int)(Hero.id * 1000 + Hero.heroAdvanced));
        var next = Roster.NextAdvance(Hero);
        Label_jinjie_cur.Text = TitleOf(now);
        Label_jjValueL_txt.Text = now == null ? Lines(0, 0, 0, 0) : Values(now);
        Label_jinjie_next.Text = next == null ? Max : TitleOf(next);
        Label_jjValueR_txt.Text = next == null ? Lines(Max, Max, Max, Max) : Values(next);
        curSkillTips_txt.Text = next?.inborn_des ?? "";
        (advanceMin_go.Active, advanceMax_go.Active) = (next != null, next == null);
        ShowNeeds(next == null ? [] : HeroData.AdvanceNeeds(Hero, next));
        // After the last step there is no next row, so the goods of the present one stay on show
        // with "∞".
        ShowCosts((next ?? now)?.cost_item ?? "", isMax: next == null);
        var canAdvance = next != null && HeroData.AdvanceNeeds(Hero, next).TrueForAll(static need => need.IsMet) && Missing(next) == null;
        // The button takes taps as long as a next step exists, even when it can't be afforded,
        // because Advance then says what is lacking.
        JSUtil.SetButtonState(Button_jinjie_go, canAdvance, isActiveCollider: next != null);
    }

    void ShowNeeds(List<HeroData.AdvanceNeed> needs)
    {
        // The rows are the grid's existing children, reused on each call; those beyond the needs
        // are hidden.
        for (var i = 0; i < advance_grid.Transform.ChildCount; i++)
        {
            var row = advance_grid.Transform.Child(i).Object;
            row.Active = i < needs.Count;
            if (i >= needs.Count || needs[i].Kind is < 1 or > 4) continue;
            var text = Text(needTexts[needs[i].Kind - 1], needs[i].Has, needs[i].Needed);
            row.Get<Label>()!.Text = needs[i].IsMet ? JSUtil.GetGreenTxt(text) : JSUtil.GetGrayTxt(text);
            row.Transform.Child(0).Object.Get<Sprite>()!.SpriteName = needs[i].IsMet ? "tips_jinjie01" : "tips_jinjie02";
        }
        advance_grid.Reposition();
    }

    /// <summary>
    /// Slots beyond the listed goods are shown with zeros, so nothing of the previous hero remains.
    /// </summary>
    void ShowCosts(string cost, bool isMax)
    {
        var items = Items.GetItemList(cost);
        for (var i = 0; i < costs.Count; i++)
            if (i < items.Count) costs[i].Show((int)items[i].id, Held((int)items[i].id), (int)items[i].num, isMax ? "∞" : null);
            else costs[i].Show(0, 0, 0);
    }

    string TitleOf(JSCHeroAdvanceCfg? row) => row == null ? Hero.name : $"{Hero.name}·{row.advance_name}";
    static string Values(JSCHeroAdvanceCfg row) => Lines(row.att_value_1, row.att_value_2, row.att_value_3, row.att_value_4);
}
