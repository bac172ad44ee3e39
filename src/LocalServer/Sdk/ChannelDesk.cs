using System.Collections.Concurrent;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>What the desk must not forget: receipts outlive both sides' restarts, and none is worth anything twice.</summary>
public sealed class PaymentBook
{
    public string Key = RandomNumberGenerator.GetHexString(64, lowercase: true);
    public HashSet<string> Settled = [];

    /// <summary>Players who have come through the channel: they pay there.</summary>
    public HashSet<uint> Customers = [];
}

/// <summary>
/// A distribution channel of this server's own: proves who a player is, sells the table's offers, and answers what the
/// game asks such a channel's web addresses.
/// </summary>
public sealed class ChannelDesk(World world)
{
    const int FenPerYuan = 100;

    sealed record WebOrder(uint Role, int Offer);

    readonly ConcurrentDictionary<string, string> proofs = new();
    readonly ConcurrentDictionary<string, WebOrder> orders = new();

    /// <summary>The player has signed in with the channel: the proof is good until the server stops.</summary>
    public string SignIn(string user)
    {
        var proof = RandomNumberGenerator.GetHexString(32, lowercase: true);
        proofs[proof] = "channel-" + user;
        return proof;
    }

    /// <summary>The account's name; null for a proof that isn't one.</summary>
    internal string? WhoseProof(string proof) => proofs.GetValueOrDefault(proof);

    internal void Welcome(uint role)
    {
        lock (world.Gate) world.Shared<PaymentBook>().Customers.Add(role);
    }

    /// <summary>The store has taken the money: what it gives the buyer to show.</summary>
    public string Receipt(uint role, int offer, string orderId)
    {
        lock (world.Gate) return $"{offer}.{Sign(role, offer, orderId)}";
    }

    /// <summary>Delivers an offer once for each order, or its price in gold when it can't be had any more.</summary>
    /// <returns>False when there is no such offer or player.</returns>
    /// <exception cref="IOException">It is delivered, but can't be saved now: whoever asks again later hears that it is settled.</exception>
    public bool Settle(uint role, int offer, string orderId)
    {
        lock (world.Gate)
            if (!Deliver(role, offer, orderId)) return false;
        return world.Save() ? true : throw new IOException($"the order {orderId} can't be saved");      // before anybody hears that it is settled
    }

    bool Deliver(uint role, int offer, string orderId)
    {
        if (world.Shared<PaymentBook>().Settled.Contains(orderId)) return true;      // its offer may have left the tables since
        if (world.Tables.Find<JSCVipRechargeCfg>(offer) is not { } row || !world.Players.Exists(role)) return false;
        try
        {
            Deliver(row, role, orderId, isGone: false);
        }
        catch (Refusal)
        {
            Deliver(row, role, orderId, isGone: true);      // sold out, or its event is over: the money has been taken all the same
        }
        return true;
    }

    void Deliver(JSCVipRechargeCfg row, uint role, string orderId, bool isGone)
    {
        try
        {
            using var transaction = world.Begin();      // what can't be delivered now isn't settled
            var player = world.Players.GetHimself(role);
            world.Shared<PaymentBook>().Settled.Add(orderId);
            VipDesk.Deliver(row, player, world, isGone);
            transaction.Commit();
        }
        catch (PartFailed)
        {
            Deliver(row, role, orderId, isGone);
        }
    }

    /// <remarks>
    /// A stand-in: whoever reaches this machine's loopback can order and "pay" for any player, since no money moves. A real channel
    /// settles only what its own server reports and signs.
    /// </remarks>
    /// <param name="path">What the address says after "/pay/".</param>
    /// <param name="address">The address up to there.</param>
    /// <returns>Null when nothing is there.</returns>
    internal string? Answer(string path, IReadOnlyDictionary<string, string> form, string address) => path.Split('/') switch
    {
        ["receipt"] => Check(form),
        ["order"] => Order(form, address),
        ["page", var order] when orders.ContainsKey(order) => Page($"<form method=post action=../paid/{order}><button>支付</button></form>"),
        ["paid", var order] when orders.TryGetValue(order, out var paid) && Settle(paid.Role, paid.Offer, order) => Page("支付成功"),
        _ => null,
    };

    static string Page(string body) => "<!DOCTYPE html><meta charset=utf-8><title>支付</title>" + body;

    string Check(IReadOnlyDictionary<string, string> form)
    {
        var (order, receipt) = (Field(form, "orderid"), Field(form, "receipt-data"));
        if (!uint.TryParse(Field(form, "roleid"), out var role) || !int.TryParse(receipt.Split('.')[0], out var offer)) return "receipt error";
        var isReal = CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(receipt), Encoding.UTF8.GetBytes(Receipt(role, offer, order)));
        if (!isReal) return "receipt error";
        if (Settle(role, offer, order)) return "success";
        world.Log($"order {order} is paid for, but vip_recharge has no offer {offer}: it waits for an update that brings that back");
        return "no offer";
    }

    /// <summary>An order names who gets what kind of product, "server:role:type", and its price in fen.</summary>
    string Order(IReadOnlyDictionary<string, string> form, string address)
    {
        var offer =
            Field(form, "extra").Split(':') is [_, var who, var type] && uint.TryParse(who, out var role) && int.TryParse(Field(form, "total_fee"), out var fen)
            ? Find(role, type, fen) : null;
        if (offer == null) return JsonSerializer.Serialize(new { code = 1 });
        var order = RandomNumberGenerator.GetHexString(32, lowercase: true);
        orders[order] = offer;
        return JsonSerializer.Serialize(new { code = 0, mweb_url = address + "page/" + order });
    }

    WebOrder? Find(uint role, string type, int fen)
    {
        lock (world.Gate)
        {
            var row = world.Tables.All<JSCVipRechargeCfg>().Values
                .FirstOrDefault(row => row.cardType.ToString(CultureInfo.InvariantCulture) == type && row.rmb * FenPerYuan == fen);
            return row == null || !world.Players.Exists(role) ? null : new(role, row.id);
        }
    }

    string Sign(uint role, int offer, string orderId) => Convert.ToHexStringLower(
        HMACSHA256.HashData(Encoding.UTF8.GetBytes(world.Shared<PaymentBook>().Key), Encoding.UTF8.GetBytes($"{role}:{offer}:{orderId}")));

    static string Field(IReadOnlyDictionary<string, string> form, string name) => form.GetValueOrDefault(name, "");
}
