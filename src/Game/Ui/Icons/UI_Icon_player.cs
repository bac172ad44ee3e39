namespace Bannerhall.Game;

/// <summary>A player's head with the office held in the country.</summary>
[Template("UI/Share/UI_Icon_player")]
public sealed partial class UI_Icon_player : UI_Icon
{
    [At("Sprite_icon")]   Sprite head;
    [At("Sprite_quitly")] Sprite frame;
    [At("Label_office")]  Label office;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        office.Object.Active = false;
    }

    /// <summary>The signed-in player, whatever the id.</summary>
    public override void Initialize(uint id)
    {
        var icon = Player.Icon;
        Init(icon == "" ? "touxiang_haldren" : icon, 0);
    }

    /// <param name="quality">Not used: every player has the same frame.</param>
    public void Init(string headName, int quality)
    {
        head.SpriteName = headName;
        frame.SpriteName = "tubiaopinzhi_changtai";
        (office.Text, office.Object.Active) = ("", false);      // of whom the icon showed before
    }

    public void ShowPlayerOffice(int country, int officeId)
    {
        if (officeId == 0) return;
        office.Text = FightForData.GetOfficeName((COUNTRY)country, (OFFICE_NAME)officeId);
        office.Object.Active = office.Text != "";
    }

    public void setHideIcon(bool isShow) => head.Object.Active = isShow;
    public void setOffice(bool isShow) => office.Object.Active = isShow;
    public string returnOffice() => office.Text;
}
