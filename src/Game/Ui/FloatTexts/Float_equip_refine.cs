/*
 * Shows what a refining gave and, when it also brought a new master level, moves the panel and
 * uncovers a second one. Unlike texts that set up their moves in Init, SetFile builds them on each
 * call, because they depend on whether there is a master level. A delayed call ends the text
 * through Death, which hands the stored master level on to its own board.
 */
namespace Bannerhall.Game;

/// <summary>The result of a refining; a new master level drops out below it.</summary>
[Template("UI/Float/Float_equip_refine")]
public sealed partial class Float_equip_refine : FloatTextUnit
{
    const float MOVE_LENGTH = 405;
    const int RefinedTo = 40625;

    [At("Sprite_jinglian_ditu")]                   SceneObject refinePanel;
    [At("Sprite_jinglian_ditu/Label_tile")]        Label title;
    [At("Sprite_jinglian_ditu/Label_value")]       Label value;
    [At("Sprite_jinglian_dashi_ditu")]             SceneObject masterPanel;
    [At("Sprite_jinglian_dashi_ditu/Label_tile")]  Label masterTitle;
    [At("Sprite_jinglian_dashi_ditu/Label_value")] Label masterValue;

    MasterLevel? master;
    uint end;

    public override int FloatID => (int)FLOAT_TEXT_ID.Float_equip_refine;

    public override void SetFile(object?[] args)
    {
        ResetToBeginning();
        Clear();
        // The delayed Death of an earlier call would otherwise cut this one short.
        BehaviourUtil.StopRoutine(end);
        MoveScale(1, 1.1f, 0.1f);
        MoveScale(1.1f, 1, 0.1f, 0.1f);

        // The flag must be a boxed int; null or another number type throws at the cast. Items 5 to
        // 9 are read only when it is not 0.
        var isMaster = (int)args[0]! != 0;
        master = isMaster ? new MasterLevel((int)args[5]!, args[6], args[7], args[8], args[3], (int)args[9]!, args.ElementAtOrDefault(10)) : null;
        masterPanel.Active = false;
        refinePanel.Active = true;
        refinePanel.Transform.LocalPosition = Vector3.Zero;
        mTransform!.LocalPosition = new Vector3(0, isMaster ? 200 : 0, 0);
        title.Text = Text(RefinedTo, args[1]);
        value.Text = args[2]?.ToString() ?? "";
        if (isMaster)
        {
            masterTitle.Text = args[3]?.ToString() ?? "";
            masterValue.Text = args[4]?.ToString() ?? "";
            // The panel moves from 0.2 s to 0.4 s and only then is masterPanel shown, which leaves
            // it 0.8 s until Death at 1.2 s.
            MovePosition(Vector3.Zero, -MOVE_LENGTH, 0.2f, 0.2f, () => masterPanel.Active = true, refinePanel);
        }
        end = BehaviourUtil.DelayCall(isMaster ? 1.2f : 1, Death);
        Play();
    }

    public override void Death()
    {
        refinePanel.Transform.LocalPosition = Vector3.Zero;
        masterPanel.Active = false;
        master?.Show();
        base.Death();
    }

    public override void OnDestroy()
    {
        // Keeps the delayed Death from running on a destroyed view.
        BehaviourUtil.StopRoutine(end);
        base.OnDestroy();
    }
}
