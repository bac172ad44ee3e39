namespace Bannerhall.Game;

/// <summary>What the reinforcements of a line-up lend to it, added up.</summary>
[Screen(PanelID.TeamReinInfoFace)]
public sealed partial class TeamReinInfoFaceMdt : MediatorBase<TeamReinInfoUIPanel>
{
    const int Explanation = 40502, Health = 40510, Body = 40511, Mind = 40512, Attack = 40513;
    const int BackWidth = 934, BackMargin = 50;

    /// <summary>The heroes by place; less than 1 where there is none.</summary>
    IReadOnlyList<int> heroTeamList = [];

    public override int needPanelNum => 3;

    public void SetData(IReadOnlyList<int> teamList) => heroTeamList = teamList;

    public override void OnInit() => view.Close_go.OnTap(Screens.CloseTeamReinInfoFace);

    public override void OnOpen()
    {
        var (hp, attack, body, mind) = Total();
        view.curRein01_txt.Text = Text(Health, hp);
        view.curRein02_txt.Text = Text(Body, body);
        view.curRein03_txt.Text = Text(Attack, attack);
        view.curRein04_txt.Text = Text(Mind, mind);
        view.ReinAddInfo_txt.Text = Text(Explanation);
        (view.Sprite_bgDown_sp.Width, view.Sprite_bgDown_sp.Height) = (BackWidth, view.ReinAddInfo_txt.Height + BackMargin);
    }

    (uint Health, uint Attack, uint Body, uint Mind) Total()
    {
        var sum = (0u, 0u, 0u, 0u);
        for (var place = PlayerData.FIGHT_HERO_NUM + Player.SUB_FIGHT_HERO_NUM; place < heroTeamList.Count; place++)
        {
            if (heroTeamList[place] < 1 || Find((uint)heroTeamList[place]) is not { } hero || CfgMgr.Instance.GetHeroEmbattleCfg(place + 1) is not { } row)
                continue;
            var lent = Formula.ComputReinPlusAtt(hero.hp, hero.attack, hero.phy_def, hero.mag_def, row.attPlus);
            sum = (sum.Item1 + lent.hp, sum.Item2 + lent.attack, sum.Item3 + lent.phy_def, sum.Item4 + lent.mag_def);
        }
        return sum;
    }

    static HeroUnit? Find(uint id) => LineupPlaces.IsOfOther ? LineupPlaces.Other?.GetHeroUnit(id) : Roster.GetHeroUnit(id);
}

[Template("UI/Team/TeamReinInfoFace")]
public partial class TeamReinInfoUIPanel : PanelBase;
