using System.Text;

namespace Bannerhall.App;

/// <summary>Where errors are told. Its terminal may be closed by then, or its file lie on a disk that is full: the game goes on all the same.</summary>
sealed class ErrorConsole(TextWriter console) : TextWriter
{
    public override Encoding Encoding => console.Encoding;

    public override void Write(char value) => Write(value.ToString());

    public override void Write(string? value)
    {
        try
        {
            console.Write(value);
        }
        catch (IOException)
        {
            // There is no other place to say it.
        }
    }
}
