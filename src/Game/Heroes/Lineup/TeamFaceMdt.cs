using static Bannerhall.Game.UIModelDisplayType;

namespace Bannerhall.Game;

/// <summary>
/// The line-up, and everything about one hero of it. The same screen shows the line-up of somebody else, who is
/// looked at but not changed (<see cref="TeamUIData.playerID"/>).
/// </summary>
public sealed partial class TeamFaceMdt : MediatorBase<TeamUIPanel>
{
    const int TextChange = 70001, TextMaster = 70002, TextGrow = 70003;

    readonly List<TeamUIHeroIcon> heroItemList = [];
    List<PlayerData.FightingPos> entries = [];
    HeroUnit? _curHero;

    /// <summary>Who was shown when the screen of one hero was opened from here: that screen may go on to others.</summary>
    uint returnsTo;

    public override PanelVO uiData => PanelData.GetPanelVO(PanelID.TeamFace);
    public override int needPanelNum => 5;

    static HeroData Roster => ZORUR.GameDataMgr.heroData;
    static PlayerData Player => ZORUR.GameDataMgr.playerData;
    static TeamUIData Context => ZORUR.GameDataMgr.teamData;
    static UIModelDisplayMgr Stage => UIModelDisplayMgr.Instance;
    static bool IsOwn => !LineupPlaces.IsOfOther;

    public override void OnInit()
    {
        view.Hero3D_fbx.OnTap(OnClickHeroModelBtn);
        view.Hero3D_fbx.Object.GetOrAdd<DragToSpin>();
        view.Button_RiseUP_sp.OnTap(OnClickHeroModelBtn);
        view.Button_teamSelect_sp.OnTap(OnTeamSelectButtonClick);
        view.Button_Intensify_sp.OnTap(OnClickStrengMastBtn);
        view.captain_sp.OnTap(OnClickSetCaptain);
        view.yuanfenBG_sp.OnTap(OnClickHeroFateBtn);
        view.Button_Details_sp.OnTap(() => view.Obj_att_offset_go.Get<TweenPosition>()!.PlayForward());
        view.Button_close_sp.OnTap(() => view.Obj_att_offset_go.Get<TweenPosition>()!.PlayReverse());
        view.Grid_spe_att_go.OnTap(OnClickLookAttIntroduceBtn);
        view.tips_sp.OnTap(() => ZORUR.FaceCenter.OpenTeamReinInfoFace([.. entries.Where(static entry => entry.location > 0).Select(static entry => entry.heroID)]));
        view.teamSelect_txt.Text = JSUtil.FormatUIString(TextChange);
        view.Intensify_txt.Text = JSUtil.FormatUIString(TextMaster);
        view.RiseUP_txt.Text = JSUtil.FormatUIString(TextGrow);
    }

    public override void OnOpen()
    {
        view.Hero3D_fbx.Bind(MDT_Heros);
        view.Panel_Info_pn.Depth = view.Panel_heroList_pn.Depth = view.depth + 1;
        view.Sprite_Bg_bottom_go.Active = IsOwn;
        view.Button_Intensify_sp.Object.Active = Features.Has("OpenEquipStrengMasterFace");
        if (IsOwn)
        {
            While(open: "EV_HERO_REQ_INFO", UpdatePanel);
            While(open: "EV_HERO_INFO", UpdateHeroInfo);
            While(open: "EV_HERO_ATTRIBUTE", UpdateHeroAttribute);
            While(open: "EV_HERO_ONLINE", UpdateHeroList);      // a saved line-up: only now is known who is free
            foreach (var change in new[] { "EV_PLAYER_INFO", "EV_HERO_INFO", "EV_TEAM_BUY_SLOT", "USING_PROP", "EXCHANGE_PROP" }) While(open: change, UpdateHints);
        }
        UpdateHeroList();
    }

    public override void OnClose()
    {
        view.Hero3D_fbx.UnBind();
        Stage.ResetCameraParaInNormalFace(MDT_Heros);
        ZAD.FloatTextMgr.ClearTeamTips();
        _curHero = null;
    }

    public override void OnDestroy()
    {
        returnsTo = 0;
        ItemBase.ClearItemBase(heroItemList);
        Context.Clear();
    }

    /// <summary>For the tutorial: the icon of a hero.</summary>
    public override Transform? GetGuideBtnTr(int type, uint itemID, string btnPath)
    {
        const int IconOfHero = 16;
        if (type == IconOfHero) return heroItemList.Find(icon => icon.ID == itemID)?.mTransform;
        EDebug.LogError("新手引导--获取阵容界面的动态按钮类型错误或者界面ID---即param2或param1错误");
        return null;
    }

