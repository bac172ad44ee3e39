namespace Bannerhall.Engine.Tests.Ui;

public class InputFieldTests
{
    static TextInput Field(UiStage stage, int width = 300)
    {
        var field = stage.Widget<Plain>("NameInput_ip", width: width, height: 60);
        field.FitCollider();
        var label = stage.Widget<Label>("NameInput_txt", field.Object, x: -width / 2f, width: width, height: 60);
        label.Pivot = Pivot.Left;
        return field.Object.Add<TextInput>();
    }

    static void Type(UiStage stage, string text)
    {
        stage.Game.Input.Type(text);
        stage.Step();
    }

    static void Push(UiStage stage, params Key[] keys)
    {
        foreach (var key in keys) stage.Game.Input.KeyDown(key);
        stage.Step();
        foreach (var key in keys) stage.Game.Input.KeyUp(key);
        stage.Step();
    }

    [Fact]
    public void What_is_written_takes_the_place_of_a_proposal_until_another_tap_sets_the_caret()
    {
        using var stage = new UiStage();
        var field = Field(stage);
        (field.HoldsProposal, field.Value) = (true, "霍晚晴");
        stage.Tap(0, 0);
        Type(stage, "云雀");
        Assert.Equal("云雀", field.Value);
        stage.Tap(100, 0);
        Type(stage, "儿");
        Assert.Equal("云雀儿", field.Value);
        stage.Tap(0, 200);      // out of it, and back to what is his own now
        stage.Tap(100, 0);
        Type(stage, "们");
        Assert.Equal("云雀儿们", field.Value);
    }

    [Fact]
    public void Chinese_is_typed()
    {
        using var stage = new UiStage();
        var field = Field(stage);
        field.Prompt = "请输入名字";
        Assert.Equal("请输入名字", field.Label!.Text);
        Type(stage, "x");      // nobody listens yet
        stage.Tap(0, 0);
        Type(stage, "你好");
        Assert.Equal(("你好", "你好"), (field.Label.Text, field.Value));

        var end = stage.Game.Input.WritingAt!.Value;
        Push(stage, Key.Left);
        Assert.True(stage.Game.Input.WritingAt!.Value.X < end.X);
        Type(stage, "们");
        Assert.Equal("你们好", field.Value);
        Push(stage, Key.Backspace);

        stage.Tap(0, 400);
        Assert.Null(stage.Game.Input.WritingAt);
        Type(stage, "x");
        Assert.Equal("你好", field.Value);
        field.Value = "";
        Assert.Equal("请输入名字", field.Label.Text);
    }

    [Fact]
    public void Tab_leads_to_the_next_field_that_can_be_seen()
    {
        using var stage = new UiStage();
        var fields = new[] { 200f, 100f, 0f, -100f }.Select(y =>
        {
            var field = Field(stage);
            field.Transform.LocalPosition = new(0, y, 0);
            return field;
        }).ToList();
        fields[2].Object.Active = false;
        fields[1].Value = "old";
        Push(stage, Key.Tab);
        Assert.True(fields[0].HasFocus);
        stage.Game.Input.Type("li");      // in the same frame, as on a slow machine
        Push(stage, Key.Tab);
        Type(stage, "new");
        Assert.Equal(("li", "new"), (fields[0].Value, fields[1].Value));
        Push(stage, Key.Tab);
        Assert.True(fields[3].HasFocus);
        Push(stage, Key.Tab);
        Assert.True(fields[0].HasFocus);
        Push(stage, Key.Shift, Key.Tab);
        Assert.True(fields[3].HasFocus);
    }

    [Fact]
    public void A_prompt_that_code_writes_into_the_label_is_one()
    {
        using var stage = new UiStage();
        var field = Field(stage);
        field.Get<TextInput>()!.Object.GetBelow<Label>()!.Text = "说点什么";
        stage.Tap(0, 0);
        Assert.Equal(("", ""), (field.Value, field.Label!.Text));
        stage.Tap(0, 400);
        Assert.Equal("说点什么", field.Label.Text);
    }

    [Fact]
    public void Keys_edit_where_the_caret_is()
    {
        using var stage = new UiStage();
        var field = Field(stage);
        List<string> changes = [];
        field.Changed.Add(f => changes.Add(f.Value));
        field.Submitted.Add(f => changes.Add($"sent {f.Value}"));
        stage.Tap(0, 0);
        Type(stage, "ab😀c");
        Push(stage, Key.Left);
        Push(stage, Key.Backspace);
        Push(stage, Key.Home);
        Push(stage, Key.Delete);
        Push(stage, Key.Shift, Key.End);
        Push(stage, Key.Control, Key.C);
        Push(stage, Key.Right);
        Push(stage, Key.Control, Key.V);
        Push(stage, Key.Enter);
        Assert.Equal(["ab😀c", "abc", "bc", "bcbc", "sent bcbc"], changes);
    }

