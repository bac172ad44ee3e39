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
        Until(() => Heads().Count == 35);
        Assert.Equal(5, face.view.HeadIcon_go.Rows.Select(static row => row.LocalPosition.X).Distinct().Count());

        HashSet<string> Heads() => [.. face.view.HeadIcon_go.Rows.SelectMany(static row => row.Object.GetAllBelow<Sprite>()).Where(static s => s.Name == "Sprite_icon").Select(static s => s.SpriteName)];
    }
}
