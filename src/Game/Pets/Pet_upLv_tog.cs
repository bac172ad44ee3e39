namespace Bannerhall.Game;

/// <summary>Levels: the pet eats, and its bar runs up through what it has gained.</summary>
public sealed class Pet_upLv_tog : TogContentMediatorBase<Pet_upLv_togPanel>, IZUpdate
{
    const int AtMost = 5432, NoFood = 5434;
    const float SecondsOfRun = 0.8f;

    List<PetFood> propItemList = [];
    PetUnit data = null!;

    // What the running bar shows.
    bool isPlayingUpgrade;
    uint beforLv;
    float beforExp, upgradeSpeed;

    public override string Path => "UI/PetsUI/PetsGrowup/Pet_upLv_tog";

    public override void OnInit()
    {
        base.OnInit();
        view!.Button_one_go.OnEachTap(() => ReqUplevel(1));
        view.Button_five_go.OnEachTap(() => ReqUplevel(5));
        propItemList = ItemBase.Rows<PetFood>(view.Grid_prop_grd.Object);
        var names = string.Join('\n', Enumerable.Range(Texts.PetAttributes, 4).Select(static id => Text(id) + ":"));
        (view.Label_att_key_txt.Text, view.Label_att_key2_txt.Text) = (names, names);
    }

    public override void OpenItem(PetUnit petUt, int depth)
    {
        base.OpenItem(petUt, depth);
        data = petUt;
        (beforLv, beforExp) = (data.Level, data.Exp);
        AllUpdate.AddUpdate(this);
        ZEventCenter.AddEventListener(MsgProp.StockChanged, ResPropCost);
        ZEventCenter.AddEventListener(MsgPet.Told, ResUpLevel);
        view!.Label_name_txt.Text = data.Name02;
        RefreshUpgradeExp();
        ResPropCost();
    }

    public override void CloseItem()
    {
        base.CloseItem();
        AllUpdate.RemoveUpdate(this);
        ZEventCenter.RemoveEventListener(MsgProp.StockChanged, ResPropCost);
        ZEventCenter.RemoveEventListener(MsgPet.Told, ResUpLevel);
        isPlayingUpgrade = false;
    }

    public override void OnDestroy()
    {
        CloseItem();
        ItemBase.ClearItemBase(propItemList);
        base.OnDestroy();
    }

    /// <summary>The bar runs up to where the pet is; every level on the way is celebrated.</summary>
    public void ZUpdate()
    {
        if (!isPlayingUpgrade) return;
        beforExp += upgradeSpeed * RunningGame.Current.Clock.Delta;
        if (beforLv < data.Level && beforExp >= ExperienceOf(beforLv))
        {
            beforExp -= ExperienceOf(beforLv++);
            view!.shengji_changtiaoguang_chang_ps.Burst();
            // Several levels at once come faster than the words for them rise.
            if (ZAD.FloatTextMgr.Units(FLOAT_TEXT_ID.Float_pet_upLv).All(static words => !words.IsLife))
                ZAD.FloatTextMgr.FloatText(FLOAT_TEXT_ID.Float_pet_upLv, 0, []);
        }
        else if (beforLv >= data.Level && beforExp >= data.Exp) (isPlayingUpgrade, beforLv, beforExp) = (false, data.Level, data.Exp);
        RefreshUpgradeExp();
    }

    void RefreshUpgradeExp()
    {
        var (lv, exp, full) = (beforLv, (uint)beforExp, ExperienceOf(beforLv));
        var cap = PetsData.LevelCap(data);
        view!.Label_lvTip_txt.Text = Text(AtMost, cap);
        JSUtil.SetButtonState(view.Button_one_go, data.Level < cap);
        JSUtil.SetButtonState(view.Button_five_go, data.Level < cap);
        view.Label_lv_txt.Text = $"{lv}";
        view.Label_valueL_txt.Text = ValuesAt(lv);
        var isMax = lv >= PetsData.PET_MAX_LV;
        view.Label_nextLv_txt.Text = isMax ? "Max" : $"{lv + 1}";
        view.Label_exp_txt.Text = isMax ? Text(Texts.PetIsFull) : $"{exp}/{full}";
        view.Sprite_exp_sp.FillAmount = isMax || full == 0 ? 1 : Math.Min(1, exp / (float)full);
        view.Label_valueR_txt.Text = isMax ? string.Join('\n', Enumerable.Repeat(Text(Texts.PetIsFull), 4)) : ValuesAt(lv + 1);
    }

    void ResPropCost()
    {
        var food = PetsData.PET_UPGRADE_ITEM_ARR;
        for (var i = 0; i < propItemList.Count; i++) propItemList[i].Show(food[i]);
    }

    void ReqUplevel(uint times)
    {
        if (!Array.Exists(PetsData.PET_UPGRADE_ITEM_ARR, static food => PetsData.Held((int)food) > 0))
        {
            Say(NoFood);
            return;
        }
        ZORUR.GameDataMgr.petsData.curPet = data;
        MsgPet.Instance.ReqUpLevel(data.UiId, times, (uint)data.ItemId);
    }

    void ResUpLevel()
    {
        var way = 0L;
        for (var level = beforLv; level < data.Level; level++) way += ExperienceOf(level);
        upgradeSpeed = Math.Max(1, way + data.Exp - beforExp) / SecondsOfRun;
        isPlayingUpgrade = true;
    }

    JSCPetUpgradeCfg? Row(uint level) => CfgMgr.Instance.GetPetUpgradeCfg(data.GetUpgradeCfgId(level));
    uint ExperienceOf(uint level) => (uint)(Row(level)?.up_exp ?? 0);
    string ValuesAt(uint level) => Row(level) is { } row ? $"{row.attack}\n{row.hp}\n{row.def_phy}\n{row.def_mag}" : "";
}

/// <summary>Something that pets eat, and what it is worth.</summary>
[Template("UI/PetsUI/PetsGrowup/Pet_upLv_tog", "Obj_upgrade/Grid_prop_grd/food_go")]
public sealed partial class PetFood : HeroBook
{
    [At("Label_value")] Label labelNum;

    public override void Show(uint id)
    {
        base.Show(id);
        labelNum.Text = $"经验{CfgMgr.Instance.GetItemCfg((int)id)?.add_value}";
    }
}

[Template("UI/PetsUI/PetsGrowup/Pet_upLv_tog")]
public partial class Pet_upLv_togPanel : PanelBase;
