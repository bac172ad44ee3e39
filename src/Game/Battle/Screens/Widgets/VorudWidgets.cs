namespace Bannerhall.Game;

/// <summary>Announces the element of the coming wave in the middle of the screen, and keeps it in the corner.</summary>
[Template(PATH)]
public sealed partial class VorudCurNpcElement : ItemBase
{
    public const string PATH = "UI/CombatUI/CombatVorud/CurNpcElement";
    static readonly Vector3 middle = new(809, -423, 0), corner = new(160, 0, 0);

    [At("Sprite_font")]      Label _sprite_font;
    [At("Sprite_move_font")] Label _Sprite_move_font;

    readonly List<Tween> _tweenList = [];
    int _element;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        Scale(0, 2, 0.2f, 0);
        Scale(2, 1, 0.2f, 0.3f);
        Scale(1, 0.134f, 1, 1);
        var flight = _Sprite_move_font.Object.Add<TweenPosition>();
        (flight.From, flight.To) = (middle, corner);
        Keep(flight, 1, 1);
        flight.Finished.Set(SetElement);
        RestAnimation();
    }

    void Scale(float from, float to, float seconds, float delay)
    {
        var tween = _Sprite_move_font.Object.Add<TweenScale>();
        (tween.From, tween.To) = (new Vector3(from), new Vector3(to));
        Keep(tween, seconds, delay);
    }

    void Keep(Tween tween, float seconds, float delay)
    {
        (tween.Duration, tween.Delay, tween.Enabled) = (seconds, delay, false);
        _tweenList.Add(tween);
    }

    public void Init() => mTransform!.LocalPosition = new Vector3(-810, 422, 0);

    public void Play(int element)
    {
        if (mTransform.Alive() is null) return;
        ElementLooks.Write(_Sprite_move_font, _element = element);
        _Sprite_move_font.Object.Active = true;
        foreach (var tween in _tweenList) tween.PlayForward();
    }

    public void SetElement()
    {
        SetElementState(true);
        ElementLooks.Write(_sprite_font, _element);
        RestAnimation();
    }

    public void SetElementState(bool isactive) => _sprite_font.Object.Active = isactive;

    public void RestAnimation()
    {
        foreach (var tween in _tweenList)
        {
            tween.ResetToBeginning();
            tween.Enabled = false;
        }
        _Sprite_move_font.Transform.LocalPosition = middle;
        _Sprite_move_font.Object.Active = false;
    }

    public override void OnDestroy()
    {
        _tweenList.Clear();
        base.OnDestroy();
    }
}

/// <summary>Tells before the illusion trial which element helps against whom, then lets it begin.</summary>
[Template(PATH)]
public sealed partial class VorudTip : ItemBase, IZUpdate
{
    public static readonly GameEvent TAIXUTIP_PLAY_END = new(nameof(TAIXUTIP_PLAY_END));
    public const string PATH = "UI/CombatUI/CombatVorud/VorudTip";
    public const float LEFT = 3;
    const int FirstText = 70224;
    const float UnrollPace = 200;

    [At("Sprite_font")] Label _spriteFont;
    float _time, _value;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        (_spriteFont.Overflow, _spriteFont.MaxLines, _spriteFont.Width) = (Overflow.Clamp, 1, 0);
        AllUpdate.AddUpdate(this);
    }

    public void RefreshFile(int id)
    {
        _spriteFont.Text = Text(FirstText + id);
        _time = 0;
    }

    public void ZUpdate()
    {
        var delta = RunningGame.Current.Clock.Delta;
        _time += delta;
        if (_time >= LEFT)
        {
            _time = 0;
            TAIXUTIP_PLAY_END.Raise();
            return;
        }
        _value += delta * UnrollPace;
        _spriteFont.Width = (int)MathF.Ceiling(_value);
    }

    public override void OnDestroy()
    {
        AllUpdate.RemoveUpdate(this);
        base.OnDestroy();
    }
}

/// <summary>Tells which wave comes next.</summary>
[Template(PATH)]
public sealed partial class NpcActiveTip : ItemBase, IZUpdate
{
    public const string PATH = "UI/CombatUI/CombatVorud/NpcActiveTip";
    public const float LIFE = 3;
    const int WaveText = 409;
    const string RoomForElement = "    ";

    [At("LabelFile")]  Label _labelFile;
    [At("SpriteFont")] Label _sprite_element;
    float _time;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        AllUpdate.AddUpdate(this);
    }

    public void RefreshFile(string text)
    {
        _labelFile.Text = text;
        _sprite_element.Object.Active = false;
    }

    public void RefreshFile(int wave, int element)
    {
        ElementLooks.Write(_sprite_element, element);
        _labelFile.Text = Text(WaveText, wave, RoomForElement);
    }

    public void ZUpdate()
    {
        _time += RunningGame.Current.Clock.Delta;
        if (_time < LIFE) return;
        _time = 0;
        OnDestroy();
    }

    public override void OnDestroy()
    {
        AllUpdate.RemoveUpdate(this);
        base.OnDestroy();
    }
}
