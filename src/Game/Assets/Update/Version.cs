using System.Text.Json;

namespace Bannerhall.Game;

public enum VSType { none, neiwang = 1, vashel_ios = 601, vashel_and = 602 }
public enum UserType { none, editor = 2, vashel_ios = 101, vashel_and = 102 }

/// <summary>What kind of build this is: the built-in resource "vs_tag", written when the package is made.</summary>
public sealed class VersionTag
{
    public VSType type = VSType.neiwang;
    public UserType userType = UserType.editor;
    public string gameId = "neiwang";
    public string channel = "plenx";
    public string extra = "";

    /// <summary>The package ships only some of the assets.</summary>
    public bool isTinyPackage;
    public bool qvTracker = true;

    /// <summary>The built-in tag; null when the package has none.</summary>
    public static VersionTag? Load() =>
        BuiltInResources.Load("vs_tag") is TextAsset tag ? JsonSerializer.Deserialize<VersionTag>(tag.Text, VersionInfo.Json) : null;
}

/// <summary>One entry of the content server's version list. A key that is missing there keeps its value here.</summary>
public sealed class VersionInfo
{
    public static readonly JsonSerializerOptions Json = new()
    {
        IncludeFields = true, Converters = { new System.Text.Json.Serialization.JsonStringEnumConverter() }
    };

    /// <summary>"normal", "first", "review", or the version of the one package it is for.</summary>
    public string name = "";

    // The newest program, when it is offered.
    public string? pkgvs, pkgmd5, pkgurl;
    public long pkgsize;

    public string? jsonmd5;

    // Where the assets are, and at which version.
    public string? assetsvs, assetsurl;
    public string vscfg = "";
    public string? allcfgsUrl;

    // The game servers that go with them.
    public string? servervs;
    public string[]? serverurl;

    public string bulletinurl = "bulletin." + BuildABConfig.ABE;
    public string? appkey;
    public string trackappkey = "-1", trackingIOappkey = "-1";
    public uint usertype;
    public int hide2000, hideGuide, sdk;
    public string sdkinfo = "", paycburl = "", orderurl = "", pidurl = "";
    public string? sendpointUrl, serverSign;

    /// <summary>Whether a small package fetches the rest while the player plays: "1" always, "3" on a local network.</summary>
    public string? loadingType;

    /// <summary>Pages with the terms of service and the user agreement.</summary>
    public string? tiaokuan, xieyi;

    public bool isFirst => name == "first";
}
