using System.Globalization;

namespace Bannerhall.Game;

/// <summary>The three goals of a tower stage, as far as they have come. It can be folded away.</summary>
[Template("UI/CombatUI/MainMissionItem")]
public sealed partial class MainMissionItem : PanelBase, IZUpdate
{
    const int RoomBesideText = 150, HurryFrom = 10;
    static readonly Color met = Color.FromBytes(155, 227, 107), open = Color.FromBytes(181, 178, 174);

    /// <summary>A goal's text, taken apart, and what its label showed last.</summary>
    sealed class Goal(string text, int target, GameMgr battle, Func<bool> isMet, Label label, Sprite star)
    {
        // "kind_text"; a text without a kind is shown as it is.
        readonly string text = HasKind(text) ? string.Concat(text.Split('_').Skip(1)) : text;
        readonly int kind = HasKind(text) ? int.Parse(text.Split('_')[0], CultureInfo.InvariantCulture) : 0;
        (bool IsMet, int Value, int Of)? shown;

        static bool HasKind(string text) => int.TryParse(text.Split('_')[0], NumberStyles.None, CultureInfo.InvariantCulture, out _);

        public void Update(CombatEntity? friend)
        {
            var now = (isMet(), Value(friend), friend.Alive() is { } unit ? (int)unit.maxHp : 0);
            if (now == shown) return;
            shown = now;
            label.Color = now.Item1 ? met : open;
            JSUtil.SetHui(star, now.Item1);
            Write(now.Item2, now.Item3);
        }

        int Value(CombatEntity? friend) => kind switch
        {
            1 => Math.Min(HeroMgr.instance.killMonsterCount, target),
            2 => friend.Alive() is { } unit ? (int)unit.hp : 0,
            3 => Math.Max(0, target + battle.time - battle.maxTime),
            _ => target,
        };

        void Write(int value, int most)
        {
            switch (kind)
            {
                case 0: label.Text = text; break;
                case 1: label.Text = JSUtil.FormatUIString(text, value); break;
                case 2: label.Text = JSUtil.FormatUIString(text, value, most); break;
                case 3:
                    var rest = text.Replace("{0}", "");
                    label.Text = value switch
                    {
                        > HurryFrom => $"[00FF00]{value}{rest}[-]",
                        > 0 => $"[FF0000]{value}[-][00FF00]{rest}[-]",
                        _ => "0" + rest,
                    };
                    label.Color = Color.White;      // the marks in the text decide
                    break;
            }
        }
    }

    [At] public Sprite MainMission_sp;
    [At] public Label MainMission1_txt, MainMission2_txt, MainMission3_txt;
    [At("MainMission_sp/Star1")] public Sprite star1_sp;
    [At("MainMission_sp/Star2")] public Sprite star2_sp;
    [At("MainMission_sp/Star3")] public Sprite star3_sp;
    [At] public SceneObject Button_task_go;

    Goal[] goals = [];
    CombatEntity[] friendNpcs = [];
    bool isTask;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        Button_task_go.OnTap(Fold);
        friendNpcs = [.. NpcMgr.instance.GetAllFriendNpc()];
        if (ZORUR.LevelMgr.checkPointCfg is { } stage && GameMgr.instance is { } battle)
            goals =
            [
                new(stage.gradetext1_lose, stage.gradeValue1, battle, battle.IsGradeStar1, MainMission1_txt, star1_sp),
                new(stage.gradetext2_lose, stage.gradeValue2, battle, battle.IsGradeStar2, MainMission2_txt, star2_sp),
                new(stage.gradetext3_lose, stage.gradeValue3, battle, battle.IsGradeStar3, MainMission3_txt, star3_sp),
            ];
        AllUpdate.AddUpdate(this);
    }

    public void ZUpdate()
    {
        if (mTransform.Alive() is null) return;
        for (var i = 0; i < goals.Length; i++) goals[i].Update(i < friendNpcs.Length ? friendNpcs[i] : null);
        MainMission_sp.Width = Math.Max(MainMission1_txt.Width, Math.Max(MainMission2_txt.Width, MainMission3_txt.Width)) + RoomBesideText;
    }

    void Fold()
    {
        isTask = !isTask;
        var slide = MainMission_sp.Get<TweenPosition>();
        if (isTask) slide?.PlayForward();
        else slide?.PlayReverse();
        Button_task_go.Transform.LocalEuler = new Vector3(0, isTask ? 180 : 0, 0);
    }

    public override void OnDestroy()
    {
        AllUpdate.RemoveUpdate(this);
        base.OnDestroy();
    }
}
