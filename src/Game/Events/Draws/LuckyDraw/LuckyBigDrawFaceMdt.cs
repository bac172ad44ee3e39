namespace Bannerhall.Game;

[Template("UI/Draws/LuckyBigDrawFace")]
public partial class LuckyBigDrawUIPanel : PanelBase;

public sealed class LuckyBigDrawFaceView : LuckyBigDrawUIPanel;

/// <summary>Full luck: ten cards, and one of them is the player's.</summary>
[Screen(PanelID.LuckyBigDrawFace)]
public sealed partial class LuckyBigDrawFaceMdt : MediatorBase<LuckyBigDrawFaceView>
{
    LuckyCardItem[] luckyCardItems = [];

    static LuckyDrawData Data => ZORUR.GameDataMgr.luckyDrawData;

    public override void OnInit()
    {
        view.Box_go.OnTap(OnCloseClick);
        luckyCardItems = LuckyCardItem.Make(Data.bigLuckyDrawList.Length, LuckyDrawData.LuckyDrawItmeType.BigLucky, view.LuckyBigCard_go);
    }

    public override void OnOpen()
    {
        ShowBacks();
        Ask(isChosen: false);
        CloseWith(ActitityType.LuckyDraw);
        While(open: MsgLuckyDraw.GrandPrizeClaimed, () =>
        {
            Ask(isChosen: true);
            foreach (var card in luckyCardItems)
            {
                card.Init(Data.beforebigLuckyDrawList[card.index]);
                card.bigShowDown();
            }
        });
    }

    public override void OnDestroy()
    {
        foreach (var card in luckyCardItems) card.OnDestroy();
    }

    void Ask(bool isChosen) => (view.choose_txt.Object.Active, view.leave_txt.Object.Active) = (!isChosen, isChosen);

    void ShowBacks()
    {
        foreach (var card in luckyCardItems)
        {
            card.Init(Data.bigLuckyDrawList[card.index]);
            card.showDownState();
        }
    }

    static void OnCloseClick()
    {
        if (!Data.isEndBigLucky) return;
        Screens.CloseLuckyBigDrawFace();
        Data.isEndBigLucky = false;
    }
}
