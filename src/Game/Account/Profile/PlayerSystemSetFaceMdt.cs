namespace Bannerhall.Game;

/// <summary>Graphics, sound and reminders. Every switch is kept at once.</summary>
[Screen(PanelID.PlayerSystemSetFace, Field = "palyerSystemSetFaceMdt")]
public sealed partial class PlayerSystemSetFaceMdt : MediatorBase<PlayerSystemSetUIPanel>
{
    const string OnPicture = "ptbtn_xz", OffPicture = "ptbtn_wxz";
    const int OnText = 3111, OffText = 3112;
    static readonly Color chosen = Color.White, notChosen = new(124 / 255f, 91 / 255f, 75 / 255f);

    public override void OnInit()
    {
        view.Button_close_go.OnTap(Screens.ClosePlayerSystemSetFace);
        view.credits_sp.OnTap(ShowCredits);
        view.credits_close_sp.OnTap(() => view.credits_go.Active = false);
        view.rich_sp.OnTap(MakeRichArt);
        view.Button_low_go.OnTap(() => Choose(0));
        view.Button_medium_go.OnTap(() => Choose(1));
        view.Button_high_go.OnTap(() => Choose(2));
        view.Button_sound_go.OnTap(() => SetSound(!Player.gameSound));
        view.Button_music_go.OnTap(() => SetMusic(!Player.gameMusic));
        view.Button_XiTongQiangHongBao_go.OnTap(() => SetRedPackets(!Player.isQiangHongBao));
        view.Button_Power_go.OnTap(() =>
        {
            Remind(PushType.Power, Player.isTiLi, Player.RemindOfStamina);
            SetStaminaReminder(!Player.isTiLi);
        });
        view.Button_Energy_go.OnTap(() =>
        {
            Remind(PushType.Energy, Player.isJingLi, Player.RemindOfEnergy);
            SetEnergyReminder(!Player.isJingLi);
        });
        view.Button_GetPower_go.OnTap(() =>
        {
            ZAD.PluginsSdkMgr.RemindOfHandouts(!Player.isReciveTiLi);
            SetHandoutReminder(!Player.isReciveTiLi);
        });
    }

    public override void OnOpen()
    {
        ShowQuality();
        view.rich_sp.Object.Active = RichArtSign.IsGivenUp;
        SetSound(Player.gameSound);
        SetMusic(Player.gameMusic);
        SetRedPackets(Player.isQiangHongBao);
        SetStaminaReminder(Player.isTiLi);
        SetEnergyReminder(Player.isJingLi);
        SetHandoutReminder(Player.isReciveTiLi);
    }

    /// <summary>Who made what the game builds on, and under which terms.</summary>
    void ShowCredits()
    {
        view.credits_go.Active = true;
        view.credits_pn.Depth = view.depth + 1;
        view.credits_txt.Text = ArtPacks.Current.Credits;
        view.credits_txt.FitCollider();
        view.credits_pn.Get<ScrollView>()?.ResetPosition();
    }

    /// <summary>For who went without the finer art and wants it after all.</summary>
    void MakeRichArt()
    {
        RichArtSign.IsGivenUp = false;
        view.rich_sp.Object.Active = false;
        Screens.OpenDialogFace("下次启动游戏时，会在后台制作精细画面。", DialogType.Middle_Sure);
    }

    void Choose(int quality)
    {
        Player.WriteSystemSetData((int)GameSystermType.gameQuatily, quality);
        GameQutilyCtr.QualityChosen.Raise(quality);
        ShowQuality();
    }

    /// <summary>What is drawn now, which may be less than what this device could be asked for.</summary>
    void ShowQuality()
    {
        var inForce = (int)ZAD.GameQutilyCtr.gameQuality;
        (Sprite Button, Label Text)[] options =
            [(view.Sprite_low_selete_sp, view.Label_low_txt), (view.Sprite_medium_selete_sp, view.Label_medium_txt),
                (view.Sprite_high_selete_sp, view.Label_high_txt)];
        for (var i = 0; i < options.Length; i++)
        {
            options[i].Button.SpriteName = i == inForce ? OnPicture : OffPicture;
            options[i].Text.Color = i == inForce ? chosen : notChosen;
        }
    }

    void SetSound(bool isOn)
    {
        ZAD.SoundMgr.SetMute(!isOn, SoundTypeID.TYPE_2D);
        Set(GameSystermType.sound, isOn, view.Button_sound_go, view.Label_sound_txt);
    }

    void SetMusic(bool isOn)
    {
        ZAD.SoundMgr.SetMute(!isOn, SoundTypeID.TYPE_BG);
        Set(GameSystermType.music, isOn, view.Button_music_go, view.Label_music_txt);
    }

    void SetRedPackets(bool isOn) => Set(GameSystermType.qiangHongBao, isOn, view.Button_XiTongQiangHongBao_go, view.Label_XiTongQiangHongBao_txt);
    void SetStaminaReminder(bool isOn) => Set(GameSystermType.tiliFull, isOn, view.Button_Power_go, view.Label_Power_txt);
    void SetEnergyReminder(bool isOn) => Set(GameSystermType.jingliFull, isOn, view.Button_Energy_go, view.Label_Energy_txt);
    void SetHandoutReminder(bool isOn) => Set(GameSystermType.reciveTili, isOn, view.Button_GetPower_go, view.Label_GetPower_txt);

    static void Set(GameSystermType setting, bool isOn, Sprite button, Label text)
    {
        button.SpriteName = isOn ? OnPicture : OffPicture;
        text.Text = Text(isOn ? OnText : OffText);
        Player.WriteSystemSetData(setting, isOn);
    }

    static void Remind(PushType type, bool wasOn, Action schedule)
    {
        if (wasOn) ZAD.PluginsSdkMgr.lPushSDK?.StopPushById((int)type);
        else schedule();
    }
}

[Template("UI/Account/PlayerSystemSetFace")]
public partial class PlayerSystemSetUIPanel : PanelBase
{
    [At] public Sprite Button_sound_go, Button_music_go, Button_Power_go, Button_GetPower_go, Button_Energy_go, Button_XiTongQiangHongBao_go;
}
