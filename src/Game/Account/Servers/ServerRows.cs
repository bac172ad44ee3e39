namespace Bannerhall.Game;

/// <summary>A server to choose.</summary>
public abstract partial class ServerRow : ItemBase
{
    [At] protected Sprite BG_sp, ServerState_sp;
    [At] protected Label ServerName_txt, ServerState_txt;

    public ServerUnit? unit;
    public uint id;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        BG_sp.OnTap(Choose);
    }

    public virtual void Init(ServerUnit server)
    {
        (unit, id) = (server, server.server_id);
        ServerName_txt.Text = $"{server.name} {server.showname}";
        ServerState.Of(server.state)?.Show(ServerState_txt, ServerState_sp);
    }

    void Choose()
    {
        if (Choose(unit)) Screens.CloseLoginSeleAreaNewFace();
    }

    /// <returns>False for a server that can't be entered.</returns>
    public static bool Choose(ServerUnit? server)
    {
        if (server is not { state: not ServerUnit.Closed } chosen) return false;
        ZORUR.GameDataMgr.loginData.CurrentServerUnit = chosen;
        Login.SELETE_AREA.Raise();
        return true;
    }
}

/// <summary>A server of a section.</summary>
[Template("UI/LoadingUI/ServerItem")]
public sealed partial class ServerItem : ServerRow
{
    const int Recommended = 40645;

    public override void Init(ServerUnit server)
    {
        base.Init(server);
        isNew_sp.Object.Active = server.isNew == 1;
        if (server.isRecommend == 1) ServerState_txt.Text = Text(Recommended);
    }
}

/// <summary>A server where the player has a role. Its row is wide enough to set the two names apart.</summary>
[Template(NAME)]
public sealed class LoginedServerItem : ServerRow
{
    public const string NAME = "UI/LoadingUI/LoginedServerItem";

    public override void Init(ServerUnit server)
    {
        base.Init(server);
        ServerName_txt.Text = $"{server.name}  {server.showname}";
    }
}

/// <summary>A group of servers: recommended ones, those with a role, or a block of ten.</summary>
[Template("UI/LoadingUI/ServerSectionItem")]
public sealed partial class ServerSectionItem : ItemBase
{
    const int WithRole = 40116, Recommended = 40117;

    int section;

    static LoginData Data => ZORUR.GameDataMgr.loginData;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        ServerSection_sp.OnTap(ClickSection);
    }

    public void Init(int value)
    {
        section = value;
        ServerSectionName_txt.Text = NameOf(value);
        ServerSection_sp.SpriteName = value == Data.CurServerIndex ? "btn_fwqlb(xz)" : "btn_fwqlb";
    }

    public static string NameOf(int section) => section switch
    {
        LoginData.OwnSection => Text(WithRole),
        LoginData.RecommendedSection => Text(Recommended),
        _ => $"{(section - 1) / LoginData.SectionSize * LoginData.SectionSize + 1}-{section}区",
    };

    void ClickSection()
    {
        Data.CurServerIndex = section;
        Login.LOGIN_SELETE_NEW.Raise();
    }
}
