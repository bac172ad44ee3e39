using System.Globalization;

namespace Bannerhall.Game;

/// <summary>
/// Spreads the units that close in on one target around it. It also lays out the level's path points and knows the
/// point between squad and enemy that the camera looks at.
/// </summary>
public sealed partial class TargetMgr
{
    const float SampleStep = 0.5f;

    static readonly PerGame<TargetMgr?> current = new();
    public static TargetMgr instance => current.Value ??= new();

    public void Init()
    {
        targetFightPointDic.Clear();      // the last battle's
        CreateMapPathPoints();
    }

    static void CreateMapPathPoints()
    {
        var holder = new SceneObject("MapTargetPoint");
        var points = holder.Add<MapPathPointMgr>();
        var path = LevelConfigManager.instance.GetMapathPointInfos(GameMgr.instance?.level ?? 0);
        if (path == null) return;
        points.targetObjs = new SceneObject[path.Count];
        for (var i = 0; i < path.Count; i++)
        {
            var marker = new SceneObject(path[i].id.ToString(CultureInfo.InvariantCulture), holder);
            marker.Transform.Position = new Vector3(path[i].x, path[i].y, path[i].z);
            marker.Transform.Rotation = Maths.Euler(0, path[i].angle, 0);
            points.targetObjs[i] = marker;
        }
    }

    /// <summary>Whether one can walk straight from point to point. The ends themselves are not looked at.</summary>
    public bool isConnect(Vector3 startPoint, Vector3 endPoint)
    {
        if (Levels.curMapID == UnionBossRules.Stage || BattleKind.Running is WorldBossBattle) return true;
        var graph = NavGraph.Current;
        if (!graph.IsScanned) return true;
        var samples = (int)MathF.Ceiling(2 * Vector3.Distance(startPoint, endPoint));
        var step = (endPoint - startPoint).Normalized() * SampleStep;
        for (var i = 1; i < samples; i++)
            if (!graph.Nearest(startPoint + step * i).IsWalkable) return false;
        return true;
    }

    /// <summary>So far on the level way from one point to another, but at most half of it.</summary>
    public Vector3 FromAndToCenterlinePoint(Vector3 form, Vector3 to, float distance)
    {
        var way = (to - form).Flat();
        return form + way.Normalized() * MathF.Min(distance, way.Length() / 2);
    }
}