    void UpdateHeroList()
    {
        entries = LineupPlaces.Shown();
        if (heroItemList.Count > entries.Count)
        {
            ItemBase.ClearItemBase(heroItemList, entries.Count);
            heroItemList.RemoveRange(entries.Count, heroItemList.Count - entries.Count);
        }
        var other = LineupPlaces.Other;
        for (var i = 0; i < entries.Count; i++)
        {
            if (i == heroItemList.Count) heroItemList.Add(CreatHeroTag(entries[i]));
            heroItemList[i].Show(entries[i], other?.GetHeroUnit((uint)Math.Max(0, entries[i].heroID)));
        }
        view.Sprite_unFight_ditu_sp.Active = entries.Exists(static entry => entry.location == 0);
        foreach (var grid in new[] { view.Grid_fight_grd, view.GridSubFight, view.Grid_rescue_grd, view.Grid_unFight_grd }) grid.Reposition();
        UpdateHints();
        ShowFirst();
    }

    TeamUIHeroIcon CreatHeroTag(PlayerData.FightingPos entry)
    {
        var icon = AddRow<TeamUIHeroIcon>(view.TeamUIHeroIcon, GridOf((int)entry.location).Object);
        icon.Tapped = OnHeroButtonClick;
        return icon;
    }

    Grid GridOf(int location)
    {
        if (location == 0) return view.Grid_unFight_grd;
        if (location <= PlayerData.FIGHT_HERO_NUM) return view.Grid_fight_grd;
        return location <= PlayerData.FIGHT_HERO_NUM + Player.SUB_FIGHT_HERO_NUM ? view.GridSubFight : view.Grid_rescue_grd;
    }

    /// <summary>Goes to the hero who was chosen before, or else to the leader.</summary>
    void ShowFirst()
    {
        var wanted = returnsTo != 0 ? returnsTo : Roster.CurSeleteHeroId;
        returnsTo = 0;
        var chosen = IsOwn && Context.isAreaLookSelf != 1 && wanted != 0 ? heroItemList.Find(icon => icon.ID == wanted) : null;
        if (chosen == null || chosen == heroItemList[0]) view.Panel_heroList_pn.Get<ScrollView>()?.ResetPosition();
        if ((chosen ?? heroItemList.Find(static icon => icon.ID != 0)) is not { } icon) return;
        _curHero = null;
        OnHeroButtonClick(icon);
    }

    void OnHeroButtonClick(TeamUIHeroIcon icon)
    {
        if (icon.SlotState < 0) return;
        if (icon.CurHero is not { } hero)
        {
            if (IsOwn) ZORUR.FaceCenter.OpenHeroFace(HeroFaceMdt.FaceStateEnum.Add);
            return;
        }
        if (hero == _curHero) return;
        if (IsOwn) Roster.GetHeroUnitSer(hero.id);
        else Show(hero);
    }

    void UpdatePanel(ZEvent ev)
    {
        if (ev.arg is HeroUnit hero) Show(hero);
    }

    void Show(HeroUnit hero)
    {
        _curHero = hero;
        Roster.CurSeleteHeroId = hero.id;
        Mark(heroItemList.FindIndex(icon => icon.ID == hero.id));
        UpdateCaptianShow();
        CreatModel(hero);
        UpdateHeroInfo();
        UpdateHeroAttribute();
        ShowTip();
    }

    /// <summary>Frames the icon of the chosen hero. Who has no place can't be exchanged.</summary>
    void Mark(int place)
    {
        view.iconBGPit_go.Active = place >= 0;
        if (place < 0) return;
        view.iconBGPit_go.Transform.SetParent(heroItemList[place].mTransform!, keepWorld: false);
        view.iconBGPit_go.Transform.LocalPosition = Vector3.Zero;
        JSUtil.SetButtonState(view.Button_teamSelect_sp.Object, entries[place].location != 0);
    }

    void UpdateHints()
    {
        foreach (var icon in heroItemList)
        {
            if (IsOwn) icon.RefreshRedPointState();
            else icon.HidRedPointState();
            if (IsOwn) icon.RefreshCanJoinBattleState(Player.Fighting?.Length ?? 0, heroItemList.Count);
            else icon.HideJoinBattleState();
        }
        ShowTip();
    }
}
