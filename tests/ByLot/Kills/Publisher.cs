/*
 * Publish fills the folder from which the game under test gets its content: version 0 copies what
 * was shipped, and later versions write forty files of random bytes beside it, so version 0 must
 * come first. KillsRun calls it only while no game is running. WhatIsWrongWith is asked inside the
 * game once its update is through, and tells of the first such file that is missing or differs.
 */
using Bannerhall.Game;
using Bannerhall.Game.Tests;

namespace Bannerhall.ByLot;

/// <summary>Offers new versions of the content: what the game was shipped with, and some files that are new each time.</summary>
static class Publisher
{
    const int News = 40, Size = 200_000;

    public static string FolderIn(string folder) => Path.Combine(folder, "published");

    static string AssetsIn(string folder) => Path.Combine(folder, "allAssets");
    static string NameOf(int number) => $"news{number}.uab";

    public static void Publish(string folder, string shipped, int version, Random chance)
    {
        var (from, assets) = (AssetsIn(shipped), AssetsIn(folder));
        if (version == 0)
        {
            TestFolder.Copy(from, assets);
            File.Copy(Path.Combine(shipped, TableFile.Hidden), Path.Combine(folder, TableFile.Hidden));
        }
        // The list starts from the shipped one each time, not from the one published last, so a
        // further version replaces the forty entries instead of repeating them.
        var list = Filelist<FileInfoRes>.CreatFromBytes(File.ReadAllBytes(Path.Combine(from, "vsconfig.uab")));
        for (var i = 0; i < News && version > 0; i++)
        {
            var bytes = new byte[Size];
            chance.NextBytes(bytes);
            File.WriteAllBytes(Path.Combine(assets, NameOf(i)), bytes);
            list.AddResData(new FileInfoRes { mDataPath = NameOf(i), mDataMD5 = VSTools.GetMD5(bytes), mSize = Size, isCompress = true });
        }
        File.WriteAllText(Path.Combine(assets, "vsconfig.uab"), list.ToString());
        File.WriteAllText(Path.Combine(assets, "vsnum.uab"), $"1.0.{version}");
    }

    /// <summary>Compares what the running game has downloaded with what is published.</summary>
    public static string? WhatIsWrongWith(string folder)
    {
        for (var i = 0; i < News; i++)
        {
            var published = Path.Combine(AssetsIn(folder), NameOf(i));
            // Before the first version above 0 is out, news0.uab is already missing here, and
            // there is nothing to compare.
            if (!File.Exists(published)) return null;
            var own = PathUtil.CheckPath(NameOf(i)).Replace("file://", "");
            if (!File.Exists(own)) return $"after the update {NameOf(i)} is missing";
            if (!File.ReadAllBytes(own).AsSpan().SequenceEqual(File.ReadAllBytes(published))) return $"after the update {NameOf(i)} is not what was published";
        }
        return null;
    }
}
