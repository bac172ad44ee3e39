namespace Bannerhall.Game.Tests;

/// <summary>What the client knows of the bag.</summary>
public sealed class BagDataTests : ScreenTest
{
    static void Hold(params (uint Item, uint Count)[] items)
    {
        foreach (var (item, count) in items) MsgProp.AnalysisProp(item, count);
    }

    [Fact]
    public void A_stack_that_is_used_up_stays_but_is_not_listed()
    {
        Hold((1010001, 3));
        Hold((1010001, 0));
        Assert.True(Bag.IsHavePropUnit(1010001) && Bag.IshavePropByNum(1010001, 0) && !Bag.IshavePropByNum(1010001, 1));
        Assert.Empty(Bag.GetPropItemList((int)PROP_DIAMOND_TYPE.ALL));
    }

    [Fact]
    public void Gems_have_records_of_their_own_and_pages_of_their_own()
    {
        Hold((3290101, 2), (3290201, 1), (1150001, 1));
        Assert.IsType<GemstoneUnit>(Bag.GetPropUnit(3290101));
        Assert.IsType<GemstoneUnit>(Bag.GetPropUnitInCfg(3290301, 4));
        Assert.False(Bag.IsHavePropUnit(3290301));
        Assert.Equal([1150001u], Bag.GetPropItemList((int)PROP_DIAMOND_TYPE.ALL).Select(static unit => unit.id));
        var kind = ((GemstoneUnit)Bag.GetPropUnit(3290101)!).gemCfg!.type;
        Assert.Equal([3290101u, 3290101u], Bag.GetGemstoneList([kind, kind]).Select(static unit => unit.id));
    }

    [Fact]
    public void Chips_that_make_a_piece_come_first()
    {
        Hold((3072011, 5), (3071012, 4), (3071011, 10));
        Assert.Equal([3071011u, 3072011u, 3071012u], Bag.GetEquipChipList().Select(static unit => unit.id));
        Assert.True(Bag.isPropRedHint());
        Assert.Equal(20u, Bag.GetPropUnit(3072011)!.GetEquipComposeNeedChipNum());
    }

    [Theory]
    [InlineData(0, 999, true)]
    [InlineData((int)ItemData.COPPERID, 500, true)]
    [InlineData((int)ItemData.COPPERID, 501, false)]
    [InlineData((int)ItemData.POWER, 60, true)]
    [InlineData(1150001, 3, true)]
    [InlineData(1150001, 4, false)]
    [InlineData(1150002, -1, false)]
    public void Goods_and_currencies_are_counted_alike(int item, int amount, bool isEnough)
    {
        (Mirror.Copper, Mirror.Tili) = (500, 60);
        Hold((1150001, 3));
        Assert.Equal(isEnough, Bag.IsHavePropOrMoney(item, amount));
        if (amount > 0 && item != 0) Assert.Equal(isEnough, Bag.GetMaxCount(item, amount) > 0);
    }

    [Fact]
    public void Rewards_of_nothing_are_not_shown()
    {
        Bag.AddRewardsList(new PropUnit { id = 1150001 });
        Bag.AddRewardsList(new PropUnit { id = 1150001, num = 1 });
        Bag.AddRewardsList(new PropUnit { id = 1150001, num = 2 });
        Assert.Equal([1u, 2u], Bag.GetRewardsList().Select(static reward => reward.num));
    }

    [Theory]
    [InlineData("", "")]
    [InlineData(";;", "")]
    [InlineData("5001007,3,9;;1150001,1;", "5001007x3 1150001x1")]
    [InlineData("5001007", null)]
    [InlineData("5001007,-1", null)]
    public void Reward_texts(string text, string? expected)
    {
        if (expected == null) Assert.ThrowsAny<Exception>(() => Items.GetItemList(text));
        else Assert.Equal(expected, string.Join(' ', Items.GetItemList(text).Select(static item => $"{item.id}x{item.num}")));
    }

    [Fact]
    public void A_tip_stays_on_the_screen_and_goes_with_any_other_screen()
    {
        Hold((1150001, 7));
        Bag.curPropID = 1150001;
        ZORUR.FaceCenter.OpenPropBigToolTipFace(PropBigToolTipFaceMdt.TipsType.prop);
        var large = ZORUR.FaceCenter.propBigToolTipFaceMdt!;
        Until(() => large.isOpen);
        Assert.Equal("7", large.view.Label_num_txt.Text);

        (Bag.curtipsType, Bag.curTipsID, Bag.curtipsPos) = (TIPS_TYPE.TP_Prop, 1240001, new System.Numerics.Vector3(50, 50, 0));
        ZORUR.FaceCenter.OpenPropTipsFace();
        var face = ZORUR.FaceCenter.propTipsFaceMdt!;
        Until(() => face.isOpen);
        Assert.Equal(("灵玉匣", new System.Numerics.Vector3(450, 250, 0)), (face.view.Label_Name_txt.Text, face.view.Position_go.Transform.LocalPosition));
        Assert.Equal(face.view.Label_Info_txt.Height + 146, face.view.Sprite_TipsBG_sp.Height);
        ZORUR.FaceCenter.ClosePropBigToolTipFace();
        Until(() => !face.isOpen);
    }
}
