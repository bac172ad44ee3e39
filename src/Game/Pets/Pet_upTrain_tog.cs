namespace Bannerhall.Game;

/// <summary>Training: dew changes the four attributes a little at a time, until all are full and the pet breaks through.</summary>
public sealed class Pet_upTrain_tog : TogContentMediatorBase<Pet_upTrain_togPanel>
{
    const int OnceMore = 5483, Level = 5485, Stop = 5487, IsBusy = 5488, NeedsLevel = 5489;
    const int GainHeight = -200, LineHeight = 56;
    const float ONCE_TRAIN_WAIT_TIME = 0.25f, BetweenGains = 0.15f;

    List<PetTrainItem> attItemList = [];
    readonly List<uint> _floatAttDelayIds = [];
    PetUnit data = null!;
    bool _isTraining;
    uint onceTrainDelayId;

    public override string Path => "UI/PetsUI/PetsGrowup/Pet_upTrain_tog";

    JSCPetTrainCtrCfg Next => CfgMgr.Instance.GetPetTrainCtrCfg(data.GetTrainCtrCfgId(data.TrainLv))!;

    /// <summary>The next training follows by itself.</summary>
    bool isTraining
    {
        get => _isTraining;
        set
        {
            _isTraining = value;
            view!.Label_onceTain_txt.Text = Text(value ? Stop : OnceMore);
            if (value) return;
            BehaviourUtil.StopRoutine(onceTrainDelayId);
            onceTrainDelayId = 0;
        }
    }

    /// <summary>All four attributes are full.</summary>
    public bool CanBreach => Next is var next && data.TrainAttack >= next.attack_all && data.TrainHp >= next.hp_all && data.TrainDef_phy >= next.def_phy_all
        && data.TrainDef_mag >= next.def_mag_all;

    public override void OnInit()
    {
        base.OnInit();
        view!.Button_train_go.OnEachTap(OnClickTrainBtn);
        view.Button_onceTrain_go.OnTap(OnClickOnceTrainBtn);
        view.Button_breach_go.OnTap(OnClickBreachBtn);
        attItemList = ItemBase.Rows<PetTrainItem>(view.Obj_attribute_list);
        (view.Label_attL_key_txt.Text, view.Label_attR_key_txt.Text) =
            ($"{Text(Texts.PetAttributes)}:\n{Text(Texts.PetAttributes + 1)}:", $"{Text(Texts.PetAttributes + 2)}:\n{Text(Texts.PetAttributes + 3)}:");
    }

    public override void OpenItem(PetUnit petUt, int depth)
    {
        base.OpenItem(petUt, depth);
        ZEventCenter.AddEventListener(MsgProp.StockChanged, ResPropCost);
        ZEventCenter.AddEventListener(MsgPet.Told, UpdatePanel);
        data = petUt;
        isTraining = false;
        UpdatePanel();
    }

    public override void CloseItem()
    {
        base.CloseItem();
        ZEventCenter.RemoveEventListener(MsgPet.Trained, ResTrain);
        ZEventCenter.RemoveEventListener(MsgProp.StockChanged, ResPropCost);
        ZEventCenter.RemoveEventListener(MsgPet.TrainingBroken, ResBreach);
        ZEventCenter.RemoveEventListener(MsgPet.Told, UpdatePanel);
        foreach (var id in _floatAttDelayIds) BehaviourUtil.StopRoutine(id);
        _floatAttDelayIds.Clear();
        isTraining = false;
        foreach (var row in attItemList) row.Clear();
    }

    public override void OnDestroy()
    {
        CloseItem();
        ItemBase.ClearItemBase(attItemList);
        base.OnDestroy();
    }

    void UpdatePanel()
    {
        view!.Label_trainLv_txt.Text = Text(Level, data.TrainLv);
        view.Label_power_txt.Text = $"{data.TrainPower}";
        view.Label_attL_value_txt.Text = $"{data.TrainAttack}\n{data.TrainHp}";
        view.Label_attR_value_txt.Text = $"{data.TrainDef_phy}\n{data.TrainDef_mag}";
        ShowProgress();
        ShowButtons();
        ResPropCost();
    }

    /// <summary>Each level counts from where the last one ended.</summary>
    void ShowProgress()
    {
        var (next, last) = (Next, data.TrainLv == 0 ? null : CfgMgr.Instance.GetPetTrainCtrCfg((int)data.TrainLv));
        (int Value, int Total, int Before)[] values =
        [
            (data.TrainAttack, next.attack_all, last?.attack_all ?? 0), (data.TrainHp, next.hp_all, last?.hp_all ?? 0),
            (data.TrainDef_phy, next.def_phy_all, last?.def_phy_all ?? 0), (data.TrainDef_mag, next.def_mag_all, last?.def_mag_all ?? 0),
        ];
        for (var i = 0; i < values.Length; i++)
            attItemList[i].UpdateItem(Text(Texts.PetAttributes + i), values[i].Value - values[i].Before, values[i].Total - values[i].Before);
        view!.Label_progress_txt.Text = JSUtil.GetPercent(attItemList.Sum(static row => row.ProgressValue) / 100, 1);
    }

    void ShowButtons()
    {
        var isPastEnd = data.TrainLv > PetsData.PET_MAX_TRAIN_LV;
        var isLevelMissing = !isPastEnd && data.Level < Next.level_limit;
        var canTrain = !isPastEnd && !isLevelMissing;
        if (canTrain && CanBreach) isTraining = false;
        view!.Label_lockTerm_txt.Text = isLevelMissing ? Text(NeedsLevel, Next.level_limit) : "";
        view.Button_breach_go.Active = canTrain && CanBreach;
        view.Button_onceTrain_go.Active = view.Button_train_go.Active = canTrain && !CanBreach;
        JSUtil.SetButtonState(view.Button_breach_go, data.TrainLv != PetsData.PET_MAX_TRAIN_LV);
    }

