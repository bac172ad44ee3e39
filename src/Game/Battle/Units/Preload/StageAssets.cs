using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Gathers load paths, each once: a hero brings his skills, they their effects, sounds, buffs and summons.</summary>
public sealed class StageAssets
{
    const int Portal = 2, Summoning = 4;

    readonly HashSet<string> known = new(StringComparer.Ordinal);
    readonly HashSet<int> skills = [];
    readonly HashSet<int> monsters = [];      // summons may summon each other

    public List<string> Paths { get; } = [];

    /// <inheritdoc cref="PassTypes.MeetsLineup"/>
    public bool MeetsLineup { get; init; }

    public void Add(string path)
    {
        if (known.Add(path)) Paths.Add(path);
    }

    public void AddTemplate(string path) => Add(path + PathUtil.TemplateExtension);

    public void AddHero(int id)
    {
        if (CfgMgr.Instance.GetHerosCfg(id) is not { } hero) return;
        AddTemplate("CombatUnit/" + hero.icon);
        foreach (var skill in Ids(hero.skills)) AddSkill(skill);
    }

    public void AddMonster(int id)
    {
        if (CfgMgr.Instance.GetMonstersCfg(id) is not { } monster || !monsters.Add(id)) return;
        AddTemplate("CombatUnit/" + monster.icon);
        foreach (var skill in Ids(monster.skills)) AddSkill(skill);
        if (monster.identity != Portal || CfgMgr.Instance.GetPortalCfg(id) is not { } portal) return;
        foreach (var entry in portal.enemyArr.Split(';', StringSplitOptions.RemoveEmptyEntries))
            if (Ids(entry).FirstOrDefault() is > 0 and var brought) AddMonster(brought);
    }

    public void AddSkill(int id)
    {
        if (id < 1 || !skills.Add(id) || CfgMgr.Instance.GetSkillCfg(id) is not { } skill) return;
        foreach (var effect in Ids(skill.effect_sing).Concat(Ids(skill.effect_skill))) AddEffect(effect);
        foreach (var sound in Ids(skill.sound)) AddSound(sound);
        foreach (var buff in Ids(skill.buffid)) AddBuff(buff);
        if (skill.fun_type != Summoning) return;
        foreach (var summon in Ids(skill.summonid)) AddMonster(summon);
    }

    public void AddEffect(int id)
    {
        if (id < 1) return;
        if (CfgMgr.Instance.GetEffectCfg(id) is { } effect) AddTemplate("Effect/" + effect.srcname);
        else EDebug.LogError($"找不到特效,ID为{id}");
    }

    public void AddBuff(int id)
    {
        if (id < 1) return;
        if (CfgMgr.Instance.GetBuffCfg(id) is not { } buff)
        {
            EDebug.LogError($"buff id:{id} 没有找到");
            return;
        }
        foreach (var effect in Ids(buff.effid)) AddEffect(effect);
    }

    /// <summary>The sounds of the art packs are at hand without loading.</summary>
    public void AddSound(int id)
    {
        if (id > 0 && CfgMgr.Instance.GetSoundCfg(id) is { } sound && !ArtPacks.Current.Has(sound.path)) Add($"Sound/{sound.path}.mp3");
    }

    /// <summary>The numbers above 0 of a list joined by commas; what is none is left out.</summary>
    public static IEnumerable<int> Ids(string? list)
    {
        foreach (var piece in (list ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries))
            if (int.TryParse(piece, NumberStyles.Integer, CultureInfo.InvariantCulture, out var id) && id > 0) yield return id;
    }
}
