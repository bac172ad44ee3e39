namespace Bannerhall.Game.Tests;

/// <summary>Dialogues, read and tapped through in the city.</summary>
public sealed class PlotTests : JourneyTest
{
    const int FirstTalk = 11, TalkOfHeads = 21;
    readonly List<string> heard = [];

    public PlotTests()
    {
        EnterAsGuest();
        foreach (var name in new[] { EventNameMgr.PLOT_START, EventNameMgr.PLOT_END, GameMgr.GAMELOST.Name })
            ZEventCenter.AddEventListener(name, ev => heard.Add($"{name} {ev.arg}"));
    }

    void Open(int talk, string screen)
    {
        ZORUR.PlotMgr.Open(talk);
        Until(() => Shows(screen));
    }

    [Fact]
    public void A_tap_finishes_the_line_and_the_next_tap_brings_the_answer()
    {
        Open(FirstTalk, "PlotFace_fixed_down");
        var lines = PlotManager.PlotFileList.ToArray();
        Assert.Equal(["小羔", "莫日台", "小羔", "莫日台"], lines.Select(static line => line.name));
        foreach (var line in lines)
        {
            var row = $"Obj_PloatItem0{line.index + 1}_go";
            Assert.Equal(line.name, Text(row + "/Label_name"));
            Assert.NotEqual(line.file, Text(row + "/Label_file"));
            Tap("Button_next_btn");
            Assert.Equal(line.file, Text(row + "/Label_file"));
            Assert.True(Shows(row + "/Sprite_next"));
            Tap("Button_next_btn");
        }
        Until(() => !Shows("PlotFace_fixed_down"));
        Assert.Equal(["PLOT_START 11", "PLOT_END 11"], heard);
        Assert.Empty(PlotManager.PlotFileList);
    }

    [Fact]
    public void Lines_go_on_by_themselves_and_a_lost_battle_ends_them()
    {
        Open(FirstTalk, "PlotFace_fixed_down");
        game.StepFor(5 + 3.5);
        Assert.Equal("莫日台", Text("Obj_PloatItem02_go/Label_name"));
        GameMgr.GAMELOST.Raise();
        Until(() => !Shows("PlotFace_fixed_down"));
        Assert.Contains("PLOT_END 11", heard);
    }

    [Fact]
    public void Who_signs_out_during_a_talk_leaves_no_lines_for_the_next_one()
    {
        Open(FirstTalk, "PlotFace_fixed_down");
        ZAD.PluginsSdkMgr.Logout();
        Until(() => Shows("LoginFace"));
        Assert.Empty(PlotManager.PlotFileList);
    }

    [Fact]
    public void Painted_heads_say_a_line_at_each_tap_and_stay_until_the_last()
    {
        Open(TalkOfHeads, "PlotFace_fixed_down_2d");
        (string Box, string Head)[] speakers = [("left", "head/eerdong"), ("right", "head/moritai"), ("left", "head/eerdong")];
        foreach (var (line, (box, head)) in PlotManager.PlotFileList.ToArray().Zip(speakers))
        {
            ZORUR.UIMgr.GoBack();
            Assert.Equal(line.file, Text($"GuideTip_{box}_go/Label_file"));
            Assert.Equal(head, hand.Find($"GuideTip_{box}_go/Sprite_head")!.Get<Sprite>()!.SpriteName);
            Tap("Button_next_btn");
        }
        Until(() => !Shows("PlotFace_fixed_down_2d"));
        Assert.Equal(["PLOT_START ", "PLOT_END 21"], heard);
    }
}
