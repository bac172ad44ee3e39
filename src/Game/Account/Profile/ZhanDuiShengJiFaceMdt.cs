namespace Bannerhall.Game;

/// <summary>Tells of a new level: what has grown with it, counted up, and what it unlocks. It goes by itself.</summary>
[Screen(PanelID.ZhanDuiShengJiFace, "ZhanDuiShengJi")]
public sealed partial class ZhanDuiShengJiFaceMdt : MediatorBase<ZhanDuiShengJiFaceView>
{
    public static readonly GameEvent Left = new(PanelEventID.EV_JIJIANGKAIFANG_UPDATA);

    const int Fanfare = 241;
    const float jieGeShiCheng = 0.01f;      // between two counts
    const float ShowsNewValues = 0.7f, Closes = 1.8f, ClosesWithNames = 3.5f;

    /// <summary>A pair "120/180" on its way to its new values.</summary>
    sealed class Counter(int now, int ceiling, int newNow, int newCeiling, Label label)
    {
        public override string ToString() => $"{now}/{ceiling}";

        /// <returns>Whether it has farther to go.</returns>
        public bool Count()
        {
            if (ceiling != newCeiling) ceiling++;
            if (now != newNow) now++;
            label.Text = ToString();
            return ceiling < newCeiling || now < newNow;
        }
    }

    uint lv, lastLv, lvShangXie;
    Counter stamina = null!, energy = null!;

    public override int needPanelNum => 1;

    public override Action OnBackKey => Screens.CloseZhanDuiShengJi;

    public override void OnInit()
    {
        if (view.bg_go.Get<BoxCollider>() is { } touch) touch.Enabled = false;
        view.veil_sp.OnTap(Screens.CloseZhanDuiShengJi);
    }

    public override void OnOpen()
    {
        ZAD.SoundMgr.PlaySound(Fanfare);
        Player.IsUpLvFaceOpening = true;
        view.veil_sp.SetTouchable(Levels.IsComingBack);
        view.jieSuo_txt.Alpha = 0;
        view.sp2_go.Active = false;
        Fill();
        While(open: MsgLogin.PlayerChanged, () =>
        {
            if (!view.sp2_go.Active) Fill();      // stamina and energy come after the level
        });
        view.ui_lvsezhixiang_ps.Active = true;
        foreach (var burst in view.ui_lvsezhixiang_ps.GetAll<Tween>()) burst.Restart();
        While(open: GuideFaceMdt.FullBoxTapped, Screens.CloseZhanDuiShengJi);
        After(ShowsNewValues, ShowNewValues);
        After(view.jieSuo_txt.Text == "" ? Closes : ClosesWithNames, Screens.CloseZhanDuiShengJi);
    }

    public override void OnClose()
    {
        Player.IsUpLvFaceOpening = false;
        Left.Raise();
        BehaviourUtil.DelayCall(0, MsgLogin.TellNewLevel);      // another one may have come meanwhile
    }

    void Fill()
    {
        (lv, lastLv, Player.IsUpLv) = (Player.Level, Player.LastLv, false);
        lvShangXie = lastLv;
        view.BT_lv_txt.Text = Text(60031);
        view.BT_tiLi_txt.Text = Text(60029);
        view.BT_tiLiShangXie_txt.Text = Text(60028);
        view.BT_lvShangXie_txt.Text = Text(60030);

        var (before, now) = (Row(lastLv), Row(lv));
        var gained = 0;
        for (var level = lastLv; level < lv; level++) gained += Row(level).energy_add;
        stamina = new((int)Player.Tili - gained, before.energy, (int)Player.Tili, now.energy, view.tiLiUp_txt);
        energy = new((int)Player.LastJingLi, before.vigour, (int)Player.Jingli, now.vigour, view.tiLiShangXieUp_txt);
        view.tiLiShangXie_txt.Text = view.tiLiUp_txt.Text = stamina.ToString();
        view.tiLi_txt.Text = view.tiLiShangXieUp_txt.Text = energy.ToString();
        view.lvShangXie_txt.Text = view.lv_txt.Text = view.lvShangXieUp_txt.Text = view.lvUp_txt.Text = $"{lastLv}";
        view.jieSuo_txt.Text = NextUnlock(lv);
    }

    /// <summary>What this level unlocks, or else the next one that unlocks anything.</summary>
    public static string NextUnlock(uint level)
    {
        for (var at = level; at < CfgMgr.Instance.GetLeadUpgradeCfgDic().Count; at++)
        {
            if (Row(at).function_name is not { Length: > 0 } names) continue;
            return (at == level ? "功能解锁：" : $"{at}级解锁：") + names.Replace(',', '、');
        }
        return "";
    }

    void ShowNewValues()
    {
        view.sp2_go.Active = true;
        CountOn(stamina);
        CountOn(energy);
        CountLevel();
        var fade = view.jieSuo_txt.Object.GetOrAdd<TweenAlpha>();
        (fade.From, fade.To, fade.Duration, fade.Delay) = (0, 1, 1, 0.1f);
        fade.Restart();
    }

    /// <summary>As many counts as the last frame had room for: where frames are long, the news would go before the end.</summary>
    void CountOn(Counter counter)
    {
        for (var passed = RunningGame.Current.Clock.Delta; passed > 0; passed -= jieGeShiCheng)
            if (!counter.Count()) return;
        After(jieGeShiCheng, () => CountOn(counter));
    }

    void CountLevel()
    {
        view.lvShangXieUp_txt.Text = view.lvUp_txt.Text = $"{++lvShangXie}";
        if (lvShangXie < lv) After(jieGeShiCheng, CountLevel);
    }

    static JSCLeadUpgradeCfg Row(uint level) => CfgMgr.Instance.GetLeadUpgradeCfg((int)level) ?? new JSCLeadUpgradeCfg();
}

[Template("UI/Account/ZhanDuiShengJiFace")]
public partial class ZhanDuiShengJiUIPanel : PanelBase;

public sealed class ZhanDuiShengJiFaceView : ZhanDuiShengJiUIPanel;
