namespace Bannerhall.Game;

/// <summary>Graphics, sound and reminders. Every switch is kept at once.</summary>
[Screen(PanelID.PlayerSystemSetFace, Field = "palyerSystemSetFaceMdt")]
public sealed partial class PlayerSystemSetFaceMdt : MediatorBase<PlayerSystemSetUIPanel>
{
    const string OnPicture = "ptbtn_xz", OffPicture = "ptbtn_wxz";
    const int OnText = 3111, OffText = 3112;
    static readonly Color chosen = Color.White, notChosen = new(124 / 255f, 91 / 255f, 75 / 255f);

    static PlayerData Player => ZORUR.GameDataMgr.playerData;

    public override void OnInit()
    {
        view.Button_close_go.OnTap(ZORUR.FaceCenter.ClosePlayerSystemSetFace);
        view.credits_sp.OnTap(ShowCredits);
        view.credits_close_sp.OnTap(() => view.credits_go.Active = false);
        view.rich_sp.OnTap(MakeRichArt);
        view.Button_low_go.OnTap(static () => Choose(0));
        view.Button_medium_go.OnTap(static () => Choose(1));
        view.Button_high_go.OnTap(static () => Choose(2));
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
        While(open: EventNameMgr.SET_GAME_QUATILY, ShowQuality);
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
        ZORUR.FaceCenter.OpenDialogFace("下次启动游戏时，会在后台制作精细画面。", DialogType.Cancel_Sure);
    }

    static void Choose(int quality)
    {
        Player.WriteSystemSetData((int)GameSystermType.gameQuatily, quality);
        ZEventCenter.DispatchEvent(new ZEvent(EventNameMgr.SET_GAME_QUATILY, quality));
    }

    void ShowQuality()
    {
        (Sprite Button, Label Text)[] options =
            [(view.Sprite_low_selete_sp, view.Label_low_txt), (view.Sprite_medium_selete_sp, view.Label_medium_txt), (view.Sprite_high_selete_sp, view.Label_high_txt)];
        for (var i = 0; i < options.Length; i++)
        {
            options[i].Button.SpriteName = i == Player.gameQuatilly ? OnPicture : OffPicture;
            options[i].Text.Color = i == Player.gameQuatilly ? chosen : notChosen;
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
        text.Text = JSUtil.FormatUIString(isOn ? OnText : OffText);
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
    [At("Button_close_go")]                            public SceneObject Button_close_go;
    [At]                                               public Sprite credits_sp;
    [At]                                               public Sprite rich_sp;
    [At]                                               public SceneObject credits_go;
    [At]                                               public Panel credits_pn;
    [At]                                               public Label credits_txt;
    [At]                                               public Sprite credits_close_sp;
    [At("Button_low_go")]                              public SceneObject Button_low_go;
    [At("Button_medium_go")]                           public SceneObject Button_medium_go;
    [At("Button_high_go")]                             public SceneObject Button_high_go;
    [At("Button_low_go/Sprite_low_selete_sp")]         public Sprite Sprite_low_selete_sp;
    [At("Button_medium_go/Sprite_medium_selete_sp")]   public Sprite Sprite_medium_selete_sp;
    [At("Button_high_go/Sprite_high_selete_sp")]       public Sprite Sprite_high_selete_sp;
    [At("Button_low_go/Label_low_txt")]                public Label Label_low_txt;
    [At("Button_medium_go/Label_medium_txt")]          public Label Label_medium_txt;
    [At("Button_high_go/Label_high_txt")]              public Label Label_high_txt;
    [At("Button_sound_go")]                            public Sprite Button_sound_go;
    [At("Button_sound_go/Label_sound_txt")]            public Label Label_sound_txt;
    [At("Button_music_go")]                            public Sprite Button_music_go;
    [At("Button_music_go/Label_music_txt")]            public Label Label_music_txt;
    [At("Button_Power_go")]                            public Sprite Button_Power_go;
    [At("Button_Power_go/Label_Power_txt")]            public Label Label_Power_txt;
    [At("Button_GetPower_go")]                         public Sprite Button_GetPower_go;
    [At("Button_GetPower_go/Label_GetPower_txt")]      public Label Label_GetPower_txt;
    [At("Button_Energy_go")]                           public Sprite Button_Energy_go;
    [At("Button_Energy_go/Label_Energy_txt")]          public Label Label_Energy_txt;
    [At("Button_XiTongQiangHongBao_go")]               public Sprite Button_XiTongQiangHongBao_go;
    [At("Button_XiTongQiangHongBao_go/Label_XiTongQiangHongBao_txt")] public Label Label_XiTongQiangHongBao_txt;
}
