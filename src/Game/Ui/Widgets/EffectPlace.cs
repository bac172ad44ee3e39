namespace Bannerhall.Game;

/// <summary>Shows one effect of the content at a time, above the widget it sits on. Such effects are measured in the interface's units.</summary>
public sealed class EffectPlace : EffectHost
{
    string shown = "";
    SceneObject? effect;

    /// <param name="name">As it stands in the content; nothing for none.</param>
    public void Show(string name)
    {
        if (name == shown) return;
        shown = name;
        effect.Alive()?.Destroy();
        effect = null;
        if (name == "") return;
        AssetMgr.LoadAssetAsync($"Effect/{name}{PathUtil.TemplateExtension}", loaded =>
        {
            if (shown != name || effect != null || Object.IsDestroyed || loaded.GetAsset() is not SceneObject template) return;
            effect = template.Instantiate(Object);
            (effect.Transform.LocalPosition, effect.Transform.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
            effect.SetLayerBelow(Object.Layer);
        });
    }
}
