namespace Bannerhall.Game;

/// <summary>A pet that a player owns.</summary>
public sealed partial class PetUnit(string uniqueId, uint itemId)
{
    int[]? talents;

    public string uniqueId { get; } = uniqueId;
    public JSCPetsCfg? config { get; } = CfgMgr.Instance.GetPetsCfg((int)itemId);
    public uint Level, StarLv, TrainLv;

    public int[] TalentSkillArr => talents ??= Util.GetArticle_Int(config?.talent_skill ?? "");

    public void Assin(HeroPetRecord record) => (Level, StarLv, TrainLv) = (record.upgradeLv, record.starLv, record.trainLv);
}

/// <summary>The player's pets.</summary>
public sealed partial class PetsData
{
    readonly Dictionary<string, PetUnit> petDic = new(StringComparer.Ordinal);

    public PetUnit? GetPetUnit(string uniqueId) => petDic.GetValueOrDefault(uniqueId);
    public void Reste() => petDic.Clear();
}

partial class GameDataMgr
{
    public PetsData petsData;
}
