namespace Bannerhall.Game;

/// <summary>The message box. Whatever is tapped closes it first, so that an answer may ask the next question.</summary>
[Screen(PanelID.DialogFace)]
public sealed partial class DialogFaceMdt : MediatorBase<DialogFaceView>
{
    const int TallBack = 561, LowBack = 400;
    const float MessageHigh = 100, MessageLow = -14;
    const string Declining = "btn_gghongse", Accepting = "btn_gghuangse";

    static readonly PerGame<bool> cutsImage = new();

    readonly List<DialogData> waiting = [];
    Action? OkCall, ResetCall, CancelCall;

    /// <summary>Takes a picture of the next dialog with one button in the middle.</summary>
    public static bool isCutImage { get => cutsImage.Value; set => cutsImage.Value = value; }

    public override int needPanelNum => 3;

    public override Action OnBackKey => () => Answer(Asked switch
    {
        { isCloseBtn: true } => null,
        { harmless: HarmlessAnswer.Ok } => OkCall,
        _ => view.CancelBtn_sp.Object.Active ? CancelCall : OkCall,
    });

    static DialogData Asked => ZORUR.GameDataMgr.dialogData;

    /// <summary>Keeps a question until those before it are answered.</summary>
    public void Wait(DialogData asked)
    {
        if (!asked.IsSameAs(Asked) && !waiting.Exists(asked.IsSameAs)) waiting.Add(asked);
    }

    /// <summary>What it was about is over: nobody is asked any more, and nothing is answered.</summary>
    public void TakeBack(string question)
    {
        waiting.RemoveAll(asked => asked.content == question);
        if (Asked.content == question) Answer(null);
    }

    /// <summary>Who signs out or goes to another scene isn't asked any more.</summary>
    public void ForgetWaiting() => waiting.Clear();

    public override void OnInit() { }

    public override void OnOpen()
    {
        UiCamera.Current.Alive()?.Focus(null);      // what is typed now isn't meant for a field below
        view.OKBtn_sp.OnTapOnce(() =>      // the next question comes to stand under the finger
        {
            RememberYes();
            Answer(OkCall);
        });
        view.ReSetBtn_sp.OnTap(() => Answer(ResetCall));
        view.CancelBtn_sp.OnTap(() => Answer(CancelCall));
        view.CloseBtn_sp.OnTap(() => Answer(null));
        view.NoMoreTips_sp.Changed.Set(_ => RememberChoice());

        var asked = Asked;
        view.mTransform!.LocalPosition = new Vector3(0, asked.offsetY, 0);
        asked.offsetY = 0;      // what is written from now on is for the next one
        ShowBack(asked.type);
        view.content_txt.Text = asked.content ?? "";
        view.CloseBtn_sp.Object.Active = asked.isCloseBtn;
        view.NoMoreTips_sp.SetQuietly(true);
        view.NoMoreTips_sp.Object.Active = view.title_txt.Object.Active = view.gold_sp.Object.Active = false;
        (OkCall, ResetCall, CancelCall) = asked.backCalls switch
        {
            [var ok, var cancel] => (ok, null, cancel),
            [var ok, var reset, var cancel] => (ok, reset, cancel),
            [var ok, ..] => (ok, null, null),
            _ => ((Action?)null, (Action?)null, (Action?)null),
        };
        LayOut(asked);
        FitButtons();
        ColorButtons();
    }

    public override void OnClose() => Asked.Clear();
    public override void OnDestroy() => (OkCall, ResetCall, CancelCall) = (null, null, null);

    /// <summary>What the answer itself asks comes before what has waited.</summary>
    void Answer(Action? call)
    {
        Screens.CloseDialogFace();
        try
        {
            call?.Invoke();
        }
        finally
        {
            AskNext();
        }
    }

    void AskNext()
    {
        if (waiting.Count == 0 || ZORUR.UIMgr.IsExpected(PanelID.DialogFace)) return;
        ZORUR.GameDataMgr.dialogData = waiting[0];
        waiting.RemoveAt(0);
        ZORUR.UIMgr.Open(uiData);
    }

    void ShowBack(int type)
    {
        var isLow = type == 1;
        (view.SpriteBG_sp.Width, view.SpriteBG_sp.Height) = (742, isLow ? LowBack : TallBack);
        view.Sprite_ditu01_sp.Object.Active = !isLow;
        view.content_txt.Transform.LocalPosition = new Vector3(0, isLow ? MessageLow : MessageHigh, 0);
        // Low, it lies a little deeper, around message and buttons; what hangs on an edge follows it.
        var middle = isLow ? -36 : 0;
        var half = view.SpriteBG_sp.Height / 2;
        PutAt(view.SpriteBG_sp.Transform, middle);
        PutAt(view.CloseBtn_sp.Transform, middle + half - 18);
        PutAt(view.title_txt.Transform, middle + half - 16);
        PutAt(view.Btn_go.Transform, middle - half + 92);
    }

    static void PutAt(Transform part, float y) => part.LocalPosition = part.LocalPosition with { Y = y };

    /// <summary>A row of three is wider than the board: it is shown smaller.</summary>
    void FitButtons()
    {
        var isWide = new[] { view.OKBtn_sp, view.CancelBtn_sp,
            view.ReSetBtn_sp }.Any(static b => b.Object.Active && b.Transform.LocalPosition.X is FarLeft or FarRight);
        view.Btn_go.Transform.LocalScale = new Vector3(isWide ? 0.8f : 1);
    }

    /// <summary>The button on the left is the one that declines; a single one accepts.</summary>
    void ColorButtons()
    {
        var isCancelLeft = !view.CancelBtn_sp.Object.Active || view.CancelBtn_sp.Transform.LocalPosition.X < view.OKBtn_sp.Transform.LocalPosition.X;
        view.CancelBtn_sp.SpriteName = isCancelLeft ? Declining : Accepting;
        view.OKBtn_sp.SpriteName = isCancelLeft ? Accepting : Declining;
    }
}
