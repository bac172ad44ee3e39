namespace Bannerhall.Game;

partial class FaceCenter
{
    public Login? loginMdt;
    public void OpenLogin() => Open(ref loginMdt);

    public LoginSeletAreaNewMdt? loginSeletAreaNewMdt;
    public void OpenLoginSeleAreaNewFace() => Open(ref loginSeletAreaNewMdt);
    public void CloseLoginSeleAreaNewFace() => Close(loginSeletAreaNewMdt);

    public QueueLoginFaceMdt? queueLoginFaceMdt;
    public void OpenQueueLoginFace(object?[] datas) => Open(ref queueLoginFaceMdt, mdt => mdt.SetData(datas));
    public void CloseQueueLoginFace() => Close(queueLoginFaceMdt);

    public CreateRoleFaceMdt? createRoleFaceMdt;
    public void OpenCreateRoleFace() => Open(ref createRoleFaceMdt);
    public void CloseCreateRoleFace() => Close(createRoleFaceMdt);

    public PlayerFaceMdt? playerFaceMdt;
    public void OpenPlayerFace() => Open(ref playerFaceMdt);
    public void ClosePlayerFace() => Close(playerFaceMdt);

    public PlayerSystemSetFaceMdt? palyerSystemSetFaceMdt;
    public void OpenPlayerSystemSetFace() => Open(ref palyerSystemSetFaceMdt);
    public void ClosePlayerSystemSetFace() => Close(palyerSystemSetFaceMdt);

    public PlayerChangeNameFaceMdt? playerChangeNameFaceMdt;
    public void OpenPlayerChangeNameFace() => Open(ref playerChangeNameFaceMdt);
    public void ClosePlayerChangeNameFace() => Close(playerChangeNameFaceMdt);

    public PlayerChangeHeadIconFaceMdt? playerChangeHeadIconFaceMdt;
    public void OpenPlayerChangeHeadIconFace() => Open(ref playerChangeHeadIconFaceMdt);
    public void ClosePlayerChangeHeadIconFace() => Close(playerChangeHeadIconFaceMdt);

    public ZhanDuiShengJiFaceMdt? zhanDuiShengJiFaceMdt;
    public void OpenZhanDuiShengJi() => Open(ref zhanDuiShengJiFaceMdt);
    public void CloseZhanDuiShengJi() => Close(zhanDuiShengJiFaceMdt);
}
