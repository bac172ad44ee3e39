namespace Bannerhall.Game.Tests;

public sealed class FreeAtFirstTests : ScreenTest
{
    [Fact]
    public void Each_player_is_asked_before_he_pays_for_the_first_time()
    {
        const int question = 50059;
        var (button, drawn) = (new FreeAtFirst(question), 0);
        Mirror.ID = 7;
        Draw(isFree: true);
        Assert.Equal(1, drawn);
        Draw();
        Assert.Equal(1, drawn);
        Until(() => game.Tap(hand, "DialogFace/Btn_go/OKBtn_sp") == null);
        Until(() => drawn == 2);
        Draw();
        Assert.Equal(3, drawn);
        Mirror.ID = 8;      // somebody else signs in
        Draw();
        Assert.Equal(3, drawn);

        void Draw(bool isFree = false) => button.Tap(isFree, 20, () => drawn++);
    }
}
