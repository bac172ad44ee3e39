namespace Bannerhall.Game;

/// <summary>Robs robots one after the other, until the chips are there, the energy is gone, or the player pauses.</summary>
[Screen(PanelID.RobFinishFace, Field = "robfinishFaceMdt")]
public sealed partial class RobFinishFaceMdt : MediatorBase<RobFinishUIPanel>
{
    public static readonly GameEvent<int> Left = new(PanelEventID.EV_ROB_ONEKEY_FINISH);

    const int Pause = 50045, Done = 50046, GoOn = 50047, TooFast = 50075, AgainOnce = 50125, AgainFive = 50126;
    const float BetweenPresses = 1, BesideAgain = 140;
    const float BetweenTries = 0.3f;      // of a run without an end: time to read how one went, and to stop

    enum Run { Paused, Running, Finished }

    readonly List<RobFinishItem> robFinishItems = [];
    List<int> itemIds = [];
    Run state;
    int itemId, count;
    bool IsSD, isGet, isGuide;
    double noClickTime;
    uint next;

    public override int needPanelNum => 3;

    static RobData Data => ZORUR.GameDataMgr.robData;

    /// <param name="times">-1 to go on until every chip is there.</param>
    /// <param name="chips">In the order in which they are wanted.</param>
    public void SetData(int times, List<int> chips, bool isGuide)
    {
        (IsSD, itemIds, count, this.isGuide) = (times == -1, chips, chips.Count, isGuide);
        itemId = chips.FirstOrDefault();
    }

    public override void OnInit()
    {
        view.Button_close_go.OnTap(OnBtn_Close);
        view.Btn_back_go.OnTap(() =>
        {
            if (IsSD) OnBtn_Sure();
            else OnBtn_Close();
        });
        view.Btn_Again_go.OnTap(OnBtn_Again);
    }

    public override void OnOpen()
    {
        view.Other_list_pn.Depth = view.depth + 1;
        ItemBase.ClearItemBase(robFinishItems);
        FitWindow();
        While(open: MsgRob.SnatchedFive, RefreshShow);
        WhenRefused<Request11053>(OnRefused);
        isGet = false;
        view.again_txt.Text = Text(count == 1 ? AgainOnce : AgainFive);
        Start();
    }

    public override void OnClose()
    {
        itemIds.Clear();
        BehaviourUtil.StopRoutine(next);
        Left.Raise(itemId);
    }

    public override void OnDestroy() => ItemBase.ClearItemBase(robFinishItems);

    void Start()
    {
        state = Run.Running;
        ShowButtons();
        SendReq();
    }

    void SendReq()
    {
        if (itemIds.Count == 0 || state != Run.Running || isPlayCloseTween) return;
        if (Player.Jingli < Setting(Config.snatch_energy))
        {
            Say(Texts.TooLittleEnergy);
            itemIds.Clear();
            Finish();
            return;
        }
        MsgRob.Instance.ReqRobotGet((uint)itemIds[0], isGuide ? 1u : 0);
    }

    void OnRefused()
    {
        if (!IsSD) itemIds.Clear();
        state = IsSD ? Run.Paused : Run.Finished;
        ShowButtons();
    }

    void RefreshShow()
    {
        if (Data.robbed is not { } won) return;
        if (isPlayCloseTween)      // who leaves wants no further try, and can't read here what this one has brought
        {
            Prizes.Show(MsgRob.PrizesOf(won));
            return;
        }
        var row = AddRow<RobFinishItem>(view.Grid_grd.Object);
        robFinishItems.Add(row);
        row.InitData(won, robFinishItems.Count);
        view.Grid_grd.Reposition();
        FitWindow();
        ResultReveal.ShowLatest(view.Other_list_pn);
        TakeFromQueue(won);
        if (itemIds.Count > 0) next = BehaviourUtil.DelayCall(IsSD ? BetweenTries : 0, SendReq);
        else Finish();
    }

    void FitWindow() => view.Other_list_pn.Get<FitsList>()!.Fit(robFinishItems.Count * view.Grid_grd.CellHeight);

