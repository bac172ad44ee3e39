using static Bannerhall.Game.UITileFaceMdt.TileViewType;

namespace Bannerhall.Game;

// Which counters the bar shows over which screen.
partial class UITileFaceMdt
{
    public enum TileViewType
    {
        None, Back, Back_Salary, Back_Strength, Back_Power_Coins_Gold, Back_Strength_Energy_Coins_Gold,
        Back_EscortTimes_robTime_Coins_Gold, Back_Prop01_Prop02_Coins_Gold, Player_Strength_energy_Coins_Gold, Back_Power,
        Back_SimpleEnlist_SpecialEnlist_Coins_Gold,
    }

    const int CounterWidth = 286;
    const int PowerText = 2089, OwnPowerText = 70121;

    void ArrangeFor(PanelID id)
    {
        var isOther = IsOtherPlayer;
        (TileViewType Layout, int Caption) look = id switch
        {
            PanelID.MainFace => (Player_Strength_energy_Coins_Gold, 0),
            PanelID.SceneFace => (Back_Strength, 0),
            PanelID.HeroFace or PanelID.MingGeFace => (Back_Power, 0),
            PanelID.HeroInfoFace or PanelID.HeroStarTrainFace or PanelID.EmbattleFace or PanelID.EmbattleAttrInfoFace => (Back_Power_Coins_Gold, PowerText),
            PanelID.HeroStarArtificeFace => (None, 0),
            PanelID.BiaocheMainFace => (Back_EscortTimes_robTime_Coins_Gold, 0),
            PanelID.HallOfFameFace or PanelID.HallOfFameChallengeFace or PanelID.ShiLiJieZhuFace => (Back, 0),
            PanelID.PvpFightForFace or PanelID.pvpFightForOfficeListFace => (Back_Salary, 0),
            PanelID.TeamFace => isOther ? (Back_Power, PowerText) : (Back_Power_Coins_Gold, OwnPowerText),
            PanelID.CardFace => (Back_SimpleEnlist_SpecialEnlist_Coins_Gold, 0),
            PanelID.HolidayActivityFace => (Back_Prop01_Prop02_Coins_Gold, 0),
            _ => (Back_Strength_Energy_Coins_Gold, 0),
        };
        SetViewShow(look.Layout);
        if (look.Caption != 0) view.power_lb.Text = Text(look.Caption);
        if (look.Layout == Back_Salary) view.SpriteBg.Object.Active = false;
    }

    public void SetViewShow(TileViewType type)
    {
        view.SpriteBg.Object.Active = type != None;
        view.LabelChapter.Object.Active = view.LabelChapterName.Object.Active = type == Back_Strength;
        ShowObjectUI(ObjectsOf(type));
        PackCounters();
    }

    public void ShowObjectUI(IReadOnlyList<SceneObject> shown)
    {
        foreach (var part in uiAttList) part.Active = false;
        foreach (var part in shown) part.Active = true;
        if (shown.Contains(view.Button_back_go)) view.LabelChapter.Object.Active = view.LabelChapterName.Object.Active = currentPanelId == PanelID.SceneFace;
    }

    IReadOnlyList<SceneObject> ObjectsOf(TileViewType type)
    {
        var (back, strength, energy) = (view.Button_back_go, view.PlayerStrength_go.Object, view.PlayerEnergy_go);
        var (power, coins, gold) = (view.PlayerPowerNew_go, view.PlayerCoins_go, view.PlayerGold_go);
        return type switch
        {
            Back => [back],
            Back_Salary => [back, view.PlayerSalary_go],
            Back_Strength => [back, strength],
            Back_Power => [back, power],
            Back_Power_Coins_Gold => [back, power, coins, gold],
            Back_Strength_Energy_Coins_Gold => [back, strength, energy, coins, gold],
            Back_EscortTimes_robTime_Coins_Gold => [back, view.BiaocheEscortTimes_go, view.BiaocheRobTimes_go, coins, gold],
            Back_Prop01_Prop02_Coins_Gold => [back, view.Prop01_go, view.Prop02_go, coins, gold],
            Back_SimpleEnlist_SpecialEnlist_Coins_Gold => [back, view.PlayerSimpleEnlist_go, view.PlayerSpecialEnlist_go, coins, gold],
            Player_Strength_energy_Coins_Gold => [view.PlayerHead_go, strength, energy, coins, gold],
            _ => [],
        };
    }

    /// <summary>The last counter stands at the right end, the others close up to its left.</summary>
    void PackCounters()
    {
        var counters = view.Obj_right_go.Transform;
        var x = 0;
        for (var i = counters.ChildCount - 1; i >= 0; i--)
        {
            if (!counters.Child(i).Object.Active) continue;
            counters.Child(i).LocalPosition = new Vector3(x, 0, 0);
            x -= CounterWidth;
        }
    }
}
