namespace Bannerhall.Game;

/// <summary>What the next star of a soul takes, and asking for it. Three screens have this.</summary>
sealed class SoulStarUp(SceneObject materials, SceneObject goodsTemplate, SceneObject soulsTemplate)
{
    const int Souls = 80230;

    readonly EquipRefineItem goods = ItemBase.AddRow<EquipRefineItem>(goodsTemplate, materials);
    readonly DefSoulMaterialItem souls = ItemBase.AddRow<DefSoulMaterialItem>(soulsTemplate, materials);

    static DefSoulData Data => ZORUR.GameDataMgr.defSoulData;

    public void Show(DefSoulUnit soul)
    {
        if (soul.nextStarCfg is not { } row) return;
        goods.Need((uint)row.need_item, row.need_item_num);
        souls.Init(soul, row.need_num);
        materials.Get<Grid>()?.Reposition();
    }

    public static void ShowPrice(DefSoulUnit soul, Sprite picture, Label price)
    {
        picture.Object.Active = soul is { HasAllStars: false, nextStarCfg.coin: not 0 };
        if (soul.nextStarCfg is not { coin: not 0 } row) return;
        (picture.SpriteName, price.Text) = (CfgMgr.Instance.GetItemCfg(row.coin)?.largeIcon ?? "", $"{row.coin_cost}");
    }

    public static void Ask(DefSoulUnit soul, bool isQuick)
    {
        if (soul.HasAllStars || soul.nextStarCfg is not { } row) return;
        if (!Player.IsCopperFulfil((uint)row.coin_cost)) Say(Texts.TooLittleCopper);
        else if (Data.curSelectUpStarCostList.Count < row.need_num) Say(Texts.TooFewForSoul, Text(Souls));
        else if (!Bag.IshavePropByNum((uint)row.need_item, row.need_item_num)) PropData.TellMissing(Texts.TooFewForSoul, row.need_item);
        else TeamNeeds.AskFirst(TeamNeeds.Missed(Data.Units(Data.curSelectUpStarCostList), soul).Select(static food => food.Name), () =>
             MsgDefSoul.Instance.Req16057(soul.defSoulID, Data.curSelectUpStarCostList, isQuick ? 1u : 0));
    }
}

/// <summary>The souls that a star takes: how many of them are chosen. A tap chooses.</summary>
[Template("UI/DefenseSoulUI/DefenseSoulMain", "DefSoulMaterialItem")]
public sealed partial class DefSoulMaterialItem : IconRow
{
    const int FirstSuit = 7001, Suits = 5;

    [At] SceneObject add_sp;

    DefSoulUnit soul;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(icon_go, IconType.Icon_defSoul);
        viewGO.OnTap(() => Screens.OpenDefenseSoulSelectUIMdtFace(DefSoulPackSelectType.UpStar, soul.starsLv));
    }

    public void Init(DefSoulUnit raised, int needed)
    {
        soul = raised;
        var chosen = ZORUR.GameDataMgr.defSoulData.curSelectUpStarCostList.Count;
        // The first soul of a suit stands for all with so many stars.
        icon.SetIconType((uint)(FirstSuit + Math.Min((int)raised.starsLv, Suits - 1)) * 1000 + 1, (UI_Icon _) => icon.DefSoulIcon!.SetQuatilyState(false));
        num_txt.Text = $"{chosen}/{needed}";
        any_txt.Text = raised.starsLv == 0 ? "任意无星御魂" : $"任意{raised.starsLv}星御魂";
        add_sp.Active = chosen < needed;
    }
}
