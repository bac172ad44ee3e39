using static Bannerhall.Game.FunctionType;

namespace Bannerhall.Game;

[Template("UI/DailyDekaronUI/DailyDekaronFace")]
public partial class DailyDekaronUIPanel : PanelBase;

/// <summary>The day's challenges: what each is about, what it brings and how often it is open.</summary>
[Screen(PanelID.DailyDekaronFace, Field = "dailyDekaronMdt")]
public sealed partial class DailyDekaronFaceMdt : MediatorBase<DailyDekaronUIPanel>
{
    const int Help = 70291, EnterSound = 223;
    const int VipBonus = 3030, NoVipBonus = 3029;
    const string NoTime = "00:00:00";

    readonly List<DailyTagItem> togItemList = [];
    InstanceIconItem[] iconList = [];
    ChapterUnit? curChapter;
    DailyActiveUnit? entries;
    FunctionType openPanelType;

    public override int needPanelNum => 3;

    /// <param name="type">The challenge to show first; none for that of the last visit.</param>
    public void SetData(FunctionType type) => openPanelType = type;

    public override void OnInit()
    {
        JSUtil.SetButtonState(view.Button_enter_go, false);
        iconList = [.. view.Grid_gold_reward_grd.Transform.Children.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
        view.Button_enter_go.OnTap(() =>
        {
            if (entries is { surpCount: > 0 }) Screens.OpenDailyDekaronInfoFace();
            else Say(Texts.NoChallengesLeft);
        });
        Listener.Of(view.Button_enter_go).Sound = EnterSound;
        view.Button_help_go.OnTap(static () => Screens.OpenHelpFace(Text(Texts.HelpTitle), Text(Help)));
    }

    public override void OnOpen()
    {
        view.Panel_selete_pn.Depth = view.depth + 1;
        While(open: DailyTagItem.ONCLICK_EVENT_TOGGLE, Choose);
        While(open: MsgLevel.DailyStagesTold, Refresh);
        var chapters = Levels.GetDailyChapterList().Where(static chapter => DailyKind.Of(chapter) is { HasTab: true })
            .OrderBy(static chapter => chapter.cfg.openLevel);
        Fill(togItemList, view.Grid_fuben_grd, view.Button_item_go, chapters, static (tab, chapter) => tab.Init(chapter));
        view.Panel_selete_pn.Get<ScrollView>()?.ResetPosition();
        ShowVipBonus();
        // The one that was asked for, that of the last visit, or the first that is open today.
        var asked = togItemList.Find(tab => tab.ChapterData.cfg.type == (int)openPanelType);
        openPanelType = CBT_none;
        if ((asked ?? togItemList.Find(tab => tab.ChapterData == curChapter) ?? togItemList.Find(static tab => !tab.IsLocked)) is { } first) Show(first);
    }

    void Choose(DailyTagItem tab)
    {
        if (tab.ChapterData != curChapter) Show(tab);
    }

    void Show(DailyTagItem tab)
    {
        curChapter = tab.ChapterData;
        Levels.curChapterId = curChapter.id;
        Refresh();
    }

    /// <summary>A new day opens some challenges and closes others.</summary>
    void Refresh()
    {
        foreach (var tab in togItemList) tab.Refresh();
        if (curChapter == null) return;
        entries = Levels.IsFuncOpening(curChapter.id) ? Levels.GetDailyActiveUnit((FunctionType)curChapter.cfg.type) : null;
        ShowEntries(entries?.surpCount ?? 0, canEnter: entries is { TimeCD: 0, surpCount: > 0 });
        ShowChapter(curChapter);
    }

    void ShowEntries(uint left, bool canEnter)
    {
        view.Label_count_txt.Text = $"{left}/{Levels.DAILY_MAX_ENTER_COUNT}";
        view.Label_time_txt.Text = NoTime;
        JSUtil.SetButtonState(view.Button_enter_go, canEnter);
    }

    void ShowChapter(ChapterUnit chapter)
    {
        ShowVipBonus();
        var kind = DailyKind.Of(chapter)!;
        (view.LabelTitle.Text, view.Label_shuoming_txt.Text) = (Text(kind.Title), Text(kind.About));
        view.Label_costTili_txt.Text = $"{Levels.GetCheckPointUnit(chapter.chckArr[0]).cfg?.action}";      // the same at each difficulty
        var isDouble = Levels.IsOpenDoubleRewards(kind.Type);
        var rewards =
            chapter.chckArr.SelectMany(static stage => Util.GetArticle_Uint(Levels.GetCheckPointUnit(stage).cfg?.rewardArr ?? "")).Distinct().ToArray();
        for (var i = 0; i < iconList.Length; i++)
        {
            var slot = iconList[i];
            if (i < rewards.Length)
                slot.SetIconType(rewards[i], _ =>
                {
                    slot.GoodsIcon!.SetNumberState(false);
                    slot.GoodsIcon.SetTipsFace(true);
                    slot.GoodsIcon.SetDoubleActive(isDouble, isDouble);
                });
            else slot.Clear();
        }
    }

    void ShowVipBonus()
    {
        var row = ZORUR.GameDataMgr.vipData.GetVipUnit()?.cfg;
        view.Label_vip_tip_txt.Text = row is { dailyInstanceDropRate: not 0 }
            ? Text(VipBonus, row.vip_level, row.dailyInstanceDropRate / 100f) : Text(NoVipBonus);
    }

    public override void OnClose() => ItemBase.ClearItemBase(togItemList);
}

/// <summary>A kind of daily challenge as its screen shows it.</summary>
/// <param name="Days">Text that says on which days it is open.</param>
/// <param name="HasTab">The last kind shares its days and stages with another one.</param>
sealed record DailyKind(FunctionType Type, string Picture, int Days, int Title, int About, bool HasTab = true)
{
    const int EveryDay = 3022, RefiningDays = 3024, TreasureDays = 3025;

    static readonly DailyKind[] all =
    [
        new(CBT_daily_exp, "xuanxiangka_01", EveryDay, 50188, 3008),
        new(CBT_daily_copper, "xuanxiangka_02", EveryDay, 50189, 3006),
        new(CBT_daily_equip_refine, "xuanxiangka_03", RefiningDays, 50192, 3028),
        new(CBT_daily_baowu_exp, "xuanxiangka_04", TreasureDays, 50190, 3026),
        new(CBT_daily_baowu_refine, "xuanxiangka_04", TreasureDays, 50191, 3027, HasTab: false),
    ];

    public static DailyKind? Of(ChapterUnit chapter) => Array.Find(all, kind => (int)kind.Type == chapter.cfg.type);
}

partial class FaceCenter
{
    /// <param name="type">The challenge that a jump is about; none for that of the last visit.</param>
    public void OpenDailyDekaronFace(FunctionType type)
    {
        if (IsOpen(Function.DailyChallenges, isTip: true)) Open(ref dailyDekaronMdt, mdt => mdt.SetData(type));
    }
}
