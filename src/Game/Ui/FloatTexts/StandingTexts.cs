/*
 * Holds the texts and signs that stay in place for a moment, from battle tips to the black screen.
 * Init sets up timed moves whose last one calls Death, and SetFile fills in the content and calls
 * Play. Where nothing needs to change at the end, a move from 1 to 1 serves only as a timer.
 */
namespace Bannerhall.Game;

/// <summary>A text or sign that springs up, stands for a while and is gone.</summary>
public abstract class TipText : FloatTextUnit
{
    protected void Tip(float seconds)
    {
        MoveScale(0.5f, 1, 0.15f);
        // The seconds are the delay before the fade, which takes 0.1 s more: Tip(2) calls Death at
        // 2.1 s.
        MoveAlpha(1, 0.3f, 0.1f, seconds, Death);
    }
}

[Template("UI/Float/Float_fight_tip")]
public sealed partial class Float_fight_tip : TipText
{
    [At("Label")] Label label;

    public override int FloatID => (int)FLOAT_TEXT_ID.Float_fight_tip;
    public override void Init() => Tip(2);

    public override void SetFile(object?[] args)
    {
        label.Text = args[0]?.ToString() ?? "";
        Play();
    }
}

/// <summary>The rules of a battle, as painted words.</summary>
[Template("UI/Float/Float_fight_fuwen")]
public sealed partial class Float_fight_fuwen : TipText
{
    [At("Text")]   Sprite first;
    [At("Text02")] Sprite second;

    public override int FloatID => (int)FLOAT_TEXT_ID.Float_fight_fuwen;

    public override void Init()
    {
        // The second picture starts hidden, and SetFile shows it only when exactly two arguments
        // come.
        second.Object.Active = false;
        Tip(3);
    }

    public override void SetFile(object?[] args)
    {
        first.SpriteName = Name(args[0]);
        first.SizeToPicture();
        if (args.Length == 2)
        {
            second.SpriteName = Name(args[1]);
            second.Object.Active = true;
        }
        ResetToBeginning();      // the last call may still be standing there
        Play();

        // A carriage return left in the name would keep it from matching a picture; null becomes
        // an empty name.
        static string Name(object? arg) => (arg?.ToString() ?? "").Replace("\r", "");
    }
}

/// <summary>The grade of a combined skill.</summary>
[Template("UI/Float/Float_teamSkill_lei")]
public sealed partial class Float_teamSkill_lei : FloatTextUnit
{
    [At("Sprite_teamSkill_grade")] Label grade;

    public override int FloatID => (int)FLOAT_TEXT_ID.Float_teamSkill_lei;

    public override void Init()
    {
        // Three moves follow one another, each delay being the sum of the durations before it:
        // 0.03 s, 0.05 s and 0.06 s mark their ends. The grade then stands at 1.5 times its size
        // until Death at 0.5 s.
        MoveScale(0.5f, 1.1f, 0.03f, go: grade.Object);
        MoveScale(1.1f, 1.2f, 0.02f, 0.03f, go: grade.Object);
        MoveScale(1.2f, 1.5f, 0.01f, 0.05f, go: grade.Object);
        MoveAlpha(1, 1, 0.3f, 0.2f, Death, grade.Object);
    }

    public override void SetFile(object?[] args)
    {
        // Grades 2 to 4 have their own text and colours; any other number, 1 and 0 included, takes
        // the last row. The argument must be a boxed int.
        var (textId, top, bottom) = (int)args[0]! switch
        {
            2 => (70245, Color.FromBytes(246, 255, 193), Color.FromBytes(0, 255, 70)),
            3 => (70246, Color.FromBytes(246, 255, 193), Color.FromBytes(255, 197, 0)),
            4 => (70247, Color.FromBytes(255, 231, 0), Color.FromBytes(255, 0, 0)),
            _ => (70244, Color.White, Color.FromBytes(0, 151, 255)),
        };
        (grade.UsesGradient, grade.GradientTop, grade.GradientBottom) = (true, top, bottom);
        grade.Text = Text(textId);
        Play();
    }
}

/// <summary>The signs of the star altar; their templates bring the effects.</summary>
public abstract class StarSign : FloatTextUnit
{
    /// <summary>
    /// The scale stays at 1; the move only gives the effects 0.8 s before Death.
    /// </summary>
    public override void Init() => MoveScale(1, 1, 0.8f, onFinished: Death);

    public override void SetFile(object?[] args)
    {
        Play();
        var sign = mTransform!.Object;      // hidden and shown again, its effects start anew
        sign.Active = false;
        sign.Active = true;
    }
}

public sealed class Float_heroStar_up : StarSign
{
    public override int FloatID => (int)FLOAT_TEXT_ID.Float_heroStar_up;
}

public sealed class Float_heroStar_step : StarSign
{
    public override int FloatID => (int)FLOAT_TEXT_ID.Float_heroStar_step;
}

public sealed class Float_heroStar_active : StarSign
{
    public override int FloatID => (int)FLOAT_TEXT_ID.Float_heroStar_active;
}

/// <summary>A black screen that lifts.</summary>
public sealed class Float_black_over : FloatTextUnit
{
    public override int FloatID => (int)FLOAT_TEXT_ID.Float_black_over;
    /// <summary>
    /// Stays fully black for 0.2 s, then clears within 0.25 s, so Death comes at 0.45 s.
    /// </summary>
    public override void Init() => MoveAlpha(1, 0, 0.25f, 0.2f, Death);
    public override void SetFile(object?[] args) => Play();
}
