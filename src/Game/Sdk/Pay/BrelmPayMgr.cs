using System.Text;

namespace Bannerhall.Game;

/// <summary>
/// Keeps each store receipt until the payment server has confirmed it, across restarts, too. It is posted again and
/// again, after ever longer waits.
/// </summary>
public sealed partial class BrelmPayMgr : IZUpdate
{
    public const uint MAX_REQUEST = 4;
    const int LongestReceipt = short.MaxValue, SecondsMoreEachTime = 15;

    readonly string path = PathUtil.persistentDataPath + "vsfbx_v1." + BuildABConfig.ABE;
    readonly string old = PathUtil.persistentDataPath + "vsfbx." + BuildABConfig.ABE;
    readonly List<PayInfo> payInfoList = [];
    readonly List<(string OrderId, WebPost Post)> requestList = [];

    public BrelmPayMgr()
    {
        Read();
        ZEventCenter.AddEventListener(SceneMgr.SCENE_LOAD_OK, EnterGame);
    }

    /// <summary>Those that wait for the server's word, the oldest first.</summary>
    public IReadOnlyList<PayInfo> Waiting => payInfoList;

    static float Now => (float)RunningGame.Current.Clock.RealTime;

    /// <param name="info">The receipt as the device delivers it.</param>
    public void AddPayInfo(string info)
    {
        if (PayInfo.Parse(info) is not { } receipt)
        {
            EDebug.LogError("A receipt can't be read.");      // what it says stays out of the log
            return;
        }
        EDebug.Log("A receipt has come for the order " + receipt.orderId);
        payInfoList.Add(receipt);
        if (payInfoList.Count == 1) AllUpdate.AddUpdate(this);      // those of an earlier run wait for the city, and this one with them
        Save();      // last: on a full disk it fails, and the receipt is posted all the same
    }

    public void ZUpdate()
    {
        for (var i = requestList.Count - 1; i >= 0; i--)
        {
            var (order, post) = requestList[i];
            if (!post.IsDone) continue;
            requestList.RemoveAt(i);
            if (post.Error != null) EDebug.Log($"The receipt of the order {order} didn't arrive: {post.Error}");
            else OnResponse(order, post.Text);
        }
        DownNext();
        if (payInfoList.Count == 0 && requestList.Count == 0) AllUpdate.RemoveUpdate(this);
    }

    /// <summary>Anything but a final word leaves the receipt to be posted again.</summary>
    void OnResponse(string orderId, string answer)
    {
        EDebug.Log($"收到服务器返回信息 orderId：{orderId} msgBody：{answer}");
        if (answer is "success" or "receipt error") RemovePayInfo(orderId);
    }

    void RemovePayInfo(string orderId)
    {
        if (payInfoList.Find(receipt => receipt.orderId == orderId) is { } found) payInfoList.Remove(found);
        Save();
    }

    void DownNext()
    {
        foreach (var receipt in payInfoList)
        {
            if (requestList.Count >= MAX_REQUEST) return;
            if (!receipt.CanRequest(Now)) continue;
            requestList.Add((receipt.orderId, WebPost.Form(receipt.pcbUrl, receipt.ToWWWForm())));
            receipt.OnRequest(Now);
        }
    }

    /// <summary>Receipts of an earlier run are posted once the player has reached the city.</summary>
    void EnterGame()
    {
        if (ZAD.SceneMgr.checkPoint?.id != SceneMgr.MainCity) return;
        ZEventCenter.RemoveEventListener(SceneMgr.SCENE_LOAD_OK, EnterGame);
        if (payInfoList.Count > 0) AllUpdate.AddUpdate(this);
    }

    void Read()
    {
        if (File.Exists(old)) File.Delete(old);
        if (!File.Exists(path)) return;
        try
        {
            using var file = new BinaryReader(File.OpenRead(path));
            for (var count = file.ReadInt32(); count > 0; count--)
                if (PayInfo.Parse(Encoding.UTF8.GetString(file.ReadBytes(file.ReadInt16()))) is { } receipt) payInfoList.Add(receipt);
        }
        catch (Exception error) when (error is IOException or ArgumentException)
        {
            EDebug.LogError($"The receipts end early: {error.Message}");
        }
    }

    /// <summary>A receipt is money, and must survive a crash while it is written.</summary>
    void Save()
    {
        var texts = payInfoList.Select(static receipt => Encoding.UTF8.GetBytes(receipt.mainInfo))
            .Where(static text => text.Length <= LongestReceipt).ToArray();
        using var content = new MemoryStream();
        using var file = new BinaryWriter(content);
        file.Write(texts.Length);
        foreach (var text in texts)
        {
            file.Write((short)text.Length);
            file.Write(text);
        }
        KeptFile.Save(path, content.ToArray());
    }
}

partial class ZAD
{
    BrelmPayMgr brelmPayMgr;
    public static BrelmPayMgr BrelmPayMgr => zad.brelmPayMgr;
}
