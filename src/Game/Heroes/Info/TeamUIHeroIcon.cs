namespace Bannerhall.Game;

/// <summary>A place of the line-up as an icon: its hero, or why there is none.</summary>
[Template("UI/Heroes/HeroInfoFace", "TeamUIHeroIcon")]
public sealed partial class TeamUIHeroIcon : ItemBase
{
    /// <summary>States of a place without a hero, less than 0 for locked ones.</summary>
    public const int Empty = 0, NeedsLevel = -1, NeedsGold = -2, NotThere = -3;

    const int OpensAt = 341, BuyPlace = 346, ComesLater = 347, Buy = 348;

    [At] SceneObject icon;
    [At] SceneObject lock_sp;
    [At] Label lock_txt;
    InstanceIconItem slot;
    uint location;
    int state;

    public HeroUnit? CurHero { get; private set; }
    public uint ID => CurHero?.id ?? 0;
    public Action<TeamUIHeroIcon>? Tapped;

    /// <summary>Why a place that holds nobody is closed.</summary>
    public static int LockOf(uint location)
    {
        if (Row(location) is not { is_open: true } row) return NotThere;
        if (row.level >= 0 && ZORUR.GameDataMgr.playerData.Level < row.level) return NeedsLevel;
        return row.costGold >= 1 ? NeedsGold : Empty;
    }

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        slot = new InstanceIconItem(icon, IconType.Icon_hero);
        viewGO.OnTap(Tap);
    }

    public override void OnDestroy()
    {
        slot.Clear();
        base.OnDestroy();
    }

    /// <param name="hero">The hero of another player; the player's own are found by themselves.</param>
    public void Show(PlayerData.FightingPos place, HeroUnit? hero)
    {
        (location, state) = (place.location, Math.Min(place.heroID, 0));
        CurHero = place.heroID > 0 ? hero ?? ZORUR.GameDataMgr.heroData.GetHeroUnit((uint)place.heroID) : null;
        mTransform!.Object.Name = $"ID_{place.heroID}";
        lock_sp.Active = state < 0;
        lock_txt.Text = state switch
        {
            NeedsLevel => JSUtil.FormatUIString(OpensAt, Row(location)?.level ?? 0), NeedsGold => JSUtil.FormatUIString(Buy), NotThere => JSUtil.FormatUIString(ComesLater), _ => "",
        };
        if (CurHero == null) slot.Hide();
        else Redraw();
    }

    public void Redraw() => slot.SetIconType(() =>
    {
        if (CurHero is not { } hero || slot.HeroIcon is not { } drawn) return;
        drawn.mTransform!.Object.Active = true;
        drawn.Initialize(hero);
        drawn.SetActiveLevel($"{hero.lv}");
        drawn.SetActiveStars((int)hero.starLevel);
    });

    void Tap()
    {
        if (state != NeedsGold || Row(location) is not { } row) Tapped?.Invoke(this);
        else ZORUR.FaceCenter.OpenDialogFace(JSUtil.FormatUIString(BuyPlace, row.costGold), DialogType.Cancel_Sure, [() =>
        {
            if (ZORUR.GameDataMgr.playerData.IsGoldFulfil((uint)row.costGold)) MsgHero.Instance.ReqBuyHeroSlot(location);
        }]);
    }

    static JSCHeroEmbattleCfg? Row(uint location) => CfgMgr.Instance.GetHeroEmbattleCfg((int)location);
}
