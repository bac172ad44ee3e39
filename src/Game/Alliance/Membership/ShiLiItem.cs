using System.Globalization;

namespace Bannerhall.Game;

/// <summary>An alliance that one could join: of the list, or found by name.</summary>
[Template(NAME)]
public partial class ShiLiItem : ItemBase
{
    public static readonly GameEvent<uint, string> Chosen = new(PanelEventID.EV_LIANMENG_SELECT);

    public const string NAME = "UI/ShiLiUI/ShiLiItem", SEARCH_NAME = "UI/ShiLiUI/ShiLiSearchItem";
    const int FromLevel = 60072, HasApplied = 70086, OpenToAll = 60070, OnApplication = 60071;

    /// <summary>Who may join: everybody, whoever is accepted, nobody.</summary>
    public static IReadOnlyList<int> JoinRules { get; } = [60035, 60036, 60037];

    [At] Sprite Player_sp, jiaRu_sp, shengQing_sp;
    [At] Label name_txt, shiLiLvZhi_txt, tiaoJie_txt, zhuangTai_txt;
    [At("bt/jiaRu_sp/Label")] Label join_txt;
    [At("bg/New Sprite")] Toggle selectState_sp;

    public uint unionID;
    public string groupId = "";

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        jiaRu_sp.OnTapOnce(shengQing);      // the next in the list moves under the finger
        shengQing_sp.OnTapOnce(quXiao);
    }

    public void setPanel(Response12183.UnionInfo union, bool isSelected)
    {
        Show(union.unionID, union.groupId, union.banner, union.unionName, union.unionNum, union.unionLv, union.enterLv);
        zhuangTai_txt.Text = Text(JoinRules[(int)Math.Min(union.enterType, 2)]);
        ShowApplication(union.applyState, union.enterType);
        selectState_sp.OnTap(selectState);
        selectState_sp.SetQuietly(isSelected);
    }

    public void setChaZhaoPanel(Response12187.UnionInfo union)
    {
        Show(union.unionID, union.groupId, union.banner, union.unionName, union.unionNum, union.unionLv, union.enterLv);
        zhuangTai_txt.Text = Text(union.enterType == 0 ? OpenToAll : OnApplication);
        ShowApplication(union.applyState, union.enterType);
        selectState_sp.Get<BoxCollider>()?.Enabled = false;      // nothing is told beside it that a choice would change
    }

    void Show(uint id, string? group, string? banner, string name, uint members, uint level, uint fromLevel)
    {
        (unionID, groupId) = (id, group ?? "");
        Player_sp.SpriteName = banner ?? "";
        name_txt.Text = $"[FAC700FF]{name}[-]  [F4EEDDFF]({members}/{CfgMgr.Instance.GetUnionUpgradeCfg((int)level)?.maxMember})[-]";
        shiLiLvZhi_txt.Text = level.ToString(CultureInfo.InvariantCulture);
        tiaoJie_txt.Text = fromLevel != 0 ? Text(FromLevel, fromLevel) : Text(Texts.NoLimit);
    }

    void ShowApplication(uint state, uint joinRule)
    {
        join_txt.Text = joinRule == 0 ? "加入" : "申请";
        if (state > 1) return;
        jiaRu_sp.Object.Active = state == 0;
        shengQing_sp.Object.Active = state == 1;
        if (state == 1) zhuangTai_txt.Text = Text(HasApplied);
    }

    void shengQing() => MsgShiLi.Instance.ReqShenQingJiaRu(unionID, groupId);
    void quXiao() => MsgShiLi.Instance.ReqQuXiaoShengQing(unionID);

    void selectState()
    {
        EDebug.Log($"{unionID}");
        Chosen.Raise(unionID, groupId);
    }
}

/// <summary>One that was found by name. Its row is wider.</summary>
[Template(SEARCH_NAME)]
public sealed class ShiLiSearchItem : ShiLiItem;
