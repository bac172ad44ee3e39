using Raylib_cs;

namespace Bannerhall.Engine.Window;

/// <summary>
/// Draws the developers' lines (<see cref="Overlay"/>) in the window library's own font, which needs no content to be
/// there but knows Latin letters only.
/// </summary>
public sealed class OverlayDrawer : IFrameDrawer
{
    public void Draw(RunningGame game)
    {
        foreach (var line in Overlay.Lines)
        {
            var bits = line.Color.ToRgba32();
            var color = new Raylib_cs.Color((byte)bits, (byte)(bits >> 8), (byte)(bits >> 16), (byte)(bits >> 24));
            Raylib.DrawText(line.Text, (int)line.At.X, (int)line.At.Y, (int)line.Size, color);
        }
    }

    public void Dispose() { }
}
