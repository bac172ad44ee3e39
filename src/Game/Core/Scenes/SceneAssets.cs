namespace Bannerhall.Game;

/// <summary>A load that goes on over several frames.</summary>
public sealed class LoadStep(Func<float> progress, Func<bool> isDone)
{
    /// <summary>0 to 1.</summary>
    public float Progress => progress();
    public bool IsDone => isDone();
}

/// <summary>What a switch of scenes asks of the asset manager. Tests put their own in its place.</summary>
public class SceneAssets
{
    static readonly PerGame<SceneAssets> current = new(static () => new SceneAssets());

    public static SceneAssets Instance { get => current.Value; set => current.Value = value; }

    /// <summary>The names of all assets that a stage and its screens need.</summary>
    public virtual List<string> Collect(checkpointCfg row)
    {
        // The loading screen stands ready for the next switch, which has no time to load it.
        List<string> names = [LoadingFaceMdt.Template, LoadingFaceMdt.BG_ASSET_PATH];
        foreach (var path in AssetCollect.AllAssets(row.id))
        {
            // What was never made can't be downloaded either, and must not keep the player out.
            if (ConfigAssetMgr.Instance.IsNullAsset(path)) names.Add(path);
            else EDebug.LogWarning($"关卡{row.id}需要的资源不存在：{path}");
        }
        return names;
    }

    /// <summary>Whether everything is on this machine. If not, the player is offered the download.</summary>
    public virtual bool Exist(List<string> names)
    {
        if (AssetMgr.Exists(names)) return true;
        ZAD.SubAssetMgr.ShowDownassetDialog();
        return false;
    }

    /// <summary>Loads faster, at the cost of the frame rate, while nothing but the loading screen is shown.</summary>
    public virtual void Hurry(bool isHurrying) => AssetMgr.maxTime = isHurrying ? 0.04f : 0.01f;

    /// <summary>Lets go of all assets that the next scene does not need.</summary>
    public virtual void LetGo(bool is3D)
    {
        AssetMgr.SetNextNeedAssets(null, is3D);
        AssetMgr.Clear();
    }

    public virtual LoadStep Preload(List<string> names) => Follow(AssetMgr.PreloadingAsync(names));

    public virtual LoadStep LoadLevel(string asset, string name) => Follow(AssetMgr.LoadLevelAsync(asset, name, isAdditive: false));

    static LoadStep Follow(ABOperation operation) => new(() => operation.progress, operation.IsDone);
}
