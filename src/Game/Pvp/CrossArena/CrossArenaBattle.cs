using System.Globalization;

namespace Bannerhall.Game;

/// <summary>A round of the arena between servers. Its screen asks for the battle and shows what came of it.</summary>
sealed class CrossArenaBattle() : BattleKind(FunctionType.CBT_PVP_InterService, FinishPanelType.PVPInterService)
{
    static ArenaInterServiceData Arena => Data.arenaInterServiceData;

    public override bool HasOwnLineup => true;
    public override void AskToEnter() => LevelMgr.OnEnterCheckPoint_Event.Raise();
    public override CallJSApi.JsObjToCSID Needs => CallJSApi.JsObjToCSID.arenaInterServiceData;

    public override IEnumerable<int> HeroIds => new[] { Arena.ourPlayerData, Arena.enemyPlayerData }
        .SelectMany(static side => side?.GetAISHeroInfosByRound() ?? []).Select(static hero => hero.heroId);

    public override List<CSHeroUnit?> Squad => CSHeroData.ByLocation([.. Copies.arenaInterServiceData.ourPlayerData.heroGroups]);
    public override List<CSHeroUnit?> Opponents(CSHeroUnit[] heroes) => base.Opponents(Copies.arenaInterServiceData.enemyPlayerData.heroGroups);

    public override bool IsDuel => true;

    public override bool KeepsWounds => true;

    public override void TakeWounds(string own, string enemies, bool isWin)
    {
        foreach (var (lines, isOwn) in new[] { (own, true), (enemies, false) })
            foreach (var line in lines.Split('\n', StringSplitOptions.RemoveEmptyEntries))
                if (NumberList.Parse(line, '_', static field => int.Parse(field, CultureInfo.InvariantCulture)) is [var id, _, _, var hp, var rage])
                    Arena.SetHpOrMp(isOwn, id, hp, rage);
    }

    public override bool CountHurt(int hero, bool isOwn, float damage)
    {
        Arena.SetHurt(hero, isOwn, damage);
        return true;
    }

    public override void Lose() { }
    public override void ShowVictory() { }
    public override void ShowDefeat() { }

    public override PanelID ReturnsTo => PanelID.MainFace;
    public override void ComeBack() => MsgArenaInterService.Instance.Req15001();
}
