using System.Globalization;

namespace Bannerhall.Game;

// The clock, the waves, and the waves of the illusion trial.
partial class CombatFaceMdt
{
    const int WavesText = 405, LastWaveText = 408, DailyCopperWaves = 5, HurryFrom = 10;
    const float NextWaveAfter = 5, ElementAfter = 3;

    VorudTip? _vorudTip;
    VorudCurNpcElement? _npcElement;
    TweenColor? _timeTween;
    (int Wave, int Of) shownWave;
    int shownTime = -1;

    void InitClock()
    {
        view.Label_time_txt.Object.Active = Stage.is_time_not == 1;
        _timeTween = Stage.is_time_not == 1 ? view.Label_time_txt.Get<TweenColor>() : null;
        (shownTime, shownWave) = (-1, default);
    }

    void UpdateClock(GameMgr battle)
    {
        if (Stage.is_time_not != 1) return;
        if (battle.time != shownTime) view.Label_time_txt.Text = JSUtil.GetTime(shownTime = battle.time);
        if (battle.time <= HurryFrom && _timeTween.Alive() is { Enabled: false } warning) warning.PlayForward();
    }

    void UpdateWaves()
    {
        var isPlate = view.Sprite_npc_boshu_sp.Object.Active;
        if (!isPlate && !view.Label_boci_txt.Object.Active) return;
        var total = Flow.Kind is CopperBattle && isPlate ? DailyCopperWaves : NpcMgr.instance.TotalRound;
        var wave = (Math.Clamp(NpcMgr.instance.curRound + 1, 1, Math.Max(1, total)), total);
        if (wave == shownWave) return;
        shownWave = wave;
        if (isPlate) view.Label_npc_boshu_txt.Text = Text(WavesText, wave.Item1, total);
        view.Label_boci_txt.Text = string.Create(CultureInfo.InvariantCulture, $"{wave.Item1}/{total}");
    }

    internal void SetUpVorud()
    {
        if (!Stage.isAutoCreatNpc)
        {
            listeners.Add(GameMgr.BATTLE_ENDED, CallbackNpcBirthty);
            LoadRow<VorudCurNpcElement>("CombatVorud/CurNpcElement", made => (_npcElement = made).Init());
        }
        view.Sprite_npc_boshu_sp.Object.Active = true;
        LoadRow<VorudTip>("CombatVorud/VorudTip", made => (_vorudTip = made).RefreshFile(Battle?.vorudTip?.id ?? 0));
    }

    /// <summary>The player has read which element comes when: the first wave may come.</summary>
    public void PlayVorudTipEnd()
    {
        _vorudTip?.OnDestroy();
        _vorudTip = null;
        if (Battle == null) return;
        if (Stage.isAutoCreatNpc) NpcMgr.CurentGroupDeath_NPC.Raise();
        else GameMgr.BATTLE_ENDED.Raise(NpcMgr.instance.curRound, NpcMgr.instance.TotalRound);
    }

    /// <summary>Between two waves the player learns what the next one is.</summary>
    public void CallbackNpcBirthty(int current, int? total)
    {
        if (total == null || current >= total - 1) return;
        LoadRow<NpcActiveTip>("CombatVorud/NpcActiveTip", tip =>
        {
            var order = Util.GetArticle_Int(Battle?.vorudTip?.order ?? "");
            if (current < order.Length - 1)
            {
                var element = NpcMgr.instance.GetElement(current + 1);
                tip.RefreshFile(current + 2, element);
                delayIdList.Add(BehaviourUtil.DelayCall(ElementAfter, () => _npcElement?.Play(element)));
            }
            else
            {
                tip.RefreshFile(Text(LastWaveText));
                _npcElement?.SetElementState(false);
            }
            delayIdList.Add(BehaviourUtil.DelayCall(NextWaveAfter, static () => NpcMgr.CurentGroupDeath_NPC.Raise()));
        });
    }

    /// <summary>The boss of all servers was killed, or its time is over. Other battles go on.</summary>
    void BossKill()
    {
        if (Flow.Kind is WorldBossBattle) GameMgr.COMBAT_WIN.Raise();
    }

    void BossFinish()
    {
        if (ZORUR.GameDataMgr.crossWorldBossData is { state: CrossWorldBossData.BossState.SHOW, bossHp: > 0 }) BossKill();
    }
}
