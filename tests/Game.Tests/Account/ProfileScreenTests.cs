namespace Bannerhall.Game.Tests;

/// <summary>The player's own screens.</summary>
public sealed class ProfileScreenTests : ScreenTest
{
    static PlayerData Player => ZORUR.GameDataMgr.playerData;

    [Fact]
    public void Portraits_are_the_heroes_and_empty_frames_fill_the_last_line()
    {
        ZORUR.FaceCenter.OpenPlayerChangeHeadIconFace();
        var face = ZORUR.FaceCenter.playerChangeHeadIconFaceMdt!;
        Until(() => face.isOpen && face.view.HeadIcon_go.Rows.Count == 20);
        game.StepFor(0.5);
        var heads = face.view.HeadIcon_go.Rows.Select(static row => row.Object.GetAllBelow<Sprite>().FirstOrDefault(static s => s.Name == "Sprite_icon")?.SpriteName).ToList();
        Assert.Equal(20, heads.Distinct().Count());
        Assert.Equal(5, face.view.HeadIcon_go.Rows.Select(static row => row.LocalPosition.X).Distinct().Count());
    }
}
