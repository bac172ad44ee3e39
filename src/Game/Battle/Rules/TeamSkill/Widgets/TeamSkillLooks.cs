using TeamSkillType = Bannerhall.Game.TeamSkillMgr.TeamSkillType;

namespace Bannerhall.Game;

/// <summary>The pictures of one kind of combination skill.</summary>
/// <param name="Bar">The ring or bar that taps fill.</param>
/// <param name="Lit">A point of a level that has been reached.</param>
sealed record TeamSkillLooks(string Bar, string Icon, string Point, string IconGround, string Lit)
{
    public static TeamSkillLooks? Of(TeamSkillType kind) => kind switch
    {
        TeamSkillType.huo => new("nengliangtiao02", "hetiji_huo", "jiedian_huoyanan", "hetiji_huo(no)", "jiedian_huoyan"),
        TeamSkillType.feng => new("bg_feng", "hetiji_feng", "jiedian_feng", "hetiji_feng(no)", ""),
        TeamSkillType.lei => new("bg_lei", "hetiji_lei", "jiedian_lei", "hetiji_lei(no)", ""),
        TeamSkillType.shui => new("nengliangtiao03", "hetiji_shui", "jiedian_bingshaungan", "hetiji_shui(no)", "jiedian_bingshaung"),
        _ => null,
    };

    /// <summary>Shows an effect from its beginning, or takes it away.</summary>
    public static void Play(SceneObject effect, bool isShown)
    {
        effect.Active = false;
        effect.Active = isShown;
        foreach (var particles in effect.GetAllBelow<ParticleSystem>(includeInactive: true))
        {
            particles.Clear();
            if (isShown) particles.Play(false);
        }
    }
}
