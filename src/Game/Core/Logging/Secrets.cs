using System.Text.RegularExpressions;

namespace Bannerhall.Game;

/// <summary>The last line of defence for the log: blanks the value of anything that names itself a secret.</summary>
static partial class Secrets
{
    public static string Hide(string text) => Value().Replace(text, "$1***");

    [GeneratedRegex("""((?:password|passwd|pwd|token|secret|session_?key)["']?\s*[:=]\s*)(?:"[^"]*"|'[^']*'|[^\s,;&}"']+)""",
        RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex Value();
}
