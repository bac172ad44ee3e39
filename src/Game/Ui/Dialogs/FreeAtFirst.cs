namespace Bannerhall.Game;

/// <summary>A button that is free at first and costs gold then: who taps there once more need not know that it does.</summary>
/// <param name="question">The text that asks whether to pay {0} gold.</param>
public sealed class FreeAtFirst(int question = FreeAtFirst.Usual)
{
    const int Usual = 50057;

    /// <summary>The player who knows the price.</summary>
    uint payer;

    static uint Own => Player.ID;

    public void Tap(bool isFree, int price, Action act)
    {
        if (isFree || payer == Own) Go();
        else Screens.OpenDialogFace(Text(question, price), DialogType.Cancel_Sure, [Go]);

        void Go()
        {
            payer = isFree ? 0 : Own;
            act();
        }
    }
}
