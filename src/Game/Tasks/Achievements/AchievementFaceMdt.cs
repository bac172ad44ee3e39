/*
 * Shows the overall achievement level, a strip of grades and one row for each kind. OnInit builds
 * the rows once; OnOpen places the strip, listens for news, draws what is already known and asks
 * the server for fresh data. Both events end in Refresh, which redraws everything from the shared
 * AchievementData, so nothing is kept here but the rows and the strip's starting place.
 */
namespace Bannerhall.Game;

/// <summary>The level of all achievements with its grades, and a row for each kind.</summary>
[Screen(PanelID.AchievementFace)]
public sealed partial class AchievementFaceMdt : MediatorBase<AchievementFaceView>
{
    const int Kinds = 8, Grades = 11;
    const int TooLittle = 40882;
    const float EffectSeconds = 3;

    // The grades are moved by whole ones, so that the present one is seen.
    const int LevelsOfGrade = 20, FixedLevels = 60, GradeStep = -310;

    readonly List<AchievementItem> itemList = [];
    readonly List<AchievementItem02> item02Dic = [];
    /// <summary>
    /// The strip's X before any shift. Each opening counts from it, otherwise the shifts of
    /// repeated openings would add up.
    /// </summary>
    float gradesAt;

    public override int needPanelNum => 6;

    static AchievementData Data => ZORUR.GameDataMgr.achievementData;

    public override void OnInit()
    {
        for (var i = 0; i < Grades; i++) item02Dic.Add(AddRow<AchievementItem02>(view.AchievementItem02, view.top_grd.Object));
        for (var i = 0; i < Kinds; i++) itemList.Add(AddRow<AchievementItem>(view.AchievementItem, view.Obj_Left_grd.Object));
        view.top_grd.Reposition();
        view.Obj_Left_grd.Reposition();
        gradesAt = view.top_grd.Transform.LocalPosition.X;
        view.Info_sp.OnTap(static () => Screens.OpenAchievementHelpFace(Data));
        view.UpLv_sp.OnEachTap(static () =>
        {
            // The same test lights the button in Refresh. It also fails at the highest level, so
            // no request goes out from there.
            if (Data.isUpLv) MsgAchievement.Instance.ReqLvUp();
            else Say(TooLittle);
        });
        ZORUR.NotifyMgr.CreatNotifyTemplateMC(view.UpLv_sp.Object, 60, NotifyType.NT_Achievement_up, 85, 30, 0);
    }

    public override void OnOpen()
    {
        view.top_pn.Depth = view.depth + 5;
        var passed = Data.NowLv - FixedLevels;
        var grades = view.top_grd.Transform;
        // Whole division moves the strip by full grades: level 79 gives 19 / 20 = 0 and no shift,
        // level 80 gives 1 and -310, level 200 gives 7 and -2170. Without the test for 1, level 0
        // would give -3 and push the strip 930 the wrong way.
        grades.LocalPosition = grades.LocalPosition with { X = gradesAt + (passed >= 1 ? passed / LevelsOfGrade * GradeStep : 0) };
        While(open: MsgAchievement.Told, Refresh);
        While(open: MsgAchievement.LevelRaised, LevelRose);
        Refresh();
        // Asked last, when the listeners are in place, so that the answer redraws the screen.
        MsgAchievement.Instance.ReqInfo();
    }

    public override void OnClose() => ShowEffects(false);

    public override void OnDestroy()
    {
        ItemBase.ClearItemBase(itemList);
        ItemBase.ClearItemBase(item02Dic);
    }

    void Refresh()
    {
        // False sorts before true, so kinds that are met come first, and the stable sort keeps
        // their order otherwise. A row can therefore get another kind than before, which
        // AchievementItem.Init allows for.
        foreach (var (line, kind) in itemList.Zip(Data.taskList.OrderBy(static kind => !kind.IsMet))) line.Init(kind);
        for (var i = 0; i < item02Dic.Count; i++) item02Dic[i].SetData(Data.NowLv, i);
        JSUtil.SetButtonState(view.UpLv_sp.Object, Data.isUpLv);
        view.ui_yuxi_keshengji_go.Active = Data.isUpLv;
        // Without a row for the level the texts below keep their last values; grades and button
        // are already up to date.
        if (AchievementData.Row(Data.NowLv) is not { } row) return;
        (view.Power_txt.Text, view.Label_Atk_txt.Text, view.Label_Hp_txt.Text) = ($"{Data.Power}", $"{row.attack}", $"{row.life}");
        (view.Label_Pd_txt.Text, view.Label_Md_txt.Text) = ($"{row.magic_def}", $"{row.phy_def}");
        view.CurLv_txt.Text = Data.NowLv == 0 ? "" : $"Lv{row.prestige_lv}";
        view.NextLv_txt.Text = Data.NowLv < AchievementData.BOUNS_MAX_LV ? GradeOf(Data.NowLv + 1) : "Max";
        view.ProgressBar_txt.Text = $"{Data.NowExp}/{Data.NowMax}";
        // The cast keeps the division from being a whole one, the inner 1 prevents dividing by
        // zero, and the outer 1 caps experience beyond the need: 150 of 100 fills the bar once.
        view.ProgressBar_sp.FillAmount = Math.Min(1, Data.NowExp / (float)Math.Max(1, Data.NowMax));
        (view.curLvName_txt.Text, view.curLv_sp.SpriteName) = (row.prestige_name, row.pic_res);
    }

    /// <summary>A level's grade and its place in it.</summary>
    internal static string GradeOf(int level) => AchievementData.Row(level) is { } row ? row.prestige_name + row.prestige_lv : "";

    void LevelRose()
    {
        ShowEffects(true);
        After(EffectSeconds, () => ShowEffects(false));
        Refresh();
    }

    void ShowEffects(bool isOn) => view.ui_yuxi_shengji_go.Active = view.ui_yuxi_tisheng_guang_go.Active = isOn;
}

[Template("UI/Tasks/AchievementFace")]
public partial class AchievementUIPanel : PanelBase;

public sealed class AchievementFaceView : AchievementUIPanel;
