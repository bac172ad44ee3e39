using System.Collections;
using System.Security.Cryptography;
using System.Text;

namespace Bannerhall.Game;

/// <summary>
/// Makes sure that the tables are the content server's: the shipped ones or those of an earlier start when their digest
/// is the one published, else a fresh download.
/// </summary>
/// <param name="location">The server's folder, with a slash at its end.</param>
sealed class TablePackUpdate(string location)
{
    const string File = "allcfgs.bytes";
    const float Pause = 2;      // seconds between two tries
    const int DamagedInARow = 2;      // packs after which no further try is likely to help

    static string CachedCopy => PathUtil.persistentDataPath + File;

    public IEnumerator Run()
    {
        var digestFile = location + "allcfgs_version.txt";
        EDebug.LogError("开始获取新cfg配置，url：" + digestFile);
        var digest = new Download(digestFile);
        yield return digest.Run();

        var shippedCopy = PathUtil.StreamingAssetsPath(File);
        EDebug.LogError("开始对比本地数据\n本地数据路径:" + shippedCopy);
        var shipped = new Fetch(shippedCopy);
        yield return shipped;
        if (digest.IsMissing)
        {
            yield return OfferInstalled(shipped);
            yield break;
        }
        var expected = Encoding.UTF8.GetString(digest.Bytes);
        if (Matches(shipped, expected))
        {
            EDebug.LogError("本地数据不用更新");
            ReadFileTool.SetUnByte(shipped.Bytes);
            yield break;
        }
        EDebug.LogError("本地数据需要更新");

        EDebug.LogError("开始对比缓存数据\n缓存数据路径:" + CachedCopy);
        if (System.IO.File.Exists(CachedCopy))
        {
            var cached = new Fetch(CachedCopy);
            yield return cached;
            var isCurrent = Matches(cached, expected);
            EDebug.LogError(isCurrent ? "缓存数据不需要更新" : "缓存数据需要更新");
            EDebug.LogError("需要下载：" + !isCurrent);
            if (isCurrent)
            {
                ReadFileTool.SetUnByte(cached.Bytes);
                yield break;
            }
        }

        var address = location + "allcfgs.zip";
        EDebug.LogError($"开始下载allcfg.zip,url:{address}");
        byte[]? tables = null;
        for (var damaged = 0; tables == null;)
        {
            var pack = new Download(address);
            yield return pack.Run();
            EDebug.LogError("下载完成allcfg.zip，开始解压");
            tables = Unpack(pack.Bytes);
            if (tables != null) break;
            if (!pack.IsMissing && ++damaged < DamagedInARow)
            {
                yield return Wait();
                continue;
            }
            yield return OfferInstalled(shipped);
            yield break;
        }
        EDebug.LogError("解压完成allcfg.zip");
        Store(tables);
        ReadFileTool.SetUnByte(tables);
    }

    static IEnumerator OfferInstalled(Fetch shipped)
    {
        var isAnswered = false;
        LoadingBoardMgr.Instance.OfferInstalled(() => isAnswered = true);
        while (!isAnswered) yield return null;
        var installed = shipped;
        if (IsCacheNewer)
        {
            var cached = new Fetch(CachedCopy);
            yield return cached;
            if (cached.Error == null) installed = cached;
        }
        if (installed.Error == null) ReadFileTool.SetUnByte(installed.Bytes);      // else those of the shipped bundles are read
    }

    /// <summary>Than the tables that came with the program: it may have been installed anew since.</summary>
    static bool IsCacheNewer => System.IO.File.Exists(CachedCopy) && new[] { File, PathUtil.PATH_CONFIG }.All(static name =>
        System.IO.File.GetLastWriteTimeUtc(CachedCopy) > System.IO.File.GetLastWriteTimeUtc(PathUtil.StreamingAssetsPath(name)));

    static IEnumerator Wait()
    {
        var clock = RunningGame.Current.Clock;
        for (var end = clock.RealTime + Pause; clock.RealTime < end;) yield return null;
    }

    static bool Matches(Fetch copy, string digest) => copy.Error == null && Convert.ToHexStringLower(MD5.HashData(copy.Bytes)) == digest;

    static byte[]? Unpack(byte[] packed)
    {
        try
        {
            return Lzma.Decompress(packed);
        }
        catch (InvalidDataException error)
        {
            Log.Error($"allcfgs.zip: {error.Message}");      // cut short on its way: it is fetched again
            return null;
        }
    }

    static void Store(byte[] tables)
    {
        try
        {
            SafeFiles.Write(File, tables);
            EDebug.LogError($"储存完成allcfg.zip:路径:{CachedCopy}");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            EDebug.LogError($"储存失败allcfg.zip:路径:{CachedCopy}");
        }
    }

    /// <summary>A file of the server, asked for until it comes, or until the server has said twice that it has none.</summary>
    sealed class Download(string url)
    {
        public byte[] Bytes { get; private set; } = [];
        public bool IsMissing { get; private set; }

        public IEnumerator Run()
        {
            const int beforeAsking = 2;
            for (var tries = 1;; tries++)
            {
                var fetch = new Fetch(AssetDownMgr.Fresh(url));
                yield return fetch;
                if (fetch.Error == null)
                {
                    Bytes = fetch.Bytes;
                    yield break;
                }
                Log.Warning($"{url}: {fetch.Error}");
                if (tries % beforeAsking == 0)
                {
                    IsMissing = fetch.Error.StartsWith("404", StringComparison.Ordinal);
                    if (IsMissing) yield break;
                    var goesOn = false;
                    LoadingBoardMgr.Instance.OpenDialog(() => goesOn = true);
                    while (!goesOn) yield return null;
                    continue;
                }
                yield return Wait();
            }
        }
    }
}
