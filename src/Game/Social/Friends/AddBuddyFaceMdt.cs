namespace Bannerhall.Game;

/// <summary>Asks somebody by his name to be friends.</summary>
[Screen(PanelID.AddBuddyFace)]
public sealed partial class AddBuddyFaceMdt : MediatorBase<AddBuddyUIPanel>
{
    const int Hint = 40222, NameMissing = 40223, IsFriend = 40247;

    public override int needPanelNum => 1;

    public override void OnInit()
    {
        view.NameInput_ip.Prompt = Text(Hint);
        view.ButtonSure_btn.OnTap(OnSureClick);
        view.NameInput_ip.Submitted.Set(_ => OnSureClick());
        view.ButtonCancel_btn.OnTap(Screens.CloseAddBuddyFace);
        view.Close_btn.OnTap(Screens.CloseAddBuddyFace);
    }

    public override void OnOpen() { }
    public override void OnClose() => view.NameInput_ip.Value = "";

    void OnSureClick()
    {
        var name = view.NameInput_ip.Value;
        if (name == "") Say(NameMissing);
        else if (ZORUR.GameDataMgr.buddyData.IsHaveBuddy(name)) Say(IsFriend);
        else
        {
            MsgBuddy.Instance.ReqAddBuddyByName(name);
            Screens.CloseAddBuddyFace();
        }
    }
}

[Template("UI/Social/AddBuddyFace")]
public partial class AddBuddyUIPanel : PanelBase;
