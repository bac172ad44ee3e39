namespace Bannerhall.Game;

public readonly record struct DiamondRewardUnit(uint id, uint num);

/// <summary>A membership: whether the player has it, and what it brings.</summary>
public sealed class DiamondMemberData
{
    readonly List<DiamondRewardUnit> rewardUnitList = [];

    public uint state;

    public List<DiamondRewardUnit> GetDiamondReward()
    {
        if (rewardUnitList.Count == 0)
            rewardUnitList.AddRange(Items.GetItemList(SettingText(Config.membership_gifts))
                .Select(static item => new DiamondRewardUnit(item.id, item.num)));
        return rewardUnitList;
    }
}

/// <summary>Hears how the membership stands.</summary>
public sealed class MsgDiamondMember : Handler<MsgDiamondMember>
{
    public void Init() => On<Push15880>(PushDiamondMemberInfo);

    static void PushDiamondMemberInfo(ServerMessage message)
    {
        if (message.Body<Push15880>() is { } push)
        {
            Bag.ClearRewardsList();
            ZORUR.GameDataMgr.diamondMemberData.state = push.state;
        }
        MsgMoneyReward.Told.Raise();
    }
}

/// <summary>Tells what the membership brings.</summary>
[Screen(PanelID.DiamondMemberFace)]
public sealed partial class DiamondMemberFaceMdt : MediatorBase<DiamondMemberFaceView>
{
    ListRows<DiamondRewardItem> rows;

    public override int needPanelNum => 3;

    static List<DiamondRewardUnit> Rewards => ZORUR.GameDataMgr.diamondMemberData.GetDiamondReward();

    public override void OnInit()
    {
        view.close_sp.OnTap(Screens.CloseDiamondMemberFace);
        rows = new(view.reward_wrap, view.reward_inicon, static (row, i) => row.Show(Rewards[i]));
    }

    public override void OnOpen()
    {
        view.reward_pnl.Depth = view.depth + 1;
        view.chat_sp.Text = SettingText(Config.membership_text);
        rows.Show(Rewards.Count);
    }
}

public sealed class DiamondRewardItem : IconRow
{
    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(viewGO, IconType.Icon_goods);
    }

    public void Show(DiamondRewardUnit reward) => icon.ShowGoods(reward.id, reward.num);
}

[Template("UI/Shop/DiamondMemberFace")]
public partial class DiamondMemberUIPanel : PanelBase;

public sealed class DiamondMemberFaceView : DiamondMemberUIPanel;

partial class GameDataMgr
{
    public DiamondMemberData diamondMemberData;
}
