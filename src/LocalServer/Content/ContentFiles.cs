using System.Security.Cryptography;

namespace Bannerhall.LocalServer;

/// <summary>
/// The folder that the content builder made, as the content server shows it:
/// <code>
/// allAssets/   bundles, vsnum.uab (the version), vsconfig.uab (the file list)     at /test/allAssets/Android/
/// allcfgs/     allcfgs_version.txt and allcfgs.zip, where there is a table pack   at /test/allcfgs/
/// pages/       terms of service, user agreement                                   at /pages/
///              bulletin.txt, the announcements                                    beside the bundles, as bulletin.uab
/// notes.txt    what is new                                                        at /online/version_cfg/..._update.txt
/// hidden_tables.bytes      for the game server alone                              nowhere
/// </code>
/// The version list names these addresses, so it is written when it is asked for.
/// </summary>
sealed class ContentFiles(string folder)
{
    const string AssetsPath = "/test/allAssets/Android/";
    const string PagesPath = "/pages/";
    const string TablesPath = "/test/allcfgs/";
    const string BulletinName = "bulletin.uab", ListName = "vsconfig.uab";

    readonly string assets = Path.Combine(folder, "allAssets");
    readonly string tables = Path.Combine(folder, "allcfgs");
    readonly string pages = Path.Combine(folder, "pages");
    readonly string notes = Path.Combine(folder, "notes.txt");

    /// <summary>The list of files as it was when the server read its tables. Who has begun his game with another one updates before he comes back in.</summary>
    readonly string listAddress = AddressOf(ListName, Path.Combine(folder, "allAssets", ListName));

    public string Version
    {
        get
        {
            var file = Path.Combine(assets, "vsnum.uab");
            return File.Exists(file) ? File.ReadAllText(file).Trim() : "1.0.0";
        }
    }

    /// <summary>Another text has another address: by that a client knows that there is something new.</summary>
    static string AddressOf(string name, string? file) =>
        File.Exists(file) ? $"{name}?{Convert.ToHexStringLower(SHA256.HashData(File.ReadAllBytes(file)))[..8]}" : name;

    /// <summary>The file at an address; null when there is none.</summary>
    public string? Find(string path)
    {
        if (path == AssetsPath + BulletinName) return Below(pages, "bulletin.txt");
        if (path.StartsWith(AssetsPath)) return Below(assets, path[AssetsPath.Length..]);
        if (path.StartsWith(TablesPath)) return Below(tables, path[TablesPath.Length..]);
        if (path.StartsWith(PagesPath)) return Below(pages, path[PagesPath.Length..]);
        return path.StartsWith("/online/version_cfg/") && path.EndsWith("_update.txt") && File.Exists(notes) ? notes : null;
    }

    public static bool IsVersionList(string path) => path.Contains("/all_vs_cfg/") && path.EndsWith("_allvs_cfg.json");

    /// <param name="server">This server's address, "http://127.0.0.1:1234".</param>
    public object[] VersionList(string server, string loginUrl)
    {
        var version = Version;
        // A client looks for "normal" unless it is newer than that, then for "first".
        return [Entry("normal"), Entry("first")];

        object Entry(string name) => new
        {
            name,
            pkgvs = "1.0.0",
            pkgurl = "",
            assetsvs = version,
            assetsurl = server + AssetsPath,
            vscfg = listAddress,
            servervs = version,
            serverurl = new[] { loginUrl },
            bulletinurl = AddressOf(BulletinName, Find(AssetsPath + BulletinName)),
            orderurl = server + "/pay/order",
            paycburl = server + "/pay/receipt",
            tiaokuan = server + PagesPath + "terms.html",
            xieyi = server + PagesPath + "agreement.html",
            allcfgsUrl = Directory.Exists(tables) ? server + TablesPath : "",
        };
    }

    static string? Below(string root, string path)
    {
        var file = Path.GetFullPath(Path.Combine(root, path));
        return file.StartsWith(Path.GetFullPath(root) + Path.DirectorySeparatorChar, StringComparison.Ordinal) && File.Exists(file) ? file : null;
    }
}
