using static Bannerhall.Game.DefSoulMainType;

namespace Bannerhall.Game;

/// <summary>One defense soul, with a page for each way to improve it.</summary>
[Screen(PanelID.DefenseSoulMain, "DefenseSoulMainUIMdtFace")]
public sealed partial class DefenseSoulMainUIFaceMdt : MediatorBase<DefenseSoulMainUIPanel>
{
    const int WornBy = 5316, OpensWithStars = 80260;

    /// <summary>By <see cref="DefSoulMainType"/>.</summary>
    (Toggle Tab, SceneObject Page, Action<DefSoulUnit> Fill)[] pages = [];
    InstanceIconItem icon;
    DefSoulMainType shownPage;

    static DefSoulData Data => ZORUR.GameDataMgr.defSoulData;

    public void SetData(DefSoulMainType page) => shownPage = page;

    public override void OnInit()
    {
        icon = new InstanceIconItem(view.select_inicon, IconType.Icon_defSoul);
        pages =
        [
            (view.info_tog, view.info_go, UpdateInfoPn), (view.strength_tog, view.strength_go, UpdateStrengthPn),
            (view.upStar_tog, view.upStar_go, UpdateUpStarPn),
            (view.recast_tog, view.recast_go, UpdateRecastPn), (view.awaken_tog, view.awaken_go, UpdateAwakenPn),
        ];
        foreach (var (page, it) in pages.Index())
            it.Tab.Changed.Add(tab =>
            {
                if (tab.Value && page != (int)shownPage) ShowPage((DefSoulMainType)page);
            });
        view.close_sp.OnTap(Screens.CloseDefenseSoulMainUIMdtFace);
        view.change_sp.OnTap(Screens.CloseDefenseSoulMainUIMdtFace);      // to the souls that could be worn instead
        view.remove_sp.OnTap(static () =>
        {
            if (Data._curDefSoulUnit is { heroId: not 0 } soul && Roster.GetHeroUnit(soul.heroId) is { } hero)
                Data.TakeOff(hero, soul.defSoulID);
        });
        view.path_sp.OnTap(static () => Screens.OpenPropGetwayFace(Data._curDefSoulUnit?.id ?? 0));
        view.gotoLeft_sp.OnEachTap(() => Step(-1));
        view.gotoRight_sp.OnEachTap(() => Step(1));
        InitInfo();
        InitGrowth();
        InitRecast();
        view.awaken_sp.OnTap(OnAwakenClick);
    }

    public override void OnOpen()
    {
        While(open: [MsgDefSoul.Changed, MsgDefSoul.StarRaised, DefSoulRecastItem.Changed, MsgDefSoul.AwakeningTold,
            MsgLogin.PlayerChanged, MsgEquip.StockChanged], UpdatePanel);
        While(open: MsgDefSoul.ListTold, ComeBack);
        UpdatePanel();
    }

    /// <summary>Quick star-up has chosen souls of its own and may have used this one up.</summary>
    void ComeBack()
    {
        if (DefenseSoulQuickStarUIFaceMdt.HasChoice) return;      // it tells again when it closes
        if (Data._curDefSoulUnit == null) Screens.CloseDefenseSoulMainUIMdtFace();
        else UpdatePanel();
    }

    public override void OnClose()
    {
        Data.selectRecastPosIDList.Clear();
        Data.curSelectUpStarCostList.Clear();
    }

    void Step(int way)
    {
        if (Data._curDefSoulUnit is not { } soul || Data.GetNeighbour(soul, way) is not { } next) return;
        Data.curSelectUpStarCostList.Clear();
        Data.selectRecastPosIDList.Clear();
        Data._curDefSoulUnit = next;
        UpdatePanel();
    }

    void UpdatePanel()
    {
        if (DefenseSoulQuickStarUIFaceMdt.HasChoice || Data._curDefSoulUnit is not { } soul) return;
        view.gotoLeft_sp.Object.Active = Data.GetNeighbour(soul, -1) is { } before && before != soul;
        view.gotoRight_sp.Object.Active = Data.GetNeighbour(soul, 1) is { } next && next != soul;
        JSUtil.SetNameStr(view.name_txt, soul.config?.name ?? "", (int)soul.starsLv + 1);
        view.introduction_txt.Text = soul.Describe;
        view.belong_txt.Text = soul.heroId == 0 ? "" : Text(WornBy, CfgMgr.Instance.GetHerosCfg((int)soul.heroId)?.name);
        icon.SetIconType(() => icon.DefSoulIcon?.Initialize(soul));
        view.strength_redPoint_sp.Object.Active = Data.IsStrengthenRedHint(soul.defSoulID);
        view.star_redPoint_sp.Object.Active = Data.IsUpstarsRedHint(soul.defSoulID);
        view.awaken_redPoint_sp.Object.Active = Data.IsAwakenRedHint(soul.defSoulID);
        ShowPage(shownPage);
    }

    /// <summary>Goes to a page, or says how many stars open it and stays.</summary>
    void ShowPage(DefSoulMainType page)
    {
        if (Data._curDefSoulUnit is not { } soul) return;
        if (soul.starsLv < StarsFor(page))
        {
            Say(OpensWithStars, StarsFor(page));
            page = soul.starsLv < StarsFor(shownPage) ? info : shownPage;
        }
        shownPage = page;
        view.change_sp.Object.Active = view.remove_sp.Object.Active = page == info && soul.heroId != 0;
        view.path_sp.Object.Active = page != info;
        foreach (var (at, (tab, content, _)) in pages.Index())
        {
            content.Active = at == (int)page;
            tab.SetQuietly(at == (int)page);
            JSUtil.SetToggleState(tab.Object, soul.starsLv >= StarsFor((DefSoulMainType)at));
        }
        pages[(int)page].Fill(soul);
    }

    static int StarsFor(DefSoulMainType page) => page switch { recast => 1, awaken => SoulSettings.Number(SoulRules.AwakenStars), _ => 0 };

    /// <summary>Attributes as they are, and beside them what the next step adds.</summary>
    static void ShowGains(List<EquipAtt> lines, Label now, Label gains)
    {
        now.Text = string.Join('\n', lines.Select(static line => $"{line.key} {line.value}"));
        gains.Text = string.Join('\n', lines.Select(static line => line.addValue is "0" or "" ? "" : $"+{line.addValue}"));
    }
}

[Template("UI/DefenseSoulUI/DefenseSoulMain")]
public partial class DefenseSoulMainUIPanel : PanelBase
{
    // The soul.

    [At] public SceneObject oneStrengthTimes_sp;
    [At] public SceneObject fiveStrengthTimes_sp;

    [At] public SceneObject recastMaterial_grid;

    [At] public SceneObject awakenMaterial_grid;
}
