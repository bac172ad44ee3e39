using System.Globalization;
using RankInfo = Bannerhall.Game.TopData.FightingPower.RankInfo;

namespace Bannerhall.Game;

/// <summary>A row of a board. The table "top" names its class and template.</summary>
public class TopItem : ItemBase
{
    const int Medals = 3;

    public virtual void SetData(RankInfo entry) { }

    /// <summary>The first three get a medal, the others their number.</summary>
    protected static void ShowRank(Sprite medal, Label number, uint rank)
    {
        medal.Enabled = rank is >= 1 and <= Medals;
        if (medal.Enabled) medal.SpriteName = $"mingci{rank:00}";
        number.Text = medal.Enabled ? "" : rank.ToString(CultureInfo.InvariantCulture);
    }
}

/// <summary>A player with his heroes; a tap opens his card.</summary>
[Template("UI/TopUI/PowerTopItem")]
public partial class PowerTopItem : TopItem
{
    [At("Rank")] Sprite m_rank;
    [At("Rank/Rank_lable")] Label m_rankLable;
    [At("powerLable")] Label power;
    [At("Icons")] SceneObject places;

    List<InstanceIconItem> icons = [];

    /// <summary>What stands below the number by which the board ranks.</summary>
    protected virtual int Caption => 2314;
    protected virtual uint Value(RankInfo entry) => entry.power;
    protected virtual IconType HeroIcons(RankInfo entry) => IconType.Icon_hero;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icons = [.. places.Transform.Children.Select(static place => new InstanceIconItem(place, IconType.Icon_hero))];
    }

    public override void SetData(RankInfo entry)
    {
        ShowRank(m_rank, m_rankLable, entry.rank);
        titleID_sp.ShowTitle(entry.titleID);
        vip.Active = false;

        var isOwn = entry.type == 0 && entry.roleID == Player.ID;
        mysp.Object.Active = isOwn;
        Listener.Of(mTransform!.Object).Click.Clear();
        if (!isOwn) mTransform.Object.OnTap(() => Open(entry));

        level.Text = Text(Texts.Lv, entry.lv);
        name.Text = entry.name;
        power.Text = Value(entry).ToString(CultureInfo.InvariantCulture);
        LabelChangeTip.Text = Text(Caption);
        for (var i = 0; i < icons.Count; i++) ShowHero(icons[i], HeroIcons(entry), entry.fightingList?.ElementAtOrDefault(i));
    }

    protected virtual void Open(RankInfo entry) => Screens.OpenWanJiaXinXi(entry.roleID, entry.name);

    public override void OnDestroy()
    {
        foreach (var icon in icons) icon.OnDestroy();
        icons = [];
        base.OnDestroy();
    }

    static void ShowHero(InstanceIconItem slot, IconType kind, PlacedHeroRecord? hero)
    {
        slot.mTransform!.Object.Active = hero is { heroID: > 0 };
        if (hero is not { heroID: > 0 }) return;
        if (slot.CurrentIconType != kind)
        {
            slot.Clear();
            slot.UpdateIconType(kind);
        }
        slot.ShowHero((uint)hero.heroID, hero.star, hero.evolveLevel);
    }
}

public sealed class LevelTopItem : PowerTopItem;

/// <summary>Ranked by the stars of the campaign.</summary>
public sealed class CheckPointTopItem : PowerTopItem
{
    protected override int Caption => 2315;
    protected override uint Value(RankInfo entry) => entry.star;
}

/// <summary>Ranked by the best floor of the trial grounds.</summary>
public sealed class ProvingGroundsTopItem : PowerTopItem
{
    protected override int Caption => 2316;
}

/// <summary>Ranked by the place in the arena, where some are led by the computer.</summary>
public sealed class ArenaTopItem : PowerTopItem
{
    const int NoProfile = 50123, Robot = 1;

    protected override IconType HeroIcons(RankInfo entry) => entry.type == Robot ? IconType.Icon_npc : IconType.Icon_hero;

    protected override void Open(RankInfo entry)
    {
        if (entry.type == Robot) Say(NoProfile);
        else base.Open(entry);
    }
}

/// <summary>An alliance of the contest for the mines.</summary>
public sealed class GrabUnionTopItem : UnionTopItem
{
    protected override string Caption(RankInfo entry) => Text(Texts.PointsWon, entry.score);
}

/// <summary>An entry of the list of boards: a group's head, or a board.</summary>
public sealed class TabTopItemView
{
    public const int Group = 1, Board = 2;

    public bool isSelect;

    /// <summary>1 for this server's boards, 2 for those of contests.</summary>
    public int type;
    public int layer;
    public string name = "";
    public JSCTopCfg? topCfg;
}

[Template("UI/TopUI/TabTopItem")]
public sealed partial class TabTopItem : TopItem
{
    [At("benfu")] SceneObject ziji;
    [At("benfu/Hold1")] Sprite cHold;
    [At("benfu/HoldSelect")] Sprite cHoldSelect;
    [At("benfu/Hold1/power")] Label cHoldLable;
    [At("benfu/HoldSelect/power")] Label cHoldSelectLable;
    [At("kuafu")] SceneObject fuji;
    [At("kuafu/Hold1")] Sprite pHold;
    [At("kuafu/HoldSelect")] Sprite pHoldSelect;
    [At("kuafu/Hold1/power")] Label pHoldlable;
    [At("kuafu/HoldSelect/power")] Label pHoldSelectLable;

    public TabTopItemView? tabTopItemView { get; private set; }

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        viewGO.OnTap(() => Screens.topInfoMdt?.UpdateTabItem(tabTopItemView!));
    }

    public void SetData(TabTopItemView entry)
    {
        tabTopItemView = entry;
        UpdateSelect();
    }

    public void UpdateSelect()
    {
        if (tabTopItemView is not { } entry) return;
        (ziji.Active, fuji.Active) = (entry.layer == TabTopItemView.Board, entry.layer == TabTopItemView.Group);
        if (entry.topCfg != null) cHoldLable.Text = cHoldSelectLable.Text = entry.topCfg.name;
        pHoldlable.Text = pHoldSelectLable.Text = entry.name;
        cHoldSelect.Object.Active = pHoldSelect.Object.Active = entry.isSelect;
        cHold.Object.Active = pHold.Object.Active = !entry.isSelect;
    }
}

/// <summary>An alliance on the board of alliances; a tap presents it.</summary>
[Template("UI/TopUI/UnionTopItem")]
public partial class UnionTopItem : TopItem
{
    const int LeaderText = 146;

    [At("Icons/Icon")] Sprite m_icon;
    [At("Rank")] Sprite m_rank;
    [At("Rank/Rank_lable")] Label m_rankLable;
    [At("powerLable")] Label power;

    RankInfo info = new();

    protected virtual string Caption(RankInfo entry) => Text(LeaderText, entry.masterName);

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        viewGO.OnTap(() => Screens.OpenUnionInfoFace(info.roleID, info.rank));
    }

    public override void SetData(RankInfo entry)
    {
        info = entry;
        ShowRank(m_rank, m_rankLable, entry.rank);
        m_icon.SpriteName = entry.icon;
        mysp.Object.Active = entry.rank == entry.myRank;
        level.Text = Text(Texts.Lv, entry.lv);
        name.Text = entry.name;
        power.Text = Caption(entry);
    }
}
