using System.Globalization;

namespace Bannerhall.Game;

/// <summary>What all players of the opening carnival have reached together, and the gift that everybody gets for it.</summary>
[Screen(PanelID.JNHMuBiaoJiangLiFace, "JnhMuBiaoJiangLi", Field = "jnhMuBiaoJiangLiMdt")]
public sealed partial class JNHMuBiaoJiangLiFaceMdt : MediatorBase<JNHMuBiaoJiangLiFaceView>, IZUpdate
{
    const int AllReached = 60146, NothingMore = 60147;

    float _cur_time;

    public override int needPanelNum => 1;

    static KaiFuJiaNianHuaData Carnival => ZORUR.GameDataMgr.kaiFuJiaNianHuaData;
    static float Now => (float)RunningGame.Current.Clock.Time;

    public override void OnInit()
    {
        view.btn_guanBi_sp.OnTap(ZORUR.FaceCenter.CloseJnhMuBiaoJiangLi);
        view.btn_lingQu_sp.OnTap(static () => MsgDynamicActivities.Instance.Re12705(KaiFuJiaNianHuaData.Activity));
    }

    public override void OnOpen()
    {
        MsgDynamicActivities.Instance.Req12703(KaiFuJiaNianHuaData.Activity);
        view.neiRong_pn.Depth = view.depth + 1;
        UpdateWhileOpen(this);
        While(open: MsgDynamicActivities.ProgressTold, setPanel);
        While(open: MsgDynamicActivities.GoalClaimed, ShowButton);
        setPanel();
    }

    public void ZUpdate()
    {
        if (Now - _cur_time < 1) return;
        _cur_time = Now;
        if (Carnival.rewardTime > 0) Carnival.rewardTime--;
        ShowTime();
    }

    void ShowTime()
    {
        view.lingQuShiJie_txt.Text = KaiFuJiaNianHuaFaceMdt.TimeLeft(Carnival.rewardTime);
        ShowButton();
    }

    void setPanel()
    {
        ShowTime();
        var goals = KaiFuJiaNianHuaData.Goals;
        if (goals is not [.., var last]) return;
        var (points, all) = (Carnival.goalPoint, last.allgoalpoint);
        var reached = goals.FindLastIndex(goal => goal.needgoalpoint <= points);
        (view.dangQianJinDu_txt.Text, view.yiDaJinDu_txt.Text) = ($"{points}/{all}", Percent(points));
        view.dangQianKeLin_txt.Text = reached < 0 ? "0" : $"{goals[reached].itemnum}";
        var next = goals.ElementAtOrDefault(reached + 1);
        view.xiaDangKeLin_txt.Text = next == null ? JSUtil.FormatUIString(AllReached) : $"{next.itemnum}";
        view.xuDaDao_txt.Text = next == null ? JSUtil.FormatUIString(NothingMore) : Percent(next.needgoalpoint);
        view.InsIcon.ShowGoods(last.itemid, last.itemnum);
        view.shuLiang_txt.Text = $"X{last.itemnum}";

        string Percent(float part) => (part / all * 100).ToString("0.##", CultureInfo.InvariantCulture) + "%";
    }

    void ShowButton() => JSUtil.SetButtonState(view.btn_lingQu_sp.Object, Carnival is { canReward: 0, rewardTime: 0 });
}

[Template("UI/Events/JNHMuBiaoJiangLiFace")]
public partial class JNHMuBiaoJiangLiUIPanel : PanelBase
{
    [At] public Panel neiRong_pn;
    [At] public Label guiZeNeiRong_txt, shuLiang_txt, dangQianJinDu_txt, dangQianKeLin_txt, xiaDangKeLin_txt, yiDaJinDu_txt, xuDaDao_txt, lingQuShiJie_txt;
    [At] public SceneObject InsIcon_inicon;
    [At] public Sprite btn_lingQu_sp, btn_guanBi_sp;
}

public sealed class JNHMuBiaoJiangLiFaceView : JNHMuBiaoJiangLiUIPanel
{
    public InstanceIconItem InsIcon;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        InsIcon = new(InsIcon_inicon, IconType.Icon_goods);
    }

    public override void OnDestroy()
    {
        InsIcon.OnDestroy();
        base.OnDestroy();
    }
}
