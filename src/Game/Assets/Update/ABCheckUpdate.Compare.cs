namespace Bannerhall.Game;

// The comparison, on a thread of its own. The main thread looks at its results only after isVerifyed.
partial class ABCheckUpdate
{
    /// <summary>Always checked by their whole contents: what is in them runs, or decides how everything else is read.</summary>
    static readonly string[] wholeChecked = ["javascript.uab", "config.uab", "csscript.uab"];

    void Check()
    {
        try
        {
            Compare();
            verified = 1;
            hasVerified = true;
        }
        catch (Exception error)
        {
            EDebug.LogError(error);
            WaitMainThread.Wait(() => LoadingBoardMgr.Instance.OpenDialog(() => RunningGame.Current.StartThread("CheckUpdate", Check), error));
        }
    }

    void Compare()
    {
        (updateList, configFileInfoRes, totalBytes) = ([], null, 0);
        List<string> stale = [];
        if (VersionMgr.IsTinyPackage)
            VersionMgr.IsBackDownload = VersionMgr.Instance.currentVS?.loadingType is "1"
                || VersionMgr.Instance.currentVS?.loadingType is "3" && VersionMgr.IsWifi;

        for (var i = 0; i < serverList.resdata.Count; i++)
        {
            verified = i / (float)serverList.resdata.Count;
            var wanted = serverList.resdata[i];
            if (wanted.loadType > 1)
            {
                // Optional content: never fetched here, but a wrong copy must not be used.
                if (clientList.GetResData(wanted.mDataPath) != null && !VerifyMD5(wanted)) stale.Add(wanted.mDataPath);
            }
            else if (ShippedCopy(wanted) is { } shipped) UseShipped(shipped);
            else if (!VerifyMD5(wanted)) Want(wanted);
        }
        UnzipABAsset.Instance.isChecked = true;

        var gone = clientList.filelist.Where(path => serverList.GetResData(path) == null).ToArray();
        foreach (var path in gone)
        {
            clientList.RemoveResData(path);
            if (SafeFiles.Delete(path)) EDebug.Log("版本更新,删除文件:" + path);
        }
        if (gone.Length > 0) SafeFiles.Write(PathUtil.PATH_VS_CONFIG, clientList.ToString());
        foreach (var path in stale)
            if (SafeFiles.Delete(path)) EDebug.Log("版本更新,删除分包文件:" + path);
        WrittenFiles.Current.KeepOnly(path => serverList.GetResData(path) != null && !stale.Contains(path));
        WrittenFiles.Current.Save();
    }

    /// <summary>The shipped file, when it is the wanted one.</summary>
    FileInfoRes? ShippedCopy(FileInfoRes wanted) =>
        clientStreamingList.GetResData(wanted.mDataPath) is { loadType: <= 0 } shipped && shipped.mDataMD5 == wanted.mDataMD5
        && (!VersionMgr.IsTinyPackage || TinyPackageFiles.FILES.Contains(shipped.mDataPath)) ? shipped : null;

    void UseShipped(FileInfoRes shipped)
    {
        clientList.AddOrReplaceResData(shipped);
        if (!shipped.isCompress)
        {
            // It is used unpacked, from the writable folder.
            if (VerifyMD5(shipped)) return;
            shipped.mPath = PathUtil.streamingDataPath + shipped.mDataPath;
            UnzipABAsset.Instance.AddAsset(shipped);
            return;
        }
        WrittenFiles.Current.Forget(shipped.mDataPath);
        SafeFiles.Delete(shipped.mDataPath);      // an older download would be used before it
    }

    void Want(FileInfoRes wanted)
    {
        if (wanted.mDataPath == "csscript." + BuildABConfig.ABE) return;
        wanted.mPath = PathUtil.ServerPath(wanted.mDataPath);
        if (VersionMgr.IsBackDownload && wanted.mDataPath == PathUtil.PATH_CONFIG)
        {
            configFileInfoRes = wanted;
            return;
        }
        updateList.Add(wanted);
        totalBytes += wanted.mSize;
    }

    /// <summary>Whether the writable folder holds the wanted file: by its noted stamp, or by its contents where that can't tell.</summary>
    static bool VerifyMD5(FileInfoRes wanted)
    {
        var file = SafeFiles.PathOf(wanted.mDataPath);
        if (!File.Exists(file)) return false;
        if (!wholeChecked.Contains(wanted.mDataPath) && WrittenFiles.Current.Find(wanted.mDataPath) is { } noted)
            return noted.mDataMD5 == wanted.mDataMD5 && noted.mCrc32 == VSTools.StampOf(file, wanted.mDataMD5);
        var md5 = VSTools.GetMD5(File.ReadAllBytes(file));
        if (md5 != wanted.mDataMD5) return false;
        WrittenFiles.Current.Note(wanted.mDataPath, md5);
        return true;
    }
}

/// <summary>What a small package ships: the built-in text "tiny_package", a path a line.</summary>
public static class TinyPackageFiles
{
    static readonly PerGame<HashSet<string>?> files = new();

    // Not made by the slot itself: two threads that each hold a bundle and want a slot would wait for each other.
    public static IReadOnlySet<string> FILES => files.Value ??=
        [.. (BuiltInResources.Load("tiny_package") as TextAsset)?.Text.Split('\n',
            StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries) ?? []];
}