    void ResPropCost()
    {
        var (next, item) = (Next, CfgMgr.Instance.GetItemCfg(Next.item));
        view!.Obj_cost_num_go.Active = !CanBreach;
        view.Sprite_have_icon_sp.SpriteName = view.Sprite_cost_icon_sp.SpriteName = item?.largeIcon ?? "";
        var held = PetsData.Held(next.item);
        view.Label_have_num_txt.Text = $"{held}";
        view.Label_cost_num_txt.Text = data.TrainLv >= PetsData.PET_MAX_TRAIN_LV ? "" : held < next.itemnum
            ? JSUtil.GetRedTxt($"{next.itemnum}")
            : JSUtil.GetGreenTxt($"{next.itemnum}");
    }

    void ReqTrain()
    {
        if (!PetsData.IsEnough(Next.item, Next.itemnum))
        {
            isTraining = false;
            Screens.OpenPropGetwayFace(Next.item);
            return;
        }
        ZEventCenter.AddEventListener(MsgPet.Trained, ResTrain);
        MsgPet.Instance.ReqUpTrain(data.UiId, (uint)data.ItemId, data.TrainLv);
    }

    void OnClickTrainBtn()
    {
        if (isTraining) Say(IsBusy);
        else ReqTrain();
    }

    void OnClickOnceTrainBtn()
    {
        isTraining = !isTraining;
        if (isTraining) ReqTrain();
    }

    void OnClickBreachBtn()
    {
        ZEventCenter.AddEventListener(MsgPet.TrainingBroken, ResBreach);
        MsgPet.Instance.ReqTrainBreach(data.UiId, (uint)data.ItemId);
    }

    void ResTrain(Response15619 answer)
    {
        ZEventCenter.RemoveEventListener(MsgPet.Trained, ResTrain);
        ZAD.FloatTextMgr.Break(FLOAT_TEXT_ID.Float_pet_upTrain);
        ZAD.FloatTextMgr.FloatText(FLOAT_TEXT_ID.Float_pet_upTrain, 0,
            [Named(0, answer.addValueAttack), Named(1, answer.addValueHp), Named(2, answer.addValueDefPhy), Named(3, answer.addValueDefMag)]);
        foreach (var row in attItemList) row.PlayUpEffect();
        if (!isTraining) return;
        BehaviourUtil.StopRoutine(onceTrainDelayId);      // an answer of before may have been late
        onceTrainDelayId = BehaviourUtil.DelayCall(ONCE_TRAIN_WAIT_TIME, ReqTrain);

        static string Named(int place, int gain) =>
            $"{Text(Texts.PetAttributes + place)} {(gain < 0 ? JSUtil.GetRedTxt($"{gain}") : JSUtil.GetGreenTxt($"+{gain}"))}";
    }

    void ResBreach()
    {
        ZEventCenter.RemoveEventListener(MsgPet.TrainingBroken, ResBreach);
        var row = CfgMgr.Instance.GetPetTrainCtrCfg((int)data.TrainLv)!;
        _floatAttDelayIds.Clear();
        foreach (var (i, gain) in new[] { row.attack, row.hp, row.def_phy, row.def_mag }.Index())
            _floatAttDelayIds.Add(BehaviourUtil.DelayCall(i * BetweenGains, () =>
                ZAD.FloatTextMgr.FloatText(FLOAT_TEXT_ID.Float_skill_addAttribute, GainHeight - i * LineHeight,
                    [JSUtil.GetGreenTxt($"{Text(Texts.PetAttributes + i)}+{gain}")])));
        PetUpgrowFaceMdt.PET_PLAY_EFFECT.Raise();
        foreach (var item in attItemList) item.PlayBreachEffect();
    }
}

/// <summary>One attribute that is trained, and how full it is.</summary>
[Template("UI/PetsUI/PetsGrowup/Pet_upTrain_tog", "Obj_attribute_list/att_go")]
public sealed partial class PetTrainItem : ItemBase
{
    const float AfterBreach = 0.4f, Share = 25;

    [At("Label_tile")] Label labelKey;
    [At("Label_value")] Label labelValue;
    [At("Effect_breach")] TweenPosition effectBreach;
    [At("Effect_up")] SceneObject effectUp;

    uint tpDelayId;

    /// <summary>Out of 25: four full rows are the whole.</summary>
    public float ProgressValue { get; private set; }

    /// <param name="total">0 after the last level.</param>
    public void UpdateItem(string name, int value, int total)
    {
        (labelKey.Text, labelValue.Text) = (name, total == 0 ? Text(Texts.PetIsFull) : $"{value}/{total}");
        slider.Value = total == 0 ? 1 : Math.Clamp(value / (float)total, 0, 1);
        ProgressValue = slider.Value * Share;
    }

    public void PlayUpEffect() => effectUp.Burst();

    public void PlayBreachEffect()
    {
        effectBreach.Object.Active = true;
        effectBreach.Restart();
        tpDelayId = BehaviourUtil.DelayCall(effectBreach.Delay + effectBreach.Duration + AfterBreach, Clear);
    }

    public void Clear()
    {
        BehaviourUtil.StopRoutine(tpDelayId);
        effectBreach.Object.Active = effectBreach.Enabled = false;
    }
}

[Template("UI/PetsUI/PetsGrowup/Pet_upTrain_tog")]
public partial class Pet_upTrain_togPanel : PanelBase;
