using System.Globalization;

namespace Bannerhall.Game;

[Template("UI/FriendBossUI/FriendBossFace")]
public partial class FriendBossUIPanel : PanelBase
{
    [At] public SceneObject SpriteFbxBG;
    [At] public Sprite Button_box_go;
}

/// <summary>The bosses that the player has found or friends share: fighting, sweeping and sharing them, and boxes for kills.</summary>
[Screen(PanelID.FriendBossFace)]
public sealed partial class FriendBossFaceMdt : MediatorBase<FriendBossUIPanel>
{
    const UIModelDisplayType Stage = UIModelDisplayType.MDT_Heros;
    const int FirstStage = 6001, FightSound = 223;
    const int NoRewardAhead = 3604, Kills = 3643;

    readonly List<FriendBossItem> _bossItemList = [];
    FriendBossItem? _curBossItem;
    InstanceIconItem[] rewards = [];
    uint curBossBoxId;

    const int RoomForTip = 2;

    public override int needPanelNum => 2;

    static BossData Bosses => ZORUR.GameDataMgr.bossData;
    static UIModelDisplayMgr Models => UIModelDisplayMgr.Instance;

    public override void OnInit()
    {
        rewards = [new(view.Ins_reward1_inicon, IconType.Icon_goods), new(view.Ins_reward2_inicon, IconType.Icon_goods)];
        view.Button_enter_go.OnTap(Fight);
        view.Button_sweep_go.OnTap(Sweep);
        foreach (var button in new[] { view.Button_enter_go, view.Button_sweep_go }) Listener.Of(button).Sound = FightSound;
        view.Button_goCheck_go.OnTap(static () =>
        {
            Levels.curChapterId = 0;
            Screens.OpenSceneFace(false, 0);
        });
        view.Button_box_go.OnTap(ShowBox);

        // All bosses leave the same and cost the same.
        if (Levels.GetCheckPointUnit(FirstStage).cfg is not { } row) return;
        foreach (var (slot, item) in rewards.Zip(Util.GetArticle_Uint(row.rewardArr))) slot.SetIconType(item, _ => slot.GoodsIcon!.SetTipsFace(true));
        view.Label_costTili_txt.Text = row.action.ToString(CultureInfo.InvariantCulture);
    }

    public override void OnOpen()
    {
        view.Panel_list_pn.Depth = view.Panel_boss_pn.Depth = view.depth + 1;
        view.Panel_box_pn.Depth = view.depth + 2;
        view.FBX_boss_fbx.Bind(Stage);
        view.Panel_boss_pn.Object.Active = view.Obj_gotoBossTip_go.Active = false;
        view.SpriteFbxBG.Active = true;
        While(open: [MsgBoss.EV_BOSS_INFO_LIST, MsgBoss.EV_BOSS_PUSH_UNIT_INFO, MsgBoss.EV_BOSS_PUSH_REMOVE,
            MsgBoss.EV_BOSS_INVITATION_FRIEND, MsgBoss.EV_BOSS_RECEIVE_REWARD], ResFriendBossInfo);
        While(open: MsgBoss.EV_BOSS_BOX, ResBossKillBox);
        While(open: MsgLevel.EV_CHAPTER_PUSH_BOX, ResBossKillBox);
        While(open: MsgRequestManage.Renewed, MsgBoss.Instance.ReqGetBossInfoList);
        MsgBoss.Instance.ReqGetBossInfoList();
        ResBossKillBox();
    }

    void ResFriendBossInfo()
    {
        var bosses = Bosses.GetBossList();
        view.SpriteFbxBG.Active = bosses.Count == 0;
        view.Obj_gotoBossTip_go.Active = bosses.Count <= RoomForTip;
        view.Panel_boss_pn.Object.Active = bosses.Count > 0;
        view.Label_rewardCount_txt.Text = $"{Bosses.CurRewardCount}/{Bosses.MAX_REWARD_COUNT}";
        var before = _bossItemList.Count;
        ShowRows(bosses);
        view.Grid_grd.Reposition();
        var list = view.Panel_list_pn.Get<ScrollView>()!;
        if (bosses.Count < before) list.ResetPosition();
        if ((_bossItemList.Find(static row => row.bossUt.bossId == Bosses.CurSeleteBossId) ?? _bossItemList.FirstOrDefault()) is not { } chosen) return;
        Select(chosen);
        if (before == 0) list.Reveal(chosen.mTransform!.Object);      // he may stand below many whose prizes wait
    }

