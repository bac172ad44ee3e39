namespace Bannerhall.Game;

/// <summary>Who has robbed the player's carts between servers. The alliance can be asked for help, or revenge be taken.</summary>
[Screen(PanelID.CrossAreaDefCarLog, "CrossAreaDefCarLogMdtFace")]
public sealed partial class CrossAreaDefCarLogFaceMdt : MediatorBase<CrossAreaDefCarLogUIPanel>
{
    const int HelpAsked = 80107;

    ListRows<CrossAreaDefCarLogUnit, DefCarLogUnit>? rows;

    /// <summary>The robber to be fought as soon as his team is known.</summary>
    DefCarLogUnit? wanted;

    public override int needPanelNum => 3;

    static List<DefCarLogUnit> Log => ZORUR.GameDataMgr.crossAreaDefCarData.GetDefCarLogList();

    public override void OnInit()
    {
        view.close_sp.OnTap(Screens.CloseCrossAreaDefCarLogMdtFace);
        rows = new(view.robLog_wrap, view.CrossAreaDefCarLogItem, (row, entry) => row.SetData(entry, OnRevengeClick));
    }

    public override void OnOpen()
    {
        view.robLog_pn.Depth = view.depth + 1;
        While(open: MsgCrossAreaDefCar.LogTold, UpdatePanel);
        While(open: MsgCrossAreaDefCar.HelpAsked, () =>
        {
            Say(HelpAsked);
            UpdatePanel();
        });
        WhenRefused<Request10021>(static () => MsgCrossAreaDefCar.Instance.Req16021());      // a friend has taken revenge already
        wanted = null;
        While(open: MsgHero.ProfileTold, EnterBattle);
        UpdatePanel();
        MsgCrossAreaDefCar.Instance.Req16021();
    }

    void OnRevengeClick(DefCarLogUnit robbery)
    {
        wanted = robbery;
        if (Player.KnowsTeamOf(robbery.roleID)) EnterBattle();
        else MsgHero.Instance.ReqCheckCrossAreaPlayerInfo(robbery.roleIndex);
    }

    void EnterBattle()
    {
        if (wanted is not { } robbery || !Player.KnowsTeamOf(robbery.roleID)) return;
        wanted = null;
        ZORUR.LevelMgr.EnterCheckPoint(ZORUR.GameDataMgr.crossAreaDefCarData.CheckRevengeId, new() { cartID = robbery.roleIndex });
    }

    void UpdatePanel()
    {
        view.empty_txt.Object.Active = Log.Count == 0;
        rows!.Show(Log, isKept: true);
    }
}

[Template("UI/CrossEscort/CrossAreaDefCarLog")]
public sealed partial class CrossAreaDefCarLogUIPanel : PanelBase;

/// <summary>A robbery, and what can be done about it.</summary>
[Template("UI/CrossEscort/CrossAreaDefCarLog", "CrossAreaDefCarLogItem")]
public sealed partial class CrossAreaDefCarLogUnit : ItemBase
{
    const int Robber = 80103, HasRobbed = 80104, Revenge = 80093, Avenged = 80106;

    public void SetData(DefCarLogUnit log, Action<DefCarLogUnit> revenge)
    {
        help_sp.OnTap(() => AskForHelp(log));
        revenge_sp.OnTap(() => revenge(log));
        name_txt.Text = Text(Robber) + log.name;
        head_sp.SpriteName = log.icon;
        vip_txt.Text = $"VIP{log.vip}";
        title_txt.Text = Text(HasRobbed);
        revenge_txt.Text = Text(log.state == 1 ? Avenged : Revenge);
        foreach (var button in (Sprite[])[help_sp, revenge_sp]) JSUtil.SetButtonState(button.Object, log.state == 0);
        time_txt.Text = JSUtil.FormatTimeYYMMDD(log.time);
    }

    static void AskForHelp(DefCarLogUnit robbery)
    {
        if (Player.UnionID == 0) Say(Texts.NeedsAlliance);
        else MsgCrossAreaDefCar.Instance.Req16019(robbery.roleIndex, robbery.cartID);
    }
}
