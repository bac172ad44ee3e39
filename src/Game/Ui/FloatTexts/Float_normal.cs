namespace Bannerhall.Game;

/// <summary>Every plain message: stays for a moment, then fades.</summary>
[Template("UI/Float/Float_normal")]
public sealed partial class Float_normal : FloatTextUnit
{
    const int FONT_SIZE = 35, BG_MIN_LENTH = 290, BG_MAX_LENTH = 1000;

    [At("Sprite")]       Sprite SpriteDitu;
    [At("Sprite/Label")] Label LabelFile;

    public override int FloatID => (int)FLOAT_TEXT_ID.Float_normal;

    public override void Init()
    {
        MoveScale(1, 1, 1.2f);
        MoveAlpha(1, 0, 0.8f, 0.8f, Death);
    }

    public override void SetFile(object?[] args)
    {
        LabelFile.Text = args[0]?.ToString() ?? "";
        SpriteDitu.Width = Math.Clamp(LabelFile.Text.Length * FONT_SIZE + 80, BG_MIN_LENTH, BG_MAX_LENTH);
        ResetToBeginning();      // it may still have been fading with the last one
        Play();
    }
}
