namespace Bannerhall.Game;

/// <summary>The particles anywhere below an object.</summary>
public static class Particles
{
    /// <summary>Lets all that are shown begin anew.</summary>
    public static void Burst(this SceneObject effect)
    {
        foreach (var sparks in effect.GetAllBelow<ParticleSystem>()) sparks.Play(false);
    }

    /// <summary>A figure that stands for show doesn't glow as in a fight.</summary>
    public static void HideParticles(this SceneObject figure)
    {
        foreach (var sparks in figure.GetAllBelow<ParticleSystem>(includeInactive: true)) sparks.Object.Active = false;
    }
}
