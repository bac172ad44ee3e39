namespace Bannerhall.Game;

/// <summary>The teams of the own country.</summary>
[Screen(PanelID.CampFightLookTeamFace, Field = "campFightLookTeamMdt")]
public sealed partial class CampFightLookTeamFaceMdt : MediatorBase<CampFightLookTeamUIPanel>
{
    readonly List<CFLookTeamItem> teamItemList = [];
    List<CampFightTeamData> teamDataList = [];

    public override int needPanelNum => 2;

    public void SetData(List<CampFightTeamData> teams) => teamDataList = [.. teams.OrderBy(static team => team.teamScore)];

    public override void OnInit() => view.Button_close_go.OnTap(Screens.CloseCampFightLookTeamFace);

    public override void OnOpen()
    {
        view.Panel_teamList_pn.Depth = view.depth + 1;
        view.Label_noneTip_txt.Object.Active = teamDataList.Count == 0;
        Fill(teamItemList, view.Grid_team_grd, teamDataList, static (row, team) => row.UpdateView(team));
    }

    public override void OnClose() => ItemBase.ClearItemBase(teamItemList);
    public override void OnDestroy() => ItemBase.ClearItemBase(teamItemList);
}

[Template("UI/CampFight/CampFightLookTeamFace")]
public sealed partial class CampFightLookTeamUIPanel : PanelBase;

/// <summary>A team of the own country, with a button that shows its members.</summary>
[Template(PATH)]
public sealed partial class CFLookTeamItem : ItemBase
{
    public const string PATH = "UI/CampFightUI/Teams/CFLookTeamItem";

    readonly OneAnswer answer = new();
    [At("Label_power_tile/Label_power")] Label labelPower;
    [At("Label_jifen_tile/Label_jifen")] Label labelScrol;

    public void UpdateView(CampFightTeamData team)
    {
        (Label_country.Text, Label_city.Text, Label_name.Text) = (FightForData.GetCountryName(team.teamCountry),
            CampFightData.GetCityName(team.byCityId), team.commanderName);
        (labelPower.Text, labelScrol.Text) = ($"{team.teamPower}", $"{team.teamScore}");
        Button_look.OnTap(() => CFTeamItem.Show(team, answer));
    }

    public override void OnDestroy()
    {
        answer.Forget();
        base.OnDestroy();
    }
}

/// <summary>The members of a team, those with the most points first.</summary>
[Screen(PanelID.CampFightTeamInforFace, Field = "campFightTeamInfoMdt")]
public sealed partial class CampFightTeamInfoFaceMdt : MediatorBase<CampFightTeamInfoUIPanel>
{
    ListRows<CFPlyaerItem> rows;
    List<CFPlayerUnit> playerDataList = [];

    public override int needPanelNum => 2;

    public void SetData(List<CFPlayerUnit> members)
    {
        playerDataList = [.. members];
        playerDataList.Sort(CampFightData.SortByScore);
        if (isOpen) rows.Show(playerDataList.Count);      // two teams were asked for, one right after the other
    }

    public override void OnInit()
    {
        view.Button_close_go.OnTap(Screens.CloseCampFightTeamInfoFace);
        rows = new(view.Wrap_players_warp, (row, i) => row.UpdateView(playerDataList[i]));
    }

    public override void OnOpen()
    {
        view.Panel_playerList_pn.Depth = view.depth + 1;
        rows.Show(playerDataList.Count);
    }
}

[Template("UI/CampFight/CampFightTeamInforFace")]
public sealed partial class CampFightTeamInfoUIPanel : PanelBase;

/// <summary>A member of a team.</summary>
[Template(PATH)]
public sealed partial class CFPlyaerItem : ItemBase
{
    public const string PATH = "UI/CampFightUI/Teams/CFPlayerItem";

    [At("Label_power_tile/Label_power")] Label labelPower;
    [At("Label_fightCount_tile/Label_fightCount")] Label labelFightCount;
    [At("Label_jifen_tile/Label_jifen")] Label labelJifen;
    InstanceIconItem insIcon = null!;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        insIcon = new(InsPlayerIcon, IconType.Icon_player);
    }

    public void UpdateView(CFPlayerUnit member)
    {
        WarIcons.Show(insIcon, member);
        (Label_name.Text, labelPower.Text, labelFightCount.Text, labelJifen.Text) = (member.name, $"{member.power}", $"{member.fightCount}", $"{member.score}");
    }
}
