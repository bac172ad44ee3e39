using System.Text;

namespace Bannerhall.Game;

/// <summary>
/// How numbers of one kind are written. Its sample label brings the look, and with its text what the signs stand for:
/// "暴击" is written for "@", "A免疫|C闪避" for the letters.
/// </summary>
public sealed class NumFont
{
    readonly Label sample;
    readonly Dictionary<char, string> words = [];
    readonly StringBuilder text = new();

    public NumFont(Label sample)
    {
        this.sample = sample;
        foreach (var word in sample.Text.Split('|', StringSplitOptions.RemoveEmptyEntries))
            if (char.IsAsciiLetterUpper(word[0])) words[word[0]] = word[1..];
            else words['@'] = word;
    }

    public void Write(Label label, string value)
    {
        (label.Font, label.FontSize, label.Color) = (sample.Font, sample.FontSize, sample.Color.WithAlpha(label.Alpha));
        (label.UsesGradient, label.GradientTop, label.GradientBottom) = (sample.UsesGradient, sample.GradientTop, sample.GradientBottom);
        (label.OutlineWidth, label.OutlineColor) = (sample.OutlineWidth, sample.OutlineColor);
        (label.ShadowOffset, label.ShadowColor) = (sample.ShadowOffset, sample.ShadowColor);
        text.Clear();
        foreach (var sign in value)
        {
            if (words.TryGetValue(sign, out var word)) text.Append(word);
            else if (sign != '@') text.Append(sign);
        }
        label.Text = text.ToString();
    }
}
