namespace Bannerhall.Game;

/// <summary>A target that never strikes back and has no bar.</summary>
public sealed class GoldBox : Monster
{
    public override void Init()
    {
        bvrCtrl = new GoldBoxBehaviorCtrl(this);
        base.Init();
        BloodMgr.Instance.RemoveBlood(blood);
        blood = null;
        hatredCtrl = null;
    }

    protected override void Update() => bvrCtrl?.StepBehavior();
    public override void UpdateHpBar() { }
    public override void OnTriggerBehaivir(CombatEntity? summoner) => bvrCtrl?.TranBehavior(EBehaviorID.None);
}
