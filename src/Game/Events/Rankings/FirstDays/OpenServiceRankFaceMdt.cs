namespace Bannerhall.Game;

/// <summary>A ranking of the first days: who leads it, what the places bring, and where the player stands.</summary>
[Screen(PanelID.OpenServiceRankFace, "ServiceRankFace", Field = "openServiceRankMdt")]
public sealed partial class OpenServiceRankFaceMdt : MediatorBase<OpenServerRankUIPanel>, IZUpdate
{
    const int Mine = 50505, LastShown = 20, Gap = 20;

    /// <summary>The places that the rows show, and the rank a row has while nobody holds it.</summary>
    static readonly (int Place, int Rank)[] shown = [(2, 2), (3, 3), (4, 4), (11, 12)];

    readonly List<OpenServerRankItem> rankItems = [];
    InstanceIconItem inicon01 = null!, inicon02 = null!;
    bool isCanUpdateTime;

    static OpenServiceRankData Data => ZORUR.GameDataMgr.openServiceRankData;

    public void SetData(OpenServiceRankEnum kind) => Data.type = kind;

    public override void OnInit()
    {
        view.Exit_sp.OnTap(Screens.CloseServiceRankFace);
        view.ruleTip_sp.OnTap(static () => Screens.OpenHelpFace(Text(Texts.HelpTitle), Data.Words.Des));
        view.completeRank_sp.OnTap(() =>
        {
            if (isCanUpdateTime) Screens.OpenServiceRankDetialFace();      // until then it would show the ranking looked at before
        });
        (inicon01, inicon02) = (new(view.icon01_inicon, IconType.Icon_goods), new(view.icon02_inicon, IconType.Icon_goods));
        for (var i = 0; i < shown.Length; i++) rankItems.Add(ItemBase.AddRow<OpenServerRankItem>(view.openServerRankItem_go, view.Grid_grd.Object));
        view.Grid_grd.Reposition();
    }

    public override void OnOpen()
    {
        isCanUpdateTime = false;
        While(open: MsgOpenServerRank.Told, UpdatePanel);
        MsgOpenServerRank.Instance.ReqOpenServerRankList(Data.type);
        UpdateWhileOpen(this);
    }

    public void ZUpdate()
    {
        if (isCanUpdateTime) view.lastTime_txt.Text = Data.countdown_double != 0 ? Data.countdown : Text(Texts.NotNow);
    }

    void UpdatePanel()
    {
        view.titleName_txt.Text = Data.Words.name;
        view.myRank_txt.Text = OwnRank;
        view.myPower_txt.Text = $"{Data.myPower}";
        view.myPower_lb.Text = Text(Mine) + OpenServiceRankData.ReturnTips(Data.type);
        view.condition_txt.Text = Data.Condition;
        RefFirstPart();
        for (var i = 0; i < shown.Length; i++) rankItems[i].Init(Data.PlaceOf(shown[i].Place, shown[i].Rank));
        isCanUpdateTime = true;
    }

    public static string OwnRank => Data.myRank is >= 1 and <= LastShown ? $"{Data.myRank}" : Text(Texts.Unranked);

    void RefFirstPart()
    {
        var first = Data.PlaceOf(1);
        view.headIcon_sp.SpriteName = first.headName == "" ? "touxiang_yinying" : first.headName;
        view.playerName_txt.Text = first.name;
        view.powerTip_txt.Text = OpenServiceRankData.ReturnTips(Data.type);
        view.power_txt.Text = $"{first.power}";
        var tip = view.powerTip_txt;
        tip.Transform.LocalPosition = tip.Transform.LocalPosition with { X = (tip.PrintedSize.X - Gap - view.power_txt.PrintedSize.X) / 2 };
        var rewards = first.GetReward() ?? [];
        view.firstTitle_sp.ShowTitle((rewards.ElementAtOrDefault(2)?.id ?? 0) % OpenServiceRankUnit.Titles);
        inicon01.Show(rewards.ElementAtOrDefault(0));
        inicon02.Show(rewards.ElementAtOrDefault(1));
    }

    /// <summary>The icons of a row stand beside each other; a single one stands in their middle.</summary>
    internal static void Place(Widget first, Widget second, List<Items> rewards)
    {
        const float apart = 140;      // in both templates
        var isSingle = rewards.ElementAtOrDefault(1) is not { id: not 0 };
        first.Transform.LocalPosition = second.Transform.LocalPosition - new Vector3(isSingle ? apart / 2 : apart, 0, 0);
    }

    public override void OnDestroy() => ItemBase.ClearItemBase(rankItems);

    /// <summary>What a place, or the places from there on, bring.</summary>
    [Template("UI/Rankings/OpenServiceRankFace", "openServerRankItem_go")]
    public sealed partial class OpenServerRankItem : ItemBase
    {
        const int FourthToTenth = 70256, Later = 70257, AboveName = 36;

        // The large numbers of the second and the third place, from above to below.
        static readonly (Color, Color) second = (Rgb(249, 255, 169), Rgb(83, 255, 6)), third = (Rgb(195, 255, 255), Rgb(12, 184, 253));

        [At("icon01_widg")] Widget icon01;
        [At("icon02_widg")] Widget icon02;
        InstanceIconItem inicon01 = null!, inicon02 = null!;

