using static Bannerhall.Game.EquipStrengMasterMdt.StrengMasterToggle;

namespace Bannerhall.Game;

/// <summary>The master bonuses of the chosen hero: what his grade gives, what the next one would, and how far each piece is on the way.</summary>
/// <remarks>Shows the masters of the chosen hero.</remarks>
[Screen(PanelID.EquipStrengMaterFace, "EquipStrengMasterFace", Field = "equipStrengMasterFaceMdt")]
public sealed partial class EquipStrengMasterMdt : MediatorBase<EquipStrengMasterUIPanel>
{
    public enum StrengMasterToggle { equip_streng, equip_refine, baowu_streng, baowu_refine }

    const int AtItsEnd = 2080;
    const int Equipment = 4;      // places; the rest are for treasures

    readonly List<EquipStrengJinduItem> equip_list = [];
    Toggle[] tabs = [];
    HeroUnit? hero;

    /// <summary>The page that the screen shows when it comes back.</summary>
    public static StrengMasterToggle _curTog { get => Data.MasterPage; set => Data.MasterPage = value; }

    public static StrengMasterToggle PageOf(EquipUnit piece, bool isRefining) => (piece.IsTreasure, isRefining) switch
    {
        (false, false) => equip_streng, (false, true) => equip_refine, (true, false) => baowu_streng, _ => baowu_refine,
    };

    public override int needPanelNum => 2;

    static EquipData Data => ZORUR.GameDataMgr.equipData;

    public override void OnInit()
    {
        view.Button_close_btn.OnTap(Screens.CloseEquipStrengMasterFace);
        tabs = [view.Toggle_equip_streng_tog, view.Toggle_equip_refine_tog, view.Toggle_baowu_streng_tog, view.Toggle_baowu_refine_tog];
        for (var i = 0; i < tabs.Length; i++)
        {
            var page = (StrengMasterToggle)i;
            tabs[i].Changed.Add(tab =>
            {
                if (tab.Value && page != _curTog) ShowPage(page);
            });
        }
    }

    public override void OnOpen()
    {
        hero = Roster.GetHeroUnit(Roster.CurSeleteHeroId);
        if (!IsBack) _curTog = equip_streng;
        var (hasEquipment, hasTreasures) = (IsWhole(hero?.wearEquip[..Equipment]), IsWhole(hero?.wearEquip[Equipment..]));
        for (var i = 0; i < tabs.Length; i++)
        {
            var isThere = (StrengMasterToggle)i < baowu_streng ? hasEquipment : hasTreasures;
            JSUtil.SetToggleState(tabs[i].Object, isThere);
            tabs[i].Object.Get<BoxCollider>()!.Enabled = isThere;
        }
        var isTreasurePage = _curTog >= baowu_streng;
        ShowPage(isTreasurePage && !hasTreasures ? equip_streng : !isTreasurePage && !hasEquipment && hasTreasures ? baowu_streng : _curTog);
        While(open: MsgEquip.StockChanged, () =>
        {
            ShowGrades();
            foreach (var row in equip_list) row.UpdatePane();
        });
        While(open: EquipStrengthenFaceMdt.Closing, () => ShowPage(_curTog));      // it lay above, and has chosen the page

        static bool IsWhole(string?[]? worn) => worn != null && Array.TrueForAll(worn, static piece => !string.IsNullOrEmpty(piece));
    }

    void ShowPage(StrengMasterToggle page)
    {
        _curTog = page;
        tabs[(int)page].SetQuietly(true);
        ShowGrades();
        CreatEquipItem();
    }

    void ShowGrades()
    {
        const int Highest = 20;
        if (hero is not { id: var id }) return;
        var (kind, level, highest, title, need) = _curTog switch
        {
            equip_streng => (MasterKind.EquipStreng, Data.getEquipStrengMaster(id), Highest, 2032, 2040),
            equip_refine => (MasterKind.EquipRefine, Data.getEquipRefineMaster(id), Data.masterMaxLv_EquipRefine, 2033, 2041),
            baowu_streng => (MasterKind.TreasureStreng, Data.getTreasureStrengMaster(id), Data.masterMaxLv_BaoWuStreng, 2034, 2042),
            _ => (MasterKind.TreasureRefine, Data.getTreasureRefineMaster(id), Highest, 2035, 2043),
        };
        var now = (int)Math.Min(level, highest);
        view.Label_tileDown_txt.Text = Text(need, now == highest ? Text(AtItsEnd) : NeededFor(_curTog, now + 1));
        ShowSide(kind, now, title, now > 0, view.Label_streng_front_txt, view.Label_streng_front_value_txt, view.Label_attribute_front_txt,
            view.Label_attribute_front_value_txt);
        ShowSide(kind, now + 1, title, now < highest, view.Label_streng_back_txt, view.Label_streng_back_value_txt, view.Label_attribute_back_txt,
            view.Label_attribute_back_value_txt);
        view.Label_Min_txt.Object.Active = now == 0;
        view.Label_Max_txt.Object.Active = now == highest;
        (view.Label_Min_txt.Text, view.Label_Max_txt.Text) = (Text(title + NoneYet), Text(title));
    }

