using System.Globalization;

namespace Bannerhall.Game;

[Template("UI/SceneUI/SceSweepFace")]
public partial class SceSweepUIPanel : PanelBase;

/// <summary>What sweeps have brought, one after the other.</summary>
[Screen(PanelID.SceSweepFace)]
public sealed partial class SceneSweepFaceMdt : MediatorBase<SceSweepUIPanel>, IZUpdate
{
    const float DELAY_TIME = 0.5f, MOVE_SPEED = 5, ExtraAfter = 0.6f, BossTipAfter = 0.2f;
    const int SHOW_ITEM_MAX_NUM = 2;
    const int Again = 202, RowSound = 248;
    const float Top = 313, CaptionAt = -168, LowCaptionAt = -288;      // the lower one is below two rows
    const float EndAt = -250;      // always: the next sweep's buttons come where the finger is

    readonly List<SweepItem> _itemList = [];
    readonly List<Sce_sweep_reward> _sweep_reward_list = [];
    uint _delayId, _delayId_extra, _delayId_boss_tip;
    float _delay_time = DELAY_TIME;
    int _move_count, _index, _sweepCount = 1;
    CheckPointUnit? _curCheck;

    public override int needPanelNum => 3;

    static List<ResChapterFinishData> Results => Levels.SweepDataList ?? [];

    /// <param name="sweepCount">1 after a single sweep.</param>
    /// <param name="itemId">What is hunted is known already; not used, like the next.</param>
    public void SetData(CheckPointUnit stage, int sweepCount, uint itemId, uint itemCount) => (_curCheck, _sweepCount) = (stage, sweepCount);

    public override void OnInit()
    {
        view.Button_close_go.OnTap(Screens.CloseSceneSweepFace);
        view.Button_ok_go.OnTap(Screens.CloseSceneSweepFace);
        view.SpriteBG_go.OnTap(Hurry);
        view.Button_once_go.OnTap(SweepAgain);
        view.SpriteScroll_box.Object.GetOrAdd<DragScroll>().Target = view.Panel_sweep_pn.Get<ScrollView>();      // which stands beside it
        if (view.Grid_item_grd.Get<Grid>() is { } grid) grid.Enabled = false;      // rows have their places
    }

    public override void OnOpen()
    {
        While(open: MsgProp.StockChanged, PushPropCount);
        UpdateWhileOpen(this);
        (view.BJ_pn.Depth, view.Panel_sweep_pn.Depth) = (view.depth + 2, view.depth + 1);
        Replay();
        PushPropCount();
    }

    void Replay()
    {
        Reste();
        view.Label_sweep_txt.Text = Text(Again, _sweepCount);
        JSUtil.SetButtonState(view.Button_once_go, _curCheck is { bigType: not FunctionType.CBT_mingjiang });      // generals meet the player once a day
        Play();
    }

    void Reste()
    {
        (_delay_time, _move_count, _index) = (DELAY_TIME, 0, 0);
        foreach (var id in new[] { _delayId, _delayId_extra, _delayId_boss_tip }) BehaviourUtil.StopRoutine(id);
        ItemBase.ClearItemBase(_itemList);
        ItemBase.ClearItemBase(_sweep_reward_list);
        if (view.Panel_sweep_pn.Alive() is not { } panel) return;
        panel.Transform.LocalPosition = new Vector3(0, Top, 0);
        panel.ClipOffset = Vector2.Zero;
        view.Grid_item_grd.Transform.LocalPosition = Vector3.Zero;
        view.SceSweepReward_go.ChangeParent(view.mTransform!.Object, true);
        view.SceSweepReward_go.Active = false;
        view.SpriteScroll_box.Enabled = false;
    }

    void Play()
    {
        if (_index >= Results.Count)
        {
            OpenExtraReward();
            return;
        }
        if (Player.IsUpLvFaceOpening || HasMerchantAbove)      // they are read first
        {
            _delayId = BehaviourUtil.DelayCall(DELAY_TIME, Play);
            return;
        }
        CreatItem(Results[_index], _index + 1);
        _delayId = BehaviourUtil.DelayCall(_delay_time, Play);
        _index++;
        ZAD.SoundMgr.PlaySound(RowSound);
    }

    /// <summary>He has come by as the player swept again. After a first sweep he waits below.</summary>
    bool HasMerchantAbove => ZORUR.UIMgr.IsExpected(PanelID.OpenMysteryShopFace) && Screens.shopMysteryOpenFaceMdt!.request > request;

    void CreatItem(ResChapterFinishData result, int position)
    {
        var row = AddRow<SweepItem>(view.Grid_item_grd.Object);
        row.mTransform!.LocalPosition = new Vector3(0, (position - 0.5f) * -SweepItem.ITEM_HEIGHT, 0);
        row.UpdateView(result, position);
        _itemList.Add(row);
        if (position > SHOW_ITEM_MAX_NUM) _move_count++;
    }

