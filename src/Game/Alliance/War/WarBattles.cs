using static Bannerhall.Game.FunctionType;

namespace Bannerhall.Game;

/// <summary>For a building in the war of alliances.</summary>
abstract class WarBattle(FunctionType type, FinishPanelType result) : BattleKind(type, result)
{
    public override bool HasOwnLineup => true;
    public override bool IsDuel => true;

    /// <summary>Who has fallen before leaves the place empty.</summary>
    public override List<CSHeroUnit?> Opponents(CSHeroUnit[] heroes) => [.. heroes.Select(static hero => OpponentHealth.Of(hero.id) > 0 ? hero : null)];

    public override void Strengthen(Hero hero) => hero.AddBonuses(AllianceWar.OwnBonuses, withValue: false);
    public override void Strengthen(HeroNpc opponent) => opponent.AddBonuses(AllianceWar.OpponentBonuses, withValue: false);

    public override void Report(ReqChapterFinishData finish, bool isWin) => MsgAllianceZhengba.Instance.ReqAttackResult(isWin);
    public override void ShowVictory() => Screens.OpenBossFinishFace(isAsking: true, FinishPanelType.zhengba_building_boss);
    public override PanelID GoesOnAt => PanelID.AllianceZhengbaFace;
}

sealed class WarGuardianBattle() : WarBattle(CBT_zhengba_building_boss, FinishPanelType.zhengba_building_boss)
{
    public override bool IsDuel => false;
    public override IEnumerable<int> MonsterIds => AllianceWar.BuildingBoss != 0 ? [AllianceWar.BuildingBoss] : [];
    public override List<CSHeroUnit?> Opponents(CSHeroUnit[] heroes) => CSHeroData.ByLocation([.. heroes]);
    public override bool CountsUntilLeft => true;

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