    /// <summary>A chip that has come is wanted no more. Without luck the next try begins, or the last one was it.</summary>
    void TakeFromQueue(SnatchedRecord won)
    {
        var came = MsgRob.PrizesOf(won).Select(static item => (int)item.itemID).Where(itemIds.Contains).ToList();
        if (IsSD) foreach (var chip in came) itemIds.Remove(chip);
        else if (came.Count > 0)
        {
            isGet = true;
            itemIds.Clear();
        }
        else if (itemIds.Count > 0) itemIds.RemoveAt(0);
    }

    void Finish()
    {
        state = Run.Finished;
        ShowButtons();
    }

    void ShowButtons()
    {
        var isOver = state == Run.Finished;
        view.Button_close_go.Active = IsSD || isOver;
        view.Btn_back_go.Active = IsSD || isOver;
        view.Btn_Again_go.Active = !IsSD && isOver && !isGet;
        view.Btn_back_go.Transform.LocalPosition = view.Btn_back_go.Transform.LocalPosition with { X = view.Btn_Again_go.Active ? BesideAgain : 0 };
        view.LabeFinish_txt.Text = Text(state switch { Run.Running => Pause, Run.Paused => GoOn, _ => Done });
    }

    void OnBtn_Sure()
    {
        var now = RunningGame.Current.Clock.RealTime;
        if (now - noClickTime <= BetweenPresses)
        {
            Say(TooFast);
            return;
        }
        noClickTime = now;
        if (itemIds.Count == 0)
        {
            OnBtn_Close();
            return;
        }
        if (state == Run.Paused)
        {
            Start();
            return;
        }
        BehaviourUtil.StopRoutine(next);
        state = Run.Paused;
        ShowButtons();
    }

    void OnBtn_Again()
    {
        if (!Player.IsJingLiFulfil((uint)(2 * count))) return;
        itemIds.AddRange(Enumerable.Repeat(itemId, count));
        Start();
    }

    void OnBtn_Close()
    {
        if (isGet) Screens.CloseRobOtherFace();      // nobody needs to be looked for any more
        Screens.CloseRobFinishFace();
    }
}

[Template("UI/Rob/RobFinishFace")]
public sealed partial class RobFinishUIPanel : PanelBase;

/// <summary>How one try went.</summary>
[Template(NAME)]
public sealed partial class RobFinishItem : ItemBase
{
    public const string NAME = "UI/RobUI/RobFinishItem";
    const int Taken = 6033, Missed = 6031, Sound = 248;

    [At("Icons/Icon1")] SceneObject place;
    InstanceIconItem InsIcon = null!;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        InsIcon = new InstanceIconItem(place, IconType.Icon_goods);
    }

    public void InitData(SnatchedRecord won, int number)
    {
        ZAD.SoundMgr.PlaySound(Sound);
        (Label_exp_txt.Text, Label_gold_txt.Text, time_txt.Text) = ($"{won.exp}", $"{won.copper}", Text(Texts.Round, number));
        Label_finished_txt.Text = won.chip == null ? Text(Missed) : Text(Taken, ChipName(won.chip.itemID));
        Icons.Active = won.itemList is { Length: > 0 };
        Tex_liuguang_go.Active = false;
        if (won.itemList is not [var first, ..]) return;
        Tex_liuguang_go.Active = CfgMgr.Instance.GetItemCfg((int)first.itemID) is { level: 4 or 5 };
        InsIcon.SetIconType(first.itemID, _ =>
        {
            InsIcon.GoodsIcon!.SetTipsFace(true);
            InsIcon.GoodsIcon.SetGoodNum(first.itemNum);
            InsIcon.GoodsIcon.SetSuiPain(true);
        });
    }

    /// <summary>In the colour of its quality.</summary>
    public static string ChipName(uint id) => CfgMgr.Instance.GetItemCfg((int)id) is { } row ? Bag.GetNameStr(row.name, row.level) : "";

    public override void OnDestroy()
    {
        InsIcon.Clear();
        base.OnDestroy();
    }
}
