namespace Bannerhall.Game;

/// <summary>One side of a dialogue: who speaks, and what, letter by letter.</summary>
public sealed class PlotItem_fixed_down : ItemBase
{
    const int ModelWidth = 700, ModelHeight = 600;
    const float SecondsEach = 0.1f, LongestTyping = 5, ArrowAfter = 0.5f;

    UIFBXDisplaySprite fbxDisplay = null!;
    Label label_file = null!;
    SceneObject obj_next = null!;
    LabelWriteEffect? writeEffect;
    uint delay_next_id;

    public Label label_name { get; private set; } = null!;
    public bool IsDuihuaEnd { get; private set; } = true;
    public float DuihuaTime { get; private set; }

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        fbxDisplay = Child("Fbx_hero").GetOrAdd<UIFBXDisplaySprite>();
        (fbxDisplay.Width, fbxDisplay.Height) = (ModelWidth, ModelHeight);
        label_name = Child("Label_name").Get<Label>()!;
        label_file = Child("Label_file").Get<Label>()!;
        obj_next = Child("Sprite_next");

        SceneObject Child(string name) => viewGO.Transform.Find(name)!.Object;
    }

    public void Init() => fbxDisplay.Bind(UIModelDisplayType.MDT_Heros);
    public void UnBind() => fbxDisplay.UnBind();

    public void SetFile(string text)
    {
        BehaviourUtil.StopRoutine(delay_next_id);
        label_file.Text = "";
        SetnextJiantouState(false);
        writeEffect ??= label_file.Object.GetOrAdd<LabelWriteEffect>();
        DuihuaTime = Math.Min(text.Length * SecondsEach, LongestTyping);
        writeEffect.Play(text, text == "" ? 0 : DuihuaTime / text.Length);
        delay_next_id = BehaviourUtil.JSDelayCall(DuihuaTime + ArrowAfter, SetnextJiantouState, true);
    }

    /// <summary>Shows the whole line now.</summary>
    public void CloseTanzi()
    {
        writeEffect?.Stop();
        BehaviourUtil.StopRoutine(delay_next_id);
        SetnextJiantouState(true);
    }

    public void SetnextJiantouState(object? isEnd) => SetnextJiantouState((bool)isEnd!);

    public void SetnextJiantouState(bool isEnd)
    {
        IsDuihuaEnd = isEnd;
        if (obj_next != null) obj_next.Active = isEnd;
    }

    public override void OnDestroy()
    {
        BehaviourUtil.StopRoutine(delay_next_id);
        base.OnDestroy();
    }
}
