using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Where an item, a currency or a piece of equipment comes from, with a button to each place.</summary>
[Screen(PanelID.PropGetwayFace)]
public sealed partial class PropGetwayFaceMdt : MediatorBase<PropGetwayUIPanel>
{
    readonly List<GetwayItem> _itemList = [];
    InstanceIconItem _insIcon = new();

    static GetwayPanelData Wanted => ZORUR.GameDataMgr.getwayData;

    public override void OnInit()
    {
        _insIcon = new InstanceIconItem(view.Icon_inicon.Object);
        view.Button_close_go.OnTap(Screens.ClosePropGetwayFace);
    }

    public override void OnOpen()
    {
        view.Panel_pn.Depth = view.depth + 1;
        if (Wanted is { type: EPropGetwayType.PGT_Equip, id: 0 }) Wanted.id = (uint)GetwayPanelData.GetEquipId(Wanted);
        While(open: MsgLogin.PlayerChanged, ShowCount);

        var item = Bag.GetPropUnitInCfg(Wanted.id, 0);
        _insIcon.UpdateIconType(Wanted.type == EPropGetwayType.PGT_Equip ? IconType.Icon_equip : IconType.Icon_goods);
        _insIcon.SetIconType(Wanted.id);
        JSUtil.SetNameStr(view.Label_name_txt, item.config?.name ?? "", item.Quatily);
        view.Label_num_tile_txt.Object.Active = Wanted.type != EPropGetwayType.PGT_Equip;
        ShowCount();
        ShowSources(item.GetwayArr);
    }

    public override void OnClose()
    {
        view.Panel_pn.Get<ScrollView>()?.ResetPosition();
        _insIcon.Clear();
        Wanted.Clear();
        GodEquipFaceMdt.PagesShown.Raise(true);      // the weapon's model shines again
    }

    void ShowCount()
    {
        view.Label_num_txt.Text = Wanted.demandeNum == 0
            ? Bag.Owned(Wanted.id).ToString(CultureInfo.InvariantCulture)
            : $"{Bag.Held(Wanted.id)}/{Wanted.demandeNum}";      // what is worn can't be used up
    }

    void ShowSources(int[] sources)
    {
        view.Label_unLockTip_txt.Object.Active = sources.Length == 0;
        Fill(_itemList, view.Grid_grd, sources, static (row, source) => row.UpdateView(source));
        view.Panel_pn.Get<ScrollView>()?.ResetPosition();
    }
}

[Template("UI/Items/PropGetwayFace")]
public partial class PropGetwayUIPanel : PanelBase;

partial class FaceCenter
{
    public void OpenPropGetwayFace() => Open(ref propGetwayFaceMdt);

    /// <summary>Shows where an item comes from.</summary>
    /// <param name="item">Its id, which is signed in tables and unsigned in messages.</param>
    /// <param name="needed">0 when it doesn't matter how many.</param>
    public void OpenPropGetwayFace(long item, long needed = 0)
    {
        ZORUR.GameDataMgr.getwayData.AssinGotoData(EPropGetwayType.PGT_Prop, (uint)WantedFor(item), (uint)needed);
        OpenPropGetwayFace();
    }

    /// <summary>Who has ascended grows with the chips of the hero that he was: they are exchanged for his.</summary>
    internal static long WantedFor(long item) =>
        CfgMgr.Instance.GetItemCfg((int)item) is { type: (int)PROP_TYPE.PT_HERO_CHIP, hero_id: var hero } && Roster.IsHaveHero((uint)hero)
            && CfgMgr.Instance.GetHerosCfg(hero) is { feishengHeroId: > 0 and var former } ? CfgMgr.Instance.GetHerosCfg(former)?.next_ship ?? item : item;
}