    public void ZUpdate()
    {
        if (view.Grid_item_grd.Alive() is not { } grid) return;
        if (view.SpriteScroll_box.Enabled) _move_count = Math.Max(0, Results.Count - RowsAtEnd);
        var goal = new Vector3(0, _move_count * SweepItem.ITEM_HEIGHT, 0);
        if (grid.Transform.LocalPosition == goal) return;
        grid.Transform.LocalPosition = Vector3.Lerp(grid.Transform.LocalPosition, goal, MathF.Min(1, RunningGame.Current.Clock.Delta * MOVE_SPEED));
    }

    void OpenExtraReward()
    {
        CreatExtraReward();
        _move_count = Math.Max(0, Results.Count - RowsAtEnd);
        var hasExtra = _sweep_reward_list.Count > 0;
        var caption = view.Sprite_font_sp.Transform;
        caption.LocalPosition = caption.LocalPosition with { Y = hasExtra ? CaptionAt : LowCaptionAt };
        view.Sprite_ditu_go.Active = hasExtra;
        _delayId_extra = BehaviourUtil.DelayCall(ExtraAfter, () =>
        {
            view.SceSweepReward_go.ChangeParent(view.Panel_sweep_pn.Object, true);
            view.SceSweepReward_go.Transform.LocalPosition = new Vector3(0, EndAt, 0);
            view.SceSweepReward_go.Active = true;
            view.SpriteScroll_box.Enabled = true;
            _delayId_boss_tip = BehaviourUtil.DelayCall(BossTipAfter, TellOfBoss);
        });
    }

    /// <summary>What sweeps bring besides takes the place of the last row but one.</summary>
    int RowsAtEnd => _sweep_reward_list.Count > 0 ? 1 : SHOW_ITEM_MAX_NUM;

    void CreatExtraReward()
    {
        if (_curCheck?.cfg is not { } row || Util.GetArticle_Uint(row.swipedrop) is not [> 0, ..] drops) return;
        foreach (var (drop, count) in drops.Zip(Util.GetArticle_Uint(row.swipedropcount)))
            if (Sce_sweep_reward.Create(drop, count * (uint)Results.Count, view.Grid_grd.Object, false) is { } icon) _sweep_reward_list.Add(icon);
        view.Grid_grd.Reposition();
    }

    /// <summary>How many of a hunted item the player has by now.</summary>
    void PushPropCount()
    {
        var hunt = ZORUR.GameDataMgr.faceGotoData;
        var (id, needed) = ((uint)hunt.GetAimPropID(), (uint)hunt.GetAimPropNum());
        var isHunting = id != 0 && needed != 0 && CfgMgr.Instance.GetItemCfg((int)id) != null;
        view.Label_tip_txt.Transform.Parent!.Object.Active = isHunting;
        if (!isHunting) return;
        var held = Bag.GetPropUnitInCfg(id, 0).num;
        var text = string.Create(CultureInfo.InvariantCulture, $"{CfgMgr.Instance.GetItemCfg((int)id)!.name}:{held}/{needed}");
        view.Label_tip_txt.Text = held < needed ? JSUtil.GetRedTxt(text) : JSUtil.GetGreenTxt(text);
    }

    void Hurry()
    {
        if (_index >= Results.Count) return;
        BehaviourUtil.StopRoutine(_delayId);
        _delay_time = 0;
        Play();
    }

    void SweepAgain()
    {
        var stage = _curCheck!;
        var count = _sweepCount == 1 ? 1 : Sweeps.Most(stage);
        if (!Sweeps.MaySweep(stage, count)) return;
        Once(open: MsgLevel.EV_CHPATER_SWEEP, ResSweep);
        MsgLevel.Instance.ReqChapterSweep(stage.id, (uint)count, _sweepCount == 1 ? Sweeps.Once : Sweeps.Often);
    }

    void ResSweep(List<ResChapterFinishData> won)
    {
        Levels.SweepDataList = won;
        JSUtil.SetButtonState(view.Button_once_go, false);
        if (_curCheck?.bigType != FunctionType.CBT_vorud)
        {
            Replay();
            return;
        }
        Once(open: MsgLevel.EV_VORUD_ENTER_COUNT, Replay);
        MsgLevel.Instance.ReqVorudEnterCount();
    }

    public override void OnClose()
    {
        Reste();
        (_curCheck, _sweepCount) = (null, 1);
        if (closeType == CloseType.close || ZORUR.UIMgr.IsExpected(PanelID.ShopFace)) BehaviourUtil.DelayCall(0, TellOfBoss);
    }

    /// <summary>Who hasn't waited for the last row has found his boss all the same. A new level, a merchant who came by and his goods are read first.</summary>
    static void TellOfBoss()
    {
        if (Array.Exists([PanelID.ZhanDuiShengJiFace, PanelID.OpenMysteryShopFace, PanelID.ShopFace], ZORUR.UIMgr.IsExpected))
            BehaviourUtil.DelayCall(DELAY_TIME, TellOfBoss);
        else ZORUR.GameDataMgr.bossData.OpenBossTipPanel();
    }
}
