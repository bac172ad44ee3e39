using System.Globalization;

namespace Bannerhall.Game;

/// <summary>What has happened in the war, the newest first.</summary>
[Screen(PanelID.AllianceZhengbaLogFace, "AllianceZhengbaLog")]
public sealed partial class AllianceZhengbaLogFaceMdt : MediatorBase<AllianceZhengbaLogUIPanel>
{
    ListRows<ZhengBaLogItem, Response15852.Log>? rows;

    static List<Response15852.Log> Entries => ZhengbaManager.instance.LogList ?? [];

    public override void OnInit()
    {
        view.Button_close_go.OnTap(Screens.CloseAllianceZhengbaLog);
        rows = new(view.ArchieveTask_go, view.log_go, static (row, entry) => row.Init(entry));
    }

    public override void OnOpen()
    {
        view.ArchieveTask_pn.Depth = view.depth + 1;
        rows!.Show(Entries);
    }

    public override void OnAskedAgain() => rows!.Show(Entries, isKept: true);
}

[Template("UI/UnionWar/AllianceZhengbaLogFace", "log_go")]
public sealed partial class ZhengBaLogItem : ItemBase
{
    const uint Bought = 1, Took = 3, Lost = 4;
    const int Building = 3;

    public void Init(Response15852.Log entry)
    {
        time_txt.Text = JSUtil.FormatStrTime(Math.Max(0, (long)ZAD.TimeMgr.serverTime - entry.time));
        var row = CfgMgr.Instance.GetCitybattleLogCfg((int)entry.type);
        log_type_txt.Text = row?.type ?? "";
        log_txt.Text = row == null ? "" : EString.EFormat(row.des, Words(entry));
    }

    /// <summary>Offices and buildings come as their numbers.</summary>
    public static object[] Words(Response15852.Log entry)
    {
        var words = (entry.log ?? "").Split('#');
        var office = entry.type switch { Bought or Took => 0, Lost => 1, _ => -1 };
        if (office >= 0 && office < words.Length) words[office] = CfgMgr.Instance.GetUnionPrivilegeCfg(Number(words[office]))?.name ?? "";
        if (entry.type is Took or Lost && words.Length > Building) words[Building] = ZhengbaManager.instance.GetNameByBuildingType(Number(words[Building]));
        return [.. words];

        static int Number(string word) => int.TryParse(word, CultureInfo.InvariantCulture, out var number) ? number : 0;
    }
}

[Template("UI/UnionWar/AllianceZhengbaLogFace")]
public partial class AllianceZhengbaLogUIPanel : PanelBase;
