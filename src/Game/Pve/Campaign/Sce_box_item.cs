namespace Bannerhall.Game;

/// <summary>A box: for stars in the bar below the map, or beside the stage that holds it.</summary>
[Template(PATH)]
public sealed partial class Sce_box_item : ItemBase
{
    public const string PATH = "UI/SceneUI/Sce_box_item";
    const string TIP = "UI/SceneUI/SceBoxRewardTip";
    const int StageBox = 2, HeldBy = 221;
    const float Shrunk = 0.7f;

    [At("Sprite_box")] Sprite _spn_box;
    [At("Obj_ps")]     SceneObject _particle;
    [At("Obj_ps/ui_guanqiabaoxiang_tiao")]  SceneObject _particle_box;
    [At("Obj_ps/ui_guanqiabaoxiang_lizi")]  SceneObject _particle_lizi;
    [At("Label_stars")] Label _starsNum;

    SceneObject? _obj_box_tip;
    RewardBoxUnit? boxUnit;
    int index;
    string _tipFile = "";
    uint checkId, chapterId;

    static BoxRewardsData Boxes => ZORUR.GameDataMgr.boxRewardData;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        _spn_box.OnTap(LookBoxReward);
    }

    /// <summary>A box for stars.</summary>
    public void Init(uint boxId, int index, int chapterId, bool isShowStars)
    {
        boxUnit = Boxes.GetRewardBoxUnit(boxId);
        (this.index, this.chapterId) = (index, (uint)chapterId);
        var needed = Levels.GetChapterUnit(chapterId)?.boxRewards.ElementAtOrDefault(index)?.stars ?? 0;
        _tipFile = $"{Levels.GetChapterSumStars(chapterId)}/{needed}";
        _particle_box.Active = false;
        _starsNum.Text = $"{needed}";
        _starsNum.Object.Active = isShowStars;
    }

    /// <summary>The box of a stage.</summary>
    public void Init(SceBoxData data)
    {
        mTransform!.Object.Name = $"PassBox-{data.id}";
        mTransform.LocalPosition = data.pos;
        boxUnit = Boxes.GetRewardBoxUnit((uint)data.id);
        (index, checkId) = (StageBox, (uint)data.checkId);
        _tipFile = Text(HeldBy, CfgMgr.Instance.GetCheckpointCfg(data.checkId)?.name);
        _particle_lizi.Active = _starsNum.Object.Active = false;
    }

    public void RefreshPanel()
    {
        if (mTransform.Alive() is not { Object.Active: true } || boxUnit is not { } box) return;
        if (box.uiType == BoxUIType.bt_star) ShowTip(box);
        _spn_box.SpriteName = GetBoxSpriteName();
        _spn_box.Transform.LocalScale = new Vector3(Shrunk, Shrunk, 1);
        _particle.Active = box.isReceivable;
        if (box.uiType != BoxUIType.bt_check) return;
        // The one that hops stands for the picture, which is still what is tapped.
        _spn_box.Alpha = box.isReceivable ? 1 / 255f : 1;
        _particle_box.GetBelow<EffectPlace>(includeInactive: true)!.Show(box.isReceivable ? "q_ui/baoxiang_guang" : "");
    }

    /// <summary>Some boxes tell what is in them, until they are opened.</summary>
    void ShowTip(RewardBoxUnit box)
    {
        var isShown = box.cfg.rewardDes != "" && box.count == 0;
        if (isShown && _obj_box_tip == null && AssetMgr.GetLoadedTemplate(TIP) is { } template)
        {
            _obj_box_tip = template.Instantiate(mTransform!.Object);
            _obj_box_tip.Transform.LocalPosition = new Vector3(78, 115, 0);
        }
        if (_obj_box_tip == null) return;
        _obj_box_tip.Active = isShown;
        if (_obj_box_tip.GetBelow<Label>(includeInactive: true) is { } text) text.Text = box.cfg.rewardDes;
    }

    public string GetBoxSpriteName() => index is < 0 or > 2 ? "" : $"zjbx{index * 2 + (boxUnit!.count > 0 ? 2 : 1):00}";

    public void LookBoxReward()
    {
        if (boxUnit is not { } box) return;
        var isHeld = index != StageBox || !Levels.IsPassLevel((int)checkId);
        Screens.OpenBoxRewardsFace(box.id, isHeld ? _tipFile : "", chapterId, checkId, false);
    }

    public override void OnDestroy()
    {
        (_obj_box_tip, boxUnit) = (null, null);
        base.OnDestroy();
    }
}
