namespace Bannerhall.Game;

/// <summary>
/// The form in which a channel tells who has signed in: the names of the message's parts, joined as the parts are, such as
/// "userid*_*token". "_" is a part that nobody needs; "a+b" is one that is kept under both names.
/// </summary>
sealed class SignInForm(string form)
{
    readonly char separator = form.Contains(';') ? ';' : '*';

    /// <summary>The parts by name; null when there are fewer than the form has. A form with one name takes the message whole.</summary>
    public Dictionary<string, string>? Read(string message)
    {
        var names = form.Split(separator);
        var parts = names.Length == 1 ? [message] : message.Split(separator);
        if (parts.Length < names.Length) return null;
        var named = new Dictionary<string, string>();
        for (var i = 0; i < names.Length; i++)
            foreach (var name in names[i].Split('+')) named[name] = parts[i];
        return named;
    }
}
