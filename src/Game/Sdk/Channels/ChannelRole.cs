namespace Bannerhall.Game;

/// <summary>What has just happened to the player's role.</summary>
public enum RoleMoment { Created, Entered, Upgraded }

/// <summary>The player's role, out of the event that tells of it.</summary>
public readonly record struct ChannelRole(RoleMoment Moment, ZEvent Event)
{
    public string Id => Event.Text(0);
    public string Name => Event.Text(1);
    public string Level => Event.Text(2);
    public string ServerId => Event.Text(3);
    public string ServerName => Event.Text(4);
    public string CreatedAt => Event.Text(5);
    public string UpgradedAt => Event.Text(6);
    public string Balance => Event.Text(7);
    public string Vip => Event.Text(8);
    public string Alliance => Event.Text(9);

    /// <summary>A sentence about the moment, with the role's name.</summary>
    public string Sentence => Event.Text(10);
    public string GoldItem => Event.Text(11);
    public string Gold => Event.Text(12);
    public string Power => Event.Text(13);
    public string AllianceId => Event.Text(14);
    public string Friends => Event.Text(15);

    /// <summary>The first items, from the id on.</summary>
    public string[] First(int count)
    {
        var items = new string[count];
        for (var i = 0; i < count; i++) items[i] = Event.Text(i);
        return items;
    }
}
