using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Shows the server's refusals as floating texts, in the order in which they came.</summary>
public sealed class MsgCodeMgr : IZUpdate
{
    readonly List<(uint Code, string Source)> codes = [];

    /// <param name="msgID">The route that was refused, or another word for where the code came from.</param>
    public void AddCode(uint code, string msgID)
    {
        codes.Add((code, msgID));
        AllUpdate.AddUpdate(this);
    }

    public void ZUpdate()
    {
        if (codes.Count == 0)
        {
            AllUpdate.RemoveUpdate(this);
            return;
        }
        foreach (var (code, source) in codes) DoErrorCode(code, source);
        codes.Clear();
    }

    public void DoErrorCode(uint code, string msgID)
    {
        var screens = ConnectionScreens.Instance;
        if (screens.TextOf(code) is not { } row) screens.ShowText(code.ToString(CultureInfo.InvariantCulture));
        else if (row.IsShown && !row.SilentRoutes.Contains($"|{msgID}|")) screens.ShowText(row.Text);
    }
}
