using System.Globalization;

namespace Bannerhall.Game;

[Template("UI/Trials/RidereWinFace")]
public partial class RidereWinUIPanel : PanelBase
{
    [At] public SceneObject bg03, bg04;

    [At] public SceneObject BackBtn_sp;
}

/// <summary>A won floor, of the tower or of the trial grounds: its stars, and what it brought.</summary>
[Screen(PanelID.RidereWinFace, "KruunnuWinFaceMdt")]
public sealed partial class RidereWinFaceMdt : ResultMdt<RidereWinUIPanel>
{
    const int StarSound = 245, NotCounted = 50048;
    const float ReadsFor = 2, AllIsSeen = 3;
    static readonly string[] badges = ["", "Baoji", "Dabaoji", "Chaobaoji"];

    bool isRidere = true;
    List<HeroUnit> heroUnitList = [];

    /// <summary>Things that a trial brought; none in the tower.</summary>
    List<Items> items = [];

    /// <summary>A floor's first box brings more than fits here.</summary>
    List<Items> untold = [];
    InstanceIconItem[] slots = [];

    protected override SceneObject[] Buttons => [view.BackBtn_sp, view.Button_hurt_go];

    /// <param name="isAsking">Has the battle report its end; the answer brings the rewards.</param>
    /// <param name="isTower">Otherwise the trial grounds.</param>
    public void SetData(bool isAsking, List<HeroUnit> heroes, bool isTower) => (IsReqCheckFinish, heroUnitList, isRidere) = (isAsking, heroes, isTower);

    public override void OnInit()
    {
        slots =
            [.. new[] { view.Exploit_icon_sp, view.Gold_icon_sp, view.Cream_icon_sp }.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
        view.Button_hurt_go.OnTap(() => Screens.OpenHurtRecordFace(heroUnitList));
        view.BackBtn_sp.OnTap(Levels.ExitCheckPoint);
    }

    public override void OnOpen()
    {
        items = [];
        view.BaoJi_sp.Object.Active = view.Effect.Active = false;
        foreach (var part in new[] { view.bg03, view.bg04, view.Exploit, view.Gold, view.Cream }) part.Active = false;
        for (var star = 1; star <= 3; star++) Light(star, isLit: false);
        Once(open: LevelMgr.ResultTold, OnRewards);
        Report();
    }

    void OnRewards(object result)
    {
        view.Exploit_sp.Object.Active = view.Gold_sp.Object.Active = isRidere;
        view.Exploit_icon_sp.Object.Active = view.Gold_icon_sp.Object.Active = !isRidere;
        switch (result)
        {
            case RidereWinData { IsCounted: false }:
                Say(NotCounted);
                After(ReadsFor, Levels.ExitCheckPoint);
                return;
            case RidereWinData won: Show(won); break;
            case ResChapterFinishData won: Show(won); break;
        }
        Play();
    }

    void Show(RidereWinData won)
    {
        view.gold_txt.Text = won.addCopper.ToString(CultureInfo.InvariantCulture);
        view.exploit_txt.Text = won.addHonor.ToString(CultureInfo.InvariantCulture);
        view.BaoJi_sp.SpriteName = badges.ElementAtOrDefault((int)won.crit) ?? "";
        view.BaoJi_sp.Object.Active = won.crit > 0;
        ShowStars(won.addStar);
    }

    void Show(ResChapterFinishData won)
    {
        items = won.itemList;
        foreach (var (slot, item) in slots.Zip(items))
            slot.ShowGoods(item.id, item.num);
        untold = [.. items.Skip(slots.Length)];
        After(AllIsSeen, TellTheRest);
        ShowStars(won.addStar);
    }

    void TellTheRest()
    {
        var rest = untold;
        untold = [];
        Prizes.Show(rest);
    }

    void ShowStars(uint stars)
    {
        for (var star = 1; star <= Math.Min(stars, 3); star++)
        {
            var number = star;
            After(1.3f + 0.2f * star, () =>
            {
                ZAD.SoundMgr.PlaySound(StarSound);
                Light(number, isLit: true);
                CameraHelper.instance?.ScreenShake(20, 0.2f);
            });
        }
    }

    void Light(int star, bool isLit)
    {
        view.Obj_GradeStar_go.Find($"pingfenuieff{star}_go")!.Active = isLit;
        view.Obj_GradeStar_go.Find($"NoStar{star}_sp")!.Active = !isLit;
    }

    void Play()
    {
        ShowButtons();
        JSUtil.GetMovePosition(view.bg03, 1, 0);
        JSUtil.GetMovePosition(view.bg04, 1, 0.5f);
        foreach (var group in new[] { view.Exploit, view.Gold, view.Cream }.Take(isRidere ? 2 : items.Count))
        {
            group.Active = true;
            group.Transform.LocalScale = Vector3.Zero;
            ResultReveal.Pop(group, 2, After);
        }
        After(1, () =>
        {
            view.bg03.Active = view.Effect.Active = true;
            view.bg04.Active = !isRidere && items.Count > 2;
        });
    }

    /// <summary>Who doesn't wait for it hears it in the city.</summary>
    public override void OnClose() => TellTheRest();
}
