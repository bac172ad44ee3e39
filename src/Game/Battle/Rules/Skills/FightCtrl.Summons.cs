namespace Bannerhall.Game;

/// <summary>Skills that summon monsters.</summary>
public sealed partial class FightCtrl
{
    const int ToCaster = 1, ToTarget = 2, FromCaster = 3;

    readonly List<Vector3> SummontPos = [];
    Vector3 SummontargetPos;

    /// <summary>Sets the summons' centre and calls them; false when the skill names nobody.</summary>
    bool Summon(Skill skill)
    {
        if (skill.summonid.Length == 0)
        {
            EDebug.LogError($"技能ID：{skill.mpJson.id}，此技能为召唤技能，召唤怪的IDsummonid不能为空");
            return false;
        }
        var leader = HeroMgr.instance.captain.Alive();
        SummontargetPos = skill.mpJson.target switch
        {
            SkillAim.Target => entity.atkTarget?.position ?? SummontargetPos,
            SkillAim.Captain => leader?.position ?? entity.position,
            SkillAim.CaptainsTarget => leader?.atkTarget?.position ?? leader?.position ?? entity.position,
            _ => entity.position,
        };
        SummonMonsterAction(skill);
        return true;
    }

    public void SummonMonsterAction(Skill skill)
    {
        PlaceSummons(skill);
        for (var i = 0; i < SummontPos.Count; i++)
        {
            var place = center = SummontPos[i];
            SkillEffect(skill, ESkillStateEvent.ESKILL_EVENT_AFTER, null);
            var (id, share) = (skill.summonid[i], skill.summonAttackper[i]);
            var yaw = (int)GetSummonMonsterRot(skill.mpJson.summonid_target, place);
            allDelayID.Add(BehaviourUtil.DelayCall(skill.summonTime[i], () => SummonMonster(skill, place, id, share, yaw)));
        }
    }

    void PlaceSummons(Skill skill)
    {
        var row = skill.mpJson;
        var (centre, forward, count) = (SummontargetPos, entity.Transform.Forward, skill.summonTime.Length);
        SummontPos.Clear();
        for (var i = 0; i < count; i++)
            SummontPos.Add(row.region_type switch
            {
                SkillRegion.Ring => centre + Turned(i * (360 / count)) * row.region_radius,
                SkillRegion.Scattered => centre + Turned(Random.Range(0, 360)) * Random.Range(0, row.region_radius),
                SkillRegion.WithCaster => entity.position,
                SkillRegion.Curve when count == 1 => centre - forward * row.region_radius,
                SkillRegion.Curve => centre + Turned(180 - row.region_angle / 2 + i * row.region_angle / (count - 1)) * row.region_radius,
                SkillRegion.Line => centre - Turned(row.region_angle) * row.region_length
                    + Maths.Euler(0, row.region_angle, 0).Rotate(entity.Transform.Right) * row.region_width * (FromMiddle(count) - i),
                _ => centre,
            });
        skill.isFingdPos = row.region_type is SkillRegion.Ring or SkillRegion.Scattered or SkillRegion.Curve or SkillRegion.Line;

        Vector3 Turned(float degrees) => Maths.Euler(0, degrees, 0).Rotate(forward);
        static float FromMiddle(int count) => (count - 1) / 2f;
    }

    /// <summary>Where a summoned unit looks: to somebody, or as the caster does.</summary>
    public float GetSummonMonsterRot(int summonid_target, Vector3 pos) => summonid_target switch
    {
        ToCaster => VectorAngle(entity.position - pos, Vector3.UnitZ),
        ToTarget when entity.atkTarget is { } target => VectorAngle(target.position - pos, Vector3.UnitZ),
        FromCaster => VectorAngle(entity.position - pos, -Vector3.UnitZ),
        _ => entity.Transform.LocalEuler.Y,
    };

    /// <summary>The turn about the upright axis from one way to another, 0 to 360 degrees.</summary>
    public static float VectorAngle(Vector3 from, Vector3 to)
    {
        var angle = Maths.Angle(from, to);
        return Vector3.Cross(from, to).Y > 0 ? 360 - angle : angle;
    }

    void SummonMonster(Skill skill, Vector3 place, int id, int share, int yaw)
    {
        if (isOver || Battle is not { isBattleEnd: false }) return;
        var row = skill.mpJson;
        var entry = new JSCLevelMonsterConfig { id = id, x = place.X, z = place.Z, rot = yaw, lv = entity is Hero ? (int)skill.skillLevel : entity.level };
        var group = entity is Monster { unitCamp: UnitCamp.HOSTIL, mapEditorType: 1 } ? EditorNpcType.others : EditorNpcType.monsters;
        if (NpcMgr.instance.CreatNpc(entry, (int)group, 0, entity, true, skill.isFingdPos) is not Monster summoned) return;
        if (row.effect_kick != 0) summoned.summonEffectId = row.effect_kick;
        if (share != 0) summoned.SetMosterAttribute("attack", (int)(share * (entity.atkPower / 10000)));
        summoned.SetMosterAttribute(skill.callAttributeKey1, skill.callAttributeValue1);
        summoned.SetMosterAttribute(skill.callAttributeKey2, skill.callAttributeValue2);
        ReplayMgr.Instance.AddCalled(summoned, entity, entry);

        var hated = row.summonid_target switch { ToCaster => entity, ToTarget => entity.atkTarget, _ => null };
        if (hated is not null) summoned.hatredCtrl?.AddHatred(hated, HatredCtrl.AI_TRANSFER);
    }
}
