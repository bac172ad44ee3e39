namespace Bannerhall.Game;

[Template("UI/SceneUI/BoxRewardsFace")]
public partial class BoxRewardsUIPanel : PanelBase
{
    [At] public SceneObject CloseBtn;
}

/// <summary>What a box holds, and the button that opens it. Boxes of all features come here.</summary>
[Screen(PanelID.BoxRewardsFace, Field = "boxRewardsMdt")]
public sealed partial class BoxRewardsFaceMdt : MediatorBase<BoxRewardsUIPanel>
{
    /// <param name="Title">Text of the ribbon.</param>
    /// <param name="IsMine">The button is ready when the box is; otherwise the opener says so.</param>
    readonly record struct Look(int Title, Where Condition = Where.Text, bool IsMine = true);

    enum Where { Nowhere, Text, Stars, Hammer }

    readonly OneAnswer opened = new();
    uint parameter1, parameter2;
    string termDes = "";
    bool isActive;
    RewardBoxUnit? rewardBoxUnit, asked;
    List<InstanceIconItem> _iconList = [];
    List<SceneObject> rewardItems = [];

    int Kind => rewardBoxUnit?.cfg.uiType ?? -1;

    /// <param name="parameter1">A chapter, a level or a row, as the kind of box has it.</param>
    /// <param name="parameter2">The stage that holds the box.</param>
    public void SetData(RewardBoxUnit box, uint parameter1, uint parameter2, string termDes, bool isActive)
    {
        (rewardBoxUnit, this.parameter1, this.parameter2, this.termDes, this.isActive) = (box, parameter1, parameter2, termDes, isActive);
    }

