namespace Bannerhall.Game;

/// <summary>Explains the skill that a suit has once all its souls have awakened.</summary>
[Screen(PanelID.DefenseSoulSuitTip)]
public sealed partial class DefenseSoulSuitTipUIFaceMdt : MediatorBase<DefenseSoulSuitTipUIPanel>
{
    int suitID;

    public void SetData(int suit) => suitID = suit;

    public override void OnInit() => view.close_sp.OnTap(Screens.CloseDefenseSoulSuitTipUIFace);

    public override void OnOpen()
    {
        if (CfgMgr.Instance.GetMitamaSuitCfg(suitID) is not { } suit || CfgMgr.Instance.GetSkillCfg(suit.skill_awaken) is not { } skill) return;
        (view.suitName_txt.Text, view.suitAwaken_txt.Text, view.suit_txt.Text) = (skill.name, Text(Texts.FourAwakenedGive, skill.name), skill.SkillDes);
    }
}

[Template("UI/DefenseSoulUI/DefenseSoulSuitTip")]
public partial class DefenseSoulSuitTipUIPanel : PanelBase;