    const int NoneYet = 43;      // from the title of a master to what is said before his first grade

    static void ShowSide(MasterKind kind, int grade, int title, bool isThere, Label name, Label value, Label keys, Label bonuses)
    {
        var lines = isThere ? EquipData.getMasterAtt(EquipData.MasterRow(kind, grade)) : [];
        (name.Text, value.Text) = isThere ? (Text(title), Text(Texts.EquipmentLevel, grade)) : ("", "");
        keys.Text = string.Join('\n', lines.Select(static line => JSUtil.GetAttributeName(line.key)));
        bonuses.Text = string.Join('\n', lines.Select(static line => $"+{line.value}"));
    }

    /// <summary>The level that every piece needs for a grade.</summary>
    internal static int NeededFor(StrengMasterToggle page, int grade) => page switch
    {
        equip_streng => 10 * grade,
        equip_refine => CfgMgr.Instance.GetSuitCfg(EquipData.MasterRow(MasterKind.EquipRefine, grade))?.activate_star ?? 0,
        baowu_streng => CfgMgr.Instance.GetSuitCfg(EquipData.MasterRow(MasterKind.TreasureStreng, grade))?.activate_star ?? 0,
        _ => grade,
    };

    void CreatEquipItem()
    {
        var worn = (_curTog >= baowu_streng ? hero?.wearEquip[Equipment..] : hero?.wearEquip[..Equipment]) ?? [];
        Fill(equip_list, view.Grid_grd, view.EquipStrengJinduItem, worn.Where(static piece => !string.IsNullOrEmpty(piece)),
            (row, piece) => row.Init(piece!, _curTog));
    }
}

/// <summary>A worn piece on its way to the next grade. A tap opens it in the workshop.</summary>
[Template("UI/EquipUI/EquipStrengMasterFace", "EquipStrengJinduItem")]
public sealed partial class EquipStrengJinduItem : IconRow
{
    [At("Label")]                      Label _lab_name;
    [At("Slider_jindu")]               Slider _slider_jindu;
    [At("Slider_jindu/Label_jindu")]   Label _lab_jindu;
    [At("icon")]                       SceneObject place;

    string ID = "";
    EquipStrengMasterMdt.StrengMasterToggle curTog;

    static EquipData Data => ZORUR.GameDataMgr.equipData;
    bool IsRefining => curTog is equip_refine or baowu_refine;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(place, IconType.Icon_equip);
        viewGO.OnTap(() =>
        {
            if (Data.GetEquipUnit(ID) is not { } piece) return;
            Data.CurSeleteEquipId = ID;
            EquipStrengthenFaceMdt.curOpenType = IsRefining ? EquipStrengthenFaceMdt.ShowType.ST_refine : EquipStrengthenFaceMdt.ShowType.ST_streng;
            Data.NextType = piece.IsEquipment ? NextEquipType.NT_Master_Equip : NextEquipType.NT_Master_Baowu;
            Screens.OpenEquipStrengFace();
        });
    }

    public void Init(string piece, EquipStrengMasterMdt.StrengMasterToggle page)
    {
        (ID, curTog) = (piece, page);
        if (Data.GetEquipUnit(ID) is not { config: { } row } unit) return;
        JSUtil.SetNameStr(_lab_name, row.name, unit.Quatily);
        UpdatePane();
        icon.SetIconType(() => icon.EquipIcon?.Initialize(ID));
    }

    public void UpdatePane()
    {
        const long Highest = 20;
        if (Data.GetEquipUnit(ID) is not { } piece) return;
        var (grade, highest) = curTog switch
        {
            equip_streng => (Data.getEquipStrengMaster(piece.heroId), Highest),
            equip_refine => (Data.getEquipRefineMaster(piece.heroId), Data.masterMaxLv_EquipRefine),
            baowu_streng => (Data.getTreasureStrengMaster(piece.heroId), Data.masterMaxLv_BaoWuStreng),
            _ => (Data.getTreasureRefineMaster(piece.heroId), Highest),
        };
        var level = IsRefining ? piece.refineLv : piece.strengthenLv;
        var target = curTog == baowu_streng && level == EquipData.baowuStrengMaxLv
            ? EquipData.baowuStrengMaxLv
            : EquipStrengMasterMdt.NeededFor(curTog, (int)Math.Min(grade + 1, highest));
        _lab_jindu.Text = $"{level}/{target}";
        _slider_jindu.Value = target == 0 ? 1 : (float)level / target;
    }
}

[Template("UI/EquipUI/EquipStrengMasterFace")]
public partial class EquipStrengMasterUIPanel : PanelBase;

partial class EquipData
{
    public EquipStrengMasterMdt.StrengMasterToggle MasterPage;
}
