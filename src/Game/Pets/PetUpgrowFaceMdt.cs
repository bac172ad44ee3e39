using System.Globalization;
using static Bannerhall.Game.PetUpgrowFaceMdt.PetToggle;
using static Bannerhall.Game.UIModelDisplayType;

namespace Bannerhall.Game;

/// <summary>One pet of the player: the animal itself at the left, at the right a page about it or for one way to grow.</summary>
[Screen(PanelID.PetUpgrowFace, Field = "petUpgrowMdt")]
public sealed partial class PetUpgrowFaceMdt : MediatorBase<PetUpgrowUIPanel>
{
    public enum PetToggle { infor, upLv, upStar, upTrain, len }

    /// <summary>Lets the light of success shine.</summary>
    public static readonly GameEvent PET_PLAY_EFFECT = new("PET_PLAY_EFFECT");
    public static readonly GameEvent PET_PLAY_ANIMATION = new("PET_PLAY_ANIMATION");

    const int TabNames = 5450, Follows = 70036, PowerHeight = -390;

    readonly List<(MToggleItem Tab, SceneObject Dot)> tabs = [];
    readonly Dictionary<int, TogContentMediator> contentItemDic = [];
    PetUnit? curPetUt;
    PetToggle curToggle;

    /// <summary>Opened from a hero's place for a pet, where it can be exchanged.</summary>
    public bool IsOfHero { get; private set; }

    /// <summary>The server has still to say that the new pet follows the hero.</summary>
    bool isExchanged;

    /// <summary>A page is being loaded; tabs rest meanwhile.</summary>
    bool isLocking;
    uint beforPower;

    public override int needPanelNum => 4;

    static PetsData Pets => ZORUR.GameDataMgr.petsData;

    /// <summary>Another pet takes the place of the one that is shown.</summary>
    public void SetDataPetId(string uiId)
    {
        curPetUt = Pets.GetPetUnit(uiId);
        if (!isOpen || curPetUt == null) return;
        LoadContentItem();
        UpdatePanel();
        isExchanged = true;
    }

    /// <param name="posType">0 from the lists of pets, 1 from a hero's place for one.</param>
    public void SetDataPet(string uiId, PetToggle toggle, int posType)
    {
        SetDataPetId(uiId);
        (curToggle, IsOfHero) = (toggle, posType != 0);
    }

    public override void OnInit()
    {
        isLocking = false;
        view.Button_close_go.OnTap(Screens.ClosePetUpgrowFace);
        view.Button_change_go.OnTap(static () => Screens.OpenPetSeleteWearListFace(Pets.GetPetList()));
        view.Button_unload_go.OnTap(Unload);
        view.Texture_pet_fbx.OnTap(PlayPetAnimation);
        view.Button_AccessPath_go.OnTap(() => Screens.OpenPropGetwayFace(curPetUt!.cfg.compose_chipId, curPetUt.cfg.compose_chip_num));
        for (var value = infor; value < len; value++)
        {
            var (button, toggle) = (view.Button_togItem_go.Instantiate(view.Grid_tag_grd.Object), value);
            button.Active = true;
            button.OnTap(() => OnClickTogBtn(toggle));
            var tab = HeroTabs.Make(button, null, (int)value);
            tab.SetToggleName(Text(TabNames + (int)value));
            tabs.Add((tab, button.Find("Sprite_redPoint")!));
        }
        view.Grid_tag_grd.Reposition();
    }

    public override void OnOpen()
    {
        if (curPetUt is not { } pet) return;
        view.Panel_close_pn.Depth = view.depth + 2;
        While(open: PET_PLAY_EFFECT, () => view.ui_success_ps.Burst());
        While(open: PET_PLAY_ANIMATION, PlayPetAnimation);
        While(open: MsgPet.Told, UpdatePanel);
        While(open: MsgProp.StockChanged, ShowDots);
        view.Texture_pet_fbx.Bind(MDT_Pet);
        ShowModel();
        LoadContentItem();
        UpdatePanel();
        UpdateTogSeleteState();
    }

