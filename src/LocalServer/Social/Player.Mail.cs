using System.Globalization;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>A letter with what lies in it.</summary>
public sealed class Letter
{
    public const uint New = 0, Settled = 1, Opened = 2;

    public string Id { get; set; } = "";
    public string From { get; set; } = "";
    public string Title { get; set; } = "";
    public string Text { get; set; } = "";
    public uint State { get; set; }
    public long SentAt { get; set; }
    public List<ItemRecord> Items { get; set; } = [];
}

/// <summary>How somebody did in a contest, as all letters put it: 你排在第3名，共1200分。</summary>
static class Standing
{
    public static string Of(long place, double? points = null, string who = "你") =>
        points is { } all ? $"{who}排在第{place}名，共{all:0}分。" : $"{who}排在第{place}名。";
}

public sealed class MailState
{
    public List<Letter> Letters { get; set; } = [];
    public uint LastId { get; set; }
    public bool IsWelcomed { get; set; }
}

// The mailbox. Features send what they owe the player: player.Send(World, 2, (ItemData.GOLD, 100)).
partial class Player
{
    const int MostLetters = 100;

    public MailState Mail { get; set; } = new();

    /// <summary>Sends a letter of the table "mail".</summary>
    /// <param name="items">What lies in it; what the table says when there are none.</param>
    public void Send(World world, int mail, params (uint Item, uint Count)[] items) => Send(world, mail, "", items);

    /// <param name="how">How it went for this player, below what the table says to all; see <see cref="Standing"/>.</param>
    public void Send(World world, int mail, string how, params (uint Item, uint Count)[] items)
    {
        if (world.Tables.Find<JSCMailCfg>(mail) is not { } row)
        {
            world.Log($"mail.tsv has no letter {mail}");
            if (how != "" || items.Length > 0) Send(world, "万旗殿", how, "万旗殿", items);      // what lies in it comes all the same
            return;
        }
        if (items.Length == 0)
            items = [((uint)row.itemID_1, (uint)row.itemNum_1), ((uint)row.itemID_2, (uint)row.itemNum_2), ((uint)row.itemID_3, (uint)row.itemNum_3)];
        Send(world, row.title, how == "" ? row.des : $"{row.des}\n\n{how}", row.sendName, items);
    }

    /// <summary>
    /// Sends a letter of the table "mail" that tells what others have done to him. Who is away finds one of a kind, with a line for each time.
    /// </summary>
    public void Report(World world, int mail, string what)
    {
        var title = world.Tables.Find<JSCMailCfg>(mail)?.title;
        if (IsOnline || Mail.Letters.FindLast(letter => letter.State == Letter.New && letter.Title == title) is not { } unread)
        {
            Send(world, mail, what);
            return;
        }
        (unread.Text, unread.SentAt) = ($"{unread.Text}\n{what}", world.Clock.Now);
        Mail.Letters.Remove(unread);
        Mail.Letters.Add(unread);
    }

    public void Send(World world, string title, string text, string from, params (uint Item, uint Count)[] items)
    {
        var letter = Keep(new Letter
        {
            Id = (++Mail.LastId).ToString(CultureInfo.InvariantCulture), Title = title, Text = text, From = from, SentAt = world.Clock.Now,
            Items = [.. items.Where(static item => item is { Item: > 0, Count: > 0 })
                .Select(static item => new ItemRecord { itemID = item.Item, itemNum = item.Count }).Piled()],
        });
        Push(Record<Push12102>(letter));
    }

    public T Record<T>(Letter letter) where T : MailRecord, new() => new()
    {
        roleID = Id, mailID = letter.Id, sendName = letter.From, subject = letter.Title, content = letter.Text,
        state = letter.State, sendTime = (uint)letter.SentAt, itemList = [.. letter.Items],
    };

    /// <summary>A full box lets go of its oldest settled letter; what still holds something stays.</summary>
    Letter Keep(Letter letter)
    {
        Mail.Letters.Add(letter);
        if (Mail.Letters.Count > MostLetters && Mail.Letters.Find(static old => old.State == Letter.Settled) is { } old) Mail.Letters.Remove(old);
        return letter;
    }
}
