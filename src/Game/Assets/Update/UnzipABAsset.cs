using System.Globalization;

namespace Bannerhall.Game;

/// <summary>On the first run, unpacks shipped files that are not used as they are into the writable assets folder.</summary>
public sealed class UnzipABAsset : IZUpdate
{
    static readonly PerGame<UnzipABAsset> current = new(static () => new UnzipABAsset());

    readonly List<FileInfoRes> updateList = [];
    int total, index;
    bool CanUnzip;
    UrlLoader? loader;

    public static UnzipABAsset Instance => current.Value;

    public bool isPause { get; set; }
    public bool isChecked { get; set; }
    public bool IsUnZipFinish { get; private set; }
    public float Progress => CanUnzip ? index / (float)total : 1;

    public void AddAsset(FileInfoRes data) => updateList.Add(data);

    public void Start()
    {
        CanUnzip = updateList.Count > 0;
        if (!CanUnzip)
        {
            IsUnZipFinish = true;
            return;
        }
        EDebug.Log($"需要解压文件 {updateList.Count} 个");
        (index, total) = (0, updateList.Count);
        AllUpdate.AddUpdate(this);
    }

    public void ZUpdate()
    {
        if (isPause) return;
        if (loader == null)
        {
            if (index >= total) AllUpdate.RemoveUpdate(this);
            else loader = new UrlLoader(updateList[index].mPath!);
            return;
        }
        if (!loader.isDone) return;
        UnzipAssetMgr.Instance.AddUnzip(loader.bytes, index.ToString(CultureInfo.InvariantCulture), Write, updateList[index].isCompress);
        loader = null;
        index++;
    }

    void Write(byte[] bytes, string key)
    {
        var place = int.Parse(key, CultureInfo.InvariantCulture);
        SafeFiles.Write(updateList[place].mDataPath, bytes);
        if (place == total - 1) WaitMainThread.Wait(updateList.Clear);
    }
}
