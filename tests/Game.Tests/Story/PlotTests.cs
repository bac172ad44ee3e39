namespace Bannerhall.Game.Tests;

/// <summary>Dialogues, read and tapped through in the city.</summary>
public sealed class PlotTests : JourneyTest
{
    const int FirstTalk = 11;
    readonly List<string> heard = [];

    public PlotTests()
    {
        EnterAsGuest();
        foreach (var name in new[] { EventNameMgr.PLOT_START, EventNameMgr.PLOT_END, GameMgr.GAMELOST })
            ZEventCenter.AddEventListener(name, ev => heard.Add($"{name} {ev.arg}"));
        ZORUR.PlotMgr.Open(FirstTalk);
        Until(() => IsShown("PlotFace_fixed_down"));
    }

    [Fact]
    public void A_tap_finishes_the_line_and_the_next_tap_brings_the_answer()
    {
        var lines = PlotManager.PlotFileList.ToArray();
        Assert.Equal(["小羔", "莫日台", "小羔", "莫日台"], lines.Select(static line => line.name));
        foreach (var line in lines)
        {
            var row = $"Obj_PloatItem0{line.index + 1}_go";
            Assert.Equal(line.name, hand.Text(row + "/Label_name"));
            Assert.NotEqual(line.file, hand.Text(row + "/Label_file"));
            Tap("Button_next_btn");
            Assert.Equal(line.file, hand.Text(row + "/Label_file"));
            Assert.True(IsShown(row + "/Sprite_next"));
            Tap("Button_next_btn");
        }
        Until(() => !IsShown("PlotFace_fixed_down"));
        Assert.Equal(["PLOT_START 11", "PLOT_END 11"], heard);
        Assert.Empty(PlotManager.PlotFileList);
    }

    [Fact]
    public void Lines_go_on_by_themselves_and_a_lost_battle_ends_them()
    {
        game.StepFor(5 + 3.5);
        Assert.Equal("莫日台", hand.Text("Obj_PloatItem02_go/Label_name"));
        ZEventCenter.DispatchEvent(new ZEvent(GameMgr.GAMELOST));
        Until(() => !IsShown("PlotFace_fixed_down"));
        Assert.Contains("PLOT_END 11", heard);
    }
}
