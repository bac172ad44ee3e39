namespace Bannerhall.Game;

/// <summary>
/// Declares a screen. For <c>[Screen(PanelID.GiftFace)] partial class GiftFaceMdt</c> the generator writes uiData, and in
/// <see cref="FaceCenter"/> the field giftFaceMdt, OpenGiftFace and CloseGiftFace. Each SetData that the class declares
/// gives an OpenGiftFace that takes the same and hands it over; without one the screen opens with nothing.
/// An OpenGiftFace or CloseGiftFace that FaceCenter already has stands instead.
/// </summary>
/// <param name="id">The screen's row in UIinfo.</param>
/// <param name="name">What follows Open and Close, where it is not the class's name without "Mdt".</param>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ScreenAttribute(PanelID id, string name = "") : Attribute
{
    public PanelID Id { get; } = id;
    public string Name { get; } = name;

    /// <summary>The full name of the method that closes, where it differs from the one that opens.</summary>
    public string Close { get; init; } = "";

    /// <summary>The name of the field that keeps the mediator, where it is not the class's with a small first letter.</summary>
    public string Field { get; init; } = "";
}
