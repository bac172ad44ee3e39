namespace Bannerhall.Game;

// Shortcuts for developers. Nothing calls them unless the error overlay is on.
partial class MainFaceMdt
{
    /// <summary>With O held, each of these keys sends its commands a second apart.</summary>
    static readonly (Key Key, string[] Commands)[] batches =
    [
        (Key.K, ["801_lv_100", "809_items"]),
        (Key.J, ["803_3065011_7", "803_3065012_7", "803_3065013_7", "803_3065014_7", "803_1300018_100", "803_1300016_100"]),
        (Key.L, ["803_1110004_1000000", "803_1140004_1000000", "803_2031000_1000000"]),
    ];

    /// <summary>Called every frame in which the main city is shown and developers may try things out.</summary>
    public void GMOnTest()
    {
        var input = RunningGame.Current.Input;
        if (!input.IsDown(Key.O)) return;
        if (input.WentDown(Key.A))
        {
            Functions.AddOpenFunction();
            RegisterSystemOpenEvent();
        }
        if (input.WentDown(Key.B))
        {
            Functions.AddOpenActive();
            RegisterSystemOpenEvent();
        }
        foreach (var (key, commands) in batches)
        {
            if (!input.WentDown(key)) continue;
            MsgMisc.Instance.ReqGM(commands[0]);
            for (var i = 1; i < commands.Length; i++) BehaviourUtil.DelayCall(i, static command => MsgMisc.Instance.ReqGM(command), commands[i]);
        }
    }
}
