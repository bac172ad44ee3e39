using System.Globalization;

namespace Bannerhall.Game;

public enum FunType
{
    cameraShot, playPlot, SetGameSpeed, PlayAction, PlaySkill, HeroMove, wait, AddNpc, isLockNpc, isCloseFightCtrlUpdate, isStopCameraShot,
    clearAniShow, isStartCircle, effect, bright, shootEffect, isTruth, line, infoTxt,
}

/// <summary>One point of a camera's path.</summary>
public sealed record CameraPathPoint(
    Vector3 Place, Vector3 Rotation, float Speed, int IsConstant, int FocusId, bool IsFocusHero, float Smooth, float View, float RotSpeed, float Orthographic);

/// <summary>
/// One step of a camera shot. What its cells mean depends on the kind of step; here they are read as numbers, points
/// and lists.
/// </summary>
public sealed class CameraShotVO
{
    readonly string[] cells;

    public CameraShotVO(cameraShotCfg row)
    {
        (id, funType, isNextWith, preId, remark) = (row.id, (FunType)row.funType, row.isNextWith, row.preId, row.remark);
        cells = [row.param1, row.param2, row.param3, row.param4, row.param5, row.param6, row.param7, row.param8];
        if (!Enum.IsDefined(funType)) EDebug.Log($"该剧情功能点没有实现 funType:{row.funType}");
        heroOrNpcId = funType switch
        {
            FunType.PlayAction or FunType.PlaySkill or FunType.HeroMove => Int(1),
            _ => 0,
        };
        waitTime = funType == FunType.wait ? Float(1) : 0;
    }

    public int id { get; }
    public FunType funType { get; }
    public int isNextWith { get; }
    public int preId { get; }
    public string remark { get; }

    /// <summary>What completions within a group are compared with.</summary>
    public int heroOrNpcId { get; }
    public float waitTime { get; }
    public int storyId => funType == FunType.playPlot ? Int(1) : 0;
    public int skillId => funType == FunType.PlaySkill ? Int(3) : 0;
    public int circle_TargetId => funType == FunType.isStartCircle && cells[1] is { Length: > 0 } target && !target.Contains(',') ? PairInt(2, 0) : -1;

    /// <param name="column">From 1; an empty cell is 0.</param>
    public int Int(int column) => (int)Float(column);
    public float Float(int column) => Number(Text(column));
    public bool Flag(int column) => Int(column) == 1;
    public string Text(int column) => cells[column - 1] ?? "";

    /// <summary>The first point of a cell: "x,y,z".</summary>
    public Vector3 Point(int column) => Points(column).FirstOrDefault();

    /// <summary>The side of "a_b".</summary>
    public float Pair(int column, int side) => Number(Text(column).Split('_').ElementAtOrDefault(side));
    public int PairInt(int column, int side) => (int)Pair(column, side);

    /// <summary>Ids joined by ":"; null means all.</summary>
    public int[]? Ids(int column) => Text(column) is "" or "-1" ? null : Array.ConvertAll(Text(column).Split(':'), static part => (int)Number(part));

    Vector3[] Points(int column) => Array.ConvertAll(Items(column), static point =>
    {
        var numbers = Array.ConvertAll(point.Split(','), Number);
        return new Vector3(numbers.ElementAtOrDefault(0), numbers.ElementAtOrDefault(1), numbers.ElementAtOrDefault(2));
    });

    string[] Items(int column) => Text(column).Split(':', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>The path of a camera move; lists that are too short go on with "not given".</summary>
    public List<CameraPathPoint> Path()
    {
        var (places, rotations) = (Points(1), Points(2));
        var (speeds, focuses, smooths, views, turns, sizes) = (Items(3), Items(4), Items(5), Items(6), Items(7), Items(8));
        List<CameraPathPoint> path = [];
        for (var i = 0; i < places.Length; i++)
            path.Add(new CameraPathPoint(places[i], rotations.ElementAtOrDefault(i), Half(speeds, i, 0), (int)Half(speeds, i, 1, 0), (int)Half(focuses, i, 0),
                Half(focuses, i, 1, 0) == 1, Half(smooths, i, 0), Half(views, i, 0), Half(turns, i, 0), Half(sizes, i, 0)));
        return path;
    }

    static float Half(string[] items, int place, int side, float missing = -1) =>
        items.ElementAtOrDefault(place)?.Split('_').ElementAtOrDefault(side) is { } text ? Number(text.Split(',')[0]) : missing;

    static float Number(string? text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
