namespace Bannerhall.Game;

// Stars that were just won land on their stage and fly on to the chapter's count, whose bar grows.
partial class SceneFaceMdt
{
    const int StarSound = 245;

    // Seconds.
    const float MapIsSeen = 0.8f, Apart = 0.25f, Landing = 0.2f, Flight = 0.5f;

    void WelcomeStars()
    {
        if (Levels.StarsBefore is not { } before || _curChapter is not { } chapter) return;
        Levels.StarsBefore = null;
        var won = _sLevelList.ElementAtOrDefault(chapter.cfg.index)?.SceItemList.Find(marker => marker.ID == before.Stage)?.StarsAbove(before.Stars) ?? [];
        if (won.Length == 0) return;
        for (var i = 0; i < won.Length; i++)
        {
            var (star, flying, at) = (won[i], view.newStars_go[i], MapIsSeen + i * Apart);
            JSUtil.MoveScale(star, Vector3.Zero, Vector3.One, Landing, at);
            After(at, static () => ZAD.SoundMgr.PlaySound(StarSound));
            After(at + Landing, () => Fly(flying, star));
        }

        var bar = view.Sprite_foreground_sp;
        var growth = bar.Object.GetOrAdd<TweenValue>();
        (growth.From, growth.To) = (bar.FillAmount * (1 - won.Length / (float)Levels.GetChapterSumStars(chapter.id)), bar.FillAmount);
        (growth.Delay, growth.Duration) = (MapIsSeen + Landing + Flight, won.Length * Apart);
        growth.Changed = amount =>
        {
            if (_curChapter == chapter) bar.FillAmount = amount;
        };
        growth.Restart();
    }

    static void Fly(SceneObject flying, SceneObject star)
    {
        if (star.Alive() is not { ActiveInHierarchy: true }) return;
        var flight = flying.GetOrAdd<Leap>();
        (flight.From, flight.To, flight.Duration) = (flying.Transform.Parent!.ToLocal(star.Transform.Position), Vector3.Zero, Flight);
        flight.Finished.Set(() => flying.Active = false);
        flying.Active = true;
        flight.Restart();
    }
}
