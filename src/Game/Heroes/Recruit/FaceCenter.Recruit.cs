namespace Bannerhall.Game;

partial class FaceCenter
{
    public CardFaceMdt? cardFaceMdt;
    public void OpenCardFace(CardFaceMdt.CardToggle tab) => Open(ref cardFaceMdt, mdt => mdt.SetData(tab));
    public void CloseCardFace() => Close(cardFaceMdt);

    public CardPreviewFaceMdt? cardPreviewFaceMdt;

    /// <summary>The pool is <see cref="CardData.previewType"/>.</summary>
    public void OpenCardPreviewFace() => Open(ref cardPreviewFaceMdt);
    public void CloseCardPreviewFace() => Close(cardPreviewFaceMdt);

    public CardBookFaceMdt? cardBookFaceMdt;
    public void OpenCardBookFace() => Open(ref cardBookFaceMdt);
    public void CloseCardBookFace() => Close(cardBookFaceMdt);
}
