using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Shows letters and hands out what lies in them.</summary>
sealed class Mailbox : Feature
{
    const int Welcome = 1;

    public override void Greet(Player player)
    {
        if (player.Mail.IsWelcomed) return;
        player.Mail.IsWelcomed = true;
        player.Send(World, Welcome);
    }

    [Route]
    Response12101 List(Request12101 ask, Player player) => new() { mailList = [.. player.Mail.Letters.Select(player.Record<MailRecord>)] };

    [Route]
    void Open(Request12103 ask, Player player)
    {
        var letter = Find(ask.mailID, player);
        if (letter.State == Letter.New) letter.State = letter.Items.Count > 0 ? Letter.Opened : Letter.Settled;
    }

    [Route]
    void Claim(Request12105 ask, Player player)
    {
        var letter = Find(ask.mailID, player);
        Refuse.If(letter.State == Letter.Settled || letter.Items.Count == 0, Code.NothingToClaim);
        Take(letter, player);
    }

    /// <summary>An answer without a body says that there was nothing.</summary>
    [Route]
    Response12107? ClaimAll(Request12107 ask, Player player)
    {
        var letters = player.Mail.Letters.FindAll(static letter => letter.State != Letter.Settled && letter.Items.Count > 0);
        if (letters.Count == 0) return null;
        var won = letters.SelectMany(static letter => letter.Items).Piled();
        foreach (var letter in letters) Take(letter, player);
        return new() { itemList = won };
    }

    void Take(Letter letter, Player player)
    {
        letter.State = Letter.Settled;
        foreach (var item in letter.Items) player.Give(item.itemID, item.itemNum, World);
    }

    static Letter Find(string? id, Player player) => player.Mail.Letters.Find(letter => letter.Id == id) ?? throw new Refusal(Code.BadRequest);
}
