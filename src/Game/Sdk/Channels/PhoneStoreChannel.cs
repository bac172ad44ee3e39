using Brelm.SDK;

namespace Bannerhall.Game;

/// <summary>
/// The stores of phones are called alike: each has a method to sign in, one to hear which role enters the game and one to
/// pay, with the store's name in the middle.
/// </summary>
public abstract class PhoneStoreChannel(string store, string form, string check) : ChannelPlugin($"Login{store}Mgr", form, check)
{
    static readonly string[] nobody = ["", "", "", "", ""];

    /// <summary>Id, name and level of the role that entered last, then its server's id and name.</summary>
    protected string[] Role { get; private set; } = nobody;

    protected override void Report(ChannelRole role)
    {
        if (role.Moment != RoleMoment.Entered) return;
        Role = role.First(5);
        Call($"EnterGame{store}Mgr", [.. Role]);
    }

    protected override void Pay(PayInfo order)
    {
        if (Price(order, times: 100) is { } fen) Buy(fen, Role, order);
    }

    protected void Buy(string price, string[] role, PayInfo order, params ReadOnlySpan<string> more) => Call($"Play{store}Mgr",
        [price, .. role, order.tempId, order.productName, 1, $"{role[3]}:{role[0]}:{order.productType}", order.productName, PayAddress, .. more]);

    public override void OnExitGameSuccess(string message)
    {
        Leave(OpenUserLogin);
        Object.Game.Quit();
    }

    /// <summary>Signs out, and forgets the role, too.</summary>
    protected void Leave(Action? next)
    {
        Role = nobody;
        SignOut(next);
    }
}
