namespace Bannerhall.Game;

/// <summary>Stars: stones, and other pets of the same kind, for higher attributes and now and then a special one.</summary>
public sealed class Pet_upStar_tog : TogContentMediatorBase<Pet_upStar_togPanel>
{
    const int NothingNew = 5407, NeedsLevel = 5441, Stars = 5442, TooLittle = 5443;

    PetUnit data = null!;
    InstanceIconItem matIcon01 = null!, matIcon02 = null!;
    bool isPropFull01, isPropFull02;

    public override string Path => "UI/PetsUI/PetsGrowup/Pet_upStar_tog";

    static PetsData Pets => ZORUR.GameDataMgr.petsData;
    JSCPetUpStarCfg? Row(uint star) => CfgMgr.Instance.GetPetUpStarCfg(data.GetStarUpCfgId(star));
    bool IsMax => data.StarLv >= PetsData.PET_MAX_STAR_LV;

    public override void OnInit()
    {
        base.OnInit();
        matIcon01 = new InstanceIconItem(view!.Obj_mat01_go, IconType.Icon_goods);
        matIcon02 = new InstanceIconItem(view.Obj_mat02_go, IconType.Icon_goods);
        view.Button_upStar_go.OnTap(OnClickUpStarBtn);
        view.Label_att_key_txt.Text = string.Join('\n', Enumerable.Range(Texts.PetAttributes, 4).Select(static id => Text(id) + ":"));
    }

    public override void OpenItem(PetUnit petUt, int depth)
    {
        base.OpenItem(petUt, depth);
        ZEventCenter.AddEventListener(MsgProp.StockChanged, ResPropCost);
        data = petUt;
        UpdatePanel();
    }

    public override void CloseItem()
    {
        base.CloseItem();
        ZEventCenter.RemoveEventListener(MsgPet.StarRaised, ResUpStar);
        ZEventCenter.RemoveEventListener(MsgProp.StockChanged, ResPropCost);
        isPropFull01 = isPropFull02 = false;
    }

    public override void OnDestroy()
    {
        CloseItem();
        matIcon01.Clear();
        matIcon02.Clear();
        base.OnDestroy();
    }

    void UpdatePanel()
    {
        var (row, next) = (Row(data.StarLv), IsMax ? null : Row(data.StarLv + 1));
        view!.Label_curLv_txt.Text = Text(Stars, data.StarLv);
        view.Label_nextLv_txt.Text = IsMax ? Text(Texts.PetIsFull) : Text(Stars, data.StarLv + 1);
        view.Label_curAtt_txt.Text = Values(row);
        view.Label_nextAtt_txt.Text = Values(next);
        view.Label_speAtt_txt.Text = next is { lock_specail_att: not 0 and var special }
            ? $"【{CfgMgr.Instance.GetPetSpecailAttCfg(special)?.name}】"
            : Text(NothingNew);
        JSUtil.SetButtonState(view.Button_upStar_go, !IsMax && data.Level >= (row?.level_term ?? 0));
        ResPropCost();
    }

    void ResPropCost()
    {
        if (Row(data.StarLv) is not { } step) return;
        ShowMaterial(matIcon01, step.cost_item1);
        ShowMaterial(matIcon02, data.cfg.propId);
        view!.Label_term_txt.Text = !IsMax && data.Level < step.level_term ? Text(NeedsLevel, step.level_term) : "";
        if (IsMax)
        {
            view.Label_mat01_txt.Text = view.Label_mat02_txt.Text = "Max";
            return;
        }
        var others = Pets.GetPetMaterialList(step.cost_item2, data.UiId).Count;
        (isPropFull01, isPropFull02) = (PetsData.IsEnough(step.cost_item1, step.cost_num1), others >= step.cost_num2);
        view.Label_mat01_txt.Text = $"{Marked(PetsData.Held(step.cost_item1), isPropFull01)}/{step.cost_num1}";
        view.Label_mat02_txt.Text = $"{Marked((uint)others, isPropFull02)}/{step.cost_num2}";

        static string Marked(uint held, bool isEnough) => isEnough ? JSUtil.GetGreenTxt($"{held}") : JSUtil.GetRedTxt($"{held}");
    }

    void OnClickUpStarBtn()
    {
        if (Row(data.StarLv) is not { } step) return;
        if (!isPropFull01 || !isPropFull02)
        {
            PropData.TellMissing(TooLittle, isPropFull01 ? data.cfg.propId : step.cost_item1);
            return;
        }
        ZEventCenter.AddEventListener(MsgPet.StarRaised, ResUpStar);
        Pets.curPet = data;
        MsgPet.Instance.ReqUpStar(data.UiId, [.. Pets.GetPetMaterialList(step.cost_item2, data.UiId).Take(step.cost_num2)], (uint)data.ItemId);
    }

    void ResUpStar()
    {
        ZEventCenter.RemoveEventListener(MsgPet.StarRaised, ResUpStar);
        UpdatePanel();
        Screens.OpenPetUpstarWindowFace(data);
    }

    static string Values(JSCPetUpStarCfg? row) =>
        row == null ? string.Join('\n', Enumerable.Repeat(Text(Texts.PetIsFull), 4)) : $"{row.attack}\n{row.hp}\n{row.def_phy}\n{row.def_mag}";

    /// <summary>A tap tells where it comes from.</summary>
    static void ShowMaterial(InstanceIconItem slot, int item) => slot.SetIconType((uint)item, (UI_Icon _) => slot.GoodsIcon!.SetPropGetway(true));
}

[Template("UI/PetsUI/PetsGrowup/Pet_upStar_tog")]
public partial class Pet_upStar_togPanel : PanelBase;
