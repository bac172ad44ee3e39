namespace Bannerhall.Game;

public enum NetworkReach { None, Carrier, Local }

/// <summary>Knows the files of the installed version and which of them are on this machine, and watches the network.</summary>
public static class AssetUtil
{
    public static readonly GameEvent NETWORK_CHANGE = new("NETWORK_CHANGE");

    sealed class NetworkWatch : IZUpdate
    {
        const double LookEvery = 3;      // seconds

        double lookAt;
        NetworkReach? told;
        public NetworkReach Seen;

        public NetworkWatch()
        {
            Seen = Look();
            AllUpdate.AddUpdate(this);
        }

        /// <summary>What the game is told instead of what the system says.</summary>
        public NetworkReach? Told { get => told; set => (told, lookAt) = (value, 0); }

        public void ZUpdate()
        {
            var now = RunningGame.Current.Clock.RealTime;
            if (now < lookAt) return;
            lookAt = now + LookEvery;
            var reach = told ?? Look();
            if (reach == Seen) return;
            Seen = reach;
            NETWORK_CHANGE.Raise();
        }

        /// <summary>A desktop computer has a local network or none; a server on the machine itself is always there.</summary>
        static NetworkReach Look() =>
            BuildSettings.Get("contentHost").Contains("127.0.0.1") || System.Net.NetworkInformation.NetworkInterface.GetIsNetworkAvailable()
                ? NetworkReach.Local
                : NetworkReach.None;
    }

    static readonly PerGame<NetworkWatch> watch = new(static () => new NetworkWatch());

    public static bool IsWifiNetwork => watch.Value.Seen == NetworkReach.Local;

    /// <summary>For devices and tests that know better than the system; null to ask it again.</summary>
    public static void SetNetwork(NetworkReach? reach) => watch.Value.Told = reach;

    static readonly PerGame<Dictionary<string, FileInfoRes>> assetsDic = new(static () => new(StringComparer.Ordinal));

    /// <summary>Takes over a list; a file known already gets the newer line.</summary>
    public static void SetAssetCfg(Filelist<FileInfoRes> fileList)
    {
        foreach (var data in fileList.resdata) assetsDic.Value[data.mDataPath] = data;
    }

    public static bool Exists(string abName)
    {
        if (!assetsDic.Value.TryGetValue(abName, out var data))
        {
            EDebug.LogWarning("没有找到资源：" + abName);
            return false;
        }
        return data.loadType < 2 || File.Exists(PathUtil.persistentDataPath + abName);
    }

    public static List<FileInfoRes> GetNeedLoadList() =>
        [.. assetsDic.Value.Values.Where(static d => !Exists(d.mDataPath))];
}
