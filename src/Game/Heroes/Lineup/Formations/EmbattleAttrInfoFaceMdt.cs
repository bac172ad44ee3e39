namespace Bannerhall.Game;

/// <summary>One node of a formation: what it gives and what its next level costs, or what has to come first.</summary>
[Screen(PanelID.EmbattleAttrInfoFace, Field = "embattleAttrInfoMdt")]
public sealed partial class EmbattleAttrInfoFaceMdt : MediatorBase<EmbattleAttrInfoUIPanel>
{
    const int OfCountry = 140, Level = 142, NotOpen = 50029, Need = 50030, Then = 50031, TooFew = 50038;

    int embattleID;
    JSCEmbattleCfg? curEmbattleCfg;
    EmbattleNode? embattleNode;
    JSCEmbattleNodeCfg embattleNodeCfg;
    bool isLock, isFullLevel;

    int NodeLevel => embattleNode?.nodeLevel ?? 0;

    public void SetData(int formation, EmbattleNode? node, JSCEmbattleNodeCfg row, bool isLocked, bool isFull)
    {
        (embattleID, embattleNode, embattleNodeCfg, isLock, isFullLevel) = (formation, node, row, isLocked, isFull);
        curEmbattleCfg = CfgMgr.Instance.GetEmbattleCfg(formation);
    }

    public override void OnInit()
    {
        view.Close_sp.OnTap(Screens.CloseEmbattleAttrInfoFace);
        view.UpLevelBtn_sp.OnEachTap(OnUpLevel);
    }

    public override void OnOpen()
    {
        While(open: MsgEmbattle.LevelRaised, (formation, node, raised, isFull) =>
        {
            if (raised.id != embattleNodeCfg.id) return;      // the player looks at another one by now
            SetData(formation, node, raised, isFull, isFull);
            SetDataView();
        });
        SetDataView();
    }

    void SetDataView()
    {
        if (curEmbattleCfg is not { } formation) return;
        var row = embattleNodeCfg;
        view.EmbattleName_txt.Text = row.name;
        view.EmbattleIcon_sp.SpriteName = row.icon;
        view.UpLevelBtn_sp.Object.Active = view.CostLable_go.Active = !isLock;
        JSUtil.SetHui(view.EmbattleIcon_sp, !isLock || isFullLevel);
        view.LevelLable_txt.Text = !isLock ? Text(Level) : isFullLevel
            ? JSUtil.GetGreenTxt(Text(Texts.HighestLevel))
            : JSUtil.GetGrayTxt(Text(NotOpen));
        view.Level_txt.Text = isLock ? "" : $"{NodeLevel}/{row.addtimes}";
        view.LockContext_txt.Text = isLock && !isFullLevel ? GetLockContext() : "";
        view.AttrName_txt.Text = Text(OfCountry, Text(Texts.Countries + formation.countrytype));
        view.AddHpLable_txt.Text = JSUtil.GetAttributeName(row.addtype);
        view.AddHp_txt.Text = NodeLevel > 0 ? FormationTexts.Amount(row.addtype, row.TotalAt(NodeLevel)) : "0";
        view.arow_sp.Object.Active = !isLock;
        view.toAddHp_txt.Text = isLock ? "" : FormationTexts.Amount(row.addtype, row.TotalAt(NodeLevel + 1));
        view.cost_txt.Text = $"{row.PriceAfter(NodeLevel)}" is var price && row.IsPaidBy(Player.TrigramNote, NodeLevel)
            ? JSUtil.GetGreenTxt(price)
            : JSUtil.GetRedTxt(price);
    }

    /// <summary>The nodes that have to be raised first, a line for each.</summary>
    string GetLockContext()
    {
        var needs = embattleNodeCfg.Needs;
        if (needs.Count == 0) return "";
        var lines = needs.Where(static need => CfgMgr.Instance.GetEmbattleNodeCfg(need.Node) != null).Select(static need =>
        {
            var text = Text(Need, CfgMgr.Instance.GetEmbattleNodeCfg(need.Node)!.name, need.Level);
            return Screens.embattleFaceMdt?.IsFullLevelNode(need.Node) == true ? JSUtil.GetGreenTxt(text) : JSUtil.GetGrayTxt(text);
        });
        return string.Join('\n', lines) + JSUtil.GetGrayTxt(Text(Then, ""));
    }

    void OnUpLevel()
    {
        if (isLock) return;
        if (embattleNodeCfg.IsPaidBy(Player.TrigramNote, NodeLevel))
        {
            MsgEmbattle.Instance.ReqEmbattleExpend((uint)embattleNodeCfg.id, (uint)embattleID);
            return;
        }
        EmbattleFaceMdt.OpenSources();
        PropData.TellMissing(TooFew, (int)ItemData.TRIGTAMNOTE);
        Screens.CloseEmbattleAttrInfoFace();
    }
}

[Template("UI/Team/EmbattleAttrInfoFace")]
public partial class EmbattleAttrInfoUIPanel : PanelBase;
