namespace Bannerhall.Game;

// Comparisons, and what Util does under the same names.
partial class JSUtil
{
    public static int CompareTo(int a, int b) => a > b ? 1 : a < b ? -1 : 0;
    public static int CompareTo(float a, float b) => a > b ? 1 : a < b ? -1 : 0;

    /// <summary>The largest of the three.</summary>
    public static int CompareInThree(int x, int y, int z) => Math.Max(x, Math.Max(y, z));

    /// <summary>One stack for each item, in the order in which they first appear. The first of its kind takes in the others.</summary>
    public static List<PropUnit> MergeSimilar(List<PropUnit> list)
    {
        List<PropUnit> merged = [];
        foreach (var stack in list)
            if (merged.Find(kept => kept.id == stack.id) is { } same) same.num += stack.num;
            else merged.Add(stack);
        return merged;
    }

    public static void MobileVebrate() => Util.MobileVebrate();
    public static void JSBeginSample(string str) => Util.Begin_CS_Sample(str);
    public static void JSEndSample() => Util.End_CS_Sample();
    public static string GetOnlyId() => Util.GetOnlyId();
    public static string ToJsoin(List<List<string>> list) => Util.ToJsoin(list);
    public static string ToBase64String(byte[] datas) => Util.ToBase64String(datas);
    public static byte[] FromBase64String(string datas) => Util.FromBase64String(datas);
    public static byte[] ZipCompress(string jsonDatas) => Util.ZipCompress(jsonDatas);
    public static string ZipDecompress(byte[] bytes) => Util.ZipDecompress(bytes);
}