        static Color Rgb(float red, float green, float blue) => new(red / 255, green / 255, blue / 255);

        public override void OnAwake(SceneObject viewGO)
        {
            base.OnAwake(viewGO);
            (inicon01, inicon02) = (new(icon01, IconType.Icon_goods), new(icon02, IconType.Icon_goods));
        }

        public void Init(OpenServiceRankUnit unit)
        {
            var rewards = unit.GetReward() ?? [];
            title_sp.ShowTitle((rewards.ElementAtOrDefault(2)?.id ?? 0) % OpenServiceRankUnit.Titles);
            var isOnePlace = unit.rank is 2 or 3;
            specialRank_lb.Object.Active = power.Object.Active = name_txt.Object.Active = isOnePlace;
            rank_lb.Object.Active = !isOnePlace;
            title_sp.Transform.LocalPosition = title_sp.Transform.LocalPosition with { Y = isOnePlace ? AboveName : 0 };
            power.Text = OpenServiceRankData.ReturnTips(ZORUR.GameDataMgr.openServiceRankData.type);
            (specialRank_lb.Text, name_txt.Text, power_txt.Text) = ($"{unit.rank}", unit.name, $"{unit.power}");
            (specialRank_lb.GradientTop, specialRank_lb.GradientBottom) = unit.rank == 2 ? second : third;
            rank_lb.Text = Text(unit.rank <= 10 ? FourthToTenth : Later);
            Place(icon01, icon02, rewards);
            inicon01.Show(rewards.ElementAtOrDefault(0));
            inicon02.Show(rewards.ElementAtOrDefault(1));
        }

        public override void OnDestroy()
        {
            inicon01.OnDestroy();
            inicon02.OnDestroy();
            base.OnDestroy();
        }
    }
}

[Template("UI/Rankings/OpenServiceRankFace")]
public partial class OpenServerRankUIPanel : PanelBase;

/// <summary>The first twenty places of a ranking of the first days.</summary>
[Screen(PanelID.OpenServiceRankDetialFace, "ServiceRankDetialFace", Field = "openServiceRankDetialMdt")]
public sealed partial class OpenServiceRankDetialFaceMdt : MediatorBase<OpenServerRankDetailUIPanel>
{
    const int Places = 20, Mine = 50505;

    readonly List<OpenServerRankDetialItem> rankItems = [];

    static OpenServiceRankData Data => ZORUR.GameDataMgr.openServiceRankData;

    public override void OnInit()
    {
        view.Exit_sp.OnTap(Screens.CloseServiceRankDetialFace);
        for (var i = 0; i < Places; i++)
            rankItems.Add(ItemBase.AddRow<OpenServerRankDetialItem>(view.openServerRankDetialItem_go, view.Grid_RankWrap_go.Object));
        view.Grid_RankWrap_go.Reposition();
    }

    public override void OnOpen()
    {
        view.Panel.Depth = view.depth + 1;
        (view.titleName_txt.Text, view.rankTip_txt.Text, view.myCondition_txt.Text) = (Data.Words.name, Data.Words.name_sub, Data.Condition);
        (view.myRank_txt.Text, view.myPower_txt.Text) = (OpenServiceRankFaceMdt.OwnRank, $"{Data.myPower}");
        view.myPower.Text = Text(Mine) + OpenServiceRankData.ReturnTips(Data.type);
        for (var i = 0; i < Places; i++) rankItems[i].Init(Data.PlaceOf(i + 1));
    }

    public override void OnDestroy() => ItemBase.ClearItemBase(rankItems);

    [Template("UI/Rankings/OpenServiceRankDetialFace", "openServerRankDetialItem_go")]
    public sealed partial class OpenServerRankDetialItem : ItemBase
    {
        [At("icon01_inicon")] Widget icon01;
        [At("icon02_inicon")] Widget icon02;
        InstanceIconItem inicon01 = null!, inicon02 = null!;

        public override void OnAwake(SceneObject viewGO)
        {
            base.OnAwake(viewGO);
            (inicon01, inicon02) = (new(icon01, IconType.Icon_goods), new(icon02, IconType.Icon_goods));
        }

        public void Init(OpenServiceRankUnit unit)
        {
            RankMedal.Show(rank_sp, rank_txt, unit.rank);
            (name_txt.Text, power.Text, power_txt.Text) = (unit.name,
                OpenServiceRankData.ReturnTips(ZORUR.GameDataMgr.openServiceRankData.type), $"{unit.power}");
            var rewards = unit.GetReward() ?? [];
            title_sp.ShowTitle((rewards.ElementAtOrDefault(2)?.id ?? 0) % OpenServiceRankUnit.Titles);
            OpenServiceRankFaceMdt.Place(icon01, icon02, rewards);
            inicon01.Show(rewards.ElementAtOrDefault(0));
            inicon02.Show(rewards.ElementAtOrDefault(1));
        }

        public override void OnDestroy()
        {
            inicon01.OnDestroy();
            inicon02.OnDestroy();
            base.OnDestroy();
        }
    }
}

[Template("UI/Rankings/OpenServiceRankDetialFace")]
public partial class OpenServerRankDetailUIPanel : PanelBase;
