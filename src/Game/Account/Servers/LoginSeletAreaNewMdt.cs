namespace Bannerhall.Game;

/// <summary>The list of servers: sections on the left, the chosen one's servers on the right.</summary>
[Screen(PanelID.LoginSeleteNewFace, "LoginSeleAreaNewFace")]
public sealed partial class LoginSeletAreaNewMdt : MediatorBase<SeleteAreaNewUIPanel>
{
    readonly List<ServerUnit> _curServerList = [];
    ListRows<ServerSectionItem> sections;
    ListRows<LoginedServerItem> ownServers;
    ListRows<ServerItem> servers;
    bool isRecommend;

    public override int needPanelNum => 4;

    static LoginData Data => ZORUR.GameDataMgr.loginData;
    List<ServerUnit> Shown => isRecommend ? Data._serRecommendList : _curServerList;

    public override void OnInit()
    {
        view.Back_btn.OnTap(Screens.CloseLoginSeleAreaNewFace);
        sections = new(view.AllServerList_warp, static (item, i) => item.Init(Data.sectionList[i]));
        ownServers = new(view.LoginedServerList_warp, static (item, i) => item.Init(Data._serHasList[i]));
        servers = new(view.ServerList_warp, (item, i) => item.Init(Shown[i]));
    }

    public override void OnOpen()
    {
        view.AllServerList_pn.Depth = view.depth + 1;
        view.LoginedServerList_pn.Depth = view.ServerList_pn.Depth = view.depth + 2;
        var current = Data.CurrentServerUnit;
        view.title_servername_txt.Text = current.name;
        view.title_servershowname_txt.Text = current.showname;
        ServerState.Of(current.state)?.Show(view.state_txt);
        While(open: Login.LOGIN_SELETE_NEW, ShowSection);
        ShowSection();
    }

    public override void OnDestroy()
    {
        _curServerList.Clear();
    }

    void ShowSection()
    {
        var section = Data.CurServerIndex;
        isRecommend = section == LoginData.RecommendedSection;
        _curServerList.Clear();
        if (section > 0) _curServerList.AddRange(Data.Block(section));

        var isOwn = section == LoginData.OwnSection;
        view.LoginedServerList_pn.Object.Active = isOwn;
        view.ServerList_pn.Object.Active = !isOwn;
        if (isOwn) ownServers.Show(Data._serHasList.Count);
        else servers.Show(Shown.Count);
        sections.Show(Data.sectionList.Count);
    }
}

[Template("UI/Account/LoginSeleteNewFace")]
public partial class SeleteAreaNewUIPanel : PanelBase
{
    [At("bg/title_txt")] public Label title_txt;
}
