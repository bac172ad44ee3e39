namespace Bannerhall.Game;

/// <summary>The banner with a boss's name, from the left or from the right.</summary>
public sealed class BossInofShow : Component
{
    const int Left = 1, Right = 2;

    SceneObject? _obj_left, _obj_right;
    Sprite? _boss_name_Left, _boss_name_right;
    int type;

    protected override void OnCreated()
    {
        (_obj_left, _obj_right) = (Object.Find("Texture_bj_left"), Object.Find("Texture_bj_right"));
        (_boss_name_Left, _boss_name_right) = (_obj_left?.Find("Sprite_name_left")?.Get<Sprite>(), _obj_right?.Find("Sprite_name_right")?.Get<Sprite>());
    }

    public void SetName(string name, int side)
    {
        type = side;
        if (_obj_left.Alive() is { } left) left.Active = side == Left;
        if (_obj_right.Alive() is { } right) right.Active = side == Right;
        if ((side == Left ? _boss_name_Left : _boss_name_right).Alive() is not { } sprite) return;
        sprite.SpriteName = name;
        sprite.SizeToPicture();
    }

    public void PlayForward() => (type == Left ? _obj_left : _obj_right).Alive()?.GetBelow<TweenAlpha>(includeInactive: true)?.PlayForward();
    public void PlayReverse() => Object.Destroy();
    public void Show() => Object.Active = true;
    public void Hide() => Object.Active = false;
    public void End() { }

    protected override void OnDestroyed() => (_obj_left, _obj_right, _boss_name_Left, _boss_name_right) = (null, null, null, null);
}
