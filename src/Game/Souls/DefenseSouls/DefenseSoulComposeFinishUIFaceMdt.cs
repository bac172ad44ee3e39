namespace Bannerhall.Game;

/// <summary>Shows a soul that has just been made, or has got another star.</summary>
[Screen(PanelID.DefenseSoulComposeFinish, "DefenseSoulComposeFinishUIMdtFace")]
public sealed partial class DefenseSoulComposeFinishUIFaceMdt : MediatorBase<DefenseSoulComposeFinishUIPanel>
{
    const int Composed = 80224, StarredUp = 80275, NothingDrawn = 80288, NoAttributes = 80289;

    DefSoulPutItem curDefSoulPutItem;
    DefSoulUnit curDefSoulUnit;
    bool isStarUp;

    public void SetData(DefSoulUnit soul, bool isStarUp) => (curDefSoulUnit, this.isStarUp) = (soul, isStarUp);

    public override void OnInit()
    {
        curDefSoulPutItem = AddRow<DefSoulPutItem>(view.DefSoulPutItem, view.defenseSoul_inicon.Object);
        view.close_sp.OnTap(Screens.CloseDefenseSoulComposeFinishUIMdtFace);
    }

    public override void OnOpen()
    {
        var soul = curDefSoulUnit;
        view.finishTip_txt.Text = Text(isStarUp ? StarredUp : Composed);
        JSUtil.SetNameStr(view.name_txt, soul.config?.name ?? "", (int)soul.starsLv + 1);
        view.otherSkill_txt.Text = soul.IsOrdinary && DefSoulData.GetRecastNameList(soul) is { Length: > 0 } drawn
            ? drawn
            : Text(NothingDrawn);
        view.attr_txt.Text = soul.IsOrdinary ? DefSoulData.GetDefSoulBaseAttr(soul) : Text(NoAttributes);
        curDefSoulPutItem.Show(soul, soul.DefSoulType);
    }
}

[Template("UI/DefenseSoulUI/DefenseSoulComposeFinish")]
public partial class DefenseSoulComposeFinishUIPanel : PanelBase;
