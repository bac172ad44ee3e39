namespace Bannerhall.Game;

[Template("UI/Trials/RidereFace")]
public partial class RidereUIPanel : PanelBase
{
    [At] public Widget fullmask_go;
}

/// <summary>One of the page's three floors: its name, its stars, and where its guardian stands.</summary>
sealed class TowerFloor
{
    readonly Label name;
    readonly Sprite[] stars;
    readonly SceneObject select;

    /// <param name="place">1 to 3.</param>
    public TowerFloor(SceneObject area, int place)
    {
        (Area, select, Stand) = (area, Part($"Select{place}_go"), Part($"IconModel{place}_go"));
        name = Part($"lable{place}_txt").Get<Label>()!;
        stars = [.. Enumerable.Range(1, 3).Select(star => Part($"star{place}_{star}_sp").Get<Sprite>()!)];

        SceneObject Part(string part) => area.Find(part) ?? throw new InvalidOperationException($"{area.Name} has no {part}");
    }

    public SceneObject Area { get; }
    public SceneObject Stand { get; }

    public void Show(string text, uint won, bool isNext)
    {
        name.Text = text;
        select.Active = isNext;
        for (var i = 0; i < stars.Length; i++) stars[i].Object.Active = won > i;
    }

    /// <summary>Moves a light onto the mark of the floor that can be entered.</summary>
    public void Light(SceneObject effect)
    {
        effect.ChangeParent(select, true);
        effect.Transform.LocalPosition = Vector3.Zero;
        effect.Active = true;
    }
}
