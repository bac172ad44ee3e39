using System.Globalization;

namespace Bannerhall.Game;

/// <summary>The line-up's power rolls from its old value to the new one, digit by digit from the left.</summary>
[Template("UI/Float/Float_Fighting_tips")]
public sealed partial class Float_Fighting_tips : FloatTextUnit, IZUpdate
{
    public static readonly GameEvent Ended = new(EventNameMgr.EV_TEAMFACE_FIGHTINGFLOAT);

    const int RollSound = 228;
    const string Top = "top_go/";
    const int PlateY = 14, PlateHeight = 124, PlateBelow = 48;
    const float BetweenDigits = 0.1f;
    const float RollSeconds = 1;
    const float ScrollSpeed = 1.8f;      // heights of the strip in a second

    [At("top_go")]                           Transform board;
    [At(Top + "back_sp")]                    Sprite plate;
    [At(Top + "AllNum")]                     List<Sprite> digits;
    [At(Top + "AllUV")]                      List<Picture> strips;
    [At(Top + "Arrows_go")]                  Transform arrowGroup;
    [At(Top + "Arrows_go/Arrows")]           Sprite arrow;
    [At(Top + "Arrows_go/Label_little_txt")] Label difference;

    int beforNum, curNum, n, playIndex, endIndex;
    float playTime, endTime, upRate;
    double time = double.NegativeInfinity;

    public override int FloatID => (int)FLOAT_TEXT_ID.Float_Fighting_tips;

    public override void Init()
    {
        // Each strip shows one of its ten digits, none of them the same.
        for (var i = 0; i < strips.Count; i++) strips[i].UvRect = new Rect(0, i * 0.3f, 1, 0.1f);
        // It springs up at its place, far from the middle of the text.
        var size = board.LocalScale.X;
        MoveScale(size / 2, size, 0.15f, go: board.Object);
        MoveAlpha(1, 0.3f, 0.1f, 2, Death);
    }

    /// <summary>The power before and now. A call right after another one keeps the roll and its old value.</summary>
    public override void SetFile(object?[] args)
    {
        curNum = Convert.ToInt32(args[1], CultureInfo.InvariantCulture);
        var now = RunningGame.Current.Clock.Time;
        var isNew = now - time > 0.1;
        time = now;
        if (isNew) StartRolling(Convert.ToInt32(args[0], CultureInfo.InvariantCulture));
        else if (curNum == beforNum)      // it went and has come back
        {
            BreakOff();
            return;
        }
        PlaceDigits();

        var isGain = beforNum < curNum;
        upRate = isGain ? -ScrollSpeed : ScrollSpeed;
        difference.Transform.LocalPosition = new Vector3(0, isGain ? 45 : -77, 0);
        // A loss is told below the digits, so the plate reaches further down.
        var (below, at) = (isGain ? 0 : PlateBelow, plate.Transform.LocalPosition);
        (plate.Height, plate.Transform.LocalPosition) = (PlateHeight + below, at with { Y = PlateY - below / 2f });
        difference.Text = isGain ? $"[00ff00]+{curNum - beforNum}" : $"[ff0000]-{beforNum - curNum}";
        arrow.SpriteName = isGain ? "jiantou01" : "jiantouxiangxia";
        AllUpdate.AddUpdate(this);
        foreach (var strip in strips) strip.Object.Active = false;
        Play();
    }

    public void ZUpdate()
    {
        if (MsgLogin.HasEntrance)
        {
            BreakOff();
            return;
        }
        var passed = RunningGame.Current.Clock.Delta;
        foreach (var strip in strips) strip.UvRect = strip.UvRect with { Y = strip.UvRect.Y + passed * upRate };

        playTime -= passed;
        if (playTime <= 0 && playIndex < n)
        {
            SetRolling(playIndex++, true);
            playTime = BetweenDigits;
        }
        endTime -= passed;
        if (endTime > 0 || endIndex >= n) return;
        ShowDigit(endIndex, curNum);
        SetRolling(endIndex++, false);
        endTime = BetweenDigits;
    }

    public override void Death()
    {
        AllUpdate.RemoveUpdate(this);
        base.Death();
        Ended.Raise();
    }

    public override void OnDestroy()
    {
        AllUpdate.RemoveUpdate(this);
        base.OnDestroy();
    }

    void BreakOff()
    {
        AllUpdate.RemoveUpdate(this);
        Break();
    }

    void StartRolling(int from)
    {
        ZAD.SoundMgr.PlaySound(RollSound);
        ResetToBeginning();
        foreach (var tween in difference.Object.GetAll<Tween>())
        {
            tween.Delay = 0.1f;
            tween.Restart();
        }
        beforNum = from;
    }

    /// <summary>Shows the old value with as many places as the wider of the two numbers has; the roll begins there.</summary>
    void PlaceDigits()
    {
        (playIndex, playTime, endIndex, endTime) = (0, BetweenDigits, 0, RollSeconds);
        n = Math.Max($"{beforNum}".Length, $"{curNum}".Length);
        arrowGroup.LocalPosition = new Vector3(digits[n - 1].Transform.LocalPosition.X + 100, 10, 0);
        for (var i = 0; i < digits.Count; i++)
        {
            digits[i].Object.Active = i < n;
            if (i < n) ShowDigit(i, beforNum);
        }
    }

    void SetRolling(int slot, bool isRolling)
    {
        strips[slot].Object.Active = isRolling;
        digits[slot].Object.Active = !isRolling;
    }

    /// <summary>Numbers stand on the right; a place that a number lacks shows the sprite "-1", which is empty.</summary>
    void ShowDigit(int slot, int number)
    {
        var text = $"{number}";
        var place = text.Length - (n - slot);
        digits[slot].SpriteName = place < 0 ? "-1" : text[place].ToString();
    }
}
