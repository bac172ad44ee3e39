using System.Collections;
using System.Globalization;

namespace Bannerhall.Game;

/// <summary>The board of the start: a bar, what is being done, and the three questions that may come up on the way.</summary>
public sealed class LoadingBoardMgr : StartUpBoard, IZUpdate
{
    static readonly PerGame<LoadingBoardMgr> current = new(static () => new LoadingBoardMgr());

    readonly LoadingBoardView view = new();
    SceneObject? go, AASgo;
    bool isCleared = true;
    bool isOnlyAsking;      // it came up for a question alone, and goes with it
    string? _des;
    string _per = "0 %";
    string gameUrl = "";
    Action? dialgCallBack, GoDownloadBigPackage;

    public static new LoadingBoardMgr Instance => (LoadingBoardMgr)current.Value.Ready();

    bool IsAsking => dialgCallBack != null;

    public static uint Megabytes(uint bytes) => (uint)((float)bytes / 1024 / 1024);

    public override void Show()
    {
        if (isOnlyAsking) ActiveBoard(true);
        isOnlyAsking = false;
        Board.Active = true;
    }

    public override void Close()
    {
        if (IsAsking) OnlyAsk();
        else Board.Active = false;
        Reset();
    }

    public void Reset() => (_des, _per) = (null, "0 %");

    /// <summary>Takes the board away; the next use builds a new one, which is hidden until it is shown.</summary>
    public void Clear()
    {
        if (isCleared) return;
        if (IsAsking)
        {
            OnlyAsk();
            return;
        }
        isCleared = true;
        view.OnDestroy();
        go.Alive()?.DestroyNow();      // the next use may come in this very frame
        AASgo.Alive()?.Destroy();
    }

    public void SetDepth(int depth) => view.panel!.Depth = depth;

    public override void SetDescri(string text)
    {
        _des = text;
        ShowText();
    }

    public override void SetPercent(float value, string message = "")
    {
        if (view.ProgressBar_sdr == null) return;
        view.ProgressBar_sdr.Value = value;
        view.Thumb_sp.Enabled = value > 0.1f;
        _per = message != "" ? message : value.ToString("#0%", CultureInfo.InvariantCulture);
        ShowText();
    }

    public override void SetVer(string version) => view.ClientVer_txt.Text = "版本号:" + version;

    public void ActiveBoard(bool active) => view.ProgressBar_sdr.Object.Active = view.MainBG.Object.Active = active;

    /// <summary>For a question that comes before anything is loaded.</summary>
    public void HideBar() => view.ProgressBar_sdr.Object.Active = false;

    /// <summary>The update can't go on: waits until the player says to try again.</summary>
    /// <param name="cause">What failed, where it wasn't the network.</param>
    /// <param name="folder">Where it failed, if not among the downloads.</param>
    public void OpenDialog(Action call, Exception? cause = null, string? folder = null) => Ask(cause switch
    {
        IOException when IsDiskFull(cause) => $"磁盘已满，请清理空间后点击继续\n{folder ?? PathUtil.persistentDataPath}",
        IOException or UnauthorizedAccessException => $"无法写入文件夹，请检查后点击继续\n{folder ?? PathUtil.persistentDataPath}",
        InvalidDataException => "更新包有误，不是您的网络问题\n请稍后点击继续",
        _ => "当前网络状态不佳，请切换网络，点击继续加载",
    }, "继续", call);

    /// <summary>The update is faulty, but what is installed can be played.</summary>
    public void OfferInstalled(Action play) => Ask("更新包有误，不是您的网络问题\n可以先用现在的版本进入游戏", "进入游戏", play);

    /// <summary>Whatever locks the screen meanwhile may itself wait for the answer.</summary>
    public void ZUpdate()
    {
        if (!ZAD.isNull) ZAD.GlobalGOMgr.ForeUnLock2DTouchEvent();
    }

    /// <summary>The running game has been brought up to date and has to be started again.</summary>
    public void ShowRestart(string title, string text) => Ask($"{title}\n{text}", "确定", RunningGame.Current.Quit);

    /// <summary>A newer program is offered: shows what is new and where to get it.</summary>
    public void ShowDialog(string pkgUrl)
    {
        if (view.UpdateUI.Object.Active) return;
        gameUrl = pkgUrl;
        BehaviourUtil.StartRoutine(ShowNotes());
    }

    public void ShowDownloadBigPackage(uint totalBytes, Action GoDownloadCall)
    {
        GoDownloadBigPackage = GoDownloadCall;
        view.labelDownloadBigPkg.Text = $"您需要下載一個{Megabytes(totalBytes)}M的更新包才能進入遊戲，是否下載？";
        Show();
        view.DownloadBigPkgUI.Object.Active = true;
    }

    public override void ShowAAS()
    {
        AASgo = AASgo.Alive() ?? Make("Panel_AntiAddiction");
        if (AASgo == null) return;
        AASgo.Get<Panel>()!.Depth = view.panel!.Depth + 10;
        AASgo.Get<Panel>()!.Alpha = 1;
        AASgo.Active = true;
    }