    [Fact]
    public void Enter_that_leads_to_the_next_input_is_none_there()
    {
        using var stage = new UiStage();
        var (name, password) = (Field(stage), Field(stage));
        var sent = 0;
        name.Submitted.Add(_ => UiCamera.Current!.Focus(password));
        password.Submitted.Add(_ => sent++);
        UiCamera.Current!.Focus(name);
        stage.Step();
        stage.Game.Input.Type("li");      // in the same frame, as on a slow machine
        Push(stage, Key.Enter);
        Assert.Equal(("li", "", true, 0), (name.Value, password.Value, password.HasFocus, sent));
        Type(stage, "x");
        Push(stage, Key.Enter);
        Assert.Equal(("x", 1), (password.Value, sent));
    }

    [Fact]
    public void Enter_hit_twice_sends_once_unless_something_was_written_between()
    {
        using var stage = new UiStage();
        var field = Field(stage);
        List<string> sent = [];
        field.Submitted.Add(f =>
        {
            sent.Add(f.Value);
            f.Value = "";
        });
        stage.Tap(0, 0);
        Type(stage, "a");
        Push(stage, Key.Enter);
        Push(stage, Key.Enter);
        Type(stage, "b");
        Push(stage, Key.Enter);
        stage.Game.StepFor(0.5);
        Push(stage, Key.Enter);
        Assert.Equal(["a", "b", ""], sent);
    }

    [Fact]
    public void Text_keeps_its_length_and_the_caret_in_view()
    {
        using var stage = new UiStage();
        var field = Field(stage);
        field.MaxLength = 20;
        stage.Tap(0, 0);
        Type(stage, "一二三四五六七八九十甲乙丙丁戊己庚辛壬癸子丑寅卯");
        Assert.Equal(20, field.Value.Length);
        Assert.Equal("癸", Shown()[^1..]);
        var room = Shown().Length;
        Push(stage, Key.Backspace);
        Assert.Equal((room, "壬"), (Shown().Length, Shown()[^1..]));      // what stands before comes back into view
        Push(stage, Key.Home);
        Assert.Equal("一", Shown()[..1]);
        field.MaxLength = 3;
        field.Value = "ab😀";
        Assert.Equal("ab", field.Value);

        string Shown() => string.Concat(field.Label!.Run.Glyphs.ToArray().Select(static g => (char)g.Character));
    }

    [Fact]
    public void A_tap_puts_the_caret_between_characters()
    {
        using var stage = new UiStage();
        var field = Field(stage);
        field.Value = "一二三四";      // each 30 wide, from -150
        stage.Tap(-150 + 61, 0);
        Type(stage, "x");
        Assert.Equal("一二x三四", field.Value);
    }

    [Fact]
    public void Signs_are_typed_as_they_stand()
    {
        using var stage = new UiStage();
        var field = Field(stage);
        stage.Tap(0, 0);
        Type(stage, "[ff0000]\n\t!");
        Assert.Equal("[ff0000]!", field.Value);
        Assert.Equal(9, field.Label!.Run.Count);
    }

    [Fact]
    public void A_list_of_choices_opens_and_takes_one()
    {
        using var stage = new UiStage();
        var list = stage.Button("menu", width: 200, height: 60).Object.Add<PopupList>();
        List<string> chosen = [];
        list.Changed.Set(chosen.Add);
        list.AddItem("培养");
        list.AddItem("卸下");
        stage.Tap(0, 0);
        Assert.True(list.IsOpen);
        stage.Tap(0, -30 - 90);
        Assert.Equal(["卸下"], chosen);
        Assert.False(list.IsOpen);
        stage.Tap(0, 0);
        stage.Tap(700, 400);
        Assert.False(list.IsOpen);
        Assert.Equal(("卸下", 1), (list.Value, chosen.Count));
    }

    [Fact]
    public void A_slider_follows_the_finger()
    {
        using var stage = new UiStage();
        var track = stage.Widget<Plain>("Bar", width: 400, height: 40);
        track.FitCollider();
        var slider = track.Object.Add<Slider>();
        slider.Bar = stage.Widget<Plain>("fill", track.Object, width: 400, height: 40);
        var changes = 0;
        slider.Changed.Add(_ => changes++);
        stage.Drag(new Vector2(-100, 0), new Vector2(100, 0));
        Assert.Equal(0.75f, slider.Value, 0.01f);
        Assert.Equal(300, slider.Bar.Width);
        Assert.True(changes >= 4);
        slider.Steps = 3;
        slider.Value = 0.6f;
        Assert.Equal(0.5f, slider.Value);
    }
}
