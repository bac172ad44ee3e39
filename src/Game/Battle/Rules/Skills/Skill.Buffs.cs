namespace Bannerhall.Game;

/// <summary>The buffs that a skill offers: its own, or those of other skills that the unit has learned.</summary>
public sealed partial class Skill
{
    /// <summary>Five lists of one row, entry by entry one buff.</summary>
    readonly record struct BuffTexts(string Ids, string Chances, string Events, string Targets, string Breaks);

    /// <param name="awakened">What the awakening adds to the chances.</param>
    void ReadBuffs(BuffTexts texts, string awakened)
    {
        if (texts.Ids == "") return;
        // All are read before any is kept: a buff is whole or not there.
        var ids = Util.GetArticle_Int(texts.Ids);
        var chances = Chances(texts.Chances, awakened);
        var events = Array.ConvertAll(Util.GetArticle_Int(texts.Events), static e => (ESkillBuffEvent)e);
        var targets = Array.ConvertAll(Util.GetArticle_Int(texts.Targets), static t => (ESkillBuffTarget)t);
        var breaks = Array.ConvertAll(Util.GetArticle_Int(texts.Breaks), static b => b > 0);
        if (chances.Length != ids.Length || events.Length != ids.Length || targets.Length != ids.Length)
            throw new InvalidDataException($"The buff lists {texts} differ in length.");
        if (breaks.Length != ids.Length) Array.Resize(ref breaks, ids.Length);
        (buffid, buffprob, buffevent, bufftarget, buffbreak) = (ids, chances, events, targets, breaks);
    }

    static int[] Chances(string text, string awakened)
    {
        var chances = Util.GetArticle_Int(text);
        if (awakened == "") return chances;
        var added = Util.GetArticle_Int(awakened);
        if (added.Length != chances.Length) return new int[chances.Length];
        for (var i = 0; i < added.Length; i++) chances[i] += added[i];
        return chances;
    }

    void ReadBorrowedBuffs(skillCfg row, CombatEntity unit)
    {
        var all = new List<string>[5];
        for (var i = 0; i < all.Length; i++) all[i] = [];
        foreach (var id in Util.GetArticle_Int(row.skillIdArr))
        {
            if (!unit.skillDic.TryGetValue((uint)id, out var learned))
            {
                EDebug.LogError($"ID{unit.id}的玩家身上没有ID{id}的技能");
                continue;
            }
            if (learned.state != 1) continue;
            if (learned.GetUpgradeCfg() is not { } up)
            {
                EDebug.LogError($"技能{mTplID}配置了伪技能skillIdArr，在skill_upgradeCfg表中找不到ID:{learned.upLvID}");
                throw new InvalidDataException($"There is no skill_upgrade {learned.upLvID}.");
            }
            FindAwakening(learned, unit);
            var chances = string.Join(',', Chances(up.buffprob, learned.GetAwakenGradeCfg()?.buffprob ?? ""));
            string[] texts = [up.buffid, chances, up.buffevent, up.bufftarget, up.buffbreak];
            for (var i = 0; i < texts.Length; i++) all[i].Add(texts[i]);
        }
        var joined = Array.ConvertAll(all, static parts => string.Join(',', parts));
        ReadBuffs(new(joined[0], joined[1], joined[2], joined[3], joined[4]), "");
    }
}
