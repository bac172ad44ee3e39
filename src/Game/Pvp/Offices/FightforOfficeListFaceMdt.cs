namespace Bannerhall.Game;

/// <summary>The court of a country: its seven offices, and who holds the highest.</summary>
[Screen(PanelID.pvpFightForOfficeListFace, "FightForOfficeListFace", Close = "CloseFightForOfficeListFacee")]
public sealed partial class FightforOfficeListFaceMdt : MediatorBase<FightForOfficeListUIPanel>
{
    readonly List<FightforOfficeItem> officeItemList = [];
    PageTabs? tabs;
    COUNTRY curCountry;

    public override int needPanelNum => 2;

    static FightForData Data => ZORUR.GameDataMgr.fightforData;

    public override void OnInit()
    {
        tabs = new(i => Show((COUNTRY)(i + 1)), [], (view.Button_wei_go, view.Sprite_wei_selete_sp, view.Label_wei_txt),
            (view.Button_shu_go, view.Sprite_shu_selete_sp, view.Label_shu_txt),
            (view.Button_wu_go, view.Sprite_wu_selete_sp, view.Label_wu_txt), (view.Button_qun_go, view.Sprite_qun_selete_sp, view.Label_qun_txt));
        for (var office = OFFICE_NAME.WANG; office < OFFICE_NAME.LENTH; office++)
        {
            var tile = AddRow<FightforOfficeItem>(view.Obj_model_info_go);
            tile.Init(office);
            officeItemList.Add(tile);
        }
    }

    public override void OnOpen()
    {
        view.court_pn.Depth = view.depth + 1;
        While(open: MsgFightfor.CountryTold, () => Show(curCountry));
        curCountry = FightForData.ShownFirst(Data.CurSeleteCountry);
        MsgFightfor.Instance.ReqGetCountInfo(COUNTRY.NONE);
    }

    void Show(COUNTRY country)
    {
        Data.CurSeleteCountry = curCountry = country;
        tabs!.Show((int)country - 1);
        view.country_sp.SpriteName = country switch { COUNTRY.WEI => "bg_wei", COUNTRY.SHU => "bg_shu", COUNTRY.WU => "bg_wu", _ => "bg_qun" };
        foreach (var tile in officeItemList) tile.UpdateView(country);
    }

    public override void OnDestroy() => ItemBase.ClearItemBase(officeItemList);
}

[Template("UI/Contests/pvpFightForOfficeListFace")]
public sealed partial class FightForOfficeListUIPanel : PanelBase;

/// <summary>An office in the court: its holder's name, or how many hold it.</summary>
[Template(PATH)]
public sealed partial class FightforOfficeItem : ItemBase
{
    public const string PATH = "UI/FightForUI/FFOfficeItem";
    const int Offices = 7;

    // The higher an office, the more its title shines.
    static readonly Color king = Color.FromBytes(242, 196, 128);
    static readonly (Color Top, Color Bottom) ministers = (Color.FromBytes(255, 253, 200), Color.FromBytes(253, 143, 4));
    static readonly (Color Top, Color Bottom) others = (Color.FromBytes(241, 234, 118), Color.FromBytes(255, 164, 0));

    [At("Obj_tile")] SceneObject trmTile;
    [At("Label_office")] Label labelOffice;
    [At("Label_office/Label_name")] Label labelName;
    OFFICE_NAME officeIndex;

    public void Init(OFFICE_NAME office) => officeIndex = office;

    public void UpdateView(COUNTRY country)
    {
        if (CfgMgr.Instance.GetFightforHeroStationCfg(((int)country - 1) * Offices + (int)officeIndex) is not { } fs) return;
        trmTile.Transform.LocalPosition = new Vector3(fs.uiTile_x, fs.uiTile_y, 0);
        Sprite_ditu.SpriteName = fs.background_name;
        labelOffice.Transform.LocalPosition = new Vector3(fs.uiTile_name_x, fs.uiTile_salary_x, 0);
        labelOffice.Text = FightForData.GetOfficeName(country, officeIndex);
        if (ZORUR.GameDataMgr.fightforData.GetOfficeData(country, officeIndex) is not { } entry)
            EDebug.LogError($"FightForData._officeList中没有国家:{country},官职:{officeIndex}的数据");
        else labelName.Text = entry.playerList is [var holder] ? holder.name : $"{entry.cfg?.PlaceNum}/{entry.cfg?.PlaceNum}";
        RefOfficeDiff();
    }

    void RefOfficeDiff()
    {
        labelName.Transform.LocalPosition = new Vector3(0, officeIndex == OFFICE_NAME.WANG ? -77 : -70, 0);
        labelName.FontSize = officeIndex <= OFFICE_NAME.TAIWEI ? 32 : 42;
        labelOffice.UsesGradient = true;
        if (officeIndex == OFFICE_NAME.WANG) labelOffice.GradientBottom = king;
        else (labelOffice.GradientTop, labelOffice.GradientBottom) = officeIndex <= OFFICE_NAME.TAIWEI ? ministers : others;
    }
}
