namespace Bannerhall.Game;

/// <summary>The chronicle of the stars: for each a light a step of its artifice, and what it gives by now.</summary>
[Screen(PanelID.TorvanZhiFace, "torVanZhiFace", Field = "torVanZhiFaceMdt")]
public sealed partial class TorvanZhiFaceMdt : MediatorBase<TorvanZhiFaceView>
{
    static readonly Color dark = Color.FromBytes(70, 66, 96);

    int shown;

    static List<HeroStarTrainUnit> Stars => ZORUR.GameDataMgr.heroStarTrainData.GetHeroStarTrainList();

    public override void OnInit()
    {
        view.LeftArrow_sp.OnEachTap(() => Step(-1));
        view.RightArrow_sp.OnEachTap(() => Step(1));
    }

    public override void OnOpen() => Step(0);

    void Step(int by)
    {
        if (Stars is not { Count: > 0 } stars) return;
        shown = Math.Clamp(shown + by, 0, stars.Count - 1);
        (view.LeftArrow_sp.Object.Active, view.RightArrow_sp.Object.Active) = (shown > 0, shown < stars.Count - 1);
        var star = stars[shown];
        view.BeiDouName_txt.Text = star.cfg.name;
        var lit = star.IsArtificeFinish() ? star.cfg.maxJinjieLevel : (int)star.artificeStep - 1;
        foreach (var (step, light) in new[] { view.starPos01_sp, view.starPos02_sp, view.starPos03_sp, view.starPos04_sp, view.starPos05_sp }.Index())
            light.Color = step < lit ? Color.White : dark;
        List<HSTAtt> bonuses = [.. star.GetCurLevelUnit()?.GetAttributeList() ?? [], .. star.GetArtificeAttPlusList(isRealy: true)];
        (view.ATK_txt.Text, view.DEF_txt.Text, view.HP_txt.Text, view.RES_txt.Text) = (Sum("attack"), Sum("phy_def"), Sum("hp"), Sum("mag_def"));

        string Sum(string key) => $"+{bonuses.Where(bonus => bonus.key == key).Sum(static bonus => bonus.value)}";
    }
}

[Template("UI/Tasks/TorvanZhiFace")]
public partial class TorvanZhiUIPanel : PanelBase;

public sealed class TorvanZhiFaceView : TorvanZhiUIPanel;