    public override void OnInit()
    {
        rewardItems = [.. view.Grid_grd.Transform.Children.Select(static place => place.Object)];
        _iconList = [.. rewardItems.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
        view.Button_ok_go.OnTap(OnBtnOk);
        view.CloseBtn.OnTap(Screens.CloseBoxRewardsFace);
    }

    public override void OnOpen()
    {
        view.Sprite_star_sp.Object.Active = view.Label_Activeness_txt.Object.Active = view.Sprite_hammer_sp.Object.Active = false;
        view.CloseBtn.Active = true;
        PlaceGrid(-16);
        if (rewardBoxUnit is not { } box) return;
        ShowKind(box);
        ShowRewards(box);
    }

    void ShowKind(RewardBoxUnit box)
    {
        switch (Kind)
        {
            case (int)BoxUIType.bt_star: Show(box, new(3270, Where.Stars)); break;
            case (int)BoxUIType.bt_check: Show(box, new(3272)); break;
            case (int)BoxUIType.bt_shili: Show(box, new(3273)); break;
            case (int)BoxUIType.bt_egg: Show(box, new(3276, Where.Hammer)); break;
            case (int)BoxUIType.bt_guoguanzhanjiang: Show(box, new(50335, Where.Stars, IsMine: false)); break;
            case (int)BoxUIType.bt_friend_boss: Show(box, new(3277)); break;
            case (int)BoxUIType.bt_shilianzhidi: Show(box, new(50182, IsMine: false)); break;
            case (int)BoxUIType.bt_pet_gain: Show(box, new(3278)); break;
            case UnnamedBox.AllianceHelp:
                Show(box, new(60315, IsMine: false));
                PlaceGrid(0);
                break;
            case (int)BoxUIType.bt_daily:
                Show(box, new(3271, IsMine: false));
                OnlyConfirm();
                break;
            case (int)BoxUIType.bt_challengeDevil or UnnamedBox.Chests:
                view.Label_tile_txt.Text = Kind == UnnamedBox.Chests ? box.cfg.rewardDes : Text(60279);
                OnlyConfirm();
                view.CloseBtn.Active = false;
                PlaceGrid(50);
                break;
        }
    }

    void Show(RewardBoxUnit box, Look look)
    {
        view.Label_tile_txt.Text = Text(look.Title);
        SetBtnState(look.IsMine ? box.isReceivable : isActive);
        view.Label_btn_txt.Text = Text(box.count > 0 ? Texts.Claimed : Texts.Claim);
        (Label Text, Component Shown) condition = look.Condition switch
        {
            Where.Stars => (view.Label_stars_txt, view.Sprite_star_sp),
            Where.Hammer => (view.Label_hammer_txt, view.Sprite_hammer_sp),
            _ => (view.Label_Activeness_txt, view.Label_Activeness_txt),
        };
        condition.Text.Text = termDes;
        condition.Shown.Object.Active = true;
    }

    /// <summary>There is only something to look at.</summary>
    void OnlyConfirm()
    {
        SetBtnState(true);
        view.Label_btn_txt.Text = Text(Texts.Sure);
    }

    void PlaceGrid(float y) => view.Grid_grd.Transform.LocalPosition = new Vector3(0, y, 0);

    void ShowRewards(RewardBoxUnit box)
    {
        foreach (var place in rewardItems) place.Active = false;
        var rewards = box.Rewards;
        for (var i = 0; i < rewards.Length && i < _iconList.Count; i++)
        {
            var (slot, reward) = (_iconList[i], rewards[i]);
            if (!ZORUR.GameDataMgr.moneyRewardData.Shows(reward.id)) continue;
            rewardItems[i].Active = true;
            slot.ShowGoods(reward.id, reward.num);
        }
        view.Grid_grd.Get<Grid>()?.Reposition();
    }

    void SetBtnState(bool isOn)
    {
        JSUtil.SetButtonState(view.Button_ok_go, isOn);
        view.Label_btn_txt.OutlineColor = view.Label_btn_txt.OutlineColor with { A = isOn ? 1 : 0 };
    }

    void OnBtnOk()
    {
        var id = rewardBoxUnit!.id;
        asked = rewardBoxUnit;
        switch (Kind)
        {
            case (int)BoxUIType.bt_star:
                AwaitChapterBox();
                MsgLevel.Instance.ReqRewardBox(parameter1, id);
                break;
            case (int)BoxUIType.bt_check:
                AwaitChapterBox();
                MsgLevel.Instance.ReqRewardSpecialBox(parameter2);
                break;
            case (int)BoxUIType.bt_shili: MsgShiLi.Instance.ReqLingQuBaoXiang(id); break;
            case (int)BoxUIType.bt_friend_boss:
                opened.WaitFor(MsgBoss.EV_REWARDS_BOSS_BOX, ResRewardBox);
                MsgBoss.Instance.ReqRewardsBossKillBox(ZORUR.GameDataMgr.bossData.demandKillBossNum);
                break;
            case (int)BoxUIType.bt_pet_gain:
                opened.WaitFor(MsgPet.BoxOpened, ResRewardBox);
                MsgPet.Instance.ReqPetGainBox(parameter1);
                break;
            case UnnamedBox.AllianceHelp: MsgUnionHelp.Instance.ReqUnionHelp(0, 0, id); break;
            case (int)BoxUIType.bt_guoguanzhanjiang:
                MsgRidere.Instance.Req12027(parameter1);
                Screens.CloseBoxRewardsFace();
                break;
            case (int)BoxUIType.bt_daily or (int)BoxUIType.bt_challengeDevil or UnnamedBox.Chests: Screens.CloseBoxRewardsFace(); break;
        }
    }

    void AwaitChapterBox() => opened.WaitFor(MsgLevel.EV_CHAPTER_REWARD_BOX, ResRewardBox);

    void ResRewardBox(ResRewardBoxData won)
    {
        if (asked == rewardBoxUnit) Screens.CloseBoxRewardsFace();      // the player may look at another one by now
        Prizes.Show(won.itemList);
    }

    public override void OnClose()
    {
        foreach (var slot in _iconList) slot.Clear();
    }

    public override void OnDestroy() => rewardItems.Clear();
}

partial class FaceCenter
{
    /// <summary>Shows a box; one that the tables don't have stays closed.</summary>
    public void OpenBoxRewardsFace(uint boxId, string termDes, uint parameter1, uint parameter2, bool isActive)
    {
        if (ZORUR.GameDataMgr.boxRewardData.GetRewardBoxUnit(boxId) is { } box)
            Open(ref boxRewardsMdt, mdt => mdt.SetData(box, parameter1, parameter2, termDes, isActive));
    }
}
