using System.Globalization;

namespace Bannerhall.Game;

// What the town says: the latest words of the chat, and bubbles beside its buttons.
partial class MainFaceMdt
{
    const int Longest = 20, Kept = 19, SystemNotice = 2, SoulBoxTip = 70022;
    const float ChatStays = 3;

    /// <summary>What each channel's line is made of.</summary>
    static readonly IReadOnlyDictionary<int, int> channelTexts = new Dictionary<int, int> { [0] = 60255, [1] = 60253, [3] = 60254, [5] = 60265 };

    readonly Dictionary<int, MainBubbleTip> bubbleTipDic = [];
    readonly FucMainBubbleTip soulBoxTip = new(SoulBoxTip, SoulBoxTip, FucMainBubbleTip.SoulBox);

    void setQiPao()
    {
        var channel = (int)Features.Number("liaoTianData.liaoTianPingDao");
        var words = Features.Find("liaoTianData.liaoTianNeiRong") as string ?? "";
        view.qiPao_go.Active = channel != SystemNotice;
        if (channel == SystemNotice) return;

        var isLong = words.Length > Longest;
        var isEmoji = words.Contains("！*y^(%￥***%￥#@", StringComparison.OrdinalIgnoreCase);
        view.qiPaoBiaoQing_sp.Object.Active = isEmoji;
        view.qiPaoWenZi_txt.Object.Active = true;
        if (isEmoji)
        {
            if (channelTexts.TryGetValue(channel, out var text)) view.qiPaoWenZi_txt.Text = JSUtil.FormatUIString(text, "", "");
            ShowEmoji(words.Split('@', StringSplitOptions.RemoveEmptyEntries));
        }
        else view.qiPaoWenZi_txt.Text = channelTexts.TryGetValue(channel, out var text) ? JSUtil.FormatUIString(text, isLong ? words[..Kept] : words, isLong ? "..." : "") : "";
        BehaviourUtil.DelayCall(ChatStays, static bubble => bubble.Alive()?.Active = false, view.qiPao_go);
    }

    void ShowEmoji(string[] parts)
    {
        if (parts.Length > 1 && int.TryParse(parts[1], NumberStyles.Integer, CultureInfo.InvariantCulture, out var id) && CfgMgr.Instance.GetBrowCfg(id) is { } row)
            view.qiPaoBiaoQing_sp.SpriteName = row.brow_name;
        else EDebug.LogError($"主界面收到聊天异常，split[0]:{parts.ElementAtOrDefault(0)},split[1]:{parts.ElementAtOrDefault(1)}。");
    }

    static void OnClickQiPao() => Features.Open("OpenLiaoTian", (int)Features.Number("liaoTianData.liaoTianPingDao"));

    void OpenBubbleTip(ZEvent ev)
    {
        if (ev.arg is FucMainBubbleTip tip) Say(tip);
    }

    void SetOpenSoulBoxBubbleTip(bool isOpen)
    {
        if (isOpen) Say(soulBoxTip);
        else if (bubbleTipDic.TryGetValue(soulBoxTip.mainIconType, out var bubble)) bubble.CloseBubbleTip();
    }

    void Say(FucMainBubbleTip tip)
    {
        if (bubbleTipDic.TryGetValue(tip.mainIconType, out var open))
        {
            open.OpenBubbleTip(tip);
            return;
        }
        AssetMgr.LoadAssetAsync(MainBubbleTip.PATH + PathUtil.TemplateExtension, loaded =>
        {
            if (loaded.GetAsset() is not SceneObject template || go == null) return;
            if (!bubbleTipDic.TryGetValue(tip.mainIconType, out var bubble))
            {
                bubbleTipDic[tip.mainIconType] = bubble = new MainBubbleTip();
                bubble.OnAwake(template.Instantiate(go));
            }
            if (isOpen) bubble.OpenBubbleTip(tip);
        });
    }

    void CloseBubbleTip()
    {
        foreach (var bubble in bubbleTipDic.Values) bubble.CloseBubbleTip();
    }

    void DestroyBubbleTip() => ItemBase.ClearItemBase(bubbleTipDic);
}
