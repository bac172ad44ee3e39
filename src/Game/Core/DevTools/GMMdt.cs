using System.Globalization;

namespace Bannerhall.Game;

/// <summary>
/// The developer console. A line that begins with "cd " is a command to the client itself, any other goes to the game
/// server as it is.
/// </summary>
[Screen(PanelID.GM, Field = "gmMdt")]
public sealed partial class GMMdt : MediatorBase<GmUIPanel>
{
    const int MostLines = 19;
    static readonly string[] toClient = ["CD ", "cd ", "Cd ", "login"];

    readonly List<string> outs = [];
    TextInput? input;

    /// <summary>The server that a developer's sign-in asks for.</summary>
    public uint gmLoginServerId = 1000;

    public override void OnInit()
    {
        input = view.input_txt.Get<TextInput>();
        input?.Submitted.Set(_ => OnOkClickHander());
        Listener.Of(view.ok_btn.Object).Click.Set(_ => OnOkClickHander());
        Listener.Of(view.close_btn.Object).Click.Set(static _ => OnCloseClickHander());
        ShowLog();
    }

    public override void OnOpen() => UiCamera.Current.Alive()?.Focus(input);

    public void OnOkClickHander()
    {
        var line = input.Alive()?.Value ?? "";
        if (line == "") return;
        if (Array.Exists(toClient, start => line.StartsWith(start, StringComparison.Ordinal))) ClientDebug(line);
        else MsgMisc.Instance.ReqGM(line);
        AddLog(line);
        input!.Value = "";
        UiCamera.Current.Alive()?.Focus(input);
    }

    static void OnCloseClickHander() => Screens.CloseGM();

    /// <summary>Runs a command of the client: its second word says which.</summary>
    public void ClientDebug(string gmStr)
    {
        var words = gmStr.Split(' ');
        if (words.Length < 2) return;
        try
        {
            if (!Run(words[1], words) && !RunOfFeatures(words[1], words)) Fail("没有该指令", gmStr);
        }
        catch (Exception error)
        {
            Fail(error.Message, gmStr);
        }
    }

    public void AddLog(string log)
    {
        if (log == "") return;
        outs.Add(log);
        if (outs.Count > MostLines) outs.RemoveAt(0);
        if (isOpen) ShowLog();
    }

    public void ShowLog() => view.info_txt.Text = string.Concat(outs.Select(static line => line + "\n"));

    static bool Run(string command, string[] words)
    {
        switch (command)
        {
            case "open": GameMgr.BATTLE_START.Raise(Number(words[2])); return true;
            case "close": GameMgr.BATTLE_ENDED.Raise(Number(words[2]), null); return true;
            case "ip": Login.GM_INPUT_IP.Raise(words[2]); return true;
            case "fps": RunningGame.Current.TargetFrameRate = Number(words[2]); return true;
            case "getlog":
                EDebug.UploadLogFile(words[2], words.ElementAtOrDefault(3) ?? "");
                EDebug.UploadLogFile();
                return true;
            default: return false;
        }
    }

    static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);
    static void Fail(string reason, string line) => EDebug.Debug($"使用 {line} 指令失败，请检查\n{reason}");
}

partial class FaceCenter
{
    public void OpenGM()
    {
        if (ShowError.isShow) Open(ref gmMdt);
    }
}
