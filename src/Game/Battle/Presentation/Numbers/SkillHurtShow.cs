using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Adds up what one cast does, a hero's rage skill or the squad's combination skill, and counts it up on the screen.</summary>
public sealed class SkillHurtShow : IZUpdate
{
    const int None = 0, HeroSkill = 1, TeamSkill = 2;
    const int DamageTitle = 40320, HealingTitle = 40907;
    const int ThunderSummon = 9000002, Thunder = 3;

    Panel? _panel;
    Widget? _spriteBg;
    Label? _labelHurt, _labelfont;
    List<TweenScale> spriteBgTs = [];
    NumFont? damageFont, healingFont;

    bool isUsing, _isPlay;
    int funType, _heroId, _skillId, teamSkillType, _shootSkillChildNum, palyTimes;
    int _sumHurt;
    float _showSumHurt, _showHurt, _lastTime = 1;
    ESkillFunType _skillType;

    public void OnAwake(SceneObject view)
    {
        _panel = view.Get<Panel>();
        _spriteBg = view.Find("SpriteBG")?.Get<Widget>();
        var hurt = view.Find("SpriteBG/Hurt_go");
        _labelHurt = hurt?.Find("Label_hurt")?.Get<Label>();
        _labelfont = hurt?.Find("Sprite_tile")?.Get<Label>();
        if (hurt != null)
            while ((spriteBgTs = hurt.GetAll<TweenScale>()).Count < 2) hurt.Add<TweenScale>();
        if (_panel != null) _panel.Alpha = 0;
        UnitTemplates.Load("Font/Combat_sum_hurt", template =>
        {
            damageFont = FontOf(template, 0);
            healingFont = FontOf(template, 1);
        });
        AllUpdate.AddUpdate(this);
        ZEventCenter.AddEventListener(FightCtrl.SkillCast, StartUsingSkill);
        ZEventCenter.AddEventListener(GameMgr.GAMEWIN, Vanish);
    }

    static NumFont? FontOf(SceneObject? fonts, int place) =>
        fonts?.Transform.Children.ElementAtOrDefault(place)?.Object.Get<Label>() is { } sample ? new NumFont(sample) : null;

    public void OnDestroy()
    {
        ZEventCenter.RemoveEventListener(FightCtrl.SkillCast, StartUsingSkill);
        ZEventCenter.RemoveEventListener(GameMgr.GAMEWIN, Vanish);
        AllUpdate.RemoveUpdate(this);
        (_panel, _spriteBg, _labelHurt, _labelfont) = (null, null, null, null);
    }

    /// <summary>A cast begins: by a hero (its id, 1) or by the squad (the skill's kind, 2).</summary>
    public void StartUsingSkill(int who, int kind)
    {
        palyTimes = 0;
        if (kind == HeroSkill)
        {
            (funType, teamSkillType) = (HeroSkill, None);
            if (HeroMgr.instance.GetHeroByID(who) is not { fightCtrl.activeSkill: { } skill }) return;
            (_heroId, _skillId) = (who, skill.mTplID);
            if (skill.mpJson.type != 0) return;
            _shootSkillChildNum = skill.mpJson.target_num;
        }
        else (funType, teamSkillType, _skillId, _heroId, _shootSkillChildNum) = (TeamSkill, who, 0, 0, 0);
        _sumHurt = 0;
        isUsing = true;
    }

    /// <summary>What a lasting effect of the combination skill does.</summary>
    public void AddSkillHurt(float amount, int skillId)
    {
        if (isUsing && funType == TeamSkill && IsPart(skillId)) _sumHurt += (int)amount;
    }

    /// <summary>What a unit that the combination skill called does.</summary>
    public void AddSkillHurt(CombatEntity caster, CombatEntity? target, float amount)
    {
        if (isUsing && funType == TeamSkill && teamSkillType == Thunder && caster.id == ThunderSummon) _sumHurt += (int)amount;
    }

    public void AddSkillHurt(CombatEntity caster, CombatEntity? target, float amount, int skillId)
    {
        if (!isUsing) return;
        if (funType == HeroSkill ? IsCounted(caster.id, skillId) : IsPart(skillId)) _sumHurt += (int)amount;
    }

    bool IsCounted(int unit, int skill) => unit == _heroId && skill == _skillId;
    bool IsPart(int skill) => teamSkillType != None && ZAD.TeamSkillMgr.isTeamSkillAndType(skill) == teamSkillType;

    /// <summary>One of the cast's projectiles has landed; the last one brings the result.</summary>
    public void RemoveShootSkillChild(CombatEntity caster, int skillId)
    {
        if (!isUsing || !IsCounted(caster.id, skillId) || --_shootSkillChildNum > 0) return;
        _shootSkillChildNum = 0;
        if (ZAD.CfgDataMgr.GetskillCfg(skillId) is { } row) Play(caster, row.fun_type, skillId, true);
    }

