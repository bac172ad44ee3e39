namespace Bannerhall.Game;

// What the server changes, and the steps of growth that lock the screen until their result has been shown.
partial class HeroInfoFaceMdt
{
    /// <param name="Answer">The event that says whether it worked.</param>
    /// <param name="Worked">Called when it did.</param>
    /// <param name="Changed">Called when the hero's new values are here. It must unlock the screen.</param>
    sealed record GrowthStep(GameEvent<bool> Answer, Action? Worked, Action Changed)
    {
        public bool HasAnswer, HasValues;
    }

    const float LongestWait = 3;      // seconds after an answer

    bool _isLockScreen;
    GrowthStep? step;

    /// <summary>Asks for a step; nothing happens while another one runs, or the next hero is on his way.</summary>
    internal void Grow(GameEvent<bool> answer, Action<uint> ask, Action? worked, Action changed)
    {
        if (IsBusy) return;
        LockScreen();
        step = new GrowthStep(answer, worked, changed);
        _curHero.CacheBeforHeroAtt();
        ask(_curHero.id);
    }

    internal void LockScreen()
    {
        _isLockScreen = true;
        ZAD.GlobalGOMgr.Lock2DTouchEvent(TouchLock);
        ZAD.GlobalGOMgr.Lock3DTouchEvent(TouchLock);
    }

    internal void UnLockScreen()
    {
        if (!_isLockScreen) return;
        _isLockScreen = false;
        ZAD.GlobalGOMgr.UnLock2DTouchEvent(TouchLock);
        ZAD.GlobalGOMgr.UnLock3DTouchEvent(TouchLock);
    }

    /// <summary>Opens a window about the step that has worked, and lets the player go on.</summary>
    internal void Celebrate(float seconds, Action open) => After(seconds, () =>
    {
        UnLockScreen();
        open();
    });

    /// <summary>Calls after some seconds, unless the screen has closed by then.</summary>
    internal void Later(float seconds, Action call) => After(seconds, call);

    /// <summary>Bursts out before the hero.</summary>
    internal void PlayEffect_renwushengji() => view.ui_renwu_shengji_ps.Burst();

    void Listen()
    {
        While(open: MsgHero.Told, () =>
        {
            if (_curHero != null) ValuesChanged();
            UpdatePanel();
        });
        While(open: [MsgHero.AttributesTold, MsgLogin.PlayerChanged, MsgProp.StockChanged, MsgHero.BattleSoulTold], UpdatePanel);
        While(open: MsgHero.ListTold, ShowAllAnew);
        While(open: [MsgHero.TrainingTold, MsgHero.SoulTold, MsgHero.RankTold], () =>      // told of refusals too
        {
            if (!_isCurTogReqEnd) ChangeToggle();
        });
        foreach (var answer in new[] { MsgHero.EvolutionRaised, MsgHero.StarRaised, MsgHero.RankRaised, MsgHero.Advanced })
            While(open: answer, hasWorked =>
            {
                if (step?.Answer == answer) Answered(step, hasWorked);
            });
        While(open: HeroData.DetailsTold, ResHeroInfo);
        While(open: MsgLogin.LevelReached, () =>
        {
            UpdateHeroList();
            ShowNewTabs();
        });
        WhenRefused<Request10303>(() => _isChangeHeroEnd = true);
        While(open: MsgHero.SkillLearned, RefreshRedPointState);
        foreach (var page in pages) page.Listen(listening);
    }

    void UpdatePanel()
    {
        if (_curHero != null) Redraw();
    }

    /// <summary>After a lost connection all heroes are told together, without news of each. A lost answer has come again before.</summary>
    void ShowAllAnew()
    {
        if (_curHero == null) return;
        if (step is { HasAnswer: true }) ValuesChanged();
        RefreshStars();
        Redraw();
        foreach (var icon in strip)
            if (icon.ID != 0) icon.Redraw();
    }

    void Redraw()
    {
        RefreshCommonInfoPanel();
        if (_isCurTogReqEnd) current?.Refresh();
        RefreshRedPointState();
        RefreshCurrentHero();
    }

    void Answered(GrowthStep answered, bool hasWorked)
    {
        if (!hasWorked)
        {
            step = null;
            UnLockScreen();
            return;
        }
        answered.HasAnswer = true;
        answered.Worked?.Invoke();
        After(LongestWait, () =>
        {
            if (step == answered) UnLockScreen();      // the new values may still come, and then have their window
        });
        EndStep();
    }

    void ValuesChanged()
    {
        if (step == null) return;
        step.HasValues = true;
        EndStep();
    }

    /// <summary>The answer and the new values come in any order.</summary>
    void EndStep()
    {
        if (step is not { HasAnswer: true, HasValues: true, Changed: var changed }) return;
        step = null;
        changed();
    }
}
