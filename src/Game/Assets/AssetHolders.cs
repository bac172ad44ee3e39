namespace Bannerhall.Game;

/// <summary>A template that carries other templates, read by position.</summary>
public sealed class AssetGOList : Component
{
    public SceneObject?[] goList = [null];
}

/// <summary>A template that carries textures, read by name, by position or by chance: those of the sprites below it.</summary>
public sealed class TexturesStaticLoad : Component
{
    public Texture[] textureArr
    {
        get => field ??= [.. Object.GetAllBelow<Sprite>(includeInactive: true).Select(static sprite => sprite.Info?.Texture).OfType<Texture>()];
        set;
    }

    bool isInit;

    public int Length => textureArr.Length;

    public Texture? GetTexture(string name)
    {
        foreach (var texture in textureArr)
            if (texture.Name == name) return texture;
        EDebug.LogError($"找不到名称:{name}的图片......");
        return null;
    }

    public Texture GetTexture(int index) => textureArr[index];

    public Texture? GetRandomTexture()
    {
        Init();
        return Length == 0 ? null : textureArr[RunningGame.Current.Random.Range(0, Length)];
    }

    /// <summary>Leaves out, once, the textures that the package's "loading_cfg" names.</summary>
    public void Init()
    {
        if (isInit) return;
        isInit = true;
        var left = (BuiltInResources.Load("loading_cfg") as TextAsset)?.Text ?? "";
        if (left != "") textureArr = Array.FindAll(textureArr, texture => Stays(texture.Name, left));
    }

    public void AddTextures(TexturesStaticLoad other) => textureArr = [.. textureArr, .. other.textureArr];

    static bool Stays(string name, string left) =>
        !left.Contains("||" + name) && !left.Contains(name + "||") && (left.Contains("||") || left != name);
}
