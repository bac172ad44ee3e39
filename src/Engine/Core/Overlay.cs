using System.Numerics;

namespace Bannerhall.Engine;

/// <param name="At">The top left corner in pixels.</param>
/// <param name="Size">The height of the font in pixels.</param>
public readonly record struct OverlayLine(string Text, Vector2 At, float Size, Color Color);

/// <summary>Plain lines of text on top of everything, for developers. They are written anew each frame.</summary>
public static class Overlay
{
    sealed class State
    {
        public readonly List<OverlayLine> Lines = [];
        public int Frame = -1;
    }

    static readonly PerGame<State> current = new(static () => new());

    /// <summary>What was written during this frame.</summary>
    public static IReadOnlyList<OverlayLine> Lines => Now.Lines;

    public static void Write(string text, Vector2 at, float size, Color color) => Now.Lines.Add(new OverlayLine(text, at, size, color));

    static State Now
    {
        get
        {
            var state = current.Value;
            var frame = RunningGame.Current.Clock.Frame;
            if (state.Frame == frame) return state;
            state.Frame = frame;
            state.Lines.Clear();
            return state;
        }
    }
}
