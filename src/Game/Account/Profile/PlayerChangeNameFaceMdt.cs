using System.Text.RegularExpressions;

namespace Bannerhall.Game;

/// <summary>Renames the role. The first names are free.</summary>
[Screen(PanelID.PlayerChangeNameFace)]
public sealed partial class PlayerChangeNameFaceMdt : MediatorBase<PlayerChangeNameFaceView>
{
    const int Cost = 40319;

    public override void OnInit()
    {
        view.Label_Cost_txt.Text = Text(Cost, NameRules.Price);
        view.ok_btn.OnTap(Rename);
        view.NameInput_ip.Submitted.Set(_ => Rename());
        view.Cancel_btn.OnTap(Screens.ClosePlayerChangeNameFace);
        view.NameInput_ip.HoldsProposal = true;
        NameDie.Bind(view.ran_sp, () => view.NameInput_ip.Value = RoleNames.Draw());
    }

    public override void OnOpen()
    {
        view.Label_Info_txt.Object.Active = view.Label_Cost_txt.Object.Active = false;
        While(open: MsgGuide.Named, Screens.ClosePlayerChangeNameFace);
        While(open: MsgGuide.RenamingsTold, ShowPrice);
        WhenRefused<Request10051>(() => RoleNames.WriteOn(view.NameInput_ip));
        MsgGuide.Instance.ReqRoleNameTimes();
        view.NameInput_ip.Value = ServerTag().Replace(Player.Name, "");
    }

    public override void OnClose()
    {
        if (view.NameInput_ip.Alive() is { } input) input.Value = "";
    }

    void ShowPrice()
    {
        var isFree = Player.roleNameTimes < NameRules.Free;
        view.Label_Info_txt.Object.Active = isFree;
        view.Label_Cost_txt.Object.Active = !isFree;
    }

    void Rename()
    {
        if (!view.Label_Info_txt.Object.Active && !view.Label_Cost_txt.Object.Active) return;      // nobody has told him yet what it costs
        if (Player.roleNameTimes < NameRules.Free || Player.IsGoldFulfil(NameRules.Price)) RoleNames.Ask(view.NameInput_ip);
    }

    /// <summary>What a merge of servers has put before a name.</summary>
    [GeneratedRegex(@"\[\w*\d*\]")]
    private static partial Regex ServerTag();
}

[Template("UI/Account/PlayerChangeNameFace")]
public partial class PlayerChangeNameUIPanel : PanelBase;

public sealed class PlayerChangeNameFaceView : PlayerChangeNameUIPanel;
