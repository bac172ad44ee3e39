/*
 * Moves people of the player's country into and out of a city's team, working on copies until the
 * change is saved. SetData must name the city before the screen opens; OnOpen asks for the
 * players, and TakePlayers fills joinList and unJoinList from the answer. Move and SetAutoJoin
 * shift people between the lists, and Refresh sorts and redraws both. CanClosePanle holds the
 * screen while the team differs from the one in CampFightData; Save sends the team, and Leave
 * closes when the answer comes.
 */
namespace Bannerhall.Game;

/// <summary>The king sends his people to a city. What he has changed is saved when he leaves.</summary>
[Screen(PanelID.CampFightSeleteTeamFace, Field = "campFightSeleteTeamMdt")]
public sealed partial class CampFightSeleteTeamFaceMdt : MediatorBase<CampFightSeleteTeamUIPanel>
{
    const int Members = 4034, IsFull = 4039, ChooseFirst = 4045, NobodyLeft = 4048;

    readonly OneAnswer saved = new();
    ListRows<CFSeleteTeamPlayerItem> joinRows, unJoinRows;
    /// <summary>
    /// Copies of the war's units, so a move and its new byCityId do not touch the data that
    /// HasChanged compares with.
    /// </summary>
    List<CFPlayerUnit> joinList = [], unJoinList = [];
    CITY_ID curCity;
    /// <summary>
    /// Id of the player tapped last, in either list; 0 for nobody.
    /// </summary>
    uint chosen;
    bool weakestFirst, isSaved;

    public override int needPanelNum => 3;

    static CampFightData War => ZORUR.GameDataMgr.campFightData;
    static COUNTRY Country => Player.Country;
    static MsgCampFight Server => MsgCampFight.Instance;

    CFCityUnit? City => War.GetCityUnit(curCity);
    /// <summary>
    /// 0 if the city or its configuration is absent, and then Move and SetAutoJoin report the city
    /// as full.
    /// </summary>
    int Most => City?.cfg?.maxPersonNum ?? 0;

    public void SetData(CITY_ID city) => curCity = city;

    /// <summary>Changes are saved before the screen closes, however it is closed.</summary>
    public override bool CanClosePanle => isSaved || !HasChanged;
    public override void SendCloseEvent() => Save();

    public override void OnInit()
    {
        view.Button_close_go.OnTap(Screens.CloseCampFightSeleteTeamFace);
        view.Button_ok_go.OnTap(() => Server.ReqCityTeams(curCity));
        view.Button_join_go.OnTap(() => Move(unJoinList, joinList, isJoining: true));
        view.Button_signOut_go.OnTap(() => Move(joinList, unJoinList, isJoining: false));
        view.Button_bushu_go.OnTap(SetAutoJoin);
        view.Button_sort_go.OnTap(() =>
        {
            weakestFirst = !weakestFirst;
            Refresh();
        });
        joinRows = new(view.Wrap_team_left_warp, (row, i) => Fill(row, joinList[i]));
        unJoinRows = new(view.Wrap_team_right_warp, (row, i) => Fill(row, unJoinList[i]));
    }

    void Fill(CFSeleteTeamPlayerItem row, CFPlayerUnit player)
    {
        row.UpdateView(player, player.byCityId == curCity, player.id == chosen);
        // The tap must carry the player of this filling, since the row shows somebody else after a
        // sort or a move.
        row.mTransform!.Object.OnTap(() =>
        {
            chosen = player.id;
            Refresh(isKept: true);
        });
    }

    public override void OnOpen()
    {
        While(open: MsgCampFight.TeamTold, TakePlayers);
        While(open: MsgCampFight.CityTeamsTold, Screens.OpenCampFightCityInfoFace);
        While(open: MsgCampFight.SaveRefused, Leave);      // the phase is over: he has been told, and must get out
        view.Panel_teamList_left_pn.Depth = view.Panel_teamList_right_pn.Depth = view.depth + 1;
        (joinList, unJoinList, chosen, isSaved) = ([], [], 0, false);
        // Draws the lists just emptied. Their being empty is also what lets TakePlayers accept the
        // coming answer.
        Refresh();
        Server.ReqTeamPlayers(Country, CITY_ID.NONE);
    }

    /// <summary>
    /// Only the first answer with players counts; a later one would replace the lists and lose
    /// moves not yet saved.
    /// </summary>
    void TakePlayers()
    {
        if (joinList.Count + unJoinList.Count > 0) return;      // he has begun already
        joinList = War.GetPlayerList(Country, curCity).ConvertAll(static player => player.Copy());
        unJoinList = War.GetUnPlayerList(Country, curCity).ConvertAll(static player => player.Copy());
        Refresh();
    }

