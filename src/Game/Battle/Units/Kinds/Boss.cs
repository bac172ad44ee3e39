namespace Bannerhall.Game;

/// <summary>A monster whose death ends boss stages.</summary>
public sealed class Boss : Monster
{
    /// <summary>Its bar has been shown.</summary>
    public bool IsShowHp { get; set; }

    public override void Dead()
    {
        if (!isDeath) CameraHelper.instance?.MotionBlur(Transform);
        base.Dead();
    }
}
