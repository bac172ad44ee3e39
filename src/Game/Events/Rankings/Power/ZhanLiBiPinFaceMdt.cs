using static Bannerhall.Game.UIModelDisplayType;

namespace Bannerhall.Game;

/// <summary>The contest of power: its ranking, its rewards, a hero worth having, and its rules.</summary>
[Screen(PanelID.ZhanLiBiPinFace)]
public sealed partial class ZhanLiBiPinFaceMdt : MediatorBase<ZhanLiBiPinFaceView>
{
    const int Rules = 60193, Aptitude = 852, DayText = 40145, HourText = 40146, MinuteText = 40147, SecondText = 40148;
    const int LastListed = 50;
    const uint Shown = 1005;

    ListRows<HuoDongPaiMingItem> ranking = null!;
    ListRows<HuoDongJiangLiItem> places = null!;
    ListRows<ZhanLiJiangLiItem> powers = null!;
    SceneObject[] pages = [];
    uint endTime;

    public override int needPanelNum => 1;
    static ZhanLiBiPinData Data => ZORUR.GameDataMgr.zhanLiBiPinData;

    public override void OnInit()
    {
        var server = MsgZhanLiBiPin.Instance;
        pages = [view.huoDongPaiMing_go, view.huoDongJiangLi_go, view.zhanLiJiangLi_go, view.veriVeJieShao_go, view.guiZeShuoMing_go];
        view.huoDongPaiHang_sp.OnTap(() => SeeWhole(() => Turn(view.huoDongPaiMing_go, server.ReqLiShiZuiGaoZhanLi)));
        view.huoDongJiangLi_sp.OnTap(() => SeeWhole(() => Turn(view.huoDongJiangLi_go, server.ReqZhanLiPaiMing)));
        view.zhanLiJiangLi_sp.OnTap(() => SeeWhole(() => Turn(view.zhanLiJiangLi_go, server.ReqZhanLiDaDao)));
        view.veriVeJieShao_sp.OnTap(() => Turn(view.veriVeJieShao_go, Introduce));
        view.guiZeShuoMing_sp.OnTap(() => Turn(view.guiZeShuoMing_go, () => view.geRenXinXi_go.Active = false));
        view.close_sp.OnTap(Screens.CloseZhanLiBiPinFace);
        (view.Texture_hero_go.Width, view.Texture_hero_go.Height) = (1360, 765);
        ranking = new(view.Grid_HDPM_go, view.HuoDongPaiMingItem, static (row, i) => row.setPanel(Data.paiHangBangList[i]));
        places = new(view.Grid_HDJL_go, view.HuoDongJiangLiItem, static (row, i) => row.setPanel(Data.paiMingJiangLiList[i]));
        powers = new(view.Grid_ZLJL_go, view.ZhanLiJiangLiItem, static (row, i) => row.setPanel(Data.zhanLiJiangLiList[i]));
    }

    public override void OnOpen()
    {
        EachSecond(ShowTime);
        view.Texture_hero_go.Bind(MDT_Heros);
        While(open: MsgZhanLiBiPin.RankingTold, () =>
        {
            view.weiShangBang_txt.Object.Active = Data.ziJiPaiMing > LastListed;
            Refresh(ranking, Data.paiHangBangList.Count);
        });
        While(open: MsgZhanLiBiPin.RankRewardsTold, () => Refresh(places, Data.paiMingJiangLiList.Count));
        While(open: MsgZhanLiBiPin.PowerRewardsTold, () => Refresh(powers, Data.zhanLiJiangLiList.Count));
        view.Panel_HDPM_pn.Depth = view.depth + 1;
        view.Panel_ZLJL_pn.Depth = view.depth + 2;
        view.Panel_HDJL_pn.Depth = view.depth + 3;
        view.JueSeMoXing_pn.Depth = view.depth + 4;
        view.huoDongPaiHang_sp.Get<Toggle>()!.Value = true;
        Turn(view.huoDongPaiMing_go, MsgZhanLiBiPin.Instance.ReqLiShiZuiGaoZhanLi);
        view.geZe_txt.Text = Text(Rules);
        endTime = ZORUR.GameDataMgr.activityData.GetActivityUnit(ActitityType.ZLBP)?.activityRealEndTime ?? 0;
    }

    public override void OnClose() => view.Texture_hero_go.UnBind();

    void Turn(SceneObject page, Action then)
    {
        foreach (var other in pages) other.Active = other == page;
        view.geRenXinXi_go.Active = true;
        then();
    }

    void Refresh<TRow>(ListRows<TRow> rows, int count) where TRow : ItemBase, new()
    {
        (view.ZhanDouLi_txt.Text, view.paiMing_txt.Text) = ($"{Data.ziShengZhanDouLi}", $"{Data.ziJiPaiMing}");
        rows.Show(count);
    }

    /// <summary>Shows one second less than is left, and the end when one is left.</summary>
    void ShowTime()
    {
        var shown = endTime - (long)ZAD.TimeMgr.serverTime - 1;
        var (days, left) = Math.DivRem(shown, GameDay.Length);
        static string Unit(int id) => Text(id);
        view.daoJiShi_txt.Text = shown <= 0
            ? Unit(Texts.EventIsOver)
            : $"{days}{Unit(DayText)}{left / 3600}{Unit(HourText)}{left % 3600 / 60}{Unit(MinuteText)}{left % 60}{Unit(SecondText)}";
    }

