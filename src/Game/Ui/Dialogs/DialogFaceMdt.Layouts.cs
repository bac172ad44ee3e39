using static Bannerhall.Game.DialogType;

namespace Bannerhall.Game;

// Which buttons each type of dialog shows, where, and what they say.
partial class DialogFaceMdt
{
    // x of a row of two buttons, and of a row of three.
    const float Left = -194, Right = 127;
    const float FarLeft = -340, Middle = -40, FarRight = 260;

    const int CloseText = 1001, SureText = 1002, YesText = 1003, NoText = 1004;
    const int ViewText = 36, ExitRecordText = 37, UseText = 2010, NoThanksText = 60368, LaterText = 21;

    readonly record struct Buttons(float Ok, int OkText, float? Cancel = null, int CancelText = 0);

    static Buttons? Of(DialogType type) => type switch
    {
        Left_Sure => new(FarLeft, SureText),
        Right_Sure => new(FarRight, SureText),
        Middle_Sure => new(Middle, SureText),
        Left_Close => new(FarLeft, CloseText),
        Right_Close => new(FarRight, CloseText),
        Middle_Close => new(Middle, CloseText),
        Sure_Cancel => new(Left, SureText, Right, Texts.DialogCancel),
        Cancel_Sure => new(Right, SureText, Left, Texts.DialogCancel),
        Yes_No => new(Left, YesText, Right, NoText),
        No_Yes => new(Right, YesText, Left, NoText),
        Play_Cancel => new(Left, Texts.DialogGo, Right, Texts.DialogCancel),
        Cancel_Play => new(Right, Texts.DialogGo, Left, Texts.DialogCancel),
        View_ExitREC => new(Right, ViewText, Left, ExitRecordText),
        Close_Sure => new(Right, SureText, Left, CloseText),
        Sure_Close => new(Left, SureText, Right, CloseText),
        Use_NoMoreTips => new(Right, UseText, Left, NoThanksText),
        _ => null,
    };

    void LayOut(DialogData asked)
    {
        view.content_txt.FontSize = asked.dialogType == Icon_Cancel_Sure ? 40 : 35;
        var parms = asked.parms ?? [];
        if (Of(asked.dialogType) is { } buttons)
        {
            Show(view.OKBtn_sp, view.OKLabel_txt, buttons.Ok, Text(buttons.OkText));
            Show(view.CancelBtn_sp, view.CancelLabel_txt, buttons.Cancel, Text(buttons.CancelText));
            Show(view.ReSetBtn_sp, view.Reset_Label_txt, null);
        }
        switch (asked.dialogType)
        {
            case None: ShowOwnLabels(parms, asked.isLeft); break;
            case Middle_Sure: TakePicture(); break;
            case Use_NoMoreTips: ShowChoice(asked.functionID); break;
            case Center_rest:
                Show(view.OKBtn_sp, view.OKLabel_txt, null);
                Show(view.CancelBtn_sp, view.CancelLabel_txt, null);
                Show(view.ReSetBtn_sp, view.Reset_Label_txt, Middle, parms[0]);
                break;
            case Title_Cancel_Sure or Icon_Cancel_Sure:
                Show(view.OKBtn_sp, view.OKLabel_txt, Right, parms[1]);
                Show(view.CancelBtn_sp, view.CancelLabel_txt, Left, Text(LaterText));
                Show(view.ReSetBtn_sp, view.Reset_Label_txt, null);
                view.title_txt.Object.Active = true;
                view.title_txt.Text = parms[0];
                if (asked.dialogType == Icon_Cancel_Sure) ShowGold(asked.v3, parms[2]);
                break;
        }
    }

    /// <summary>With two labels the right button says the first one, whichever button stands there.</summary>
    void ShowOwnLabels(string[] labels, bool isLeft)
    {
        switch (labels)
        {
            case []: return;
            case [var only]:
                Show(view.OKBtn_sp, view.OKLabel_txt, Middle, only);
                Show(view.CancelBtn_sp, view.CancelLabel_txt, null);
                Show(view.ReSetBtn_sp, view.Reset_Label_txt, null);
                return;
            case [var right, var left]:
                Show(view.OKBtn_sp, view.OKLabel_txt, isLeft ? Left : Right, isLeft ? left : right);
                Show(view.CancelBtn_sp, view.CancelLabel_txt, isLeft ? Right : Left, isLeft ? right : left);
                Show(view.ReSetBtn_sp, view.Reset_Label_txt, null);
                return;
            default:
                var (ok, cancel) = isLeft ? (labels[2], labels[0]) : (labels[0], labels[2]);
                Show(view.OKBtn_sp, view.OKLabel_txt, isLeft ? FarRight : FarLeft, ok);
                Show(view.CancelBtn_sp, view.CancelLabel_txt, isLeft ? FarLeft : FarRight, cancel);
                Show(view.ReSetBtn_sp, view.Reset_Label_txt, Middle, labels[1]);
                return;
        }
    }

    void ShowGold(Vector3 at, string amount)
    {
        view.gold_sp.Object.Active = true;
        view.gold_sp.Transform.LocalPosition = at;
        view.goldNum_txt.Text = amount;
    }

    static void TakePicture()
    {
        if (!isCutImage) return;
        isCutImage = false;
        CaptureScreenshotMgr.EV_CAPTURE_SCREENSHOT.Raise();
    }

    /// <param name="x">Null hides the button.</param>
    static void Show(Sprite button, Label label, float? x, string text = "")
    {
        button.Object.Active = x != null;
        if (x == null) return;
        button.Transform.LocalPosition = new Vector3(x.Value, 0, 0);
        label.Text = text;
    }
}
