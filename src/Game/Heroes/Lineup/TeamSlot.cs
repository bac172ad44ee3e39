namespace Bannerhall.Game;

/// <summary>A place of the line-up while the list of heroes changes it.</summary>
/// <param name="state">The hero; 0 for an empty place, less for a locked one.</param>
public sealed class TeamSlot(uint location, int state) : ItemBase
{
    const float Whole = 10000;
    const int TextsOfNotice = 11;

    public TeamSlot() : this(0, 0) { }

    public uint SlotLocation { get; private set; } = location;
    public int SlotState { get; set; } = state;

    public void Init(uint location, int state) => (SlotLocation, SlotState) = (location, state);

    /// <summary>Saves the line-up with the hero in this place. What he lends from behind the fighters is told when that is done.</summary>
    public void AddHero(int id)
    {
        SlotState = id;
        Screens.heroFaceMdt?.SaveTeam();
        if (SlotLocation <= PlayerData.FIGHT_HERO_NUM || id <= 0) return;
        ZEventCenter.RemoveEventListener(MsgHero.SlotFilled, AddSlotEvent);
        ZEventCenter.AddEventListener(MsgHero.SlotFilled, AddSlotEvent);
    }

    public void AddSlotEvent()
    {
        ZEventCenter.RemoveEventListener(MsgHero.SlotFilled, AddSlotEvent);
        if (GetAttributeArr(isAdd: true) is { Length: > 0 } gains)
            ZAD.FloatTextMgr.FloatText(FLOAT_TEXT_ID.Float_Team_Put, 0, [gains, .. Enumerable.Repeat("", TextsOfNotice - 1)]);
    }

    /// <summary>What the chosen hero lends from this place, a line for each attribute; empty when it is nothing.</summary>
    public string GetAttributeArr(bool isAdd)
    {
        var share = (CfgMgr.Instance.GetHeroEmbattleCfg((int)SlotLocation)?.attPlus ?? 0) / Whole;
        if (share <= 0 || Player._SelectHero is not { } chosen || Roster.GetHeroUnit(chosen.id) is not { } hero)
            return "";
        (string, uint)[] lent = [("attack", hero.attack), ("phy_def", hero.phy_def), ("mag_def", hero.mag_def), ("hp", hero.hp)];
        return string.Join('\n', lent.Select(it => JSUtil.AddAttribute(it.Item1, (int)(share * (it.Item2 * (isAdd ? 1f : -1f))), isPer: false)));
    }
}
