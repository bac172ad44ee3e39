namespace Bannerhall.Game;

/// <summary>Everything that a formation gives, added up. Drawn once when it opens.</summary>
[Screen(PanelID.AttributeInfoFace, Field = "attributeInfoMdt")]
public sealed partial class AttributeInfoFaceMdt : MediatorBase<AttributeInfoUIPanel>
{
    const int Nothing = 130;

    /// <summary>In the order of the list. Keys of tables that are not here add nothing.</summary>
    static readonly (string Key, string Name)[] shown =
    [
        ("hp", "hp"), ("attack", "attack"), ("phy_def", "phy_def"), ("mag_def", "mag_def"), ("crit", "crit"), ("anticrit", "anticrit"), ("block", "block_per"),
        ("destory", "destory"), ("dodge", "dodge"), ("hitrate", "hitrate"), ("fury", "fury"), ("addHp", "addHp"), ("addTreat", "addTreat"),
        ("hurtTreat", "hurtTreat"),
        ("real_damage", "real_damage"), ("damage_bonus", "damage_bonus"), ("damage_reduce", "damage_reduce"),
    ];

    JSCEmbattleCfg? curEmbattleCfg;
    EmbattlePosition? curEmbattlePosition;

    public void SetData(JSCEmbattleCfg? row, EmbattlePosition? formation) => (curEmbattleCfg, curEmbattlePosition) = (row, formation);

    public override void OnInit() => view.CloseBtn_sp.OnTap(Screens.CloseAttributeInfoFace);

    public override void OnOpen()
    {
        if (curEmbattleCfg is not { } row) return;
        view.Title1_txt.Text = Text(Texts.Countries + row.countrytype);
        if (curEmbattlePosition is not { } formation || formation.embattleNodeList.Count < row.NodeIds.Length)
        {
            EDebug.LogError("客户端和服务器端配置不一致！！！");
            return;
        }
        var lines = Lines(Sum(row, formation));
        view.content_left_txt.Text = string.Concat(lines.Where(static (_, i) => i % 2 == 0));
        view.content_right_txt.Text = string.Concat(lines.Where(static (_, i) => i % 2 != 0));
        view.content_center_txt.Text = lines.Count == 0 ? Text(Nothing) : "";
    }

    public static Dictionary<string, int> Sum(JSCEmbattleCfg row, EmbattlePosition formation)
    {
        Dictionary<string, int> sums = [];
        if (formation.IsLock)
        {
            Add(row.addtype1, row.addacount1);
            Add(row.addtype2, row.addacount2);
        }
        foreach (var node in formation.embattleNodeList.Take(row.NodeIds.Length))
            if (CfgMgr.Instance.GetEmbattleNodeCfg((int)node.embattleNodeID) is { } its) Add(its.addtype, its.TotalAt(node.nodeLevel));
        return sums;

        void Add(string? key, int amount) => sums[key ?? ""] = sums.GetValueOrDefault(key ?? "") + amount;
    }

    static List<string> Lines(Dictionary<string, int> sums) =>
    [
        .. shown.Where(it => sums.GetValueOrDefault(it.Key) != 0)
            .Select(it => $"{JSUtil.GetAttributeName(it.Name)}:{JSUtil.GetWhiteTxt(FormationTexts.Amount(it.Key, sums[it.Key]))}\n"),
    ];
}

[Template("UI/Team/AttributeInfoFace")]
public partial class AttributeInfoUIPanel : PanelBase;
