namespace Bannerhall.Game;

/// <summary>A clip is named exactly like its kind.</summary>
public enum AniType
{
    none, win, idle, run, attack, attacked, death, active, rise, dump, fly, flying, down, Take001, rage, reborn, show, qiyuan,
    passive1, showidle,
}

public enum AniState
{
    /// <summary>Falls back to idle.</summary>
    fighting,

    /// <summary>Falls back to showidle, or to idle where there is none.</summary>
    show,
}

/// <summary>
/// Plays named clips on every clip player below its object, all alike. Lengths are known without a window, and death,
/// victory and skills are timed by them.
/// </summary>
public sealed class AnimationRunner : Component
{
    static readonly string[] names = Enum.GetNames<AniType>();

    List<ClipPlayer> players = [];
    HashSet<string> nameList = [];
    ClipState? curstate;
    string aniName = "none";

    public CombatEntity? unit;
    public AniState aniState { get; set; }

    /// <summary>The clip started last, for who copies this model's movements.</summary>
    public string curAniName { get; private set; } = "";

    /// <summary>Seconds the present one-shot clip still has to run.</summary>
    public float PlayTime { get; set; }

    public float runSpeed { get; private set; } = 1;
    public bool isHaveAni => players.Count > 0;
    public bool isSkillFrozen;

    protected override void OnCreated()
    {
        players.AddRange(Object.GetAllBelow<ClipPlayer>(includeInactive: true));
        foreach (var player in players)
            foreach (var state in player.States) nameList.Add(state.Name);
        if (!isHaveAni) EDebug.Log($"{Name}没有动作组件");
    }

    /// <summary>Figures have it in their template: each copy moves its own body only.</summary>
    protected override void OnCloned(CloneMap map) => (players, nameList) = ([], []);

    public void Play(AniType aniType, float playTime, bool isSkill) => Play(names[(int)aniType], playTime, isSkill);

    /// <param name="playTime">Seconds at attack speed 1; 0 plays the clip as it is.</param>
    /// <param name="isSkill">Starts the clip again even when it is the present one.</param>
    public void Play(string aniName, float playTime, bool isSkill)
    {
        if (!Prepare(aniName, playTime) || !isSkill && aniName == this.aniName && aniName != nameof(AniType.attack)) return;
        curAniName = aniName;
        Start(aniName, playTime, isLoop: false);
    }

    public void Play(bool isLoop, string aniName, float playTime)
    {
        if (Prepare(aniName, playTime) && (aniName != this.aniName || aniName == nameof(AniType.attack))) Start(aniName, playTime, isLoop);
    }

    bool Prepare(string name, float playTime)
    {
        if (name == "none" || !nameList.Contains(name)) return false;
        PlayTime = playTime != 0 ? playTime : GetActionTime(name);
        if (name == nameof(AniType.run)) SetSpeed(name, runSpeed);
        else if (playTime > 0) SetActionTime(name, (unit.Alive()?.atkSpeed ?? 1) * playTime);
        return true;
    }

    void Start(string name, float playTime, bool isLoop)
    {
        if (ReplayMgr.Instance.IsRecording) ReplayMgr.Instance.AddData(unit, new ReplayAnimation { aniType = name, playTime = playTime });
        aniName = name;
        foreach (var player in players)
        {
            player.CrossFade(name);
            if (player[name] is not { } state) continue;
            curstate = state;
            state.Time = 0;
            if (isLoop) state.Wrap = WrapMode.Loop;
        }
    }

    protected override void Update()
    {
        if (curstate == null) return;
        if (curstate.Enabled == isSkillFrozen) curstate.Enabled = !isSkillFrozen;      // frozen: it holds its pose
        if (!isSkillFrozen) FallBack();
    }

    void FallBack()
    {
        if (curstate!.Wrap == WrapMode.Loop) return;
        if (PlayTime > 0) PlayTime -= Object.Game.Clock.Delta;
        if (PlayTime > 0 || aniName == nameof(AniType.death)) return;
        Play(aniState == AniState.show && HasExistAni(nameof(AniType.showidle)) ? AniType.showidle : AniType.idle, 0, false);
    }

    public void SetRunSpeed(float value) => runSpeed = value;
    public bool HasExistAni(string name) => nameList.Contains(name);

    /// <summary>Length in seconds; 0 for a clip the model lacks.</summary>
    public float GetActionTime(string name) => isHaveAni ? players[0][name]?.Length ?? 0 : 0;
    public float GetActionTime(AniType aniType) => GetActionTime(names[(int)aniType]);
    public float GetActionTime() => GetActionTime(aniName);

    public void SetActionTime(string name, float playTime)
    {
        if (playTime > 0) SetSpeed(name, GetActionTime(name) / playTime);
    }

    void SetSpeed(string name, float speed)
    {
        foreach (var player in players)
            if (player[name] is { } state) state.Speed = speed;
    }

    public bool IsPlay(AniType aniType)
    {
        foreach (var player in players)
            if (player.IsPlaying(names[(int)aniType])) return true;
        return false;
    }

    public void SetWrapModel(WrapMode mode)
    {
        if (curstate != null) curstate.Wrap = mode;
    }

    public float GetActionNormalizedTime(AniType aniType)
    {
        if (!isHaveAni || players[0][names[(int)aniType]] is not { } state || !ReferenceEquals(state, curstate)) return 0;
        return players[0].IsPlaying(state.Name) ? state.NormalizedTime : 1;
    }

    /// <summary>The next request starts its clip even if it is the one that plays.</summary>
    public void Clear() => aniName = "none";
}
