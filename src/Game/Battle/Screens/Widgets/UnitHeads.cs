using System.Globalization;

namespace Bannerhall.Game;

/// <summary>A friend whom the player must protect.</summary>
[Template("UI/CombatUI/FriendNpcUI")]
public sealed partial class UIFriendNpcIcon : ItemBase, IZUpdate
{
    public const string NAME = "FriendNpcUI";
    internal const float Blinks = 0.2f;

    [At("Label_name_txt")]                Label _labName;
    [At("Sprite_dikuang/Label_hp_txt")]   Label _labHp;
    [At("Sprite_dikuang/Sprite_hp_sp")]   Sprite _sprHp;
    [At("Sprite_dikuang/Obj_icon_inicon")] Widget icon;

    InstanceIconItem? _insIcon;
    CombatEntity? _entity;
    float _hp = -1, _maxHp;

    public int ID { get; private set; }

    public void Init(CombatEntity unit)
    {
        (ID, _entity, _maxHp) = (unit.id, unit, unit.maxHp);
        _labName.Text = unit.showname;
        _insIcon = new InstanceIconItem(icon, IconType.Icon_npc);
        _insIcon.SetIconType((uint)ID);
        AllUpdate.AddUpdate(this);
    }

    public void ZUpdate()
    {
        var hp = _entity.Alive() is { } unit ? MathF.Round(unit.hp) : 0;
        if (hp == _hp || mTransform.Alive() is null) return;
        _hp = hp;
        _sprHp.FillAmount = hp / _maxHp;
        _labHp.Text = string.Create(CultureInfo.InvariantCulture, $"{hp}/{_maxHp}");
        if (_sprHp.FillAmount <= Blinks && _sprHp.Get<TweenAlpha>() is { } blink) blink.Enabled = true;
    }

    public override void OnDestroy()
    {
        AllUpdate.RemoveUpdate(this);
        _insIcon?.OnDestroy();
        base.OnDestroy();
    }
}

/// <summary>The escorted cart, and how far it has come.</summary>
[Template("UI/CombatUI/BiaocheUI")]
public sealed partial class UIBiaocheIcon : ItemBase, IZUpdate
{
    public const string NAME = "BiaocheUI";

    [At("Label_name_txt")]              Label _labName;
    [At("Sprite_dikuang/Label_hp_txt")] Label _labHp;
    [At("Sprite_dikuang/Sprite_hp_sp")] Sprite _sprHp;
    [At("Sprite_jindu/Sprite_start")]   Transform _trStart;
    [At("Sprite_jindu/Sprite_end")]     Transform _trEnd;

    Biaoche? _biaoche;
    float _startWay, _sumWay, _hp = -1, _maxHp;

    public void Init(Biaoche cart)
    {
        _biaoche = cart;
        _startWay = _trStart.LocalPosition.X;
        _sumWay = _trEnd.LocalPosition.X - _startWay;
        _labName.Text = cart.showname;
        AllUpdate.AddUpdate(this);
    }

    public void ZUpdate()
    {
        if (mTransform.Alive() is null) return;
        var cart = _biaoche.Alive();
        if (cart is { MoveJindu: > 0 }) _trStart.LocalPosition = new Vector3(_startWay + cart.MoveJindu * _sumWay, 0, 0);
        var hp = cart?.hp ?? 0;      // a fallen cart is gone at once
        if (hp == _hp) return;
        _hp = hp;
        _maxHp = cart?.maxHp ?? _maxHp;
        _sprHp.FillAmount = hp / _maxHp;
        _labHp.Text = string.Create(CultureInfo.InvariantCulture, $"{hp}/{_maxHp}");
        if (_sprHp.FillAmount <= UIFriendNpcIcon.Blinks && _sprHp.Get<TweenAlpha>() is { } blink) blink.Enabled = true;
    }

    public override void OnDestroy()
    {
        AllUpdate.RemoveUpdate(this);
        base.OnDestroy();
    }
}

/// <summary>A hero who stands beside those who fight, in battles between players.</summary>
[Template("UI/CombatUI/HelpItem")]
public sealed partial class HelpItem : ItemBase
{
    [At("Icon_sp")] Widget icon;
    InstanceIconItem? m_Icon;
    Panel? panel;

    public int id { get; private set; }

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        m_Icon = new InstanceIconItem(icon, IconType.Icon_hero);
        panel = viewGO.Get<Panel>();
    }

    public void SetData(int hero, int depth, float scale, Vector3 place)
    {
        id = hero;
        ResetRefresh(depth, place, scale);
        m_Icon!.SetIconType(() => m_Icon.HeroIcon!.InitializeLocal((uint)hero));
    }

    /// <summary>A hero as the city war tells of him.</summary>
    public void SetCFData(int hero, string portrait, int evolveLevel, int grade, uint level, int depth)
    {
        id = hero;
        if (panel != null) panel.Depth = depth;
        m_Icon!.SetIconType(() =>
        {
            var (shown, roster) = (m_Icon.HeroIcon!, Roster);
            var rank = CfgMgr.Instance.GetArmyOfficialCfg(grade * 100 + 1)?.rankIcon ?? "";
            shown.Init(portrait, roster.GetIconQuatily(evolveLevel), roster.GetIconBasemap(evolveLevel), rank, grade);
            shown.SetGrade(grade);
            shown.SetActiveLevel(level.ToString(CultureInfo.InvariantCulture));
            shown.SetJinhuaLv(evolveLevel);
        });
    }

    public void ResetRefresh(int depth, Vector3 place, float scale)
    {
        if (panel != null) panel.Depth = depth;
        mTransform!.LocalPosition = place;
        mTransform.LocalScale = new Vector3(scale);
    }

    public void HideMask(bool isShow) => m_Icon?.HeroIcon?.LockIcon(isShow);

    public override void OnDestroy()
    {
        m_Icon?.OnDestroy();
        (m_Icon, panel) = (null, null);
        base.OnDestroy();
    }
}
