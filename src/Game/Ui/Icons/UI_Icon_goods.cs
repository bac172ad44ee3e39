using System.Globalization;
using static Bannerhall.Game.PROP_TYPE;

namespace Bannerhall.Game;

/// <summary>The icon of any item. Its type decides which of three pictures shows: they differ in size and place.</summary>
[Template("UI/Share/UI_Icon_goods")]
public sealed partial class UI_Icon_goods : UI_Icon
{
    const int ShinesFrom = 4;      // quality

    [At("LabelNum")]         Label count;
    [At("LabelName")]        Label name;
    [At("Sprite_icon")]      Sprite main;
    [At("Sprite_icon02")]    Sprite second;
    [At("Sprite_icon03")]    Sprite third;
    [At("Sprit_quatily")]    Sprite frame;
    [At("liuguang")]         SceneObject shine;
    [At("liuguangFrame")]    SceneObject shineFrame;
    [At("Sprite_suipian")]   Sprite shard;
    [At("LabelPart")]        Label part;
    [At("Sprite_double")]    SceneObject doubled;
    [At("Obj_double")]       SceneObject timesTwo;
    [At("Alliance_Monster")] SceneObject allianceMonster;
    [At("chouKaBai")]        SceneObject drawnWhite;
    [At("chouKaLv")]         SceneObject drawnGreen;
    [At("chouKaLan")]        SceneObject drawnBlue;
    [At("chouKaZi")]         SceneObject drawnPurple;
    [At("chouKaCheng")]      SceneObject drawnOrange;
    [At(".")]                Toggle toggle;

    SceneObject? ascension;
    JSCItemCfg? cfg;
    DragScroll? dragsUp, dragsAcross;
    bool isOther, isOther3;

