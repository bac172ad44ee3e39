namespace Bannerhall.Game;

/// <summary>A list row with the icon of what it stands for.</summary>
public abstract class IconRow : ItemBase
{
    protected InstanceIconItem icon = new();

    public override void OnDestroy()
    {
        icon.OnDestroy();
        base.OnDestroy();
    }
}
