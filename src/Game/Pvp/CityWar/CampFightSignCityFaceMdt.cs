/*
 * Lets the player put one of three signs on each of five cities. Choose loads a city's stored sign
 * into curCityState, a tap on a mark changes only that local choice, and the ok button sends it.
 * The signs on the cities follow when OnSigned receives the answer, stores it in the city unit and
 * calls ShowMarks.
 */
namespace Bannerhall.Game;

/// <summary>Marks how much the own country wants each city.</summary>
[Screen(PanelID.CampFightSignCityFace, Field = "campFightSignCityMdt")]
public sealed partial class CampFightSignCityFaceMdt : MediatorBase<CampFightSignCityPanel>
{
    /// <summary>
    /// Must stay in the order of Marks, since both are read with the same index.
    /// </summary>
    static readonly CITY_SIGN_STATE[] states = [CITY_SIGN_STATE.IMPORT, CITY_SIGN_STATE.NORMAL, CITY_SIGN_STATE.GIVEUP];

    CITY_ID curCity;
    CITY_SIGN_STATE curCityState;

    static CampFightData War => ZORUR.GameDataMgr.campFightData;

    /// <summary>
    /// The position plus one is the CITY_ID, so the order carries meaning.
    /// </summary>
    SceneObject[] Cities => [view.Button_city_luoyang, view.Button_city_yecheng, view.Button_city_xuchang, view.Button_city_chengdu, view.Button_city_jianye];
    SceneObject[] Marks => [view.Button_selete_sign_import, view.Button_selete_sign_normal, view.Button_selete_sign_giveup];

    public override void OnInit()
    {
        view.Button_close_go.OnTap(Screens.CloseCampFightSignCityFace);
        // Choosing the same city again reloads its stored sign and so drops a choice not yet sent.
        view.Button_cancel_go.OnTap(() => Choose(curCity));
        view.Button_ok_go.OnTap(() => MsgCampFight.Instance.ReqSignCity(curCity, curCityState));
        for (var i = 0; i < Cities.Length; i++)
        {
            // The loop has a single i for all lambdas, which would be 5 by the time of a tap; the
            // local keeps each button's own city.
            var city = (CITY_ID)(i + 1);
            Cities[i].OnTap(() => Choose(city));
        }
        for (var i = 0; i < states.Length; i++)
        {
            var state = states[i];
            Marks[i].OnTap(() =>
            {
                curCityState = state;
                ShowChoice();
            });
        }
    }

    public override void OnOpen()
    {
        While(open: MsgCampFight.SignedUp, OnSigned);
        Choose(CITY_ID.CT_LUOYANG);
        ShowMarks();
    }

    void Choose(CITY_ID city)
    {
        (curCity, curCityState) = (city, War.GetCityUnit(city)?.signState ?? CITY_SIGN_STATE.NONE);
        ShowChoice();
    }

    void ShowChoice()
    {
        for (var i = 0; i < Cities.Length; i++) Cities[i].Find("Sprite_selete")!.Active = (CITY_ID)(i + 1) == curCity;
        // NONE is not among the states, so a city without a sign lights no mark.
        for (var i = 0; i < states.Length; i++) Marks[i].Find("Sprite_selete")!.Active = states[i] == curCityState;
    }

    void ShowMarks()
    {
        for (var i = 0; i < Cities.Length; i++)
        {
            var mark = Cities[i].Find("selectState_sp")!;
            // The pattern fails for an absent unit as well as for NONE, so the unit is known to
            // exist in the next line.
            mark.Active = War.GetCityUnit((CITY_ID)(i + 1)) is { signState: not CITY_SIGN_STATE.NONE };
            if (mark.Active) mark.Get<Sprite>()!.SpriteName = CityMarks.Of(War.GetCityUnit((CITY_ID)(i + 1))!.signState);
        }
    }

    void OnSigned(int city, int flag)
    {
        // Uses the city named in the answer, as another one may have been chosen since the
        // request.
        War.GetCityUnit((CITY_ID)city)?.SetSignCity((CITY_SIGN_STATE)flag);
        ShowMarks();
    }
}

[Template("UI/CampFight/CampFightSignCityFace")]
public sealed partial class CampFightSignCityPanel : PanelBase
{
    [At] public SceneObject Button_ok_go, Button_city_luoyang, Button_city_yecheng, Button_city_xuchang, Button_city_chengdu, Button_city_jianye;
    [At] public SceneObject Button_selete_sign_import, Button_selete_sign_normal, Button_selete_sign_giveup;
}
