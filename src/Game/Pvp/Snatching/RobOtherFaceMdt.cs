using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Who holds a chip: people, who must be fought, and robots, who need only be asked often enough.</summary>
[Screen(PanelID.RobOtherFace, Field = "robotherFaceMdt")]
public sealed partial class RobOtherFaceMdt : MediatorBase<RobOtherUIPanel>, IZUpdate
{
    const int Cost = 6024, WaitText = 6051, Gone = 6054;

    readonly List<RobOtherItem> robOtherItems = [];
    int itemId, shownWait = -1;
    float cdTime;

    public override int needPanelNum => 3;

    static RobData Data => ZORUR.GameDataMgr.robData;

    /// <param name="chip">The chip that is wanted.</param>
    public void SetData(int chip) => itemId = chip;

    public override void OnInit()
    {
        view.Button_close_go.OnTap(Screens.CloseRobOtherFace);
        view.Button_change_go.OnTap(ChangeOtherList);
    }

    public override void OnOpen()
    {
        UpdateWhileOpen(this);
        view.Other_list_pn.Depth = view.depth + 1;
        While(open: MsgRob.OpponentsTold, RefreshRobOtherList);
        While(open: MsgRob.Entered, EnterFuben_Rob);
        While(open: MsgLogin.PlayerChanged, ShowEnergy);
        view.Grid_grd.Object.Active = false;
        view.title_txt.Text = CfgMgr.Instance.GetItemCfg(itemId)?.name ?? "";
        cdTime = 0;
        MsgRob.Instance.ReqRobOtherList((uint)itemId);
    }

    public override void OnDestroy() => ItemBase.ClearItemBase(robOtherItems);

    void ShowEnergy() => view.Label_powernum_txt.Text = Player.Jingli.ToString(CultureInfo.InvariantCulture);

    void RefreshRobOtherList()
    {
        view.Grid_grd.Object.Active = true;
        ShowEnergy();
        view.Label_neednum_txt.Text = Text(Cost);
        ItemBase.ClearItemBase(robOtherItems);
        foreach (var person in Data.role ?? []) Add().InitRoleData(person, itemId);
        foreach (var robot in Data.robot ?? []) Add().InitRobotData(robot, itemId);
        view.Grid_grd.Reposition();
        view.Other_list_pn.Get<ScrollView>()?.ResetPosition();

        RobOtherItem Add()
        {
            var row = AddRow<RobOtherItem>(view.Grid_grd.Object);
            row.mTransform!.Object.Name = $"RobOtherItem_{robOtherItems.Count}";
            robOtherItems.Add(row);
            return row;
        }
    }

    void ChangeOtherList()
    {
        if (cdTime > 0) return;
        MsgRob.Instance.ReqRobOtherList((uint)itemId);
        cdTime = Setting(Config.snatch_refresh);
    }

    public void ZUpdate()
    {
        cdTime = Math.Max(0, cdTime - RunningGame.Current.Clock.Delta);
        var wait = (int)MathF.Ceiling(cdTime);
        if (wait == shownWait) return;
        shownWait = wait;
        JSUtil.SetButtonState(view.Button_change_go, wait == 0);
        view.Label_change_txt.Object.Active = wait == 0;
        view.Label_CD_txt.Object.Active = wait > 0;
        view.Label_CD_txt.Text = Text(WaitText, wait);
    }

    /// <summary>Somebody else may have been faster.</summary>
    void EnterFuben_Rob(uint code, uint victim)
    {
        if (code == 0) return;
        Say(Gone);
        if (robOtherItems.Find(row => row.roleId == victim) is not { } gone) return;
        robOtherItems.Remove(gone);
        gone.OnDestroy();
        view.Grid_grd.Reposition();
    }

    /// <summary>The tutorial robs the third of them, and is lucky.</summary>
    public override Transform? GetGuideBtnTr(int type, uint itemID, string btnPath)
    {
        if (robOtherItems is not [_, _, var third, ..]) return null;
        third.SetGuide();
        return btnPath switch { "1" => third.Button_RobOnce_go.Transform, "2" => third.Button_RobFive_go.Transform, _ => null };
    }
}

[Template("UI/Rob/RobOtherFace")]
public sealed partial class RobOtherUIPanel : PanelBase;

/// <summary>Somebody who holds the chip, and how likely it is to get it.</summary>
[Template(NAME)]
public sealed partial class RobOtherItem : ItemBase
{
    public const string NAME = "UI/RobUI/RobOtherItem";
    const int EndsTruce = 6019, Once = 6022, FiveTimes = 6023;
    const uint EnergyOfOne = 2, Five = 5;

    /// <summary>From very unlikely to very likely.</summary>
    static readonly Func<string>[] odds =
    [
        static () => JSUtil.GetRedTxt(Text(6025)), static () => JSUtil.GetOrangeTxt(Text(6026)),
        static () => JSUtil.GetPurpleTxt(Text(6027)),
        static () => JSUtil.GetBlueTxt(Text(6028)), static () => JSUtil.GetGreenTxt(Text(6029)),
    ];