    public override void OnClose()
    {
        view.Texture_pet_fbx.UnBind();
        foreach (var page in contentItemDic.Values) page.CloseItem();
    }

    public override void OnDestroy()
    {
        foreach (var (tab, _) in tabs) tab.OnDestroy();
        tabs.Clear();
        TogContentMediator.ClearItemBase(contentItemDic);
    }

    void ShowModel()
    {
        if (curPetUt is { } pet) PetModel.Show(pet, pet.OffsetPos, AniType.Take001, () => PetModel.Turn(view.Texture_pet_fbx, pet));
    }

    void LoadContentItem()
    {
        if (contentItemDic.TryGetValue((int)curToggle, out var known))
        {
            known.OpenItem(curPetUt!, view.depth + 1);
            return;
        }
        if (isLocking) return;      // the page that is on its way leads to this one
        var tab = (int)curToggle;
        TogContentMediator page = curToggle switch
        {
            upLv => new Pet_upLv_tog(),
            upStar => new Pet_upStar_tog(),
            upTrain => new Pet_upTrain_tog(),
            _ => new Pet_infor_tog()
        };
        isLocking = true;
        page.LoadInto(view.Obj_Right_go, () =>
        {
            (contentItemDic[tab], isLocking) = (page, false);
            if (isOpen) LoadContentItem();
            else page.CloseItem();
        });
    }

    void UpdatePanel()
    {
        if (curPetUt is not { } pet) return;
        // Until then it may still follow somebody else.
        if (isExchanged && pet.FollowHeroId == Roster.CurSeleteHeroId)
        {
            isExchanged = false;
            LoadContentItem();      // its bond works from now on
            ShowModel();
        }
        view.Label_name_txt.Text = pet.Name;
        PetsData.SetGrade(view.Quality_sp, null, pet.cfg.intel);
        view.Attach_lb.Text = pet.FollowHeroId == 0 ? "" : $"{Text(Follows)} {Roster.GetHeroUnit(pet.FollowHeroId)?.name}";
        view.power_lb.Text = pet.Power.ToString(CultureInfo.InvariantCulture);
        UnitMarks.Show(view.Grid_star_list, (int)pet.StarLv);
        ShowDots();
    }

    void ShowDots()
    {
        if (curPetUt is not { } pet) return;
        tabs[(int)infor].Dot.Active = false;
        tabs[(int)upLv].Dot.Active = Pets.CanLvupPet(pet);
        tabs[(int)upStar].Dot.Active = Pets.CanStarupPet(pet);
        tabs[(int)upTrain].Dot.Active = Pets.CanTrainupPet(pet);
    }

    void UpdateTogSeleteState()
    {
        foreach (var (tab, _) in tabs) tab.UpdateView(tab.ToggleValue == (int)curToggle);
        view.Button_change_go.Active = view.Button_unload_go.Active = IsOfHero && curPetUt is { FollowHeroId: not 0 } && curToggle == infor;
        view.Button_AccessPath_go.Active = curToggle != infor;
    }

    void OnClickTogBtn(PetToggle toggle)
    {
        if (isLocking || toggle == curToggle) return;
        curToggle = toggle;
        LoadContentItem();
        UpdateTogSeleteState();
    }

    void PlayPetAnimation()
    {
        if (curPetUt != null) PetModel.Play(curPetUt, AniType.Take001);
    }

    void Unload()
    {
        Once(open: MsgLogin.PlayerChanged, ResPlayerInfo);
        Once(open: MsgPet.Unloaded, ResPetUnload);
        beforPower = Player.Power;
        MsgPet.Instance.ReqUnload(curPetUt!.UiId);
    }

    void ResPetUnload() => Screens.ClosePetUpgrowFace();

    void ResPlayerInfo()
    {
        if (Player.Power > beforPower) ZAD.FloatTextMgr.FloatText(FLOAT_TEXT_ID.Float_Fighting_tips, PowerHeight, [beforPower, Player.Power]);
    }
}

[Template("UI/PetsUI/PetUpgrowFace")]
public partial class PetUpgrowUIPanel : PanelBase
{
    [At("Obj_Left_go/Power_lb/num_lb")] public Label power_lb;
}
