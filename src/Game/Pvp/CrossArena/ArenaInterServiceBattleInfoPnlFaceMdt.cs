using System.Globalization;

namespace Bannerhall.Game;

/// <summary>The player's latest fights of the season.</summary>
[Screen(PanelID.ArenaInterServiceBattleInfoPnlFace)]
public sealed partial class ArenaInterServiceBattleInfoPnlFaceMdt : MediatorBase<ArenaInterServiceBattleInfoPnlPanel>
{
    ListRows<AISBattleItem>? rows;
    List<AISRecord> aisRecordList = [];

    public override int needPanelNum => 3;

    public override void OnInit()
    {
        view.Close_sp.OnTap(Screens.CloseArenaInterServiceBattleInfoPnlFace);
        rows = new(view.BattleGrid_warp, (row, i) => row.SetData(aisRecordList[i]));
        rows.Show(aisRecordList.Count);
    }

    public override void OnOpen()
    {
        view.BattleGridScrollView_pn.Depth = view.depth + 1;
        view.Empty_txt.Object.Active = false;
        While(open: MsgArenaInterService.LogTold, records =>
        {
            aisRecordList = records;
            view.Empty_txt.Object.Active = aisRecordList.Count == 0;
            rows?.Show(aisRecordList.Count, isKept: true);
        });
        MsgArenaInterService.Instance.Req15017();
    }
}

[Template("UI/CrossArena/ArenaInterServiceBattleInfoPnlFace")]
public sealed partial class ArenaInterServiceBattleInfoPnlPanel : PanelBase;

/// <summary>A fight: against whom, what it changed, and how each round went.</summary>
[Template(NAME)]
public sealed partial class AISBattleItem : ItemBase
{
    public const string NAME = "UI/ArenaInterServiceUI/AISBattleItem";
    const int Date = 50534, Round = 50535, Won = 50536, Lost = 50537, GivenUp = 50553;

    [At("Icons/Icon1")] SceneObject place;
    InstanceIconItem icon = null!;
    AISRecord? aisRecord;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new(place, IconType.Icon_hero);
        CheckInfobtn.OnTap(() =>
        {
            if (aisRecord is not { } record) return;
            var (own, other) = record.isActive == 1
                ? (record.enemyhurtRoundInfoList, record.ourhurtRoundInfoList)
                : (record.ourhurtRoundInfoList, record.enemyhurtRoundInfoList);
            Screens.OpenArenaInterServiceHurtInfoPnlFace(own, other);      // the player on the left, as after the fight
        });
    }

    public void SetData(AISRecord record)
    {
        aisRecord = record;
        var isWon = record.isWin == 1;
        (Win.SpriteName, arrows_sp.SpriteName) = isWon ? ("shengliicon", "shangjiantou") : ("shibaiicon", "xiajiantou");
        var change = record.scoreChange.ToString(CultureInfo.InvariantCulture);
        (WinCount_txt.Text, LoseCount_txt.Text) = isWon ? ("+" + change, "") : ("", change);
        (LvNum.Text, Name.Text) = (Text(Texts.CrossArenaLv, record.lv), record.name);
        FightingNum.Text = record.power.ToString(CultureInfo.InvariantCulture);
        TimerLable.Text = Text(Date, JSUtil.FormatTimeYYMMDD_Ticks(record.time));
        icon.ShowHero(record.leader.heroID, record.leader.star, record.leader.evolveLevel);
        content.Text = string.Concat(Rounds(record).Select(static line => line + "\n"));
    }

    /// <summary>Whoever attacked finds his rounds in the half of the attacker.</summary>
    public static IEnumerable<string> Rounds(AISRecord record)
    {
        var own = record.isActive == 1 ? record.enemyhurtRoundInfoList : record.ourhurtRoundInfoList;
        return record.ourhurtRoundInfoList.Zip(own, static (round, mine) =>
        {
            var number = JSUtil.GetChinasesNum(round.round);
            return round.isDropout == 1
                ? Text(GivenUp, number)
                : Text(Round, number, Text(mine.isWin == 1 ? Won : Lost));
        });
    }
}
