namespace Bannerhall.Game;

/// <summary>The icon of a defense soul. Its frame points at the place where the soul is worn and tells its stars.</summary>
[Template("UI/Share/UI_Icon_defSoul")]
public sealed partial class UI_Icon_defSoul : UI_Icon
{
    const int Wear = 2002, Resolve = 60310;
    const int FirstFrame = 1;      // of a soul without stars

    [At("icon_sp")] PopupList iconPop;
    [At("icon_sp")] Sprite _icon;
    [At("Sprit_quatily")] Sprite _quatily;
    [At("strengthNum_txt")] Label _strengthNum_txt;

    static DefSoulData Data => ZORUR.GameDataMgr.defSoulData;

    public DefSoulUnit? defSoulUnit { get; private set; }

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        iconPop.Changed.Add(OnSelectDefSoulPopClick);
        _icon.SetTouchable(false);
    }

    /// <summary>Shows an item that nobody owns yet.</summary>
    public override void Initialize(uint itemId)
    {
        (UID, defSoulUnit) = (itemId, null);
        if (CfgMgr.Instance.GetItemCfg((int)itemId) is { } row) Show(row, "", row.level, 0);
    }

    public override void Initialize(string uniqueId, UI_IconType type)
    {
        base.Initialize(uniqueId, type);
        if (type == UI_IconType.DEFSOUL && Data.GetDefSoulUnit(uniqueId) is { } soul) Initialize(soul);
    }

    /// <param name="more">Stars that it could have beside its own.</param>
    public void Initialize(DefSoulUnit soul, uint more = 0)
    {
        (UID, defSoulItem, defSoulUnit) = (soul.id, soul.defSoulID, soul);
        if (soul.config is { } row)
            Show(row, soul is { IsOrdinary: true, defSoulID: not "" } ? $"+{soul.strengthenLv}" : "",
                (int)(soul.starsLv + more) + FirstFrame, soul.starsLv + more);
    }

    public void SetQuatilyState(bool isShow) => _quatily.Object.Active = isShow;
    public void SetShow(bool isShow) => mTransform!.Object.Active = isShow;

    /// <summary>What a tap does instead of the menu.</summary>
    public void SetIconClick(Action tapped)
    {
        iconPop.Clear();
        SetTap(true, tapped, _icon);
    }

    /// <summary>Offers what can be done with the soul.</summary>
    public void SetDefSoulInfoPop(bool isOpen)
    {
        _icon.SetTouchable(isOpen);
        if (!isOpen) return;
        iconPop.Clear();
        foreach (var choice in defSoulUnit is { IsOrdinary: true } ? (int[])[Texts.Develop, Wear, Resolve] : [Texts.RaiseStars])
            iconPop.AddItem(Text(choice));
    }

    void OnSelectDefSoulPopClick(string choice)
    {
        if (defSoulUnit is not { } soul) return;
        Data._curDefSoulUnit = soul;
        if (choice == Text(Texts.Develop)) Screens.OpenDefenseSoulMainUIMdtFace(DefSoulMainType.info, NextDefSoulType.NT_Pack);
        else if (choice == Text(Texts.RaiseStars)) Screens.OpenDefenseSoulAnyUIFace();
        else if (choice == Text(Resolve)) Screens.OpenRecoveryFace(RecoveryData.RecoveryType.DefSoulResolve);
        else if (Player._curHero is { } hero) Data.Wear(hero, soul.defSoulID);
    }

    void Show(JSCItemCfg row, string level, int frame, uint stars)
    {
        (_icon.SpriteName, _strengthNum_txt.Text, _quatily.SpriteName) = (row.icon, level, GetDefSoulIconQuatily(frame));
        SoulLooks.Turn(_quatily, row.item_type);
        SoulLooks.ShowStars(star_go, stars);
        SetShow(true);
    }
}

/// <summary>What icons and places of souls have in common.</summary>
static class SoulLooks
{
    const int PerColour = 5;

    static readonly string[] colours = ["lvshengxing", "lanshengxing", "zishengxing", "chengshengxing"];

    /// <summary>Frames point at the place where a soul is worn, from 1 to 4.</summary>
    public static void Turn(Sprite frame, int place) => frame.Transform.LocalEuler = new Vector3(0, 0, place switch { 1 => 180, 2 => 90, 3 => -90, _ => 0 });

    /// <summary>After five stars the next colour begins.</summary>
    public static void ShowStars(Grid row, uint stars)
    {
        row.Object.Active = stars != 0;
        if (stars == 0) return;
        var (colour, shown) = ((int)(stars - 1) / PerColour, (stars - 1) % PerColour + 1);
        foreach (var (place, star) in row.Transform.Children.Index())
        {
            star.Object.Active = place < shown;
            if (colour < colours.Length) star.Object.Get<Sprite>()!.SpriteName = colours[colour];
        }
        row.Reposition();
    }
}
