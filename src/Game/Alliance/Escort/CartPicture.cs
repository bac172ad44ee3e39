namespace Bannerhall.Game;

/// <summary>A cart's picture, with what shines around it.</summary>
sealed class CartPicture
{
    const string Effects = "Effect/biaoche/";
    const float UnitsPerMetre = 100;

    SceneObject? effect;
    string shown = "";

    public void Show(Sprite picture, JSCEscortIncomeCfg? row)
    {
        if (row == null) return;
        var frames = picture.Object.GetOrAdd<SpriteAnimation>();
        if (frames.NamePrefix != row.spriteNamePrefix)
        {
            frames.NamePrefix = row.spriteNamePrefix;
            frames.ResetToBeginning();      // else another cart's picture stays until its next step
        }
        if (shown == row.quality_effect) return;
        shown = row.quality_effect;
        AssetMgr.LoadAssetAsync(Effects + shown + PathUtil.TemplateExtension, loaded =>
        {
            if (loaded.GetAsset() is not SceneObject template || picture.Alive() is null || shown != row.quality_effect) return;
            effect.Alive()?.Destroy();
            effect = template.Instantiate(picture.Object);
            (effect.Transform.LocalPosition, effect.Transform.LocalScale) = (new(row.x_dim, row.y_dim, 0), new(UnitsPerMetre));
            effect.GetOrAdd<UIEffect>();
        });
    }

    public void Clear()
    {
        effect.Alive()?.Destroy();
        (effect, shown) = (null, "");
    }
}
