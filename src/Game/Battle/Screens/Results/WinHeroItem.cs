using System.Globalization;

namespace Bannerhall.Game;

/// <summary>A fighter on the victory screen, and the bar that his experience fills.</summary>
[Template(PATH)]
public sealed partial class WinHeroItem : ItemBase, IZUpdate
{
    public const string PATH = "UI/WinUI/WinHeroIcon";
    const int LevelTextSize = 36;

    [At("EXPBG/AddExp1_txt")] Label _lab_add_exp;
    [At("EXPBG/EXPBar1_sp")] Sprite _sp_exp;
    [At("EXPBG/EXPBar2_sp")] Sprite _sp_oldExp;

    InstanceIconItem? _icon;
    HeroUnit? hero;
    uint _lv;
    float _exp, _add_exp, _speed;
    bool _isPlay;

    public uint ID { get; private set; }

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        _icon = new InstanceIconItem(icon, IconType.Icon_hero);
        AllUpdate.AddUpdate(this);
    }

    public void Init(uint id, uint addExp)
    {
        (ID, _add_exp, _speed) = (id, addExp, addExp);      // one second
        hero = Roster.GetHeroUnit(id);
        _lab_add_exp.Text = addExp == 0 ? "" : string.Create(CultureInfo.InvariantCulture, $"+{addExp}");      // some fights teach nothing
        if (hero == null) return;
        var before = ZORUR.GameDataMgr.winData.GetWinHeroData(id);
        (_lv, _exp) = (before?.heroLv ?? hero.lv, before?.heroExp ?? hero.exp);
        RereshData();
        _isPlay = true;
        _icon!.SetIconType(id, _ =>
        {
            _icon.HeroIcon!.SetActiveLevel(hero.lv.ToString(CultureInfo.InvariantCulture));
            _icon.HeroIcon.SetLevelSize(LevelTextSize);
        });
    }

    public void RereshData()
    {
        var needed = hero!.GetHeroUpgraeCfg((int)_lv)?.exp ?? 0;
        _sp_exp.FillAmount = needed > 0 ? _exp / needed : 0;
        _sp_oldExp.FillAmount = needed > 0 ? (_exp - _add_exp) / needed : 0;
    }

    public void ZUpdate()
    {
        if (!_isPlay || mTransform.Alive() is null || hero!.lv >= Roster.HERO_MAX_LEVEL) return;
        if (_add_exp <= 0)
        {
            (_isPlay, _lv, _exp) = (false, hero.lv, hero.exp);
            RereshData();
            return;
        }
        var step = RunningGame.Current.Clock.Delta * _speed;
        (_add_exp, _exp) = (_add_exp - step, _exp + step);
        if (_exp >= (hero.GetHeroUpgraeCfg((int)_lv)?.exp ?? int.MaxValue)) (_lv, _exp) = (_lv + 1, 0);
        RereshData();
    }

    public override void OnDestroy()
    {
        AllUpdate.RemoveUpdate(this);
        _icon?.OnDestroy();
        (_icon, hero) = (null, null);
        base.OnDestroy();
    }
}
