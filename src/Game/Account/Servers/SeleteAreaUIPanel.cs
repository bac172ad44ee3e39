namespace Bannerhall.Game;

/// <summary>The plain list of servers, for when there are only a few.</summary>
[Screen(PanelID.LoginSeleteFace, "SeleteAreaFace", Field = "seleteAreaMdt")]
public sealed partial class Login_selete_area : MediatorBase<SeleteAreaUIPanel>
{
    readonly List<AreaItem> rows = [];

    public override int needPanelNum => 2;

    static LoginData Data => ZORUR.GameDataMgr.loginData;

    public override void OnInit()
    {
        view.Sprite_close_sp.OnTap(Screens.CloseSeleteAreaFace);
        view.item_area_sp.Object.Active = false;
    }

    public override void OnOpen()
    {
        ItemBase.ClearItemBase(rows);
        view.Sprite_selete_sp.Object.Active = false;
        Fill(rows, view.Grid_area_grd, view.item_area_sp.Object, Data.Servers, static (row, server) => row.Show(server));
        if (rows.Find(static row => row.Server == Data.CurrentServerUnit) is not { mTransform: { } chosen }) return;
        view.Sprite_selete_sp.Object.Active = true;
        view.Sprite_selete_sp.Transform.Position = chosen.Position;
    }
}

/// <summary>A server of the plain list.</summary>
[Template("UI/Account/LoginSeleteFace", "item_area_sp")]
public sealed partial class AreaItem : ItemBase
{
    public ServerUnit? Server { get; private set; }

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        viewGO.Active = true;
        viewGO.OnTap(() =>
        {
            if (ServerRow.Choose(Server)) Screens.CloseSeleteAreaFace();
        });
    }

    public void Show(ServerUnit server)
    {
        Server = server;
        name_txt.Text = $"{server.name} {server.showname}";
        ServerState.Of(server.state)?.Show(state_txt, state_sp);
    }
}

[Template("UI/Account/LoginSeleteFace")]
public partial class SeleteAreaUIPanel : PanelBase;
