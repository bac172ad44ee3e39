namespace Bannerhall.Game;

/// <summary>Something that turns ever faster and then slower, until it points where it should.</summary>
/// <param name="turned">What turns.</param>
/// <param name="isClockwise">Its direction.</param>
public sealed class Needle(SceneObject turned, bool isClockwise = true)
{
    const float ROTATE_ADD_SPEED = 20, MIN_ROTATE_SPEED = 150;      // degrees a second, more each frame
    const int NULL_ROTATE_QUANSHU = 2;

    float angle, sum, speed;

    public bool IsTurning { get; private set; }

    /// <param name="target">Where it stops, in degrees, after two whole turns.</param>
    public void Start(int target) => (IsTurning, angle, speed, sum) = (true, 0, 0, target + NULL_ROTATE_QUANSHU * 360);

    /// <summary>The angle of a prize's place on a wheel.</summary>
    public static int AngleOf(int place, int places) => place * 360 / places;

    public void Reset()
    {
        (IsTurning, angle, speed) = (false, 0, 0);
        Turn();
    }

    /// <returns>Whether it has just arrived.</returns>
    public bool Step(float seconds)
    {
        if (!IsTurning) return false;
        if (angle < sum)
        {
            speed = angle > sum / 2 ? MathF.Max(MIN_ROTATE_SPEED, speed - ROTATE_ADD_SPEED) : speed + ROTATE_ADD_SPEED;
            angle += speed * seconds;
        }
        else (IsTurning, angle) = (false, sum);
        Turn();
        return !IsTurning;
    }

    void Turn()
    {
        if (turned.Alive() is { } o) o.Transform.LocalEuler = new Vector3(0, 0, isClockwise ? -angle : angle);
    }
}
