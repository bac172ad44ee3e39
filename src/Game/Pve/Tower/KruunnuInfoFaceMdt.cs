using System.Globalization;

namespace Bannerhall.Game;

[Template("UI/Trials/KruunnuInfo")]
public partial class RidereInfoUIPanel : PanelBase;

/// <summary>A floor of the tower in its three difficulties: each is fought until it has brought all stars, and swept from then on.</summary>
[Screen(PanelID.KruunnuInfo, "KruunnuInfoFaceMdt")]
public sealed partial class KruunnuInfoFaceMdt : MediatorBase<RidereInfoUIPanel>
{
    const int Multiple = 50024;
    const uint AllStars = 3;

    int pageId, groupId;
    GroupData groupData = new();

    public override int needPanelNum => 10;

    public void SetData(int page, int group, GroupData floor) => (pageId, groupId, groupData) = (page, group, floor);

    public override void OnInit() => view.CloseBtn_sp.OnTap(Screens.CloseKruunnuInfoFaceMdt);

    public override void OnOpen()
    {
        if (CfgMgr.Instance.GetTowerGroupCfg(groupId) is not { } row) return;
        view.LayerLable_txt.Text = Text(Texts.Floor, row.storey);
        Show(view.Simple_sp.Object, "Simple", 1, row.Checkpoint1, row.multiple1, groupData.level.low);
        Show(view.Ordinary_sp.Object, "Ordinary", 2, row.Checkpoint2, row.multiple2, groupData.level.middle);
        Show(view.Difficulty_sp.Object, "Difficulty", 3, row.Checkpoint3, row.multiple3, groupData.level.high);
    }

    /// <param name="name">The parts of a difficulty's card begin with it.</param>
    void Show(SceneObject card, string name, uint difficulty, int stage, int multiple, uint stars)
    {
        const int enterSound = 223;
        Part("power/" + name + "power_txt").Get<Label>()!.Text = (CfgMgr.Instance.GetCheckpointCfg(stage)?.power ?? 0).ToString(CultureInfo.InvariantCulture);
        Part("Content/" + name + "Content_txt").Get<Label>()!.Text = Text(Multiple, multiple);
        for (var star = 1; star <= AllStars; star++) card.Find($"Star/{name}Star{star}_sp")!.Active = stars >= star;
        var (start, sweep) = (Part("Btn_sp"), Part("SDBtn_sp"));
        (start.Active, sweep.Active) = (stars < AllStars, stars >= AllStars);
        Listener.Of(start).Sound = enterSound;
        start.OnTap(() =>
        {
            Screens.CloseKruunnuInfoFaceMdt();
            MsgRidere.Instance.Set12003((uint)pageId, (uint)groupId, difficulty);
            ZORUR.LevelMgr.EnterCheckPoint((uint)stage);
        });
        sweep.OnTap(() =>
        {
            Screens.CloseKruunnuInfoFaceMdt();
            MsgRidere.Instance.Req12021((uint)groupId, difficulty);
        });

        SceneObject Part(string part) => card.Find(name + part) ?? throw new InvalidOperationException($"{card.Name} has no {name}{part}");
    }
}
