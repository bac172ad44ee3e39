/*
 * Shows the gains from strengthening all gear, with a second block for a new master level, and
 * sends the value labels flying to one goal for each block. SetFile splits the value lists through
 * ValueSlots, sizes the board, aims the tweens and then plays. The fade set up in Init starts
 * after 1.6 s and calls Death at 1.9 s, which raises Ended.
 */
namespace Bannerhall.Game;

/// <summary>The result of strengthening all of a hero's gear: the values fly to where they count.</summary>
[Template("UI/Float/Float_equip_fast_streng")]
public sealed partial class Float_equip_fast_streng : FloatTextUnit
{
    public static readonly GameEvent Ended = new(EventNameMgr.EV_TEAMFACE_YIJIANQIANGHUA);

    const float FlyingSeconds = 0.3f;

    static readonly Vector3 AttBeforPos = new(-120, 138, 0), MasterBeforPos = new(-120, -408, 0), attPos = new(800, 250, 0);
    /// <summary>
    /// attPos must stay declared above masterGoal, since static fields are initialised in textual
    /// order; the goal comes to (800, -160, 0).
    /// </summary>
    static readonly Vector3 rightColumn = new(290, 0, 0), masterGoal = attPos - new Vector3(0, 410, 0);

    [At("Sprite_streng_master")]                   Transform masterBlock;
    [At("Sprite_streng_master/Label_tile")]        Label masterTitle;
    [At("Sprite_streng_master/Label_value_left")]  Label masterLeft;
    [At("Sprite_streng_master/Label_value_right")] Label masterRight;
    [At("Sprite_streng/TextureBG")]                Widget back;
    [At("Sprite_streng/Label_value_left")]         Label left;
    [At("Sprite_streng/Label_value_right")]        Label right;
    [At("Sprite_streng/Label_addCrit")]            Label critical;
    [At("Sprite_streng/Label_costCopper")]         Label cost;
    [At("Obj_effect")]                             Transform lights;

    public override int FloatID => (int)FLOAT_TEXT_ID.Float_equip_fast_streng;
    public override void Init() => MoveAlpha(1, 0, 0.3f, 1.6f, Death);

    public override void SetFile(object?[] args)
    {
        foreach (var light in lights.Children) light.Object.Active = false;
        critical.Text = args[3]?.ToString() ?? "";
        cost.Text = args[4]?.ToString() ?? "";
        // Both args[0] and args[1] must hold text; if either is null or empty, the block is hidden
        // and lights 4 to 7 stay off.
        var isMaster = args[0]?.ToString() is { Length: > 0 } && args[1]?.ToString() is { Length: > 0 };
        masterBlock.Object.Active = isMaster;
        if (isMaster)
        {
            back.Height = 444;
            masterBlock.LocalPosition = new Vector3(-128, 300, 0);
            masterTitle.Text = Text(Texts.StrengthenMaster, args[0]);
            ShowLights(ValueSlots.Fill(args[1], masterLeft, masterRight), from: 4);
        }
        // Has to follow the master block: a fifth value replaces its height 444 with 494 and its Y
        // 300 with 250.
        FillStrengthening(args[2]);
        // Set last, so that without a master block the height is 280 whatever FillStrengthening
        // chose.
        if (!isMaster) back.Height = 280;

        Fly(left, AttBeforPos, attPos);
        Fly(right, AttBeforPos + rightColumn, attPos);
        Fly(masterLeft, MasterBeforPos, masterGoal);
        Fly(masterRight, MasterBeforPos + rightColumn, masterGoal);
        Play();
    }

    public override void Death()
    {
        base.Death();
        Ended.Raise();
    }

    /// <summary>
    /// Values alternate between the columns: "a,b,c,d,e,f" puts a, c, e on the left and b, d, f on
    /// the right, the last two as a third line.
    /// </summary>
    void FillStrengthening(object? list)
    {
        var slots = ValueSlots.Fill(list, left, right);
        ShowLights(slots, from: 0);
        if (slots.Length > 4)
        {
            left.Text += "\n" + slots[4];
            back.Height = 494;
            masterBlock.LocalPosition = new Vector3(-128, 250, 0);
        }
        if (slots.Length > 5) right.Text += "\n" + slots[5];
    }

    void ShowLights(string[] slots, int from)
    {
        // ValueSlots.Fill pads to four slots, so the index holds even for an empty list; an empty
        // slot keeps its light off.
        for (var i = 0; i < 4; i++) lights.Child(from + i).Object.Active = slots[i] != "";
    }

    static void Fly(Label label, Vector3 from, Vector3 to)
    {
        if (label.Get<TweenPosition>() is { } way) (way.From, way.To) = (from, to);
        foreach (var tween in label.Object.GetAll<Tween>())
        {
            tween.Duration = FlyingSeconds;
            tween.Restart();
        }
    }
}
