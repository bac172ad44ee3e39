namespace Bannerhall.Game;

/// <summary>A whirlwind somewhere on the screen, to be tapped before it is gone.</summary>
[Template(NAME)]
public sealed partial class TeamSkillFengItem : ItemBase, IZUpdate
{
    public const string NAME = "UI/CombatUI/CombatHetiji/TeamSkillFengItem";
    const float LingersAfterTap = 1;

    [At("Pos/hetiji_feng_xuanwo/hetiji_feng_dianji/hetiji_feng_dianji")] public SceneObject xuanfeng_ps;
    [At("Pos/hetiji_feng_xuanwo_dianji/hetiji_feng_xuanwo_dianji/hetiji_feng_xuanwo_dianji")] public SceneObject dianji_ps;
    [At("Pos")] public Transform view;
    [At("Pos/hetiji_feng_xuanwo")] public BoxCollider button;

    double startTime;
    float holdTime;

    /// <summary>It can be used for the next one when this is false.</summary>
    public bool ishold { get; private set; } = true;

    public bool isClick { get; private set; }

    static double Now => RunningGame.Current.Clock.Time;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        AllUpdate.AddUpdate(this);
        Listener.Of(button.Object).Press.Add(OnClickXuanfeng);
    }

    /// <param name="seconds">How long it can be tapped.</param>
    public void Init(float seconds)
    {
        TeamSkillLooks.Play(dianji_ps, false);
        TeamSkillLooks.Play(xuanfeng_ps, true);
        button.Enabled = true;
        var random = RunningGame.Current.Random;
        var x = random.Range(-800, 700);
        view.LocalPosition = new Vector3(x, random.Range(-150, 400), 0);
        (holdTime, startTime, ishold, isClick) = (seconds, Now, true, false);
    }

    public void OnClickXuanfeng(SceneObject pressed, bool isDown)
    {
        if (!isDown || mTransform.Alive() is null) return;
        TeamSkillLooks.Play(xuanfeng_ps, false);
        TeamSkillLooks.Play(dianji_ps, true);
        ZAD.TeamSkillMgr.AddExp();
        button.Enabled = false;
        isClick = true;
    }

    public void ZUpdate()
    {
        if (!ishold || Now - startTime <= holdTime + (isClick ? LingersAfterTap : 0)) return;
        TeamSkillLooks.Play(isClick ? dianji_ps : xuanfeng_ps, false);
        ishold = isClick = button.Enabled = false;
    }

    public void Clear() => OnDestroy();

    public override void OnDestroy()
    {
        AllUpdate.RemoveUpdate(this);
        base.OnDestroy();
    }
}
