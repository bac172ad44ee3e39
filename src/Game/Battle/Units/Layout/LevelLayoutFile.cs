using Google.Protobuf;

namespace Bannerhall.Game;

/// <summary>
/// Reads the level layout file: protocol-buffer messages whose field numbers stand below. Fields it does not know are
/// passed over.
/// </summary>
public static class LevelLayoutFile
{
    /// <summary>Takes a field's value into the record; false for a number it does not know.</summary>
    delegate bool Take<in T>(T record, int number, CodedInputStream input);

    public static JSCMapDataConfig Read(byte[] file) => Read<JSCMapDataConfig>(new CodedInputStream(file), static (map, number, input) => number switch
    {
        1 => Add(map.jarr, input, Level),
        2 => Add(map.pathjarr, input, MapPath),
        _ => false,
    });

    static bool Level(JSCLevelConfig level, int number, CodedInputStream input) => number switch
    {
        1 => Set(out level.id, input.ReadInt32()),
        2 => Set(out level.resName, input.ReadString()),
        3 => Set(out level.type, input.ReadInt32()),
        4 => Set(out level.mapPathId, input.ReadInt32()),
        5 => Add(level.monsters, input, Wave),
        6 => Add(level.others, input, Wave),
        7 => Add(level.guide, input, Wave),
        8 => Set(out level.hero, Nested<JSCLevelHeroConfig>(input, Squad)),
        9 => Set(out level.guideHero, Nested<JSCLevelHeroConfig>(input, Squad)),
        10 => Add(level.plot, input, Wave),
        _ => false,
    };

    static bool Wave(JSCWaveNpcConfig wave, int number, CodedInputStream input) => number switch
    {
        1 => Set(out wave.delay, input.ReadFloat()),
        2 => Set(out wave.distance, input.ReadFloat()),
        3 => Add(wave.wave, input, Unit),
        _ => false,
    };

    static bool Unit(JSCLevelMonsterConfig unit, int number, CodedInputStream input) => number switch
    {
        1 => Set(out unit.id, input.ReadInt32()),
        2 => Set(out unit.x, input.ReadFloat()),
        3 => Set(out unit.y, input.ReadFloat()),
        4 => Set(out unit.z, input.ReadFloat()),
        5 => Set(out unit.rot, input.ReadFloat()),
        6 => Set(out unit.lv, input.ReadInt32()),
        _ => false,
    };

    static bool Squad(JSCLevelHeroConfig squad, int number, CodedInputStream input)
    {
        switch (number)
        {
            case 1: return Add(squad.pointList, input, StartPoint);
            case 2: squad.idList.Add(input.ReadInt32()); return true;
            case 3: return Set(out squad.spacing, input.ReadFloat());
            default: return false;
        }
    }

    static bool StartPoint(JSCLevelHeroPointConfig point, int number, CodedInputStream input) => number switch
    {
        1 => Set(out point.x, input.ReadFloat()),
        2 => Set(out point.y, input.ReadFloat()),
        3 => Set(out point.z, input.ReadFloat()),
        4 => Set(out point.rot, input.ReadFloat()),
        _ => false,
    };

    static bool MapPath(JSCMapPathConfig path, int number, CodedInputStream input) => number switch
    {
        1 => Set(out path.id, input.ReadInt32()),
        2 => Set(out path.sceneName, input.ReadString()),
        3 => Set(out path.viewName, input.ReadString()),
        4 => Add(path.pathPoints, input, PathPoint),
        _ => false,
    };

    static bool PathPoint(JSCMapPathPointInfoConfig point, int number, CodedInputStream input) => number switch
    {
        1 => Set(out point.id, input.ReadInt32()),
        2 => Set(out point.x, input.ReadFloat()),
        3 => Set(out point.y, input.ReadFloat()),
        4 => Set(out point.z, input.ReadFloat()),
        5 => Set(out point.angle, input.ReadFloat()),
        _ => false,
    };

    static bool Set<T>(out T field, T value)
    {
        field = value;
        return true;
    }

    static bool Add<T>(List<T> list, CodedInputStream input, Take<T> take) where T : new()
    {
        list.Add(Nested(input, take));
        return true;
    }

    static T Nested<T>(CodedInputStream input, Take<T> take) where T : new() => Read(input.ReadBytes().CreateCodedInput(), take);

    static T Read<T>(CodedInputStream input, Take<T> take) where T : new()
    {
        var record = new T();
        while (input.ReadTag() is not 0 and var tag)
            if (!take(record, WireFormat.GetTagFieldNumber(tag), input)) input.SkipLastField();
        return record;
    }
}
