using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Tells of a new level: what has grown with it, counted up, and what it unlocks. It goes by itself.</summary>
[Screen(PanelID.ZhanDuiShengJiFace, "ZhanDuiShengJi")]
public sealed partial class ZhanDuiShengJiFaceMdt : MediatorBase<ZhanDuiShengJiFaceView>
{
    const int Fanfare = 241;
    const float jieGeShiCheng = 0.01f;      // between two counts
    const float ShowsNewValues = 0.7f, Closes = 1.8f;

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

    static PlayerData Player => ZORUR.GameDataMgr.playerData;

    public override void OnInit()
    {
        if (view.bg_go.Get<BoxCollider>() is { } touch) touch.Enabled = false;
    }

    public override void OnOpen()
    {
        ZAD.SoundMgr.PlaySound(Fanfare);
        (Player.IsUpLvFaceOpening, Player.IsUpLv) = (true, false);
        view.jieSuo_txt.Alpha = 0;
        view.sp2_go.Active = false;
        Fill();
        view.ui_lvsezhixiang_ps.Active = true;
        foreach (var burst in view.ui_lvsezhixiang_ps.GetAll<Tween>()) burst.Restart();
        While(open: EventNameMgr.ON_CLICK_BOX, ZORUR.FaceCenter.CloseZhanDuiShengJi);
        After(ShowsNewValues, ShowNewValues);
        After(Closes, ZORUR.FaceCenter.CloseZhanDuiShengJi);
    }

    public override void OnClose()
    {
        Player.IsUpLvFaceOpening = false;
        ZEventCenter.DispatchEvent(new ZEvent("EV_JIJIANGKAIFANG_UPDATA"));
    }

    void Fill()
    {
        (lv, lastLv) = (Player.Level, Player.LastLv);
        lvShangXie = lastLv;
        view.BT_lv_txt.Text = JSUtil.FormatUIString(60031);
        view.BT_tiLi_txt.Text = JSUtil.FormatUIString(60029);
        view.BT_tiLiShangXie_txt.Text = JSUtil.FormatUIString(60028);
        view.BT_lvShangXie_txt.Text = JSUtil.FormatUIString(60030);

        var (before, now) = (Row(lastLv), Row(lv));
        stamina = new((int)Player.Tili - before.energy_add, before.energy, (int)Player.Tili, now.energy, view.tiLiUp_txt);
        energy = new((int)Player.LastJingLi, before.vigour, (int)Player.Jingli, now.vigour, view.tiLiShangXieUp_txt);
        view.tiLiShangXie_txt.Text = view.tiLiUp_txt.Text = stamina.ToString();
        view.tiLi_txt.Text = view.tiLiShangXieUp_txt.Text = energy.ToString();
        view.lvShangXie_txt.Text = view.lv_txt.Text = view.lvShangXieUp_txt.Text = view.lvUp_txt.Text = Text(lastLv);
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

    void CountOn(Counter counter)
    {
        if (counter.Count()) After(jieGeShiCheng, () => CountOn(counter));
    }

    void CountLevel()
    {
        view.lvShangXieUp_txt.Text = view.lvUp_txt.Text = Text(++lvShangXie);
        if (lvShangXie < lv) After(jieGeShiCheng, CountLevel);
    }

    static JSCLeadUpgradeCfg Row(uint level) => CfgMgr.Instance.GetLeadUpgradeCfg((int)level) ?? new JSCLeadUpgradeCfg();
    static string Text(uint number) => number.ToString(CultureInfo.InvariantCulture);
}

[Template("UI/Account/ZhanDuiShengJiFace")]
public partial class ZhanDuiShengJiUIPanel : PanelBase
{
    [At("bg_go")]                            public SceneObject bg_go;
    [At("neiRong/ui_lvsezhixiang_da/ui_lvsezhixiang_ps")] public SceneObject ui_lvsezhixiang_ps;
    [At("neiRong/jieSuo_txt")]               public Label jieSuo_txt;
    [At("neiRong/sp1_go/BT_lv_txt")]         public Label BT_lv_txt;
    [At("neiRong/sp1_go/BT_tiLi_txt")]       public Label BT_tiLi_txt;
    [At("neiRong/sp1_go/BT_tiLiShangXie_txt")] public Label BT_tiLiShangXie_txt;
    [At("neiRong/sp1_go/BT_lvShangXie_txt")] public Label BT_lvShangXie_txt;
    [At("neiRong/sp1_go/lv_txt")]            public Label lv_txt;
    [At("neiRong/sp1_go/tiLi_txt")]          public Label tiLi_txt;
    [At("neiRong/sp1_go/tiLiShangXie_txt")]  public Label tiLiShangXie_txt;
    [At("neiRong/sp1_go/lvShangXie_txt")]    public Label lvShangXie_txt;
    [At("neiRong/sp2_go")]                   public SceneObject sp2_go;
    [At("neiRong/sp2_go/lvUp_txt")]          public Label lvUp_txt;
    [At("neiRong/sp2_go/tiLiUp_txt")]        public Label tiLiUp_txt;
    [At("neiRong/sp2_go/tiLiShangXieUp_txt")] public Label tiLiShangXieUp_txt;
    [At("neiRong/sp2_go/lvShangXieUp_txt")]  public Label lvShangXieUp_txt;
}

public sealed class ZhanDuiShengJiFaceView : ZhanDuiShengJiUIPanel;
