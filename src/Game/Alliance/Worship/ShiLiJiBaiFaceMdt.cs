/*
 * Runs the worship screen: three grades to pay for, a progress bar and up to four chests. OnInit
 * builds the grades and chests that the other methods index, so it must come before OnOpen. OnOpen
 * asks the server for the state, listens for changes and paints at once from the data already
 * held. A tap on a grade or on the button leads to Worship, which changes no state itself; the
 * flags, gains and events come back through MsgShiLi and lead to Redraw and Celebrate.
 */
namespace Bannerhall.Game;

/// <summary>The members honour their banner at three grades, and share chests for all of it.</summary>
[Screen(PanelID.ShiLiJiBaiFace, "ShiLiJiBai", Field = "shiLiJiBaiFace")]
public sealed partial class ShiLiJiBaiFaceMdt : MediatorBase<ShiLiJiBaiUIPanel>
{
    /// <summary>What belongs to a grade.</summary>
    sealed record Grade(uint Id, SceneObject Panel, Label Contribution, Label Experience, Sprite Price, Label Amount, Sprite Button, Sprite Done,
        SceneObject Banner, SceneObject Burst, int StampX);

    const int Chests = 4, DoneToday = 60075, ReallyPay = 60076, ProgressText = 2117, RulesText = 60219;
    const int StampHeight = 700, BetweenPanels = 555, GainsY = -200;
    const float BeforeStamp = 1, BeforeGains = 0.2f, BetweenGains = 0.15f;

    List<BaoXiangItem> chests = [];
    Grade[] grades = [];

    /// <summary>The chosen grade, which stays for the next visit.</summary>
    int jiBaiLeiXing;

    public override int needPanelNum => 1;

    static ShiLiData Data => ZORUR.GameDataMgr.shiLiData;
    static JSCUnionConfigCfg Config => CfgMgr.Instance.GetUnionConfigCfg(1)!;

    public override void OnInit()
    {
        // At most four, which ShowChests relies on, as it has four box ids.
        chests = [.. view.Obj_reward_box.Transform.Children.Take(Chests).Select(static place => Row<BaoXiangItem>(place.Object))];
        grades =
        [
            new(1, view.shao_go, view.S_gongXian_txt, view.S_jingYan_txt, view.S_xiaoHao_sp, view.S_yuanBao_txt, view.Btn_shao_sp, view.S_down_sp, view.Lv_ps,
                view.JiBai_Lv_ps, -418),
            new(2, view.zhong_go, view.Z_gongXian_txt, view.Z_jingYan_txt, view.Z_xiaoHao_sp, view.Z_yuanBao_txt, view.Btn_zhong_sp, view.Z_down_sp,
                view.Lan_ps, view.JiBai_Lan_ps, 150),
            new(3, view.gao_go, view.G_gongXian_txt, view.G_jingYan_txt, view.G_xiaoHao_sp, view.G_yuanBao_txt, view.Btn_gao_sp, view.G_down_sp,
                view.Zi_ps, view.JiBai_Zi_ps, 680),
        ];
        for (var i = 0; i < grades.Length; i++)
        {
            // A for loop has one i for all its closures: without this copy each tap would see 3,
            // past the last grade.
            var chosen = i;
            grades[i].Button.OnTap(() => Choose(chosen));
        }
        view.btn_jiBai_sp.OnTap(Worship);
        view.Help_sp.OnTap(static () => Screens.OpenHelpFace(Text(Texts.HelpTitle), Text(RulesText)));
    }

    public override void OnOpen()
    {
        foreach (var moving in grades.Select(static grade => grade.Panel).Append(view.xia_go)) moving.Get<TweenPosition>()?.Restart();
        MsgShiLi.Instance.ReqHuoQuJiBai();
        While(open: MsgShiLi.WorshipTold, Redraw);
        While(open: MsgRequestManage.Renewed, MsgShiLi.Instance.ReqHuoQuJiBai);
        While(open: MsgShiLi.Worshipped, Celebrate);
        While(open: MsgShiLi.ChestOpened, ShowChests);
        While(open: MsgLevel.EV_CHAPTER_PUSH_BOX, () => chests.ForEach(static chest => chest.RefreshPanel()));
        ShowBanner(grades[jiBaiLeiXing]);
        Redraw();
    }

    void ShowBanner(Grade shown)
    {
        foreach (var grade in grades)
        {
            grade.Banner.Active = grade == shown;
            grade.Burst.Active = false;
        }
        view.jiBaiChengGong_sp.Object.Active = false;
    }

    /// <summary>A tap on a grade chooses it and worships at once. It looks like a mere choice, so gold is asked for first.</summary>
    void Choose(int index)
    {
        // An index from 0, while Grade.Id counts from 1. It is set first because ShowButtons and
        // Worship read it.
        jiBaiLeiXing = index;
        var mark = view.iconBGPit_go;
        mark.ChangeParent(grades[index].Button.Object, true);
        mark.Transform.LocalPosition = Vector3.Zero;
        mark.Active = false;
        mark.Active = true;
        ShowBanner(grades[index]);
        ShowButtons();
        Worship();
    }

