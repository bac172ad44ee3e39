namespace Bannerhall.Game;

/// <summary>The teams of all countries in a city. A tap on one shows its members.</summary>
[Screen(PanelID.CampFightCityInfoFace, Field = "campFightCityInfoMdt")]
public sealed partial class CampFightCityInfoFaceMdt : MediatorBase<CampFightCityInfoUIPanel>
{
    readonly List<CFTeamItem> teamItemList = [];
    List<CampFightTeamData> teamDataList = [];
    CITY_ID curCityID;

    public void SetData(CITY_ID city, List<CampFightTeamData> teams) => (curCityID, teamDataList) = (city, [.. teams.OrderBy(static team => team.teamCountry)]);

    public override void OnInit() => view.Button_close_go.OnTap(Screens.CloseCampFightCityInfoFace);

    public override void OnOpen() => OnAskedAgain();

    /// <summary>Two cities may have been tapped, one right after the other.</summary>
    public override void OnAskedAgain()
    {
        view.title_txt.Text = CampFightData.GetCityName(curCityID);
        view.Label_noneTip_txt.Object.Active = teamDataList.Count == 0;
        Fill(teamItemList, view.Grid_team_grd, teamDataList, static (row, team) => row.UpdateView(team));
    }

    public override void OnClose() => ItemBase.ClearItemBase(teamItemList);
    public override void OnDestroy() => ItemBase.ClearItemBase(teamItemList);
}

[Template("UI/CampFight/CampFightCityInfoFace")]
public sealed partial class CampFightCityInfoUIPanel : PanelBase;

/// <summary>A country's team in a city.</summary>
[Template(PATH)]
public sealed partial class CFTeamItem : ItemBase
{
    public const string PATH = "UI/CampFightUI/Teams/CFTeamItem";

    readonly OneAnswer answer = new();
    [At("Label_power_tile/Label_power")] Label labelPower;
    [At("Label_jifen_tile/Label_jifen")] Label labelJifen;
    CampFightTeamData? teamData;

    /// <summary>A tap shows the members.</summary>
    public bool CanLookTeamInfo { get; set; } = true;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        viewGO.OnTap(() =>
        {
            if (CanLookTeamInfo && teamData is { } team) Show(team, answer);
        });
    }

    public void UpdateView(CampFightTeamData team)
    {
        teamData = team;
        flag_sp.SpriteName = CampFightData.GetCountryBackgroundName(team.teamCountry);
        CampFightData.GetCountryTextNameWithColor(country_lb, team.teamCountry);
        (Label_teamName.Text, Label_commanderName.Text) = (CampFightData.GetCityName(team.byCityId), team.commanderName);
        (labelPower.Text, labelJifen.Text) = ($"{team.teamPower}", $"{team.teamScore}");
    }

    /// <summary>Asks for a team's members and shows them when they have come.</summary>
    internal static void Show(CampFightTeamData team, OneAnswer answer)
    {
        answer.WaitFor(MsgCampFight.TeamTold, about: (team.teamCountry, team.byCityId),
            () => Screens.OpenCampFightTeamInfoFace(ZORUR.GameDataMgr.campFightData.GetPlayerList(team.teamCountry, team.byCityId)));
        MsgCampFight.Instance.ReqTeamPlayers(team.teamCountry, team.byCityId);
    }

    public override void OnDestroy()
    {
        answer.Forget();
        base.OnDestroy();
    }
}
