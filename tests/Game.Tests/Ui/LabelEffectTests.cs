namespace Bannerhall.Game.Tests;

public sealed class LabelEffectTests : GameTest
{
    readonly Label label;

    public LabelEffectTests() => label = new SceneObject("label", UiRoot.Build().Camera.Object).Add<Label>();

    [Fact]
    public void A_text_is_written_character_by_character_and_colours_come_at_once()
    {
        var done = 0;
        var writer = label.Object.Add<LabelWriteEffect>();
        writer.AddFunctionList(() => done++);
        writer.Play("[ffcc00]甲乙[-]", 0.1f);
        game.StepFor(0.15);
        Assert.Equal("[ffcc00]甲", label.Text);
        game.StepFor(0.5);
        Assert.Equal(("[ffcc00]甲乙[-]", 1, false), (label.Text, done, writer.isPlaying));
        writer.Play("丙丁", 10);
        writer.Stop();
        Assert.Equal(("丙丁", 2), (label.Text, done));
    }

    [Theory]
    [InlineData(0, 100, "00100")]
    [InlineData(100, -7, "00007")]
    public void A_number_counts_to_its_end_exactly(int from, int to, string last)
    {
        var roll = label.Object.Add<RollNumber>();
        roll.showLengh = 5;
        var done = 0;
        roll.MoveTo(1, 0.5f, from, to, () => done++);
        game.StepFor(0.4);
        Assert.Equal("", label.Text);
        game.StepFor(0.6);
        Assert.InRange(int.Parse(label.Text), 40, 60);
        for (var frame = 0; frame < 30; frame++)
        {
            game.StepFor(1 / 30.0);
            Assert.InRange(int.Parse(label.Text.TrimStart('0').PadLeft(1, '0')), Math.Min(from, to), Math.Max(from, to));
        }
        Assert.Equal((to < 0 ? last.Replace("00007", "0000-7") : last, 1), (label.Text, done));
    }

    [Fact]
    public void A_held_button_repeats_faster_and_faster()
    {
        var times = new List<double>();
        var button = label.Object.Add<ButtonClickState>();
        button.onClick = (_, isOn) => times.Add(isOn ? game.Clock.Time : -1);
        button.OnPress(true);
        game.StepFor(6);
        Assert.InRange(times[0], 0.49, 0.54);
        Assert.InRange(times[^1] - times[^2], 0.09, 0.15);
        button.OnPress(false);
        var count = times.Count;
        game.StepFor(1);
        Assert.Equal(count, times.Count);
    }
}
