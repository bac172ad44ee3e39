using Bannerhall.Engine;
using Bannerhall.Game;
using Bannerhall.LocalServer;

namespace Bannerhall.App;

/// <summary>Tells the player when nothing of what he does is saved any more, when that is over, and before he leaves meanwhile.</summary>
sealed class SavingNotice(World world) : Component
{
    /// <summary>What the player has read; he has when he taps the button.</summary>
    SavingTrouble? read;
    SavingTrouble? shown;
    bool isLeaving;

    /// <summary>
    /// A change of scene closes what it finds open, and a message that came before it is gone unread. A fight, and the talk before it, would go on behind it.
    /// </summary>
    static bool CanTell => ConfigAssetMgr.Instance.isLoaded && !ZAD.SceneMgr.isloading && GameMgr.instance.Alive() is not { isBattleEnd: false };

    protected override void Update()
    {
        if (world.Unsaved is var trouble && trouble == read || !CanTell) return;
        if (trouble == null)
        {
            (read, shown) = (null, null);
            FloatTextMgr.Show("存档恢复正常，刚才的进度都已写下");
        }
        else if (trouble != shown || !ZORUR.UIMgr.IsExpected(PanelID.DialogFace))
        {
            shown = trouble;
            ZORUR.FaceCenter.OpenDialogFace($"{Reason(trouble)}\n从{trouble.Since:HH:mm}起的进度还没存下，\n先别关游戏。", DialogType.Middle_Sure,
                [() => read = trouble]);
        }
    }

    /// <returns>Whether the window may close at once; otherwise the player is asked.</returns>
    public bool MayLeave()
    {
        if (isLeaving || world.Unsaved is not { } trouble || !ConfigAssetMgr.Instance.isLoaded) return true;
        ZORUR.FaceCenter.OpenDialogFace($"{Reason(trouble)}\n现在离开，{trouble.Since:HH:mm}以后的进度就没了。还要离开吗？", DialogType.Cancel_Sure, [() =>
        {
            isLeaving = true;
            Object.Game.Quit();
        }]);
        return false;
    }

    static string Reason(SavingTrouble trouble) => (trouble.IsDiskFull ? "磁盘满了，存档写不下。清些空间：" : "存档写不进去，请看看这个文件夹：") + $"\n{trouble.Folder}";
}
