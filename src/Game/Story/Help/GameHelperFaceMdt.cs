namespace Bannerhall.Game;

[Template("UI/Story/GameHelperFace")]
public partial class GameHelperUIPanel : PanelBase;

/// <summary>Short articles about the game, each with the number of players who liked it.</summary>
[Screen(PanelID.GameHelperFace, Field = "gameHelperMdt")]
public sealed partial class GameHelperFaceMdt : MediatorBase<GameHelperUIPanel>
{
    const int Articles = 4710, Like = 4701, Liked = 4702, BodyAfterTitle = 20;

    static readonly Color topColor = Color.Parse("E7D49E"), bottomColor = Color.Parse("815E44");

    readonly Dictionary<SceneObject, MToggleItem> toggleDic = [];

    /// <summary>The text id of the chosen article's title; the server knows it by that of its body.</summary>
    int curTogValue;
    uint likedNum;

    public override int needPanelNum => 4;

    static (int First, int Last) Range => Text(Articles).Split('-') is [var first, var last] ? (int.Parse(first), int.Parse(last)) : (0, -1);

    public override void OnInit()
    {
        var (first, last) = Range;
        for (var article = first; article <= last; article++) AddTab(article);
        view.Grid_toggle_grd.Reposition();
        view.Button_parise_go.OnTap(() => MsgGameHelper.Instance.ReqPraise(GetContextId(curTogValue)));
        view.Button_close_go.OnTap(Screens.CloseGameHelperFace);
    }

    void AddTab(int article)
    {
        var tab = view.Button_toggleItem_go.Instantiate(view.Grid_toggle_grd.Object);
        tab.Active = true;
        tab.OnTap(() => Choose(article));
        var item = new MToggleItem(tab, null, article, null);
        item.SetToggleName(Text(article));
        item.SetFontStateColor(Color.White, topColor, Color.White, bottomColor);
        toggleDic[tab] = item;
    }

    public override void OnOpen()
    {
        (view.Panel_content_pn.Depth, view.Panel_person_pn.Depth, view.Panel_toggle_pn.Depth) = (view.depth + 1, view.depth + 2, view.depth + 1);
        While(open: MsgGameHelper.Told, ResPraiseInfo);
        While(open: MsgGameHelper.Praised, ResPraise);
        view.Panel_toggle_pn.Get<ScrollView>()?.ResetPosition();
        Choose(Range.First);
    }

    void Choose(int article)
    {
        curTogValue = article;
        MsgGameHelper.Instance.ReqPraiseInfo(GetContextId(article));
    }

    void ResPraiseInfo(uint likes, uint own)
    {
        likedNum = likes;
        view.Label_parise_txt.Text = $"{likedNum}";
        SetBtnState(own == 0);
        view.Label_content_txt.Text = Text((int)GetContextId(curTogValue));
        foreach (var tab in toggleDic.Values) tab.UpdateView(tab.ToggleValue == curTogValue);
    }

    void ResPraise()
    {
        SetBtnState(canLike: false);
        view.Label_parise_txt.Text = $"{++likedNum}";
    }

    void SetBtnState(bool canLike)
    {
        view.Label_parise_state_txt.Text = Text(canLike ? Like : Liked);
        JSUtil.SetButtonState(view.Button_parise_go, canLike);
    }

    static uint GetContextId(int article) => (uint)(article + BodyAfterTitle);

    public override void OnDestroy()
    {
        base.OnDestroy();
        toggleDic.Clear();
    }
}

/// <summary>Asks how many like an article, and likes it.</summary>
public sealed class MsgGameHelper : Handler<MsgGameHelper>
{
    public static readonly GameEvent<uint, uint> Told = new(PanelEventID.EV_GAMEHELPER_INFO);
    public static readonly GameEvent Praised = new(PanelEventID.EV_GAMEHELPER_PRAISE);

    public void Init()
    {
        On<Response14071>(static message =>
        {
            if (message.code == 0 && message.Body<Response14071>() is { } answer) Told.Raise(answer.likedNum, answer.likedState);
        });
        On<Response14073>(static message =>
        {
            if (message.code == 0) Praised.Raise();
        });
    }

    public void ReqPraiseInfo(uint articleID) => Send(new Request14071 { articleID = articleID });
    public void ReqPraise(uint articleID) => Send(new Request14073 { articleID = articleID });
}
