namespace Bannerhall.Game;

/// <summary>Which buttons a dialog has, and on which side they stand.</summary>
public enum DialogType
{
    None, Left_Sure, Right_Sure, Middle_Sure, Left_Close, Right_Close, Middle_Close, Sure_Cancel, Cancel_Sure, Yes_No, No_Yes,
    Play_Cancel, Cancel_Play, View_ExitREC, Close_Sure, Sure_Close, Center_rest, Use_NoMoreTips, Title_Cancel_Sure, Icon_Cancel_Sure,
}

/// <summary>An answer that changes nothing. Escape gives it.</summary>
public enum HarmlessAnswer
{
    /// <summary>The button that declines. A message that asks nothing is taken as read.</summary>
    Cancel,
    Ok,
}

/// <summary>What the dialog asks.</summary>
public sealed class DialogData
{
    public string? content;
    public DialogType dialogType;

    /// <summary>For the OK button; with two, also for Cancel; with three, for OK, Reset and Cancel.</summary>
    public Action?[]? backCalls;

    /// <summary>Labels, title and amount, as the type needs them.</summary>
    public string[]? parms;
    public bool isCloseBtn, isLeft;
    public HarmlessAnswer harmless;

    /// <summary>1 for the low background.</summary>
    public int type;

    /// <summary>Moves the dialog up or down; written just before it opens.</summary>
    public float offsetY;
    public int layerz;

    /// <summary>Where the gold icon stands.</summary>
    public Vector3 v3;

    /// <summary>Whose "don't ask again" the toggle is.</summary>
    public int functionID;

    public void ReSet(string content, DialogType dialogType, Action?[]? backCalls, string[]? parms, bool isCloseBtn, bool isLeft, int type, int layerz,
        Vector3 v3, int functionID, HarmlessAnswer harmless)
    {
        this.harmless = harmless;
        (this.content, this.dialogType, this.backCalls, this.parms) = (content, dialogType, backCalls, parms);
        (this.isCloseBtn, this.isLeft, this.type, this.layerz, this.v3, this.functionID) = (isCloseBtn, isLeft, type, layerz, v3, functionID);
    }

    /// <summary>Asked twice, a question would be answered, and perhaps paid, twice.</summary>
    public bool IsSameAs(DialogData other) =>
        (content, dialogType, functionID) == (other.content, other.dialogType, other.functionID) && (parms ?? []).SequenceEqual(other.parms ?? []);

    public void Clear() => (content, backCalls, parms, offsetY, v3, functionID) = (null, null, null, 0, Vector3.Zero, 0);
}

partial class GameDataMgr
{
    public DialogData dialogData;
}

partial class FaceCenter
{
    /// <summary>Asks the player something. While another question stands there, this one waits.</summary>
    /// <param name="backCalls">The first one belongs to the button that agrees.</param>
    /// <param name="isCloseBtn">Where both buttons do something: the cross leaves all as it is.</param>
    /// <param name="harmless">Needs saying where the button that agrees is the one that changes nothing.</param>
    public void OpenDialogFace(string content, DialogType dialogType, Action?[]? backCalls = null, string[]? parms = null, bool isCloseBtn = false,
        bool isLeft = false, int type = 0, int layerz = 0, Vector3 v3 = default, int functionID = 0,
        HarmlessAnswer harmless = HarmlessAnswer.Cancel)
    {
        var shown = ZORUR.GameDataMgr.dialogData;
        var isWaiting = ZORUR.UIMgr.IsExpected(PanelID.DialogFace);
        var asked = isWaiting ? new DialogData { offsetY = shown.offsetY } : shown;
        if (isWaiting) shown.offsetY = 0;
        asked.ReSet(content, dialogType, backCalls, parms, isCloseBtn, isLeft, type, layerz, v3, functionID, harmless);
        if (isWaiting) dialogFaceMdt!.Wait(asked);
        else Open(ref dialogFaceMdt);
    }

    /// <summary>
    /// Asks for something whose price, or meaning, may change before the player answers, as when the purchase before it counts only now. He gets what he has
    /// read: where the question would be another one by then, he is asked again.
    /// </summary>
    /// <param name="question">What he would be asked now.</param>
    /// <param name="again">Asks him again, where more than the question may have changed.</param>
    public void Ask(Func<string> question, Action agreed, Action? again = null, DialogType type = DialogType.Cancel_Sure, string[]? labels = null)
    {
        var asked = question();
        OpenDialogFace(asked, type, [() =>
        {
            if (question() == asked) agreed();
            else if (again != null) again();
            else Ask(question, agreed, again, type, labels);
        }], labels);
    }

    /// <summary>Closes a question that has lost its sense.</summary>
    public void TakeBackQuestion(string content) => dialogFaceMdt?.TakeBack(content);
}
