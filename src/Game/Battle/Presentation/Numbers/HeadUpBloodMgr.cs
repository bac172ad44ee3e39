using System.Globalization;

namespace Bannerhall.Game;

/// <summary>The numbers and words that float up from units, one after another where several come at once.</summary>
public sealed class HeadUpBloodMgr : Singleton<HeadUpBloodMgr>, IZUpdate
{
    public enum LabelType
    {
        Crit = 1, Withstand, Normal, AddBlood, Dodge, ReduceRage, AddHurt, Resist, buff, debuff, AddRage, Kills,
        SkillNormal, SkillCrit, BuffState, shield,
    }

    public static readonly GameEvent CLEAR_ALL = new("CLEAR_ALL_BLOOD");

    const float Together = 0.1f, Crowded = 0.6f, GapWhenCrowded = 0.03f;
    const float Readable = 0.5f;      // a number is in the way of the next for so long
    const float HeroSize = 0.8f, CritSize = 0.7f;
    const float Cut = 2;      // metres that no camera moves within a frame

    readonly Dictionary<string, NumFont> fontDic = new(StringComparer.Ordinal);
    readonly Queue<NumEffect> freeList = [];
    readonly List<NumEffect> updateList = [], inTheWay = [];

    /// <summary>Waiting for their turn, in the order they came.</summary>
    readonly List<NumEffect> timesList = [];

    /// <summary>By unit: game time of its latest or latest planned number.</summary>
    readonly Dictionary<int, float> ObjLastTime = [];

    SceneObject? parentGO, dtGO;
    Vector3 seenFrom;
    int crowd;

    static float Now => (float)RunningGame.Current.Clock.Time;

    /// <summary>False while nobody would see a number: callers need not even make its text.</summary>
    public bool IsShowing => dtGO is not null && parentGO.Alive() is not null;

    public void Init()
    {
        AllUpdate.AddUpdate(this);
        fontDic.Clear();
        foreach (var entry in UnitTemplates.FindAny("Font/NumFonts")?.Transform.Children ?? [])
            if (entry.Object.Get<Label>() is { } sample) fontDic[entry.Name] = new NumFont(sample);
        parentGO = RunningGame.Current.Objects.Find("UI Root/UIBY3D/HeadUpBlood");
        if (fontDic.Count > 0) UnitTemplates.Load("Font/DamageText", template => dtGO = NumEffect.Prepare(template));
    }

    /// <param name="isbuff">The text names a picture that is shown instead; it is written where there is none.</param>
    public void AddBlood(bool isHero, string value, LabelType type, Vector3 pos, int id, bool isbuff, int index)
    {
        if (!IsShowing) return;
        var last = ObjLastTime.GetValueOrDefault(id);
        if (last > Now - Together && ZAD.SceneMgr.checkPoint is { bigType: StoryBattle }) return;

        var number = GetNumEffect();
        number.Place(parentGO!, pos);
        number.SetSize(type is LabelType.Crit or LabelType.SkillNormal or LabelType.SkillCrit ? CritSize : isHero ? HeroSize : 1);
        if (isbuff) number.SetData(Sprites.Current.Has(value) ? null : GetFont(isHero, LabelType.Resist), value, type, isHero, index);
        else number.SetData(GetFont(isHero, type), GetValueTxt(type, value), type, isHero, index);
        if (last > Now - Readable) number.StepAside(++crowd);
        if (last < Now - Together)
        {
            number.sendTime = ObjLastTime[id] = Now;
            Send(number);
            return;
        }
        number.sendTime = ObjLastTime[id] = last + (last > Now + Crowded ? GapWhenCrowded : Together);
        timesList.Add(number);
    }

    const int StoryBattle = 11;

    public NumFont? GetFont(bool isHero, LabelType type)
    {
        var side = isHero ? "benren" : "duidi";
        return fontDic.GetValueOrDefault(type switch
        {
            LabelType.Crit => side + "baoji",
            LabelType.Withstand => "gedang",
            LabelType.Normal => side + "putong",
            LabelType.AddBlood => "jiaxue",
            LabelType.ReduceRage or LabelType.AddRage => "jianu",
            LabelType.SkillNormal or LabelType.SkillCrit => "jinengbaoji",
            LabelType.Dodge or LabelType.AddHurt or LabelType.Resist or LabelType.Kills or LabelType.shield => "wenzi",
            _ => side,
        });
    }

    /// <summary>What is written with that font: "@" and the letters A to I are signs and whole words there.</summary>
    public static string GetValueTxt(LabelType type, string value) => type switch
    {
        LabelType.Crit or LabelType.Withstand or LabelType.SkillCrit => "@-" + value,
        LabelType.Normal or LabelType.SkillNormal => "-" + value,
        LabelType.AddBlood => "+" + value,
        LabelType.Dodge => value is "1" or "2" or "3" or "4" or "5" ? ((char)('A' + value[0] - '1')).ToString(CultureInfo.InvariantCulture) : "C",
        LabelType.ReduceRage => "@" + value,
        LabelType.AddRage => "@+" + value,
        LabelType.AddHurt => "F",
        LabelType.Resist => "G",
        LabelType.Kills => "H",
        LabelType.shield => "I",
        _ => value,
    };

    NumEffect GetNumEffect()
    {
        if (!freeList.TryDequeue(out var number)) return new NumEffect(this, dtGO!.Instantiate());
        number.go.Active = true;
        return number;
    }

    internal void ResetNumEffect(NumEffect number)
    {
        updateList.Remove(number);
        freeList.Enqueue(number);
    }

    void Send(NumEffect number)
    {
        inTheWay.Clear();
        foreach (var other in updateList)
            if (Now - other.sendTime < Readable) inTheWay.Add(other);
        number.MakeWay(inTheWay);
        updateList.Add(number);
        number.Send();
    }

    /// <summary>Keeps the numbers over their places. In another picture they would lie over one another: each finds a new place there.</summary>
    void FollowCamera()
    {
        var eye = Camera.Main.Alive()?.Transform.Position ?? seenFrom;
        var isCut = Vector3.Distance(eye, seenFrom) > Cut;
        seenFrom = eye;
        inTheWay.Clear();
        foreach (var number in updateList)
        {
            if (!isCut)
            {
                number.OnUpdate();
                continue;
            }
            number.MakeWay(inTheWay);
            inTheWay.Add(number);
        }
    }

    public void ZUpdate()
    {
        if (CameraHelper.instance is not { isTeamSkillCamera: true }) FollowCamera();      // that one turns too fast for them
        for (var i = 0; i < timesList.Count; i++)
        {
            if (timesList[i].sendTime > Now) continue;
            var number = timesList[i];
            timesList.RemoveAt(i);
            Send(number);
            return;      // one a frame
        }
    }

    public void Clear()
    {
        CLEAR_ALL.Raise();
        AllUpdate.RemoveUpdate(this);
        fontDic.Clear();
        ObjLastTime.Clear();
        timesList.Clear();
        updateList.Clear();
        freeList.Clear();
        parentGO = dtGO = null;
    }
}
