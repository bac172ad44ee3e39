namespace Bannerhall.Game;

/// <summary>One place of the formation, as an offset from the captain's.</summary>
public sealed class LineupPos(Vector3 pos)
{
    public Vector3 Pos = pos;

    /// <summary>Somebody stands here.</summary>
    public bool IsTaken;
}

/// <summary>The formation: eight places, laid anew for each direction of travel.</summary>
public sealed partial class HeroMgr
{
    const int Places = 8;
    const int Diamond = 1;

    static readonly Quaternion intRot = Turn(180);
    static readonly Vector3 backwards = -Vector3.UnitZ;

    readonly List<LineupPos> placeList = [];
    Vector3 m_Vec = backwards;

    /// <summary>Puts everybody on the start points of the level.</summary>
    public void SetHeroPos()
    {
        InitPlaceList(backwards);
        var points = herosCfg?.pointList ?? [];
        for (var i = 0; i < herolist.Count; i++)
        {
            var place = i < Places ? placeList[i] : new LineupPos(Vector3.Zero);
            place.IsTaken = true;
            herolist[i].InitPos(place.Pos, intRot, false, StartPoint(points, i, place.Pos));
            herolist[i].OnTriggerFun(AppearEffect);
        }
        gadHero.Alive()?.InitPos(placeList[0].Pos, intRot, false, StartPoint(points, 0, Vector3.Zero));
    }

    // A layout may have fewer start points than the squad has units: the others stand in formation around the first.
    static JSCLevelHeroPointConfig? StartPoint(List<JSCLevelHeroPointConfig> points, int index, Vector3 offset)
    {
        if (index < points.Count) return points[index];
        if (points.Count == 0) return null;
        var first = points[0];
        return new() { x = first.x + offset.X, y = first.y + offset.Y, z = first.z + offset.Z, rot = first.rot };
    }

    public void InitPlaceList(Vector3 direction)
    {
        placeList.Clear();
        for (var i = 0; i < Places; i++) placeList.Add(new LineupPos(GetPlacePosByIndex(i, direction)));
    }

    public void ResetPlace() => RefreshPlace(m_Vec);

    /// <summary>Lays the formation for a direction; friendly NPCs fill the places behind a small squad.</summary>
    public void RefreshPlace(Vector3 direction)
    {
        m_Vec = direction;
        var friends = NpcMgr.instance.GetAllFriendNpc();
        for (var i = 0; i < placeList.Count; i++)
        {
            var pos = GetPlacePosByIndex(i, direction);
            if (i < herolist.Count)
            {
                herolist[i].InitPos(pos, intRot, false, null);
                placeList[i].IsTaken = true;
            }
            else if (i >= FirstReserve && i - FirstReserve < friends.Count && friends[i - FirstReserve] is FriendNpc { unitType: UnitType.FriendNpc } friend)
                friend.InitPos(pos, intRot);
        }
    }

    /// <summary>Works one place out of those before it and stores it. Places come in order.</summary>
    public Vector3 GetPlacePosByIndex(int index, Vector3 direction)
    {
        if (index is < 0 or >= Places) return Vector3.Zero;
        var pos = Stage.Formation != Diamond ? InColumns(index, direction) : FromLayout(index) ?? InDiamond(index, direction);
        if (index < placeList.Count) placeList[index].Pos = pos;
        return pos;
    }

    // In automatic mode the squad keeps the shape of the level's own start points.
    Vector3? FromLayout(int index) =>
        gameMgr.isAuto && herosCfg is { } layout && index < layout.pointList.Count ? layout.pointList[index].Position - layout.pointList[0].Position : null;

    Vector3 InDiamond(int index, Vector3 d)
    {
        var s = herosCfg?.spacing ?? 0;
        return index switch
        {
            1 => Place(0) + s * Turn(45).Rotate(d),
            2 => Place(0) + s * Turn(-45).Rotate(d),
            3 => Place(1) + s * Turn(-45).Rotate(d),
            4 => Place(1) + (Place(3) - Place(0)),
            5 => Place(2) + (Place(3) - Place(0)),
            6 => Place(4) + s * (Place(3) - Place(0)).Normalized(),
            7 => Place(5) + s * (Place(3) - Place(0)).Normalized(),
            _ => Vector3.Zero,
        };
    }

    Vector3 InColumns(int index, Vector3 d)
    {
        var s = herosCfg?.spacing ?? 0;
        var row = index / 2 * s * intRot.Rotate(d);
        return index % 2 == 0 ? row : row + s * intRot.Rotate(-Vector3.UnitX);
    }

    Vector3 Place(int index) => index < placeList.Count ? placeList[index].Pos : Vector3.Zero;

    static Quaternion Turn(float degrees) => Maths.Euler(0, degrees, 0);
}
