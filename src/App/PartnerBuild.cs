using Bannerhall.Game;
using Bannerhall.LocalServer;

namespace Bannerhall.App;

/// <summary>The game starts as the publishing partner's build does, and the local server stands in for him.</summary>
static class PartnerBuild
{
    public static void Start(Server server)
    {
        BuildSettings.Set("sdkSwitch", """{"plenx":"1","localPush":"1"}""");
        VersionMgr.Instance.isSdkLogin = true;
        SdkHost.Current.Answer = new PartnerStandIn(server.Channels, "player") { AsksToLeave = AskToLeave }.Answer;
    }

    /// <summary>His build ends with the back key: a slip must not be enough.</summary>
    static void AskToLeave(Action leave)
    {
        if (!ConfigAssetMgr.Instance.isLoaded) leave();
        else if (!ZORUR.UIMgr.isOpenFace(PanelID.DialogFace)) ZORUR.FaceCenter.AskToLeave(leave);
    }
}
