namespace Bannerhall.Game;

/// <summary>Starts unpacking the shipped asset packs, which then goes on by itself.</summary>
public sealed class FlowUnzipAsset : FlowBase
{
    public override void Activate()
    {
        base.Activate();
        UnzipABAsset.Instance.Start();
        isComplete = true;
        EDebug.Log($"======解压资源======={Now}");
    }
}
