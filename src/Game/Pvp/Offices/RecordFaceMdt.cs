using System.Globalization;

namespace Bannerhall.Game;

/// <summary>The player's fights for offices, two in a line, the latest first.</summary>
[Screen(PanelID.PvpFFRecordFace, Field = "recordMdt")]
public sealed partial class RecordFaceMdt : MediatorBase<FFRecordUIPanel>
{
    ListRows<RecordItem>? rows;
    List<FightforRecordData> dataList = [];

    public override int needPanelNum => 2;

    public override void OnInit()
    {
        view.Button_close_go.OnTap(Screens.CloseRecordFace);
        rows = new(view.Wrap_record_warp, (row, i) => row.UpdateView(dataList[i]));
    }

    public override void OnOpen()
    {
        view.Panel_record_pn.Depth = view.depth + 1;
        ZORUR.GameDataMgr.fightforData.HasNewRecords = false;
        dataList = [.. ZORUR.GameDataMgr.fightforData.GetRecordList()];
        view.Empty_txt.Object.Active = dataList.Count == 0;
        rows?.Show(dataList.Count);
    }
}

[Template("UI/Contests/PvpFFRecordFace")]
public sealed partial class FFRecordUIPanel : PanelBase;

/// <summary>A fight for an office.</summary>
[Template(PATH)]
public sealed partial class RecordItem : ItemBase
{
    public const string PATH = "UI/FightForUI/RecordItem";
    const int Won = 3831, Lost = 3832, Gained = 3846, Taken = 3847;

    static readonly (Color Top, Color Bottom) won = (Color.FromBytes(251, 203, 0), Color.FromBytes(174, 10, 0)),
        gained = (Color.FromBytes(255, 231, 207), Color.FromBytes(255, 178, 103)),
        lost = (Color.FromBytes(183, 183, 183), Color.FromBytes(104, 104, 104));

    InstanceIconItem _icon = null!;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        _icon = new(InIcon_head, IconType.Icon_player);
    }

    public void UpdateView(FightforRecordData record)
    {
        var isWon = record.winOrLose != 0;
        Show(Label_state, Text(isWon ? Won : Lost), isWon ? won : lost);
        _icon.SetIconType(() =>
        {
            _icon.PlayerIcon!.Init(record.head, 0);
            _icon.PlayerIcon.ShowPlayerOffice((int)record.count, (int)record.hostOffice);
        });
        (Label_name.Text, Label_fighting.Text) = (record.name, record.power.ToString(CultureInfo.InvariantCulture));
        Label_vipLv.Text = Text(Texts.RivalVip, record.vipLv);
        Label_time.Text = JSUtil.FormatStrTime((long)record.activeTime);
        Show(Label_tip,
            record.officeChange == 1
            ? Text(isWon ? Gained : Taken, FightForData.GetOfficeName(record.count, record.office))
            : "", isWon ? gained : lost);
    }

    static void Show(Label label, string text, (Color Top, Color Bottom) colors)
    {
        label.Text = text;
        label.UsesGradient = true;
        (label.GradientTop, label.GradientBottom) = colors;
    }
}