    void ShowRows(List<BossUnit> bosses)
    {
        for (var i = _bossItemList.Count - 1; i >= bosses.Count; i--)
        {
            _bossItemList[i].OnDestroy();
            _bossItemList.RemoveAt(i);
        }
        for (var i = 0; i < bosses.Count; i++)
        {
            if (i == _bossItemList.Count)
            {
                var row = AddRow<FriendBossItem>(view.Grid_grd.Object);
                row.mTransform!.Object.OnTap(() =>
                {
                    if (!ZORUR.LevelMgr.IsLeaving) Select(row);      // the battle that is on its way is against the chosen one
                });
                _bossItemList.Add(row);
            }
            _bossItemList[i].UpdateView(bosses[i]);
        }
    }

    void Select(FriendBossItem chosen)
    {
        _curBossItem = chosen;
        var boss = chosen.bossUt;
        Bosses.CurSeleteBossId = boss.bossId;
        foreach (var row in _bossItemList) row.Mark(row == chosen);
        view.Button_enter_go.Active = view.Button_sweep_go.Active = boss.progress != BossRecord.Killed;
        Models.AttachObject(Stage, (int)boss.monsterID, () => PlaceModel((int)boss.monsterID), isHero: false);
    }

    static void PlaceModel(int monster)
    {
        if (CfgMgr.Instance.GetMonstersCfg(monster) is not { } row) return;
        Models.ChangeGaoliangShader(Stage, monster, isHero: false);
        var (place, turn) = (JSUtil.GetVector3(row.offsetPos), JSUtil.GetVector3(row.offsetRob));
        Models.SetTransform(place.X, place.Y, place.Z, turn.X, turn.Y, turn.Z, Stage, monster, row.offsetScale > 0 ? row.offsetScale : 1);
        Models.PlayMonsterAniamtion(Stage, monster, AniType.idle);
    }

    /// <summary>Asks first when no reward can be claimed any more.</summary>
    static void UnlessInVain(Action attack)
    {
        if (Bosses.IsRewardLeft) attack();
        else Screens.OpenDialogFace(Text(NoRewardAhead), DialogType.None, [attack], [Text(Texts.Sure), Text(Texts.Cancel)]);
    }

    void Fight()
    {
        if (_curBossItem?.bossUt is { cfg: { } row } boss) UnlessInVain(() => ZORUR.LevelMgr.EnterCheckPoint((uint)row.CheckpointId, new() { bossID = boss.bossId }));
    }

    void Sweep()
    {
        if (_curBossItem?.bossUt is not { cfg: { } row } boss || !IsOpen(Function.SweepingBosses, isTip: true)) return;
        if (!ZORUR.LevelMgr.CanEnterCP_action(Levels.GetCheckPointUnit((uint)row.CheckpointId), 1, isFloat: true)) return;
        UnlessInVain(() =>
        {
            Once(open: MsgBoss.EV_BOSS_SWEEP, ResFriendBossSweep);
            MsgBoss.Instance.ReqSweepBoss(boss.bossId);
        });
    }

    void ResFriendBossSweep(BossSweepUnit swept)
    {
        if (_bossItemList.Find(row => row.bossUt.bossId == swept.bossId) is { } row) Select(row);      // who is swept again from there
        Screens.OpenFriendBossSweepFace(swept);
    }

    /// <summary>Shows the first box that was not opened yet, or else the last one.</summary>
    void ResBossKillBox()
    {
        foreach (var box in Bosses.GetBossBoxList())
        {
            (Bosses.demandKillBossNum, curBossBoxId) = (box.skillBossNum, (uint)box.boxId);
            if (ZORUR.GameDataMgr.boxRewardData.GetRewardBoxUnit(curBossBoxId) is not { } unit) continue;
            view.Effect_box_go.Active = unit.isReceivable;
            view.Button_box_go.SpriteName = "jishabox";
            view.Label_kill_num_txt.Text = $"{Bosses.bossKillNum}/{box.skillBossNum}";
            if (unit.count == 0) return;
        }
    }

    void ShowBox() => Screens.OpenBoxRewardsFace(curBossBoxId, Text(Kills, Bosses.bossKillNum, Bosses.demandKillBossNum), 0, 0, false);

    public override void OnClose()
    {
        view.FBX_boss_fbx.UnBind();
    }

    public override void OnDestroy()
    {
        _curBossItem = null;
        ItemBase.ClearItemBase(_bossItemList);
    }
}

partial class FaceCenter
{
    public void OpenFriendBossFace()
    {
        if (IsOpen(Function.FriendBosses, isTip: true)) Open(ref friendBossFaceMdt);
    }
}
