using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>Hears when its object is pressed and when that press ends, wherever the finger is by then.</summary>
public interface IPressTarget
{
    void OnPress(bool isDown);
}

/// <summary>Hears taps: a press and a release over the same object.</summary>
public interface IClickTarget
{
    void OnClick();
}

/// <summary>Hears how a finger that pressed its object moves, in interface units, y up.</summary>
public interface IDragTarget
{
    void OnDrag(Vector2 delta);
}

/// <summary>Hears when the pointer comes over its object and leaves it.</summary>
public interface IHoverTarget
{
    void OnHover(bool isOver);
}

/// <summary>Hears the mouse wheel over its object; up is positive.</summary>
public interface IWheelTarget
{
    void OnWheel(float notches);
}

/// <summary>Hears when it gets the keyboard and when it loses it.</summary>
public interface IFocusTarget
{
    void OnFocus(bool hasFocus);
}
