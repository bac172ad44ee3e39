namespace Bannerhall.Game;

/// <summary>The bar over a unit's head.</summary>
public sealed class Blood
{
    public bool isHide;
    public bool visible;

    /// <summary>Fills the bar, 0 to 1.</summary>
    public void SetHp(float share) { }
    public void SetHpShow(bool show) => visible = show;
    public void ShowFocus() { }
    public void HideFocus() { }
}

public sealed class BloodMgr : Singleton<BloodMgr>
{
    public Blood? AddBlood(CombatEntity unit) => null;
    public void RemoveBlood(Blood? blood) { }
}

/// <summary>The bar that fills while a skill is being cast.</summary>
public sealed class ProgressBar
{
    public bool hide;
    public void Init(bool breakable) => hide = false;
    public void SetPb(float ratio) { }
    public void Hide() => hide = true;
    public void Clear() { }
}

public sealed class ProgressMgr : Singleton<ProgressMgr>
{
    public void Init() { }
    public ProgressBar? AddProgressBar(CombatEntity unit, bool breakable) => null;
}