    void Refresh(bool isKept = false)
    {
        joinList.Sort(CampFightData.SortByPower);
        unJoinList.Sort(weakestFirst ? CampFightData.SortByPowerSmall : CampFightData.SortByPower);
        view.Label_cityName_txt.Text = CampFightData.GetCityName(curCity);
        view.Label_personNum_txt.Text = Text(Members, joinList.Count, Most);
        view.Label_power_txt.Text = $"{joinList.Sum(static player => (long)player.power)}";
        joinRows.Show(joinList.Count, isKept);
        unJoinRows.Show(unJoinList.Count, isKept);
        PointAt(view.Button_joinPar_go, view.Effect_join_go, unJoinList);
        PointAt(view.Button_signOutPar_go, view.Effect_signOut_go, joinList);
    }

    /// <summary>The button for whoever is chosen stands out.</summary>
    void PointAt(SceneObject button, SceneObject effect, List<CFPlayerUnit> list)
    {
        var isNext = list.Exists(player => player.id == chosen);
        button.Transform.LocalScale = new(isNext ? 1.2f : 1);
        effect.Active = isNext;
    }

    void Move(List<CFPlayerUnit> from, List<CFPlayerUnit> to, bool isJoining)
    {
        if (isJoining && joinList.Count >= Most)
        {
            Say(IsFull);
            return;
        }
        if (from.Find(player => player.id == chosen) is not { } moved)
        {
            Say(ChooseFirst);
            return;
        }
        from.Remove(moved);
        to.Add(moved);
        // The copy's byCityId may have changed already, so his former city comes from the war
        // data. In city 1, somebody who came from city 2 returns to 2 when taken out, and somebody
        // who was in 1 from the start gets NONE.
        var before = War.GetPlayerUnit(moved.id, false)?.byCityId ?? CITY_ID.NONE;
        moved.byCityId = isJoining ? curCity : before == curCity ? CITY_ID.NONE : before;
        // If the choice were kept, he would now be found in the other list and the opposite button
        // would stand out.
        chosen = 0;
        Refresh(isKept: true);
    }

    /// <summary>An important city gets the strongest who are free, a given-up one the weakest.</summary>
    void SetAutoJoin()
    {
        if (joinList.Count >= Most)
        {
            Say(IsFull);
            return;
        }
        // People placed in another city are not pulled away. FindAll makes a new list, so the loop
        // below can remove from unJoinList while it runs.
        List<CFPlayerUnit> free = unJoinList.FindAll(static player => player.byCityId == CITY_ID.NONE);
        if (free.Count == 0)
        {
            Say(NobodyLeft);
            return;
        }
        // With any other sign the order shown on the right is reversed, so the sort button has a
        // say in who is taken.
        if (City?.signState == CITY_SIGN_STATE.IMPORT) free.Sort(CampFightData.SortByPower);
        else if (City?.signState == CITY_SIGN_STATE.GIVEUP) free.Sort(CampFightData.SortByPowerSmall);
        else free.Reverse();
        // With room for 20 and 17 in the team, at most 3 are taken; Take copes with fewer being
        // free.
        foreach (var player in free.Take(Most - joinList.Count))
        {
            unJoinList.Remove(player);
            joinList.Add(player);
            player.byCityId = curCity;
        }
        Refresh();
    }

    /// <summary>
    /// Ids are compared as sets, so the order does not matter and a move that was undone is no
    /// change. Two empty lists mean the players have not arrived, which must not look like a team
    /// sent away.
    /// </summary>
    bool HasChanged => joinList.Count + unJoinList.Count > 0
        && !War.GetPlayerList(Country, curCity).Select(static player => player.id).ToHashSet().SetEquals(joinList.Select(static player => player.id));

    void Save()
    {
        // Starts waiting before the request goes out, so the answer finds somebody listening. The
        // whole team is sent, not the differences.
        saved.WaitFor(MsgCampFight.CityChanged, Leave);
        Server.ReqSaveBuShu(curCity, [.. joinList.Select(static player => player.id)]);
    }

    void Leave()
    {
        // Set before closing: after a refused save HasChanged can still be true, and CanClosePanle
        // would hold the screen.
        isSaved = true;
        Screens.CloseCampFightSeleteTeamFace();
    }

    public override void OnClose() => saved.Forget();
}

[Template("UI/CampFight/CampFightSeleteTeamFace")]
public sealed partial class CampFightSeleteTeamUIPanel : PanelBase
{
    [At] public SceneObject Button_ok_go;
}
