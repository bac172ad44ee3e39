namespace Bannerhall.Game;

[Template("UI/Draws/CaiShenFace")]
public partial class CaiShenUIPanel : PanelBase;

public sealed class CaiShenFaceView : CaiShenUIPanel;

/// <summary>Who has won how much.</summary>
[Template("UI/Draws/CaiShenFace", "itemmsg_txt")]
public sealed partial class WorshipNewsItem : ItemBase
{
    public void Show(string news) => text_txt.Text = news;
}

/// <summary>Pays gold to the god of wealth, who returns more.</summary>
[Screen(PanelID.CaiShenFace)]
public sealed partial class CaiShenFaceMdt : MediatorBase<CaiShenFaceView>
{
    const int VipTooLow = 50081, NoMore = 50082, NeedsVip = 50083, TimesLeft = 50084, NoTier = 50086;
    const int MostNews = 8, Sound = 236;
    const float EffectSeconds = 3;

    ActivityUnit? activityInfo;
    JSCGoldLotteryCfg? goldLotteryCfg;
    ListRows<WorshipNewsItem>? news;

    /// <summary>A worship waits for its answer.</summary>
    bool isNotGet;

    uint Activity => (uint)(activityInfo?.activityID ?? 0);
    WorshipData? worshipData => ZORUR.GameDataMgr.caiShenData.GetWorshipDataByActivityId(Activity);

    public override void OnInit()
    {
        view.CloseBtn_sp.OnTap(Screens.CloseCaiShenFace);
        view.GetBtn_sp.OnTapOnce(GetClickBtn);
        news = new(view.GridMsg_go, view.itemmsg_txt, (row, i) => row.Show(worshipData!.msgs[i]));
    }

    public override void OnOpen()
    {
        (view.SvMsg_pn.Depth, view.bcsbg_pn.Depth) = (view.depth + 1, view.depth + 2);
        activityInfo = ZORUR.GameDataMgr.activityData.GetActivityUnit(ActitityType.BCS);
        view.Effect_go.Active = isNotGet = false;
        EachSecond(ShowTime);
        CloseWith(ActitityType.BCS);
        While(open: MsgCaiShen.Worshipped, ReqBack13301);
        While(open: MsgCaiShen.Told, PushBack13302);
        While(open: MsgRequestManage.Renewed, PushBack13302);      // a higher VIP level worships more often
        While(open: LiaoTianData.WorshipTold, PushMsg);
        ShowNews();
        PushBack13302();
    }

    void PushBack13302()
    {
        view.msg_txt.Text = (activityInfo?.cfg.Des ?? "").Replace("\\n", "\n", StringComparison.Ordinal);
        if (worshipData is not { } data) return;
        var (open, all) = (CaiShenData.GetCoutByVip((int)Player.VipLevel, (int)Activity),
            CfgMgr.Instance.GetGoldLotteryCfgDic().Values.Where(row => row.aid == Activity).ToList());
        var isOver = data.times > open || data.times >= all.Count;
        view.zhaocaiEffect_go.Active = !isOver;
        JSUtil.SetButtonState(view.GetBtn_sp.Object, !isOver);
        goldLotteryCfg = isOver ? null : all.Find(row => row.count == data.times + 1) ?? goldLotteryCfg;
        view.countLable_txt.Text = Text(TimesLeft, isOver ? "0" : open - data.times);
        view.vipLable_txt.Text = Text(NeedsVip, goldLotteryCfg?.need_vip ?? 0);
        (view.huode_txt.Text, view.xiaohao_txt.Text) = goldLotteryCfg is { } tier
            ? ($"{tier.max_reward}", $"{tier.cost}")
            : (Text(NoMore), Text(NoMore));
        view.counthuode_txt.Text = $"{data.totalGold}";
    }

    void GetClickBtn()
    {
        if (isNotGet) return;
        if (goldLotteryCfg is not { } tier) Say(NoTier);
        else if (Player.VipLevel < tier.need_vip) Say(VipTooLow);
        else if (Player.IsGoldFulfil((uint)tier.cost))
        {
            if (worshipData is { } data) data.mNumGold = data.totalGold;      // before the answer, which turns it into what was won
            isNotGet = true;
            MsgCaiShen.Instance.Req13301(Activity);
        }
    }

    void ReqBack13301(bool isWorshipped)
    {
        isNotGet = false;
        if (!isWorshipped) return;
        view.Effect_go.Active = true;
        ZAD.SoundMgr.PlaySound(Sound);
        BehaviourUtil.DelayCall(EffectSeconds, () =>
        {
            if (view.Effect_go.Alive() is { } effect) effect.Active = false;
        });
    }

    void PushMsg()
    {
        if (worshipData is { msgs: { Count: > MostNews } all }) all.RemoveRange(0, all.Count - MostNews);
        ShowNews();
    }

    /// <summary>The newest stand at the end, which shows.</summary>
    void ShowNews()
    {
        var count = worshipData?.msgs.Count ?? 0;
        news!.Show(count);
        view.nobody_txt.Object.Active = count == 0;
        if (view.SvMsg_pn.Get<ScrollView>() is { Overflows: true } scroll) scroll.ResetToEnd();
    }

    void ShowTime() =>
        view.TimeLable_txt.Text = Text(Texts.TimeLeft, JSUtil.GetRedTxt(JSUtil.FormatStrTime_CH_day(Draws.Left(activityInfo?.activityEndTime ?? 0))));
}
