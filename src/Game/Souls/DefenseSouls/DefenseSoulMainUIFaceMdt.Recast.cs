namespace Bannerhall.Game;

// The last two pages: other attributes for those that stars have brought, and awakening.
partial class DefenseSoulMainUIFaceMdt
{
    const int NothingMarked = 80259, OtherWaits = 80261;
    const int Awakening = 80221, NotAwakened = 80243, IsAwakened = 80244;

    List<DefSoulRecastItem> recastSkillList = [];
    EquipRefineItem recastMat, awakenMat;

    void InitRecast()
    {
        recastSkillList = [.. Enumerable.Range(0, DefSoulRecastItem.All + 1).Select(_ => AddRow<DefSoulRecastItem>(view.skill_tog, view.skill_grid.Object))];
        view.skill_grid.Reposition();
        recastMat = AddRow<EquipRefineItem>(view.EquipRefineItem, view.recastMaterial_grid);
        awakenMat = AddRow<EquipRefineItem>(view.EquipRefineItem, view.awakenMaterial_grid);
        view.recast_sp.OnTap(OnRecastClick);
        view.replase_sp.OnTap(() =>
        {
            if (!AreButtonsResting) MsgDefSoul.Instance.Req16063(Data._curDefSoulUnit?.defSoulID ?? "");
        });
        view.continue_sp.OnTap(() =>
        {
            MsgDefSoul.Instance.Drop(Data.recast);
            Data.EndRecasting();
            UpdatePanel();
        });
    }

    void UpdateRecastPn(DefSoulUnit soul)
    {
        var marked = Data.selectRecastPosIDList.Count;
        if (Data.isRecasting && !view.replase_sp.Object.Active) RestButtons();      // nobody has read the offer yet
        view.recastCost_txt.Text = $"{marked * SoulSettings.Number(SoulRules.CopperPerPlace)}";
        view.recast_sp.Object.Active = view.recastCost_sp.Object.Active = view.recastMaterial_grid.Active = !Data.isRecasting;
        view.continue_sp.Object.Active = view.replase_sp.Object.Active = Data.isRecasting;
        recastMat.Need(SoulRules.Sand, marked * SoulSettings.Number(SoulRules.SandPerPlace));
        foreach (var (place, row) in recastSkillList.Index()) row.Show(soul, (uint)place);
        view.skill_grid.Reposition();
    }

    static void OnRecastClick()
    {
        var marked = Data.selectRecastPosIDList.Count;
        if (Data._curDefSoulUnit is not { } soul) return;
        if (marked == 0) Say(NothingMarked);
        else if (!Player.IsCopperFulfil((uint)(marked * SoulSettings.Number(SoulRules.CopperPerPlace)))) Say(Texts.TooLittleCopper);
        else if (!Holds(SoulRules.Sand, marked * SoulSettings.Number(SoulRules.SandPerPlace))) PropData.TellMissing(Texts.TooFewForSoul, SoulRules.Sand);
        else if (Data.GetDefSoulUnit(Data.recast)?.config is { name: var other })      // the server keeps one offer
            Screens.OpenDialogFace(Text(OtherWaits, other), DialogType.Cancel_Sure,
                [() => MsgDefSoul.Instance.Req16059(soul.defSoulID, Data.selectRecastPosIDList)]);
        else MsgDefSoul.Instance.Req16059(soul.defSoulID, Data.selectRecastPosIDList);
    }

    void UpdateAwakenPn(DefSoulUnit soul)
    {
        var isAwakened = soul.awakenLv != 0;
        view.awaken_txt.Text = $"{Text(Awakening)}·{Text(isAwakened ? IsAwakened : NotAwakened)}";
        view.awakenAttr_txt.Text = string.Join('\n',
            soul.attAwakenList.Select(line => isAwakened ? $"{line.key} {line.value}" : $"{line.key} {JSUtil.GetGreenTxt("+" + line.value)}"));
        if (soul.suitCfg is { } suit && CfgMgr.Instance.GetSkillCfg(suit.skill_awaken) is { } skill)
            (view.awakenSuitSkillTip_txt.Text, view.awakenSuitSkill_txt.Text) = (Text(Texts.FourAwakenedGive, skill.name), skill.SkillDes);
        view.awakenCost_sp.Object.Active = view.awakenMaterial_grid.Active = !isAwakened;
        view.awakenCost_txt.Text = $"{SoulSettings.Number(SoulRules.AwakenCopper)}";
        awakenMat.Need((uint)SoulSettings.Number(SoulRules.AwakenItem), SoulSettings.Number(SoulRules.AwakenItems));
        JSUtil.SetButtonState(view.awaken_sp.Object, !isAwakened);
    }

    static void OnAwakenClick()
    {
        if (Data._curDefSoulUnit is not { } soul) return;
        if (!Player.IsCopperFulfil((uint)SoulSettings.Number(SoulRules.AwakenCopper))) Say(Texts.TooLittleCopper);
        else if (!Holds(SoulSettings.Number(SoulRules.AwakenItem), SoulSettings.Number(SoulRules.AwakenItems)))
            PropData.TellMissing(Texts.TooFewForSoul, SoulSettings.Number(SoulRules.AwakenItem));
        else MsgDefSoul.Instance.Req16061(soul.defSoulID);
    }

    static bool Holds(int item, int count) => Bag.IshavePropByNum((uint)item, count);
}

/// <summary>An attribute that a star has brought, to be marked for recasting. Afterwards it shows what is offered, marked to be kept.</summary>
[Template("UI/DefenseSoulUI/DefenseSoulMain", "skill_tog")]
public sealed partial class DefSoulRecastItem : ItemBase
{
    public static readonly GameEvent Changed = new(PanelEventID.DEFSOUL_RECAST_UPDATE);

    /// <summary>The row that marks all others. There are as many before it as a soul has stars.</summary>
    public const int All = 5;
    const int AllText = 80236;

    [At] SceneObject arrow_sp;

    DefSoulUnit soul;
    uint index;

    static DefSoulData Data => ZORUR.GameDataMgr.defSoulData;
    static List<uint> Marked => Data.isRecasting ? Data.aimRecastPosIDList : Data.selectRecastPosIDList;

    /// <summary>The places that can be marked now.</summary>
    IEnumerable<uint> Places =>
        Data.isRecasting ? Data.selectRecastPosID2List : Enumerable.Range(0, soul.GetRecastAttrList().Count).Select(static place => (uint)place);

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        viewGO.OnTap(OnTogClick);
    }

    public void Show(DefSoulUnit soul, uint index)
    {
        (this.soul, this.index) = (soul, index);
        var drawn = soul.GetRecastAttrList();
        mTransform!.Object.Active = index == All || index < drawn.Count;
        base_txt.Text = index == All ? Text(AllText) : index < drawn.Count ? DefSoulData.DrawnText(drawn[(int)index]) : "";
        recast_txt.Text = Data.isRecasting && Data.newRecastPosAndAttrIDDic.TryGetValue(index, out var offered) ? DefSoulData.DrawnText(offered) : "";
        arrow_sp.Active = recast_txt.Text != "";
        select_tog.Object.Active = index == All || Places.Contains(index);
        select_tog.SetQuietly(index == All ? Places.Any() && Places.All(Marked.Contains) : Marked.Contains(index));
    }

    void OnTogClick()
    {
        uint[] mine = index == All ? [.. Places] : Places.Contains(index) ? [index] : [];
        var isOn = !select_tog.Value;
        Marked.RemoveAll(mine.Contains);
        if (isOn) Marked.AddRange(mine);
        Changed.Raise();
    }
}
