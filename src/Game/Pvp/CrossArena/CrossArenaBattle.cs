using System.Globalization;

namespace Bannerhall.Game;

/// <summary>A round of the arena between servers. Its screen asks for the battle and shows what came of it.</summary>
sealed class CrossArenaBattle() : SeriesBattle(FunctionType.CBT_PVP_InterService, FinishPanelType.PVPInterService)
{
    static ArenaInterServiceData Arena => Data.arenaInterServiceData;

    public override bool NeedsFullLineup => false;
    public override void AskToEnter() => LevelMgr.OnEnterCheckPoint_Event.Raise();
    public override CallJSApi.JsObjToCSID Needs => CallJSApi.JsObjToCSID.arenaInterServiceData;

    public override void Gather(StageAssets found)
    {
        foreach (var hero in new[] { Arena.ourPlayerData, Arena.enemyPlayerData }.SelectMany(static side => side?.GetAISHeroInfosByRound() ?? []))
            found.AddHero(hero.heroId);
        found.Add(PanelData.GetPanelVO(PanelID.CombatUI_AIS_PVPFace).fullPath);      // only this screen leads on, and a round may be over in seconds
    }

    public override List<CSHeroUnit?> Squad => CSHeroData.ByLocation([.. Copies.arenaInterServiceData.ourPlayerData.heroGroups]);
    public override List<CSHeroUnit?> Opponents(CSHeroUnit[] heroes) => base.Opponents(Copies.arenaInterServiceData.enemyPlayerData.heroGroups);

    public override void TakeWounds(string own, string enemies, bool isWin)
    {
        foreach (var (lines, isOwn) in new[] { (own, true), (enemies, false) })
            foreach (var line in lines.Split('\n', StringSplitOptions.RemoveEmptyEntries))
                if (NumberList.Parse(line, '_', static field => int.Parse(field, CultureInfo.InvariantCulture)) is [var id, _, _, var hp, var rage])
                    Arena.SetHpOrMp(isOwn, id, hp, rage);
    }

    public override void CountHurt(int hero, bool isOwn, float damage) => Arena.SetHurt(hero, isOwn, damage);

    public override Action Result(bool isWin) => static () => { };

    public override PanelID ReturnsTo => PanelID.MainFace;
    public override void ComeBack() => MsgArenaInterService.Instance.Req15001();
}
