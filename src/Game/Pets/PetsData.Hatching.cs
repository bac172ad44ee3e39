namespace Bannerhall.Game;

// Which nests are open, and how often each was used. A higher one is better.
partial class PetsData
{
    public readonly Dictionary<uint, uint> gainCountDic = [];
    public readonly Dictionary<uint, bool> gainTypeDic = [];

    public void AssinGainType(uint type, bool isOpen) => gainTypeDic[type] = isOpen;
    public void AssinGainCount(uint type, uint count) => gainCountDic[type] = count;
    public bool IsOpenGainType(uint type) => gainTypeDic.GetValueOrDefault(type);

    /// <summary>Eggs hatched in a nest and in all better ones.</summary>
    public uint GetGainCount(uint type) => (uint)gainCountDic.Where(nest => nest.Key >= type).Sum(static nest => nest.Value);

    public List<JSCPetGainCfg> GetPetGainCfgList() => [.. CfgMgr.Instance.GetPetGainCfgDic().Values.OrderBy(static row => row.id)];
    public List<JSCPetGainBoxCfg> GetPetGainBoxCfgList() => [.. CfgMgr.Instance.GetPetGainBoxCfgDic().Values.OrderBy(static row => row.id)];

    /// <summary>The nest that is always open; 0 when there is none.</summary>
    public int DefaultOpenGainType => GetPetGainCfgList().Find(static row => row.default_open_state == 1)?.id ?? 0;

    /// <summary>The best nest.</summary>
    public int GoodOpenGainType => GetPetGainCfgList() is [.., var best] ? best.id : 0;
}
