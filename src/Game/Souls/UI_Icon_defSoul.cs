namespace Bannerhall.Game;

/// <summary>The icon of a defense soul. Its frame points at the place where the soul is worn.</summary>
[Template("UI/Share/UI_Icon_defSoul")]
public sealed partial class UI_Icon_defSoul : UI_Icon
{
    [At("icon_sp")]         Sprite _icon;
    [At("Sprit_quatily")]   Sprite _quatily;
    [At("strengthNum_txt")] Label _strengthNum_txt;
    [At("star_go")]         SceneObject star_go;

    /// <summary>Where the soul is worn: 1 to 4.</summary>
    int curPos;

    /// <summary>Shows an item that nobody owns yet.</summary>
    public override void Initialize(uint itemId)
    {
        UID = itemId;
        if (CfgMgr.Instance.GetItemCfg((int)itemId) is not { } row) return;
        _icon.SpriteName = row.icon;
        SetQuatily(row.level);
        _strengthNum_txt.Text = "";
        star_go.Active = false;
        curPos = row.item_type;
        SetShow(true);
    }

    public void SetQuatily(int level) => _quatily.SpriteName = GetDefSoulIconQuatily(level);
    public void SetQuatilyState(bool isShow) => _quatily.Object.Active = isShow;

    public void SetShow(bool isShow)
    {
        mTransform!.Object.Active = isShow;
        var turn = curPos switch { 1 => 180, 2 => 90, 3 => -90, 4 => 0, _ => _quatily.Transform.LocalEuler.Z };
        _quatily.Transform.LocalEuler = new Vector3(0, 0, turn);
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        CloseTips();
    }
}
