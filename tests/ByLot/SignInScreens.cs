namespace Bannerhall.ByLot;

/// <summary>The way into the game for those who play without a window.</summary>
static class SignInScreens
{
    public const string Account = "player", Password = "three words";      // as those whom content/year saves

    /// <summary>Does what the screen that is open asks for.</summary>
    public static void GoOn(UiHand hand, string account = Account)
    {
        if (hand.Find("DialogFace") != null) hand.Tap("DialogFace/Btn_go/OKBtn_sp");      // a server that was busy is asked again
        else if (hand.Find("MsgDialogFace") != null) hand.Tap("Sprite_BG_leftTop_sp");
        else if (hand.Find("AccountObj") != null)
        {
            hand.Find("name_ip")!.Get<TextInput>()!.Value = account;
            hand.Find("password_ip")!.Get<TextInput>()!.Value = Password;
            hand.Tap("enter_sp");
        }
        else if (hand.Find("BulletinFace") != null) hand.Tap("BulletinFace/Sure_btn");
        else if (hand.Find("Input_change_sp") != null && hand.Text("Label_cur_accounts_txt") != account) hand.Tap("Input_change_sp");
        else hand.Tap("Button_login_btn");
    }
}
