using static Bannerhall.Game.FunctionType;

namespace Bannerhall.Game;

/// <summary>For a building in the war of alliances.</summary>
abstract class WarBattle(FunctionType type, FinishPanelType finish) : BattleKind(type, finish)
{
    public override bool NeedsFullLineup => false;

    /// <summary>Who has fallen before leaves the place empty.</summary>
    public override List<CSHeroUnit?> Opponents(CSHeroUnit[] heroes) => [.. heroes.Select(static hero => OpponentHealth.Of(hero.id) > 0 ? hero : null)];

    public override void Strengthen(Hero hero) => hero.AddBonuses(AllianceWar.OwnBonuses, withValue: false);
    public override void Strengthen(HeroNpc opponent) => opponent.AddBonuses(AllianceWar.OpponentBonuses, withValue: false);

    public override void Report(ReqChapterFinishData finish, bool isWin) => MsgAllianceZhengba.Instance.ReqAttackResult(isWin);
    public override Action? Result(bool isWin) => isWin ? static () => Screens.OpenBossFinishFace(isAsking: true, FinishPanelType.zhengba_building_boss) : null;
    public override PanelID GoesOnAt => PanelID.AllianceZhengbaFace;
}

sealed class WarGuardianBattle() : WarBattle(CBT_zhengba_building_boss, FinishPanelType.zhengba_building_boss)
{
    public override void Gather(StageAssets found)
    {
        base.Gather(found);
        found.AddMonster(AllianceWar.BuildingBoss);
    }

    public override void PlaceEnemies(NpcMgr enemies) => enemies.StartWaves(withOthers: false);
    public override List<CSHeroUnit?> Opponents(CSHeroUnit[] heroes) => CSHeroData.ByLocation([.. heroes]);
    public override bool CountsAnyway(GameMgr battle, bool isLeaving) => true;

    public override void Report(ReqChapterFinishData finish, bool isWin)
    {
        finish.bossHpPer = (uint)(NpcMgr.instance.CurBossCOnsumeHpPer * 10000);
        base.Report(finish, isWin: false);
    }
}

sealed class WarHolderBattle() : WarBattle(CBT_zhengba_building_player, FinishPanelType.zhengba_building_player);

sealed class WarConquestBattle() : WarBattle(CBT_zhengba_player_zhanling, FinishPanelType.zhengba_player_zhanling)
{
    public override void Report(ReqChapterFinishData finish, bool isWin) => base.Report(finish, isWin: false);
}

sealed class WarRaidBattle() : WarBattle(CBT_zhengba_player_lueduo, FinishPanelType.zhengba_player_lueduo);
