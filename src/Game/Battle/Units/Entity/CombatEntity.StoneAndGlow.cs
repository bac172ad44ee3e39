namespace Bannerhall.Game;

/// <summary>Turning to stone, and the blinking glow of a god's descent.</summary>
public partial class CombatEntity
{
    const float StonePerSecond = 2.5f;
    const float BrightestDescent = 4, DimmestDescent = 1, DescentPerSecond = 6;

    PetrifiedTween petrifiedTween;
    float curPetrifiedValue;
    float godDownValue, godDownAddValue = DescentPerSecond;

    public void EnterPetrified()
    {
        FreezeInStone(true);
        bvrCtrl?.PauseBvr();
        petrifiedTween = PetrifiedTween.Larger;
        ZAD.GameQutilyCtr.HideStaticParticle(staticEffectUId);
        ShowStone(0);
    }

    public void ExitPetrified()
    {
        FreezeInStone(false);
        bvrCtrl?.PlayBvr();
        petrifiedTween = PetrifiedTween.None;
        ZAD.GameQutilyCtr.ShowStaticParticle(staticEffectUId);
        ShowStone(0);
    }

    void FreezeInStone(bool freeze)
    {
        if (characterAnim.Alive() is not { } animation) return;
        animation.isSkillFrozen = freeze;
        fightCtrl?.SetDelayPauseState(freeze);
    }

    void UpdatePetrified(float delta)
    {
        if (!isPetrified) return;
        switch (petrifiedTween)
        {
            case PetrifiedTween.Larger:
                ShowStone(MathF.Min(1, curPetrifiedValue + StonePerSecond * delta));
                if (curPetrifiedValue == 1) petrifiedTween = PetrifiedTween.None;
                break;
            case PetrifiedTween.Small:
                ShowStone(MathF.Max(0, curPetrifiedValue - StonePerSecond * delta));
                if (curPetrifiedValue == 0) petrifiedTween = PetrifiedTween.None;
                break;
            default:
                // The stone fades before the state ends, once.
                if (curPetrifiedValue > 0 && buffCtrl.GetPetrifiedLastTime()) petrifiedTween = PetrifiedTween.Small;
                break;
        }
    }

    void ShowStone(float value)
    {
        curPetrifiedValue = value;
        RefreshShaderProperty("_MyShihuachengdu", value);
    }

    public void EnterGodDown() => BeginDescent(BrightestDescent);
    public void ExitGodDown() => BeginDescent(0);

    void BeginDescent(float shown)
    {
        godDownValue = 0;
        godDownAddValue = DescentPerSecond;
        RefreshShaderProperty("_Mytsxf", shown);
    }

    // It blinks in its last seconds.
    void UpdateGodDown(float delta)
    {
        if (!godDownState || !buffCtrl.GetGodDownLastTime()) return;
        godDownValue += godDownAddValue * delta;
        if (godDownValue > BrightestDescent) (godDownValue, godDownAddValue) = (BrightestDescent, -DescentPerSecond);
        if (godDownValue < DimmestDescent) (godDownValue, godDownAddValue) = (DimmestDescent, DescentPerSecond);
        RefreshShaderProperty("_Mytsxf", godDownValue);
    }
}
