namespace Bannerhall.Game;

/// <summary>Asks a script's question: how to pay. The answer is an event that the script has named.</summary>
[Screen(PanelID.PayelectFace)]
public sealed partial class PaySelectMdt : MediatorBase<PaySelectUIPanel>
{
    const int Nothing = 0, Alipay = 1, WeChat = 2;

    string eventName = "", title = "";

    /// <param name="eventName">Raised with the answer.</param>
    public void SetData(string eventName, string title) => (this.eventName, this.title) = (eventName, title);

    public override void OnInit()
    {
        view.closeBtn_sp.OnTap(() => OnSelect(Nothing));
        view.wxBtn_sp.OnTap(() => OnSelect(WeChat));
        view.zfbBtn_sp.OnTap(() => OnSelect(Alipay));
    }

    public override void OnOpen() => view.title_txt.Text = title;

    /// <summary>Closes first, so that a listener may open it again at once.</summary>
    void OnSelect(int type)
    {
        ZORUR.UIMgr.Close(uiData);
        ZEventCenter.DispatchEvent(new ZEvent(eventName, type));
    }
}

[Template("UI/Shop/PayelectFace")]
public partial class PaySelectUIPanel : PanelBase;

partial class TruvelJsApi
{
    /// <param name="eventName">Raised with 0 for nothing, 1 for Alipay, 2 for WeChat Pay.</param>
    public void OpenPaySelect(string eventName, string title) => Screens.OpenPaySelect(eventName, title);
}
