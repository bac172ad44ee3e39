namespace Bannerhall.Game;

/// <summary>How the battle for a cart ended, or the revenge for one.</summary>
[Screen(PanelID.BiaocheFinishFace, Field = "biaocheFinishMdt")]
public sealed partial class BiaocheFinishFaceMdt : MediatorBase<BiaocheFinishUIPanel>
{
    public const int Won = 1, Lost = 2;
    public const int CrossServer = 1, Escort = 2, Revenge = 3;

    readonly List<HeroHurtItem> heroHurtItemList = [], enemyHurtItemList = [];
    readonly List<BRpropItem> itemList = [];
    int openPanelType_win_or_lose, openPanelType;
    bool IsReqCheckFinish = true, hasButtons;
    Vector3 besideCount;

    static BiaocheData Carts => ZORUR.GameDataMgr.biaocheData;
    bool IsWin => openPanelType_win_or_lose == Won;
    SceneObject[] Buttons => [view.Button_close_go, view.Button_count_go];

    /// <param name="optype"><see cref="Won"/> or <see cref="Lost"/>.</param>
    /// <param name="cross"><see cref="CrossServer"/>, <see cref="Escort"/> or <see cref="Revenge"/>.</param>
    public void SetData(int optype, int cross) => (openPanelType_win_or_lose, openPanelType) = (optype, cross);

    public override void OnInit()
    {
        view.Button_close_go.OnTap(static () => ZORUR.LevelMgr.ExitCheckPoint(isPauseExit: false));
        view.Button_count_go.OnTap(OnClickCountBtn);
        besideCount = view.Button_close_go.Transform.LocalPosition;
    }

    public override void OnOpen()
    {
        hasButtons = false;
        ResultReveal.HoldButtons(Buttons);
        foreach (var part in (SceneObject[])[view.Grid_enemy_go, view.Grid_hero_go, view.line.Object, view.bg03.Object]) part.Active = false;
        view.Button_count_go.Active = IsWin;
        view.Button_close_go.Transform.LocalPosition = IsWin ? besideCount : besideCount with { X = 0 };      // alone in the middle
        While(open: MsgHero.ProfileTold, reward);
        While(open: LevelMgr.ResultTold, UpdatePanel);
        if (!IsWin) UpdatePanel();
        else if (IsReqCheckFinish)
        {
            IsReqCheckFinish = false;
            GameMgr.REQCHECKFINISH.Raise(null);
        }
        After(5, ShowButtons);      // the result may not come
    }

    void ShowButtons()
    {
        if (hasButtons) return;
        hasButtons = true;
        ResultReveal.ShowButtons(Buttons, after: 3);
    }

    void UpdatePanel()
    {
        Carts.IsShowRewardPanel = IsWin;
        view.Sprite_tile_sp.SpriteName = (openPanelType == Revenge, IsWin) switch
        {
            (true, true) => "txt_fuchouchenggong", (true, false) => "txt_fuchoushibai", (false, true) => "txt_jbcg", _ => "txt_jbsb",
        };
        view.bg02.SpriteName = IsWin ? "bg_biaoti" : "bg_biaotishibai";
        FillHurt(view.Grid_hero_list, heroHurtItemList, ZORUR.LevelMgr.WhoFought);
        FillHurt(view.Grid_enemy_list, enemyHurtItemList, Player.currentOtherPlayer?.GetHeroList() ?? []);
        if (!IsWin)
        {
            ResultReveal.Grow(view.Sprite_tile_sp.Object, 0.5f, 0.5f);
            OnClickCountBtn();
            ShowButtons();
        }
        else if (openPanelType == Escort && Screens.biaocheRobMdt?.data is { } cart) MsgHero.Instance.ReqCheckPlayerInfo(cart.playerID);
        else reward();
    }

    void reward()
    {
        if (!IsWin) return;
        PlayAni();
        var propList = openPanelType == Escort
            ? Carts.rewardsList
            : [.. (ZORUR.LevelMgr.resFinishData?.itemList ?? []).Select(static item => new Items(item.id, item.num))];
        foreach (var won in propList)
        {
            var item = AddRow<BRpropItem>(view.Obj_rewardItem_go, view.Grid_list_grd.Object);
            item.UpdateItem(won);
            itemList.Add(item);
        }
        view.Grid_list_grd.Reposition();
        Carts.rewardsList = [];
        ZORUR.GameDataMgr.crossAreaDefCarData.rewardsList.Clear();
    }

    void PlayAni()
    {
        After(1, () => view.bg03.Object.Active = true);
        JSUtil.GetMovePosition(view.bg03.Object, 1, 0);
        ResultReveal.Grow(view.Sprite_tile_sp.Object, 0.5f, 0.5f);
        ResultReveal.Pop(view.Grid_list_grd.Object, 2, After);
        ShowButtons();
    }

    /// <summary>Who did how much, in place of the goods.</summary>
    void OnClickCountBtn()
    {
        foreach (var part in (SceneObject[])[view.Grid_enemy_go, view.Grid_hero_go, view.line.Object])
        {
            part.Active = true;
            ResultReveal.Grow(part, 0.5f, 0.5f);
        }
        view.Grid_list_grd.Object.Active = view.bg03.Object.Active = false;
    }

    static void FillHurt(List<SceneObject> places, List<HeroHurtItem> rows, List<HeroUnit> heroes)
    {
        var sum = heroes.Sum(static hero => hero.hurt);
        for (var i = 0; i < places.Count; i++)
        {
            places[i].Active = i < heroes.Count;
            if (i >= heroes.Count) continue;
            if (i == rows.Count) rows.Add(Row<HeroHurtItem>(places[i]));
            rows[i].UpdateView(heroes[i].id, heroes[i].lv, heroes[i].hurt, sum);
        }
    }

    public override void OnClose()
    {
        ItemBase.ClearItemBase(heroHurtItemList);
        ItemBase.ClearItemBase(enemyHurtItemList);
        ItemBase.ClearItemBase(itemList);
        IsReqCheckFinish = true;
    }

    public override void OnDestroy() => ItemBase.ClearItemBase(itemList);
}

[Template("UI/Escort/BiaocheFinishFace")]
public sealed partial class BiaocheFinishUIPanel : PanelBase
{
    [At] public List<SceneObject> Grid_hero_list, Grid_enemy_list;
    [At("Grid_hero_list")] public SceneObject Grid_hero_go;
    [At("Grid_enemy_list")] public SceneObject Grid_enemy_go;
    [At("Sprite_line")] public Sprite line;
}