    /// <summary>Shows what one wave of a hero's skill brought.</summary>
    public void Play(CombatEntity caster, int skillType, int skillId, bool isLast)
    {
        if (funType != HeroSkill || !isUsing || !IsCounted(caster.id, skillId) || _sumHurt < 1) return;
        if (isLast) isUsing = false;
        if (palyTimes++ == 0)
        {
            (_skillType, _showHurt, _lastTime) = ((ESkillFunType)skillType, 0, 1);
            Show();
            Grow(0, Vector3.One, new Vector3(1.2f), 0.1f, 0, TweenStyle.Once);
            Grow(1, new Vector3(1.2f), Vector3.One, 0.1f, 0.1f, TweenStyle.PingPong);
        }
        _showSumHurt = _sumHurt;
    }

    /// <summary>Shows what the combination skill has done so far.</summary>
    /// <param name="timeType">1 when it is over.</param>
    public void Play(CombatEntity caster, int type, int timeType)
    {
        if (funType != TeamSkill || !isUsing || type != teamSkillType || _sumHurt < 1) return;
        if (timeType == 1)
        {
            isUsing = false;
            if (_showSumHurt == _sumHurt) return;
            _lastTime = 1;
            if (_showHurt == 0) Show();
        }
        else
        {
            (_lastTime, _showHurt) = (type == Thunder ? 3.5f : 2, 0);
            Show();
            if (_spriteBg.Alive() is { } back) ObjectTweens.ScaleTo(back.Object, new Vector3(1.2f), 0.1f);
        }
        (_showSumHurt, _skillType, _isPlay) = (_sumHurt, ESkillFunType.EATTACK_TYPE, true);
    }

    /// <summary>The sum appears with its first blow: until then time may stand still for a close-up.</summary>
    void Show()
    {
        if (_panel.Alive() is { } panel) panel.Alpha = 0;
        if (_spriteBg.Alive() is { } back)
        {
            ObjectTweens.Stop(back.Object);
            back.Transform.LocalScale = Vector3.One;
        }
        _isPlay = true;
    }

    void Grow(int tween, Vector3 from, Vector3 to, float duration, float delay, TweenStyle style)
    {
        if (spriteBgTs.Count <= tween) return;
        var scale = spriteBgTs[tween];
        (scale.From, scale.To, scale.Duration, scale.Delay, scale.Style) = (from, to, duration, delay, style);
        scale.Restart();
    }

    /// <summary>The cast was broken off.</summary>
    public void ClearSkillShow(int unitId, int skillId)
    {
        if (!IsCounted(unitId, skillId)) return;
        (_heroId, _skillId, funType, teamSkillType, _shootSkillChildNum, _sumHurt, isUsing, _lastTime) = (0, 0, TeamSkill, None, 0, 0, false, 0);
    }

    public void ZUpdate()
    {
        if (!_isPlay) return;
        if (_showHurt < _showSumHurt) _showHurt += _lastTime > 0 ? RunningGame.Current.Clock.Delta * _showSumHurt / _lastTime : _showSumHurt;
        else Finish();
        var counted = (int)MathF.Min(_showHurt, _showSumHurt);
        if (counted > 0 && _panel.Alive() is { Alpha: 0 } panel) panel.Alpha = 1;
        SetHurtNum(counted);
    }

    // The flight after a victory hides the screen, and nothing of the fight should be there when it comes back.
    void Vanish()
    {
        _isPlay = isUsing = false;
        if (_panel.Alive() is { } panel) panel.Alpha = 0;
    }

    void Finish()
    {
        _isPlay = false;
        isUsing &= palyTimes == 0;      // the next cast may have begun meanwhile
        Grow(1, new Vector3(1.5f), Vector3.One, 0.2f, 0.2f, TweenStyle.Once);
        Grow(0, Vector3.One, new Vector3(1.5f), 0.2f, 0, TweenStyle.Once);
        _showHurt = _showSumHurt;
        if (_spriteBg.Alive() is { } back) ObjectTweens.ScaleTo(back.Object, Vector3.Zero, 0.1f, 1.5f);
    }

    public void SetHurtNum(int number)
    {
        if (_labelHurt.Alive() is not { } label) return;
        var (title, font) = _skillType == ESkillFunType.EABLESSING_TYPE ? (HealingTitle, healingFont) : (DamageTitle, damageFont);
        if (_labelfont.Alive() is { } heading) heading.Text = Text(title);
        var text = number.ToString(CultureInfo.InvariantCulture);
        if (font != null) font.Write(label, text);
        else label.Text = text;
    }
}
