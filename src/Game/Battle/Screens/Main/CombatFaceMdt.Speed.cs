using System.Globalization;

namespace Bannerhall.Game;

// Faster, slower, and not at all.
partial class CombatFaceMdt
{
    bool isDecelerationing;
    float decelerationingTimeScale = 1, mindecelerationTimeScale = 0.2f, decelerationSpeed = 2;

    static Clock Clock => RunningGame.Current.Clock;

    public void OnGameSpeedClick()
    {
        var now = isDecelerationing ? decelerationingTimeScale : Clock.Scale;
        ZORUR.GameDataMgr.functionData.IsOpenGameSpeed(Flow.PaserGameSpeed(now), isTip: true);      // says what is still locked
        Flow.SetGameSpeed(isAddTimeScale: !isDecelerationing);
        decelerationingTimeScale = isDecelerationing ? Flow.GameSpeed : Clock.Scale;
        ShowGameSpeed(decelerationingTimeScale);
    }

    void ShowGameSpeed(float speed)
    {
        view.gameSpeed_sp.Text = string.Create(CultureInfo.InvariantCulture, $"x{Flow.PaserGameSpeed(speed)}");
        var needed = ZORUR.GameDataMgr.functionData.LevelForGameSpeed;
        view.gameSpeedLevel_txt.Text = needed > 0 ? Text(Texts.Level, needed) : "";
        if (needed > 0) JSUtil.SetButtonState(view.gameSpeed_sp.Object, isEnable: false, isActiveCollider: true);      // a tap still tells what is missing
    }

    public void SettingGameSpeed(bool isUsable)
    {
        view.gameSpeed_sp.SetTouchable(isUsable);
        JSUtil.SetHui(view.gameSpeedBg_sp, isUsable && ZORUR.GameDataMgr.functionData.LevelForGameSpeed <= 0);
    }

    /// <summary>Time stands almost still, and then comes back.</summary>
    public void OnDecelerationClick()
    {
        if (isDecelerationing) return;
        isDecelerationing = true;
        decelerationingTimeScale = Clock.Scale;
        Clock.Scale = mindecelerationTimeScale;
    }

    void UpdateSlowMotion(float delta)
    {
        if (!isDecelerationing || Clock.Scale <= 0) return;
        var scale = Clock.Scale + decelerationSpeed * delta;
        isDecelerationing = scale < decelerationingTimeScale;
        if (isDecelerationing) Clock.Scale = scale;
        else ZAD.TimeMgr.AddTimeScale(Flow.GameSpeed, TimeMgr.GAMESPEED);      // the player may have chosen another meanwhile
    }

    public void OnPauseButtonClick()
    {
        if (Clock.Scale <= 0) return;
        ZAD.TimeMgr.AddTimeScale(0, TimeMgr.GAMESPEED);
        Screens.OpenCombatPauseeFace();
    }

    void OnPauseBack() => ZAD.TimeMgr.AddTimeScale(Flow.GameSpeed, TimeMgr.GAMESPEED);
}
