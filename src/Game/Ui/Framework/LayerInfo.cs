namespace Bannerhall.Game;

/// <summary>One of the ten depth layers: the depth its next screen gets, and how many screens are open in it.</summary>
public sealed class LayerInfo(int initDepth)
{
    public int depth = initDepth;
    public readonly int initDepth = initDepth;
    public int opennum;

    public void Open() => opennum++;

    public void Close()
    {
        if (--opennum <= 0) Reset();
    }

    public void Reset() => depth = initDepth;

    /// <summary>No screen is left in it.</summary>
    public void Empty() => (depth, opennum) = (initDepth, 0);
}
