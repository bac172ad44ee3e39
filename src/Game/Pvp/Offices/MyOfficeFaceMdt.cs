namespace Bannerhall.Game;

/// <summary>The player's own office, and the way out of it.</summary>
[Screen(PanelID.PvpFFMyOfficeFace, Field = "myOfficeMdt")]
public sealed partial class MyOfficeFaceMdt : MediatorBase<FFMyOfficeUIPanel>
{
    const int Score = 3865, AskToResign = 3881;

    public override void OnInit()
    {
        view.Button_close_go.OnTap(Screens.CloseMyOfficeFace);
        view.Button_tuiwei_go.OnTap(static () => Screens.OpenDialogFace(Text(AskToResign), DialogType.Cancel_Sure,
            [MsgFightfor.Instance.ReqResign]));
    }

    public override void OnOpen()
    {
        While(open: MsgLogin.PlayerChanged, UpdatePanel);
        UpdatePanel();
    }

    void UpdatePanel()
    {
        var (country, office) = (Player.Country, Player.Office);
        view.Sprite_haveOffice_go.Active = office != OFFICE_NAME.NONE;
        view.Label_nohaveOffice_go.Active = office == OFFICE_NAME.NONE;
        if (office == OFFICE_NAME.NONE) return;
        view.Sprite_country_sp.SpriteName = FightForData.GetCountrySpriteName(country);
        view.Label_office_txt.Text = FightForData.GetOfficeName(country, office);
        view.Label_salary_txt.Text = Text(Texts.DailySalary, FightForData.RowOf(office)?.Salary);
        view.Label_plus_txt.Text = FightForData.GetOfficePlusDes(country, office);
        view.Label_scorePlus_txt.Text = Text(Score, JSUtil.GetPercentValue(FightForData.GetOfficeScorePlus(office), 100, 2));
    }
}

[Template("UI/Contests/PvpFFMyOfficeFace")]
public sealed partial class FFMyOfficeUIPanel : PanelBase;
