using System.Globalization;

namespace Bannerhall.Game;

/// <summary>The martial soul: stones fill its bar, and luck raises it. What has gathered fades when the player leaves.</summary>
[Template("UI/Heroes/HeroInfoFace", "Sprite_wuhun_go")]
public sealed partial class HeroMartialSoulPage : HeroPage
{
    const int Gain = 828, Auto = 70016, Stop = 70021, Fades = 70018;
    static readonly Vector3 gainPlace = new(470, 30, 0);

    [At("Button_wuhun_go/word_txt")] SceneObject word;
    [At] ButtonClickState Button_whAuto_go;

    bool isWaiting, isWuhunAuto;
    uint levelBefore;

    bool IsMax => Hero.soulLevel >= Roster.HERO_MAX_WUHUN_LEVEL;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        Button_whAuto_go.onClick = (_, isPressed) =>
        {
            if (isPressed) Try();
        };
        Listener.Of(Button_whAuto_go.Object).Taps = Taps.Each;
        Button_whAutoUp_go.OnTap(() =>
        {
            isWuhunAuto = !isWuhunAuto;
            Try();
            ShowAuto();
        });
    }

    public override void Refresh()
    {
        if (Hero.GetHeroWuHunCfg((int)Hero.soulLevel) is not { } row) return;
        var (held, isMax) = (Held(row.item_id), IsMax);
        Label_whtileL_txt.Text = Text(Texts.MartialSoulLevel, Hero.soulLevel);
        Label_whtileR_txt.Text = isMax ? Max : Text(Texts.MartialSoulLevel, Hero.soulLevel + 1);
        Label_whValue1_txt.Text = Bonuses(row);
        Label_whValue2_txt.Text = Hero.GetHeroWuHunCfg((int)Hero.soulLevel + 1) is { } next && !isMax ? Bonuses(next) : string.Join('\n', Max, Max, Max, Max);
        reset_txt.Text = Text(Fades);
        Label_whtip_txt.Text = isMax ? "" : Hope(row) is not 0 and var hope ? Text(hope) : Label_whtip_txt.Text;
        Label_whSum_txt.Text = $"{held}";
        Label_whCount_txt.Text = isMax ? "Max/Max" : $"{Hero.soulValue}/{row.wuhun_maximum}";
        Slider_wuhun_sdr.Value = isMax ? 1 : Math.Min(1, Hero.soulValue / (float)row.wuhun_maximum);
        cost_go.Active = !isMax;
        Label_whCost_txt.Text = held < row.item_use ? JSUtil.GetRedTxt($"{row.item_use}") : JSUtil.GetGreenTxt($"{row.item_use}");
        (Label_wuhun_button_txt.Text, word.Active) = (isMax ? Max : "", !isMax);
        JSUtil.SetButtonState(Button_wuhun_go, !isMax);
        JSUtil.SetButtonState(Button_whAutoUp_go, !isMax);
        Button_whAuto_go.Object.Active = !isMax;
        ShowAuto();
    }

    public override void Listen(EventListeners on) => on.Add(MsgHero.SoulRaised, Answered);

    /// <summary>What is still on its way is about the last hero: this one has not risen, and pays for nothing.</summary>
    public override void HeroChanged() => (levelBefore, isWuhunAuto) = (uint.MaxValue, false);

    public override void Left() => EndAuto();

    public override void Closed() => isWuhunAuto = isWaiting = false;

    /// <summary>How likely the next level is by now, in words.</summary>
    int Hope(JSCWuhunCfg row) =>
        Hero.soulValue <= row.low_prob ? 813 : Hero.soulValue <= row.medium_prob
            ? 814
            : Hero.soulValue <= row.high_prob ? 815 : Hero.soulValue <= row.max_prob ? 816 : 0;

    void Try()
    {
        if (isWaiting || screen.IsBusy || IsMax || Hero.GetHeroWuHunCfg((int)Hero.soulLevel) is not { } row) return;
        if (Held(row.item_id) < row.item_use)
        {
            EndAuto();
            ShowSources(row.item_id);
            return;
        }
        (isWaiting, levelBefore) = (true, Hero.soulLevel);
        MsgHero.Instance.ReqHeroWuhunShengji(Hero.id);
    }

    void Answered(bool isRaised, uint gained)
    {
        isWaiting = false;
        if (!isRaised)
        {
            EndAuto();
            return;
        }
        ui_wuhun_bao_ps.Burst();
        Fly(ui_wuhun_tuowei_ps, Button_wuhun_go.Transform.Position, Slider_wuhun_sdr.Transform.Position);
        screen.Later(0.5f, () => ui_wuhun_tiao_bao_ps.Burst());
        ZAD.FloatTextMgr.Break(FLOAT_TEXT_ID.Float_hero_wuhun_shengji);
        ZAD.FloatTextMgr.FloatText(FLOAT_TEXT_ID.Float_hero_wuhun_shengji, gainPlace, [Text(Gain, gained)]);
        if (Hero.soulLevel > levelBefore) CelebrateLevel();
        Refresh();
        if (isWuhunAuto) Try();
    }

    void CelebrateLevel()
    {
        isWuhunAuto = false;
        Button_whAuto_go.value = false;
        screen.LockScreen();
        screen.Later(1, screen.PlayEffect_renwushengji);
        screen.Celebrate(1.5f, Screens.OpenHeroWuhunFace);
    }

    void EndAuto()
    {
        isWuhunAuto = false;
        ShowAuto();
    }

    void ShowAuto() => Button_whAutoUp_go_txt.Text = Text(isWuhunAuto ? Stop : Auto);

    static string Bonuses(JSCWuhunCfg row) => string.Join('\n', Share(row.attack_add), Share(row.hp_add), Share(row.phydef_add), Share(row.magdef_add));
    static string Share(int hundredths) => (hundredths * 0.01).ToString("F2", CultureInfo.InvariantCulture) + "%";
}
