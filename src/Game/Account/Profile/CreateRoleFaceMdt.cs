namespace Bannerhall.Game;

/// <summary>Gives a new role its name.</summary>
[Screen(PanelID.CreateRoleFace)]
public sealed partial class CreateRoleFaceMdt : MediatorBase<CreateRoleFaceView>
{
    const string OpeningLock = "LOCKOPENCREATEROLE";

    const uint NamingGroup = 999997;

    /// <summary>Opens it; until it is there, nothing can be tapped, and the city's buttons don't flash up.</summary>
    public static void Ask()
    {
        ZAD.GlobalGOMgr.Lock2DTouchEvent(OpeningLock);
        ShowCity(false);
        Screens.OpenCreateRoleFace();
    }

    public override void OnInit()
    {
        view.ok_btn.OnTap(() => RoleNames.Ask(view.NameInput_ip));
        view.NameInput_ip.Submitted.Set(RoleNames.Ask);
        view.NameInput_ip.HoldsProposal = true;
        NameDie.Bind(view.ran_sp, RandomName);
        ZEventCenter.AddEventListener(MsgGuide.Named, OnNamed);
        RandomName();
    }

    public override void OnOpen()
    {
        ZAD.GlobalGOMgr.UnLock2DTouchEvent(OpeningLock);
        ShowCity(false);
        WhenRefused<Request10051>(() => RoleNames.WriteOn(view.NameInput_ip));
        if (view.NameInput_ip.Value == "") RandomName();
    }

    /// <summary>Who has no name yet sees the hall and nothing to do there.</summary>
    static void ShowCity(bool isShown)
    {
        UITileFaceMdt.Shown.Raise(isShown);
        if (Screens.mainFaceMdt?.view.panel.Alive() is { } city) city.Alpha = isShown ? 1 : 0;
    }

    public override void OnClose()
    {
        ShowCity(true);
        if (view.NameInput_ip.Alive() is { } input) input.Value = "";
        if (ZORUR.UIMgr.isOpenFace(PanelID.MainFace)) UIMgr.ScreenShown.Raise(PanelID.MainFace);
    }

    public override void OnDestroy() => ZEventCenter.RemoveEventListener(MsgGuide.Named, OnNamed);

    void RandomName() => view.NameInput_txt.Text = view.NameInput_ip.Value = RoleNames.Draw();

    void OnNamed()
    {
        Screens.CloseCreateRoleFace();
        MsgGuide.Instance.ReqSaveGuideID(NamingGroup);
        ZORUR.GameDataMgr.guideData.ActivedGuideGroup(NamingGroup);
    }
}

[Template("UI/Account/CreateRoleFace")]
public partial class CreateRolePanel : PanelBase;

public sealed class CreateRoleFaceView : CreateRolePanel;
