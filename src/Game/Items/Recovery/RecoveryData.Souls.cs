namespace Bannerhall.Game;

// Defense souls that nobody wears turn into jade, or go back to their beginning.
partial class RecoveryData
{
    static DefSoulData Souls => ZORUR.GameDataMgr.defSoulData;

    public List<DefSoulUnit> GetCurSeleteDefSoulUnitList() => Souls.Units(CurSeleteDefSoulResolveList);

    public List<PropUnit> GetPreviewDefSoulResolveList()
    {
        var souls = GetCurSeleteDefSoulUnitList();
        var jades = Items.GetItemList(SoulSettings.Text(SoulRules.JadesByStars)).ToDictionary(static it => it.id, static it => it.num);
        return [Some((uint)SoulSettings.Number(SoulRules.Jade), souls.Sum(soul => (long)jades.GetValueOrDefault(soul.starsLv))), .. Spent(souls)];
    }

    public List<PropUnit> GetPreviewDefSoulRebornList() => Souls.GetDefSoulUnit(CurSelectDefSoulRebornID) is { } soul ? Spent([soul]) : [];

    /// <summary>What comes back of dust, copper and dew.</summary>
    static List<PropUnit> Spent(List<DefSoulUnit> souls)
    {
        var (share, copperPart, dewPart) = SoulRules.Returned(SoulSettings.Text(SoulRules.ReturnedShare));
        var awakened = souls.Count(static soul => soul.awakenLv != 0);
        List<PropUnit> list =
        [
            .. SoulRules.AsDust(souls.Sum(static soul => (long)soul.strengthenExp + soul.GetStrengthExp()), share,
                static item => CfgMgr.Instance.GetItemCfg((int)item)!.add_value)
                .Select(static it => Some(it.id, it.num)),
            Some(ItemData.COPPERID, SoulRules.Part(awakened * SoulSettings.Number(SoulRules.AwakenCopper), copperPart)),
            Some((uint)SoulSettings.Number(SoulRules.AwakenItem), SoulRules.Part(awakened * SoulSettings.Number(SoulRules.AwakenItems), dewPart)),
        ];
        list.RemoveAll(static unit => unit.num == 0);
        return list;
    }
}
