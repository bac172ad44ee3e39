namespace Bannerhall.Game;

/// <summary>The contests between alliances: for the mines, and for the cities.</summary>
[Screen(PanelID.AllianceActivityShowFace, "AllianceActivity")]
public sealed partial class AllianceActivityShowFaceMdt : MediatorBase<AllianceActivityShowUIPanel>, IZUpdate
{
    const int WhatFor = 1565, DotDepth = 80;
    static readonly int[] phases = [1562, 1563, 1564];

    /// <summary>The player wants to see the war's map. Once open it asks for news by itself, and may be closed when they come.</summary>
    bool isEntering;

    public override int needPanelNum => 2;

    static ZhengbaManager War => ZORUR.GameDataMgr.zhengbaManager;
    static FunctionData Functions => ZORUR.GameDataMgr.functionData;

    public override void OnInit()
    {
        view.Button_close_go.OnTap(Screens.CloseAllianceActivity);
        view.left_go.OnTap(static () =>
        {
            if (IsOpen(Function.Mines, isTip: true)) Screens.OpenGrabInterServiceFaceMdt();
        });
        ZORUR.NotifyMgr.CreatNotifyTemplateMC(view.left_go, DotDepth, NotifyType.NT_SHILI_UNION_ZHAN, 236, 286, 0);
        ZORUR.NotifyMgr.CreatNotifyTemplateMC(view.right_go, DotDepth, NotifyType.NT_SHILI_ZHENGBA, 236, 286, 0);
        view.left_guize_go.OnTap(Screens.OpenGrabInterServiceHelpFaceMdt);
        view.right_go.OnTap(() =>
        {
            isEntering = Functions.IsOpenZhengba();
            if (isEntering) MsgAllianceZhengba.Instance.ReqAllianceZhengbaAllInfo();
            else Say(Texts.EventIsClosedToYou);
        });
        view.right_guize_go.OnTap(static () => Screens.OpenHelpFace(Text(Texts.AllianceWar), Text(Texts.AllianceWarRules)));
    }

    public override void OnOpen()
    {
        UpdateWhileOpen(this);
        isEntering = false;
        While(open: MsgAllianceZhengba.MapTold, reason =>
        {
            if (reason == "push" || !isEntering) return;
            isEntering = false;
            Screens.OpenAllianceZhengba();
        });
    }

    public void ZUpdate()
    {
        var phase = War.activityState;
        view.right_up_time_txt.Text = phase >= 0 && phase < phases.Length
            ? Text(phases[phase], JSUtil.FormatStrTime_CH_day(War.Open_end_time)) : Text(Texts.EventIsClosedToYou);
        view.right_buttom_time_txt.Text = Text(WhatFor);
    }
}

[Template("UI/Union/AllianceActivityShowFace")]
public partial class AllianceActivityShowUIPanel : PanelBase;
