using System.Globalization;

namespace Bannerhall.Game;

[Template("UI/Trials/TaxuhanjingFace")]
public partial class TaixuhuanjingUIPanel : PanelBase;

/// <summary>One of the trial's three tiers.</summary>
[Template("UI/Trials/TaxuhanjingFace", "Button_chuji_go")]
public sealed partial class VorudTierItem : ItemBase
{
    const int OpensAt = 417;

    [At("Label_openLv_txt")] Label openLevel;
    [At("lock_sp")]          SceneObject isLocked;

    public void Show(JSCChapterCfg tier)
    {
        var isOpen = tier.openLevel < 0 || Player.Level >= tier.openLevel;
        openLevel.Text = isOpen ? "" : Text(OpensAt, tier.openLevel);
        isLocked.Active = !isOpen;
        JSUtil.SetButtonState(mTransform!.Object, isOpen);
    }
}

/// <summary>The trial of the elements: three tiers that share the day's entries.</summary>
[Screen(PanelID.TaxuhanjingFace)]
public sealed partial class VorudFaceMdt : MediatorBase<TaixuhuanjingUIPanel>
{
    const int Rules = 406;

    static readonly int[] CHAPTER_ID_ARR = [20001, 20002, 20003];
    List<VorudTierItem> tiers = [];

    public override void OnInit()
    {
        tiers = ItemBase.Rows<VorudTierItem>(view.Grid.Object);
        foreach (var (tier, chapter) in tiers.Zip(CHAPTER_ID_ARR)) tier.mTransform!.Object.OnTap(() => Enter(chapter));
        view.Button_rule_go.OnTap(static () => Screens.OpenHelpFace(Text(Texts.HelpTitle), Text(Rules)));
    }

    public override void OnOpen()
    {
        While(open: MsgLevel.EV_VORUD_ENTER_COUNT, () => view.Label_surpCount_txt.Text = Levels.enter_surp_cound.ToString(CultureInfo.InvariantCulture));
        While(open: MsgRequestManage.Renewed, MsgLevel.Instance.ReqVorudEnterCount);
        foreach (var (tier, chapter) in tiers.Zip(CHAPTER_ID_ARR))
        {
            tier.mTransform!.Object.Get<TweenRotation>()?.Restart();
            if (CfgMgr.Instance.GetChapterCfg(chapter) is { } row) tier.Show(row);
        }
        Levels.enter_surp_cound = Levels.VORUD_MAX_ENTER_COUNT;      // nobody is turned away before the server has told the count
        MsgLevel.Instance.ReqVorudEnterCount();
    }

    static void Enter(int chapter)
    {
        if (Levels.enter_surp_cound <= 0)
        {
            Say(Texts.TooFewTriesLeft);
            return;
        }
        Levels.curChapterId = chapter;
        Screens.OpenVorudInfoFace();
    }
}
