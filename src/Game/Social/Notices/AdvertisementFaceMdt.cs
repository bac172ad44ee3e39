using System.Globalization;

namespace Bannerhall.Game;

/// <summary>What runs at present, a picture a page: the player leafs through them or goes where one leads.</summary>
[Screen(PanelID.AdvertisementFace)]
public sealed partial class AdvertisementFaceMdt : MediatorBase<AdvertisementUIPanel>
{
    const string BG_ASSET_PATH = "UI/AdvertisementUI/AdvertisementAsset" + PathUtil.TemplateExtension;

    /// <summary>Leads to a page of the web instead of a screen.</summary>
    const int WebLink = -1;
    const float GlideTime = 1;

    List<string> namelist = [];
    List<int> idlist = [];
    MScrollView scroll = null!;

    /// <summary>The player has gone where the page leads, if that is open to him.</summary>
    bool isFollowed;

    /// <summary>Where the last page has led him.</summary>
    PanelID end;

    public override int needPanelNum => 2;

    static ActivityData Activities => ZORUR.GameDataMgr.activityData;
    bool HasMore => scroll.Index < namelist.Count - 1;

    public override void OnInit()
    {
        (namelist, idlist) = (Activities.GetADTexName(), Activities.GetADIDs());
        scroll = view.Obj_move_go.Object.GetOrAdd<MScrollView>();
        (scroll.MoveDistanceUnit, scroll.MoveSumTime, scroll.Size) = (view.Obj_move_go.CellWidth, GlideTime, namelist.Count);
        view.Sure_btn.OnEachTap(OnSureClick);
        view.Goface_btn.Object.OnTap(OnGoFaceClick);
        AssetMgr.LoadAssetAsync(BG_ASSET_PATH, pictures => AssetMgr.LoadAssetAsync(AdvertisementPage.PATH + PathUtil.TemplateExtension, page =>
        {
            if (view.Obj_move_go.Alive() == null || page.GetAsset() is not SceneObject template) return;
            AddPages(template, (pictures.GetAsset() as SceneObject)?.Get<TexturesStaticLoad>());
        }));
    }

    public override void OnOpen()
    {
        view.Obj_movePos.Depth = view.depth + 1;
        (isFollowed, end) = (false, PanelID.None);
        While(open: UIMgr.OPENED_NEW, shown =>
        {
            if (!isFollowed || UIMgr.IsPassing(shown.id)) return;
            isFollowed = false;
            if (HasMore) scroll.MoveRight();      // who comes back has seen this page
            else end = shown.id;
        });
        // Not before he comes back: offers follow as soon as this goes, and would cover what he went to see.
        While(open: UIMgr.CLOSE_PANEL, closed =>
        {
            if (closed.id == end) Screens.CloseAdvertisementFace();
        });
    }

    public override void OnDestroy()
    {
        namelist.Clear();
        idlist.Clear();
    }

    void AddPages(SceneObject template, TexturesStaticLoad? pictures)
    {
        // The web's page stands first and tells of no event.
        var events = Activities.Adverts.ToList();
        for (var i = 0; i < namelist.Count; i++)
            ItemBase.AddRow<AdvertisementPage>(template, view.Obj_move_go.Object)
                .Show(pictures?.GetTexture(namelist[i]), events.ElementAtOrDefault(i - namelist.Count + events.Count));
        view.Obj_move_go.Reposition();
    }

    void OnSureClick()
    {
        isFollowed = false;
        if (HasMore) scroll.MoveRight();
        else Screens.CloseAdvertisementFace();
    }

    void OnGoFaceClick()
    {
        if (scroll.Index >= idlist.Count) return;
        isFollowed = true;
        if (!Activities.isHK || idlist[scroll.Index] != WebLink) ZORUR.GameDataMgr.faceGotoData.FaceGoto(idlist[scroll.Index]);
        else if (VersionMgr.enabled && VersionMgr.Instance.currentVS is { } version)
            ZAD.PluginsSdkMgr.StartWebView(version.sdkinfo.Split('|')[0]
                + string.Create(CultureInfo.InvariantCulture,
                $"{ZORUR.GameDataMgr.loginData.CurrentServerUnit.server_id}:{Player.ID}:{VersionMgr.Instance.userType}"));
    }
}

/// <summary>The picture of an event, with its name and what it promises.</summary>
[Template(PATH)]
public sealed partial class AdvertisementPage : ItemBase
{
    public const string PATH = "UI/AdvertisementUI/BGItem";

    /// <summary>The setting that says what each event's page shows: "2=1001,1002,1003;34=..".</summary>

    [At] List<SceneObject> prizes;

    public void Show(Texture? picture, ActivityUnit? told)
    {
        if (picture != null) bg_tex.MainTexture = picture;
        caption_go.Active = told != null;
        if (told == null) return;
        (name_txt.Text, des_txt.Text) = (told.cfg.name, told.cfg.Des);
        var best = SettingText(Config.advert_prizes).Split(';')
            .FirstOrDefault(page => page.StartsWith($"{told.activityID}=", StringComparison.Ordinal));
        var items = best == null ? [] : Util.GetArticle_Uint(best[(best.IndexOf('=') + 1)..]);
        foreach (var (place, icon) in prizes.Index())
        {
            icon.Active = place < items.Length;
            if (icon.Active) new InstanceIconItem(icon, IconType.Icon_goods).SetIconType(items[place]);
        }
    }
}

[Template("UI/Social/AdvertisementFace")]
public partial class AdvertisementUIPanel : PanelBase;