    /// <summary>The picture that shows.</summary>
    Sprite Visible => isOther ? second : isOther3 ? third : main;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        ascension = viewGO.Find("Sprite_feisheng");
        SetChouKa(0);
    }

    public override void Initialize(uint id)
    {
        UID = id;
        cfg = CfgMgr.Instance.GetItemCfg((int)id);
        if (cfg == null) return;

        main.SpriteName = second.SpriteName = third.SpriteName = cfg.icon;
        var type = (PROP_TYPE)cfg.type;
        isOther = type is PT_HERO_CHIP or PT_HERO or PT_GODEQUIP_CHIP or PT_GODEQUIP or PT_GAMSTONE or PT_PET_CHIP or PT_PET or PT_FEISHENG;
        isOther3 = type is PT_ORNAMENT or PT_MINGGE;
        main.Object.Active = !isOther && !isOther3;
        second.Object.Active = isOther;
        third.Object.Active = isOther3;
        frame.SpriteName = GetIconQuatily(cfg.level);
        SetSuiPain(true);
        SetFeisheng(true);
        SetLiuGuang(true);
        SetDoubleActive(false, false);
        shine.Active = allianceMonster.Active = false;
    }

    /// <summary>All digits, however large the count is.</summary>
    public void SetGoodNum(uint num) => count.Text = num.ToString(CultureInfo.InvariantCulture);
    public void SetGoodNum(string text) => count.Text = text;

    /// <summary>What the bag holds of it.</summary>
    public void SetGoodNum() => SetGoodNum(Bag.GetPropUnitCount(UID));

    public string GetGoodNum() => count.Text;
    public void SetNumberState(bool isShow) => count.Object.Active = isShow;
    public void SetNumberColor(Color color) => count.Color = color;
    public void SetGoodNumPos(float x, float y, float z) => count.Transform.LocalPosition = new Vector3(x, y, z);

    public void SetName()
    {
        if (cfg != null) JSUtil.SetNameStr(name, cfg.name, cfg.level);
    }

    public void SetName(string text)
    {
        name.Object.Active = true;
        name.Text = text;
    }

    public void SetName(bool isShow)
    {
        name.Object.Active = isShow;
        SetName();
    }

    public void SetQuatily(string spriteName) => frame.SpriteName = spriteName;

    public void SetIcon(string spriteName)
    {
        main.SpriteName = second.SpriteName = third.SpriteName = spriteName;
        frame.SpriteName = GetIconQuatily(1);
    }

    public void SetSize(int size)
    {
        foreach (var picture in new[] { main, second, third }) (picture.Width, picture.Height) = (size, size);
    }

    /// <summary>Marks what is only a shard of something.</summary>
    public void SetSuiPain(bool isOn) => SetChipActive(isOn && cfg != null && IsChip(cfg));

    public static bool IsChip(JSCItemCfg item) => (PROP_TYPE)item.type is PT_HERO_CHIP or PT_EQUIP_CHIP or PT_BAOWU_CHIP or PT_GODEQUIP_CHIP or PT_PET_CHIP;

    /// <summary>Which part of a treasure a chip is, as its name says: "壹"; "" for all else.</summary>
    public static string PartOf(JSCItemCfg item) => (PROP_TYPE)item.type == PT_BAOWU_CHIP ? item.name[(item.name.LastIndexOf('·') + 1)..] : "";

    public void SetChipActive(bool isShow)
    {
        shard.Object.Active = isShow;
        part.Text = isShow && cfg != null ? PartOf(cfg) : "";
        if (isShow) shard.SpriteName = Roster.GetClip(cfg?.level ?? 0);
    }

    public void SetFeisheng(bool isOn) => SetFeishengActive(isOn && (PROP_TYPE?)cfg?.type == PT_FEISHENG);

    public void SetFeishengActive(bool isShow)
    {
        if (ascension.Alive() is { } mark) mark.Active = isShow;
    }

    public void SetLiuGuang(bool isOn) => SetLiuGuangInAll(isOn && cfg?.level >= ShinesFrom);
    public void SetLiuGuangInAll(bool isShow) => shineFrame.Active = isShow;

    public void SetDoubleActive(bool isActive, bool isTimesTwo)
    {
        doubled.Active = isActive && !isTimesTwo;
        timesTwo.Active = isActive && isTimesTwo;
    }

    public void SetAllianceMonsterActive(bool isShow) => allianceMonster.Active = isShow;

    /// <summary>The glow around a drawn card: 1 white to 5 orange, anything else for none.</summary>
    public void SetChouKa(int quality)
    {
        drawnWhite.Active = quality == 1;
        drawnGreen.Active = quality == 2;
        drawnBlue.Active = quality == 3;
        drawnPurple.Active = quality == 4;
        drawnOrange.Active = quality == 5;
    }

    public void SetColor(bool isNormal)
    {
        if (isNormal) SetNormalColor();
        else SetGradColor();
    }

    public void SetNormalColor()
    {
        Tint(Color.White, main, second, third, frame, shard);
        SetLiuGuang(true);
    }

    public void SetGradColor()
    {
        Tint(Grey, main, second, third, frame, shard);
        SetLiuGuangInAll(false);
    }

    /// <summary>The main picture keeps its colours.</summary>
    public void LockIcon(bool isUnlocked)
    {
        SetLiuGuang(isUnlocked);
        Tint(isUnlocked ? Color.White : Grey, second, third, frame);
        Tint(Color.White, main);
    }

    public void SetIconState(bool isActive) => Tint(isActive ? Color.White : Grey, main);

    /// <summary>Lets the picture that shows be touched.</summary>
    public void SetBox(bool isOn)
    {
        foreach (var picture in new[] { main, second, third }) picture.SetTouchable(isOn && picture == Visible);
    }

    /// <summary>Dragging the picture scrolls a list.</summary>
    public void SetScrollView(ScrollView scrollView, bool isVertical)
    {
        ref var drags = ref isVertical ? ref dragsUp : ref dragsAcross;
        drags ??= Visible.Add<DragScroll>();
        drags.Target = scrollView;
        SetBox(true);
    }

    public void SetTipsFace(bool isOn) => SetTips(isOn, TIPS_TYPE.TP_Prop, main, second, third);

    public void SetEquipChipInfoFace(bool isOn) => SetTap(isOn, () =>
    {
        Bag.curPropID = (int)UID;
        Screens.OpenEquipChipInfoFace();
    }, main, second, third);

    public void SetPropGetway(bool isOn) => SetTap(isOn, () => Screens.OpenPropGetwayFace(UID), main, second, third);

    public void SetOrnamentInfoFace(bool isOn) => SetTap(isOn, () =>
    {
        Bag.curPropID = (int)UID;
        ZORUR.GameDataMgr.equipData.curPropID = UID;
        BagItem.Chosen.Raise();
        toggle.Value = true;
    }, main, second, third);

    public void SetGodWeaponInfoFace(bool isOn)
    {
        SetTap(isOn, static () => { }, main);
        SetTap(isOn, () =>
        {
            ZORUR.GameDataMgr.godEquipData.curGodEquipID = (int)UID;
            Screens.OpenGodEquipFace(GodEquipFaceMdt.GodEquipFaceToggle.Info);
        }, second);
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        CloseTips();
    }
}
