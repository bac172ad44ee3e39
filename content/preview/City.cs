using Bannerhall.Engine;
using Bannerhall.Game;

namespace Bannerhall.Preview;

/// <summary>The main city of a player who has come some way.</summary>
static class City
{
    /// <param name="what">"all" also shows the buttons of screens that don't exist yet.</param>
    public static void Show(string what)
    {
        var player = ZORUR.GameDataMgr.playerData;
        (player.ID, player.Name, player.Icon, player.Level, player.VipLevel, player.Power) = (7, "云岚", "head/weichangxi", 26, 8, 1284560);
        (player.Exp, player.Gold, player.Copper, player.Tili, player.Jingli) = (player.UpExp / 3 * 2, 28650, 19320000, 118, 45);
        player.Fighting = [Stands(0, 3001, 5), Stands(1, 4001, 7), Stands(2, 1002, 3), Stands(3, 2004, 4)];
        MainFaceMdt.ShowsUnbuilt = what != "";
        BehaviourUtil.DelayCall(1, static () =>      // after the sign-in has opened
        {
            if (ZORUR.FaceCenter.loginMdt is { } signIn) ZORUR.UIMgr.Close(signIn.uiData);
            ZAD.SceneMgr.LoadScene(SceneMgr.MainCity);
        });
    }

    static PlayerData.FightingPos Stands(uint location, uint id, uint stars)
    {
        var hero = ZORUR.GameDataMgr.heroData.GetHeroUnit(id)!;
        (hero.lv, hero.starLevel) = (20 + stars, stars);
        return new() { location = location, heroID = (int)id };
    }
}
