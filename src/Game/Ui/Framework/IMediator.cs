namespace Bannerhall.Game;

public enum EUILoadStatus
{
    start,      // nothing built
    loading,
    loaded,
    close,
}

/// <summary>A screen as the screen manager and the facade see it.</summary>
public abstract class IMediator
{
    public enum CloseType { none = 1, reopen = 2, close = 3 }
    public enum OpenType { none, open, reopen }

    /// <summary>The root of the screen's objects; null while none are built.</summary>
    public virtual SceneObject? go { get; set; }

    public virtual Transform? Tr { get; set; }
    public EUILoadStatus loadStatus { get; set; }

    /// <summary>The screen is shown.</summary>
    public bool isOpen { get; set; }

    /// <summary>The screen was asked to open and is not shown yet.</summary>
    public bool isOpening { get; set; }

    /// <summary>The pending close destroys the screen, whatever its definition says.</summary>
    public bool isDestroy;

    /// <summary>What the pending or last close means for the back stack.</summary>
    public CloseType closeType = CloseType.none;
    public bool isPlayCloseTween;
    public OpenType openType;

    /// <summary>The player comes back from a screen that has taken this one's place: he goes on with what he left here.</summary>
    protected bool IsBack => openType == OpenType.reopen;

    /// <summary>Its place among all requests to open a screen.</summary>
    internal int request;

    /// <summary>How dark the mask behind it is, from 0 to 1, once it has faded in.</summary>
    internal float shade;

    public abstract PanelVO uiData { get; }

    /// <summary>What is loaded before <see cref="OnInit"/>, besides the screen's own template: those of the row classes in its fields.</summary>
    internal string[] rowTemplates => FaceCenter.RowTemplates(uiData.id);

    public abstract void OnDestroy();
    public abstract void ClearView();
    public abstract void OnClose();
    public abstract void OnOpen();
    public abstract void OnInit();

    /// <summary>Somebody asks for the screen while it is shown, perhaps with other data.</summary>
    public virtual void OnAskedAgain() { }

    public abstract bool Open(int depth);
    public abstract void Close(bool noTween);
    public abstract void Load(string assetName);
    public abstract void OnLoad(SceneObject goAsset);
    public abstract void OnFullMaskClose(SceneObject go);

    /// <summary>How many panel depths the screen needs: its own and those of its inner panels.</summary>
    public virtual int needPanelNum => 2;

    public virtual bool isToping => uiData.id == ZORUR.UIMgr.topPanelID;

    /// <summary>What Escape does here when the screen has no <see cref="WayBack"/> and no mask to tap.</summary>
    public virtual Action? OnBackKey => null;

    /// <summary>False keeps the screen open: <see cref="SendCloseEvent"/> is called instead of a close.</summary>
    public virtual bool CanClosePanle => true;
    public virtual void SendCloseEvent() { }

    /// <summary>The button that a tutorial step means.</summary>
    public virtual Transform? GetGuideBtnTr(int type, uint itemID, string btnPath) => null;
    public virtual void OnGuideReset() { }

    /// <summary>The player has done by himself what a step of the tutorial would show him here.</summary>
    public virtual bool IsGuideDone(int type, string btnPath) => false;

    /// <summary>Ends what lives only while the screen is open, then tells the screen.</summary>
    internal virtual void Closed() => OnClose();
}
