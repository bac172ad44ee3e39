namespace Bannerhall.Game;

// The screen that shows how a battle ended.
partial class LevelMgr
{
    const float ShowsDefeatAfter = 0.5f;

    /// <summary>Whose result is shown: the stage's own kind, unless its finishType names another. None where no stage has led to the battle.</summary>
    BattleKind? Shown
    {
        get
        {
            if (finishPanelType == 0) return null;
            var own = BattleKind.Of((FunctionType)(checkPointCfg?.bigType ?? 0));
            return own.Finish == finishPanelType ? own : BattleKind.Of(finishPanelType);
        }
    }

    /// <summary>A victory is shown by the usual screen, which comes with the server's answer.</summary>
    internal bool IsVictoryUsual => Shown is { } kind && kind.Result(isWin: true) == null;

    void ShowDefeat()
    {
        reqFinishData.state = Lost;
        (Shown?.Result(isWin: false) ?? ShowLoseFace)();
    }

    static void ShowLoseFace() => BehaviourUtil.DelayCall(ShowsDefeatAfter, static () =>
    {
        ZORUR.GameDataMgr.guideData.InExceptionClearGuide((int)Levels.curMapID);
        GameMgr.REQCHECKFINISH.Raise(null);
        Screens.OpenLoseFace();
    });

    /// <summary>The heroes have cheered enough.</summary>
    public void OpenWinFace()
    {
        if (Shown is { } kind) (kind.Result(isWin: true) ?? (static () => GameMgr.REQCHECKFINISH.Raise(null)))();
    }

    /// <summary>The server's answer to a finished stage.</summary>
    public void ShowResult(ResChapterFinishData result)
    {
        resFinishData = result;
        if (IsVictoryUsual) Screens.OpenWinFace();
        else if (BossData.IsInCity || ZAD.SceneMgr.isloading) Prizes.Show(result.itemList);      // an escort's result can be left before
        ResultTold.Raise(result);
    }
}
