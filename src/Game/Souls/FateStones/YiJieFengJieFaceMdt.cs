namespace Bannerhall.Game;

/// <summary>Resolves every stone that nobody wears, up to a quality.</summary>
[Screen(PanelID.YiJieFengJieFace, "YiJieFengJie")]
public sealed partial class YiJieFengJieFaceMdt : MediatorBase<YiJieFengJieUIPanel>
{
    const int Green = 2, Valuable = 4;

    Toggle[] boxes = [];
    int pingZhi = Green;

    public override void OnInit()
    {
        boxes = [view.xuanZhongBUT_1_go, view.xuanZhongBUT_2_go, view.xuanZhongBUT_3_go, view.xuanZhongBUT_4_go];
        foreach (var (at, box) in boxes.Index())
            box.Changed.Add(chosen =>
            {
                if (!chosen.Value) return;
                pingZhi = Green + at;
                UpdatePanel();
            });
        view.quXiao_sp.OnTap(Screens.CloseYiJieFengJie);
        view.fenJie_sp.OnTap(() =>
        {
            if (pingZhi < Valuable) Resolve();
            else Screens.OpenDialogFace(Text(Texts.AskToDissolveStones), DialogType.Cancel_Sure, [Resolve]);
        });
    }

    public override void OnOpen()
    {
        pingZhi = Green;
        boxes[0].SetQuietly(true);
        UpdatePanel();
    }

    void Resolve()
    {
        if (!ZORUR.GameDataMgr.mingGeData.IsRested()) return;
        Once(open: MsgMingGe.StoneResolved, Screens.CloseYiJieFengJie);
        Once(open: MsgMingGe.AllResolved, Screens.CloseYiJieFengJie);
        MsgMingGe.Instance.ReqYiJieFengJie(pingZhi);
    }

    void UpdatePanel()
    {
        var (count, souls) = ZORUR.GameDataMgr.mingGeData.GetResolveRuneNum(pingZhi);
        (view.mingGeZhi_txt.Text, view.mingHunZhi_txt.Text) = ($"{count}", $"{souls}");
        JSUtil.SetButtonState(view.fenJie_sp.Object, count > 0);
    }
}

[Template("UI/MingGe/YiJieFengJieFace")]
public partial class YiJieFengJieUIPanel : PanelBase;
