namespace Bannerhall.Game;

/// <summary>The dice on the table, and how they roll.</summary>
public sealed class ShaiziMgr : ItemBase, IZUpdate
{
    /// <summary>Seconds of a roll and of a reroll, at the usual speed.</summary>
    public const float RollSeconds = 2.5f, RerollSeconds = 1.5f;

    const float UntilDiceLie = 0.2f;

    /// <summary>How often the player has rolled today, first and again.</summary>
    public uint Rolls { get; set; }

    List<ShaiziItem> dice = [];
    bool isPlaying;
    float waitTime, curTime;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        dice = Rows<ShaiziItem>(viewGO);
    }

    /// <param name="sixes">So many dice show a six in the end.</param>
    public void Play(int sixes, int speed)
    {
        Begin(RollSeconds / speed);
        foreach (var (i, die) in dice.Index()) die.Play(i < sixes ? ShaiziItem.Six : Other(i, sixes), speed);
    }

    /// <summary>Dice that show a six stay.</summary>
    public void PlayAgain(int sixes, int speed)
    {
        Begin(RerollSeconds / speed);
        var kept = dice.Count(static die => die.CurIndex == ShaiziItem.Six);
        for (var i = kept; i < dice.Count; i++) dice[i].Play(i < kept + sixes ? ShaiziItem.Six : Other(i, kept + sixes), speed);
    }

    /// <summary>Dice that were rolled before the screen was opened.</summary>
    public void Lay(int sixes)
    {
        if (isPlaying || dice.Count(static die => die.CurIndex == ShaiziItem.Six) == sixes) return;
        foreach (var (i, die) in dice.Index())
        {
            die.CurIndex = i < sixes ? ShaiziItem.Six : Other(i, sixes);
            die.Stop();
        }
    }

    /// <summary>
    /// The server tells only how many sixes there are. They lie first, and what the others show follows from the counts: who comes back finds the dice as he
    /// left them. From one roll to the next each of the others changes, however many sixes there are.
    /// </summary>
    int Other(int die, int sixes) => (die * 2 + sixes % 2 + (int)Rolls * 2) % (ShaiziItem.Six - 1) + 1;

    void Begin(float seconds)
    {
        if (!isPlaying) AllUpdate.AddUpdate(this);
        (isPlaying, waitTime, curTime) = (true, seconds, 0);
    }

    public void ZUpdate()
    {
        curTime += RunningGame.Current.Clock.Delta;
        foreach (var die in dice) die.Flicker();
        if (curTime < waitTime + UntilDiceLie) return;
        End();
        foreach (var die in dice) die.Stop();
    }

    void End()
    {
        if (isPlaying) AllUpdate.RemoveUpdate(this);
        isPlaying = false;
    }

    public override void OnDestroy()
    {
        End();
        ClearItemBase(dice);
        mTransform = null;
    }
}

/// <summary>One die.</summary>
public sealed class ShaiziItem : ItemBase
{
    public const int Six = 6;
    const float FacesASecond = 30;

    Sprite rotating = null!, face = null!;
    float since, between;

    /// <summary>The face it shows, or will show.</summary>
    public int CurIndex = Six;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        (rotating, face) = (viewGO.Find("Sprite_rotat_shaizi")!.Get<Sprite>()!, viewGO.Find("Sprite_shaizi")!.Get<Sprite>()!);
        Stop();
    }

    public void Play(int result, int speed)
    {
        (CurIndex, between, since) = (result, 1 / (FacesASecond * speed), 0);
        (rotating.Alpha, face.Alpha) = (1, 0);
        foreach (var tween in rotating.Object.GetAll<Tween>()) tween.Restart();
    }

    public void Flicker()
    {
        if (rotating.Alpha == 0) return;
        since += RunningGame.Current.Clock.Delta;
        if (since < between) return;
        since = 0;
        rotating.SpriteName = Picture(Random.Shared.Next(1, Six + 1));
    }

    public void Stop()
    {
        foreach (var tween in rotating.Object.GetAll<Tween>()) tween.Enabled = false;
        (rotating.Alpha, face.Alpha) = (0, 1);
        face.SpriteName = Picture(CurIndex);
    }

    static string Picture(int face) => $"icon/die{face}";
}
