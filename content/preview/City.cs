using Bannerhall.Engine;
using Bannerhall.Game;

namespace Bannerhall.Preview;

/// <summary>The main city of a player who has come some way.</summary>
static class City
{
    /// <param name="what">A word for the city, then buttons to tap, "new" for a function that opens, "events" for a busy day,
    /// "boss2" for the alliance's boss: "all+Button_more_go".</param>
    public static void Show(string what)
    {
        var player = ZORUR.GameDataMgr.playerData;
        (player.ID, player.Name, player.Icon, player.Level, player.VipLevel, player.Power) = (7, "云岚", "head/weichangxi", 26, 8, 1284560);
        (player.Exp, player.Gold, player.Copper, player.Tili, player.Jingli) = (player.UpExp / 3 * 2, 28650, 19320000, 118, 45);
        player.Fighting = [Stands(0, 3001, 5), Stands(1, 4001, 7), Stands(2, 1002, 3), Stands(3, 2004, 4)];
        var words = what.Split('+');
        BehaviourUtil.DelayCall(1, static () =>      // after the sign-in has opened
        {
            if (ZORUR.FaceCenter.loginMdt is { } signIn) ZORUR.UIMgr.Close(signIn.uiData);
            ZAD.SceneMgr.LoadScene(SceneMgr.MainCity);
        });
        new SceneObject("finger") { KeepAcrossScenes = true }.Add(new Finger(new Queue<string>(words.Skip(1))));
    }

    static PlayerData.FightingPos Stands(uint location, uint id, uint stars)
    {
        var hero = ZORUR.GameDataMgr.heroData.GetHeroUnit(id)!;
        (hero.lv, hero.starLevel) = (20 + stars, stars);
        return new() { location = location, heroID = (int)id };
    }

    /// <summary>Taps one button after another, once the city is open.</summary>
    sealed class Finger(Queue<string> buttons) : Component
    {
        double next;

        static void Do(string word, SceneObject city)
        {
            if (city.FindDeep(word) is { } button) Listener.Of(button).OnClick();
            else if (word == "new")
            {
                ZORUR.GameDataMgr.mainUIFunctionData.AddOpenFunction();
                ZORUR.FaceCenter.mainFaceMdt!.RegisterSystemOpenEvent();
            }
            else if (word == "events")
            {
                foreach (var name in Enumerable.Range((int)FunctionEntranceType.FET_Jianianhua, 9))
                    ZORUR.FaceCenter.mainFaceMdt!.GetFunctionObject((FunctionEntranceType)name, 1, 0)!.IsOpening = true;
                ZORUR.FaceCenter.mainFaceMdt!.RefreshUIFunGrouping(UIGroupType.right_up_2);
            }
            else if (word.StartsWith("boss", StringComparison.Ordinal))
            {
                ZEventCenter.DispatchEvent(new ZEvent("EV_UNIONBOSS_OPEN"));
                ZEventCenter.DispatchEvent(new ZEvent("EV_UNIONBOSS_SHOW", int.Parse(word[4..])));
                ZEventCenter.DispatchEvent(new ZEvent("EV_UNIONBOSSPLAYERS_REFRESH"));
                ZEventCenter.DispatchEvent(new ZEvent("EV_UNIONBOSSPLAYERS_SELECT"));
            }
        }

        protected override void Update()
        {
            var now = Object.Game.Clock.Time;
            if (ZORUR.FaceCenter.mainFaceMdt is not { isOpen: true, go: { } city } || buttons.Count == 0) next = now + 1;
            else if (now >= next)
            {
                next = now + 1;
                Do(buttons.Dequeue(), city);
            }
        }
    }
}
