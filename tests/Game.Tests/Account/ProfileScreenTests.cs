namespace Bannerhall.Game.Tests;

/// <summary>The player's own screens.</summary>
public sealed class ProfileScreenTests : ScreenTest
{
    static PlayerData Player => ZORUR.GameDataMgr.playerData;

    [Fact]
    public void Every_hero_has_a_portrait_five_in_a_line()
    {
        ZORUR.FaceCenter.OpenPlayerChangeHeadIconFace();
        var face = ZORUR.FaceCenter.playerChangeHeadIconFaceMdt!;
        Until(() => face.isOpen);
        game.StepFor(0.5);
        var heads = face.view.HeadIcon_go.Rows.Select(static row => row.Object.GetAllBelow<Sprite>().FirstOrDefault(static s => s.Name == "Sprite_icon")?.SpriteName).ToList();
        Assert.Equal((35, 35), (heads.Count, heads.Distinct().Count()));
        Assert.Equal(5, face.view.HeadIcon_go.Rows.Select(static row => row.LocalPosition.X).Distinct().Count());
    }
}
