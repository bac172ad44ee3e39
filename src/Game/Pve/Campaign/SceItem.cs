using static Bannerhall.Game.CHECK_POINT_STATE;

namespace Bannerhall.Game;

/// <summary>A stage on the map.</summary>
[Template(NAME)]
public sealed partial class SceItem : ItemBase
{
    public const string NAME = "UI/SceneUI/SceItem";
    const float BIG_SCE_Y = 112, LARGE_SCE_Y = 112, MINGJIANG_SCE_Y = 120;      // the mark of a new stage above each kind

    [At("Obj_newTip")] SceneObject _newTip;

    [At("big_sce")] SceneObject _big_sce;
    [At("big_sce/Sprite_dikuang")] Sprite _big_dikuang;
    [At("big_sce/Sprite_dikuang/Sprite_icon")] Sprite _big_icon;
    [At("big_sce/Label_name")] Label _big_name;
    [At("big_sce/needs_txt")] Label needs;
    [At("big_sce/Sprite_star1")] SceneObject star1;
    [At("big_sce/Sprite_star2")] SceneObject star2;
    [At("big_sce/Sprite_star3")] SceneObject star3;

    [At("large_sce")] SceneObject _large_sce;
    [At("large_sce/icon")] Sprite _large_icon;
    [At("large_sce/Label_name")] Label _large_name;

    [At("mingjiang_sce")] SceneObject _mingjiang_sce;
    [At("mingjiang_sce/Sprite_name/Label_name")] Label _mingjiang_name;
    [At("mingjiang_sce/offset/disc_sp")] Sprite _mingjiang_dikuang;

    CheckPointUnit? checkPoint;

    public uint ID { get; private set; }

    static LevelMgr Rules => ZORUR.LevelMgr;

    SceneObject? Kind => checkPoint switch
    {
        { bigType: FunctionType.CBT_mingjiang } => _mingjiang_sce,
        { bigType: FunctionType.CBT_normal, isLarge: true } => _large_sce,
        { bigType: FunctionType.CBT_normal or FunctionType.CBT_elite } => _big_sce,
        _ => null,
    };

    public void InitData(uint id)
    {
        if (checkPoint?.id == id) return;
        (ID, checkPoint) = (id, Levels.GetCheckPointUnit(id));
        Kind?.OnTap(EnterCheck);
    }

    public void UpdateView(uint id)
    {
        (ID, checkPoint) = (id, Levels.GetCheckPointUnit(id));
        if (checkPoint.cfg is not { } row) return;
        mTransform!.Object.Name = $"{row.name}-{row.id}";
        mTransform.LocalPosition = JSUtil.GetVector3(row.localPos);
        _big_sce.Active = _large_sce.Active = _mingjiang_sce.Active = false;
        var isOpen = Rules.IsOpening(checkPoint, isFloat: false);
        if (Kind is { } kind) kind.Active = true;
        if (Kind == _large_sce) Refresh_large(isOpen);
        else if (Kind == _big_sce) Refresh_big(row, isOpen);
        else if (Kind == _mingjiang_sce) Refresh_mingjiang(row, isOpen);

        var isNew = id == Levels.NewOpenCheckID && row.isShowNew;
        _newTip.Active = isNew && checkPoint.bigType != FunctionType.CBT_mingjiang;
        if (_big_dikuang.Get<TweenScale>() is { } breath)
        {
            if (isNew) breath.PlayForward();
            else breath.Enabled = false;
        }
        UIEffect.Active = isNew && checkPoint.bigType == FunctionType.CBT_mingjiang;
    }

    void Refresh_large(bool isOpen)
    {
        const string passed = "guanka_jijiangkaifang", open = "guanka_yiwancheng", locked = "guanka_weiwancheng";
        _large_name.Text = checkPoint!.cfg!.name;
        if (!isOpen) _large_icon.SpriteName = locked;
        else if (checkPoint.state != CPS_UNLOCK) _large_icon.SpriteName = checkPoint.state == CPS_FINISH ? passed : open;
        if (_large_sce.Get<BoxCollider>() is { } area) area.Enabled = checkPoint.state != CPS_FINISH;
        PlaceMark(LARGE_SCE_Y);
    }

    void Refresh_big(JSCCheckpointCfg row, bool isOpen)
    {
        _big_name.Text = row.name;
        _big_icon.SpriteName = row.LevelIcon;
        needs.Text = Rules.IsOpening_lv(checkPoint!, isFloat: false) ? "" : Text(Texts.Level, row.need_role_level);
        (star1.Active, star2.Active, star3.Active) = (checkPoint!.stars > 0, checkPoint.stars > 1, checkPoint.stars > 2);
        _big_dikuang.SpriteName = Disc(isOpen);
        _big_icon.Color = isOpen ? Color.White : new Color(0, 1, 1);      // drawn in grey
        PlaceMark(BIG_SCE_Y);
    }

    /// <summary>The stars that it shows above so many.</summary>
    public SceneObject[] StarsAbove(uint count) =>
        _big_sce.Active ? [.. new[] { star1, star2, star3 }.Skip((int)count).Where(static star => star.Active)] : [];

    void Refresh_mingjiang(JSCCheckpointCfg row, bool isOpen)
    {
        _mingjiang_name.Text = row.name;
        _mingjiang_dikuang.SpriteName = Disc(isOpen);
        PlaceMark(MINGJIANG_SCE_Y);
    }

    public string ModelName => checkPoint?.leader?.icon ?? "";

    /// <summary>A famous general, to stand on his marker; of stone until he can be challenged.</summary>
    public Statue CreateModel(UIFBXDisplaySprite screen)
    {
        var figure = new Statue(screen, offset);
        figure.Light(isLit: true, isStone: !Rules.IsOpening(checkPoint!, isFloat: false));
        return figure;
    }

    static string Disc(bool isOpen) => isOpen ? "daguanka_yiwancheng" : "daguanka_weiwancheng";

    void PlaceMark(float y) => _newTip.Transform.LocalPosition = new Vector3(0, y, 0);

    public void EnterCheck()
    {
        var stage = checkPoint!;
        Levels.curMapID = stage.id;
        switch (stage.bigType)
        {
            case FunctionType.CBT_normal or FunctionType.CBT_elite:
                if (Rules.IsOpening(stage, isFloat: true)) Screens.OpenSceneInfoFace();
                else if (!Rules.IsOpening_lv(stage, isFloat: false)) Screens.sceneFaceMdt?.TeachSweeping(stage);
                break;
            case FunctionType.CBT_mingjiang:
                if (Rules.IsOpening(stage, isFloat: true) && Rules.CanEnterCP_bigCount(stage, 1, isFloat: true))
                    Screens.OpenSceneMingjiangceInfoFace();
                break;
        }
    }
}
