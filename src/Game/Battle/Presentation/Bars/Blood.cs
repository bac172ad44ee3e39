namespace Bannerhall.Game;

/// <summary>The bar over a unit's head. It comes up when the unit's health changes and goes again after a while.</summary>
public sealed class Blood : Component
{
    const float Stays = 5;

    SceneObject? Obj_HP, otherTips_go;
    Sprite? hp_sp, dutytype_sp, title_sp;
    Label? name_txt;
    bool isvisible = true;
    double fiveSecond;

    public Transform? targetTf;

    /// <summary>How far under the unit's head point it hangs.</summary>
    public float below;

    public SceneObject? focusTr { get; private set; }

    /// <summary>The unit's buffs make it invisible.</summary>
    public bool isHide;

    protected override void OnCreated()
    {
        Obj_HP = Object.Find("Obj_HP_go");
        hp_sp = Object.Find("Obj_HP_go/HPFG")?.Get<Sprite>();
        dutytype_sp = Object.Find("Obj_HP_go/dutytype")?.Get<Sprite>();
        otherTips_go = Object.Find("otherTips_go");
        title_sp = Object.Find("otherTips_go/title_sp")?.Get<Sprite>();
        name_txt = Object.Find("otherTips_go/name_txt")?.Get<Label>();
    }

    /// <summary>Whether the unit may show its bar.</summary>
    public bool visible
    {
        set
        {
            isvisible = value;
            SetHpShow(value);
        }
    }

    /// <summary>Fills the bar, 0 to 1, and shows it for a while.</summary>
    public void SetHp(float ratio)
    {
        if (hp_sp.Alive() is { } fill) fill.FillAmount = ratio;
        if (!isvisible || isHide || IsDestroyed) return;
        SetHpShow(true);
        fiveSecond = Object.Game.Clock.Time;
        Object.Active = true;
        FollowUnit();
    }

    public void SetHpShow(bool isShow)
    {
        if (Obj_HP.Alive() is { } bar) bar.Active = isShow && !isHide;
    }

    /// <summary>Attackers, defenders and healers carry a sign beside their bar.</summary>
    public void SetDuty(int dutytype)
    {
        if (dutytype_sp.Alive() is not { } sign) return;
        sign.SpriteName = dutytype switch { 1 => "gongjibiaoshi", 2 => "fangyubiaoshi", 3 => "zhiliaobiaoshi", _ => "" };
        sign.Object.Active = sign.SpriteName != "";
    }

    public void SetFocus(SceneObject marker) => focusTr = marker;
    public void ShowFocus() => SetFocusShown(true);
    public void HideFocus() => SetFocusShown(false);

    void SetFocusShown(bool isShow)
    {
        if (focusTr.Alive() is { } marker) marker.Active = isShow;
    }

    /// <summary>Outside battles the bar tells who somebody is.</summary>
    public void SetOtherTip(int titleId, string name, bool isSelf)
    {
        if (titleId > 0 && title_sp.Alive() is { } title && CfgMgr.Instance.GetTitleCfg(titleId) is { } row) title.SpriteName = row.title_Icon;
        if (name_txt.Alive() is { } label) (label.Text, label.Color) = (name, isSelf ? new Color(0, 1, 0) : Color.White);
        if (otherTips_go.Alive() is { } tips) tips.Active = true;
    }

    protected override void Update()
    {
        FollowUnit();
        if (Object.Game.Clock.Time - fiveSecond > Stays) SetHpShow(false);
    }

    void FollowUnit()
    {
        if (targetTf.Alive() is { } head) Transform.Position = UI3DWidgetMgr.WorldToNgui(head.Position - new Vector3(0, below, 0));
    }

    public void Clear()
    {
        if (!IsDestroyed) Object.Destroy();
    }
}
