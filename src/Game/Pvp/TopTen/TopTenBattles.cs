using static Bannerhall.Game.FunctionType;

namespace Bannerhall.Game;

/// <summary>Some of the line-up fight.</summary>
/// <param name="part">Of the contest, as the server counts them.</param>
abstract class TopTenBattle(FunctionType type, FinishPanelType finish, int part) : BattleKind(type, finish)
{
    public override bool NeedsFullLineup => false;
    public override List<CSHeroUnit?> Squad => Copies.heroData.Placed(TopTenLineup.Size);
    public override List<CSHeroUnit?> Opponents(CSHeroUnit[] heroes) => base.Opponents([.. heroes.Where(static hero => hero.location <= TopTenLineup.Size)]);

    public override void Report(ReqChapterFinishData finish, bool isWin) => MsgTopTen.Instance.Req_AttackResult(part, isWin);
    public override Action? Result(bool isWin) => isWin ? static () => Screens.OpenBossFinishFace(isAsking: true, FinishPanelType.zhengba_building_boss) : null;
    public override PanelID GoesOnAt => PanelID.Topten_jifen_face;
}

sealed class TopTenPointsBattle() : TopTenBattle(CBT_TOPTEN_jifen, FinishPanelType.TOPTEN_jifen, part: 1);

sealed class TopTenFinalBattle() : TopTenBattle(CBT_TOPTEN_zhengsai, FinishPanelType.TOPTEN_zhengsai, part: 2);
