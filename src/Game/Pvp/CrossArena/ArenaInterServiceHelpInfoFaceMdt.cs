using System.Globalization;

namespace Bannerhall.Game;

/// <summary>What the arena between servers is about, and what each place of each tier brings.</summary>
[Screen(PanelID.ArenaInterServiceHelpInfoFace, "ArenaInterServiceHelpInfoFaceMdt")]
public sealed partial class ArenaInterServiceHelpInfoFaceMdt : MediatorBase<ArenaInterServiceHelpInfoPanel>
{
    const int Rules = 2, Best = 50541, Servers = 50542, RowHeight = 70;

    readonly List<ArenaInterServiceHelpItem> Items = [];

    public override int needPanelNum => 3;

    static ArenaInterServiceData Arena => ZORUR.GameDataMgr.arenaInterServiceData;

    public override void OnInit() => view.CloseBtn_sp.OnTap(Screens.CloseArenaInterServiceHelpInfoFaceMdt);

    public override void OnOpen()
    {
        view.GridScrollView_pn.Depth = view.depth + 1;
        if (Arena.ourPlayerData is { } mine)
        {
            view.Rank_txt.Text = mine.rank.ToString(CultureInfo.InvariantCulture);
            view.arenaLv_sp.SpriteName = view.hightArenaLv_sp.SpriteName = Arena.IconOf(mine.arenaLv);
            view.HightRank_txt.Text = Text(Best, mine.higthRank);
            view.service_txt.Text = Text(Servers, string.Concat((Arena.matchingServiceIds ?? [])
                .Select(server => server == mine.serviceId ? JSUtil.GetGreenTxt($"[S{server}]") : JSUtil.GetShitYellowColorTxt($"[S{server}]"))));
        }
        view.Info_Conent_txt.Text = (CfgMgr.Instance.GetTextDescriptionCfg(Rules)?.value ?? "").Replace("\\n", "\n", StringComparison.Ordinal);
        ItemBase.ClearItemBase(Items);
        foreach (var reward in CfgMgr.Instance.GetCrosspvpBonusCfgDic().Values)
        {
            var row = AddRow<ArenaInterServiceHelpItem>(view.helpItems_go);
            row.mTransform!.LocalPosition = new Vector3(0, -RowHeight * Items.Count, 0);
            row.SetData(reward);
            Items.Add(row);
        }
        view.GridScrollView_pn.Get<ScrollView>()?.ResetPosition();
    }

    public override void OnClose() => ItemBase.ClearItemBase(Items);
    public override void OnDestroy() => ItemBase.ClearItemBase(Items);
}

[Template("UI/CrossArena/ArenaInterServiceHelpInfoFace")]
public sealed partial class ArenaInterServiceHelpInfoPanel : PanelBase;

/// <summary>What a band of places brings at the end of the season, in the colour of its tier.</summary>
[Template(NAME)]
public sealed partial class ArenaInterServiceHelpItem : ItemBase
{
    public const string NAME = "UI/ArenaInterServiceUI/ArenaInterServiceHelpItem";

    static readonly string[] colors = ["C3C3C3FF", "AEBEBEFF", "FADE55FF", "B8EAEAFF", "82C2F0FF", "FAAF5AFF", "E9830EFF"];

    [At("Rank_txt")] Label rank;

    public void SetData(JSCCrosspvpBonusCfg row)
    {
        rank.Text = GetColorTxt(row.rank_start == row.rank_end
            ? Text(Texts.Place, row.rank_end)
            : Text(Texts.Places, row.rank_start, row.rank_end), row.teamid);
        arenaLv_sp.SpriteName = ZORUR.GameDataMgr.arenaInterServiceData.IconOf(row.teamid);
        Show(money1_sp, money1_txt, row.reward1_id, row.reward1_nb);
        Show(money2_sp, money2_txt, row.reward2_id, row.reward2_nb);
        Show(money3_sp, money3_txt, row.reward3_id, row.reward3_nb);

        void Show(Sprite picture, Label number, int item, int count) =>
            (picture.SpriteName, number.Text) = (CfgMgr.Instance.GetItemCfg(item)?.largeIcon ?? "",
                GetColorTxt(count.ToString(CultureInfo.InvariantCulture), row.teamid));
    }

    public static string GetColorTxt(string text, int tier) => colors.ElementAtOrDefault(tier) is { } color ? JSUtil.GetColorTxt(text, color) : text;
}
