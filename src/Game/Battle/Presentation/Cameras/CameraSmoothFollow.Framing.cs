namespace Bannerhall.Game;

/// <summary>Keeps all who fight in the middle of the picture and as large as they fit, clear of the portraits and buttons around it.</summary>
public sealed partial class CameraSmoothFollow
{
    /// <summary>How far from its middle the picture is free, as shares of half its size. At the right stands the button of the combination skill.</summary>
    const float FreeLeft = 0.78f, FreeRight = 0.6f, FreeBelow = 0.6f, FreeAbove = 0.8f;

    // Metres.
    const float Height = 1.8f, TooFarOff = 15, MostAside = 4, FurthestBack = 13, Step = 0.4f, LooksAhead = 7;

    /// <summary>How near it goes where few fight, as a share of the stage's distance.</summary>
    const float Nearest = 0.6f;

    /// <summary>Room for helmets and bars above a body, as a share of its height.</summary>
    const float AboveBody = 1.25f;

    /// <summary>The fight may move about so much of the room that it has before the camera goes after it.</summary>
    const float Slack = 0.25f;

    const float GlideRate = 3, ReturnRate = 0.7f, TurnRate = 1.2f;

    /// <summary>
    /// Degrees between the view and the line through the captain and his enemy: with fewer, one hides the other, and a boss hides more.
    /// It takes some to change the side.
    /// </summary>
    const float Beside = 24, BesideBoss = 40, ChangesSide = 8;

    /// <summary>Feet and heads, seen from the camera but measured from what it follows.</summary>
    readonly List<(Vector3 Feet, Vector3 Head)> seen = [];

    Vector2 sight;      // half the picture a metre ahead, as it was before any zoom
    Vector3 away;
    float turned;
    int side = 1;
    bool isMarching;

    /// <summary>How far the camera is from where it would stand for the one it follows alone; z is negative, as it goes back.</summary>
    Vector3 StepAway(Vector3 center)
    {
        var needed = Needed(center);
        if (isToFind || wasElsewhere) return away = needed;
        var isComingNearer = needed.Z > away.Z;
        var back = Maths.Lerp(away.Z, needed.Z, (isComingNearer ? ReturnRate : GlideRate) * deltaTime);
        return away = Maths.Lerp(away, needed, GlideRate * deltaTime) with { Z = back };
    }

    /// <summary>Degrees by which it looks from the side, so that the captain doesn't hide whom he fights.</summary>
    float TurnAside()
    {
        var wished = 0f;
        if (HeroMgr.instance.captain.Alive()?.atkTarget.Alive() is { } enemy)
        {
            var way = enemy.position - HeroMgr.instance.captain!.position;
            var angle = Maths.DeltaAngle(ry, MathF.Atan2(way.X, way.Z) / Maths.DegToRad);
            if (MathF.Abs(angle) > 90) angle -= MathF.CopySign(180, angle);      // the enemy is the nearer one
            angle *= side;
            if (angle < -ChangesSide) (side, angle) = (-side, -angle);
            wished = side * MathF.Min(angle - (enemy.IsAnyBoss ? BesideBoss : Beside), 0);
        }
        return turned = Maths.Lerp(turned, wished, TurnRate * deltaTime);
    }

    void Look(Vector3 center)
    {
        seen.Clear();
        var turn = Quaternion.Conjugate(currentRotation);
        foreach (var hero in HeroMgr.instance.GetAllHeros()) Add(hero.position, HeightOf(hero));
        foreach (var friend in NpcMgr.instance.GetAllFriendNpc()) Add(friend.position, HeightOf(friend));
        var friends = seen.Count;
        foreach (var enemy in NpcMgr.instance.GetAllMonsters()) Add(enemy.position, HeightOf(enemy));
        isMarching = seen.Count == friends;
        if (isMarching && isWalking && HeroMgr.instance.captain.Alive() is { IsAutoMove: true } leader)
            Add(leader.position + leader.Transform.Forward * LooksAhead, 0);      // whoever comes next is seen early

        void Add(Vector3 feet, float height)
        {
            if (Vector3.Distance(feet, center) <= TooFarOff) seen.Add((turn.Rotate(feet - center), turn.Rotate(feet + Vector3.UnitY * height - center)));
        }
    }

    static float HeightOf(CombatEntity unit) =>
        unit.Object.Get<BoxCollider>() is { } body ? MathF.Max(Height, body.Size.Y * unit.Transform.LocalScale.Y * AboveBody) : Height;

    Vector3 Needed(Vector3 center)
    {
        if (sight == Vector2.Zero && Get<Camera>() is { } lens) sight = new Vector2(lens.Aspect, 1) * MathF.Tan(lens.FieldOfView / 2 * Maths.DegToRad);
        Look(center);
        if (seen.Count == 0) return Vector3.Zero;
        for (var back = 0f; ; back += Step)
        {
            Vector2 least = new(float.MinValue), most = new(float.MaxValue);
            foreach (var (feet, head) in seen)
            {
                var (low, high) = (sight * (distance + back + feet.Z), sight * (distance + back + head.Z));
                least = Vector2.Max(least, new Vector2(feet.X - low.X * FreeRight, head.Y - high.Y * FreeAbove));
                most = Vector2.Min(most, new Vector2(feet.X + low.X * FreeLeft, feet.Y + low.Y * FreeBelow));
            }
            if (isMarching && distance + back >= FurthestBack) least = Vector2.Min(least, most);      // who is there comes before what lies ahead
            if (least.X <= most.X && least.Y <= most.Y || distance + back >= FurthestBack)
                return new Vector3(Between(least.X, most.X, away.X), Between(least.Y, most.Y, away.Y), -back);
        }
    }

    /// <summary>Where it is now, unless that is far from the middle of its room.</summary>
    static float Between(float least, float most, float now)
    {
        var (middle, slack) = ((least + most) / 2, MathF.Max(0, most - least) * Slack);
        return Math.Clamp(Math.Clamp(now, middle - slack, middle + slack), -MostAside, MostAside);
    }
}
