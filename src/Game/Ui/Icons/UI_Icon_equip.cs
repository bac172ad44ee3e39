namespace Bannerhall.Game;

/// <summary>The icon of a piece of equipment, a treasure or a fate stone.</summary>
[Template("UI/Share/UI_Icon_equip")]
public sealed partial class UI_Icon_equip : UI_Icon
{
    const int ShinesFrom = 4;      // quality

    static readonly Color dark = new(0.5f, 0.5f, 0.5f);

    [At("Sprite_icon")]                          Sprite main;
    [At("Sprite_icon03")]                        Sprite third;
    [At("Sprit_quatily")]                        Sprite frame;
    [At("Sprite_level")]                         SceneObject levelBadge;
    [At("Sprite_level/Label_level")]             Label levelLabel;
    [At("Sprite_refineLevel")]                   SceneObject refineBadge;
    [At("Sprite_refineLevel/Label_refinel_level")] Label refineLabel;
    [At("liuguang")]                             SceneObject shine;
    [At("liuguangFrame")]                        SceneObject shineFrame;
    [At("taozhuang_zi")]                         SceneObject purpleSet;
    [At("taozhuang_huang")]                      SceneObject yellowSet;
    [At("taozhuang_hong")]                       SceneObject redSet;
    [At("taozhuang_sss")]                        SceneObject highestSet;
    [At("star_go")]                              SceneObject starRow;

    readonly List<Sprite> stars = [];

    /// <summary>The quality of the item shown last.</summary>
    int level;

    EquipUnit? Owned => ZORUR.GameDataMgr.equipData.GetEquipUnit(equipItem);

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        foreach (var star in starRow.Transform.Children)
            if (star.Object.Active && star.Object.Get<Sprite>() is { } sprite) stars.Add(sprite);
        levelBadge.Active = refineBadge.Active = false;
        ShowSetGlow(null);
    }

    /// <summary>An owned piece.</summary>
    public override void Initialize(string uniqueId)
    {
        base.Initialize(uniqueId);
        ShowRow();
        SetLevelState(false, -1);
        SetRefineLevelState(false, -1);
        SetTaozhuangEffect(false);
        shine.Active = false;
        SetLiuGuang(true);
    }

    /// <inheritdoc cref="Initialize(string)"/>
    public void Initialize(EquipUnit unit)
    {
        (UID, equipItem) = (unit.id, unit.equipId);
        ShowRow();
        SetLevelState(false, (int)unit.strengthenLv);
        SetRefineLevelState(false, (int)unit.refineLv);
        SetTaozhuangEffect(false);
        shine.Active = false;
        SetLiuGuang(true);
    }

    /// <summary>Any piece, by its row of the item table.</summary>
    public new void Initialize(uint itemId)
    {
        UID = itemId;
        ShowRow();
        shine.Active = false;
        SetLiuGuang(true);
        SetEquipStars(false, -1);
    }

    public void MingGeInitialize(uint itemId)
    {
        UID = itemId;
        if (CfgMgr.Instance.GetItemCfg((int)itemId) is { } row) main.SpriteName = third.SpriteName = row.icon;
        main.Object.Active = frame.Object.Active = false;
        third.Object.Active = true;
        SetLiuGuang(true);
        shine.Active = false;
        SetEquipStars(false, -1);
    }

    /// <param name="lv">-1 for that of the owned piece.</param>
    public void SetLevelState(bool isShow, int lv)
    {
        levelLabel.Text = $"Lv{(lv == -1 ? (int)(Owned?.strengthenLv ?? 1) : lv)}";
        levelBadge.Active = isShow;
        FitBadges();
        SetEquipStars(isShow, -1);
    }

    /// <inheritdoc cref="SetLevelState"/>
    public void SetRefineLevelState(bool isShow, int lv)
    {
        var shown = lv == -1 ? (int)(Owned?.refineLv ?? 0) : lv;
        refineLabel.Text = $"{shown}阶";
        refineBadge.Active = isShow && shown != 0;
        FitBadges();
    }

    /// <summary>Both stand in one line: long ones are written smaller.</summary>
    void FitBadges()
    {
        const int roomy = 7, usual = 22, small = 17;      // letters; sizes
        levelLabel.FontSize = refineLabel.FontSize = refineBadge.Active && levelLabel.Text.Length + refineLabel.Text.Length > roomy ? small : usual;
    }

    /// <summary>Five stars a colour; the last ones are lit first.</summary>
    /// <param name="starsLv">-1 for that of the owned piece.</param>
    public void SetEquipStars(bool isShow, int starsLv)
    {
        if (isShow && equipItem != "" && starsLv == -1) starsLv = Owned is { } piece && piece.isHaveUpstars(false) ? (int)piece.starsLv : 0;
        starRow.Active = isShow && equipItem != "" && starsLv > 0;
        if (!starRow.Active) return;

        var picture = ((starsLv - 1) / 5) switch { 0 => "lvshengxing", 1 => "lanshengxing", 2 => "zishengxing", 3 => "chengshengxing", _ => null };
        var lit = (starsLv - 1) % 5 + 1;
        for (var i = 0; i < stars.Count; i++)
        {
            if (picture != null) stars[i].SpriteName = picture;
            stars[i].Object.Active = stars.Count - 1 - i < lit;
        }
    }

    /// <summary>The glow of a piece whose suit is complete.</summary>
    public void SetTaozhuangEffect(bool isShow)
    {
        var isEquipment = UID != 0 && CfgMgr.Instance.GetItemCfg((int)UID)?.type == (int)PROP_TYPE.PT_EQUIP;
        ShowSetGlow(isShow && isEquipment ? level : null);
    }

    public void SetLiuGuang(bool isOn) => shineFrame.Active = isOn && level >= ShinesFrom;

    public void LockIcon(bool isUnlocked)
    {
        SetLiuGuang(isUnlocked);
        Tint(isUnlocked ? Color.White : Grey, main, third, frame);
    }

    public void SetIconColor(bool isFull)
    {
        SetLiuGuang(isFull);
        Tint(isFull ? Color.White : dark, main, third, frame);
    }

    public void SetTipsFace(bool isOn) => SetTips(isOn, TIPS_TYPE.TP_Prop, main, third);

    /// <summary>A tap opens the piece, beside what taps did already.</summary>
    /// <param name="list">Where that screen leads on to the next piece.</param>
    public void SetEquipInfoFace(bool isOn, NextEquipType list)
    {
        main.SetTouchable(isOn);
        third.SetTouchable(isOn);
        if (!isOn) return;
        Listener.Of(main.Object).Click.Add(_ => Screens.OpenEquipInfoFace(equipItem, list));
        Listener.Of(third.Object).Click.Set(Listener.Of(main.Object).Click);
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        CloseTips();
    }

    void ShowRow()
    {
        if (CfgMgr.Instance.GetItemCfg((int)UID) is not { } row) return;
        var isOther = (PROP_TYPE)row.type is PROP_TYPE.PT_ORNAMENT or PROP_TYPE.PT_MINGGE;
        main.SpriteName = third.SpriteName = row.icon;
        main.Object.Active = !isOther;
        third.Object.Active = isOther;
        frame.Object.Active = true;
        frame.SpriteName = GetIconQuatily(row.level);
        level = row.level;
    }

    void ShowSetGlow(int? quality)
    {
        purpleSet.Active = quality == 4;
        yellowSet.Active = quality == 5;
        redSet.Active = quality == 6;
        highestSet.Active = quality == 7;
    }
}
