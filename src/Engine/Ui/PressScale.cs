using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>Gives way a little under the finger, so that a tap is felt. It leaves colours alone, which belong to code.</summary>
public sealed class PressScale : Component, IPressTarget
{
    const float Pressed = 0.94f;

    Vector3 rest, pressed;
    bool isDown;

    public void OnPress(bool down)
    {
        if (down == isDown) return;
        isDown = down;
        if (!down)
        {
            Release();
            return;
        }
        rest = Transform.LocalScale;
        Transform.LocalScale = pressed = rest * Pressed;
    }

    protected override void OnDisable()
    {
        if (isDown) Release();
        isDown = false;
    }

    protected override void OnCloned(CloneMap map) => isDown = false;

    /// <summary>Whoever scaled the object meanwhile keeps what he set.</summary>
    void Release()
    {
        if (Transform.LocalScale == pressed) Transform.LocalScale = rest;
    }
}
