namespace Bannerhall.Game;

/// <summary>The tiers of the arena between servers, and what leads from one to the next.</summary>
[Screen(PanelID.ArenaInterServicePromotionInfoFace)]
public sealed partial class ArenaInterServicePromotionInfoFaceMdt : MediatorBase<ArenaInterServicePromotionInfoUIPanel>
{
    List<TierItem> slots = [];

    public override int needPanelNum => 3;

    public override void OnInit()
    {
        view.Close_sp.OnTap(Screens.CloseArenaInterServicePromotionInfoFace);
        slots = ItemBase.Rows<TierItem>(view.tiers);
    }

    public override void OnOpen()
    {
        foreach (var (slot, tier) in slots.Zip(ArenaInterServiceData.Tiers)) slot.Show(tier);
    }
}

[Template("UI/CrossArena/ArenaInterServicePromotionInfoFace")]
public sealed partial class ArenaInterServicePromotionInfoUIPanel : PanelBase;

[Template("UI/CrossArena/ArenaInterServicePromotionInfoFace", "item1")]
public sealed partial class TierItem : ItemBase
{
    [At("bg/Effect_go")] SceneObject effect;

    public void Show(JSCCrosspvpRankCfg tier)
    {
        var arena = ZORUR.GameDataMgr.arenaInterServiceData;
        effect.Active = arena.ourPlayerData?.arenaLv == tier.type;
        (badge_sp.SpriteName, name_txt.Text) = (tier.icon, tier.rankname);
        content_txt.Text = JSUtil.FormatUIString(tier.content, arena.lvUpDes?.GetValueOrDefault((uint)tier.type) is not (null or 0) and var place ? place : 1);
    }
}
