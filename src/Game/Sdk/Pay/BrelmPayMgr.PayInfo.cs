namespace Bannerhall.Game;

partial class BrelmPayMgr
{
    public enum SdkType { none, iap, ysdk }

    /// <summary>One receipt: "key*value*key*value" as the device delivers it.</summary>
    public sealed class PayInfo
    {
        static readonly string[] always = ["roleid", "serverId", "type", "amount", "orderId", "pcbUrl", "appKey", "eargs"];
        static readonly string[] ofStores = ["receiptData", "environment"];

        readonly Dictionary<string, string> values = [];
        float requestTime;
        uint requestCount;

        /// <summary>The receipt as it came, which is what the file keeps.</summary>
        public string mainInfo { get; private init; } = "";
        public SdkType sdkType { get; private init; }
        public string orderId => values["orderId"];
        public string pcbUrl => values["pcbUrl"];
        public string eargs { get => values["eargs"]; private set => values["eargs"] = value; }

        bool HasReceipt => sdkType != SdkType.ysdk;

        /// <summary>Null when a value is missing that the server needs.</summary>
        public static PayInfo? Parse(string info)
        {
            var parts = info.Split('*');
            var values = new Dictionary<string, string>();
            for (var i = 0; i + 1 < parts.Length; i += 2) values[parts[i]] = parts[i + 1];
            var receipt = new PayInfo { mainInfo = info, sdkType = (SdkType)EventItems.ToWhole(values.GetValueOrDefault("sdkType", "")) };
            foreach (var key in receipt.HasReceipt ? [.. always, .. ofStores] : always)
            {
                if (!values.TryGetValue(key, out var value)) return null;
                receipt.values[key] = value;
            }
            return receipt;
        }

        /// <summary>The first time at once, and each further time 15 seconds later than the one before.</summary>
        public bool CanRequest(float now) => requestCount == 0 || now - requestTime > requestCount * SecondsMoreEachTime;

        public void OnRequest(float now) => (requestTime, requestCount) = (now, requestCount + 1);

        public OrderedDictionary<string, string> ToWWWForm()
        {
            var form = new OrderedDictionary<string, string>();
            if (HasReceipt) (form["receipt-data"], form["environment"]) = (values["receiptData"], values["environment"]);
            else eargs = WithCurrentPass(eargs);
            (form["roleid"], form["serverid"], form["creditType"]) = (values["roleid"], values["serverId"], values["type"]);
            (form["amount"], form["orderid"], form["appKey"], form["eargs"]) = (values["amount"], orderId, values["appKey"], eargs);
            return form;
        }

        /// <summary>The channel's pass for payments runs out: the one of now takes the place of the one in the receipt.</summary>
        static string WithCurrentPass(string eargs)
        {
            var parts = eargs.Split(':');
            var pass = PluginsSdkMgr.Instance.Plugin<PluginYyb>()?.GetPayargs() ?? [];
            for (var i = 0; i < Math.Min(parts.Length, pass.Count); i++) parts[i] = pass[i];
            return string.Join(':', parts);
        }
    }
}
