namespace Bannerhall.Game;

[Template("UI/Draws/LuckyDrawRewardFace")]
public partial class LuckyDrawRewardUIPanel : PanelBase;

public sealed class LuckyDrawRewardFaceView : LuckyDrawRewardUIPanel;

/// <summary>Prizes that fly in, stand for a moment and go. It closes by itself.</summary>
[Screen(PanelID.LuckyDrawRewardFace)]
public sealed partial class LuckyDrawRewardFaceMdt : MediatorBase<LuckyDrawRewardFaceView>, IZUpdate
{
    readonly List<LuckyRewardItem> idleRewardList = [], workRewardList = [];

    static List<LuckyRewardIconUnit> Waiting => ZORUR.GameDataMgr.luckyDrawData.luckyRewardList;

    public override void OnInit() { }

    public override void OnOpen()
    {
        UpdateWhileOpen(this);
        While(open: MsgLuckyDraw.PrizesTold, UpdatePanel);
        UpdatePanel();
    }

    public override void OnDestroy()
    {
        ItemBase.ClearItemBase(idleRewardList);
        ItemBase.ClearItemBase(workRewardList);
        Waiting.Clear();
    }

    void UpdatePanel()
    {
        foreach (var row in idleRewardList) row.Hide();
        var step = workRewardList is [.., var latest] ? latest.Step + 1 : LuckyRewardItem.Lowest;      // what comes later lies above
        foreach (var unit in Waiting)
        {
            var row = GetIdleItme();
            row.Init(unit, step);
            workRewardList.Add(row);
        }
        Waiting.Clear();
    }

    LuckyRewardItem GetIdleItme()
    {
        if (idleRewardList is not [var first, ..]) return AddRow<LuckyRewardItem>(view.Main_go);
        idleRewardList.RemoveAt(0);
        return first;
    }

    public void ZUpdate()
    {
        if (workRewardList.Count == 0)
        {
            Screens.CloseLuckyDrawRewardFace();
            return;
        }
        idleRewardList.AddRange(workRewardList.Where(static row => row.isHide));
        workRewardList.RemoveAll(static row => row.isHide);
    }
}

/// <summary>One banner with what was won.</summary>
[Template(NAME)]
public sealed partial class LuckyRewardItem : ItemBase
{
    public const string NAME = "UI/LuckyDrawUI/LuckyRewardItem";
    internal const int DepthStep = 10, Lowest = -1;
    const int Sound = 241;

    [At(".")] TweenPosition tp;
    [At(".")] TweenScale ts;

    readonly List<LuckyRewardIconItem> iconList = [];
    uint delayID;

    public bool isHide;

    /// <summary>How high it lies among those that stand at the same time.</summary>
    public int Step { get; private set; }

    public float GetTweenTime => tp.Delay + tp.Duration;

    public void Init(LuckyRewardIconUnit unit, int step)
    {
        var count = unit.ids.Length;
        Step = step;
        BG_sp.Depth = DepthStep * step;
        while (iconList.Count < count) iconList.Add(AddRow<LuckyRewardIconItem>(Reward_grd.Object));
        for (var i = 0; i < iconList.Count; i++)
        {
            if (i >= count)
            {
                iconList[i].Hide();
                continue;
            }
            iconList[i].Init(unit.ids[i], unit.nums[i], step);
        }
        Reward_grd.Reposition();
        mTransform!.Object.Active = true;
        isHide = false;
        ZAD.SoundMgr.PlaySound(Sound);
        tp.Restart();
        ts.Restart();
        BehaviourUtil.StopRoutine(delayID);
        delayID = BehaviourUtil.DelayCall(GetTweenTime, Hide);
    }

    public void Hide()
    {
        isHide = true;
        if (mTransform.Alive() is not { } row) return;
        tp.ResetToBeginning();
        ts.ResetToBeginning();
        row.Object.Active = false;
    }

    public override void OnDestroy()
    {
        BehaviourUtil.StopRoutine(delayID);
        ClearItemBase(iconList);
        base.OnDestroy();
    }
}

/// <summary>One thing on the banner.</summary>
[Template(NAME)]
public sealed partial class LuckyRewardIconItem : ItemBase
{
    public const string NAME = "UI/LuckyDrawUI/LuckyRewardIconItem";
    const int IconDepth = 1, NameDepth = 9;

    [At("Icon_go")] Widget iconWd;

    InstanceIconItem icon;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(iconWd, IconType.Icon_goods);
    }

    public void Init(int id, int num, int step)
    {
        mTransform!.Object.Active = true;
        iconWd.Depth = IconDepth + LuckyRewardItem.DepthStep * step;
        var received = Prizes.Received(new PropUnit { id = (uint)id, num = (uint)num });
        icon.SetIconType(received.id, (UI_Icon _) =>
        {
            icon.GoodsIcon!.SetGoodNum(received.num);
            icon.SetDepth();
        });
        if (received.config is { } row) JSUtil.SetNameStr(Name_txt, row.name, row.level);
        Name_txt.Depth = NameDepth + LuckyRewardItem.DepthStep * step;
        Num_txt.Text = "";
    }

    public void Hide() => mTransform!.Object.Active = false;

    public override void OnDestroy()
    {
        icon.Clear();
        base.OnDestroy();
    }
}
