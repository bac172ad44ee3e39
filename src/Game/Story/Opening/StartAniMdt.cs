namespace Bannerhall.Game;

[Template("UI/Story/StartAniFace")]
public partial class StartAniPanel : PanelBase;

/// <summary>Lines that fade in below each other in the dark, before and after the opening battle.</summary>
[Screen(PanelID.StartAniFace)]
public sealed partial class StartAniMdt : MediatorBase<StartAniPanel>
{
    public static readonly GameEvent Played = new("START_ANI_COMPLETE");

    const string LineTemplate = "UI/StartAni/infotxt";
    const int Closing = 2, AfterOpeningBattle = 100, LineHeight = 100;
    const float LineTime = 1, MaskTime = 0.8f;
    const uint OpeningGroup = 999999;

    /// <summary>1 before the battle, 2 after it.</summary>
    public int type = 1;

    readonly List<Label> infoTxtList = [];
    uint delayID;

    public override int needPanelNum => 1;

    public override void OnInit() => view.jump_btn.OnTap(End);

    public override void OnOpen()
    {
        if (type == Closing)
        {
            ZAD.SoundMgr.mute = true;
            Screens.CloseCombatFace();
        }
        view.jump_btn.Object.Active = false;
        RefreshView();
    }

    void RefreshView()
    {
        foreach (var old in infoTxtList) old.Alive()?.Object.Destroy();
        infoTxtList.Clear();
        var lines = CfgMgr.Instance.GetDemoSubtitleCfgDic().Values.Where(row => row.type == type).Select(static row => row.infotext).ToArray();
        for (var i = 0; i < lines.Length; i++) AddLine(lines[i], i, lines.Length / 2);
        var mask = view.mask_sp.Object.GetOrAdd<TweenAlpha>();
        mask.Enabled = false;
        view.mask_sp.Alpha = 1;
        if (type == Closing)
        {
            (mask.From, mask.To, mask.Duration) = (0, 1, MaskTime);
            mask.Restart();
        }
        delayID = BehaviourUtil.DelayCall(lines.Length + 2 * LineTime, End);
    }

    void AddLine(string text, int number, int middle)
    {
        if (AssetMgr.GetLoadedTemplate(LineTemplate)?.Instantiate(view.infotxt_go) is not { } line) return;
        line.Active = true;
        line.Transform.LocalPosition = new(0, (middle - number) * LineHeight, 0);
        var label = line.Get<Label>()!;
        label.Text = text;
        var fade = line.GetOrAdd<TweenAlpha>();
        (fade.From, fade.To, fade.Delay, fade.Duration) = (0, 1, number + 1, LineTime);
        fade.Restart();
        infoTxtList.Add(label);
    }

    void End()
    {
        BehaviourUtil.StopRoutine(delayID);
        if (type == Closing)
        {
            LeaveOpeningBattle();
            return;
        }
        Screens.CloseStartAni();
        StoryMgr.START_ANI_COMPLETE.Raise();
        Played.Raise();
    }

    static void LeaveOpeningBattle()
    {
        Levels.EnterCheckPoint(AfterOpeningBattle);
        ZORUR.GameDataMgr.guideData.FinishGroup(OpeningGroup);
        var channel = PlenxGameIdConfig.GetChannelId();
        Analytics.Send("client_beforelogin", new
        {
            step_name = "首次战斗结束", channel_id = channel, channel_name = channel, server_time = Analytics.Time,
        });
        ZAD.PluginsSdkMgr.Reyun_SetTrackEvent("开场战斗结束");
    }

    public override void OnClose()
    {
        if (type != Closing) return;
        ZAD.SoundMgr.mute = false;
        Player.ApplySound();
    }
}
