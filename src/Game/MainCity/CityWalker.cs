namespace Bannerhall.Game;

/// <summary>
/// Somebody of the town. The object's name says who (a figure), its children are the places on the way: whoever has
/// none stands and looks around.
/// </summary>
public sealed class CityWalker : Component
{
    const float HumanPace = 0.9f, TurnSpeed = 240, Near = 0.15f, LongestRest = 5, Stride = 2;

    readonly List<Vector3> way = [];
    ClipPlayer? player;
    SceneObject? figure;
    Vector3 at;
    int next = 1, step = 1;
    float rests, pace;

    protected override void OnStart()
    {
        foreach (var place in Transform.Children)
        {
            // The ground rises and falls between two places.
            var from = way.Count > 0 ? way[^1] : place.Position;
            var pieces = Math.Max(1, (int)((place.Position - from).Flat().Length() / Stride));
            for (var i = 1; i <= pieces; i++) way.Add(OnGround(Vector3.Lerp(from, place.Position, i / (float)pieces)));
        }
        AssetMgr.LoadAssetAsync($"CombatUnit/{Name}{PathUtil.TemplateExtension}", loaded =>
        {
            if (loaded.GetAsset() is SceneObject template && this != null) Appear(template);
        });
    }

    protected override void Update()
    {
        if (figure.Alive() is not { } body || way.Count < 2) return;
        var passed = Object.Game.Clock.Delta;
        if (rests > 0)
        {
            rests -= passed;
            if (rests <= 0) player.Alive()?.CrossFade("walk");
            return;
        }
        var left = way[next] - at;
        if (left.Length() < Near)
        {
            Arrive();
            return;
        }
        at += left.Normalized() * MathF.Min(pace * passed, left.Length());
        body.Transform.Position = at;
        var wanted = MathF.Atan2(left.X, left.Z) * Maths.RadToDeg;
        var turn = Maths.DeltaAngle(body.Transform.Euler.Y, wanted);
        body.Transform.Euler = new Vector3(0, body.Transform.Euler.Y + Math.Clamp(turn, -TurnSpeed * passed, TurnSpeed * passed), 0);
    }

    void Appear(SceneObject template)
    {
        figure = template.Instantiate(Object);
        figure.SetLayerBelow(Object.Layer);
        figure.GetBelow<AnimationRunner>().Alive()?.Enabled = false;
        if (figure.Get<BoxCollider>() is { } collider) collider.Enabled = false;
        player = figure.GetBelow<ClipPlayer>();
        var random = Object.Game.Random;
        if (way.Count < 2)
        {
            player?.Play("idle");
            figure.Transform.Position = OnGround(Transform.Position);
        }
        else
        {
            // Somewhere on the way, so that the town is never seen setting off.
            next = random.Range(1, way.Count);
            at = Vector3.Lerp(way[next - 1], way[next], random.Value);
            pace = HumanPace * random.Range(0.9f, 1.1f);
            figure.Transform.Position = at;
            figure.Transform.LookAt(way[next] with { Y = at.Y });
            player?.Play("walk");
        }
        if (player?.Current is { } clip) clip.NormalizedTime = random.Value;
    }

    static Vector3 OnGround(Vector3 place) => Util.GetPhysicsPos(place) - new Vector3(0, 0.1f, 0);

    /// <summary>At either end one rests for a while and goes back.</summary>
    void Arrive()
    {
        if (next + step < 0 || next + step >= way.Count)
        {
            step = -step;
            rests = Object.Game.Random.Range(1, LongestRest);
            player.Alive()?.CrossFade("idle");
        }
        next += step;
    }
}
