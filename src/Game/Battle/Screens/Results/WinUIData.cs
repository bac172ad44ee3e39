namespace Bannerhall.Game;

/// <summary>What the player and the heroes had before the reward: the victory screen counts up from there.</summary>
public sealed class WinUIData
{
    public sealed class WinHeroData
    {
        public uint id, heroLv, heroExp;
    }

    public readonly Dictionary<uint, WinHeroData> winHeroDic = [];
    public uint playerLv, playerExp;

    public WinUIData() => ZEventCenter.AddEventListener(GameMgr.RECORD_PLAYER_DATA, AssinData);

    public void AssinData()
    {
        var (player, heroes) = (Player, Roster);
        Assin(player.Level, player.Exp);
        foreach (var place in player.Fighting ?? [])
            if (place.heroID > 0 && heroes.GetHeroUnit((uint)place.heroID) is { } hero)
                SetWinHeroData(new WinHeroData { id = hero.id, heroLv = hero.lv, heroExp = hero.exp });
    }

    public void Assin(uint lv, uint exp) => (playerLv, playerExp) = (lv, exp);
    public void SetWinHeroData(WinHeroData data) => winHeroDic[data.id] = data;
    public WinHeroData? GetWinHeroData(uint id) => winHeroDic.GetValueOrDefault(id);

    public void Clear()
    {
        Assin(0, 0);
        winHeroDic.Clear();
    }
}

partial class GameDataMgr
{
    public WinUIData winData;
}
