namespace Bannerhall.Game;

public enum EPropGetwayType
{
    /// <summary>Counted on the player, as copper is.</summary>
    PGT_Wealth,
    PGT_Prop,
    PGT_Equip,
}

/// <summary>What the screen of item sources shows next. Whoever opens it fills this first.</summary>
public sealed class GetwayPanelData
{
    public EPropGetwayType type;
    public uint id;

    /// <summary>0 when it doesn't matter how many.</summary>
    public uint demandeNum;

    public EQUIP_TYPE equipType;

    public void AssinGotoData(EPropGetwayType type, uint id, uint demandeNum) => (this.type, this.id, this.demandeNum) = (type, id, demandeNum);

    /// <summary>For a place where equipment is worn; write the id of the piece before, or leave it 0.</summary>
    public void AssinGotoData(EPropGetwayType type, EQUIP_TYPE equipType) => (this.type, this.equipType, demandeNum) = (type, equipType, 0);

    /// <summary>The piece whose sources stand for all of its place.</summary>
    public static int GetEquipId(GetwayPanelData wanted)
    {
        if (wanted.equipType is >= EQUIP_TYPE.ET_WEAPON and <= EQUIP_TYPE.ET_FOOT)
            return Setting(Config.source_weapon + (int)wanted.equipType);      // the places follow each other
        EDebug.LogError($"没有默认装备的部位：{wanted.equipType}");
        return 0;
    }

    public void Clear() => (type, id, demandeNum, equipType) = (EPropGetwayType.PGT_Prop, 0, 0, EQUIP_TYPE.ET_NONE);
}

partial class GameDataMgr
{
    public GetwayPanelData getwayData;
}
