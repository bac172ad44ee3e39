namespace Bannerhall.Game;

/// <summary>What the exchange pop-up opens with.</summary>
public sealed class ExchangeUIData
{
    public enum EXCHANG_TYPE { ET_TO_HERO_CHIP, ET_TO_TILI, ET_TO_JINGLI, ET_TO_COPPER, ET_TO_POINT }

    public const int EXCHANGE_TILI_ID = JSCGoodsCfg.Stamina, EXCHANGE_JINGLI_ID = JSCGoodsCfg.Energy, EXCHANGE_COPPER_ID = JSCGoodsCfg.Copper;

    public EXCHANG_TYPE Type;

    /// <summary>A goods, or for chips a row of the table of exchanges.</summary>
    public int ExchangeID;

    /// <summary>Chips that are wanted at most; -1 for any number.</summary>
    public int MaxPropNum;

    /// <summary>What a purchase of copper gave.</summary>
    public sealed class ECCopperInfo
    {
        public uint goodId, canShop;
        public int leftTimes, crits, coppers, shopNum, critMult;
    }
}

partial class GameDataMgr
{
    public ExchangeUIData exchangeData;
}
