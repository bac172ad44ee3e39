namespace Brelm.SDK;

/// <summary>A purchase for real money, out of the event that asks the channels for it.</summary>
public sealed record PayInfo(string amount, string orderId, string productName, string productType, string roleId, string roleName, string roleLv,
    string serverId, string serverName, string tempId, string unionName, string vipLv, string curGlod, string openId, string gold)
{
    /// <summary>What the order server gives back with the payment's news: who gets which kind of product.</summary>
    public string Extra => $"{serverId}:{roleId}:{productType}";

    /// <param name="payOjs">The items of the event.</param>
    public static PayInfo Parse(IReadOnlyList<object?> payOjs)
    {
        return new(Item(0), Item(1), Item(2), Item(3), Item(4), Item(5), Item(6), Item(7), Item(8), Item(9), Item(10), Item(11), Item(12), Item(13), Item(14));

        string Item(int index) => Convert.ToString(payOjs[index], System.Globalization.CultureInfo.InvariantCulture) ?? "";
    }
}
