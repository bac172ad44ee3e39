namespace Bannerhall.Game;

// How a screen comes and goes.
partial class MediatorBase<T>
{
    const float Seconds = 0.3f;

    /// <summary>Seconds for which a page may keep the player waiting before he sees it.</summary>
    const double LongestWait = 0.4;

    // Swells a little before it shrinks.
    static readonly Curve shrink = Curve.Through((0, 0), (0.6f, -0.05f), (1, 1));

    /// <summary>Puts the mask behind the screen, and fades it in where the screen itself is animated.</summary>
    void PlaceMask(float opacity)
    {
        var darkness = ZORUR.UIMgr.DarknessBehindOthers(this, uiData.animationType);
        var mask = ZORUR.UIMgr.AddFullMask(this, uiData.animationType);
        shade = uiData.animationType is 1 or 2 ? opacity : uiData.alphaBG / 255f;
        if (uiData.animationType is not (1 or 2)) return;
        var fade = mask.GetOrAdd<TweenAlpha>();
        (fade.From, fade.To, fade.Duration) = (Math.Max(0.3f, darkness), opacity, 0.5f);
        var picture = mask.Get<Widget>()!;
        picture.FadesAlone = darkness > 0;      // the screen itself is fading in
        fade.Finished.Set(() => picture.FadesAlone = false);
        fade.Restart();
    }

    /// <summary>
    /// A screen that comes at once is first seen with what it asks the server for, not as an empty template. One that fades in has
    /// its answer before it can be read, and the city is whole without.
    /// </summary>
    void OpenWhole()
    {
        if (uiData.animationType is 1 or 2 || uiData.id == PanelID.MainFace) OnOpen();
        else SeeWhole(OnOpen);
    }

    /// <summary>Shows something, such as another page of the screen. The player sees it with what it asks the server for.</summary>
    private protected static void SeeWhole(Action show)
    {
        var requests = JsClient.instance.eventMgr;
        var before = requests.Newest;
        show();
        if (requests.Newest == before) return;
        var clock = RunningGame.Current.Clock;
        var end = clock.RealTime + LongestWait;
        RunningGame.Current.KeepsPicture = () => clock.RealTime < end && requests.IsAskingSince(before);
    }

    void PlayOpenTween()
    {
        if (!isOpen && !isOpening) return;      // closed by its own OnOpen
        switch (uiData.animationType)
        {
            case 1: OpenTween_2(); break;
            case 2: OpenTween(); break;
        }
    }

    /// <summary>Fades in. Nothing can be tapped meanwhile.</summary>
    void OpenTween()
    {
        ZORUR.UIMgr.AddBoxMask(this);
        go!.Transform.LocalScale = Vector3.One;
        var fade = go.GetOrAdd<TweenAlpha>();
        (fade.From, fade.To, fade.Duration) = (0.4f, 1, Seconds);
        fade.Finished.Set(ZORUR.UIMgr.HideBoxMask);
        fade.Restart();
    }

    /// <summary>Slides up and fades in.</summary>
    void OpenTween_2()
    {
        var height = Tr!.LocalPosition.Z;
        var slide = go!.GetOrAdd<TweenPosition>();
        (slide.From, slide.To, slide.Duration) = (new Vector3(0, -50, height), new Vector3(0, 0, height), Seconds);
        slide.Restart();
        OpenTween();
    }

    void CloseTween()
    {
        ZORUR.UIMgr.AddBoxMask(this);
        isPlayCloseTween = true;
        go!.Transform.LocalScale = Vector3.One;
        var scale = go.GetOrAdd<TweenScale>();
        (scale.From, scale.To, scale.Duration, scale.Curve) = (Vector3.One, new Vector3(0.6f), Seconds, shrink);
        scale.Finished.Set(Dispatch);
        scale.Restart();
    }

    void Dispatch()
    {
        isPlayCloseTween = false;
        ZORUR.UIMgr.HideBoxMask();
        UIMgr.CLOSE_TWEEN_END.Raise(uiData.id);
    }
}