    /// <summary>
    /// Checks in order: a grade without a config row ends silently, one already done gets a
    /// message, and a cost the player can't meet stops here. A cost in another item is requested at
    /// once, while gold waits for a yes. The dialog's action keeps this grade, even if another is
    /// chosen meanwhile.
    /// </summary>
    void Worship()
    {
        var grade = grades[jiBaiLeiXing];
        if (CfgMgr.Instance.GetUnionWorshipCfg((int)grade.Id) is not { } row) return;
        if (IsDone(grade))
        {
            Say(DoneToday);
            return;
        }
        if (!Player.IsMeetConsumption(row.costItemID, (uint)row.costItemNum)) return;
        if (row.costItemID != (int)ItemData.GOLD) MsgShiLi.Instance.ReqJiBai(grade.Id);
        else Screens.OpenDialogFace(Text(ReallyPay, row.costItemNum), DialogType.Cancel_Sure, [() => MsgShiLi.Instance.ReqJiBai(grade.Id)]);
    }

    static bool IsDone(Grade grade) => grade.Id switch
    {
        1 => Data.jiBaiXingXi.isLowWorship,
        2 => Data.jiBaiXingXi.isMiddleWorship,
        _ => Data.jiBaiXingXi.isHighWorship,
    } != 0;

    void Redraw()
    {
        view.jingDuTiao_sp.FillAmount = ShareOfBar(Data.jiBaiXingXi.activeValue, [.. Enumerable.Range(1, Chests).Select(ShiLiData.Needed)]);
        foreach (var grade in grades)
        {
            // A grade without a row keeps the texts it has; the others are still filled.
            if (CfgMgr.Instance.GetUnionWorshipCfg((int)grade.Id) is not { } row) continue;
            grade.Contribution.Text = $"{row.addAttribute}";
            grade.Experience.Text = $"{row.addExp}";
            grade.Price.SpriteName = CfgMgr.Instance.GetItemCfg(row.costItemID)?.largeIcon ?? "";
            grade.Amount.Text = $"{row.costItemNum}";
        }
        view.process_lb.Text = Text(ProgressText, Data.jiBaiXingXi.activeValue);
        ShowChests();
        ShowButtons();
    }

    /// <summary>Each chest stands at its part of the bar, however far apart their thresholds are.</summary>
    public static float ShareOfBar(long progress, long[] thresholds)
    {
        // Thresholds must rise, and there must be at least one. With 100, 300, 600, 1000 and a
        // progress of 200, one is passed, from is 100, and the share is (1 + 100/200) / 4 = 0.375.
        // The cap keeps thresholds[passed] in range past the last one: 1200 gives (3 + 600/400) /
        // 4 = 1.125, cut to 1.
        var passed = Math.Min(thresholds.Count(threshold => progress >= threshold), thresholds.Length - 1);
        var from = passed == 0 ? 0 : thresholds[passed - 1];
        return Math.Min(1, (passed + (float)(progress - from) / (thresholds[passed] - from)) / thresholds.Length);
    }

    void ShowChests()
    {
        int[] boxes = [Config.boxID_1, Config.boxID_2, Config.boxID_3, Config.boxID_4];
        // Needed counts chests from 1, hence i + 1. Init also repaints the chest, so this serves
        // as the refresh after a chest is opened.
        for (var i = 0; i < chests.Count; i++) chests[i].Init((uint)boxes[i], i + 1);
    }

    void ShowButtons()
    {
        JSUtil.SetButtonState(view.btn_jiBai_sp.Object, !IsDone(grades[jiBaiLeiXing]));
        foreach (var grade in grades) grade.Done.Object.Active = IsDone(grade);
    }

    void Celebrate()
    {
        var stamp = view.jiBaiChengGong_sp.Object;
        var place = Vector3.Zero;
        if (Array.Find(grades, grade => grade.Id == Data.dangQianJiBai) is { } done)
        {
            // Off and on again, so that a burst still active from an earlier worship is activated
            // anew.
            done.Burst.Active = false;
            done.Burst.Active = true;
            place = new Vector3(done.StampX, 0, 0);
        }
        After(BeforeStamp, () =>
        {
            stamp.Active = true;
            var fly = stamp.GetOrAdd<TweenPosition>();
            (fly.From, fly.To) = (place, place with { Y = StampHeight });
            // The stamp hides itself at the end of its flight, ready for the next worship.
            fly.Finished.Set(() => stamp.Active = false);
            fly.Restart();
            stamp.Get<TweenScale>()?.Restart();
        });
        // Gives -555, 0 or 555 for the worshipped grades 1, 2 and 3.
        var x = BetweenPanels * (Data.dangQianJiBai - 2);      // another grade may be chosen by now
        for (var i = 0; i < Data.tiShiList.Count; i++)
        {
            // Taken now, as another worship may replace the list before the delay is over. Three
            // gains get delays of 1.35, 1.5 and 1.65.
            var gain = Data.tiShiList[i];
            After(BeforeStamp + BeforeGains + (i + 1) * BetweenGains,
                () => ZAD.FloatTextMgr.FloatText_XY(FLOAT_TEXT_ID.Float_hero_attribute, x, GainsY, [gain]));
        }
    }
}

[Template("UI/Union/ShiLiJiBaiFace")]
public partial class ShiLiJiBaiUIPanel : PanelBase
{
    /// <summary>
    /// The three marks share the name down_sp, so each is told apart by its grade's part of the
    /// path.
    /// </summary>
    [At("jueKuan/shao_go/down_sp")] public Sprite S_down_sp;
    [At("jueKuan/zhong_go/down_sp")] public Sprite Z_down_sp;
    [At("jueKuan/gao_go/down_sp")] public Sprite G_down_sp;
}
