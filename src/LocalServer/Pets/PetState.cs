using System.Text.Json.Serialization;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>A pet that a player owns.</summary>
public sealed class OwnedPet
{
    public uint Kind { get; set; }
    public uint Level { get; set; } = 1;
    public uint Exp { get; set; }
    public uint Stars { get; set; } = 1;
    public uint Training { get; set; }

    /// <summary>What training has brought: attack, health, body, mind.</summary>
    public int[] Trained { get; set; } = new int[4];

    /// <summary>What training has taken, by item.</summary>
    public Dictionary<uint, uint> Eaten { get; set; } = [];

    /// <summary>The hero whom it follows; 0 for none.</summary>
    public uint Hero { get; set; }

    /// <summary>Something was spent on it.</summary>
    [JsonIgnore] public bool IsGrown => Level > 1 || Exp > 0 || Stars > 1 || Training > 0 || Array.Exists(Trained, static value => value > 0);
}

/// <summary>A player's pets and nests.</summary>
public sealed class PetState
{
    public Dictionary<string, OwnedPet> Owned { get; set; } = [];
    public uint Named { get; set; }
    public bool HasMetFirst { get; set; }

    /// <summary>Eggs by nest.</summary>
    public Dictionary<uint, uint> Hatched { get; set; } = [];

    /// <summary>Nests that are open besides the first.</summary>
    public HashSet<uint> OpenNests { get; set; } = [];
}

partial class Player
{
    const uint FirstPet = 5010001;

    public PetState Pets { get; set; } = new();

    public void AddPet(uint kind, World world)
    {
        if (world.Tables.Find<JSCPetsCfg>((int)kind) is not { } row) return;
        var id = $"pet{++Pets.Named}";
        Pets.Owned[id] = new OwnedPet { Kind = kind, Level = (uint)row.level, Stars = (uint)row.star_lv, Training = (uint)row.train_level };
        PetChanged(id, world);
    }

    /// <summary>The little wolf finds a player as soon as he may keep pets.</summary>
    public void MeetFirstPet(World world)
    {
        if (Pets.HasMetFirst || !HasOpened(Function.Pets, world)) return;
        Pets.HasMetFirst = true;
        AddPet(FirstPet, world);
    }

    /// <summary>Tells the client of a pet, and works out anew the hero whom it follows.</summary>
    public void PetChanged(string id, World world)
    {
        var pet = Pets.Owned[id];
        Push(PetWorth.News(id, pet, world));
        Push(new Push15604 { petID = id, att = PetWorth.Attributes(pet, world) });
        if (Heroes.ContainsKey(pet.Hero)) HeroChanged(pet.Hero, world);
    }

    public KeyValuePair<string, OwnedPet> PetOf(uint hero) => Pets.Owned.FirstOrDefault(pet => pet.Value.Hero == hero);
}
