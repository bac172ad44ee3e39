namespace Bannerhall.Game;

/// <summary>Starts unpacking the shipped asset packs, which then goes on by itself.</summary>
public sealed partial class FlowUnzipAsset : FlowBase
{
    public override void Activate()
    {
        base.Activate();
        StartUnpacking();
        isComplete = true;
        EDebug.Log($"======解压资源======={Now}");
    }

    /// <summary>The unpacker joins here.</summary>
    static partial void StartUnpacking();
}
