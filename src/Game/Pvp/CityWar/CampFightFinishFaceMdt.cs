namespace Bannerhall.Game;

/// <summary>A won battle of the war: the streak, the points and the spoils.</summary>
[Screen(PanelID.CampFightFinishFace, Field = "campFightFinishMdt")]
public sealed partial class CampFightFinishFaceMdt : ResultMdt<CampFightFinishUIPanel>
{
    const int Streak = 4001, Points = 4002, Pays = 248;

    readonly List<InstanceIconItem> iconList = [];

    protected override SceneObject[] Buttons => [view.Button_back_go];

    static CampFightData War => ZORUR.GameDataMgr.campFightData;

    /// <param name="isAsking">The server has not heard of the battle's end yet.</param>
    public void SetData(bool isAsking) => IsReqCheckFinish = isAsking;

    public override void OnInit()
    {
        iconList.AddRange(view.Grid_grd.Object.Transform.Children.Select(static place => new InstanceIconItem(place, IconType.Icon_goods)));
        view.Button_back_go.OnTap(static () => ZORUR.LevelMgr.ExitCheckPoint(isPauseExit: false));
    }

    public override void OnOpen()
    {
        While(open: LevelMgr.ResultTold, ShowResult);
        if (Report()) view.bg03.Object.Active = view.bg04.Object.Active = false;
    }

    void ShowResult()
    {
        view.Label_winTip_txt.Text = Text(Streak, War.GetPlayerUnit(false)?.winCount);
        var items = ZORUR.LevelMgr.resFinishData?.itemList ?? [];
        view.Label_integral_txt.Text = Text(Points, War.GetPlayerUnit(War.CurEnemyPlayerID, false)?.winScore);
        foreach (var (i, place) in view.Grid_grd.Object.Transform.Children.Index())
        {
            iconList[i].Show(items.ElementAtOrDefault(i));
            place.Object.Active = i < items.Count;
        }
        view.Grid_grd.Reposition();
        if (items.Count > 0) ZAD.SoundMgr.PlaySound(Pays);

        ResultReveal.Grow(view.success_sp.Object, 0.5f, 0.5f);
        After(1, () => (view.bg03.Object.Active, view.bg04.Object.Active) = (true, items.Count > 0));
        ResultReveal.Grow(view.Label_winTip_txt.Object, 1, 0.5f);
        JSUtil.GetMovePosition(view.bg03.Object, 1, 0);
        JSUtil.GetMovePosition(view.bg04.Object, 1, 0.5f);
        ResultReveal.Pop(view.Label_integral_txt.Object, 2, After);
        ResultReveal.Pop(view.Grid_grd.Object, 2.5f, After);
        ShowButtons();
    }

    public override void OnDestroy()
    {
        foreach (var icon in iconList) icon.Clear();
        iconList.Clear();
    }
}

[Template("UI/CampFight/CampFightFinishFace")]
public sealed partial class CampFightFinishUIPanel : PanelBase;
