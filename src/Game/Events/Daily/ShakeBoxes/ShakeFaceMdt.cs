namespace Bannerhall.Game;

[Template("UI/ShakeBoxes/ShakeFace")]
public partial class ShakeUIPanel : PanelBase
{
    [At] public SceneObject Grid_grd;
}

/// <summary>Six boxes, of which the player opens one.</summary>
[Screen(PanelID.ShakeFace)]
public sealed partial class ShakeFaceMdt : MediatorBase<ShakeUIPanel>, IZUpdate
{
    List<ShakeBoxItem> boxItemList = [];

    static ShakeData Data => ZORUR.GameDataMgr.shakeData;

    public override void OnInit()
    {
        view.Button_close_go.OnTap(Screens.CloseShakeFace);
        boxItemList = ItemBase.Rows<ShakeBoxItem>(view.Grid_grd);
    }

    public override void OnOpen()
    {
        UpdateWhileOpen(this);
        While(open: MsgShake.Told, Redraw);
        While(open: MsgShake.Opened, Opened);
        Redraw();
    }

    /// <summary>The boxes go with the period they belong to.</summary>
    public void ZUpdate()
    {
        if (Data.NextShakeTime() > ZAD.TimeMgr.serverTime) return;
        MsgShake.Instance.ReqShakeData();
        Screens.CloseShakeFace();
    }

    void Redraw() => Fill(boxItemList, Data.GetShakeUnitList(), static (row, box) => row.Show(box.boxCorlor));

    static void Opened(Message? told, uint code)
    {
        if (told is not Response13803 { itemList: [var won, ..] } answer || code != 0) return;
        Screens.CloseShakeFace();
        Screens.OpenShakeRewardShowFace(answer.doublePrize, won.itemID, won.itemNum);
    }
}

/// <summary>A box; a tap opens it.</summary>
public sealed class ShakeBoxItem : ItemBase
{
    public EShakeBoxCorlor boxColor;
    Sprite spriteBox;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        spriteBox = viewGO.Get<Sprite>()!;
        viewGO.OnTap(() => MsgShake.Instance.ReqReceiveRewards(boxColor));
    }

    public void Show(EShakeBoxCorlor color)
    {
        boxColor = color;
        spriteBox.SpriteName = PictureOf(color);
    }

    static string PictureOf(EShakeBoxCorlor color)
    {
        switch (color)
        {
            case EShakeBoxCorlor.red: return "baoxiang01";
            case EShakeBoxCorlor.blue: return "baoxiang05";
            case EShakeBoxCorlor.green: return "baoxiang03";
            case EShakeBoxCorlor.purple: return "baoxiang02";
            case EShakeBoxCorlor.pink: return "baoxiang06";
            case EShakeBoxCorlor.yellow: return "baoxiang04";
            default:
                EDebug.Log($"没有对应值[{color}]的宝箱颜色图片");
                return "";
        }
    }
}

partial class FaceCenter
{
    /// <summary>Opens the boxes when the player stands in the city and may have one now.</summary>
    /// <returns>Whether they opened.</returns>
    public bool OpenShakeFace()
    {
        if (ZORUR.GuideMgr.IsGuide || ZAD.SceneMgr.checkPoint is not { id: SceneMgr.MainCity } || !ZORUR.GameDataMgr.shakeData.CanShake()
            || CfgMgr.Instance.GetFunctionCfg(Function.ShakeBoxes) is not { isClose: not 1 } || ZORUR.UIMgr.isOpenFace(PanelID.ShakeFace)) return false;
        Open(ref shakeFaceMdt);
        return true;
    }
}
