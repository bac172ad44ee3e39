/*
 * Turns one +tween word of a template into a tween component on the node's scene object. Add
 * splits the value at spaces, makes the component that the key names with its two end values, then
 * applies the remaining words as options. Positions are relative to the object's LocalPosition, so
 * that must be set before Add runs, as TemplateBuilder.Fill does for children. Anything unreadable
 * becomes a TemplateException through Fault.
 */
using System.Globalization;
using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>Reads tweens as they stand in templates: <c>+tween.pos(0,-40 > 0,0 in 0.3 after 0.1 out play)</c>.</summary>
static class TweenWords
{
    const string Form = "+tween.pos(0,-40 > 0,0 in 0.3 after 0.1 out)";

    public static void Add(UiNode node, SceneObject o, UiWord part)
    {
        var words = part.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // The > needs spaces around it: "0>1" is a single word and fails here.
        if (words.Length < 3 || words[1] != ">") throw Fault($"expected values from and to, as in {Form}.");
        // tween.turn and tween.flip share a component and differ in the axis: turn goes round z,
        // flip round y.
        Tween tween = part.Key switch
        {
            "tween.pos" => Between(o.Add<TweenPosition>(), Point(words[0]), Point(words[2])),
            "tween.scale" => Between(o.Add<TweenScale>(), Scale(words[0]), Scale(words[2])),
            "tween.turn" => Between(o.Add<TweenRotation>(), new Vector3(0, 0, Number(words[0])), new Vector3(0, 0, Number(words[2]))),
            "tween.flip" => Between(o.Add<TweenRotation>(), new Vector3(0, Number(words[0]), 0), new Vector3(0, Number(words[2]), 0)),
            "tween.alpha" => Between(o.Add<TweenAlpha>(), Number(words[0]), Number(words[2])),
            "tween.color" => Between(o.Add<TweenColor>(), Tint(words[0]), Tint(words[2])),
            "tween.width" => Between(o.Add<TweenWidth>(), (int)Number(words[0]), (int)Number(words[2])),
            "tween.height" => Between(o.Add<TweenHeight>(), (int)Number(words[0]), (int)Number(words[2])),
            _ => throw Fault("tweens are tween.pos, .scale, .turn, .flip, .alpha, .color, .width and .height."),
        };
        // Options may stand in any order, and of two curves or styles the last one holds. In "0 >
        // 1 in 0.3 out", i = 3 reads "in" and takes the number at 4, so the loop goes on with
        // "out" at 5.
        for (var i = 3; i < words.Length; i++)
        {
            switch (words[i])
            {
                // An "in" or "after" at the very end has no number to take and falls through to
                // the fault below.
                case "in" when i + 1 < words.Length: tween.Duration = Number(words[++i]); break;
                case "after" when i + 1 < words.Length: tween.Delay = Number(words[++i]); break;
                case "out": tween.Curve = Curve.EaseOut; break;
                case "inout": tween.Curve = Curve.EaseInOut; break;
                case "over": tween.Curve = Curve.Overshoot; break;
                case "loop": tween.Style = TweenStyle.Loop; break;
                case "pingpong": tween.Style = TweenStyle.PingPong; break;
                case "play": tween.Enabled = true; break;
                default: throw Fault($"expected in, after, out, inout, over, loop, pingpong or play, not \"{words[i]}\".");
            }
        }

        // Positions count from where the layout put the node.
        Vector3 Point(string text)
        {
            var numbers = text.Split(',');
            if (numbers.Length != 2) throw Fault($"expected a point such as 0,-40, not \"{text}\".");
            return o.Transform.LocalPosition + new Vector3(Number(numbers[0]), Number(numbers[1]), 0);
        }

        // One number scales x and y alike, while z stays 1.
        Vector3 Scale(string text) => new(new Vector2(Number(text)), 1);
        Color Tint(string text) => Color.TryParse(text, out var color) ? color : throw Fault($"\"{text}\" is not a colour such as FFCC00.");
        float Number(string text) =>
            float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
                ? number
                : throw Fault($"expected a number, not \"{text}\".");
        // Puts back the + so that the fault names the word as the template has it.
        TemplateException Fault(string message) => node.Fault("+" + part.Key, message);
    }

    /// <summary>
    /// T ties both ends to the type the component animates, and the plain Tween it returns lets one
    /// switch serve them all.
    /// </summary>
    static Tween Between<T>(Tween<T> tween, T from, T to)
    {
        (tween.From, tween.To) = (from, to);
        return tween;
    }
}
