using Bannerhall.Game;

namespace Bannerhall.LocalServer;

// Levels, and the stamina and energy that come back with time.
partial class Player
{
    public uint Exp { get; set; }
    public uint Power { get; set; }

    /// <summary>When a point came back last, in the server's seconds.</summary>
    public long StaminaAt { get; set; }
    public long EnergyAt { get; set; }

    /// <summary>Whether the level has opened a row of "function", and it isn't closed for everybody.</summary>
    public bool HasOpened(Function function, World world) => HasReached(function, world) && !world.IsClosed(function);

    /// <summary>The same of one that may be closed just now, for what was earned there. One that has no row is always reached.</summary>
    public bool HasReached(Function function, World world) => Level >= (world.Tables.Find<JSCFunctionCfg>((int)function)?.level ?? 0);

    /// <summary>Adds experience, and with each level what its row grants.</summary>
    public void Gain(uint exp, World world)
    {
        Exp += exp;
        var (before, stamina, energy) = (Level, 0, 0);
        while (world.Tables.Find<JSCLeadUpgradeCfg>((int)Level) is { } row && Exp >= row.damExp && world.Tables.Find<JSCLeadUpgradeCfg>((int)Level + 1) != null)
        {
            Exp -= (uint)row.damExp;
            Level++;
            (stamina, energy) = (stamina + row.energy_add, energy + row.vigour_add);
        }
        if (Level > before)
        {
            Tell("lv", Level);      // once, and first: the client counts up from what it knew
            Add(ItemData.POWER, (uint)stamina);
            Add(ItemData.ENERGY, (uint)energy);
            if (OpenStages(world) is [_, ..] opened) PushStages(opened);
            if (IsOnline) TellEvents(world);
        }
        OpenPlaces(world);
        MeetFirstPet(world);
        TasksChanged(world);
        Push(Snapshot.Of(this, world));      // experience has no news of its own
    }

    /// <summary>Whether a point has come back since the last look. It is asked each second, for everybody who is here.</summary>
    public bool IsPointDue(World world) =>
        world.Clock.Now >= Math.Min(StaminaAt + world.Setting(Config.stamina_seconds), EnergyAt + world.Setting(Config.energy_seconds));

    /// <summary>Gives back the stamina and energy that have come since the last look, up to what the level holds.</summary>
    public void Recover(World world)
    {
        if (world.Tables.Find<JSCLeadUpgradeCfg>((int)Level) is not { } row) return;
        var (staminaAt, energyAt) = (StaminaAt, EnergyAt);
        StaminaAt = Recover(ItemData.POWER, row.energy, StaminaAt, Config.stamina_seconds, world);
        EnergyAt = Recover(ItemData.ENERGY, row.vigour, EnergyAt, Config.energy_seconds, world);
        if ((staminaAt, energyAt) != (StaminaAt, EnergyAt)) Push(Counters());
    }

    public Push10018 Counters() => new()
    {
        records = [new() { key = "lastVigourTime", value = (uint)StaminaAt }, new() { key = "lastEnergyTime", value = (uint)EnergyAt }],
    };

    /// <returns>When the last point came back.</returns>
    long Recover(uint currency, int ceiling, long since, Config setting, World world)
    {
        var seconds = Math.Max(1, world.Setting(setting));
        var (now, held) = (world.Clock.Now, Count(currency));
        if (held >= ceiling || since > now) return now;      // the clock may have been put back
        var points = Math.Max(0, (now - since) / seconds);
        var isFull = held + points >= ceiling;
        if (points > 0) Set(currency, isFull ? (uint)ceiling : held + (uint)points);
        return isFull ? now : since + points * seconds;
    }
}
