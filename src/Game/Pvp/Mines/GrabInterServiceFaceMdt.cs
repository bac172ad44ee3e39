using Area = Bannerhall.Game.GrabInterServiceData.Area;

namespace Bannerhall.Game;

/// <summary>The way into the mine contest: who holds the areas, what the player's place is worth, and when it begins.</summary>
[Screen(PanelID.GrabInterServiceFace, "GrabInterServiceFaceMdt")]
public sealed partial class GrabInterServiceFaceMdt : MediatorBase<GrabInterServiceUIPanel>, IZUpdate
{
    const string NoHolding = "kongtubiaobg", Unranked = "--";
    const int OpensIn = 50616, EnterText = 50617, AllianceBoard = 1001;

    List<GISItem> gisItemList = [];
    MineReward[] rewards = [];
    int shownTime;

    static GrabInterServiceData Mines => ZORUR.GameDataMgr.grabInterServiceData;

    public override void OnInit()
    {
        gisItemList = ItemBase.Rows<GISItem>(view.areas);
        rewards =
            [.. new[] { view.Icon1_inicon, view.Icon2_inicon, view.Icon3_inicon, view.Icon4_inicon }.Select(static place => new MineReward(place.Object))];
        view.findrewardbtn_sp.OnTap(Screens.OpenGrabInterServiceRewardFaceMdt);
        view.TopBtn_sp.OnTap(static () => Screens.OpenTopInfoFace(AllianceBoard));
        view.helpbtn_sp.OnTap(Screens.OpenGrabInterServiceHelpFaceMdt);
        view.Close_sp.OnTap(Screens.CloseGrabInterServiceFaceMdt);
        view.ChangeBtn_sp.OnTap(static () =>
        {
            if (Mines is { startTime: < 1, IsInFighting: false }) MsgGrabInterService.Instance.Req15103();
        });
    }

    public override void OnOpen()
    {
        While(open: MsgGrabInterService.AreasTold, OnData);
        While(open: MsgGrabInterService.OwnMineTold, static () =>
        {
            if (Mines.IsInFighting) Screens.OpenGrabInterServiceChildFaceMdt();
        });
        While(open: MsgGrabInterService.Ended, Screens.CloseGrabInterServiceFaceMdt);
        UpdateWhileOpen(this);
        shownTime = int.MinValue;
        if (Mines.IsInFighting) MsgGrabInterService.Instance.Req15107();
        MsgGrabInterService.Instance.Req15101();
    }

    public override void OnDestroy()
    {
        foreach (var reward in rewards) reward.Clear();
    }

    void OnData(List<Area> areas)
    {
        for (var i = 0; i < gisItemList.Count; i++) gisItemList[i].Show(areas.ElementAtOrDefault(i), isClick: false);
        view.rank_txt.Text = Mines.rank == 0 ? Unranked : Text(Texts.MinePlace, Mines.rank);
        Sprite[] holdings = [view.areaIcon1_sp, view.areaIcon2_sp, view.areaIcon3_sp];
        for (var i = 0; i < holdings.Length; i++)
            holdings[i].SpriteName = Mines.manors?.ElementAtOrDefault(i) is > 0 and var kind
                ? CfgMgr.Instance.GetCrossdigKuangqudesCfg((int)kind)?.icon ?? NoHolding
                : NoHolding;
        view.unranked_txt.Object.Active = Mines.rank == 0;
        if (RowFor(Mines.rank) is not { } bonus) return;
        foreach (var (place, (item, count)) in rewards.Zip(MineReward.Of(bonus))) place.Show(item, count);
    }

    static JSCCrossdigBonusCfg? RowFor(uint rank) =>
        CfgMgr.Instance.GetCrossdigBonusCfgDic().Values.LastOrDefault(row => row.rank_start <= rank && (row.rank_end < 0 || rank <= row.rank_end));

    public void ZUpdate()
    {
        var left = Math.Max(0, Mines.startTime);
        if (left == shownTime) return;
        shownTime = left;
        JSUtil.SetButtonState(view.ChangeBtn_sp.Object, left < 1);
        view.change_txt.Text = left < 1 ? Text(EnterText) : Text(OpensIn, JSUtil.FormatStrTime(left));
    }
}

[Template("UI/GrabInterServiceUI/GrabInterServiceFace")]
public sealed partial class GrabInterServiceUIPanel : PanelBase;

/// <summary>An area with the alliance that holds it. Inside the contest a tap enters it.</summary>
[Template("UI/GrabInterServiceUI/GrabInterServiceFace", "item1")]
public sealed partial class GISItem : ItemBase
{
    const int Closed = 50621;

    [At("itemGo/picture_sp")] Sprite picture;

    Area? areaInfo;
    bool isClick;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        itemGo.OnTap(OnClickItem);
    }

    public void Show(Area? area, bool isClick)
    {
        mTransform!.Object.Active = area != null;
        if (area == null) return;
        (areaInfo, this.isClick) = (area, isClick);
        var isHeld = area.serverID != 0;
        (name.Text, msg.Text, msgbg.Object.Active) = (area.ckCfg?.name ?? "", isHeld ? JSUtil.GetGreenTxt(area.unionName) : "", isHeld);
        picture.SpriteName = area.ckCfg?.icon ?? "";
        picture.Color = area.state == 1 ? Color.White : new Color(0, 1, 1);      // grey
    }

    void OnClickItem()
    {
        if (!isClick || areaInfo == null) return;
        areaInfo = ZORUR.GameDataMgr.grabInterServiceData.grabAreaList.FindLast(area => area.location == areaInfo.location) ?? areaInfo;
        if (areaInfo.state == 1) Screens.OpenGrabInterServiceAreaFaceMdt(areaInfo);
        else Say(Closed);
    }
}

/// <summary>A place for something that the contest brings.</summary>
sealed class MineReward(SceneObject place)
{
    readonly InstanceIconItem icon = new(place, IconType.Icon_goods);

    public void Show(int item, int count)
    {
        place.Active = item > 0;
        if (item > 0) icon.ShowGoods((uint)item, (uint)count);
    }

    public void Clear() => icon.Clear();

    public static (int Item, int Count)[] Of(JSCCrossdigBonusCfg row) =>
        [(row.reward1_id, row.reward1_nb), (row.reward2_id, row.reward2_nb), (row.reward3_id, row.reward3_nb), (row.reward4_id, row.reward4_nb)];
}
