using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Round by round, who did how much in a fight between servers.</summary>
[Screen(PanelID.ArenaInterServiceHurtInfoPnlFace)]
public sealed partial class ArenaInterServiceHurtInfoPnlFaceMdt : MediatorBase<ArenaInterServiceHurtInfoPnlPanel>
{
    const string WonPicture = "shengfang", LostPicture = "baifang";
    const int Power = 50533, LeastRows = 4;
    const float BlockHeight = 720, RowHeight = 100;

    List<AISHurtItem> aisHurtItems = [];
    List<HurtRoundInfo> heroHurtRoundInfoList = [], monsterHurtRoundInfoList = [];

    public override int needPanelNum => 3;

    public void SetData(List<HurtRoundInfo> mine, List<HurtRoundInfo> others) => (heroHurtRoundInfoList, monsterHurtRoundInfoList) = (mine, others);

    public override void OnInit()
    {
        aisHurtItems = [.. new[] { view.Item1_go, view.Item2_go, view.Item3_go }.Select(Row<AISHurtItem>)];
        view.Close_sp.OnTap(Screens.CloseArenaInterServiceHurtInfoPnlFace);
    }

    public override void OnOpen()
    {
        view.ScrollView_pn.Depth = view.depth + 1;
        var saved = 0f;
        HurtRoundInfo lastMine = new(), lastOther = new();
        for (var i = 0; i < aisHurtItems.Count; i++)
        {
            var (mine, other) = (Find(heroHurtRoundInfoList, i + 1), Find(monsterHurtRoundInfoList, i + 1));
            (lastMine, lastOther) = (mine ?? lastMine, other ?? lastOther);
            aisHurtItems[i].Show(i + 1, mine, other);
            aisHurtItems[i].mTransform!.LocalPosition = new Vector3(0, saved - BlockHeight * i, 0);
            var rows = Math.Max(LeastRows, Math.Max(mine?.heroInfos.Length ?? 0, other?.heroInfos.Length ?? 0));
            saved += (AISPlayerData.Places - rows) * RowHeight;
        }
        view.player01_win_txt.Text = view.player01_lose_txt.Text = lastMine.name;
        view.player02_win_txt.Text = view.player02_lose_txt.Text = lastOther.name;
        (view.player01_Power_txt.Text, view.player02_Power_txt.Text) = (Text(Power, lastMine.power), Text(Power, lastOther.power));
        var isWon = lastMine.isWin == 1;
        view.player01_win_txt.Object.Active = view.player02_lose_txt.Object.Active = isWon;
        view.player01_lose_txt.Object.Active = view.player02_win_txt.Object.Active = !isWon;
        (view.Win_sp.SpriteName, view.Lose_sp.SpriteName) = isWon ? (WonPicture, LostPicture) : (LostPicture, WonPicture);
        view.ScrollView_pn.Get<ScrollView>()?.ResetPosition();
    }

    static HurtRoundInfo? Find(List<HurtRoundInfo> rounds, int round) => rounds.Find(record => record.round == round);
}

[Template("UI/CrossArena/ArenaInterServiceHurtInfoPnlFace")]
public sealed partial class ArenaInterServiceHurtInfoPnlPanel : PanelBase;

/// <summary>A round.</summary>
[Template("UI/CrossArena/ArenaInterServiceHurtInfoPnlFace", "Item1_go")]
public sealed partial class AISHurtItem : ItemBase
{
    const int Round = 50532;

    [At("hero")] SceneObject left;
    [At("monster")] SceneObject right;
    List<AISHurtHeroItem> lefts = [], rights = [];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        (lefts, rights) = (Rows<AISHurtHeroItem>(left), Rows<AISHurtHeroItem>(right));
    }

    public void Show(int number, HurtRoundInfo? mine, HurtRoundInfo? other)
    {
        mTransform!.Object.Active = mine != null && other != null;
        (Win.Object.Active, Lose.Object.Active) = (mine?.isWin == 1, mine?.isWin != 1);
        roundtxt.Text = Text(Round, JSUtil.GetChinasesNum(number));
        for (var i = 0; i < lefts.Count; i++)
        {
            lefts[i].Show(mine?.heroInfos.ElementAtOrDefault(i), mine?.maxHurt ?? 0);
            rights[i].Show(other?.heroInfos.ElementAtOrDefault(i), other?.maxHurt ?? 0);
        }
    }
}

/// <summary>What a hero did in a round, and his share of what his side did.</summary>
[Template("UI/CrossArena/ArenaInterServiceHurtInfoPnlFace", "HurtItem1")]
public sealed partial class AISHurtHeroItem : ItemBase
{
    [At("Icon")] SceneObject place;
    [At("Hurt")] Label hurt;
    InstanceIconItem icon = null!;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new(place, IconType.Icon_hero);
    }

    public void Show(HurtRounHeroInfo? hero, int total)
    {
        mTransform!.Object.Active = hero != null;
        if (hero == null) return;
        (Lv.Text, hurt.Text) = (Text(Texts.CrossArenaLv, hero.lv), hero.hurt.ToString(CultureInfo.InvariantCulture));
        hurtBar.FillAmount = total > 0 ? (float)hero.hurt / total : 0;
        icon.SetIconType(() => icon.HeroIcon!.InitializeLocal((uint)hero.heroId));
    }
}
