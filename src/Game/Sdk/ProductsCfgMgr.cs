using System.Collections;
using System.Text;

namespace Bannerhall.Game;

/// <summary>What the stores call the game's products: a list that the version record names.</summary>
public sealed class ProductsCfgMgr
{
    public sealed record ProductInfo(string name, string productid);

    readonly Dictionary<string, ProductInfo> infoDic = [];
    string url = "";

    public ProductsCfgMgr() => ZEventCenter.AddEventListener(Client.LOGIN_SERVER, OnLoginServer);

    /// <summary>The store's id; empty for a name that the list doesn't have.</summary>
    public string GetProductID(string name) => infoDic.TryGetValue(name, out var product) ? product.productid : "";

    /// <exception cref="System.Text.Json.JsonException">The text is no list of products; the old one stays.</exception>
    public void Init(string json)
    {
        var products = JSON.parse<ProductInfo[]>(json) ?? throw new System.Text.Json.JsonException("The product list is empty.");
        if (Array.Exists(products, static product => product?.name == null)) throw new System.Text.Json.JsonException("A product has no name.");
        infoDic.Clear();
        for (var i = 0; i < products.Length; i++)
            if (!infoDic.TryAdd(products[i].name, products[i])) EDebug.LogError($"商品名称重复 name：{products[i].name} index:{i}");
    }

    void OnLoginServer()
    {
        var address = VersionMgr.Instance.pidurl;
        if (address == "" || address == url) return;
        url = address;
        PluginsSdkMgr.Instance.StartRoutine(Load(address));      // the city is loaded meanwhile, which ends the routines of scenes
    }

    /// <summary>Only payments need the list: when it doesn't come, the game goes on and the next connection tries again.</summary>
    IEnumerator Load(string address)
    {
        using var loader = new UrlLoader(address);
        while (!loader.isDone && !loader.isTimeout) yield return null;
        if (loader.error is { } problem) Miss(problem);
        else Take(loader.bytes);
    }

    void Take(byte[] bytes)
    {
        try
        {
            Init(Encoding.UTF8.GetString(bytes));
        }
        catch (System.Text.Json.JsonException error)
        {
            Miss(error.Message);
        }
    }

    void Miss(string problem)
    {
        url = "";
        EDebug.LogError("There is no product list: " + problem);
    }
}

partial class ZAD
{
    ProductsCfgMgr productsCfgMgr;
    public static ProductsCfgMgr ProductsCfgMgr => zad.productsCfgMgr;
}
