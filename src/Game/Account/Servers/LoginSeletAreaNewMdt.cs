namespace Bannerhall.Game;

/// <summary>The list of servers: sections on the left, the chosen one's servers on the right.</summary>
public sealed partial class LoginSeletAreaNewMdt : MediatorBase<SeleteAreaNewUIPanel>
{
    const int SectionRows = 16, ServerRows = 14, Columns = 2;

    readonly Dictionary<SceneObject, ServerSectionItem> sections = [];
    readonly Dictionary<SceneObject, LoginedServerItem> ownServers = [];
    readonly Dictionary<SceneObject, ServerItem> servers = [];
    readonly List<ServerUnit> _curServerList = [];
    bool isRecommend;

    public override PanelVO uiData => PanelData.GetPanelVO(PanelID.LoginSeleteNewFace);
    public override int needPanelNum => 4;

    static LoginData Data => ZORUR.GameDataMgr.loginData;

    public override void OnInit()
    {
        view.Back_btn.OnTap(ZORUR.FaceCenter.CloseLoginSeleAreaNewFace);
        Load("UI/LoadingUI/ServerSectionItem", view.AllServerList_warp, sections, SectionRows, columns: 1, FillSection);
        Load(LoginedServerItem.NAME, view.LoginedServerList_warp, ownServers, ServerRows, columns: 1, FillOwnServer);
        Load("UI/LoadingUI/ServerItem", view.ServerList_warp, servers, ServerRows, Columns, FillServer);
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
        ItemBase.ClearItemBase(sections);
        ItemBase.ClearItemBase(ownServers);
        ItemBase.ClearItemBase(servers);
    }

    void Load<T>(string template, WrapContent list, Dictionary<SceneObject, T> rows, int count, int columns, OnInitializeItem fill) where T : ItemBase, new()
    {
        list.Enabled = false;
        AssetMgr.LoadAssetAsync(template + PathUtil.TemplateExtension, loaded =>
        {
            if (loaded.GetAsset() is not SceneObject row || list == null) return;
            ItemBase.ClearItemBase(rows);
            for (var i = 0; i < count; i++)
            {
                var item = AddRow<T>(row, list.Object);
                rows.Add(item.mTransform!.Object, item);
            }
            (list.LieShu, list.maxIndex, list.cullContent, list.onInitializeItem) = (columns, 0, false, fill);
            list.Enabled = true;
            list.OnStart();
            if (isOpen) ShowSection();
        });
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
        if (isOwn) Refill(view.LoginedServerList_warp, view.LoginedServerList_pn, Data._serHasList.Count);
        else Refill(view.ServerList_warp, view.ServerList_pn, (Shown.Count + 1) / Columns);
        Refill(view.AllServerList_warp, view.AllServerList_pn, Data.sectionList.Count);
    }

    static void Refill(WrapContent list, Panel panel, int lines)
    {
        list.minIndex = 1 - lines;
        panel.Get<ScrollView>()?.ResetPosition();
        list.ResetAllItem(isData: false);
    }

    List<ServerUnit> Shown => isRecommend ? Data._serRecommendList : _curServerList;

    void FillSection(SceneObject row, int place, int line)
    {
        if (IsThere(row, Data.sectionList, -line)) sections[row].Init(Data.sectionList[-line]);
    }

    void FillOwnServer(SceneObject row, int place, int line)
    {
        if (IsThere(row, Data._serHasList, -line)) ownServers[row].Init(Data._serHasList[-line]);
    }

    void FillServer(SceneObject row, int place, int line)
    {
        var index = -line * Columns + place % Columns;
        if (IsThere(row, Shown, index)) servers[row].Init(Shown[index]);
    }

    static bool IsThere<T>(SceneObject row, List<T> list, int index) => row.Active = index >= 0 && index < list.Count;
}

[Template("UI/Account/LoginSeleteNewFace")]
public partial class SeleteAreaNewUIPanel : PanelBase
{
    [At("bg/title_txt")]                              public Label title_txt;
    [At("bg/state_txt")]                              public Label state_txt;
    [At("bg/title_servername_txt")]                   public Label title_servername_txt;
    [At("bg/title_servershowname_txt")]               public Label title_servershowname_txt;
    [At("AllServerList_pn")]                          public Panel AllServerList_pn;
    [At("AllServerList_pn/AllServerList_warp")]       public WrapContent AllServerList_warp;
    [At("LoginedServerList_pn")]                      public Panel LoginedServerList_pn;
    [At("LoginedServerList_pn/LoginedServerList_warp")] public WrapContent LoginedServerList_warp;
    [At("ServerList_pn")]                             public Panel ServerList_pn;
    [At("ServerList_pn/ServerList_warp")]             public WrapContent ServerList_warp;
    [At("Back_btn")]                                  public Button Back_btn;
}
