using System.Globalization;
using System.Text.Json;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>
/// Plays the device with the partner's account service on it: signs a player in and takes his money without asking.
/// <c>SdkHost.Current.Answer = new PartnerStandIn(server.Channels, "name").Answer;</c>
/// </summary>
public sealed class PartnerStandIn(ChannelDesk desk, string user)
{
    const float AnswersAfter = 0.1f;
    const int OrderPlace = 3, OfferPlace = 6, ExtraPlace = 15;

    static readonly AndroidJavaObject service = new("partner");

    /// <summary>The player cancels: signing in and paying fail.</summary>
    public bool Cancels { get; set; }

    /// <summary>Asks the player whether he means to leave the game; he leaves at once without it.</summary>
    public Action<Action> AsksToLeave { get; init; } = static leave => leave();

    public object? Answer(HostCall call)
    {
        switch (call.Method)
        {
            case "GetAndroidSDK": return service;
            case "Login": Send("LoginCallBack", Cancels ? "" : desk.SignIn(user)); break;
            case "Pay": Pay([.. call.Arguments.Select(static argument => Convert.ToString(argument, CultureInfo.InvariantCulture) ?? "")]); break;
            case "Logout": Send("LogoutCallBack"); break;
            case "Exit": AsksToLeave(() => Send("ExitCallBack")); break;
        }
        return null;
    }

    void Pay(string[] order)
    {
        var isPaid = !Cancels && order[ExtraPlace].Split(':') is [_, var role, _] && uint.TryParse(role, out var id)
            && int.TryParse(order[OfferPlace], out var offer)
            && Settle(id, offer, order[OrderPlace]);
        Send("PayCallBack", isFine: isPaid);
    }

    bool Settle(uint role, int offer, string orderId)
    {
        try
        {
            return desk.Settle(role, offer, orderId);
        }
        catch (IOException)
        {
            return false;      // paid for, but not safe yet
        }
    }

    /// <summary>A little later, as a device answers: the game has gone on since its call.</summary>
    void Send(string method, string token = "", bool? isFine = null)
    {
        var answer = JsonSerializer.Serialize(new { stateType = isFine ?? !Cancels ? 0 : 1, accountId = user, token, uid = user, error = "" });
        BehaviourUtil.DelayCall(AnswersAfter, () => SdkHost.Current.Send(AndroidSDK.ObjectName, method, answer));
    }
}
