using System.Globalization;

namespace Bannerhall.Game;

/// <summary>A player on the board of campaign stars.</summary>
[Template("UI/SceneUI/CheckPointTopItem")]
public sealed partial class CheckPointTopItem : ItemBase
{
    const int LevelText = 7, Hint = 2315, Medals = 3;

    [At("mysp")] Sprite mysp;
    [At("bg")]   Sprite m_bg0;
    [At("Rank")] Sprite m_rank;
    [At("Rank/Rank_lable")] Label m_rankLable;
    [At("vip")]   SceneObject vip;
    [At("level")] Label level;
    [At("name")]  Label name;
    [At("powerLable")] Label power;
    [At("Icons")] SceneObject places;
    [At("LabelChangeTip")] Label LabelChangeTip;
    [At("titleID_sp")] Sprite titleID_sp;
    [At("titleID_sp/UIEffect/EffectRed")]   SceneObject effectRed;
    [At("titleID_sp/UIEffect/EffectGold")]  SceneObject effectGold;
    [At("titleID_sp/UIEffect/EffectPuple")] SceneObject effectPuple;

    List<InstanceIconItem> icons = [];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        if (icons.Count == 0) icons = [.. places.Transform.Children.Select(static place => new InstanceIconItem(place, IconType.Icon_hero))];
    }

    public override void SetData(object?[] datas)
    {
        if (datas is not [PlayerRankRecord entry, ..]) return;
        ShowRank(entry.rank);
        var title = entry.titleID != 0 ? CfgMgr.Instance.GetTitleCfg((int)entry.titleID) : null;
        titleID_sp.SpriteName = title?.title_Icon ?? "";
        (effectRed.Active, effectGold.Active, effectPuple.Active) = (title is { quality: 1 }, title is { quality: 2 }, title is { quality: 3 });
        vip.Active = false;

        var isOwn = entry.roleID == ZORUR.GameDataMgr.playerData.ID;
        mysp.Object.Active = isOwn;
        Listener.Of(mTransform!.Object).Click.Clear();
        if (!isOwn) mTransform.Object.OnTap(() =>
        {
            Features.Set("wanJiaXinXiData.sendID", entry.roleID);
            Features.Set("wanJiaXinXiData.sendName", entry.name);
            Features.Open("OpenWanJiaXinXi", entry.roleID, entry.name);
        });

        level.Text = JSUtil.FormatUIString(LevelText, entry.lv);
        name.Text = entry.name;
        power.Text = entry.star.ToString(CultureInfo.InvariantCulture);
        LabelChangeTip.Text = JSUtil.FormatUIString(Hint);
        for (var i = 0; i < icons.Count; i++) ShowHero(icons[i], entry.fightingList?.ElementAtOrDefault(i));
    }

    void ShowRank(uint rank)
    {
        var hasMedal = rank is >= 1 and <= Medals;
        m_rank.Enabled = hasMedal;
        if (hasMedal) m_rank.SpriteName = $"mingci{rank:00}";
        m_rankLable.Text = hasMedal ? "" : rank.ToString(CultureInfo.InvariantCulture);
    }

    static void ShowHero(InstanceIconItem slot, PlacedHeroRecord? hero)
    {
        slot.mTransform!.Object.Active = hero is { heroID: > 0 };
        if (hero is not { heroID: > 0 }) return;
        slot.SetIconType(() =>
        {
            slot.HeroIcon!.InitializeLocal((uint)hero.heroID);
            slot.HeroIcon.SetQuatily((int)hero.evolveLevel);
            slot.HeroIcon.SetActiveStars((int)hero.star);
        });
    }

    public override void OnDestroy()
    {
        foreach (var icon in icons) icon.OnDestroy();
        icons = [];
        base.OnDestroy();
    }
}
