/*
 * Runs a busy screen for many frames and checks that they allocate no managed memory on the thread
 * of the test. The scene is built and the pointer put down first; then Allocated measures rounds
 * of 60 calls to Frame, each of which changes texts, moves a panel, toggles a label, drags the
 * list and steps the stage.
 */
namespace Bannerhall.Engine.Tests.Ui;

public class AllocationTests
{
    [Fact]
    public void Frames_allocate_nothing_while_labels_change_fade_and_scroll()
    {
        using var stage = new UiStage();
        string[] texts = ["战力 12345", "[ffcc00]战力[-] 9", "VIP 3\n第二行"];
        var labels = Enumerable.Range(0, 40).Select(i => stage.Widget<Label>($"{i}", x: i * 20 - 400)).ToArray();
        var moved = UiStage.Panel("moved", stage.Screen.Object, 101);
        (moved.Clips, moved.Transform.LocalPosition) = (true, Vector3.One);
        var list = UiStage.Panel("list", stage.Screen.Object, 102).Object.Add<ScrollView>();
        stage.Button("inside", list.Object, width: 1920, height: 5000);
        stage.Game.Input.PointerDown(new Vector2(500, 500));
        var fade = labels[0].Object.Add<TweenAlpha>();
        (fade.From, fade.To, fade.Style) = (0.2f, 1, TweenStyle.PingPong);
        fade.Restart();

        // What the runtime does once, at whatever moment, is no matter of frames.
        Assert.Equal(0, Enumerable.Range(0, 4).Min(_ => Allocated()));
        // Proves that the drag did something; a list at rest would allocate nothing either.
        Assert.True(list.Panel.ClipOffset.Y > 100, "the list did not scroll");

        long Allocated()
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < 60; i++) Frame(i);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }

        void Frame(int number)
        {
            // The index moves on with the frame, so each label gets another of the three texts
            // every time.
            for (var i = 0; i < labels.Length; i++) labels[i].Text = texts[(i + number) % texts.Length];
            moved.Transform.LocalPosition += new Vector3(0, number % 2 * 2 - 1, 0);
            labels[5].Object.Active = number % 3 == 0;
            stage.Game.Input.PointerMove(new Vector2(500, 500 + number * 3));
            stage.Step();
        }
    }
}
