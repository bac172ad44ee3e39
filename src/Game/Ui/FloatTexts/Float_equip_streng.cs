/*
 * Plays the result of a single strengthening and carries a new master level over to the board that
 * shows it. Init remembers where the kind label rests and shrinks the labels to nothing; SetFile
 * fills them, fits the plate and adds moves timed for a critical or a plain result. The last move
 * calls Death, which shrinks everything again for the next call and then shows the stored
 * MasterLevel, if there is one.
 */
namespace Bannerhall.Game;

/// <summary>What the master panel shows after a strengthening or refining has raised a hero's gear to a new master level.</summary>
/// <param name="Captions">Text id of the captions of both levels.</param>
/// <param name="Steps">How many levels it were at once; one, when nothing is said.</param>
readonly record struct MasterLevel(int Level, object? New, object? Before, object? Added, object? Title, int Captions, object? Steps)
{
    /// <summary>
    /// The order of this list is a contract with Float_equip_streng_master.SetFile, which reads it
    /// by index; there a null Steps counts as 1.
    /// </summary>
    public void Show() => ZAD.FloatTextMgr.FloatText(FLOAT_TEXT_ID.Float_equip_streng_master, 0, [Level, New, Before, Added, Title, Captions, Steps]);
}

/// <summary>The result of a strengthening: the levels gained spring up, after a critical with a flash.</summary>
[Template("UI/Float/Float_equip_streng")]
public sealed partial class Float_equip_streng : FloatTextUnit
{
    const float MOVE_WIDTH_LENGTH = 400;
    const int Margin = 22;

    [At("tanzi")]                              Transform block;
    [At("tanzi/plate_sp")]                     Widget plate;
    [At("tanzi/Label")]                        Label critical;
    [At("tanzi/Label (1)")]                    Label kind;
    [At("tanzi/Label (1)/Label (3)")]          Label number;
    [At("tanzi/Label (4)")]                    Label values;
    [At("tanzi/Label_Awaken_txt")]             Label awakening;
    [At("tanzi/Label/ui_qianghuabaoji/ui_qianghuabaoji")] SceneObject flash;
    [At("Sprite_jinglian_dashi_ditu")]         Transform masterPanel;

    Vector3 kindPosition;
    MasterLevel? master;

    public override int FloatID => (int)FLOAT_TEXT_ID.Float_equip_streng;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        masterPanel.Object.Active = false;
    }

    public override void Init()
    {
        // SetFile shifts this label, so its resting place is taken once, before the first shift.
        kindPosition = kind.Transform.LocalPosition;
        Shrink();
    }

    public override void SetFile(object?[] args)
    {
        var isCritical = (int)args[1]! >= 1;
        master = (int)args[0]! == 1 ? new MasterLevel((int)args[7]!, args[8], args[9], args[10], args[5], (int)args[11]!, args.ElementAtOrDefault(12)) : null;
        number.Text = args[2]?.ToString() ?? "";
        // A line break at the end would add an empty line to the height that SizePlate works with.
        values.Text = args[3]?.ToString()?.TrimEnd('\n') ?? "";
        awakening.Text = args[4]?.ToString() ?? "";
        SizePlate();

        block.LocalPosition = isCritical ? new Vector3(-70, 0, 0) : Vector3.Zero;
        // The number waits for the labels before it. With a critical it grows from 0.3 s to 0.4 s,
        // settles at 0.6 s and Death follows at 1.1 s; without one each step comes 0.1 s earlier.
        var start = isCritical ? 0.3f : 0.2f;
        if (isCritical)
        {
            MoveScale(1, 1, 0.1f, 0.1f, Flash, critical.Object, Curve.EaseOut);
            // Takes no time: at 0.2 s the label jumps from zero to full size, just as its slide
            // begins.
            MoveScale(1, 1, 0, 0.2f, go: kind.Object);
            MovePosition(kindPosition + new Vector3(MOVE_WIDTH_LENGTH, 0, 0), kindPosition, 0.1f, 0.2f, go: kind.Object);
        }
        else
        {
            kind.Transform.LocalPosition = kindPosition - new Vector3(MOVE_WIDTH_LENGTH / 2, 0, 0);
            MoveScale(1, 1, 0.1f, 0.1f, go: kind.Object, method: Curve.EaseOut);
        }
        MoveScale(0, 4, 0.1f, start, go: number.Object, method: Curve.EaseOut);
        MoveScale(4, 1, 0.2f, start + 0.1f, go: number.Object, method: Curve.EaseOut);
        // Going from 1 to 1 changes nothing to see; the move serves as the timer for Death.
        MoveScale(1, 1, 0.5f, start + 0.3f, Death);
        Play();
    }

    /// <summary>
    /// Closes without base.Death. Clear is needed because SetFile adds its moves anew each time,
    /// and Shrink because SetFile expects the labels at zero size.
    /// </summary>
    public override void Death()
    {
        Shrink();
        block.LocalPosition = Vector3.Zero;
        Clear();
        mTransform!.LocalPosition = OUT_POSITION;
        master?.Show();
        IsLife = false;
    }

    /// <summary>As many lines as there are gains, below them what has awakened.</summary>
    void SizePlate()
    {
        // Each Y is taken as a top edge, with heights running down from it. With the plate at 40,
        // values at 20 and 90 high, bottom is -70; an awakening text 30 high makes it -100, so the
        // plate becomes 140 + 22 = 162 high.
        var (top, bottom) = (awakening.Transform.LocalPosition, values.Transform.LocalPosition.Y - values.Height);
        awakening.Transform.LocalPosition = top with { Y = bottom };
        if (awakening.Text != "") bottom -= awakening.Height;
        plate.Height = (int)(plate.Transform.LocalPosition.Y - bottom) + Margin;
    }

    void Shrink() => masterPanel.LocalScale = critical.Transform.LocalScale = kind.Transform.LocalScale = number.Transform.LocalScale = Vector3.Zero;

    void Flash()
    {
        foreach (var particles in flash.GetAllBelow<ParticleSystem>())
        {
            particles.Clear();
            particles.Play(false);
        }
    }
}
