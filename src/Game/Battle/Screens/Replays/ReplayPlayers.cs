using System.Globalization;

namespace Bannerhall.Game;

/// <summary>One hero of a recorded line-up.</summary>
public sealed class ReplayHeroUnit
{
    public uint id, lv;
    public float hp, movespeed;

    /// <summary>Damage dealt, summed while it is recorded.</summary>
    public float hurt;

    public string GetJsonStr() =>
        string.Create(CultureInfo.InvariantCulture, $"{id},{ReplayText.Write(hp)},{lv},{ReplayText.Write(movespeed)},{ReplayText.Write(hurt)}");

    public void ParserJson(string text) => Read(text.Split(','));

    internal void Read(string[] parts)
    {
        (id, hp, lv) = (ReplayText.UInt(parts[0]), ReplayText.Float(parts[1]), ReplayText.UInt(parts[2]));
        (movespeed, hurt) = (ReplayText.Float(parts[3]), ReplayText.Float(parts[4]));
    }
}

/// <summary>One side of a recorded battle.</summary>
public sealed class ReplayOtherPlayer
{
    public uint roleId, power;
    public string name = "";

    /// <summary>A place may be empty.</summary>
    public ReplayHeroUnit?[] heroInfoList = [];

    public ReplayHeroUnit? GetHeroUnit(int id) => Array.Find(heroInfoList, hero => hero?.id == id);

    public string GetJsonStr() => ReplayText.WritePlayer(roleId, name, power, heroInfoList.OfType<ReplayHeroUnit>().Select(static hero => hero.GetJsonStr()));

    public void ParserJson(string text)
    {
        (roleId, name, power, var heroes) = ReplayText.ReadPlayer(text);
        heroInfoList = Array.ConvertAll(heroes, static parts =>
        {
            var hero = new ReplayHeroUnit();
            hero.Read(parts);
            return hero;
        });
    }
}

/// <summary>A unit that a recorded skill has reached.</summary>
public sealed record HitTarget(int id, int IsEnemy)
{
    public HitTarget(CombatEntity unit) : this(ReplayBase.IdOf(unit), ReplayBase.SideOf(unit)) { }

    public string GetJsonStr() => string.Create(CultureInfo.InvariantCulture, $"{id}_{IsEnemy}");

    public static HitTarget Read(string text) =>
        text.Split('_') is [var id, var side] ? new(ReplayText.Int(id), ReplayText.Int(side)) : throw new FormatException($"\"{text}\" is no unit.");
}
