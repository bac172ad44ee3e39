using System.Globalization;

namespace Bannerhall.Game;

// One tap picks all that the node needs. Chips that the line-up still grows with are spared, unless the player says otherwise.
partial class HeroStarArtificeFaceMdt
{
    const int TooFew = 60302, UseThoseToo = 60369, Reminder = 124;
    const int ForgottenAt = 5;      // o'clock

    /// <summary>Where the answer is kept. The dialog itself writes the first two: its box is ticked, or not.</summary>
    const string Ticked = "1", NotTicked = "0", Spares = "3", Uses = "4", NeverAsked = "";

    bool useOneTimes;

    static string Answer
    {
        get => StoredSettings.GetString(HeroData.ANIMAL_SOUL_STATE, NeverAsked);
        set => StoredSettings.Set(HeroData.ANIMAL_SOUL_STATE, value);
    }

    void Fill()
    {
        if (!isUpgradeShowEnd) return;
        var need = Math.Max(0, Needed - Fed - curAddChipNum);
        var wanted = need;
        ForgetOldAnswer();
        var usesFighters = useOneTimes || Answer is not (NeverAsked or Spares or NotTicked);
        long spared = 0;
        foreach (var stack in propList)
        {
            if (stack.num == 0) continue;
            var saved = usesFighters ? 0 : Math.Min(stack.num, Saved(stack));
            spared += saved;
            var taken = (int)Math.Min(stack.num - saved, need);
            stack.UsingProp((uint)taken);
            need -= taken;
            if (need == 0) break;
        }
        var picked = wanted - need;
        curAddChipNum += picked;
        ShowCount();
        DrawChips(static stack => stack.costNum != 0);
        useOneTimes = false;
        if (need == 0) return;
        if (spared == 0 || Answer is not (NeverAsked or NotTicked)) Say(TooFew);
        else
            Screens.OpenDialogFace(Text(UseThoseToo), DialogType.Use_NoMoreTips, [UseFighters, SpareFighters],
                [], functionID: Reminder);
    }

    static long Saved(HSTProp stack) => CfgMgr.Instance.GetItemCfg((int)stack.id) is { } row ? Roster.ChipsToSave((uint)row.hero_id) : 0;

    void UseFighters()
    {
        Keep(Uses);
        useOneTimes = true;
        Fill();
    }

    void SpareFighters()
    {
        Keep(Spares);
        useOneTimes = false;
        Say(TooFew);
    }

    /// <summary>An answer holds until five in the morning, when the player does not want to be asked again.</summary>
    static void Keep(string answer)
    {
        if (Answer != Ticked) return;
        Answer = answer;
        StoredSettings.Set(HeroData.ANIMAL_SOUL_TIME,
            (int)ZAD.TimeMgr.serverTime + JSUtil.GetTimeDiffer(ForgottenAt, 0, 0, JSUtil.isOverTime_H_M_S(ForgottenAt, 0, 0)));
    }

    static void ForgetOldAnswer()
    {
        var until = StoredSettings.GetInt(HeroData.ANIMAL_SOUL_TIME, 0);
        EDebug.LogError("ZAD.TimeMgr.serverTime:" + ((int)ZAD.TimeMgr.serverTime).ToString(CultureInfo.InvariantCulture));
        EDebug.LogError("time:" + until.ToString(CultureInfo.InvariantCulture));
        if (until - (int)ZAD.TimeMgr.serverTime is < 0 or > (int)GameDay.Length) Answer = NotTicked;      // over, or from a clock that was ahead
    }
}
