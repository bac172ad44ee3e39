using static Bannerhall.Game.FinishPanelType;

namespace Bannerhall.Game;

// The screen that shows how a battle ended.
partial class LevelMgr
{
    const float ShowsDefeatAfter = 0.5f;

    BattleKind Shown => BattleKind.Of(finishPanelType == HurtInfo ? FriendFight : finishPanelType);

    internal void ShowDefeat()
    {
        reqFinishData.state = Lost;
        Shown.ShowDefeat();
    }

    internal static void ShowLoseFace() => BehaviourUtil.DelayCall(ShowsDefeatAfter, static () =>
    {
        ZORUR.GameDataMgr.guideData.InExceptionClearGuide((int)Levels.curMapID);
        GameMgr.REQCHECKFINISH.Raise(null);
        Screens.OpenLoseFace();
    });

    /// <summary>The heroes have cheered enough.</summary>
    public void OpenWinFace(ZEvent ev)
    {
        if (finishPanelType != 0) Shown.ShowVictory();      // a battle that no stage has led to shows none
    }

    /// <summary>The server's answer to a finished stage.</summary>
    public void ShowResult(ResChapterFinishData result)
    {
        resFinishData = result;
        if (finishPanelType == Instance) Screens.OpenWinFace();
        else if (BossData.IsInCity || ZAD.SceneMgr.isloading) Prizes.Show(result.itemList);      // an escort's result can be left before
        ResultTold.Raise(result);
    }
}
