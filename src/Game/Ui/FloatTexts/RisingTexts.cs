/*
 * Gives the rising texts their shared movements and leaves each class its id, its timing and the
 * way it fills its labels. Init sets up the moves, SetFile puts in the text and calls Play, and
 * the move that finishes last calls Death. RisingLine adds one label, filled from the first
 * argument; texts without arguments use the SetFile of RisingText as it is.
 */
namespace Bannerhall.Game;

/// <summary>Floating texts that rise and fade.</summary>
public abstract class RisingText : FloatTextUnit
{
    protected const float Rise = 400;

    public override void SetFile(object?[] args) => Play();

    /// <summary>Springs up, stands for a moment, then rises.</summary>
    protected void PopAndRise()
    {
        MoveScale(0.5f, 1.1f, 0.1f);
        MoveScale(1.1f, 1, 0.1f, 0.1f);
        MoveAlpha(1, 0.3f, 0.3f, 0.7f);
        // Runs from 0.1 s to 1.1 s, while the fade ends at 1.0 s, so Death hangs on this move.
        MovePosition(mTransform!.LocalPosition, Rise, 1, 0.1f, Death);
    }

    /// <summary>
    /// Fade and rise share delay and duration and end together; by default the text stands for 0.5
    /// s and is gone at 1.5 s.
    /// </summary>
    protected void FadeAndRise(float height = Rise, float duration = 1, float delay = 0.5f)
    {
        MoveAlpha(1, 0.3f, duration, delay);
        MovePosition(mTransform!.LocalPosition, height, duration, delay, Death);
    }
}

/// <summary>One line that the caller gives.</summary>
public abstract partial class RisingLine : RisingText
{
    [At("Label")] protected Label label;

    public override void SetFile(object?[] args)
    {
        // Null gives an empty line, but args must hold at least one item.
        label.Text = args[0]?.ToString() ?? "";
        Play();
    }
}

/// <summary>A gain of an attribute.</summary>
[Template("UI/Float/Float_hero_attribute")]
public sealed class Float_hero_attribute : RisingLine
{
    public override int FloatID => (int)FLOAT_TEXT_ID.Float_hero_attribute;

    public override void Init()
    {
        MoveScale(0.5f, 1.1f, 0.1f);
        MoveScale(1.1f, 1, 0.1f, 0.1f);
        // Here the fade ends last, at 1.15 s against 1 s for the rise, so it carries Death.
        MoveAlpha(1, 0.3f, 0.45f, 0.7f, Death);
        MovePosition(mTransform!.LocalPosition, Rise, 1);
    }
}

[Template("UI/Float/Float_hero_wuhun_shengji")]
public sealed class Float_hero_wuhun_shengji : RisingLine
{
    public override int FloatID => (int)FLOAT_TEXT_ID.Float_hero_wuhun_shengji;
    /// <summary>
    /// Stands for 1.5 s, then rises 200 in half a second, half the usual height.
    /// </summary>
    public override void Init() => FadeAndRise(200, 0.5f, 1.5f);
}

[Template("UI/Float/Float_skill_addAttribute")]
public sealed class Float_skill_addAtt : RisingLine
{
    /// <summary>
    /// The id and the template say addAttribute where the class says addAtt, so a search for one
    /// misses the other.
    /// </summary>
    public override int FloatID => (int)FLOAT_TEXT_ID.Float_skill_addAttribute;
    public override void Init() => PopAndRise();
}

[Template("UI/Float/Float_exchange")]
public sealed class Float_exchange : RisingLine
{
    public override int FloatID => (int)FLOAT_TEXT_ID.Float_exchange;
    public override void Init() => PopAndRise();
}

[Template("UI/Float/Float_campfight_buybuff")]
public sealed class Float_campfight_buybuff : RisingLine
{
    public override int FloatID => (int)FLOAT_TEXT_ID.Float_campfight_buybuff;
    public override void Init() => PopAndRise();
}

/// <summary>What came out of a pet's work: an item id and a count.</summary>
[Template("UI/Float/Float_rewards")]
public sealed class Float_rewards : RisingLine
{
    public override int FloatID => (int)FLOAT_TEXT_ID.Float_rewards;
    public override void Init() => FadeAndRise(duration: 0.5f);

    public override void SetFile(object?[] args)
    {
        // Unboxing needs exact uints: a boxed int throws, even though the id is turned into an int
        // for the lookup.
        var (id, num) = ((uint)args[0]!, (uint)args[1]!);
        if (CfgMgr.Instance.GetItemCfg((int)id) is { } row) label.Text = $"{JSUtil.GetColorTxt(row.name, row.level)} +{num}";
        Play();
    }
}

public sealed class Float_hero_shengji : RisingText
{
    public override int FloatID => (int)FLOAT_TEXT_ID.Float_hero_shengji;
    public override void Init() => FadeAndRise();
}

public sealed class Float_pet_upLv : RisingText
{
    public override int FloatID => (int)FLOAT_TEXT_ID.Float_pet_upLv;
    public override void Init() => FadeAndRise();
}

/// <summary>What a pet gained from training, one text a line.</summary>
public sealed class Float_pet_upTrain : RisingText
{
    List<Label> labels = [];

    public override int FloatID => (int)FLOAT_TEXT_ID.Float_pet_upTrain;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        // The order in which the labels are found decides which argument goes where.
        labels = viewGO.GetAllBelow<Label>();
    }

    public override void Init() => FadeAndRise(80);

    public override void SetFile(object?[] args)
    {
        // There may be no more arguments than labels in the template, or the index throws.
        for (var i = 0; i < args.Length; i++) labels[i].Text = args[i]?.ToString() ?? "";
        Play();
    }
}
