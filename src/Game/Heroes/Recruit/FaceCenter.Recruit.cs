namespace Bannerhall.Game;

partial class FaceCenter
{
    public CardFaceMdt? cardFaceMdt;
    public void OpenCardFace(CardFaceMdt.CardToggle tab) => Open(ref cardFaceMdt, mdt => mdt.SetData(tab));
    public void CloseCardFace() => Close(cardFaceMdt);
}
