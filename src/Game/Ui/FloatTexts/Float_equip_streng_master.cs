/*
 * Shows a new master level as a board of old values, new values and gains, which closes on a tap
 * and not by time. OnAwake collects the tweens that run once, and SetFile shortens and restarts
 * them, fills the columns and starts a timer. Until that timer sets canClose, the tap handler from
 * Init ignores taps. MasterLevel.Show supplies the arguments in the order read here.
 */
namespace Bannerhall.Game;

/// <summary>A hero's gear has reached a new master level: old and new values side by side. Stays until it is tapped.</summary>
[Template("UI/Float/Float_equip_streng_master")]
public sealed partial class Float_equip_streng_master : FloatTextUnit
{
    const string Board = "Sprite_jinglian_dashi_ditu/";
    const int MasterSound = 241;
    const int Arrows = 4;

    [At("Texture_tex")]                  Widget touch;
    [At(Board + "Obj_value_left_go")]    List<Label> before;
    [At(Board + "Obj_value_right_go")]   List<Label> now;
    [At(Board + "Obj_add_value_go")]     List<Label> added;
    [At(Board + "Obj_add_value_go")]     TweenPosition addedMoves;
    [At(Board + "Label_tile_txt")]       Label title;
    [At(Board + "Label_tile_1_txt")]     Label levelBefore;
    [At(Board + "Label_tile_2_txt")]     Label levelNow;
    [At(Board + "BG/ArrowLeft_go")]      Transform arrows;
    [At(Board + "BG/ArrowUp_go")]        Transform arrowsUp;
    [At(Board + "BG/Obj_effect_go")]     SceneObject effect;

    readonly List<Tween> shown = [];
    bool canClose;
    uint opening;

    public override int FloatID => (int)FLOAT_TEXT_ID.Float_equip_streng_master;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        // The panel's own movements; the light behind it turns by itself.
        foreach (var tween in viewGO.GetAllBelow<Tween>(includeInactive: true))
            if (tween.Style == TweenStyle.Once) shown.Add(tween);
    }

    public override void Init()
    {
        // Only the end of this move matters: it switches on the effect, which SetFile has switched
        // off.
        MoveScale(1, 1, 0.7f, onFinished: () => effect.Active = true);
        touch.OnTap(() =>
        {
            if (canClose) Death();
        });
    }

    public override void SetFile(object?[] args)
    {
        ZAD.SoundMgr.PlaySound(MasterSound);
        canClose = false;
        effect.Active = false;
        foreach (var tween in shown)
        {
            tween.Duration = 0.1f;
            tween.Restart();
        }
        BehaviourUtil.StopRoutine(opening);
        // Read after the loop above, which may have changed the duration: with a delay of 0.5 s
        // and the new 0.1 s, taps count from 0.6 s.
        opening = BehaviourUtil.DelayCall(addedMoves.Delay + addedMoves.Duration, () => canClose = true);

        var (level, captions) = ((int)args[0]!, (int)args[5]!);
        title.Text = args[4]?.ToString() ?? "";
        // Level 12 reached in 3 steps shows 9 as the level before; a missing, null or non-int item
        // counts as one step and gives 11.
        levelBefore.Text = Text(captions, level - (args.ElementAtOrDefault(6) as int? ?? 1));
        levelNow.Text = Text(captions, level);
        var count = Fill(now, args[1]);
        Fill(before, args[2]);
        Fill(added, args[3]);
        // One pair of arrows for each new value: "5,7" shows the first two. Both parents need at
        // least four children.
        for (var i = 0; i < Arrows; i++) arrows.Child(i).Object.Active = arrowsUp.Child(i).Object.Active = i < count;
        ResetToBeginning();      // the last board may still be open
        Play();
    }

    public override void OnDestroy()
    {
        BehaviourUtil.StopRoutine(opening);
        base.OnDestroy();
    }

    /// <summary>
    /// Empties the labels beyond the list, since the board is used again, and drops values beyond
    /// the labels. Empty entries do not hold a place: "3,,5" fills the first two labels. The result
    /// counts the values, not the labels filled.
    /// </summary>
    static int Fill(List<Label> labels, object? list)
    {
        var parts = ValueSlots.Split(list);
        for (var i = 0; i < labels.Count; i++) labels[i].Text = i < parts.Length ? parts[i] : "";
        return parts.Length;
    }
}
