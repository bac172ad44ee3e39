namespace Bannerhall.Engine.Window;

/// <summary>OpenGL's numbers for what the points of a mesh are made of.</summary>
static class VertexNumbers
{
    public const int SignedByte = 0x1400, UnsignedByte = 0x1401, Float = 0x1406;
}