    void Introduce()
    {
        if (Roster.GetHeroUnit(Shown) is not { } hero) return;
        (view.HeroName_txt.Text, view.ziZhi_txt.Text) = (hero.config.name, Text(Aptitude));
        Roster.SetGrade(view.Sprite_Quality_sp, view.Sprite_Quality02_sp, hero.IntelligenceTip);
        (view.SpriteElement_sp.SpriteName, view.heroType_sp.SpriteName, view.Sprite_county_sp.SpriteName) =
            (Roster.GetHeroElement(hero.HeroElement), Roster.GetHeroType(hero.HeroType), Roster.GetHeroCountry(hero.Country));
        // the short text ends with the long one
        (view.jueSeMiaoShu_txt.Text, view.jueSeJianShao_txt.Text) =
            (hero.config.tipresume.Replace(hero.config.resume, "", StringComparison.Ordinal), hero.config.resume);
        var skill = hero.GetzhudongSkill();
        (view.jiNeng_txt.Text, view.jiNengMiaoShu_txt.Text) = (skill?.cfg?.name ?? "", skill?.InitSkillDescribe() ?? "");
        view.jiNengIcon.SetIconType((uint)(skill?.cfg?.id ?? 0));
        CreatModel(hero);
    }

    void CreatModel(HeroUnit hero) => UIModelDisplayMgr.Instance.AttachObject(MDT_Heros, (int)hero.id, () =>
    {
        UIModelDisplayMgr.Instance.Place(hero);
        UIModelDisplayMgr.Instance.RelationSpin(view.Texture_hero_go, MDT_Heros, (int)hero.id);
    }, isHero: true);
}

/// <summary>Somebody in the ranking.</summary>
[Template("UI/Rankings/ZhanLiBiPinFace", "HuoDongPaiMingItem")]
public sealed partial class HuoDongPaiMingItem : ItemBase
{
    const int Purple = 4;

    InstanceIconItem head = null!;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        head = new(Player_inicon, IconType.Icon_player);
    }

    public void setPanel(Response10861.RankInfo who)
    {
        (name_txt.Text, zhanDouLi_txt.Text, dengJi_txt.Text) = (who.name, Text(Texts.Power, who.power), Text(Texts.Lv, who.lv));
        RankMedal.Show(Rank_sp, Rank_txt, who.rank);
        head.SetIconType(() => head.PlayerIcon?.Init(who.icon, Purple));
        mTransform!.Object.OnTap(() =>
        {
            if (who.roleID != Player.ID) Screens.OpenWanJiaXinXi(who.roleID, who.name);
        });
    }
}

/// <summary>What some places bring.</summary>
[Template("UI/Rankings/ZhanLiBiPinFace", "HuoDongJiangLiItem")]
public sealed partial class HuoDongJiangLiItem : ItemBase
{
    [At] SceneObject keLing_txt;
    InstanceIconItem[] icons = [];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icons = [.. new[] { InsIcon_1_inicon, InsIcon_2_inicon, InsIcon_3_inicon,
            InsIcon_4_inicon }.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
    }

    public void setPanel(JSCFightingRankCfg row)
    {
        RankMedal.Show(Rank_sp, Rank_txt, (uint)row.id);
        if (row.max > row.min) Rank_txt.Text = $"{row.min}-{row.max}";
        (int Item, int Count)[] rewards = [(row.itemID1, row.itemNum1), (row.itemID2, row.itemNum2), (row.itemID3, row.itemNum3), (row.itemID4, row.itemNum4)];
        for (var i = 0; i < icons.Length; i++) icons[i].Show(i < row.rewardNum ? new Items((uint)rewards[i].Item, (uint)rewards[i].Count) : null);
        keLing_txt.Active = row.id == ZORUR.GameDataMgr.zhanLiBiPinData.paiMingJiangLiID;
    }
}

/// <summary>What so much power brings.</summary>
[Template("UI/Rankings/ZhanLiBiPinFace", "ZhanLiJiangLiItem")]
public sealed partial class ZhanLiJiangLiItem : ItemBase
{
    [At] SceneObject keLingQu_txt;
    InstanceIconItem[] icons = [];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icons = [.. new[] { InsIcon_1_inicon, InsIcon_2_inicon, InsIcon_3_inicon }.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
    }

    public void setPanel(JSCFightingPowerCfg row)
    {
        zhanDouLi_txt.Text = $"{row.min}";
        (int Item, int Count)[] rewards = [(row.itemID1, row.itemNum1), (row.itemID2, row.itemNum2), (row.itemID3, row.itemNum3)];
        for (var i = 0; i < icons.Length; i++) icons[i].Show(i < row.rewardNum ? new Items((uint)rewards[i].Item, (uint)rewards[i].Count) : null);
        keLingQu_txt.Active = row.id == ZORUR.GameDataMgr.zhanLiBiPinData.daDaoJiangLiID;
    }
}

[Template("UI/Rankings/ZhanLiBiPinFace")]
public partial class ZhanLiBiPinUIPanel : PanelBase
{
    [At] public UIFBXDisplaySprite Texture_hero_go;
}

public sealed class ZhanLiBiPinFaceView : ZhanLiBiPinUIPanel
{
    public InstanceIconItem jiNengIcon = null!;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        jiNengIcon = new(Player_inicon, IconType.Icon_skill);
    }
}
