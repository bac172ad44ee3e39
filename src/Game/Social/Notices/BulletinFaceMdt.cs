using System.Text;

namespace Bannerhall.Game;

/// <summary>An announcement.</summary>
public sealed record BulletinFormat(string id, string type, string title, string spriteName, string title02, string content)
{
    const string Separator = "@@\n";

    /// <summary>Reads announcements: cells between "|", one after the other with a line "@@" between them.</summary>
    public static IEnumerable<BulletinFormat> Parse(string text) => GameName.In(text).Split(Separator).Select(static entry =>
    {
        var cells = entry.Split('|');
        string Cell(int i) => cells.ElementAtOrDefault(i) ?? "";
        return new BulletinFormat(Cell(0), Cell(1), Cell(2), Cell(3), Cell(4), Cell(5));
    });
}

/// <summary>The game's announcements: those of the sign-in, or else those of the content server.</summary>
[Screen(PanelID.BulletinFace)]
public sealed partial class BulletinFaceMdt : MediatorBase<BulletinUIPanel>, IZUpdate
{
    const float Patience = 5, TopSpace = 30;
    const int Tries = 3;

    const string ReadKey = "bulletinRead";

    readonly List<BulletinFormat> bulletinFormatList = [];
    ListRows<BulletinItem>? rows;
    Fetch? www;
    double startTime;
    int curIndex, triesLeft;

    public override int needPanelNum => 2;

    /// <summary>False where nothing new was announced since somebody read it here: no notice, no other file, no other version.</summary>
    public static bool IsNews => StoredSettings.GetString(ReadKey) != Announced;

    static string Announced => $"{StoredSettings.GetString("CurrentVersion")} {PathUtil.PATH_BULLETIN} {ZORUR.GameDataMgr.loginData.notice}";

    public override void OnInit()
    {
        view.Sure_btn.OnTap(Screens.CloseBulletinFace);
        if (view.Info_pn.Get<ScrollView>() is { } body) body.TopSpacing = TopSpace;
        rows = new(view.wrap, view.bulletinItem.Object, (row, i) => row.SetData(bulletinFormatList[i], i, i == curIndex));
    }

    public override void OnOpen()
    {
        view.Info_pn.Depth = view.depth + 1;
        While(open: BulletinItem.Chosen, UpdatePanel);
        if (ZORUR.GameDataMgr.loginData.notice is { Length: > 0 } notice)
        {
            Show(notice.Replace("\\n", "\n"));
            return;
        }
        view.Info_txt.Text = "";
        triesLeft = Tries;
        Screens.OpenRechargeingWhirl(0);
        Load();
        UpdateWhileOpen(this);
    }

    public override void OnClose()
    {
        EndLoad();
        bulletinFormatList.Clear();
    }

    /// <summary>Asks again after an error, and when nothing has come for some seconds; nobody is kept waiting behind the sign for ever.</summary>
    public void ZUpdate()
    {
        if (www == null) return;
        if (www is { IsDone: true, Error: null, Bytes: var text })
        {
            EndLoad();
            Show(Encoding.UTF8.GetString(text));
        }
        else if (www is { IsDone: true } || RunningGame.Current.Clock.RealTime - startTime > Patience) Load();
    }

    void EndLoad()
    {
        if (www == null) return;
        www.Dispose();
        www = null;
        Screens.CloseRechargeingWhirl();
    }

    void Load()
    {
        if (triesLeft-- == 0)
        {
            EndLoad();
            view.Info_txt.Text = "公告没有取到，稍后再来看看。";
            return;
        }
        www?.Dispose();
        (www, startTime) = (new Fetch(PathUtil.ServerPath(PathUtil.PATH_BULLETIN)), RunningGame.Current.Clock.RealTime);
    }

    void Show(string text)
    {
        StoredSettings.Set(ReadKey, Announced);
        bulletinFormatList.AddRange(BulletinFormat.Parse(text));
        UpdatePanel(0);
    }

    void UpdatePanel(int chosen)
    {
        curIndex = chosen;
        if (bulletinFormatList.ElementAtOrDefault(curIndex) is { } entry)
        {
            (view.Info_txt.Text, view.curTitle_txt.Text, view.curBulletin_sp.SpriteName) = (entry.content, entry.title02, entry.spriteName);
        }
        rows!.Show(bulletinFormatList.Count, isKept: true);
        view.Info_pn.Get<ScrollView>()?.ResetPosition();
    }
}

[Template("UI/Social/BulletinFace")]
public partial class BulletinUIPanel : PanelBase
{
    [At("otherTips/title_txt")] public Label curTitle_txt;
    [At("otherTips/bulletin_sp")] public Sprite curBulletin_sp;
}

[Template("UI/Social/BulletinFace", "bulletinItem")]
public sealed partial class BulletinItem : ItemBase
{
    public static readonly GameEvent<int> Chosen = new(PanelEventID.EV_BULLETIN_SELECT);

    int index;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        viewGO.OnTap(() => Chosen.Raise(index));
    }

    /// <param name="isChosen">It is the one that the player reads.</param>
    public void SetData(BulletinFormat entry, int place, bool isChosen)
    {
        index = place;
        type_sp.SpriteName = entry.type;
        title_txt.Text = isChosen ? JSUtil.GetColorTxt(entry.title, 1) : JSUtil.GetSimpleBrownColorTxt(entry.title);
    }
}