    public override void SetAASAlpha(float alpha)
    {
        if (AASgo.Alive()?.Find("BGTweenAlpha")?.Get<TweenAlpha>() is { } fade) fade.Value = alpha;
    }

    public override void ShowAASEnd()
    {
        if (AASgo != null) AASgo.Active = false;
    }

    SceneObject Board => go.Alive() ?? throw new InvalidOperationException("The loading board has been cleared.");

    protected override StartUpBoard Ready()
    {
        if (isCleared) Init();
        return this;
    }

    void Init()
    {
        var isFirst = go is null;
        go = Make("Panel_update") ?? throw new InvalidOperationException("The built-in template \"Panel_update\" is missing.");
        go.Active = isFirst;
        isCleared = isOnlyAsking = false;
        view.OnAwake(go);
        foreach (var (panel, above) in new[] { (view.DialogUI, 1), (view.UpdateUI, 2), (view.DownloadBigPkgUI, 3) })
        {
            panel.Depth = view.panel!.Depth + above;
            panel.Object.Active = false;
        }
        view.DialogUI.SortingOrder = 2;      // a change of scenes may wait for the answer, and its own screen lies above all others
        OnTap(view.dialogBtn, OnDialogBtn);
        OnTap(view.buttonDownload, () => WebPage.Open(WebPage.Parse(gameUrl)));
        OnTap(view.btnDownloadBigPkg, OnDownloadBigPkg);
    }

    static SceneObject? Make(string name)
    {
        var camera = (UiRoot.Current.Alive() ?? UiRoot.Build()).Camera.Object;
        if (camera.Find(name) is { } there) return there;
        if (BuiltInResources.Load(name) is not SceneObject template) return null;
        var made = template.Instantiate(camera);
        made.Name = name;
        made.Active = true;
        made.Get<Panel>()!.Depth = 3000;
        return made;
    }

    /// <summary>ENOSPC, or ERROR_DISK_FULL.</summary>
    static bool IsDiskFull(Exception error) => (error.HResult & 0xFFFF) == (OperatingSystem.IsWindows() ? 112 : 28);

    static void OnTap(SceneObject button, Action tapped)
    {
        var listener = Listener.Of(button);
        listener.Sound = 0;      // sounds are not loaded yet
        listener.Click.Set(_ => tapped());
    }

    void Ask(string text, string button, Action call)
    {
        dialgCallBack += call;      // several files may fail in one frame, and each waits for the answer
        view.dialogText.Text = text;
        view.dialogBtn.GetBelow<Label>(includeInactive: true)!.Text = button;
        if (!Board.Active) OnlyAsk();
        view.DialogUI.Object.Active = true;
        AllUpdate.AddUpdate(this);
    }

    /// <summary>The board goes without its question: whoever asked waits for the answer.</summary>
    void OnlyAsk()
    {
        isOnlyAsking = true;
        ActiveBoard(false);
        Board.Active = true;
    }

    void OnDialogBtn()
    {
        var call = dialgCallBack;
        dialgCallBack = null;
        AllUpdate.RemoveUpdate(this);
        if (!ZAD.isNull) ZAD.GlobalGOMgr.Reduction2DTouchEvent();
        view.DialogUI.Object.Active = false;
        if (isOnlyAsking)
        {
            isOnlyAsking = false;
            ActiveBoard(true);
            Close();
        }
        call?.Invoke();
    }

    void OnDownloadBigPkg()
    {
        view.DownloadBigPkgUI.Object.Active = false;
        GoDownloadBigPackage?.Invoke();
    }

    void ShowText() => view.Percent_txt.Text = (_des ??= "載入中...") + _per;

    IEnumerator ShowNotes()
    {
        using var notes = new UrlLoader(PathUtil.UPDATE_TEXT_URL);
        while (!notes.isDone && !notes.isTimeout) yield return null;
        Show();
        view.UpdateUI.Object.Active = true;
        if (notes.isDone && notes.error == null) view.labelUpdate.Text = System.Text.Encoding.UTF8.GetString(notes.bytes);
    }
}

[Template("UI/BuiltIn/Panel_update")]
public partial class LoadingBoardView : PanelBase, IWidgetHolder
{
    [At("ProgressBar_sdr/Thumb/Thumb")] public Sprite Thumb_sp;
    [At("DialogUI/content_txt")] public Label dialogText;
    [At("DialogUI/Sprite_BG_leftTop_sp")] public SceneObject dialogBtn;
    [At("UpdateUI/LabelUpdate")] public Label labelUpdate;
    [At("UpdateUI/SpriteDownload")] public SceneObject buttonDownload;
    [At("DownloadBigPkgUI/LabelUpdate")] public Label labelDownloadBigPkg;
    [At("DownloadBigPkgUI/SpriteDownload")] public SceneObject btnDownloadBigPkg;
}
