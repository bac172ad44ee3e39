/*
 * Shows the copper gained from one exchange or from several at once, each with its own layout in
 * the same template. SetFile picks the layout by the number of exchanges, fills both and plays; a
 * tap on the background, bound in Init, calls Death.
 */
using System.Globalization;

namespace Bannerhall.Game;

/// <summary>What an exchange for copper gave. Stays until it is tapped.</summary>
[Template("UI/Float/Float_exchange_copper")]
public sealed partial class Float_exchange_copper : FloatTextUnit
{
    const int GainSound = 236, CriticalsText = 3275;

    [At("Sprite_BG")]                               Sprite back;
    [At("Obj_one")]                                 SceneObject one;
    [At("Obj_one/Sprite_normal_tile")]              SceneObject normalTitle;
    [At("Obj_one/Sprite_crit_tile")]                SceneObject criticalTitle;
    [At("Obj_one/Sprite_crit_tile/Sprite_Crit_count")] Sprite criticalFactor;
    [At("Obj_one/Sprite_copper/Label_copper")]      Label copperOfOne;
    [At("Obj_ten")]                                 SceneObject ten;
    [At("Obj_ten/Sprite_copper/Label_copper")]      Label copperOfTen;
    [At("Obj_ten/Label_critCount")]                 Label criticals;

    public override int FloatID => (int)FLOAT_TEXT_ID.Float_exchange_copper;
    public override void Init() => back.OnTap(Death);

    /// <summary>Exchanges made, criticals among them, copper gained, and the factor of a critical.</summary>
    public override void SetFile(object?[] args)
    {
        // All four items must be boxed ints; null or another number type throws here, before any
        // sound or change.
        var (made, lucky, copper, factor) = ((int)args[0]!, (int)args[1]!, (int)args[2]!, (int)args[3]!);
        ZAD.SoundMgr.PlaySound(GainSound);
        one.Active = made < 2;
        ten.Active = made > 1;
        normalTitle.Active = factor < 2;
        criticalTitle.Active = factor > 1;
        // The factor itself is the name of the picture, so a factor of 5 needs a sprite named "5";
        // the invariant culture keeps that name the same everywhere.
        criticalFactor.SpriteName = factor.ToString(CultureInfo.InvariantCulture);
        copperOfOne.Text = copperOfTen.Text = $"+\t{copper}";
        criticals.Text = Text(CriticalsText, made, lucky);
    }
}