    [At("heads")] List<Sprite> iconsLv;
    readonly OneAnswer profile = new();
    int chip;

    public uint roleId { get; private set; }

    /// <summary>The tutorial asks the server for luck.</summary>
    public bool isGuide { get; private set; }

    static RobData Data => ZORUR.GameDataMgr.robData;

    public void SetGuide() => isGuide = true;

    public void InitRoleData(Response11051.Role person, int chip)
    {
        Show(person.roleID, person.roleName, person.roleLv, chip, isRobot: false);
        for (var i = 0; i < iconsLv.Count; i++)
            ShowHead(i, (person.heroList ?? []).ElementAtOrDefault(i) is { location: <= PlayerData.FIGHT_HERO_NUM } hero ? (int)hero.heroID : 0,
                i < person.heroList?.Length ? (int)person.heroList[i].evolveLevel : 0);
        Button_RobFive_go.Active = false;
        Button_RobOnce_go.OnTap(OnBtn_RobOnce);
    }

    public void InitRobotData(uint robot, int chip)
    {
        if (CfgMgr.Instance.GetSnatchRobotCfg((int)robot) is not { } row) return;
        Show(robot, row.name, (uint)row.robot_level, chip, isRobot: true);
        var heroes = new[] { (row.hero_id1, row.hero_level1), (row.hero_id2, row.hero_level2), (row.hero_id3, row.hero_level3),
            (row.hero_id4, row.hero_level4) };
        for (var i = 0; i < iconsLv.Count; i++) ShowHead(i, heroes[i].Item1, heroes[i].Item2 / 10 + 1);
        Button_RobFive_go.Active = true;
        JSUtil.SetButtonState(Button_RobFive_go, IsOpen(Function.SnatchingFiveTimes), isActiveCollider: true);
        Button_RobOnce_go.OnTap(() => RobRobot(1));
        Button_RobFive_go.OnTap(() =>
        {
            if (IsOpen(Function.SnatchingFiveTimes, isTip: true)) RobRobot(Five);
        });
    }

    void Show(uint id, string name, uint level, int chip, bool isRobot)
    {
        (roleId, this.chip) = (id, chip);
        (Label_name_txt.Text, Label_lv_txt.Text) = (name, Text(Texts.Level, level));
        Label_odds_txt.Text = getOdds(isRobot ? 2 : 1, CfgMgr.Instance.GetItemCfg(chip)?.level ?? 0);
        (Label_Onekey1_txt.Text, Label_Onekey5_txt.Text) = (Text(Once), Text(FiveTimes));
    }

    void ShowHead(int place, int hero, int evolveLevel)
    {
        var row = hero > 0 ? CfgMgr.Instance.GetHerosCfg(hero) : null;
        iconsLv[place].Object.Active = row != null;
        if (row == null) return;
        iconsLv[place].SpriteName = Roster.GetIconQuatily(evolveLevel);
        iconsLv[place].Transform.Child(0).Object.Get<Sprite>()!.SpriteName = row.largeIcon;
    }

    /// <param name="roleType">1 a person, 2 a robot, who is one step easier.</param>
    /// <param name="itemquatily">The better the chip, the more of them are about.</param>
    public static string getOdds(int roleType, int itemquatily) =>
        roleType is 1 or 2 && itemquatily is >= 3 and <= 6 ? odds[itemquatily - 3 + roleType - 1]() : "";

    void OnBtn_RobOnce()
    {
        if (!Player.IsJingLiFulfil(EnergyOfOne)) return;
        if (Data.GetCurProtectTime() < 1) Go();
        else Screens.OpenDialogFace(Text(EndsTruce), DialogType.Cancel_Sure, [Go]);
    }

    void Go()
    {
        profile.WaitFor(MsgHero.ProfileTold, about: roleId, EnterBattle);
        MsgHero.Instance.ReqCheckPlayerInfo(roleId);
    }

    void EnterBattle()
    {
        Data.CurdebrisId = (uint)chip;
        MsgRob.Instance.SetReqRobFubenEnterData((uint)chip, roleId);
        ZORUR.LevelMgr.EnterCheckPoint(Levels.GetRandomIdByList(Levels.GetCheckpointCfgListByBigType((int)FunctionType.CBT_rob)));
    }

    void RobRobot(uint times)
    {
        if (!Player.IsJingLiFulfil(EnergyOfOne * times)) return;
        if (Player.Jingli < Setting(Config.snatch_energy)) Say(Texts.TooLittleEnergy);
        else if (Bag.GetPropUnitCount((uint)chip) > 0) Say(Texts.ChipIsHeld);
        else Screens.OpenRobFinishFace((int)times, [.. Enumerable.Repeat(chip, (int)times)], isGuide);
    }

    public override void OnDestroy()
    {
        profile.Forget();
        base.OnDestroy();
    }
}
